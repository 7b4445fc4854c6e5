/*
 * Draws one room, at each of its levels, as strings of SVG markup. Mainspring picks wall, props,
 * light, machine and joke by level, and the other methods return the pieces, many of them built
 * from Cog and Spring. Strings are joined with +, and what is joined later is painted over what
 * came before. The joke carries its own x and y, and at levels 1 to 3 it completes the machine, so
 * the two have to agree. The methods keep no state between calls.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>Mainspring Hall grows from a crank and a bedspring to the coil that was built for two ships.</summary>
    static Room Mainspring(int level)
    {
        // Level 0 leaves here, so the choices below only tell 1, 2, 3 and the rest apart. The
        // tests with >= add up: a level keeps what the one below had unless a choice replaces it.
        if (level == 0) return ClosedMainspring();
        // Both choices stand on y 364. The crate is 44 high, so its top is at 320, and a cog of
        // radius 18 centred on 302 rests its rim there.
        var spare = level >= 4 ? SpareDrum(434, 364) : Crate(402, 364, 64, 44, "#B07F55") + At(432, 302, 1, Cog(18, 9, level >= 2 ? Copper : Steel.Base));
        // Joke places are tied to the machines. At level 1 the spring stands on 288, in the box's
        // lid; at level 2 the wheel turns on 216 224, where two legs of TwoWheels meet; at level 3
        // the cog sits on 244 186, the middle of the tower's round window. Move one and the other
        // must follow.
        return new()
        {
            Wall = Shell("#2A2436", "#5C4A58", "#B08C6C", level >= 3 ? Brass : "#9A7C78")
                + Styled("opacity='.3'", At(330, 70, 1, Cog(62, 14, "#8A7080")) + At(186, 96, 1, Cog(44, 10, "#8A7080")) + At(446, 222, 1, Cog(40, 10, "#8A7080")))
                + When(level >= 5, Wallpaper(Star(8, 5, 8), Brass)) + PortholeOf(level, 418, 116, "#A08C90", 67, planet: level >= 4),
            Props = Shelf(16, 152, 108) + At(38, 136, 1, Cog(14, 8, Brass)) + Spring(72, 152, 20, 30, Steel.Light, 3) + Jar(96, 152, 17, 24, Honey.Base)
                + When(level >= 2, Shelf(16, 214, 108) + At(42, 176, 1, OilCan(Lagoon.Base)) + At(78, 202, 1, Cog(10, 7, Copper)) + At(103, 199, 1, Cog(13, 8, Steel.Light)))
                + When(level >= 3, Rail(OilCan(Coral.Base), OilCan(Brass), OilCan(Mint.Base))) + When(level >= 5, Rug(Berry))
                + Shadow(434, 366, 42) + spare
                + When(level >= 2, Shadow(36, 374, 26, 6) + Spring(36, 374, 36, 50, Copper, 5)),
            Light = LampsOf(level, Honey.Base, Coral.Base, Hull3),
            Machine = level switch { 1 => FirstCrank, 2 => TwoWheels, 3 => WindingTower, _ => GreatCoil(level >= 5) },
            Joke = level switch
            {
                1 => (246, 288, Spring(0, 0, 44, 62, Steel.Light, 5) + Circle(0, -76, 17, Ball(Coral.Base)) + Face(0, -78, .4, Mood.Glad)),
                2 => (216, 224, Cog(72, 16, Brass)),
                3 => (244, 186, Cog(40, 12, Copper)),
                _ => (296, 398, Tortoise),
            },
        };
    }

    /// <summary>A cog about its axle, with holes between five spokes.</summary>
    public static string Cog(double radius, int teeth, string metal) =>
        Each(teeth, i => Turned(i * 360.0 / teeth, 0, 0, Rect(-radius * 1.5 / teeth, -radius * 1.14, radius * 3 / teeth, radius * .3, radius * .05, Darker(metal, .14))))
        + Circle(0, 0, radius * .84, "none", $"stroke='{metal}' stroke-width='{radius * .3}'") + Circle(0, 0, radius * .84, "none", $"stroke='{Lighter(metal, .4)}' stroke-width='{radius * .05}'")
        + Each(5, i => Turned(i * 72, 0, 0, Line($"M0 0V{-radius * .74}", metal, radius * .17))) + Circle(0, 0, radius * .26, Lighter(metal)) + Circle(0, 0, radius * .1, Darker(metal, .5));

    /// <summary>A spring that stands on the middle of its base.</summary>
    static string Spring(double x, double y, double width, double height, string metal, int turns) =>
        Each(turns, i => Ellipse(x, y - (i + .6) * height / turns, width / 2, height / turns * .5, "none", $"stroke='{(i % 2 == 0 ? metal : Darker(metal, .14))}' stroke-width='{width * .13}'"));

    /// <summary>
    /// Drawn downwards from its origin, with the base 38 below it, which is why the can on the
    /// shelf at y 214 is placed at 176. The body comes last and covers the foot of the spout.
    /// </summary>
    static string OilCan(string paint) =>
        Line("M2 20L16 4", Steel.Light, 3.4) + Line("M-8 20c-10 -4 -10 12 -2 12", Steel.Base, 2.6) + Line("M0 2V16", Steel.Base, 2.6) + Shape("M-12 38C-12 10 12 10 12 38z", Cylinder(paint));

    /// <summary>
    /// The origin is near the foot of the shaft, which reaches 2 below it. Callers draw the key
    /// first and paint the body over that foot: SpareDrum puts the key at y - 74, behind a drum
    /// whose top is at y - 76.
    /// </summary>
    static string WindingKey(double x, double y, double scale, double turn, string metal) => At(x, y, scale,
        Rect(-5, -30, 10, 32, 3, Cylinder(metal)) + Each([-16.0, 16], side => Circle(side, -38, 12, "none", $"stroke='{metal}' stroke-width='9'")) + Circle(0, -34, 7, Lighter(metal)), turn);

    /// <summary>Hollis has wound the other ship's share into it, every day.</summary>
    static string SpareDrum(double x, double y) =>
        WindingKey(x, y - 74, .7, 0, Brass) + Rect(x - 32, y - 76, 64, 76, 10, Cylinder(SisterShip.Slate)) + Each([66.0, 16], up => Rect(x - 34, y - up, 68, 7, 3, SisterShip.Trim)) + Gauge(x, y - 38, 11, 70, Leaf.Base);

    /// <summary>
    /// The crank starts at x 292, inside the box that ends at 298, and is painted first, so it
    /// seems to come out of the side.
    /// </summary>
    static string FirstCrank =>
        Shadow(250, 366, 76, 11) + Line("M292 322h22v-34h20", Steel.Base, 8) + Rect(326, 281, 26, 14, 7, Coral.Base) + Line("M208 350v12M284 350v12", DarkBrass, 11)
        + Shaded(RoundBox(194, 292, 104, 62, 10), Lagoon.Base, -8, -4) + Rect(188, 286, 116, 11, 5, Brass) + Circle(228, 325, 21, Hull9) + At(228, 325, 1, Cog(15, 8, Brass)) + Gauge(270, 324, 10, -40, Coral.Base);

    /// <summary>The larger wheel turns, and so is the room's joke.</summary>
    static string TwoWheels =>
        Shadow(244, 366, 118, 13) + Line("M216 224L166 346M216 224L262 346M316 290L292 346M316 290L340 346M184 304H246", Hull7, 14) + Line("M214 224L164 344M314 290L290 344", Hull3, 4, "opacity='.7'")
        + At(316, 290, 1, Cog(38, 9, Copper), 12) + Line("M316 290l26 -22h18", Steel.Light, 7) + Rect(354, 261, 22, 14, 7, Coral.Base)
        + Rect(140, 340, 216, 24, 7, Down("#C99266", "#8A5A48")) + Rivets(156, 340, 352, Honey.Light, 7);

    /// <summary>
    /// The key and the beam come before the tower, which hides the key's foot and the middle of the
    /// beam. The cords end at 250 and 206, so one weight hangs 44 lower than the other. The round
    /// window has a radius of 50 and so leaves room for the joke's cog, whose teeth reach 40 * 1.14
    /// = 45.6.
    /// </summary>
    static string WindingTower =>
        Shadow(244, 366, 112, 13) + WindingKey(244, 116, 1.35, 0, Brass)
        + Each([(148.0, 250.0), (340, 206)], weight => Line($"M244 140H{weight.Item1}", DarkBrass, 8) + Line($"M{weight.Item1} 140V{weight.Item2}", Steel.Light, 4, "stroke-dasharray='4 6'")
            + Circle(weight.Item1, 140, 11, Ball(Brass)) + Rect(weight.Item1 - 13, weight.Item2, 26, 48, 10, Cylinder(Brass)))
        + Shaded("M172 344V170C172 92 316 92 316 170V344z", Coral.Deep, -10, -4, .26, Down(Coral.Base, Coral.Deep))
        + Circle(244, 186, 56, Brass) + Circle(244, 186, 50, Hull9) + Rect(192, 250, 104, 84, 12, Brass) + Rect(198, 256, 92, 72, 8, Hull9) + Circle(244, 292, 46, Glow(Honey.Base, .5))
        + Each([222.0, 266], x => Spring(x, 326, 30, 66, Steel.Light, 6)) + Rect(158, 338, 172, 26, 8, Cylinder(Hull7)) + Rivets(174, 314, 351, Brass, 6);

    /// <summary>
    /// Level 4 passes false, level 5 and above true. The flag changes colours, mood, glow, headgear
    /// and three stars, while coil, key and base keep their places.
    /// </summary>
    static string GreatCoil(bool golden)
    {
        // Each look is one tuple, so a part that gets a colour of its own needs a value on both
        // sides.
        var (metal, key, rivets) = golden ? (Honey.Base, Honey.Base, Honey.Base) : (Copper, Steel.Light, Brass);
        var (face, mood, glow) = golden ? (Honey.Light, Mood.Awake, .6) : (Cream2, Mood.Asleep, .25);
        // 37 curves of 30 degrees make three turns and a twelfth. The turns lie 22.32 apart and
        // the widest stroke is 18, so about 4 of the dark disc shows between them.
        var spiral = Spiral(244, 216, 46, 22.32, 1.2, 37);
        // The key stands 88 right of the centre and 70 above it, so a turn of 52 points it
        // straight outwards. The three strokes go from wide and dark to thin and light, shifted up
        // and left, which makes the coil look round. The face's disc of radius 49 then covers the
        // inner end, which starts at 46, and the base covers the lowest part of the coil. Crown or
        // nightcap comes last, by the coil's upper edge near y 104.
        return Shadow(244, 366, 134, 15) + WindingKey(332, 146, 1.15, 52, key) + Circle(244, 216, 108, Hull9) + Circle(244, 216, 150, Glow(Honey.Base, glow))
            + Line(spiral, Darker(metal, .35), 18) + Line(spiral, metal, 13, "transform='translate(-1 -1.5)'") + Line(spiral, Lighter(metal, .55), 3.4, "transform='translate(-3 -4)'")
            + Circle(244, 216, 49, Darker(metal, .3)) + Circle(243, 214, 46, Down(Cream0, face)) + Face(243, 214, 1.2, mood)
            + Shaded("M122 364C126 330 140 306 150 292C190 346 298 346 338 292C348 306 362 330 366 364z", Hull5, -8, -3, .3, Down(Hull3, Hull7)) + Rivets(146, 342, 351, rivets, 8)
            + (golden ? CrownAt(244, 104, .62) + Each([(132.0, 128.0), (372, 250), (120, 262)], at => At(at.Item1, at.Item2, 1, Shape(Star(11, 3.4, 4), Honey.Light))) : Nightcap);
    }

    /// <summary>A course that winds outwards in curves of 30 degrees, as a story shows it several times as large.</summary>
    /// <param name="growth">What the radius gains in a turn.</param>
    static string Spiral(double x, double y, double inner, double growth, double start, int curves)
    {
        // Twelve steps make a full turn.
        const double step = Math.PI / 6;
        // The gain per radian: 22.32 / 6.28 is about 3.55, which makes 1.86 for a step.
        var gain = growth / (2 * Math.PI);
        // A point of the course, moved along it by a part of a step.
        string At(int i, double along)
        {
            // Angle and radius grow with the same i, which keeps the turns evenly apart. For the
            // great coil the last point, i = 37, has the radius 46 + 37 * 1.86 = 114.8.
            var (angle, radius) = (start + i * step, inner + i * step * gain);
            var (cos, sin) = (Math.Cos(angle), Math.Sin(angle));
            // The brackets hold the derivative of the point by its angle, so the added part moves
            // along the tangent, and along = 0 gives the point itself.
            return $"{x + cos * radius + (gain * cos - radius * sin) * along * step:0.#} {y + sin * radius + (gain * sin + radius * cos) * along * step:0.#}";
        }
        // Control points a third of a step along the tangents, forward from the start and back
        // from the end, make neighbouring curves meet without a kink. The .0 matters: 1 / 3 in
        // whole numbers is 0 and would leave straight lines. Inside this method the local At hides
        // the drawing helper of the same name.
        return "M" + At(0, 0) + Each(curves, i => $"C{At(i, 1 / 3.0)} {At(i + 1, -1 / 3.0)} {At(i + 1, 0)}");
    }

    /// <summary>
    /// The brim is stroked after the cloth to cover its lower edge, and the bobble at 311 126
    /// covers the end of the tip.
    /// </summary>
    static string Nightcap =>
        Shaded("M196 126C196 84 236 62 272 72C300 80 312 100 310 122C300 110 292 106 284 104L290 122z", Sky.Base, -5, -3) + Line("M206 100q36 -18 74 -8M232 78q22 -2 40 4", Cream0, 6, "opacity='.7'")
        + Line("M196 128Q242 104 290 122", Cream0, 14) + Circle(311, 126, 11, Cream0);

    /// <summary>The tortoise is wound up too, though it doesn't show.</summary>
    static string Tortoise =>
        Shadow(0, 0, 34, 5) + WindingKey(4, -30, .42, 10, Honey.Base) + Line("M-14 -8V-3M16 -8V-3", "#B4D47A", 10) + Line("M-22 -12L-34 -20", "#B4D47A", 10) + Ellipse(-38, -22, 11, 9, "#B4D47A")
        + Circle(-41, -24, 2.2, Ink) + Line("M-46 -18q4 2 7 0", Leaf.Deep, 1.6) + Shaded("M-26 -9C-26 -42 28 -42 28 -9z", "#5DA35A", -4, -2)
        + Line("M-8 -32L-12 -20L-4 -10M10 -32L14 -20L6 -10M-12 -20H14", Leaf.Deep, 2.2) + Rect(-29, -12, 60, 6, 3, Cream3);

    /// <summary>The room is not open yet: an enormous coil, too wide for its sheet.</summary>
    static Room ClosedMainspring() => Sheeted("#33262E", "#66505A",
        "M112 352C108 300 118 200 160 168C196 142 296 142 332 168C374 200 384 300 380 352",
        "M160 168C196 142 296 142 332 168C300 186 192 186 160 168z",
        Line("M374 330C404 332 410 296 386 292M112 336C84 334 82 302 106 300", DarkBrass, 13) + Line("M374 328C402 330 408 296 386 292M112 334C86 332 84 302 106 300", "#C9A15C", 6));
}
