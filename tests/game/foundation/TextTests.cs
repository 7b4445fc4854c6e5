/*
 * Checks how texts are looked up, how currency and stage ids follow the loaded content, and how
 * time spans are worded. The text tests write their own terms file and reload the assets before
 * they ask QvTranslation for anything. The id test binds fakes, injects the managers, then sends
 * ContentInitializedAction, after which the static ids and the names are read.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Tests;

public class TextTests : GameTest
{
    protected override string ContentFolder => DataFolder;

    /// <summary>
    /// Puts the header row in front, so callers pass rows of term, description and English text.
    /// The reload has to follow the write, or lookups would not see the new rows.
    /// </summary>
    void Write(string terms)
    {
        File.WriteAllText(Path.Combine(ContentFolder, "a.terms.csv"), "Term,Description,English\n" + terms);
        Assets.Reload();
    }

    [Fact]
    public void A_term_without_a_text_gives_itself_or_the_named_fallback()
    {
        // The second term holds a literal {0}. Asking for StorePanel without an argument leaves
        // that placeholder unfilled and so finds this very row.
        Write("UI/StorePanel/Title,,Ashore\nUI/StorePanel/{0},,unfilled");
        Assert.Equal("Ashore", QvTranslation.Get(QvTranslation.Key.UI.StorePanel, "Title"));
        Assert.Equal("UI/StorePanel/Exit", QvTranslation.Get(QvTranslation.Key.UI.StorePanel, "Exit"));
        Assert.Equal("unfilled", QvTranslation.Get(QvTranslation.Key.UI.StorePanel));
        // The fallback has to be named: a bare string in that place fills the placeholder, as
        // "Exit" does two lines above.
        Assert.Equal("Leave", QvTranslation.Get(QvTranslation.Key.UI.StorePanel, fallback: "Leave", "Exit"));
    }

    [Fact]
    public void Ids_and_names_follow_the_content_that_is_loaded()
    {
        // "room" has a general name and one under event and theme, "pim" just a general one, and
        // "cat" none, so it comes back as its own id.
        Write("BalanceData/Name/pim,,Pim\nBalanceData/Name/room,,the Galley\nev_regatta/lanterns/Name/room,,the Jetty");
        var services = new Services();
        foreach (var kind in new[] { "game", "soft", "hard" })
            services.Container.Bind<ICurrency>().ToInstance(Fake.Of<ICurrency>(("instanceId", $"my_{kind}"),
                ("currencyData", new CurrencyData(kind, null, false, 0, $"tag_{kind}")))).ToId(kind).Conclude();
        var settings = Fake.Of<IEventSettings>(("instanceId", "settings"), ("eventSettingsData", Fake.Of<IEventSettingsData>(("eventThemeId", "lanterns"))));
        services.Container.Bind<IEventSettings>().ToInstance(settings).ToId("settings").Conclude();
        services.Container.Bind<IEventService>().ToInstance(Fake.Of<IEventService>(("GetEventSettings", settings))).Conclude();
        services.Container.Bind<IEventSchedulerQvNetService>().ToInstance(Fake.Of<IEventSchedulerQvNetService>()).Conclude();
        services.Container.Bind<IAnalyticsService>().ToInstance(Fake.Of<IAnalyticsService>()).Conclude();
        var ids = new SceneObject("ids").Add<NerithIdManager>();
        // The manager knows currencies by tag while callers want instance ids: "tag_game" leads to
        // the currency that carries it, and so to "my_game".
        foreach (var kind in new[] { "game", "soft", "hard" }) DataFields.Find(typeof(NerithIdManager), $"{kind}CurrencyTagId")!.Set(ids, $"tag_{kind}");
        services.Inject(ids);
        services.Inject(new SceneObject("events").Add<EventManager>());

        Load(Fake.Of<IContent>(("staticDataId", "mg_content"), ("currentStageId", "mg_stage001")));
        Assert.Equal(("mg_content", "mg_stage001", "my_game"), (NerithIdManager.CurrentContentID, NerithIdManager.CurrentStageId, NerithIdManager.GameCurrencyId));
        // A kind is matched without regard to case or outer blanks. Text that is no kind comes
        // back untouched, even with its trailing blank.
        Assert.Equal(("my_soft", "my_hard", "Mg_soft "), (ids.InterpretCurrencyId(" Soft "), ids.InterpretCurrencyId("HARD"), ids.InterpretCurrencyId("Mg_soft ")));
        Assert.Equal("the Galley Pim cat", Names());

        var outing = Fake.Of<IEventContent>(("staticDataId", "ev_regatta"), ("instanceId", "ev_regatta_3"), ("currentStageId", "ev_stage"));
        Load(outing);
        Assert.Equal("ev_regatta_3", NerithIdManager.GetUniqueStageId(outing));
        // The theme "lanterns" from the event settings picks the event's own name for "room";
        // "pim" has none there and keeps the general one.
        Assert.Equal("the Jetty Pim cat", Names());

        void Load(IContent content) => services.Tell<ContentInitializedAction>(action => action.content = content);
        static string Names() => string.Join(' ', new[] { "room", "pim", "cat" }.Select(QvTranslation.EntityIdToName));
    }

    /// <summary>
    /// The four wordings treat zeros differently. For 2:00:00 the timer and the words drop them,
    /// while generic and compact keep the lower units. Generic drops seconds once there are days.
    /// The timer stays with days at 7d 5h but turns 15 days into 2w 1d.
    /// </summary>
    [Theory]
    [InlineData("0:00:59", "59s", "0h 0m 59s", "59 seconds", "59s")]
    [InlineData("0:01:30", "1m 30s", "0h 1m 30s", "1 minute, 30 seconds", "1m 30s")]
    [InlineData("2:00:00", "2h", "2h 0m 0s", "2 hours", "2h 0m 0s")]
    [InlineData("1.02:03:04", "1d 2h", "1d 2h 3m", "1 day, 2 hours, 3 minutes, 4 seconds", "1d 2h 3m 4s")]
    [InlineData("7.05:00:00", "7d 5h", "7d 5h 0m", "7 days, 5 hours", "7d 5h 0m 0s")]
    [InlineData("15.00:00:00", "2w 1d", "15d 0h 0m", "15 days", "15d 0h 0m 0s")]
    [InlineData("0:00:00", "0s", "0h 0m 0s", "0 seconds", "0s")]
    public void Times_are_told(string time, string timer, string generic, string words, string compact)
    {
        var span = TimeSpan.Parse(time);
        // TimerOutput takes milliseconds and GenericOutput takes ticks, 10,000 to the millisecond.
        // Both are plain numbers, so a swap would compile.
        Assert.Equal((timer, generic), (Utils.TimeFormat.TimerOutput((long)span.TotalMilliseconds), Utils.TimeFormat.GenericOutput(span.Ticks)));
        Assert.Equal((words, compact), (TimeFormatHelper.TimeInPlainEnglish(span), TimeFormatHelper.GetFormattedTimeSpanBaseString(span)));
    }
}
