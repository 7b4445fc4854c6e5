namespace Playing;

/// <summary>The hours at which somebody plays, and what they put up with.</summary>
public sealed record Habits
{
    /// <summary>Hours after the first start, which is at five in the afternoon; they repeat every day.</summary>
    public double[] Visits { get; init; } = [4.5, 14.5, 19, 24.5];
    /// <summary>Whether they watch newsreels: from chapter 4 on, whose tutorial shows them, and on outings.</summary>
    public bool WatchesNewsreels { get; init; } = true;
    public Buying Buys { get; init; }
}

/// <summary>What somebody presses when several keys are lit. Only the first and the third ever save.</summary>
public enum Buying
{
    WhatPaysBackSoonest,
    TheDearest,
    /// <summary>What the Keeper's list asks for, the cheapest of it first, and small Echoes while that can't be paid.</summary>
    WhatIsListed,
    TheCheapest,
}
