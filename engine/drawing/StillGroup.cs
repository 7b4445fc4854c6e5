using Engine.Core;

namespace Engine.Drawing;

/// <summary>Keeps all below it as one picture while nothing there changes: for rooms and sets of many pieces.</summary>
public sealed class StillGroup : SortingGroup
{
    int drawn;
    KeptPicture? kept;
    Action<Painter>? draw;

    public override void Draw(Painter painter)
    {
        var state = State(painter.Camera);
        // Only what was the same in the last picture is likely to stay so.
        var still = state is not null && drawn == state;
        drawn = state ?? 0;
        if (!still || !painter.Still(Bounds(painter.Camera), ref kept, drawn, draw ??= base.Draw)) base.Draw(painter);
    }
}
