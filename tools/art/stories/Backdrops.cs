/*
 * Draws the story's large backgrounds: the outdoor places in All, two rooms in LowRooms and the
 * shades in Veils, each a list of names with their art. The outdoor places are painted from far to
 * near and all end with Dusk. Outside supplies sky, moon and clouds for three of them, and Planks
 * the deck for two. The outdoor drawings use screen coordinates, in which the screen itself spans
 * 0 to 1080 and the art runs from Left to Right.
 */
using static Art.StoryArt;

namespace Art;

/// <summary>The places outside, in points of the screen. They reach beyond it on both sides, as the camera closes in on those at its edges.</summary>
static class Backdrops
{
    public const double Width = 1600, SisterSize = .96;
    const double BoardTop = 104;
    /// <summary>
    /// Comes to -260 and 1340, so 260 is spare on either side of the screen. The paths in Bow
    /// contain these two numbers as text and have to change along with Width.
    /// </summary>
    const double Left = (1080 - Width) / 2, Right = Left + Width;
    const string Wood = "#A8704E";

    /// <summary>
    /// The night adds two nearer banks, lower and darker, to the two in Outside. Both doors come
    /// from one method, so their pictures match in everything but the opening and its light.
    /// </summary>
    public static IEnumerable<(string name, string art)> All =>
        [("night", Outside(1290) + Bank(1570, "#4B3F74", 31) + Bank(1730, "#3A3160", 12) + Dusk), ("bow", Bow), ("sister", Sister), ("door", Door(open: false)), ("door-open", Door(open: true))];

    /// <summary>The two rooms without a level, whole. They are lower than the others, so they have a dark ceiling, and a floor as deep as everywhere.</summary>
    public static IEnumerable<(string name, string art)> LowRooms =>
    [
        ("front", Deeper(Rooms.Front.Wall + Rooms.Front.Props + Rooms.Front.Light, 178, 1.3) + Rooms.Lights(90, 390, 44, 34, 11)),
        ("front-dark", Deeper(Rooms.Front.Wall + Rooms.Front.Props, 178, 1.3) + Rooms.Lights(90, 390, 44, 34, 11) + Rect(0, 0, 480, 420, 0, "#141238", "opacity='.5'")),
        ("box", Deeper(Rooms.Box.Wall + Rooms.Box.Light, 346, 1.05, Rooms.Box.Props)),
    ];

    /// <param name="foot">Where the room's wall ends.</param>
    static string Deeper(string wall, double foot, double size, string things = "")
    {
        // The inner At moves the middle of the wall's foot to the origin and the outer one scales
        // it there and sets it on the floor line. The foot therefore meets the floor at any size:
        // with foot 178 and size 1.3 the wall's top lies 231.4 above it.
        string Placed(string art) => At(240, Rooms.FloorY, size, At(-240, -foot, 1, art));
        // Things follow the floor so that they can stand in front of it, while art passed as wall
        // is cut off at the foot. The last fade starts at the wall's scaled top and blends it into
        // the dark ceiling over 60.
        return Rect(0, 0, 480, 420, 0, Palette.Night) + Placed(Clipped($"M0 0H480V{foot}H0z", wall)) + Rooms.Floor("#9A6A5C") + Placed(things)
            + Rect(0, Rooms.FloorY - foot * size, 480, 60, 0, Fade(Palette.Night, 1, 0));
    }

    /// <summary>Shades as large as the screen: behind a room, before it, and over the game when somebody leans in.</summary>
    public static IEnumerable<(string name, string art)> Veils =>
    [
        ("dark", Rect(0, 0, 1080, 1920, 0, Palette.Night)), ("room-shade", RoomShade),
        ("lean-shade", Rect(0, 0, 1080, 1920, 0, Palette.Night, "opacity='.22'") + Ellipse(1000, 900, 760, 900, Glow(Palette.Night, .7))),
    ];

    /// <summary>A shade that pushes a room back behind those who stand in it.</summary>
    static string RoomShade =>
        Rect(0, 0, 1080, 1920, 0, "#1E2A66", "opacity='.4'") + Rect(0, 0, 1080, 520, 0, Fade(Palette.Night, .8, 0))
        + Rect(0, 1400, 1080, 520, 0, Fade(Palette.Night, 0, .5));

