/*
 * Reacts to the login service, the save retriever and the selection panel, and takes the cloud
 * state from Connected to Enabled. After a successful connection it fetches the cloud save's
 * version, then its summary, and shows the selection panel if there is a summary. Without one, or
 * for a new user, the local save is adopted unasked. Each load picks up a choice left open or a
 * lost link, and a failed connection may be tried again once network and backend are back. Inject
 * subscribes and Cleanup must undo it.
 */
using Nerith.CloudSaves.UserAuthentication;
using Scripts.NerithVantor.Actions;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Nerith.CloudSaves;

/// <summary>Leads from a sign-in to cloud saves being on. Where the cloud has a save too, the player says which one stays.</summary>
public class CloudSaveFirstTimeLoginManager : ICloudSaveUtility
{
    const string _connectedKey = "UI/SettingsPanel/Connected";
    const string SignedOutKey = "UI/CloudSaveSelectionPanel/SignedOut";
    const int LastEpisodeWithoutBundles = 5;

    CloudSaveSelectionPanel? _cloudSaveSelectionPanel;
    ICloudSaveService _cloudSaveService;
    IUserLoginService? _userLoginService;
    IActionService _actionService;
    ISerializer _serializer;
    CloudUserPrefRetriever? retriever;
    ActionListeners? listeners;
    /// <summary>The version of the copy that the player is shown. A later one is not turned down with it.</summary>
    string? offeredVersion;

    static T? Panel<T>() where T : class, IPanel => PanelManager.Instance?.GetPanel<T>();

    /// <summary>
    /// Connected means linked, with no save chosen yet. Enable ends that state, which is how late
    /// replies are recognised.
    /// </summary>
    static bool AwaitsChoice => Utils.CloudSaves.GetState() == CloudState.Connected;

