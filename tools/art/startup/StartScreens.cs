/*
 * Draws the start-up pictures and writes each into one folder. Write is the way in: it gives every
 * drawing a size and the point of the picture where the drawing's own origin lies, and the
 * properties and helpers below it return the drawings as strings of shapes. SVG paints in document
 * order, so in each joined string the later shapes cover the earlier ones.
 */
namespace Art;

/// <summary>The screens from the dark window to the first step aboard: the splash, the advertisement and the loading screen.</summary>
static class StartScreens
{
    public static void Write(string folder)
    {
        SvgFile.Write($"{folder}/wall", (1080, 1920), (0, 0), Wall);
        // The shade reaches 136 to each side and its stroke 6 more, so 142 fits in the 150 beside
        // the origin; the lowest ellipse ends at 572 of 580.
        SvgFile.Write($"{folder}/lamp", (300, 580), (150, 0), Lamp);
        SvgFile.Write($"{folder}/lamp-light", (960, 1600), (480, 0), LampLight);
        // Half the stroke of 21 lies outside the plate: 432 + 10.5 stays below 450, and 120 + 10.5
        // below 132. A larger plate needs a larger picture.
        SvgFile.Write($"{folder}/name-plate", (900, 264), (450, 132), NamePlate(864, 240));
        SvgFile.Write($"{folder}/advertisement", (720, 440), (360, 230), Advertisement);
        // The hollow is inset by 10 and its radius is 36 - 10 = 26, which keeps the rim equally
        // thick round the ends. The two fills below have the hollow's size, 100 by 52.
        SvgFile.Write($"{folder}/bar", (120, 72), (0, 0), Rect(0, 0, 120, 72, 36, Ink) + Rect(10, 10, 100, 52, 26, Plum8), "data-border='40 35 40 35'");
        SvgFile.Write($"{folder}/fill-round", (100, 52), (0, 0), BarFill(RoundBox(0, 0, 100, 52, 26)), "data-border='32 25 32 25'");
        // Only the left end is a half circle of radius 26; the right end has small corners of 12.
        SvgFile.Write($"{folder}/fill-flat", (100, 52), (0, 0), BarFill("M26 0H88q12 0 12 12V40q0 12 -12 12H26a26 26 0 0 1 0 -52z"), "data-border='32 25 32 25'");
        foreach (var (name, colour, seed) in new[] { ("far", "#6B5296", 11), ("middle", "#8A6FB4", 7), ("near", "#4E3B7A", 3) })
            SvgFile.Write($"{folder}/bank-{name}", (1200, 640), (60, 0), Night.Bank(20, colour, seed, 620));
    }

    /// <summary>The wall has a paler patch, and four holes where the second plate was.</summary>
    static string Wall =>
        Rect(0, 0, 1080, 1920, 0, Down("#120C24", "#231838"))
        + Each(9, i => Rect(i * 130 - 20, 0, 4, 1500, 0, "#0C0819", "opacity='.7'") + Rect(i * 130 - 16, 0, 3, 1500, 0, "#3A2A5C", "opacity='.4'"))
        + Rect(0, 1500, 1080, 420, 0, Down("#2A1D40", "#140D26")) + Rect(0, 1494, 1080, 10, 0, "#4A3868")
        + At(540, 1012, 1, Rect(-280, -66, 560, 132, 24, Hull3, "opacity='.16'")
            + Each([(-244, -36), (244, -36), (-244, 36), (244, 36)], hole => Circle(hole.Item1, hole.Item2, 9, Ink) + Circle(hole.Item1 + 1, hole.Item2 + 2, 7, "#0E0A1C")))
        + Ellipse(540, 1640, 400, 60, Glow(Honey.Light, .5)) + Ellipse(540, 1604, 210, 24, Ink, "opacity='.5'");

    /// <summary>The lamp hangs from its origin.</summary>
    static string Lamp =>
        Line("M0 0V436", Ink, 12)
        + Shape("M-34 420h68C40 464 124 480 136 532H-136C-124 480 -40 464 -34 420z", Down(Hull3, Hull5), $"stroke='{Ink}' stroke-width='12' stroke-linejoin='round'")
        + Ellipse(0, 536, 112, 22, Honey.Light) + Ellipse(0, 546, 56, 26, "#FFFBEA");

    /// <summary>
    /// Drawn about the same origin as the lamp, so both line up when hung from one point. The beam
    /// is 140 wide at 430, inside the shade, and 940 wide at 1600, where it has faded to nothing.
    /// </summary>
    static string LampLight => Shape("M-70 430H70L470 1600H-470z", Fade(Honey.Light, .36, 0)) + Circle(0, 430, 420, Glow(Honey.Light, .55));

    /// <summary>The plate without the name, which a label writes.</summary>
    static string NamePlate(double width, double height)
    {
        var (left, top, outline) = (-width / 2, -height / 2, RoundBox(-width / 2, -height / 2, width, height, 38));
        static string Screw(double x, double y) =>
            At(x, y, 1.33, Circle(0, 0, 15, Darker(DarkBrass, .35)) + Circle(-1, -2, 12, Honey.Light) + Line("M-7 -4L6 2", DarkBrass, 4));
        return Shape(outline, Ink, $"stroke='{Ink}' stroke-width='21' stroke-linejoin='round'") + Shaded(outline, Brass, -12, -15, .3, Down(Honey.Light, Brass))
            + Rect(left + 27, top + 27, width - 54, height - 54, 22, "none", $"stroke='{DarkBrass}' stroke-width='7'")
            + Shape($"M{left + 40} {top + 77}Q{-width * .2} {top + 45} {width * .1} {top + 43}L{-width * .02} {top + 64}Q{-width * .26} {top + 67} {left + 40} {top + 77}z", White, "opacity='.45'")
            + Each([(1, 1), (1, -1), (-1, 1), (-1, -1)], corner => Screw(corner.Item1 * (left + 59), corner.Item2 * (top + 59)));
    }

    static string Advertisement
    {
        get
        {
            const string torn = "M-330 -176L-250 -186L-170 -172L-80 -188L20 -176L120 -190L220 -174L332 -184L340 120L326 176L240 186L150 172L60 188L-40 174L-130 190L-230 176L-336 184L-344 60z";
            // The same outline comes first as a shadow, moved by 8 and 14. The tape goes on last
            // and rises above the paper, hence the origin at 230 instead of half the height.
            return Shape(torn, Ink, "transform='translate(8 14)' opacity='.45'") + Shape(torn, Down("#FBF2DC", "#EAD7AE"))
                + Line("M-280 -62H280", Cream4, 4) + Line("M-60 132H60", Cream4, 4) + At(272, 118, .54, Icons.Draw("mug"))
                + At(10, -190, 1, Shape("M-40 -34h80l-10 62h-60z", Coral.Base, "opacity='.8'"), 7);
        }
    }

    /// <summary>
    /// The highlight lies well inside both outlines, so it needs no clipping.
    /// </summary>
    static string BarFill(string outline) => Shape(outline, Down(Honey.Light, Honey.Base)) + Rect(22, 8, 56, 11, 5, White, "opacity='.6'");
}
