/*
 * Draws every pack the store sells for money and lists them by name in All, from which StoreArt
 * writes the files. A pack is a string of layers painted from back to front: shadow, contents,
 * container, then loose pieces and sparkles. Where a container holds a heap, the heap comes first,
 * so that the container hides its lower part. Inked, Cord and Contour give the parts their dark
 * outlines, and Heap, Drop and Jar place the icons.
 */
namespace Art;

/// <summary>The store's packs for money: the more there is in one, the larger the household thing that holds it. Each stands on its origin.</summary>
static class Packs
{
    public static readonly (double width, double height) Size = (320, 290);
    /// <summary>
    /// Leaves 160 to each side of the origin, 272 above and 18 below. The widest rim, the bath's,
    /// needs 150 + 6 of outline.
    /// </summary>
    public static readonly (double x, double y) Pivot = (160, 272);

    /// <summary>
    /// Builds the drawings anew whenever it is read. The names become file names. In the three
    /// kinds the first word goes into the name and the second picks the icon, so ("nuts", "nut")
    /// yields nuts-small, nuts-big and nuts-bucket, each drawn with the nut icon.
    /// </summary>
    public static IEnumerable<(string name, string art)> All =>
    [
        ("drops-pinch", Pinch), ("drops-handful", Handful), ("drops-pocket", Pocket), ("drops-teacup", Teacup),
        ("drops-kettle", Kettle), ("drops-bath", Bath), ("drops-jar", At(0, 0, 1.62, Jar("drop", Coral, "#FBE3F2", 4))),
        .. new[] { ("nuts", "nut"), ("corks", "cork"), ("lids", "lid") }.SelectMany(kind => new[]
        {
            ($"{kind.Item1}-small", At(-14, 0, 1.12, Jar(kind.Item2, Honey, "#E6F8F0", 2)) + Icons.Icon(kind.Item2, 96, -22, 50)),
            ($"{kind.Item1}-big", At(0, 0, 1.62, Jar(kind.Item2, Coral, "#E6F8F0", 4, loosened: true))),
            ($"{kind.Item1}-bucket", Bucket(kind.Item2)),
        }),
    ];

    /// <summary>
    /// Here the dish comes before the drops, as they lie on it and not in it. The upper drop is
    /// painted first, so the two lower ones overlap it.
    /// </summary>
    static string Pinch => Shadow(96)
        + Inked("M-92 -34H92C84 -10 56 0 0 0C-56 0 -84 -10 -92 -34z", Cream1, Line("M-84 -22H84", Coral.Base, 6))
        + Drop(0, -96, 82) + Drop(-38, -62, 70, -14) + Drop(38, -62, 70, 12) + Sparkles((-76, -128, 11), (66, -150, 15));

    /// <summary>The handful lies in one of Bram's mittens.</summary>
    static string Handful => Shadow(116) + Heap("drop", 22, -96, 64, 3, 2, 1)
        + Inked("M-74 -74C-50 -84 -44 -128 -20 -122C0 -116 -12 -92 -6 -82C30 -70 70 -78 96 -104C118 -118 134 -98 122 -72C102 -24 60 -2 6 -2H-74z", Hull5,
            Each(5, i => Line($"M{-36 + i * 28} {-44 - i * i}l9 11l9 -11", Hull3, 5)))
        + Inked(RoundBox(-132, -88, 66, 88, 16), Cream1, Rect(-110, -90, 16, 92, 0, Coral.Base) + Each(4, i => Line($"M-126 {-72 + i * 19}h54", Cream4, 3, "opacity='.5'")))
        + Sparkles((-64, -170, 12), (104, -176, 15));

    /// <summary>
    /// The bottom row of the heap is centred at -150 and the cloth begins at -146, which hides
    /// about half of each drop. The hem and other trim may run past the outline, since Inked clips
    /// them.
    /// </summary>
    static string Pocket => Shadow(104) + Heap("drop", 0, -150, 62, 4, 3)
        + Inked("M-104 -146H104V-52C104 -30 50 -8 0 0C-50 -8 -104 -30 -104 -52z", "#D9A038",
            Rect(-110, -150, 220, 34, 0, "#F0C060") + Line("M-104 -116H104", Ink, 4, "opacity='.5'")
            + Line("M-88 -104V-58C-88 -42 -44 -24 0 -16C44 -24 88 -42 88 -58V-104", Cream0, 4.5, "stroke-dasharray='11 11'")
            + At(34, -66, 1, Rect(-24, -20, 48, 40, 6, Coral.Base) + Line("M-28 -8h9M-28 8h9M19 -8h9M19 8h9", Ink, 3.5), 9))
        + Circle(0, -131, 15, Ink) + Circle(0, -131, 10.5, Lagoon.Base) + Circle(-4, -131, 2, Ink) + Circle(4, -131, 2, Ink)
        + Sparkles((-118, -206, 13), (112, -226, 15));

