/*
 * Opens the debug panel with F12 and works its pages as a tester would, checking each time that
 * the change reaches the game or the local backend and not just the panel. The constructor sets up
 * a game with the debug argument, and a test starts it before pressing the key. The last test
 * makes a second game without the argument to show that the panel is then missing altogether.
 */
using Engine.Controls;
using Engine.Core;
using Platform;

namespace Tests.Account;

public class DebugPanelTests : PlayTest
{
    public DebugPanelTests() => Game = new() { Debug = true };

    /// <summary>
    /// The same key opens and closes the panel. The frames let the change take effect before anyone
    /// looks.
    /// </summary>
    void PressF12()
    {
        Game.Devices.Debug();
        Game.Frames(3);
    }

    SceneObject Row(string name) => Game.WaitFor(name);

    [Fact]
    public void F12_opens_tools_switches_and_the_log()
    {
        Game.StartAt();
        PressF12();
        var give = Game.WaitFor<Vantor.Tools.CanvasDebugCurrencyTool>();
        var choice = give.InChildren<Dropdown>()[0];
        Game.Click(choice);
        Game.Picture("debug-play");
        Game.Click("shrd_currency_hard");
        var before = Game.Balance("shrd_currency_hard");
        Game.Type(give.InChildren<TextField>()[0], "25");
        Game.Click("Give");
        Assert.Equal(before + 25, Game.Balance("shrd_currency_hard"));

        Game.Click("Stand-ins", Row("Keys"));
        Game.Click(Row("Garbled replies").InChildren<Toggle>()[0]);
        Game.Picture("debug-switches");
        Assert.True(LocalBackend.Current.Garbled);
        // Switched back so that the rest of the test gets readable replies.
        LocalBackend.Current.Garbled = false;

        Log.Warning("The kettle is <b>empty</b>.");
        Game.Click("Log", Row("Keys"));
        Game.Picture("debug-log");
        // The list is checked only up to the tag, while the clipboard must hold the line with its
        // tags as they were written.
        Assert.Contains(Game.Texts, text => text.StartsWith("The kettle is", StringComparison.Ordinal));
        Game.Click("Copy all");
        Assert.Contains("The kettle is <b>empty</b>.", App.Clipboard);

        PressF12();
        Assert.Null(Game.TopPanel);
    }

    [Fact]
    public void Hours_ahead_reach_the_games_clock_and_the_outings()
    {
        var start = Game.Date = new(2027, 3, 5, 12, 0, 0, DateTimeKind.Utc);
        Game.StartAt();
        Game.Get<IEventSchedulerQvNetService>().SetUnlockEventsFlag(true);
        Game.WaitFor("Jam Season");
        Assert.False(Game.Sees("UI/EventKey/Enter"));
        var before = Game.Now;
        PressF12();
        Game.Click("Stand-ins", Row("Keys"));
        // After 24 hours a choice of 1 leaves the clock where it is, so time does not run
        // backwards. The division turns milliseconds into hours, and 0.1 allows six minutes.
        foreach (var (hours, expected) in new[] { (24, 24), (1, 24) })
        {
            Game.Click(Row("Hours ahead").InChildren<Dropdown>()[0]);
            Game.Click($"{hours}", Row("Hours ahead"));
            Assert.Equal(expected, (Game.Now - before) / 3.6e6, 0.1);
        }
        Game.Picture("debug-hours-ahead");
        PressF12();
        Game.ClearScreen();
        Game.WaitFor("UI/EventKey/Enter");
        Assert.Equal(24, (LocalBackend.Current.Now - start).TotalHours, 0.1);
    }

    [Fact]
    public void The_close_key_pages_through_the_mock_ups_and_the_next_look_begins_at_the_first()
    {
        string Page() => Row("MockupPanel/Picture").Get<Image>()!.Sprite!.Path;
        Game.StartAt();
        PressF12();
        // The second look must begin at the first picture again, which it would not if the page
        // were remembered from the look before.
        for (var look = 0; look < 2; look++)
        {
            Game.Click("Page through the mock-ups");
            Assert.Equal("art/regatta/splash", Page());
            Game.Picture("debug-mock-up");
            Game.Click("MockupPanel/Close");
            Assert.Equal("art/jam/splash", Page());
            Game.Click("MockupPanel/Close");
            Assert.IsType<DebugPanel>(Game.TopPanel);
        }
    }

    [Fact]
    public void Without_the_argument_nothing_of_it_is_there()
    {
        using var plain = new Game();
        plain.StartAt();
        plain.Devices.Debug();
        plain.Frames(3);
        Assert.Null(plain.TopPanel);
        // Includes inactive objects, so a panel that was built but hidden would be found as well.
        Assert.Empty(PanelManager.Instance!.InChildren<DebugPanel>(inactive: true));
    }
}
