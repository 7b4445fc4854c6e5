using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Stands on a camera that may be asked to shake.</summary>
[Unused]
public class ShakeBehavior : Component
{
    [NotData] public Camera? cameraRef;

    protected override void HandleWake() => cameraRef = Get<Camera>();

    /// <summary>Has no effect.</summary>
    public void TriggerShake(float duration, float magnitude, int vibrato) { }
}
