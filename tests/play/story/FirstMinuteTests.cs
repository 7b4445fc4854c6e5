/*
 * Plays the opening story, the title card and the first two tutorials, and checks that the player
 * can get on from wherever they are left. Some tests read obediently and measure time or frames;
 * others restart, press Escape or click at random. Those that disturb the course end in
 * CallEchoes, which proves with real clicks that the first room can still be bought and given
 * Echoes. Step is the obedient player's single move, and the loops built on it stop at the wanted
 * story or frame.
 */
using Engine.Core;
using static StorySequence.FTUHand;

namespace Tests.Story;

/// <summary>Plays from the consent to the first Echoes, also as those do who leave, hurry or wander off.</summary>
public class FirstMinuteTests : StoryTest
{
    const string Opening = "EP001_S01_TheKey", Galley = "EP001_FTU_Galley", Echo = "EP001_FTU_Echo";

    static IGeneratorEntity Room => Rooms[0].Entity;

    void CloseTitle()
    {
        Game.WaitFor<EpisodeTitlePanel>();
        Game.Play(2);
        Game.Picture("title");
        Assert.Contains("The Key and the Kettle", Game.Texts);
        Game.Click("ChapterTitle/Next");
    }

    [Fact]
    public void A_slow_reader_opens_the_Galley_within_a_minute()
    {
        const double pace = 15;
        Game.Launch();
        Game.WaitFor<PrivacyPolicyPanel>(30);
        // The minute is counted from the consent, so the load after it is included but the launch
        // before it is not.
        var consent = Clock.RealNow;
        Game.WaitForLoad();
        Read(Opening, pace);
        CloseTitle();
        Read(Galley, pace);
        Assert.False(Room.generatorState!.canBuy);
        Assert.InRange(Clock.RealNow - consent, 30, 60);

        // The room's card answers the click that opened it; the lesson stands for the job's.
        Game.WaitFor<NewSimulationPanel>();
        Game.Click("UI/NewSimulationPanel/Confirm");
        WaitForStory(Echo);
        Assert.Contains(Rooms[0].Object.InChildren<Engine.Controls.Label>(), label => label.Text == "0.25/s");
        Read(Echo, pace);
        Assert.Equal(4, Echoes(Rooms[0]));
        // The wait is meant to fail: no panel may turn up within two seconds of the lesson's end.
        Assert.False(Game.TryWait(() => Game.TopPanel is not null, 2));
    }

    /// <summary>Frames of the opening, the title card, and those of the first two tutorials.</summary>
    public static TheoryData<int, bool> Steps => [.. Enumerable.Range(0, 17).Select(steps => (steps, steps % 2 == 1))];

    /// <summary>
    /// Even counts of steps leave in the ordinary way and odd ones kill the game, so 4 closes after
    /// four steps and 5 kills after five. With 0 the game is left before any step.
    /// </summary>
    [Theory, MemberData(nameof(Steps)), Trait("Length", "Long")]
    public void Leaving_at_any_frame_leaves_a_way_to_the_Echoes(int steps, bool kill)
    {
        Game.Start();
        for (var i = 0; i < steps; i++) Step();
        // A killed game is saved by hand first, so the restart finds what the steps have done.
        if (kill) Game.Get<Vantor.Implementation.SerializationService>().SaveAndWait();
        Game.Restart(kill: kill);
        CallEchoes();
    }

    [Fact]
    public void The_tutorial_that_was_left_before_the_Echoes_comes_again()
    {
        Game.Start();
        while (Playing != Echo) Step();
        Game.Restart();
        CloseTitle();
        Read(Echo);
        Assert.True(Echoes(Rooms[0]) > 1);
    }

    [Fact]
    public void The_tutorial_that_was_left_after_the_Echoes_does_not_ask_for_them_again()
    {
        // Stops at the third frame, with index 2. After the restart the lesson has to go on from
        // there, not from index 0 where the Echoes are asked for.
        Game.Start();
        while (Playing != Echo || FrameIndex < 2) Step();
        Game.Restart();
        CloseTitle();
        WaitForStory(Echo);
        Assert.Equal(2, FrameIndex);
        Read(Echo);
    }

