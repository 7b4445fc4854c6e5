namespace Nerith;

public interface IOfferSavedData : ISavedData, IInjectable
{
    bool Triggered { get; }
    /// <summary>Its panel has been open, and no longer opens by itself.</summary>
    bool Shown { get; }
    bool Purchased { get; }
    DateTime TriggerTime { get; }
    void SetPurchased();
    void SetTriggered();
    void SetShown();
}
