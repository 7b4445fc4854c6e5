/*
 * Checks how the panel manager stacks, queues and closes panels, and what that does to time, to
 * the Escape key and to the events it sends. Each test adds its panels first and then calls Open,
 * which wakes the manager above them. The outcome is read in three ways: Seen gives the panels on
 * screen, Stack the open ones including those that are covered, and heard the shown and hidden
 * events in their order. A panel with a priority waits in a queue while another such panel is
 * open, whereas one with IgnorePriority opens at once.
 */
using Engine.Core;
using static Bellhaven.DisplayPriority;
using static Bellhaven.PanelShowType;

namespace Tests;

public class PanelTests : GameTest
{
    /// <summary>
    /// The four types differ in name only. Panels are asked for by type, and the type's name
    /// becomes the object's name that Seen, Stack and heard report.
    /// </summary>
    class A : Panel;
    class B : Panel;
    class C : Panel;
    class D : Panel;

    readonly SceneObject panels = new("Panels") { Active = false };
    readonly List<string> heard = [];
    PanelManager manager;

    /// <summary>
    /// The panel is created inactive below an inactive parent, so its settings are in place before
    /// anything wakes.
    /// </summary>
    T Add<T>(PanelShowType type = Normal, DisplayPriority priority = IgnorePriority, bool pauses = false) where T : Panel, new()
    {
        var panel = new SceneObject(typeof(T).Name, panels) { Active = false }.Add<T>();
        (panel.panelShowType, panel.displayPriority, panel.pauseTime) = (type, priority, pauses);
        return panel;
    }

    /// <summary>Wakes the manager, as the scene does when it has been read.</summary>
    void Open()
    {
        // The controller and the manager are added while the parent is inactive, and both wake
        // together with SetActive. The recording listeners come last, so a listener that a test
        // adds before Open is called ahead of them.
        panels.Add<Bellhaven.EffectControlSystem.EffectController>();
        manager = panels.Add<PanelManager>();
        panels.SetActive(true);
        PanelManager.onPanelShown += panel => heard.Add($"+{panel.Name}");
        PanelManager.onPanelHidden += panel => heard.Add($"-{panel.Name}");
    }

    /// <summary>
    /// Follows the order in which the panels were added and not the order of the stack, so "B C"
    /// does not tell which one is on top.
    /// </summary>
    string Seen => string.Join(' ', panels.Children.Where(panel => panel.Active).Select(panel => panel.Name));
    /// <summary>
    /// Runs from the bottom to the top: "B A" means that A covers B.
    /// </summary>
    string Stack => string.Join(' ', manager.GetActivePanels().Select(panel => panel.Name));

    [Fact]
    public void A_panel_covers_the_one_below_and_gives_it_back()
    {
        var (a, b, c) = (Add<A>(), Add<B>(), Add<C>(Modal));
        Open();
        a.Show();
        b.Show();
        Assert.Equal(("B", "A B"), (Seen, Stack));
        c.Show();
        Assert.Equal("B C", Seen);
        c.Hide();
        b.Close();
        Assert.Equal(("A", "A"), (Seen, Stack));
        // Being covered sends no hidden event, so there is no -A; coming back does send a shown
        // event, hence the second +A.
        Assert.Equal("+A +B +C -C -B +A", string.Join(' ', heard));
    }

    [Fact]
    public void A_panel_that_was_covered_below_a_modal_one_comes_back_with_it()
    {
        var (a, b, c) = (Add<A>(), Add<B>(Modal), Add<C>());
        Open();
        a.Show();
        b.Show();
        c.Show();
        c.Close();
        Assert.Equal("A B", Seen);
        b.Close();
        Assert.Equal(("A", "A"), (Seen, Stack));
    }

