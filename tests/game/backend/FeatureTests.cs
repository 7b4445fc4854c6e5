/*
 * Tests how the feature configurations that the local backend serves make features active or not,
 * and how groups of A/B tests are drawn, kept and reported. A test first writes its JSON into the
 * backend, then calls Ask, which adds the managers and runs ten frames, and reads the features
 * after that. The list of drawn groups grows over restarts too, so its length tells how often a
 * group was confirmed in the whole test. The last test works without Ask and gives the reporter an
 * analytics service that records what it is sent.
 */
using Engine.Core;
using Nerith.ABTesting;
using Nerith.ConfigurationFeatureFlags;
using Platform;

namespace Tests;

public class FeatureTests : GameTest
{
    readonly List<string> drawn = [];

    static FeatureConfiguration Feature(string key) => ConfigurationFeatureFlagManager.Instance!.FeatureConfigurations[key];
    static T Feature<T>() where T : FeatureConfiguration => ConfigurationFeatureFlagManager.Instance!.GetFeatureConfiguration<T>()!;

    /// <summary>Lets the game hear what the backend says of its features.</summary>
    void Ask()
    {
        var tests = new SceneObject("Tests").Add<ABTestingManager>();
        // The listener is added before a frame runs, so a group confirmed while the features load
        // is counted.
        tests.OnABTestParticipantConfirmed += (test, group) => drawn.Add($"{test}: {group}");
        new SceneObject("Features").Add<ConfigurationFeatureFlagManager>();
        Frames(10);
        Assert.True(ConfigurationFeatureFlagManager.Instance!.Initialised);
    }

    /// <summary>
    /// A missing "Enabled" counts as off, and a list counts only when its "Use" flag is set. Spaces
    /// around the entries of a list do not matter. A minimum version that cannot be read, such as
    /// "soon" or "x", leaves its gate open, while a readable one that is too high closes it.
    /// </summary>
    [Theory]
    [InlineData("""{"Enabled":true}""", true)]
    [InlineData("""{"Enabled":false}""", false)]
    [InlineData("{}", false)]
    [InlineData("""{"Enabled":true,"UsePlatforms":true,"PlatformsEnabledIn":" Android , iOS"}""", true)]
    [InlineData("""{"Enabled":true,"UsePlatforms":true,"PlatformsEnabledIn":"iOS"}""", false)]
    [InlineData("""{"Enabled":true,"UseRegions":true,"RegionsEnabledIn":"deu, gbr"}""", true)]
    [InlineData("""{"Enabled":true,"UseRegions":true,"RegionsEnabledIn":"DEU"}""", false)]
    [InlineData("""{"Enabled":true,"UseRegions":false,"RegionsEnabledIn":"DEU"}""", true)]
    [InlineData("""{"Enabled":true,"MinimumApplicationVersion":"99.0"}""", false)]
    [InlineData("""{"Enabled":true,"MinimumApplicationVersion":"1.12.1"}""", true)]
    [InlineData("""{"Enabled":true,"MinimumApplicationVersion":"soon"}""", true)]
    [InlineData("""{"Enabled":true,"MinimumAndroidVersion":"99"}""", false)]
    [InlineData("""{"Enabled":true,"MinimumAndroidVersion":"x"}""", true)]
    public void A_feature_is_on_when_all_its_gates_are_open(string configuration, bool active)
    {
        // Two features get the same text, so the gates are shown to work alike for both.
        LocalBackend.Current.Configurations["CloudSavesLive"] = LocalBackend.Current.Configurations["Costumes"] = configuration;
        Ask();
        Assert.Equal((active, active), (Feature("CloudSavesLive").FeatureIsActive, Feature("Costumes").FeatureIsActive));
    }

