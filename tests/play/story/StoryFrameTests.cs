/*
 * Plays the stories frame by frame and collects what is wrong with each picture in one list, which
 * is asserted at the end so that a single run reports everything. Problems compares the speech
 * bubble with the script, the safe area and the faces. StageProblems looks at the actors and held
 * things of a cutscene. Both read the live panel and player, so a frame is examined once the panel
 * has reached it and its camera move has nearly ended.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Tests.Story;

/// <summary>Every frame of every story, in the running game. With PICTURES set, each is written as a picture.</summary>
public class StoryFrameTests : PlayTest
{
    /// <summary>The way from a figure's neck up to its eyebrows, at size 1.</summary>
    const float Face = 130;

    [Fact, Trait("Length", "Long")]
    public void Every_line_can_be_read_and_everybody_is_seen_whole()
    {
        Game.Start();
        Game.ClearScreen();
        List<string> problems = [];
        var panel = PanelManager.Instance!.GetPanel<Nerith.StorySequencePanel>()!;
        foreach (var script in Assets.LoadAll<StorySequenceScript>("stories").Where(script => script.Name.Contains(Only)))
        {
            Game.Get<IStorySequenceService>().QueueSequence(script);
            // The index is taken before hand frames are filtered out, so it still matches
            // CurrentFrameIndex. With a hand in second place, the third frame keeps index 2 and
            // the name ending in _03.
            foreach (var (index, frame) in script.Frames.Index().Where(row => !row.Item.FTUHand))
            {
                var name = $"{script.Name}_{index + 1:00}";
                WaitBehindHands(() => panel.Script?.id == script.id && panel.StorySequencePlayer!.CurrentFrameIndex == index, name);
                var beat = frame.CameraAnimationData!.DurationInSeconds;
                // The look is taken 0.3 seconds before the beat ends, while the frame still
                // stands: a beat of 2 plays for 1.7. A beat of 0 or 0.5 gets 0.4, so that the
                // picture can settle.
                Game.Play(Math.Max(0.4, beat - 0.3));
                Game.Picture(name);
                if (frame.TextStyle is not null) problems.AddRange(Problems(panel, frame).Select(problem => $"{name}: {problem}"));
                if (script.StorySequenceType == StorySequenceType.Cutscene) problems.AddRange(StageProblems(panel.StorySequencePlayer!, frame).Select(problem => $"{name}: {problem}"));
                // A frame without a beat waits for a click. The others turn by themselves, and the
                // wait for the next frame sees them through.
                if (beat == 0) panel.HandleNextFrameClicked();
            }
            WaitBehindHands(() => panel.Script?.id != script.id, $"the end of {script.Name}");
            Game.ClearScreen();
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains("missing animation"));

        // A hand says nothing, and most have nothing to point at in a new game.
        void WaitBehindHands(Func<bool> done, string what) => Game.WaitUntil(() =>
        {
            // The loop leaves hand frames out, so they are turned here. Otherwise a hand between
            // two lines, or at the end of a script, would hold the wait up until it gives up.
            if (panel.Get<Nerith.FTUHand>()!.FTUActive) panel.HandleNextFrameClicked();
            return done();
        }, what: what);
    }

    /// <summary>
    /// The filter is a plain part of the name: STORY set to EP001 keeps the scripts that have EP001
    /// anywhere in their names.
    /// </summary>
    static string Only => Environment.GetEnvironmentVariable("STORY") ?? "";

    /// <summary>
    /// Runs lazily, so the caller has to read it while the frame is still on the screen, as
    /// AddRange does.
    /// </summary>
    IEnumerable<string> Problems(Nerith.StorySequencePanel panel, IStorySequenceFrame frame)
    {
        var bubble = panel.InChildren<ActorSpeechBubbleTextStyle>().Single();
        var line = Array.Find(bubble.InChildren<Label>(), label => label.Name == "Line")!;
        if (line.Text != frame.Text) yield return $"it shows \"{line.Text}\"";
        // A line may shrink to 84 per cent to fit its bubble: from 50 down to 42, but not to 41.
        if (line.ShownSize < 0.84f * line.Size) yield return $"its line shrinks to {line.ShownSize:0}";
        if (frame.Speaker.Length > 0 && !Game.Sees($"Actors/{frame.Speaker.ToLowerInvariant()}")) yield return "it has no name plate";

        var player = panel.StorySequencePlayer!;
        foreach (var part in bubble.InChildren<Image>().Where(image => image.On && image.Sprite != null))
        {
            // Two opposite corners span the box. It is in screen units, as are the safe area and
            // the brow below.
            var box = Rect.Between(part.RectTransform.Corners[0].AsVector2(), part.RectTransform.Corners[2].AsVector2());
            if (!Screen.SafeArea.Contains(box.Min) || !Screen.SafeArea.Contains(box.Max)) yield return $"its {part.Name} leaves the screen";
            foreach (var placed in frame.Blocking.Where(placed => placed.Actor is SkeletalActorData))
            {
                var neck = player.FindActorByID(placed.Actor!.ID, 0)!.FocalPoint;
                // Scale 192 is size 1, so the brow lies 130 above the neck there and 65 at scale
                // 96. The height is added in the world, before the camera converts it, so that
                // zoom counts.
                var brow = player.Camera!.WorldToScreen(neck + Vector3.UnitY * Face * placed.Scale / 192);
                if (box.Contains(brow.AsVector2())) yield return $"its {part.Name} covers the face of {placed.Actor.ID}";
            }
        }
    }

    /// <summary>Hands, hats, things and neighbours over a face, somebody at the edge of the screen, and what hangs in the air.</summary>
    static IEnumerable<string> StageProblems(IStorySequencePlayer player, IStorySequenceFrame frame)
    {
        // The box round a slanting thing has empty corners.
        static Rect Core(Rect box, bool isTurned) => isTurned ? Rect.Between(box.Centre - box.Size * 0.35f, box.Centre + box.Size * 0.35f) : box;
        // Converts a world area to screen units for the check against the screen's edges. The
        // checks of faces and hands below stay in world units.
        Rect Seen(Rect area) => Rect.Between(player.Camera!.WorldToScreen(new(area.Min, 0)).AsVector2(), player.Camera.WorldToScreen(new(area.Max, 0)).AsVector2());
        // Pairs what the script asks for with the actor that the player has really put on the
        // stage.
        var placed = frame.Blocking.Select(blocking => (Blocking: blocking, Actor: player.FindActorByID(blocking.Actor!.ID, 0)!)).ToList();
        var people = placed.FindAll(one => one.Blocking.Actor is SkeletalActorData);
        foreach (var (blocking, actor) in people)
        {
            var (id, whole) = (blocking.Actor!.ID, Seen(actor.Bounds));
            // Just the left and right edges count, so a figure may reach past the top or the
            // bottom.
            if (whole.Min.X < 0 || whole.Max.X > Screen.Width) yield return $"{id} is cut by the edge of the screen";
            var unit = blocking.Scale / 192;
            var neck = actor.FocalPoint.AsVector2();
            // The face is a box above the neck. With the neck at (100, 500) and scale 96 the unit
            // is 0.5, and the box runs from (77.5, 520) to (122.5, 565).
            var face = Rect.Between(neck + new Vector2(-45, 40) * unit, neck + new Vector2(45, Face) * unit);
            // What stands at the same sort order counts as in front, so two such neighbours are
            // tested both ways. Things that nobody holds are left out. Held things are tested with
            // the middle 70 per cent of their box, 70 of a width of 100, and boxes that merely
            // touch don't overlap.
            foreach (var (other, near) in placed.Where(other => other.Actor != actor && other.Blocking.SortOrder >= blocking.SortOrder && (other.Blocking.Actor is SkeletalActorData || other.Blocking.Holder is not null)))
                if (Core(near.Bounds, isTurned: other.Holder is not null) is var area
                    && area.Min.X < face.Max.X && area.Max.X > face.Min.X && area.Min.Y < face.Max.Y && area.Max.Y > face.Min.Y)
                    yield return $"{other.Actor!.ID} covers the face of {id}";
        }
        foreach (var (blocking, thing) in placed.Where(one => one.Blocking.Holder is not null))
        {
            var holder = (SkeletalActor)player.FindActorByID(blocking.Holder!, 0)!;
            // A held thing is expected in the far hand, whose palm must lie inside its bounds. The
            // near hand is needed for the count of hands below.
            var (hand, otherHand) = (holder.Hand(isNear: false)!.Value, holder.Hand(isNear: true)!.Value);
            if (!thing.Bounds.Contains(hand.Palm.AsVector2())) yield return $"{blocking.Actor!.ID} is not in the hand of {blocking.Holder}";
            // The fingers drawn over a thing use the holder's own sprite. Each must sit within
            // 0.01 of one of the two wrists, or the figure seems to have a third hand.
            var fingers = thing.Transform.Object.InChildren<SpriteRenderer>().Where(part => part.On && part.Sprite != null && part.Sprite == holder.Fingers).Select(part => part.Transform.Position);
            if (fingers.Any(place => Vector3.Distance(place, hand.Wrist) > 0.01f && Vector3.Distance(place, otherHand.Wrist) > 0.01f)) yield return $"{blocking.Holder} has a hand too many";
        }
    }
}
