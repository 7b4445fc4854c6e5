/*
 * Declares the static data behind the offer conditions and the asset type that stores it.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

public interface IOfferConditionData : IEntityData;

public abstract class OfferConditionData : IOfferConditionData
{
    [Data, ReadOnly] protected string _id = "";

    public string id => _id;

    /// <summary>
    /// Implementations pass on the data's own id, by which the new condition finds this data in
    /// Inject.
    /// </summary>
    public abstract IEntity CreateEntity(string instanceId);
}

public interface IOfferConditionDataAsset<out T> : IGuidReferenceableAsset<T> where T : IOfferConditionData;

public abstract class OfferConditionDataAsset<T> : StaticDataAsset<T>, IOfferConditionDataAsset<T> where T : IOfferConditionData;
