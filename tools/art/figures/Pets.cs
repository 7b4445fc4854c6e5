/*
 * Draws three wind-up animals and the things they stand on as SVG text and saves them. Write is
 * the way in: it takes each animal's art, saves it at four scales, then saves the podium and the
 * workbench. Hen, Moth and Mole are strings joined from back to front, so a later term covers an
 * earlier one and moving a term changes its depth. Part and Wire lay ink under colour, which gives
 * the pieces their common outline.
 */
namespace Art;

/// <summary>The clockwork pets, about 300 high with their feet at 0, 0 and facing right, and what they stand on.</summary>
static class Pets
{
    /// <summary>
    /// Tin is the hen's body and Velvet the mole's. The seam and rivets on them take their tones
    /// from the same constant through Darker and Lighter, so a new value carries through.
    /// </summary>
    const string Tin = "#B4B9D6", Velvet = "#7A6C9E";

    public static void Write(string folder)
    {
        // faceX and faceY mark the middle of the face in the pet's own unscaled coordinates, and
        // only the face picture needs them. The art is built once for the array, so a pet's four
        // pictures share one string.
        foreach (var (name, art, faceX, faceY) in new[] { ("hen", Hen, 62, -212), ("moth", Moth, 0, -196), ("mole", Mole, 22, -160) })
        {
            // The picture's size comes first, then the place of 0, 0 in it. The moth's wings reach
            // about 165 with their ink, which makes 289 here and stays within the 300 to either
            // side.
            SvgFile.Write($"{folder}/{name}-full", (600, 640), (300, 626), At(0, 0, 1.75, art));
            SvgFile.Write($"{folder}/{name}-world", (200, 190), (100, 184), At(0, 0, .54, art));
            // The feet go 112 below the middle, at 240 of 256. A pet 300 high then ends at 112 -
            // 300 * .68 = -92, which is 36 from the top.
            SvgFile.Write($"{folder}/{name}-portrait", (268, 256), (134, 128), At(0, 112, .68, art));
            // Shifting by the scaled face point brings that point to the middle of the disc. The
            // hen's 62 and -212 become 28.5 and -97.5, so she moves 28.5 left and 97.5 down. The
            // scale stands here three times and must change in all of them.
            SvgFile.Write($"{folder}/{name}-face", (96, 96), (48, 48), Clipped(Disc(43), At(-faceX * .46, -faceY * .46, .46, art)));
        }
        SvgFile.Write($"{folder}/podium", (132, 44), (66, 42), Podium);
        // The podium's slot is 102 by 16 and this is 96 by 10, which leaves 3 all round when it is
        // centred there. Change the two together.
        SvgFile.Write($"{folder}/podium-fill", (96, 10), (48, 5), Rect(-48, -5, 96, 10, 5, White));
        SvgFile.Write($"{folder}/podium-glow", (150, 150), (75, 75), Circle(0, 0, 74, Glow(Honey.Light, .5)));
        // This one is laid out from its top left corner, so 0, 0 is the picture's corner and not a
        // foot or a middle.
        SvgFile.Write($"{folder}/workbench", (480, 420), (0, 0), Workbench);
    }

    /// <summary>
    /// The stroke is centred on the outline: 6.5 of its 13 show outside, and the coloured shape
    /// covers the inner half. Details are not clipped here, so a caller whose details overrun the
    /// outline must clip them first, as Scarf does.
    /// </summary>
    static string Part(string outline, string colour, string details = "") =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='13' stroke-linejoin='round'")
        + Shaded(outline, colour, -12, -10, .22, Down(Lighter(colour, .4), colour)) + details;

    /// <summary>
    /// The ink of the whole course goes down before its colour, 6 wider on either side. Lines that
    /// meet belong in one course, as the hen's legs and toes do; in two calls the second one's ink
    /// would cut across the first one's colour.
    /// </summary>
    static string Wire(string course, string colour, double width) => Line(course, Ink, width + 12) + Line(course, colour, width);

    static string Rivets(string colour, params (double x, double y)[] places) =>
        Each(places, at => Circle(at.x, at.y, 5, Darker(colour, .4)) + Circle(at.x - 1.5, at.y - 1.5, 2, Lighter(colour, .6)));

    /// <summary>
    /// The glint is measured by the eye, so the mole's smaller eyes keep the same look: at size 13
    /// it sits 3.9 left and 4.6 up, with a radius of 4.4.
    /// </summary>
    static string Eye(double x, double y, double size = 13) => Circle(x, y, size, Ink) + Circle(x - size * .3, y - size * .35, size * .34, White);
    static string Cheek(double x, double y) => Ellipse(x, y, 15, 10, Coral.Base, "opacity='.5'");

