namespace Art;

/// <summary>Blink exists for eyes only, talk for mouths; a grave one is shut and a fretting one open, both without a smile.</summary>
enum Mood
{
    Calm,
    Happy,
    Worried,
    Blink,
    Talk,
    Grave,
    Fret,
}

/// <summary>The features that make a face its own. <see cref="Faces"/> draws each kind in every mood.</summary>
record Face(string Eyes = "dot", string Nose = "button", string Brow = "soft", string Mouth = "smile", double Gap = 31, double Y = -337);

/// <summary>A member of the crew in one set of clothes.</summary>
record Look(string Id)
{
    public string Skin { get; init; } = "#F0B48C";
    public string Skull { get; init; } = "round";
    public string Hair { get; init; } = "#4A3540";
    public string HairCut { get; init; } = "short";
    public Face Face { get; init; } = new();

    public string Top { get; init; } = "";
    public string TopColour { get; init; } = Hull5;
    /// <summary>The colour of the sleeves, where it differs from the top.</summary>
    public string? Sleeves { get; init; }
    public string Trousers { get; init; } = "#4E4A78";
    public string Boots { get; init; } = "#5B3A46";
    /// <summary>Hats, glasses, beards and other single things, separated by blanks.</summary>
    public string Wears { get; init; } = "";
    public string Tool { get; init; } = "";

    /// <summary>How broad: 0.85 to 2.</summary>
    public double Build { get; init; } = 1;
    /// <summary>How tall: 0.74 to 1.12.</summary>
    public double Height { get; init; } = 1;

    public bool Has(string thing) => Wears.Split(' ').Contains(thing);

    public string SleeveColour => Sleeves ?? TopColour;
}
