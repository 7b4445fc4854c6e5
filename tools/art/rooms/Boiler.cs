/*
 * Builds the boiler room for a given level as layers of SVG text. Level 0 returns a covered room
 * at once; from level 1 Boiler appends to the Wall, Props, Light and Machine layers of one Room
 * and returns it. BoilerMachine supplies the machine for levels 1 to 3, while Boiler draws it in
 * place from level 4. The little star is kept apart in Joke, made by Spark up to level 3 and by a
 * larger shape after that, and its position has to match that level's machine. Later text paints
 * over earlier text, so the order of the appends is part of the picture.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>The Boiler Room grows from one shy spark to Gladys, the star.</summary>
    static Room Boiler(int level)
    {
        var room = new Room();
        // Leaving here means the steps below never meet level 0. The second path repeats the curve
        // of the first from 158,220 to 336,220, so the fold fits the sheet's outline only while
        // both are edited together. The gauge and the three cream ticks share the point 86,214,
        // just below the pipe that ends at y 200.
        if (level == 0)
            return Sheeted("#1B2440", "#3A4A72",
                "M140 352C132 300 136 250 158 220C176 190 206 172 246 172C288 172 318 190 336 220C356 250 362 300 352 352",
                "M158 220C176 190 206 172 246 172C288 172 318 190 336 220C300 204 200 204 158 220z",
                Pipe("M0 60H86V200", "#5A6A94", 14) + Pipe("M480 54H392V90", "#5A6A94", 16) + Gauge(86, 214, 15, 60, Coral.Base),
                (86, 214, Line("M22 -16l10 -6M24 0h12M22 14l10 6", Cream0, 3.4, "opacity='.8'")));
        room.Wall += Shell("#1B2B4C", "#3A5F86", "#6E7FA0", level >= 3 ? Brass : "#7F93B5");
        room.Props += Pipe("M0 60H86V210M0 90H60V240", Lagoon.Base, 14) + Pipe("M480 54H392V150", Coral.Base, 16) + Pipe("M480 88H424V250", Steel.Base, 12);
        // The mint gauge sits on the lagoon pipe that runs down x 60 from y 90 to 240, so the two
        // move together. C# evaluates the second argument before When is entered, so that art is
        // built at every level, whatever the test says.
        room.Props += Gauge(60, 150, 17, -40, Mint.Base) + When(level >= 2, Gauge(104, 128, 13, 30, Coral.Base));
        if (level >= 3)
        {
            room.Props += Rect(18, 262, 92, 6, 3, DarkBrass);
            // The rail above runs from x 18 to 110, and all four spanners hang within it, just
            // below its top edge at y 262.
            foreach (var x in new[] { 30.0, 54, 78, 98 })
                room.Props += At(x, 266, .42, HandTools.Draw("spanner"));
        }
        room.Light += Lamp(level >= 2 ? 130 : 160, 66, Honey.Light, 120);
        // patched wall: the ship is battered, but mended with care
        room.Wall += Turned(-5, 420, 196,
            Rect(392, 168, 60, 50, 6, Lighter("#3A5F86", .22)) + Line("M398 174h48v38h-48z", Cream2, 2, "stroke-dasharray='5 6'"));
        // Centre line of the machine, shared by BoilerMachine and Joke, so a change shifts both.
        // The pipes, the side props and the level 5 rug at x 246 use fixed numbers and would stay
        // behind.
        double mx = 244;
        // BoilerMachine has no arm for 4 and would fall through to its lantern, so this test is
        // what brings in the big furnace.
        if (level < 4)
            room.Machine += BoilerMachine(level, mx);
        else
        {
            room.Machine += Shadow(mx, 366, 122, 14) + Shape($"M{mx - 30} 24h60v92h-60z", Cylinder(Steel.Base)) + Rect(mx - 38, 64, 76, 12, 5, Steel.Light);
            // The side cylinders reach from 82 to 112 units off centre. The body of radius 100 is
            // painted after them and hides their inner part, leaving about 12 units showing at its
            // widest point.
            room.Machine +=
                Circle(mx, 226, 150, Glow(Coral.Base, .62))
                + Rect(mx - 112, 186, 30, 84, 10, Cylinder(Steel.Base))
                + Rect(mx + 82, 186, 30, 84, 10, Cylinder(Steel.Base));
            // Discs go down from the largest to the smallest, since each covers the middle of the
            // one before. What is left of the pale hull is a ring between about 76 and 97, which
            // the rivets below rely on.
            room.Machine +=
                Circle(mx, 226, 100, Darker(Hull7, .3))
                + Circle(mx - 1, 223, 97, Down(Hull3, Hull7))
                + Circle(mx, 226, 76, Darker(Hull9, .3))
                + Circle(mx, 226, 70, Down("#FF9C5A", "#D9416B"))
                + Circle(mx, 228, 64, Glow("#FFE58A", .9))
                + Circle(mx + 52, 190, 4, "#FFF3B8")
                + Circle(mx - 50, 270, 3, "#FFF3B8")
                + Shape($"M{mx - 56} 206A60 60 0 0 1 {mx - 16} 166L{mx - 6} 176A54 54 0 0 0 {mx - 46} 214z", White, "opacity='.5'");
            // Ten rivets at steps of 36 degrees on radius 87, about the middle of the hull ring.
            // With mx 244, i = 0 lands at 331,226 and i = 5 opposite it at 157,226. A different
            // count needs a different divisor: the step is a full turn over the count.
            for (int i = 0; i < 10; i++)
            {
                var a = i * Math.PI / 5;
                room.Machine +=
                    Circle(mx + Math.Cos(a) * 87, 226 + Math.Sin(a) * 87, 4.6, Brass)
                    + Circle(mx + Math.Cos(a) * 87 - 1, 225 + Math.Sin(a) * 87, 1.8, Cream0);
            }
            // The plinth widens from 176 units at y 314 to 200 at y 364. It comes after the body,
            // whose lower edge reaches y 326, so the furnace seems to stand in it, and the plate
            // at y 308 hides the seam.
            room.Machine +=
                Shape($"M{mx - 88} 314h176l12 50h-200z", Down(Hull5, Hull9))
                + Rect(mx - 96, 308, 192, 12, 5, Hull3)
                + Rect(mx - 22, 328, 44, 24, 6, Ink)
                + Line($"M{mx - 16} 334h32M{mx - 16} 340h24M{mx - 16} 346h28", Mint.Base, 3);
        }
        // The player sees the picture before the star has moved in.
        room.JokeHides = level == 1;
        // Each entry pairs art drawn round 0,0 with a point in the room. At level 1 that point and
        // the radius 28 repeat the dark window in BoilerMachine, and the clip is needed because
        // the glow, 46 times .78 or about 36 wide from its centre, would spill over the rim. Spark
        // tests only for "shy"; any other word gives the smiling face.
        room.Joke = level switch
        {
            1 => (mx, 282, Clipped(Disc(28), Spark(15, 14, .78, "shy"))),
            2 => (mx, 268, Spark(0, 0, 1.25, "glad")),
            3 => (mx, 244, Spark(0, 0, 2.1, "glad")),
            _ => (mx, 228, Shape(Star(60, 45, 12), "#FFE58A", "stroke='#FFE58A' stroke-width='9' stroke-linejoin='round'")
                + Circle(0, 0, 45, Down("#FFF6C8", "#FFD968")) + Circle(-27, 12, 7, "#FFA27A", "opacity='.7'") + Circle(27, 12, 7, "#FFA27A", "opacity='.7'")
                + Line("M-19 0q6 -8 12 0M7 0q6 -8 12 0M-7 12q7 7 14 0", "#B23D2A", 4.4) + When(level >= 5, CrownAt(0, -56, .72))),
        };
        // Added after the furnace so the gold ring lies on top of it. With radius 84 and a stroke
        // of 9 it covers 79.5 to 88.5, which overlaps the rivets at 87. The rug's ellipses go from
        // widest to narrowest, and its top edge at y 379 stays clear of the plinth.
        if (level >= 5)
            room.Machine +=
                Circle(mx, 226, 84, "none", $"stroke='{Honey.Base}' stroke-width='9'")
                + Lights(8, 472, 27, 5, 13)
                + Ellipse(246, 394, 150, 15, Coral.Deep, "opacity='.85'")
                + Ellipse(246, 393, 136, 12, Coral.Base)
                + Ellipse(246, 393, 104, 8, Cream1);
        // Shared by every level from 1 up. The two sticks start at y 344, which is the crate's 388
        // less its height of 44. The lumps follow the scuttle so that they overlap its rim at y
        // 340.
        room.Props +=
            Crate(18, 388, 58, 44, "#7F6A8C")
            + Line("M34 344l4 -26M48 344l-2 -30", Steel.Light, 5)
            + Shape("M392 340h64l-6 36h-52z", Down("#8C6A5A", "#5B4150"))
            + Circle(404, 338, 9, "#3D3450")
            + Circle(420, 334, 11, "#4A4062")
            + Circle(438, 338, 9, "#3D3450")
            + Circle(428, 330, 4, Coral.Base);
        return room;
    }

    // a spark: what a star is before it trusts you
    static string Spark(double x, double y, double art, string eyes) =>
        At(x, y, art,
            Circle(0, 0, 46, Glow("#FFE58A", 1))
                + Shape(Star(17, 11, 8), "#FFE27A", "stroke='#FFE27A' stroke-width='5' stroke-linejoin='round'")
                + (
                    eyes == "shy"
                        ? Circle(-3, -2, 2.6, Coral.Deep)
                            + Circle(6, -2, 2.6, Coral.Deep)
                            + Ellipse(-8, 4, 3.4, 2, "#FF9A6A")
                            + Ellipse(11, 4, 3.4, 2, "#FF9A6A")
                        : Line("M-8 0q3.5 -5 7 0M3 0q3.5 -5 7 0M-3 6q4 4 8 0", Coral.Deep, 2.6)));

    /// <summary>
    /// Only x follows mx; the heights are fixed. The windows at y 282 and 264 and the cushion at
    /// about y 280 are where Boiler's Joke places the spark, so change them together. Any level but
    /// 1 or 2 gets the lantern.
    /// </summary>
    static string BoilerMachine(int level, double mx) =>
        level switch
        {
            // a copper on three legs; the spark hides in the corner of its window
            1 => Shadow(mx, 366, 66, 11)
                + Pipe($"M{mx} 190V24", Steel.Base, 15)
                + Line($"M{mx - 38} 330L{mx - 50} 362M{mx + 38} 330L{mx + 50} 362M{mx} 334V364", Hull9, 9)
                + Shaded(
                    $"M{mx - 52} 330V232C{mx - 52} 186 {mx + 52} 186 {mx + 52} 232V330C{mx + 52} 346 {mx - 52} 346 {mx - 52} 330z",
                    Copper,
                    -10,
                    -6,
                    .26,
                    Cylinder(Copper))
                + Line($"M{mx - 52} 236Q{mx} 250 {mx + 52} 236M{mx - 52} 322Q{mx} 336 {mx + 52} 322", Darker(Copper, .35), 5)
                + Circle(mx, 282, 34, DarkBrass)
                + Circle(mx, 282, 28, "#2A1F45")
                + Line($"M{mx - 18} 268q5 -8 13 -10", White, 4, "opacity='.6'")
                + Gauge(mx, 214, 11, -50, Mint.Base)
                + At(mx - 62, 262, 1, Circle(0, 0, 12, Coral.Base) + Circle(0, 0, 5, Ink) + Rect(8, -4, 14, 8, 2, DarkBrass)),
            // a drum on trestles with two gauges and a wheel
            2 => Shadow(mx, 366, 116, 13)
                + Pipe($"M{mx + 66} 208V110H{mx + 20}V24", Steel.Base, 20)
                + Line(
                    $"M{mx - 74} 312L{mx - 92} 362M{mx - 58} 312L{mx - 40} 362M{mx + 74} 312L{mx + 92} 362M{mx + 58} 312L{mx + 40} 362",
                    "#8A5A48",
                    10)
                + Line($"M{mx - 84} 342H{mx - 48}M{mx + 48} 342H{mx + 84}", "#8A5A48", 7)
                + Shaded(
                    $"M{mx - 92} 206H{mx + 92}C{mx + 122} 216 {mx + 122} 312 {mx + 92} 322H{mx - 92}C{mx - 122} 312 {mx - 122} 216 {mx - 92} 206z",
                    Lagoon.Base,
                    -8,
                    -14,
                    .3,
                    Down(Lighter(Lagoon.Base, .35), Darker(Lagoon.Base, .2)))
                + Line($"M{mx - 66} 206V322M{mx + 66} 206V322", Brass, 8)
                + Rivets(mx - 66, mx - 66, 222, DarkBrass, 2)
                + Circle(mx, 264, 49, DarkBrass)
                + Circle(mx - 1, 262, 46, Brass)
                + Circle(mx, 264, 38, "#3A1B4E")
                + Circle(mx, 264, 38, Glow("#FF9A4A", .8))
                + Line($"M{mx - 22} 244q6 -10 16 -12", White, 4.5, "opacity='.6'")
                + Rect(mx - 50, 184, 8, 24, 2, DarkBrass)
                + Rect(mx - 16, 184, 8, 24, 2, DarkBrass)
                + Gauge(mx - 46, 172, 16, -20, Leaf.Base)
                + Gauge(mx - 12, 172, 16, 30, Coral.Base)
                + Circle(mx - 112, 264, 24, "none", $"stroke='{Coral.Base}' stroke-width='7'")
                + Line($"M{mx - 132} 264h40M{mx - 112} 244v40", Coral.Base, 5),
            // a great storm lantern: the spark sits on a cushion now
            _ => Shadow(mx, 366, 104, 14)
                + Shape($"M{mx - 20} 24h40v50h-40z", Cylinder(Steel.Base))
                + Circle(mx, 226, 150, Glow(Honey.Base, .5))
                + Line($"M{mx - 92} 318V148M{mx + 92} 318V148", DarkBrass, 11)
                + Line($"M{mx - 94} 318V148M{mx + 90} 318V148", Brass, 5)
                + Shape($"M{mx - 40} 74h80L{mx + 74} 112V140H{mx - 74}V112z", Cylinder(Brass))
                + Rect(mx - 100, 136, 200, 16, 8, Lighter(Brass, .2))
                + Shape(
                    $"M{mx - 62} 152h124C{mx + 96} 196 {mx + 96} 266 {mx + 62} 312H{mx - 62}C{mx - 96} 266 {mx - 96} 196 {mx - 62} 152z",
                    Down("#FF9C5A", "#C33E70"),
                    "opacity='.92'")
                + Circle(mx, 238, 88, Glow("#FFE58A", .95))
                + Shape($"M{mx - 54} 306C{mx - 60} 274 {mx + 60} 274 {mx + 54} 306z", Berry.Base)
                + Line($"M{mx - 50} 298Q{mx} 286 {mx + 50} 298", Berry.Light, 4)
                + Line($"M{mx - 62} 172C{mx - 82} 206 {mx - 82} 252 {mx - 66} 284", White, 8, "opacity='.5'")
                + Shape(
                    $"M{mx - 62} 152h124C{mx + 96} 196 {mx + 96} 266 {mx + 62} 312H{mx - 62}C{mx - 96} 266 {mx - 96} 196 {mx - 62} 152z",
                    "none",
                    $"stroke='{Cream0}' stroke-width='4' opacity='.6'")
                + Shape($"M{mx - 84} 312h168l16 50h-200z", Down(Hull5, Hull9))
                + Rect(mx - 96, 306, 192, 13, 6, Lighter(Brass, .1))
                + Circle(mx, 340, 12, Coral.Base)
                + Line($"M{mx} 340l8 -6", Ink, 4)
                + Circle(mx - 44, 340, 6, Mint.Base)
                + Circle(mx + 44, 340, 6, Honey.Base)
                + Line($"M{mx - 96} 146Q{mx} 40 {mx + 96} 146", DarkBrass, 6),
        };
}
