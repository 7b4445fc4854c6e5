/*
 * Tests the list of jobs from filling and claiming to the introductions, the parcels and the count
 * below the list, along with a few neighbours such as the balance counter and the arrow to a
 * waiting room. A test starts at a chapter, brings jobs to their target by play or with Finish,
 * claims them on the card or on the stage, and then compares the screen with the state of the
 * stage. Restarts in between show what has been saved. Which kinds of job were introduced is kept
 * in the user settings, so some tests clear that flag before they begin.
 */
using Bellhaven.EffectControlSystem;
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Platform;
using Vantor.Implementation;
using Vantor.Tools.Common;

namespace Tests.Hud;

public class JobTests : HudTest
{
    IReward RewardOf(IGoal job) => Game.Get<IRewardService>().GetReward<IReward>(job.goalData.rewardId)!;

    /// <summary>Chapters have been given more jobs since, and more rows of them. Nobody who could cast off is held back by them.</summary>
    [Theory]
    [InlineData("mg_stage001", new[] { 7 })]
    [InlineData("mg_stage001", new[] { 7, 6 })]
    [InlineData("mg_stage001", new[] { 7, 7 })]
    [InlineData("mg_stage002", new[] { 6, 6 })]
    [InlineData("mg_stage002", new[] { 6, 6, 8 })]
    [InlineData("mg_stage002", new[] { 7, 7, 9 })]
    [InlineData("mg_stage003", new[] { 5, 7, 6 })]
    [InlineData("mg_stage003", new[] { 10, 7, 7 })]
    [InlineData("mg_stage006", new[] { 8, 8, 8 })]
    public void Who_had_done_all_jobs_can_cast_off_though_an_update_adds_some(string chapter, int[] done)
    {
        // Each number is the count of claims for the slot at its position. With { 7 }, slot 0 gets
        // seven claims and later slots none, because ElementAtOrDefault gives 0 past the end.
        Game.StartAt(chapter);
        Game.Restart();
        Assert.False(Game.Stage.CanAscend);
        for (var slot = 0; slot < Game.Stage.activeGoals.Length; slot++)
        {
            Game.Stage.activeGoals[slot]!.Reset();
            for (var job = 0; job < done.ElementAtOrDefault(slot); job++) Game.Stage.stageSavedData.ClaimGoal(slot);
        }
        // The claims went into the saved data only; the restart makes the stage build its goals
        // from them.
        Game.Restart();
        Assert.True(Game.Stage.CanAscend);
    }

    [Theory]
    [InlineData("mg_stage004", 1), InlineData("mg_stage005", 2), InlineData("mg_stage006", 2)]
    public void While_pets_are_switched_off_the_jobs_for_them_are_done(string chapter, int slot)
    {
        Game.StartAt(chapter);
        // One claim in the saved data brings the slot to its pet job, which the asserts after the
        // restart confirm is there and not yet claimable.
        Game.Stage.stageSavedData.ClaimGoal(slot);
        Game.Restart();
        Assert.IsType<CollectFromCollectorTypeGoal>(Game.Stage.activeGoals[slot]);
        Assert.False(Game.Stage.activeGoals[slot]!.canClaim);

        Game.Close();
        Game.Launch();
        // The setting has to be in place after the launch and before loading ends, so that the
        // stage is built with pets switched off. The same job can then be claimed without any
        // progress.
        LocalBackend.Current.Configurations["Collectors"] = """{ "Enabled": false }""";
        Game.WaitForLoad();
        Game.ClearScreen();
        Game.Picture($"job-without-pets-{chapter}");
        Game.Click("UI/Jobs/Claim");
        Await<GoalCompletePanel>();
    }

