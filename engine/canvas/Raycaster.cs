using Engine.Core;

namespace Engine.Controls;

/// <summary>Tells what lies under a pointer, beside what the canvases show.</summary>
public abstract class Raycaster : Component
{
    internal static readonly List<Raycaster> All = [];

    /// <summary>A hit at infinite distance gets only what nothing else takes.</summary>
    public abstract void Raycast(PointerEvent e, List<PointerHit> hits);

    protected override void HandleEnable() => All.Add(this);
    protected override void HandleDisable() => All.Remove(this);
}
