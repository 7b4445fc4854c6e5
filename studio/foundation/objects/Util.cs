using System.Numerics;
using Engine.Core;

namespace Bellhaven;

/// <summary>Small operations on scene trees, colours and angles.</summary>
[Unused]
public static class Util
{
    public static byte ToByte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255);
    public static string ColorToHTML(Colour colour) => $"#{ToByte(colour.R):X2}{ToByte(colour.G):X2}{ToByte(colour.B):X2}";

    public static void SetLayerRecursively(SceneObject? sceneObject, int newLayer)
    {
        if (sceneObject == null) return;
        sceneObject.Layer = newLayer;
        foreach (var child in sceneObject.Children) SetLayerRecursively(child, newLayer);
    }

    /// <summary>Children before their parents; the given one comes last.</summary>
    public static List<Transform> GetChildrenRecursively(Transform? t)
    {
        List<Transform> found = [];
        if (t != null) Collect(t.Object);
        return found;

        void Collect(SceneObject o)
        {
            foreach (var child in o.Children) Collect(child);
            found.Add(o.Transform);
        }
    }

    /// <summary>Destroys everything below, at the end of the frame.</summary>
    public static void ClearChildren(Transform transform, IReadOnlyList<Transform>? ignore = null)
    {
        foreach (var below in GetChildrenRecursively(transform))
            if (below != transform && ignore?.Contains(below) != true) EngineObject.Destroy(below.Object);
    }

    /// <summary>0 to 360, counter-clockwise from the right.</summary>
    public static float Vector2ToDegrees(Vector2 direction) => (direction.Angle() + 360) % 360;

    public static Vector2 RadianToVector2(float radian) => new(MathF.Cos(radian), MathF.Sin(radian));
    public static Vector2 DegreeToVector2(float degree) => RadianToVector2(float.DegreesToRadians(degree));
}