    [Fact]
    public void A_job_fills_with_play_is_claimed_once_and_makes_room_for_the_next()
    {
        Game.StartAt();
        var (job, row) = (Jobs[0], Rows[0]);
        Open(Rooms[0]);
        Assert.Contains("1/5", Words(row));
        // Opening the room counts as the first of five, which must not be enough to make the key
        // answer.
        Assert.False(Game.CanClick(row.InChildren<PushButton>().Single()));

        Game.Gain(Glints, 100);
        Press(Rooms[0], "Buy");
        Game.ClearScreen();
        Game.Play(1);
        Game.Picture("job-ready");
        Game.Click("UI/Jobs/Claim");
        var card = Await<GoalCompletePanel>();
        Game.Picture("job-done");
        Game.Escape();
        Game.Play(0.5);
        // Escape must leave the finished job's card in place, so the reward can't be passed over
        // by accident.
        Assert.Same(card, Game.TopPanel);

        var claim = card.InChildren<PushButton>().Single(key => key.Name == "Claim");
        Game.Click(claim);
        // TryClick tolerates a key that no longer answers. The count of one completed goal below
        // shows that a second press claims nothing more.
        Game.TryClick(claim.Object);
        Game.ClearScreen();
        Assert.Equal(1, Game.Stage.stageSavedData.GetNumberOfCompletedGoals());
        Assert.DoesNotContain(job, Jobs);
        // The rows must show the same jobs in the same order as the stage, with the claimed one
        // gone.
        Assert.Equal(Jobs, Rows.Select(each => each.Entity));

        // The list goes on where it was.
        Game.Restart();
        Game.ClearScreen();
        Assert.Contains("Bring 5 Echoes to the Galley", Words(OpenCard(Jobs[0])));
        Game.Picture("job-done-after-restart");
    }

    [Fact]
    public void The_line_below_the_jobs_counts_a_claimed_one_when_nothing_covers_it_and_takes_no_click()
    {
        Game.StartAt("mg_stage002");
        var all = Game.Stage.stageData.numberOfGoalsRequired;
        Assert.Equal([$"0/{all}"], Counts());
        Game.Click("Claim", OpenCard(Jobs[0]).Object);
        Await<GoalTypePanel>();
        // The introduction of the next job still covers the line, so the old count must stand
        // until the screen is clear.
        Assert.Equal([$"0/{all}"], Counts());
        Game.ClearScreen();
        Game.WaitUntil(() => Counts() is [var count] && count == $"1/{all}", 2);
        Assert.True(Game.TopPanel is null);
        Game.Play(0.3);
        Game.Picture("chapter-line");

        var line = Sight.Middle(Game.WaitFor("ChapterLine"));
        // With nothing under the pointer the path is null, and the empty string lets that pass as
        // well.
        Assert.DoesNotContain("ChapterLine", Pointer.ObjectAt(line)?.PathInScene ?? "");

        ClaimJobsUntil(() => Game.Stage.CanAscend);
        // The full count has to be readable somewhere while ChapterLine itself is no longer seen.
        Game.WaitUntil(() => Counts() is [var count] && count == $"{all}/{all}", 20);
        Assert.False(Game.Sees("ChapterLine"));

        // The count is found by its ending: with 12 jobs required, any visible text that ends in
        // "/12" is taken. The list patterns above also demand that there is just one.
        string[] Counts() => [.. Sight.Texts.Where(text => text.EndsWith($"/{all}"))];
    }

    [Fact]
    public void A_lesson_does_not_keep_the_next_jobs_away()
    {
        Game.StartAt("mg_stage002");
        Game.Get<IStorySequenceService>().QueueSequence(Assets.Load<StorySequence.StorySequenceScript>("stories/chapter-2/EP002_FTU_Parcel")!);
        // The lesson must be running before the job is claimed, or the test would only show the
        // ordinary case.
        Game.WaitUntil(() => Panel<StorySequencePanel>().IsDisplayingFtueCutscene);
        var job = Jobs[0];
        Finish(job);
        Game.Stage.ClaimGoal(job);
        // Three rows within two seconds mean that the gap was filled while the lesson went on,
        // which the next assert confirms.
        Game.WaitUntil(() => Rows.Length == 3, 2);
        Assert.True(Panel<StorySequencePanel>().IsDisplayingFtueCutscene);
        Game.Picture("jobs-in-lesson");
    }

