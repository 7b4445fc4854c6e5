using Engine.Core;
using Vantor.Implementation.Offers;

namespace Nerith.Offers;

public interface IIAPOfferData : IOfferData
{
    /// <summary>The <see cref="IAPItem.friendlyID"/> of its product.</summary>
    string IAPName { get; }
}

public class IAPOfferData : OfferData, IIAPOfferData
{
    [Data] string _iapName = "";

    public string IAPName => _iapName;

    public override IEntity CreateEntity(string instanceId) => new IAPOffer(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferData))]
public class IAPOfferDataAsset : OfferDataAsset<IAPOfferData>;

/// <summary>The same as a backend would send it. None does.</summary>
[Unused]
public class OfferDataJson
{
    public string? id;
    public bool isContentSpecific;
    public string[]? rewardIds;
    public string? iapName, startDate, endDate;
}
