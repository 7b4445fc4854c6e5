using Vantor.Framework;

namespace Benchmarks;

/// <summary>The game at its busiest: chapter 6, with every room open and at work.</summary>
static class LastChapter
{
    internal const string Glints = "mg_currency_game", Nuts = "mg_currency_soft";

    /// <summary>The real program goes by the real date.</summary>
    static DateTime Today => TimeProvider.System.GetUtcNow().UtcDateTime;

    /// <summary>The game, not yet started, under the name that the real program gives its first player.</summary>
    /// <param name="inRealTime">Whether the game loads as the real program does, too.</param>
    internal static Driving.Game NewGame(bool inRealTime = false) => new() { Profile = "keeper", SkipsStories = true, InRealTime = inRealTime };

    /// <summary>The middle of the last outing.</summary>
    internal static DateTime Saturday => Today.Date.AddDays(-(((int)Today.DayOfWeek + 1) % 7)).AddHours(12);

    /// <summary>The saves of a player who has just left there.</summary>
    /// <param name="date">The time at which they left; a minute ago, if none is given.</param>
    /// <returns>The folder to give the real program as XDG_DATA_HOME.</returns>
    internal static string Home(DateTime? date = null)
    {
        using var game = NewGame();
        var left = date ?? Today.AddMinutes(-1);
        game.Date = left.AddMinutes(-59);
        game.StartAt("mg_stage006");
        foreach (var room in game.Stage.generatorEntities) Staff(game, room);
        game.Sleep(left - game.Date);
        game.ClearScreen();
        var home = TemporaryFolder.Create();
        game.KeepSave(SaveIn(home));
        return home;
    }

    internal static string SaveIn(string home) => Path.Combine(home, "make-do");

    /// <summary>Starts from those saves and waits until the world is free.</summary>
    internal static void Resume(Driving.Game game, string home)
    {
        game.TakeSave(SaveIn(home));
        game.Start();
        game.ClearScreen();
    }

    internal static void Obtain(Driving.Game game, IUpgradeableCurrency card)
    {
        card.SetAvailability(true);
        game.Gain(card.instanceId, 1);
        card.SetObtained(true);
    }

    internal static void AffordLevel(Driving.Game game, IUpgradeableCurrency card)
    {
        foreach (var price in card.GetLevelUpgradeData(card.level)!.upgradeRequirements) game.Gain(price.requirementId, price.requiredAmount);
    }

    static void Staff(Driving.Game game, IGeneratorEntity room)
    {
        game.Gain(Glints, room.costToBuy);
        if (!room.IsBought()) room.Buy();
        foreach (var needed in room.generatorBalanceData.upgradeableCurrencyAutomationRequirements)
        {
            var card = game.Get<ICurrencyService>().GetCurrency<IUpgradeableCurrency>(needed.upgradeableCurrencyId)!;
            Obtain(game, card);
            for (var level = card.level; level < needed.upgradeableCurrencyLevel; level++)
            {
                AffordLevel(game, card);
                card.Upgrade();
            }
        }
        game.Gain(Glints, room.costToAutomate);
        room.Automate();
        game.ClearScreen();
    }
}
