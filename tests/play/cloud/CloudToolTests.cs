/*
 * Drives the debug account tool through its buttons to check that a tester's account backs up
 * progress. Press enters the same user name each time, so the test can sign up on device One and
 * then meet a taken name on device Two.
 */
using Engine.Controls;
using Nerith.CloudSaves;

namespace Tests.Cloud;

public class CloudToolTests : CloudTest
{
    public CloudToolTests() : base(debug: true) => IsWholeGame = true;

    void Press(string key)
    {
        Game.ClearScreen();
        Game.Devices.Debug();
        Game.Click("Account");
        Game.Type(Game.WaitFor<CanvasDebugCloudTool>().InChildren<TextField>()[0], "tester");
        Game.Click(key);
        Game.Frames(10);
    }

    [Fact, Trait("Length", "Long")]
    public void A_debug_account_is_backed_up_like_a_player_and_its_password_is_this_installations_own()
    {
        // Needed for the last step, where Two logs in to One's account and is refused.
        LoggedErrors.Expect("Error authenticating user to QvNet");
        StartOn(One);
        Game.Gain(Drops, 3);
        Press("Sign up");
        WaitForUpload();
        Game.Picture("debug-tool");
        Assert.False(Game.CanClick("Sign up") || Game.CanClick("Log in"));

        StartOn(One);
        Game.Gain(Drops, 3);
        Press("Save to the cloud now");
        WaitForUpload();
        // The second start goes on from the first 3 Drops, so the cloud holds 3 + 3 = 6.
        Assert.Equal(6, EarnedInCloud);
        Game.Click("Cloud saves off");
        Assert.True(IsOff);

        StartOn(Two);
        Press("Sign up");
        Game.WaitFor("Username 'tester' already exists.");
        Game.Click("Log in");
        Game.WaitFor("UI/CloudConnectionFailedPanel/ConnectionFailed/Title");
        Assert.Equal(CloudState.None, Utils.CloudSaves.GetState());
    }
}
