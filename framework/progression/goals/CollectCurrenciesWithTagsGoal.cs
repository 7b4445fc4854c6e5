using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Gain an amount over all currencies with certain tags.</summary>
public class CollectCurrenciesWithTagsGoal(string instanceId, string staticDataId) : CollectGoal<CollectCurrenciesWithTagsGoalData>(instanceId, staticDataId)
{
    ITagService _tagService;

    public virtual bool targetAllTags => _goalData.tagConsumerData.targetAll;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _tagService = resolver.Resolve<ITagService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _tagService = null!;
        base.Cleanup(entityLoaderService);
    }

    protected override bool IsEligible(ICurrency currency) => _tagService.Matches(currency, _goalData.tagConsumerData);
}

public class CollectCurrenciesWithTagsGoalData : GoalData
{
    [Data] TagConsumerData _tagConsumerData = new();

    public CollectCurrenciesWithTagsGoalData()
    {
    }

    public CollectCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData) : base(id, rewardId, targetAmount) =>
        _tagConsumerData = tagConsumerData;

    public virtual ITagConsumerData tagConsumerData => _tagConsumerData;

    public override IEntity CreateEntity(string instanceId) => new CollectCurrenciesWithTagsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectCurrenciesWithTagsGoalDataAsset : GoalDataAsset<CollectCurrenciesWithTagsGoalData>;
