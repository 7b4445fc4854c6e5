namespace Art;

/// <summary>Two places that are always there. They have no console, and two floors each.</summary>
static partial class Rooms
{
    /// <summary>The crew wait here until their own room is open: on the floor at 404, on the gallery at 182, and the cat on the bookcase.</summary>
    public static Room Front => new()
    {
        Wall = Rect(0, 0, 480, 360, 0, Down("#3C2C63", "#6E4A7C")) + Each(5, i => Rect(78.5 + i * 80, 0, 3, 356, 0, "#2F2250", "opacity='.3'"))
            + Rect(0, 306, 480, 54, 0, "#4E3565") + Rect(0, 302, 480, 7, 0, Brass)
            + Rect(0, 356, 480, 64, 0, Down("#B98066", "#7C5050")) + Rect(0, 356, 480, 4, 0, "#E0AE8C", "opacity='.7'")
            + Porthole(238, 72, 42, Brass, 12) + Portrait(70, 46, Coral.Base) + Portrait(366, 52, Mint.Base),
        Props = Gallery + Ladder(316) + Bookcase(356, 272) + Ellipse(190, 392, 170, 15, Iris.Deep, "opacity='.55'") + At(-10, 112, 1, Sofa) + Plant(452, 176, .5, Coral.Base),
        Light = Sconce(150, 76) + Sconce(326, 76) + Sconce(60, 240) + Sconce(250, 240) + Lights(0, 240, 198, 7, 6) + Lights(240, 480, 198, 7, 6) + ShadeWithRim(Honey.Light),
    };

    static string Gallery =>
        Rect(0, 192, 480, 46, 0, Fade(Ink, .45, 0))
        + Each(17, i => Rect(12 + i * 28, 138, 6, 40, 3, Darker(Wood, .2))) + Rect(0, 132, 480, 8, 0, Lighter(Wood, .1))
        + Rect(0, 172, 480, 13, 0, Down("#B98066", "#96625A")) + Rect(0, 184, 480, 13, 0, Darker(Wood, .3)) + Rect(0, 184, 480, 4, 0, Brass);

    static string Ladder(double x) => Line($"M{x} 198V364M{x + 26} 198V364", Darker(Wood, .15), 5) + Each(7, i => Line($"M{x} {216 + i * 22}h26", Wood, 4));

    static string Sofa =>
        Shape("M52 196c0 -26 20 -30 34 -28h132c16 -2 34 2 34 28v60h-200z", Down(Lagoon.Base, Lagoon.Deep))
        + Each([38.0, 236], x => Rect(x, 206, 30, 54, 14, Down(Lagoon.Light, Lagoon.Base))) + Rect(66, 222, 172, 30, 10, Down(Lagoon.Light, Lagoon.Base))
        + Rect(84, 192, 38, 34, 8, Honey.Base, "transform='rotate(-10 100 208)'");

    static string Bookcase(double x, double top)
    {
        string[] colours = [Coral.Base, Mint.Base, Honey.Base, Sky.Base, Cream1, Iris.Base, Berry.Base];
        string Book(int shelf, int i)
        {
            double height = 22 + (i * 7 + shelf * 5) % 10;
            return Rect(x + 10 + i * 15 + (shelf == 1 && i > 3 ? 4 : 0), top + 44 + shelf * 42 - height, 11, height, 2, colours[(i + shelf * 2) % 7]);
        }
        return Rect(x, top, 112, 94, 6, "#5B3A44") + Rect(x - 3, top - 1, 118, 7, 3, Lighter(Wood, .1))
            + Each(2, shelf => Rect(x + 6, top + 9 + shelf * 42, 100, 35, 3, "#3B2536") + Each(6, i => Book(shelf, i)));
    }

    /// <summary>A former Keeper, in a bobble hat like all of them.</summary>
    static string Portrait(double x, double y, string hat) =>
        Rect(x, y, 46, 56, 6, DarkBrass) + Rect(x + 5, y + 5, 36, 46, 3, "#4B3A6E") + Shape($"M{x + 9} {y + 51}q14 -22 28 0z", Plum3)
        + Circle(x + 23, y + 29, 9, Cream3) + Shape($"M{x + 13} {y + 26}q10 -18 20 0z", hat) + Circle(x + 23, y + 15, 3.4, Cream1);

    public static string Sconce(double x, double y) =>
        Circle(x, y, 74, Glow(Honey.Light, .5)) + Line($"M{x} {y + 10}v10", DarkBrass, 5) + Shape($"M{x - 8} {y - 10}h16l6 22h-28z", Down("#FFF3B8", Honey.Base));

    /// <summary>Three clockwork pets stand on the long shelf at 216, two guests on the floor at 404. The lower right corner is for boxes.</summary>
    public static Room Box => new()
    {
        Wall = Rect(0, 0, 480, 350, 0, Down("#1E3A4C", "#3B6E78")) + Each(5, i => Rect(80 + i * 80, 0, 3, 346, 0, "#16303F", "opacity='.6'"))
            + Rect(0, 346, 480, 74, 0, Down("#7E6A78", "#4A3D5C")) + Rect(0, 344, 480, 5, 0, "#B7A3A8", "opacity='.7'") + Pipe("M0 30H480", Hull3, 12),
        Props = Each([90.0, 240, 390], Nook) + Rect(0, 226, 480, 40, 0, Fade(Ink, .4, 0)) + Shelf(10, 216, 460)
            + Crate(282, 384, 96, 70, "#C98A5A") + Crate(300, 314, 60, 46, "#8E7AA8") + Crate(382, 380, 88, 56, "#7E9C8A") + Crate(392, 324, 64, 48, "#C98A5A")
            + Crate(14, 366, 70, 50, "#A98057"),
        Light = Each([90.0, 240, 390], x => Circle(x, 170, 90, Glow(Honey.Light, .4))) + Sconce(137, 268) + ShadeWithRim(Hull3),
    };

    /// <summary>A place kept for a pet: an arch, a cushion, and its key on a nail.</summary>
    static string Nook(double x) =>
        Shape($"M{x - 58} 216V130a58 58 0 0 1 116 0V216z", "#173341", "opacity='.55'") + Line($"M{x - 58} 214V130a58 58 0 0 1 116 0V214", Hull5, 5)
        + Rect(x - 38, 204, 76, 13, 6, Coral.Deep) + Rect(x - 34, 204, 68, 5, 2.5, Coral.Base)
        + Line($"M{x} 116v26m0 -6h6", Brass, 4) + Each([-8.0, 8], dx => Circle(x + dx, 110, 6, "none", $"stroke='{Brass}' stroke-width='4'"));
}
