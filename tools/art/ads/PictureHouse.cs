/*
 * Draws the layers of a cinema scene as separate SVG files in one folder. Write builds each
 * picture as a string, where later pieces cover earlier ones, and hands it to SvgFile.Write; Row,
 * Seats and Scratches supply the repeated parts.
 */
namespace Art;

/// <summary>The house that shows newsreels: its wall, the strip of film around the picture, and a full row of guests.</summary>
static class PictureHouse
{
    const string Soot = "#2B2233", Stock = "#E6D6B8";

    public static void Write(string folder)
    {
        SvgFile.Write($"{folder}/house", (1080, 1920), (0, 0), Rect(0, 0, 1080, 1920, 0, Down("#140E1E", "#251A33")) + Ellipse(540, 700, 760, 700, Glow("#FFF0CC", .14)));
        SvgFile.Write($"{folder}/beam", (920, 650), (0, 0), Shape("M420 650L0 0H920L500 650z", Fade("#FFF0CC", .28, .05)));
        SvgFile.Write($"{folder}/film", (988, 908), (0, 0), Rect(0, 0, 988, 908, 30, "#0B0712") + Rect(14, 14, 960, 880, 18, Stock));
        // Holes repeat every 80, and 13 × 80 fills the height of 1040. The 14 left at each end add
        // up to the usual gap of 28, so copies stacked end to end keep the rhythm.
        SvgFile.Write($"{folder}/holes", (44, 1040), (0, 0), Each(13, i => Rect(0, 14 + i * 80, 44, 52, 10, Soot)));
        // Even-odd filling leaves the round box open, so stock covers only the rim and corners.
        SvgFile.Write($"{folder}/corners", (808, 848), (0, 0), Shape("M0 0H808V848H0z" + RoundBox(5, 5, 798, 838, 22), Stock, "fill-rule='evenodd'")
            + Rect(5, 5, 798, 838, 22, "none", "stroke='#B39C74' stroke-width='5'"));
        SvgFile.Write($"{folder}/plate", (96, 96), (0, 0), Rect(0, 0, 96, 96, 12, Soot) + Rect(10, 10, 76, 76, 8, "none", "stroke='#F3E6CC' stroke-width='4'"), "data-border='28 28 28 28'");
        SvgFile.Write($"{folder}/promise", (520, 110), (0, 0), Rect(0, 0, 520, 110, 55, Ink) + Rect(6, 6, 508, 98, 49, Down(Plum7, Plum8)));
        // The number is also the seed, so a rerun draws the same scratches.
        for (int i = 1; i <= 4; i++)
            SvgFile.Write($"{folder}/scratches-{i}", (Film.Width, Film.Height), (0, 0), Scratches(new Random(i)));

        SvgFile.Write($"{folder}/back-row", (1080, 600), (0, 0), Rect(0, 270, 1080, 330, 0, "#2A1430")
            + Row([Cast.Zuri, Cast.Isko, Cast.Verbena, Cast.Hollis], 210, 200, 226, .74, "#3A2044") + Seats(-6, 226, 290, 310, "#6B1F3E"));
        SvgFile.Write($"{folder}/front-row", (1080, 460), (0, 0), Row([Cast.Bram, Cast.Nan, Cast.Fern, Cast.Hob, Cast.Gus], 104, 210, 218, .84, "#1B0E24") + Rect(0, 340, 1080, 120, 0, "#1B0E24"));
        SvgFile.Write($"{folder}/seats", (1080, 190), (0, 0), Seats(-96, 218, 70, 120, Down("#A8305A", "#4A1434")));
    }

    /// <summary>
    /// Pieces 0, 5, 10 and 15 are lines, the other twelve specks. Reordering the random calls
    /// changes every picture.
    /// </summary>
    static string Scratches(Random random) => Each(16, i => i % 5 == 0
        ? Line($"M{random.Next(800)} {random.Next(400)}v{80 + random.Next(420)}", White, 2.4, "opacity='.4'")
        : Circle(random.Next(800), random.Next(840), 2 + random.Next(3), Soot, "opacity='.35'"));

    /// <summary>
    /// Recolours by replacing the exact text of Ink in the finished art, so other colours stay.
    /// </summary>
    static string Row(Look[] crew, double x, double y, double step, double scale, string colour) =>
        Each(crew, (who, i) => At(x + i * step, y, scale, Person.Bust(who, Pose.Idle, silhouette: true).Replace(Ink, colour)));

    /// <summary>
    /// The curve peaks 55.5 above y, three quarters of 74.
    /// </summary>
    static string Seats(double x, double step, double y, double height, string fill) =>
        Each(6, i => Shape($"M{x + i * step} {y}c0 -74 190 -74 190 0v{height}h-190z", fill));
}
