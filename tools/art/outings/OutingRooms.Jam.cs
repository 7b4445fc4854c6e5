/*
 * Draws the four rooms of the jam outing at levels 0 to 5, and lists them with the lantern rooms
 * in one table. Each room method hands Stillroom its colours, a covered shape, a stray object, a
 * joke and a function that draws the machine for the level. Stillroom returns a closed, dark room
 * for level 0; otherwise it furnishes the kitchen by level and calls that function. The public
 * helpers, such as Gingham, JamJar and Basket, also serve the outing's scenery. Machines are drawn
 * in the room's own coordinates, with most of them centred near x 244.
 */
using static Art.Rooms;

namespace Art;

// Jam Season: Aunt Verbena's kitchens, with her orchard behind them.
static partial class OutingRooms
{
    /// <summary>
    /// These have to stay constants, because JamPurple is a default argument further down.
    /// </summary>
    public const string JamRed = "#D6386F", JamPurple = "#8B45B8", JamNight = "#3A1236", Apricot = "#FFAE4F";

    /// <summary>
    /// Callers pick a jam with % 3, so a fourth would not be seen until those change, and with
    /// fewer the index would run out of range. Nets uses % 2 to keep apricot off its bushes; a new
    /// order would change that.
    /// </summary>
    public static readonly string[] Jams = [JamRed, JamPurple, Apricot];

    /// <summary>Checked cloth in squares of that size.</summary>
    public static string Gingham(double x, double y, double width, double height, double square, string colour, string ground = Cream1)
    {
        // Every second column is one bar of a single path. The count is rounded up and the last
        // bar trimmed to the cloth: for a width of 1080 and squares of 38, 14.2 becomes 15 bars,
        // and the last starts at 1064 and is 16 wide instead of 38. The square must be greater
        // than 0, as it divides.
        var down = Each((int)Math.Ceiling(width / square / 2), i => $"M{x + i * 2 * square} {y}h{Math.Min(square, width - i * 2 * square)}v{height}H{x + i * 2 * square}z");
        // The same for the rows: a height of 27 with squares of 9 gives two bars, at 0 and 18.
        var across = Each((int)Math.Ceiling(height / square / 2), i => $"M{x} {y + i * 2 * square}h{width}v{Math.Min(square, height - i * 2 * square)}H{x}z");
        // The check comes from the overlap. One set of bars covers the ground by half, and where
        // both cross it is covered by three quarters, which makes three tones out of two colours.
        // Each set is one shape, so its opacity counts once.
        return Rect(x, y, width, height, 0, ground) + Shape(down, colour, "opacity='.5'") + Shape(across, colour, "opacity='.5'");
    }

    /// <summary>A full jar with its label and frilled lid. It stands on x, y and is 60 high.</summary>
    public static string JamJar(double x, double y, double scale, string jam) => At(x, y, scale,
        Rect(-20, -48, 40, 48, 9, Cylinder(jam)) + Rect(-13, -30, 26, 18, 3, Cream1) + Line("M-7 -21h14", jam, 2.6)
        + Shape("M-17 -60h34l8 19l-10 -4l-7 6l-8 -6l-8 6l-7 -6l-10 4z", Cream0) + Line("M-9 -59l-3 13M0 -59v12M9 -59l3 13", Berry.Base, 3.4, "opacity='.6'") + Line("M-19 -52h38", Berry.Base, 3));

    /// <summary>
    /// The cluster is centred roughly on x, y and does not stand on it, unlike the jar, bush and
    /// basket. It is 30 wide at scale 1.
    /// </summary>
    public static string Berries(double x, double y, double scale, string colour = JamPurple) => At(x, y, scale,
        Circle(-7, 2, 8, Ball(colour)) + Circle(7, 3, 8, Ball(colour)) + Circle(0, -8, 8, Ball(colour)));

