namespace Nerith.Offers;

/// <summary>What an offer waits for. It keeps no record: that it was met is saved by the offer.</summary>
public interface IOfferCondition : IEntity, IInjectable
{
    /// <summary>Raised once; then it stops listening.</summary>
    event Action? OnOfferConditionMetAction;
    /// <summary>Does nothing while it listens. What is already so is met within the call.</summary>
    void SubscribeListeners();
}
