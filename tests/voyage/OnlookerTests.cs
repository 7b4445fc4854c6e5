/*
 * Checks that Onlooker reports what a player would miss and stays silent otherwise. Both tests
 * first play a proper course and expect no flaws, then provoke some and compare the reports in
 * order, cut down to their fixed beginnings. The same onlooker watches both halves, so the first
 * half must leave it empty.
 */
using Bellhaven;
using Nerith;
using Vantor.Framework;

namespace Tests;

public class OnlookerTests
{
    static readonly CurrencyAmount[] nuts = [new("mg_currency_soft", 5)];

    [Fact]
    public void What_a_player_would_miss_is_noticed_and_nothing_else()
    {
        using var game = new Game();
        var onlooker = new Onlooker(game);
        game.StartAt();
        var panels = PanelManager.Instance!;
        var (parcel, settings) = (panels.GetPanel<RewardsPanel>()!, panels.GetPanel<SettingsPanel>()!);
        settings.Show();
        game.Play(3);
        parcel.Show(nuts, RewardsPanel.ASCENSION_CRATE_ID);
        game.Play(3);
        panels.CloseAllPanels();
        Assert.Empty(onlooker.Flaws);

        var greeting = panels.GetPanel<WelcomeBackPanel>()!;
        greeting.Show(adOffered: true, timeAway: 3_600_000, profits: 100);
        game.Play(1);
        // Hiding the object behind the manager's back leaves the panel open but out of sight,
        // which causes the reports about the dark screen and the waiting parcel.
        greeting.Object.SetActive(false);
        // Applied without showing the crate, for the report of a parcel bought but not shown.
        game.Get<IEntityResolver>().ResolveAll<CrateStorePurchase>()[0].ApplyPurchase(new());
        parcel.Show(nuts, RewardsPanel.ASCENSION_CRATE_ID);
        game.Play(3);
        // Dismissed while it still waits behind the hidden greeting, so it goes unseen.
        panels.Dismiss(parcel);
        game.Frames();
        settings.Show();
        game.Frames();
        panels.CloseAllPanels();
        game.Frames();

        Assert.Equal(
        [
            "A parcel was bought, but not shown",
            "RewardsPanel has come and gone unseen",
            "RewardsPanel waits for WelcomeBackPanel, which nobody sees",
            "The screen is dark with a hidden WelcomeBackPanel",
            "WelcomeBackPanel is open, but not in sight",
            "WelcomeBackPanel was closed below SettingsPanel, unanswered",
        ], onlooker.Flaws.Select(flaw => flaw.Split(" (")[0]));
    }

    [Fact]
    public void What_changes_while_the_player_is_away_is_noticed_unless_a_room_has_earned_it()
    {
        using var game = new Game();
        game.StartAt();
        game.Gain("mg_worker_01", 1);
        game.Gain("mg_currency_game", 1000);
        game.Stage.generatorEntities[0].Buy();
        game.Stage.generatorEntities[0].Automate();
        game.ClearScreen();
        // Created after the room is bought and automated, so that these changes are not part of
        // what it watches.
        var onlooker = new Onlooker(game);
        game.Play(1);
        var glints = game.Balance("mg_currency_game");
        game.Sleep(TimeSpan.FromHours(1));
        game.Restart(TimeSpan.FromHours(1));
        Assert.True(game.Balance("mg_currency_game") > glints);
        Assert.Empty(onlooker.Flaws);

        game.Drawn += Meddle;
        game.Sleep(TimeSpan.FromHours(1));
        Assert.Equal(["mg_currency_soft was 0", "mg_generator01's Echoes was 1", "mg_goal_1a1 was 1", "mg_goal_1b1 was 1"], onlooker.Flaws.Select(flaw => flaw.Split(", and is")[0]));

        void Meddle()
        {
            // Taking itself off first makes the meddling happen once, however many frames are
            // drawn. The one nut and the one Echo it adds also move two goals, hence four reports.
            game.Drawn -= Meddle;
            game.Gain("mg_currency_soft", 1);
            game.Stage.generatorEntities[0].IncrementGeneratorUnit(1);
        }
    }
}
