/*
 * Turns a Look into up to three layers: the torso, something on the back, and something over the
 * shoulder. Torso asks Cut for the garment's outline, shades it, lets the case for Top paint
 * details on it, and then adds what Wears asks for; whatever is painted later lies on top.
 * Coordinates have y 0 below the hem and negative values upwards, and Build stretches widths but
 * never heights. Most details are clipped to the cut, while collars, bow and scarf are laid on
 * unclipped. Back and Over return null when the look has no such piece.
 */
namespace Art;

/// <summary>The torso with what is worn on it, things on the back, things over the near shoulder.</summary>
static class Clothes
{
    /// <summary>Short, long, or a skirt down to the boots.</summary>
    static string Cut(Look look)
    {
        // Half widths. Build 1 gives 50, 52 and 54; the heights in the path are fixed, so a
        // broader figure isn't taller here.
        double build = look.Build,
            shoulder = 50 * build,
            waist = 52 * build,
            hip = 54 * build;
        // How far the hem stands out beyond the hip, and how high it hangs. A dress at build 1.34
        // has a half hip of 72.36 and so a half hem of 102.36 at y -34. A top without a case here
        // gets the short, straight cut.
        var (flare, bottom) = look.Top switch
        {
            "coat" or "labcoat" or "raincoat" or "pockets" => (14.0, -78.0),
            "dress" => (30, -34),
            "shawl" => (26, -38),
            _ => (0, -104),
        };
        // Bends the side 24 above the hem. It is 21 for the dress, 18.2 for the shawl and 12 for
        // the coats, less than their flare, so these keep widening to the hem; the short cut has 3
        // against a flare of 0 and draws in a little.
        double side =
            flare > 20 ? flare * .7
            : flare > 0 ? 12
            : 3;
        // Runs down the left side, along a sagging hem, up the right side and back over the neck.
        // The right side mirrors the left, so a change to one needs the same change to the other.
        return $"M{-shoulder + 6} -256C{-shoulder - 8} -252 {-shoulder - 8} -232 {-waist - 3} -190C{-hip - 6} -150 {-hip - side} {bottom - 24} {-hip - flare} {bottom}C{-20} {bottom + 10} {20} {bottom + 10} {hip + flare} {bottom}C{hip + side} {bottom - 24} {hip + 6} -150 {waist + 3} -190C{shoulder + 8} -232 {shoulder + 8} -252 {shoulder - 6} -256C20 -268 -20 -268 {-shoulder + 6} -256z";
    }

