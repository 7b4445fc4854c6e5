/*
 * Meets a story condition when a change in a generator's units crosses a configured target. IsMet
 * works out the count before the change from the count after it, so the condition keeps no state
 * between actions. The record names the generator and the target.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Scripts.StorySequence.ActivationConditions.UpgradeGenerator;

/// <summary>Met when a purchase takes a room from below a number of units to that number or beyond.</summary>
[Unused]
public class IncrementGeneratorUnitActivationCondition(string staticDataId)
    : ActionActivationCondition<IncrementGeneratorUnitActivationConditionData, IncrementGeneratorUnitStateAction>(staticDataId)
{
    /// <summary>
    /// The saved count must already include action.value. With a target of 10, a purchase of 5 that
    /// ends at 13 started from 8 and meets it; one more unit ends at 14, started from 13 and does
    /// not.
    /// </summary>
    protected override bool IsMet(IncrementGeneratorUnitStateAction action, IncrementGeneratorUnitActivationConditionData data) =>
        action.generatorEntity.staticDataId == data.generatorId
        && action.generatorEntity.generatorEntitySavedData.generatorUnit is var units
        && units >= data.targetUnitsForGenerator && units - action.value < data.targetUnitsForGenerator;
}

[Unused]
public class IncrementGeneratorUnitActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGeneratorData))] string _generatorId = "";
    /// <summary>
    /// The default of 1 is met by the first purchase from zero. A target of 0 is not met by a count
    /// that starts at zero.
    /// </summary>
    [Data] int _targetUnitsForGenerator = 1;

    public IncrementGeneratorUnitActivationConditionData() { }
    public IncrementGeneratorUnitActivationConditionData(IncrementGeneratorUnitActivationConditionData source)
        : this(source._id, source._generatorId, source._targetUnitsForGenerator) { }

    public IncrementGeneratorUnitActivationConditionData(string id, string generatorId, int targetUnitsForGenerator) : base(id)
    {
        _generatorId = generatorId;
        _targetUnitsForGenerator = targetUnitsForGenerator;
    }

    public virtual string generatorId => _generatorId;
    public virtual int targetUnitsForGenerator => _targetUnitsForGenerator;
    public override IPlotPointActivationCondition CreateCondition() => new IncrementGeneratorUnitActivationCondition(id);
}

[Unused]
public class IncrementGeneratorUnitActivationConditionDataAsset
    : PlotPointActivationConditionDataAsset<IncrementGeneratorUnitActivationConditionData>;
