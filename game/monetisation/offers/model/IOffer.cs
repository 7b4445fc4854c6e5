namespace Nerith;

/// <summary>A bundle of rewards that can be bought once, for a while after its condition was met. All times are on the game clock.</summary>
public interface IOffer : IEntity, IInjectable
{
    IOfferSavedData OfferSavedData { get; }
    DateTime TriggerTime { get; }
    string[] RewardIds { get; }
    void AttemptPurchase();
    /// <summary>Whether the offer can be bought, as far as it can tell by itself; the service also knows of outings and chapters.</summary>
    bool IsAvailable();
    bool IsTriggered { get; }
    bool IsPurchased { get; }
    void SetTriggered();
    void SetShown();
    void SetPurchased();
    DateTime OfferEndTime { get; }
    DateTime OfferStartTime { get; }
    string GetCostString();
    /// <summary>Whether the offer runs between two dates, and not for some hours after its trigger.</summary>
    bool IsTimedOffer { get; }
    /// <summary>Looks for the condition again, which may have been loaded after the offer.</summary>
    void FindCondition();
}
