namespace Nerith.Offers;

/// <summary>The condition that an offer waits for. It keeps no record: the offer saves that it was met.</summary>
public interface IOfferCondition : IEntity, IInjectable
{
    /// <summary>Raised once; then it stops listening.</summary>
    event Action? OnOfferConditionMetAction;
    /// <summary>Does nothing while it listens. A condition that holds already is met within the call.</summary>
    void SubscribeListeners();
}