    /// <summary>
    /// The clusters sit inside the bush's own scale, so the two multiply: a bush at 2 has berries
    /// at 1.24.
    /// </summary>
    public static string Bush(double x, double y, double scale, string fruit = JamPurple) => At(x, y, scale,
        Shaded("M-40 0C-64 -8 -62 -44 -38 -48C-40 -80 -2 -92 10 -70C38 -84 60 -56 46 -38C66 -26 58 0 38 0z", "#4E9E56")
        + Each([(-30.0, -26.0), (-12, -56), (26, -50), (6, -22), (36, -16)], at => Berries(at.Item1, at.Item2, .62, fruit)));

    public static string CheckedBunting(double x0, double x1, double y, double sag) => Bunting(x0, x1, y, sag, Berry.Base, Cream1, JamPurple, Cream1);

    /// <summary>
    /// The shade is drawn after the bulb and covers its upper part. Its lower edge is four scallops
    /// of 17 each, which lead from x + 34 back to x - 34, where the path closes.
    /// </summary>
    static string CreamLamp(double x) =>
        Line($"M{x} 0V54", Ink, 4) + Shape($"M{x - 20} 78h40L{x + 110} 350H{x - 110}z", Fade(Honey.Light, .26, 0)) + Circle(x, 80, 110, Glow(Honey.Light, .5))
        + Ellipse(x, 80, 12, 9, "#FFFBEA") + Shape($"M{x - 14} 48h28l20 30q-8 8 -17 0q-8 8 -17 0q-9 8 -17 0q-9 8 -17 0z", Down(Cream0, Cream2)) + Line($"M{x - 23} 66h46", Berry.Base, 4);

    /// <summary>
    /// Level changes only the trim here, to brass from 3 upwards. A closed room gets the same
    /// kitchen with a fainter checked band.
    /// </summary>
    static string Kitchen(int level, string top, string bottom, bool open = true)
    {
        // A window 88 wide whose top is a half circle of radius 44, so it reaches up to 78.
        const string arch = "M372 206V122a44 44 0 0 1 88 0V206z";
        // The window frame is stroked before the view is painted, and the view hides the inner
        // half of the stroke, leaving 6 of the 12. Clipping to the arch lets the tree and hill run
        // past the opening. The bars come last, over the view.
        return Shell(top, bottom, "#A8705E", level >= 3 ? Brass : Cream3, tiles: true)
            + Styled($"opacity='{(open ? .42 : .14)}'", Gingham(0, 253, Width, 62, 15.5, JamRed))
            + Shape(arch, "none", $"stroke='{Cream3}' stroke-width='12' stroke-linejoin='round'")
            + Clipped(arch, Rect(370, 70, 92, 140, 0, Down("#3D2466", "#F08A8A")) + Circle(436, 116, 11, Cream1) + Ellipse(400, 214, 80, 34, "#2F5A48")
                + Rect(395, 160, 6, 28, 0, JamNight) + Circle(398, 152, 20, "#35704E") + Each(4, i => Circle(388 + i * 7, 146 + i % 2 * 11, 2.6, Apricot)))
            + Line("M416 80V206M372 140h88", Cream3, 4);
    }

