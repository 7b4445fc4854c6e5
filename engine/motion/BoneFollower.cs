using Engine.Core;

namespace Engine.Motion;

/// <summary>Keeps its object at a bone of a figure, at its own depth.</summary>
[Unused]
public sealed class BoneFollower : Component
{
    [Data] public IFigure? Figure { get; set; }
    [Data] public string Bone { get; set; } = "";

    protected override void HandleLateFrame()
    {
        if (Figure.IsAlive() && Figure.Player.BonePoint(Bone) is { } point) Transform.Position = point with { Z = Transform.Position.Z };
    }
}
