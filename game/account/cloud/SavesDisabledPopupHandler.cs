/*
 * Turns a switch-off of cloud saves into a popup with a fitting text. During play the disabling
 * action or an explicit request brings it up with its reason. A switch-off during the load phase
 * finds no listener, so the first completed load checks the disabler's flag instead. All three
 * ways end in DisplaySavesDisabledPopup.
 */
using Scripts.NerithVantor.Actions;
using Terms = Bellhaven.QvTranslation.Key.UI.CloudSaves;

namespace Nerith.CloudSaves;

/// <summary>Tells the player why cloud saves are off.</summary>
public class SavesDisabledPopupHandler : ICloudSaveUtility
{
    ICloudSaveService _cloudSaveService;
    ActionListeners? listeners;
    bool _firstLoad = true;

    public void Inject(IResolver resolver)
    {
        _cloudSaveService = resolver.Resolve<ICloudSaveService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<CloudSavesDisabledAction>(OnCloudSavesDisabled)
            .On<ShowCloudSaveDisablePopupAction>(OnShowCloudSaveDisablePopup);
        // New services bring a new load phase, whose switch-off would again go unheard.
        _firstLoad = true;
    }

    public void Cleanup() => listeners?.Stop();

    /// <summary>The load phase comes before anybody listens.</summary>
    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // The disabler keeps only a flag and not its reason, so this popup can show just the
        // general text.
        if (_firstLoad && _cloudSaveService.Disabler is { SavesDisabledForSession: true }) DisplaySavesDisabledPopup(DisableCloudSaveReason.Unknown);
        // Cleared whether or not a popup came up: from now on the action itself is heard, and a
        // later load would only repeat the news.
        _firstLoad = false;
    }

    static void OnCloudSavesDisabled(CloudSavesDisabledAction action) => DisplaySavesDisabledPopup(action.DisableCloudSaveReason);
    static void OnShowCloudSaveDisablePopup(ShowCloudSaveDisablePopupAction action) => DisplaySavesDisabledPopup(action.DisableCloudSaveReason);

    /// <summary>
    /// None, Unknown and Disabled share the general text, and UserIdMismatch pairs the connection
    /// title with a body of its own. Without a panel manager or panel, nothing is shown.
    /// </summary>
    static void DisplaySavesDisabledPopup(DisableCloudSaveReason reason)
    {
        var terms = new GenericPopupTermContainer { ButtonTerm = QvTranslation.Key.UI.Okay };
        (terms.TitleTerm, terms.DescriptionTerm) = reason switch
        {
            DisableCloudSaveReason.MoreThanOneDevice => (Terms.MoreThanOneDeviceTitle, Terms.MoreThanOneDeviceBody),
            DisableCloudSaveReason.NoInternetConnection => (Terms.ConnectionFailedTitle, Terms.ConnectionFailedBody),
            DisableCloudSaveReason.AuthenticationFailed => (Terms.AuthenticationFailedTitle, Terms.AuthenticationFailedBody),
            DisableCloudSaveReason.NotFound => (Terms.AccountNotFoundTitle, Terms.AccountNotFoundBody),
            DisableCloudSaveReason.UserIdMismatch => (Terms.ConnectionFailedTitle, Terms.MultipleUsersOneDevice),
            _ => (Terms.SavesDisabledTitle, Terms.SavesDisabledBody),
        };
        terms.LocalizationParameters[Utils.CloudSaves.ProviderKey] = Utils.CloudSaves.GetPlatformProvider();
        var popup = PanelManager.Instance?.GetPanel<GenericPopupPanel>();
        // Only with this reason do the button and the back key quit the game; otherwise the player
        // closes the popup and plays on without cloud saves.
        if (reason == DisableCloudSaveReason.MoreThanOneDevice) popup?.ShowPopup(terms, Utils.QuitApplication, PanelBackButtonAction.QuitGame);
        else popup?.ShowPopup(terms, null, PanelBackButtonAction.Close);
    }
}