    [Fact]
    public void Each_job_pays_what_its_card_showed_and_a_parcel_opens_card_by_card()
    {
        Game.StartAt("mg_stage003");
        Open(Rooms[0]);
        var parcels = 0;
        while (!Game.Stage.CanAscend)
        {
            var job = Jobs[0];
            var card = OpenCard(job);
            // The words are read before the claim, because the card closes with it.
            var shown = Words(card);
            var gains = new List<string>();
            // Listens for what the claim really pays, formatted as the cards write it. It must be
            // attached before the click and is stopped right after, so that gains holds this one
            // claim.
            var listeners = new ActionListeners(Game.Get<IActionService>()).On<ClaimSpecifiedGoalRewardStateAction>(claim =>
                gains.AddRange(claim.payoutResults!.Select(payout => NumberFormatter.FormatDouble(payout.currencyAmount))));
            Game.Picture(RewardOf(job) is IGachaReward ? "job-parcel" : $"job-{job.staticDataId}");
            // Records the sound from before the click, so that the peak below covers the whole
            // opening of the parcel.
            using var tape = new Tape();
            Game.Click("Claim", card.Object);
            listeners.Stop();

            if (RewardOf(job) is IGachaReward)
            {
                parcels++;
                Await<RewardsPanel>();
                // The job's card has closed over the opening parcel.
                Game.Play(1);
                Assert.Equal(("music_reward", 1), (AudioManager.Music.CurrentSource.Clip?.Name, AudioManager.Music.CurrentSource.Volume));
                Assert.True(tape.Peak < -1, $"{tape.Peak} dB");
                // Parcel cards write "x 5" with a space where the job's card writes "x5". The
                // comparison also holds the cards to the order of the payouts.
                Assert.Equal(gains.Select(gain => $"x {gain}"), DealAllCards().Select(words => words.Single(word => word.StartsWith("x "))));
            }
            else Assert.Contains($"x{gains.Single()}", shown);
            Game.ClearScreen();
        }
        // Without a parcel on the way the branch above would have proved nothing.
        Assert.True(parcels > 0);
    }

    [Fact]
    [Trait("Length", "Long")]
    public void Every_job_of_every_chapter_fits_its_card_in_two_lines()
    {
        // Keyed by text, so a job seen in several rounds counts once, with its last measurement.
        var seen = new Dictionary<string, Vector2>();
        // The loop ends at the chapter that has no next one, and that chapter's jobs are not read.
        for (Game.StartAt(); Game.Content.nextStageId is { } next; Game.SkipTo(next))
            ClaimJobsUntil(() =>
            {
                Game.ClearScreen();
                // The condition doubles as a probe: it runs before each claim, so the labels are
                // measured for every state of the list until no job is left.
                foreach (var label in Rows.Select(row => row.Object.Children.Single(part => part.Name == "Text").Get<Label>()!))
                    seen[label.Text] = label.ShownExtent / label.RectTransform.Size;
                return Jobs.Length == 0;
            });
        Assert.True(seen.Count > 60);
        // A ratio of 1 means the text just fills its label, and 1.01 leaves room for rounding. A
        // brace or an underscore would betray a placeholder left unfilled or a key shown instead
        // of its text.
        Assert.DoesNotContain(seen, text => text.Value is { X: > 1.01f } or { Y: > 1.01f } || text.Key.Contains('{') || text.Key.Contains('_'));
    }

    [Fact]
    public void A_kind_of_job_is_introduced_once_also_over_a_restart_but_not_what_the_tutorial_teaches()
    {
        Game.SkipsStories = true;
        Game.Start();
        // Stories are skipped, so a panel within these two seconds could only be an introduction
        // the tutorial makes needless.
        Assert.False(Game.TryWait(() => Game.TopPanel is not null, 2));

        Finish(Jobs[0]);
        Game.Stage.ClaimGoal(Jobs[0]);
        var introduction = Await<GoalTypePanel>();
        Game.Picture("job-introduction");
        Assert.True(Game.Sees("the list remembers"));
        Game.Click("UI/GenericButtonText/Okay", introduction.Object);
        Game.ClearScreen();

        Game.Restart();
        Assert.False(Game.TryWait(() => Game.TopPanel is GoalTypePanel, 2));
    }

