/*
 * Plays the rooms of the world through their keys and checks what is bought, collected, shown and
 * held back. A test starts the game at a chapter, takes a room from Rooms, and acts through Press,
 * Open and Improve of the base class, which wait for the view or grant what a step costs. The
 * assertions then read the count of Echoes, the balance, or the keys and labels under the room.
 * Open has to come before whatever needs a room at work, since a room begins under its sheet.
 */
using Engine.Core;

namespace Tests.World;

public class RoomTests : WorldTest
{
    [Fact]
    public void A_room_is_opened_staffed_and_collected_with_the_mouse()
    {
        Game.StartAt();
        var galley = Rooms[0];
        Game.Play(2);
        Game.Picture("world-start");
        Assert.Contains("Open the Galley", Words(galley));
        Assert.False(Game.CanClick(Key(Rooms[1], "Buy")));

        Press(galley, "Buy");
        Game.ClearScreen();
        Assert.Equal((1, 40), (Echoes(galley), Game.Balance(Glints)));
        Assert.False(Game.CanClick(Key(galley, "Collect")));

        // The first press opened the room with one Echo, and this one brings three more, 1 + 3 =
        // 4. The balance is read after paying, so that the 4 collected can be checked on their
        // own.
        Press(galley, "Buy");
        Assert.Equal(4, Echoes(galley));
        var before = Game.Balance(Glints);
        Game.WaitUntil(() => Game.CanClick(Key(galley, "Collect")));
        Game.Picture("world-ready");
        Press(galley, "Collect");
        Assert.Equal(before + 4, Game.Balance(Glints));
        Assert.Equal(1, galley.Simulation!.CurrentGeneratorLevel);
        Assert.False(Key(galley, "Entrust").Object.Active);
    }

