using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Engine.Controls;

/// <summary>Shows a figure on a canvas, standing at its object's place. Like animators there, it moves on in a pause.</summary>
public sealed class FigureGraphic : Graphic, IFigure
{
    [Data] public Figure? Figure { get => Player.Figure; set => Player.Figure = value; }
    [Data] public string Skin { get => Player.Skin; set => Player.Skin = value; }
    [Data] public bool FlipX { get => Player.FlipX; set => Player.FlipX = value; }

    /// <summary>Runs on track 0 from waking on; empty for none.</summary>
    [Data] public string StartClip { get; set; } = "default";

    FigureDrawing Drawing => field ??= new(Transform, 1);

    public FigurePlayer Player => Drawing.Player;

    protected override Rect Bounds => Drawing.Bounds;

    protected override void HandleWake() => Player.Begin(StartClip);
    internal override void HandleMotion() => Player.Update(Clock.RealDelta);

    protected override void Paint(Painter painter, Colour colour) => Drawing.Draw(painter, colour, Material);
}
