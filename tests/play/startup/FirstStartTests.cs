/*
 * Follows a new player from the splash through the consent panel and the loading screen into the
 * world, or to the panel for a version that is too old. Each test launches the game itself and
 * accepts the consent before it looks at what comes next. The tests of the loading screen read its
 * progress and the place of its wheel directly from LoadingScreenManager.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Platform;

namespace Tests.Startup;

public class FirstStartTests : PlayTest
{
    const string Agree = "UI/PrivacyPolicyPanel/Agree";

    [Fact]
    public void The_first_start_asks_for_consent_once_and_a_later_one_goes_straight_through()
    {
        Game.Launch();
        Game.Play(1.8);
        Game.Picture("splash");
        Assert.True(Game.Sees("Splash"));
        Assert.False(Game.CanClick(Agree));

        Game.Play(5);
        // Escape must not dismiss the consent, as Agree is still clicked below.
        Game.Escape();
        Game.Picture("consent");
        Assert.Contains("music_title", Game.Heard);
        Assert.False(Game.Sees("UI/PrivacyPolicyPanel/PrivacyPolicy"), "a key without an address");
        Game.Click(Agree);
        Game.WaitUntil(() => LoadingScreenManager.Instance!.Progress > 0.5);
        Game.Picture("loading");
        Assert.Contains("Putting the kettle on", Game.Texts);
        Game.WaitUntil(() => Game.IsLoaded);

        Game.Close();
        Game.Launch();
        // Nobody clicks Agree this time, so a second question would keep the world from loading.
        Game.WaitUntil(() => Game.IsLoaded);
        Assert.Equal("mg_stage001", Game.Content.currentStageId);
    }

    [Fact]
    public void From_the_consent_to_the_world_the_screen_is_covered_and_the_bar_never_goes_back()
    {
        List<float> shown = [];
        Game.Launch();
        Game.Click(Agree);
        // Hooked in only after the consent, and checked at every frame until the world is loaded.
        Game.Framed += () =>
        {
            if (Game.IsLoaded) return;
            Assert.True(LoadingScreenManager.Instance!.IsShown, $"uncovered in {Scenes.Active.Name}");
            shown.Add(LoadingScreenManager.Instance.Progress);
        };
        Game.WaitUntil(() => Game.IsLoaded);
        // A bar that falls differs from its sorted self: 0.2, 0.5, 0.4 would be sorted to 0.2,
        // 0.4, 0.5. The next line refuses a bar that merely jumps from 0 to 1.
        Assert.Equal(shown.Order(), shown);
        Assert.True(shown.Distinct().Count() > 5);
        Assert.Equal(1, LoadingScreenManager.Instance!.Progress, 3);
    }

    [Fact]
    public void The_wheel_of_the_loading_screen_turns_clear_of_every_line_below_it()
    {
        Game.Launch();
        Game.Click(Agree);
        Game.WaitUntil(() => LoadingScreenManager.Instance!.Progress > 0.5);
        // A program that hurries draws the wheel's surroundings alone, and would show a piece of a new line there.
        IMovesOn screen = LoadingScreenManager.Instance!;
        var line = LoadingScreenManager.Instance!.Object.InChildren<LoadingLines>()[0].Get<Label>()!;
        foreach (var term in Terms.InCategory("UI/Loading"))
        {
            line.Text = QvTranslation.Get(term);
            // The first letter is enough, as the wheel has to stay above it or to the left of it.
            var left = Place(line.Transform, line.Letters()[0]);
            for (var seconds = 0.0; seconds < 0.2; seconds += 0.01)
            {
                screen.MoveOn(seconds);
                var wheel = Place(screen.Pulse!, screen.Pulse!.Rect);
                Assert.True(wheel.Y > left.Y + left.Height || wheel.X + wheel.Width < left.X, $"{line.Text}: {left}, {wheel}");
            }
        }

        // Gives the upright box around a part in world coordinates. All four corners are needed
        // because the wheel turns: a square turned by 45 degrees has its Min and Max corners above
        // one another, and a box from these two would have no width.
        static Rect Place(Transform of, Rect part)
        {
            Vector3[] corners = [.. new Vector2[] { part.Min, part.Max, new(part.Min.X, part.Max.Y), new(part.Max.X, part.Min.Y) }.Select(corner => Vector3.Transform(new(corner, 0), of.LocalToWorld))];
            return Rect.Between(new(corners.Min(corner => corner.X), corners.Min(corner => corner.Y)), new(corners.Max(corner => corner.X), corners.Max(corner => corner.Y)));
        }
    }

    [Fact]
    public void A_version_that_is_too_old_stops_at_its_panel()
    {
        Game.Launch();
        // The limit has to be in place before the consent lets the start go on.
        LocalBackend.Current.OldestVersion = new(99, 0);
        Game.Click(Agree);
        Game.WaitFor<ForceUpdatePanel>();
        Game.Play(30);
        Game.Picture("force-update");
        Assert.Contains($"You have version {App.Version}", Game.Texts);
        // After 30 more seconds of play the start has still not left its first scene behind the
        // panel.
        Assert.Equal("Boot", Scenes.Active.Name);
        Game.Click("Leave", Game.WaitFor<ForceUpdatePanel>().Object);
        Game.Frames(2);
        Assert.False(Game.IsRunning);
    }
}
