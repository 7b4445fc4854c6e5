/*
 * Asks QvAdManager for ads and checks which callback an ending reaches, how long a film must be
 * watched, and what becomes of sound, time and the panel behind it. Ask hands over callbacks that
 * write to the shared list told, and Told compares that list with the expected lines and empties
 * it, so a check covers only what came since the one before. Between the two, a test has to play
 * out the film, unless the request is refused at once.
 */
using Engine.Controls;
using Engine.Core;
using Platform;

namespace Tests.Ads;

public class NewsreelTests : AdTest
{
    const string NoAds = "ShowAds() was called but there were no Rewarded Ads ads available";

    readonly List<string> told = [];

    /// <summary>
    /// The reward callback notes the clock's speed at the moment of payment, so "paid at speed 0"
    /// means that time was still standing. A failure adds its own message.
    /// </summary>
    void Ask() => QvAdManager.ShowRewardedAd(QvAdManager.DefaultRewardedVideo, "Rewarded Ad Multiplier",
        () => told.Add($"paid at speed {Clock.Scale}"), told.Add, () => told.Add("skipped"), () => told.Add("closed"));

    /// <summary>
    /// Order and number both count. Called without arguments, it asserts that nothing has been
    /// told.
    /// </summary>
    void Told(params string[] expected)
    {
        Assert.Equal(expected, told);
        told.Clear();
    }

    [Fact]
    public void Each_ending_is_told_and_reported_once()
    {
        Game.StartAt();
        foreach (var ending in Enum.GetValues<Ending>()) Newsreel(ending, Ask);

        Told("paid at speed 0", "paid at speed 0", "skipped", "The film has jammed.");
        // The words are alternating starts and outcomes, so the first two become "Video Ad Start:
        // Rewarded Ad Multiplier" and "Video Ad Complete: Rewarded Ad Multiplier".
        Assert.Equal("Start Complete Start Complete Start Aborted Start Fail".Split(' ').Select(name => $"Video Ad {name}: Rewarded Ad Multiplier"), Reports);
        Assert.Equal(3, InstallAttribution.Current.Reported.Count(report => report.Contains("USD")));
        // The film that ran last failed, so the mark must be cleared after a failure too.
        Assert.False(QvPlayerPrefs.GetBool("CurrentlyWatchingAd"));
    }

    [Fact]
    public void It_takes_ten_seconds_of_looking_in_silence()
    {
        Game.StartAt();
        using var tape = new Tape();
        Game.Play(1);
        Assert.True(tape.Level(0.5) > -60);

        Ask();
        Game.Play(5);
        Assert.True(tape.Level(4) < -100);
        Assert.True(QvPlayerPrefs.GetBool("CurrentlyWatchingAd"));
        Game.Minimise(TimeSpan.FromMinutes(1));
        Game.Sleep(TimeSpan.FromMinutes(1));
        // Five seconds before the pause and four after it make nine, and the minutes spent away do
        // not count, so nothing may be told yet. Two more make eleven and pass the ten.
        Game.Play(4);
        Told();

        Game.Play(2);
        Told("paid at speed 0");
        Assert.True(tape.Level(0.5) > -60);
    }

    [Fact]
    public void Escape_skips_it_and_leaves_the_panel_behind_which_keeps_time_standing()
    {
        Game.StartAt();
        Game.Escape();
        var panel = Game.WaitFor<QuitPanel>();
        Ask();
        Game.Play(1);
        // The panel stays open under the film, but its buttons must be out of reach.
        Assert.False(Game.CanClick("UI/QuitPanel/Leave"));
        Game.Escape();
        // The second Escape comes before any time is played. It must neither skip again nor fall
        // through to the panel and close it.
        Game.Escape();
        Game.Play(1);

        Told("skipped");
        Assert.Equal((panel, 0), (Game.TopPanel, Clock.Scale));
    }

