using Engine.Core;

namespace Vantor.Framework;

/// <summary>A picture or text that a frame puts on the stage.</summary>
[Unused]
public interface IPlotPointActor
{
    IPlotPointActorData data { get; }
    void Set(IPlotPointActorData data);
    void Clear();
}

[Unused]
public interface IPlotPointActorData
{
    IPlotPointActor CreateActor(Transform parent);
    IPlotPointActorData Clone();
}

/// <summary>The layers of the stage, of ten sorting steps each.</summary>
[Unused]
public enum PlotPointLayer
{
    Background = 0,
    Midground = 1,
    Foreground = 2,
    Overlay = 3,
}
