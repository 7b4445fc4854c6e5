/*
 * Draws the pictures shown between a finished job and the next port and writes them through
 * SvgFile, or through Visitors.WritePicture where a frame is wanted. Write is the entry; the other
 * members return markup in their own coordinates, and the origin passed along with the size moves
 * it into the box. Scattered lights come from a random source with a fixed seed, so a new run
 * gives the same pictures.
 */
namespace Art;

/// <summary>Pictures between a job that is done and the next port: the Keeper's list, casting off, and the stages on which parcels and newcomers stand.</summary>
static class Voyage
{
    public static void Write(string folder)
    {
        // The lower sheet, turned by 2.4 degrees, sticks out about 27 at the sides and 17 at the
        // foot, and the clip rises 54 above the page. The box and its origin leave room for both.
        SvgFile.Write($"{folder}/list", (940, 1400), (40, 76), List);
        SvgFile.Write($"{folder}/pencil", (60, 210), (30, 164), Pencil);
        SvgFile.Write($"{folder}/ticked", (60, 60), (30, 30), Line("M-20 0l14 16l28 -34", Leaf.Deep, 9));
        SvgFile.Write($"{folder}/dawn", (1080, 1920), (0, 0), Night.Sky(1080, 1920, 33, "#1B1440", "#A2567E"));
        // The course lies around y 960 to 1130, so the origin of -860 lifts it to about 100 to 270
        // within the box.
        SvgFile.Write($"{folder}/wake", (600, 330), (60, -860), Wake(0, 0));
        SvgFile.Write($"{folder}/spotlight", (1080, 1920), (0, 0), Spotlight);
        SvgFile.Write($"{folder}/parcel-glow", (1080, 1920), (0, 0),
            Rect(0, 0, 1080, 1920, 0, Down("#2A1C56", "#7A3F82")) + Circle(540, 1300, 800, Glow(Honey.Light, .5)));
        SvgFile.Write($"{folder}/badge-news", (50, 50), (25, 25), Circle(0, 0, 25, Ink) + Circle(0, 0, 21, Down(Coral.Light, Coral.Base))
            + Line("M0 -11V2", Ink, 7) + Circle(0, 12, 4, Ink));
        // One frame for each family, written as payout-honey to payout-cream. The name only makes
        // the file name; the colours come from the family.
        foreach (var (name, family) in new[] { ("honey", Honey), ("mint", Mint), ("berry", Berry), ("lagoon", Lagoon), ("cream", Cream) })
            SvgFile.Write($"{folder}/payout-{name}", (300, 410), (0, 0), PayoutFrame(family));
        // Both departures share one quay and differ only in the ships handed to it.
        Visitors.WritePicture($"{folder}/cast-off", 560, Quay(At(540, 524, .48, Ship.Draw())));
        Visitors.WritePicture($"{folder}/cast-off-together", 560, Quay(At(574, 520, .6, StoryProps.Ships)));
    }

    /// <summary>A page torn from a log, on a clip. Its upper left corner is at 0,0.</summary>
    static string List
    {
        get
        {
            const double width = 860, height = 1290;
            // Serves as the page's face and as the clip for its lines, which would otherwise cross
            // the round corners.
            var page = RoundBox(0, 0, width, height, 36);
            // The turned sheet comes first and peeps out from under the page. Sixteen lines, 74
            // apart, run from 156 to 1266, just short of the foot at 1290. The clip is centred on
            // 430, half the width, but written as numbers, so it does not follow a change of
            // width.
            return Turned(2.4, width / 2, height / 2, Rect(0, 0, width, height, 36, Ink) + Rect(6, 6, width - 12, height - 12, 31, Cream2))
                + Rect(-6, -6, width + 12, height + 12, 42, Ink) + Shape(page, Down(Cream0, Cream1))
                + Clipped(page, Each(16, i => Rect(0, 156 + i * 74, width, 3, 0, Sky.Light, "opacity='.7'")) + Rect(108, 0, 4, height, 0, Coral.Light))
                + Rect(290, -54, 280, 92, 24, Ink) + Rect(297, -47, 266, 78, 19, Down(Honey.Light, Brass)) + Circle(430, -16, 17, Ink) + Circle(430, -16, 11, Cream1);
        }
    }

