/*
 * Builds each prop as a string of SVG, from the back layer to the front. All pairs the props with
 * the names of their files, and StoryArt.Write saves them one by one. Props that a hand holds
 * mostly go through Held, which shrinks them and thickens their contour, while the rest are drawn
 * at their final size. Drizzle and KeeperEcho stay out of All, because Write gives the one a fixed
 * size and the other a tint. Some props, such as Tin, Boat, Jar and Ships, serve in the title
 * pictures too.
 */
using static Art.StoryArt;

namespace Art;

/// <summary>Things that stories hold up, about their middle or where a hand holds them. What stands has its foot at 0, 0.</summary>
static class StoryProps
{
    /// <summary>
    /// Names become file names, so no two may be alike; the umbrellas and splashes count from 1.
    /// Held asks for a contour of 5 / size - 6 in the prop's own units. At .44 that is 5.36, and
    /// with the 6 by which a contour of 12 already stands out it comes to 5 once shrunk. The sum
    /// reaches zero at a size of 5/6, so Held suits only smaller sizes; those used here run from .4
    /// to .5.
    /// </summary>
    public static IEnumerable<(string name, string art)> All =>
    [
        ("tin", Held(Tin)), ("biscuit", Held(Biscuit)), ("spoon", Spoon), ("knocks", Knocks), ("label-half", Held(At(-58, 0, 1.25, LabelEnd, 6))), ("label-whole", Held(Label, .47)),
        ("key", Key), ("clock", Clock), ("letter", Letter), ("note", Note),
        ("plate", Held(Plate, .5)), ("chart", Held(Chart, .5)), ("afternoon", Held(Afternoon, .5)), ("boat", Held(Boat)), ("jar", Held(Jar(pins: false))),
        ("jar-pins", Held(Jar(pins: true))), ("coat", Held(Coat)), ("hat", Held(Hat, .4)),
        ("gladys-awake", Gladys.Bucket("awake")), ("gladys-away", Gladys.Bucket("away")), ("ships", Ships), ("slate-cloud", SlateCloud), ("armchair", Armchair), ("armchair-front", ArmchairFront),
        ("umbrella-pole", UmbrellaPole), .. Canopies.Select((canopy, i) => ($"umbrella-{i + 1}", canopy)), .. Enumerable.Range(1, 4).Select(i => ($"splash-{i}", Splash(i))),
    ];

    /// <summary>Fits a prop to the size of the hand that holds it, with a contour like the figure's.</summary>
    static string Held(string art, double size = .44) => At(0, 0, size, Layer.InInk(Layer.Around(art, 5 / size - 6)) + art);

    /// <summary>The hand closes round its shaft.</summary>
    static string Key
    {
        get
        {
            // The large arc of radius 30 leaves only a gap of 14 for the shaft, and its centre
            // falls near y -87, so the hole at -86 sits in the middle of the bow.
            const string key = "M-7 96V-58A30 30 0 1 1 7 -58V52H26V66H16V74H26V88H7V96z";
            // The shift of 14 puts the hand's 0, 0 at about y -21 of the key, on the shaft between
            // the bow and the bit.
            return At(0, 14, .66, Solid(key, Brass, 17) + Ellipse(0, -86, 14, 15, Ink) + Line("M-2 -50V84M-20 -98q6 -12 16 -14", Honey.Light, 4));
        }
    }

    /// <summary>A pocket clock, about the middle of its face.</summary>
    static string Clock =>
        Circle(0, -66, 15, "none", $"stroke='{Ink}' stroke-width='17'") + Circle(0, -66, 15, "none", $"stroke='{Brass}' stroke-width='7'")
        + Solid(RoundBox(-9, -56, 18, 18, 5), DarkBrass, 9) + Circle(0, 0, 51, Ink) + Circle(0, 0, 45, Darker(DarkBrass, .1)) + Circle(-1.5, -2, 43, Down(Honey.Light, Brass))
        + Circle(0, 0, 33, DarkBrass) + Circle(0, 0, 30, Down(Cream0, Cream2))
        + Each(12, i => Circle(Math.Cos(i * Math.PI / 6) * 23, Math.Sin(i * Math.PI / 6) * 23, i % 3 == 0 ? 3 : 1.7, Ink))
        + Line("M0 -18V0L11 7", Ink, 5.5) + Circle(0, 0, 4, Coral.Base) + Line("M-34 -18A38 38 0 0 1 -16 -35", White, 5, "opacity='.85'");

