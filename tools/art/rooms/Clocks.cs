/*
 * Draws the clock ward for a given level as SVG text. Clocks returns a covered room for level 0
 * and otherwise appends wall, props, light and machine to one Room. ClockMachine picks the
 * patient, passing level 4 and up to Grandfather, which has a plain and a golden outfit. They all
 * get their faces from Dial, as do the small clocks around the room. The pendulum is not part of
 * Grandfather: Clocks supplies it as the Joke, so its place must agree with the opening in his
 * case.
 */
namespace Art;

static partial class Rooms
{
    // a clock face with feelings
    static string Dial(double x, double y, double r, string rim, string mood = "ill", double h = -118, double m = 122)
    {
        // The twelve marks start at three o'clock and go round clockwise at .8 of the radius,
        // every third one larger. At 244,160 with r 40, mark 0 is at 276,160 and mark 1 at
        // 271.7,176 after rounding to one decimal.
        var art =
            Circle(x, y, r + 6, Darker(rim, .35))
            + Circle(x - 1, y - 2, r + 4, Down(Lighter(rim, .3), rim))
            + Circle(x, y, r - 2, Down(Cream0, Cream1))
            + Each(12, i =>
                Circle(
                    Math.Round(x + Math.Cos(i * Math.PI / 6) * r * .8, 1),
                    Math.Round(y + Math.Sin(i * Math.PI / 6) * r * .8, 1),
                    i % 3 == 0 ? r * .07 : r * .04,
                    Ink));
        // e sets each eye's distance from the middle, and q scales the features from a face of
        // radius 30. For r 36, e is 11.52 and q is 1.2, so small and large dials keep the same
        // expression.
        double e = r * .32,
            q = r / 30;
        art += Ellipse(x - r * .4, y + r * .28, r * .16, r * .1, Coral.Light) + Ellipse(x + r * .42, y + r * .28, r * .16, r * .1, Coral.Light);
        // Only "ill", the default, gives sagging eyes and a mouth turned down. Any other word
        // gives the smile, so "well" and "glad" look the same. ClockMachine passes no mood for
        // levels 1 to 3, which is why those patients look poorly.
        art +=
            mood == "ill"
                ? Line(
                    $"M{x - e - 5 * q} {y - 3 * q}q{5 * q} {5 * q} {10 * q} 0M{x + e - 5 * q} {y - 3 * q}q{5 * q} {5 * q} {10 * q} 0M{x - 5 * q} {y + 12 * q}q{5 * q} {-5 * q} {10 * q} 0",
                    Ink,
                    2.6 * q)
                : Line(
                    $"M{x - e - 5 * q} {y + 2 * q}q{5 * q} {-7 * q} {10 * q} 0M{x + e - 5 * q} {y + 2 * q}q{5 * q} {-7 * q} {10 * q} 0M{x - 6 * q} {y + 10 * q}q{6 * q} {7 * q} {12 * q} 0",
                    Ink,
                    2.6 * q);
        // Both hands are drawn pointing up from 0,0, turned, and then moved to the centre with the
        // group. h and m are therefore degrees clockwise from twelve, not hours and minutes, and
        // neither is worked out from the other. The pin comes last to cover the joint.
        return art
            + Styled($"transform='translate({x} {y})' opacity='.8'",
                Turned(h, 0, 0, Line($"M0 0V{-r * .4}", Coral.Deep, 3.4 * q)) + Turned(m, 0, 0, Line($"M0 0V{-r * .62}", Coral.Deep, 2.6 * q)))
            + Circle(x, y, 2.6 * q, Ink);
    }

