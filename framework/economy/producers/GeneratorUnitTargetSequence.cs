/*
 * Describes the unit counts at which a generator earns a reward and answers where a given count
 * stands among them. The data classes hold the amounts, the reward ids and their order;
 * GeneratorUnitTargetSequence resolves them in Inject into one array that its lookups share. A
 * target index means the number of targets passed, which is also the position of the next one. The
 * lookups rely on the array being sorted by rising amount.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class GeneratorUnitTargetData : IGeneratorUnitTargetData
{
    [Data, ReadOnly] string _id = "";
    /// <summary>
    /// The total number of units to own, not the number beyond the previous target. Owning exactly
    /// this many counts as passed.
    /// </summary>
    [Data] int _generatorUnitAmount;
    [Data, GuidReference(typeof(IRewardData))] string _rewardId = "";

    public GeneratorUnitTargetData() { }

    public GeneratorUnitTargetData(string id, int generatorUnitAmount, string rewardId)
    {
        _id = id;
        _generatorUnitAmount = generatorUnitAmount;
        _rewardId = rewardId;
    }

    public virtual string id => _id;
    public virtual int generatorUnitAmount => _generatorUnitAmount;
    public virtual string rewardId => _rewardId;
}

public class GeneratorUnitTargetSequenceData : IGeneratorUnitTargetSequenceData
{
    [Data, ReadOnly] string _id = "";
    /// <summary>By rising unit amount.</summary>
    [Data, GuidReference(typeof(IGeneratorUnitTargetData))] string[] _generatorUnitTargetIds = [];

    public GeneratorUnitTargetSequenceData() { }

    public GeneratorUnitTargetSequenceData(string id, params string[] generatorUnitTargetIds)
    {
        _id = id;
        _generatorUnitTargetIds = generatorUnitTargetIds;
    }

    public virtual string id => _id;
    public virtual string[] generatorUnitTargetIds => _generatorUnitTargetIds;
    public virtual IEntity CreateEntity(string instanceId) => new GeneratorUnitTargetSequence(instanceId, id);
}

[GuidReferenceable(typeof(IGeneratorUnitTargetData))]
public class GeneratorUnitTargetDataAsset : StaticDataAsset<GeneratorUnitTargetData>;

[GuidReferenceable(typeof(IGeneratorUnitTargetSequenceData))]
public class GeneratorUnitTargetSequenceDataAsset : StaticDataAsset<GeneratorUnitTargetSequenceData>;

public class GeneratorUnitTargetSequence(string instanceId, string staticDataId) : IGeneratorUnitTargetSequence, IInjectable
{
    IGeneratorUnitTargetSequenceData _generatorUnitTargetSequenceData;
    /// <summary>
    /// Starts empty so that a sequence that was never injected behaves as one without targets;
    /// Cleanup returns it to that condition.
    /// </summary>
    IGeneratorUnitTargetData[] _generatorUnitTargets = [];

    public virtual string instanceId { get; } = instanceId;
    public virtual string staticDataId { get; } = staticDataId;
    public virtual IGeneratorUnitTargetSequenceData generatorUnitTargetSequenceData => _generatorUnitTargetSequenceData;
    public virtual IGeneratorUnitTargetData[] generatorUnitTargets => _generatorUnitTargets;

    public virtual void Inject(IResolver resolver)
    {
        _generatorUnitTargetSequenceData = resolver.Resolve<IGeneratorUnitTargetSequenceData>(staticDataId)!;
        var targets = resolver.ResolveAll<IGeneratorUnitTargetData>(_generatorUnitTargetSequenceData.generatorUnitTargetIds);
        // OfType leaves out null entries, so the lookups need no null checks. Later targets then
        // move down one index.
        _generatorUnitTargets = [.. targets.OfType<IGeneratorUnitTargetData>()];
    }

    public virtual void Initialize() { }

    public virtual void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _generatorUnitTargets = [];
        _generatorUnitTargetSequenceData = null!;
    }

    public virtual IGeneratorUnitTargetData? GetGeneratorUnitTarget(int targetIndex)
    {
        // Is -1 when there are no targets, which leads to null at the end.
        var last = _generatorUnitTargets.Length - 1;
        if (targetIndex < 0)
        {
            VantorLog.LogError(new InvalidGeneratorUnitException("The index of IGeneratorUnitTarget cannot be < 0."));
            return null;
        }
        if (targetIndex > last)
            VantorLog.LogWarning($"targetIndex of {targetIndex} exceeds the maximum index {last} using the maximum index {last} instead.");
        // An index that is too high falls back to the last target: with three targets, index 5
        // gives the one at index 2. Callers that must tell the two apart have to compare with the
        // array length.
        return last < 0 ? null : _generatorUnitTargets[Math.Min(targetIndex, last)];
    }

    /// <summary>
    /// Gives 0 for a negative index or an empty sequence.
    /// </summary>
    public virtual int GetGeneratorUnitTargetAmount(int targetIndex) => GetGeneratorUnitTarget(targetIndex)?.generatorUnitAmount ?? 0;

    public virtual int GetGeneratorUnitTargetIndex(int units)
    {
        // Finds the first target not yet reached. With targets at 10 and 25, 9 units give 0, 10
        // give 1 and 24 still give 1.
        var index = Array.FindIndex(_generatorUnitTargets, target => units < target.generatorUnitAmount);
        // When no target is left the result is the array length, 2 in that example, which is one
        // past the last valid index.
        return index < 0 ? _generatorUnitTargets.Length : index;
    }

    public virtual float GetProgression(int units)
    {
        // Without targets the progress counts as complete; this also protects the access to the
        // last element below.
        if (_generatorUnitTargets.Length == 0) return 1;
        var index = GetGeneratorUnitTargetIndex(units);
        if (index == _generatorUnitTargets.Length)
        {
            var last = _generatorUnitTargets[^1].generatorUnitAmount;
            VantorLog.LogWarning($"Number of units ({units}) has exceed the maximum units amount of {last} returning progress of 1.0f.");
            return 1;
        }
        // Progress is measured between the two neighbouring targets, or from 0 before the first.
        // With targets at 10 and 25, 16 units give (16 - 10) / (25 - 10) = 0.4.
        float previous = index == 0 ? 0 : _generatorUnitTargets[index - 1].generatorUnitAmount;
        float next = _generatorUnitTargets[index].generatorUnitAmount;
        // Equal amounts would divide by zero and return 0 instead. The clamp keeps a negative unit
        // count from giving negative progress.
        return next == previous ? 0 : Math.Clamp((units - previous) / (next - previous), 0, 1);
    }
}
