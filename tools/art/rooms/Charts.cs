/*
 * Draws the chart room for a given level as SVG text. Charts hands level 0 to ClosedCharts and
 * otherwise fills one Room in a single initializer, choosing the machine from Spyglass, Globe,
 * PlanChest and GreatTelescope. The two telescopes share Telescope, which draws a tube lying along
 * the x axis for its caller to place and turn. StarWindow serves both the open and the closed
 * room. The Joke positions repeat coordinates inside the window and the machines, so those
 * drawings cannot be moved alone.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>The Chart Room grows from a spyglass on three legs to the great telescope, through which an owl studies the crew.</summary>
    static Room Charts(int level)
    {
        if (level == 0) return ClosedCharts();
        // Colours change at different levels: the trim turns brass at 3, the window frame at 4 and
        // the floor pale at 5.
        var (floor, trim) = (level >= 5 ? "#E8CFA0" : "#A87C68", level >= 3 ? Brass : "#9A82B8");
        var window = StarWindow(level >= 4 ? Brass : "#B08C78");
        // The window comes last in Wall so that it covers the level 5 wallpaper. Shelf books
        // alternate between heights 30 and 25, but their tops shift by the same 5, so all stand on
        // y 176. The rolled charts number level + 1 and fan evenly about 430,380: level 2 gives
        // -9, 0 and 9 degrees. The bin follows them to hide their lower ends. In Joke, 346,130 is
        // the free end of the window's constellation, 244,228 the globe's centre and 244,152 the
        // centre of PlanChest's rings.
        return new()
        {
            Wall = Shell("#2E2258", "#5C4690", floor, trim)
                + When(level >= 5, Wallpaper(Star(7, 3, 4), Honey.Light) + FloorChart) + window,
            Props = Shelf(8, 176, 70) + Each([Coral.Base, Lagoon.Base, Honey.Base, Mint.Base], (cover, i) => Rect(16 + i * 13, 146 + i % 2 * 5, 11, 30 - i % 2 * 5, 2, cover) + Rect(16 + i * 13, 158, 11, 4, 0, Cream1))
                + When(level >= 2, TeaRingChart(442, 196) + Shelf(8, 230, 70) + Each(3, i => Circle(26 + i * 17, 221, 8.5, Cream1) + Circle(26 + i * 17, 221, 3.4, Cream4)))
                + When(level >= 3, Rail(Ruler, SetSquare, Dividers))
                + Shadow(430, 366, 40) + Each(level + 1, i => Turned(i * 9 - level * 4.5, 430, 380, Rect(423, 268 + i % 2 * 14, 14, 70, 4, Cylinder(i % 3 == 1 ? Sky.Light : Cream1)) + Rect(423, 290 + i % 2 * 10, 14, 5, 0, Coral.Base)))
                + Shape("M398 318h64l-7 46h-50z", Cylinder("#B87A52")) + Rect(394, 314, 72, 9, 4, "#DDA874")
                + When(level >= 2, Each([Lagoon.Deep, Coral.Deep, Leaf.Deep], (cover, i) => Rect(14 + i * 4, 356 - i * 15, 56 - i * 6, 14, 3, cover) + Rect(20 + i * 4, 360 - i * 15, 50 - i * 6, 6, 0, Cream1))),
            Light = level < 3 ? Lamp(150, 70, Honey.Light, 170) : LampsOf(level, Sky.Base, Honey.Base, Cream1),
            Machine = level switch { 1 => Spyglass, 2 => Globe, 3 => PlanChest, _ => GreatTelescope(level >= 5) },
            Joke = level switch
            {
                1 => (346, 130, Circle(0, 0, 22, Glow(Honey.Light, .8)) + Shape(Star(12, 5), Honey.Light)),
                2 => (244, 228, Line("M0 -100V-112", Brass, 3) + Circle(0, -116, 9, Ball(Cream1))),
                3 => (244, 152, Each([(52.0, 20.0, 10.0, Lagoon.Base), (74, 150, 12, Coral.Base), (36, 260, 7, Mint.Base)], planet =>
                    Turned(planet.Item2, 0, 0, Line($"M0 0H{planet.Item1}", Brass, 3.4) + Circle(planet.Item1, 0, planet.Item3, Ball(planet.Item4)))) + Circle(0, 0, 21, Ball(Honey.Base))),
                _ => (406, 24, Line("M-24 0V112M24 0V112", Cream3, 2) + Line("M-28 114H28", "#C99266", 7) + At(0, 112, 1, Owl)),
            },
        };
    }

    static string StarWindow(string frame)
    {
        // The fixed seed gives the same stars on each call, so the closed and open rooms show one
        // sky. Every star draws three numbers in the order x, y, size; an extra draw in between
        // would shift all the stars after it.
        var random = new Random(21);
        // The frame is a solid arch, and the clipped sky laid over it leaves a border of 12 units
        // at the sides and 8 below. Stars are scattered over a plain rectangle, so the clip also
        // trims those outside the curve. The glazing bars come last, in front of the sky.
        return Shape("M84 218V150C84 4 396 4 396 150V218z", frame)
            + Clipped("M96 210V150C96 20 384 20 384 150V210z",
                Rect(90, 10, 300, 210, 0, Down("#120E36", "#3F2F86"))
                + Ellipse(240, 140, 200, 44, Glow("#8FA5FF", .6), "transform='rotate(-20 240 140)'")
                + Each(44, _ => Circle(96 + random.NextDouble() * 288, 36 + random.NextDouble() * 174, random.NextDouble() * 1.7 + .6, Cream0))
                + Line("M150 150L190 96L246 120L300 78L346 130", Sky.Light, 1.8, "opacity='.7' stroke-dasharray='3 5'")
                + Circle(190, 96, 3.4, Cream0)
                + Circle(246, 120, 3.4, Cream0)
                + Circle(300, 78, 4, Cream0))
            + Line("M240 40V212M96 150H384M144 74L336 74", frame, 4, "opacity='.9'");
    }

    /// <summary>
    /// Ticks sit 6.5 apart, alternately 4 and 7 long: the first at y 7, the sixth at 39.5, inside
    /// the length of 46. Like the other two tools it hangs down from y 0, as they are handed to
    /// Rail together.
    /// </summary>
    static string Ruler => Rect(-6, 0, 12, 46, 2, Honey.Light) + Each(6, i => Line($"M-5 {7 + i * 6.5}h{4 + i % 2 * 3}", DarkBrass, 1.4));
    /// <summary>
    /// The even-odd rule leaves the inner triangle open, whichever way round its points run.
    /// </summary>
    static string SetSquare => Shape("M-10 0L18 42H-10zM-4 20V36H7z", Lagoon.Light, "fill-rule='evenodd'");
    static string Dividers => Line("M-10 42L0 6L10 42M-6 26h12", Steel.Light, 3.4) + Circle(0, 6, 5.4, Brass);

    /// <summary>The ring is not tea.</summary>
    static string TeaRingChart(double x, double y) => At(x, y, 1,
        Rect(-30, -38, 60, 76, 3, Down(Cream1, Cream2)) + Shape("M-24 -30q16 -4 14 10t-14 8zM8 22q14 -10 16 2t-14 8z", Mint.Base, "opacity='.7'")
        + Circle(2, 0, 16, "none", $"stroke='{Cream4}' stroke-width='3'") + Circle(2, 0, 2.4, Coral.Base) + Circle(0, -35, 3.4, Coral.Base), 4);

    /// <summary>
    /// The compass is drawn round 0,0 because the squash happens before the move: a point 100 below
    /// the centre lands at 392 + 24 = 416, while one 100 to the right keeps its full distance. That
    /// lays it flat on the floor.
    /// </summary>
    static string FloorChart =>
        Each([(58.0, 396.0, 1.0), (420, 390, 1.2), (330, 410, .6)], isle => At(isle.Item1, isle.Item2, isle.Item3, Shape("M-40 0q6 -14 30 -10t38 -2q22 8 4 18t-40 4t-32 -10z", "#7FB88A")))
        + Ellipse(244, 384, 150, 26, "none", $"stroke='{Sky.Deep}' stroke-width='3' stroke-dasharray='9 7' opacity='.8'")
        + Styled("transform='translate(244 392) scale(1 .24)'", Shape(Star(80, 16, 4, -45), Brass) + Shape(Star(104, 20, 4), Coral.Deep));

    /// <summary>A tube along the x axis, its eyepiece at the left and its lens at the length given.</summary>
    static string Telescope(double length, double radius, string paint, string rings)
    {
        // from and to are fractions of the length, share a fraction of the radius, and the piece
        // is centred on the axis. For length 236 and radius 42, Part(0, .32, .62, paint) runs from
        // x 0 to about 75.5 and is about 52 high.
        string Part(double from, double to, double share, string colour) =>
            Rect(length * from, -radius * share, length * (to - from), radius * share * 2, 4, Down(Lighter(colour, .45), Darker(colour, .22)));
        // Neighbouring sections overlap by .02 of the length and the rings cover those joints, so
        // no gap shows at any size. Negative fractions put the eyepiece left of the origin. The
        // last ring follows the lens to hide its left half, leaving only the bulge in front.
        return Part(-.12, .05, .26, rings) + Part(-.15, -.1, .38, Hull7) + Part(0, .32, .62, paint) + Part(.3, .66, .82, paint) + Part(.64, .98, 1, paint)
            + Part(-.01, .04, .7, rings) + Part(.28, .33, .9, rings) + Part(.62, .67, 1.08, rings)
            + Ellipse(length, 0, radius * .36, radius, Down(Sky.Light, Sky.Base)) + Part(.92, 1, 1.14, rings)
            + Line($"M{length * .7} {-radius * .62}H{length * .88}M{length * .37} {-radius * .5}H{length * .57}", White, radius * .14, "opacity='.5'");
    }

    /// <summary>
    /// The ball is painted last because it hides where the legs and the tube meet.
    /// </summary>
    static string Spyglass =>
        Shadow(248, 366, 72, 11) + Line("M248 270L200 362M248 270L296 362M248 270L252 366", "#7A4C3C", 9) + Line("M247 270L199 360M247 270L295 360", "#C99266", 4) + Line("M222 324H276", DarkBrass, 4)
        + At(202, 276, 1, Telescope(112, 18, Coral.Base, Brass), -32) + Circle(248, 266, 10, Ball(Brass));

    /// <summary>
    /// Land and grid lines are clipped to a disc with the sea's own centre and radius, 244,228 and
    /// 78, so all must change together. The brass arm is drawn upright and then tilted 20 degrees
    /// about that centre.
    /// </summary>
    static string Globe =>
        Shadow(244, 366, 88, 12) + Shape("M186 364C196 340 230 348 232 314h24C258 348 292 340 302 364z", Cylinder("#B87A52")) + Ellipse(244, 326, 22, 8, Brass)
        + Circle(244, 228, 78, Ball(Sky.Base)) + Clipped(Disc(78, 244, 228),
            Shape("M176 190q22 -34 50 -22t4 30t-8 28t-26 6t-20 -42zM262 172q30 -8 46 16t-6 30t-26 -10t-14 -36zM236 256q20 -20 44 -6t6 34t-36 8t-14 -36z", "#8FD47A")
            + Line("M166 228q78 30 156 0M244 150q-44 78 0 156M244 150q48 78 0 156", Cream0, 1.6, "opacity='.45'") + Line("M208 200q20 46 52 62", Coral.Deep, 3, "stroke-dasharray='2 7'")
            + Shape("M290 150C320 220 290 290 200 306H330V150z", Ink, "opacity='.2'"))
        + Turned(20, 244, 228, Line("M244 138a90 90 0 0 1 0 180", DarkBrass, 11) + Line("M244 138a90 90 0 0 1 0 180", Brass, 6) + Circle(244, 140, 7, Honey.Light) + Circle(244, 316, 7, Honey.Light))
        + Circle(244, 228, 104, "none", $"stroke='{Brass}' stroke-width='2' stroke-dasharray='2 8' opacity='.8'");

    /// <summary>Every port of the night is in one of these drawers. The planets on top turn.</summary>
    static string PlanChest =>
        Shadow(244, 366, 116, 13) + Each([52.0, 74], radius => Circle(244, 152, radius, "none", $"stroke='{Brass}' stroke-width='2.4' opacity='.75'"))
        + Rect(238, 152, 12, 84, 3, Cylinder(Brass)) + Shape("M208 242q6 -20 36 -20t36 20z", Cylinder(Brass)) + Line("M158 350V362M330 350V362", "#7A4C3C", 14)
        + Shaded(RoundBox(144, 244, 200, 110, 8), Hull5, -9, -4) + Rect(136, 238, 216, 13, 5, "#DDA874")
        + Each(8, i => Rect(153 + i % 2 * 92, 257 + i / 2 * 23, 86, 19, 4, Down(Hull3, Hull5)) + Rect(184 + i % 2 * 92, 263 + i / 2 * 23, 24, 6, 3, Honey.Base))
        + Shape("M258 281h50v34q-12 10 -25 2t-25 4z", Down(Cream0, Cream2)) + Line("M266 292q14 16 32 8", Coral.Base, 2.4, "stroke-dasharray='2 5'");

    static string GreatTelescope(bool golden)
    {
        var (trim, paint, mood) = golden ? (Honey.Base, Iris.Base, Mood.Awake) : (Brass, Lagoon.Base, Mood.Glad);
        // The tube turns about its eyepiece at 160,268, so its lens ends near 351,129, close to
        // the owl's perch in Charts. Its stars sit inside the same At and turn with it, and the
        // crown repeats the -36 to lie along the tube. The stand comes after the tube and covers
        // its middle, and the face goes on top of the stand.
        return Shadow(244, 366, 118, 14)
            + When(golden, Each([-24.0, 38], turn => Turned(turn, 250, 206, Ellipse(250, 206, 124, 46, "none", $"stroke='{Honey.Base}' stroke-width='6'") + Circle(126, 206, 10, Ball(turn < 0 ? Coral.Base : Mint.Base)))))
            + At(252, 246, 1, Cog(50, 14, DarkBrass))
            + At(160, 268, 1, Telescope(236, 42, paint, trim) + Each([(110.0, 10.0), (176, 12), (196, -6), (40, 4)], at => At(at.Item1, at.Item2, 1, Shape(Star(8, 3.4), Cream0))), -36)
            + Shaded("M186 340C214 316 222 280 226 232a26 26 0 0 1 52 0C282 280 290 316 314 340z", Hull5, -9, -3, .3, Down(Hull3, Hull5)) + Circle(252, 232, 15, Ball(trim))
            + Face(250, 296, .95, mood) + Rect(152, 334, 190, 30, 9, Cylinder(Hull7)) + Rect(160, 330, 174, 8, 4, trim) + Rivets(170, 324, 351, trim, 7)
            + When(golden, At(276, 134, .5, Controls.Crown, -36));
    }

    /// <summary>The owl stands on 0,0 and leans over to look in at the wrong end.</summary>
    static string Owl => At(0, 0, 1,
        Line("M-7 -4V3M7 -4V3", Brass, 4) + Shaded("M-22 -26C-24 -40 -24 -50 -21 -60L-10 -52Q0 -55 10 -52L21 -60C24 -50 24 -40 22 -26C22 6 -22 6 -22 -26z", "#C98A56", -4, -3)
        + Ellipse(0, -15, 13, 12, Cream2) + Line("M-7 -19l3 3l3 -3M2 -13l3 3l3 -3", Cream4, 1.8)
        + Circle(-10, -38, 11.5, Cream0) + Circle(11, -38, 9, Cream0) + Circle(-10, -35, 6, Ink) + Circle(-12, -37, 2, White) + Line("M6 -37q5 4 10 0", Ink, 2.6) + Shape("M-3 -32h8l-4 8z", Brass), -20);

    /// <summary>The room is not open yet: the telescope is too tall for its sheet.</summary>
    static Room ClosedCharts()
    {
        var room = new Room();
        room.Wall += Shell("#251E4A", "#453A72", "#5E537F", "#5F5488") + StarWindow("#6A5F94");
        // The moonlight starts at y 214, within the window's lower frame, and widens from 240
        // units to 360 on the floor.
        room.Wall += Shape("M120 214L360 214L420 420L60 420z", Fade("#AEB8FF", .28, 0));
        // telescope under a sheet, boxes, a rolled rug
        room.Machine +=
            Line("M214 300L176 384M262 300L262 388M300 290L344 384", DarkBrass, 9)
            + Line("M214 300L176 384M262 300L262 388M300 290L344 384", Brass, 4)
            + At(322, 192, 1,
                Shape("M-30 -22L34 -38L44 6L-18 20z", Cylinder("#8C7BC4"))
                    + Shape("M30 -42L44 -45L56 8L42 12z", Cylinder(Brass))
                    + Shape("M46 -40C56 -36 62 -6 54 4z", Sky.Light));
        // The sheet has to follow the tripod and tube above. It ends near y 352, so the feet at
        // 384 and the tube's end still stick out. The pale last shape repeats the sheet's top
        // curve from 176,266 to 336,210.
        room.Machine +=
            Shadow(250, 370, 120, 14)
            + Shape(
                "M146 340C158 316 166 300 176 266C184 234 240 196 296 176C318 170 334 190 336 210C332 236 322 250 320 276C324 300 340 318 346 338C332 332 322 348 306 340C290 332 284 350 266 342C248 334 240 352 222 344C204 336 194 350 176 342C166 336 156 346 146 340z",
                Down("#D2CAE8", "#8A80B0"))
            + Line(
                "M194 262C190 290 184 316 182 336M232 226C232 270 228 304 226 336M284 196C286 244 276 300 274 334M314 250C310 286 312 312 314 334",
                "#6E6496",
                4,
                "opacity='.5'")
            + Shape("M176 266C184 234 240 196 296 176C318 170 334 190 336 210C310 204 256 224 226 250C206 264 188 272 176 266z", "#EAE4F6");
        // The upper crate's y of 324 is the lower one's 376 less its height of 52, so a new height
        // below moves the one above.
        room.Props +=
            Crate(40, 376, 66, 52, "#75688F")
            + Crate(54, 324, 46, 38, "#85789F")
            + Shape("M400 384h56v-40q-28 -14 -56 0z", "#6E6290")
            + Line("M404 350h48M404 362h48", "#8A7EAC", 3)
            + Web
            + Line("M474 24L430 26M474 24L440 70M458 25Q452 44 450 52", Cream0, 1.5, "opacity='.35'");
        return room;
    }
}
