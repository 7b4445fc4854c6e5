using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

[Unused]
public static class TextStyleUtilities
{
    /// <summary>A box of the world as a box of the screen.</summary>
    public static Rect ScaleBoundsToUI(Camera camera, Rect bounds) =>
        Rect.Between(camera.WorldToScreen(new(bounds.Min, 0)).AsVector2(), camera.WorldToScreen(new(bounds.Max, 0)).AsVector2());

    public static Vector3 GetActorFocalPointInScreenSpace(Camera camera, IActor actor) => camera.WorldToScreen(actor.FocalPoint);
}