    /// <summary>Each level adds something: a lamp, a row of jars, bunting, steam pipes, a jar as tall as the cook.</summary>
    static Room Stillroom(int level, string top, string bottom, string cover, string stray, Func<string> machine, (double, double, string) joke, params (double, double, double)[] steam)
    {
        // Returns before machine is called. That matters because the rooms' switches have no case
        // for 0, and their last arm would draw the greatest machine. The other arguments have been
        // built by then, and those Closed doesn't take are dropped.
        if (level == 0) return Closed(Kitchen(0, top, bottom, open: false), stray, cover);
        // Three jars, about 41 high at this scale, which fits the 64 between the shelves at 190
        // and 126. The value first shifts the colours, so that the two rows don't match.
        string Row(double y, int first) => Shelf(14, y, 112) + Each(3, i => JamJar(36 + i * 34, y, .68, Jams[(i + first) % 3]));
        // Level 1 has a single red jar and level 2 fills the shelf; the second shelf is added with
        // the props from 3.
        var jars = level >= 2 ? Row(190, 0) : Shelf(14, 190, 112) + JamJar(40, 190, .68, JamRed);
        // At level 5 the stray object gives way to a rug and a jar 132 high. At the levels before,
        // it stands at 420, 346.
        var corner = level == 5 ? Ellipse(244, 382, 170, 17, Cream2) + Ellipse(244, 382, 156, 12, JamRed) + JamJar(424, 346, 2.2, JamRed) : At(420, 346, 1, stray);
        // Levels 1 and 2 have one lamp in the middle, 3 has it further left, and from 4 there are
        // two. Only 5 adds the string of lights.
        var light = level >= 4 ? CreamLamp(110) + CreamLamp(300) + When(level == 5, Lights(0, 480, 226, 6, 12)) : CreamLamp(level == 3 ? 150 : 244);
        // The machine's shadow grows with the level, 78, 100 and 122, and is capped at 138 for 4
        // and 5. Until level 4 the joke is an empty drawing at 0, 0.
        return new()
        {
            Wall = Kitchen(level, top, bottom),
            Props = When(level >= 4, Pipe("M0 44H140Q160 44 160 64V250", Copper, 11) + Pipe("M340 24V250", Copper, 11) + Gauge(340, 104, 13, 40, JamRed))
                + jars + When(level >= 3, Row(126, 1) + CheckedBunting(0, 240, 26, 10) + CheckedBunting(240, 480, 26, 10))
                + corner,
            Light = light,
            Machine = Shadow(244, 366, Math.Min(56 + level * 22, 138), 13) + machine(),
            Joke = level >= 4 ? joke : (0, 0, ""),
            Steam = steam,
        };
    }

    /// <summary>
    /// The veil is part of the wall, so it darkens the kitchen but not the props or the covered
    /// machine, which are separate layers. Light, joke and steam are left unset.
    /// </summary>
    static Room Closed(string kitchen, string stray, string cover) => new()
    {
        Wall = kitchen + Rect(0, 0, Width, Height, 0, "#221238", "opacity='.55'") + Shape("M374 140L458 200L372 340L200 340z", Fade("#C3CCFF", .22, 0)),
        Props = Web + Shelf(14, 190, 112) + Styled("opacity='.7'", At(66, 368, 1, stray)),
        Machine = Shadow(246, 366, 130, 14) + cover,
    };

    /// <summary>Some of the fourteen thousand jars have come.</summary>
    static string EmptyCrates => Each([(132.0, 364.0), (248, 364), (186, 292), (204, 220)], (at, i) =>
        Each(3, j => Rect(at.Item1 + 12 + j * 31, at.Item2 - 80, 26, 30, 6, "#C9D4F2", "opacity='.6'")) + Crate(at.Item1, at.Item2, 112, 62, i % 2 == 0 ? "#9A7C96" : "#86708F"));

    /// <summary>A tablecloth over something: whoever knows the room knows by the shape what it is.</summary>
    static string Tablecloth(string outline, string colour, string folds) =>
        Clipped(outline, Gingham(90, 100, 320, 288, 24, colour, "#E4DAEC") + Line(folds, Plum7, 5, "opacity='.4'") + Rect(90, 120, 320, 260, 0, Fade(Ink, .06, .42)));

    /// <summary>Something is growing under it.</summary>
    static string CoveredBush =>
        Tablecloth("M118 350C112 238 170 178 244 178S376 238 370 350Q244 374 118 350z", JamPurple, "M182 214Q160 280 164 354M306 214Q328 280 324 354M244 186V360")
        + At(244, 184, 1.2, Shape("M0 0C-6 -26 14 -38 34 -34C34 -14 20 0 0 0z", Leaf.Base) + Shape("M0 0C-26 2 -36 -14 -34 -28C-16 -30 -2 -18 0 0z", Leaf.Deep))
        + Berries(142, 356, 1.1) + Berries(352, 358, .9, JamRed);

