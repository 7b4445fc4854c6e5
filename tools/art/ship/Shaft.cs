namespace Art;

/// <summary>What runs up the middle of the ship: a ladder, a lift and a tube for parcels. One piece is as high as two rooms.</summary>
static class Shaft
{
    public const double Width = 144, Height = 584, Floor = 292;

    public static string Piece
    {
        get
        {
            const double left = 12, inner = 120;
            return Rect(0, 0, Width, Height, 0, Ink) + Rect(4, 0, 136, Height, 0, Hull5) + Rect(left, 0, inner, Height, 0, Across("#1D1533", "#32254F"))
                + Each(10, i => Line($"M{left + 14} {29 + i * 58.4}H{left + 36}", Plum5, 5))
                + Rect(left + 11.5, 0, 5, Height, 0, Plum5) + Rect(left + 33.5, 0, 5, Height, 0, Plum5)
                + Rect(left + 70, 0, 4, Height, 0, Plum7) + Rect(left + 96, 0, 4, Height, 0, Plum7) + Rect(left + 83.5, 0, 3, Height, 0, Brass)
                + Each([120.0, 120 + Floor], y => Circle(left + 60, y, 70, Glow(Honey.Base, .34)) + Rect(left + 52, y - 9, 16, 18, 6, Honey.Light) + Rect(left + 50, y - 13, 20, 6, 3, DarkBrass))
                + Rect(left + 96, 0, 18, Height, 0, Lagoon.Light, "opacity='.28'") + Rect(left + 98, 0, 2, Height, 0, White, "opacity='.6'") + Rect(left + 112, 0, 2, Height, 0, Lagoon.Base)
                + Each([200.0, 200 + Floor], y => Rect(left + 92, y, 26, 12, 4, Brass));
        }
    }

    /// <summary>A ledge with lamplight from the room behind it. Its outer end is at 0,0; it reaches into the shaft to the right.</summary>
    public static string Landing =>
        Circle(0, -50, 96, Glow(Honey.Base, .5)) + Rect(0, 0, 52, 10, 4, Brass) + Rect(0, 8, 52, 5, 2, DarkBrass) + Line("M8 13h26l-26 26z", DarkBrass, 4);

    /// <summary>On its way up the tube.</summary>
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

    /// <summary>The hull behind the rooms, eight plates of it.</summary>
    public static string Plates => Rect(0, 0, 480, 976, 0, "#1B3348") + Each(8, i => Rect(0, 3 + i * 122, 478, 116, 8, i % 2 == 0 ? "#27505E" : "#224757"));

    public static string Pipes =>
        Rooms.Pipe("M-20 16H500", Coral.Base, 13) + Rooms.Pipe("M-20 38H500", Lagoon.Base, 13) + Rooms.Gauge(240, 24, 17, 25, Leaf.Base);
}
