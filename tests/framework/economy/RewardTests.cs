using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public sealed class RewardTests : IDisposable
{
    const string Game = "game", Event = "event", Crate = "crate", Coins = "coins";

    readonly Workshop workshop = new(
    [
        .. Workshop.Records(Workshop.Generator(Workshop.Room, reward: Crate)),
        new CurrencyRewardData(Coins, Workshop.Hard, 1, 1000),
        new GachaRewardData(Crate, [new GachaSlot([new GachaItem(Coins, 1)])]),
        new AscensionRewardData("ascension", [new AscensionRewardGroup(0, Coins)]),
        new ContentData(Game, ["stage"], [new("nobody", 1), new(Workshop.Soft, 60)], 0),
        new EventContentData(Event, ["stage"], [], 0, []),
        new StageData("stage", [new(Workshop.Hard, 7), new("nobody", 1)], [], [Workshop.Room + "_entity"], [new GoalDataSequence("goal", "later")], 1, "ascension"),
        new GetTotalGeneratorUnitsGoalData("goal", Crate, 1), new GetTotalGeneratorUnitsGoalData("later", Crate, 1),
    ]);

    public void Dispose() => workshop.Dispose();

    double Hard => workshop.Currency(Workshop.Hard).Get();

    T Dispatch<T>(Action<T> initialize) where T : class, IAction
    {
        var bus = workshop.Get<IActionService>();
        var action = bus.Get<T>();
        initialize(action);
        bus.Dispatch(action);
        return action;
    }

    [Fact]
    public void The_same_seed_gives_the_same_payouts_and_each_roll_is_told()
    {
        LoggedErrors.Expect("<b>nobody</b>");
        var rewards = workshop.Get<IRewardService>();
        var heard = workshop.Hear<RewardGrantedAction>(action => action.reward.instanceId);
        string[] ids = [Coins, "", "nobody", Crate];
        var first = rewards.CalculateRewards(ids, 42);
        Assert.Equal(2, first.Length);
        Assert.Equal(first, rewards.CalculateRewards(ids, 42));
        Assert.NotEqual(first, rewards.CalculateRewards(ids, 43));
        Assert.Equal([Coins, Crate, Coins, Crate, Coins, Crate], heard);
        Assert.Equal(0, Hard);
    }

    [Fact]
    public void Each_unit_target_passed_pays_its_reward()
    {
        var room = workshop.Generator();
        workshop.Currency(Workshop.Soft).Set(1e6, null);
        room.Buy();
        var granted = new List<CurrencyAmount>();
        workshop.Get<IActionService>().Subscribe<GrantRewardStateAction>(action => granted.AddRange(action.payoutResults!));
        room.IncrementGeneratorUnit(30);
        Assert.Equal(2, granted.Count);
        Assert.Equal(granted.Sum(amount => amount.currencyAmount), Hard);
        // Crates that come by themselves are not reported as opened.
        Assert.DoesNotContain(workshop.Reported, report => report.StartsWith("gachaOpened"));
    }

    [Fact]
    public void A_new_content_gives_what_it_can_and_its_stage_sets_the_balances()
    {
        LoggedErrors.Expect("<b>nobody</b>");
        workshop.Play(Game);
        Assert.Equal((60, 7), (workshop.Currency(Workshop.Soft).Get(), Hard));
        Assert.True(workshop.Currency(Workshop.Soft).available);
    }

    [Fact]
    public void A_goal_in_no_slot_moves_none()
    {
        LoggedErrors.Expect("<b>nobody</b>", "not found in active goal slots");
        workshop.Play(Game);
        var stage = workshop.Get<IStage>("stage");
        var claim = Dispatch<ClaimGoalStateAction>(action => action.Initialize(stage, workshop.Get<IGoal>("later"), 0));
        Assert.Equal([0], stage.stageSavedData.activeGoalIndices);
        Assert.Equal(7 + claim.payoutResults![0].currencyAmount, Hard);
        Assert.Contains(workshop.Reported, report => report == $"gachaOpened source=Goal subsource=later itemType=crate reward=hard,{claim.payoutResults[0].currencyAmount}");

        Dispatch<ClaimGoalStateAction>(action => action.Initialize(stage, workshop.Get<IGoal>("goal"), 0));
        Assert.Equal([1], stage.stageSavedData.activeGoalIndices);
    }

    [Fact]
    public void An_ascension_pays_the_rewards_that_were_shown_and_the_next_one_new_ones()
    {
        LoggedErrors.Expect("<b>nobody</b>");
        workshop.Play(Game);
        var rewards = workshop.Get<IRewardService>();
        var content = workshop.Get<IContent>(Game);
        rewards.CalculateAscensionRewards(5);
        var shown = rewards.AscensionPayoutRewards!;
        Assert.Equal(shown, Dispatch<AscensionCompleteStateAction>(action => action.Initialize(content, 5)).payoutResults);
        Assert.Null(rewards.AscensionPayoutRewards);
        Assert.Single(Dispatch<AscensionCompleteStateAction>(action => action.Initialize(content, 5)).payoutResults!);
    }

    sealed class Stories : PlotPointSequenceCollectionSavedData
    {
        public int Resets;
        public override void Reset() => Resets++;
    }

    /// <summary>An event tells its stories anew; one without stories must not make the main game forget its own.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_new_event_forgets_its_own_stories_only(bool isLeft, int resets)
    {
        LoggedErrors.Expect("<b>nobody</b>", "_eventSettings is not found");
        workshop.Play(Event);
        if (isLeft) Dispatch<PreClearContentAction>(action => action.content = workshop.Get<IContent>(Event));
        var stories = new Stories();
        for (var i = 0; i < 2; i++) Dispatch<SequenceCollectionLoadedAction>(action =>
            action.plotPointSequenceCollectionData = new PlotPointSequenceCollectionData { savedData = stories });
        Assert.Equal(resets, stories.Resets);
    }
}
