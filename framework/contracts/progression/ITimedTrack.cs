namespace Vantor.Framework;

/// <summary>A track that runs in a window of time; what was reached in it is paid afterwards, once.</summary>
public interface ITimedTrack : ITimedActivatable
{
    ITimedTrackSavedData timedTrackSavedData { get; }
    bool CanClaimRewards(string claimInContentId);
    void ClaimRewards(string claimInContentId);
    string[] GetRewardIds();
}

public interface ITimedTrackData : ITimedActivatableData
{
}

public interface ITimedTrackSavedData : ITimedActivatableSavedData
{
    bool areRewardsClaimed { get; }
    void SetRewardsClaimed();
}
