namespace Voyaging;

/// <summary>Looks over the player's shoulder, and notices what anybody would: a dark screen, and panels that wait, come or go unseen.</summary>
public sealed class Onlooker
{
    /// <summary>Seconds.</summary>
    const double Glance = 0.25, Rest = 1.5, Patience = 2.5, LongestFrame = 1;
    const int LastSteps = 8;

    readonly Game game;
    readonly SortedDictionary<string, string> flaws = [];
    /// <summary>The seconds for which each panel that is open or waits has been in sight, and the screen that lies over it.</summary>
    readonly Dictionary<IPanel, (double Seen, IPanel? Cover)> lives = [];
    /// <summary>The time at which each state began that lasts.</summary>
    readonly Dictionary<string, double> since = [];
    readonly HashSet<string> lasting = [], lookedAt = [];
    readonly Memory memory;
    double last;
    bool isBack;
    int parcels;

    public Onlooker(Game game)
    {
        this.game = game;
        memory = new(game, Tell);
        game.Launched += () => CrateStorePurchase.onCratePayoutsAwarded += _ => parcels++;
        game.Framed += Watch;
    }

    public IEnumerable<string> Flaws => flaws.Select(flaw => $"{flaw.Key} (after {flaw.Value})");

    public void Tell(string flaw) => flaws.TryAdd(flaw, string.Join(", ", game.Steps.TakeLast(LastSteps)));

    /// <summary>To be called after a power cut, which takes the last seconds of play along.</summary>
    public void Forget() => memory.Forget();

    /// <summary>Whether a key of header or footer leads to it.</summary>
    public static bool IsBehindBar(IPanel panel) => FooterPanel.IsTabScreen(panel) || panel is SettingsPanel or LeaderboardEventPanel;

    void Watch()
    {
        var passed = Clock.RealNow - last;
        last = Clock.RealNow;
        // Nobody waits while they are away.
        if (passed is < 0 or > LongestFrame)
        {
            since.Clear();
            isBack = true;
        }
        if (game is not { IsRunning: true, IsLoaded: true } || PanelManager.Instance is not { } panels)
        {
            lives.Clear();
            since.Clear();
            parcels = 0;
            // What was shown already is paid as the window closes.
            if (!isBack && !game.IsRunning) memory.Look(false);
            isBack = true;
            return;
        }
        memory.Look(isBack);
        isBack = false;
        lasting.Clear();
        var (open, waiting) = (panels.GetActivePanels(), panels.GetQueuedPanels().ToList());
        if (lives.Count + open.Count + waiting.Count > 0) Follow(open, waiting, Math.Clamp(passed, 0, LongestFrame));
        if (panels.PanelDisplayed is not { } first || !IsInSight(first))
            foreach (var panel in waiting) Mind($"{Name(panel)} waits for {(panels.PanelDisplayed is { } hidden ? Name(hidden) : "nothing")}, which nobody sees", Patience);
        if (open.Count > 0)
        {
            if (!IsInSight(open[^1])) Mind($"{Name(open[^1])} is open, but not in sight", Rest);
            LookAt(open);
        }
        WatchParcels();
        foreach (var state in since.Keys.Except(lasting).ToList()) since.Remove(state);
    }

    void Follow(List<IPanel> open, List<IPanel> waiting, double passed)
    {
        foreach (var panel in open.Union(waiting))
        {
            var cover = open.Contains(panel) ? open.FindLast(IsBehindBar) : null;
            lives[panel] = (lives.GetValueOrDefault(panel).Seen + (IsInSight(panel) ? passed : 0), open.IndexOf(cover!) > open.IndexOf(panel) ? cover : null);
        }
        foreach (var (panel, (seen, cover)) in lives.ToList())
        {
            if (open.Contains(panel) || waiting.Contains(panel)) continue;
            lives.Remove(panel);
            // All others were opened by the player, who may close them at once.
            if (panel.DisplayPriority == DisplayPriority.IgnorePriority || panel is StorySequencePanel) continue;
            if (seen < Glance) Tell($"{Name(panel)} has come and gone unseen");
            else if (cover is not null) Tell($"{Name(panel)} was closed below {Name(cover)}, unanswered");
        }
    }

    void WatchParcels()
    {
        if (parcels == 0) return;
        if (PanelManager.Instance!.GetPanel<RewardsPanel>() is { } reveal && IsInSight(reveal)) parcels = 0;
        else if (parcels > 1) Tell("Two parcels were bought before one was shown");
        else Mind("A parcel was bought, but not shown", Rest);
    }

    /// <summary>To be called in each frame in which something is wrong: it is a flaw if it stays so.</summary>
    void Mind(string state, double seconds)
    {
        if (HasLasted(state, seconds)) Tell(state);
    }

    bool HasLasted(string state, double seconds)
    {
        lasting.Add(state);
        since.TryAdd(state, Clock.RealNow);
        return Clock.RealNow - since[state] >= seconds;
    }

    /// <summary>A picture takes long, so there is one of each pile of panels, as soon as it has come to rest. Where none of them is in sight, a single dark frame is one too many.</summary>
    void LookAt(List<IPanel> open)
    {
        var pile = string.Join(" over ", open.AsEnumerable().Reverse().Select(panel => IsInSight(panel) ? Name(panel) : $"a hidden {Name(panel)}"));
        if (lookedAt.Contains(pile) || !HasLasted(pile, open.Exists(IsInSight) ? Rest : 0)) return;
        lookedAt.Add(pile);
        if (IsDark()) Tell($"The screen is dark with {pile}");
    }

    bool IsDark()
    {
        const int width = 54, darkest = 40;
        const double most = 0.93;
        using var picture = game.Snapshot(width);
        using var pixels = picture.PeekPixels();
        // Header, jobs and footer may be all that is left.
        var middle = Enumerable.Range(pixels.Height / 5 * width, pixels.Height / 2 * width).Select(at => pixels.GetPixelColor(at % width, at / width)).ToList();
        return middle.Count(colour => colour.Red + colour.Green + colour.Blue < darkest) > most * middle.Count;
    }

    static bool IsInSight(IPanel panel) => panel is Component { Object: var node } && node.Layer != Utils.Constants.UINoCaptureLayer && Sight.Shows(node);

    static string Name(IPanel panel) => panel.GetType().Name;
}