    /// <summary>
    /// Starts from the shaded cut, adds the details of the top, then apron and scarf. A Top that
    /// the switch doesn't know stays a plain shaded garment.
    /// </summary>
    public static Layer Torso(Look look)
    {
        // The same factors as in Cut; collars hang from these shoulders and would miss the outline
        // if only one place changed.
        double b = look.Build,
            shoulder = 50 * b,
            hip = 54 * b;
        var outline = Cut(look);
        string colour = look.TopColour;
        // Cuts a piece off at the garment's edge, so that bands and panels can be drawn too wide
        // on purpose and still end exactly at the side or hem.
        string In(string piece) => Clipped(outline, piece);
        string art = Shaded(outline, colour, -9, -4, .2);
        switch (look.Top)
        {
            case "apron":
                // The unscaled + 8 moves the bib to the right: at build 1 it runs from -26 to 38,
                // with its middle at 6. The shaded strip follows the same right edge, so both
                // paths must change together. The straps come last and run up past the bib.
                art += In(
                    Shape(
                        $"M{-34 * b + 8} -228L{30 * b + 8} -228C{30 * b + 10} -200 {48 * b + 4} -180 {50 * b + 4} -160L{50 * b + 4} -60L{-44 * b} -60L{-46 * b} -160C{-44 * b} -186 {-34 * b + 8} -200 {-34 * b + 8} -228z",
                        Cream1)
                        + Shape(
                            $"M{20 * b + 4} -228L{30 * b + 8} -228C{30 * b + 10} -200 {48 * b + 4} -180 {50 * b + 4} -160L{50 * b + 4} -60L{34 * b} -60C{36 * b} -140 {22 * b} -180 {20 * b + 4} -228z",
                            Cream2)
                        + Line($"M{-44 * b} -172Q8 -158 {50 * b} -172", Coral.Base, 7)
                        + Rect(-14, -150, 46, 34, 8, Cream2)
                        + Line("M-14 -142h46", Cream3, 3)
                        + Line($"M{-32 * b + 8} -228L{-40 * b} -262M{28 * b + 8} -228L{40 * b} -262", Cream1, 9));
                break;
            case "smock": // a baker's striped shirt under a long flour-white bib
                // Eleven stripes, spaced 17, 20 and 18 times the build at top, bend and foot, so
                // they bow outwards with the belly. They are painted before the bib, which hides
                // their middle.
                for (int i = -5; i < 6; i++)
                    art += In(Line($"M{i * 17 * b} -270Q{i * 20 * b} -180 {i * 18 * b} -90", Lighter(colour, .45), 4));
                // The last shape is drawn around its own origin and then moved and turned into
                // place, so its numbers can't be compared with those of the bib.
                art += In(
                    Shape($"M{-36 * b} -214Q6 -196 {42 * b} -214L{52 * b} -150L{60 * b} -60H{-60 * b}L{-50 * b} -150z", Cream0)
                        + Shape(
                            $"M{26 * b} -208L{42 * b} -214L{52 * b} -150L{60 * b} -60H{36 * b}C{40 * b} -140 {32 * b} -180 {26 * b} -208z",
                            Cream2)
                        + Line($"M{-34 * b} -212L{-40 * b} -262M{40 * b} -212L{44 * b} -262", Cream0, 10)
                        + Line($"M{-50 * b} -150Q4 -134 {54 * b} -150", Coral.Base, 8)
                        + Line($"M{-50 * b} -140Q4 -124 {54 * b} -140", Cream3, 4)
                        + Styled("transform='translate(-18 -182) rotate(-14)' opacity='.9'",
                            Shape("M-8 8C-12 -2 -4 -6 0 -4L-1 -16h5l1 11l2 -12h5l-1 12l4 -9l5 2l-4 12C13 12 6 20 0 18C-4 16 -6 12 -8 8z", Cream3)));
                break;
            case "dungarees":
                // Painted in the colour of the trousers, so that bib and legs read as one garment.
                // The sides go out to 70 times the build, beyond the hip's 54, and leave it to the
                // clip to end them.
                art += In(
                    Shape(
                        $"M{-30 * b + 8} -216L{28 * b + 8} -216L{36 * b + 6} -176L{70 * b} -168L{70 * b} -60L{-70 * b} -60L{-70 * b} -168L{-36 * b} -176z",
                        look.Trousers)
                        + Shape(
                            $"M{22 * b + 6} -216L{28 * b + 8} -216L{36 * b + 6} -176L{70 * b} -168L{70 * b} -60L{30 * b} -60z",
                            Darker(look.Trousers, .16))
                        + Line($"M{-28 * b + 8} -214L{-38 * b} -266M{26 * b + 8} -214L{40 * b} -266", look.Trousers, 12)
                        + Circle(-26 * b + 8, -208, 6, Brass)
                        + Circle(24 * b + 8, -208, 6, Brass)
                        + Rect(-10, -196, 36, 30, 7, Lighter(look.Trousers, .18))
                        + Line("M-10 -187h36", Darker(look.Trousers, .2), 3)
                        + Line($"M{-70 * b} -140Q0 -128 {70 * b} -140", Darker(look.Trousers, .2), 3));
                break;
            case "coat":
                // The first strip is the gap of the open coat, in a lighter shade of the trousers.
                // The buttons and the gap have fixed places; only the pocket and the side seams
                // move with the build.
                art += In(
                    Shape("M-2 -262L22 -262L30 -60L4 -60z", Lighter(look.Trousers, .2))
                        + Shape("M-8 -262C-2 -220 2 -150 -4 -60L10 -60C14 -150 10 -220 8 -262z", Darker(colour, .28))
                        + Line($"M{-hip - 6} -112Q-20 -102 0 -104M26 -104Q50 -104 {hip + 6} -114", Lighter(colour, .35), 5)
                        + Circle(34, -200, 5.5, Cream1)
                        + Circle(35, -172, 5.5, Cream1)
                        + Circle(35, -144, 5.5, Cream1)
                        + Rect(-42 * b, -160, 26, 8, 4, Darker(colour, .3)));
                // The collar stays outside the clip because its curve is drawn higher than the
                // neck of the cut, which would trim it.
                art +=
                    Shape($"M{-shoulder + 2} -262C-30 -236 -2 -232 2 -226C8 -234 34 -236 {shoulder - 2} -262C20 -276 -20 -276 {-shoulder + 2} -262z", Lighter(colour, .5))
                    + Line("M-24 -256l8 14M-4 -256l4 16M22 -256l-5 14", Lighter(colour, .2), 4);
                break;
            case "labcoat":
                // Trousers first, in the gap, then a lighter front edge on its left and a darker
                // one on its right, which cover the sides of the strip. The two strokes at the
                // pocket follow the pocket, or it would hide their lower ends.
                art += In(
                    Shape("M0 -262L26 -262L20 -60L2 -60z", look.Trousers)
                        + Shape("M-14 -262L4 -262L8 -200L2 -60L-6 -60L-6 -196z", Lighter(colour, .5))
                        + Shape("M36 -262L22 -262L18 -200L22 -60L30 -60L26 -196z", Darker(colour, .14))
                        + Rect(-46 * b, -170, 28, 30, 6, Darker(colour, .1))
                        + Line($"M{-40 * b} -178v18", Coral.Base, 6)
                        + Line($"M{-32 * b} -176v16", Sky.Base, 6));
                break;
            case "raincoat":
                // Closed with one dark line, so nothing of the trousers shows. The pale band near
                // the hem takes its width from the hip, to follow the flare.
                art += In(
                    Line("M10 -258Q16 -160 12 -60", Darker(colour, .25), 5)
                        + Circle(24, -214, 6, Ink)
                        + Circle(25, -178, 6, Ink)
                        + Circle(25, -142, 6, Ink)
                        + Rect(-52, -140, 34, 26, 8, Darker(colour, .12))
                        + Line("M-52 -134h34", Darker(colour, .3), 4)
                        + Line($"M{-hip - 12} -92Q0 -78 {hip + 12} -92", Lighter(colour, .5), 8));
                break;
            case "jumper": // chunky knit: ribs, the ship's two stripes, a moss-stitch body
                // Bands and stitches have fixed widths and are trimmed by the clip. A knitted row
                // is twelve zigzags of 16, thus 192 wide from -92 to 100, and each zigzag ends at
                // the height where it began. The brackets around the row's height make it a sum
                // before it is joined to the text. The ribs stand 14 apart from -84 to 84.
                art += In(
                    Rect(-110, -206, 220, 14, 0, Cream1)
                        + Rect(-110, -192, 220, 13, 0, Coral.Base)
                        + Each(3, row => Line("M-92 " + (-168 + row * 18) + string.Join("", Enumerable.Repeat("l8 8l8 -8", 12)), Lighter(colour, .28), 3.5))
                        + Rect(-110, -122, 220, 30, 0, Darker(colour, .16))
                        + Each(Enumerable.Range(-6, 13), i => Line($"M{i * 14} -120v18", Darker(colour, .34), 3)));
                // The rolled neck lies over the stripes and outside the clip.
                art += Shape($"M{-shoulder + 12} -264C{-shoulder + 10} -240 {shoulder - 10} -240 {shoulder - 12} -264C18 -276 -18 -276 {-shoulder + 12} -264z", Lighter(colour, .2));
                break;
            case "jacket":
                // The shirt goes down first and the zip edges over the ends of its stripes. The
                // waistband is 180 wide and cut to the garment's sides.
                art += In(
                    Shape("M-4 -262L24 -262L28 -96L2 -96z", Cream1)
                        + Line("M2 -196h22M3 -176h23M3 -156h23M3 -136h23", Coral.Base, 6)
                        + Line("M-6 -262Q2 -180 0 -96M26 -262Q32 -180 30 -96", Darker(colour, .28), 5)
                        + Rect(-46 * b, -158, 30, 8, 4, Darker(colour, .3))
                        + Rect(-90, -116, 180, 26, 0, Darker(colour, .2)));
                // Spread shirt collar, unclipped so that it can stand above the neckline.
                art +=
                    Shape($"M{-shoulder + 4} -262C-34 -234 -6 -232 0 -222C6 -232 34 -232 {shoulder - 2} -262C20 -280 -20 -280 {-shoulder + 4} -262z", Cream1)
                    + Line("M-30 -254q6 8 0 12M-12 -248q6 8 0 12M26 -254q-6 8 0 12", Cream2, 4);
                break;
            case "pockets":
            { // a coat that is mostly pockets, each with something looking out
                string[] colours = [Honey.Base, Lagoon.Base, Coral.Base, Cream2, Iris.Base, Mint.Base];
                string pockets = "";
                for (int row = 0; row < 3; row++)
                for (int i = 0; i < 4; i++)
                {
                    // Two columns on either side of the open front. At build 1 they start at -74,
                    // -38, 22 and 58, each 30 wide, so the space from -8 to 22 stays free for the
                    // shirt strip between -4 and 20. The rows start at -220, -172 and -124.
                    double x = (i - 2) * 36 * b + (i > 1 ? 22 : -2),
                        y = -220 + row * 48;
                    // Whole-number division makes row / 2 count 0, 0, 1. The rows thus take
                    // colours 0 2 4 0, then 3 5 1 3, then 1 3 5 1; without that term the third row
                    // would repeat the first.
                    var pocket = colours[(row * 3 + i * 2 + row / 2) % 6];
                    // What looks out is painted before its pocket, which covers the lower end.
                    // Going along a row or down a column, the choice passes through two sticks,
                    // nothing and a leaf.
                    pockets +=
                        ((row + i) % 3) switch
                        {
                            0 => Line($"M{x + 9} {y}l-3 -11M{x + 19} {y}v-13", Cream1, 5),
                            1 => "",
                            _ => Shape($"M{x + 7} {y}l5 -12l10 4l-2 8z", Leaf.Base),
                        }
                        + Rect(x, y, 30, 33, 7, pocket)
                        + Rect(x, y, 30, 9, 4, Darker(pocket, .22));
                }
                // The dark front edges come after shirt and pockets, so they finish both.
                art += In(
                    Shape("M-4 -262L16 -262L20 -60L0 -60z", Cream1)
                        + Line("M2 -240h14M2 -222h15M2 -204h15M3 -186h15M3 -168h15M3 -150h15M3 -132h15M3 -114h15", Coral.Base, 6)
                        + pockets
                        + Line("M-6 -262Q0 -180 -4 -60M18 -262Q24 -180 22 -60", Darker(colour, .3), 5));
                art += Shape(
                    $"M{-shoulder} -262C-34 -238 -8 -232 -2 -218L6 -236L16 -218C22 -232 40 -238 {shoulder} -262C20 -278 -20 -278 {-shoulder} -262z",
                    Darker(colour, .12));
                break;
            }
            case "dress": // a bell of good cloth, tied with parcel string
                // Odd rows move 13 to the side, half of the 26 between dots at build 1, so the
                // dots sit in the gaps of the row above. The columns spread with the build, the
                // shift doesn't. Dots at the edge are cut by the clip.
                for (int row = 0; row < 8; row++)
                for (int i = -5; i < 6; i++)
                    art += In(Circle(i * 26 * b + row % 2 * 13, -238 + row * 28, 4, Lighter(colour, .42), "opacity='.7'"));
                // Two bands along the hem and a doubled string at the waist, clipped so that they
                // seem to go round the body.
                art += In(
                    Line($"M{-90 * b} -58Q0 -42 {90 * b} -58", Cream1, 9)
                        + Line($"M{-90 * b} -46Q0 -30 {90 * b} -46", Coral.Base, 9)
                        + Line($"M{-70 * b} -166Q4 -150 {70 * b} -166M{-70 * b} -158Q4 -142 {70 * b} -158", Cream3, 5));
                // The bow sits where the string passes the front, and isn't clipped because it
                // lies on the cloth. The collar is placed before the round button that closes it.
                art +=
                    Line("M16 -154C-8 -176 -14 -150 14 -150C44 -176 46 -148 18 -150M14 -150l-9 32M18 -150l14 28", Cream2, 5.5)
                    + Shape($"M{-shoulder + 2} -262C-30 -236 -4 -230 4 -222C12 -230 36 -236 {shoulder - 2} -262C20 -278 -20 -278 {-shoulder + 2} -262z", Cream0)
                    + Circle(4, -230, 9, Honey.Base)
                    + Circle(2, -233, 3, White);
                break;
            case "shawl": // the skirt; the quilt itself lies over the arms
                // The folds begin at y -150 and -140, under the quilt that Over draws, so their
                // upper ends don't show once it is laid on.
                art += In(
                    Line($"M{-90 * b} -64Q0 -48 {90 * b} -64", Cream1, 8)
                        + Line(
                            $"M{-30 * b} -150Q{-34 * b} -100 {-40 * b} -50M{10 * b} -140Q{12 * b} -90 {14 * b} -44M{44 * b} -150Q{50 * b} -100 {56 * b} -50",
                            Darker(colour, .25),
                            5));
                break;
            case "bot":
                // Assigns instead of adding: the plain shading from above is thrown away for a
                // stronger one. The lamp is three circles of radius 30, 23 and 15 on one centre,
                // so the largest has to come first.
                art =
                    Shaded(outline, colour, -10, -4, .24)
                    + In(
                        Rect(-90, -138, 180, 14, 0, Cream1)
                            + Circle(8, -186, 30, Darker(colour, .35))
                            + Circle(8, -186, 23, Glow(Honey.Base, 1))
                            + Circle(8, -186, 15, Honey.Light)
                            + Line("M-40 -246q8 40 2 90", Lighter(colour, .5), 6, "opacity='.7'"));
                break;
        }
        // After the switch, so the apron covers any top; the clip also shortens it to the
        // garment's hem. It must come before the scarf, which some looks wear with it.
        if (look.Has("jam"))
            art += In(JamApron(b));
        // Left unclipped and of fixed width, whatever the build. The hanging end is drawn after
        // the stripe around the neck and covers part of it, then gets its own stripe.
        if (look.Has("scarf"))
            art +=
                Shape("M-42 -262C-46 -236 44 -232 46 -262C30 -276 -28 -276 -42 -262z", Coral.Base)
                + Line("M-38 -250Q2 -234 42 -250", Cream1, 7)
                + Shape("M-30 -246C-40 -220 -42 -200 -40 -184L-16 -182C-16 -202 -12 -224 -8 -240z", Coral.Base)
                + Line("M-39 -204h23", Cream1, 7);
        // Only the cut makes the contour; collar, bow and scarf add to the art but not to the
        // outline.
        return new(Outlined(outline), art);
    }