    /// <summary>
    /// At level 1 the blanket follows the patient so that it covers his lower half. At level 2 the
    /// door is slanted by a skew that also lifts it by about .249 of its x; the shift of mx * .27
    /// cancels this at the hinge. With mx 244 the shift is 66 and the lift at x 264 about 65.8, so
    /// the hinge stays near y 170 while the far edge rises about 5. At level 3 the spoke offsets
    /// -56 and 46 must equal those of the wheels.
    /// </summary>
    static string ClockMachine(int level, double mx) =>
        level switch
        {
            // a ship's bed, a patient with a temperature
            1 => Shadow(mx, 366, 112, 12)
                + Line($"M{mx - 96} 362V246M{mx + 96} 362V282", Steel.Light, 9)
                + Line($"M{mx - 96} 254C{mx - 96} 236 {mx - 60} 236 {mx - 56} 254V330", Steel.Base, 6)
                + Circle(mx - 96, 244, 8, Brass)
                + Circle(mx + 96, 280, 8, Brass)
                + Rect(mx - 94, 308, 190, 30, 9, Cream0)
                + Rect(mx - 88, 280, 66, 34, 14, Down(Cream0, Cream2))
                + At(mx - 44, 262, 1,
                    Line("M-20 -34L-32 -46M20 -34L32 -46", DarkBrass, 5)
                        + Circle(-30, -46, 11, Coral.Base)
                        + Circle(30, -46, 11, Coral.Base)
                        + Dial(0, 0, 36, Coral.Base)
                        + Line("M8 14L38 4", Sky.Light, 6)
                        + Circle(38, 4, 4, Coral.Base)
                        + Shape("M-38 -22C-20 -44 18 -46 36 -26L32 -14C14 -30 -16 -30 -34 -10z", Cream0)
                        + Rect(-6, -38, 10, 10, 2, Coral.Base))
                + Shape($"M{mx - 76} 292C{mx - 30} 276 {mx + 60} 284 {mx + 98} 296V344H{mx - 76}z", Down(Lagoon.Light, Lagoon.Base))
                + Line(
                    $"M{mx - 76} 306C{mx - 30} 290 {mx + 60} 298 {mx + 98} 310M{mx - 76} 326C{mx - 30} 312 {mx + 60} 318 {mx + 98} 330",
                    Cream0,
                    6),
            // a cuckoo clock, without its cuckoo
            2 => Shadow(mx, 366, 92, 12)
                + Line($"M{mx - 52} 330L{mx - 66} 362M{mx + 52} 330L{mx + 66} 362", "#6B4434", 10)
                + Shaded($"M{mx - 70} 336V196L{mx} 140L{mx + 70} 196V336z", "#A8603C", -10, -7, .26, Down(Lighter("#A8603C", .25), "#A8603C"))
                + Shape($"M{mx - 94} 202L{mx} 118L{mx + 94} 202L{mx + 80} 216L{mx} 146L{mx - 80} 216z", "#6B8F4E")
                + Each(5, i =>
                    Shape(
                        $"M{mx - 66 + i * 13} {186 - i * 11}q-9 -12 4 -16q12 6 -4 16zM{mx + 66 - i * 13} {186 - i * 11}q9 -12 -4 -16q-12 6 4 16z",
                        "#8FB765"))
                + Shape($"M{mx - 20} 206V186C{mx - 20} 168 {mx + 20} 168 {mx + 20} 186V206z", "#3A2238")
                + Rect(mx + 20, 170, 20, 36, 3, "#C98A5A", $"transform='skewY(-14) translate(0 {mx * .27:0})'")
                + Dial(mx, 258, 38, Brass)
                + Line($"M{mx - 26} 306V344M{mx + 26} 306V330", DarkBrass, 4)
                + Shape($"M{mx - 33} 340h14l-3 22h-8zM{mx + 19} 326h14l-3 22h-8z", "#6B8F4E"),
            // a mantel clock takes the air in a bath chair
            3 => Shadow(mx, 366, 112, 13)
                + Line($"M{mx + 62} 310L{mx + 112} 234M{mx + 96} 234H{mx + 122}", DarkBrass, 8)
                + Circle(mx - 56, 332, 31, Plum8)
                + Circle(mx - 56, 332, 25, Brass)
                + Circle(mx - 56, 332, 20, "#4A3C3A")
                + Circle(mx + 46, 332, 31, Plum8)
                + Circle(mx + 46, 332, 25, Brass)
                + Circle(mx + 46, 332, 20, "#4A3C3A")
                + Each([-56.0, 46], d => Line($"M{mx + d - 20} 332h40M{mx + d} 312v40M{mx + d - 14} 318l28 28M{mx + d + 14} 318l-28 28", Brass, 3.4))
                + Shape($"M{mx - 92} 312V296H{mx + 70}V312z", "#A8744E")
                + Shaded(
                    $"M{mx - 84} 298V222C{mx - 84} 190 {mx - 50} 186 {mx - 42} 164C{mx - 34} 140 {mx + 22} 140 {mx + 30} 164C{mx + 38} 186 {mx + 72} 190 {mx + 72} 222V298z",
                    "#B9673F",
                    -10,
                    -7,
                    .26,
                    Down(Lighter("#B9673F", .25), "#B9673F"))
                + Dial(mx - 6, 216, 40, Brass)
                + Shape($"M{mx - 92} 262C{mx - 50} 250 {mx + 40} 250 {mx + 80} 262V306H{mx - 92}z", Down(Coral.Light, Coral.Base))
                + Line($"M{mx - 92} 276C{mx - 50} 264 {mx + 40} 264 {mx + 80} 276M{mx - 92} 292C{mx - 50} 280 {mx + 40} 280 {mx + 80} 292", Cream0, 6)
                + Circle(mx - 6, 148, 9, Brass),
            _ => Grandfather(mx, level >= 5),
        };

