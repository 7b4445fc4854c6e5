/*
 * Activates the app at once if the library is already initialised; otherwise initialises it first
 * and activates the app from the callback.
 */
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Starts the social network's library for a scene that has no <see cref="IFacebookService"/>.</summary>
public class FacebookManager : Singleton<FacebookManager>
{
    static SocialNetwork Network => SocialNetwork.Current;

    public bool IsInitialized => Network.IsInitialised;
    public bool IsLoggedIn => Network.IsLoggedIn;

    protected override void Initialise()
    {
        base.Initialise();
        if (IsInitialized) Network.ActivateApp();
        else Network.Initialise(InitCallback, OnHideEngine);
    }

    void InitCallback()
    {
        if (IsInitialized) Network.ActivateApp();
    }

    /// <summary>
    /// A scale of 0 holds game time while the game is hidden, and 1 lets it run again.
    /// </summary>
    static void OnHideEngine(bool isGameShown) => Clock.Scale = isGameShown ? 1 : 0;

    public void Logout() => Network.LogOut();
}