    /// <summary>
    /// Darkens towards the lower edge at 1920, and has to come last to reach the things in front as
    /// well.
    /// </summary>
    static string Dusk => Rect(Left, 1500, Width, 420, 0, Fade(Palette.Night, 0, .72));

    /// <summary>
    /// The seed sets the sky and the farther bank; the nearer one takes seed + 5 and lies 130
    /// lower, so that the two differ. Bow passes a moonY of -400, far above the screen's top.
    /// </summary>
    static string Outside(double clouds, int seed = 4, double moonX = 850, double moonY = 330, string low = "#6A4590") =>
        At(Left, 0, 1, Night.Sky(Width, 1920, seed, "#150F33", low)) + At(moonX, moonY, 1, Night.Moon)
        + Bank(clouds, "#7A63A0", seed) + Bank(clouds + 130, "#5E4E86", seed + 5);

    /// <summary>
    /// The scale, 1600 / 1080 or about 1.48, stretches a bank of screen width to the full one. The
    /// height goes to At and not to Night.Bank, where it would be scaled too.
    /// </summary>
    static string Bank(double y, string colour, int seed) => At(Left, y, Width / 1080, Night.Bank(0, colour, seed, 700, .7));

    /// <summary>A blank plate: a label writes the name on it.</summary>
    public static string NamePlate =>
        Solid(RoundBox(-176, -52, 352, 104, 14), Brass, 12, Down(Honey.Light, Brass))
        + Rect(-162, -39, 324, 78, 8, "none", $"stroke='{DarkBrass}' stroke-width='3' opacity='.7'")
        + Screws((x, y) => Circle(x, y, 8, DarkBrass) + Line($"M{x - 4} {y + 3}l8 -6", Honey.Light, 2.4));

    /// <summary>
    /// Sets the drawing it is given at four fixed places. The name plate and the empty place beside
    /// it in Bow both use it, so the holes sit just where screws would.
    /// </summary>
    static string Screws(Func<double, double, string> screw) => Each([(-150, -28), (150, -28), (-150, 28), (150, 28)], at => screw(at.Item1, at.Item2));

    /// <summary>Planks that run away from the viewer, towards a point.</summary>
    static string Planks(string outline, double x, double y, string colour) =>
        Shape(outline, Down(Lighter(colour, .12), Darker(colour, .2)))
        + Clipped(outline, Each(23, i => Line($"M{x} {y}L{x + (i - 11) * 190} 1920", Darker(colour, .5), 5, "opacity='.7'"))
            + Each(22, i => Line($"M{Towards(i, 0)}L{Towards(i, 1)}", Darker(colour, .5), 4, "opacity='.6'")));

    /// <summary>
    /// Returns one end of a joint between planks, as text for a path. Edge 0 and 1 are two
    /// neighbouring seams, and both ends get the same share, which keeps the joint level.
    /// </summary>
    static string Towards(int plank, int edge)
    {
        // The remainder scatters the joints from .62 to .95 of the way down, the same on every
        // run. Plank 1 gives 37 % 11 = 4 and thus .752.
        var share = .62 + plank * 37 % 11 * .033;
        // Plank 11 has share .62: its joint runs from 540 to 658 at height 1434. The point (540,
        // 640) and the step of 190 repeat those of the seams in Planks, so callers must pass that
        // same point for the joints to meet the seams.
        return $"{540 + (plank + edge - 11) * 190 * share:0} {640 + 1280 * share:0}";
    }

