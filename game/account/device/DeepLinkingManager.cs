/*
 * Keeps one address in a field, null until one is known, and each new address replaces it. The
 * launch address is read once in Initialise, and later ones come through the Activated event.
 */
using Platform;

namespace Nerith;

/// <summary>Remembers the last address by which the game was opened.</summary>
public class DeepLinkingManager : PersistentSingleton<DeepLinkingManager>
{
    string? deepLinkURL;

    public string? DeepLinkURL => deepLinkURL;

    protected override void Initialise()
    {
        base.Initialise();
        // Leaves the field as it is; only an override would notice this call.
        OnDeepLinkActivated(deepLinkURL);
        DeepLinks.Current.Activated += OnDeepLinkActivated;
        if (DeepLinks.Current.Address is { Length: > 0 } launchedWith) OnDeepLinkActivated(launchedWith);
    }

    protected override void Deinitialise()
    {
        DeepLinks.Current.Activated -= OnDeepLinkActivated;
        base.Deinitialise();
    }

    protected virtual void OnDeepLinkActivated(string? address) => deepLinkURL = address;
}