    /// <summary>
    /// The lower folds come before the flap, and the seal goes on last, over the flap's tip near y
    /// 12. Two discs set 1.5 apart give the seal its shaded rim.
    /// </summary>
    static string Letter =>
        Solid(RoundBox(-56, -36, 112, 74, 6), Cream1, 11, Down(Cream0, Cream1)) + Line("M-50 30L-14 -2M50 30L14 -2", Cream3, 3.6)
        + Solid("M-53 -33H53L5 10Q0 14 -5 10z", Cream1, 4, Down(Cream0, Cream2)) + Circle(0, 8, 13, Coral.Deep) + Circle(-1.5, 6.5, 11, Coral.Base)
        + Line("M-5 7l4 4l7 -9", Coral.Light, 3.4);

    /// <summary>
    /// The pale line at y 10 is the fold. The writing is only waves, in the same colour as
    /// Scribble's.
    /// </summary>
    static string Note =>
        Solid("M-40 -52C-16 -48 14 -56 38 -50L42 48C20 54 -12 44 -38 50z", Cream1, 11, Down(Cream0, Cream1)) + Line("M41 10C24 8 0 4 -39 10", Cream3, 2.4)
        + Line("M-26 -30q10 -7 20 0t20 -1M-26 -10q8 -6 16 0t18 -1t14 1M-25 10q10 -7 18 0t18 0M-24 30q8 -6 14 0", "#3A2F78", 4);

    public static string Tin
    {
        get
        {
            // The right side steps in by 10 at y 12: that is the dent. The dark triangle below
            // uses the same two corners, 78 -10 and 78 34, so it has to move along with the
            // outline.
            const string body = "M-78 -70H78V-10L68 12L78 34V84C78 108 -78 108 -78 84z";
            // The bands are drawn too long and clipped to the body, which lets them end exactly at
            // its sides and in the dent. The lid comes last and a little askew, and covers the
            // flat upper edge at y -70.
            return Solid(body, Hull5, 14, Cylinder(Hull5))
                + Clipped(body, Line("M-84 -30C-40 -12 40 -12 84 -30", Cream0, 15) + Line("M-84 62C-40 82 40 82 84 62", Coral.Base, 15)
                    + Shape("M78 -10L46 10L78 34z", Ink, "opacity='.3'") + Line("M-56 -6V50", White, 8, "opacity='.45'"))
                + Shape("M-22 42C-26 12 0 4 24 6C24 32 6 48 -22 42z", Leaf.Light) + Line("M-26 46L10 18", Leaf.Deep, 4)
                + Turned(-4, 0, -76, Solid(Disc(15, 0, -112), Brass, 12) + Solid("M-86 -84C-86 -110 86 -110 86 -84V-64C86 -42 -86 -42 -86 -64z", Brass)
                    + Line("M-84 -82C-50 -62 50 -62 84 -82", DarkBrass, 5));
        }
    }

    /// <summary>
    /// The star lies on the plate, so it is flattened to .84 of its height. At takes a single size
    /// for both directions, hence the transform written out by hand; SVG applies it from the right:
    /// flatten, turn, then lift by 8. The holes are one in the middle and six about 26 away from
    /// it.
    /// </summary>
    static string Biscuit =>
        Solid("M-116 34C-116 -10 116 -10 116 34C116 92 -116 92 -116 34z", Cream1, 14, Down(Cream0, Cream1))
        + Ellipse(0, 36, 94, 27, "none", $"stroke='{Sky.Base}' stroke-width='6'") + Ellipse(4, 44, 66, 15, Ink, "opacity='.2'")
        + Styled("transform='translate(0 -8) rotate(-8) scale(1 .84)'", Solid(Star(68, 63, 18), "#E2A860", 12)
            + Circle(0, 0, 48, "none", "stroke='#C9864A' stroke-width='4'")
            + Each([(0, 0), (-26, 0), (26, 0), (-13, -23), (13, -23), (-13, 23), (13, 23)], at => Circle(at.Item1, at.Item2, 4.6, "#A8663A")))
        + Circle(78, 40, 4, "#C9864A") + Circle(-72, 48, 3, "#C9864A");

