namespace Art;

/// <summary>The top of the ship as the world shows it, with the night above. All stand on 0,0.</summary>
static class Deck
{
    public static void Write(string folder)
    {
        SvgFile.Write($"{folder}/deck-sky", (1080, 1000), (0, 0), Night.Sky(1080, 1000));
        SvgFile.Write($"{folder}/deck", (1080, 340), (540, 310), Rail + At(-400, 0, 1, Funnel) + WinchHouse + Gunwale);
        SvgFile.Write($"{folder}/deck-wheel", (120, 120), (60, 60), Wheel);
        SvgFile.Write($"{folder}/deck-washing", (400, 260), (0, 260), Washing);
    }

    static string Gunwale => Rect(-540, 0, 1080, 30, 0, Ink) + Rect(-540, -4, 1080, 26, 0, Down(Hull3, Hull5)) + Rect(-540, -8, 1080, 9, 0, Brass)
        + Rooms.Rivets(-510, 510, 12, Hull7, 18);

    static string Rail => Each(19, i => Rect(-543 + i * 60, -58, 6, 54, 3, DarkBrass)) + Rect(-540, -36, 1080, 4, 0, DarkBrass) + Rect(-540, -62, 1080, 8, 0, Brass);

    /// <summary>The funnel has the ship's two stripes, and a patch.</summary>
    static string Funnel => Turned(-5, 0, 0, Rect(-46, -216, 92, 222, 6, Cylinder(Cream2)) + Rect(-46, -176, 92, 26, 0, Cylinder(Cream0)) + Rect(-46, -150, 92, 30, 0, Cylinder(Coral.Base))
        + Rect(-54, -232, 108, 26, 11, Cylinder(Plum7)) + Rect(-24, -98, 40, 32, 5, Hull5)
        + Rect(-20, -94, 32, 24, 3, "none", $"stroke='{Cream1}' stroke-width='2' stroke-dasharray='5 4'"));

    /// <summary>The winch house stands over the shaft. The lift's wheel turns in front of its gable, at 0,-128.</summary>
    static string WinchHouse => Rect(-84, -150, 168, 150, 8, Cylinder(Hull5)) + Shape("M-104 -142C-90 -232 90 -232 104 -142z", Down(Copper, Darker(Copper, .3)))
        + Rect(-108, -150, 216, 14, 7, Brass) + Line("M0 -208V-268", DarkBrass, 5)
        + At(0, -282, 1, Shape("M-20 12c-8 -30 44 -30 36 0z", Brass) + Line("M15 4l14 -12M-20 4c-16 -2 -14 -18 -1 -14", Brass, 5) + Circle(-2, -13, 4, Honey.Light))
        + Each([-52.0, 52], x => Circle(x, -44, 46, Glow(Honey.Base, .45)) + Circle(x, -44, 19, DarkBrass) + Circle(x, -44, 14, Down(Honey.Light, Honey.Base)));

    static string Wheel => Circle(0, 0, 50, Plum9) + Each(3, i => Turned(i * 60, 0, 0, Line("M-46 0H46", Brass, 7)))
        + Circle(0, 0, 50, "none", $"stroke='{DarkBrass}' stroke-width='13'") + Circle(0, 0, 50, "none", $"stroke='{Brass}' stroke-width='7'") + Circle(0, 0, 11, Honey.Light);

    /// <summary>The washing hangs between the winch house and a pole. One of the socks is waiting for the other.</summary>
    static string Washing
    {
        get
        {
            string Hung(double x, double y, double turn, string thing) => At(x, y, 1, thing + Rect(-3, -7, 6, 15, 2, Cream3), turn);
            string Sock(string colour) => Shape("M-10 0h20v34l14 10q4 14 -12 13l-22 -12z", colour) + Rect(-10, 5, 20, 6, 0, Cream1);
            return Line("M372 0V-236", Darker(Cream4), 8) + Circle(372, -238, 7, Brass) + Line("M0 -150Q200 -140 372 -226", Cream2, 3)
                + Hung(70, -149, 0, Sock(Coral.Base)) + Hung(116, -152, -4, Sock(Coral.Base))
                + Hung(200, -166, -12, Shape("M-30 0h60l20 22l-14 11l-8 -8v44h-56v-44l-8 8l-14 -11z", Lagoon.Base) + Rect(-28, 36, 56, 8, 0, Cream1) + Rect(-28, 44, 56, 8, 0, Coral.Base))
                + Hung(296, -193, -14, Sock(Honey.Base));
        }
    }
}
