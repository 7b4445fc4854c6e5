/*
 * Lets a guided player run until a wanted story or panel turns up, then compares the names in Seen
 * with the scripts found in the assets. Written supplies the expected names by prefix, so a new
 * script under a known prefix is expected without a change here. Seen is read as a record in
 * playing order, so the comparisons depend on when playing stops.
 */
using Engine.Core;
using StorySequence;

namespace Tests.Story;

/// <summary>Each story comes from its own trigger, once and in its turn, and the hand finds every control.</summary>
public class WholeStoryTests : GuidedTest
{
    static string[] Written(string prefix) =>
        [.. Assets.LoadAll<StorySequenceScript>("stories").Select(script => script.Name).Where(name => name.StartsWith(prefix)).Order()];

    [Fact, Trait("Length", "Long")]
    public void An_obedient_player_sees_every_story_of_every_chapter()
    {
        Start();
        PlayUntil(() => Seen.Contains("EPXX_S01_LongWay"));

        Assert.Equal(Written("EP"), Seen.Where(name => name.StartsWith("EP")).Order());
        Assert.Equal(TheScenes, Seen.Where(name => name.Contains("_S0")));
        // Each tutorial becomes its index in the sequence list, and the indices equal their own
        // sorted copy only if the tutorials came in the order of that list.
        var tutorials = Seen.Where(name => name.Contains("_FTU_")).Select(name => FTUSequenceList.Instance!.GetSequenceIndex(Script(name)));
        Assert.Equal(tutorials.Order(), tutorials);

        // Some characters come only by offer or prize.
        string[] strangers = ["mg_workercostume_02", "mg_workercostume_03", "shrd_prize_01", "shrd_prize_02"];
        foreach (var card in strangers.Where(card => !Card(card).obtained)) Meet(card);
        // The last greeting has to be over before Seen is compared.
        PlayUntil(() => !CharacterIntroductionManager.Instance!.HasQueuedItem && Game.TopPanel is null);
        // Except keeps the order of Written, so the leftovers are listed sorted.
        Assert.Equal(["INT_worker_02", "INT_worker_04_gift", "INT_worker_05_gift"], Written("INT").Except(Written("INT_LR")).Except(Written("INT_JS")).Except(Seen));
        Assert.Equal(Seen.Distinct(), Seen);
    }

    [Theory, InlineData(1, "INT_worker_04_gift"), InlineData(2, "INT_worker_05_gift")]
    public void Whoever_is_chosen_as_the_gift_says_so_and_the_others_come_as_usual(int choice, string words)
    {
        Start();
        PlayUntil(() => Game.TopPanel is WelcomeGiftPanel);
        Game.Click("UI/WelcomeGiftPanel/Choose", Await<WelcomeGiftPanel>().InChildren<WelcomeGiftCharacterButton>()[choice].Object);
        PlayUntil(() => Seen[^1].StartsWith("INT"));
        Meet("mg_worker_02");
        // Any further story ends this wait; the comparison below then demands exactly two
        // greetings, the gift's first.
        PlayUntil(() => Seen[^1] != words);
        Assert.Equal([words, "INT_worker_02"], Seen.Where(name => name.StartsWith("INT")));
    }
}
