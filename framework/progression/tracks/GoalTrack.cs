/*
 * Leads the player through goals one at a time, each to be claimed before the next begins.
 * ClaimGoal checks the goal and the content, pays through Claim and then calls
 * CompleteCurrentActivatable, which cleans up, advances and activates the next goal or reports the
 * track as completed. The content last initialised is remembered in _content, because claims are
 * allowed only where CanClaimRewards accepts it.
 */
namespace Vantor.Implementation;

/// <summary>A track of goals: claiming the current one pays it and moves the track on.</summary>
[Unused]
public class GoalTrack(string instanceId, string staticDataId) : Track<IGoal>(instanceId, staticDataId), IGoalTrack
{
    /// <summary>The one last initialised.</summary>
    protected IContent? _content;

    public virtual IGoal? currentGoal => _currentActivatable;
    public virtual IGoal[] goals => _activatables;

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _content = null;
        base.Cleanup(entityLoaderService);
    }

    protected override void OnContentInitialized(ContentInitializedAction action)
    {
        base.OnContentInitialized(action);
        // Set after the base has run: during the base call IsInClaimingContent still judges by the
        // previous content, or by none.
        _content = action.content;
    }

    protected bool IsInClaimingContent => _content != null && CanClaimRewards(_content.staticDataId);

    public virtual void ClaimGoal(IGoal goal)
    {
        // Comparing with currentGoal refuses goals already passed or still to come. A null goal on
        // a finished track would match, but CanCompleteCurrentActivatable is false without a
        // current goal and stops it.
        if (goal != currentGoal || !CanCompleteCurrentActivatable() || !IsInClaimingContent)
        {
            VantorLog.LogError($"{nameof(GoalTrack)}: Attempted to claim a track goal but {currentGoal} cannot be claimed.");
            return;
        }
        Claim(goal);
        CompleteCurrentActivatable();
    }

    protected void Claim(IGoal goal)
    {
        var claim = _actionService.Get<ClaimTrackGoalStateAction>();
        claim.Initialize(goal);
        _actionService.Dispatch(claim, goal);
    }

    public override bool CanCompleteCurrentActivatable() => currentGoal?.canClaim == true;

    public override void CompleteCurrentActivatable()
    {
        // Cleanup has to come first, as Advance replaces the current goal. Whether the goal can be
        // claimed isn't checked here; the callers do that.
        CleanupCurrentActivatable();
        Advance();
        if (currentGoal != null)
        {
            ActivateCurrentActivatable();
            return;
        }
        var completed = _actionService.Get<TrackCompletedAction>();
        completed.track = this;
        _actionService.Dispatch(completed, this);
    }
}

[Unused]
public class GoalTrackData : TrackData
{
    public GoalTrackData()
    {
    }

    public GoalTrackData(string id, string[] activatableIds, bool defaultActive, bool isContentSpecific, string claimInContentId)
        : base(id, activatableIds, defaultActive, isContentSpecific, claimInContentId)
    {
    }

    public override IEntity CreateEntity(string instanceId) => new GoalTrack(instanceId, _id);
    public override ISavedData CreateSavedData(string savedId) => new TrackSavedData(savedId);
}

[GuidReferenceable(typeof(ITrackData))]
[Unused]
public class GoalTrackDataAsset : TrackDataAsset<GoalTrackData>;
