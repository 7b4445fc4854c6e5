/*
 * Plays the first chapters from the start while something disturbs each tutorial, and fails if the
 * game stops moving on. The tests put their mischief into AtFrame, which the inherited Step calls
 * at story frames. PlayAll adds FindTheWayOn after it, since a disturbed frame may no longer be
 * followed in the usual way. CloseAtEach instead collects saves during one undisturbed run and
 * then plays on from each of them.
 */
using System.Numerics;
using Vantor.Implementation;

namespace Tests.Story;

/// <summary>Any chapter can be finished, however a player meddles with its tutorials.</summary>
[Trait("Length", "Long")]
public class NobodyStuckTests : GuidedTest
{
    const string AfterTheTutorials = "mg_stage005";

    static bool InTutorial => Stories.IsTransparentSequence;

    [Fact]
    public void A_bit_of_everything()
    {
        var chance = new Random(1);
        Action[] ways = [Game.Escape, () => ClickWildly(chance), Forestall];
        // The way changes whenever a story is finished: with 0 seen it is Escape, with 1 wild
        // clicks, with 2 Forestall, and with 3 Escape again.
        PlayAll(() => ways[Seen.Count % ways.Length]());
    }

    [Fact]
    public void A_lesson_that_is_left_by_Escape_comes_back_at_the_next_start()
    {
        List<string> left = [];
        AtFrame = () =>
        {
            var lesson = Playing;
            if (!InTutorial || !Frame.FTUHand || left.Contains(lesson))
            {
                ReadFrame();
                return;
            }
            // The lesson is noted before it is left, so that it is read through when it comes back
            // instead of being left again without end.
            left.Add(lesson);
            Game.Escape();
            Assert.NotEqual(lesson, Playing);
            Game.Restart();
            Listen();
            CloseCardsUntil(() => Playing == lesson);
        };
        Start();
        PlayTo(AfterTheTutorials);
        Assert.Equal(13, left.Count);
        // Each lesson must end exactly once, and in the order in which they were left.
        Assert.Equal(left, Seen.Where(name => name.Contains("_FTU_")));
    }

    [Fact(Explicit = true)]
    public void Escape_at_every_frame() => PlayAll(Game.Escape);

