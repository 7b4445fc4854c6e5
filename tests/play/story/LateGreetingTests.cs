/*
 * Leaves the game while a newcomer is still waiting to be greeted, and checks that the greeting is
 * made up for after the restart. LeaveWhile does this for one newcomer at a time in a single
 * continuing game, so its calls must follow the order in which they come aboard.
 */
using Vantor.Implementation;

namespace Tests.Story;

/// <summary>Somebody who came aboard just before the game was left is greeted at the next start.</summary>
public class LateGreetingTests : GuidedTest
{
    static string? Waiting => CharacterIntroductionManager.Instance!.PeekQueue()?.staticDataId;

    [Fact, Trait("Length", "Long")]
    public void The_card_the_story_and_the_lesson_after_it_come_at_the_next_start_and_only_once()
    {
        Start();
        LeaveWhile<CharacterObtainedPanel>("mg_worker_02", kill: false, "INT_worker_02_gift");
        LeaveWhile<RewardsPanel>("mg_worker_01", kill: false, "INT_worker_01", "EP002_FTU_Entrust");
        LeaveWhile<RewardsPanel>("mg_worker_03", kill: true, "INT_worker_03", "EP003_FTU_Improve");

        Game.Restart();
        Assert.Null(Waiting);
        // Seen holds each story as it ends, so a story told twice would make the two lists differ.
        Assert.Equal(Seen.Distinct(), Seen);
    }

    void LeaveWhile<T>(string card, bool kill, params string[] stories)
    {
        PlayUntil(() => Waiting == card);
        Game.WaitUntil(() => Game.TopPanel is T);
        if (kill) Game.Get<SerializationService>().SaveAndWait();
        Game.Restart(kill: kill);
        Listen();
        var before = Seen.Count;
        // The queue itself has to survive the restart, before any step is played.
        Assert.Equal(card, Waiting);
        PlayUntil(() => Seen.Contains(stories[^1]));
        // Other stories may come in between; only the named ones are compared, in their order.
        Assert.Equal(stories, Seen.Skip(before).Where(stories.Contains));
    }
}
