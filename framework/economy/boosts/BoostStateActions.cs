/*
 * Actions that switch a boost on or off by writing to its saved data. A caller gets one, hands it
 * the boost and the wanted state through Initialize, and dispatches it; the change itself happens
 * in Apply. The timed action has three outcomes: off, a fresh run, or an extension of the current
 * run.
 */
namespace Vantor.Implementation;

public class ToggleBoostStateAction : ModifierToggledAction, IStateAction
{
    public ToggleBoostStateAction() =>
        _typesToDispatchAs = [typeof(ToggleBoostStateAction), typeof(ModifierToggledAction), typeof(ModifierChangedAction), typeof(ModifierAction)];

    public virtual IBoost boost => (IBoost)modifier;

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(IBoost boost, bool activate)
    {
        modifier = boost;
        active = activate;
    }

    public virtual void Apply()
    {
        if (active) boost.boostSavedData.Activate();
        else boost.boostSavedData.Deactivate();
    }
}

public class ToggleTimedBoostStateAction : ModifierToggledAction, IStateAction
{
    ITimerService _timerService;

    public ToggleTimedBoostStateAction() =>
        _typesToDispatchAs = [typeof(ToggleTimedBoostStateAction), typeof(ModifierToggledAction), typeof(ModifierChangedAction), typeof(ModifierAction)];

    public virtual ITimedBoost timedBoost => (ITimedBoost)modifier;

    public virtual void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    public virtual void Initialize(ITimedBoost boost, bool activate)
    {
        modifier = boost;
        active = activate;
    }

    public virtual void Apply()
    {
        var savedData = timedBoost.timedBoostSavedData;
        if (!active) savedData.Deactivate();
        else if (timedBoost.isActive) IncrementEndTime();
        else
        {
            savedData.Activate();
            // A fresh run lasts the plain duration from now; maxDuration limits extensions only.
            savedData.SetEndTime(_timerService.gameTimestamp + timedBoost.timedBoostData.duration);
        }
    }

    protected virtual void IncrementEndTime()
    {
        var data = timedBoost.timedBoostData;
        var remaining = timedBoost.timeRemaining;
        // Moves the end by what the limit leaves room for. With 40 000 remaining, a duration of 30
        // 000 and a maximum of 60 000, Min gives 60 000, so the end moves by 20 000 and 60 000
        // remain.
        timedBoost.timedBoostSavedData.SetEndTime(
            timedBoost.timedBoostSavedData.timeCompleted + Math.Min(remaining + data.duration, data.maxDuration) - remaining);
    }
}
