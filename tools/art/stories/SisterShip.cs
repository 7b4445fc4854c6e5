/*
 * Draws the And Mend as strings of SVG, joined from back to front, because what stands later in
 * the string covers what stands before it. Draw stacks tower, house and hull, asks Window for a
 * pane at each place in Windows, and lays Warmth on top when she is lit. StoryArt also writes lit
 * windows and Warmth as pictures of their own, so both must keep to the same coordinates as the
 * ship. The ink, rods and solids come from StoryArt.
 */
using static Art.StoryArt;

namespace Art;

/// <summary>The And Mend: narrow, upright, and without a patch. Her keel lies at y 0; she is about 760 wide and 1260 high.</summary>
static class SisterShip
{
    public const string Slate = "#5F7CA6", Trim = "#C9D6E8", Roof = "#3D4F7C";

    /// <summary>The middles of her twelve windows, from the lowest floor up.</summary>
    public static IEnumerable<(double x, double y)> Windows =>
        Enumerable.Range(0, 12).Select(i => ((i % 3 - 1) * 128.0, -478 - i / 3 * 128.0));

    /// <summary>Poses of the Echoes at lit windows, in turn: waving, cheering, lifting a cup.</summary>
    public const int Greetings = 3;

    /// <summary>
    /// The x of each porthole. The hull puts dark glass there and Warmth puts glowing glass over
    /// it, both at y -152, so a change here moves the two together.
    /// </summary>
    static readonly double[] portholes = [-190, -70, 50];

    /// <summary>
    /// Draws round 0, 0 and leaves the placing to the caller. In a lit window the number chooses
    /// the pose; in a dark one it only shifts the figure.
    /// </summary>
    public static string Window(int number, bool lit)
    {
        const string pane = "M-34 44V-16C-34 -56 34 -56 34 -16V44z";
        var (echo, hat) = lit ? ("#A5E9F7", "#4DB4DC") : ("#86A9D2", "#6F8FBE");
        var (glass, frame) = lit ? (Down("#FFD95E", "#F5953A"), Honey.Light) : (Down("#35335F", "#252149"), Trim);
        // Dark figures stand a little off the middle so that the rows don't look stamped. Numbers
        // 0 to 4 give -6, 0, 6, -3 and 3, and then the shifts repeat.
        var x = lit ? 0 : (number * 7 % 5 - 2) * 3;
        // The last arm takes every remainder that isn't 0 or 1. If Greetings grows without a new
        // case here, the added numbers lift a cup too.
        var arms = !lit ? "" : (number % Greetings) switch
        {
            0 => Line("M14 28L27 2", hat, 9),
            1 => Line("M14 28L27 4M-14 28L-27 4", hat, 9),
            _ => Line("M-14 30L-24 18", hat, 9) + Shape("M-33 4h16c0 16 -16 16 -16 0z", White),
        };
        var face = lit ? Line("M-9 4q3 -5 6 0M3 4q3 -5 6 0M-4 10q4 4 8 0", Ink, 2.2) : Circle(-5, 4, 1.9, "#2B2450") + Circle(5, 4, 1.9, "#2B2450");
        // The arms come first so that the body hides their roots, and the cap comes after the head
        // so that it sits on it.
        var figure = arms + Shape("M-21 46C-21 12 21 12 21 46z", hat) + Circle(0, 3, 16, echo) + face
            + Shape("M-16 -4C-16 -26 16 -26 16 -4z", hat) + Rect(-18, -8, 36, 7, 3.5, Lighter(hat, .35)) + Circle(0, -23, 5, echo);
        // The pane is painted twice. Its ink stroke of 20 reaches 10 beyond the outline and the
        // frame's 8 reaches 4, which leaves a contour of 6. The figure is clipped to the pane, and
        // the sill then covers the lower edge.
        return When(lit, Circle(0, 0, 92, Glow("#FFB040", .7)))
            + Shape(pane, Ink, $"stroke='{Ink}' stroke-width='20' stroke-linejoin='round'")
            + Shape(pane, glass, $"stroke='{frame}' stroke-width='8' stroke-linejoin='round'")
            + Clipped(pane, At(x, 0, 1, figure), lit ? "" : "opacity='.62'")
            + Rect(-46, 44, 92, 11, 4, Trim, $"stroke='{Ink}' stroke-width='5'");
    }

    /// <summary>The light that comes when all windows are lit: portholes, a string of lights, and smoke from a galley.</summary>
    public static string Warmth =>
        Each(portholes, x => Circle(x, -152, 70, Glow("#FFB040", .6)) + Circle(x, -152, 21, Down("#FFE07A", "#F5953A")))
        + Each([(0, 0, .5), (22, -52, .72), (64, -118, .95)], (puff, i) =>
            Styled($"opacity='{.85 - i * .2:0.##}'", At(154 + puff.Item1, -1076 + puff.Item2, puff.Item3, Night.Smoke)))
        + Garland(-232, -920, -330, -336) + Garland(232, -920, 368, -368);