    [Fact]
    public void Only_what_is_still_to_do_is_introduced()
    {
        Game.StartAt("mg_stage002");
        Game.Play(1);
        var opening = Jobs.OfType<BuyGeneratorTypeGoal>().First();
        Assert.Null(Game.TopPanel);
        // Marks the kind as not yet shown; otherwise the introduction would stay away for that
        // reason and the test would prove nothing.
        UserSettingsManager.Instance!.ShownGoals[opening.GetType().FullName!].Value = false;
        // This dialogue holds the screen while the goal is announced, so the introduction has to
        // wait. The job is finished during the wait, and closing the dialogue must then bring
        // nothing.
        Panel<GenericDialoguePanel>().Show();
        var attained = Game.Get<IActionService>().Get<NewGoalAttainedAction>();
        attained.Initialize(opening, true);
        Game.Get<IActionService>().Dispatch(attained);
        Finish(opening);
        Game.Play(1);
        Panel<GenericDialoguePanel>().Close();
        Assert.False(Game.TryWait(() => Game.TopPanel is not null, 2));
    }

    [Fact]
    public void An_introduction_counts_levels_as_cards_do()
    {
        Game.StartAt("mg_stage004");
        // Both must be claimed in this order if the second follows the first; Single throws when
        // the wanted job is not on the list.
        foreach (var id in (string[])["mg_goal_4b1", "mg_goal_4b2"])
        {
            var job = Jobs.Single(job => job.staticDataId == id);
            Finish(job);
            Game.Stage.ClaimGoal(job);
        }
        Panel<GoalTypePanel>().Show(Jobs.OfType<GetUpgradesForCurrencyTypeGoal>().Single());
        var introduction = Await<GoalTypePanel>();
        Assert.Contains(introduction.Object.InChildren<Label>(), label => label.Text == "1/2");
    }

