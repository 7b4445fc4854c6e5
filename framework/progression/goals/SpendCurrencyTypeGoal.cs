using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Spend an amount of one currency.</summary>
public class SpendCurrencyTypeGoal(string instanceId, string staticDataId) : SpendGoal<SpendCurrencyTypeGoalData>(instanceId, staticDataId)
{
    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}

public class SpendCurrencyTypeGoalData : GoalData
{
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = "";

    public SpendCurrencyTypeGoalData()
    {
    }

    public SpendCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount) : base(id, rewardId, targetAmount) =>
        _currencyId = currencyId;

    public virtual string currencyId => _currencyId;

    public override IEntity CreateEntity(string instanceId) => new SpendCurrencyTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class SpendCurrencyTypeGoalDataAsset : GoalDataAsset<SpendCurrencyTypeGoalData>;
