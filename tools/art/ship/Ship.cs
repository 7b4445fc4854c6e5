/*
 * Draws the whole ship from outside as one SVG string, which ProgramIcon sets before its moon.
 * Draw is the way in: it adds the parts from back to front, so the hull hides the lower ends of
 * the shaft and the houses, and the rail, the lamp and the bunting come last. The small methods
 * above it draw the parts that recur, and none of them keeps state. Heights are negative, as y
 * points down and the keel lies at 0. Whether the ship is lit is handed down to each part that
 * changes with it.
 */
namespace Art;

/// <summary>The Make Do from outside. Her keel lies at y 0, the shaft at x 0, the bow to the right; she is about 1000 wide and 1000 high.</summary>
static class Ship
{
    /// <summary>
    /// The ink is drawn first with a stroke of 15, and the coloured body then covers its inner
    /// half, which leaves 7.5 of outline. Without a fill the body runs from a lighter shade down to
    /// the colour; the cylinders and the lamp pass their own.
    /// </summary>
    static string Block(string outline, string colour, double dx = -12, double dy = -8, string? fill = null) =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='15' stroke-linejoin='round'") + Shaded(outline, colour, dx, dy, .24, fill ?? Down(Lighter(colour, .24), colour));

    /// <summary>
    /// x and y are the upper left corner of the glass. The frame reaches 6 beyond it and the sill
    /// 9, so neighbours need that room. The glow colour counts only when the window is lit; a dark
    /// one ignores it.
    /// </summary>
    static string Win(double x, double y, double w, double h, bool lit, double r = 8, string? glow = null)
    {
        string top = lit ? Honey.Light : "#4B4378",
            bottom = lit ? glow ?? "#F59A4A" : "#2B2450";
        return When(lit, Ellipse(x + w / 2, y + h / 2, w * 1.15, h * 1.1, Glow(Honey.Base, .42)))
            + Rect(x - 6, y - 6, w + 12, h + 12, r + 5, Ink)
            + Rect(x, y, w, h, r, Down(top, bottom))
            + Line($"M{x + w / 2} {y}v{h}M{x} {y + h * .45}h{w}", Ink, 4.5)
            + Rect(x - 9, y + h + 4, w + 18, 8, 3, Brass);
    }

    /// <summary>
    /// All is measured from the radius of the glass: for 25 the brass reaches 31, the ink 36 and
    /// the glow 55. The pale reflection stays when the light is out.
    /// </summary>
    static string Port(double x, double y, double r, bool lit) =>
        When(lit, Circle(x, y, r * 2.2, Glow(Honey.Base, .45)))
        + Circle(x, y, r + 11, Ink)
        + Circle(x, y, r + 6, Brass)
        + Circle(x, y, r, lit ? Down(Honey.Light, "#F59A4A") : Down("#4B4378", "#2B2450"))
        + Shape($"M{x - r * .7} {y - r * .1}L{x} {y - r * .75}L{x + r * .25} {y - r * .65}L{x - r * .6} {y + r * .35}z", White, "opacity='.35'");

    /// <summary>
    /// x and y are the corner before the turn. The patch turns about its own middle, so another
    /// angle doesn't move it from its place.
    /// </summary>
    static string Patch(double x, double y, double w, double h, double t, string colour) =>
        Turned(t, x + w / 2, y + h / 2,
            Rect(x, y, w, h, 6, colour) + Rect(x + 5, y + 5, w - 10, h - 10, 4, "none", $"stroke='{Cream0}' stroke-width='3' stroke-dasharray='7 7'"));

