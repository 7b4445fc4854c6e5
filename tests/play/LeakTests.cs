using System.Reflection;
using Bellhaven.EffectControlSystem;
using Engine;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using SkiaSharp;
using Vantor.Implementation;

namespace Tests;

/// <summary>The game stays open for weeks: what a chapter, an outing or a panel sets up must go with it.</summary>
public class LeakTests : Events.OutingTest
{
    const string Pixels = "kept pixels";
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [Fact, Trait("Length", "Long")]
    public void Rounds_of_chapter_change_outing_and_every_panel_leave_nothing_behind()
    {
        using var surface = SKSurface.Create(new SKImageInfo(135, 240));
        // Late in the outing, when no more rivals join the noticeboard.
        StartOn(FirstStart.AddHours(69), "mg_stage006");
        var first = Round(surface.Canvas);
        var last = first;
        for (var round = 1; round < 20; round++) last = Round(surface.Canvas);

        // How much of the world is kept as pictures depends a little on where everybody stands.
        Assert.InRange(last[Pixels], 1, first[Pixels] * 1.25);
        var grown = last.Where(count => count.Key != Pixels && count.Value > first.GetValueOrDefault(count.Key))
            .Select(count => $"{count.Key}: {first.GetValueOrDefault(count.Key)}, then {count.Value}");
        Assert.True(!grown.Any(), string.Join('\n', grown));
    }

    Dictionary<string, long> Round(SKCanvas canvas)
    {
        GoBackAChapter();
        Game.SkipTo("mg_stage006");
        OpenPanels(canvas);
        Enter();
        OpenTabs(canvas, "Rooms", "Crew", "Store", "Outing");
        GoHome();
        // Until all that passes has passed, and what rests is kept.
        Game.Play(6);
        for (var i = 0; i < 70; i++) Camera.DrawAll(canvas);
        return Count();
    }

    /// <summary>There are too few chapters to go forwards each time.</summary>
    void GoBackAChapter()
    {
        Game.Get<IActionService>().Subscribe<AdvanceStageStateAction>(TurnBack, priority: 1000);
        Game.Get<IStartup>().SwitchStage();
        Game.WaitForLoad();
        Game.Get<IActionService>().Unsubscribe<AdvanceStageStateAction>(TurnBack);
        Assert.Equal("mg_stage005", Game.Content.currentStageId);

        static void TurnBack(AdvanceStageStateAction action) => action.content.contentSavedData.currentStageId = "mg_stage005";
    }

    void OpenTabs(SKCanvas canvas, params string[] tabs)
    {
        foreach (var tab in tabs)
        {
            Game.Click($"Footer/{tab}");
            LookAndLeave(canvas);
        }
    }

    void OpenPanels(SKCanvas canvas)
    {
        OpenTabs(canvas, "Rooms", "Crew", "Store", "Settings");
        Game.Get<IStorySequenceService>().QueueSequence(Array.Find(Assets.LoadAll<StorySequence.StorySequenceScript>("stories"), script => script.Name.StartsWith("EP006_S01")));
        LookAndLeave(canvas);

        foreach (var panel in PanelManager.Instance!.InChildren<Panel>(inactive: true).Where(CanBeShownBare))
        {
            panel.Show();
            Game.Frames(2, 0.15);
            panel.Hide();
            Game.Frames(2, 0.15);
        }
        Game.ClearScreen();
    }

    /// <summary>The footer is always there, a story and a nap must be named, and a deletion has no way back.</summary>
    static bool CanBeShownBare(Panel panel) =>
        panel is not (FooterPanel or StorySequencePanel or UseTimeSkipConfirmationPanel or DeleteCloudSavePendingPanel or DeleteCloudSaveConfirmationPanel);

    void LookAndLeave(SKCanvas canvas)
    {
        Game.WaitUntil(() => Game.TopPanel is not null);
        Game.Play(0.4);
        Camera.DrawAll(canvas);
        Game.ClearScreen();
    }

    /// <summary>By kind, so that a failure names what has grown.</summary>
    Dictionary<string, long> Count()
    {
        var counts = new Dictionary<string, long>
        {
            ["listeners on the bus"] = ((ActionService)Game.Get<IActionService>()).ListenerCount,
            ["routines"] = Routine.Running,
            ["tweens"] = Tween.Running,
            [Pixels] = KeptPicture.PixelCount,
        };
        foreach (var binding in ((Container)Game.Container).Indices) Add($"bindings of {binding.type?.Name}", 1);
        foreach (var field in StaticEvents.In([typeof(Host).Assembly, typeof(ActionService).Assembly, typeof(PanelManager).Assembly, typeof(Platform.LocalBackend).Assembly]))
            AddListeners(field, null);
        foreach (var root in Scenes.InOrder.SelectMany(scene => scene.Roots)) AddObjects(root);
        return counts;

        void Add(string kind, int count) => counts[kind] = counts.GetValueOrDefault(kind) + count;

        void AddListeners(FieldInfo field, object? owner)
        {
            if (field.GetValue(owner) is Delegate listeners) Add($"listeners of {field.DeclaringType!.Name}.{field.Name}", listeners.GetInvocationList().Length);
        }

        void AddObjects(SceneObject o)
        {
            // A pool keeps as many as were ever needed at once.
            if (!o.ActiveInScene && o.Get<PoolAfterParticleComplete>() is not null) return;
            Add("objects", 1);
            foreach (var component in o.Components)
            {
                Add($"components {component.GetType().Name}", 1);
                for (var type = component.GetType(); type is not null; type = type.BaseType)
                    foreach (var field in type.GetFields(Own).Where(field => field.FieldType.IsSubclassOf(typeof(Delegate)))) AddListeners(field, component);
            }
            foreach (var child in o.Children) AddObjects(child);
        }
    }
}