    /// <summary>The hand closes round its handle.</summary>
    static string Spoon => At(0, 0, .8,
        Solid("M-5 -78C-34 -92 -32 -160 0 -160C32 -160 34 -92 5 -78L6 44C14 58 10 72 0 72C-10 72 -14 58 -6 44z", "#CFD6E6", 14, Down(White, "#AEB7D0"))
        + Ellipse(0, -120, 16, 27, Down("#8F9ABA", "#E4E9F4")) + Line("M-10 -130C-9 -138 -6 -142 -2 -144", White, 4) + Line("M-1 -70V36", White, 3, "opacity='.8'"));

    /// <summary>
    /// Four strokes, 44 degrees apart and even about the upright, each from 46 to 66 away from 0,
    /// 0. The middle stays empty.
    /// </summary>
    static string Knocks =>
        Each([-66, -22, 22, 66], turn => Turned(turn, 0, 0, Line("M0 -46V-66", Ink, 12) + Line("M0 -46V-66", Honey.Light, 5.5)));

    static string Scribble(string course) => Line(course, "#3A2F78", 7);

    /// <summary>
    /// The torn edge runs through 0 -50, -10 -30, 8 -14, -8 6, 10 24 and -2 50. LabelEnd walks the
    /// same points the other way and Label draws them as a seam, so all three must change together.
    /// The string is drawn in two passes: its ink goes under the label, and its pale thread comes
    /// last, so that it passes over the eyelet.
    /// </summary>
    static string LabelStart =>
        Line("M-112 0C-150 -6 -150 -56 -118 -70", Ink, 13)
        + Solid("M0 -50L-10 -30L8 -14L-8 6L10 24L-2 50H-104L-130 24V-24L-104 -50z", Cream2, 11) + Circle(-108, 0, 13, Coral.Base) + Circle(-108, 0, 6, Ink)
        + Line("M-112 0C-150 -6 -150 -56 -118 -70", Cream0, 5)
        + Scribble("M-84 -28v22M-70 -8c-4 -18 16 -16 8 0c14 -30 8 4 18 -2s8 -14 14 0") + Scribble("M-84 14v20l12 -18c-8 14 12 20 14 4c6 18 14 -12 18 2s10 2 16 -4");

    /// <summary>
    /// Its left edge is the tear of LabelStart, so the halves fit without being moved.
    /// </summary>
    static string LabelEnd =>
        Solid("M0 -50H118V50H-2L10 24L-8 6L8 -14L-10 -30z", Cream2, 11) + Circle(92, 26, 30, "none", "stroke='#B98A5B' stroke-width='5' opacity='.4'")
        + Scribble("M24 -6l10 -26l10 26c4 -20 12 -16 14 0c6 -18 18 -12 12 0c14 -4 12 -20 12 -26v26")
        + Scribble("M24 36l4 -24l10 16l10 -16l4 24c16 -4 10 -22 4 -8s18 10 18 -2c8 -8 8 12 14 8s12 -14 12 -22v24");

    /// <summary>
    /// The pale seam lies over the ink of both torn edges and makes one label of them. Together the
    /// halves reach from x -130 to 118; at 1.1 and moved by 8 that is -135 to about 138, so the
    /// label hangs by its middle.
    /// </summary>
    static string Label => At(8, 0, 1.1, LabelStart + LabelEnd + Line("M0 -50L-10 -30L8 -14L-8 6L10 24L-2 50", Cream4, 4), -5);

    /// <summary>The Keeper's, on a hanger, with the pockets let out.</summary>
    static string Coat => At(20, 50, 1.15,
        Rod("M0 -118V-134C20 -138 18 -164 0 -162C-8 -162 -14 -156 -14 -150", Brass, 6, 10)
        + Solid("M-60 -104C-96 -92 -108 -20 -112 40L-80 46L-66 -30H66L80 46L112 40C108 -20 96 -92 60 -104z", Darker(Hull5, .1), 12)
        + Line("M-108 26l26 5M108 26l-26 5", Coral.Base, 8) + Line("M-107 16l26 5M107 16l-26 5", Cream1, 8)
        + Solid("M-22 -120H22L64 -104L82 116Q0 132 -82 116L-64 -104z", Hull5, 12) + Line("M0 -70V122", Hull9, 4)
        + Shape("M-24 -120L0 -70L-38 -84zM24 -120L0 -70L38 -84z", Cream1, $"stroke='{Cream1}' stroke-width='6' stroke-linejoin='round'")
        + Each(3, i => Circle(13, -44 + i * 32, 6.5, Brass))
        + Each([-66, 16], x => Rect(x, 42, 50, 56, 9, Honey.Base) + Line($"M{x + 7} 49h36v42h-36z", Cream0, 2.6, "stroke-dasharray='5 5'")));

