using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a goal about generators of one type.</summary>
public abstract class GeneratorTypeGoalData : GoalData
{
    [Data, GuidReference(typeof(IGeneratorData))] protected string _generatorId = "";

    protected GeneratorTypeGoalData() { }

    protected GeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId) : base(id, rewardId, targetAmount) =>
        _generatorId = generatorId;

    public virtual string generatorId => _generatorId;
}
