using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

// How far the camera may go.
partial class CameraPan
{
    /// <summary>Centre and size of what can be looked at, the elastic band included.</summary>
    Vector2 boundsOffset, boundsSize;

    /// <summary>Measures the world anew, and sends the camera to its default position.</summary>
    public void UpdateCameraBounds()
    {
        if (!_hasSetup) return;
        if (boundsIncludedObjects.Length == 0) (boundsOffset, boundsSize) = (defaultCameraPosition.Position.AsVector2(), 2 * HalfView);
        else Measure();
        MoveCameraToDefaultPosition();
    }

    void Measure()
    {
        var own = Transform.Position;
        var (sum, count) = (own.Y, 0);
        foreach (var root in boundsIncludedObjects) AddHeights(root.Object);
        var seed = new Vector2(own.X, sum / count);
        var (min, max) = (seed - new Vector2(0.5f), seed + new Vector2(0.5f));
        foreach (var root in boundsIncludedObjects) Grow(root.Object);

        var half = (max - min) / 2 + boundsPadding.AsVector2();
        boundsOffset = new Vector2(own.X, (min.Y + max.Y) / 2) + boundsPadding.AsVector2();
        boundsSize = 2 * new Vector2(Capped(half.X, maxBoundsExtents.X), Capped(half.Y, maxBoundsExtents.Y));

        void AddHeights(SceneObject parent)
        {
            count++;
            foreach (var child in parent.Children)
            {
                if (!child.ActiveInScene) continue;
                count++;
                sum += child.Transform.Position.Y;
                AddHeights(child);
            }
        }

        void Grow(SceneObject parent)
        {
            if (!parent.ActiveInScene) return;
            foreach (var child in parent.Children)
            {
                if (child.Get<SpriteRenderer>() is { Bounds: var area }) (min, max) = (Vector2.Min(min, area.Min), Vector2.Max(max, area.Max));
                Grow(child);
            }
        }

        static float Capped(float extent, float cap) => cap < 0 ? extent : Math.Min(extent, cap);
    }

    Vector2 HalfView => _mainCamera!.Size * new Vector2((float)_mainCamera.PixelWidth / _mainCamera.PixelHeight, 1);

    /// <summary>How far a camera at that point has left the range in which it may rest.</summary>
    Vector2 CalculateOffset(Vector2 point)
    {
        // A world smaller than the view has one place of rest, its middle.
        var range = Vector2.Max(boundsSize / 2 - elasticSize - HalfView, Vector2.Zero);
        var fromMiddle = point - boundsOffset;
        return fromMiddle - Vector2.Clamp(fromMiddle, -range, range);
    }
}
