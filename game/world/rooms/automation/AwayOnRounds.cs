using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Hides the character who makes the rounds in their own room while they are seen elsewhere.</summary>
public class AwayOnRounds : Component
{
    const float fadeSeconds = 0.3f;

    [Data] Renderer figure;

    AutomationHandler? rounds;

    protected override void HandleFirstFrame() => rounds = InParents<AutomationHandler>();

    protected override void HandleFrame()
    {
        var isPresented = figure.SortingLayerName != Utils.Constants.SORTINGLAYER_DEFAULT;
        // For that they come back at once, and are nowhere else.
        if (isPresented) rounds?.Visitor?.EndVisit();
        var away = rounds?.Visitor?.IsVisiting == true;
        figure.Alpha = Math.Clamp(figure.Alpha + (away ? -1 : 1) * Clock.Delta / fadeSeconds, 0, 1);
    }
}
