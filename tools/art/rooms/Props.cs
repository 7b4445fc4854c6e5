/*
 * Supplies furniture and fittings as strings of SVG markup for the rooms to join into their
 * layers. Each method works from its arguments and fixed colours, usually taking one colour and
 * deriving shade and highlight from it with Darker and Lighter. Pieces are painted from back to
 * front, so the order of the joined parts matters. What x and y mean differs: Jar and Crate take
 * the left edge and the base, Shelf its left end and top, Lamp and Gauge a middle.
 */
namespace Art;

/// <summary>Things that stand and hang in several rooms.</summary>
static partial class Rooms
{
    /// <summary>
    /// Shelf derives its board and brackets from this tone.
    /// </summary>
    public static string Wood => "#9A6A4E";

    /// <summary>
    /// The cord runs from the top of the picture, y 0, down into the shade, so y sets how low the
    /// lamp hangs.
    /// </summary>
    public static string Lamp(double x, double y, string colour, double r = 150, bool on = true)
    {
        var art = Line($"M{x} 0V{y - 18}", Ink, 4);
        // The cone of light goes in before the shade, which then covers its upper end. It reaches
        // 30 past FloorY and spreads r * .8 to each side, 120 for the default 150.
        if (on)
            art +=
                Shape($"M{x - 16} {y}L{x + 16} {y}L{x + r * .8} {FloorY + 30}L{x - r * .8} {FloorY + 30}z", Fade(colour, .34, 0))
                + Circle(x, y + 4, r, Glow(colour, .5));
        return art
            + Shape(
                $"M{x - 8} {y - 22}h16C{x + 10} {y - 12} {x + 30} {y - 8} {x + 32} {y + 4}H{x - 32}C{x - 30} {y - 8} {x - 10} {y - 12} {x - 8} {y - 22}z",
                Down(Hull3, Hull5))
            + Ellipse(x, y + 5, 26, 6, on ? Honey.Light : Plum5)
            + When(on, Ellipse(x, y + 8, 13, 8, "#FFFBEA"));
    }

    /// <summary>A window onto the night. The seed gives each room stars of its own.</summary>
    public static string Porthole(double x, double y, double r, string rim, int seed = 1, bool planet = true)
    {
        // A fixed seed repeats the same numbers, so a room keeps its stars each time it is drawn.
        var random = new Random(seed);
        // Each star takes three numbers, for x, y and a radius from .7 to 2.2; another draw in
        // between would move the stars after it. They are spread over a square, and the clipping
        // below cuts off its corners.
        var view = Circle(x, y, r, Down("#1A1440", "#3D2F7E"))
            + Ellipse(x - r * .4, y + r * .1, r * 1.1, r * .35, Glow("#A07BFF", .5), $"transform='rotate(-24 {x} {y})'")
            + Each(14, _ => Circle(x + (random.NextDouble() * 2 - 1) * r, y + (random.NextDouble() * 2 - 1) * r, random.NextDouble() * 1.5 + .7, Cream0));
        // The planet reaches past the edge of the glass, about .58 + .5 = 1.08 of r from the
        // centre, and relies on the clipping too.
        if (planet)
            view += Circle(x + r * .42, y + r * .4, r * .5, Ball("#F59A77"))
                + Ellipse(x + r * .42, y + r * .4, r * .82, r * .16, "none", $"stroke='{Cream2}' stroke-width='3' transform='rotate(-18 {x + r * .42} {y + r * .4})'");
        // The sheen comes last in the view, to lie over stars and planet.
        view += Shape($"M{x - r * .8} {y - r * .1}L{x - r * .1} {y - r * .9}L{x + r * .2} {y - r * .9}L{x - r * .8} {y + r * .3}z", White, "opacity='.13'");
        // Only the view is clipped to r; the rim reaches r + 13. The six bolts sit at r + 7, on
        // the rim between r + 3 and its outer edge.
        return Circle(x, y, r + 13, Darker(rim, .35)) + Circle(x - 1, y - 2, r + 11, Down(Lighter(rim, .35), rim)) + Circle(x, y, r + 3, Darker(rim, .55))
            + Clipped(Disc(r, x, y), view)
            + Each(6, i => Circle(x + Math.Cos(i * Math.PI / 3 + .5) * (r + 7), y + Math.Sin(i * Math.PI / 3 + .5) * (r + 7), 2.4, Darker(rim, .5)));
    }

    /// <summary>
    /// Strokes one path three times: a dark edge showing 1.5 on each side, the colour, and a thin
    /// highlight moved up and left by a fifth of the width.
    /// </summary>
    public static string Pipe(string d, string colour, double w = 14) =>
        Line(d, Darker(colour, .45), w + 3)
        + Line(d, colour, w)
        + Line(d, Lighter(colour, .45), w * .22, $"transform='translate({-w * .2} {-w * .2})' opacity='.8'");

