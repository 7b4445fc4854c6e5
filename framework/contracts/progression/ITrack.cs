/*
 * Describes a track as an ordered list of activatables with one current position. The base
 * contract works with plain activatables, and the goal and milestone variants expose them under
 * their own types with their own way of claiming. Authored records list the steps by id, while
 * saved records hold the activity flag, the position and, for milestones, completion and claiming.
 */
namespace Vantor.Framework;

/// <summary>Goals or milestones that the player goes through one at a time.</summary>
public interface ITrack : IActivatable
{
    ITrackData trackData { get; }
    ITrackSavedData trackSavedData { get; }
    IActivatable[] activatables { get; }
    bool CanClaimRewards(string claimInContentId);
}

[Unused]
public interface IGoalTrack : ITrack
{
    IGoal[] goals { get; }
    void ClaimGoal(IGoal goal);
}

public interface IMilestoneTrack : ITrack
{
    IMilestone[] milestones { get; }
    IMilestoneTrackData milestoneTrackData { get; }
    IMilestoneTrackSavedData milestoneTrackSavedData { get; }
    void ClaimRewards(string claimInContentId);
    string[] GetRewardIds();
}

public interface ITrackData : IActivatableData, ISavedDataProvider
{
    bool defaultActive { get; }
    string[] activatableIds { get; }
    string claimInContentId { get; }
}

public interface IMilestoneTrackData : ITrackData
{
    string trackContentId { get; }
    /// <summary>The reward of each milestone, in the same order.</summary>
    string[] rewardIds { get; }
    /// <summary>Throws a DataNotFoundException for a milestone that isn't on the track.</summary>
    string GetMappedRewardId(string milestoneId);
}

public interface ITrackSavedData : ISavedData
{
    bool isActive { get; }
    void Activate();
    void Deactivate();
    /// <summary>
    /// Progress is a position and not an id, so reordering the authored steps changes which one an
    /// existing save points to.
    /// </summary>
    int currentActivatableIndex { get; }
    void CompleteCurrentActivatable();
}

public interface IMilestoneTrackSavedData : ITrackSavedData
{
    /// <summary>
    /// Claiming and completion are separate marks, so a finished track can still have rewards
    /// waiting.
    /// </summary>
    bool areRewardsClaimed { get; }
    bool isComplete { get; }
    void SetRewardsClaimed();
    void SetTrackComplete();
}

[Unused]
public interface ITrackDataAsset<out T> : IGuidReferenceableAsset<T> where T : ITrackData
{
}

public interface ITrackService : IService
{
}
