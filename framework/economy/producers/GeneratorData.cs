/*
 * Holds the fixed definition of a generator: prices, payout, unit cost growth and modifier
 * amounts. GeneratorEntityData ties it together by id, pointing to the balance data, the general
 * data and the sequence of unit targets, and it creates both the entity and its saved data.
 * GeneratorEntity follows those ids when it is injected. The asset classes at the end wrap each
 * kind of data and add nothing of their own.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>
/// GeneratorEntity also hands this object out as its modifierDataCollection, so it serves both as
/// price list and as the source of the generator's own modifier amounts.
/// </summary>
public class GeneratorBalanceData : BaseCollectorBalanceData, IGeneratorBalanceData
{
    /// <summary>The shortest time between two automatic collections, in milliseconds.</summary>
    public const long MIN_UPDATE_INTERVAL = 500;

    /// <summary>
    /// A balance equal to this is enough, since MeetsAutomationCosts compares with &gt;=.
    /// </summary>
    [Data] double _costToAutomate;
    [Data, GuidReference(typeof(ICurrencyData))] string _automateCurrencyId = "";
    [Data] UpgradeableCurrencyRequirement[] _upgradeableCurrencyAutomationRequirements = [];
    /// <summary>
    /// The price of a further unit starts from this and never loses it: the ramping coefficient
    /// drives an extra part that is added on top.
    /// </summary>
    [Data] double _baseGeneratorUnitCost;
    [Data, GuidReference(typeof(ICurrencyData))] string _generatorUnitCurrencyId = "";
    /// <summary>The factor by which the price of a unit grows with each one owned.</summary>
    [Data] double _rampingCoefficient;
    /// <summary>Each holds an amount for every number of unit targets passed; the first, for none, never counts.</summary>
    [Data] ModifierData[] _modifierDatas = [];

    public GeneratorBalanceData() { }

    public GeneratorBalanceData(string id, double costToBuy, string buyCurrencyId, UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements,
        double costToAutomate, string automateCurrencyId, UpgradeableCurrencyRequirement[] upgradeableCurrencyAutomationRequirements,
        double basePayoutAmount, string payoutEntityId, double baseGeneratorUnitCost, string generatorUnitCurrencyId, double rampingCoefficient,
        float baseDurationInSeconds, params ModifierData[] modifierData)
        : base(id, costToBuy, buyCurrencyId, upgradeableCurrencyBuyRequirements, basePayoutAmount, baseDurationInSeconds, payoutEntityId)
    {
        // This check only logs; the values are stored all the same. An object made with the
        // parameterless constructor does not pass through it.
        if (baseGeneratorUnitCost <= 0)
            VantorLog.LogException(new DataException("baseGeneratorUnitCost must be greater than 0 in GeneratorBalanceData with id " + id));
        _costToAutomate = costToAutomate;
        _automateCurrencyId = automateCurrencyId;
        _upgradeableCurrencyAutomationRequirements = upgradeableCurrencyAutomationRequirements;
        _baseGeneratorUnitCost = baseGeneratorUnitCost;
        _generatorUnitCurrencyId = generatorUnitCurrencyId;
        _rampingCoefficient = rampingCoefficient;
        // Keeps the caller's array itself, not a copy, so later changes to that array show up
        // here.
        _modifierDatas = modifierData;
    }

    public virtual double costToAutomate => _costToAutomate;
    public virtual string automateCurrencyId => _automateCurrencyId;
    public virtual UpgradeableCurrencyRequirement[] upgradeableCurrencyAutomationRequirements => _upgradeableCurrencyAutomationRequirements;
    public virtual double baseGeneratorUnitCost => _baseGeneratorUnitCost;
    public virtual string generatorUnitCurrencyId => _generatorUnitCurrencyId;
    public virtual double rampingCoefficient => _rampingCoefficient;
    /// <summary>
    /// Returns the stored ModifierData array under its interface type. Writing an element of
    /// another class into it throws an ArrayTypeMismatchException.
    /// </summary>
    public virtual IModifierData[] modifierDatas => _modifierDatas;
}

public class GeneratorData : BaseCollectorData, IGeneratorData
{
    public GeneratorData() { }
    public GeneratorData(string id, params string[] associatedCurrencyIds) : base(id, associatedCurrencyIds) { }
}

public class GeneratorEntityData : BaseCollectorEntityData, IGeneratorEntityData
{
    /// <summary>
    /// These three ids are looked up in GeneratorEntity.Inject, which reads them through dataId,
    /// balanceDataId and unitTargetSequenceId.
    /// </summary>
    [Data, GuidReference(typeof(IGeneratorData))] string _generatorDataId = "";
    [Data, GuidReference(typeof(IGeneratorBalanceData))] string _generatorBalanceId = "";
    [Data, GuidReference(typeof(IGeneratorUnitTargetSequenceData))] string _generatorUnitTargetSequenceId = "";

    public GeneratorEntityData() { }

    public GeneratorEntityData(string id, bool isContentSpecific, string generatorDataId, string generatorBalanceId, string generatorUnitTargetSequenceId)
        : base(id, isContentSpecific)
    {
        _generatorDataId = generatorDataId;
        _generatorBalanceId = generatorBalanceId;
        _generatorUnitTargetSequenceId = generatorUnitTargetSequenceId;
    }

    public override string dataId => _generatorDataId;
    public override string balanceDataId => _generatorBalanceId;
    public virtual string unitTargetSequenceId => _generatorUnitTargetSequenceId;
    /// <summary>
    /// The entity finds its static data by id but its saved data by instanceId, so instances of one
    /// definition share prices while each can keep its own units and progress.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new GeneratorEntity(instanceId, id);
    public override ISavedData CreateSavedData(string savedId) => new GeneratorEntitySavedData(savedId);
}

/// <summary>
/// The interface named in the attribute is the one _generatorBalanceId refers to in its
/// GuidReference; the two have to stay the same. This holds for the two assets below and their id
/// fields as well.
/// </summary>
[GuidReferenceable(typeof(IGeneratorBalanceData))]
public class GeneratorBalanceDataAsset : BaseCollectorBalanceDataAsset<GeneratorBalanceData>;

[GuidReferenceable(typeof(IGeneratorData))]
public class GeneratorDataAsset : StaticDataAsset<GeneratorData>;

[GuidReferenceable(typeof(IGeneratorEntityData))]
public class GeneratorEntityDataAsset : StaticDataAsset<GeneratorEntityData>;