    [Theory]
    [InlineData(0, "WelcomeGift")]
    [InlineData(1, "")]
    [InlineData(3, "FloatingAd")]
    public void Some_depend_on_the_chapter(int stage, string active)
    {
        Preferences.SetInt("MAIN_GAME_CURRENT_STAGE", stage);
        Ask();
        // Joins the keys of the active ones, so an empty string means that neither is on, as at
        // stage 1.
        Assert.Equal(active, string.Concat(new[] { "WelcomeGift", "FloatingAd" }.Where(key => Feature(key).FeatureIsActive)));
        Assert.Equal((7, 30f, "hard"), (Feature<RateUsFeatureConfiguration>().ConfigurationData!.androidSettings.triggerFrequency.day,
            Feature<FloatingAdFeatureConfiguration>().ConfigurationData!.EventFloatingAdData.minResetTimeOnMiss,
            Feature<FloatingAdFeatureConfiguration>().ConfigurationData!.DefaultFloatingAdData.rewards[2].currencyType));
    }

    /// <summary>
    /// The texts are cut off, empty, a JSON null, and well formed with a value of the wrong type.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("""{"Enabled":"perhaps"}""")]
    public void One_that_cannot_be_read_harms_no_other(string text)
    {
        LoggedErrors.Expect("failed to interpret configuration");
        LocalBackend.Current.Configurations["CloudSavesLive"] = LocalBackend.Current.Configurations["Collectors"] = text;
        // A configuration that is missing altogether is tried along with the two unreadable ones.
        // RateUs then has to be absent from the active features below, and the other three have to
        // stay on.
        LocalBackend.Current.Configurations.Remove("RateUs");
        Ask();
        Assert.Equal(["WelcomeGift", "LeaderboardCacheServiceLive", "Costumes"],
            ConfigurationFeatureFlagManager.Instance!.FeatureConfigurations.Where(f => f.Value.FeatureIsActive).Select(f => f.Key));
        Assert.False(Feature("CloudSavesLive").Retrieved);
        Assert.Contains(Warnings, line => line.Contains("CloudSavesLive"));
    }

    const string Tested = """{"Enabled":true,"UseABTest":true,"ABTestKey":"pets","EnabledInMainGame":true}""";

    [Fact]
    public void A_player_stays_in_the_group_that_was_drawn()
    {
        LocalBackend.Current.Configurations["Collectors"] = Tested;
        // The group with the negative weight must not be drawn. The other two are equally likely,
        // so the test reads which one came and expects that one from then on.
        LocalBackend.Current.Tests["pets"] = """{"Items":[{"GroupIdentifier":"never","GroupWeight":-1},{"GroupIdentifier":"a","GroupWeight":1,"EnabledInEvents":true},{"GroupIdentifier":"b","GroupWeight":1,"Enabled":false}]}""";
        Ask();
        var group = Feature<CollectorsFeatureConfiguration>().AssignedConfig!.GroupIdentifier;
        Assert.Equal([$"pets: {group}"], drawn);
        Check();
        for (var start = 0; start < 5; start++)
        {
            Restart();
            LocalBackend.Current.Configurations["Collectors"] = Tested;
            // The variants now stand in another order and the negative one is gone, so a group
            // remembered by its position would show. Five fresh draws at even odds would all
            // repeat the first group only once in 32 times.
            LocalBackend.Current.Tests["pets"] = """{"Items":[{"GroupIdentifier":"b","GroupWeight":1,"Enabled":false},{"GroupIdentifier":"a","GroupWeight":1,"EnabledInEvents":true}]}""";
            Ask();
            Check();
        }
        // One entry after six loads: a group that is read back from storage is not confirmed
        // again.
        Assert.Single(drawn);

        void Check()
        {
            var feature = Feature<CollectorsFeatureConfiguration>();
            // Variant b switches itself off, so the feature is active only for a player in group
            // a.
            Assert.Equal((group, group == "a", true), (feature.AssignedConfig!.GroupIdentifier, feature.FeatureIsActive, feature.IsUsingABTest));
            // The base fills in what the variant leaves out.
            Assert.Equal((true, group == "a"), (feature.AssignedConfig.EnabledInMainGame, feature.AssignedConfig.EnabledInEvents));
        }
    }

