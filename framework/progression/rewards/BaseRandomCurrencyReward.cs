/*
 * Draws one currency among those that pass IsCurrencyValid and rolls an amount for it, or hands
 * the claim to a fallback reward when none passes. CanClaim rebuilds _validCurrencies on each
 * call, and CalculatePayouts relies on this: it calls CanClaim(false) first and draws from the
 * list just filled. Inject must have run before, as it resolves the data, the services and the
 * tags. Subclasses narrow the choice by overriding IsCurrencyValid.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Pays one of the currencies with certain tags, drawn at random; another reward stands in when there is none.</summary>
public abstract class BaseRandomCurrencyReward<T>(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IReward
    where T : class, IRangeRewardData, IFallbackRewardData, ITagRewardData
{
    protected T _rewardData;
    protected ITagData?[] _targetTagDatas = [];
    protected ICurrencyService _currencyService;
    protected IRandomService _randomService;
    protected IRewardService _rewardService;
    protected ITagService _tagService;
    /// <summary>
    /// Holds the result of the last RefreshValidCurrencies and is not updated in between, so
    /// refresh it before reading.
    /// </summary>
    protected readonly List<ICurrency> _validCurrencies = [];

    public virtual IRewardData rewardData => _rewardData;
    public virtual IPayoutEntityData payoutEntityData => _rewardData;
    public virtual ITagData?[] targetTagDatas => _targetTagDatas;
    public virtual bool targetAllTags => _rewardData.tagConsumerData.targetAll;

    public override void Inject(IResolver resolver)
    {
        _rewardData = resolver.Resolve<T>(_staticDataId)!;
        _currencyService = resolver.Resolve<ICurrencyService>();
        _randomService = resolver.Resolve<IRandomService>();
        _rewardService = resolver.Resolve<IRewardService>();
        _tagService = resolver.Resolve<ITagService>();
        // Reads the tag ids from _rewardData, which must therefore be resolved first.
        _targetTagDatas = resolver.ResolveAll<ITagData>(_rewardData.tagConsumerData.targetTagIds);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _validCurrencies.Clear();
        _targetTagDatas = [];
        _rewardData = null!;
        _currencyService = null!;
        _randomService = null!;
        _rewardService = null!;
        _tagService = null!;
    }

    /// <summary>
    /// With ignoreFallback true the answer is only whether this reward itself can pay, which lets
    /// GachaReward prefer such items. With false, a fallback that can pay is good enough. The
    /// fallback is asked with false as well, so its own fallback counts too.
    /// </summary>
    public virtual bool CanClaim(bool ignoreFallback)
    {
        RefreshValidCurrencies();
        if (_validCurrencies.Count > 0)
            return true;
        if (ignoreFallback)
            return false;
        if (GetFallbackReward() is { } fallback)
            return fallback.CanClaim(false);
        VantorLog.LogWarning("No fallback Reward set. Unable to claim Reward id: " + _rewardData.id);
        return false;
    }

    /// <summary>
    /// Clears first, since the list outlives the call and would otherwise hold currencies twice or
    /// keep ones that no longer qualify.
    /// </summary>
    public virtual void RefreshValidCurrencies()
    {
        _validCurrencies.Clear();
        foreach (var currency in _currencyService.GetAllCurrencies())
        {
            if (IsCurrencyValid(currency))
                _validCurrencies.Add(currency);
        }
    }

    /// <summary>
    /// Called once per currency on each refresh. An override should also call this base version, or
    /// the tags are no longer checked.
    /// </summary>
    public virtual bool IsCurrencyValid(ICurrency currency) => _tagService.ContainsTargetTags(currency.tagDatas, _targetTagDatas, targetAllTags);

    public virtual CurrencyAmount[] CalculatePayouts()
    {
        if (!CanClaim(false))
            return this.PayNothing();
        // The count serves as an excluded upper bound: 3 currencies need an index from 0 to 2.
        if (_validCurrencies.Count > 0)
        {
            // The currency is drawn before the amount: a seed must always give the same reward.
            var currency = _validCurrencies[_randomService.GetRandomInt(0, _validCurrencies.Count)];
            // RollAmount rounds to whole numbers, so a roll of 2.5 pays 2 and one of 3.5 pays 4.
            return [new CurrencyAmount(currency.currencyData.id, _randomService.RollAmount(_rewardData.min, _rewardData.max))];
        }
        // Cannot be null here: with an empty list, CanClaim(false) returns true only if a fallback
        // exists and can pay.
        var fallback = GetFallbackReward()!;
        VantorLog.LogWarning($"No valid currencies available to reward for Reward id: {_rewardData.id}, using fallback Reward id: {fallback.rewardData.id}");
        return fallback.CalculatePayouts();
    }

    /// <summary>
    /// A null or empty id means that no fallback is set; the service is not asked then.
    /// </summary>
    public virtual IReward? GetFallbackReward() =>
        string.IsNullOrEmpty(_rewardData.fallbackRewardId) ? null : _rewardService.GetReward<IReward>(_rewardData.fallbackRewardId);

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed) => throw new NotImplementedException();
}

/// <summary>
/// Implements the three interfaces that the reward requires of T, so a subclass only adds the
/// interface it is resolved by and the entity it creates. Built without arguments, it has a range
/// of 0 to 0 and no fallback.
/// </summary>
public abstract class BaseRandomCurrencyRewardData : IRangeRewardData, IFallbackRewardData, ITagRewardData
{
    [Data, ReadOnly] protected string _id = "";
    [Data] protected double _min;
    [Data] protected double _max;
    [Data] protected TagConsumerData _tagConsumerData = new();
    [Data, GuidReference(typeof(IRewardData))] protected string _fallbackRewardId = "";

    protected BaseRandomCurrencyRewardData() { }

    protected BaseRandomCurrencyRewardData(string id, double min, double max, TagConsumerData tagConsumerData, string fallbackRewardId)
    {
        _id = id;
        _min = min;
        _max = max;
        _tagConsumerData = tagConsumerData;
        _fallbackRewardId = fallbackRewardId;
    }

    public string id => _id;
    public double min => _min;
    public double max => _max;
    public ITagConsumerData tagConsumerData => _tagConsumerData;
    public string fallbackRewardId => _fallbackRewardId;

    public abstract IEntity CreateEntity(string instanceId);
}
