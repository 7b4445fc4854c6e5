/*
 * Narrows the timed reward view to TimerTrunk entities. Another entity is logged as an error and
 * left unfilled, and a locked trunk shows only the stage that unlocks it.
 */
namespace Vantor.Tools;

/// <summary>A timed reward that tells, as long as it is locked, which stage opens it.</summary>
[Unused]
public class CanvasTimerTrunkView : CanvasTimedRewardView
{
    protected TimerTrunk? timerTrunk => _entity as TimerTrunk;

    protected override void FillView()
    {
        if (timerTrunk is not null) base.FillView();
        else VantorLog.LogException(new InvalidOperationException($"{nameof(TimerTrunk)} not found when attempting to initialize {GetType().Name}"));
    }

    protected override void UpdateUI()
    {
        if (timerTrunk is not { } trunk) return;
        if (trunk.isUnlocked) base.UpdateUI();
        else _trunkText.Text = $"Unlocks at {nameof(Stage)} {trunk.timerTrunkData.unlockStageId}";
    }

    protected override void HandleFrame()
    {
        // A locked trunk gets no countdown, and an entity of another type fails the pattern too.
        if (timerTrunk is { isUnlocked: true }) base.HandleFrame();
    }
}
