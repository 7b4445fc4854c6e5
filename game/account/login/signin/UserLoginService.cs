/*
 * Chooses one sign-in provider, passes its responses on to subscribers, and records progress in
 * the stored cloud state. A manual sign-in runs from AttemptFirstTimeUserAuthentication through
 * the provider to OnManualAuthenticationResponse, which starts the link, and the link ends in
 * OnQvNetConnectionResponse. A silent sign-in ends in OnAuthenticationResponse, which only passes
 * the result on. In debug runs a second route links a backend account and then rebuilds the
 * providers. Subscribers are held by the service, not by the provider, so they outlive that
 * rebuilding.
 */
using Engine.Core;
using QvNet.Models;

namespace Nerith.CloudSaves.UserAuthentication;

public class UserLoginService : IUserLoginService
{
    DeviceAuthentication? _deviceAuthentication;
    DebugQvNetAccountConnection? _debugQvNetAccountConnection;
    Action<bool>? _authenticationComplete, _manualAuthenticationComplete;
    Action<QvNetLoginResponse>? _qvNetConnectionComplete;

    static bool HasDebugAccount => App.IsDebug && Utils.CloudSaves.GetCloudSaveUserID() == Utils.CloudSaves.DebugPlatformID;

    public void Inject(IResolver resolver) { }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        // The order decides, since the first provider to arrive keeps the place. A debug run
        // without the debug id gets the game service, and the debug provider is dropped; with the
        // id, this step is skipped and the debug provider fills the place.
        if (!HasDebugAccount) ConfigureAndroidLoginServices();
        if (App.IsDebug) ConfigureDebugLoginServices();
        BindResponses();
    }

    void ConfigureAndroidLoginServices() => UseUnlessSet(new GooglePlayGamesAuthentication());

    void ConfigureDebugLoginServices()
    {
        UseUnlessSet(new DebugDeviceAuthentication(true, true, true));
        _debugQvNetAccountConnection = new();
    }

    void UseUnlessSet(DeviceAuthentication provider)
    {
        if (_deviceAuthentication is not null) return;
        _deviceAuthentication = provider;
        // Only the provider that is kept is initialised, and before BindResponses, so its own
        // listener runs ahead of the service's.
        provider.Initialize();
    }

    void BindResponses()
    {
        _deviceAuthentication?.AuthenticationResponse += OnAuthenticationResponse;
        _deviceAuthentication?.ManualAuthenticationResponse += OnManualAuthenticationResponse;
        _deviceAuthentication?.QvNetConnectionResponse += OnQvNetConnectionResponse;
        _debugQvNetAccountConnection?.QvNetConnectionResponse += OnDebugConnectionResponse;
    }

    public void Cleanup()
    {
        _deviceAuthentication?.Deinitialize();
        _deviceAuthentication?.AuthenticationResponse -= OnAuthenticationResponse;
        _deviceAuthentication?.ManualAuthenticationResponse -= OnManualAuthenticationResponse;
        _deviceAuthentication?.QvNetConnectionResponse -= OnQvNetConnectionResponse;
        _debugQvNetAccountConnection?.QvNetConnectionResponse -= OnDebugConnectionResponse;
        // UseUnlessSet keeps whatever is here, so without this a later Initialize would hold on to
        // the old provider.
        _deviceAuthentication = null;
        _debugQvNetAccountConnection = null;
    }

    public void SubscribeOnManualAuthenticationComplete(Action<bool> listener) => _manualAuthenticationComplete += listener;
    public void SubscribeOnAuthenticationComplete(Action<bool> listener) => _authenticationComplete += listener;
    public void SubscribeOnQvNetConnectionComplete(Action<QvNetLoginResponse> listener) => _qvNetConnectionComplete += listener;
    public void UnsubscribeOnManualAuthenticationComplete(Action<bool> listener) => _manualAuthenticationComplete -= listener;
    public void UnsubscribeOnAuthenticationComplete(Action<bool> listener) => _authenticationComplete -= listener;
    public void UnsubscribeOnQvNetConnectionComplete(Action<QvNetLoginResponse> listener) => _qvNetConnectionComplete -= listener;

    public bool IsDeviceAuthenticated() => _deviceAuthentication is { IsAuthenticated: true };
    public bool IsDeviceAuthenticatedWithSavedUserID() => _deviceAuthentication?.GetPlatformUserId() == Utils.CloudSaves.GetCloudSaveUserID();

    public void AttemptFirstTimeUserAuthentication()
    {
        if (!Utils.CloudSaves.Enabled)
        {
            _deviceAuthentication?.StartManualAuthentication();
            return;
        }
        NerithLog.LogError("[UserLoginService][AttemptFirstTimeUserAuthentication] Didn't start manual auth because cloud saves thinks it is in an enabled state.");
        // Listeners hear of the refusal as a failed sign-in, so they aren't left waiting.
        _manualAuthenticationComplete?.Invoke(false);
    }

    public void AttemptDeviceAuthentication() => _deviceAuthentication?.StartAuthentication();
    public void AttemptDeviceConnection() => _deviceAuthentication?.ConnectAccountToQvNet();

    public void AttemptSignOut(Action<bool> onComplete) => _deviceAuthentication?.DisconnectAccountFromQvNet(success =>
    {
        // Goes first, so that the caller's callback already finds the sign-in forgotten. A failure
        // forgets nothing.
        if (success) CloudSyncState.ForgetSignIn();
        onComplete(success);
    });

    public void AttemptQvNetAccountConnection(Account account)
    {
        if (_debugQvNetAccountConnection is null)
        {
            NerithLog.LogError("[UserLoginService] Error: _debugQvNetAccountConnection is null within the AttemptQvNetAccountConnection method.");
            return;
        }
        _debugQvNetAccountConnection.SetQvNetAccount(account);
        _debugQvNetAccountConnection.ConnectAccountToQvNet();
    }

    void OnAuthenticationResponse(bool success) => _authenticationComplete?.Invoke(success);

    void OnManualAuthenticationResponse(bool success)
    {
        if (success)
        {
            Utils.CloudSaves.SetCloudSaveUserId(_deviceAuthentication!.GetPlatformUserId());
            Utils.CloudSaves.SetState(CloudState.Authenticated);
            // The link may bring this installation to another user, whose versions are counted anew.
            CloudSyncState.SetKnownVersion(null);
            QvPlayerPrefs.Save();
            // Comes after the state is set and saved, because the link may answer during this
            // call. With the debug provider it does: the state goes to Connected, and the link's
            // listeners are told before those of the sign-in. Setting Authenticated afterwards
            // would overwrite that.
            _deviceAuthentication.ConnectAccountToQvNet();
        }
        _manualAuthenticationComplete?.Invoke(success);
    }

    /// <summary>A debug account has no player at the game service, so the debug provider takes over.</summary>
    void OnDebugConnectionResponse(QvNetLoginResponse response)
    {
        // Cleanup lets go of the provider, so Initialize chooses afresh by the stored id, which
        // after a success is the debug id. The new provider knows nothing of this response, so it
        // is passed on by hand.
        Cleanup();
        Initialize();
        OnQvNetConnectionResponse(response);
    }

    void OnQvNetConnectionResponse(QvNetLoginResponse response)
    {
        // A failure leaves the state as it was. A success is saved before the listeners run, so
        // they find Connected in place.
        if (response != QvNetLoginResponse.UNSUCCESSFUL)
        {
            CloudSyncState.NoteLink();
            Utils.CloudSaves.SetState(CloudState.Connected);
            QvPlayerPrefs.Save();
        }
        _qvNetConnectionComplete?.Invoke(response);
    }
}
