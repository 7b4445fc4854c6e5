namespace Playing;

/// <summary>The hours at which somebody plays, and what they put up with.</summary>
public sealed record Habits
{
    /// <summary>Hours after the first start, which is at five in the afternoon; they repeat every day.</summary>
    public double[] Visits { get; init; } = [4.5, 14.5, 19, 24.5];
    /// <summary>Whether they watch newsreels: from chapter 4 on, whose tutorial shows them, and on outings.</summary>
    public bool WatchesNewsreels { get; init; } = true;
    /// <summary>Spends all that there is on the dearest room, and saves for nothing.</summary>
    public bool Squanders { get; init; }
}
