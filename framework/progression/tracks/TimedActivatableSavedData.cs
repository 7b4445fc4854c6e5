/*
 * Holds the saved state of a timed window, plus, in the track variant, whether its rewards were
 * claimed. The record goes from unopened (0, false) to open (end time, false) to shut (end time,
 * true), and Reset takes it back to the start.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class TimedActivatableSavedData : BaseSavedData, ITimedActivatableSavedData
{
    /// <summary>The time at which the window shuts, or was shut; 0 before it opens.</summary>
    [Data] long _timeCompleted;
    [Data] bool _isComplete;

    public TimedActivatableSavedData() { }

    public TimedActivatableSavedData(string savedId) : base(savedId) { }

    public virtual long timeCompleted => _timeCompleted;
    public virtual bool isComplete => _isComplete;
    public override bool isSound => base.isSound && TimerUtil.IsTimestamp(_timeCompleted);

    public virtual void Deactivate()
    {
        // Shutting early moves the end to now: a window due at 10000 and shut at 7000 keeps 7000.
        SetEndTime(_timerService.gameTimestamp);
        _isComplete = true;
        Save();
    }

    public virtual void SetEndTime(long newEndTimestamp)
    {
        _timeCompleted = newEndTimestamp;
        Save();
    }

    public override void Reset()
    {
        _timeCompleted = 0;
        _isComplete = false;
        base.Reset();
    }
}

public class TimedTrackSavedData : TimedActivatableSavedData, ITimedTrackSavedData
{
    [Data] bool _areRewardsClaimed;

    public TimedTrackSavedData() { }

    public TimedTrackSavedData(string savedId) : base(savedId) { }

    public virtual bool areRewardsClaimed => _areRewardsClaimed;

    public virtual void SetRewardsClaimed()
    {
        _areRewardsClaimed = true;
        Save();
    }

    public override void Reset()
    {
        // Clearing the flag lets a reopened track pay again.
        _areRewardsClaimed = false;
        base.Reset();
    }
}
