/*
 * Counts progress on one milestone at a time and pays for the reached ones together at the end.
 * ActivateActiveMilestone listens to the current milestone, and a progress action may complete it
 * through OnProgressMilestone. CompleteCurrentActivatable then advances and hands any surplus to
 * the next milestone or, after the last, has the track saved as complete. Only a complete track
 * passes CanClaimRewards, which ClaimRewards asks before it dispatches the payment. The saved
 * index links both halves: it counts the milestones passed and so the rewards due.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A track of milestones. When it is through or switched off, all those reached are paid in one go.</summary>
[Unused]
public class MilestoneTrack(string instanceId, string staticDataId) : Track<IMilestone>(instanceId, staticDataId), IMilestoneTrack
{
    IMilestoneTrackData _milestoneTrackData;
    IMilestoneTrackSavedData _milestoneTrackSavedData;
    /// <summary>
    /// Bound to the current milestone alone; replaced on each activation and stopped in cleanup.
    /// </summary>
    ActionListeners? _milestoneListeners;

    public virtual IMilestone? currentMilestone => _currentActivatable;
    public virtual IMilestone[] milestones => _activatables;
    public virtual IMilestoneTrackData milestoneTrackData => _milestoneTrackData;
    public virtual IMilestoneTrackSavedData milestoneTrackSavedData => _milestoneTrackSavedData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _milestoneTrackData = resolver.Resolve<IMilestoneTrackData>(_staticDataId)!;
        _milestoneTrackSavedData = resolver.Resolve<IMilestoneTrackSavedData>(_instanceId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        base.Cleanup(entityLoaderService);
        _milestoneTrackData = null!;
        _milestoneTrackSavedData = null!;
    }

    protected override void OnContentInitialized(ContentInitializedAction action)
    {
        // The base isn't told of other contents, or of any content once the track is complete, so
        // neither can set the track going through this event.
        if (!_milestoneTrackSavedData.isComplete && action.content.staticDataId == _milestoneTrackData.trackContentId)
            base.OnContentInitialized(action);
    }

    public override void Activate()
    {
        if (_milestoneTrackSavedData.isComplete)
            VantorLog.LogError("Attempted to activate MilestoneTrack that has been deactivated and complete.");
        else
            base.Activate();
    }

    protected override void ActivateCurrentActivatable()
    {
        // No surplus from an earlier milestone is carried over on this path, hence 0.
        if (currentMilestone != null)
            ActivateActiveMilestone(0);
        else
            base.ActivateCurrentActivatable();
    }

    protected virtual void ActivateActiveMilestone(double initialProgress)
    {
        var milestone = currentMilestone!;
        _milestoneListeners?.Stop();
        // Listening must begin before Activate: a carried surplus can already reach the target,
        // and progress reported during activation would otherwise go unheard.
        _milestoneListeners = new ActionListeners(_actionService).On<ProgressMilestoneStateAction>(OnProgressMilestone, milestone);
        milestone.Activate(initialProgress);
    }

    protected override void CleanupCurrentActivatable()
    {
        _milestoneListeners?.Stop();
        base.CleanupCurrentActivatable();
    }

    /// <summary>Heard also while a milestone is being activated: a surplus may complete several in a row.</summary>
    protected virtual void OnProgressMilestone(ProgressMilestoneStateAction action)
    {
        if (CanCompleteCurrentActivatable())
            CompleteCurrentActivatable();
    }

    public override bool CanCompleteCurrentActivatable() => currentMilestone?.canClaim == true;

    public override void CompleteCurrentActivatable()
    {
        // Kept before Advance, since currentMilestone then gives the next one while the surplus of
        // this one is still needed.
        var finished = currentMilestone!;
        CleanupCurrentActivatable();
        Advance();
        if (currentMilestone is { } next)
        {
            var countsTheSame = next.milestoneData.currencyId == finished.milestoneData.currencyId;
            // A surplus passes on only between milestones that count the same currency. With 130
            // reached of 100, the next starts at 30; if its target is 20, its own activation
            // completes it and passes on 10 before this call returns.
            ActivateActiveMilestone(countsTheSame ? finished.currentProgression - finished.targetProgression : 0);
            return;
        }
        var complete = _actionService.Get<CompleteMilestoneTrackStateAction>();
        complete.Initialize(this);
        _actionService.Dispatch(complete, this);
    }

    /// <summary>
    /// A complete track may have no milestone reached; the index of 0 then refuses the claim, for
    /// which GetRewardIds would give an empty array.
    /// </summary>
    public override bool CanClaimRewards(string claimInContentId) =>
        base.CanClaimRewards(claimInContentId) && _milestoneTrackSavedData is { currentActivatableIndex: > 0, areRewardsClaimed: false, isComplete: true }
        && _milestoneTrackData.rewardIds.Length > 0;

    public virtual void ClaimRewards(string claimInContentId)
    {
        if (!CanClaimRewards(claimInContentId))
        {
            VantorLog.LogError("Could not claim MilestoneTrack with id " + instanceId + " while in Content " + claimInContentId);
            return;
        }
        var claim = _actionService.Get<ClaimMilestoneTrackRewardsStateAction>();
        claim.Initialize(this);
        _actionService.Dispatch(claim, this);
    }

    /// <summary>
    /// The first ids belong to the milestones passed: with three ids and an index of 2, the first
    /// two are paid.
    /// </summary>
    public virtual string[] GetRewardIds() => [.. _milestoneTrackData.rewardIds.Take(_milestoneTrackSavedData.currentActivatableIndex)];
}

[Unused]
public class MilestoneTrackData : TrackData, IMilestoneTrackData
{
    /// <summary>The content in which the track runs.</summary>
    [Data, GuidReference(typeof(IContentData))] string _trackContentId = "";
    /// <summary>The reward of each milestone, in the same order.</summary>
    [Data, GuidReference(typeof(IRewardData))] string[] _rewardIds = [];

    public MilestoneTrackData()
    {
    }

    public MilestoneTrackData(string id, string[] activatableIds, bool defaultActive, bool isContentSpecific, string claimInContentId,
        string trackContentId, string[] rewardIds) : base(id, activatableIds, defaultActive, isContentSpecific, claimInContentId)
    {
        _trackContentId = trackContentId;
        _rewardIds = rewardIds;
        // GetMappedRewardId and GetRewardIds pair the arrays by position, so they must be equally
        // long. A mismatch is logged, and the data is built all the same.
        if (activatableIds.Length != rewardIds.Length)
            VantorLog.LogException(new DataException("MilestoneTrack " + id + " does not contain the same number of activatableIds as rewardIds"));
        foreach (var _ in rewardIds.Where(string.IsNullOrEmpty))
            VantorLog.LogException(new DataException("MilestoneTrack " + id + " rewardIds contains a null entry."));
    }

    public virtual string trackContentId => _trackContentId;
    public virtual string[] rewardIds => _rewardIds;

    public virtual string GetMappedRewardId(string milestoneId)
    {
        // The first match counts if a milestone id occurs twice; an unknown id throws.
        var position = Array.IndexOf(_activatableIds, milestoneId);
        return position >= 0 ? _rewardIds[position] : throw new DataNotFoundException("Could not find mapped rewardId for milestone: " + milestoneId);
    }

    public override IEntity CreateEntity(string instanceId) => new MilestoneTrack(instanceId, _id);
    public override ISavedData CreateSavedData(string savedId) => new MilestoneTrackSavedData(savedId);
}

[GuidReferenceable(typeof(ITrackData))]
[Unused]
public class MilestoneTrackDataAsset : TrackDataAsset<MilestoneTrackData>;
