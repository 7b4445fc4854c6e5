using Engine.Core;

namespace Nerith;

/// <summary>The clocks and counts of the tapping game that is being played. Its controller and the bonus panel share them.</summary>
public class MiniGameModel : DataAsset
{
    /// <summary>Seconds.</summary>
    public const float initialTimerMax = 3, minigameTimerMax = 10, endFlowTimerMax = 2.75f;
    public const float alarmPulseTimerMax = 0.2f, finalTapRemindTimerMax = 0.5f, finalTapRemindTimerInitialDelay = 1.5f;

    [NotData] public float timer, alarmPulseTimer, finalTapRemindTimer;
    /// <summary>The milestones reached, and one more.</summary>
    [NotData] public int rewardsWon = 1;
    [NotData] public bool alarm, remindTimer;
    [NotData] public readonly List<VisualFeedbackEventData> secondRemainingEvents = [], milestoneCompleteEvents = [], onTapEvents = [], whileTappedEvents = [];
}
