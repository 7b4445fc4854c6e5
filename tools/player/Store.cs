using Nerith;
using Nerith.Offers;

namespace Playing;

/// <summary>Sells what the store and the offers would show for Nuts and Drops. Prices, payment and contents are those of the real items.</summary>
public sealed class Store(Ship ship, Random chance)
{
    const string Aunt = "_crate_1_aunt", Brown = "_crate_2_brown";

    /// <param name="Name">A record's id; for a card of the shelf, the card's.</param>
    /// <param name="Buy">False when it can't be paid.</param>
    public sealed record Item(string Name, CurrencyAmount Cost, Func<bool> Buy);

    /// <summary>How often each card on the shelf was bought.</summary>
    Dictionary<IUpgradeableCurrency, int> shelf = [];
    (IStage Stage, int Turn) stocked;

    /// <summary>Aunt Verbena's parcel stands in the Brown Parcel's place while the player has no card of Pim.</summary>
    public IEnumerable<Item> Parcels
    {
        get
        {
            var hidden = ship.Content is not IEventContent && ship.Get<IUpgradeableCurrency>(Ship.Cook).Get() == 0 ? Brown : Aunt;
            return from parcel in ship.All<ICrateStorePurchase>()
                   where !parcel.staticDataId.EndsWith(hidden, StringComparison.Ordinal) && parcel.crateStorePurchaseData.IsSoldIn(ship.Content)
                   orderby parcel.staticDataId
                   select new Item(parcel.staticDataId, parcel.crateStorePurchaseData.Cost, () => Buy(parcel));
        }
    }

    public IEnumerable<Item> JarsOfNuts =>
        from jar in ship.All<ICurrencyStorePurchase>()
        where jar.currencyStorePurchaseData.Reward.currencyId == ship.Nuts.staticDataId
        select new Item(jar.staticDataId, jar.currencyStorePurchaseData.Cost, () => Buy(jar));

    public IEnumerable<Item> Offers =>
        from offer in ship.All<IOffer>().OfType<GameCurrencyOffer>()
        where offer.IsAvailable()
        select new Item(offer.staticDataId, offer.Cost, () => Buy(offer));

    public IEnumerable<Item> Cards
    {
        get
        {
            Restock();
            return from card in shelf.Keys.ToList()
                   let item = ship.All<IUpgradeableStorePurchase>().FirstOrDefault(item => item.storePurchaseData.tagIds.Contains(card.currencyData.rarityId))
                   where item is not null
                   select new Item(card.staticDataId, item.CostAfter(shelf[card]), () => Buy(item, card));
        }
    }

    void Restock()
    {
        var now = (ship.Stage, (int)(Ship.Now / 3600 / UpgradeableStorePurchasePanel.CYCLE_DURATION_HOURS));
        if (stocked == now) return;
        stocked = now;
        var pool = ship.Stage.stageData is ILumaroomStageData { CurrencyPoolId: { Length: > 0 } id } ? ship.Get<IUpgradeableCurrencyPool>(id).upgradeableCurrencyPoolData.CurrencyIds : [];
        var known = pool.Select(ship.Get<IUpgradeableCurrency>).Where(card => card.available && card.obtained).ToArray();
        chance.Shuffle(known);
        shelf = known.Take(UpgradeableStorePurchasePanel.MAX_ITEMS).ToDictionary(card => card, _ => 0);
    }

    bool Buy(IUpgradeableStorePurchase item, IUpgradeableCurrency card)
    {
        item.SetNewRewardId(card.staticDataId, shelf[card]);
        if (!Buy(item)) return false;
        shelf[card]++;
        return true;
    }

    static bool Buy(GameCurrencyOffer offer)
    {
        if (offer.IsAvailable() && offer.MeetsPurchaseRequirements) offer.AttemptPurchase();
        return offer.IsPurchased;
    }

    static bool Buy(IStorePurchase item)
    {
        var isBought = false;
        item.AttemptPurchase(new AnalyticsContext(), bought => isBought = bought);
        return isBought;
    }
}
