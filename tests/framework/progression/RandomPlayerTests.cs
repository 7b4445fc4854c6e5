/*
 * Plays the small ship with random moves and then checks that ordinary play can still finish a
 * stage. For each seed, Play starts a new player on an empty disk, lets Act make 60 draws, returns
 * to the main game and hands over to Player. One TestGame serves all seeds, so its clock runs on
 * from one to the next. The marks must agree with MarksEarned at the end, whatever the order of
 * kills, waits, events and claims was.
 */
using Vantor.Framework;

namespace Tests;

public class RandomPlayerTests
{
    /// <summary>Each player makes any moves in any order, and is stopped at random; then a sensible one takes over.</summary>
    [Fact]
    public void Random_players_always_have_a_way_on() => Play(0, 30);

    /// <summary>The same with a thousand players, for more than a minute: run it after changes to stages, goals or saves.</summary>
    [Fact(Explicit = true)]
    public void A_thousand_random_players_always_have_a_way_on() => Play(1000, 2000);

    static void Play(int firstSeed, int endSeed)
    {
        using var game = new TestGame();
        for (var seed = firstSeed; seed < endSeed; seed++)
        {
            // The seed alone decides the draws, so a failing player can be played again by its
            // number.
            var random = new Random(seed);
            game.Restart();
            for (var step = 0; step < 60; step++)
                Act(game, random);

            // The random part may stop inside the event, while the closing check needs the main
            // game's stage.
            if (game.Content.instanceId != SmallShip.Main)
                game.SwitchContent(SmallShip.Main);
            Player.PlayStage(game);
            Player.Ascend(game);
            Assert.Equal(game.MarksEarned, game.Balance(SmallShip.Marks));
        }
    }

    static void Act(TestGame game, Random random)
    {
        // Of the 20 numbers, 11 to 19 make a move of Player and 8 to 10 wait. A case whose
        // condition fails falls through to "< 11", so 3, 5 and 6 then also become a wait.
        switch (random.Next(20))
        {
            case 0:
                game.KillAndRestart();
                break;
            case 1:
                game.Save();
                game.KillAndRestart();
                break;
            case 2:
                game.WaitAway(random.Next(10_000));
                break;
            // Scores run from 0 to 1999, so both reward groups, from 0 and from 1000, come up.
            case 3 when game.Stage.CanAscend && game.Content.instanceId == SmallShip.Main:
                Player.Ascend(game, random.Next(2000));
                break;
            case 4:
                // An event that is complete isn't started again, but the switch is still tried.
                if (!game.Event.eventSettingsSavedData.isComplete)
                    game.Event.StartEvent(game.Now, game.Now + 3_600_000);
                game.SwitchContent(game.Content.instanceId == SmallShip.Main ? SmallShip.EventRun : SmallShip.Main);
                break;
            // The second draw makes an end rare, about one step in a hundred while the event is
            // active, so that it has time to be played.
            case 5 when game.Event.isActive && random.Next(5) == 0:
                game.Event.EndEvent(game.Now);
                break;
            case 6 when game.Event.CanClaimRewards(game.Content.instanceId):
                game.Event.ClaimRewards(game.Content.instanceId);
                break;
            case 7:
                (game.Content as IStandardContent)?.activeTrade?.DeclineTrade();
                break;
            case < 11:
                game.Wait(random.Next(1, 20));
                break;
            default:
                Player.Moves[random.Next(Player.Moves.Length)](game);
                break;
        }
    }
}
