/*
 * Builds the job rows through the base group, wires and announces each one, then brings the trade
 * notification in line with the new jobs.
 */
using System.Collections;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The jobs below the header.</summary>
public partial class ActiveGoalPanel : NerithEntityGroup<IGoal, ActiveGoalView>
{
    public override IEnumerator CreateEntityViews(IGoal[] entities, Action<float>? onProgress)
    {
        yield return base.CreateEntityViews(entities, progress => onProgress?.Invoke(progress / 2));
        foreach (var row in entityViews)
        {
            // A row drops this callback when it is cleaned up, so each build has to set it again.
            row.onGoalClaimed = OnClaimGoal;
            row.AnnounceGoal();
        }
        tradeGoalActive = Array.Exists(entities, goal => goal is MakeAnyTradeGoal or MakeTradeTypeGoal);
        UpdateTradeNotification(justDeactivated: false);
        onProgress?.Invoke(1);
    }

    public void OnClaimGoal(IGoal goal)
    {
        // A card that is already open is left alone, so a second claim cannot replace the job it
        // shows.
        if (PanelManager.Instance!.GetPanel<GoalCompletePanel>() is { Object.Active: false } card) card.ShowGoalReward(goal, PanelBackButtonAction.Ignore);
    }
}
