/*
 * Plays how a new crew member, pet or costume is introduced. Newcomers wait in the queue of
 * CharacterIntroductionManager and come up one at a time, each kind on its own panel, and a story
 * follows once that panel is answered. A costume can be stashed or tried on, and trying it on
 * leads through the fitting room before the story. Some tests restart the game to check what was
 * saved.
 */
using Engine.Core;
using Engine.Drawing;

namespace Tests.Cards;

public class NewcomerTests : CardTest
{
    static CharacterIntroductionManager Introductions => CharacterIntroductionManager.Instance!;

    void HearStory()
    {
        var story = Game.WaitFor<StorySequencePanel>();
        // The loop asks for the panel on top and not for this one story, so it ends as soon as
        // another panel, or none, is there.
        while (Game.TopPanel is StorySequencePanel)
        {
            story.HandleNextFrameClicked();
            Game.Play(0.1);
        }
    }

    /// <summary>
    /// Judges by what is drawn and not by the costume service: an active renderer must carry
    /// exactly this sprite path.
    /// </summary>
    static bool StandsInWorld(string sprite) => Scenes.FindAll<SpriteRenderer>().Any(renderer => renderer.IsActive && renderer.Sprite?.Path == sprite);

    [Fact]
    public void Several_are_introduced_one_after_another_and_never_over_a_panel()
    {
        Game.StartAt("mg_stage005");
        OpenCrew();
        foreach (var card in new[] { Pim, Hen, Scarf }) Meet(card);
        // A whole second with three newcomers waiting must leave the crew panel on top; the first
        // one is introduced after it is closed.
        Game.Play(1);
        Assert.IsType<CharacterCollectionSectionedPanel>(Game.TopPanel);
        Game.Escape();

        Game.Click("UI/ObtainedPanel/Welcome", Settled<CharacterObtainedPanel>().Object);
        HearStory();
        var pet = Settled<CollectorObtainedPanel>();
        Game.Picture("new-pet");
        Game.Click("UI/ObtainedPanel/Welcome", pet.Object);
        HearStory();
        Settled<CostumeObtainedPanel>();
        Game.Picture("new-costume");
        Game.Click("UI/CostumeItem/Stash");
        HearStory();
        Assert.False(Introductions.HasQueuedItem);
        // Stash puts the costume away unworn, and a character in ordinary clothes has its own id
        // as its costume id.
        Assert.Equal(Pim, Game.Get<ICostumeService>().GetCurrentCostumeIDForCharacter(Pim));
    }

    [Fact]
    public void Somebody_who_comes_as_the_pay_of_a_job_is_introduced()
    {
        Game.StartAt("mg_stage002");
        for (var done = 0; done < 3; done++)
        {
            Game.Stage.activeGoals[0]!.goalSavedData.SetProgression(1000);
            Game.Stage.ClaimGoal(Game.Stage.activeGoals[0]!);
        }
        Open(Rooms[1]);
        Game.Gain(Glints, 1e6);
        Rooms[1].Entity.IncrementGeneratorUnit(25);
        Game.ClearScreen();
        Game.Click(Array.Find(Scenes.FindAll<ActiveGoalView>(), job => job.EntityOrNull?.staticDataId == "mg_goal_2a4")!);
        Game.Click(Settled<GoalCompletePanel>().InChildren<PushButton>()[^1]);
        var panel = Game.WaitFor<CharacterObtainedPanel>();
        Game.WaitFor("Odile", within: panel.Object);
        // Then she is welcomed in her room.
        Game.Click("UI/ObtainedPanel/Welcome", Settled<CharacterObtainedPanel>().Object);
        Game.Heard.Clear();
        HearStory();
        // Waits for the focus to begin and then to end. The second wait alone could pass at once,
        // before the focus had started, and the sound would be missed.
        Game.WaitUntil(() => WorldFocus.IsAnyRunning);
        Game.WaitUntil(() => !WorldFocus.IsAnyRunning);
        Assert.Contains("sfx_improve_permanent", Game.Heard);
    }

    [Fact]
    public void A_card_without_a_panel_holds_nobody_up()
    {
        LoggedErrors.Expect("mg_card_generator01 is not introduced");
        StartWith();
        Introductions.AddToQueue(Card("mg_card_generator01"));
        Meet(Gus);
        // Gus was queued behind the card that has no panel, so his panel shows that the queue went
        // on past it.
        Game.WaitFor<CharacterObtainedPanel>();
    }

    [Fact]
    public void A_costume_changes_its_wearer_everywhere_and_stays_on()
    {
        StartWith(Pim);
        Meet(Scarf);
        Game.Click("UI/CostumeItem/Equip");
        Game.Click(Game.WaitFor("Anywhere"));
        Game.Play(0.8);
        Game.Click("Anywhere");
        // No story may begin while the fitting room is open; it waits for Done.
        Assert.Null(Game.Showing<StorySequencePanel>());
        Game.Click("UI/CostumeChange/Done");
        HearStory();
        Game.Play(3);
        Assert.True(StandsInWorld("art/crew/pim-sunday-world"));

        Game.Restart();
        Game.ClearScreen();
        Assert.True(StandsInWorld("art/crew/pim-sunday-world"));
        var details = OpenDetails<CharacterUpgradeDetailsPanel>("Pim");
        Game.Picture("details-pim");
        Game.Click("View", details.Object);
        AssertReads(Settled<CostumeUpgradeDetailsPanel>(), "The Galley pays", "x2");
        Game.Picture("details-costume");
        Game.Escape();
        Game.Click("UI/CostumeItem/Default");
        Assert.True(StandsInWorld("art/crew/pim-world"));
    }