    /// <summary>The sails never fit under any cloth.</summary>
    static string CoveredMill =>
        Line("M244 176L160 108M244 176L328 108M244 176L150 222M244 176L338 222", Wood, 9) + Each([(168.0, 114.0, -51.0), (320, 114, 51)], at => At(at.Item1, at.Item2, 1, Rect(-11, -12, 22, 60, 4, "#BDB0CE"), at.Item3))
        + Tablecloth("M164 352L210 176Q244 130 278 176L324 352Q244 372 164 352z", Sky.Deep, "M222 176L200 356M266 176L288 356");

    /// <summary>The typewriter has been writing in secret.</summary>
    static string CoveredTypewriter =>
        Rect(200, 128, 92, 110, 4, "#DDD3E6") + Line("M214 148h62M214 164h50M214 180h58", Plum5, 4)
        + Tablecloth("M116 352C120 292 140 240 172 230V206Q244 190 316 206V230C348 240 368 292 372 352Q244 374 116 352z", JamRed, "M172 230Q244 248 316 230M176 236L158 354M312 236L330 354");

    /// <summary>
    /// Handle, berries and basket are drawn in that order, so that the rim hides the undersides of
    /// the berries.
    /// </summary>
    public static string Basket(double x, double y, double scale) => At(x, y, scale,
        Line("M-24 -26C-24 -66 24 -66 24 -26", Cream4, 4) + Each(3, i => Berries(-16 + i * 16, -30, .9, i == 1 ? JamRed : JamPurple))
        + Shape("M-32 -28h64l-7 28h-50z", Cylinder("#D9A25E")) + Line("M-29 -18h58M-27 -9h54", Darker("#D9A25E", .3), 2));

    /// <summary>
    /// The mesh has fixed places in the room and does not follow the outline. Lines of both slants
    /// start at y 70 and end at 370. Both cover x 124 to 366 at the top, but only 160 to 330 at the
    /// bottom, so an outline much beyond that would show lines of one slant or none.
    /// </summary>
    static string Net(string outline) => Shape(outline, Cream0, "opacity='.1'")
        + Clipped(outline, Line(Each(24, i => $"M{-140 + i * 22} 70l300 300M{630 - i * 22} 70l-300 300"), Cream1, 1.6, "opacity='.6'")) + Line(outline, Cream1, 3);

    /// <summary>
    /// From one potted bush to a single giant berry, which 4 and 5 share; 5 adds the gold. At level
    /// 3 the bushes grow downwards, .6, .88 and 1.16, on steps 60 apart, and each step is drawn
    /// over its bush's foot. The net is added after the plants so that it lies over them.
    /// </summary>
    static Room Nets(int level) => Stillroom(level, "#2C1A44", "#5A3A72", CoveredBush, Basket(0, 0, .9),
        () => level switch
        {
            1 => Bush(244, 332, .8) + Shape("M214 326h60l-7 38h-46z", Cylinder(Copper)) + Rect(209, 322, 70, 11, 4, Lighter(Copper, .2)) + Net("M188 326C184 226 304 226 300 326"),
            2 => Bush(198, 340, .95) + Bush(292, 340, .95, JamRed) + Rect(140, 334, 208, 30, 6, Wood) + Line("M146 336V226M342 336V226", Cream4, 7) + Net("M146 334V230Q244 262 342 230V334"),
            3 => Each(3, i => Bush(244, 222 + i * 60, .6 + i * .28, Jams[(i + 1) % 2]) + Rect(206 - i * 22, 216 + i * 60, 76 + i * 44, 14 + i * 6, 5, Wood))
                + Net("M148 362V230C148 110 340 110 340 230V362") + Line("M148 362V230C148 110 340 110 340 230V362", Brass, 6) + Circle(244, 132, 9, Brass),
            _ => GreatBerry(level == 5),
        },
        (352, 122, Shape("M-14 -10C-10 -26 12 -22 16 -12L32 -20L26 -4C16 4 -12 4 -14 -10z", Plum9) + Circle(-12, -24, 10, Plum9) + Shape("M-20 -28l-12 4l12 4z", Honey.Base)
            + Circle(-14, -26, 2.4, Cream0) + Circle(-32, -18, 5, Ball(JamRed))));

