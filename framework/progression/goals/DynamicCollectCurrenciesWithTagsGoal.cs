/*
 * Sets a player the target of earning, in currencies picked by tag, what a given time is expected
 * to bring. The goal keeps the matching currencies in a set, and IsEligible only looks there, so
 * the set has to be filled before a currency or generator is judged. Both activation and the
 * working out of the target fill it. The record adds the tags to the amount, which is read as
 * seconds.
 */
namespace Vantor.Implementation;

/// <summary>Gain as much of the currencies with certain tags as is earned in a given time.</summary>
public class DynamicCollectCurrenciesWithTagsGoal(string instanceId, string staticDataId) : DynamicCollectGoal<DynamicCollectCurrenciesWithTagsGoalData>(instanceId, staticDataId)
{
    HashSet<ICurrency> _validCurrencies = [];

    /// <summary>
    /// True asks for a currency that carries the whole list of tags, false for one that carries at
    /// least one of them.
    /// </summary>
    public virtual bool targetAllTags => _goalData.tagConsumerData.targetAll;

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _validCurrencies.Clear();
        base.Cleanup(entityLoaderService);
    }

    public override void Activate()
    {
        // Currencies found before may belong to a content that has been left.
        FilterEligibleCurrencies();
        base.Activate();
    }

    protected override bool IsEligible(ICurrency currency) => _validCurrencies.Contains(currency);

    /// <summary>
    /// Fills the set first, because targetProgression can be read before the goal was ever
    /// activated, and an empty set would make the projection 0.
    /// </summary>
    protected override double GenerateDynamicTargetProgression()
    {
        FilterEligibleCurrencies();
        return base.GenerateDynamicTargetProgression();
    }

    /// <summary>
    /// Replaces the set instead of adding to it, so currencies that no longer match drop out. It
    /// reads the record and the currency service, so it can run only between Inject and Cleanup.
    /// </summary>
    protected virtual void FilterEligibleCurrencies()
    {
        var tagIds = _goalData.tagConsumerData.targetTagIds;
        _validCurrencies = [.. targetAllTags ? _currencyService.GetCurrenciesWithAllTags(tagIds) : _currencyService.GetCurrenciesWithAnyTag(tagIds)];
    }
}

public class DynamicCollectCurrenciesWithTagsGoalData : CollectCurrenciesWithTagsGoalData, IDynamicGoalData
{
    public DynamicCollectCurrenciesWithTagsGoalData() { }

    public DynamicCollectCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData) : base(id, rewardId, targetAmount, tagConsumerData)
    {
        DynamicGoalDuration.Check(this);
    }

    public virtual long duration => DynamicGoalDuration.Of(this);

    public override IEntity CreateEntity(string instanceId) => new DynamicCollectCurrenciesWithTagsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class DynamicCollectCurrenciesWithTagsGoalDataAsset : GoalDataAsset<DynamicCollectCurrenciesWithTagsGoalData>;
