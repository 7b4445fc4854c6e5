/*
 * Pays a rolled whole amount of one fixed currency. Inject resolves the data and services, and
 * Initialize then looks the currency up by the id in that data, so they must run in this order.
 * CalculatePayouts asks CanClaim first and pays nothing when the range is invalid or the currency
 * is missing. CurrencyUnlockReward builds on the protected fields and on this check.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Pays one currency: an amount drawn from a range.</summary>
public class CurrencyReward(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), ICurrencyReward
{
    protected ICurrencyRewardData _rewardData;
    /// <summary>
    /// Null before Initialize, after Cleanup, and when the service knows no currency with the id;
    /// CanClaim refuses in each case.
    /// </summary>
    protected ICurrency? _currency;
    protected ICurrencyService _currencyService;
    protected IRandomService _randomService;

    public virtual IRewardData rewardData => _rewardData;
    public virtual ICurrencyRewardData currencyRewardData => _rewardData;
    public virtual IPayoutEntityData payoutEntityData => _rewardData;

    public override void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _rewardData = resolver.Resolve<ICurrencyRewardData>(_staticDataId)!;
        _randomService = resolver.Resolve<IRandomService>();
    }

    public override void Initialize() => _currency = _currencyService.GetCurrency(_rewardData.currencyId);

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _rewardData = null!;
        _currency = null;
        _currencyService = null!;
        _randomService = null!;
    }

    /// <summary>
    /// There is no fallback here, so the flag changes nothing. A range of 0 to 0 is valid and pays
    /// 0, while 5 to 3 or a negative minimum is logged and refused.
    /// </summary>
    public virtual bool CanClaim(bool ignoreFallback)
    {
        if (_rewardData.min >= 0 && _rewardData.max >= _rewardData.min)
            return _currency != null;
        VantorLog.LogError($"Invalid amount in {nameof(CurrencyRewardData)} with id {instanceId} min: {_rewardData.min}, max: {_rewardData.max}");
        return false;
    }

    /// <summary>
    /// The range is checked before the roll, so RollAmount only gets 0 &lt;= min &lt;= max.
    /// </summary>
    public virtual CurrencyAmount[] CalculatePayouts() =>
        CanClaim(false) ? [new CurrencyAmount(_rewardData.currencyId, _randomService.RollAmount(_rewardData.min, _rewardData.max))] : this.PayNothing();

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed) => throw new NotImplementedException();
}

public class CurrencyRewardData : ICurrencyRewardData
{
    [Data, ReadOnly] protected string _id = "";
    [Data, GuidReference(typeof(ICurrencyData))] protected string _currencyId = "";
    [Data] protected double _min;
    [Data] protected double _max;

    public CurrencyRewardData() { }

    public CurrencyRewardData(string id, string currencyId, double min, double max)
    {
        _id = id;
        _currencyId = currencyId;
        _min = min;
        _max = max;
        // The exception goes to the log and is not thrown here, so the object still comes into
        // being with the bad range. CanClaim repeats the check, which also covers data built by
        // the constructor without arguments.
        if (min < 0 || min > max)
            VantorLog.LogException(new DataException($"Invalid amount in {nameof(CurrencyRewardData)} min: {min}, max: {max}"));
    }

    public string id => _id;
    public string currencyId => _currencyId;
    public double min => _min;
    public double max => _max;

    public virtual IEntity CreateEntity(string instanceId) => new CurrencyReward(instanceId, _id);
}

[GuidReferenceable(typeof(IRewardData))]
public class CurrencyRewardDataAsset : RewardDataAsset<CurrencyRewardData>;
