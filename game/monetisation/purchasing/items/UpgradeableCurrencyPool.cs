/*
 * Keeps a list of upgradeable currencies as a record, with an entity around it. The record's
 * CreateEntity passes on its id, Inject uses that id to resolve the record, and Cleanup lets it
 * go. The entity has no logic of its own: whoever draws from the pool reads the ids through
 * upgradeableCurrencyPoolData.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The cards from which the store draws during one stage.</summary>
public interface IUpgradeableCurrencyPool : IEntity, IInjectable
{
    IUpgradeableCurrencyPoolData upgradeableCurrencyPoolData { get; }
}

public interface IUpgradeableCurrencyPoolData : IEntityData
{
    bool isContentSpecific { get; }
    string[] CurrencyIds { get; }
}

public class UpgradeableCurrencyPool(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IUpgradeableCurrencyPool
{
    IUpgradeableCurrencyPoolData _upgradeableCurrencyPoolData;

    /// <summary>
    /// Set only between Inject and Cleanup; before and after, it is null despite its type.
    /// </summary>
    public IUpgradeableCurrencyPoolData upgradeableCurrencyPoolData => _upgradeableCurrencyPoolData;

    public override void Inject(IResolver resolver) => _upgradeableCurrencyPoolData = resolver.Resolve<IUpgradeableCurrencyPoolData>(staticDataId)!;
    public override void Cleanup(IEntityLoaderService entityLoaderService) => _upgradeableCurrencyPoolData = null!;
}

public class UpgradeableCurrencyPoolData : IUpgradeableCurrencyPoolData
{
    [Data, ReadOnly] string _id = "";
    [Data] bool _isContentSpecific;
    /// <summary>
    /// Holds ids and not the currencies themselves, so a reader has to resolve them. It starts
    /// empty, never null.
    /// </summary>
    [Data, GuidReference(typeof(IUpgradeableCurrencyData))] string[] _currencyIds = [];

    public string id => _id;
    public bool isContentSpecific => _isContentSpecific;
    public string[] CurrencyIds => _currencyIds;

    /// <summary>
    /// The instance id names this one entity, while _id leads it back to the shared record.
    /// </summary>
    public IEntity CreateEntity(string instanceId) => new UpgradeableCurrencyPool(instanceId, _id);
}

public interface IUpgradeableCurrencyPoolDataAsset<out T> : IGuidReferenceableAsset<T> where T : IUpgradeableCurrencyPoolData;

[GuidReferenceable(typeof(IUpgradeableCurrencyPoolData))]
public class UpgradeableCurrencyPoolDataAsset : StaticDataAsset<UpgradeableCurrencyPoolData>, IUpgradeableCurrencyPoolDataAsset<UpgradeableCurrencyPoolData>;