    /// <summary>
    /// The needle is drawn straight up and then turned by a degrees, so 0 points up. The casing
    /// adds 4 to r: a gauge of 11 takes up 15.
    /// </summary>
    public static string Gauge(double x, double y, double r, double a, string colour) =>
        Circle(x, y, r + 4, Darker(DarkBrass, .2))
        + Circle(x, y, r + 2, Brass)
        + Circle(x, y, r - 1, Cream1)
        + Line($"M{x - r * .62} {y + r * .2}A{r * .66} {r * .66} 0 0 1 {x + r * .62} {y + r * .2}", colour, r * .2)
        + Turned(a, x, y, Line($"M{x} {y}V{y - r * .68}", Ink, r * .14))
        + Circle(x, y, r * .16, Ink);

    /// <summary>
    /// The lid rises 6 above h, so a jar of 24 on a shelf at 152 reaches up to 122. The glint is h
    /// - 11 long, so h has to be more than 11.
    /// </summary>
    public static string Jar(double x, double y, double w, double h, string colour) =>
        Rect(x, y - h, w, h, 4, Darker(colour, .15))
        + Rect(x, y - h, w * .62, h, 4, colour)
        + Rect(x + w * .14, y - h + 5, w * .14, h - 11, 2, White, "opacity='.5'")
        + Rect(x - 1.5, y - h - 6, w + 3, 8, 3, Cream2);

    /// <summary>
    /// Things stand on the shelf by using its y as their base. The brackets take 22 at each end, so
    /// w should be at least 44.
    /// </summary>
    public static string Shelf(double x, double y, double w) =>
        Rect(x, y, w, 8, 3, Lighter(Wood, .18))
        + Rect(x, y + 5, w, 5, 2, Darker(Wood, .3))
        + Shape($"M{x + 10} {y + 9}l0 16l12 -16z", Darker(Wood, .35))
        + Shape($"M{x + w - 10} {y + 9}l0 16l-12 -16z", Darker(Wood, .35));

    /// <summary>
    /// Here art is the scale. The pot's base is at 0, so the plant stands on x, y, and the pot is
    /// painted after the leaves to hide their stems.
    /// </summary>
    public static string Plant(double x, double y, double art, string pot = "#E0805A", string leaf = "#5DB35A") =>
        At(x, y, art,
            Shape(
                "M-3 -26C-30 -34 -40 -58 -34 -76C-16 -70 -4 -52 0 -30C-6 -60 2 -88 16 -98C28 -80 20 -50 4 -28C16 -50 34 -60 48 -58C46 -40 26 -28 6 -24z",
                Darker(leaf, .15))
                + Shape(
                    "M-3 -26C-24 -34 -36 -56 -34 -76C-20 -66 -8 -48 -2 -28zM4 -28C6 -56 10 -80 16 -98C2 -84 -2 -56 0 -30zM8 -26C20 -46 34 -56 48 -58C30 -50 16 -38 10 -25z",
                    leaf)
                + Line("M-28 -64L-2 -28M14 -86L3 -30M40 -54L7 -27", Lighter(leaf, .4), 1.8)
                + Shape("M-20 -28h42l-5 28h-32z", Cylinder(pot))
                + Rect(-23, -33, 48, 10, 4, Lighter(pot, .2)));

    /// <summary>
    /// The front covers .84 of the width, and the darker strip left at the right reads as the side.
    /// </summary>
    public static string Crate(double x, double y, double w, double h, string colour) =>
        Rect(x, y - h, w, h, 5, Darker(colour, .12))
        + Rect(x, y - h, w * .84, h, 5, colour)
        + Line($"M{x + 5} {y - h * .5}H{x + w - 5}", Darker(colour, .35), 3)
        + Rect(x, y - h, w, 8, 4, Lighter(colour, .25))
        + Rect(x, y - 8, w, 8, 4, Darker(colour, .28))
        + Rect(x + w * .32, y - h * .72, w * .3, h * .18, 3, Cream1);

    /// <summary>
    /// Needs at least one colour, as the flags take theirs by a remainder of the list's length.
    /// </summary>
    public static string Bunting(double x0, double x1, double y, double sag, params string[] colours)
    {
        // A quadratic curve passes halfway between its chord and its control point, so the control
        // point at sag * 2 makes the string hang by sag.
        var art = Line($"M{x0} {y}Q{(x0 + x1) / 2} {y + sag * 2} {x1} {y}", Cream2, 2.4);
        int n = 9;
        for (int i = 0; i < n; i++)
        {
            // Takes the middle of each ninth, so no flag sits on an end. The height follows the
            // string's own curve: flag 4 has t = .5 and hangs at y + sag.
            double t = (i + .5) / n,
                x = x0 + (x1 - x0) * t,
                yy = y + sag * 4 * t * (1 - t);
            var colour = colours[i % colours.Length];
            // Both shapes end in the same tip, at x and yy + 20, so the darker one reads as a
            // fold.
            art += Shape($"M{x - 11} {yy - 1}h22l-11 21z", colour) + Shape($"M{x + 3} {yy - 1}h8l-11 21z", Darker(colour, .16));
        }
        return art;
    }

