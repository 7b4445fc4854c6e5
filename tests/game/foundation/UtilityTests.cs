/*
 * Tests small helpers that have little to do with one another: memory risk, logging, viewed
 * generators, JSON lists, version numbers and country codes. Several of them keep static state,
 * such as crash facts, log lines, preferences and the locale, so the tests set a known value first
 * and read it back after the call. Where time matters, it passes through Frames, given a count and
 * the seconds per frame.
 */
using Engine.Core;
using KRV.MemoryWatcher;
using Platform;

namespace Tests;

public class UtilityTests : GameTest
{
    /// <summary>
    /// The rows sit on the limits for 1000 in total: 149 free is high risk, 150 to 400 medium, 700
    /// still low and 701 none. Free memory that is no number counts as high risk, and a total of
    /// zero as no risk.
    /// </summary>
    [Theory]
    [InlineData("1000", "149", MemoryRiskLevel.HighRisk)]
    [InlineData("1000", "150", MemoryRiskLevel.MediumRisk)]
    [InlineData("1000", "400", MemoryRiskLevel.MediumRisk)]
    [InlineData("1000", "700", MemoryRiskLevel.LowRisk)]
    [InlineData("1000", "701", MemoryRiskLevel.NoRisk)]
    [InlineData("1000", "plenty", MemoryRiskLevel.HighRisk)]
    [InlineData("0", "0", MemoryRiskLevel.NoRisk)]
    public void Memory_has_its_risk(string total, string free, MemoryRiskLevel risk) => Assert.Equal(risk,
        new AndroidMemoryWatcherService().RiskOf(SystemMemoryAccessInterface.ConvertToMemoryInfo(new Dictionary<string, string> { ["totalMem"] = total, ["availMem"] = free })));

    [Fact]
    public void Crash_reports_know_the_risk_every_five_seconds()
    {
        var watcher = new AndroidMemoryWatcherService();
        watcher.Initialize();
        // Initialize has to note the risk at once, before a single frame has passed.
        Assert.Equal($"{watcher.GetMemoryRisk()}", Known());
        // "old" is no risk level, so a refresh shows even when the risk itself has not changed.
        CrashReports.SetFact("MemoryWatcher", "MemoryRiskLevel", "old");
        // 49 frames make 4.9 seconds, just short of the refresh; the two after the check make 5.1.
        // Staying off exactly 5.0 keeps rounding out of the result.
        Frames(49, 0.1);
        Assert.Equal("old", Known());
        Frames(2, 0.1);
        Assert.NotEqual("old", Known());
        watcher.Cleanup();
        CrashReports.SetFact("MemoryWatcher", "MemoryRiskLevel", "old");
        // Six seconds would be enough for another refresh, so an unchanged "old" proves that
        // Cleanup stopped it.
        Frames(60, 0.1);
        Assert.Equal("old", Known());

        static string? Known() => CrashReports.GetFact("MemoryWatcher", "MemoryRiskLevel");
    }

    [Fact]
    public void Every_warning_and_error_reaches_the_log_file_once()
    {
        // Names the errors that the test logs on purpose.
        LoggedErrors.Expect("[UtilityTests] error", "survived", "reported");
        QvLog.Log("quiet");
        QvLog.LogInfo("warning");
        QvLog.LogError("error");
        NerithLog.LogError("survived");
        NerithLog.LogError("reported", LogLevel.Critical, logToExternalCrashAnalytics: true);
        NerithLog.Log("dropped", LogLevel.None, logToExternalCrashAnalytics: true);
        // QvLog keeps its own three messages, even the quiet one, each with the calling class in
        // front. What went through NerithLog is not among them.
        Assert.Equal(["[UtilityTests] quiet", "[UtilityTests] warning", "[UtilityTests] error"], QvLog.logs);
        // After the restart the log of the run so far is found as log-previous.txt.
        Restart();
        var lines = File.ReadAllLines(Path.Combine(DataFolder, "log-previous.txt"));
        // Assert.Single fails on two matches as well as on none, so "reported" may not be written
        // twice for also going to crash analytics. LogInfo is written as a warning.
        foreach (var word in new[] { "Warning [UtilityTests] warning", "Error [UtilityTests] error", "Error survived", "reported" })
            Assert.Single(lines, line => line.Contains(word));
        Assert.DoesNotContain(lines, line => line.Contains("quiet") || line.Contains("dropped"));
    }

