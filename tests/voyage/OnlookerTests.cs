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
        greeting.Object.SetActive(false);
        game.Get<IEntityResolver>().ResolveAll<CrateStorePurchase>()[0].ApplyPurchase(new());
        parcel.Show(nuts, RewardsPanel.ASCENSION_CRATE_ID);
        game.Play(3);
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
}
