/*
 * Remembers whether a boost is on and, for a timed one, the timestamp at which it ends. Turning on
 * saves the record and turning off clears the fields and deletes it, so the object in memory stays
 * usable for the next activation.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Has a file only while the boost is on.</summary>
public class BoostSavedData : BaseSavedData, IBoostSavedData
{
    [Data] bool _isActive;

    public BoostSavedData() { }
    public BoostSavedData(string savedId) : base(savedId) { }

    public virtual bool isActive => _isActive;

    public virtual void Activate()
    {
        _isActive = true;
        Save();
    }

    public virtual void Deactivate()
    {
        _isActive = false;
        Delete();
    }

    public override void Reset()
    {
        _isActive = false;
        base.Reset();
    }
}

public class TimedBoostSavedData : BoostSavedData, ITimedBoostSavedData
{
    [Data] long _timeCompleted;

    public TimedBoostSavedData() { }
    public TimedBoostSavedData(string savedId) : base(savedId) { }

    public virtual long timeCompleted => _timeCompleted;
    public override bool isSound => base.isSound && TimerUtil.IsTimestamp(_timeCompleted);

    /// <summary>
    /// Leaves the active flag alone, so a new run needs Activate as well; an extension calls only
    /// this.
    /// </summary>
    public virtual void SetEndTime(long newEndTimestamp)
    {
        _timeCompleted = newEndTimestamp;
        Save();
    }

    public override void Deactivate()
    {
        // Cleared before the base deletes the record, so that timeRemaining reads 0 for a boost
        // that is off.
        _timeCompleted = 0;
        base.Deactivate();
    }

    public override void Reset()
    {
        _timeCompleted = 0;
        base.Reset();
    }
}
