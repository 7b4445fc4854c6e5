namespace Nerith;

/// <summary>The side of the ship on which a room lies. Those on the right are mirrored.</summary>
public enum GeneratorAlignment { Left, Right }

public static class GeneratorAlignmentExtensions
{
    /// <summary>Mirrors for the right side; the other axes keep their scale.</summary>
    public static void Face(this Engine.Core.Transform transform, GeneratorAlignment alignment) =>
        transform.LocalScale = transform.LocalScale with { X = alignment == GeneratorAlignment.Right ? -1 : 1 };
}
