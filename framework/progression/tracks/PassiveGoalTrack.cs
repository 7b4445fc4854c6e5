/*
 * Separates moving on from being paid. A listener on the current goal calls
 * CompleteCurrentActivatable when progress makes the goal claimable, and the inherited method
 * cleans up, advances and activates the next one. ClaimGoal pays a goal already passed and doesn't
 * move the track.
 */
namespace Vantor.Implementation;

/// <summary>Moves on by itself as soon as a goal is completed; the completed ones can be claimed later, in any order.</summary>
[Unused]
public class PassiveGoalTrack(string instanceId, string staticDataId) : GoalTrack(instanceId, staticDataId)
{
    ActionListeners? _goalListeners;

    protected override void ActivateCurrentActivatable()
    {
        // A running track is activated again with every content.
        _goalListeners?.Stop();
        // Listening starts before the base activates the goal, so progress reported during
        // activation is heard.
        if (currentGoal != null)
            _goalListeners = new ActionListeners(_actionService).On<ProgressGoalStateAction>(OnProgressGoal, currentGoal);
        base.ActivateCurrentActivatable();
    }

    protected override void CleanupCurrentActivatable()
    {
        // Stopped before the base cleans up, so progress reported meanwhile can't complete the
        // same goal twice.
        _goalListeners?.Stop();
        base.CleanupCurrentActivatable();
    }

    protected virtual void OnProgressGoal(ProgressGoalStateAction action)
    {
        if (CanCompleteCurrentActivatable())
            CompleteCurrentActivatable();
    }

    public override void ClaimGoal(IGoal goal)
    {
        if (RefusalOf(goal) is { } refusal)
            VantorLog.LogError($"{nameof(PassiveGoalTrack)}: Attempted to claim a track goal {refusal}");
        else
            Claim(goal);
    }

    /// <summary>
    /// Gives the reason against a claim, or null when nothing stands in its way.
    /// </summary>
    string? RefusalOf(IGoal goal)
    {
        if (!IsInClaimingContent)
            return "in the wrong content.";
        var position = Array.IndexOf(_activatables, goal);
        // The index counts the goals passed. At 2, positions 0 and 1 may be claimed; position 2 is
        // still running and is refused with the same text as a goal that isn't in the track.
        if (position < 0 || position >= trackSavedData.currentActivatableIndex)
            return "but goal is not part of Track activatables.";
        return goal.canClaim ? null : "but goal cannot be claimed.";
    }
}

[Unused]
public class PassiveGoalTrackData : GoalTrackData
{
    public PassiveGoalTrackData()
    {
    }

    public PassiveGoalTrackData(string id, string[] activatableIds, bool defaultActive, bool isContentSpecific, string claimInContentId)
        : base(id, activatableIds, defaultActive, isContentSpecific, claimInContentId)
    {
    }

    public override IEntity CreateEntity(string instanceId) => new PassiveGoalTrack(instanceId, _id);
}

[GuidReferenceable(typeof(ITrackData))]
[Unused]
public class PassiveGoalTrackDataAsset : TrackDataAsset<PassiveGoalTrackData>;