    /// <summary>A single berry, in a hammock.</summary>
    static string GreatBerry(bool golden) =>
        Line("M128 362L134 124M360 362L354 124M126 126H362", golden ? Brass : Cream4, 10) + Shaded(Disc(88, 244, 244), JamPurple, fill: Ball("#B067DB"))
        + (golden ? CrownAt(244, 152, .95) : At(244, 162, 1, Styled("transform='scale(1 .5)'", Shape(Star(46, 20, 6), Leaf.Base)) + Line("M0 0q2 -20 16 -26", Leaf.Deep, 7)))
        + Face(242, 226, 1.15, golden) + Net("M134 140C140 250 180 276 244 276S348 250 354 140C364 290 320 340 244 340S124 290 134 140z");

    /// <summary>
    /// The paper wrapper goes over the foot of the cone, with a slanting upper edge. Like the heap
    /// below, the cone stands on x, y.
    /// </summary>
    static string SugarCone(double x, double y, double scale) => At(x, y, scale,
        Shaded("M-26 0L-9 -66Q0 -80 9 -66L26 0z", Cream0, -6, -2, .14) + Shape("M-28 0L-21 -28L22 -20L28 0z", Sky.Deep));

    /// <summary>
    /// 80 wide and 32 high at scale 1.
    /// </summary>
    static string SugarHeap(double x, double y, double scale) => At(x, y, scale, Shaded("M-40 0Q-14 -12 0 -32Q14 -12 40 0z", Cream0, -5, -1, .14));

    /// <summary>
    /// At level 2 the drawer front is drawn after the sugar heap and hides its foot, so the sugar
    /// seems to lie inside. At level 3 three bars, turned by 60 degrees each, give the wheel six
    /// spokes, and the dashed line from 310 to 336 ends at the tip of the heap, about 332.
    /// </summary>
    static Room Mill(int level) => Stillroom(level, "#3A1A40", "#744468", CoveredMill, SugarCone(-14, 0, .8) + SugarCone(20, 2, .6),
        () => level switch
        {
            1 => Table(124, 312) + SugarCone(222, 312, .95) + Shape("M258 312l6 -46h22l6 46z", Cylinder(Steel.Base)) + Line("M267 266q8 -16 16 0", Steel.Light, 4)
                + Each(6, i => Circle(269 + i % 2 * 12, 278 + i / 2 * 11, 2, Steel.Deep)),
            2 => SugarCone(232, 250, .8) + Shape("M196 234h96l-26 36h-44z", Cylinder(Brass)) + Line("M270 250V206h44v-14", Steel.Light, 6) + Circle(314, 186, 10, Ball(JamRed))
                + Shaded(RoundBox(186, 270, 116, 90, 8), Wood) + Rect(178, 266, 132, 12, 5, Timber) + Rect(178, 352, 132, 12, 5, Timber)
                + SugarHeap(244, 322, .8) + Rect(208, 318, 72, 28, 5, Timber) + Circle(244, 332, 5, Brass),
            3 => SugarCone(206, 170, .8) + SugarCone(248, 170, .95) + Shape("M160 158H296L250 226H206z", Cylinder(Copper)) + Rect(154, 152, 148, 12, 6, Brass)
                + Line("M180 300L168 360M276 300L288 360", DarkTimber, 10) + Shaded(RoundBox(172, 222, 112, 86, 14), Berry.Light) + Rivets(186, 270, 236, Berry.Deep, 5)
                + Circle(304, 268, 46, "none", $"stroke='{Brass}' stroke-width='10'") + Each(3, i => Turned(i * 60, 304, 268, Line("M260 268h88", DarkBrass, 6))) + Circle(304, 268, 10, Brass)
                + Line("M228 310v26", Cream0, 7, "stroke-dasharray='2 9'") + SugarHeap(228, 364, 1),
            _ => Windmill(level == 5),
        },
        (368, 362, Line("M-10 -6l-5 6M0 -6v6M10 -6l5 6M-14 -14l-2 -12M-4 -12l2 -14", Ink, 2) + Each([-14.0, -2, 12], x => Circle(x, -9, x > 0 ? 7 : 5, Coral.Deep))
            + Circle(-16, -10, 1.4, Cream0) + Shaded(RoundBox(-21, -47, 23, 22, 3), Cream0, -4, -3, .14)));

