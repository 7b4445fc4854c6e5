using System.Numerics;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Shows one datum for one frame, and then waits in the pool for another.</summary>
[Unused]
public abstract class PlotPointBaseActor : Component, IPlotPointActor
{
    const int NAME_MAX_LENGTH = 32;

    [Data] PlotPointLayerResolver _layerResolver;

    /// <summary>Comes when all of the datum shows.</summary>
    public event Action<PlotPointBaseActorData>? onBaseActorDataSet;

    public abstract IPlotPointActorData data { get; }

    public virtual void Set(IPlotPointActorData data)
    {
        var placed = (PlotPointBaseActorData)data;
        Object.SetActive(true);
        _layerResolver.Set(placed.layer, placed.layerOffset);
        // Without depth no point could be mapped into it.
        (Transform.LocalPosition, Transform.LocalAngles, Transform.LocalScale) = (placed.position, placed.rotation, placed.scale with { Z = 1 });
        Show(placed);
        onBaseActorDataSet?.Invoke(placed);
    }

    /// <summary>Shows what only actors of this kind have.</summary>
    protected abstract void Show(PlotPointBaseActorData data);

    public virtual void Clear()
    {
        Object.SetActive(false);
        SetReleasedName();
    }

    /// <summary>Whether the actor can show that datum cheaply.</summary>
    public abstract bool ShouldReuse(IPlotPointActorData? data);

    public virtual void SetName(string? value)
    {
        value = string.IsNullOrEmpty(value) ? "Unset" : value.Length > NAME_MAX_LENGTH ? $"{value[..NAME_MAX_LENGTH].TrimEnd()}..." : value;
        Object.Name = $"{GetType().Name} ({value})";
    }

    protected virtual void SetReleasedName() => SetName("RELEASED");

    /// <summary>The actor's middle, in the world.</summary>
    public virtual Vector2 GetPosition() => Transform.Position.AsVector2();
    public virtual Vector2 GetDimensions() => Vector2.Zero;

    public virtual string GetLayerText() => _layerResolver.layerOffset switch
    {
        0 => $"{_layerResolver.layer}",
        var offset => $"{_layerResolver.layer} {(offset > 0 ? '+' : '-')} {Math.Abs(offset)}",
    };
}