    /// <summary>The one that the Keeper's Echo will wear. It steams a little.</summary>
    static string Hat => At(10, -10, 1,
        Each([-40, 4, 46], x => Line($"M{x} -128q-12 -14 0 -26t0 -26", Cream0, 6, "opacity='.7'"))
        + Solid("M-98 20C-112 -150 112 -150 102 20z", Hull5) + Shape("M-97 -30C-40 -44 44 -44 101 -30V-10H-99z", Cream1)
        + Shape("M-99 -12C-40 -26 44 -26 103 -12V14H-99z", Coral.Base) + Solid("M-150 44C-140 -8 140 -8 154 44C110 66 -110 66 -150 44z", Hull5), -6);

    /// <summary>The plate has served as a tray. The game letters it.</summary>
    static string Plate => At(0, 0, .74, Backdrops.NamePlate
        + Circle(62, 0, 38, "none", "stroke='#7A4A2A' stroke-width='7' stroke-dasharray='150 14 60 27' opacity='.55'"));

    /// <summary>
    /// A star chart between two rollers, stretched flat.
    /// </summary>
    static string Chart
    {
        get
        {
            // The upper and lower edges wave in step, so the sheet keeps its height of 176 all the
            // way across.
            const string sheet = "M-112 -88C-40 -96 40 -80 112 -88V88C40 96 -40 80 -112 88z";
            // One path draws an upright and a level line for each i, at -76, -38, 0, 38 and 76.
            // The first six stars repeat the corners of the two pale lines and must move with
            // them; the last two stand alone. The rollers come last and hide the ends of the sheet
            // at x -112 and 112.
            return At(0, 0, 1.1, Solid(sheet, "#33467F", 13)
                + Clipped(sheet, Each(5, i => Line($"M{-76 + i * 38} -96V96M-112 {-76 + i * 38}H112", Sky.Light, 1.6, "opacity='.3'")))
                + Line("M-92 -56L-70 -70L-52 -62M70 66L92 50L84 28", Cream0, 2.4)
                + Each([(-92, -56), (-70, -70), (-52, -62), (70, 66), (92, 50), (84, 28), (82, -62), (-84, 56)],
                    at => At(at.Item1, at.Item2, 1, Shape(Star(8, 2.8, 4), Cream0)))
                + Circle(0, 0, 56, "none", "stroke='#C98A52' stroke-width='10'") + Circle(0, 0, 16, Glow(Honey.Light, 1)) + Circle(0, 0, 6.5, Honey.Light)
                + Each([-116, 116], x => Solid(RoundBox(x - 11, -102, 22, 204, 10), Cream2, 11)), -4);
        }
    }

    /// <summary>
    /// A piece of sky folded like a blanket: two plain folds below, and on top the one with the sun
    /// and a cloud.
    /// </summary>
    static string Afternoon
    {
        get
        {
            const string top = "M-104 -72C-40 -80 50 -80 104 -72C114 -30 114 0 108 36H-108C-114 0 -114 -30 -104 -72z", blue = "#A9D6F7";
            // The folds are painted from the lowest up, each less dark than the one beneath, so
            // that the upper hides the top of the lower. The sun's middle is close to the corner
            // of the top fold, and the clip cuts off the rays that would stick out.
            return At(0, 0, 1, Solid(RoundBox(-112, 46, 222, 34, 17), Darker(blue, .16), 13) + Solid(RoundBox(-116, 22, 230, 34, 17), Darker(blue, .06), 13)
                + Solid(top, blue, 13, Down("#8FC8F5", "#D8EEFF"))
                + Clipped(top, At(98, -68, 1, Shape(Star(70, 50, 12), Honey.Light) + Circle(0, 0, 44, Honey.Base)))
                + At(-34, -4, .42, Night.Cloud(White)) + Line("M-96 24H96", White, 3, "stroke-dasharray='8 8'"), -5);
        }
    }

