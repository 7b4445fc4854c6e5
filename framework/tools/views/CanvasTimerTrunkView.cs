using System.Collections;

namespace Vantor.Tools;

/// <summary>A timed reward that tells, as long as it is locked, which stage opens it.</summary>
public class CanvasTimerTrunkView : CanvasTimedRewardView
{
    protected TimerTrunk? timerTrunk => _entity as TimerTrunk;

    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        if (timerTrunk is not null) return base.InitializeView(onProgress);
        VantorLog.LogException(new InvalidOperationException($"{nameof(TimerTrunk)} not found when attempting to initialize {GetType().Name}"));
        onProgress?.Invoke(1);
        return Array.Empty<object>().GetEnumerator();
    }

    protected override void UpdateUI()
    {
        if (timerTrunk is { isUnlocked: false } locked) _trunkText.Text = $"Unlocks at {nameof(Stage)} {locked.timerTrunkData.unlockStageId}";
        else base.UpdateUI();
    }

    protected override void HandleFrame()
    {
        if (timerTrunk is { isUnlocked: true }) base.HandleFrame();
    }
}
