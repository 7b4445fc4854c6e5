using Engine.Drawing;

namespace Voyaging;

/// <summary>The player. It reads what the views show, and changes things by the mouse and Escape alone.</summary>
sealed partial class Keeper(Game game, Album album, Action<string> tell)
{
    /// <summary>Seconds between two clicks.</summary>
    const double Tap = 0.5;

    static readonly Vector2 middle = Screen.Size / 2;

    public bool IsInWorld => game.IsLoaded && Front is null;
    /// <summary>The next purchase is more than a minute away.</summary>
    public bool IsBored { get; private set; }
    public DateTime LastProgress { get; private set; } = Driver.FirstDay;
    /// <summary>The chapter of the main game; null during an outing.</summary>
    public string? Chapter => IsOut ? null : Content.currentStageId;

    /// <summary>A panel, or what lies over the whole game: the fitting room, the shop's sheet, a newsreel, the sign-in.</summary>
    Component? Front => Overlay(Pointer.ObjectAt(middle)) ?? game.TopPanel as Component;

    static Component? Overlay(SceneObject? at) => at is null ? null
        : at.Components.FirstOrDefault(part => part is CostumeTeleporterTransition || part.GetType().Namespace == nameof(Platform)) ?? Overlay(at.Parent);

    static IContent Content => Scenes.Find<NerithContentView>()!.Entity;
    static StorySequencePanel? Story => PanelManager.Instance?.GetPanel<StorySequencePanel>();
    /// <summary>The first three chapters are played in one go; the rest is made for looking in.</summary>
    static bool IsSettledIn => IsOut || Content.currentStageIndex > 2;
    public static bool IsOut => Scenes.Find<NerithContentView>()?.EntityOrNull is IEventContent;

    /// <summary>To be called before the player leaves.</summary>
    public void Rest()
    {
        HasLeftFromOuting |= IsOut;
        IsBored = false;
        errandsDone.Clear();
    }

    /// <summary>Does the next thing, or waits a moment; tells whether there was one.</summary>
    public bool Step()
    {
        var stepped = Front switch
        {
            Platform.Newsreel => Watch(),
            // The hand also points into panels that have opened over its story.
            _ when game.IsLoaded && Story?.Get<FTUHand>() is { FTUActive: true } && Read(Story) => true,
            StorySequencePanel story when game.IsLoaded => Read(story),
            MiniGamePanel => Drum(),
            Component panel => Answer(panel),
            _ => game.IsLoaded && Work(),
        };
        if (game.IsRunning) game.Frames(2, Tap / 2);
        return stepped;
    }

    /// <summary>False, too, for one that has gone or is covered meanwhile.</summary>
    bool Press(Component? key) => key != null && key.Object.ActiveInScene && game.TryClick(key.Object);

    bool Press(string what, Component? within = null) => Sight.Find(what, within?.Object).Any(found => game.TryClick(found));

    static float Area(Component key) => Sight.Box(key.Object) is var (low, high, _) ? (high.X - low.X) * (high.Y - low.Y) : 0;

    /// <summary>The keys that are switched on, real ones before cards and the largest first. Some may have to be scrolled to.</summary>
    public static IEnumerable<Selectable> KeysOf(Component part) =>
        part.InChildren<Selectable>().Where(key => key is PushButton or Button && Sight.Shows(key.Object) && !Sight.IsOff(key.Object))
            .OrderByDescending(key => key.Object.Children.Any(part => part.Name == "Cap")).ThenByDescending(Area);
}
