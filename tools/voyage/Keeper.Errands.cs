namespace Voyaging;

// Errands that are run now and then, behind the footer and with the visitors.
sealed partial class Keeper
{
    /// <summary>The time at which each errand was last tried.</summary>
    readonly Dictionary<string, DateTime> errandsDone = [];

    bool RunErrand() => Every(30, BuyByTheHandful) || Every(20, Swap) || Every(20, CollectFromPets) || Every(20, ImproveCards) || Every(60, OpenPostBag) || Every(60, Shop)
        || IsSettledIn && (Every(2, CatchKite) || Every(120, CheerUp) || Every(120, WatchForNuts));

    /// <summary>Runs an errand if its time has come. One that came to something is tried again at once.</summary>
    bool Every(double seconds, Func<bool> errand)
    {
        var name = errand.Method.Name;
        if (errandsDone.TryGetValue(name, out var last) && (game.Date - last).TotalSeconds < seconds) return false;
        var clicks = game.Clicks;
        if (errand()) tell(name);
        else errandsDone[name] = game.Date;
        return game.Clicks > clicks;
    }

    bool BuyByTheHandful() => Scenes.Find<GeneratorPurchaseUnitToggle>() is { } key && UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.Value != 0 && Press(key);

    bool Swap()
    {
        Press("Goose/Key");
        return false;
    }

    bool CatchKite()
    {
        if (Sight.Find("FloatingAdObject/Catch").FirstOrDefault(game.CanClick) is { } kite) game.ClickAt(Sight.Middle(kite));
        return false;
    }

    /// <summary>Asks for the Good mood only once it has worn off: few people sit through three newsreels in a row.</summary>
    bool CheerUp() => Content is IStandardContent { videoAdBoost.isActive: false } && Press("GoodMood/Newsreel") && Confirm();

    bool WatchForNuts() => Press("SoftCurrencyAdView/Key") && Confirm();

    bool CollectFromPets() => !LeavesPetsAlone && Scenes.FindAll<WorldCollectorView>().Any(pet => pet.EntityOrNull?.CanCollect() == true && Press(KeysOf(pet).FirstOrDefault()));

    bool ImproveCards() => ImproveBehind("Footer/Crew") || ImproveBehind("Footer/Rooms");

    bool ImproveBehind(string tab)
    {
        if (!game.Sees($"{tab}/Badge") || Open(tab) is not { } screen) return false;
        var ready = screen.InChildren<NerithEntityView<IUpgradeableCurrency>>().Where(view => view.EntityOrNull?.CanUpgrade() == true)
            .OrderByDescending(view => IsAwaited(view.Entity)).ThenBy(view => Needs(view.Entity)[^1].requiredAmount).FirstOrDefault();
        // A stray click may have left the crew at those who help with casting off.
        if (ready is null && tab == "Footer/Crew") Press("ByRoom");
        if (ready is not { Entity: { level: var level } card } || !Press(KeysOf(ready).FirstOrDefault())) return false;
        // The first key confirms the card's details, the second its price.
        _ = Confirm() && Confirm();
        return card.level > level;
    }

    /// <summary>The card's own copies come first, then Nuts.</summary>
    static IUpgradeRequirement[] Needs(IUpgradeableCurrency card) => card.GetLevelUpgradeData(card.level)!.upgradeRequirements;

    static bool HasItsCards(IUpgradeableCurrency card) => card.Get() >= Needs(card)[0].requiredAmount;

    /// <summary>Whether a job or an open room waits for this character.</summary>
    static bool IsAwaited(IUpgradeableCurrency card) =>
        OpenJobs.Any(job => job is Vantor.Implementation.GetUpgradesForCurrencyTypeGoalData level && level.currencyId == card.staticDataId)
        || Rooms.Any(room => room.IsBought && room.Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements
            .Any(needed => needed.upgradeableCurrencyId == card.staticDataId && needed.upgradeableCurrencyLevel > card.level));

    bool OpenPostBag() => game.Sees("Footer/Post/Badge") && Open("Footer/Post") is StorePanel store && Press(store.Crates.FTUClaimButton.Transform);

    /// <summary>Cards of whoever is awaited, else the best parcel. Nuts that a card waits for are kept.</summary>
    bool Shop()
    {
        if (PanelManager.Instance!.GetPanel<StorePanel>() is not { } store) return false;
        var known = game.Get<IEntityResolver>().ResolveAll<IUpgradeableCurrency>().Where(card => card.obtained && !card.isMaxLevel).ToList();
        bool CanPay(CurrencyAmount price) => game.Balance(price.currencyId!) >= price.currencyAmount && (price.currencyId != NerithIdManager.SoftCurrencyId || !known.Exists(HasItsCards));

        var cards = store.InChildren<UpgradeableStorePurchaseView>(inactive: true).Where(tile => tile.InUse && CanPay(tile.Entity.CostAfter(tile.PurchasedCount))
            && known.Find(card => card.staticDataId == tile.AssignedCurrency) is { } card && IsAwaited(card) && !HasItsCards(card));
        var parcels = store.InChildren<CrateStorePurchaseView>(inactive: true).Where(tile => tile.Object.Active && tile.EntityOrNull is not null).Reverse()
            .Where(tile => CanPay(tile.Entity.crateStorePurchaseData.Cost));
        var wanted = cards.Concat<Component>(parcels).FirstOrDefault();
        return wanted is not null && Open("Footer/Store") == store && Press(KeysOf(wanted).FirstOrDefault()) && Confirm();
    }

    /// <summary>Goes where a player gets to sooner or later, but this one has not yet been.</summary>
    public void SeekTheRest()
    {
        if (!album.HasMet<ZerriumUpsellPanel>()) SpendAllDrops();
    }

    /// <summary>Buys the dearest parcel until the store has to say that it costs too much.</summary>
    void SpendAllDrops()
    {
        const int mostParcels = 200;
        tell("spends all Drops");
        for (var parcels = 0; !album.HasMet<ZerriumUpsellPanel>(); parcels++)
        {
            if (parcels == mostParcels) throw game.Stuck("Nothing is too dear.");
            if (!ReturnTo(null) || Open("Footer/Store") is not StorePanel store) continue;
            var dearest = store.InChildren<CrateStorePurchaseView>()
                .Where(tile => tile.EntityOrNull?.crateStorePurchaseData.Cost.currencyId == NerithIdManager.HardCurrencyId).MaxBy(tile => tile.Entity.crateStorePurchaseData.Cost.currencyAmount);
            if (Press(KeysOf(dearest!).FirstOrDefault()) && Confirm()) Opened();
        }
        ReturnTo(null);
    }

    /// <summary>The screen behind a key.</summary>
    Component? Open(string key) => Press(key) ? Opened() : null;

    Component? Opened()
    {
        game.Play(0.6);
        if (!game.IsRunning || Front is not { } opened) return null;
        album.Look(opened.GetType().Name);
        return opened;
    }

    /// <summary>Takes the main key of what has opened, also where it would be left alone otherwise.</summary>
    bool Confirm() => Opened() is { } panel and not StorySequencePanel && Press(KeysOf(panel).FirstOrDefault(key => key.Name != "Close"));
}
