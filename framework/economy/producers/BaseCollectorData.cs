/*
 * Describes a producer in static records: one holds what it costs and pays, one the identity that
 * modifiers see, and one joins them by id and creates the entity with its saved data.
 * BaseCollectorEntity.Inject resolves the joining record first and follows dataId and
 * balanceDataId to the other two. The properties only read, so progress is kept in the saved data
 * and not here.
 */
using Engine.Core;

namespace Vantor.Implementation;

public abstract class BaseCollectorBalanceData : IBaseCollectorBalanceData
{
    /// <summary>The shortest cycle, in milliseconds.</summary>
    public const long MIN_DURATION = 1;

    [Data, ReadOnly] string _id = "";
    [Data] double _costToBuy;
    [Data, GuidReference(typeof(ICurrencyData))] string _buyCurrencyId = "";
    [Data] UpgradeableCurrencyRequirement[] _upgradeableCurrencyBuyRequirements = [];
    /// <summary>Payout of a cycle, before units and modifiers.</summary>
    [Data] double _basePayoutAmount;
    /// <summary>
    /// The f makes this a float division: 1 / 1000f is 0.001 seconds, or one millisecond, while
    /// whole numbers would give 0.
    /// </summary>
    [Data] float _baseDurationInSeconds = MIN_DURATION / 1000f;
    [Data, GuidReference(typeof(IPayoutEntityData))] string _payoutEntityId = "";

    protected BaseCollectorBalanceData() { }

    protected BaseCollectorBalanceData(string id, double costToBuy, string buyCurrencyId,
        UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements, double basePayoutAmount, float baseDurationInSeconds, string payoutEntityId)
    {
        _id = id;
        _costToBuy = costToBuy;
        _buyCurrencyId = buyCurrencyId;
        _upgradeableCurrencyBuyRequirements = upgradeableCurrencyBuyRequirements;
        _basePayoutAmount = basePayoutAmount;
        _baseDurationInSeconds = baseDurationInSeconds;
        _payoutEntityId = payoutEntityId;
    }

    public virtual string id => _id;
    public virtual double costToBuy => _costToBuy;
    public virtual string buyCurrencyId => _buyCurrencyId;
    public virtual UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements => _upgradeableCurrencyBuyRequirements;
    public virtual double basePayoutAmount => _basePayoutAmount;
    public virtual string payoutEntityId => _payoutEntityId;
    /// <summary>
    /// Stored in seconds but read in milliseconds, so 2.5 becomes 2500. The shortest cycle is not
    /// enforced here; BaseCollectorEntity.GetDuration does that after the modifiers.
    /// </summary>
    public virtual long baseDuration => TimerUtil.SecondsToMilliseconds(_baseDurationInSeconds);
}

public abstract class BaseCollectorBalanceDataAsset<T> : StaticDataAsset<T> where T : BaseCollectorBalanceData;

/// <summary>The record by which modifiers and cards know a producer.</summary>
public abstract class BaseCollectorData : IBaseCollectorData
{
    [Data, ReadOnly] string _id = "";
    /// <summary>
    /// A purchase makes these currencies available and obtained, see BuyBaseCollectorStateAction;
    /// an empty list unlocks none.
    /// </summary>
    [Data, GuidReference(typeof(IUpgradeableCurrencyData))] string[] _associatedCurrencyIds = [];

    protected BaseCollectorData() { }

    protected BaseCollectorData(string id, params string[] associatedCurrencyIds)
    {
        _id = id;
        _associatedCurrencyIds = associatedCurrencyIds;
    }

    public virtual string id => _id;
    /// <summary>
    /// One id serves both as the key of the record and as the name for modifiers, so changing it
    /// changes both.
    /// </summary>
    public virtual string modifiableId => _id;
    public virtual string[] associatedUpgradeableCurrencyIds => _associatedCurrencyIds;
}

/// <summary>Joins the records that make up a producer.</summary>
public abstract class BaseCollectorEntityData : IBaseCollectorEntityData
{
    [Data, ReadOnly] string _id = "";
    [Data] bool _isContentSpecific;

    protected BaseCollectorEntityData() { }

    protected BaseCollectorEntityData(string id, bool isContentSpecific)
    {
        _id = id;
        _isContentSpecific = isContentSpecific;
    }

    public virtual string id => _id;
    public virtual bool isContentSpecific => _isContentSpecific;
    public abstract string dataId { get; }
    public abstract string balanceDataId { get; }
    public abstract IEntity CreateEntity(string instanceId);
    public abstract ISavedData CreateSavedData(string savedId);
}
