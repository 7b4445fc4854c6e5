using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets sparks turn the other way in a mirrored room.</summary>
public class SyntraxLightningFlip : RoomEffect
{
    [Data] ParticleSystem[] lightning = [];

    protected override void HandleFirstFrame()
    {
        if (worldGeneratorView is not { } view) return;
        foreach (var system in lightning) system.FlipRotation = view.GeneratorAlignment == GeneratorAlignment.Right ? 1 : 0;
    }
}
