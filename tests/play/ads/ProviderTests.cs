/*
 * Drives ad providers directly, without the manager, and checks that they fetch again without
 * being asked. One test uses a small provider that fails its first fetch, the other a simulated
 * one that is shown twice.
 */
namespace Tests.Ads;

/// <summary>The ways of providers that the shipped ones never take.</summary>
public class ProviderTests : AdTest
{
    sealed class FailsOnce : RewardedAdsModuleProviderData
    {
        public int Fetches { get; private set; }

        protected override void FetchInternal()
        {
            // The count goes up before it is compared, so the first fetch fails and the later ones
            // succeed.
            if (++Fetches == 1) OnFetchFailed("no fill");
            else OnFetchSuccess();
        }

        protected override void ShowInternal(object?[] parameters) => OnShowComplete();
    }

    [Fact]
    public void A_fetch_that_failed_is_tried_again_after_half_a_minute_also_while_time_stands()
    {
        Game.StartAt();
        var provider = new FailsOnce();
        // Time is stopped before the provider is enabled, so the whole wait for the second try
        // passes while the game stands still.
        PanelManager.StopTimeForAd(true);
        provider.SetEnabled(true);
        // Together with the two seconds further on, this encloses the half minute: one fetch at
        // 29, two at 31.
        Game.Play(29);
        Assert.Equal(1, provider.Fetches);
        Game.Play(2);
        Assert.Equal((2, true), (provider.Fetches, provider.IsAvailable));
    }

    [Fact]
    public void The_older_rewarded_provider_fetches_anew_after_each_ending()
    {
        Game.StartAt();
        // Aborting goes through the failure callback and also logs an error, which must be
        // announced beforehand.
        LoggedErrors.Expect("OnShowFailure deck");
        var (provider, told) = (new FakeRewardedAdProvider(), new List<string>());
        foreach (var key in new[] { "Abort", "Complete" })
        {
            Game.WaitUntil(() => provider.IsAvailable, 3);
            provider.Show("deck", () => told.Add("paid"), told.Add, null);
            Game.Click($"{key} rewarded ad");
        }
        Assert.Equal(["Aborted", "paid"], told);
    }
}