    static string Bow
    {
        get
        {
            const string deck = "M-260 1640C0 1500 340 1340 540 1300C740 1340 1080 1500 1340 1640V1920H-260z";
            // Painted twice, as the brass rail and as a thin highlight 6 higher.
            const string rail = "M-260 1370C0 1250 340 1130 540 1100C740 1130 1080 1250 1340 1370";
            // The board hangs high: heads and a bubble have their room below it.
            const string board = "M66 -50C380 -80 700 -80 1014 -50V100C700 76 380 76 66 100z";
            // The height of rail and deck at a distance from the middle.
            static string Post(int i)
            {
                // 0 for the middle post and 1 for the outermost on each side; it widens both the
                // gaps and the posts, as they come nearer.
                var away = Math.Abs(i - 6) / 6.0;
                var x = 540 + (i - 6) * (84 + away * 46);
                // Distance from the middle as a part of 800, half the full width. The outermost
                // posts stand 780 away, which gives .975.
                var far = Math.Abs(x - 540) / 800;
                // The two quadratics follow the curves of rail and deck. The last post runs from
                // 1372 to 1639, close to their ends at 1370 and 1640; if either curve changes,
                // these numbers must too.
                return Rod($"M{x:0} {1112 + 150 * far + 120 * far * far:0}V{1310 + 230 * far + 110 * far * far:0}", Hull5, 14 + away * 10);
            }
            // The planks hide the feet of the posts and the rail hides their tops, so both come
            // after them. The tall posts and the board, hung from BoardTop, lie over all that.
            return Outside(1090, 7, moonY: -400)
                + Each(13, Post) + Rod("M-260 1510C0 1380 340 1240 540 1206C740 1240 1080 1380 1340 1510", Hull5, 10)
                + Planks(deck, 540, 640, Wood) + Ellipse(620, 1420, 420, 130, Glow(Honey.Base, .5))
                + Rod("M-260 1640C0 1500 340 1340 540 1300C740 1340 1080 1500 1340 1640", Hull7, 26)
                + Rod(rail, Brass, 24) + Line(rail, Honey.Light, 6, "transform='translate(0 -6)'") + Solid(Disc(26, 540, 1092), Brass)
                + Each([44, 1036], x => Rod($"M{x} {BoardTop - 30}V1560", Hull7, 34) + Line($"M{x - 8} {BoardTop}V1540", Hull3, 6, "opacity='.5'")
                    + Solid(Disc(30, x, BoardTop - 44), Brass) + Solid(RoundBox(x - 44, 1540, 88, 40, 12), Hull5))
                + At(0, BoardTop + 50, 1, Solid(board, Hull5, 16) + Line("M84 -32C380 -60 700 -60 996 -32", Hull3, 5, "opacity='.7'"))
                + At(346, BoardTop + 60, 1, NamePlate, -1.5)
                + At(734, BoardTop + 60, 1, Rect(-176, -52, 352, 104, 14, Hull3, "opacity='.3'") + Screws((x, y) => Circle(x, y + 2, 10, Hull3) + Circle(x, y, 9, Ink)), 1.5)
                + Dusk;
        }
    }

    /// <summary>
    /// The bank at 1340 is painted after the ship, whose origin is at 1400, so that clouds lap over
    /// it. Our own rail and deck then lie in front of both.
    /// </summary>
    static string Sister =>
        Outside(1120, 11, 930, 300, "#47508F") + Ellipse(540, 800, 620, 720, Glow("#8FA8D8", .3))
        + At(540, 1400, SisterSize, SisterShip.Draw()) + Bank(1340, "#5A5A92", 21)
        + Each(11, i => Rod($"M{-210 + i * 150} 1440V1620", Hull5, 22)) + Rod($"M{Left} 1530H{Right}", Hull5, 12)
        + Planks($"M{Left} 1620H{Right}V1920H{Left}z", 540, 640, Wood) + Rod($"M{Left} 1620H{Right}", Hull7, 26)
        + Rod($"M{Left} 1436H{Right}", Brass, 26) + Line($"M{Left} 1429H{Right}", Honey.Light, 6) + Dusk;

    static string Door(bool open)
    {
        // The leaf is inset by 36 at either side and shares the frame's foot at 1500. Shut and
        // Hall receive this same outline, so either one fills the opening exactly.
        const string frame = "M268 1500V600C268 290 812 290 812 600V1500z", leaf = "M304 1500V604C304 336 776 336 776 604V1500z";
        const string plank = "M-60 1610H1140L1460 1920H-380z", wall = "#4F6A94";
        // The order matters at the foot of the door: the step covers the frame's lower edge, the
        // plank lies over the step, and the light from an open door falls over both.
        return Rect(Left, 0, Width, 1920, 0, Down(Darker(wall, .55), wall))
            + Each(18, i => Rect(Left, 30 + i * 86, Width, 12, 0, Ink, "opacity='.28'") + Rect(Left, 42 + i * 86, Width, 5, 0, SisterShip.Trim, "opacity='.12'"))
            + Each([-70, 1200], (x, i) => At(x, 860, 2.7, SisterShip.Window(i, lit: false)))
            + Rect(Left, 1540, Width, 380, 0, Down("#2E3860", Palette.Night)) + Rod($"M{Left} 1540H{Right}", SisterShip.Trim, 18)
            + Solid(frame, SisterShip.Trim, 16) + Shape(leaf, Ink, $"stroke='{Ink}' stroke-width='14'") + (open ? Hall(leaf) : Shut(leaf))
            + Rod("M250 466H144V502", Brass, 11) + At(144, 502, 1.15, Lamp)
            + Solid(RoundBox(232, 1500, 616, 104, 14), "#D8DCE6", 16, Down(White, "#C4CADA")) + Line("M262 1524H560", White, 9)
            + Shape(plank, Down(Lighter(Wood, .12), Darker(Wood, .2)), $"stroke='{Ink}' stroke-width='12' stroke-linejoin='round'")
            + Clipped(plank, Each([1650, 1704, 1772, 1856], y => Line($"M-380 {y}H1460", Darker(Wood, .5), 7)))
            + When(open, Shape("M304 1500H776L1060 1920H20z", Fade(Honey.Light, .55, 0)))
            + Rect(Left, 0, Width, 420, 0, Fade(Palette.Night, .7, 0)) + Dusk;
    }