    /// <summary>A card like those of the crew, for a currency.</summary>
    static string PayoutFrame(Family family) =>
        Rect(0, 0, 300, 410, 34, Ink) + Rect(5, 14, 290, 391, 30, family.Deep) + Rect(5, 5, 290, 390, 30, Down(family.Light, family.Base))
        + Rect(12, 12, 276, 264, 26, Ink) + Rect(16, 16, 268, 256, 22, Down(Darker(family.Deep, .3), family.Base)) + Circle(150, 140, 124, Glow(Cream0, .7));

    /// <summary>
    /// The point is at 0,34, and 0,0 is where the wood begins. The lead starts at y 20, where the
    /// cone is about 6 wide to either side, so it fits the slope.
    /// </summary>
    static string Pencil =>
        Shape("M-15 -150H15V0L0 34L-15 0z", Ink, $"stroke='{Ink}' stroke-width='12' stroke-linejoin='round'")
        + Rect(-15, -128, 30, 128, 0, Across(Honey.Light, Honey.Base)) + Rect(-15, -150, 30, 24, 5, Berry.Base) + Rect(-15, -130, 30, 9, 0, Steel.Base)
        + Shape("M-15 0H15L0 34z", Cream2) + Shape("M-6 20H6L0 34z", Ink);

    /// <summary>Small lights behind a ship that leaps.</summary>
    public static string Wake(double x, double y)
    {
        // The same four points are given again to Along as separate coordinates. Change both
        // together, or the lights leave the band.
        const string course = "M-60 1010C120 1130 300 1080 430 960";
        var random = new Random(12);
        return At(x, y, 1, Line(course, Honey.Light, 130, "opacity='.12'") + Line(course, Honey.Light, 56, "opacity='.22'") + Each(60, i =>
        {
            // Place and size are drawn first and the two strays after them; another order would
            // scatter all the lights anew.
            double t = random.NextDouble(), u = 1 - t, size = random.NextDouble();
            // One coordinate of a cubic curve at t, plus a stray of up to 55 either way. At t = .5
            // the point is 203.75,1075 before the stray. It is called once for x and once for y,
            // so the two stray independently.
            double Along(double a, double b, double c, double d) =>
                Math.Round(u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d + (random.NextDouble() - .5) * 110);
            // Of the 60 lights, 20 are stars, 20 honey discs and 20 coral ones. The size drawn
            // above takes a star's points from 8 to 22 and a disc's radius from 2 to 8.
            return At(Along(-60, 120, 300, 430), Along(1010, 1130, 1080, 960), 1,
                i % 3 == 0 ? Shape(Star(8 + size * 14, 3 + size * 3, 4), Cream0) : Circle(0, 0, Math.Round(2 + size * 6), i % 2 == 0 ? Honey.Light : Coral.Light));
        }));
    }

    /// <summary>
    /// The beam widens from 200 at the top to 940 at y 1330. The floor starts at 1300 and covers
    /// its end, and the bright ellipse then takes its place on the ground.
    /// </summary>
    static string Spotlight =>
        Rect(0, 0, 1080, 1920, 0, Down("#2A1C56", "#5A3FA0")) + Shape("M440 0H640L1010 1330H70z", Fade(Honey.Light, .5, 0))
        + Circle(540, 840, 620, Glow(Honey.Light, .55)) + Rect(0, 1300, 1080, 620, 0, Down("#4A3488", "#2A1C56"))
        + Rect(0, 1296, 1080, 10, 0, Iris.Light, "opacity='.5'") + Ellipse(540, 1350, 420, 64, Glow(Honey.Light, .8));

    /// <summary>A last rope still holds what lies there. Aunt Verbena has come to wave.</summary>
    static string Quay(string ships)
    {
        // Stroked 13 wide in ink and 6 in cream, for a contour of 3.5. The ships are painted later
        // and hide whatever part of its far end they cover.
        const string rope = "M214 430C250 500 300 470 336 408";
        return Night.Sky(Pictures.Width, 560, 6, "#1B1440", "#6B4A8C") + At(780, 120, .5, Night.Moon)
            + Rect(0, 470, 250, 100, 0, "#5B3A46") + Rect(0, 462, 262, 16, 6, "#8A5A48") + Each(5, i => Line($"M{30 + i * 48} 480v90", "#43293A", 5))
            + Rect(196, 420, 34, 46, 8, Hull7) + Rect(190, 412, 46, 14, 7, Hull5) + Line(rope, Ink, 13) + Line(rope, Cream2, 6)
            + ships + At(92, 466, .44, Person.Draw(Cast.Verbena, Pose.Wave)) + Night.Bank(512, "#8A6FB4", 9, 200, .7);
    }
}
