namespace Platform;

/// <summary>Hears the advertising network's news. The reward may come before the closing or after it.</summary>
public interface IAdNetworkListener
{
    void OnAvailabilityChanged(bool isAvailable);
    void OnOpened(AdInfo? ad);
    void OnImpression(AdInfo ad);
    void OnClicked();
    void OnRewarded();
    void OnClosed();
    /// <summary>The advertisement never opened.</summary>
    void OnShowFailed(string description);
}
