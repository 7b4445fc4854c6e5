using Engine.Core;

namespace Engine.Drawing;

/// <summary>A thing in the order in which cameras draw: a renderer, a group of them, or a whole canvas.</summary>
/// <remarks>Enters the order by <see cref="DrawList.Add"/> when it becomes active and leaves it when it no longer is.</remarks>
public interface IDrawn
{
    SceneObject Object { get; }
    /// <summary>0 is "Default", a higher one lies before it; see <see cref="SortingLayers"/>.</summary>
    int SortingLayer { get; }
    int SortingOrder { get; }

    /// <summary>Whether that camera shows it at all: by its layer, or because it belongs to this camera.</summary>
    bool IsShownBy(Camera camera);

    void Draw(Painter painter);
}

/// <summary>Names of the sorting layers, from the back to the front.</summary>
public static class SortingLayers
{
    static readonly string[] names = ["Default", "Foreground"];

    /// <summary>An unknown name is the first layer.</summary>
    public static int Of(string name) => Math.Max(0, Array.IndexOf(names, name));
    public static string NameOf(int layer) => names[layer];
}