    /// <summary>
    /// No variant is given when the test is missing, is unreadable or has only a group that asks
    /// for too high a version. The base configuration then decides, and it is on, unless
    /// "UseABTestOnly" is true, which turns the feature off.
    /// </summary>
    [Theory]
    [InlineData(false, null, true)]
    [InlineData(true, null, false)]
    [InlineData(false, "no json", true)]
    [InlineData(false, """{"Items":[{"GroupIdentifier":"a","GroupWeight":1,"MinimumApplicationVersion":"99.0"}]}""", true)]
    [InlineData(true, """{"Items":[{"GroupIdentifier":"a","GroupWeight":1,"MinimumApplicationVersion":"99.0"}]}""", false)]
    public void Who_gets_no_variant_gets_the_base_unless_only_the_test_counts(bool onlyTest, string? variants, bool active)
    {
        LoggedErrors.Expect("Unable to Parse ABConfig", "no json");
        // The flag is put in front of the key by replacing text, so the constant has to keep
        // "ABTestKey" in that spelling.
        LocalBackend.Current.Configurations["Collectors"] = Tested.Replace("\"ABTestKey\"", $"\"UseABTestOnly\":{(onlyTest ? "true" : "false")},\"ABTestKey\"");
        if (variants is not null) LocalBackend.Current.Tests["pets"] = variants;
        Ask();
        Assert.Equal(active, Feature("Collectors").FeatureIsActive);
        Assert.Empty(drawn);
    }

    /// <summary>
    /// The first row can be read and names a group that the test does not have, so nothing new is
    /// drawn. The others cannot be read as stored groups and lead to a new draw of "a". The last
    /// row has the same version as the first, so there the text alone makes the difference.
    /// </summary>
    [Theory]
    [InlineData("2.0.0", """{"pets":"gone"}""", false)]
    [InlineData("1.12.0", "AAEAAAD/////AQAAAAAAAAA=", true)]
    [InlineData("2.0.0", "[]", true)]
    public void A_stored_group_holds_as_long_as_it_can_be_read(string lastPlayed, string stored, bool drawnAnew)
    {
        LoggedErrors.Expect("Failed to retrieve the ABTestingParticipantDictionary");
        Preferences.SetText("LastPlayedVersion", lastPlayed);
        Preferences.SetText("ABTestingParticipantDictionary", stored);
        LocalBackend.Current.Configurations["Collectors"] = Tested;
        LocalBackend.Current.Tests["pets"] = """{"Items":[{"GroupIdentifier":"a","GroupWeight":1}]}""";
        Ask();
        Assert.Equal(drawnAnew, drawn.Count == 1);
        // The test no longer has that group: the player gets nothing.
        Assert.Equal(drawnAnew, Feature("Collectors").FeatureIsActive);
    }

    /// <summary>
    /// Records events and does nothing else. A dictionary entry prints as "[testName, pets]", which
    /// gives the expected lines their brackets.
    /// </summary>
    class Analytics : IAnalyticsService
    {
        public readonly List<string> Sent = [];
        public void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter = null) => Sent.Add($"{eventName} {string.Join(" ", eventData)}");
        public void SendActionEvent(string name, string source, List<string>? providerFilter = null) { }
        public string FormatInventoryCurrencyAmountByTag(ICurrencyService currencyService, string tag) => "";
        public string FormatInventoryUpgradeableCurrencyLevelByTag(ICurrencyService currencyService, string tag) => "";
        public void Initialize(Action<IService>? onInitialized = null) { }
        public void Cleanup() { }
        public void Inject(IResolver resolver) { }
    }

    [Fact]
    public void Groups_are_reported_once_the_game_has_loaded()
    {
        var tests = new SceneObject("Tests").Add<ABTestingManager>();
        var reporter = new SceneObject("Reporter").Add<ABTestingAnalyticsController>();
        tests.AddGroupParticipant("pets", "a");
        tests.AddGroupParticipant("hats", "b");
        Analytics analytics = new();
        Services services = new();
        services.Container.Bind<IAnalyticsService>().ToInstance(analytics).Conclude();
        services.Inject(reporter);
        // Both groups were added before the service was there, and they must be held back even
        // after it is injected, until the game says that loading is complete.
        Assert.Empty(analytics.Sent);
        services.Tell<AsyncLoadCompleteAction>(instance: services);
        // Once the game has loaded, a group is reported at once, and a second group for the same
        // test is reported as well.
        tests.AddGroupParticipant("pets", "c");
        Assert.Equal(["abTest [testName, pets] [groupName, a]", "abTest [testName, hats] [groupName, b]", "abTest [testName, pets] [groupName, c]"], analytics.Sent);
    }
}
