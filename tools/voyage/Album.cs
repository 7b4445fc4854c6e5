using System.Text.RegularExpressions;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Voyaging;

/// <summary>Looks at each screen when it is first met in a stage: for flaws, and the very first time to write its picture.</summary>
sealed partial class Album(Game game, string? folder)
{
    /// <summary>Panels of our scenes that no player meets while all goes well.</summary>
    static readonly Type[] excused =
    [
        // Failures, each met by a test.
        typeof(CloudConnectionFailedPanel), // SignInTests.A_sign_in_that_fails_says_so_and_can_be_tried_again
        typeof(ForceUpdatePanel), // FirstStartTests.A_version_that_is_too_old_stops_at_its_panel
        typeof(PanelNotFoundPanel), // PanelTests.A_missing_panel_is_named
        // The next ones come only with --debug: the tools, the notices for developers, and panels that nothing but the tools opens.
        typeof(DebugPanel), typeof(MockupPanel), typeof(NerithGenericDialogue), typeof(DeviceUnderSpecsPanel), typeof(FacebookLoginPanel), typeof(FacebookLogoutPanel),
        // No outing has a room's card among its prizes.
        typeof(UpgradeableCurrencyGeneratorInfoPanel),
        // Our lessons explain in the story's own bubbles.
        typeof(GenericDialoguePanel),
    ];

    readonly HashSet<(string Stage, string Name, int Page)> seen = [];
    readonly HashSet<string> pictured = [];
    readonly HashSet<Type> met = [];

    public SortedSet<string> Flaws { get; } = [];

    /// <summary>Later stages have longer names and numbers.</summary>
    public string Stage { get; set; } = "";

    [GeneratedRegex(@"(?<=<)[A-Z]\w+")]
    private static partial Regex Components { get; }

    public bool HasMet<T>() where T : IPanel => met.Any(typeof(T).IsAssignableFrom);

    public IEnumerable<string> NeverMet
    {
        get
        {
            var inScenes = Directory.EnumerateFiles(game.ContentFolder, "*.xml", SearchOption.AllDirectories)
                .SelectMany(file => Components.Matches(File.ReadAllText(file))).Select(name => name.Value).ToHashSet();
            return typeof(NerithStartup).Assembly.GetTypes().Union(typeof(IPanel).Assembly.GetTypes()).Except(excused)
                .Where(type => type.IsAssignableTo(typeof(IPanel)) && inScenes.Contains(type.Name) && !met.Any(type.IsAssignableFrom)).Select(type => type.Name).Order();
        }
    }

    /// <param name="rest">Seconds until the screen has come to rest.</param>
    /// <param name="page">The number of the page, for a screen that shows one thing after another.</param>
    public void Look(string name, double rest = 0.8, int page = 0)
    {
        if (!seen.Add((Stage, name, page))) return;
        game.Play(rest);
        if (!game.IsRunning) return;
        // Panels count as met also when they are parts of another, or wait behind a partner's sheet.
        met.UnionWith(Scenes.FindAll<Component>().Where(part => part is IPanel && Sight.Shows(part.Object)).Select(panel => panel.GetType()));
        Flaws.UnionWith(Flaw.OnScreen(Counts));
        if (pictured.Add(name) && folder is not null) game.Shoot(Path.Combine(folder, $"{pictured.Count:0000}-{name}.png"));
        Flaws.UnionWith(Overlap.AtRest(game).Where(overlap => Counts(overlap.Text)).Select(overlap => $"{overlap}"));
    }

    /// <summary>Behind the loading screen the world still has its samples.</summary>
    bool Counts(Component part) => game.IsLoaded || part.InParents<LoadingScreenManager>() is not null || game.TopPanel is { } panel && part.InParents<IPanel>() == panel;
}