    /// <summary>The key that winds it, with its stem at 0, 0 and its wings to the left.</summary>
    static string Key => Wire("M4 0H-34", Brass, 12)
        + Part("M-34 0C-34 -44 -80 -52 -80 -24C-80 -10 -62 -4 -52 0C-62 4 -80 10 -80 24C-80 52 -34 44 -34 0z", Brass,
            Circle(-61, -24, 8, Ink) + Circle(-61, 24, 8, Ink));

    /// <summary>The ship's mark, knitted.</summary>
    static string Scarf(string outline, string stripes) => Part(outline, Coral.Base, Clipped(outline, Line(stripes, Cream0, 8)));

    /// <summary>
    /// The legs begin at y -60 though the body reaches down to -44, and key, tail, comb and beak
    /// also begin inside the body, which is drawn after them and hides those ends.
    /// </summary>
    static string Hen =>
        Wire("M-22 -60V-10M-22 -10H8M-22 -10L-36 -8M34 -60V-10M34 -10H64M34 -10L20 -8", Honey.Base, 10)
        + At(-66, -92, .9, Key, turn: -14)
        + Part("M-70 -130C-120 -150 -136 -196 -116 -222C-96 -206 -92 -204 -88 -236C-66 -222 -62 -208 -58 -196C-50 -180 -40 -160 -30 -150z", Copper)
        + Part("M34 -262C22 -296 50 -304 58 -282C66 -312 98 -302 90 -276C114 -286 120 -260 98 -248z", Coral.Base)
        + Part("M112 -226L152 -208L112 -190z", Honey.Base)
        + Part("M-92 -140C-60 -166 -20 -156 4 -170C-4 -236 24 -268 64 -268C104 -268 124 -236 120 -196C118 -176 112 -164 114 -140"
            + "C118 -80 74 -44 10 -44C-54 -44 -98 -84 -92 -140z", Tin,
            Line("M-70 -84Q10 -44 96 -96", Darker(Tin, .3), 4) + Rivets(Tin, (-56, -90), (-18, -78), (24, -76), (62, -88))
            + Line("M24 -232Q34 -252 54 -254", Cream0, 7) + Eye(82, -220) + Cheek(66, -194))
        + Part("M108 -190C126 -184 124 -160 110 -160C98 -160 98 -178 108 -190z", Coral.Base)
        + Scarf("M0 -178Q52 -150 100 -166L106 -144Q52 -122 -8 -156z", "M30 -180L22 -130M50 -176L46 -126")
        + Part("M-52 -132C-30 -146 14 -140 30 -118C22 -92 -8 -86 -28 -94C-44 -100 -56 -114 -52 -132z", Copper,
            Line("M-34 -118Q-16 -106 6 -108", Darker(Copper, .3), 4) + Rivets(Copper, (12, -122)));

    /// <summary>
    /// The wings of one side, which Moth draws again mirrored. Their roots at x 14 look cut off
    /// until the body and the scarf cover them.
    /// </summary>
    static string Wings => Part("M14 -170C40 -270 150 -290 158 -216C162 -160 96 -130 14 -140z", Lagoon.Base,
            Line("M24 -158L136 -236M26 -150L140 -186", Lagoon.Deep, 4) + Circle(108, -212, 24, Brass) + Circle(108, -212, 16, Lagoon.Light)
            + Circle(102, -218, 5, White))
        + Part("M14 -132C70 -140 132 -112 118 -64C104 -26 40 -50 14 -100z", Sky.Base, Circle(80, -88, 14, Cream1) + Line("M24 -120L62 -98", Sky.Deep, 4));

    /// <summary>
    /// The knobs cover the feelers' tips, and the head, drawn last, covers their roots and the
    /// scarf's upper edge.
    /// </summary>
    static string Moth =>
        Wings + At(0, 0, 1, Wings, mirrored: true)
        + Wire("M-14 -50L-28 -8H-44M14 -50L28 -8H44", DarkBrass, 8)
        + Wire("M-14 -232Q-20 -284 -54 -290M14 -232Q20 -284 54 -290", Brass, 7) + Part(Disc(11, -58, -290), Honey.Base) + Part(Disc(11, 58, -290), Honey.Base)
        + Part("M0 -170C40 -170 42 -110 32 -76C24 -46 10 -34 0 -34S-24 -46 -32 -76C-42 -110 -40 -170 0 -170z", Brass,
            Line("M-30 -82Q0 -68 30 -82M-20 -58Q0 -48 20 -58", DarkBrass, 5))
        + Part("M0 -134C10 -118 17 -110 17 -102A17 17 0 0 1 -17 -102C-17 -110 -10 -118 0 -134z", Berry.Base, Circle(-6, -104, 4, White))
        + Scarf("M-42 -166Q0 -150 42 -166L40 -144Q0 -128 -40 -144z", "M-10 -170V-126M10 -170V-126")
        + Part("M0 -246C36 -246 54 -224 54 -200C54 -172 30 -156 0 -156S-54 -172 -54 -200C-54 -224 -36 -246 0 -246z", Cream2,
            Eye(-22, -204) + Eye(22, -204) + Cheek(-33, -182) + Cheek(33, -182) + Line("M-9 -182Q0 -173 9 -182", Ink, 5));