    /// <summary>Coloured lamps on a slack line.</summary>
    public static string Garland(double x0, double y0, double x1, double y1, double slack = 70, int lamps = 8)
    {
        string[] colours = [Honey.Light, Berry.Light, Mint.Light, Sky.Light];
        // A quadratic curve passes halfway between the middle of its ends and its control point.
        // Doubling the slack here makes the line hang by just that much: for ends at y -920 and
        // -336 the control lies at -488, and the middle of the line at -558, 70 below -628.
        var (midX, midY) = ((x0 + x1) / 2, (y0 + y1) / 2 + 2 * slack);
        return Line($"M{x0} {y0}Q{midX} {midY} {x1} {y1}", Ink, 5) + Each(lamps, i =>
        {
            // The half step keeps lamps off the ends of the line: with eight of them t runs from
            // .0625 to .9375.
            var t = (i + .5) / lamps;
            // The same curve as the line's path, worked out at t, so the lamps hang on the line.
            // The first lamp of Garland(-232, -920, -330, -336) comes to -238, -867.
            double Along(double from, double by, double to) => Math.Round((1 - t) * (1 - t) * from + 2 * t * (1 - t) * by + t * t * to);
            return At(Along(x0, midX, x1), Along(y0, midY, y1), 1,
                Circle(0, 0, 44, Glow(colours[i % 4], .75)) + Circle(0, 0, 13, Ink) + Circle(0, 0, 10, colours[i % 4]) + Circle(-3, -3, 3.5, White));
        });
    }

    public static string Draw(bool lit = false)
    {
        const string house = "M-204 -930H204V-240H-204z", side = "M-330 -290C-340 -120 -240 0 -60 0H80C250 0 340 -130 372 -330C320 -276 260 -256 200 -256H-250z";
        // The mast's foot at y -1190 lies below the roof's peak at -1206, so the roof, painted
        // later, hides it.
        var tower =
            Rod("M0 -1190V-1262", Brass, 7, 10) + Solid("M4 -1258L58 -1242L4 -1226z", Trim, 9)
            + Solid("M-70 -1110H70V-960H-70z", Slate) + Solid("M-92 -1104L0 -1206L92 -1104z", Roof)
            + Circle(0, -1046, 51, Ink) + Circle(0, -1046, 44, Down(Cream0, lit ? Honey.Light : Cream2))
            + Each(12, i => Circle(Math.Cos(i * Math.PI / 6) * 35, -1046 + Math.Sin(i * Math.PI / 6) * 35, i % 3 == 0 ? 3.6 : 2, Ink))
            + Line("M0 -1076v30l-11 19", Ink, 7);
        // Three windows to a row and three poses would give each column a single pose. Adding i /
        // 3 moves every row on by one: the numbers 0 1 2, 4 5 6, 8 9 10 and 12 13 14 give the
        // poses 0 1 2, 1 2 0, 2 0 1 and 0 1 2. With four poses the first two rows would be alike.
        var home =
            Solid("M132 -1030H172V-940H132z", "#7E86A8", 12) + Solid(RoundBox(124, -1044, 56, 18, 5), Trim, 10)
            + Solid(house, Slate) + Clipped(house, Each(21, i => Line($"M-204 {-900 + i * 32}H204", Darker(Slate, .25), 3, "opacity='.55'")))
            + Rect(-204, -930, 16, 690, 0, Trim, "opacity='.8'") + Rect(188, -930, 16, 690, 0, Darker(Trim, .3), "opacity='.8'")
            + Solid("M-236 -924L-170 -986H170L236 -924z", Roof) + Each(7, i => Line($"M{-144 + i * 48} -980l{(i - 3) * 7} 50", Darker(Roof, .4), 4))
            + Each(Windows, (at, i) => At(at.x, at.y, 1, Window(lit ? i + i / 3 : i, lit)))
            + Solid("M-44 -256V-356C-44 -410 44 -410 44 -356V-256z", "#2C3C72", 12) + Circle(20, -326, 7, Brass) + Shape("M15 -324h10l3 22h-16z", Brass)
            + Rod("M-74 -392H-108V-382", Brass, 5, 8) + At(-108, -384, .46, Lamp);
        // Comes after the house because the deck at y -256 has to cover its lower edge at -240.
        // The last three of the 17 rivets climb by 7 each, to follow the rise of the side. Post 6
        // would stand at x 0, in front of the door, so it is left out, and the upper rail breaks
        // there too.
        var hull =
            Solid("M-318 -220C-392 -226 -410 -150 -392 -96C-372 -50 -330 -60 -284 -84z", Roof)
            + Solid(side, "#4C6894", 15) + Clipped(side,
                Shape("M-360 -70C-200 -30 220 -30 380 -120V20H-360z", Roof) + Line("M-360 -70C-200 -30 220 -30 380 -120", Trim, 9)
                + Line("M-350 -206C-160 -176 200 -176 370 -246M-350 -140C-160 -106 200 -106 370 -184", Darker(Slate, .4), 4)
                + Line("M-296 -230C-296 -170 -262 -104 -204 -66", White, 9, "opacity='.25'"))
            + Each(portholes, x => Circle(x, -152, 35, Ink) + Circle(x, -152, 30, Down(Trim, Darker(Trim, .3))) + Circle(x, -152, 22, "#252149")
                + Line($"M{x - 12} -156a13 13 0 0 1 10 -9", White, 4, "opacity='.4'"))
            + Each(17, i => Circle(-270 + i * 35, -228 - Math.Max(0, i - 13) * 7, 3.6, Trim, "opacity='.6'"))
            + At(206, -206, 1, Rod("M0 14V92M-20 32H20M-40 66C-32 104 32 104 40 66", Trim, 8, 9) + Circle(0, 6, 14, Ink) + Circle(0, 6, 8, "none", $"stroke='{Trim}' stroke-width='5'"), -6)
            + Each(13, i => i is 6 ? "" : Rod($"M{-246 + i * 41} -258v-40", Trim, 5, 8))
            + Rod("M-326 -332L-250 -300H-46M46 -300H200C260 -300 320 -322 368 -366", Trim, 8, 10)
            + Rod("M-334 -290L-250 -256H200C260 -256 320 -276 374 -332", Trim, 12, 13);
        return tower + home + hull + When(lit, Warmth);
    }
}