    public static string Lights(double x0, double x1, double y, double sag, int n = 9)
    {
        var art = Line($"M{x0} {y}Q{(x0 + x1) / 2} {y + sag * 2} {x1} {y}", Ink, 2.6);
        // The 4 in the loop below is the length of this list, so the two have to change together.
        string[] colours = { Honey.Light, Berry.Light, Mint.Light, Sky.Light };
        for (int i = 0; i < n; i++)
        {
            // Follows the wire as in Bunting, with 6 added so that the bulbs hang beneath it.
            double t = (i + .5) / n,
                x = x0 + (x1 - x0) * t,
                yy = y + sag * 4 * t * (1 - t) + 6;
            art += Circle(x, yy, 16, Glow(colours[i % 4], .7)) + Circle(x, yy, 4.4, colours[i % 4]) + Circle(x - 1, yy - 1, 1.6, White);
        }
        return art;
    }

    /// <summary>
    /// Lies on y with its head to the left unless flip mirrors it. The tail is painted first, so
    /// the body covers its root.
    /// </summary>
    static string SleepingCat(double x, double y, double art, string colour = "#F0A253", bool flip = false) =>
        At(x, y, art,
            Line("M26 -8C52 -4 52 -34 38 -36", Darker(colour, .12), 9)
                + Shape("M-30 0C-36 -34 -6 -44 12 -36C34 -30 36 -8 32 0z", colour)
                + Shape("M10 -36C34 -30 36 -8 32 0h-14C22 -14 20 -28 10 -36z", Darker(colour, .18))
                + Shape(
                    "M-46 -30C-52 -52 -46 -58 -46 -58L-34 -50Q-26 -53 -18 -50L-7 -57C-6 -48 -4 -38 -8 -28C-12 -14 -40 -14 -46 -30z",
                    Lighter(colour, .08))
                + Line("M-36 -34q4 4 8 0M-21 -34q4 4 8 0", Ink, 2.6)
                + Shape("M-27 -28h5l-2.5 3z", Berry.Base)
                + Line("M-4 -38q6 6 4 14M8 -39q7 8 5 16", Darker(colour, .3), 4),
            0,
            flip);

    /// <summary>
    /// The opacity is strength + .2, so the default gives .75. The puffs grow wider and fainter as
    /// they rise.
    /// </summary>
    public static string Steam(double x, double y, double scale, double strength = .55) =>
        Styled($"opacity='{strength + .2}'", At(x, y, scale,
            Ellipse(0, -8, 26, 20, Glow(Cream0, .8))
            + Ellipse(12, -36, 30, 24, Glow(Cream0, .7))
            + Ellipse(-8, -66, 34, 26, Glow(Cream0, .55))
            + Ellipse(10, -98, 38, 28, Glow(Cream0, .35))
            + Line("M-6 -4C-22 -20 12 -34 -2 -54C-12 -70 8 -80 4 -94", Cream0, 7, "opacity='.5'")));

    /// <summary>
    /// Both ends get a rivet, so n rivets have n - 1 gaps: 8 from 146 to 342 lie 28 apart. Pass 2
    /// or more, since a single one would divide 0 by 0.
    /// </summary>
    public static string Rivets(double x0, double x1, double y, string colour, int n)
    {
        var art = "";
        for (int i = 0; i < n; i++)
            art += Circle(x0 + (x1 - x0) * i / (n - 1), y, 2.6, colour);
        return art;
    }

    /// <summary>Nobody has dusted here.</summary>
    public static string Web =>
        Line("M0 30L58 30M0 30L44 66M0 30L6 84M36 30Q34 46 27 52Q14 58 4 62M52 30Q48 52 36 60Q20 72 5 78", Cream0, 1.6, "opacity='.35'");

    /// <summary>
    /// Callers join it before the thing that stands on it.
    /// </summary>
    public static string Shadow(double x, double y, double radiusX, double radiusY = 9) => Ellipse(x, y, radiusX, radiusY, Ink, "opacity='.35'");

    /// <summary>
    /// The art belongs to Controls, so a change there also shows on the golden coil and organ.
    /// </summary>
    public static string CrownAt(double x, double y, double scale) => At(x, y, scale, Controls.Crown);
}