    /// <summary>Hollis carries the Mainspring's crank on his back.</summary>
    public static Layer? Back(Look look)
    {
        if (!look.Has("crank"))
            return null;
        // An open line that starts within the torso at x -30, goes left, up and left again. Its
        // contour is a stroke of 32 around a rod of 18, thus 7 on either side; the rod mustn't be
        // filled, or its bends would close into a shape.
        string rod = "M-30 -176H-112V-246H-158";
        // A rounded block from x -186 to -150 and y -276 to -216. The rod ends at -158, inside it,
        // so the joint is hidden as the knob is painted later.
        var knob = "M-186 -262a14 14 0 0 1 14 -14h8a14 14 0 0 1 14 14v32a14 14 0 0 1 -14 14h-8a14 14 0 0 1 -14 -14z";
        return new(
            $"<path fill='none' stroke-width='32' d='{rod}'/><path d='{knob}'/>",
            Line(rod, DarkBrass, 18)
                + Line(rod, Brass, 10, "transform='translate(-2 -3)'")
                + Circle(-112, -176, 12, Brass)
                + Circle(-112, -246, 12, Brass)
                + Circle(-115, -249, 4, Honey.Light)
                + Shaded(knob, Coral.Base, -6, -4, .24)
                + Line("M-174 -262v30", Cream1, 5, "opacity='.7'"));
    }