    [Fact]
    public void Max_buys_up_to_the_next_mark_and_past_the_last_one_all_that_can_be_paid()
    {
        Game.StartAt();
        var galley = Rooms[0];
        Open(galley);
        Game.Gain(Glints, 1e19);
        Game.Frames(2);
        var amount = Game.WaitFor<GeneratorPurchaseUnitToggle>();
        Assert.Equal(["Buy", "Max"], Words(amount));
        // One Echo came with the opening and the next mark is 10, so the key offers 10 - 1 = 9.
        Assert.Contains("+9", Words(galley));
        foreach (var mark in new[] { 10, 25, 50, 75, 100, 150, 200, 300 })
        {
            Press(galley, "Buy");
            Assert.Equal(mark, Echoes(galley));
        }
        Assert.True(Game.Sees("Mark/Star", galley.Object));
        Press(galley, "Buy");
        // Past 300 no mark holds the purchase back, so the press spends what it can. The count is
        // checked as a range, and the next line proves that not even one more can be paid.
        Assert.InRange(Echoes(galley), 302, 400);
        Assert.False(galley.Entity.CanIncrementGeneratorUnit(1));
        Assert.Contains("+1", Words(galley));

        // The marks are shown one after another, however quickly they were passed.
        var shown = new HashSet<DisplayMultiplierSequence>();
        // The condition also gathers: at each check it adds the sequences now under the room, and
        // the set counts one met again just once. Waiting ends when the effects stop, by when the
        // eight marks from 10 to 300 must have brought eight sequences.
        Game.WaitUntil(() =>
        {
            shown.UnionWith(galley.InChildren<DisplayMultiplierSequence>());
            return !galley.Get<WorldUpgradeableCurrencyViewEffects>()!.unitTargetHitIsPlaying;
        }, 40);
        Assert.Equal(8, shown.Count);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void An_improved_room_shows_what_it_gained_also_under_its_sheet(bool isOpen)
    {
        Game.StartAt("mg_stage003");
        if (isOpen) Open(Rooms[0]);
        Improve("mg_card_generator01");
        Game.WaitFor("x2", within: Rooms[0].Object);
        Game.Picture($"improved-room-{isOpen}");
        Game.WaitUntil(() => !WorldFocus.IsAnyRunning);
    }

    [Fact]
    public void One_at_a_time_each_press_brings_one_and_sounds_a_step_higher()
    {
        Game.StartAt();
        var galley = Rooms[0];
        Open(galley);
        Game.Gain(Glints, 1e6);
        // Max is in force after a start, so one toggle leads to ×1.
        UserSettingsManager.Instance!.ToggleGeneratorPurchaseCount();
        Game.Frames(2);
        Assert.Equal(["Buy", "×1"], Words(Scenes.Find<GeneratorPurchaseUnitToggle>()!));
        List<string> next = [];
        for (var i = 0; i < 5; i++)
        {
            Press(galley, "Buy");
            // Read after the press, this is the sound of the next one. The names run in a ring of
            // four, so the fourth press leads from Buy4 back to Buy1.
            next.Add(Key(galley, "Buy").clickSound!.effectName);
        }
        Assert.Equal(6, Echoes(galley));
        Assert.Equal(["Buy2", "Buy3", "Buy4", "Buy1", "Buy2"], next);
    }

    [Fact]
    public void No_Echoes_can_be_called_until_the_tutorial_has_shown_how()
    {
        Game.StartAt();
        Open(Rooms[0]);
        // Cleared after Open, which has to press the Buy key itself. The Glints gained next rule
        // out an empty purse as the reason for the refusal.
        FTUHand.FtuProgressDictionary[FTUHand.HandTarget.Generator_Zero_PurchaseCrew] = false;
        Game.Gain(Glints, 1000);
        Game.Frames(2);
        Assert.False(Key(Rooms[0], "Buy").Interactable);
    }

    [Fact]
    public void A_refused_purchase_leaves_the_room_under_its_sheet()
    {
        Game.StartAt();
        var loft = Rooms[1];
        // The mouse cannot click this key at the start, so its action is invoked directly to reach
        // the refusal.
        Key(loft, "Buy").onClickActions.Invoke();
        Game.Play(0.9);
        Assert.Null(Game.TopPanel);
        Assert.Equal((0, 1), (loft.Simulation!.CurrentGeneratorLevel, loft.Simulation.InChildren<LevelPropController>().Length));
    }

    [Fact]
    public void Each_chapter_stacks_its_own_rooms_with_sides_in_turn()
    {
        Game.StartAt("mg_stage003");
        Assert.Equal(["Galley", "Bakery", "Boiler", "Clocks", "Glasshouse"], Rooms.Select(room => room.Simulation!.Name));
        Assert.Equal([-1, 1, -1, 1, -1], Rooms.Select(room => MathF.Sign(room.Transform.Position.X)));
        Assert.All(Rooms, room => Assert.Equal(room.Transform.Position.X > 0, room.GeneratorAlignment == GeneratorAlignment.Right));
        Assert.Equal(5, Scenes.FindAll<Simulation>().Length);
        Assert.True(Game.CanClick(Key(Rooms[0], "Buy")));
    }

    [Fact]
    public void Keys_are_named_after_their_own_room_alone_in_every_chapter()
    {
        Game.StartAt("mg_stage003");
        Assert.All(Rooms, room => Assert.Equal("Buy" + room.Entity.staticDataId, Key(room, "Buy").Name));
    }

    [Fact]
    public void The_entrusting_key_is_held_back_in_the_first_chapter_and_while_something_is_presented()
    {
        Game.StartAt();
        Open(Rooms[0]);
        Assert.False(Key(Rooms[0], "Entrust").Object.Active);

        Game.SkipTo("mg_stage003");
        // Rooms is looked up anew after a skip, so these belong to the chapter now shown. Both are
        // opened, yet here the key appears in the first alone.
        foreach (var room in Rooms[..2]) Open(room);
        Assert.Equal([true, false], Rooms[..2].Select(room => Key(room, "Entrust").Object.Active));

        Game.SkipTo("mg_stage004");
        foreach (var room in Rooms[..2]) Open(room);
        Assert.Equal([true, true, false], Rooms[..3].Select(room => Key(room, "Entrust").Object.Active));
        // The upgrade presents something, which hides the key until ClearScreen has taken it away.
        Improve("mg_card_generator01");
        Assert.False(Key(Rooms[1], "Entrust").Object.Active);
        Game.ClearScreen();
        Assert.True(Key(Rooms[1], "Entrust").Object.Active);
    }
}