    [Fact]
    public void Errors_are_red_whatever_colour_was_wanted()
    {
        List<string?> colours = [];
        // Five levels are tried, the last being one past Critical. Critical and that one turn red;
        // the three below keep the wanted green.
        for (var level = LogLevel.None; level <= LogLevel.Critical + 1; level++) NerithLog.LogPerSeverity("", level, (_, colour) => colours.Add(colour), "Green");
        Assert.Equal(["Green", "Green", "Green", "Red", "Red"], colours);
    }

    [Fact]
    public void What_was_looked_at_is_no_longer_new()
    {
        Assert.True(Utils.Prefs.IsGeneratorNewlyAcquired("galley"));
        Utils.Prefs.SetGeneratorAcquisitionViewed("galley");
        Utils.Prefs.SetGeneratorAcquisitionViewed("loft");
        Utils.Prefs.SetGeneratorAcquisitionViewed("galley");
        // "galley" was viewed twice but is stored once, in the place it first took.
        Assert.Equal("galley,loft", QvPlayerPrefs.GetString("GeneratorsViewed"));
        Assert.False(Utils.Prefs.IsGeneratorNewlyAcquired("loft"));
        Assert.True(Utils.Prefs.IsGeneratorNewlyAcquired("bakery"));
    }

    /// <summary>
    /// Its initial values differ from the template's name, so "jam" in a result can only have come
    /// from the template and not from a fresh Offer.
    /// </summary>
    class Offer
    {
        public string name = "tea", colour = "red";
        public int[] prices = [1, 2];
    }

    [Fact]
    public void Records_from_a_list_keep_what_their_json_leaves_out()
    {
        var template = new Offer { name = "jam" };
        var offers = JsonArrayUtility.FromJsonArrayOverwrite("""{"Items":[{"colour":"blue"},{"name":"soup","prices":[3]}]}""", template);
        // The first record gives just a colour and takes name and prices from the template; the
        // second gives name and prices and takes the colour.
        Assert.Equal(["jam blue 1 2", "soup red 3"], offers.Select(o => $"{o.name} {o.colour} {string.Join(' ', o.prices)}"));
        // Writing into a record's array must not reach the template, so the records may not share
        // its prices.
        offers[0].prices[0] = 9;
        Assert.Equal(1, template.prices[0]);
        Assert.Equal("soup", JsonArrayUtility.FromJsonArray<Offer>(JsonArrayUtility.ToJsonArray(offers))[1].name);
    }

    /// <summary>
    /// A missing fourth number becomes 0, and a fourth one that is there, such as the 7, is cut off
    /// by First3 and kept by With4.
    /// </summary>
    [Theory]
    [InlineData("2.0.1", "2.0.1", "2.0.1.0")]
    [InlineData("2.0.1.7", "2.0.1", "2.0.1.7")]
    public void Versions_have_three_or_four_numbers(string version, string three, string four) =>
        Assert.Equal((three, four), (Utils.Version.First3(version), Utils.Version.With4(version)));

    [Theory]
    [InlineData("en-GB", "GBR", true)]
    [InlineData("de-DE", "DEU", false)]
    public void Countries_are_compared_by_their_three_letters(string locale, string code, bool isBritish)
    {
        // The locale belongs to the whole program, so it is put back for whatever runs next.
        var before = App.Locale;
        App.Locale = locale;
        // " gbr " matches GBR, so case and outer blanks in the list do not count.
        Assert.Equal((code, isBritish), (Utils.UserSegmentation.Locale.GetCountryIso(), Utils.UserSegmentation.Locale.IsCurrentCountryIncludedInArray(["fra", " gbr "])));
        App.Locale = before;
    }
}