    // weather, hung out to dry
    static string Washing(double x, double y, double art, string colour) =>
        At(x, y, art,
            Shape(
                "M-90 20C-130 20 -134 -22 -98 -28C-96 -62 -46 -72 -28 -46C-8 -76 48 -70 52 -34C92 -44 116 8 78 20z",
                Ink,
                $"stroke='{Ink}' stroke-width='26' stroke-linejoin='round'")
                + Shape("M-90 20C-130 20 -134 -22 -98 -28C-96 -62 -46 -72 -28 -46C-8 -76 48 -70 52 -34C92 -44 116 8 78 20z", colour)
                + Rect(-78, -92, 17, 48, 6, Coral.Base, $"stroke='{Ink}' stroke-width='8'")
                + Rect(34, -90, 17, 48, 6, Coral.Base, $"stroke='{Ink}' stroke-width='8'"));

    /// <summary>Dark, she waits for her new Keeper: only the lamp at her bow burns. With both plates, her sister's name has come home.</summary>
    public static string Draw(bool lit = true, bool bothPlates = false)
    {
        string hull = Hull5, art = "";
        // the shaft and its crown
        art +=
            Line("M-4 -846V-960", Ink, 18)
            + Line("M-4 -846V-958", Brass, 8)
            + At(-4, -964, 1,
                Ellipse(0, -44, 25, 33, Ink)
                    + Rect(-10, -24, 20, 92, 8, Ink)
                    + Ellipse(0, -44, 18, 26, Steel.Light)
                    + Ellipse(-3, -47, 10, 16, Steel.Base)
                    + Rect(-4, -20, 8, 82, 4, Steel.Light),
                72);
        // Drawn level about 0,0, then turned by -28 and moved to its place as one, so its parts
        // can be changed without reckoning with the slant. It comes before the dome, which covers
        // whatever reaches behind it.
        art += At(52, -830, 1,
            Block("M0 -26L110 -38L116 44L0 30z", Iris.Base, -6, -10)
                + Block("M104 -44L136 -48L144 54L110 50z", Brass, -5, -8)
                + When(lit, Ellipse(142, 2, 10, 46, Sky.Light)),
            -28);
        // The dome's top lies near y -840 and its ink 7.5 higher, just enough to hide the foot of
        // the mast at -846. A lower dome would leave the mast standing in the air.
        art +=
            Block("M-104 -742C-104 -872 104 -872 104 -742z", Iris.Base)
            + Line("M-40 -836C-56 -806 -60 -776 -58 -744M40 -836C56 -806 60 -776 58 -744", Iris.Deep, 5)
            + Win(-24, -808, 48, 46, lit, 22)
            + Rect(-122, -752, 244, 22, 10, Ink)
            + Rect(-116, -748, 232, 14, 7, Brass);
        // The twelve rungs stand 40 apart, from y -712 to -272, just above the hull's upper edge
        // at -262. The thin line ends at -560, where the small box begins, so the two must be
        // moved together.
        art +=
            Block("M-58 -740H58V-240H-58z", "#5A4A86", -8, -4)
            + Rect(-40, -726, 80, 486, 10, lit ? Down(Honey.Light, "#D9733F") : Down("#3D3368", "#2B2450"))
            + Each(12, i => Line($"M-30 {-712 + i * 40}H0", Ink, 6, "opacity='.55'"))
            + Line("M-30 -726V-240M0 -726V-240", Ink, 6, "opacity='.55'")
            + Rect(8, -560, 28, 58, 5, Ink, "opacity='.75'")
            + When(lit, Rect(12, -554, 20, 44, 4, Cream0))
            + Line("M22 -726V-560", Ink, 4, "opacity='.6'");
        // left: the Clock Ward over the Galley, the Galley's chimney behind both
        art += Block("M-262 -720V-440H-204V-720z", Copper, -8, -2, Cylinder(Copper)) + Block("M-276 -738H-190V-712H-276z", Brass, -6, -5);
        // The twelve marks lie 30 degrees apart on a radius of 38, inside the face of 48. Mark 0
        // is at the right, at -114,-524, and the rest follow clockwise because y points down.
        // Every third mark is larger: those at 3, 6, 9 and 12 o'clock.
        art +=
            Block("M-262 -592C-240 -650 -80 -650 -58 -592z", Coral.Base, -8, -8)
            + Line("M-214 -628l-8 34M-160 -636v42M-106 -628l8 34", Darker(Coral.Base, .3), 5)
            + Block("M-246 -594H-58V-438H-246z", "#E9CFA4", -10, -4)
            + Circle(-152, -524, 56, Ink)
            + Circle(-152, -524, 48, lit ? Down(Cream0, Honey.Light) : "#A89CC8")
            + Line("M-152 -556v32l20 14", Ink, 8)
            + Each(12, i => Circle(-152 + Math.Cos(i * Math.PI / 6) * 38, -524 + Math.Sin(i * Math.PI / 6) * 38, i % 3 == 0 ? 4 : 2.4, Ink));
        // The dark shape with two bright dots stands in the left window only, and only while there
        // is light behind it. The awnings start 8 to the left of each window (-326 for -318) and
        // are 90 wide at the top, so that they reach 8 beyond its 74 on both sides.
        art +=
            Block("M-372 -438C-350 -490 -80 -490 -58 -438z", "#7A5FA8", -8, -8)
            + Block("M-356 -440H-58V-246H-356z", "#A36A94", -10, -4)
            + Win(-318, -392, 74, 76, lit)
            + Win(-186, -392, 74, 76, lit)
            + When(lit,
                At(-270, -318, 1,
                    Shape("M-26 0C-30 -22 -22 -28 -20 -44L-10 -34H4L14 -44C16 -28 22 -20 20 0z", Ink)
                        + Circle(-10, -24, 3, Honey.Light)
                        + Circle(4, -24, 3, Honey.Light)))
            + Each([-326.0, -194], x =>
                Shape(
                    $"M{x} -400H{x + 90}L{x + 100} -374q-8 12 -18 0q-9 12 -18 0q-9 12 -18 0q-9 12 -18 0q-9 12 -18 0q-10 10 -20 0z",
                    Cream0,
                    $"stroke='{Ink}' stroke-width='5' stroke-linejoin='round'"
                ) + Shape($"M{x + 16} -398h16l1 24q-8 9 -17 0zM{x + 52} -398h16l4 24q-10 9 -18 0z", Coral.Base));
        // right: the Bakery over the Glasshouse
        art +=
            Block("M150 -700H190V-620H150z", "#B9705C", -6, -2)
            + Block("M58 -604L74 -652H236L262 -604z", Lagoon.Base, -8, -6)
            + Each(6, i => Line($"M{88 + i * 28} -648l{(i - 2.5) * 3:0} 42", Lagoon.Deep, 4))
            + Block("M58 -606H246V-456H58z", "#E8B06A", -10, -4)
            + Win(92, -570, 52, 70, lit, 24)
            + Win(172, -570, 44, 54, lit, 8)
            + Rect(72, -484, 160, 12, 4, "#A8664A");
        // This one outline serves as the ink, as the glass and as the clip for what grows inside,
        // so the three can't drift apart.
        string glass = "M58 -252V-392C58 -492 352 -492 352 -392V-252z";
        // In the dark all the plants take one colour and become mere shapes; only light brings out
        // their own.
        string Plant(double x, double y, double radius, string colour) => Circle(x, y, radius, lit ? colour : "#2F2A58");
        // The clip is needed because the plants are whole circles: the one at 110,-270 with radius
        // 42 would reach down to y -228, well below the glass, which ends at -252. The bars and
        // the reflection come after it, so they lie over the plants.
        art +=
            Shape(glass, Ink, $"stroke='{Ink}' stroke-width='15' stroke-linejoin='round'")
            + Shape(glass, lit ? Down("#BFF0C8", "#5FB98A") : Down("#5E6F98", "#3A4670"))
            + Clipped(glass,
                When(lit, Circle(206, -350, 150, Glow(Honey.Light, .7)))
                    + Circle(206, -300, 46, lit ? Ball(Honey.Base) : "#4B4378")
                    + Line("M206 -346q-2 -16 12 -22", Leaf.Deep, 9)
                    + Plant(110, -270, 42, "#43A05A")
                    + Plant(150, -256, 34, "#5DB35A")
                    + Plant(296, -270, 46, "#43A05A")
                    + Plant(262, -254, 30, "#7CCB47")
                    + Circle(104, -300, 8, Coral.Base)
                    + Circle(300, -304, 9, Berry.Base)
                    + Circle(324, -282, 8, Coral.Base))
            + Line("M58 -392H352M132 -450V-252M206 -466V-252M280 -450V-252", "#DDF8E2", 7)
            + Line("M80 -280V-390C82 -420 110 -440 140 -448", White, 9, "opacity='.5'");
        // the hull
        string side = "M-424 -262C-446 -120 -316 0 -70 0H110C320 0 444 -116 500 -322C430 -276 360 -262 292 -262z";
        // This piece comes before the hull, which covers the place where they join. Its outline is
        // written twice, once for the ink and once for the colour, and both must change together.
        art +=
            Shape(
                "M-416 -214C-492 -214 -520 -152 -494 -84C-470 -30 -420 -40 -376 -68z",
                Ink,
                $"stroke='{Ink}' stroke-width='15' stroke-linejoin='round'")
            + Shape("M-416 -214C-492 -214 -520 -152 -494 -84C-470 -30 -420 -40 -376 -68z", Down(Coral.Light, Coral.Base))
            + Line("M-484 -172L-410 -150M-494 -120L-400 -112", Coral.Deep, 6);
        // Seams, patches and the copper belly are clipped to the hull, so they may overshoot it:
        // the belly goes down to y 20, below the keel. The seams lean inwards towards the keel, as
        // their feet stand at .8 of x: the one at 310 ends at 248, the one at -330 at -264.
        art +=
            Block(side, hull, -22, -18)
            + Clipped(side, Shape("M-460 -60C-300 -20 320 -20 500 -110V20H-460z", Darker(Copper, .16))
            + Line("M-460 -60C-300 -20 320 -20 500 -110", Brass, 9)
            + Each([-330, -226, -118, 96, 204, 310, 404], x => Line($"M{x} -262Q{x * 1.02 + 8:0} -130 {x * .8:0} 0", Darker(hull, .3), 4))
            + Line("M-440 -196C-200 -176 300 -176 470 -236", Darker(hull, .26), 4)
            + Patch(-306, -120, 74, 56, -7, Copper)
            + Patch(214, -160, 66, 60, 9, Plum5)
            + Patch(-404, -238, 58, 44, 5, Lagoon.Base)
            + Line("M-392 -220C-398 -160 -352 -90 -282 -52", White, 10, "opacity='.32'"));
        // Gladys looks out of the boiler
        art +=
            When(lit, Circle(-12, -124, 190, Glow("#FF9A4A", .6)))
            + Circle(-12, -124, 84, Ink)
            + Circle(-12, -124, 76, Brass)
            + Circle(-12, -124, 62, lit ? Down("#FFB060", "#E0406A") : Down("#4B4378", "#2B2450"))
            + When(lit,
                Shape(Star(46, 35, 12), "#FFE27A", "stroke='#FFE27A' stroke-width='8' stroke-linejoin='round' transform='translate(-12 -122)'")
                    + Circle(-12, -122, 34, "#FFF1B0")
                    + Line("M-28 -126q6 -9 12 0M-6 -126q6 -9 12 0M-18 -112q7 7 14 0", Coral.Deep, 4.6))
            + Each(8, i => Circle(-12 + Math.Cos(i * Math.PI / 4 + .4) * 69, -124 + Math.Sin(i * Math.PI / 4 + .4) * 69, 4.6, DarkBrass));
        // The last one stays dark even when the ship is lit.
        art += Port(-196, -146, 25, lit) + Port(136, -150, 25, lit) + Port(330, -178, 22, lit) + Port(-352, -176, 20, false);
        // the name plate, and the screw holes beside it
        string Plate(double x) => Rect(x, -242, 112, 34, 6, Ink) + Rect(x + 4, -238, 104, 26, 4, Down(Honey.Light, Brass)) + Line($"M{x + 18} -225h32M{x + 58} -225h36", DarkBrass, 7);
        // The second plate would fill 222 to 334, and the four holes lie within that space, so
        // they show where it belongs. Plates and holes turn together about one point, which keeps
        // them in one slanting row.
        art += Turned(-3, 210, -224, Plate(96) + (bothPlates ? Plate(222) : Each([(230, -236), (322, -236), (230, -214), (322, -214)], at => Circle(at.Item1, at.Item2, 4, Ink))));
        // rail, lines, washing
        art +=
            Line("M-430 -262H296C372 -262 440 -280 506 -330", Ink, 26)
            + Line("M-430 -262H296C372 -262 440 -280 506 -330", Brass, 13)
            + Line("M-428 -266H296C372 -266 440 -284 504 -333", Honey.Light, 4);
        // Nothing here asks whether the ship is lit, so this lamp glows in both states. Its glow
        // comes before its body, which would otherwise be washed over. The hook ends at 590,-326,
        // in the middle of the lamp's cap.
        art +=
            Line("M500 -326C528 -392 596 -388 590 -326", Ink, 20)
            + Line("M500 -326C528 -392 596 -388 590 -326", Brass, 9)
            + Circle(590, -276, 120, Glow(Honey.Light, .85))
            + Block("M562 -314H618L626 -246H554z", Honey.Base, -6, -4, Down("#FFF3C4", Honey.Base))
            + Rect(554, -326, 72, 14, 6, DarkBrass, $"stroke='{Ink}' stroke-width='6'")
            + Rect(548, -248, 84, 14, 6, DarkBrass, $"stroke='{Ink}' stroke-width='6'");
        // The clouds don't follow the line by themselves: their places are chosen so that the pegs
        // reach it. At .42 the top of a peg, 92 above the middle, comes to -548 - 39 = -587, while
        // the line sags to about -580. Another scale or line needs new places.
        art +=
            Line("M-420 -262V-612", Ink, 17)
            + Line("M-420 -262V-610", "#B07A54", 8)
            + Line("M-418 -606Q-330 -560 -254 -594", Ink, 5)
            + Washing(-378, -548, .42, "#FFFAEF")
            + Washing(-304, -544, .34, Plum3);
        string bunting = "";
        (double x, double y) A(double t)
        {
            double u = 1 - t;
            // The point at t on a quadratic Bézier curve, with the weights u², 2ut and t² for its
            // three points. They are the points of the line drawn at the end, so a change there
            // must be made here too, or the flags leave their line.
            return (u * u * 104 + 2 * u * t * 330 + t * t * 500, u * u * -744 + 2 * u * t * -470 + t * t * -330);
        }
        string[] flags = [Coral.Base, Cream0, Mint.Base, Honey.Base];
        // Steps of 1/15 from 1 to 14 give fourteen flags and leave both ends of the line bare. For
        // i = 5 the point is about 248,-576, so the flag runs from 235,-580 to 261,-572 with its
        // tip at 245,-546, in the colour at 5 % 4 = 1, Cream0.
        for (int i = 1; i < 15; i++)
        {
            var (x, y) = A(i / 15.0);
            bunting += Shape(
                $"M{x - 13:0} {y - 4:0}L{x + 13:0} {y + 4:0}L{x - 3:0} {y + 30:0}z",
                flags[i % 4],
                $"stroke='{Ink}' stroke-width='4' stroke-linejoin='round'");
        }
        // The bunting is kept apart until now so that the line goes over the ship and the flags
        // over the line.
        return art + Line("M104 -744Q330 -470 500 -330", Ink, 5) + bunting;
    }
}
