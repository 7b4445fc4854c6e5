/*
 * Follows an outing through its three stories to a full track, then goes fourteen days on to its
 * next run, where the first story must be told again. Enter is the way in for both runs and ends
 * behind the chapter title, where the first story is awaited.
 */
namespace Tests.Events;

public class OutingStoryTests : Story.StoryTest
{
    [Theory, Trait("Length", "Long")]
    [InlineData("2027-03-05T19:00:00Z", "ev-JS", "EVJS_S01_Jars", "EVJS_S02_Taste", "EVJS_S03_Seal")]
    [InlineData("2027-03-12T19:00:00Z", "ev-LR", "EVLR_S01_Ahoy", "EVLR_S02_Choir", "EVLR_S03_Last")]
    public void An_outing_tells_its_three_stories_and_begins_anew_at_its_next_run(string date, string outing, string first, string second, string last)
    {
        Game.Date = DateTimeOffset.Parse(date).UtcDateTime;
        Game.StartAt();
        Game.SkipsStories = false;
        Enter();
        WaitForStory(first);
        Game.Play(2);
        Game.Picture($"{outing}-story");
        Read(first);

        Game.Gain($"{outing}_currency_game", 2e8);
        Game.Play(5);
        Game.Click($"Open the {QvTranslation.EntityIdToName($"{outing}_generator03")}");
        Read(second);

        Game.Gain($"{outing}_currency_game", 1e17);
        WaitForStory(last, 40);
        // Counts over all that was heard since the start, so a pennant that sounds twice fails as
        // well.
        Assert.Equal(7, Game.Heard.Count(clip => clip == "sfx_pennant"));
        Read(last);
        Game.WaitFor("UI/MilestoneTrack/Complete");
        Game.Picture($"{outing}-all-won");

        // Stories are skipped while the old prizes are claimed, and must be back on before Enter,
        // or the first one would not show.
        Game.SkipsStories = true;
        Game.Restart(TimeSpan.FromDays(14));
        Game.ClearScreen();
        Game.Click("UI/EventKey/Claim");
        Game.Click("UI/EventRewardsPanel/Claim");
        Game.ClearScreen();
        Game.SkipsStories = false;
        Enter();
        WaitForStory(first);
        // The new run starts from 60, with nothing left of the 1e17 from the last.
        Assert.Equal(60, Game.Balance($"{outing}_currency_game"));
    }

    void Enter()
    {
        Game.Get<IEventSchedulerQvNetService>().SetUnlockEventsFlag(true);
        Game.Click("UI/EventKey/Enter");
        Game.Click("UI/EventStartPanel/Go");
        Game.WaitForLoad();
        Game.Click("ChapterTitle/Next");
    }
}
