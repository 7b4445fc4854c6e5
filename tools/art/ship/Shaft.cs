namespace Art;

/// <summary>The shaft in the middle of the ship: a ladder, a lift and a tube for parcels. Each piece is as high as two rooms.</summary>
static class Shaft
{
    public const double Width = 144, Floor = 292;
    /// <summary>Pieces stand 584 apart, and those of the hull 1168. Each reaches 4 into the one below: edges that only meet let a hairline through between two pixels.</summary>
    public const double Height = 584 + 4, HullHeight = 1168 + 4;

    /// <summary>A strip as high as a piece and more, for its last row of pixels would else be half clear.</summary>
    public static string Strip(double x, double width, string fill, string more = "") => Rect(x, -8, width, Height + 16, 0, fill, more);

    public static string Piece
    {
        get
        {
            const double left = 12, inner = 120;
            return Strip(0, Width, Ink) + Strip(4, 136, Hull5) + Strip(left, inner, Across("#1D1533", "#32254F"))
                + Each(10, i => Line($"M{left + 14} {29 + i * 58.4}H{left + 36}", Plum5, 5))
                + Strip(left + 11.5, 5, Plum5) + Strip(left + 33.5, 5, Plum5)
                + Strip(left + 70, 4, Plum7) + Strip(left + 96, 4, Plum7)
                + Each([120.0, 120 + Floor], y => Circle(left + 60, y, 70, Glow(Honey.Base, .4)) + Rect(left + 52, y - 9, 16, 18, 6, Honey.Light) + Rect(left + 50, y - 13, 20, 6, 3, DarkBrass))
                + Strip(left + 96, 18, Lagoon.Light, "opacity='.28'") + Strip(left + 98, 2, White, "opacity='.6'") + Strip(left + 112, 2, Lagoon.Base)
                + Each([200.0, 200 + Floor], y => Rect(left + 92, y, 26, 12, 4, Brass));
        }
    }

    /// <summary>A ledge. Its outer end is at 0,0; it reaches into the shaft to the right.</summary>
    public static string Landing => Rect(0, 0, 52, 10, 4, Brass) + Rect(0, 8, 52, 5, 2, DarkBrass) + Line("M8 13h26l-26 26z", DarkBrass, 4);

    /// <summary>White light that falls into the shaft from the doorway at 0,0, to be tinted.</summary>
    public static string Doorway => Clipped("M0 -96H96V96H0z", Circle(0, 0, 96, Glow(White, .5)));

    /// <summary>Things that somebody left on a landing, standing at 0,0.</summary>
    public static readonly (string name, string art)[] Left =
    [
        ("lantern", Circle(0, -20, 74, Glow(Honey.Light, .55)) + Rect(-11, -36, 22, 36, 5, Down("#FFF3B8", Honey.Base)) + Rect(-13, -40, 26, 6, 3, DarkBrass) + Line("M-7 -40C-7 -54 7 -54 7 -40", DarkBrass, 3)),
        ("box", Rect(-17, -40, 34, 40, 5, "#C98A5A") + Rect(8, -40, 9, 40, 4, "#A96F45") + Rect(-17, -28, 34, 8, 0, Cream1)),
        ("plant", At(0, 0, .5, Rooms.Plant(0, 0, 1, Coral.Base))),
        ("books", Rect(-16, -9, 32, 9, 2, Coral.Base) + Rect(-13, -17, 27, 8, 2, Sky.Base) + Rect(-15, -26, 28, 9, 2, Honey.Base) + Rect(-9, -9, 4, 9, 0, Cream1) + Rect(4, -26, 4, 9, 0, Cream1)
            + Shape("M-6 -26h13v-9q-6 -3 -13 0z", Cream0) + Line("M7 -33q8 1 5 6q-2 2 -5 1", Cream0, 2.6)),
        // The mouse has waited here with her suitcase since the ship was built. The lift always stops one floor too high.
        ("mouse", Line("M-10 -3C-24 2 -26 -10 -18 -13", "#B79BB4", 2.6) + Shape("M-13 0C-16 -16 -6 -24 3 -22C13 -20 14 -8 12 0z", "#9C86A8") + Circle(-1, -25, 6.4, "#9C86A8") + Circle(-1, -25, 3.6, Coral.Light)
            + Circle(7, -27, 6.4, "#B09ABB") + Circle(7, -27, 3.6, Coral.Light) + Shape("M-2 -16C-2 -26 12 -27 18 -16C14 -9 2 -8 -2 -16z", "#B09ABB") + Circle(18, -16, 2, Ink) + Circle(9, -18.5, 1.7, Ink)
            + Rect(14, -12, 19, 12, 3, Mint.Deep) + Rect(14, -7, 19, 3, 0, Cream1) + Line("M20 -12v-3h7v3", Brass, 2.2)),
    ];

