/*
 * Counts down the game's seconds and turns them into progress from 0 to 1 for subclasses to show.
 */
namespace Vantor.Implementation;

/// <summary>Takes so many seconds of the game's time, and at least one frame.</summary>
[Unused]
public abstract class TimedPlotPointAction(IEngineEventListener? relay, float seconds) : BasePlotPointAction(relay)
{
    float _secondsRemaining;

    public override void Execute(Action<IPlotPointAction>? onComplete)
    {
        _secondsRemaining = seconds;
        base.Execute(onComplete);
    }

    protected sealed override void Step(float passed)
    {
        _secondsRemaining -= passed;
        // With 2 seconds and 0.5 passed, progress is 0.25. The first case also keeps zero seconds
        // from being a divisor.
        _progress = _secondsRemaining <= 0 ? 1 : 1 - _secondsRemaining / seconds;
        ShowProgress();
        if (_secondsRemaining <= 0) Complete();
    }

    protected virtual void ShowProgress() { }
}
