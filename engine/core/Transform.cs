using System.Numerics;

namespace Engine.Core;

/// <summary>Place, turn and size of a scene object. x grows to the right, y upwards, z away from the viewer.</summary>
public class Transform : Component
{
    private protected Transform() { }

    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion Rotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Quaternion LocalRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 LocalScale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Degrees about x, y and z.</summary>
    public Vector3 LocalAngles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Exact only while no parent is both turned and unevenly scaled.</summary>
    public Vector3 WorldScale => throw new NotImplementedException();

    public Matrix4x4 LocalToWorld => throw new NotImplementedException();
    public Matrix4x4 WorldToLocal => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    public Vector3 Right => Vector3.TransformNormal(Vector3.UnitX, Matrix4x4.CreateFromQuaternion(Rotation));
    public Vector3 Up => Vector3.TransformNormal(Vector3.UnitY, Matrix4x4.CreateFromQuaternion(Rotation));
    public Vector3 Forward => Vector3.TransformNormal(Vector3.UnitZ, Matrix4x4.CreateFromQuaternion(Rotation));

    public Transform? Parent => Object.Parent?.Transform;
}

/// <summary>A transform with a rectangle that hangs on its parent's by anchors.</summary>
public sealed class RectTransform : Transform
{
    internal RectTransform() { }

    public Vector2 AnchorMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 AnchorMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 Pivot { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 AnchoredPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 SizeDelta { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>From the parent's lower left anchor to the own lower left corner.</summary>
    public Vector2 OffsetMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>From the parent's upper right anchor to the own upper right corner.</summary>
    public Vector2 OffsetMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>In own local space: the pivot is at 0, 0.</summary>
    public Rect Rect => throw new NotImplementedException();

    /// <summary>World corners, from bottom left clockwise.</summary>
    public Vector3[] Corners => throw new NotImplementedException();

    /// <summary>Reaches that size with the present anchors.</summary>
    public void SetSize(float width, float height) => throw new NotImplementedException();
}
