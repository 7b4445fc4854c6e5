/*
 * Works the shipped panels through showing, closing and pressing, with frames run in between so
 * that fades and queued steps can take their course. The constructor loads the scene and keeps the
 * manager and the popup that most tests share. Many tests act a few frames after Close, while the
 * panel is still fading, because there the state of the old showing and the new one meet. Others
 * look at the connection, the messages sent on the bus, or the pixels drawn.
 */
using Engine.Controls;
using Engine.Core;
using SkiaSharp;

namespace Tests;

/// <summary>The panels of the shipped scene files, shown and pressed as a player would.</summary>
public class GenericPanelTests : GameTest
{
    readonly PanelManager manager;
    readonly GenericPopupPanel popup;

    public GenericPanelTests()
    {
        Scenes.Load(Path.Combine(Root, "tests/previews/panels.xml"));
        Frames(2);
        manager = PanelManager.Instance!;
        popup = manager.GetPanel<GenericPopupPanel>()!;
        // A scene that loads with warnings fails here, before a test can blame the panel.
        Assert.Empty(Warnings);
    }

    /// <summary>
    /// Inactive labels are searched too, since a popup may switch its title off.
    /// </summary>
    static Label LabelIn(Component panel, string name) => panel.InChildren<Label>(inactive: true).First(label => label.Name == name);

    /// <summary>
    /// Stays true while a panel fades out, so a test has to run frames after closing before it
    /// expects false.
    /// </summary>
    static bool IsOpen(Panel panel) => panel.Object.ActiveInScene;

    /// <summary>
    /// Presses the middle of the button through the input devices, not by calling it, so whatever
    /// blocks a real press blocks this one. The wait ends only when the pointer would be heeded
    /// there, so call it when that will come about. The whole press takes at least seven frames.
    /// </summary>
    void Tap(PushButton button)
    {
        var middle = button.RectTransform.ToWorld(new(button.RectTransform.Rect.Centre, 0));
        Host.Devices.MoveTo(middle.X, middle.Y);
        // A player looks first.
        while (!Pointer.WouldHeed(new(middle.X, middle.Y))) Frames(1);
        Host.Devices.Button(true);
        Frames(5);
        Host.Devices.Button(false);
        Frames(2);
    }

    [Fact]
    public void A_popup_stops_time_and_its_key_still_closes_it()
    {
        var closed = 0;
        popup.ShowPopup(GenericPopupTermContainer.GetServerUnavailableTerms(), () => closed++, PanelBackButtonAction.Close);
        Frames(20);
        Assert.Equal("No connection", LabelIn(popup, "Title").Text);
        Assert.Equal(0, Clock.Scale);
        Tap(popup.closeButton!);
        // Right after the press the panel is still fading. The action is called and time set going
        // again by the time it is gone.
        Assert.True(IsOpen(popup));
        Frames(20);
        Assert.Equal((false, 1, 1), (IsOpen(popup), closed, Clock.Scale));
    }

    [Fact]
    public void Asked_for_again_while_it_closes_a_panel_opens_anew()
    {
        var quit = manager.GetPanel<QuitPanel>()!;
        quit.Show();
        Frames(20);
        quit.Close();
        Frames(3);
        // Three frames into the fade the panel must turn round. Full alpha below shows that no
        // part of the fade remains, and the new Ignore must replace the earlier handling of the
        // back key.
        quit.Show(PanelBackButtonAction.Ignore);
        Frames(30);
        Host.Devices.Cancel();
        Frames(30);
        Assert.True(IsOpen(quit));
        Assert.Equal(1, quit.Object.Children.First(child => child.Name == "Box").Get<CanvasGroup>()!.Alpha);
        quit.Hide();
        Frames(30);
        Assert.False(IsOpen(quit));
    }

    [Fact]
    public void An_action_given_while_it_closes_belongs_to_the_new_showing()
    {
        List<string> told = [];
        var quit = manager.GetPanel<QuitPanel>()!;
        quit.Show(() => told.Add("first"), PanelBackButtonAction.Close);
        Frames(20);
        quit.Close();
        Frames(3);
        quit.Show(() => told.Add("second"), PanelBackButtonAction.Close);
        Frames(30);
        // The first action belongs to the showing that was closed and is told although the panel
        // never went away. The second has to wait for its own close.
        Assert.Equal(["first"], told);
        quit.Close();
        Frames(30);
        Assert.Equal(["first", "second"], told);
    }

    [Fact]
    public void A_popup_that_queued_without_a_connection_has_a_live_key_when_that_is_back()
    {
        var services = new Services();
        services.Inject(manager);
        Utils.NetworkConnection.UpdateHasConnection(false);
        popup.ShowPopup(GenericPopupTermContainer.GetServerUnavailableTerms(), null, false, true, PanelBackButtonAction.Ignore);
        // The connection returns before loading is reported complete, and no further change
        // follows. The key must therefore be live from the state as it stands when the popup is
        // open.
        Utils.NetworkConnection.UpdateHasConnection(true);
        services.Tell<AsyncLoadCompleteAction>(instance: services);
        Assert.True(IsOpen(popup) && popup.closeButton!.Interactable);
    }

