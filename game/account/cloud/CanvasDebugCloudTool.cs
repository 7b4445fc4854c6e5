/*
 * Lets a tester open or reuse an account by typing a name, then force or switch off cloud saves.
 * The tool's main key signs up; a successful sign-up goes straight on to the sign-in that the
 * login button also starts. Both keys are locked while a request runs, and a failed sign-up or an
 * unsuccessful connection frees them. Inject supplies the two services, and until then, after
 * destruction or with the feature off, they are null and the keys do nothing.
 */
using System.Security.Cryptography;
using System.Text;
using Engine.Controls;
using Engine.Core;
using Nerith.CloudSaves.UserAuthentication;
using Nerith.ConfigurationFeatureFlags;
using QvNet;
using QvNet.Models;
using Vantor.Tools;

namespace Nerith.CloudSaves;

/// <summary>Cloud saves under a typed name in place of a sign-in. Its main key signs up.</summary>
public class CanvasDebugCloudTool : CanvasDebugTool, IConfigurationFeatureFlagged
{
    [Data] Button _loginButton, _forceSaveButton, _disableSaveButton;
    [Data] TextField _userNameInputField;
    [Data] Label _messageOutput;

    IUserLoginService? _userLoginService;
    ICloudSaveService? _cloudSaveService;

    public bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>();

    /// <summary>A password made from this installation's secret, and kept nowhere.</summary>
    static string? GenericPassword => App.IsDebug ? Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes("debug account " + QvNetAPI.InstallationId)))[..12] : null;

    protected override void HandleWake()
    {
        base.HandleWake();
        _loginButton.onClick.Add(QvNetSignIn);
        _forceSaveButton.onClick.Add(ForceSaveOnClick);
        _disableSaveButton.onClick.Add(DisableSavesOnClick);
    }

    public override void Inject(IResolver resolver)
    {
        // Runs ahead of the flag check, so a repeated injection neither leaves the handler on the
        // former login service nor keeps old services once the feature is off.
        DropServices();
        if (!ConfigurationFeatureFlagged) return;
        base.Inject(resolver);
        _userLoginService = resolver.Resolve<IUserLoginService>();
        _cloudSaveService = resolver.Resolve<ICloudSaveService>();
        _userLoginService.SubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        // With cloud saves already enabled there is nothing to sign in to, so both account keys
        // start locked.
        SetButtonInteractivity(!Utils.CloudSaves.Enabled);
    }

    protected override void HandleDestroy()
    {
        DropServices();
        base.HandleDestroy();
    }

    void DropServices()
    {
        // Needs the reference that the next line clears, so the order matters.
        _userLoginService?.UnsubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        _userLoginService = null;
        _cloudSaveService = null;
    }

    protected override void HandleButtonClick() => QvNetSignUp();

    void SetButtonInteractivity(bool interactable) => _button.CanInteract = _loginButton.CanInteract = interactable;

    /// <summary>
    /// The password depends on the installation and not on the name, so the same name typed here
    /// again signs in to the same account. Outside debug mode it is null.
    /// </summary>
    static Account GetQvNetAccount(string userName) => new() { Username = userName, Password = GenericPassword };

    void QvNetSignUp()
    {
        if (_userLoginService is null) return;
        SetButtonInteractivity(false);
        QvNetAPI.AccountController.SignUp(GetQvNetAccount(_userNameInputField.Text), OnQvNetAccountSignedUp);
    }

    void OnQvNetAccountSignedUp(int status, User? user, ServerError error)
    {
        // The answer may come after the tool was destroyed, when its fields must no longer be
        // touched.
        if (this.IsAlive() && ProccessSignupErrorCode(status, error)) QvNetSignIn();
    }

    /// <summary>
    /// Answers whether the sign-in may follow. On failure it also shows the reason and frees the
    /// keys; on success they stay locked, because the sign-in is still to come.
    /// </summary>
    bool ProccessSignupErrorCode(int status, ServerError error)
    {
        if (NerithQvNetManager.IsErrorCodeWithinSuccessRange(status)) return true;
        _messageOutput.Text = status switch
        {
            500 => $"Login error occured with message: {error.message}",
            403 => $"Username '{_userNameInputField.Text}' already exists.",
            _ => $"{nameof(CanvasDebugCloudTool)} QvNet error: {status} occured retrieving QvNet account. Error message: {error.message}",
        };
        SetButtonInteractivity(true);
        return false;
    }

    void QvNetSignIn()
    {
        if (_userLoginService is null) return;
        SetButtonInteractivity(false);
        _userLoginService.AttemptQvNetAccountConnection(GetQvNetAccount(_userNameInputField.Text));
    }

    void OnQvNetConnectionComplete(QvNetLoginResponse response) => SetButtonInteractivity(response == QvNetLoginResponse.UNSUCCESSFUL);

    void ForceSaveOnClick() => _cloudSaveService?.AttemptForceSave();
    void DisableSavesOnClick() => _cloudSaveService?.Disabler?.DisableSavesForSession(DisableCloudSaveReason.Disabled);
}