    /// <summary>A windmill of sugar, with tea towels for sails.</summary>
    static string Windmill(bool golden)
    {
        // The gilded mill changes only its foot, towels and poles here; the tower stays white.
        var (foot, towels, poles) = golden ? (Honey.Base, Honey.Deep, Brass) : (Sky.Deep, JamRed, DarkTimber);
        // The sails turn about the hub at 244, 170. Starting at 38 degrees, the two lower poles
        // point to 128 and 218, on either side of straight down, which leaves the face 114 below
        // the hub in view. Each towel hangs on one side of its pole only, and the hub goes on last
        // to cover the poles' ends.
        return Shaded("M168 364L208 170Q244 128 280 170L320 364z", Cream0, -16, -2, .14) + Shape("M166 364L174 322Q244 338 314 322L322 364z", foot)
            + Face(240, 284, .95, golden)
            + At(244, 170, 1, Each(4, i => Turned(38 + i * 90, 0, 0, Gingham(0, -106, 36, 81, 9, towels) + Line("M0 0V-110", poles, 7))) + Circle(0, 0, 13, Ball(Brass)))
            + When(golden, CrownAt(244, 128, .6));
    }

    /// <summary>
    /// The row is centred on x: three flames stand at -22, 0 and 22. Dividing by 2.0 keeps the
    /// halves, so two would stand at -11 and 11; whole-number division would put them at 0 and 22.
    /// </summary>
    static string Flames(double x, double y, int count) => Each(count, i => At(x + (i - (count - 1) / 2.0) * 22, y, 1,
        Shape("M0 0C-16 -4 -10 -18 0 -30C10 -18 16 -4 0 0z", Coral.Base) + Shape("M0 0C-8 -2 -6 -10 0 -17C6 -10 8 -2 0 0z", Honey.Light)));

    /// <summary>A copper pan whose rim is at y, with jam to the brim and a little beyond.</summary>
    static string JamPan(double y, double half, double depth, string metal = Copper) =>
        Each([-1, 1], side => Line($"M{244 + side * half} {y + depth * .15}q{side * 26} {depth * .1} {side * -4} {depth * .35}", DarkBrass, 6))
        + Shape($"M{244 - half} {y}H{244 + half}C{244 + half} {y + depth * .8} {244 + half * .8} {y + depth} {244 + half * .5} {y + depth}H{244 - half * .5}C{244 - half * .8} {y + depth} {244 - half} {y + depth * .8} {244 - half} {y}z", Cylinder(metal))
        + Ellipse(244, y, half + 5, half * .17 + 3, Lighter(metal, .4)) + Ellipse(244, y, half - 3, half * .17 - 1, JamRed)
        + At(244 - half * .55, y + half * .1, half / 90, Shape("M-20 -6h44v14q0 9 -7 9t-7 -7q-8 -4 -9 6v14q0 9 -7 9t-7 -9v-18z", JamRed))
        + Each(3, i => Circle(244 + (i - 1) * half * .42, y - i % 2 * 4 - 2, half * .08 + i, Ball(Berry.Base)));

    /// <summary>
    /// The hearth always ends at 364, so top sets its height as well. The cast comes before the
    /// division, which therefore drops the remainder: a top of 308 gives 56 / 18 = 3 courses, at
    /// 324, 342 and 360. The last is thus never lower than 362. The mouth is fixed at 80 wide and
    /// its arch peaks 10 below the top.
    /// </summary>
    static string Hearth(double half, double top) =>
        Shaded(RoundBox(244 - half, top, half * 2, 364 - top, 7), "#B5604E") + Line(Each((int)(364 - top) / 18, i => $"M{248 - half} {top + 16 + i * 18}H{240 + half}"), "#7E3E3E", 2)
        + Shape($"M204 364V{top + 34}a40 24 0 0 1 80 0V364z", JamNight) + Flames(244, 362, 3);

