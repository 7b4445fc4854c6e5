/*
 * Tests what meets a player on coming home from an outing: the visitors' book after a good score,
 * and the greeting with the ship's earnings. Both tests set the clock relative to StartOf(Jam),
 * enter the outing and let time go by. They then return by different ways, one after the outing's
 * end and one through the home key.
 */
using Tests.Events;

namespace Tests.Hud;

/// <summary>Decides which visitor waits for a player that comes home from an outing.</summary>
public class OutingVisitorTests : OutingTest
{
    [Theory]
    [InlineData(1e40, true)]
    [InlineData(100, false)]
    public void A_good_place_on_the_noticeboard_brings_the_visitors_book(double score, bool asks)
    {
        StartOn(StartOf(Jam).AddHours(1), "mg_stage004");
        Enter();
        Score(score);
        GoHome();
        ComeBackOn(StartOf(Jam) + Length + TimeSpan.FromHours(1));

        var asked = false;
        // Attached before the claim and only ever set to true, so a prompt that has closed again
        // still counts.
        PanelManager.onPanelShown += panel => asked |= panel is RateUsPromptPanel;
        Claim();
        Assert.Equal(asks, asked);
    }

    [Fact]
    public void The_greeting_at_home_tells_what_the_ship_earned_during_the_outing()
    {
        StartOn(StartOf(Jam).AddHours(1), "mg_stage002");
        var room = Game.Stage.generatorEntities[0];
        var needed = room.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0];
        Game.Gain(needed.upgradeableCurrencyId, 1);
        Game.Gain(Glints, room.costToBuy + room.costToAutomate);
        room.Buy();
        room.Automate();
        Game.ClearScreen();
        // Taken after the purchases, so that the difference below contains earnings only.
        var (before, perRound) = (Game.Balance(Glints), room.payoutAmount);
        Enter();
        Game.Minimise(TimeSpan.FromHours(3));
        Game.ClearScreen();

        Game.Click(HomeKey);
        Game.Click("UI/EventReturnPanel/Home");
        Game.WaitForLoad();
        var greeting = Game.WaitFor<WelcomeBackView>();
        Assert.True(greeting.Earned > 1000 * perRound);
        // Rounds may still pay outside the greeting's sum, up to five of them. With 4 per round
        // and 5000 reported, the balance may have grown by 5000 to 5020.
        Assert.InRange(Game.Balance(Glints) - before - greeting.Earned, 0, 5 * perRound);
    }
}