    /// <summary>The grandfather clock is up and about. At last he wears his gold, and a gown for company.</summary>
    static string Grandfather(double mx, bool golden)
    {
        var (hood, wood, shine) = golden ? (DarkBrass, Honey.Base, Down(Honey.Light, Honey.Base)) : ("#A2583A", "#B9673F", Down(Lighter("#B9673F", .25), "#A2583A"));
        // Dial draws the same smile for both words, so between the outfits only the rim colour
        // changes the face.
        var (rim, mood) = golden ? (Honey.Base, "well") : (Brass, "glad");
        var (gown, lapel) = golden ? (Iris.Base, Honey.Light) : (Berry.Base, Cream0);
        var top = golden ? CrownAt(mx, 66, .66) : Circle(mx, 50, 9, Brass);
        // He is dressed from the inside out: case, dial and pendulum opening first, then the gown,
        // belt and slippers over them. The case starts at y 116 and hides the hood's lower edge at
        // 120. The gown's halves mirror each other about mx, so an edit to one needs the opposite
        // sign in the other. The opening runs from y 214 to 298, and the belt at 300 crosses just
        // at its foot.
        return Shadow(mx, 366, 96, 13)
            + Shape(
                $"M{mx - 54} 120L{mx - 46} 74C{mx - 30} 88 {mx - 18} 62 {mx} 52C{mx + 18} 62 {mx + 30} 88 {mx + 46} 74L{mx + 54} 120z",
                hood)
            + top
            + Shaded(
                $"M{mx - 66} 116H{mx + 66}V206H{mx + 52}V352H{mx - 52}V206H{mx - 66}z",
                wood,
                -10,
                -6,
                .26,
                shine)
            + Dial(mx, 160, 40, rim, mood, -150, 96)
            + Shape(
                $"M{mx - 26} 184C{mx - 14} 174 {mx - 4} 178 {mx} 183C{mx + 4} 178 {mx + 14} 174 {mx + 26} 184C{mx + 12} 192 {mx + 4} 190 {mx} 187C{mx - 4} 190 {mx - 12} 192 {mx - 26} 184z",
                Steel.Light)
            + Rect(mx - 22, 214, 44, 84, 8, "#3A2238")
            // the dressing gown
            + Shaded(
                $"M{mx - 68} 204C{mx - 86} 250 {mx - 88} 310 {mx - 82} 350H{mx - 14}C{mx - 22} 310 {mx - 24} 260 {mx - 34} 204z",
                gown,
                -8,
                -5,
                .26)
            + Shaded(
                $"M{mx + 68} 204C{mx + 86} 250 {mx + 88} 310 {mx + 82} 350H{mx + 14}C{mx + 22} 310 {mx + 24} 260 {mx + 34} 204z",
                gown,
                -8,
                -5,
                .26)
            + Line($"M{mx - 36} 206C{mx - 26} 260 {mx - 24} 310 {mx - 16} 350M{mx + 36} 206C{mx + 26} 260 {mx + 24} 310 {mx + 16} 350", lapel, 9)
            + Line($"M{mx - 80} 300H{mx + 80}", Cream1, 9)
            + Line($"M{mx - 80} 300H{mx + 80}", Coral.Base, 4)
            + Circle(mx - 56, 262, 4, Cream0)
            + Circle(mx - 64, 320, 4, Cream0)
            + Circle(mx + 56, 250, 4, Cream0)
            + Circle(mx + 62, 330, 4, Cream0)
            + Shape($"M{mx - 72} 364C{mx - 74} 344 {mx - 20} 342 {mx - 16} 364z", Lagoon.Base)
            + Shape($"M{mx + 16} 364C{mx + 20} 342 {mx + 74} 344 {mx + 72} 364z", Lagoon.Base)
            + Circle(mx - 34, 350, 6, Cream0)
            + Circle(mx + 34, 350, 6, Cream0);
    }