    public void Inject(IResolver resolver)
    {
        _cloudSaveService = resolver.Resolve<ICloudSaveService>();
        _userLoginService = resolver.Resolve<IUserLoginService>();
        _actionService = resolver.Resolve<IActionService>();
        _serializer = resolver.Resolve<ISerializer>();
        retriever = _cloudSaveService.Retriever;
        retriever?.LastSaveVersion.Complete += OnVersionRetrieved;
        retriever?.SaveSelection.Complete += OnLastSaveRetrieved;
        _userLoginService.SubscribeOnAuthenticationComplete(OnAuthenticationComplete);
        _userLoginService.SubscribeOnManualAuthenticationComplete(OnFirstTimeUserAuthenticationComplete);
        _userLoginService.SubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    /// <summary>
    /// The handlers are removed before the fields are cleared: on a null field the conditional
    /// removals would do nothing and the handlers would stay attached.
    /// </summary>
    public void Cleanup()
    {
        listeners?.Stop();
        _userLoginService?.UnsubscribeOnAuthenticationComplete(OnAuthenticationComplete);
        _userLoginService?.UnsubscribeOnManualAuthenticationComplete(OnFirstTimeUserAuthenticationComplete);
        _userLoginService?.UnsubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        retriever?.LastSaveVersion.Complete -= OnVersionRetrieved;
        retriever?.SaveSelection.Complete -= OnLastSaveRetrieved;
        _cloudSaveSelectionPanel?.CloudSaveSelected -= OnCloudSaveSelected;
        _cloudSaveSelectionPanel?.LocalSaveSelected -= OnLocalSaveSelected;
        _cloudSaveSelectionPanel?.SignOutSelected -= OnSignOutSelected;
        StopWaitingForBackend();
        _userLoginService = null;
        retriever = null;
        _cloudSaveSelectionPanel = null;
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        InitialiseLoginFlowPanels();
        HandleCloudStateOnAsyncLoad();
    }

    void InitialiseLoginFlowPanels()
    {
        // Later loads stop here, so the handlers are attached once. If the panel was not found,
        // the field is still null and the next load looks again.
        if (_cloudSaveSelectionPanel is not null) return;
        _cloudSaveSelectionPanel = Panel<CloudSaveSelectionPanel>();
        _cloudSaveSelectionPanel?.CloudSaveSelected += OnCloudSaveSelected;
        _cloudSaveSelectionPanel?.LocalSaveSelected += OnLocalSaveSelected;
        _cloudSaveSelectionPanel?.SignOutSelected += OnSignOutSelected;
    }

    void HandleCloudStateOnAsyncLoad()
    {
        CloudSyncState.CheckLink();
        if (!AwaitsChoice && !CloudSyncState.IsLinkLost) return;
        // The start signs in only where cloud saves are on, and the save that is chosen here can't be sent without it.
        _userLoginService!.AttemptDeviceAuthentication();
        // Only an open choice is resumed here. A lost link goes on in OnAuthenticationComplete,
        // once the sign-in has succeeded.
        if (AwaitsChoice) retriever?.LastSaveVersion.StartResponse();
    }

    /// <summary>A lost link is made again under the name of before, and all goes on as after a first sign-in.</summary>
    void OnAuthenticationComplete(bool success)
    {
        // Only the account whose ID was saved is linked again; a sign-in under another name does
        // not restore the link.
        if (success && CloudSyncState.IsLinkLost && _userLoginService!.IsDeviceAuthenticatedWithSavedUserID()) _userLoginService.AttemptDeviceConnection();
    }

    void OnFirstTimeUserAuthenticationComplete(bool success)
    {
        if (!success) Panel<CloudConnectionFailedPanel>()?.ShowAuthenticationFailed();
    }

    /// <summary>
    /// Sorts the answer of the backend. A failure is reported, a session with saves disabled shows
    /// its own popup, a new user keeps the local save, and anyone else has the cloud's version
    /// fetched, which leads on to the summary.
    /// </summary>
    void OnQvNetConnectionComplete(QvNetLoginResponse response)
    {
        // Comes first so that repeated failures leave one network handler attached, not one for
        // each attempt.
        StopWaitingForBackend();
        if (response == QvNetLoginResponse.UNSUCCESSFUL)
        {
            Panel<CloudConnectionFailedPanel>()?.ShowConnectionFailed();
            // Authenticated means that the sign-in holds and just the backend link is missing, so
            // a returning network is reason enough to try again.
            if (Utils.CloudSaves.GetState() == CloudState.Authenticated) Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
        }
        else if (_cloudSaveService.Disabler is { SavesDisabledForSession: true })
        {
            // Nothing is fetched in this session; the next start goes on from here.
            _actionService.Dispatch<ShowCloudSaveDisablePopupAction>();
        }
        else if (response == QvNetLoginResponse.FIRST_TIME_NEW_USER)
        {
            // Clears what an earlier attempt may have left, as a new user has been offered no
            // copy.
            offeredVersion = null;
            AdoptLocalSave();
        }
        else retriever?.LastSaveVersion.StartResponse();
    }

    /// <summary>The version is fetched before the summary: a save that arrives between the two then counts as one that the player has not seen.</summary>
    void OnVersionRetrieved(CloudRetrieverResult result)
    {
        if (!MayGoOnAfter(result)) return;
        offeredVersion = retriever!.LastSaveVersion.UserPref?.Value;
        retriever.SaveSelection.StartResponse();
    }

    void OnLastSaveRetrieved(CloudRetrieverResult result)
    {
        if (!MayGoOnAfter(result)) return;
        // No summary after a successful reply means that there is nothing to choose between.
        if (retriever!.SaveSelection.UserPref is not { } summary)
        {
            AdoptLocalSave();
            return;
        }
        HideConnectPanel();
        QvPlayerPrefs.SetBool(Utils.Prefs.CloudLastLoadedEpisodeNeedsBundles, CloudSaveEpisodeNeedsBundles());
        _cloudSaveSelectionPanel?.DisplayPanel(summary);
    }

    /// <summary>A failure says nothing about the cloud's save, and a late reply must not ask what is answered.</summary>
    bool MayGoOnAfter(CloudRetrieverResult result)
    {
        if (!AwaitsChoice) return false;
        CloudExtensions.HandleFailedResult(result, _cloudSaveService.Disabler!);
        return !CloudExtensions.IsFailure(result);
    }

    /// <summary>
    /// Episode "5" gives false and "6" gives true. An episode that is not a number gives false as
    /// well.
    /// </summary>
    bool CloudSaveEpisodeNeedsBundles() =>
        int.TryParse(SaveSelectionData.Of(CloudPlayerPrefs.GetStringArrayValues(retriever!.SaveSelection.UserPref)).episode, out var episode)
        && episode > LastEpisodeWithoutBundles;

    /// <summary>The player may have opened the panel again while the backend took its time.</summary>
    static void HideConnectPanel()
    {
        if (Panel<CloudConnectGamePanel>() is { } panel && PanelManager.Instance!.GetActivePanels().Contains(panel)) panel.Hide();
    }

    /// <summary>
    /// Used where the player was not asked, hence the plain message; OnLocalSaveSelected does the
    /// same setup but ends with the confirmation panel.
    /// </summary>
    void AdoptLocalSave()
    {
        HideConnectPanel();
        SetupCloudSavesUsingLocalSave();
        GenericPopupPanel.ShowPanel(_connectedKey, null, PanelBackButtonAction.Close);
    }

    void SetupCloudSavesUsingLocalSave()
    {
        // Should the upload fail, the next start must not take the copy that was turned down for a newer one.
        CloudSyncState.SetKnownVersion(offeredVersion);
        CloudSyncState.NoteSaveKept(_serializer);
        CloudSyncState.NoteProgress();
        Utils.CloudSaves.UserCompletedForceCloudLoad();
        // From here AwaitsChoice is false, so a version or summary that still arrives is dropped.
        // The upload follows once the state is set.
        Enable();
        _cloudSaveService.AttemptForceSave();
    }

    static void Enable()
    {
        Utils.CloudSaves.SetState(CloudState.Enabled);
        QvPlayerPrefs.Save();
    }

    void OnLocalSaveSelected()
    {
        SetupCloudSavesUsingLocalSave();
        Confirm(cloudSelected: false)?.Show(PanelBackButtonAction.Close);
    }

    /// <summary>
    /// Nothing is downloaded here. The need for a cloud load is noted first, and closing the
    /// confirmation loads the downloader scene.
    /// </summary>
    void OnCloudSaveSelected()
    {
        CloudSyncState.Settle(CloudSyncState.Now);
        Utils.CloudSaves.SetUserRequiresForceCloudLoad();
        Enable();
        Confirm(cloudSelected: true)?.Show(() => LoadingScreenManager.Instance!.LoadSceneClean(Utils.Constants.SCENE_DATA_DOWNLOADER), PanelBackButtonAction.Close);
    }

    void OnSignOutSelected() => _userLoginService!.AttemptSignOut(success =>
    {
        if (success)
        {
            _cloudSaveSelectionPanel?.Close();
            GenericPopupPanel.ShowPanel(SignedOutKey, null, PanelBackButtonAction.Close);
            return;
        }
        // After a failed sign-out the panel stays open and must take input again, since the choice
        // between the saves is still due.
        _cloudSaveSelectionPanel?.SetInteractable(true);
        Panel<CloudConnectionFailedPanel>()?.ShowConnectionFailed();
    });

    /// <summary>
    /// Closes the selection panel and prepares the confirmation for the chosen side. The caller
    /// shows it, because only the cloud choice has something to do afterwards.
    /// </summary>
    CloudSaveSelectionConfirmationPanel? Confirm(bool cloudSelected)
    {
        _cloudSaveSelectionPanel!.Close();
        var confirmation = Panel<CloudSaveSelectionConfirmationPanel>();
        confirmation?.ConfigurePanel(cloudSelected);
        return confirmation;
    }

    /// <summary>
    /// A network that is back does not mean that the backend is ready. If it is initialised the
    /// link is tried at once, otherwise OnQvNetInitialised takes over the wait.
    /// </summary>
    void OnConnectionStatusChanged(bool connected)
    {
        if (!connected) return;
        StopWaitingForBackend();
        if (NerithQvNetManager.QvNetInitialised) _userLoginService!.AttemptDeviceConnection();
        else NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
    }

    void OnQvNetInitialised(bool success)
    {
        // A failed start keeps the handler attached, so a later success is still heard.
        if (!success) return;
        StopWaitingForBackend();
        _userLoginService!.AttemptDeviceConnection();
    }

    /// <summary>
    /// Removing a handler that is not attached does nothing, so this may be called in any state.
    /// </summary>
    void StopWaitingForBackend()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
    }
}