    /// <summary>
    /// The sail's foot at y 10 is hidden by the hull, whose rim rises from 10 in the middle to -14
    /// at the ends, so the sail has to come first.
    /// </summary>
    public static string Boat =>
        Solid("M-58 10L4 -104L62 10z", Cream1, 12, Down(Cream0, Cream1)) + Line("M4 -98V6", Cream3, 4)
        + Line("M-22 -20h16M-14 -40h8M16 -24h20M16 -42h10", Plum5, 4)
        + Solid("M-124 -14L0 10L124 -14L72 76H-72z", "#FFE3E4", 12, Down(Cream0, "#FFCFD8"))
        + Ellipse(-46, 44, 17, 10, Berry.Base, "opacity='.6'") + Ellipse(46, 44, 17, 10, Berry.Base, "opacity='.6'")
        + Line("M-32 32q8 9 16 0M16 32q8 9 16 0M-6 50q6 6 12 0", Ink, 4.6);

    /// <summary>
    /// One glass for two uses: with pins it stands open, and without them it has a label and a
    /// cloth tied over the top.
    /// </summary>
    public static string Jar(bool pins)
    {
        const string glass = "M-52 -66H52V-50C76 -40 78 -24 78 0V76C78 98 66 104 48 104H-48C-66 104 -78 98 -78 76V0C-78 -24 -76 -40 -52 -50z";
        string[] heads = [Berry.Base, Cream0, Mint.Base, Honey.Base, Iris.Base, Coral.Base, Sky.Base];
        // The pins cross in the glass: the foot moves left as the head moves right. i * 5 % 3
        // gives 0, 2, 1, 0, 2, 1, 0, so the heads stand at three heights and don't touch. Pin 1
        // runs from 26, 92 to -38, -136. The discs below repeat the sum for the head, so change
        // both.
        string Pin(string colour, int i) => $"M{(3 - i) * 13} 92L{(i - 3) * 19} {-104 - i * 5 % 3 * 16}";
        // The rim follows the pins, which makes them seem to come out of the jar. The streak of
        // light is outside the choice and lies over either filling.
        return Solid(glass, "#BFE6EE", 13, Across("#E4F8FA", "#A6D4E4"))
            + (pins ? Each(heads, (colour, i) => Rod(Pin(colour, i), Steel.Light, 3.5, 4) + Solid(Disc(12, (i - 3) * 19, -104 - i * 5 % 3 * 16), colour, 8))
                + Solid(RoundBox(-60, -76, 120, 18, 8), "#BFE6EE", 11)
                : Rect(-44, 6, 88, 58, 10, Cream0, $"stroke='{Berry.Base}' stroke-width='5'") + Line("M-24 36h48", Cream3, 5, "stroke-dasharray='2 10'")
                + Solid("M-58 -96H58L64 -66L82 -40L48 -48L28 -34L0 -48L-28 -34L-48 -48L-82 -40L-64 -66z", Berry.Base, 12)
                + Each([(-36, -84), (0, -86), (36, -84), (-50, -56), (-20, -52), (20, -52), (50, -56)], at => Circle(at.Item1, at.Item2, 5, Cream0))
                + Line("M-62 -68H62", Cream2, 6))
            + Line("M-60 -10V70", White, 9, "opacity='.8'");
    }

    /// <summary>
    /// The back and the front of the armchair are separate pictures with a figure between them, so
    /// they take their colour from here to match.
    /// </summary>
    const string Cushion = "#3E7C88";

    /// <summary>An armchair behind whoever stands at 0, 0 at the size of a figure. With the other half before them they sit in it.</summary>
    static string Armchair =>
        Solid("M-124 -40C-124 -150 -146 -230 -140 -290C-134 -390 134 -390 140 -290C146 -230 124 -150 124 -40z", Cushion, 2 * Layer.Contour)
        + Line("M-112 -270C-112 -320 -70 -340 -30 -343", Lighter(Cushion, .3), 6)
        + Each([(-116, -220), (116, -220), (112, -290)], at => Circle(at.Item1, at.Item2, 6, Darker(Cushion, .4)));