    /// <summary>The Clock Ward grows from one poorly alarm clock to the grandfather in his dressing gown.</summary>
    static Room Clocks(int level)
    {
        var room = new Room();
        // The second path retraces the first one's top curve from 180,110 to 312,110, so the fold
        // and the sheet must be changed together.
        if (level == 0)
            return Sheeted("#2E2A38", "#5A5266",
                "M150 352L182 240L180 110C182 92 310 92 312 110L310 240L342 352",
                "M180 110C182 92 310 92 312 110C290 122 206 122 180 110z",
                "", (340, 161, Line("M0 -11q16 10 0 22M18 -19q26 20 0 40", Cream0, 4, "opacity='.75'")));
        room.Wall += Shell("#40382C", "#8A7848", "#B9A27C", level >= 3 ? Brass : "#B39A66", true);
        // Everything here stands on the shelf at y 152. The clock's outer rim is 36 + 6 units,
        // which at .44 is about 18.5, so a centre at y 134 brings its foot down to the shelf. The
        // lagoon tin gets there with 120 + 32.
        room.Wall +=
            PortholeOf(level, 410, 112, "#A8946A", 41)
            + Shelf(22, 152, 132)
            + At(46, 134, .44, Dial(0, 0, 36, Mint.Base, "well", -40, 60))
            + Rect(78, 120, 22, 32, 4, Lagoon.Base)
            + Rect(78, 128, 22, 7, 0, Cream1)
            + Jar(110, 152, 15, 24, Coral.Base)
            + Jar(132, 152, 15, 20, Honey.Base);
        if (level >= 2)
            room.Props +=
                At(44, 226, 1,
                    Shape("M-24 0V-34L0 -54L24 -34V0z", "#8A5A48")
                        + Shape("M-30 -30L0 -58L30 -30L24 -24L0 -46L-24 -24z", "#A8744E")
                        + Dial(0, -18, 13, Brass, "well", -30, 80)
                        + Line("M-8 0v18M8 0v26", DarkBrass, 2.6)
                        + Shape("M-12 18h8v10h-8zM4 26h8v10h-8z", "#5DB35A")
                ) + At(112, 222, .5, Dial(0, 0, 40, Iris.Base, "well", 30, 180));
        if (level >= 3)
        {
            room.Props += Rect(18, 44, 112, 5, 2, DarkBrass);
            // Each key hangs from the rail's lower edge at y 49. The dark disc passes for the hole
            // in the bow, and the two bits stick out to the right, the lower one shorter.
            foreach (var (x, colour) in new[] { (34.0, Brass), (62, Steel.Light), (90, Copper), (116, Brass) })
                room.Props +=
                    Line($"M{x} 49v8", Darker(colour, .4), 3)
                    + Circle(x, 64, 8, colour)
                    + Circle(x, 64, 3.4, "#5A4E34")
                    + Rect(x - 2, 71, 4, 24, 1, colour)
                    + Rect(x, 84, 8, 4, 1, colour)
                    + Rect(x, 90, 6, 4, 1, colour);
        }
        // The second lamp belongs to the lower branch only, so level 5 has its own pair and the
        // string of lights, not a third lamp beside them.
        room.Light +=
            level >= 5
                ? Lamp(140, 58, Honey.Light, 120) + Lamp(350, 58, Honey.Light, 100) + Lights(8, 472, 27, 5, 13)
                : FirstLamp(level, 70, 148, 58) + When(level >= 4, Lamp(346, 56, Honey.Light, 90));
        // Levels 1 and 3 have no joke and get empty art. From level 4 it is the pendulum: placed
        // at y 214 it reaches 214 + 64 + 14 = 292, which stays inside Grandfather's opening ending
        // at 298.
        room.Joke = level switch
        {
            // The cuckoo has been told to rest the leg.
            2 => (362, 362, At(0, 0, 1.05, Line("M-26 0L-10 -44M26 0L10 -44M-16 -44h12M4 -44h12", "#C99266", 5)
                + Shape("M-16 -20C-26 -40 -14 -58 0 -58C16 -58 26 -40 16 -20C8 -10 -8 -10 -16 -20z", Mint.Base) + Shape("M10 -48l16 4l-15 7z", Brass)
                + Circle(5, -48, 3, Ink) + Rect(-14, -34, 22, 7, 3, Cream0) + Line("M-4 -14V0M6 -14V-6", DarkBrass, 4))),
            >= 4 => (244, 214, Line("M0 2V56", DarkBrass, 4) + Circle(0, 64, 14, Down(Honey.Light, Brass))),
            _ => (0, 0, ""),
        };
        // The 244 here must stay equal to the pendulum's x in Joke, or it would swing outside the
        // case. The little clock's rim ends 2 units below its origin, about 1 after scaling, so it
        // rests on the table top at y 300.
        room.Machine +=
            ClockMachine(level, 244)
            + When(level >= 4,
                Shadow(428, 366, 44, 8)
                    + Rect(392, 300, 76, 10, 4, "#C99266")
                    + Line("M400 310V362M460 310V362", "#8A5A48", 8)
                    + At(430, 300, .62, Dial(0, -36, 32, Coral.Base, "well", -20, 70)));
        return room;
    }
}
