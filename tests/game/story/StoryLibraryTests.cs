/*
 * Drives story scripts, actors, a camera move and a speech bubble through the engine and checks
 * the state they leave. Tests that need a live figure describe it with Placed, put it into the
 * scene with OnStage and let time run with Pass before they look. A second ApplyBlocking on the
 * same actor plays the part of the next story frame, which is how the end of an effect is tested.
 * Tests of shipped stories read a row's data with OnStageIn and play nothing, so they depend on
 * the content of those story assets.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Tests.Story;

public class StoryLibraryTests : GameTest
{
    /// <summary>
    /// Sets the actor alone, so that effects, scale and skin keep their defaults. Tests also use
    /// such plain data as the next frame, the one that has to end a running effect.
    /// </summary>
    static StorySequenceBlocking Placed(string actor) => new() { ActorDataAsset = Assets.Load<ActorDataAsset>($"staging/actors/{actor}") };

    /// <summary>
    /// Applies the blocking to the instance straight away, so effects have begun when the actor is
    /// returned but no time has passed. The cast limits this to skeletal actors; another kind would
    /// throw.
    /// </summary>
    static SkeletalActor OnStage(StorySequenceBlocking blocking)
    {
        var actor = (SkeletalActor)blocking.Actor!.Instantiate()!;
        actor.ApplyBlocking(blocking);
        return actor;
    }

    /// <summary>Everybody and everything that the row shows. Rows count from 1.</summary>
    static IStorySequenceBlockingData[] OnStageIn(string story, int row) => Assets.Load<StorySequenceScript>($"stories/{story}")!.Frames[row - 1].Blocking;

    /// <summary>
    /// Turns seconds into whole steps of 0.05, so 0.65 becomes 13 frames. Rounding keeps a quotient
    /// just below a whole number from losing a frame.
    /// </summary>
    void Pass(double seconds) => Frames((int)Math.Round(seconds / 0.05), 0.05);

    /// <summary>
    /// Rows are joined with semicolons and cells with bars. The cases fix that a final line break
    /// adds no row, blank lines are dropped, spaces before a cell go, a doubled quote inside quotes
    /// is one quote, and a comma at the end opens one more, empty cell.
    /// </summary>
    [Theory]
    [InlineData("a,b\r\nc,d", "a|b;c|d")]
    [InlineData("a,b\nc,d\n", "a|b;c|d")]
    [InlineData("\"b,\"\"c\"\"\"", "b,\"c\"")]
    [InlineData("a,b,", "a|b|")]
    [InlineData("x\n\n   y,z", "x;y|z")]
    [InlineData("", "")]
    public void Comma_separated_text_is_split(string text, string rows) =>
        Assert.Equal(rows, string.Join(';', new CSVReader().ParseCSV(text).Select(row => string.Join('|', row))));

    [Fact]
    public void A_script_needs_as_many_of_an_actor_as_its_fullest_frame_and_mends_unknown_skins()
    {
        var script = new StorySequenceScript { ConcreteFrames = [new(), new()] };
        script.ConcreteFrames[0].SetBlocking([Placed("pim"), Placed("pim"), Placed("tin")]);
        script.ConcreteFrames[1].SetBlocking([Placed("pim"), Placed("pim"), Placed("pim")]);
        // These are the entries that the script itself hands out, so a skin set here is one that
        // the script sees.
        var (sunday, unknown) = (script.Frames[0].Blocking[0], script.Frames[0].Blocking[1]);
        (sunday.SkeletalSkinName, unknown.SkeletalSkinName) = ("sunday", "pyjamas");

        // The count is the largest number in a single frame, not the sum: pim stands twice in the
        // first frame and three times in the second, which makes 3 and not 5.
        Assert.Equal([("pim", 3), ("tin", 1)], script.RequiredActorCounts.Select(count => (count.Key.ID, count.Value)));
        Assert.Equal(("sunday", "default"), (sunday.SkeletalSkinName, unknown.SkeletalSkinName));
    }

    /// <summary>
    /// Each expected text is the actor's ID and then its animation names in their stored order,
    /// which decides the track they play on. Just the first two placed actors are compared, so a
    /// row may hold more. The goose has no Hand entry, hence its shorter list.
    /// </summary>
    [Theory]
    [InlineData("chapter-2/EP002_S01_Jumble", 2, "nan: default Body/point Face/happy Lipsync/talk-happy Hand/empty", "odile-mirrored: default Body/default Face/default Lipsync/default Hand/aside")]
    [InlineData("chapter-2/EP002_S01_Jumble", 9, "nan: default Body/hip Face/default Lipsync/talk Hand/aside", "odile-mirrored: default Body/default Face/default Lipsync/default Hand/aside")]
    [InlineData("chapter-2/EP002_S03_DearGladys", 3, "wick: default Body/default Face/default Lipsync/default Hand/hold", "odile-mirrored: default Body/hip Face/default Lipsync/talk Hand/aside")]
    [InlineData("chapter-3/EP003_S01_Returned", 5, "wick: cheer Body/default Face/default Lipsync/talk Hand/empty", "pim-mirrored: default Body/default Face/default Lipsync/default Hand/aside")]
    [InlineData("regatta/EVLR_S01_Ahoy", 8, "hob: default Body/default Face/default Lipsync/default Hand/aside", "goose-mirrored: honk Body/default Face/default Lipsync/default")]
    public void A_row_says_who_faces_where_and_plays_what(string story, int row, string first, string second) =>
        Assert.Equal([first, second], OnStageIn(story, row).Take(2).Select(placed => $"{placed.Actor!.ID}: {string.Join(' ', placed.AnimationNames)}"));

    [Fact]
    public void Clips_that_a_figure_lacks_take_no_track_and_single_ones_end_in_idling()
    {
        var pim = OnStage(Placed("pim"));
        // Four names lead to two tracks. The empty name is passed over silently and the unknown
        // one with a warning, and neither leaves a gap, so Body/wave moves up to track 1.
        pim.PlayAnimations(["cheer", "", "juggle", "Body/wave"], AnimationEndBehavior.GoToIdle);
        string?[] Tracks() => [.. Enumerable.Range(0, 3).Select(track => pim.CachedRenderer.Player.Playing(track)?.Clip.Name)];
        Assert.Equal(["cheer", "Body/wave", null], Tracks());
        Assert.Equal(["Actor pim missing animation juggle."], Warnings);
        // Five seconds outlast both clips. Each track then falls back to the default of its own
        // group: cheer to default, Body/wave to Body/default.
        Pass(5);
        Assert.Equal(["default", "Body/default", null], Tracks());
    }

    [Fact]
    public void A_flicker_and_a_pulse_go_on_until_the_next_frame()
    {
        var flickering = Placed("pim");
        (flickering.HoloGlitch, flickering.HoloGlitchDelayMax, flickering.HoloGlitchAttackMax) = (true, 1, 0.2f);
        (flickering.ScalingEffect, flickering.ToScaling, flickering.ScaleLooping) = (true, 2, true);
        var pim = OnStage(flickering);
        // Kept in a variable because the renderer lets go of it in the next frame, and the test
        // must still be able to ask whether it was destroyed.
        var material = pim.CachedRenderer.SharedMaterial!;
        Pass(3.5);
        Assert.Equal(0.25f, material.GetFloat("_HoloGlitchControl"));
        // The lower bound lies above 1, so a pulse that had stopped at the normal size would fail.
        Assert.InRange(pim.Transform.LocalScale.X, 1.1f, 2);

        // Blocking without effects must undo both: the material made for the flicker is destroyed
        // and taken off the renderer, and the scale returns to one.
        pim.ApplyBlocking(Placed("pim"));
        Pass(0.5);
        Assert.False(material.IsAlive());
        Assert.Equal((null, Vector3.One), (pim.CachedRenderer.SharedMaterial, pim.Transform.LocalScale));
    }

    /// <summary>
    /// An entering figure goes from nothing to its blocking scale of 2, a leaving one the other
    /// way. After 0.4 seconds the scale is still at its starting value, and after 1.4 it has
    /// reached the end.
    /// </summary>
    [Theory, InlineData(false, 0, 2), InlineData(true, 2, 0)]
    public void A_figure_spins_in_or_shrinks_away_and_leaves_nothing_behind(bool exiting, float before, float after)
    {
        var blocking = Placed("pim");
        (blocking.EnableTinkertEffect, blocking.TinkertExiting, blocking.Scale) = (true, exiting, 2);
        // Counted before the actor exists, so the comparison at the end covers the actor and
        // whatever else the effect put at the root of the scene.
        var roots = Scenes.Active.Roots.Count;
        var pim = OnStage(blocking);
        Pass(0.4);
        Assert.Equal(before, pim.Transform.WorldScale.X, 0.001);
        Pass(1);
        Assert.Equal(after, pim.Transform.WorldScale.X, 0.001);
        // Starts the effect anew, so that the actor is destroyed in the middle of it and not after
        // it has finished.
        pim.ApplyBlocking(blocking);
        pim.Destroy();
        Frames(3);
        Assert.Equal(roots, Scenes.Active.Roots.Count);
    }

    [Fact]
    public void A_figure_that_still_spins_in_stands_upright_in_the_next_frame()
    {
        var blocking = Placed("pim");
        blocking.EnableTinkertEffect = true;
        var pim = OnStage(blocking);
        // Falls between the 0.4 seconds at which the scale has not yet changed and the 1.4 at
        // which it is final, so the next frame interrupts the spin.
        Pass(0.65);
        pim.ApplyBlocking(Placed("pim"));
        Pass(1);
        // The parent is checked too, because a figure left hanging under another object would keep
        // that object's turn and scale.
        Assert.Equal((0, Vector3.One, null), (pim.Transform.LocalAngles.Z, pim.Transform.WorldScale, pim.Transform.Object.Parent));
    }

    [Theory]
    [InlineData("chapter-1/EP001_S02_Echoes", 1, "echo-mirrored", "HoloGlitch")]
    [InlineData("chapter-2/EP002_S01_Jumble", 8, "bucket", "ScalingEffect")]
    [InlineData("chapter-2/EP002_S03_DearGladys", 1, "wick", "EnableTinkertEffect")]
    [InlineData("chapter-4/EP004_S03_Chime", 8, "tock-mirrored", "HoloGlitch")]
    [InlineData("chapter-4/EP004_S04_Follow", 4, "tock-mirrored", "ErrorGlitch")]
    [InlineData("introductions/INT_worker_07", 3, "wick", "EnableTinkertEffect TinkertExiting")]
    [InlineData("regatta/EVLR_S03_Last", 3, "boat", "CharacterTint")]
    public void A_row_gives_its_effect_to_one_alone(string story, int row, string actor, string effects)
    {
        // The name pattern binds tighter than the "and", so a value is read and cast to bool for
        // the six named properties alone; properties of other types never reach the cast.
        static string Effects(IStorySequenceBlockingData placed) => string.Join(' ',
            from property in typeof(IStorySequenceBlockingData).GetProperties()
            where property.Name is "HoloGlitch" or "ErrorGlitch" or "CharacterTint" or "ScalingEffect" or "EnableTinkertEffect" or "TinkertExiting" && (bool)property.GetValue(placed)!
            select property.Name);
        // Actors without an effect yield an empty text and drop out. What is left must be exactly
        // one pair, so an effect on a second actor in the row fails the test.
        Assert.Equal([(actor, effects)], OnStageIn(story, row).Select(placed => (placed.Actor!.ID, Effects(placed))).Where(placed => placed.Item2.Length > 0));
    }

    [Fact]
    public void A_drifting_move_rises_and_ends_at_its_target_and_tells_of_it_once()
    {
        var set = new SceneObject().Add<StorySequenceSet2D>();
        var camera = new SceneObject().Add<Camera>();
        var told = 0;
        set.AnimateCamera(camera, new StorySequenceCameraAnimation
        {
            TargetCameraAngleData = new CameraAngleData { CameraAngleName = "end", PositionOffset = new(4, 0, 0), Zoom = 3 }, DurationInSeconds = 1,
            CameraAnimationModule = new HandheldDriftCamDataAsset(), CameraAnimationArgsData = new CameraAnimationArgsData([], [2]),
        });
        set.CallOnNextMovementComplete(() => told++);
        Pass(0.5);
        // Halfway along a straight path the camera would be at (2, 0). The drift module lifts it
        // to a height of 2 here and has to bring it back to 0 by the end.
        Assert.InRange(Vector3.Distance(new(2, 2, 0), camera.Transform.Position), 0, 0.01);
        Pass(1);
        Assert.InRange(Vector3.Distance(new(4, 0, 0), camera.Transform.Position), 0, 0.01);
        // Time has run half a second past the end of the move, so a callback that was repeated in
        // later frames would show up as more than 1.
        Assert.Equal((3, 1, false), (camera.Size, told, set.HasMovement));
    }

    [Fact]
    public void A_bubble_that_sizes_itself_puts_its_corner_on_the_corner_of_its_actor()
    {
        var pim = OnStage(Placed("pim"));
        var camera = new SceneObject().Add<Camera>();
        var canvas = new SceneObject().Add<Canvas>();
        var bubble = new SceneObject("Bubble", canvas.Object).Add<DynamicSpeechBubbleTextStyle>();
        bubble.RectTransform.SizeDelta = new(140, 80);
        var line = new SceneObject("Line", bubble.Object).Add<Label>();
        (line.RectTransform.SizeDelta, line.Wrap) = (new(100, 60), true);
        // The label is put in by field name, as loaded data would do it, and must be there before
        // Activate measures the text.
        DataFields.Of(bubble.GetType()).Single(field => field.Name == "_dialog").Set(bubble, line);
        var panel = new PanelWith(canvas.Transform, Fake.Of<IStorySequencePlayer>(("Camera", camera), ("FindActorByID", pim)));

        bubble.Activate(panel, new DynamicSpeechBubbleTextStyleData(), null, "", "Soup.", new TextStyleArgsData(["pim"], [0, 4, 1, 1]));
        // The bubble keeps the margin it had around its label, 140 - 100 = 40 wide and 80 - 60 =
        // 20 high, and adds it to the measured size of the new text.
        Assert.Equal(line.Measure("Soup.") + new Vector2(40, 20), bubble.RectTransform.Size);
        // Both points are compared in canvas space, which is why the actor's bounds are first
        // converted through the camera.
        Assert.InRange(Vector2.Distance(TextStyleUtilities.ScaleBoundsToUI(camera, pim.Bounds).Max, bubble.RectTransform.Corners[2].AsVector2()), 0, 0.1);
    }

    /// <summary>
    /// Supplies the bubble with a transform and a player that knows the camera and the actor. The
    /// other members do nothing, and no special parent for bubbles is found.
    /// </summary>
    sealed record PanelWith(Transform Transform, IStorySequencePlayer StorySequencePlayer) : IStorySequencePanel
    {
        public void Initialize() { }
        public void Cleanup() { }
        public Transform? FindSpeechBubbleParent(string name) => null;

        public void Play(IStorySequencePlayer player, IStorySequenceScript? script, IStorySequenceTranslation translation, Action? onComplete, int startFrame, bool editMode, bool hideSets) { }
    }
}