    [Fact]
    public void Escape_alone_leads_through_and_locks_nothing()
    {
        Game.Start();
        // Stops as soon as the room's goal is complete, and after 40 presses at the latest. If
        // Escape led nowhere, the check for an empty story name or CallEchoes would fail.
        for (var i = 0; i < 40 && !Nerith.FTUHand.IsFtuGoalComplete(HandTarget.Generator_Zero_Unlock); i++) Game.Escape();
        Game.Escape();
        Assert.Equal("", Playing);
        CallEchoes();
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Wild_clicking_locks_nothing(int seed)
    {
        var random = new Random(seed);
        Game.Start();
        // The upper bounds are exclusive, so clicks fall on x 0 to 1079 and y 200 to 1499. The
        // seed makes a failing run repeatable.
        for (var i = 0; i < 150; i++) Game.ClickBlindly(new(random.Next(1080), random.Next(200, 1500)));
        CallEchoes();
    }

    [Fact]
    public void A_forced_step_takes_no_other_click_and_finds_its_room_after_panning()
    {
        Game.Start();
        Read(Opening);
        // The camera is moved before the lesson starts, so the lesson has to find the room again
        // by itself.
        CameraManager.Instance!.Panner!.Point += new System.Numerics.Vector2(0, 30);
        CloseTitle();
        WaitForStory(Galley);
        ReadFrame();
        Game.Play(4);
        // This point lies away from the hand's target. Even after four seconds a click there must
        // leave the lesson at index 1, because the step can be paid.
        Game.ClickAt(new(968, 96));
        Assert.Equal((Galley, 1), (Playing, FrameIndex));
        ReadFrame();
        Assert.False(Room.generatorState!.canBuy);
    }

    [Fact]
    public void A_forced_step_that_cannot_be_paid_can_be_left()
    {
        Game.Start();
        while (Playing != Echo) Step();
        // With no Glints left the hand's step can't be done. The same click that is refused in the
        // test above must then lead on to index 2.
        Game.Get<ICurrencyService>().RemoveCurrencyAmount(Glints, Game.Balance(Glints), null);
        ReadFrame();
        Game.Play(3.5);
        Game.Picture("free");
        Game.ClickAt(new(968, 96));
        Game.WaitUntil(() => FrameIndex == 2);
    }

    /// <summary>Does what an obedient player does next.</summary>
    void Step()
    {
        // Running out of time is no failure here: with neither story nor panel the step only lets
        // a moment pass.
        Game.TryWait(() => Game.TopPanel is not null, 2);
        if (Playing != "") ReadFrame();
        else if (Game.TopPanel is { } card) card.Close();
        Game.Play(0.3);
    }

    /// <summary>However much is left of the tutorial, the player can go on to call Echoes with the room's own key.</summary>
    void CallEchoes()
    {
        var key = Key(Rooms[0], "Buy");
        // A stray click may have started a newsreel.
        Game.WaitUntil(() => Game.Showing<Platform.Newsreel>() is null, 15, "the newsreel's end");
        // Two clicks are needed if the room isn't bought yet: the first buys it and the second
        // calls an Echo. If it is bought already, both call Echoes.
        for (var clicks = 0; clicks < 2; clicks++)
        {
            // Cards may follow one another, so the screen counts as clear only after 1.5 seconds
            // without a panel.
            do Game.ClearScreen();
            while (Game.TryWait(() => Game.TopPanel is not null, 1.5));
            Game.Gain(Glints, 1000);
            // A click either buys the room or adds Echoes, so the pair is compared as a whole and
            // one change in it is enough.
            var before = (Room.generatorState!.canBuy, Echoes(Rooms[0]));
            Game.Click(key);
            Assert.NotEqual(before, (Room.generatorState!.canBuy, Echoes(Rooms[0])));
        }
        Assert.True(Echoes(Rooms[0]) > 1);
    }
}
