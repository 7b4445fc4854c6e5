namespace Art;

static partial class Rooms
{
    /// <summary>Not yet open: a boxy thing under a sheet, a letter half out of it. A pigeon in a cap waits for somebody to sign.</summary>
    static Room Post(int level)
    {
        var room = new Room();
        double mx = 244;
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
        room.Machine +=
            At(mx - 6, 296, 1, Rect(-34, -22, 68, 46, 5, Cream0) + Line("M-32 -18L0 6L32 -18", Cream3, 4) + Circle(0, 4, 8, Coral.Base), -13)
            + Shape($"M{mx - 48} 270C{mx - 20} 280 {mx + 14} 272 {mx + 38} 282L{mx + 40} 262C{mx + 10} 250 {mx - 24} 258 {mx - 46} 250z", "#B4AAD0");
        room.Props += Crate(30, 376, 62, 48, "#75688F")
            + Crate(46, 328, 44, 36, "#85789F")
            + Crate(396, 366, 58, 42, "#75688F")
            + Circle(410, 312, 40, Glow(Honey.Base, .5));
        room.Joke = (424, 322, At(0, 0, .72,
            Shape("M-16 0C-26 -20 -8 -34 6 -28C10 -40 26 -38 26 -26L36 -22L26 -18C26 -4 8 6 -16 0z", "#A79DC6")
                + Circle(18, -28, 2.6, Ink)
                + Shape("M2 -34C2 -46 28 -46 28 -34z", Coral.Base)
                + Rect(0, -36, 34, 5, 2, Coral.Deep)));
        return room;
    }
}
