/*
 * Fills the settings panel and connects its keys. Inject does the wiring: it drops old listeners,
 * resolves the services, applies the sound state, binds the keys through Bind and listens for
 * login attempts. Initialise writes the player's id and the versions once, while OnShow refreshes
 * what may have changed since, such as the login text, the backend id and the cloud state.
 * RemoveListeners undoes the wiring with the help of the bindings list, both before a new
 * injection and at the end.
 */
using Corvelle.Services.PlayerID;
using Engine.Controls;
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;
using QvNet;

namespace Nerith;

/// <summary>Sound, help, the account and the numbers that support asks for. It keeps nothing: all that it shows is kept elsewhere.</summary>
public partial class SettingsPanel : Panel, IInjectable
{
    const string USER_ID = "User_Id", QVNET_USER_ID = "QvNet_User_Id", SERVICE_ID = "Service_Id", CLIENT_ID = "Client_id", ASSET_ID = "Asset_id";
    const string loginKey = "UI/SettingsPanel/Login", logoutKey = "UI/SettingsPanel/Logout";
    const string AssetBundleVersionNoDownload = "0.0.0.0";

    /// <summary>A key without an address is hidden.</summary>
    public string PrivacyPolicyURL = "", TermsOfServiceURL = "", FacebookURL = "", TwitterURL = "", InstaURL = "", TikTokURL = "", RedditURL = "",
        MoreGamesAndroidURL = "";

    [Data] PushButton helpButton, rateUsButton, creditsButton, copyButton;
    [Data] PushButton privacyButton, tosButton, moreGamesButton, faceBookButton, twitterButton, instagramButton, tikTokButton, redditButton;
    /// <summary>Holds the keys of the social networks, and goes when they all do.</summary>
    [Data] SceneObject visitArea;
    /// <summary>These never work, so a scene may leave them out.</summary>
    [Data] PushButton? faceBookLoginButton, newsButton, dailyRewardsButton, loginButton, signUpButton;
    [Data] LocalisedText? faceBookLoginButtonLocalize;
    [Data] LocalisedText copyLocalize;
    [Data] Colour tintColor, defaultTextColor;
    [Data] TermParameters userIDLoc, qvNetUserIDLoc, gameServiceLoc, clientVersionLoc, assetVersionLoc;

    /// <summary>
    /// Holds each key with the very delegate it was given. BindLinks makes new lambdas on each
    /// call, which could not be taken off again without this list.
    /// </summary>
    readonly List<(PushButton Button, Action Click)> bindings = [];
    IFacebookService? _facebookService;

    public static string AssetBundleVersion => QvPlayerPrefs.GetString(Utils.Prefs.AssetBundleVersion) is { Length: > 0 } bundles
        ? $"{Utils.Version.Version3}.{bundles}" : AssetBundleVersionNoDownload;

    public void Inject(IResolver resolver)
    {
        // A reset injects the panel again.
        RemoveListeners();
        _facebookService = resolver.Resolve<IFacebookService>();
        // This service is optional: asking first leaves the field null when it can't be resolved,
        // which IsStalled allows for.
        _cloudSaveService = resolver.CanResolve<ICloudSaveService>() ? resolver.Resolve<ICloudSaveService>() : null;
        ConfigureAudioSettings();
        SetButtonsNotYetFunctional();
        // Comes after the services are resolved, because it ends by drawing the cloud state, which
        // reads _cloudSaveService.
        SetupButtonActions();
        UpdateCloudSaveButtonLocalization();
        _facebookService.OnLoginAttempt += OnFaceBookLoginAttempt;
    }

    protected override void Initialise()
    {
        base.Initialise();
        // Set once here, unlike the backend id, which OnShow reads again because the user may be
        // known only later.
        userIDLoc[USER_ID] = PlayerID.GetPlayerID();
        clientVersionLoc[CLIENT_ID] = Utils.Version.Version4;
        assetVersionLoc[ASSET_ID] = AssetBundleVersion;
    }

    protected override void Deinitialise()
    {
        base.Deinitialise();
        RemoveListeners();
    }

    void RemoveListeners()
    {
        // At the first injection nothing is bound yet, so the loop does nothing and the null
        // service below is skipped.
        foreach (var (button, click) in bindings) button.onClickActions.Remove(click);
        bindings.Clear();
        _facebookService?.OnLoginAttempt -= OnFaceBookLoginAttempt;
        RemoveCloudSaveStateListener();
    }

    protected override void OnShow()
    {
        base.OnShow();
        AddCloudSaveStateListener();
        FaceBookTextUpdate(_facebookService is { IsLoggedIn: true });
        QvNetConnectionTextUpdate();
        UpdateCloudSaveButtons();
        copyLocalize.Term = "UI/SettingsPanel/Copy";
    }

