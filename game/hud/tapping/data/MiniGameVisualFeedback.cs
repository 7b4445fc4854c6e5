using Bellhaven.EffectControlSystem;
using Engine.Core;

namespace Nerith;

public class MiniGameVisualFeedback : DataAsset
{
    [Data] VisualFeedbackEventData visualFeedbackEvent = new();

    public VisualFeedbackEventData VisualFeedbackEvent => visualFeedbackEvent;
}

/// <summary>Something that happens in a tapping game, and when. It may have several reasons.</summary>
public class VisualFeedbackEventData
{
    /// <summary>Once, when no more seconds are left than these; 0 is never.</summary>
    public int secondsRemaining;
    public bool onMilestoneComplete, onTap;
    /// <summary>In every frame in which the button is held.</summary>
    public bool whileTapped;
    /// <summary>Its look of the meters counts only while they show the alarm.</summary>
    public bool onlyDuringAlarm;
    public VisualFeedback visualFeedback = new();
    public MiniGameUI? uiVisuals;
    /// <summary>One of them plays, by chance.</summary>
    public EffectItem[] audioEffects = [];
}
