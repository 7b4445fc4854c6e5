using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Decides when the jobs are put up anew: after a claim, once its parcel and its story are over.</summary>
public class HomeScreenUIView : NerithEntityView<IStage>
{
    [Data] ActiveGoalPanel _goalPanel;

    IRewardService _rewardService;
    /// <summary>The parcel of a claim is being opened.</summary>
    bool delayPopulateGoalViews;
    bool isRefreshWanted;
    Routine? refreshGoalsCoroutine;

    /// <summary>A lesson speaks over the running game, where the jobs would be missed.</summary>
    static bool delayPopulateGoalViewsForStorySequencePanel => PanelManager.Instance!.GetActivePanels().Exists(panel => panel is StorySequencePanel { IsTransparentSequence: false });

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
    }

    protected override void FindEntities() => EntityListeners
        .On<GoalActivatedAction>(_ => RefreshGoalViews())
        .On<StageGoalSlotCompletedAction>(_ => RefreshGoalViews())
        .On<ClaimSpecifiedGoalRewardStateAction>(OnGoalClaimed);

    protected override IEnumerator InitializeView(Action<float>? onProgress) => PopulateGoalViews(onProgress);

    protected override void CleanupEntities()
    {
        refreshGoalsCoroutine?.Stop();
        refreshGoalsCoroutine = null;
    }

    protected override void CleanupView()
    {
        _goalPanel.CleanupEntityViews();
        delayPopulateGoalViews = false;
    }

    public IEnumerator PopulateGoalViews(Action<float>? onProgress) =>
        _goalPanel.CreateEntityViews([.. Entity.activeGoals.OfType<IGoal>().Where(goal => !goal.goalSavedData.claimed)], onProgress);

    public void RefreshGoalViews()
    {
        isRefreshWanted = true;
        if (refreshGoalsCoroutine is null or { Done: true }) refreshGoalsCoroutine = CoroutineHelper.Instance!.StartRoutine(Refresh());
    }

    /// <summary>A refresh that is asked for while another runs follows it.</summary>
    IEnumerator Refresh()
    {
        while (isRefreshWanted)
        {
            while (delayPopulateGoalViews || delayPopulateGoalViewsForStorySequencePanel) yield return null;
            isRefreshWanted = false;
            yield return PopulateGoalViews(null);
        }
    }

    void OnGoalClaimed(ClaimSpecifiedGoalRewardStateAction action)
    {
        _goalPanel.CleanupEntityViews();
        if (_rewardService.GetReward<IReward>(action.goal.goalData.rewardId) is not IGachaReward crate) return;
        if (PanelManager.Instance!.GetPanel<RewardsPanel>() is not { } reveal) return;
        delayPopulateGoalViews = true;
        reveal.Show(action.payoutResults, crate.rewardData.id, () => delayPopulateGoalViews = false);
    }
}