    [Fact]
    public void A_sentence_alone_takes_the_titles_place()
    {
        var body = LabelIn(popup, "Body").RectTransform;
        popup.ShowPopup(GenericPopupTermContainer.GetServerUnavailableTerms(), null, PanelBackButtonAction.Close);
        // The upper edge of the text lies 100 below the top under a title and 20 below it without
        // one.
        Assert.Equal(-100, body.OffsetMax.Y);
        popup.ShowPopup("UI/NoNetworkPanel/Body", null, PanelBackButtonAction.Close);
        Assert.Equal(-20, body.OffsetMax.Y);
        Assert.False(LabelIn(popup, "Title").Object.Active);
    }

    [Fact]
    public void A_message_that_follows_another_keeps_its_own_action()
    {
        List<string> told = [];
        popup.ShowPopup("UI/NoNetworkPanel/Body", () =>
        {
            told.Add("first");
            // The next message is asked for from inside the first one's action, while that closing
            // is still under way. Forgetting the action after calling it would throw away the new
            // one, and "second" would never be told.
            popup.ShowPopup("UI/NoNetworkPanel/Body", () => told.Add("second"), PanelBackButtonAction.Close);
        }, PanelBackButtonAction.Close);
        for (var i = 0; i < 2; i++)
        {
            Frames(20);
            popup.Close();
            Frames(20);
        }
        Assert.Equal(["first", "second"], told);
    }

    [Fact]
    public void What_comes_while_the_last_one_fades_has_its_own_words_and_actions()
    {
        List<string> told = [];
        popup.ShowPopup("UI/NoNetworkPanel/Body", () => told.Add("first"), PanelBackButtonAction.Close);
        Frames(20);
        popup.Close();
        Frames(3);
        popup.ShowPopup("UI/QuitPanel/Body", () => told.Add("second"), PanelBackButtonAction.Close);
        Frames(30);
        Assert.Equal(["first"], told);
        // The words must have changed with the action, not just one of the two.
        Assert.StartsWith("Entrusted rooms carry on while you sleep.", LabelIn(popup, "Body").Text);
        popup.Close();
        Frames(20);
        Assert.Equal(["first", "second"], told);

        var explainer = manager.GetPanel<GenericDialoguePanel>()!;
        explainer.Configure("Kettles");
        Frames(20);
        explainer.Close();
        Frames(3);
        // The explainer has its own way of being filled, so the same overlap is tried on it.
        explainer.Configure("Cats");
        Frames(30);
        Assert.Equal((true, "Cats"), (IsOpen(explainer), LabelIn(explainer, "Title").Text));
    }

    [Fact]
    public void A_panel_that_was_switched_off_while_it_closed_can_be_used_again()
    {
        var quit = manager.GetPanel<QuitPanel>()!;
        quit.Show();
        Frames(20);
        quit.Close();
        // Switched off before any frame of the closing has run, so the fade cannot finish in the
        // usual way. The next showing must not wait for it, and must be able to close in turn.
        quit.Object.SetActive(false);
        quit.Show();
        Frames(20);
        Assert.True(IsOpen(quit));
        quit.Close();
        Frames(20);
        Assert.False(IsOpen(quit));
    }

    [Fact]
    public void Two_that_ask_for_the_same_message_while_loading_are_both_answered()
    {
        var loading = new SceneObject("loading").Add<LoadingScreenManager>();
        List<string> told = [];
        loading.ShowPopupDuringLoading(GenericPopupTermContainer.GetServerUnavailableTerms(), () => told.Add("configurations"));
        Frames(20);
        // The same message is already on screen, so no second popup is needed, but its action has
        // to join the first. One press then answers both in the order they asked.
        loading.ShowPopupDuringLoading(GenericPopupTermContainer.GetServerUnavailableTerms(), () => told.Add("tests"));
        Tap(popup.closeButton!);
        Frames(20);
        Assert.Equal(["configurations", "tests"], told);
        loading.ShowPopupDuringLoading(GenericPopupTermContainer.GetServerUnavailableTerms(), null);
        // Once answered, the message must not be taken for one still showing.
        Assert.True(IsOpen(popup));
    }

    [Fact]
    public void Its_key_waits_for_the_connection()
    {
        Utils.NetworkConnection.UpdateHasConnection(false);
        popup.ShowPopup(GenericPopupTermContainer.GetServerUnavailableTerms(), null, false, buttonNeedsQvNetConnection: true, PanelBackButtonAction.Ignore);
        Frames(20);
        // The press lands on the key but must do nothing without a connection. The same press
        // works as soon as the connection is back, with no new showing.
        Tap(popup.closeButton!);
        Frames(20);
        Assert.True(IsOpen(popup));
        Utils.NetworkConnection.UpdateHasConnection(true);
        Tap(popup.closeButton!);
        Frames(20);
        Assert.False(IsOpen(popup));
    }

