/*
 * Checks how a group of entity views loads, reuses, cleans up and closes. View records each step
 * in a text, so that tests can compare the order of events. The constructor places an inactive
 * group under an active panel manager, and Fill runs the group's loading as a routine on that
 * manager. Children of the group made with AddView before a Fill are the views it can reuse or
 * clone.
 */
using System.Collections;
using Engine.Core;

namespace Tests;

public class EntityViewTests : GameTest
{
    class View : NerithEntityView<IEntity>
    {
        public int injections;
        public string told = "";

        protected override void OnInject(IResolver resolver) => injections++;
        protected override IEnumerator InitializeEntities(Action<float>? onProgress) => Part("entities", onProgress);
        protected override IEnumerator InitializeView(Action<float>? onProgress) => Part("view", onProgress);
        protected override void CleanupView() => told += "-view ";
        protected override void CleanupEntities() => told += "-entities ";

        /// <summary>
        /// Reports 0, waits one frame, then notes its name and reports 1. A view cleaned up during
        /// the wait therefore leaves no plus entry behind.
        /// </summary>
        IEnumerator Part(string name, Action<float>? onProgress)
        {
            onProgress?.Invoke(0);
            yield return null;
            told += $"+{name} ";
            onProgress?.Invoke(1);
        }
    }

    class Group : NerithEntityPanel<IEntity, View>;

    readonly Group group;
    readonly PanelManager manager;
    readonly List<float> progress = [];

    public EntityViewTests()
    {
        // Stays inactive until both components are attached, so that they come to life together.
        // The group has its own inactive flag and remains hidden afterwards.
        var panels = new SceneObject("Panels") { Active = false };
        group = new SceneObject("Group", panels) { Active = false }.Add<Group>();
        panels.Add<Bellhaven.EffectControlSystem.EffectController>();
        manager = panels.Add<PanelManager>();
        panels.SetActive(true);
        group.Inject(new Container());
    }

    View AddView() => new SceneObject("View", group.Object) { Active = false }.Add<View>();

    /// <summary>
    /// Clears the progress first, so a test sees the reports of the latest filling alone. Five
    /// frames must be enough for the routine to end, whatever the count.
    /// </summary>
    IEntity[] Fill(int count)
    {
        IEntity[] entities = [.. Enumerable.Range(0, count).Select(_ => Fake.Of<IEntity>())];
        progress.Clear();
        var filling = manager.StartRoutine(group.CreateEntityViews(entities, progress.Add))!;
        Frames(5);
        Assert.True(filling.Done);
        return entities;
    }

    [Fact]
    public void Views_are_used_again_before_any_is_cloned_and_spare_ones_stay()
    {
        var first = AddView();
        Assert.Equal(Fill(4), group.entityViews.Select(view => view.Entity), ReferenceEqualityComparer.Instance);
        // The steps are 0.125 apart, which is the second half of the progress shared among four
        // views. The 1 comes twice, once with the last view and once more at the end.
        Assert.Equal([0.625f, 0.75f, 0.875f, 1, 1], progress);
        // The view that was already there is not injected by the group; the three clones are, once
        // each.
        Assert.Equal([0, 1, 1, 1], group.entityViews.Select(view => view.injections));

        first.told = "";
        Fill(2);
        // A reused view is cleaned up, view before entities, and only then loaded in the opposite
        // order.
        Assert.Equal("-view -entities +entities +view ", first.told);
        Assert.Equal([true, true, false, false], group.Object.Children.Select(view => view.Active));
        // Four views exist by now, two of them inactive, so five entities take all four and a
        // single new clone.
        Fill(5);
        Assert.Equal(5, group.Object.Children.Count);
        // With no entities the group hides itself and still reports 1, so that a waiting load can
        // go on.
        Fill(0);
        Assert.Equal((false, 1), (group.Object.Active, progress.Single()));
    }

    [Fact]
    public void A_group_with_nothing_to_clone_does_not_hold_up_the_load()
    {
        LoggedErrors.Expect("has no View to clone");
        // Fill also asserts that the routine ended, which is the point here: the error is logged
        // and loading does not hang.
        Fill(2);
        Assert.Empty(group.entityViews);
    }

    [Fact]
    public void A_view_loads_in_two_halves_unless_it_is_cleaned_up_first()
    {
        group.Object.SetActive(true);
        var (view, completions) = (AddView(), 0);
        view.Initialize(Fake.Of<IEntity>(), (_, share) => progress.Add(share), _ => completions++);
        Frames(3);
        // Each half reports 0 to 1 by itself and is mapped to half of the whole, so 0.5 appears as
        // the end of the first and the start of the second.
        Assert.Equal([0, 0.5f, 0.5f, 1], progress);

        view.told = "";
        view.Initialize(Fake.Of<IEntity>(), null, _ => completions++);
        // Comes before any frame has run, so neither half finishes and the completion count stays
        // at the 1 of the first load.
        view.Cleanup();
        Frames(3);
        Assert.Equal((1, "-view -entities ", null), (completions, view.told, view.EntityOrNull));
    }

    [Fact]
    public void A_panel_that_is_shown_while_it_closes_comes_back_with_what_was_asked()
    {
        group.Object.Add<Engine.Motion.Animator>().Controller = Assets.Load<Engine.Motion.AnimatorController>("ui/panel");
        foreach (var part in new[] { "Dim", "Box" }) new SceneObject(part, group.Object).Add<Engine.Controls.CanvasGroup>();
        group.HideWithAnimation = true;
        var hidden = "";
        group.Show(() => hidden += "first ", PanelBackButtonAction.Close);
        group.OnBackPressed();
        // Arrives while the closing animation is still running. The first callback is still
        // called, the second is kept for the next close, and the new back button rule replaces the
        // old.
        group.Show(() => hidden += "second ", PanelBackButtonAction.Ignore);
        Frames(30);
        group.OnBackPressed();
        Assert.Equal(("first ", group), (hidden, manager.GetActivePanel()));
        // Closes the panel even though the back button is ignored, since that rule concerns
        // OnBackPressed alone.
        group.Close();
        Frames(30);
        Assert.Equal(("first second ", false), (hidden, group.Object.Active));
    }
}
