namespace Voyaging;

/// <summary>Looks at each screen when it is first met: for flaws, and to write its picture.</summary>
sealed class Album(Game game, string? folder)
{
    readonly HashSet<string> seen = [];

    public SortedSet<string> Flaws { get; } = [];

    public IEnumerable<string> NeverMet => typeof(PanelManager).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false, IsInterface: false } && type.IsAssignableTo(typeof(IPanel))).Select(type => type.Name).Except(seen).Order();

    /// <param name="rest">Seconds until it has come to rest.</param>
    public void Look(string name, double rest = 0.8)
    {
        if (!seen.Add(name)) return;
        game.Play(rest);
        foreach (var flaw in Flaw.OnScreen()) Flaws.Add(flaw);
        if (folder is not null) game.Shoot(Path.Combine(folder, $"{seen.Count:0000}-{name}.png"));
    }
}
