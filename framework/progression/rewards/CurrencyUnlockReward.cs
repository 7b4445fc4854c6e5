/*
 * Adds a second range to CurrencyReward for the case that the currency is already owned. CanClaim
 * and CalculatePayouts both branch on _currency.obtained: the normal range applies before the
 * unlock, the fallback range after it. The fallback is an amount of the same currency and not
 * another reward, unlike in BaseRandomCurrencyReward.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Unlocks its currency. Once that is owned, it pays an amount from the fallback range instead.</summary>
public class CurrencyUnlockReward(string instanceId, string staticDataId) : CurrencyReward(instanceId, staticDataId), ICurrencyUnlockReward
{
    /// <summary>
    /// Resolved by the same static id as the data of the base class, but under the interface that
    /// exposes the fallback range.
    /// </summary>
    ICurrencyUnlockRewardData? _currencyUnlockRewardData;

    public virtual ICurrencyUnlockRewardData currencyUnlockRewardData => _currencyUnlockRewardData!;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _currencyUnlockRewardData = resolver.Resolve<ICurrencyUnlockRewardData>(_staticDataId);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _currencyUnlockRewardData = null;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// The base check comes first because it ensures that _currency is not null. A currency not yet
    /// owned can then be claimed either way. An owned one is refused when ignoreFallback is true,
    /// and otherwise needs a valid fallback range.
    /// </summary>
    public override bool CanClaim(bool ignoreFallback) =>
        base.CanClaim(ignoreFallback) && (!_currency!.obtained || !ignoreFallback && CanAwardFallback());

    public override CurrencyAmount[] CalculatePayouts()
    {
        if (!CanClaim(false))
            return this.PayNothing();
        // Starts from the normal range and swaps in the fallback only for an owned currency;
        // CanClaim(false) has already checked whichever range is used.
        var (min, max) = (_rewardData.min, _rewardData.max);
        if (_currency!.obtained)
        {
            VantorLog.Log("Currency is already obtained, using fallback amounts for Reward id: " + _rewardData.id);
            (min, max) = (_currencyUnlockRewardData!.fallbackMin, _currencyUnlockRewardData.fallbackMax);
        }
        return [new CurrencyAmount(_rewardData.currencyId, _randomService.RollAmount(min, max), true)];
    }

    /// <summary>
    /// Stricter than the normal range, whose minimum may be 0: a fallback of 0 to 5 is refused, 1
    /// to 1 is accepted. Missing data is refused as well.
    /// </summary>
    public virtual bool CanAwardFallback()
    {
        if (_currencyUnlockRewardData is { fallbackMin: > 0 } data && data.fallbackMax >= data.fallbackMin)
            return true;
        VantorLog.LogError("Invalid fallback amounts in CurrencyUnlockReward. Unable to claim Reward id: " + instanceId);
        return false;
    }
}

public class CurrencyUnlockRewardData : CurrencyRewardData, ICurrencyUnlockRewardData
{
    [Data] double _fallbackMin;
    [Data] double _fallbackMax;

    public CurrencyUnlockRewardData() { }

    public CurrencyUnlockRewardData(string id, string currencyId, double min, double max, double fallbackMin, double fallbackMax) : base(id, currencyId, min, max)
    {
        _fallbackMin = fallbackMin;
        _fallbackMax = fallbackMax;
        // The same rule as in CanAwardFallback, but only logged, so the object is still built. The
        // base constructor has checked the normal range by then.
        if (fallbackMin <= 0 || fallbackMin > fallbackMax)
            VantorLog.LogException(new DataException($"Invalid amount in {nameof(CurrencyUnlockRewardData)} min: {fallbackMin}, max: {fallbackMax}"));
    }

    public double fallbackMin => _fallbackMin;
    public double fallbackMax => _fallbackMax;

    public override IEntity CreateEntity(string instanceId) => new CurrencyUnlockReward(instanceId, _id);
}

[GuidReferenceable(typeof(IRewardData))]
public class CurrencyUnlockRewardDataAsset : RewardDataAsset<CurrencyUnlockRewardData>;
