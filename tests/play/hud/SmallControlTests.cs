/*
 * Covers two frame animations and the queue of notices directly, without playing through a scene
 * that uses them. The animations are built on bare scene objects and checked at chosen moments;
 * the notices are fed through a local helper that records the order of their callbacks.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using static Nerith.NerithGenericDialogue;

namespace Tests.Hud;

/// <summary>Tries small controls that few scenes use, or none.</summary>
public class SmallControlTests : HudTest
{
    [Fact]
    public void Flipbook_and_umbrella_play_their_frames_and_end_as_they_began()
    {
        Game.Launch();
        Game.Frames(3);
        Sprite[] frames = [.. new[] { "nut", "drop", "star" }.Select(name => Assets.Load<Sprite>($"art/icons/icon-{name}")!)];
        var (page, top) = (new SceneObject("Page").Add<SpriteRenderer>(), new SceneObject("Top").Add<SpriteRenderer>());
        // Both get the same three frames, but only the flipbook hides its renderer while idle,
        // which the first assert checks.
        var (flipbook, umbrella) = (page.Object.Add<FlipbookAnimation>(), top.Object.Add<VurEvarUmbrellaAnimation>());
        (flipbook.spriteRenderer, flipbook.frames, flipbook.showOnlyWhenPlaying) = (page, frames, true);
        (umbrella.umbrellaRenderer, umbrella.umbrellaTop, umbrella.umbrellaFrames) = (top, top.Transform, frames);
        Game.Frames(2);
        Assert.False(page.On);

        flipbook.PlayFlipbookAnimation();
        umbrella.PlayUmbrellaAnimation();
        Game.Play(2.4);
        // At 2.4 s both are under way. At 3.6 s the flipbook has ended and hidden itself while the
        // umbrella is on its last frame, and by 7.6 s the umbrella is back at its first frame and
        // full size.
        Assert.Equal((true, frames[1]), (page.On, page.Sprite));
        Assert.InRange(top.Transform.LocalScale.X, 1.05, 1.1001);
        Game.Play(1.2);
        Assert.Equal((false, frames[2]), (page.On, top.Sprite));
        Game.Play(4);
        Assert.Equal((Vector3.One, frames[0]), (top.Transform.LocalScale, top.Sprite));
    }

    [Fact]
    public void Notices_come_in_turn_and_a_kind_that_was_stopped_only_runs_its_callback()
    {
        Game.StartAt();
        var (notices, closed) = (Panel<NerithGenericDialogue>(), new List<string>());
        // Notices are still off, so this one shows nothing. Its callback doesn't run either:
        // "unseen" is missing from the list at the end.
        Tell(DialogId.UnitTargetHit, "unseen");
        Assert.Null(Game.TopPanel);

        notices.ShowsNotices = true;
        Tell(DialogId.UnitTargetHit, "first");
        Tell(DialogId.UnitTargetHit, "stopped");
        Tell(DialogId.TrackComplete, "last");
        Assert.Contains("first", Words(Await<NerithGenericDialogue>()));
        // The toggle stops the kind of the notice on show. The second one of that kind, already
        // waiting, is then passed over, and "last" comes up next.
        Game.Click(notices.InChildren<Toggle>()[0]);
        Game.Click("Okay", notices.Object);
        Assert.Contains("last", Words(Await<NerithGenericDialogue>()));
        Game.Click("Okay", notices.Object);
        Game.WaitUntil(() => Game.TopPanel is null);
        // The callback of "stopped" still runs, and in its turn between the other two, so code
        // that waits for it is not left hanging.
        Assert.Equal(["first", "stopped", "last"], closed);

        void Tell(DialogId kind, string title) => notices.Show(kind, title, "", "Okay", () => closed.Add(title));
    }
}
