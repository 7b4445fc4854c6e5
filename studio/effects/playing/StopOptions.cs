namespace Bellhaven.EffectControlSystem;

/// <summary>How many instances a stop ends, and how gently.</summary>
/// <param name="StopInstances">The most instances to stop for each name or type, the oldest first. Null, 0 and less are all.</param>
/// <param name="StopFromOldest">Goes through the given names or types from first to last instead of backwards.</param>
public readonly record struct StopOptions(
    int? StopInstances = null, bool StopFromOldest = false, bool SmoothStop = false, float FadeDuration = 0,
    ParticleStopBehavior StopBehavior = ParticleStopBehavior.StopEmittingAndClear);
