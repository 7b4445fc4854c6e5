/*
 * Follows the social login from the debug panel through cancelling, failure, success and logout,
 * and opens two further panels that the debug panel offers. Game is replaced by a debug one in the
 * constructor, since OpenFromDebugPanel needs that panel. Results of a login arrive later, through
 * OnLoginAttempt or IsLoggedIn, so the tests wait for them.
 */
using Platform;
using QvNet;

namespace Tests.Account;

public class SocialLoginTests : PlayTest
{
    public SocialLoginTests() => Game = new() { Debug = true };

    void OpenFromDebugPanel(string key)
    {
        Game.Devices.Debug();
        Game.Click("Stand-ins", Game.WaitFor("DebugPanel/Keys"));
        Game.Click($"{key}/Key");
        Game.Play(0.5);
    }

    [Fact]
    public void Time_stands_still_while_the_network_covers_the_game()
    {
        Game.StartAt();
        Game.Get<IFacebookService>().Login();
        // Read directly after Login, with no frame between: the clock must stop in the call
        // itself.
        Assert.Equal(0, Engine.Core.Clock.Scale);
        Game.WaitUntil(() => FacebookManager.Instance!.IsLoggedIn);
        Assert.Equal(1, Engine.Core.Clock.Scale);
    }

    [Fact]
    public void A_login_that_is_cancelled_or_fails_can_be_tried_again()
    {
        Game.StartAt();
        var (service, user) = ((FacebookService)Game.Get<IFacebookService>(), QvNetAPI.User!.UserId);
        List<bool> attempts = [];
        service.OnLoginAttempt += attempts.Add;
        // The count is taken before the click, so the wait ends with the answer to this attempt
        // and not with an earlier one.
        void Try()
        {
            var before = attempts.Count;
            Game.Click("SocialLogin/Yes");
            Game.WaitUntil(() => attempts.Count > before);
        }

        OpenFromDebugPanel("Log in or out");
        Game.Picture("social-login");
        SocialNetwork.Current.CancelsLogin = true;
        Try();
        SocialNetwork.Current.CancelsLogin = false;
        (LocalBackend.Current.TroubleAt, LocalBackend.Current.FailWith) = ("/User/ConnectFacebook", 500);
        // Here the network agrees but the backend refuses to connect the account. That counts as a
        // failed attempt, logs one error and leaves the player logged out.
        Try();
        Assert.Single(LoggedErrors.Take());
        Assert.False(service.IsLoggedIn);
        LocalBackend.Current.FailWith = null;
        Try();
        Assert.Equal([false, false, true], attempts);
        // Connecting keeps the same user id, and success closes the login panel.
        Assert.Equal((true, user, null), (service.IsLoggedIn, QvNetAPI.User.UserId, Game.TopPanel));
        service.GetFriends();
        Game.WaitUntil(() => service.Friends.Any(friend => friend.Name == "Three Spoons"));

        OpenFromDebugPanel("Log in or out");
        Game.Picture("social-logout");
        Game.Click("UI/FacebookLogoutPanel/Yes");
        Assert.False(service.IsLoggedIn);

        var closed = 0;
        OpenFromDebugPanel("Say that it is too weak");
        Game.Picture("weak-computer");
        Game.WaitFor<DeviceUnderSpecsPanel>().SubscribeOnClose(() => closed++);
        Game.Click("WeakComputer/Yes");
        // The key must close the panel once; a second closing would make this 2.
        Assert.Equal(1, closed);

        OpenFromDebugPanel("Say that this version is too old");
        Game.WaitFor<ForceUpdatePanel>();
        Game.Picture("force-update");
    }
}