    [Fact]
    public void An_introduction_does_not_cover_what_the_world_presents()
    {
        Game.SkipsStories = true;
        Game.Start();
        Open(Rooms[0]);
        Improve("mg_card_generator01");
        Finish(Jobs[0]);
        Game.Stage.ClaimGoal(Jobs[0]);
        // Makes sure there is a presentation to disturb, or the loop below would pass without a
        // single check.
        Assert.True(WorldFocus.IsAnyRunning);
        // Checks frame by frame, since a panel that flashed up for a moment would slip past a
        // longer step. Only when the world is done may the introduction come.
        for (; WorldFocus.IsAnyRunning; Game.Frames()) Assert.Null(Game.TopPanel);
        Await<GoalTypePanel>();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_introduction_that_comes_back_still_answers_its_key(bool wasCovered)
    {
        Game.StartAt();
        var introduction = Panel<GoalTypePanel>();
        introduction.Show(Jobs[0]);
        Await<GoalTypePanel>();
        if (wasCovered)
        {
            // Skipping the queue puts this panel over the open introduction, which returns once it
            // is closed.
            Panel<QuitPanel>().ShowIgnoreQueue();
            Await<QuitPanel>().Close();
        }
        else
        {
            // Closing and showing again with no frame between them tests a panel that is reopened
            // before it has finished going away.
            introduction.Close();
            introduction.Show(Jobs[0]);
        }

        Game.Click("UI/GenericButtonText/Okay", Await<GoalTypePanel>().Object);
        Game.WaitUntil(() => Game.TopPanel is null, 2);
        // The key must do its full work: close the panel and record the kind as read.
        Assert.True(UserSettingsManager.Instance!.CheckGoalShown(Jobs[0]));
    }

    [Fact]
    public void An_introduction_that_Escape_has_put_away_counts_as_read()
    {
        Game.StartAt();
        // Cleared first, so that the flag can only be true at the end because the panel was put
        // away.
        UserSettingsManager.Instance!.ShownGoals[Jobs[0].GetType().FullName!].Value = false;
        Panel<GoalTypePanel>().Show(Jobs[0]);
        Await<GoalTypePanel>();
        Game.Escape();
        Game.Escape();
        Game.WaitUntil(() => Game.TopPanel is not GoalTypePanel, 2);
        Assert.True(UserSettingsManager.Instance.CheckGoalShown(Jobs[0]));
    }

    [Fact]
    public void Who_is_away_is_told_when_the_rooms_have_earned_what_a_job_asks()
    {
        Game.StartAt("mg_stage003");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.ClearScreen();
        // Claims the jobs ahead of it until one that asks for earned currency is on the list, and
        // leaves that one open.
        ClaimJobsUntil(() => Jobs.Any(job => job is DynamicCollectCurrencyTypeGoal));
        var job = Jobs.Single(job => job is DynamicCollectCurrencyTypeGoal);
        // The rate is per millisecond: a target of 6000 at 0.5 gives 12000 ms, thus 12 seconds.
        var seconds = job.targetProgression / Rooms[0].Entity.payoutAmountPerMillisecond / 1000;
        var news = QvTranslation.Get("Notifications/Description/GoalComplete");

        // A hundredth of the time is far too short to reach the target, so no message may be shown
        // or left pending.
        Game.Minimise(TimeSpan.FromSeconds(seconds / 100));
        Assert.DoesNotContain(NotificationCentre.Current.Pending.Values, pending => pending.Text == news);
        Assert.DoesNotContain(NotificationCentre.Current.Shown, shown => shown.Text == news);
        // Ten seconds more than needed absorb rounding, and Assert.Single also rules out a
        // repeated message.
        Game.Minimise(TimeSpan.FromSeconds(seconds + 10));
        Assert.Single(NotificationCentre.Current.Shown, shown => shown.Text == news);
        Assert.True(job.canClaim);
    }

    [Fact]
    public void A_counter_runs_up_to_its_balance()
    {
        Game.StartAt();
        var counter = Game.WaitFor("Header/Soft").InChildren<Label>().Single();
        Game.Gain(Nuts, 900);
        Game.Frames(6);
        // Neither 0 nor 900 is allowed after six frames: the number must be on its way, not
        // waiting or already there.
        Assert.InRange(double.Parse(counter.Text), 1, 899);
        Game.Play(2);
        Assert.Equal("900", counter.Text);
    }

    [Fact]
    public void An_arrow_points_to_a_room_that_waits_out_of_sight_and_leads_there()
    {
        Game.StartAt("mg_stage003");
        Open(Rooms[0]);
        Game.Play(5);
        Assert.False(Game.Sees("Arrows/Down"));

        Pan.GlideToHeight(Rooms[^1].Transform.Position.Y, 0);
        Game.Play(0.5);
        Game.Picture("arrow");
        var lowest = float.MaxValue;
        // Keeps the lowest point of the pan over all frames. If it equals the resting point, the
        // glide has not run past its goal and come back.
        Game.Framed += () => lowest = Math.Min(lowest, Pan.Point.Y);
        Game.Click("Arrows/Down");
        Game.Play(1);
        Assert.Equal(Pan.Point.Y, lowest, 0.001f);
        Assert.False(Game.Sees("Arrows/Down"));
        Assert.True(Game.CanClick(Key(Rooms[0], "Collect")));
    }

    [Fact]
    public void The_chapter_after_the_last_has_no_jobs_and_no_end()
    {
        Game.StartAt("mg_stageXX");
        Game.Picture("last-chapter");
        Assert.True(Game.Sees("UI/Episode/Last/Title"));
        Assert.False(Game.Sees("UI/Episode/CastOff"));
    }
}
