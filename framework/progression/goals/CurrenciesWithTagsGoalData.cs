using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a goal about all currencies with certain tags.</summary>
public abstract class CurrenciesWithTagsGoalData : GoalData
{
    [Data] protected TagConsumerData _tagConsumerData = new();

    protected CurrenciesWithTagsGoalData() { }

    protected CurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData) : base(id, rewardId, targetAmount) =>
        _tagConsumerData = tagConsumerData;

    public virtual ITagConsumerData tagConsumerData => _tagConsumerData;
}