    [Fact]
    public void The_twelve_notices_take_turns_and_each_has_a_film_that_moves()
    {
        Game.StartAt();
        HashSet<string> films = [];
        // One more than there are notices: the thirteenth gives (13 - 1) % 12 + 1 = 1, the first
        // again, and adds no new film to the set.
        for (var number = 1; number <= 13; number++)
        {
            Ask();
            var picture = Game.WaitFor("Newsreel/Screen/Film");
            var before = Places(picture);
            Game.Play(4);
            Game.Picture($"newsreel-{number:00}-early");
            Game.Play(4.5);
            Game.Picture($"newsreel-{number:00}");

            Assert.NotEqual(before, Places(picture));
            Assert.True(Game.Sees($"UI/Newsreel/Headline_{(number - 1) % 12 + 1:00}") && Game.Sees($"UI/Newsreel/Notice_{(number - 1) % 12 + 1:00}"));
            Assert.True(Game.Sees("Good mood for all rooms"));
            films.Add(picture.Get<Image>()!.Sprite!.Path);
            // The film has run for 8.5 seconds here. Waiting until the next ad is available lets
            // it end before the following request.
            Game.WaitUntil(() => QvAdManager.RewardedAdAvailable);
        }
        Assert.Equal(12, films.Count);

        // Joins the positions of the film's images into one string, so that a move of a single
        // image makes it differ.
        static string Places(SceneObject film) => string.Concat(film.InChildren<Image>().Select(image => image.Transform.LocalPosition));
    }

    [Fact]
    public void With_nothing_to_show_the_caller_is_told_at_once_and_time_goes_on()
    {
        Game.StartAt();
        Assert.Equal((false, true, true, false, false),
            (QvAdManager.HasGDPRConsent, QvAdManager.AdsEnabled, QvAdManager.RewardedAdsEnabled, QvAdManager.InterstitialAdsEnabled, QvAdManager.BannerAdsEnabled));

        Refused(on => AdNetwork.Current.Trouble = on ? AdNetwork.Troubles.NoneAvailable : AdNetwork.Troubles.None, available: false);
        Refused(on => QvAdManager.AdsEnabled = !on, available: false);
        Refused(on => QvAdManager.RewardedAdsEnabled = !on, available: false);
        // A capped placement is refused although the manager still says that an ad is available.
        // The argument is ignored, so the cap stays; nothing later in this test asks for an ad.
        Refused(_ => AdNetwork.Current.CappedPlacements.Add(QvAdManager.DefaultRewardedVideo), available: true);

        (QvAdManager.HasGDPRConsent, QvAdManager.AdsEnabled) = (true, false);
        // Both settings must outlast the restart: the consent has reached the network, and ads are
        // still switched off.
        Game.Restart();
        Assert.Equal((true, false), (AdNetwork.Current.HasConsent, QvAdManager.RewardedAdAvailable));

        // Brings on a trouble, asks, and expects the refusal without any time being played. The
        // clock must still run at 1, since no film came to stop it, and an ad must be available
        // once the trouble is lifted.
        void Refused(Action<bool> trouble, bool available)
        {
            trouble(true);
            Ask();
            Told(NoAds);
            Assert.Equal((available, 1), (QvAdManager.RewardedAdAvailable, Clock.Scale));
            trouble(false);
            Assert.True(QvAdManager.RewardedAdAvailable);
        }
    }

    [Fact]
    public void The_simulated_providers_have_a_key_for_each_ending()
    {
        Game.StartAt();
        QvAdManager.UsesSimulatedProviders = QvAdManager.InterstitialAdsEnabled = QvAdManager.BannerAdsEnabled = true;
        foreach (var (key, outcome) in new[] { ("Fail", "Test Failure"), ("Abort", "skipped"), ("Complete", "paid at speed 0") })
        {
            // An ad is used up by being shown, so the next request has to wait for a new one.
            Game.WaitUntil(() => QvAdManager.RewardedAdAvailable);
            Ask();
            Game.Click($"{key} rewarded ad");
            // These providers tell of the closing before the outcome, while the newsreel does not
            // tell of it at all.
            Told("closed", outcome);
        }

        QvAdManager.ShowInterstitialAd("", "", () => told.Add("seen"), told.Add, null, null);
        Game.Click("Close Interstitial Ad");
        Told("seen");

        QvAdManager.ShowBannerAd();
        Game.Click("Fake Banner Ad");
        // Clicking the banner leaves it standing; only the call to hide it takes it away, checked
        // two frames later.
        Assert.True(Game.Sees("Fake Banner Ad"));
        QvAdManager.HideBannerAds();
        Game.Frames(2);
        Assert.False(Game.Sees("Fake Banner Ad"));

        // Switching back must take effect in the same session, without a restart.
        QvAdManager.UsesSimulatedProviders = false;
        Newsreel(Ending.Skipped, Ask);
        Told("skipped");
    }
}
