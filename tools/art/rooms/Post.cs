/*
 * Builds a room of mail and tubes as strings of SVG markup, with a look for each level. Post
 * chooses and joins the layers, a separate drawer supplies each machine, and Letter, Parcel,
 * RubberStamp and Pigeon are small pieces that layers, machines and jokes reuse. Numbers are tied
 * across methods, since a joke has to meet an edge of its level's machine. ClosedPost stands
 * apart: it fills a Room step by step, and each += paints over what that layer holds already.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>The Post Room grows from a desk under one tube to the organ that plays parcels.</summary>
    static Room Post(int level)
    {
        // Past this line the level is taken to be 1 or more: the switches name 1, 2 and 3, and the
        // rest get the organ.
        if (level == 0) return ClosedPost();
        // The parcels at the right are a stack: the large one stands on 364 and is 46 high, so the
        // later ones stand on 318, side by side from 397 to 443 and from 445 to 467. The jokes fit
        // in the same way: the letter leaves the tube mouth at 286 206, the first pigeon stands on
        // the shelf's top at 152, the stamp's arm turns at the pillar box's right edge, 312, and
        // the last pigeon stands on 236, the upper edge of the organ's trim.
        return new()
        {
            Wall = Shell("#1C3A3E", "#3C7468", "#C9A27A", level >= 3 ? Brass : "#7FA890")
                + When(level >= 5, Wallpaper("M-9 -6h18l-9 7zM-9 -4l9 7l9 -7v10h-18z", Mint.Light))
                + PortholeOf(level, 414, 116, "#8FB0A0", 31, planet: level >= 3),
            Props = Shelf(22, 152, 120) + Parcel(48, 152, 38, 30, Kraft) + Parcel(86, 152, 28, 40, Sky.Light) + Letter(120, 139, .8, 72)
                + When(level >= 2, Shelf(22, 214, 120) + Each(4, i => Rect(32 + i % 2 * 3, 208 - i * 6, 40, 5, 2, i % 2 == 0 ? Cream0 : Cream2)) + BallOfString(96, 200) + Jar(118, 214, 15, 20, Iris.Base))
                + When(level >= 3, Rail(RubberStamp(Coral.Base), RubberStamp(Honey.Base), RubberStamp(Sky.Base)))
                + When(level >= 5, Rug(Coral))
                + Shadow(430, 366, 48) + Parcel(430, 364, 72, 46, Kraft)
                + When(level >= 2, Parcel(420, 318, 46, 34, Berry.Light) + Sack(36, 372, .86, Sky.Base) + Letter(40, 306, .6, -24))
                + When(level >= 3, Parcel(456, 318, 22, 54, Honey.Light)),
            Light = LampsOf(level, Coral.Base, Cream0, Sky.Base, Cream0),
            Machine = level switch { 1 => PostDesk, 2 => SortingShelf, 3 => PillarBox, _ => ParcelOrgan(level >= 5) },
            Joke = level switch
            {
                1 => (286, 206, Letter(0, 26, .8, 78)),
                2 => (292, 152, Pigeon(.7, cap: false)),
                3 => (312, 214, Line("M0 0L34 -10", DarkBrass, 9) + At(40, -18, 1.25, RubberStamp(Honey.Base)) + Circle(0, 0, 9, Brass) + Circle(0, 0, 3.4, DarkBrass)),
                _ => (346, 236, Pigeon(1, cap: true)),
            },
        };
    }

    /// <summary>
    /// Constants of the whole partial class, so their names must not clash with those of another
    /// room. The four machines share PostRed, and a change repaints them together.
    /// </summary>
    const string Kraft = "#D9A566", PostRed = "#E8564A";

    /// <summary>A letter about its middle, 40 wide.</summary>
    public static string Letter(double x, double y, double scale, double turn = 0, string paper = Cream0) =>
        At(x, y, scale, Rect(-20, -13, 40, 26, 3, paper) + Line("M-18 -11L0 3L18 -11", Darker(paper, .22), 2.4) + Circle(0, 3, 4.4, Coral.Base), turn);

    /// <summary>A parcel tied with string, standing on the middle of its base.</summary>
    static string Parcel(double x, double y, double width, double height, string paper) =>
        Rect(x - width / 2, y - height, width, height, 4, Darker(paper, .2)) + Rect(x - width / 2, y - height, width * .84, height, 4, Down(Lighter(paper, .2), paper))
        + Line($"M{x} {y - height + 1}V{y - 1}M{x - width / 2 + 1} {y - height / 2}h{width - 2}M{x} {y - height}c-14 -12 -14 4 0 0c14 -12 14 4 0 0", "#8A4A3C", 2.2);

    /// <summary>
    /// The radius is 14, so a ball on the shelf at y 214 is centred on 200. The last stroke is the
    /// loose end, which runs to 42 below the centre and so hangs past the shelf.
    /// </summary>
    static string BallOfString(double x, double y) =>
        Circle(x, y, 14, Ball(Cream3)) + Line($"M{x - 11} {y - 6}q12 0 20 14M{x - 5} {y - 12}q12 2 17 13M{x - 12} {y + 3}q8 0 13 9M{x + 8} {y + 12}q8 16 -2 30", Cream4, 1.8);

    /// <summary>
    /// Drawn downwards from the top of the knob, with the pad ending at 37. In the level 3 joke, at
    /// scale 1.25, the pad ends near y 242, just above the parcel whose top is at 246.
    /// </summary>
    static string RubberStamp(string handle) =>
        Rect(-3.5, 10, 7, 16, 2, Darker(handle, .2)) + Circle(0, 8, 8, Ball(handle)) + Rect(-14, 24, 28, 9, 3, "#C99266") + Rect(-12, 32, 24, 5, 2, Berry.Deep);

    /// <summary>The pigeon stands on 0,0 and looks left, at the work.</summary>
    static string Pigeon(double scale, bool cap) => At(0, 0, scale,
        Line("M-4 -8V0h-6M7 -8V0h-6", Coral.Base, 3) + Shape("M14 -26L38 -30L34 -16L16 -10z", "#7C7FB0")
        + Shaded("M-20 -26C-24 -36 -22 -54 -10 -54C2 -54 2 -42 6 -36C26 -34 26 -6 2 -6C-12 -6 -20 -14 -20 -26z", "#C3C6E8", -3, -3)
        + Shape("M-21 -34q12 6 26 -3l3 5q-14 10 -29 4z", Mint.Base) + Shape("M-2 -26C8 -32 22 -28 24 -20C16 -10 0 -12 -2 -26z", "#8F93C4")
        + Shape("M-20 -46l-10 4l10 3z", Brass) + Circle(-13, -44, 2.6, Ink)
        + When(cap, Shape("M-21 -51C-23 -66 3 -68 1 -51z", Sky.Deep) + Rect(-29, -53, 31, 5, 2.5, Hull9) + Circle(-13, -58, 2.6, Honey.Base)));

    /// <summary>
    /// The point x, y is the middle of the opening, 44 wide. The throat begins 22 higher, so a pipe
    /// above has to end at y - 22: in PostDesk the pipe stops at 184 for a mouth at 206.
    /// </summary>
    static string TubeMouth(double x, double y) =>
        Shape($"M{x - 10} {y - 22}h20q0 14 12 22h-44q12 -8 12 -22z", Cylinder(Brass)) + Ellipse(x, y, 22, 5, Darker(DarkBrass, .45)) + Rect(x - 13, y - 28, 26, 8, 3, Lighter(Brass));

    /// <summary>
    /// The pipe's two bends each shift it 15 to the left, from 316 to 286, where the mouth waits.
    /// Both letters are painted before the red tray, which hides their lower halves so that they
    /// stand in it. The parcel's base and the plate of the scales share y 238.
    /// </summary>
    static string PostDesk =>
        Shadow(246, 366, 84, 11) + Pipe("M316 24V104q0 16 -15 16t-15 16V184", Brass, 17) + Rect(304, 62, 24, 8, 3, DarkBrass) + TubeMouth(286, 206)
        + Line("M184 300L180 362M308 300L312 362", "#7A4C3C", 10) + Rect(176, 288, 140, 34, 6, Down("#B87A52", Wood))
        + Each([184.0, 250], x => Rect(x, 297, 58, 18, 4, "#C99266") + Circle(x + 29, 306, 3.4, Honey.Base)) + Rect(166, 278, 160, 13, 5, "#DDA874")
        + Letter(282, 262, .8, -10) + Letter(294, 263, .8, 14, Sky.Light) + Shape("M258 262h58l-6 17h-46z", PostRed) + Rect(255, 260, 64, 6, 3, Lighter(PostRed))
        + Shape("M186 278l6 -34h32l6 34z", Cylinder(Lagoon.Base)) + Gauge(208, 262, 9, 40, Coral.Base) + Rect(182, 238, 52, 6, 3, Brass) + Parcel(208, 238, 34, 24, Kraft);

    /// <summary>
    /// Twelve pigeonholes over three bins, fed by two pipes.
    /// </summary>
    static string SortingShelf
    {
        get
        {
            string[] papers = [Cream0, Sky.Light, Cream1, Berry.Light, Honey.Light];
            // Gives one hole with its contents, for i from 0 to 11. All variety comes from
            // arithmetic on i, so the shelf looks the same on each drawing.
            string Hole(int i)
            {
                // Four columns 40 apart and three rows 38 apart; i / 4 is a whole-number division
                // that gives the row. Hole 6 has column 2 and row 1, so it starts at 246 212.
                double x = 166 + i % 4 * 40, y = 174 + i / 4 * 38;
                // Holes 6 and 8 stay empty, and that test has to come first, as 8 % 5 is 3 as
                // well; hole 3 alone gets a parcel. The tilt cycles through -16, 0, 16, -8 and 8:
                // for i = 2, 14 % 5 = 4 and 4 * 8 - 16 = 16.
                return Rect(x, y, 35, 32, 4, "#4A2C34") + (i is 6 or 8 ? "" : i % 5 == 3 ? Parcel(x + 17, y + 32, 26, 19, Kraft) : Letter(x + 17, y + 21, .7, i * 7 % 5 * 8 - 16, papers[i % 5]));
            }
            // The pipes come first so that the cabinet covers their ends, and the holes come after
            // the cabinet or it would hide them. The lowest row ends at 250 + 32 = 282, clear of
            // the board at 290.
            return Shadow(244, 366, 108, 13) + Pipe("M190 156V120q0 -14 -14 -14t-14 -14V24", Brass, 15) + Pipe("M326 200h10q14 0 14 -14V24", Copper, 15)
                + Line("M166 340V362M322 340V362", "#7A4C3C", 12) + Shaded(RoundBox(156, 160, 176, 190, 8), "#B87A52", -8, -4) + Each(12, Hole)
                + Shape("M208 156C212 122 276 122 280 156z", PostRed) + Letter(244, 144, .6) + Rect(148, 152, 192, 13, 5, "#DDA874") + Rect(144, 290, 200, 12, 5, "#DDA874")
                + Each(3, i => Rect(166 + i * 53, 310, 48, 32, 5, i == 1 ? Sky.Base : PostRed) + Rect(180 + i * 53, 320, 20, 9, 2, Cream1));
        }
    }

    /// <summary>The pillar box reads the addresses itself, and stamps what it agrees with.</summary>
    static string PillarBox =>
        Shadow(256, 366, 120, 13) + Pipe("M244 110V24", Brass, 22) + Rect(228, 64, 32, 9, 4, DarkBrass)
        + Line("M326 286V362M376 286V362", Hull9, 8) + Rect(296, 272, 94, 16, 8, Hull9) + Each(4, i => Circle(322 + i * 20, 280, 5, Steel.Light)) + Parcel(354, 272, 42, 26, Kraft)
        + Rect(176, 136, 136, 204, 6, Cylinder(PostRed)) + Shape("M170 134C176 88 312 88 318 134z", Cylinder(PostRed)) + Rect(162, 128, 164, 16, 8, Cylinder(Darker(PostRed, .1)))
        + Rivets(176, 312, 136, Honey.Light, 9) + Face(240, 170, 1.15, Mood.Glad)
        + Rect(196, 200, 92, 24, 8, Brass) + Rect(202, 206, 80, 12, 5, Ink) + Letter(252, 220, .8, 10)
        + Rect(204, 246, 76, 62, 6, Brass) + Rect(209, 251, 66, 52, 4, Cream0) + Line("M218 263h48M218 276h30M218 289h40", Cream4, 4) + Circle(262, 279, 5, Sky.Base)
        + Rect(166, 326, 156, 38, 8, Cylinder(Hull7)) + Rect(166, 324, 156, 7, 3, Brass);

    /// <summary>
    /// The flag gives gold pipes and trim, an open-eyed face, a crown and three paper birds; the
    /// layout is the same without it.
    /// </summary>
    static string ParcelOrgan(bool golden)
    {
        string[] papers = [Berry.Light, Kraft, Sky.Light];
        // Draws pipe i of seven with what flies out of it. Pipe 3 is the middle one, so i - 3 is
        // the signed distance that sets place, height and tilt.
        string OrganPipe(int i)
        {
            // The middle pipe is tallest, with its top at 92 on x 244; each step outwards is 29
            // aside and 24 lower, so the outermost tops are at 164.
            double x = 244 + (i - 3) * 29, top = 92 + Math.Abs(i - 3) * 24;
            // Gold overrides the alternation of copper and steel.
            var metal = golden ? Honey.Base : i % 2 == 0 ? Copper : Steel.Light;
            // Even pipes throw parcels and pipes 1 and 5 throw letters, tilted away from the
            // middle. Pipe 3 throws nothing, which leaves its top free for the crown. Each pipe
            // ends at 244 whatever its top, so that the body, painted later, hides the lower ends.
            return (i % 2 == 0 ? At(x, top - 7, 1, Parcel(0, 0, 24, 20, papers[i / 2 % 3]), (i - 3) * 7) : i == 3 ? "" : Letter(x, top - 10, .6, (i - 3) * 34))
                + Rect(x - 13, top, 26, 244 - top, 3, Cylinder(metal)) + Rect(x - 15, top - 3, 30, 8, 4, Lighter(metal, .35))
                + Shape($"M{x - 7} {top + 58}v-9q7 -13 14 0v9z", Darker(metal, .7));
        }
        var (trim, mood) = golden ? (Honey.Base, Mood.Awake) : (Brass, Mood.Glad);
        // The buttons mirror each other about 244: 146, 163 and 180 on the left, 308, 325 and 342
        // on the right. A black key is centred on the gap between white keys i and i + 1; leaving
        // out 2, 6 and 9 gives the groups of two and three known from a piano.
        return Shadow(244, 366, 132, 15) + Each(7, OrganPipe)
            + Shaded("M128 356V240H150C180 240 190 206 244 206S308 240 338 240H360V356z", PostRed, -11, -5, .26, Down(Lighter(PostRed, .2), PostRed))
            + Line("M126 240H150C180 240 190 206 244 206S308 240 338 240H362", trim, 8) + Face(244, 246, 1.3, mood)
            + Each(6, i => Circle(i < 3 ? 146 + i * 17 : 257 + i * 17, 266, 6, Ball(i % 2 == 0 ? Cream1 : Sky.Base)))
            + Rect(118, 284, 252, 36, 7, Hull9) + Each(12, i => Rect(125 + i * 20, 288, 18, 27, 3, Cream0)) + Each([0, 1, 3, 4, 5, 7, 8, 10], i => Rect(138 + i * 20, 287, 12, 16, 2, Ink))
            + Rect(204, 328, 80, 18, 6, trim) + Rect(210, 333, 68, 8, 4, Ink) + Rect(120, 350, 248, 14, 6, Cylinder(Hull7)) + Rivets(134, 354, 357, trim, 9)
            + When(golden, CrownAt(244, 90, .5) + At(112, 112, 1, PaperBird, -12) + At(366, 176, .8, PaperBird, 10, mirrored: true) + At(188, 66, .7, PaperBird, 8));
    }

    /// <summary>
    /// Drawn about 0 0, so the organ can scale, turn and mirror it with At alone.
    /// </summary>
    public static string PaperBird =>
        Shape("M-4 0L-16 -24L8 -4z", Cream3) + Shape("M-24 -4L-2 10L14 2L18 -10L28 -6L18 -15L8 -4z", Cream0) + Shape("M-6 2L2 -26L10 0z", Cream1);

    /// <summary>The room is not open yet: a boxy thing under a sheet, a letter half out of it. A pigeon in a cap waits for somebody to sign.</summary>
    static Room ClosedPost()
    {
        var room = new Room();
        // The middle of the machine. Sheet, pipe and letter are measured from it and move
        // together, but the crates and the pigeon have fixed places and would stay behind.
        double mx = 244;
        // The pale beam starts across the porthole and fades towards the floor, so it comes after
        // the porthole. The lamp is hung unlit.
        room.Wall +=
            Shell("#2A2344", "#4D4570", "#6E6284", "#655A8C")
            + Porthole(410, 122, 36, "#8A7FB0", 31, false)
            + Shape("M374 140L430 100L360 336L176 336z", Fade("#C3CCFF", .3, 0))
            + Lamp(236, 84, Honey.Light, 120, false)
            + Web;
        // pigeon holes, all but one of them empty
        room.Props +=
            Rect(24, 96, 124, 124, 6, "#3A3160")
            + Each(12, i => Rect(30 + i % 4 * 29, 102 + i / 4 * 39, 25, 34, 3, "#2A2348"))
            + Rect(92, 156, 17, 18, 2, "#8E84AE", "transform='rotate(-8 100 165)'")
            + Line("M20 222H152", "#5F5488", 8);
        // The pipe's foot at y 160 meets the sheet's upper edge, which runs at 160 from 256 to
        // 340.
        room.Props += Line($"M{mx + 84} 160V60H{mx + 150}V24", "#5F5488", 26) + Line($"M{mx + 80} 160V62", "#7A6EA0", 6);
        // the sheet hangs over pipes and a keyboard
        room.Machine +=
            Shadow(mx, 366, 126, 15)
            + Shape(
                $"M{mx - 118} 352L{mx - 108} 274L{mx - 84} 262L{mx - 80} 186L{mx - 44} 178L{mx - 40} 152L{mx + 6} 146L{mx + 12} 160L{mx + 96} 160L{mx + 112} 352C{mx + 98} 342 {mx + 84} 360 {mx + 64} 350C{mx + 44} 342 {mx + 28} 360 {mx + 6} 350C{mx - 14} 342 {mx - 30} 360 {mx - 52} 350C{mx - 74} 342 {mx - 94} 360 {mx - 118} 352z",
                Down("#DED6F0", "#9A90BC"),
                "stroke-linejoin='round'")
            + Shape(
                $"M{mx - 80} 186L{mx - 44} 178L{mx - 40} 152L{mx + 6} 146L{mx + 12} 160L{mx + 96} 160L{mx + 88} 186C{mx + 40} 176 {mx - 20} 196 {mx - 80} 206z",
                "#F3EEFC")
            + Line(
                $"M{mx - 76} 206L{mx - 82} 270L{mx - 92} 338M{mx - 36} 196L{mx - 44} 340M{mx + 14} 186L{mx + 18} 340M{mx + 64} 184L{mx + 74} 340",
                "#75699C",
                4,
                "opacity='.5'");
        // The letter goes over the sheet, and then a fold is painted across its upper edge, which
        // makes it stick out from beneath. In any other order it would lie on top or vanish.
        room.Machine +=
            At(mx - 6, 296, 1, Rect(-34, -22, 68, 46, 5, Cream0) + Line("M-32 -18L0 6L32 -18", Cream3, 4) + Circle(0, 4, 8, Coral.Base), -13)
            + Shape($"M{mx - 48} 270C{mx - 20} 280 {mx + 14} 272 {mx + 38} 282L{mx + 40} 262C{mx + 10} 250 {mx - 24} 258 {mx - 46} 250z", "#B4AAD0");
        // The second crate stands on the first: 376 - 48 = 328. The third has its top at 366 - 42
        // = 324 and carries the pigeon.
        room.Props += Crate(30, 376, 62, 48, "#75688F")
            + Crate(46, 328, 44, 36, "#85789F")
            + Crate(396, 366, 58, 42, "#75688F")
            + Circle(410, 312, 40, Glow(Honey.Base, .5));
        // Placed at 424 322, about the middle of the crate below. The bird is drawn from 0 0
        // upwards, so scaling leaves its foot on the crate, and the cap comes after the head to
        // sit over it.
        room.Joke = (424, 322, At(0, 0, .72,
            Shape("M-16 0C-26 -20 -8 -34 6 -28C10 -40 26 -38 26 -26L36 -22L26 -18C26 -4 8 6 -16 0z", "#A79DC6")
                + Circle(18, -28, 2.6, Ink)
                + Shape("M2 -34C2 -46 28 -46 28 -34z", Coral.Base)
                + Rect(0, -36, 34, 5, 2, Coral.Deep)));
        return room;
    }
}
