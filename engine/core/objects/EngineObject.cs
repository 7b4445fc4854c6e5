using System.Diagnostics.CodeAnalysis;

namespace Engine.Core;

/// <summary>Base of everything that can be destroyed: objects of a scene, their components, assets.</summary>
/// <remarks>A destroyed object equals null. Only this operator sees it: elsewhere ask <see cref="Life.IsAlive"/>.</remarks>
public abstract class EngineObject
{
    static int lastId;

    public virtual string Name { get; set; } = "";

    public int Id { get; } = Interlocked.Increment(ref lastId);

    internal bool IsDestroyed { get; set; }

    /// <summary>Ends the object late in the frame, once that many scaled seconds are over.</summary>
    public static void Destroy(EngineObject? target, double after = 0)
    {
        if (target != null) Doomed.Add(target, after);
    }

    public static void DestroyNow(EngineObject? target)
    {
        if (target != null) target.End();
    }

    /// <summary>Copies an object with all below it; the clone of a component is the component on the copied object.</summary>
    public static T Clone<T>(T source, SceneObject? parent = null, bool keepWorld = false) where T : EngineObject =>
        (T)Cloning.Copy(source, parent, keepWorld);

    private protected abstract void End();

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (a is null ? b!.IsDestroyed : b is null && a.IsDestroyed);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => Id;

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Life
{
    /// <summary>False for null and for what was destroyed; for interfaces and type parameters, whose == is blind to it.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? target) =>
        target is EngineObject o ? !o.IsDestroyed : target is not null;
}

/// <summary>Holds what was given to <see cref="EngineObject.Destroy"/> until its time has come.</summary>
static class Doomed
{
    static readonly List<(EngineObject Target, double At)> waiting = [];

    internal static void Add(EngineObject target, double after) => waiting.Add((target, Clock.Now + Math.Max(0, after)));

    internal static void Step()
    {
        // An object that a callback of this step dooms ends in the next frame.
        var count = waiting.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (target, at) = waiting[i];
            if (at > Clock.Now) waiting[kept++] = waiting[i];
            else EngineObject.DestroyNow(target);
        }
        if (kept < count) waiting.RemoveRange(kept, count - kept);
    }

    internal static void Clear() => waiting.Clear();
}
