/*
 * Looks up the ShakeBehavior of the main camera once, in the first frame, and hands it the three
 * values; without one, Shake does nothing.
 */
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Asks the main camera to shake.</summary>
[Unused]
public class ShakeTrigger : Component
{
    public float shakeDuration, shakeMagnitude;
    public int shakeVibrato = 30;

    ShakeBehavior? cameraShakeRef;

    protected override void HandleFirstFrame() => cameraShakeRef = Camera.Main?.Get<ShakeBehavior>();

    public void Shake() => cameraShakeRef?.TriggerShake(shakeDuration, shakeMagnitude, shakeVibrato);
}
