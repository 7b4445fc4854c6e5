namespace Voyaging;

// What is done now and then, behind the footer and with the visitors.
sealed partial class Keeper
{
    /// <summary>When each was last tried.</summary>
    readonly Dictionary<string, DateTime> errandsDone = [];

    public bool HasSeenEverything => true;

    bool RunErrand() => Every(30, BuyByTheHandful) || Every(20, Swap) || Every(20, CollectFromPets) || Every(20, ImproveCards);

    bool Every(double seconds, Func<bool> errand)
    {
        var name = errand.Method.Name;
        if (errandsDone.TryGetValue(name, out var last) && (game.Date - last).TotalSeconds < seconds) return false;
        errandsDone[name] = game.Date;
        if (!errand()) return false;
        tell(name);
        return true;
    }

    bool BuyByTheHandful() => Scenes.Find<GeneratorPurchaseUnitToggle>() is { } key && !game.Sees("UI/Amount/Max", key.Object) && Press(key);

    bool Swap() => Press("Goose/Key");

    bool CollectFromPets() => Scenes.FindAll<WorldCollectorView>().Any(pet => pet.Entity?.CanCollect() == true && Press(KeysOf(pet).FirstOrDefault()));

    bool ImproveCards() => ImproveBehind("Footer/Crew") || ImproveBehind("Footer/Rooms");

    bool ImproveBehind(string tab)
    {
        if (!game.Sees($"{tab}/Badge") || !Press(tab)) return false;
        game.Play(0.5);
        if (game.TopPanel is not Component screen) return true;
        album.Look(screen.GetType().Name);
        if (screen.InChildren<NerithEntityView<IUpgradeableCurrency>>().FirstOrDefault(card => card.Entity?.CanUpgrade() == true) is { } ready
            && Press(KeysOf(ready).FirstOrDefault()))
            Confirm(screen);
        return true;
    }

    /// <summary>Takes the largest key of what has opened, also where it would be left alone otherwise.</summary>
    void Confirm(Component from)
    {
        game.Play(0.6);
        if (game.TopPanel is not Component opened || opened == from) return;
        album.Look(opened.GetType().Name);
        Press(KeysOf(opened).FirstOrDefault(key => key.Name != "Close"));
        ReturnTo((IPanel)from);
    }
}
