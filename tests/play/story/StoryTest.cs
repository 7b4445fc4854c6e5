using System.Numerics;
using Engine.Core;
using StorySequence;

namespace Tests.Story;

/// <summary>The running game, and a player who reads every line and does what the hand shows.</summary>
public abstract class StoryTest : Hud.HudTest
{
    protected static Nerith.StorySequencePanel Stories => PanelManager.Instance!.GetPanel<Nerith.StorySequencePanel>()!;
    protected static Nerith.FTUHand Hand => Stories.Get<Nerith.FTUHand>()!;
    protected IStorySequenceService Service => Game.Get<IStorySequenceService>();

    /// <summary>The name of the story in sight, or nothing.</summary>
    protected static string Playing => Stories.IsBeingPresented ? Stories.Script?.Name ?? "" : "";
    protected static int FrameIndex => Stories.StorySequencePlayer!.CurrentFrameIndex;
    protected static IStorySequenceFrame Frame => Stories.Script!.Frames[FrameIndex];

    protected static StorySequenceScript Script(string name) => Array.Find(Assets.LoadAll<StorySequenceScript>("stories"), script => script.id == name)!;

    /// <summary>All scenes of the main game, as the story goes.</summary>
    protected static string[] TheScenes => [.. Assets.LoadAll<SequenceDatabase>("stories").OrderBy(database => database.associatedStageId)
        .SelectMany(database => database.sequenceCollections[0].data.activators).Select(activator => activator.storySequenceId)
        .Where(name => name.StartsWith("EP") && name.Contains("_S0")).Distinct()];

    protected void WaitForStory(string name, double seconds = 10) => Game.WaitUntil(() => Playing == name, seconds, name);

    /// <summary>Reads a story to its end.</summary>
    /// <param name="charactersASecond">The reader's pace.</param>
    protected void Read(string name, double charactersASecond = 1000)
    {
        for (WaitForStory(name); Playing == name;) ReadFrame(charactersASecond);
    }

    protected void ReadFrame(double charactersASecond = 1000)
    {
        var (name, index, frame) = (Playing, FrameIndex, Frame);
        if (frame.FTUHand) FollowHand($"{name}_{index + 1:00}");
        else if (frame.TextStyle is not null)
        {
            Game.Play(0.3 + frame.Text.Length / charactersASecond);
            if (frame.Set!.Name.Contains("FTU")) Game.Picture($"{name}_{index + 1:00}");
            Game.Click(name.Contains("EXP") ? "Explainer/Box/Okay" : "Words/Next");
        }
        Game.WaitUntil(() => Playing != name || FrameIndex != index, what: $"the frame after {name} {index + 1}");
    }

    /// <summary>The fingertip must lie on the real control and point at its middle, which is then clicked.</summary>
    protected void FollowHand(string picture)
    {
        Game.WaitUntil(() => Hand.FTUTarget?.Get<FTUTargetCopy>() is { IsUsable: true }, 6, $"a control that works for {Frame.FTUHandTarget}");
        Game.Play(0.7);
        Game.Picture(picture);
        var ((low, high, middle), copy) = (Sight.Box(Hand.OriginalTarget!.Object), Sight.Box(Hand.FTUTarget!.Object));
        Assert.InRange(Vector2.Distance(copy.Low, copy.High) / Vector2.Distance(low, high), 0.99, 1.2);
        var finger = Stories.Object.InChildren<Engine.Controls.Image>().Single(image => image.Sprite?.Name == "hand").Object;
        var aside = Vector2.Abs(finger.Parent!.Parent!.Transform.Position.AsVector2() - middle);
        Assert.InRange(Math.Min(aside.X, aside.Y), 0, 3);
        Assert.Equal(aside, Vector2.Min(aside, (high - low) / 2));
        Assert.True(Sight.IsOnScreen(Sight.Middle(finger)));
        Assert.Equal(Frame.FTUHandForceInteraction, Hand.IsForcing);
        // A panel stays in full light; its other keys show that they can't be pressed now.
        if ($"{Frame.FTUHandTarget}".EndsWith("_Confirm"))
        {
            Assert.False(Game.Sees("Dim", Stories.Object));
            Assert.Equal([Hand.FTUTarget!.Get<FTUTargetCopy>()!.Button!], ((Component)Hand.OriginalTarget.InParents<IPanel>()!).InChildren<PushButton>().Where(key => key.IsInteractable));
        }
        Game.ClickAt(middle);
    }

    /// <summary>Closes the cards that stand between two stories.</summary>
    protected void CloseCardsUntil(Func<bool> done)
    {
        for (var tries = 0; !Game.TryWait(done, 0.5); tries++)
            if (tries == 40) throw Game.Stuck("The cards lead nowhere.");
            else if (Game.TopPanel is { } card and not Nerith.StorySequencePanel) card.Close();
    }
}