    protected override void OnHide()
    {
        base.OnHide();
        RemoveCloudSaveStateListener();
    }

    void SetButtonsNotYetFunctional()
    {
        foreach (var button in new[] { faceBookLoginButton, newsButton, dailyRewardsButton, loginButton, signUpButton }) SetButtonInteractable(button, false);
    }

    void SetupButtonActions()
    {
        Bind(muteMusicButton, MuteMusic);
        Bind(muteAudioButton, MuteSFX);
        Bind(copyButton, CopyPlayerIDToClipboard);
        Bind(faceBookLoginButton, OnFaceBookLoginClicked);
        Bind(helpButton, OnSupportPressed);
        Bind(rateUsButton, OnRateUsPressed);
        Bind(creditsButton, OnCreditsPressed);
        BindLinks((privacyButton, PrivacyPolicyURL), (tosButton, TermsOfServiceURL), (moreGamesButton, MoreGamesAndroidURL));
        visitArea.SetActive(BindLinks((faceBookButton, FacebookURL), (twitterButton, TwitterURL), (instagramButton, InstaURL), (tikTokButton, TikTokURL),
            (redditButton, RedditURL)));
        SetButtonInteractable(rateUsButton, FeatureConfiguration.IsFeatureActive<RateUsFeatureConfiguration>());
        SetUpCloudSaveButtons();
    }

    void Bind(PushButton? button, Action click)
    {
        // Keys that a scene leaves out are neither bound nor listed.
        if (button == null) return;
        button.onClickActions.Add(click);
        bindings.Add((button, click));
    }

    /// <returns>Whether any of them shows.</returns>
    bool BindLinks(params (PushButton Button, string Address)[] links)
    {
        foreach (var (button, address) in links)
        {
            button.Object.SetActive(address.Length > 0);
            // A key with an empty address is bound too, but stays hidden. Each lambda holds the
            // address from its own turn of the loop.
            Bind(button, () => App.OpenAddress(address));
        }
        return Array.Exists(links, link => link.Address.Length > 0);
    }

    static void Open<T>() where T : class, IPanel => PanelManager.Instance?.ShowPanel<T>(clearActive: false);

    void SetButtonInteractable(PushButton? button, bool interactable)
    {
        if (button == null) return;
        button.Interactable = interactable;
        // Inactive children are coloured too, so that one shown later already has the right tint.
        foreach (var image in button.InChildren<Image>(inactive: true)) image.Colour = interactable ? Colour.White : tintColor;
        // Only the first label found is coloured, and a key without a label is passed over.
        if (button.InChildren<Label>(inactive: true) is [var text, ..]) text.Colour = interactable ? defaultTextColor : tintColor;
    }

    static void OnSupportPressed() => Open<SupportPanel>();
    static void OnRateUsPressed() => Open<RateUsPromptPanel>();
    static void OnCreditsPressed() => Open<CreditsPanel>();
    /// <summary>
    /// The service is set by now: this handler is bound only in Inject, after _facebookService was
    /// resolved.
    /// </summary>
    void OnFaceBookLoginClicked() => FacebookLoginPanel.ShowLoginOrLogout(_facebookService!);
    /// <summary>
    /// Goes by the result and not by IsLoggedIn. When linking fails, FacebookService reports false
    /// before it logs out, so IsLoggedIn could still be true at this moment.
    /// </summary>
    void OnFaceBookLoginAttempt(bool success) => FaceBookTextUpdate(success);
    void FaceBookTextUpdate(bool loggedIn) => faceBookLoginButtonLocalize?.Term = loggedIn ? logoutKey : loginKey;

    /// <summary>The last id that was known stays while there is no user.</summary>
    void QvNetConnectionTextUpdate() =>
        qvNetUserIDLoc[QVNET_USER_ID] = QvNetAPI.User?.UserId is { Length: > 0 } id ? id : qvNetUserIDLoc[QVNET_USER_ID] ?? "";

    void CopyPlayerIDToClipboard()
    {
        // Takes the ids as the panel holds them. With no backend id known, the second line reads
        // "Connection ID: None".
        App.Clipboard = $"User ID: {OrNone(userIDLoc[USER_ID])}{Environment.NewLine}Connection ID: {OrNone(qvNetUserIDLoc[QVNET_USER_ID])}";
        // Stays until the next OnShow puts the Copy term back.
        copyLocalize.Term = "UI/SettingsPanel/Copied";

        static string OrNone(string? id) => string.IsNullOrEmpty(id) ? "None" : id;
    }
}
