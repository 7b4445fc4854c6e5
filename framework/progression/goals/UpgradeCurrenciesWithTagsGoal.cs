using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Make a number of upgrades of cards with certain tags.</summary>
public class UpgradeCurrenciesWithTagsGoal(string instanceId, string staticDataId) : UpgradeGoal<UpgradeCurrenciesWithTagsGoalData>(instanceId, staticDataId)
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

    protected override bool IsValid(IUpgradeableCurrency upgradeableCurrency) =>
        !upgradeableCurrency.isMaxLevel && _tagService.Matches(upgradeableCurrency, _goalData.tagConsumerData);
}

public class UpgradeCurrenciesWithTagsGoalData : GoalData
{
    [Data] TagConsumerData _tagConsumerData = new();

    public UpgradeCurrenciesWithTagsGoalData()
    {
    }

    public UpgradeCurrenciesWithTagsGoalData(string id, string rewardId, int targetAmount, TagConsumerData tagConsumerData) : base(id, rewardId, targetAmount) =>
        _tagConsumerData = tagConsumerData;

    public virtual ITagConsumerData tagConsumerData => _tagConsumerData;

    public override IEntity CreateEntity(string instanceId) => new UpgradeCurrenciesWithTagsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class UpgradeCurrenciesWithTagsGoalDataAsset : GoalDataAsset<UpgradeCurrenciesWithTagsGoalData>;
