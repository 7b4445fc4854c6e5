using Engine.Audio;
using Engine.Core;
using StorySequence;

namespace Nerith;

/// <summary>A frame as its writer has put it.</summary>
sealed class StoryRow
{
    // These hold until another row changes them.
    public StorySequenceSet2D? Set;
    public string[] Figures = [], Props = [];
    public string? Skin;
    /// <summary>Whether the figure that leans in on the running game comes from the left.</summary>
    public bool IsOnTheLeft;

    /// <summary>A card has a text but no speaker.</summary>
    public string Speaker = "", Text = "";
    public bool IsQuiet, IsOff;
    public readonly List<(string Who, string Word)> Looks = [];
    /// <summary>"close", "push" or "pull".</summary>
    public string Camera = "";
    public string Leaning = "", Turning = "";
    /// <summary>What happens to whom on the stage, as "pulses" or "spins in".</summary>
    public readonly List<(string Who, string Effect)> Effects = [];
    /// <summary>The colour of the speaker's bubble and name plate, if they are not in the usual ones.</summary>
    public Colour? Voice;
    public AudioClip? Music;
    public float BeatSeconds;
    public FTUHand.HandTarget HandTarget;
    public FTUHand.HandOrientation HandWay;
    public bool IsForced;

    public StoryRow Next() => new() { Set = Set, Figures = Figures, Props = Props, Skin = Skin, IsOnTheLeft = IsOnTheLeft };
}
