using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A generator was automated.</summary>
public class AutomateGeneratorActivationCondition(string staticDataId) : BasePlotPointActivationCondition<AutomateGeneratorActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<AutomateGeneratorStateAction>(OnAutomateGenerator);
    public override void Unsubscribe() => _actionService.Unsubscribe<AutomateGeneratorStateAction>(OnAutomateGenerator);

    protected virtual void OnAutomateGenerator(AutomateGeneratorStateAction action)
    {
        if (action.generatorEntity.generatorData.id == _plotPointActivationConditionData?.generatorId) FireConditionMet();
    }
}

public class AutomateGeneratorActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGeneratorData))] string _generatorId = "";

    public AutomateGeneratorActivationConditionData() { }
    public AutomateGeneratorActivationConditionData(AutomateGeneratorActivationConditionData source) : this(source._id, source._generatorId) { }
    public AutomateGeneratorActivationConditionData(string id, string generatorId) : base(id) => _generatorId = generatorId;

    public virtual string generatorId => _generatorId;
    public override IPlotPointActivationCondition CreateCondition() => new AutomateGeneratorActivationCondition(id);
}

public class AutomateGeneratorActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AutomateGeneratorActivationConditionData>;
