using QvNet.Models;

namespace Nerith;

/// <summary>The gifts that the backend has for players like this one. It asks after every load.</summary>
public interface ITargetedOffersService : IService, IInjectable
{
    List<TargetedOffer> AvailableTargetedOffers { get; }
    Action? OnAvailableTargetedOffersRefreshed { get; set; }
    /// <summary>Ignores an offer for as long as the backend serves it: the backend doesn't know who has had it.</summary>
    void IgnoreTargetedOffer(string offerId);
}
