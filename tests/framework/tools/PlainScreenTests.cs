using Engine.Core;

namespace Tests.Tools;

public class PlainScreenTests
{
    [Fact]
    public void A_player_buys_collects_and_claims()
    {
        using var game = new PlainScreens();
        game.Click("Buy Generator", "mg_generator01");
        Assert.Equal(40, game.Balance("mg_currency_game"));
        game.WaitFor("Collect", "mg_generator01");
        game.Click("Collect", "mg_generator01");
        Assert.Equal(41, game.Balance("mg_currency_game"));

        game.Gain("mg_currency_game", 1000);
        game.Click("Buy 9 Units", "mg_generator01");
        Assert.Contains("Hit Target 1 for mg_generator01\n\nRewards:\nmg_currency_soft: 3", game.Texts);
        game.Click("Okay");
        game.Click("Claim", "mg_goal_1a1");
        Assert.Contains("Goal: mg_goal_1a1\n\nRewards:\nmg_currency_soft: 5", game.Texts);
        game.Click("Okay");
        Assert.Equal(8, game.Balance("mg_currency_soft"));
        Assert.Contains("1/7", game.Texts);
        Assert.Contains("Goal ID: mg_goal_1a2", game.Texts);
        Assert.DoesNotContain(Log.Lines, line => line.Level > LogLevel.Info);
    }
}
