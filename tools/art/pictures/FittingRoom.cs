/*
 * Draws the scene for changing costumes as three pictures: the room, the curtain and the pelmet.
 * Write saves them separately, with the curtain and pelmet measured from their own corners, so
 * they can be laid over the room. Inside Room the parts are painted from back to front.
 */
namespace Art;

/// <summary>The place for trying on costumes: a booth on a round rug, and the curtain that closes over it.</summary>
static class FittingRoom
{
    const string Wall = "#6B2F55", Wood = "#7A4A38";

    public static void Write(string folder)
    {
        SvgFile.Write($"{folder}/fitting-room", (1080, 1920), (0, 0), Room);
        SvgFile.Write($"{folder}/curtain", (350, 860), (0, 0), Curtain);
        SvgFile.Write($"{folder}/pelmet", (800, 150), (0, 0), Pelmet);
    }

    /// <summary>
    /// The floorboards fan out from the middle: board 4 runs straight down at x 540, while board 0
    /// goes from 0 to -380 and board 8 from 1080 to 1460.
    /// </summary>
    static string Room => Rect(0, 0, 1080, 1920, 0, Down(Darker(Wall, .55), Wall))
        + Each(12, i => Rect(i * 96 + 10, 0, 40, 1340, 0, Lighter(Wall, .1), "opacity='.35'"))
        + Rect(0, 1340, 1080, 580, 0, Down(Darker(Wood, .2), Darker(Wood, .6))) + Rect(0, 1326, 1080, 20, 0, DarkBrass)
        + Each(9, i => Line($"M{i * 135} 1346L{i * 230 - 380} 1920", Darker(Wood, .55), 4))
        + Ellipse(540, 1440, 470, 96, Berry.Deep) + Ellipse(540, 1436, 430, 78, "none", $"stroke='{Cream1}' stroke-width='7' stroke-dasharray='22 16'")
        + Rect(180, 520, 720, 880, 20, Down("#B0648A", "#7E3C64")) + Ellipse(540, 960, 380, 460, Glow(Honey.Light, .45))
        + Each(new[] { 160, 884 }, x => Rect(x, 500, 36, 930, 12, Cylinder(Wood)))
        + HatBoxes + At(1080, 0, 1, Mirror, mirrored: true);

    /// <summary>
    /// The bottom box comes first, so the next one overlaps its lid. Lids stick out 6 on both
    /// sides.
    /// </summary>
    static string HatBoxes => Each(new[] { (1330, 150, Lagoon), (1236, 124, Honey), (1160, 96, Coral) }, box =>
        Rect(78 - box.Item2 / 2, box.Item1, box.Item2, 96, 10, Cylinder(Darker(box.Item3.Base, .3)))
        + Rect(72 - box.Item2 / 2, box.Item1, box.Item2 + 12, 24, 8, Darker(box.Item3.Light, .25)));

    static string Mirror => Line("M80 1200V1420M30 1424H130", DarkBrass, 14) + Ellipse(80, 1010, 66, 200, Brass)
        + Ellipse(80, 1010, 54, 186, Diagonal(Lagoon.Light, Lagoon.Deep)) + Line("M52 960L92 890M58 1010L106 926", Cream0, 7, "opacity='.5'");

    /// <summary>
    /// Folds are 78 wide at a pitch of 68, so they overlap by 10 and the fifth ends at 350, the
    /// picture's width.
    /// </summary>
    static string Curtain => Each(5, i => Rect(i * 68, 0, 78, 856 - i % 2 * 12, 26, Cylinder(Berry.Base)))
        + Rect(0, 760, 350, 16, 0, Cream1, "opacity='.9'") + Rect(0, 788, 350, 16, 0, Cream1, "opacity='.9'") + Rect(0, 0, 350, 200, 0, Fade(Ink, .45, 0));

    static string Pelmet => Each(6, i => Shaded($"M{10 + i * 130} 30h130v60a65 52 0 0 1 -130 0z", i % 2 == 0 ? Berry.Base : Cream1))
        + Rect(0, 8, 800, 36, 18, Down(Honey.Light, DarkBrass));
}
