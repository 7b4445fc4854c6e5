/*
 * Keeps what has to outlast a session for one goal: its progress, its fixed target and whether it
 * was claimed. The goal's state is derived from these three: a target above 0 means active, and
 * progress at or above it means claimable until claimed. The state actions change the values, and
 * each change is followed by Save.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class GoalSavedData : BaseSavedData, IGoalSavedData
{
    [Data] double _progression;
    /// <summary>Fixed at the first activation; 0 while the goal is not active.</summary>
    [Data] double _targetProgression;
    [Data] bool _claimed;

    public GoalSavedData() { }

    public GoalSavedData(string savedId) : base(savedId) { }

    public virtual double progression => _progression;
    public virtual double targetProgression => _targetProgression;
    public virtual bool claimed => _claimed;
    /// <summary>
    /// The first test keeps an inactive goal, where progress and target are both 0, from counting
    /// as reached.
    /// </summary>
    public virtual bool canClaim => _targetProgression > 0 && _progression >= _targetProgression && !_claimed;
    /// <summary>
    /// A target of 0 gives 1 instead of a division by zero. Otherwise 30 of 120 gives 0.25, and 150
    /// of 120 is held at 1.
    /// </summary>
    public virtual double normalizedProgress => _targetProgression == 0 ? 1 : Math.Clamp(_progression / _targetProgression, 0, 1);

    /// <summary>
    /// Adds to the progress, then takes the same path as setting it, so 5 on top of 20 stores the
    /// sum of 25.
    /// </summary>
    public virtual void Progress(double value) => SetProgression(_progression + value);

    /// <summary>
    /// A value of 0 or less draws a warning but is stored all the same.
    /// </summary>
    public virtual void SetProgression(double value)
    {
        if (value <= 0)
            VantorLog.LogWarning($"Attempting to set goal progression with value less than 0, was {value}.");
        _progression = Amounts.Storable(value);
        Save();
    }

    public virtual void SetTargetProgression(double targetProgression)
    {
        if (targetProgression <= 0)
            VantorLog.LogWarning($"Attempting to set goal target progression with value less than 0, was {targetProgression}.");
        _targetProgression = Amounts.Storable(targetProgression);
        Save();
    }

    /// <summary>
    /// Progress and target stay as they are, so a claimed goal still counts as active while
    /// canClaim turns false.
    /// </summary>
    public virtual void Claim()
    {
        _claimed = true;
        Save();
    }

    public virtual void Ascend()
    {
        Reset();
        Delete();
    }

    /// <summary>
    /// With the target back at 0, the next activation works it out again instead of keeping the old
    /// one.
    /// </summary>
    public override void Reset()
    {
        _progression = _targetProgression = 0;
        _claimed = false;
        base.Reset();
    }
}
