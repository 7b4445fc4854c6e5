/*
 * Draws the Mending Loft at one growth level as SVG markup. Loft returns a sheeted room at level
 * 0; otherwise it appends wall, shelves, lamps and wool basket to one Room and asks LoftMachine
 * for the centrepiece, passing the middle x it also used for the sheet. LoftMachine leans on
 * Sewing for three of its four machines, and Sewing in turn sets a Spool on its arm. Later pieces
 * in a string cover earlier ones, so the order of the additions matters.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>
    /// The foot is at 0,0 and the top at -34, so y is the surface the spool stands on: a shelf, the
    /// loom's beam or the arm of a sewing machine.
    /// </summary>
    static string Spool(double x, double y, double art, string colour) =>
        At(x, y, art,
            Rect(-13, -34, 26, 6, 2, "#C99266")
                + Rect(-10, -29, 20, 24, 4, colour)
                + Line("M-10 -23h20M-10 -17h20M-10 -11h20", Darker(colour, .25), 2.4)
                + Rect(-13, -6, 26, 6, 2, "#C99266"));

    /// <summary>
    /// The body is near 0,0 and the wings reach 46 to each side. Both wings are one path with the
    /// numbers mirrored by hand, so a change to one side has to be repeated with the sign of x
    /// turned.
    /// </summary>
    static string Moth(double x, double y, double art) =>
        At(x, y, art,
            Shape("M0 0C-10 -26 -44 -30 -46 -12C-46 4 -22 12 0 4C22 12 46 4 46 -12C44 -30 10 -26 0 0z", Down("#F6E7CC", "#D9B98F"))
                + Circle(-24, -8, 6, Berry.Light)
                + Circle(24, -8, 6, Berry.Light)
                + Ellipse(0, -2, 7, 14, "#A8805C")
                + Line("M-3 -14q-6 -10 -14 -10M3 -14q6 -10 14 -10M-4 -5q2 3 4 0M1 -5q2 3 4 0", "#7A563C", 2.6));

    /// <summary>A sewing machine, its needle at 0,0; about 190 wide at s = 1.</summary>
    static string Sewing(double x, double y, double art, string colour, bool grand = false) =>
        At(x, y, art,
            Shape(
                "M-34 -12V-84C-34 -108 -14 -118 10 -118H96C124 -118 134 -102 134 -80V0H96V-58C96 -72 90 -78 76 -78H14V-12z",
                Down(Lighter(colour, .25), colour))
                + Shape("M110 -116C128 -112 134 -98 134 -80V0H112V-80z", Ink, "opacity='.18'")
                + Rect(-40, -4, 182, 14, 5, Darker(colour, .35))
                + Circle(146, -82, 25, DarkBrass)
                + Circle(145, -84, 22, Brass)
                + Circle(146, -82, 9, Darker(colour, .3))
                + Line("M-10 -12V-2", Steel.Light, 5)
                + Rect(-20, -26, 20, 16, 4, Steel.Base)
                + Spool(54, -116, .8, Coral.Base)
                + Line("M54 -140C20 -150 0 -140 -12 -118V-26", Coral.Light, 2.4)
                + Shape("M30 -104H86C92 -104 92 -92 86 -92H30C24 -92 24 -104 30 -104z", Honey.Base)
                + When(grand, Line("M-24 -62q5 -7 10 0M-6 -62q5 -7 10 0", Ink, 3)));

    /// <summary>
    /// Expects level 1 or more; 4 and up share the default. Horizontal positions follow mx but
    /// heights are fixed, since the furniture stands on the floor. The braces round the last two
    /// cases are needed because both declare art, and the sections of a switch otherwise share one
    /// scope.
    /// </summary>
    static string LoftMachine(int level, double mx)
    {
        switch (level)
        {
            // The needle is left of the middle because the machine's body runs to the right of it.
            // At scale .72 its base plate ends at 284 + 10 * .72, about y 291, just above the
            // table top at 292; a new scale needs a new y.
            case 1:
                return Shadow(mx, 366, 84, 11)
                    + Line($"M{mx - 56} 300L{mx - 68} 362M{mx + 56} 300L{mx + 68} 362", "#8A5A48", 9)
                    + Rect(mx - 78, 292, 156, 13, 5, "#C99266")
                    + Sewing(mx - 32, 284, .72, Lagoon.Base)
                    + Shape($"M{mx - 78} 292q-14 30 4 46q16 -6 10 -26q10 -8 6 -20z", Honey.Base);
            // The frame and wheel come before the table top, which hides their upper ends. The
            // machine's plate ends at 266 + 10 * .94, about y 275, against a top that starts at
            // 276.
            case 2: // a treadle table, and baskets that no longer close
                return Shadow(mx, 366, 116, 13)
                    + Line(
                        $"M{mx - 76} 286L{mx - 50} 356L{mx + 50} 356L{mx + 76} 286M{mx - 76} 286L{mx + 40} 356M{mx + 76} 286L{mx - 40} 356",
                        "#2E2A48",
                        7)
                    + Circle(mx + 44, 322, 24, "none", "stroke='#2E2A48' stroke-width='6'")
                    + Rect(mx - 44, 350, 88, 11, 4, "#4A4468")
                    + Rect(mx - 106, 276, 212, 15, 6, "#C99266")
                    + Sewing(mx - 44, 266, .94, Coral.Base)
                    + Shape(
                        $"M{mx - 106} 290C{mx - 116} 322 {mx - 96} 344 {mx - 104} 360H{mx - 66}C{mx - 72} 336 {mx - 62} 314 {mx - 70} 290z",
                        Down(Mint.Light, Mint.Base))
                    + Line($"M{mx - 104} 306h36M{mx - 104} 324h38M{mx - 102} 342h34", Cream0, 4);
            case 3: // a loom with half a blanket in it
            {
                // Posts and beams come first, so that the threads and the cloth lie over the
                // frame.
                var art =
                    Shadow(mx, 366, 118, 13)
                    + Rect(mx - 104, 118, 16, 246, 5, "#A8744E")
                    + Rect(mx + 88, 118, 16, 246, 5, "#8A5A48")
                    + Rect(mx - 112, 112, 224, 18, 8, "#C99266")
                    + Rect(mx - 112, 232, 224, 13, 5, "#C99266");
                // Seventeen threads, 10 apart, run from mx - 80 to mx + 80 and stop at y 244,
                // where the cloth begins. The clip is needed for the coloured bands: the fifth
                // starts at 252 + 4 * 22 = 340 and would end at 350, but the cloth stops at 348.
                // The stars sit at y 268 in the pale gap between the first two bands. The lower
                // beam is added last, over the cloth's end.
                art +=
                    Each(17, i => Line($"M{mx - 80 + i * 10} 128V244", Cream1, 2.4))
                    + Clipped(RoundBox(mx - 84, 244, 168, 104, 4),
                        Rect(mx - 84, 244, 168, 104, 0, Cream1)
                            + Each(5, i => Rect(mx - 84, 252 + i * 22, 168, 10, 0, i % 2 == 0 ? Coral.Base : Lagoon.Base))
                            + Each(8, i => Shape(Star(7, 3, 4), Honey.Base, $"transform='translate({mx - 74 + i * 21} 268)'")))
                    + Rect(mx - 106, 344, 212, 13, 6, "#C99266");
                // The shuttle turns about mx + 30, 214, its own middle, so the tilt does not move
                // it. The spools take y 112, the top edge of the upper beam.
                return art
                    + Turned(-10, mx + 30, 214,
                        Shape($"M{mx - 6} 214q36 -18 72 0q-36 18 -72 0z", "#8A5A48") + Rect(mx + 16, 209, 28, 10, 4, Berry.Base))
                    + Spool(mx - 60, 112, 1, Coral.Base)
                    + Spool(mx - 20, 112, 1, Honey.Base)
                    + Spool(mx + 20, 112, 1, Lagoon.Base)
                    + Spool(mx + 60, 112, 1, Leaf.Base);
            }
            default: // as large as a cupboard; at level 5 the cloth has stars in it, and they are real
            {
                // The fill is chosen before the shapes so that one cloth outline serves both
                // versions: a night sky from level 5, plain blue at level 4.
                string cloth = level >= 5 ? Down("#1B1548", "#4A3A92") : Down(Lagoon.Light, Lagoon.Base);
                // The machine's plate ends at 282 + 10 * 1.34, about y 295, and so overlaps the
                // cabinet top that starts at 290; it must follow that top to stay in view. Passing
                // true adds the closed eyes.
                var art =
                    Shadow(mx, 368, 134, 15)
                    + Shape($"M{mx - 104} 300H{mx + 108}L{mx + 120} 364H{mx - 116}z", Down(Hull5, Hull9))
                    + Rect(mx - 112, 290, 228, 17, 7, level >= 5 ? Honey.Base : Hull3)
                    + Sewing(mx - 62, 282, 1.34, level >= 5 ? "#8E5FC4" : Coral.Base, true);
                // The cloth is laid after the machine and cabinet so that it spills over both,
                // down to y 380.
                art += Shape(
                    $"M{mx - 62} 284C{mx - 100} 280 {mx - 128} 292 {mx - 130} 322C{mx - 130} 350 {mx - 112} 366 {mx - 120} 380H{mx + 20}C{mx + 14} 362 {mx - 6} 344 {mx - 10} 322C{mx - 14} 300 {mx - 30} 286 {mx - 62} 284z",
                    cloth);
                // A dark disc set 7 right of and 4 above the pale one leaves a crescent moon. The
                // star entries are an x offset from mx, a fixed y and a size; the inner radius is
                // .35 of the size, so a star of 8 has 2.8. Level 4 gets three pale waves in place
                // of all this.
                art +=
                    level >= 5
                        ? Circle(mx - 74, 330, 15, Honey.Light)
                            + Circle(mx - 67, 326, 13, "#2E2468")
                            + Each([(-104.0, 316.0, 8.0), (-42, 312, 9), (-100, 356, 6), (-36, 352, 8), (-60, 368, 6), (-8, 368, 7)], t =>
                                Shape(Star(t.Item3, t.Item3 * .35, 4), Cream0, $"transform='translate({mx + t.Item1} {t.Item2})'"))
                            + CrownAt(mx + 40, 126, .56)
                        : Line(
                            $"M{mx - 122} 312C{mx - 90} 296 {mx - 40} 300 {mx - 14} 318M{mx - 126} 336C{mx - 90} 322 {mx - 30} 326 {mx - 2} 342M{mx - 116} 360C{mx - 80} 350 {mx - 20} 352 {mx + 10} 362",
                            Cream0,
                            6);
                return art + Circle(mx + 76, 336, 12, Mint.Base) + Circle(mx + 46, 336, 7, Honey.Base);
            }
        }
    }

    /// <summary>The Mending Loft grows from a machine with a handle to the one that stitches the sky.</summary>
    static Room Loft(int level)
    {
        var room = new Room();
        // The sheet's outline and the machine are both measured from this x, so the covered shape
        // and what later stands there stay in line.
        double mx = 244;
        if (level == 0)
            return Sheeted("#2B2240", "#57406A",
                $"M{mx - 104} 352L{mx - 92} 262L{mx - 60} 252C{mx - 60} 200 {mx - 52} 172 {mx - 20} 166L{mx + 70} 164C{mx + 96} 166 {mx + 96} 200 {mx + 94} 250L{mx + 104} 262L{mx + 114} 352",
                $"M{mx - 60} 252C{mx - 60} 200 {mx - 52} 172 {mx - 20} 166L{mx + 70} 164C{mx + 60} 190 {mx - 30} 190 {mx - 60} 252z",
                Line("M330 362L366 356L372 366", "#8A7EAC", 9) + Spool(96, 392, .9, "#8E84AE") + Line("M96 384C130 402 176 384 214 396", "#A79DC6", 3));
        // This must be the first Wall text, as the wallpaper and porthole go over it. The trim
        // turns to brass from level 3.
        room.Wall += Shell("#47203A", "#87405E", "#C99A86", level >= 3 ? Brass : "#B9707E");
        // Six rows of twelve diamonds, with odd rows moved by 21, half the pitch of 42, so that
        // they fall between their neighbours. Row 1, column 0 starts at x 35, y 84. This has to
        // come before the porthole, which would otherwise be papered over.
        if (level >= 5)
            for (int r = 0; r < 6; r++)
            for (int i = 0; i < 12; i++)
                room.Wall += Line($"M{14 + i * 42 + r % 2 * 21} {52 + r * 32}l8 8l-8 8l-8 -8z", "#B9607E", 3, "opacity='.55'");
        room.Wall += PortholeOf(level, 412, 114, "#B98A8E", 52);
        // The order sets what the shelves show: the spools take entries 0 to 4 and the folded
        // cloths (i + 2) % 6, which is 2 to 5. With fewer than six entries the cloths would index
        // past the end.
        string[] colours = [Honey.Base, Lagoon.Base, Coral.Base, Leaf.Base, Iris.Base, Mint.Base];
        // Everything rests on its shelf's y. The cloths step up by 9 and narrow by 4 from a common
        // left edge, so the widths are 56, 52, 48 and 44; the wool ball's centre at 198 plus its
        // radius of 16 gives 214.
        room.Props +=
            Shelf(22, 152, 132)
            + Each(5, i => Spool(42 + i * 25, 152, .8, colours[i]))
            + When(level >= 2,
                Shelf(22, 214, 132)
                    + Each(4, i => Rect(30, 204 - i * 9, 56 - i * 4, 9, 4, colours[(i + 2) % 6]))
                    + Circle(118, 198, 16, Berry.Base)
                    + Line("M106 192q12 -8 24 0M104 200q14 -8 28 0M108 208q10 -6 20 0", Berry.Light, 2.6)
                    + Line("M104 184l24 26M130 184l-20 28", "#C99266", 3));
        if (level >= 3)
        {
            room.Props += Rect(18, 44, 112, 5, 2, DarkBrass);
            // Each pair of scissors hangs by a short hook from the rail's underside at y 49, with
            // the blades crossed below the handles and their points at 96.
            foreach (var x in new[] { 36.0, 72, 106 })
                room.Props +=
                    Line($"M{x} 49v8M{x - 8} 96L{x + 5} 66M{x + 8} 96L{x - 5} 66", Steel.Light, 4.5)
                    + Circle(x - 6, 62, 6, "none", $"stroke='{Coral.Base}' stroke-width='4'")
                    + Circle(x + 6, 62, 6, "none", $"stroke='{Coral.Base}' stroke-width='4'");
        }
        // Level 5 replaces the earlier lighting rather than adding to it, so the bunting is seen
        // at level 4 alone.
        room.Light +=
            level >= 5
                ? Lamp(140, 58, Honey.Light, 120) + Lamp(352, 58, Honey.Light, 100) + Lights(8, 472, 27, 5, 13)
                : FirstLamp(level, 70, 148, 58)
                    + When(level >= 4, Lamp(348, 56, Honey.Light, 90) + Bunting(160, 470, 28, 9, Lagoon.Base, Cream1, Honey.Base, Mint.Base));
        room.Machine += LoftMachine(level, mx);
        // a basket of wool; from level 4 somebody sleeps in it
        room.Props +=
            Shadow(430, 368, 46, 8)
            + Circle(412, 318, 17, Coral.Base)
            + Circle(440, 314, 19, Honey.Base)
            + Circle(426, 304, 15, Lagoon.Base)
            + Line("M402 314q10 -8 20 0M428 308q12 -8 24 0M430 318q10 -7 20 0", Cream0, 2.6)
            + Shape("M388 322H470L460 366H398z", Down("#D9A873", "#A8744E"))
            + Line("M392 336h74M396 350h66", "#8A5A38", 4);
        // The moth is drawn round 0,0 and placed by the tuple just above the basket's edge at y
        // 322, among the wool. Below level 4 Joke is left unset.
        if (level >= 4)
            room.Joke = (430, 312, Moth(0, 0, .8));
        return room;
    }
}