    /// <summary>
    /// The handle is painted before the cup, which covers both its ends; the saucer lies beneath
    /// everything but the shadow.
    /// </summary>
    static string Teacup => Shadow(136) + Inked("M-134 -30H134C120 -6 80 0 0 0C-80 0 -120 -6 -134 -30z", Cream1)
        + Cord("M84 -126C142 -140 146 -66 66 -62", Cream1, 15) + Heap("drop", -6, -146, 58, 4, 3, 2)
        + Inked("M-106 -144H94C94 -72 58 -26 -6 -26C-70 -26 -106 -72 -106 -144z", Cream0,
            Rect(-110, -124, 220, 16, 0, Coral.Base) + Rect(-110, -102, 220, 7, 0, Coral.Base) + Line("M-80 -88q8 24 28 38", White, 7))
        + Drop(-104, -48, 48, -18) + Drop(104, -44, 44, 20) + Sparkles((-122, -204, 13), (112, -218, 16));

    /// <summary>
    /// The handle ends at -140 and the body starts at -150, so the body hides the joints. It also
    /// covers the root of the spout, and must therefore come after both.
    /// </summary>
    static string Kettle => Shadow(132) + Cord("M-74 -140C-96 -270 80 -270 62 -140", "#8A5A48", 13) + Heap("drop", -6, -152, 54, 3, 2, 1)
        + Inked("M60 -44C116 -50 112 -104 142 -132L116 -146C96 -130 92 -104 66 -104z", Copper)
        + Inked("M-72 -150H60C92 -120 106 -60 98 -16Q96 0 78 0H-90Q-108 0 -110 -16C-118 -60 -104 -120 -72 -150z", Copper,
            Rect(-120, -152, 240, 18, 0, Brass) + Rect(-120, -22, 240, 24, 0, DarkBrass) + Line("M-78 -112q-14 26 -14 56", White, 8, "opacity='.7'")
            + Line("M-36 -84q9 -12 18 0M18 -84q9 -12 18 0M-14 -62q14 14 28 0", Ink, 5.5) + Ellipse(-44, -64, 11, 7, Berry.Base, "opacity='.6'")
            + Ellipse(46, -64, 11, 7, Berry.Base, "opacity='.6'"))
        + Drop(136, -172, 40, 18) + Drop(126, -24, 50, 14) + Drop(-126, -22, 46, -16) + Sparkles((-126, -196, 14), (100, -236, 16));

    /// <summary>
    /// Heap counts from the bottom: 7 drops at -126, spaced 52 * .74 = 38.5 apart, then 6, 4 and 2,
    /// each row 52 * .56 = 29 higher. The feet start at -34, behind a tub that ends at -22, and
    /// reach the ground at 0. The rim goes over the tub's upper edge and the bottom row.
    /// </summary>
    static string Bath => Shadow(150) + Cord("M-124 -120V-206C-124 -240 -80 -240 -80 -210", Brass, 11) + Heap("drop", 0, -126, 52, 7, 6, 4, 2)
        + At(78, -196, 1, Inked("M-30 -2C-24 22 22 24 28 0C30 -8 26 -12 20 -14C34 -34 4 -48 -4 -28C-6 -20 -4 -16 0 -12C-12 -8 -22 -10 -34 -18z", Honey.Base)
            + Inked("M24 -32l16 4l-15 7z", Coral.Base, "", 7) + Circle(14, -29, 3.2, Ink), 10)
        + Each([-92, 92], x => Inked($"M{x - 16} -34h32l4 22q6 12 -8 12h-24q-14 0 -8 -12z", Brass))
        + Inked("M-138 -114H138C136 -48 108 -22 60 -22H-60C-108 -22 -136 -48 -138 -114z", Hull3,
            Rect(-140, -82, 280, 12, 0, Cream0) + Rect(-140, -70, 280, 12, 0, Coral.Base))
        + Inked(RoundBox(-150, -128, 300, 26, 13), Cream0) + Drop(-34, -18, 42, -20) + Drop(6, -16, 38, 14)
        + Sparkles((-44, -252, 13), (134, -232, 15), (138, -170, 9));