    /// <summary>
    /// Drawn about its own middle, so that the turn swings it in place.
    /// </summary>
    static string Spade(double x, double y, double turn) =>
        At(x, y, 1, Part("M-26 -14C-26 -34 26 -34 26 -14L28 18L14 8L8 26L-2 10L-12 24L-16 8L-28 16z", Brass, Rivets(Brass, (0, -14))), turn);

    /// <summary>
    /// The cap is made with Scarf: its stripes run from x -50 to 70, past a cap that spans -40 to
    /// 64, and are cut at its edge.
    /// </summary>
    static string Mole =>
        At(-78, -116, .95, Key, turn: 12)
        + Part("M-70 -8C-74 -34 -20 -36 -14 -8zM24 -8C26 -36 88 -34 86 -8z", Brass)
        + Part("M-84 -22C-104 -120 -70 -236 12 -236C90 -236 118 -130 102 -22z", Velvet,
            Shape("M-34 -24C-44 -80 -20 -112 20 -112C62 -112 80 -78 72 -24z", Cream2)
            + Shape("M-6 -80H48V-52Q21 -32 -6 -52z", Cream3) + Line("M-6 -72H48", Cream4, 3, "stroke-dasharray='6 6'")
            + Rivets(Velvet, (-68, -52), (-72, -88), (-66, -124)) + Line("M-44 -180Q-30 -212 -2 -218", Cream0, 7, "opacity='.7'"))
        + At(21, -86, 1, Shape(Star(17, 15, 3), Mint.Base, $"stroke='{Ink}' stroke-width='4' stroke-linejoin='round'") + Circle(0, 0, 5, Ink))
        + Each(new[] { -6.0, 56 }, x => Part(Disc(23, x, -176), Brass, Circle(x, -176, 17, Lagoon.Light) + Eye(x + 3, -175, 8)))
        + Cheek(-24, -140) + Line("M12 -128Q28 -116 44 -128", Ink, 5) + Part("M10 -150C10 -166 48 -166 48 -150S10 -130 10 -150z", Coral.Light)
        + Spade(-50, -78, 24) + Spade(96, -84, -30)
        + Scarf("M-40 -218C-34 -282 58 -284 64 -218Q12 -236 -40 -218z", "M-50 -236Q12 -256 70 -236M-50 -252Q12 -272 70 -252") + Part(Disc(13, 12, -276), Cream1);

    /// <summary>A cotton reel's worth of brass, with a slot for the light that fills.</summary>
    static string Podium => Rect(-64, -32, 128, 33, 9, Ink) + Rect(-61, -26, 122, 24, 6, Down(Brass, DarkBrass))
        + Rect(-51, -20.5, 102, 16, 8, Plum9) + Rect(-58, -38, 116, 14, 7, Ink) + Rect(-55, -35, 110, 9, 4.5, Down(Coral.Light, Coral.Base))
        + Line("M30 -34V-27M38 -34V-27", Cream0, 3);

    /// <summary>
    /// The stroke in the cog's own colour rounds its corners and adds 2.5 to its reach, so a cog of
    /// 44 takes up 46.5.
    /// </summary>
    static string Cog(double x, double y, double radius, string colour) =>
        At(x, y, 1, Shape(Star(radius, radius * .8, 10), colour, $"stroke='{colour}' stroke-width='5' stroke-linejoin='round'") + Circle(0, 0, radius * .35, Hull9));

    /// <summary>The workbench stands behind a pet in its details.</summary>
    static string Workbench => Rect(0, 0, 480, 420, 0, Down(Hull9, Hull7)) + Each(6, i => Rect(i * 88 + 20, 0, 4, 380, 0, Hull9, "opacity='.5'"))
        + Cog(56, 200, 44, Hull5) + Cog(112, 150, 24, Hull5) + Cog(268, 160, 34, Hull5) + Cog(440, 250, 56, Hull5)
        + Rect(0, 372, 480, 48, 0, Down("#8A5A3C", "#5A3830")) + Rect(0, 372, 480, 5, 0, Cream4)
        + Rect(16, 330, 30, 44, 6, Cylinder(Copper)) + Line("M31 330V312L52 296", Copper, 5) + Cog(262, 362, 13, Brass);
}
