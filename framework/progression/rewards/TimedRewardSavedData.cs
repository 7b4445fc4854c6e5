/*
 * Keeps the start and end of a timed reward's countdown, and for a trunk also whether it is
 * unlocked. State actions call the setters, which save at once, and the entities read the values
 * back. Reset clears the values, so that hasStarted turns false and the initial duration applies
 * again.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class TimedRewardSavedData : BaseSavedData, ITimedRewardSavedData
{
    /// <summary>End and beginning of the current countdown: 0 before the first.</summary>
    [Data] long _timeCompleted;
    [Data] long _timeStarted;

    public TimedRewardSavedData() { }

    public TimedRewardSavedData(string savedId) : base(savedId) { }

    public virtual long timeCompleted => _timeCompleted;
    public virtual long timeStarted => _timeStarted;
    /// <summary>
    /// TimedReward.Initialize relies on this to store the first countdown just once.
    /// </summary>
    public virtual bool hasStarted => _timeStarted > 0;
    public override bool isSound => base.isSound && TimerUtil.IsTimestamp(_timeStarted) && TimerUtil.IsTimestamp(_timeCompleted);

    /// <summary>
    /// A start of 5000 and a duration of 3000 give an end of 8000. Both ends are stored, since
    /// progress needs the whole span.
    /// </summary>
    public virtual void SetEndTime(long startTime, long duration)
    {
        _timeCompleted = startTime + duration;
        _timeStarted = startTime;
        Save();
    }

    public virtual void Start() => throw new NotImplementedException();
    public virtual void SetEndTime(long endTime) => throw new NotImplementedException();

    public override void Reset()
    {
        _timeCompleted = _timeStarted = 0;
        base.Reset();
    }
}

public class TimerTrunkSavedData : TimedRewardSavedData, ITimerTrunkSavedData
{
    [Data] bool _unlocked;

    public TimerTrunkSavedData() { }

    public TimerTrunkSavedData(string savedId) : base(savedId) { }

    public virtual bool unlocked => _unlocked;

    public virtual void SetUnlocked(bool unlocked)
    {
        _unlocked = unlocked;
        Save();
    }

    public override void Reset()
    {
        _unlocked = false;
        base.Reset();
    }
}
