namespace Engine.Drawing;

/// <summary>The layers of scene objects, by which cameras choose what they show.</summary>
public static class Layers
{
    public const int World = 0;
    public const int Interface = 5;
    /// <summary>No camera shows it: for panels that stay open behind another.</summary>
    public const int Hidden = 6;
    /// <summary>Sets and actors, which only the story's camera shows.</summary>
    public const int Story = 8;
}
