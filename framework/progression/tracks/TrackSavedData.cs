/*
 * Stores how far a track has come and whether it is running, with a milestone variant that also
 * remembers completion and claimed rewards. The mutators change a field and then call Save; the
 * overrides of Deactivate and Reset set their own fields before calling the base, so the base call
 * finds them already changed.
 */
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public class TrackSavedData : BaseSavedData, ITrackSavedData
{
    [Data] protected bool _isActive;
    /// <summary>How many activatables were completed, which is also the position of the current one.</summary>
    [Data] int _currentActivatableIndex;

    public TrackSavedData()
    {
    }

    public TrackSavedData(string savedId) : base(savedId)
    {
    }

    public virtual bool isActive => _isActive;
    public virtual int currentActivatableIndex => _currentActivatableIndex;

    public virtual void Activate()
    {
        _isActive = true;
        Save();
    }

    public virtual void Deactivate()
    {
        _isActive = false;
        Save();
    }

    public virtual void CompleteCurrentActivatable()
    {
        // No upper limit is applied: after the last of three the index is 3, which Track reads as
        // no current activatable.
        _currentActivatableIndex++;
        Save();
    }

    public override void Reset()
    {
        _isActive = false;
        _currentActivatableIndex = 0;
        base.Reset();
    }
}

[Unused]
public class MilestoneTrackSavedData : TrackSavedData, IMilestoneTrackSavedData
{
    [Data] bool _areRewardsClaimed;
    [Data] bool _isComplete;

    public MilestoneTrackSavedData()
    {
    }

    public MilestoneTrackSavedData(string savedId) : base(savedId)
    {
    }

    public virtual bool areRewardsClaimed => _areRewardsClaimed;
    public virtual bool isComplete => _isComplete;

    public override void Deactivate()
    {
        // Stopping a milestone track also completes it, so after a stop only Reset makes
        // isComplete false again.
        _isComplete = true;
        base.Deactivate();
    }

    public virtual void SetTrackComplete()
    {
        _isComplete = true;
        Save();
    }

    public virtual void SetRewardsClaimed()
    {
        _areRewardsClaimed = true;
        Save();
    }

    public override void Reset()
    {
        _areRewardsClaimed = _isComplete = false;
        base.Reset();
    }
}
