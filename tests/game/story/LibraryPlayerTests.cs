/*
 * Plays story scripts with the library's own player and checks actors, labels and frame numbers as
 * time passes. One test loads a preview scene and clicks through to the end. The other clones a
 * panel and a player, runs them in edit mode and changes the script while it plays. Time moves
 * through Pass and Click, both of which run frames.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;
using StorySequence;
using Panel = StorySequence.StorySequencePanel;
using Player = StorySequence.StorySequencePlayer;

namespace Tests.Story;

public class LibraryPlayerTests : GameTest
{
    static string[] Texts => [.. Scenes.FindAll<Label>().Where(label => label.On).Select(label => label.Text)];

    /// <summary>
    /// Rounds because 0.15 / 0.05 comes out just under 3, and a bare cast would run two frames
    /// instead of three.
    /// </summary>
    void Pass(double seconds) => Frames((int)Math.Round(seconds / 0.05), 0.05);

    void Click()
    {
        Host.Devices.MoveTo(540, 100);
        Host.Devices.Button(true);
        Host.Devices.Button(false);
        Frames(4);
    }

    [Fact]
    public void The_preview_plays_a_script_to_its_end_with_the_effect_modules()
    {
        // Turns on the label that later shows the script's name and "2/" with the number of
        // frames.
        PlayerPreferencesManager.IsSequenceLabelEnabled.Value = true;
        Scenes.Load(Path.Combine(Root, "tests/previews/story-library.xml"));
        Frames(3);
        var player = Scenes.Find<Player>()!;
        var script = player.CurrentStorySequenceScript!;
        var blocking = script.Frames[0].Blocking[0];
        var actor = player.FindActorByID(blocking.Actor!.ID, 0)!.Transform;
        // The actor starts more than 2 to the left of its mark and has to reach it within the
        // second that follows.
        Assert.True(actor.Position.X < blocking.Pos.X - 2);
        Pass(1);
        Assert.True(Vector3.Distance(blocking.Pos, actor.Position) < 0.001f);
        Assert.Contains(script.Frames[0].Text, Texts);

        Click();
        Pass(0.15);
        Assert.Contains($"{script.Name}   2/{script.Frames.Length}", Texts);
        Assert.True(actor.Get<ClipPlayer>()!.IsPlaying && Math.Abs(actor.LocalAngles.Z) > 1);

        for (var clicks = 0; player.IsAlive(); clicks++)
        {
            // Stops the loop with a failure if the player outlives as many clicks as the script
            // has frames.
            Assert.True(clicks < script.Frames.Length);
            Click();
        }
        Assert.False(actor.IsAlive());
        // The finished player is gone and a single one stands at frame 0, so the preview has begun
        // again.
        Assert.Equal(0, Assert.Single(Scenes.FindAll<Player>()).CurrentFrameIndex);
        Assert.Empty(Warnings);
    }

    [Fact]
    public void In_edit_mode_it_never_ends_follows_the_script_and_leaves_a_slide_where_it_is()
    {
        var script = Assets.Load<StorySequenceScript>("stories/chapter-2/EP002_S01_Jumble")!;
        var sliding = (StorySequenceBlocking)script.Frames[0].Blocking[0];
        sliding.ActorEffectModule = Assets.Load<BaseActorEffectModuleDataAsset>("staging/effects/slide-in");
        // Leaves two frames, the second of them empty, so the last index is 1.
        script.ConcreteFrames = [script.ConcreteFrames[0], new()];
        var (panel, player) = (EngineObject.Clone(Assets.Load<Panel>("staging/library/panel")!), EngineObject.Clone(Assets.Load<Player>("staging/library/player")!));
        panel.Play(player, script, new StorySequence.StorySequenceTranslation(), () => Assert.Fail("It ended."), startFrame: 0, editMode: true, hideSets: false);
        // Long enough for the slide to begin but not to end, as the check against its mark shows
        // further down.
        Pass(0.2);

        var actor = player.FindActorByID(sliding.Actor!.ID, 0)!.Transform;
        player.NextFrame();
        player.NextFrame();
        Frames(2);
        var stopped = actor.Position;
        Pass(1);
        // A full second moves neither the frame nor the actor: the slide stays where the change of
        // frame caught it.
        Assert.Equal((1, stopped), (player.CurrentFrameIndex, actor.Position));
        Assert.NotEqual(sliding.Pos, stopped);

        player.AdvanceFrame(5);
        // Five steps from 1 stop at 2, one past the last frame, and even there edit mode does not
        // count as complete.
        Assert.Equal((2, false), (player.CurrentFrameIndex, player.IsComplete));
        player.JumpToFrame(-2);
        // Shortens the script under the running player, which has to drop the old actor and set up
        // a new one with the same id, on its mark after a second.
        script.ConcreteFrames = [script.ConcreteFrames[0]];
        Pass(1);
        Assert.False(actor.IsAlive());
        Assert.True(Vector3.Distance(sliding.Pos, player.FindActorByID(sliding.Actor.ID, 0)!.Transform.Position) < 0.001f);
    }
}
