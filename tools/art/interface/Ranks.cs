namespace Art;

/// <summary>Frames of crew cards. Colour, ornament and the number of studs each tell the rank.</summary>
static class Ranks
{
    public static readonly (string name, Family colours)[] All =
        [("common", Steel), ("uncommon", Leaf), ("rare", Sky), ("epic", Iris), ("legendary", Honey), ("costume", Berry)];

    // The bands run across the plain part below the portrait, and end at the frame's lower edge.
    const string WideBand = "M294 246L150 390H110L294 206z", NarrowBand = "M294 276L180 390H164L294 260z";

    /// <summary>300 x 410. The window for the portrait is 268 x 256, from 16, 16; name, bar and level stand below.</summary>
    public static string Frame(int rank, bool locked)
    {
        var (light, face, deep) = locked ? new Family("#8D80AE", "#6A5C90", "#43356A") : All[rank].colours;
        var window = locked ? Down("#4A3C70", "#372B58") : Down(Darker(face, .42), Darker(face, .1));
        return Rect(0, 0, 300, 410, 38, Ink) + Rect(6, 6, 288, 396, 32, deep) + Rect(6, 6, 288, 384, 32, Down(light, face))
            + When(!locked, Bands(rank))
            + Rect(11, 11, 278, 266, 27, Ink)
            + Clipped(RoundBox(16, 16, 268, 256, 22), Rect(16, 16, 268, 256, 0, window) + When(!locked, Ellipse(150, 190, 150, 130, Glow(light, .75)) + Sparkle(rank)))
            + (locked ? "" : rank == 5 ? Stitches : Studs(rank));
    }

    /// <summary>302 x 184 behind a picture on a plain card, and the studs for the card's edge 17 above it; all 8 below the sprite's top.</summary>
    public static string Ground(int rank) =>
        Clipped(RoundBox(0, 25, 302, 184, 22), Rect(0, 25, 302, 184, 0, Down(All[rank].colours.Light, All[rank].colours.Base)) + Ellipse(151, 120, 150, 96, Glow(Cream0, .5)) + Sparkle(rank))
        + When(rank != 5, At(1, 0, 1, Studs(rank)));

    static string Bands(int rank) => rank is 0 or 5 ? ""
        : Shape(rank == 1 ? NarrowBand : WideBand + NarrowBand, White, $"opacity='{(rank == 4 ? .45 : .3)}'");

    static string Sparkle(int rank) => rank switch
    {
        3 => Each(9, i => Shape(Star(7, 2.4, 4), White, $"opacity='.7' transform='translate({34 + i * 29 % 230} {40 + i * 67 % 150})'")),
        4 => Each(12, i => Shape("M0 0L-14 -240L14 -240z", Honey.Light, $"opacity='.3' transform='translate(150 190) rotate({i * 30 + 8})'")),
        _ => "",
    };

    static string Studs(int rank) => Each(rank + 1, i =>
        Circle(150 + (i - rank / 2.0) * 24, 13, 9, Ink) + Circle(150 + (i - rank / 2.0) * 24, 13, 5.5, rank == 4 ? Cream0 : All[rank].colours.Light));

    static string Stitches =>
        $"<rect x='12' y='12' width='276' height='374' rx='27' fill='none' stroke='{Cream0}' stroke-width='4' stroke-dasharray='12 10' stroke-linecap='round'/>"
        + Shape("M120 4h60l-8 28l-22 -11l-22 11z", Cream0, $"stroke='{Ink}' stroke-width='5' stroke-linejoin='round'");
}
