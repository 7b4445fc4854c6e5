/*
 * Plays the game as an eager player would, so that tests can reach the end of a stage without
 * scripting each purchase. PlayStage runs through Moves once per game second until the stage can
 * be left, and Ascend then leaves it. The moves share Each, which acts only on entities that pass
 * a check.
 */
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests;

/// <summary>Everything a player can do, and one who does all of it.</summary>
static class Player
{
    static T[] All<T>(TestGame game) where T : class, IEntity => game.Container.Resolve<IEntityResolver>().ResolveAll<T>();

    /// <summary>The player tries each move, which does nothing when it isn't possible now.</summary>
    public static readonly Action<TestGame>[] Moves =
    [
        game => Claim(game),
        game => Each<IGeneratorEntity>(game, room => room.CanBuy(), room => room.Buy()),
        game => Each<IGeneratorEntity>(game, room => room.CanCollect(), room => room.Collect(1)),
        game => Each<IGeneratorEntity>(game, room => room.CanAutomate(), room => room.Automate()),
        game => Each<IGeneratorEntity>(game, room => room.IsBought() && room.CanIncrementGeneratorUnit(1), room => room.IncrementGeneratorUnit(1)),
        game => Each<ICollectorEntity>(game, collector => collector.CanBuy(), collector => collector.Buy()),
        game => Each<ICollectorEntity>(game, collector => collector.CanCollect(), collector => collector.Collect(1)),
        game => Each<IUpgradeableCurrency>(game, card => card.obtained && card.CanUpgrade(), card => card.Upgrade()),
        game => Each<ITimedReward>(game, reward => reward.CanClaim(false), reward => reward.Claim()),
        game => (game.Content as IStandardContent)?.activeTrade?.MakeTrade(),
    ];

    static void Each<T>(TestGame game, Func<T, bool> can, Action<T> act) where T : class, IEntity
    {
        foreach (var one in All<T>(game))
        {
            // Checked right before each action, because the one before may have spent the currency
            // that this one needs.
            if (can(one))
                act(one);
        }
    }

    static void Claim(TestGame game)
    {
        foreach (var goal in game.Stage.activeGoals)
        {
            // A slot without a goal is null, and comparing with true skips it along with goals
            // that aren't finished.
            if (goal?.canClaim == true)
                game.Stage.ClaimGoal(goal);
        }
    }

    public static void Ascend(TestGame game, double score = 0)
    {
        // Read before BeginAscension, so the choice rests on the stage being left and not on
        // whatever is current afterwards. The score is used only where EndAscension is called.
        var waitsForScore = game.Content.currentStageId != StandardContent.StageXXId;
        game.Content.BeginAscension();
        if (waitsForScore)
            game.Content.EndAscension(score);
    }

    /// <summary>Does all that is possible, second by second, until the stage can be left.</summary>
    public static void PlayStage(TestGame game, Action? everySecond = null)
    {
        var stage = game.Content.currentStageId;
        // A stage that can already be left gets no move and no wait.
        for (var second = 0; !game.Stage.CanAscend; second++)
        {
            // Ends a stage that is stuck after 1000 rounds instead of looping forever, and names
            // the progress of each active goal.
            Assert.True(second < 1000, $"There is no way on in {stage}: {string.Join(", ", game.Stage.activeGoals.Select(Tell))}");
            foreach (var move in Moves)
                move(game);
            // Time passes after the moves, so what they started can pay before the next round, and
            // everySecond sees the state after that second.
            game.Wait(1);
            everySecond?.Invoke();
        }
    }

    static string Tell(IGoal? goal) => goal == null ? "-" : $"{goal.instanceId} {goal.currentProgression} of {goal.goalSavedData.targetProgression}";
}
