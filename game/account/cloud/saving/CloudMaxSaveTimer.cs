using Vantor.Implementation;

namespace Nerith;

/// <summary>The gap between two normal saves. Every save step begins it anew, also one that failed.</summary>
public class CloudMaxSaveTimer(CloudContext context, ITimerService timerService) : CloudBehaviour(context), ITimerListener
{
    public const long DurationInMilliseconds = 15_000;

    public bool CanSave { get; private set; }
    /// <summary>Whether an upload was asked for since the last one took the save. It is made up for when the gap is over.</summary>
    public bool IsSaveOwed { get; set; }
    public ITimerSubscription? timerSubscription { get; private set; }

    public override void Initialize()
    {
        CanSave = true;
        Context.Saver.Complete += OnSaveComplete;
    }

    public override void Cleanup()
    {
        CanSave = false;
        Context.Saver.Complete -= OnSaveComplete;
        Stop();
        base.Cleanup();
    }

    void OnSaveComplete(CloudSaveResult result)
    {
        CanSave = false;
        Stop();
        timerSubscription = new TimerSubscription(DurationInMilliseconds, timerService.gameTime);
        timerService.Subscribe(this);
    }

    public void OnTimerEnded(long count)
    {
        CanSave = true;
        Stop();
        if (IsSaveOwed) Context.SaveResponse.AttemptSave();
    }

    void Stop()
    {
        timerService.Unsubscribe(this);
        timerSubscription = null;
    }
}