    /// <summary>The seat and the arms, with Nan's lap and her boots, which don't reach the floor.</summary>
    static string ArmchairFront
    {
        get
        {
            // Used twice, as the outline of the lap and as the clip for the pale stripe, which is
            // drawn wider than the skirt.
            const string lap = "M-66 -132C-30 -146 40 -146 72 -130C90 -110 90 -70 86 -46H-74C-80 -76 -80 -112 -66 -132z";
            // Skirt and boots take their colours from Cast.Nan, so the lap still belongs to her
            // when her figure is recoloured.
            var skirt = Cast.Nan.TopColour;
            // A stroke lies half inside its outline, so twice Layer.Contour shows one
            // Layer.Contour outside. The order makes her sit: feet of the chair, seat, boots, then
            // the lap over the boots' tops at y -52, and last the arms over the sides of the lap.
            // The boots end at y -10, while the chair's feet go down to 4.
            return Each([-88.0, 88], x => Solid(RoundBox(x - 12, -16, 24, 20, 5), DarkBrass, 2 * Layer.Contour))
                + Solid(RoundBox(-100, -104, 200, 92, 16), Darker(Cushion, .18), 2 * Layer.Contour)
                + Each([-30.0, 34], x => Solid($"M{x - 20} -52H{x + 18}V-34C{x + 34} -32 {x + 40} -22 {x + 38} -10H{x - 20}z", Cast.Nan.Boots, 2 * Layer.Contour))
                + Solid(lap, skirt, 2 * Layer.Contour) + Clipped(lap, Rect(-90, -68, 190, 8, 0, Cream1))
                + Each([-108.0, 108], x => Solid(RoundBox(x - 24, -176, 48, 166, 22), Cushion, 2 * Layer.Contour) + Line($"M{x - 10} -160V-60", Lighter(Cushion, .3), 5));
        }
    }

    /// <summary>
    /// The bolt comes after the cloud and starts at y 14, above the cloud's base at 20, so no gap
    /// shows between them.
    /// </summary>
    public static string SlateCloud => At(6, 0, 1.5,
        Solid("M-90 20C-130 20 -134 -22 -98 -28C-96 -62 -46 -72 -28 -46C-8 -76 48 -70 52 -34C92 -44 116 8 78 20z", "#6E7A9E", 9)
        + Solid("M-6 14L-24 48H-6L-16 78L24 36H6L18 14z", Honey.Base, 7));

    /// <summary>
    /// The garland is painted before both ships, so that they hide its ends. Its right end, 250
    /// -980, comes to 130, -588 here, just inside the edge of the sister's roof. If either ship
    /// moves, the garland's ends must move too.
    /// </summary>
    public static string Ships =>
        Ellipse(0, -300, 560, 440, Glow(Honey.Base, .42)) + At(-20, 0, .6, SisterShip.Garland(-310, -690, 250, -980, 60, 9))
        + At(262, -30, .6, SisterShip.Draw(lit: true)) + At(-214, 50, .56, Ship.Draw(bothPlates: true));

    /// <summary>Repeats every 240 downwards, so that it can fall for ever.</summary>
    public static string Drizzle
    {
        get
        {
            // The fixed seed gives the same rain at every drawing. The numbers are drawn in the
            // order x, y, length, so another order or another count changes the picture.
            var random = new Random(5);
            // ToList is needed: without it the sequence would run again for each row with fresh
            // numbers, and the rows would no longer repeat. The upper limits are exclusive, so y
            // stays below 240 and a drop is 63 long at most.
            var drops = Enumerable.Range(0, 46).Select(_ => (x: random.Next(1600), y: random.Next(240), length: random.Next(26, 64))).ToList();
            // Eleven rows start from y -240 to 2160. The row above the edge supplies the tails
            // that hang into the picture: a drop at y 230 and 60 long ends 50 inside the next row.
            // All 506 drops form a single path.
            return Rect(0, 0, 1600, 2400, 0, "#7C86A4", "opacity='.24'")
                + Line(Each(11, row => Each(drops, drop => $"M{drop.x} {drop.y + (row - 1) * 240}l-5 {drop.length}")), "#D5DCEC", 3, "opacity='.5'");
        }
    }

    /// <summary>It stands in a flower pot, and 0, 0 is its top.</summary>
    static string UmbrellaPole => Ellipse(0, 980, 92, 19, Ink, "opacity='.4'")
        + Solid("M-50 912H50L38 978C36 988 -36 988 -38 978z", Copper, 14) + Ellipse(0, 903, 50, 11, "#4A2F38") + Rod("M0 -26V905", DarkBrass, 15)
        + Solid("M-58 900C-40 914 40 914 58 900V922C40 936 -40 936 -58 922z", Copper, 12);

