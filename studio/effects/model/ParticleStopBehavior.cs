namespace Bellhaven.EffectControlSystem;

/// <summary>Whether the particles that are there vanish with the stop, or live to their end.</summary>
public enum ParticleStopBehavior { StopEmittingAndClear, StopEmitting }
