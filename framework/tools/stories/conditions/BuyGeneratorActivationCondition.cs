using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A generator was bought.</summary>
public class BuyGeneratorActivationCondition(string staticDataId) : BasePlotPointActivationCondition<BuyGeneratorActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<BuyGeneratorStateAction>(OnBuyGenerator);
    public override void Unsubscribe() => _actionService.Unsubscribe<BuyGeneratorStateAction>(OnBuyGenerator);

    protected virtual void OnBuyGenerator(BuyGeneratorStateAction action)
    {
        if (action.generatorEntity.generatorData.id == _plotPointActivationConditionData?.generatorId) FireConditionMet();
    }
}

public class BuyGeneratorActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGeneratorData))] string _generatorId = "";

    public BuyGeneratorActivationConditionData() { }
    public BuyGeneratorActivationConditionData(BuyGeneratorActivationConditionData source) : this(source._id, source._generatorId) { }
    public BuyGeneratorActivationConditionData(string id, string generatorId) : base(id) => _generatorId = generatorId;

    public virtual string generatorId => _generatorId;
    public override IPlotPointActivationCondition CreateCondition() => new BuyGeneratorActivationCondition(id);
}

public class BuyGeneratorActivationConditionDataAsset : PlotPointActivationConditionDataAsset<BuyGeneratorActivationConditionData>;
