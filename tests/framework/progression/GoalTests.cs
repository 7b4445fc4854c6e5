/*
 * Checks how goals measure progress, fix their targets and pay, and how a finished stage allows
 * ascension. Goals are loaded from data and activated through Activated, then compared as a triple
 * from State while rooms are bought and currency is gained. Tests that restart the game activate
 * the same goal id again, because target and progress must come from the save and not from the
 * data passed in.
 */
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.SmallShip;

namespace Tests;

public class GoalTests : IDisposable
{
    const string Room = "mg_stage1_room1";
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    IGeneratorEntity Generator(int number = 1) => game.Get<IGeneratorEntity>($"mg_stage1_room{number}_entity");

    IGoal Activated(GoalData data)
    {
        var goal = game.Load<IGoal>(data);
        goal.Activate();
        return goal;
    }

    /// <summary>
    /// The target is read from the saved data, where it can differ from the amount in the goal's
    /// static data.
    /// </summary>
    static (double Progress, double Target, bool CanClaim) State(IGoal goal) =>
        (goal.currentProgression, goal.goalSavedData.targetProgression, goal.canClaim);

    /// <summary>The player owns five units in one room and one in another, and goes on to buy two more.</summary>
    public static TheoryData<GoalData, double, double, double> Measured => new()
    {
        { new GetTotalGeneratorUnitsGoalData("goal", "", 20), 20, 6, 8 },
        { new GetGeneratorUnitsForGeneratorTypeGoalData("goal", "", 12, Room), 12, 5, 7 },
        { new GetGeneratorUnitsForGeneratorsGoalData("goal", "", 7, 2), 2, 0, 1 },
        { new GetGeneratorUnitsForAllGeneratorsGoalData("goal", "", 5), 4, 1, 1 },
        { new BuyGeneratorTypeGoalData("goal", "", 2, Room), 2, 1, 1 },
        { new AutomateGeneratorsGoalData("goal", "", 2), 2, 0, 0 },
        // The player has passed one of eight targets, so no more than the seven others can be asked for.
        { new HitGeneratorUnitTargetsGoalData("goal", "", 50), 7, 0, 0 },
        { new SpendCurrencyTypeGoalData("goal", "", Soft, 1000), 1000, 0, 8 },
    };

    [Theory]
    [MemberData(nameof(Measured))]
    public void A_goal_measures_the_stage_or_counts_from_now(GoalData data, double target, double before, double after)
    {
        LoggedErrors.Expect("Not enough eligible generators");
        game.Gain(Soft, 1000);
        Generator().Buy();
        Generator().IncrementGeneratorUnit(4);
        Generator(2).Buy();

        var goal = Activated(data);
        // Owned units count at once, 5 + 1 = 6 in total, while spending begins at 0 because
        // purchases before the activation don't count.
        Assert.Equal((before, target, false), State(goal));
        Generator().IncrementGeneratorUnit(2);
        // Two more units make 8 in total and bring the first room from 5 to 7, which meets the
        // goal of 7 units for one room of the two. They cost 8, the whole progress of the spending
        // goal.
        Assert.Equal((after, target, false), State(goal));
        // Activated again, as by every content, it must not hear each purchase twice, nor begin anew.
        goal.Activate();
        Assert.Equal((after, target, false), State(goal));
        Generator(2).IncrementGeneratorUnit(1);
        // One more unit adds at most 1, or up to 4 for its price where spending is measured. A
        // purchase heard twice could exceed that.
        Assert.InRange(goal.currentProgression - after, 0, data is SpendCurrencyTypeGoalData ? 4 : 1);
    }

    [Fact]
    public void The_target_of_the_first_activation_stays()
    {
        var goal = Activated(new CollectCurrencyTypeGoalData("goal", "", Soft, 50));
        game.Gain(Soft, 20);
        game.Save();
        game.KillAndRestart();

        // The data now asks for 500, but the 50 saved at the first activation and the 20 collected
        // so far stay.
        goal = Activated(new CollectCurrencyTypeGoalData("goal", "", Soft, 500));
        Assert.Equal((20, 50, false), State(goal));
        // The gain that completes a goal counts in full; nothing after it does.
        game.Gain(Soft, 40);
        game.Gain(Soft, 40);
        Assert.Equal((60, 50, true), State(goal));
    }

    [Fact]
    public void A_dynamic_goal_asks_for_what_its_time_will_earn()
    {
        LoggedErrors.Expect("No purchased generator");
        var goal = Activated(new DynamicCollectCurrencyTypeGoalData("goal", "", Soft, 60));
        // Nothing produces yet, so the target is 0. The goal still can't be claimed, although 0 of
        // 0 would be reached.
        Assert.Equal((0, 0, false), State(goal));
        // Nothing was produced yet; the first room pays 2 a second.
        Generator().Buy();
        // The goal was not activated again; the purchase sets its target: 60 seconds at 2 a second
        // are 120.
        Assert.Equal((0, 120, false), State(goal));
        game.Gain(Soft, 1000);
        Assert.Equal((1000, 120, true), State(goal));

        game.Save();
        game.KillAndRestart();
        game.Gain(Soft, 1000);
        // Ten more units raise what a minute earns, and more currency came in, yet the target
        // stays 120 and the progress 1000.
        Generator().IncrementGeneratorUnit(10);
        Assert.Equal((1000, 120, true), State(Activated(new DynamicCollectCurrencyTypeGoalData("goal", "", Soft, 60))));
    }

    [Fact]
    public void A_stage_pays_only_what_can_be_claimed()
    {
        LoggedErrors.Expect("Invalid attempt to claim");
        var goal = game.Stage.activeGoals[0]!;
        game.Stage.ClaimGoal(goal);
        Assert.Equal(0, game.Balance(Marks));
        Generator().Buy();
        game.Stage.ClaimGoal(goal);
        // The variable still holds the first goal, which is claimed by now, so this call is
        // refused. One mark is paid and the slot moves on by one goal only.
        game.Stage.ClaimGoal(goal);
        Assert.Equal(1, game.Balance(Marks));
        Assert.Equal(1, game.Stage.stageSavedData.activeGoalIndices[0]);
        Assert.Equal("mg_stage1_units", game.Stage.activeGoals[0]!.instanceId);
    }

    [Fact]
    public void Ascension_is_announced_once_and_stays_possible()
    {
        var announced = 0;
        game.Get<IActionService>().Subscribe<AscensionAvailableAction>(_ => announced++);
        Player.PlayStage(game);
        Assert.Equal(1, announced);
        game.Save();
        game.KillAndRestart();
        // Both subscriptions raise the same counter, so it stays at 1 only if the restarted game
        // does not announce the ascension again.
        game.Get<IActionService>().Subscribe<AscensionAvailableAction>(_ => announced++);
        game.Wait(1);
        Assert.Equal(1, announced);
        Assert.True(game.Stage.CanAscend);
    }

    [Fact]
    public void An_update_that_asks_for_more_goals_takes_the_ascension_from_nobody()
    {
        Player.PlayStage(game);
        game.Save();
        game.KillAndRestart();
        // One step back gives the slot an unfinished goal again, as if goals had been added. The
        // ascension reached before must not depend on it.
        game.Stage.stageSavedData.activeGoalIndices[0]--;
        Assert.True(game.Stage.CanAscend);
    }
}
