/*
 * Works out an actor's sorting order from its layer, its offset and the player's canvas.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Sorts the canvas of an actor above that of its player.</summary>
[Unused]
public class PlotPointLayerResolver : Component
{
    const int LAYER_SIZE = 10;

    [Data] PlotPointLayer _layer;
    [Data] int _layerOffset;

    public PlotPointLayer layer => _layer;
    public int layerOffset => _layerOffset;

    protected override void HandleWake() => Resolve();

    public void Set(PlotPointLayer layer, int layerOffset)
    {
        _layer = layer;
        _layerOffset = layerOffset;
        Resolve();
    }

    public void Resolve()
    {
        if (Get<Canvas>() is not { } canvas) return;
        var root = InParents<BasePlotPointController>()?.Get<Canvas>()?.SortingOrder ?? 0;
        canvas.OverrideSorting = true;
        // With the player at 100, a layer of value 2 and offset 3 give 123. Offsets of 10 or more
        // reach into the next layer. A later change of the player's order counts only after
        // another Resolve.
        canvas.SortingOrder = root + (int)_layer * LAYER_SIZE + _layerOffset;
    }
}
