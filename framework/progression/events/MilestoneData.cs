/*
 * Describes a milestone by its id, its currency and its target amount, and creates the entity and
 * the saved data that belong to it.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class MilestoneData : IMilestoneData
{
    [Data, ReadOnly] string _id = "";
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = "";
    [Data] double _targetAmount;

    public MilestoneData()
    {
    }

    public MilestoneData(string id, string currencyId, double targetAmount)
    {
        _id = id;
        _currencyId = currencyId;
        _targetAmount = targetAmount;
        // An amount of 0 or less is logged but not thrown, so the object is still created with
        // that amount.
        if (targetAmount <= 0)
            VantorLog.LogException(new DataException($"{nameof(targetAmount)}: {targetAmount} is <= 0"));
    }

    public virtual string id => _id;
    public virtual string currencyId => _currencyId;
    public virtual double targetAmount => _targetAmount;
    public virtual bool isContentSpecific => true;

    /// <summary>
    /// The entity gets both ids, because Milestone.Inject finds its data by the static id and its
    /// saved data by the instance id.
    /// </summary>
    public virtual IEntity CreateEntity(string instanceId) => new Milestone(instanceId, _id);
    public virtual ISavedData CreateSavedData(string instanceId) => new MilestoneSavedData(instanceId);
}

[GuidReferenceable(typeof(IMilestoneData))]
public class MilestoneDataAsset : StaticDataAsset<MilestoneData>, IMilestoneDataAsset<MilestoneData>;
