using System.Numerics;

namespace Engine.Core;

/// <summary>Place, turn and size of a scene object. x grows to the right, y upwards, z away from the viewer.</summary>
public abstract class Transform : Component
{
    const float ToRadians = MathF.PI / 180;

    Quaternion rotation = Quaternion.Identity;
    Vector3 angles;
    bool anglesKnown = true;
    Vector3 scale = Vector3.One;
    Matrix4x4 toWorld = Matrix4x4.Identity, toLocal = Matrix4x4.Identity;
    // A stale matrix means stale matrices all the way down.
    bool stale, inverseStale;

    private protected Transform() { }

    /// <summary>Rises when its place in the world, or its rectangle, may have changed since the matrix was last read.</summary>
    internal int Version { get; private set; }

    public abstract Vector3 LocalPosition { get; set; }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.Inside(value) : value;
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            anglesKnown = false;
            Invalidate();
        }
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * rotation : rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>Degrees about x, y and z, each from 0 up to 360. The turn about z comes first, the one about y last.</summary>
    public Vector3 LocalAngles
    {
        get
        {
            if (!anglesKnown)
            {
                angles = AnglesOf(rotation);
                anglesKnown = true;
            }
            return angles;
        }
        set
        {
            value = new(Wrap(value.X), Wrap(value.Y), Wrap(value.Z));
            if (anglesKnown && angles == value) return;
            LocalRotation = FromAngles(value);
            angles = value;
            anglesKnown = true;
        }
    }

    public Vector3 Angles { get => AnglesOf(Rotation); set => Rotation = FromAngles(value); }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Invalidate();
        }
    }

    /// <summary>Exact only while no parent is both turned and unevenly scaled.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * scale : scale;

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (stale)
            {
                var own = rotation.IsIdentity ? Matrix4x4.CreateScale(scale)
                    : Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
                own.Translation = LocalPosition;
                toWorld = Parent is { } parent ? own * parent.LocalToWorld : own;
                stale = false;
                inverseStale = true;
            }
            return toWorld;
        }
    }

    public Matrix4x4 WorldToLocal
    {
        get
        {
            var matrix = LocalToWorld;
            if (inverseStale)
            {
                // A thing that is flat only in depth can still be looked at from the front.
                if (!Matrix4x4.Invert(matrix, out toLocal))
                    Matrix4x4.Invert(matrix with { M31 = 0, M32 = 0, M33 = 1 }, out toLocal);
                inverseStale = false;
            }
            return toLocal;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Transform? Parent => Object?.Parent?.Transform;

    /// <summary>Degrees about x, y and z as a rotation.</summary>
    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>The rotation whose forward direction is the given one, and whose up direction lies as near as can be.</summary>
    public static Quaternion Looking(Vector3 forward, Vector3 up)
    {
        if (forward == Vector3.Zero) return Quaternion.Identity;
        forward = Vector3.Normalize(forward);
        var right = Vector3.Cross(up, forward);
        // Without a usable up direction, any will do.
        if (right.LengthSquared() < 1e-10f) right = Vector3.Cross(MathF.Abs(forward.Y) < 0.9f ? Vector3.UnitY : -Vector3.UnitZ, forward);
        right = Vector3.Normalize(right);
        up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Place, rotation and scale in the world, as one thing to keep over a change of parent.</summary>
    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) World
    {
        get => (Position, Rotation, WorldScale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            var outer = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Share(value.Scale.X, outer.X), Share(value.Scale.Y, outer.Y), Share(value.Scale.Z, outer.Z));
        }
    }

    private protected void TakeTurn(Transform from)
    {
        LocalRotation = from.rotation;
        (angles, anglesKnown) = (from.angles, from.anglesKnown);
        LocalScale = from.scale;
    }

    /// <summary>For when the place of this object, or of one above it, has changed.</summary>
    internal void Invalidate()
    {
        if (stale) return;
        stale = true;
        Version++;
        if (Object is null) return;
        foreach (var child in Object.ChildList) child.RectTransform.Invalidate();
    }

    /// <summary>Raised although the matrix is stale already: the rectangle changed.</summary>
    private protected void Touch() => Version++;

    /// <summary>A world point as one of this space; below a parent shrunk to nothing, only the distance counts.</summary>
    Vector3 Inside(Vector3 world)
    {
        var local = ToLocal(world);
        return float.IsFinite(local.X + local.Y + local.Z) ? local : world - Position;
    }

    static float Share(float whole, float outer) => outer == 0 ? whole : whole / outer;

    static float Wrap(float degrees)
    {
        if (degrees is >= 0 and < 360) return degrees;
        degrees %= 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }

    static Vector3 AnglesOf(Quaternion q)
    {
        var sinX = 2 * (q.W * q.X - q.Y * q.Z);
        // Looking straight up or down, turns about y and z are the same: all of it goes to y.
        var (x, y, z) = MathF.Abs(sinX) > 0.99999f
            ? (MathF.CopySign(MathF.PI / 2, sinX), 2 * MathF.Atan2(q.Y, q.W), 0)
            : (MathF.Asin(sinX),
                MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
        return new Vector3(Wrap(x / ToRadians), Wrap(y / ToRadians), Wrap(z / ToRadians));
    }
}
