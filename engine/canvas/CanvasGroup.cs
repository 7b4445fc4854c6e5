using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Fades, blocks or opens everything below it.</summary>
public sealed class CanvasGroup : Component, IAlphaGroup
{
    [Data] public float Alpha { get; set; } = 1;

    /// <summary>0 is grey. Graphics with a material of their own keep their colours.</summary>
    [Data] public float Saturation { get; set; } = 1;

    /// <summary>Whether controls below it can be used.</summary>
    [Data] public bool Interactable { get; set => Change(ref field, value); } = true;

    /// <summary>Whether a pointer meets the graphics below it at all.</summary>
    [Data] public bool BlocksInput { get; set => Change(ref field, value); } = true;

    /// <summary>The groups above it don't count here.</summary>
    [Data] public bool IgnoreParents { get; set => Change(ref field, value); }

    Material? dull;

    /// <summary>The material that greys everything below the group; null while colours are whole.</summary>
    internal Material? Look
    {
        get
        {
            if (Saturation >= 1) return null;
            dull ??= new Material();
            dull.SetFloat("_SaturationControl", Saturation);
            return dull;
        }
    }

    protected override void HandleDestroy() => Destroy(dull);

    void Change(ref bool flag, bool value)
    {
        if (flag == value)
            return;
        flag = value;
        if (Object is { ActiveInScene: true })
            foreach (var control in Object.InChildren<Selectable>())
                control.GroupChanged();
    }

    /// <summary>Whether all groups at and above an object let its controls be used.</summary>
    internal static bool Allows(SceneObject? o)
    {
        for (; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { IsActive: true } group)
            {
                if (!group.Interactable)
                    return false;
                if (group.IgnoreParents)
                    return true;
            }
        return true;
    }
}