    /// <summary>An umbrella for two from furled to open, about the top of its pole. It has been mended before.</summary>
    static IEnumerable<string> Canopies => new (int Wide, int Low, int Sag)[] { (34, 330, 8), (150, 322, 22), (300, 282, 36), (440, 220, 44) }.Select(at =>
    {
        var (wide, low, sag) = at;
        // Four scallops from right to left. At the widest, 440, they end at 220, 0, -220 and -440,
        // and each has its control 44 above the hem, which lifts its middle by 22.
        var hem = Each(4, i => $"Q{wide * (0.75 - i * 0.5):0} {low - sag} {wide * (0.5 - i * 0.5):0} {low}");
        // Down from the top on the right, along the hem, and back up the mirrored left side. The
        // hem has to end at -wide, low, where the last curve begins.
        var canopy = $"M0 0C{wide * 0.55:0} 4 {wide * 0.95:0} {low * 0.45:0} {wide} {low}{hem}C{-wide * 0.95:0} {low * 0.45:0} {-wide * 0.55:0} 4 0 0z";
        // From and to are shares of the half width. A seam bows outwards in proportion to its
        // distance from the middle, so at 0 it is straight.
        string Panel(double from, double to) => Shape($"M0 0Q{wide * from * 1.1:0} {low * 0.4:0} {wide * from:0} {low}H{wide * to:0}Q{wide * to * 1.1:0} {low * 0.4:0} 0 0z", Cream1);
        // Cream covers -0.5 to 0 and 0.5 to 1, so the colours take turns and the seams meet the
        // hem where scallops end. The panels are straight below, and the clip cuts the arches out
        // of them. The patch grows with the canopy, from .34 at a width of 150 to 1 at 440;
        // furled, 34 / 440 would be only .08, so it stays at .2.
        return Solid(canopy, Coral.Base, 16)
            + Clipped(canopy, Panel(-0.5, 0) + Panel(0.5, 1) + At(-wide * 0.62, low * 0.62, Math.Max(0.2, wide / 440.0), Turned(-18, 0, 0, Rect(-34, -30, 68, 60, 8, Lagoon.Base) + Line("M-26 -22h52v44h-52z", Cream0, 4, "stroke-dasharray='9 8'"))));
    });

    /// <summary>A drop on the deck: a ring that widens.</summary>
    static string Splash(int step) =>
        Ellipse(0, 0, 9 * step, 3 * step, "none", $"stroke='#D5DCEC' stroke-width='{5 - step * 0.8}'")
        + When(step < 3, Line($"M-6 -8L{-10 - 4 * step} {-12 - 6 * step}M6 -8L{10 + 4 * step} {-12 - 6 * step}", "#D5DCEC", 4));

    /// <summary>The Echo's face can't be seen, and it holds its cup on the wrong side: the handle points away.</summary>
    public static string KeeperEcho
    {
        get
        {
            // The copy changes only what is named here; the rest, such as Skin and Height, stays
            // that of the first Echo.
            var look = Cast.Echoes[0] with { Wears = "", HairCut = "short", Top = Cast.Odile.Top, Build = 1 };
            var hat = At(6, -352, 1, Solid("M-98 20C-112 -150 112 -150 102 20z", Hull7) + Shape("M-100 -22C-40 -36 44 -36 104 -22V14H-100z", Cream2)
                + Solid("M-138 42C-128 -8 124 -8 134 42C100 62 -104 62 -138 42z", Hull7), 7);
            // The handle comes first so that the cup covers its ends, and the fingers come last,
            // across the front. They reach in from the left to x 1, 4, 1 and -2, so the second is
            // the longest.
            var cup = At(90, -190, 1.5, Rod("M30 -16C66 -24 66 20 28 14", Cream0, 9, 9)
                + Solid("M-34 -32H34C36 10 24 32 0 32S-36 10 -34 -32z", Cream1, 9) + Ellipse(0, -31, 30, 6, DarkBrass) + Line("M8 -46q-8 -8 0 -16t0 -16", Cream0, 5)
                + Each(4, i => Rod($"M{-36 + i * 2} {-17 + i * 11.5}L{4 - Math.Abs(i - 1) * 3} {-19 + i * 11.5}", look.Skin, 9, 5)));
            // Hat and cup are scaled by look.Height to go with the figure, and then everything is
            // mirrored together, which keeps them on the head and in the hand. The glow on the
            // floor stays outside the group, so it isn't made fainter by the .82.
            return Ellipse(0, 0, 130, 24, Glow(Lagoon.Light, 1)) + Styled("opacity='.82'",
                At(0, 0, 1, Person.Draw(look, Pose.Idle with { Head = 4, NearArm = (-50, -25), FarArm = (-10, -20) }) + At(0, 0, look.Height, hat + cup), mirrored: true));
        }
    }
}
