using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a trigger that is about a generator.</summary>
public abstract class GeneratorActivationConditionData(string id, string generatorId) : BasePlotPointActivationConditionData(id)
{
    [Data, GuidReference(typeof(IGeneratorData))] string _generatorId = generatorId;

    public virtual string generatorId => _generatorId;
}
