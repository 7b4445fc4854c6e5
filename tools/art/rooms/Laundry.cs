/*
 * Draws the Cloud Laundry at one growth level as SVG markup. Level 0 gives the sheeted view;
 * otherwise one initializer fills Wall, Props, Light, Machine and Joke, choosing the last two by a
 * switch in which the final arm serves level 4 and up. The machines are fixed drawings in room
 * coordinates, while the small pieces such as clouds, pegs and suds are drawn round a point and
 * placed where needed. No state is kept between calls. Within a string the later piece lies on
 * top, and many joins are hidden that way.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>The Cloud Laundry grows from one tub to the mangle that takes in drizzle and gives out rainbows.</summary>
    static Room Laundry(int level)
    {
        // Levels from here on are 1 or more, which is what the open-ended last arms of the
        // switches below count on.
        if (level == 0) return ClosedLaundry();
        // The cloud goes before the basket so that it seems to sit inside: its foot is at 318 + 8
        // * .62, about y 323, and the basket's rim covers 315 to 325. Level 5 puts the folded sky
        // in the same corner instead.
        var washing = level >= 5 ? Rug(Sky) + TheSkyFolded(430, 364) : Shadow(430, 366, 46) + Cloud(428, 318, .62, level >= 3 ? Thunder : Drizzle) + Basket(430, 364);
        // The tiles form two rows of twelve by integer division. Tile 13 has column 1 and row 1,
        // so x is 41 - 12 = 29 and y is 256 + 29 = 285; the pitch of 41 by 29 leaves gaps of 3
        // round tiles of 38 by 26. Goods on the shelves use the shelf's own y as their foot, 152
        // or 214. A Joke's first two numbers place art that is drawn round 0,0.
        return new()
        {
            Wall = Shell("#2C3860", "#56708C", "#9CB8C4", level >= 3 ? Brass : "#9CB8CC", tiles: true)
                + Each(24, i => Rect(i % 12 * 41 - i / 12 * 12, 256 + i / 12 * 29, 38, 26, 3, Sky.Light, $"opacity='{(i % 5 == 0 ? .3 : .14)}'"))
                + When(level >= 5, Wallpaper("M0 -9q9 12 0 16q-9 -4 0 -16z", Sky.Light)) + PortholeOf(level, 414, 116, "#A4B8CC", 52),
            Props = Shelf(22, 152, 120) + Jar(32, 152, 22, 30, Sky.Base) + Jar(62, 152, 18, 22, Berry.Light) + Rect(92, 140, 36, 12, 5, Mint.Base) + Suds(110, 138, .5)
                + When(level >= 2, Shelf(22, 214, 120) + Folded(56, 214, 48, Cream0, Sky.Light, Berry.Light) + Folded(112, 214, 40, Honey.Light, Iris.Light))
                + When(level >= 3, Rail(Peg(Coral.Base), Peg(Honey.Base), Peg(Mint.Base), Peg(Berry.Base)))
                + washing
                + When(level >= 2, Shadow(38, 374, 28, 6) + Shape("M14 334h48l-6 40h-36z", Cylinder(Steel.Light)) + Suds(38, 332, .8)),
            Light = LampsOf(level, Cream0, Sky.Base, Berry.Light, Honey.Base),
            Machine = level switch { 1 => WashTub, 2 => WashingLines, 3 => StormDrum, _ => Mangle(level >= 5) },
            Joke = level switch
            {
                1 => (246, 200, Cloud(0, 0, .9, Cream0) + Face(0, -12, .62, Mood.Glad) + Each([-22.0, 0, 22], (x, i) => Raindrop(x, 18 + i % 2 * 10))),
                // A thundercloud has got in with the whites.
                2 => (286, 222, Lightning(4, 34) + Cloud(0, 32, .62, Thunder) + Face(0, 23, .44, Mood.Asleep) + At(0, -8, .5, Peg(Coral.Base))),
                3 => (240, 256, Cloud(-14, -10, .55, Cream0) + Turned(150, 0, 0, Cloud(-8, -14, .46, Thunder)) + Lightning(24, -30) + Line("M-38 10a40 40 0 0 0 14 22M14 -38a40 40 0 0 0 -24 -1", Cream0, 3, "opacity='.7'")),
                _ => (292, 384, Duck),
            },
        };
    }

    /// <summary>
    /// Shared cloud colours: Drizzle for the everyday washing, Thunder for the storm clouds in the
    /// jokes and in the basket from level 3.
    /// </summary>
    const string Drizzle = "#B4B8CE", Thunder = "#8478B4";

    /// <summary>The cloud rests on its middle, 100 wide.</summary>
    static string Cloud(double x, double y, double scale, string colour) =>
        At(x, y, scale, Shaded("M-36 8C-58 8 -58 -22 -36 -22C-36 -46 -4 -52 6 -34C22 -46 42 -34 38 -18C58 -16 56 8 36 8z", colour, -4, -6, .14));

    /// <summary>
    /// At scale 1 the heap spans x -30 to 29 and y -20 to 11, so its lower third falls below the
    /// given y. Suds meant to stand in a tub go in before the tub, whose front then hides that
    /// part.
    /// </summary>
    public static string Suds(double x, double y, double scale) => At(x, y, scale,
        Each([(-20.0, 0.0, 10.0), (18, 0, 11), (-7, -7, 13), (8, -11, 9), (2, 1, 10)], bubble => Circle(bubble.Item1, bubble.Item2, bubble.Item3, Down(Cream0, Sky.Light))));

    /// <summary>
    /// The given point is the upper tip; the drop hangs 16 below it and is 8 wide.
    /// </summary>
    static string Raindrop(double x, double y) => Shape($"M{x} {y}q8 12 0 16q-8 -4 0 -16z", Sky.Base);
    /// <summary>
    /// The given point is at the top edge, and the bolt reaches 35 down, from 12 left to 10 right
    /// of x.
    /// </summary>
    static string Lightning(double x, double y) => Shape($"M{x - 4} {y}l-8 18h8l-5 17l19 -23h-9l6 -12z", Honey.Base);
    /// <summary>
    /// The origin is the top middle, with the legs running from y 2 to 36 and the pivot at 17, so a
    /// peg has to be placed above the line it grips.
    /// </summary>
    static string Peg(string colour) => Line("M-4 2L-1 18L-4 36M4 2L1 18L4 36", colour, 5.4) + Circle(0, 17, 3.2, Steel.Light);

    /// <summary>
    /// y is the underside of the pile and the first colour lies at the bottom. Each cloth is 11
    /// higher than the last, and odd ones are pushed 2 to the right so the pile looks hand-stacked.
    /// Folded(56, 214, 48, ...) puts its first cloth at x 32 to 80 and y 203 to 214, with the
    /// crease from x 44 to 78. Six colours stand 66 high, or about 125 at the 1.9 scale of the
    /// folded sky, whose sun is set to that height.
    /// </summary>
    static string Folded(double x, double y, double width, params string[] colours) =>
        Each(colours, (colour, i) => Rect(x - width / 2 + i % 2 * 2, y - 11 - i * 11, width, 11, 5.5, colour) + Line($"M{x - width / 2 + 12} {y - 5.5 - i * 11}h{width - 14}", Darker(colour, .2), 1.6));

    /// <summary>
    /// y is the floor. The sides narrow from 84 at the top to 66 at the foot, and the woven strokes
    /// are inset to follow them. The rim goes last to cover their upper ends.
    /// </summary>
    static string Basket(double x, double y) =>
        Shape($"M{x - 42} {y - 44}h84l-9 44h-66z", Cylinder("#D9A566")) + Line($"M{x - 37} {y - 28}h74M{x - 34} {y - 14}h68M{x - 18} {y - 42}l2 40M{x + 18} {y - 42}l-2 40M{x} {y - 42}v40", Cream4, 2.4)
        + Rect(x - 46, y - 49, 92, 10, 5, Cream3);

    /// <summary>Night at the bottom, noon on top.</summary>
    static string TheSkyFolded(double x, double y) => Shadow(x, y + 2, 48)
        + At(x, y, 1.9, Folded(0, 0, 44, "#2B2470", Iris.Deep, Berry.Base, Coral.Base, Honey.Light, Sky.Base))
        + Each(6, i => At(x - 30 + i * 12, y - 8 - i % 2 * 24, 1, Shape(Star(4.4, 2), Cream0))) + Circle(x + 16, y - 136, 15, Ball(Honey.Base)) + Cloud(x - 8, y - 128, .48, Cream0);

    /// <summary>
    /// The washboard, tilted 16 degrees about 284, 280, and two heaps of suds come before the tub
    /// so that its front, from y 278 down, hides their lower parts. The last small heap comes after
    /// it and spills over the rim.
    /// </summary>
    static string WashTub =>
        Shadow(246, 366, 76, 11) + Line("M204 336L196 362M288 336L296 362", "#7A4C3C", 9) + Rect(186, 330, 120, 10, 4, "#C99266")
        + Turned(16, 284, 280, Rect(264, 232, 40, 64, 4, "#C99266") + Rect(270, 244, 28, 46, 2, Steel.Light) + Line("M272 251h24M272 259h24M272 267h24", Steel.Base, 3))
        + Suds(214, 274, 1) + Suds(256, 276, .9) + Shape("M182 278h128l-12 54h-104z", Cylinder("#C98A56")) + Line("M212 282l4 48M246 282v48M280 282l-4 48", "#8A5A48", 2.4)
        + Line("M186 292H306M192 320H300", Hull5, 6) + Suds(200, 284, .5);

    /// <summary>
    /// The hanging points lie on the drawn rope: at x 178 the curve is a fifth of the way along and
    /// has sunk 2 * .2 * .8 * 26, about 8, from 138 to 146. The clouds hang 28 below those points
    /// and the pegs start 8 above. If the rope's sag changes, the listed heights must be worked out
    /// again.
    /// </summary>
    static string WashingLines =>
        Shadow(244, 366, 124, 13) + Each([134.0, 354], x => Line($"M{x} 128V360M{x - 16} 362h32", "#8A5A48", 11) + Line($"M{x - 2} 130V356", "#DDA874", 4) + Circle(x, 124, 9, Ball(Coral.Base)))
        + Line("M134 138Q244 164 354 138M134 210Q244 236 354 210", Cream1, 3)
        + Each([(178.0, 146.0, Cream0), (246, 152, Berry.Light), (312, 146, Sky.Light)], hung => Cloud(hung.Item1, hung.Item2 + 28, .6, hung.Item3) + At(hung.Item1, hung.Item2 - 8, .5, Peg(Honey.Base)))
        + Shape("M168 217Q200 224 232 223V280q-10 10 -21 0t-21 0t-22 0z", Down(Cream0, Sky.Light), "opacity='.85'") + Each([176.0, 224], x => At(x, 211, .5, Peg(Mint.Base)))
        + Suds(222, 304, 1) + Suds(268, 305, 1) + Shape("M186 306h118c0 40 -14 56 -30 56h-58c-16 0 -30 -16 -30 -56z", Cylinder(Copper)) + Rect(180, 302, 130, 11, 5, Lighter(Copper)) + Rivets(204, 286, 326, Honey.Light, 6);

    /// <summary>A drum for storms, which like to go round.</summary>
    static string StormDrum =>
        Shadow(244, 366, 108, 13) + Pipe("M296 150V96q0 -14 14 -14t14 -14V24", Copper, 16) + Line("M172 352v10M316 352v10", DarkBrass, 15)
        + Shape("M186 96h68l-22 40v16h-24v-16z", Cylinder(Brass)) + Cloud(220, 92, .66, Drizzle) + Rect(180, 92, 80, 9, 4, Lighter(Brass))
        + Shaded(RoundBox(152, 144, 184, 212, 26), Mint.Base, -12, -6, .24, Down(Mint.Light, Mint.Base)) + Rect(164, 156, 152, 30, 12, Cream1)
        + Gauge(186, 171, 10, -30, Sky.Base) + Circle(226, 171, 8, Ball(Honey.Base)) + Cloud(258, 175, .24, Sky.Base) + At(294, 160, .62, Lightning(0, 0))
        + Circle(241, 258, 66, DarkBrass) + Circle(240, 256, 63, Down(Honey.Light, Brass)) + Circle(240, 256, 52, Down("#2B3A80", Sky.Base))
        + Each(8, i => Turned(i * 45, 240, 256, Circle(240, 198.5, 2.6, DarkBrass))) + Rect(300, 242, 12, 30, 6, DarkBrass) + Rect(170, 332, 144, 9, 4, Mint.Deep, "opacity='.6'");

    /// <summary>
    /// Listed back to front: clouds and wheel, the side frames, then rollers, rainbow and hood. The
    /// order in the middle matters: the lower roller, then the stripes over it, then the upper
    /// roller across their start, so the rainbow seems to come out from between the two.
    /// </summary>
    static string Mangle(bool golden)
    {
        // Metal, rivets and mood are picked together so that one flag keeps them in step; the
        // ornament at the end of the drawing tests the same flag.
        var (iron, rivets, mood) = golden ? (Honey.Base, Cream0, Mood.Awake) : (Coral.Base, Honey.Light, Mood.Glad);
        // y is the roller's top and it is 44 high, so the rollers at 190 and 232 overlap by 2 and
        // leave no gap.
        string Roller(double y) => Rect(160, y, 168, 44, 14, Down(Cream0, Cream3)) + Line($"M176 {y + 9}h80", White, 4, "opacity='.7'");
        // Stripes are 22.5 wide on a pitch of 22 at the top, and 30.5 on 30 at the floor; the
        // extra half closes the seams. The first goes from x 178 to 200.5 down to 151.5 to 182,
        // and the sixth ends at 310.5 above and 332 below, so the rainbow fans out.
        string Stripe(string colour, int i) =>
            Shape($"M{178 + i * 22} 232h22.5C{200.5 + i * 22} 290 {188 + i * 28} 320 {182 + i * 30} 372q-15 10 -30.5 0C{160 + i * 28} 320 {178 + i * 22} 290 {178 + i * 22} 232z", Down(Darker(colour, .12), Lighter(colour, .15)));
        // Three full diameters, turned to 15, 75 and 135 degrees, make the wheel's six spokes, and
        // the crank knob at 388, 182 sits on the rim. One side frame is written for the left of x
        // 244 and mirrored by the second pass, so an edit to it changes both sides.
        return Shadow(244, 366, 130, 15) + Cloud(206, 132, .9, Drizzle) + Cloud(282, 130, .8, Drizzle)
            + Circle(356, 212, 44, "none", $"stroke='{Darker(iron, .15)}' stroke-width='10'") + Each(3, i => Turned(i * 60 + 15, 356, 212, Line("M314 212h84", Darker(iron, .15), 6))) + Circle(388, 182, 9, Ball(Cream2))
            + Each([false, true], right => At(244, 0, 1, Shaded("M-106 160h26V290C-80 320 -70 340 -62 364H-84C-88 346 -94 336 -98 330C-104 340 -110 350 -112 364H-132C-122 336 -106 320 -106 290z", iron, -4, -2), 0, right))
            + Rect(150, 300, 188, 12, 5, Darker(iron, .3)) + Roller(232) + Each([Berry.Base, Coral.Base, Honey.Base, Leaf.Base, Sky.Base, Iris.Base], Stripe) + Roller(190)
            + Shaded("M130 184V164C170 160 180 128 244 128S318 160 358 164V184z", iron, -6, -5, .22, Down(Lighter(iron), iron)) + Rivets(146, 342, 174, rivets, 9)
            + Face(244, 210, 1.1, mood) + Each([151.0, 337], x => Circle(x, 212, 8, Ball(Brass)) + Circle(x, 254, 8, Ball(Brass)))
            + (golden ? CrownAt(244, 130, .56) + Each([(200.0, 300.0), (262, 280), (292, 338), (226, 346)], at => At(at.Item1, at.Item2, 1, Shape(Star(9, 3, 4), Cream0))) : Circle(244, 148, 9, Ball(Brass)));
    }

    /// <summary>The duck has taken the rainbow for a river.</summary>
    static string Duck =>
        Ellipse(0, 0, 32, 6, Sky.Light, "opacity='.7'") + Shaded("M-24 -16C-24 -26 -12 -28 0 -24C10 -22 20 -24 28 -34C34 -10 20 1 0 1C-16 1 -24 -6 -24 -16z", Cream0, -2, -4, .14)
        + Circle(-14, -36, 13, Cream0) + Shape("M-24 -38q-16 0 -14 5t16 2z", "#FF9A4A") + Circle(-17, -39, 2.6, Ink) + Shape("M-4 -16q12 -6 22 -4q-6 16 -22 4z", Cream2)
        + Shape("M-27 -43C-26 -58 -2 -58 -1 -41z", Berry.Base) + Line("M-27 -43L-1 -41", Berry.Light, 4);

    /// <summary>The room is not open yet: a tub, and a small cloud that belongs to nobody else.</summary>
    static Room ClosedLaundry() => Sheeted("#23304E", "#4A5A80",
        "M146 352L138 262C138 244 160 236 180 236L184 214H308L312 236C334 236 354 244 354 262L346 352",
        "M138 262C138 244 160 236 180 236L184 214H308L312 236C334 236 354 244 354 262C300 248 190 248 138 262z",
        "", (244, 170, At(-244, -170, 1, Ellipse(250, 176, 60, 20, Glow(Cream0, .5)) + Shape("M206 186C188 184 190 160 208 160C210 140 240 136 250 152C270 142 290 158 280 172C296 176 292 190 278 188z", "#CFD8EE")
            + Each([218.0, 244, 270], x => Shape($"M{x} 194q6 10 0 14q-6 -4 0 -14z", "#9CC4E8")))));
}
