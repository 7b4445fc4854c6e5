/*
 * Draws the pieces of a night sky as SVG strings: the sky with its stars, a moon, clouds, smoke
 * and a bank of cloud. Sky and Bank scatter their shapes with a Random made from a seed in the
 * call, so equal arguments give an equal picture from one run to the next on the same runtime. The
 * others are fixed drawings about 0,0, and none of them keeps any state.
 */
namespace Art;

/// <summary>The sky that the ship sails through.</summary>
static class Night
{
    public static string Sky(double width, double height, int seed = 4, string top = "#150F33", string bottom = "#5A3F86")
    {
        var random = new Random(seed);
        var art =
            Rect(0, 0, width, height, 0, Down(top, bottom))
            + Ellipse(width * .2, height * .34, width * .8, height * .12, Glow("#7A6BE0", .38), $"transform='rotate(-18 {width * .2} {height * .34})'")
            + Ellipse(width * .8, height * .62, width * .7, height * .1, Glow("#E06AA8", .3), $"transform='rotate(-14 {width * .8} {height * .62})'");
        // One star for each 16000 square units: 1080 by 1000 gives 67.5, and as i starts at 0 that
        // makes 68.
        for (int i = 0; i < width * height / 16000; i++)
        {
            // Each star takes three numbers in this order. One more draw, or another order, would
            // move the stars that follow. The factor .86 keeps the lowest part of the sky empty.
            double x = random.NextDouble() * width,
                y = random.NextDouble() * height * .86,
                r = random.NextDouble();
            // About 7 in 100 become large stars. The same r sets size and strength of the others,
            // so small ones are also faint: radius 1.2 at opacity .35, up to about 3.2 at .91.
            art +=
                r > .93
                    ? Shape(Star(13, 3.4, 4), Cream0, $"transform='translate({x:0} {y:0})' opacity='.9'")
                    : Circle(Math.Round(x), Math.Round(y), Math.Round(1.2 + r * 2.2, 1), Cream0, $"opacity='{.35 + r * .6:0.##}'");
        }
        return art;
    }

    public static string Moon =>
        Circle(0, 0, 210, Glow("#FFE9B0", .5)) + Circle(0, 0, 86, Down("#FFF6DA", "#F2CB8A"))
        + Each([(-22, -24, 13), (27, 16, 19), (-9, 42, 8)], crater => Circle(crater.Item1, crater.Item2, crater.Item3, "#E3BE89", "opacity='.7'"));

    /// <summary>
    /// Ship.Washing holds a copy of this outline, which a change here doesn't reach.
    /// </summary>
    public static string Cloud(string colour) => Shape("M-90 20C-130 20 -134 -22 -98 -28C-96 -62 -46 -72 -28 -46C-8 -76 48 -70 52 -34C92 -44 116 8 78 20z", colour);

    /// <summary>A cloud to lie on, or to have about one's head: 940 wide, its middle at 0,0. The small one would be a blot at this size.</summary>
    public static string LargeCloud
    {
        get
        {
            (double x, double y, double r)[]
                far = [(-286, 6, 118), (-122, -62, 132), (76, -76, 118), (238, -18, 122)],
                near = [(-372, 84, 90), (-226, 62, 112), (-50, 46, 128), (134, 58, 116), (280, 76, 98), (388, 100, 74)];
            static string Outline((double x, double y, double r)[] puffs) => Each(puffs, puff => Disc(puff.r, puff.x, puff.y));
            // Gives part of a circle inside a puff, from one angle in degrees to a larger one,
            // less than 180 apart; y points down, so -36 is at the upper right. For the puff
            // (-226, 62, 112) with -36, 12 and .86 the radius is 96 and the path M-148 5A96 96 0 0
            // 1 -132 82.
            static string Arc((double x, double y, double r) puff, int from, int to, double share) =>
                "M" + string.Join("A", new[] { from, to }.Select(turn => (turn * Math.PI / 180, puff.r * share)).Select((at, i) =>
                    When(i != 0, $"{at.Item2:0} {at.Item2:0} 0 0 1 ") + $"{puff.x + Math.Cos(at.Item1) * at.Item2:0} {puff.y + Math.Sin(at.Item1) * at.Item2:0}"));
            // For each near puff y plus r is 174, which is also the lower edge of the box (60 +
            // 114). That gives the cloud its flat base, so a puff that is moved needs a new r as
            // well.
            return Shaded(Outline(far), "#9C88CC", -12, -9, .16, Down("#B4A1DF", "#7E6AB4"))
                + Shaded(Outline(near) + RoundBox(-420, 60, 840, 114, 50), "#8E7AC2", -15, -12, .2, Down("#D3C5F1", "#8A75BE"))
                // Lines where one puff lies before the next, and moonlight on some of them.
                + Each([near[1], near[2], near[3], near[4]], puff => Line(Arc(puff, -36, 12, .86), "#7E6AB4", 8, "opacity='.5'"))
                + Each([near[0], near[2], far[1]], puff => Line(Arc(puff, 208, 256, .78), Cream0, 11, "opacity='.6'"));
        }
    }

    /// <summary>A breath from the Galley's chimney.</summary>
    public static string Smoke =>
        Circle(0, 0, 34, Cream0) + Circle(-27, 10, 24, Cream0) + Circle(27, 8.5, 25, Cream0) + Ellipse(0, 20, 37, 12, Plum3, "opacity='.5'");

    /// <summary>A bank of cloud across the bottom, from y down.</summary>
    public static string Bank(double y, string colour, int seed, double height = 900, double scale = 1)
    {
        var random = new Random(seed);
        var d = $"M-60 {y + 60}";
        double x = -60;
        // Each bump moves x on by 105 to 240 times the scale, so the scale must be above 0 for the
        // loop to end. The last bump passes 1140, and the path then drops and returns to -60 to
        // close the bank.
        while (x < 1140)
        {
            double r = (70 + random.NextDouble() * 90) * scale;
            d += $"a{r:0} {r * .8:0} 0 0 1 {r * 1.5:0} {random.Next(-14, 15)}";
            x += r * 1.5;
        }
        return Shape(d + $"V{y + height}H-60z", Down(Lighter(colour, .22), colour));
    }
}
