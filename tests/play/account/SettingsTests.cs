/*
 * Works the settings panel by its keys and checks what the player sees, hears and finds on the
 * clipboard. Open brings the panel up from the footer and returns its object, which the tests pass
 * to later clicks to keep them within that panel. The surroundings are changed through the sign-in
 * service, the cloud state, the connection and the backend's configurations. Configurations have
 * to be altered before the load, and addresses need a new Inject.
 */
using Bellhaven.EffectControlSystem;
using Corvelle.Services.PlayerID;
using Engine.Core;
using Platform;
using QvNet;

namespace Tests.Account;

public class SettingsTests : PlayTest
{
    /// <summary>
    /// The object returned belongs to the running session; after a restart or reset, Open must be
    /// called again for a new one.
    /// </summary>
    SceneObject Open()
    {
        Game.Click("Footer/Settings");
        var settings = Game.WaitFor<SettingsPanel>().Object;
        Game.Play(0.5);
        return settings;
    }

    /// <summary>
    /// Reduces the volumes to audible or not, so the tests do not depend on the levels themselves.
    /// </summary>
    static (bool Music, bool Effects, bool Ambience) Heard => (AudioManager.MusicVolume > 0, AudioManager.SoundEffectsVolume > 0, AudioManager.AmbientVolume > 0);

    [Fact]
    public void What_is_muted_stays_so_after_a_power_cut_and_a_reset()
    {
        Game.StartAt();
        var settings = Open();
        Game.Picture("settings");
        Game.Click("Music", settings);
        Assert.Equal((false, true, true), Heard);
        Game.Picture("settings-muted");
        // One key governs two volumes: effects and ambience fall silent together, while music has
        // its own key.
        Game.Click("Sounds", settings);
        Assert.Equal((false, false, false), Heard);

        // The mute has to reach storage within this short time, because the kill that follows
        // gives no orderly end.
        Game.Play(0.3);
        Game.Restart(kill: true);
        Assert.Equal((false, false, false), Heard);
        // Each injection binds the keys anew: bound twice, a click would undo itself.
        Game.Get<IStartup>().ResetGame(false);
        Game.WaitForLoad();
        Game.ClearScreen();
        settings = Open();
        // One "off" for Music and one for Sounds.
        Assert.Equal(2, Game.Texts.Count(text => text == "off"));
        Game.Click("Sounds", settings);
        Assert.Equal((false, true, true), Heard);
    }

    [Fact]
    public void It_copies_the_ids_and_opens_credits_and_rating()
    {
        Game.StartAt();
        var settings = Open();
        Assert.Contains($"Version {App.Version}.0", Game.Texts);
        // A brace left in a text would be a placeholder that was not filled in.
        Assert.DoesNotContain(Game.Texts, text => text.Contains('{'));
        Assert.False(Game.Sees("Privacy", settings) || Game.Sees("Visit", settings));
        Game.Click("Copy", settings);
        Assert.Equal($"User ID: {PlayerID.GetPlayerID()}{Environment.NewLine}Connection ID: {QvNetAPI.User!.UserId}", App.Clipboard);

        Game.Click("Credits", settings);
        Game.Click("Close", Game.WaitFor<CreditsPanel>().Object);
        // The rating runs through prompt, stars and thanks on top of the settings. Closing the
        // settings at the end must leave no panel behind.
        Game.Click("Rate", settings);
        Game.Click("UI/RateUsPromptPanel/Rate");
        Game.Click("Star5");
        Game.Click("UI/Rating/Leave");
        Game.Click("Yes", Game.WaitFor<RateUsThanksPanel>().Object);
        Game.Click("Close", settings);
        Game.WaitUntil(() => Game.TopPanel is null);
    }

    [Fact]
    public void It_follows_the_sign_in_and_says_when_no_copies_are_made()
    {
        Game.StartAt();
        var settings = Open();
        Assert.True(Game.CanClick("SignIn", settings) && Game.Sees("UI/SettingsPanel/SignedOut/Title"));
        HarbourOffice.Current.Impersonate("Ada");
        Utils.CloudSaves.SetState(CloudState.Enabled);
        // The panel stays open during the change, so it has to follow the new state by itself
        // within two frames.
        Game.Frames(2);
        Assert.True(!Game.Sees("SignIn", settings) && Game.Sees("UI/SettingsPanel/Copying/Title"));
        Assert.Contains("Harbour Office: signed in", Game.Texts);
        Game.Picture("settings-signed-in");

        Game.Click("SignedIn", settings);
        Game.WaitFor("The Harbour Office has your name");
        Game.Click("UI/GenericButtonText/Okay");
        Game.WaitFor<SettingsPanel>();
        // Losing the connection while signed in must turn the notice from Copying to Stalled,
        // again without reopening.
        Utils.NetworkConnection.UpdateHasConnection(false);
        Game.WaitFor("UI/SettingsPanel/Stalled/Title", 1);
    }

    [Fact]
    public void Features_that_are_off_have_no_keys_and_addresses_bring_theirs()
    {
        Game.SkipsStories = true;
        Game.Launch();
        // Rewrites "true" to "false" in the two configurations after the launch but before the
        // load, so that the load reads the changed ones.
        foreach (var feature in new[] { "CloudSavesLive", "RateUs" })
            LocalBackend.Current.Configurations[feature] = LocalBackend.Current.Configurations[feature].Replace("true", "false");
        Game.WaitForLoad();
        Game.ClearScreen();
        var panel = PanelManager.Instance!.GetPanel<SettingsPanel>()!;
        // Two keys share one address, which is why two opened pages are counted at the end.
        // Injecting again makes the panel decide anew which keys it shows.
        panel.PrivacyPolicyURL = panel.RedditURL = "https://makedo.invalid/page";
        panel.Inject(Game.Container);

        var settings = Open();
        Game.Picture("settings-features-off");
        Assert.DoesNotContain(["Log", "Link", "Delete", "Terms", "Visit1"], name => Game.Sees(name, settings));
        // Rate differs from the other keys that are off: it stays visible but takes no click.
        Assert.True(Game.Sees("Rate", settings) && !Game.CanClick("Rate", settings));
        Game.Click("Privacy", settings);
        Game.Click("Visit5", settings);
        Assert.Equal(2, Log.Lines.Count(line => line.Text == "Opens https://makedo.invalid/page"));
    }
}