    [Theory(Explicit = true), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Wild_clicks_at_every_frame(int seed)
    {
        var chance = new Random(seed);
        PlayAll(() => ClickWildly(chance));
    }

    [Fact(Explicit = true)]
    public void Having_done_beforehand_what_each_hand_will_show()
    {
        PlayAll(Forestall);
        // Doing a lesson's work beforehand must not make the lesson vanish: all 13 still have to
        // be seen to their end.
        Assert.Equal(13, Seen.Count(name => name.Contains("_FTU_")));
    }

    /// <summary>Clicks at random, half of the time where the hand points, and also before the panels have come to rest.</summary>
    void ClickWildly(Random chance)
    {
        // Gives one to five clicks. Where the hand has no target, a click meant for it falls at
        // random too, and the pause after each is 0 to 0.3 seconds.
        for (var clicks = chance.Next(1, 6); clicks > 0; clicks--)
        {
            Game.ClickBlindly(chance.Next(2) == 0 && Hand.FTUTarget is { } key ? key.Position.AsVector2() : new(chance.Next(1080), chance.Next(1920)));
            Game.Play(chance.Next(4) * 0.1);
        }
    }

    void Forestall()
    {
        var (galley, currencies) = (Rooms[0].Entity, Game.Get<ICurrencyService>());
        // Acts only at a lesson's first frame. At later frames the empty name matches no case, so
        // nothing is done twice.
        switch (FrameIndex == 0 ? Playing : "")
        {
            case "EP001_FTU_Galley": galley.Buy(); break;
            case "EP001_FTU_Echo": galley.IncrementGeneratorUnit(3); break;
            case "EP001_FTU_Tick": Game.Stage.ClaimGoal(Jobs[0]); break;
            case "EP002_FTU_Parcel": Meet("mg_worker_01"); break;
            case "EP002_FTU_Entrust": Entrust(Rooms[0]); break;
            case "EP003_FTU_Improve": Card("mg_worker_03").Upgrade(); break;
            case "EP003_FTU_RoomCard":
                while (!Card("mg_card_generator03").isMaxLevel) Improve("mg_card_generator03");
                break;
            case "EP003_FTU_Jar": currencies.SetCurrencyAmount(Drops, 0, null); break;
            case "EP003_FTU_TimeSkip": currencies.SetCurrencyAmount("shrd_currency_timeskip_tier2", 0, null); break;
            case "EP004_FTU_PostBag": Game.Get<IEntityResolver>().Resolve<ITimerTrunk>("mg_trunk_post")!.Claim(); break;
        }
    }

    /// <param name="meddle">Called once at each frame of a tutorial, before it is followed as far as that is still possible.</param>
    void PlayAll(Action meddle)
    {
        AtFrame = () =>
        {
            var at = (Playing, FrameIndex);
            if (InTutorial) meddle();
            // If the meddling has already moved the story on, the new frame is left to the next
            // step, which meddles with it first.
            if (Playing == at.Playing && FrameIndex == at.FrameIndex) FindTheWayOn();
        };
        Start();
        PlayTo(AfterTheTutorials);
    }

    /// <summary>The hand's control if it works, or else the key that comes late.</summary>
    void FindTheWayOn()
    {
        var (name, index) = (Playing, FrameIndex);
        bool HasGoneOn() => Playing != name || FrameIndex != index;
        bool CanFollow() => Hand.FTUTarget?.Get<FTUTargetCopy>() is { IsUsable: true };

        if (!InTutorial) Stories.HandleNextFrameClicked();
        else if (!Frame.FTUHand) ReadFrame();
        Game.Frames();
        for (var tries = 0; !HasGoneOn(); tries++)
        {
            // Three things end the wait: the story moves by itself, the hand's control becomes
            // usable, or the late key appears. The story is therefore asked again before a click,
            // which might otherwise hit the next frame.
            Game.WaitUntil(() => HasGoneOn() || CanFollow() || Game.Sees("Anywhere/Late"), 4, $"a way on from {name} {index + 1}");
            if (!HasGoneOn()) Game.ClickAt(Sight.Middle(CanFollow() ? Hand.FTUTarget!.Object : Game.WaitFor("Anywhere/Late")));
            // A click has half a second to take effect. The third one without effect ends the test
            // with the name and number of the frame.
            if (!Game.TryWait(HasGoneOn, 0.5) && tries == 2) throw Game.Stuck($"{name} {index + 1} doesn't go on.");
        }
    }

    [Fact]
    public void Closing_the_game_at_some_frames() => CloseAtEach(every: 13, "mg_stage003");

    [Fact(Explicit = true)]
    public void Closing_the_game_at_every_frame() => CloseAtEach(every: 1, AfterTheTutorials);

    /// <summary>Closes the game also just after the last frame. Each moment is tried with all saved, as closing does, and with only what a power cut leaves.</summary>
    void CloseAtEach(int every, string until)
    {
        List<(string Save, string Next)> kept = [];
        var moments = 0;
        void Keep(string moment)
        {
            // The cut has to come first, because saving for the other way would also complete what
            // a power cut leaves.
            foreach (var way in (string[])["cut", "closed"])
            {
                // Both ways are counted, so with 13 the moments 12, 25 and 38 are kept. As 13 is
                // odd, these are in turn a cut, a close and a cut. With 1 each moment is kept.
                if (moments++ % every != every - 1) continue;
                if (way == "closed") Game.Get<SerializationService>().SaveAndWait();
                // The next chapter is noted with the save, as the goal that a player who resumes
                // there has to reach.
                kept.Add((Path.Combine(Game.SharedFolder, "..", $"{moment}-{way}"), Game.Content.nextStageId!));
                Game.CopySave(kept[^1].Save);
            }
        }

        AtFrame = () =>
        {
            // Both are read before the frame is, because reading the last one ends the story and
            // changes them.
            var (name, isTutorial) = (Playing, InTutorial);
            if (isTutorial) Keep($"{name}-{FrameIndex + 1}");
            ReadFrame();
            if (isTutorial && Playing != name) Keep($"{name}-end");
        };
        Start();
        PlayTo(until);

        // A resumed lesson may stand at a frame whose work is already done, so the replays look
        // for any way on instead of just reading.
        AtFrame = FindTheWayOn;
        foreach (var (save, next) in kept)
        {
            TestContext.Current.TestOutputHelper!.WriteLine(Path.GetFileName(save));
            Game.TakeSave(save);
            Start();
            PlayTo(next);
        }
    }
}
