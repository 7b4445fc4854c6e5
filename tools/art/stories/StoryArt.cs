/*
 * Writes the stories' art to SVG files, and lends the other drawings their shared shapes. Write
 * goes through the backdrops, props, lit windows and title pictures, and hands each string to
 * SvgFile with a size and the place of 0, 0, or to WriteTight without them. Solid, Rod and Lamp
 * only return strings, so they can be joined and nested freely. The one state that Write changes
 * is SvgFile.Tint, which is set for a single picture.
 */
namespace Art;

/// <summary>Art that only stories show: backdrops, props, the pictures of the title cards, and the tutorial's hand.</summary>
static class StoryArt
{
    public static void Write(string folder)
    {
        // The art is drawn from the corner of a screen 1080 by 1920. Moving it by -540, -960
        // brings the middle of that screen to 0, 0, and a wider backdrop reaches out equally on
        // both sides.
        foreach (var (name, art) in Backdrops.All)
            SvgFile.Write($"{folder}/set-{name}", (Backdrops.Width, 1920), (Backdrops.Width / 2, 960), At(-540, -960, 1, art));
        foreach (var (name, art) in Backdrops.LowRooms)
            SvgFile.Write($"{folder}/room-{name}", (480, 420), (0, 0), art, "data-units='204.8'");
        foreach (var (name, art) in Backdrops.Veils)
            SvgFile.Write($"{folder}/{name}", (1080, 1920), (540, 960), At(-540, -960, 1, art));
        SvgFile.WriteTight($"{folder}/glow", Circle(0, 0, 520, Glow(Honey.Light, .85)));
        SvgFile.WriteTight($"{folder}/glow-speaker", Circle(0, 0, 520, Glow(Honey.Light, .4)));
        SvgFile.WriteTight($"{folder}/shadow", Ellipse(0, 0, 46, 14, Ink, "opacity='.4'"));
        SvgFile.WriteTight($"{folder}/echo-light", Ellipse(0, 0, 60, 24, Glow(Lagoon.Light, 1)));
        foreach (var (name, art) in new[] { ("explainer-swap", TitlePictures.Swap), ("more-to-come", TitlePictures.MoreToCome) })
            SvgFile.Write($"{folder}/{name}", (Pictures.Width + 2 * Pictures.Border, 600 + 2 * Pictures.Border), (0, 0), Pictures.Framed(600, art));
        SvgFile.WriteTight($"{folder}/second-plate", Backdrops.NamePlate);
        // The files count from 1 but the poses from 0: window-lit-1 holds pose 0.
        for (var i = 0; i < SisterShip.Greetings; i++)
            SvgFile.WriteTight($"{folder}/window-lit-{i + 1}", At(0, 0, Backdrops.SisterSize, SisterShip.Window(i, lit: true)));
        // Her keel stands at y 1400 on a backdrop whose middle is at 960, hence 440 below 0, 0.
        SvgFile.WriteTight($"{folder}/sister-warmth", At(0, 1400 - 960, Backdrops.SisterSize, SisterShip.Warmth));
        foreach (var (name, art) in StoryProps.All)
            SvgFile.WriteTight($"{folder}/{name}", art);
        SvgFile.Write($"{folder}/drizzle", (1600, 2400), (800, 1200), At(-800, -1200, 1, StoryProps.Drizzle));
        // Tint is shared by all writing, so it is set for the Keeper's Echo alone and must be
        // cleared before the title pictures follow.
        SvgFile.Tint = InLight;
        SvgFile.WriteTight($"{folder}/keeper-echo", StoryProps.KeeperEcho);
        SvgFile.Tint = null;
        foreach (var (name, art) in TitlePictures.All)
            SvgFile.Write($"{folder}/title-{name}", (1080, 900), (540, 450), art);
        SvgFile.Write($"{folder}/title-sky", (1080, 1920), (0, 0), TitlePictures.Sky);
        // The fingertip at 0, 0 lies 78 from the left edge and 10 from the top, which leaves room
        // for the contour above it and the thumb beside it.
        SvgFile.Write($"{folder}/hand", (200, 250), (78, 10), Hand);
    }

    /// <summary>A shape with its contour and its shadow crescent.</summary>
    public static string Solid(string outline, string colour, double contour = 14, string? fill = null) =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{contour}' stroke-linejoin='round'")
        + Shaded(outline, colour, -contour * .7, -contour * .5, .22, fill ?? Down(Lighter(colour, .24), colour));

    /// <summary>
    /// Half the contour shows on each side: a width of 7 with a contour of 10 lays ink 17 wide, 5
    /// beyond either edge.
    /// </summary>
    public static string Rod(string course, string colour, double width, double contour = 14) =>
        Line(course, Ink, width + contour) + Line(course, colour, width);

    /// <summary>The lamp hangs from its top, at 0, 0.</summary>
    public static string Lamp =>
        Circle(0, 62, 230, Glow(Honey.Light, .8))
        + Solid("M-34 20H34L44 104H-44z", Honey.Base, 14, Down("#FFF8DA", Honey.Base))
        + Shape("M0 44C14 62 14 84 0 88C-14 84 -14 62 0 44z", White, "opacity='.9'")
        + Solid("M-42 22C-40 -6 40 -6 42 22z", DarkBrass, 12) + Solid(RoundBox(-52, 102, 104, 16, 7), DarkBrass, 12);

    /// <summary>A knitted glove with a darn. Its fingertip lies at 0, 0, and it points up.</summary>
    static string Hand
    {
        get
        {
            const string glove = "M-20 22C-20 -6 20 -6 20 22V70C28 58 50 62 52 80C62 70 82 76 82 94C94 88 108 96 108 114C110 150 100 172 90 186H-6"
                + "C-22 166 -44 146 -62 116C-72 96 -48 82 -34 100L-20 118z";
            // The patch turns about 46, 148, its own middle. The cuff comes after the glove to
            // cover its lower edge at y 186, and its five ribs lie evenly about the cuff's middle
            // at x 42.
            return Solid(glove, Cream1, 16, Down(Cream0, Cream1))
                + Line("M20 72V104M52 82V108M82 96V114", Cream4, 6)
                + Line("M-6 20V50", White, 7)
                + Turned(-8, 46, 148, Rect(26, 132, 40, 32, 6, Lagoon.Base) + Line("M32 138h28v20h-28z", Cream0, 2.6, "stroke-dasharray='5 5'"))
                + Solid(RoundBox(-16, 186, 116, 42, 14), Coral.Base, 16)
                + Each(5, i => Line($"M{2 + i * 20} 196v22", Coral.Deep, 4.5, "opacity='.6'"));
        }
    }
}
