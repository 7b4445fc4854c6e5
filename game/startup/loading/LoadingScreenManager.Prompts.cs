using System.Collections;
using AssetBundles;
using Engine.Core;
using Engine.Drawing;
using QvNet;

namespace Nerith;

// Asks the player when a load can't go on, and finds the way back from there.
partial class LoadingScreenManager
{
    [Data] Camera? loadingScreenCamera;
    [Data] float normalLoadingCameraDepth = CameraDepths.Loading, genericMessageDepthOverride = CameraDepths.LoadingBehindPrompt;
    /// <summary>Seconds for which the connection is awaited before the prompt comes back, and between two looks at it.</summary>
    [Data] float connectionCheckTimeout = 12, connectionRetryTime = 0.5f;

    /// <summary>The message that waits for the player's answer.</summary>
    GenericPopupTermContainer? message;
    GenericPopupPanel? popup;
    Action? popupClosed;

    /// <summary>Messages wait while the splash, the consent or a panel that ends the start has the screen.</summary>
    public bool HoldsPrompts { get; set; }
    public bool IsAsking => message is not null;

    static bool NetworkAssetBundlesReady => Utils.NetworkConnection.HasQvNetConnection && NerithQvNetManager.QvNetInitialised
        && QvNetAPI.User is not null && AssetLoadingController.Instance is { Initialised: true, ReInitializingFromConnectionChange: false };

    static bool ServerTimeReady => QvNetServerTime.Instance is { ServerTimeInitialized: true };
    static bool BundlesAndServerTimeInitialized => NetworkAssetBundlesReady && ServerTimeReady;

    /// <summary>The player leaves the last chapter that needs no download, and lacks bundles.</summary>
    public bool ShouldShowDownloadBundlesPrompt() =>
        downloadPromptRequiredOnAscend && !isFirstLoad && AssetLoadingController.Instance is { HasDownloadedAssetsPreviously: false };

    /// <summary>Covers the way to the next chapter.</summary>
    public void AscensionShow()
    {
        if (ShouldShowDownloadBundlesPrompt())
        {
            ShowDownloadRequiredPrompt();
            return;
        }
        isMainContent = true;
        Show();
        UpdateProgress(0, "");
    }

    public void ShowDownloadRequiredPrompt() => AskToReconnect(LoadingPrompts.DownloadRequired());

    public void ShowSeverUnavailablePrompt() => AskToReconnect(GenericPopupTermContainer.GetServerUnavailableTerms());

    public void HandleRetryDownloadPrompt() => ShowPopupDuringLoading(LoadingPrompts.DownloadFailed(), ReloadDownloader);

    /// <summary>Goes to the downloader with a manifest that is fetched anew: the old one may have been the trouble.</summary>
    public void ReloadDownloader()
    {
        AssetLoadingController.Instance!.SetCancelling(false);
        AssetLoadingController.Instance.ReInitialize();
        isFirstLoad = true;
        LoadScene(Utils.Constants.SCENE_DATA_DOWNLOADER);
    }

    /// <summary>Takes down the game, if one is running, and begins anew at that scene.</summary>
    public void LoadSceneClean(string sceneId)
    {
        CleanUp();
        if (_startup is NerithStartup startup && startup.IsAlive())
        {
            startup.CleanupVantorAndDownloadBundles();
            return;
        }
        AssetLoadingController.Instance!.ReInitialize();
        isFirstLoad = true;
        LoadScene(sceneId);
    }

    void AskToReconnect(GenericPopupTermContainer terms) => ShowPopupDuringLoading(terms, () => OnServerPopupComplete(terms));

    void OnServerPopupComplete(GenericPopupTermContainer terms) =>
        AwaitConnection(() => BundlesAndServerTimeInitialized, () => LoadSceneClean(Utils.Constants.SCENE_DATA_DOWNLOADER), () => AskToReconnect(terms));

    /// <summary>Tries again: shows the screen, and gives the backend some seconds before the player is asked once more.</summary>
    public void AwaitConnection(Func<bool> isReady, Action onReady, Action onTimeout) => StartRoutine(RetryOnFailedConnection(isReady, onReady, onTimeout));

    IEnumerator RetryOnFailedConnection(Func<bool> isReady, Action onReady, Action onTimeout)
    {
        Show();
        // The next regular ping may be ten seconds away.
        Utils.NetworkConnection.GetQvNetConnectionStatus(Utils.NetworkConnection.UpdateHasConnection);
        for (var waited = 0f; waited < connectionCheckTimeout && !isReady(); waited += connectionRetryTime)
            yield return Wait.RealSeconds(connectionRetryTime);
        (isReady() ? onReady : onTimeout)();
    }

    /// <summary>Several callers may ask for a message at once: the first one stays, and all are told when it closes.</summary>
    public void ShowPopupDuringLoading(GenericPopupTermContainer termContainer, Action? onClose)
    {
        popupClosed += onClose;
        if (message is not null) return;
        message = termContainer;
        popup = null;
        ShowWaitingMessage();
    }

    /// <summary>Panels go with their scene, but the question remains: the next scene's panel asks it.</summary>
    void ShowWaitingMessage()
    {
        if (message is null || popup != null || HoldsPrompts || sceneOnItsWay is not null) return;
        popup = PanelManager.Instance?.GetPanel<GenericPopupPanel>();
        if (popup == null) return;
        if (loadingScreenCamera != null) loadingScreenCamera.Depth = genericMessageDepthOverride;
        popup.ShowPopup(message, OnPopupClosed, showLoadingScreenBackground: true, buttonNeedsQvNetConnection: false, PanelBackButtonAction.QuitGame);
        // Panels wait for the end of a load, and this load waits for the panel.
        if (PanelManager.Instance!.IsQueuedAndNotCurrentlyMainDisplay(popup)) popup.ShowIgnoreQueue();
    }

    void OnPopupClosed()
    {
        message = null;
        if (loadingScreenCamera != null) loadingScreenCamera.Depth = normalLoadingCameraDepth;
        // A listener may ask again at once.
        var closed = popupClosed;
        popupClosed = null;
        closed.Raise();
    }
}