    /// <summary>
    /// A modal panel has no say about time, neither to stop it nor to let it run; the panel below
    /// it decides. In the second row the lower panel therefore keeps time at 0, and in the fourth
    /// the modal one's wish to pause is passed over.
    /// </summary>
    [Theory]
    [InlineData(true, Normal, false, 1)]
    [InlineData(true, Modal, false, 0)]
    [InlineData(false, Normal, true, 0)]
    [InlineData(false, Modal, true, 1)]
    public void The_top_panel_that_is_not_modal_stops_time(bool lowerPauses, PanelShowType upper, bool upperPauses, float scale)
    {
        var (a, b) = (Add<A>(Normal, IgnorePriority, lowerPauses), Add<B>(upper, IgnorePriority, upperPauses));
        Open();
        a.Show();
        b.Show();
        Assert.Equal(scale, Clock.Scale);
        PanelManager.StopTimeForAd(true);
        Assert.Equal(0, Clock.Scale);
        // The end of an ad must give back the scale that the panels call for, which may itself be
        // 0.
        PanelManager.StopTimeForAd(false);
        Assert.Equal(scale, Clock.Scale);
        manager.CloseAllPanels();
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>
    /// A opens first and holds the other three in the queue. Equal priorities keep the order of
    /// arrival, except at Highest, where a newcomer goes to the front: with B and D both Highest, D
    /// comes before B.
    /// </summary>
    [Theory]
    [InlineData(Medium, Medium, Medium, "B C D")]
    [InlineData(Low, Highest, High, "C D B")]
    // The last of several highest comes first.
    [InlineData(Highest, High, Highest, "D B C")]
    [InlineData(Lowest, Low, Medium, "D C B")]
    public void Those_that_wait_come_by_their_priority(DisplayPriority b, DisplayPriority c, DisplayPriority d, string order)
    {
        var all = new Panel[] { Add<A>(Normal, Medium), Add<B>(Normal, b), Add<C>(Normal, c), Add<D>(Normal, d) };
        Open();
        foreach (var panel in all) panel.Show();
        Assert.Equal("A", Seen);
        List<string> came = [];
        for (var i = 0; i < 3; i++)
        {
            // The next panel must be up as soon as Close returns, since Seen is read without a
            // frame in between.
            manager.GetActivePanel()!.Close();
            came.Add(Seen);
        }
        Assert.Equal(order, string.Join(' ', came));
    }

    [Fact]
    public void A_panel_with_a_priority_comes_back_when_the_popup_above_it_closes()
    {
        var (a, popup, next) = (Add<A>(Normal, Medium, pauses: true), Add<B>(), Add<C>(Normal, Medium));
        Open();
        a.Show();
        popup.Show();
        next.Show();
        Assert.Equal("B", Seen);
        // A is covered and C is queued. The covered panel goes first and stops time again; C has
        // its turn only when A is closed.
        popup.Close();
        Frames();
        Assert.Equal(("A", 0), (Seen, Clock.Scale));
        a.Close();
        Frames();
        Assert.Equal(("C", 1), (Seen, Clock.Scale));
    }

    [Fact]
    public void A_covered_panel_that_is_shown_again_comes_up_over_what_covered_it()
    {
        var (a, b) = (Add<A>(), Add<B>(Normal, Medium));
        Open();
        a.Show();
        b.Show();
        // Showing a panel that is already open moves it to the top and adds no second entry to the
        // stack.
        a.Show();
        Assert.Equal(("A", "B A"), (Seen, Stack));
        a.Close();
        // Not only in the next frame, or the screen would be dark for one.
        Assert.Equal(("B", "B"), (Seen, Stack));
    }

    [Theory]
    [InlineData("the popup")]
    [InlineData("closing all")]
    public void A_covered_panel_that_is_closed_stays_closed(string by)
    {
        var (a, popup, later) = (Add<A>(Normal, Medium, pauses: true), Add<B>(), Add<C>());
        Open();
        a.Show();
        popup.Show();
        if (by == "the popup")
        {
            popup.Close();
            a.Close();
        }
        else manager.CloseAllPanels();
        later.Show();
        later.Close();
        // The frames give a panel that was wrongly kept for a return the time to appear. The scale
        // of 1 shows that A, which pauses, has also let go of time.
        Frames(2);
        Assert.Equal(("", "", 1), (Seen, Stack, Clock.Scale));
        Assert.Empty(manager.GetQueuedPanels());
    }

    [Fact]
    public void Panels_that_close_together_do_not_come_up_before_they_go()
    {
        var (a, b, c, next) = (Add<A>(), Add<B>(Normal, Medium), Add<C>(), Add<D>(Normal, Medium));
        Open();
        a.Show();
        // The closing action of B calls CloseAllOver again from within the first call, so closing
        // must bear being re-entered without closing or reporting anything twice.
        b.Show(() => manager.CloseAllOver(a), PanelBackButtonAction.Close);
        c.Show();
        next.Show();
        heard.Clear();
        manager.CloseAllOver(a);
        // B does not flash up when C goes, and the queued D opens only after both are gone, so no
        // +B or +A is heard.
        Assert.Equal(("-C -B +D", "A D", "D"), (string.Join(' ', heard), Stack, Seen));
        manager.CloseAllOver(a);
        Assert.Equal(("A", "A"), (Stack, Seen));
    }

    [Fact]
    public void Three_stacked_panels_with_priorities_come_back_one_by_one()
    {
        var all = new Panel[] { Add<A>(Normal, Medium), Add<B>(Normal, Medium), Add<C>(Normal, Medium) };
        Open();
        // All three have a priority and would queue after the first; ShowIgnoreQueue stacks them
        // at once, with C on top.
        foreach (var panel in all) panel.ShowIgnoreQueue();
        foreach (var seen in new[] { "B", "A", "" })
        {
            manager.GetActivePanel()!.Close();
            Frames();
            Assert.Equal(seen, Seen);
        }
    }

    [Fact]
    public void A_companion_comes_with_its_panel_and_another_may_open_over_it()
    {
        var (a, b, c, d) = (Add<A>(Normal, Medium), Add<B>(Modal, Low), Add<C>(Normal, Medium), Add<D>(Normal, Medium));
        b.panelCanOverlapAtSameTime = c;
        // This lets D open over A although both have a priority and B and C are still waiting.
        d.panelCanOverlapAtAnyTime = a;
        Open();
        a.Show();
        b.Show();
        c.Show();
        d.Show();
        Assert.Equal("D", Seen);
        d.Close();
        a.Close();
        // Once A is gone, B and C come up together in spite of their different priorities, because
        // B names C as a panel it can share the screen with.
        Assert.Equal("B C", Seen);
    }

    [Fact]
    public void Escape_reaches_the_top_panel_alone()
    {
        var (a, b, quit) = (Add<A>(), Add<B>(), Add<QuitPanel>());
        Open();
        a.Show(PanelBackButtonAction.QuitGame);
        b.Show(PanelBackButtonAction.Ignore);
        // Ignore swallows the key: B stays, and A below it does not open the quit panel. With B
        // gone A's own action opens it, the next Escape closes it again, and with no panel left
        // Escape asks to quit as well.
        Escape("B");
        b.Hide();
        Escape("Quit");
        Escape("A");
        a.Close();
        Escape("Quit");

        void Escape(string seen)
        {
            // A fresh panel is deaf to Escape for a while, and 50 frames are enough to get past
            // that.
            Frames(50);
            Host.Devices.Cancel();
            Frames();
            Assert.Equal(seen, Seen.Replace("QuitPanel", "Quit"));
        }
    }

    [Fact]
    public void Escape_waits_for_a_panel_to_be_read_but_not_for_one_that_comes_back()
    {
        var (a, b, _) = (Add<A>(), Add<B>(), Add<QuitPanel>());
        Open();
        a.Show();
        b.Show();
        // The key is pressed 1, 27 and 53 frames after B opens, and only the third press closes
        // it. A was already open before, so it closes after a single frame. With nothing open the
        // quit panel does not come at once, but it does after the longer wait.
        foreach (var (frames, seen) in new[] { (1, "B"), (25, "B"), (25, "A"), (1, ""), (1, ""), (40, "QuitPanel") })
        {
            Frames(frames);
            Host.Devices.Cancel();
            Frames();
            Assert.Equal(seen, Seen);
        }
    }

    [Fact]
    public void Escape_waits_for_what_a_loading_screen_still_hides()
    {
        var a = Add<A>();
        Open();
        App.IsCovered = true;
        a.Show();
        // The 60 covered frames do not count towards the wait. It starts when the cover is lifted
        // at the end of the first round, so the press 25 frames later is still too early and the
        // one after 51 frames works.
        foreach (var (frames, seen) in new[] { (60, "A"), (25, "A"), (25, "") })
        {
            Frames(frames);
            Host.Devices.Cancel();
            Frames();
            App.IsCovered = false;
            Assert.Equal(seen, Seen);
        }
    }

    [Fact]
    public void While_a_content_loads_panels_wait_and_so_does_their_news()
    {
        var (a, b, c) = (Add<A>(), Add<B>(Normal, Medium), Add<C>(Normal, High));
        var services = new Services();
        Open();
        a.Show();
        heard.Clear();
        // Injection makes the manager wait for the load to complete. A leaves the screen at once,
        // but its hidden event and both queued panels are held back.
        services.Inject(manager);
        b.Show();
        c.Show();
        a.Hide();
        Assert.Equal(("", 0), (Seen, heard.Count));
        // The held events go out in order, and the queue then picks C, whose priority is higher
        // than that of B.
        services.Tell<AsyncLoadCompleteAction>(instance: services);
        Assert.Equal("C", Seen);
        Assert.Equal("-A +C", string.Join(' ', heard));
        c.Close();
        Assert.Equal("B", Seen);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_panel_waiting()
    {
        LoggedErrors.Expect("a deaf listener");
        var (a, b) = (Add<A>(), Add<B>(Normal, Medium));
        // Added before Open, this listener runs ahead of the recording one. Its exception must be
        // logged and must stop neither the other listener nor the queue, or B would not open.
        PanelManager.onPanelShown += _ => throw new InvalidOperationException("a deaf listener");
        Open();
        var services = new Services();
        services.Inject(manager);
        a.ShowIgnoreQueue();
        b.Show();
        services.Tell<AsyncLoadCompleteAction>(instance: services);
        Assert.Equal("B", Seen);
        Assert.Equal("+A +B", string.Join(' ', heard));
    }

    [Fact]
    public void Closing_runs_its_actions_once_and_hiding_only_its_own()
    {
        var (a, b) = (Add<A>(), Add<B>(AlwaysShow));
        Open();
        b.Show();
        a.Show(() => heard.Add("hidden"), PanelBackButtonAction.Close);
        // Clearing closes A, which runs its action once, but spares B, whose type is AlwaysShow. B
        // also outlives its own Close, so the action given here does not run.
        manager.ShowPanel<B>(() => heard.Add("never"), clearActive: true);
        Assert.Equal(1, heard.Count(line => line == "hidden"));
        Assert.Equal("B", Stack);
        b.Close();
        Assert.Equal("B", Stack);
        Assert.DoesNotContain("never", heard);
    }

    [Fact]
    public void A_missing_panel_is_named()
    {
        LoggedErrors.Expect("that doesn't exist");
        Open();
        manager.ShowPanel<A>(clearActive: false);
        Assert.Contains("Trying to show a panel (A) that doesn't exist.", Warnings);
    }
}
