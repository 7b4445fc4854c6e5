/*
 * Carries a shake's settings through the element interface: start and stop only return false and
 * IsActive is never set, so an effect never counts as running because of it.
 */
namespace Bellhaven.EffectControlSystem;

/// <summary>May be authored, and does nothing: the ship never shakes the picture.</summary>
public class CameraShakeElement : EffectElement
{
    public float shakeDuration, magnitude;
    public int vibrato;
    public List<CameraShakeElementOption> options = [];

    internal CameraShakeElementOption? currentOption;

    public ShakeTrigger? shakeTrigger => currentOption?.effectElement;

    /// <summary>
    /// The copy takes the chosen option but not the list, which nothing in this class reads, as
    /// conditions are ignored here.
    /// </summary>
    internal CameraShakeElement Copy() => new()
    {
        currentOption = currentOption,
        startDelay = startDelay,
        loop = loop,
        shakeDuration = shakeDuration,
        magnitude = magnitude,
        vibrato = vibrato,
    };

    public override void SetDefaultCondition() { }
    public override void CheckCondition<T>(T value) { }
    public override bool StartElement(StartEffectParameters parameters) => false;
    public override bool StopElement(StopEffectParameters parameters) => false;
}