    /// <summary>A parcel on its way up the tube.</summary>
    public static string Parcel => Rect(-8, -17, 16, 34, 8, Coral.Base) + Rect(-8, -5, 16, 8, 0, Cream1);

    public static string Vines =>
        Line("M0 0q-10 30 2 56q8 24 -4 46", Leaf.Deep, 4) + Each([20.0, 44, 68, 92], y => Shape($"M-2 {y}q-16 -8 -18 8q14 8 18 -8z", Leaf.Base));

    /// <summary>The lift without its front, so that somebody can stand in it. Its floor is at 0,0.</summary>
    public static string Lift =>
        At(-60, -174, 1, Circle(60, 110, 130, Glow(Honey.Light, .5)) + Rect(4, 0, 112, 196, 16, Ink) + Rect(8, 4, 104, 188, 13, Down(Honey.Light, "#D9853F"))
            + Rect(14, 14, 92, 162, 8, Down("#8A4F5E", "#B9694F")) + Shape("M30 14h60l16 162h-92z", Fade(Honey.Light, .6, .05)));

    public static string LiftFront =>
        At(-60, -174, 1, Rect(8, 174, 104, 18, 8, DarkBrass) + Rect(8, 174, 104, 6, 3, Honey.Light) + Line("M22 16V174M98 16V174", Brass, 5)
            + Rect(0, -6, 120, 14, 7, Brass) + Shape("M46 -6L60 -22L74 -6z", DarkBrass));

    /// <summary>The cable that the lift hangs from. Its lower end is at 0,0.</summary>
    public static string Cable => Rect(-1.5, -584, 3, 584, 0, Brass);

    /// <summary>The hull behind the rooms, as high as four floors: riveted, patched, and somebody is still up.</summary>
    /// <remarks>Rooms leave gaps at 198 and 782; there is nothing but steel.</remarks>
    public static string Plates =>
        Rect(0, -8, 480, HullHeight + 16, 0, "#1B3348")
        + Each(8, i => Rect(0, 3 + i * 146, 478, 140, 8, i % 2 == 0 ? "#27505E" : "#224757") + Rect(10, 7 + i * 146, 458, 4, 2, "#356775", "opacity='.6'")
            + Each([26.0, 168, 310, 452], x => Circle(x, 22 + i * 146, 4, "#1B3348") + Circle(x - 1, 21 + i * 146, 2.4, "#4B8290")))
        + Window(118, 512, true) + Window(340, 950, false) + Window(224, 950, true)
        + Patch(352, 366, -6, "#3C6B78") + Patch(130, 1098, 5, "#5C5A86");

    static string Patch(double x, double y, double turn, string colour) =>
        At(x, y, 1, Rect(-44, -29, 88, 58, 8, colour) + $"<rect x='-37' y='-22' width='74' height='44' rx='5' fill='none' stroke='{Cream2}' stroke-width='3' stroke-dasharray='8 7' opacity='.7'/>", turn);

    static string Window(double x, double y, bool lit) =>
        When(lit, Circle(x, y, 78, Glow(Honey.Base, .35))) + Circle(x, y, 34, "#1B3348") + Circle(x, y, 30, DarkBrass) + Circle(x, y, 23, lit ? Down(Honey.Light, Honey.Base) : "#1A2340")
        + Line($"M{x - 12} {y - 6}q4 -9 13 -10", White, 4, "opacity='.5'");

    public static string Pipes =>
        Rooms.Pipe("M-20 16H500", Coral.Base, 13) + Rooms.Pipe("M-20 38H500", Lagoon.Base, 13) + Rooms.Gauge(240, 24, 17, 25, Leaf.Base);
}