    [Fact]
    public void A_change_that_can_not_be_shown_leaves_the_game_as_it_was()
    {
        LoggedErrors.Expect("can't be shown");
        StartWith();
        var action = Game.Get<IActionService>().Get<LoadNewCostumeSceneAction>();
        action.Initialize(Pim, "");
        // The visit has to reach Done even though the change fails. Opening the crew panel then
        // shows that the game still answers.
        var visit = action.Apply()!;
        Game.WaitUntil(() => visit.Done);
        OpenCrew();
    }

    [Fact]
    public void A_pet_pays_at_once_then_after_each_round_and_asks_for_its_own_cards()
    {
        StartWith(Hen);
        var nuts = Game.Balance(Nuts);
        var podium = Array.Find(Scenes.FindAll<WorldCollectorView>(), view => view.Entity.IsBought())!;
        Game.Play(3);
        Pan.GlideToHeight(podium.Transform.Position.Y, 0);
        Game.Click("Collect", podium.Object);
        Game.Play(0.3);
        Game.Picture("pets", 1080);
        Assert.Equal(nuts + 15, Game.Balance(Nuts));
        Assert.Contains("sfx_pet_hen", Game.Heard);

        Game.Click("Details", podium.Object);
        var details = Settled<CollectorUpgradeDetailsPanel>();
        AssertReads(details, "Brings each time", "x15", "x30", "Takes", "3h", "Ready in 2h 59m");
        Game.Click("UI/Cards/Improve", details.Object);
        Assert.Contains(Words(Settled<CollectorMissingCreditsPanel>()), text => text.StartsWith("Cards still missing: 2."));

        // Seven hours hold two full rounds of 3h, yet collecting brings only 15 more, 30 in all
        // with the first pay: rounds that nobody collects do not add up.
        Game.Restart(away: TimeSpan.FromHours(7));
        Game.ClearScreen();
        OpenDetails<CollectorUpgradeDetailsPanel>("Tin Hen");
        Game.Click("UI/CollectorUpgradeDetailsPanel/Collect");
        Game.Play(0.7);
        Assert.Equal((nuts + 30, null), (Game.Balance(Nuts), Game.TopPanel));
    }

    [Theory]
    [InlineData("card")]
    [InlineData("fitting")]
    [InlineData("story")]
    public void The_game_can_be_left_in_the_middle_of_an_introduction(string at)
    {
        StartWith(Pim);
        Meet(Scarf);
        Settled<CostumeObtainedPanel>();
        // The case "card" leaves the panel unanswered, "fitting" tries the costume on, and "story"
        // stashes it.
        if (at != "card") Game.Click(at == "fitting" ? "UI/CostumeItem/Equip" : "UI/CostumeItem/Stash");
        Game.Play(1);
        Game.Picture("introduction-" + at);

        Game.Restart();
        Game.ClearScreen();
        // Only trying on changes what Pim wears, and that is kept although neither Done nor the
        // story was reached. The costume itself is owned in each case.
        Assert.Equal(at == "fitting" ? Scarf : Pim, Game.Get<ICostumeService>().GetCurrentCostumeIDForCharacter(Pim));
        AssertReads(OpenDetails<CharacterUpgradeDetailsPanel>("Pim"), "Sunday best", "1 of 1");
    }

    [Fact]
    public void Further_newcomers_wait_outside_the_fitting_room()
    {
        Game.StartAt("mg_stage004");
        Welcome(Pim);
        Meet(Scarf);
        Meet(Gus);
        Game.Click("UI/CostumeItem/Equip");
        Game.Click(Game.WaitFor("Anywhere"));
        Game.Play(1);
        // Gus is in the queue, and a full second in the fitting room must not bring up his panel.
        // It comes after Done and the story.
        Assert.Null(Game.Showing<CharacterObtainedPanel>());

        Game.Click("Anywhere");
        Game.WaitFor("UI/CostumeChange/Done");
        Game.Picture("fitting-done");
        Game.Click("UI/CostumeChange/Done");
        HearStory();
        Game.WaitFor<CharacterObtainedPanel>();
    }

    [Fact]
    public void Escape_leaves_the_fitting_room_in_the_new_clothes_and_nothing_behind_it()
    {
        Game.StartAt("mg_stage004");
        Welcome(Pim);
        Meet(Scarf);
        Game.Click("UI/CostumeItem/Equip");
        Game.WaitFor<CostumeTeleporterTransition>();
        Game.Escape();
        Game.Frames(3);
        // An Escape this early does not end the transition; the same key two seconds later does.
        Assert.NotNull(Game.Showing<CostumeTeleporterTransition>());
        Game.Play(2);
        Game.Escape();
        Game.WaitUntil(() => Game.Showing<CostumeTeleporterTransition>() is null);
        HearStory();
        // Leaving by Escape keeps the costume on just as Done does, and the story is still told.
        Assert.Equal(Scarf, Game.Get<ICostumeService>().GetCurrentCostumeIDForCharacter(Pim));
    }
}