    static string Shut(string outline)
    {
        const string blue = "#2C3C78", keyhole = "M-20 6A38 38 0 1 1 20 6L34 88H-34z";
        // The lighter panel is offset by 12 but only 18 smaller, which leaves a dark edge of 12 at
        // the left and top and 6 at the right and bottom, so the field looks sunken.
        static string Field(double x, double y, double height) =>
            Rect(x, y, 168, height, 12, Darker(blue, .25)) + Rect(x + 12, y + 12, 150, height - 18, 8, Lighter(blue, .07));
        // The fields mirror each other about 540, with 26 from the middle to each.
        return Shaded(outline, blue, -18, -6, .3, Down(Lighter(blue, .12), blue))
            + Field(346, 1000, 190) + Field(566, 1000, 190) + Field(346, 1230, 220) + Field(566, 1230, 220)
            + Line("M340 900V610C340 520 400 452 470 436", White, 9, "opacity='.16'")
            + At(540, 552, .85, Solid("M-76 -30C-76 -128 76 -128 76 -30L66 108C66 140 -66 140 -66 108z", Brass, 14, Down(Honey.Light, Brass))
                + At(0, -14, 1, Shape(keyhole, Ink)) + Line("M-56 -44C-52 -70 -36 -84 -18 -88", White, 7, "opacity='.7'"))
            + Solid(Disc(24, 724, 940), Brass, 12, Ball(Brass));
    }

    /// <summary>
    /// The hall is clipped to the doorway, but the opened leaf is added outside the clip so that
    /// its contour stays whole. It repeats the blue of Shut and has its knob at the same height,
    /// 940. The clock's marks stand 30 degrees apart on a radius of 45, every third one larger; i =
    /// 3 falls at (560, 705).
    /// </summary>
    static string Hall(string outline) => Clipped(outline,
        Rect(300, 380, 480, 1120, 0, Down("#F7C777", "#E08A52")) + Each(8, i => Rect(322 + i * 60, 380, 22, 900, 0, Cream0, "opacity='.2'"))
        + Rect(300, 1280, 480, 220, 0, Down("#A8604A", "#C9825A")) + Rect(300, 1262, 480, 22, 0, Cream1) + Shape("M490 1284H630L720 1500H400z", "#B9485E")
        + Circle(560, 700, 380, Glow("#FFF3C4", .9))
        + Solid("M492 1290V1180H506V760H486V610C486 520 634 520 634 610V760H614V1180H628V1290z", "#8A5040", 12)
        + Circle(560, 660, 62, Ink) + Circle(560, 660, 55, Down(Cream0, Cream2)) + Line("M560 620v40l-14 24", Ink, 8)
        + Each(12, i => Circle(560 + Math.Cos(i * Math.PI / 6) * 45, 660 + Math.Sin(i * Math.PI / 6) * 45, i % 3 == 0 ? 4 : 2.4, Ink))
        + Rect(528, 800, 64, 330, 28, Darker("#8A5040", .5)) + Line("M560 804L566 1050", Brass, 7) + Circle(566, 1066, 22, Ball(Brass)))
        + Solid("M304 1500V604C304 520 340 470 392 470V1440z", "#2C3C78", 10) + Solid(Disc(14, 378, 940), Brass, 8);
}
