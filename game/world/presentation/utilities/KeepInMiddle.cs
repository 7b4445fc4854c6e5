using Engine.Core;

namespace Nerith;

/// <summary>Goes up and down with its parent, but stays in the middle of the ship when that changes sides.</summary>
public class KeepInMiddle : Component
{
    protected override void HandleLateFrame() => Transform.Position = Transform.Position with { X = 0 };
}
