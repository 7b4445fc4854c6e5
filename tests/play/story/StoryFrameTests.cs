using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Tests.Story;

/// <summary>Every frame of every story, in the running game. With PICTURES set, each is written as a picture.</summary>
public class StoryFrameTests : PlayTest
{
    /// <summary>From a figure's neck up to its eyebrows, at size 1.</summary>
    const float Face = 130;

    [Fact, Trait("Length", "Long")]
    public void Every_line_can_be_read_and_covers_no_face()
    {
        Game.Start();
        Game.ClearScreen();
        List<string> problems = [];
        var panel = PanelManager.Instance!.GetPanel<Nerith.StorySequencePanel>()!;
        foreach (var script in Assets.LoadAll<StorySequenceScript>("stories").Where(script => script.Name.Contains(Only)))
        {
            Game.Get<IStorySequenceService>().QueueSequence(script);
            foreach (var (index, frame) in script.Frames.Index())
            {
                var name = $"{script.Name}_{index + 1:00}";
                Game.WaitUntil(() => panel.Script?.id == script.id && panel.StorySequencePlayer!.CurrentFrameIndex == index, what: name);
                var beat = frame.CameraAnimationData!.DurationInSeconds;
                Game.Play(Math.Max(0.4, beat - 0.3));
                if (!frame.FTUHand) Game.Picture(name);
                if (frame.TextStyle is not null) problems.AddRange(Problems(panel, frame).Select(problem => $"{name}: {problem}"));
                if (beat == 0) panel.HandleNextFrameClicked();
            }
            Game.WaitUntil(() => panel.Script?.id != script.id);
            Game.ClearScreen();
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains("missing animation"));
    }

    static string Only => Environment.GetEnvironmentVariable("STORY") ?? "";

    IEnumerable<string> Problems(Nerith.StorySequencePanel panel, IStorySequenceFrame frame)
    {
        var bubble = panel.InChildren<ActorSpeechBubbleTextStyle>().Single();
        var line = Array.Find(bubble.InChildren<Label>(), label => label.Name == "Line")!;
        if (line.Text != frame.Text) yield return $"it shows \"{line.Text}\"";
        if (line.ShownSize < 0.84f * line.Size) yield return $"its line shrinks to {line.ShownSize:0}";
        if (frame.Speaker.Length > 0 && !Game.Sees($"Actors/{frame.Speaker.ToLowerInvariant()}")) yield return "it has no name plate";

        var player = panel.StorySequencePlayer!;
        foreach (var part in bubble.InChildren<Image>().Where(image => image.On && image.Sprite != null))
        {
            var box = Rect.Between(part.RectTransform.Corners[0].AsVector2(), part.RectTransform.Corners[2].AsVector2());
            if (!Screen.SafeArea.Contains(box.Min) || !Screen.SafeArea.Contains(box.Max)) yield return $"its {part.Name} leaves the screen";
            foreach (var placed in frame.Blocking.Where(placed => placed.Actor is SkeletalActorData))
            {
                var neck = player.FindActorByID(placed.Actor!.ID, 0)!.FocalPoint;
                var brow = player.Camera!.WorldToScreen(neck + Vector3.UnitY * Face * placed.Scale / 192);
                if (box.Contains(brow.AsVector2())) yield return $"its {part.Name} covers the face of {placed.Actor.ID}";
            }
        }
    }
}