    /// <summary>
    /// Both rails move 20 to the right on the way down to 362. Each rung uses one fraction, (i +
    /// .6) / 6.4, for its shift and its height, so its ends stay on the rails at any top.
    /// </summary>
    static string LeaningLadder(double x, double top) =>
        Line($"M{x} {top}l20 {362 - top}M{x + 26} {top}l20 {362 - top}", Cream4, 5) + Each(6, i => Line($"M{x + (i + .6) * 20 / 6.4} {top + (i + .6) * (362 - top) / 6.4}h26", Cream3, 4));

    /// <summary>
    /// Starts at x, y, inside the jam, and leans right by .45 of its length. The handle thickens
    /// with length: 6 for 44, about 8 for 92.
    /// </summary>
    static string WoodenSpoon(double x, double y, double length) => Line($"M{x} {y}l{length * .45} {-length}", "#E3B27A", 4 + length / 22);

    /// <summary>
    /// A pan's bottom is its rim plus its depth, and has to meet what carries it: at level 2, 246 +
    /// 62 = 308, the top of the hearth. At level 3 the pans are drawn from the lowest up, and each
    /// bottom, 240 and 186, falls just inside the rim below, at 244 and 190. The steam starts 8 to
    /// 14 above the uppermost rim, so moving a pan means changing that switch too; its last value
    /// grows from .5 to .9.
    /// </summary>
    static Room Pan(int level) => Stillroom(level, "#3E1436", "#7E3556", EmptyCrates, JamJar(-14, 0, .8, JamRed) + JamJar(20, 3, .7, JamPurple),
        () => level switch
        {
            1 => Line("M216 326L208 362M272 326L280 362M212 328h64", Steel.Deep, 6) + Rect(230, 352, 28, 12, 4, Brass) + Flames(244, 354, 1) + JamPan(288, 42, 38) + WoodenSpoon(254, 286, 44),
            2 => Hearth(78, 308) + JamPan(246, 70, 62) + WoodenSpoon(262, 244, 70),
            3 => Hearth(86, 304) + JamPan(244, 78, 60) + JamPan(190, 56, 50) + JamPan(148, 36, 38) + LeaningLadder(312, 176),
            _ => Hearth(100, 316) + JamPan(190, 112, 128, level == 5 ? Honey.Base : Copper) + WoodenSpoon(286, 186, 92) + Face(246, 254, 1.15, level == 5)
                + LeaningLadder(332, 186) + When(level == 5, CrownAt(226, 170, .9)),
        },
        (150, 150, Ellipse(-2, -12, 7, 11, Sky.Light, "opacity='.8'") + Ellipse(8, -11, 6, 9, Sky.Light, "opacity='.6'") + Ellipse(0, 0, 15, 10, Honey.Base)
            + Line("M-4 -8v16M-11 -5v10", Ink, 3.4) + Circle(9, -2, 1.8, Ink) + Line("M12 6l12 8", Steel.Light, 2.4) + Ellipse(26, 16, 5, 3.4, JamRed)),
        (244, level switch { 1 => 280, 2 => 236, 3 => 140, _ => 176 }, .4 + level * .1));

    /// <summary>
    /// Centred on x, y, so that turn tilts the label on the spot.
    /// </summary>
    static string JarLabel(double x, double y, double turn) => At(x, y, 1, Rect(-15, -10, 30, 20, 4, Cream0) + Line("M-8 -2h16M-8 4h9", Berry.Base, 2.4), turn);

