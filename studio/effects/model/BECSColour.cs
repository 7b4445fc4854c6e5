using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Colours for tools that show effects to their authors.</summary>
[Unused]
public static class BECSColour
{
    public static readonly Colour red = new(1, 0.447f, 0.349f, 1);
    public static readonly Colour orange = new(1, 0.663f, 0.349f, 1);
    public static readonly Colour pink = new(0.972f, 0.509f, 0.627f, 1);
}