    [Fact]
    public void A_message_that_needs_no_connection_can_be_closed_without_one()
    {
        Utils.NetworkConnection.UpdateHasConnection(false);
        popup.ShowPopup(GenericPopupTermContainer.GetServerUnavailableTerms(), null, false, buttonNeedsQvNetConnection: true, PanelBackButtonAction.Ignore);
        // This message replaces one whose key was disabled for want of a connection. The key must
        // recover in its picture as well as in its use, hence the look at the sprite.
        popup.ShowPopup("UI/NoNetworkPanel/Body", null, PanelBackButtonAction.Ignore);
        Frames(20);
        Assert.EndsWith("-up", popup.closeButton!.targetImage!.Sprite!.Path);
        Tap(popup.closeButton);
        Frames(20);
        Assert.False(IsOpen(popup));
    }

    [Fact]
    public void An_explanation_tells_the_stories_when_it_has_been_read()
    {
        var services = new Services();
        var explainer = manager.GetPanel<GenericDialoguePanel>()!;
        services.Inject(explainer);
        List<string> told = [];
        // Two messages are expected from one reading, in this order: first the panel's own OnHide,
        // then the end of the notification that carries the explainer's name.
        services.Bus.Subscribe<GenericDialoguePanelAction>(action => told.Add($"{action.PanelTypeName} {action.PanelActionId} {action.ExplainerId}"), explainer);
        services.Bus.Subscribe<GenericNotificationEndedStateAction>(action => told.Add(action.ExplainerID));
        explainer.Configure("Kettles");
        Assert.Equal("Kettles", LabelIn(explainer, "Title").Text);
        Frames(20);
        Tap(explainer.confirmButton!);
        Frames(20);
        Assert.Equal(["GenericDialoguePanel OnHide Kettles", "Kettles"], told);
    }

    [Fact]
    public void Behind_a_popup_stands_the_darkened_game()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        var world = Draw();
        popup.ShowPopup("UI/NoNetworkPanel/Body", null, PanelBackButtonAction.Close);
        // Two frames in, the darkening has barely begun, which gives a value to compare with the
        // finished state.
        var opening = Draw(frames: 2);
        var covered = Draw();
        // The game's camera is off by now, so what is seen behind the popup has to be a picture
        // kept from before. The count of distinct colours below makes sure that it is one.
        Assert.False(CameraManager.Instance!.MainCamera.On);
        manager.GetPanel<QuitPanel>()!.Show();
        // A second panel on top must not darken the game a second time.
        Assert.Equal(Bright(covered), Bright(Draw()), 0.02);
        manager.CloseAllPanels();
        var after = Draw();

        Assert.True(Bright(opening) > Bright(covered), "it darkens, it does not flash black");
        Assert.InRange(Bright(covered), 0.3 * Bright(world), 0.8 * Bright(world));
        Assert.True(covered.Distinct().Count() > 10, "a plain colour is no picture of the game");
        Assert.Equal(Bright(world), Bright(after), 0.01);

        // Runs the frames and returns one column of pixels, 12 from the left edge, from y 150 to
        // 809. If PICTURES names a folder, the whole picture is also saved there for a person to
        // look at.
        SKColor[] Draw(int frames = 30)
        {
            for (var i = 0; i < frames; i++) Host.Frame(Tick, surface.Canvas);
            using var image = surface.Snapshot();
            if (Environment.GetEnvironmentVariable("PICTURES") is { } folder)
                File.WriteAllBytes(Path.Combine(folder, $"panels-{Clock.Frame}.png"), image.Encode(SKEncodedImageFormat.Png, 90).ToArray());
            using var pixels = SKBitmap.FromImage(image);
            return [.. Enumerable.Range(150, 660).Select(y => pixels.GetPixel(12, y))];
        }

        // The three channels add up to 765 at most, so the result runs from 0 for black to 1 for
        // white.
        static double Bright(SKColor[] strip) => strip.Average(c => c.Red + c.Green + c.Blue) / 765;
    }

    [Fact]
    public void The_spinner_turns_while_time_stands_still_and_holds_off_every_press()
    {
        var spinner = manager.GetPanel<LoadingSpinnerModal>()!;
        spinner.Show();
        // The spinner alone leaves the camera on, unlike a popup.
        Assert.True(CameraManager.Instance!.MainCamera.On, "the game below it stays in sight");
        spinner.Hide();
        Frames(20);
        // The quit panel is opened first because it is what stops time; the spinner then goes
        // above it.
        manager.GetPanel<QuitPanel>()!.Show();
        spinner.Show();
        var arc = spinner.InChildren<Image>().First(image => image.Name == "Arc").Transform;
        // One frame passes before the angle is read, so that the turning has begun.
        Frames();
        var before = arc.LocalAngles.Z;
        Frames(20);
        Assert.Equal(0, Clock.Scale);
        Assert.NotEqual(before, arc.LocalAngles.Z);
        Host.Devices.Cancel();
        // Neither the back key nor a press on the button below may get past the spinner, so both
        // panels must still be open.
        Tap(manager.GetPanel<QuitPanel>()!.closeButton!);
        Frames(20);
        Assert.True(IsOpen(spinner) && IsOpen(manager.GetPanel<QuitPanel>()!));
        spinner.Hide();
        Frames(20);
        Assert.False(IsOpen(spinner));
    }
}
