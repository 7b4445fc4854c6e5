using Engine.Core;

namespace Engine.Drawing;

/// <summary>Gives one material to all renderers at and below it that name none, so that they fade as one. Each clone has its own.</summary>
public sealed class MaterialGroup : Component
{
    /// <summary>The values to begin with; without it, all are at rest.</summary>
    [Data] Material? from;

    Material? made;

    public Material Material => made ??= from != null ? Clone(from) : new Material();

    protected override void HandleDestroy() => Destroy(made);
}
