namespace Nerith;

public interface IOfferSavedData : ISavedData, IInjectable
{
    bool Triggered { get; }
    /// <summary>Whether the offer's panel has been open. After that it no longer opens by itself.</summary>
    bool Shown { get; }
    bool Purchased { get; }
    DateTime TriggerTime { get; }
    void SetPurchased();
    void SetTriggered();
    void SetShown();
}
