namespace Platform;

/// <summary>What the advertising network tells the game. The reward may come before the closing or after it.</summary>
public interface IAdNetworkListener
{
    void OnAvailabilityChanged(bool isAvailable);
    void OnOpened(AdInfo? ad);
    void OnImpression(AdInfo ad);
    void OnClicked();
    void OnRewarded();
    void OnClosed();
    /// <summary>It never opened.</summary>
    void OnShowFailed(string description);
}
