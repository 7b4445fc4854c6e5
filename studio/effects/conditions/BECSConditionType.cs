namespace Bellhaven.EffectControlSystem;

/// <summary>The values of a condition are texts, or sets of layers with one bit for each.</summary>
public enum BECSConditionType { String, Layer }
