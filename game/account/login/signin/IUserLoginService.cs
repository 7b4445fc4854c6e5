using QvNet.Models;

namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>Signs the player in, and links that sign-in to the backend. It is bound only while cloud saves are on.</summary>
/// <remarks>A result may come during the call that asks for it.</remarks>
public interface IUserLoginService : IService, IInjectable
{
    void SubscribeOnManualAuthenticationComplete(Action<bool> listener);
    void SubscribeOnAuthenticationComplete(Action<bool> listener);
    void SubscribeOnQvNetConnectionComplete(Action<QvNetLoginResponse> listener);
    void UnsubscribeOnManualAuthenticationComplete(Action<bool> listener);
    void UnsubscribeOnAuthenticationComplete(Action<bool> listener);
    void UnsubscribeOnQvNetConnectionComplete(Action<QvNetLoginResponse> listener);

    bool IsDeviceAuthenticated();
    /// <summary>Whether the player is signed in as the one to whom this save belongs.</summary>
    bool IsDeviceAuthenticatedWithSavedUserID();

    /// <summary>Asks the player. A success is linked to the backend at once.</summary>
    void AttemptFirstTimeUserAuthentication();
    /// <summary>Signs in without asking the player, and makes no link.</summary>
    void AttemptDeviceAuthentication();
    void AttemptDeviceConnection();
    /// <summary>Makes this a player who is not signed in, and then tells whether that worked.</summary>
    void AttemptSignOut(Action<bool> onComplete);
    /// <summary>Works only with --debug.</summary>
    void AttemptQvNetAccountConnection(Account account);
}