    /// <summary>
    /// One drawing serves every kind: the icon fills the heap and is also used for the two pieces
    /// lying beside the bucket.
    /// </summary>
    static string Bucket(string icon) => Shadow(140) + Cord("M-98 -140C-120 -282 120 -282 98 -140", Steel.Light, 8) + Heap(icon, 0, -158, 60, 4, 3, 2)
        + Inked("M-100 -146H100L80 -10Q78 0 66 0H-66Q-78 0 -80 -10z", Steel.Base,
            Rect(-110, -104, 220, 12, 0, Cream0) + Rect(-110, -92, 220, 12, 0, Coral.Base) + Line("M-90 -34H90", Steel.Deep, 5, "opacity='.5'")
            + Line("M-72 -68l4 26", White, 8, "opacity='.7'"))
        + Inked(RoundBox(-110, -158, 220, 24, 12), Steel.Light) + Icons.Icon(icon, -112, -26, 54) + Icons.Icon(icon, 114, -24, 50)
        + Sparkles((-128, -206, 13), (126, -222, 15));

    /// <param name="rows">How full it is; 0 leaves it empty.</param>
    public static string Jar(string icon, Family lid, string glass, int rows, bool loosened = false)
    {
        // Used as contour, as clip for glass and filling, and for the sheen, so the jar's shape is
        // changed here alone.
        const string outline = "M-56 -112C-70 -100 -74 -86 -74 -72V-18C-74 -4 -64 0 -52 0H52C64 0 74 -4 74 -18V-72C74 -86 70 -100 56 -112z";
        // Runs from the top row down, so lower icons overlap upper ones. With 4 rows, i = 0 to 4
        // lie at -18 - 3 * 23 = -87 and the last five at -18. Each second row is shifted by 8; the
        // outer icons pass the glass and are clipped.
        var filling = Each(rows * 5, i => Icons.Icon(icon, -58 + i % 5 * 28 + i / 5 % 2 * 8, -18 - (rows - 1 - i / 5) * 23, 38));
        // Glass and filling cover the inner half of the contour. A loosened lid turns by -11
        // degrees about its left end, which lifts the right one.
        return Shadow(84) + Shape(outline, Ink, Contour(9)) + Clipped(outline, Rect(-80, -120, 160, 130, 0, glass) + filling)
            + Shape(outline, White, "opacity='.16'") + Line("M-60 -80V-28", White, 8, "opacity='.75'")
            + Turned(loosened ? -11 : 0, -60, -110, Rect(-62, -136, 124, 28, 9, Ink) + Rect(-57.5, -131.5, 115, 19, 6, Down(lid.Light, lid.Base)))
            + Rect(-28, -70, 60, 30, 5, Cream0, Contour(4)) + Line("M-16 -55h36", Plum5, 5);
    }

    /// <param name="rows">How many lie in each, from the bottom up.</param>
    static string Heap(string icon, double x, double y, double size, params int[] rows) => Each(rows.Index().Reverse(), row =>
        Each(row.Item, i => At(x + (i - (row.Item - 1) / 2.0) * size * .74, y - row.Index * size * .56, 1, Icons.Icon(icon, 0, 0, size), (i * 7 + row.Index * 3) % 5 * 8 - 16)));

    static string Drop(double x, double y, double size, double turn = 0) => At(x, y, 1, Icons.Icon("drop", 0, 0, size), turn);

    /// <summary>
    /// The stroke straddles the edge and the coloured shape then covers its inner half, so a
    /// contour of 12 shows as 6. Trim is clipped to the outline and can be drawn too wide on
    /// purpose.
    /// </summary>
    static string Inked(string outline, string colour, string trim = "", double contour = 12) =>
        Shape(outline, Ink, Contour(contour)) + Shaded(outline, colour, fill: Down(Lighter(colour), colour)) + When(trim != "", Clipped(outline, trim));

    /// <summary>
    /// The ink is 12 wider than the cord, 6 on each side, which matches the visible contour of
    /// Inked.
    /// </summary>
    static string Cord(string course, string colour, double width) => Line(course, Ink, width + 12) + Line(course, colour, width);
    static string Contour(double width) => $"stroke='{Ink}' stroke-width='{width}' stroke-linejoin='round'";
    static string Shadow(double radius) => Ellipse(0, 2, radius, 13, Ink, "opacity='.35'");

    /// <summary>
    /// Each place holds a centre and an outer radius; the inner radius is a third of it.
    /// </summary>
    static string Sparkles(params (double x, double y, double size)[] places) =>
        Each(places, at => At(at.x, at.y, 1, Shape(Star(at.size, at.size / 3, 4), Cream0)));
}
