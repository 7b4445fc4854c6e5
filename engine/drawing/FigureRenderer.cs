using Engine.Core;
using Engine.Motion;

namespace Engine.Drawing;

/// <summary>Shows a figure in the world, standing at its object's place.</summary>
public sealed class FigureRenderer : Renderer, IFigure
{
    [Data] public Figure? Figure { get => Player.Figure; set => Player.Figure = value; }
    [Data] public string Skin { get => Player.Skin; set => Player.Skin = value; }
    [Data] public bool FlipX { get => Player.FlipX; set => Player.FlipX = value; }

    /// <summary>Runs on track 0 from waking on; empty for none.</summary>
    [Data] public string StartClip { get; set; } = "default";
    /// <summary>Seconds into it, so that people side by side don't move as one.</summary>
    [Data] public float StartTime { get; set; }

    FigureDrawing Drawing => field ??= new(Transform, 1f / SvgArt.CanvasUnits);

    public FigurePlayer Player => Drawing.Player;

    public override Rect LocalBounds => Drawing.Bounds;

    protected override void HandleWake() => Player.Begin(StartClip, StartTime);
    internal override void HandleMotion() => Player.Update(Clock.Delta);

    protected override void Paint(Painter painter) => Drawing.Draw(painter, Colour, SharedMaterial);

    private protected override int Content => Player.Version;
}
