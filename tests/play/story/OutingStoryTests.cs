/*
 * Plays timed outings in the running game, from the key on the home screen to the last scene, and
 * compares the story names in Seen with the expected order. A test sets the clock inside an
 * outing's window, unlocks outings and turns story skipping off before it enters. Currency gained
 * then wins pennants, and these bring the later scenes. Restarts in the middle check what is
 * remembered between sessions, so Listen is called just before the stretch that a test wants
 * recorded.
 */
namespace Tests.Story;

/// <summary>An outing tells its three scenes and introduces its crew, at every run anew.</summary>
public class OutingStoryTests : GuidedTest
{
    /// <summary>An hour into the first outing, which is Jam Season. The two take weekly turns.</summary>
    static readonly DateTime firstRun = new(2027, 3, 5, 19, 0, 0, DateTimeKind.Utc);

    [Theory, Trait("Length", "Long")]
    [InlineData(0, "JS", "EVJS_S01_Jars", "EVJS_S02_Taste", "EVJS_S03_Seal")]
    [InlineData(1, "LR", "EVLR_S01_Ahoy", "EVLR_S02_Choir", "EVLR_S03_Last")]
    public void Each_comes_from_its_trigger(int week, string outing, params string[] scenes)
    {
        // Week 0 stays in the JS turn, and week 1 lands at the same hour seven days later, in the
        // LR turn.
        Game.Date = firstRun.AddDays(7 * week);
        Game.StartAt();
        Game.Get<IEventSchedulerQvNetService>().SetUnlockEventsFlag(true);
        Game.SkipsStories = false;
        Listen();
        Enter();
        PlayUntil(() => Seen.Contains($"INT_{outing}_worker_04"));
        // The gain is half as much again as all targets together: targets that add up to 200 bring
        // 300. The last pennant is thus won without any play.
        Game.Gain($"ev-{outing}_currency_game", 1.5 * ((IEventContent)Game.Content).milestones.Sum(pennant => pennant.targetProgression));
        WaitForStory(scenes[2], 40);
        Read(scenes[2]);
        // The whole sequence is compared, so a scene that is told twice, too early or not at all
        // fails. The prefix leaves out the introductions that come in between.
        Assert.Equal(scenes, Seen.Where(name => name.StartsWith("EV")));
        Assert.Equal(Enumerable.Range(1, 4).Select(crew => $"INT_{outing}_worker_0{crew}"), Seen.Where(name => name.StartsWith("INT")));

        Game.Restart();
        Assert.False(Service.IsBusy);
        Game.SkipsStories = true;
        // Fourteen days are two weekly turns, JS to LR and back, so the same outing opens again.
        // The old reward is claimed before the new run is entered.
        Game.Restart(TimeSpan.FromDays(14));
        Game.ClearScreen();
        Game.SkipsStories = false;
        Game.Click("UI/EventKey/Claim");
        Game.Click("UI/EventRewardsPanel/Claim");
        Game.ClearScreen();
        Enter();
        PlayUntil(() => Playing != "");
        // The first scene plays although it was told in the earlier run, so what has been told
        // counts for one run.
        Assert.Equal(scenes[0], Playing);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_last_comes_at_the_next_visit_when_the_window_was_closed_before_it(bool hasCelebrated)
    {
        StartIn();
        // As "Welcome back" does, it keeps the celebration waiting.
        if (!hasCelebrated) Panel<GenericDialoguePanel>().Show();
        Game.Gain("ev-JS_currency_game", 1.5 * ((IEventContent)Game.Content).milestones.Sum(pennant => pennant.targetProgression));
        // With no dialogue in the way the celebration gets 1.5 seconds. Otherwise the game is
        // closed after half a second, with the celebration still held back.
        Game.Play(hasCelebrated ? 1.5 : 0.5);

        Game.Restart();
        Listen();
        Game.ClearScreen();
        // Nothing may be told at home, as the missing scenes belong to the visit that Enter
        // begins.
        Assert.Empty(Seen);
        Enter();
        Game.ClearScreen();
        Assert.Equal(["EVJS_S02_Taste", "EVJS_S03_Seal"], Seen.Where(name => name.StartsWith("EV")));
    }

    [Theory]
    [InlineData(false, false), InlineData(false, true), InlineData(true, false)]
    public void The_last_follows_the_pennant_that_a_night_away_has_won_and_comes_at_home_when_the_outing_ends_before(bool endsBefore, bool isDoubled)
    {
        StartIn();
        // This stops one million short of the fifth pennant, so the earnings of the time away have
        // to win it.
        Game.Gain("ev-JS_currency_game", ((IEventContent)Game.Content).milestones.Take(5).Sum(pennant => pennant.targetProgression) - 1e6);
        Game.Gain("ev-JS_worker_01", 1);
        Game.ClearScreen();
        var room = Game.Stage.generatorEntities[0];
        room.Buy();
        room.IncrementGeneratorUnit(60);
        room.Automate();
        Game.ClearScreen();
        // The outing is an hour old at the start, so 70.9 hours away lead to about hour 71.9. Ten
        // more minutes pass hour 72, and the end panel is expected. Nine hours stay well inside.
        Game.Restart(TimeSpan.FromHours(endsBefore ? 70.9 : 9));
        Game.ClearScreen();
        Listen();
        Enter();
        Game.WaitFor<EpisodeTitlePanel>();
        Game.Play(2);
        Game.ClickAt(Middle);
        Game.WaitFor<WelcomeBackPanel>();
        if (endsBefore)
        {
            Game.Sleep(TimeSpan.FromMinutes(10));
            Game.Click("UI/EventEndPanel/Home");
            Game.WaitForLoad();
        }
        else
        {
            if (isDoubled)
            {
                Game.Click("UI/WelcomeBackPanel/Double");
                Game.WaitFor<WelcomeBackConfirmationPanel>(seconds: 20);
            }
            Game.Click("UI/WelcomeBackPanel/Collect");
            Game.WaitFor("UI/MilestoneTrack/Won");
        }
        // Up to here no scene may have started: it waits until the pennant is shown as won or,
        // after the end, until home has loaded.
        Assert.Empty(Seen);
        Game.WaitUntil(() => Playing != "");
        Game.ClearScreen();
        Assert.Equal(["EVJS_S02_Taste", "EVJS_S03_Seal"], Seen);
    }

    /// <summary>
    /// Leaves the game inside the first outing with its opening cleared away, which is why the
    /// tests that use it expect no S01. The date is set before the start so that the game wakes
    /// inside the window.
    /// </summary>
    void StartIn()
    {
        Game.Date = firstRun;
        Game.StartAt();
        Game.Get<IEventSchedulerQvNetService>().SetUnlockEventsFlag(true);
        Game.SkipsStories = false;
        Enter();
        Game.ClearScreen();
    }

    /// <summary>
    /// Needs the home screen with an outing open, and returns when the outing has loaded.
    /// </summary>
    void Enter()
    {
        Game.Click("UI/EventKey/Enter", seconds: 10);
        Game.Click("UI/EventStartPanel/Go");
        Game.WaitForLoad();
    }
}