    /// <summary>
    /// At level 2 the remainder and quotient of i by 3 place six labels in two rows of three,
    /// tilted from -16 to 19 degrees. At level 3 the roller is drawn over the strip of labels, so
    /// the paper seems to pass behind it, and the jars stand at 330, the top edge of the belt.
    /// </summary>
    static Room Labels(int level) => Stillroom(level, "#34183E", "#6A3C64", CoveredTypewriter, Each(4, i => Rect(-30 + i % 2 * 5, -11 - i * 10, 56, 9, 2, i % 2 == 0 ? Cream1 : Cream2)),
        () => level switch
        {
            1 => Table(140, 308) + Gingham(190, 308, 108, 27, 9, JamRed) + PastePot(282, 308) + JamJar(236, 308, .8, JamPurple) + JarLabel(200, 298, -12),
            2 => Shaded(RoundBox(166, 196, 156, 104, 9), Wood) + Each(6, i => Rect(176 + i % 3 * 47, 206 + i / 3 * 42, 41, 35, 4, JamNight) + JarLabel(196 + i % 3 * 47, 228 + i / 3 * 42, i * 7 - 16))
                + Table(204, 298) + PastePot(330, 298) + Rect(186, 314, 116, 24, 4, Wood) + Circle(244, 326, 4, Brass),
            3 => Line("M190 300V160M298 300V160", Steel.Deep, 9) + Circle(244, 172, 50, Cream1) + Circle(244, 172, 34, "none", $"stroke='{Cream3}' stroke-width='3'") + Line("M188 172H300", Brass, 8)
                + Rect(222, 180, 44, 104, 0, Cream2) + Each(3, i => JarLabel(244, 204 + i * 28, 0)) + Rect(178, 236, 132, 16, 8, Cylinder(JamPurple))
                + Line("M158 344V362M330 344V362", Steel.Deep, 9) + Rect(130, 330, 228, 20, 10, Plum7) + Rivets(142, 346, 340, Brass, 8) + Each(5, i => JamJar(156 + i * 44, 330, .8, Jams[i % 3])),
            _ => Typewriter(level == 5),
        },
        (350, 204, Snail));

    /// <summary>The typewriter was meant for labels, and has begun a letter.</summary>
    static string Typewriter(bool golden)
    {
        // The whole family is chosen, because the body's gradient needs both its light and its
        // base colour.
        var paint = golden ? Honey : Berry;
        // The sheet comes first, so that roller and body hide its lower end. Its lines are 84, 68
        // and 52 long in turn. The second row of keys has eight instead of seven and starts 11
        // further left, half a key's spacing, which keeps both rows centred on 244.
        return Shaded("M186 212V112C186 76 250 70 300 84C322 90 322 114 302 114V212z", Cream0, -5, 0, .1) + Line(Each(6, i => $"M202 {112 + i * 15}h{84 - i % 3 * 16}"), Berry.Base, 3.4, "opacity='.7'")
            + Rect(136, 202, 216, 26, 13, Down(Plum7, Plum9)) + Each([130.0, 358], x => Circle(x, 215, 13, Ball(Brass)))
            + Shaded("M160 226H328C342 226 344 290 364 346Q368 364 348 364H140Q120 364 124 346C144 290 146 226 160 226z", paint.Base, fill: Down(paint.Light, paint.Base))
            + Face(242, 256, 1, golden) + Shape("M158 298H330L346 354H142z", JamNight)
            + Each(2, row => Each(7 + row, i => Circle(178 - row * 11 + i * 22, 314 + row * 24, 8, Cream1))) + When(golden, CrownAt(162, 190, .6));
    }

    /// <summary>The rooms of both outings, by their numbers.</summary>
    public static readonly (string name, Func<int, Room> draw, int levels, string rim)[] All =
    [
        ("lanterns", Lanterns, 6, "#FFB070"), ("dockyard", Dockyard, 6, "#FFB070"), ("choir", Choir, 6, "#FFB070"), ("jetty", Jetty, 6, "#FFB070"),
        ("nets", Nets, 6, Berry.Light), ("mill", Mill, 6, Berry.Light), ("pan", Pan, 6, Berry.Light), ("labels", Labels, 6, Berry.Light),
    ];
}