    /// <summary>Nan's quilt: patches from every coat she has mended.</summary>
    public static Layer? Over(Look look)
    {
        // Depends on Top and not on Wears, so the quilt always comes with the skirt of the same
        // name.
        if (look.Top != "shawl")
            return null;
        // Fixed in size: Build plays no part here, so a wearer of another build would get the same
        // quilt.
        var outline =
            "M-28 -270C-72 -262 -104 -214 -110 -164C-84 -160 -50 -146 -6 -118C8 -112 18 -114 30 -122C60 -146 88 -160 112 -166C104 -214 74 -262 32 -270C14 -262 -10 -262 -28 -270z";
        string[] colours = [Coral.Base, Cream1, Lagoon.Base, Honey.Base, Berry.Light, Mint.Base, Iris.Light];
        string patches = "";
        for (int row = 0; row < 6; row++)
        for (int i = 0; i < 8; i++)
        {
            // Eight columns and six rows of 31 cover x -118 to 130 and y -276 to -90. That is more
            // than the outline needs, so that no corner is bare after the patches are turned.
            double x = -118 + i * 31,
                y = -276 + row * 31;
            // Steps of 3 sideways and 5 downwards are never a multiple of 7, so patches that
            // touch, even at a corner, differ in colour. The first row takes 0 3 6 2 5 1 4 0.
            // Another number of colours needs the steps checked again.
            var colour = colours[(i * 3 + row * 5) % 7];
            patches +=
                Rect(x, y, 31, 31, 0, colour)
                + (
                    (i + row) % 3 == 0 ? Circle(x + 15, y + 15, 5, Darker(colour, .2))
                    : (i + row) % 3 == 1 ? Line($"M{x + 6} {y + 15}h19", Darker(colour, .2), 4)
                    : "");
        }
        // Stitches only on the seams between patches, hence 7 lines for 8 columns and 5 for 6
        // rows. They are added before the turn, so they tilt along with the cloth.
        patches +=
            Each(Enumerable.Range(1, 7), i => Line($"M{-118 + i * 31} -280v180", Cream0, 2.5, "stroke-dasharray='5 6'"))
            + Each(Enumerable.Range(1, 5), i => Line($"M-120 {-276 + i * 31}h240", Cream0, 2.5, "stroke-dasharray='5 6'"));
        // Only the patches are turned, by -4 around 0, -190; the outline, the shadow on the right
        // and the coral border stay straight and follow the edge. The brooch is outside the clip
        // and comes last, over everything.
        return new(Outlined(outline),
            Clipped(outline,
                Turned(-4, 0, -190, patches)
                    + Shape("M112 -166C104 -214 74 -262 32 -270C60 -240 74 -200 78 -148z", Ink, "opacity='.2'")
                    + Line("M-110 -168C-84 -164 -50 -150 -6 -122C8 -116 18 -118 30 -126C60 -150 88 -164 112 -170", Coral.Base, 9))
                + Circle(6, -250, 11, Brass)
                + Circle(3, -253, 4, Honey.Light));
    }

    /// <summary>The apron of Jam Season: checked cloth, already splashed.</summary>
    static string JamApron(double b) =>
        Clipped($"M{-32 * b} -222H{38 * b}L{52 * b} -160V-40H{-52 * b}L{-46 * b} -160z",
            Rect(-120, -240, 240, 220, 0, Cream1)
            + Each(10, i => Rect(-120 + i * 26, -240, 13, 220, 0, Berry.Base, "opacity='.32'"))
            + Each(9, i => Rect(-120, -236 + i * 26, 240, 13, 0, Berry.Base, "opacity='.32'"))
            + Rect(-24, -152, 56, 38, 9, Cream0) + Circle(14, -136, 8, Berry.Deep) + Circle(24, -126, 4, Berry.Deep) + Circle(-20, -192, 6, Berry.Deep));
}
