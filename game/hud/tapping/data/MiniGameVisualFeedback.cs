using Bellhaven.EffectControlSystem;
using Engine.Core;

namespace Nerith;

public class MiniGameVisualFeedback : DataAsset
{
    [Data] VisualFeedbackEventData visualFeedbackEvent = new();

    public VisualFeedbackEventData VisualFeedbackEvent => visualFeedbackEvent;
}

/// <summary>An event in a tapping game, and its occasions: it may have several.</summary>
public class VisualFeedbackEventData
{
    /// <summary>Happens once, when no more seconds are left than these; 0 is never.</summary>
    public int secondsRemaining;
    public bool onMilestoneComplete, onTap;
    /// <summary>Happens in every frame in which the button is held.</summary>
    public bool whileTapped;
    /// <summary>The event changes the look of the meters only while they show the alarm.</summary>
    public bool onlyDuringAlarm;
    public VisualFeedback visualFeedback = new();
    public MiniGameUI? uiVisuals;
    /// <summary>One of these sounds plays, by chance.</summary>
    public EffectItem[] audioEffects = [];
}
