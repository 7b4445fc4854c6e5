namespace Vantor.Framework;

/// <summary>The unit counts at which a generator pays a reward and its own modifiers rise.</summary>
public interface IGeneratorUnitTargetSequence : IEntity
{
    IGeneratorUnitTargetData[] generatorUnitTargets { get; }
    IGeneratorUnitTargetData? GetGeneratorUnitTarget(int targetIndex);
    /// <summary>Index of the first target that is not reached with so many units.</summary>
    int GetGeneratorUnitTargetIndex(int units);
    /// <summary>0 to 1, from the previous target to the next.</summary>
    float GetProgression(int units);
}

public interface IGeneratorUnitTargetSequenceData : IEntityData
{
    string[] generatorUnitTargetIds { get; }
}

public interface IGeneratorUnitTargetData : IStaticData
{
    int generatorUnitAmount { get; }
    string rewardId { get; }
}
