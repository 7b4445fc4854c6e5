namespace Bellhaven.EffectControlSystem;

/// <summary>All that an element is told when it stops.</summary>
public readonly record struct StopEffectParameters(
    EffectController effectController, Effect effect, EffectElement effectElement,
    bool smoothStop, float fadeDuration, ParticleStopBehavior stopBehavior);
