/*
 * Draws hats and other headgear into a Layer that the caller owns. Wear goes through a table from
 * feature word to drawing method and runs those whose word the look has; they return nothing and
 * append to the layer's Outline and Art. What is appended later lies on top, so the methods begin
 * with what is farthest back. Most shapes go through Layer.Add, which feeds both strings, while
 * details put into Art alone get no contour. Coordinates are those of the head, with y growing
 * downward.
 */
namespace Art;

/// <summary>Each character wears one big shape on the head that no other has.</summary>
static class Headwear
{
    public static void Wear(Look look, Layer layer)
    {
        // There is no stop at the first match: a look with two of these words wears both, and one
        // with none leaves the layer as it was.
        foreach (var (name, draw) in All)
            if (look.Has(name))
                draw(look, layer);
    }

    /// <summary>
    /// Some of these words are also tested in Head: "muffs" takes away the ear, and the low hats
    /// move the drop of sweat. Rename them in both places.
    /// </summary>
    static readonly Dictionary<string, Action<Look, Layer>> All = new()
    {
        ["beanie"] = Beanie,
        ["kerchief"] = Kerchief,
        ["rainhat"] = RainHat,
        ["lid"] = JamLid,
        ["feelers"] = Feelers,
        ["pencil"] = Pencil,
        ["loaf"] = RisenLoaf,
        ["muffs"] = EarMuffs,
        ["keys"] = PlaitsAndKeys,
        ["straw"] = StrawHat,
        ["pie"] = Pie,
        ["tiara"] = Tiara,
        ["boater"] = Boater,
        ["cap"] = IroningCap,
        ["sash"] = Sash,
    };

    static void Beanie(Look look, Layer layer)
    {
        layer.Add("M-18 -484C-24 -512 32 -512 26 -484C20 -470 -12 -470 -18 -484z", Cream1);
        // A top in Hull5 would match the cap, so the cap then turns Honey.Base.
        layer.Add("M-94 -378C-104 -450 -50 -482 4 -482C60 -482 112 -450 98 -378C60 -394 -54 -394 -94 -378z", look.TopColour == Hull5 ? Honey.Base : Hull5);
        layer.Add(
            "M-98 -374C-104 -410 104 -410 104 -374C104 -362 94 -360 84 -364C40 -378 -34 -378 -80 -364C-90 -360 -96 -364 -98 -374z",
            Cream1,
            Line("M-74 -388v14M-50 -394v14M-24 -397v14M4 -398v14M32 -397v14M58 -394v14M82 -388v14", Cream3, 4));
    }

    static void Kerchief(Look look, Layer layer)
    {
        var colour = look.Has("sunday") ? Honey.Base : Coral.Base;
        // The knot comes first, so that the cloth covers the end where it is tied.
        layer.Add("M-88 -392C-118 -420 -140 -396 -128 -378C-146 -366 -132 -338 -112 -350C-98 -356 -90 -372 -88 -392z", Darker(colour, .1));
        // The third number is a dot's radius. On a Sunday it becomes a star's size with 5 added,
        // so 7 gives 12, and a transform moves the star because it is drawn round 0,0.
        layer.Add(
            "M-92 -368C-104 -444 -46 -474 4 -472C60 -472 110 -440 96 -370C70 -402 40 -412 4 -412C-36 -412 -66 -402 -92 -368z",
            colour,
            Each([(-52, -424, 7), (-14, -444, 7), (28, -440, 7), (64, -416, 7), (8, -424, 5)], t =>
                look.Has("sunday")
                    ? Shape(Star(t.Item3 + 5, 5), Berry.Base, $"transform='translate({t.Item1} {t.Item2})'")
                    : Circle(t.Item1, t.Item2, t.Item3, Cream1)));
    }

    /// <summary>In Jam Season everybody wears what the jars wear: a checked cloth with a frill, tied with string.</summary>
    static void JamLid(Look look, Layer layer)
    {
        const string dome = "M-94 -386C-106 -452 -50 -484 4 -484C60 -484 114 -452 102 -386C60 -400 -52 -400 -94 -386z";
        layer.Add("M-92 -394Q4 -412 100 -394L122 -366L104 -374L92 -354L74 -372L58 -350L40 -370L22 -348L4 -369L-14 -348L-32 -370L-50 -350L-66 -372L-84 -354L-96 -374L-114 -366z", Cream1);
        // The same dome path serves as shape and as clip, so the stripes can overrun the edge: the
        // upright ones start at -96 and step by 36, the level ones start at -470 and step by 32.
        // At half opacity a crossing covers three quarters of the cloth and makes the check. The
        // string goes on last, over the seam with the frill.
        layer.Add(dome, look.Id switch { "odile" => Berry.Base, "isko" => Leaf.Base, "hollis" => Sky.Base, _ => Coral.Base },
            Clipped(dome, Each(6, i => Rect(-96 + i * 36, -490, 16, 110, 0, Cream0, "opacity='.5'")) + Each(3, i => Rect(-110, -470 + i * 32, 230, 14, 0, Cream0, "opacity='.5'")))
            + Line("M-95 -390Q4 -408 103 -390", Darker(Cream4, .2), 7));
    }

    /// <summary>A rain hat with a lamp.</summary>
    static void RainHat(Look look, Layer layer)
    {
        layer.Add(
            "M-96 -378C-104 -452 -50 -482 4 -482C60 -482 112 -450 100 -378C60 -390 -54 -390 -96 -378z",
            Hull3,
            Line("M-14 -478q-8 50 -6 88", Darker(Hull3, .2), 5));
        layer.Add(
            "M-104 -372C-60 -398 70 -398 120 -372C128 -360 112 -356 100 -360C50 -378 -40 -378 -88 -362C-102 -358 -114 -362 -104 -372z",
            Darker(Hull3, .12));
        // The lamp lies wholly on the dome, so it needs no outline. Its glow goes first, under the
        // brass.
        layer.Art +=
            Circle(36, -424, 46, Glow(Honey.Light, .9))
            + Circle(36, -424, 22, DarkBrass)
            + Circle(36, -424, 15, Honey.Light)
            + Circle(32, -428, 6, White);
    }

    static void Feelers(Look look, Layer layer)
    {
        // The side mirrors the curl: the right feeler ends at 36 + 44 = 80 with its ball at 88,
        // the left at -74 with its ball at -82. The ink stroke of 24 is the feeler's 10 plus 7 on
        // either side.
        foreach (var (x, side) in new[] { (-30.0, -1), (36.0, 1) })
        {
            var feeler = $"M{x} -462C{x} -500 {x + side * 14} -522 {x + side * 44} -518";
            layer.Outline +=
                Styled("fill='none' stroke-width='24' stroke-linecap='round'", $"<path d='{feeler}'/>")
                + $"<circle cx='{x + side * 52}' cy='-514' r='15'/>";
            layer.Art +=
                Line(feeler, look.Skin, 10)
                + Circle(x + side * 52, -514, 40, Glow(Honey.Light, .8))
                + Circle(x + side * 52, -514, 15, Down(Honey.Light, Honey.Base))
                + Circle(x + side * 52 - 4, -519, 4.5, White);
        }
    }

    static void Pencil(Look look, Layer layer)
    {
        // The ink box is a little shorter than the pencil, from -50 to 46, but the contour's 7
        // carries it to -57 and 53, past the rubber at -54 and the tip at 52. Both calls must keep
        // the same place and angle.
        layer.Outline += At(34, -486, 1, "<path d='M-50 -4H46V4H-50z'/>", 24);
        layer.Art += At(34, -486, 1,
            Rect(-46, -5, 84, 10, 3, Honey.Base) + Shape("M38 -5L52 0L38 5z", Cream2) + Rect(-54, -5, 10, 10, 4, Berry.Base),
            24);
    }

    /// <summary>Gus: a hat that has risen.</summary>
    static void RisenLoaf(Look look, Layer layer)
    {
        string colour = "#D98F4A",
            crust = look.Has("sunday") ? Berry.Light : Lighter(colour, .55);
        layer.Add(
            "M-116 -392C-150 -420 -140 -476 -96 -480C-90 -520 -36 -532 -6 -512C24 -538 84 -528 94 -488C138 -486 152 -430 120 -394C60 -410 -56 -410 -116 -392z",
            colour,
            Line("M-76 -494q22 16 10 44M-6 -506q24 18 12 50M66 -496q22 18 10 46", crust, 15)
                + Line("M-112 -452q6 -18 22 -18", Lighter(colour, .6), 8)
                + Ellipse(-40, -444, 16, 5, Cream0, "opacity='.7'")
                + Ellipse(40, -440, 12, 4, Cream0, "opacity='.7'"),
            -10,
            -12);
        // Added after the loaf, so that the band hides its lower edge.
        layer.Add(
            "M-104 -386C-108 -410 112 -410 110 -386C110 -372 98 -370 88 -374C40 -388 -36 -388 -84 -374C-94 -370 -104 -374 -104 -386z",
            Cream0,
            Line("M-92 -384C-50 -400 60 -400 98 -384", Coral.Base, 7));
        if (look.Has("sunday"))
            layer.Art += Rect(-5, -556, 10, 40, 3, Sky.Light) + Shape("M0 -582q12 14 0 24q-12 -10 0 -24z", Honey.Light);
    }

    /// <summary>Hollis: two great discs of knitting.</summary>
    static void EarMuffs(Look look, Layer layer)
    {
        string band = "M-98 -352C-116 -500 124 -500 110 -352";
        // The band's ink is 20 + 2 * 7 = 34 wide. The discs' radii, 52 and 44, are written again
        // in the loop below and must match.
        layer.Outline += $"<path fill='none' stroke-width='34' d='{band}'/><circle cx='-104' cy='-334' r='52'/><circle cx='114' cy='-334' r='44'/>";
        layer.Art += Line(band, Darker(Coral.Base, .25), 20) + Line(band, Coral.Base, 13, "transform='translate(-1 -3)'");
        foreach (var (x, r) in new[] { (-104.0, 52.0), (114.0, 44.0) })
            layer.Art +=
                Circle(x, -334, r, Darker(Honey.Base, .22))
                + Circle(x - 4, -337, r - 5, Honey.Base)
                + Circle(x - 3, -336, r * .66, Cream1)
                + Circle(x - 3, -336, r * .44, Coral.Base)
                + Circle(x - 3, -336, r * .2, Cream1)
                + Each(14, i =>
                {
                    // Fourteen steps of a seventh of pi make one full round. A stitch runs from
                    // .72 to .86 of the radius and leans by .12 radians, between the cream ring at
                    // .66 and the rim. On the left disc the first one comes out as M-70 -336L-63
                    // -331, since :0 rounds to whole units.
                    var t = i * Math.PI / 7;
                    return Line(
                        $"M{x - 3 + Math.Cos(t) * r * .72:0} {-336 + Math.Sin(t) * r * .72:0}L{x - 3 + Math.Cos(t + .12) * r * .86:0} {-336 + Math.Sin(t + .12) * r * .86:0}",
                        Honey.Deep,
                        3.4,
                        "opacity='.6'");
                });
    }

    /// <summary>Nan: plaits over the crown, pinned with keys nobody has asked back.</summary>
    static void PlaitsAndKeys(Look look, Layer layer)
    {
        // The key's bow is a filled disc; the hole is an ink ellipse that Pin paints over it.
        string key = "M-7 96V-58A30 30 0 1 1 7 -58V52H26V66H16V74H26V88H7V96z";
        void Pin(double x, double y, double t, double side)
        {
            layer.Outline += At(x, y, side, $"<path d='{key}'/>", t);
            layer.Art += At(x, y, side,
                Shaded(key, Brass, -4, -3, .3) + Ellipse(0, -86, 14, 15, Ink) + Line("M-2 -50V84M-20 -98q6 -12 16 -14", Honey.Light, 4),
                t);
        }
        void Plait(double cx, double cy, double rx, double ry, double from, double to, int n)
        {
            for (int i = 0; i < n; i++)
            {
                // Spreads n strands evenly over an arc from one angle to the other, both ends
                // included, so n must be at least 2. With y downward, -90 is the top: the crown
                // runs from -178 to -2 in steps of 17.6, and its sixth strand stands at 3,-456.
                // The ink ellipse is not turned, but with the contour it measures 30 by 26 and so
                // covers the 24 by 17 strand at any tilt.
                double t = (from + (to - from) * i / (n - 1)) * Math.PI / 180,
                    x = cx + Math.Cos(t) * rx,
                    y = cy + Math.Sin(t) * ry;
                layer.Outline += $"<ellipse cx='{x:0}' cy='{y:0}' rx='23' ry='19'/>";
                layer.Art += At(x, y, 1,
                    Ellipse(0, 0, 24, 17, Darker(look.Hair, .22))
                        + Ellipse(-3, -3, 21, 13, look.Hair)
                        + Line("M-14 -3q12 -8 24 -2", Darker(look.Hair, .2), 3),
                    t * 180 / Math.PI + 62);
            }
        }
        Plait(3, -382, 94, 74, -178, -2, 11);
        Pin(6, -486, 76, 1.2);
        // Comes after the key, so that the bun hides its middle and both ends stick out.
        Plait(4, -484, 36, 17, -200, 20, 5);
    }

    /// <summary>Hob: a shop's worth of lanterns on one hat.</summary>
    static void StrawHat(Look look, Layer layer)
    {
        // Drawn before the hat, so that the brim hides the tops of the cords. A length of 40 puts
        // the lantern's body from -370 to -336. The coral colour is chosen by the x values -96 and
        // 144, so a lantern that is moved needs its new number there.
        foreach (var (x, length) in new[] { (-132.0, 40.0), (-96, 16), (112, 14), (144, 36) })
        {
            layer.Outline +=
                $"<path fill='none' stroke-width='18' d='M{x} -408v{length}'/><rect x='{x - 13}' y='{-410 + length}' width='26' height='34' rx='9'/>";
            layer.Art +=
                Line($"M{x} -408v{length}", DarkBrass, 4)
                + Circle(x, -392 + length, 36, Glow(Honey.Light, .8))
                + Rect(x - 13, -410 + length, 26, 34, 9, x is -96 or 144 ? Coral.Base : Honey.Base)
                + Rect(x - 7, -404 + length, 12, 22, 6, Honey.Light)
                + Rect(x - 9, -414 + length, 18, 7, 3, DarkBrass);
        }
        layer.Add("M-70 -410C-78 -486 -40 -506 4 -506C50 -506 88 -486 80 -410z", "#EBC166",
            Line("M-52 -470q50 -16 108 0M-62 -446q64 -14 132 0", "#C99A3C", 4.5, "opacity='.8'"));
        layer.Add(
            "M-156 -404C-120 -436 130 -436 166 -404C172 -390 150 -386 130 -388C60 -400 -50 -400 -124 -388C-142 -386 -162 -390 -156 -404z",
            "#EBC166",
            Line("M-140 -402C-80 -418 90 -418 150 -402M-146 -396l-16 10M-120 -396l-10 12M144 -396l18 8", "#C99A3C", 4, "opacity='.8'"));
        layer.Art +=
            Shape("M-72 -428C-40 -440 50 -440 82 -428L80 -412C40 -422 -36 -422 -70 -412z", Coral.Base)
            + Line("M-72 -420C-40 -431 50 -431 81 -420", Cream1, 5);
    }

    /// <summary>Aunt Verbena: pudding first.</summary>
    static void Pie(Look look, Layer layer)
    {
        string tin = "M-118 -412L-96 -378C-50 -364 60 -364 104 -378L126 -412z";
        layer.Outline += At(50, -462, 1, "<path d='M-5 0V-62H5V0z'/><ellipse cx='0' cy='-78' rx='18' ry='25'/>", 30);
        // Opens a group tilted by -5 in both Art and Outline. What is added before the closing
        // tags at the end tilts with the pie, and both tags must be written or the markup breaks.
        layer.Art += "<g transform='rotate(-5 0 -400)'>";
        layer.Outline += "<g transform='rotate(-5 0 -400)'>";
        // The spoon's ink was added before the group opened, so its art first turns back by 5 to
        // cancel the tilt and land on that ink.
        layer.Art += Styled("transform='rotate(5 0 -400) translate(50 -462) rotate(30)'",
            Rect(-5, -66, 10, 70, 4, Steel.Base)
                + Ellipse(0, -78, 18, 25, Steel.Base)
                + Ellipse(-2, -80, 12.5, 19, Steel.Light)
                + Line("M-7 -86q1 -8 6 -10", White, 4));
        layer.Add("M-112 -418C-104 -482 -40 -500 6 -500C54 -500 112 -482 120 -418z", "#E2A457", "", -10, -8);
        layer.Art +=
            Ellipse(4, -452, 62, 20, "#8E2F58")
            + Line("M-50 -466L34 -434M-20 -474L62 -444M-54 -440L30 -470M-20 -430L62 -462", "#F0C077", 11)
            + Line("M-84 -446q6 -24 30 -34", Cream0, 7, "opacity='.7'");
        layer.Add(tin, Steel.Base,
            Line(
                "M-104 -402L-92 -384M-76 -400l6 20M-44 -398l4 20M-10 -397v20M24 -397l-3 20M58 -399l-6 20M90 -402l-9 18",
                Steel.Deep,
                5,
                "opacity='.7'"));
        // Eleven crimps from -114 to 122, 30 wide at steps of 23.6, so that neighbours overlap by
        // 6.4 and hide the tin's upper edge.
        layer.Art += Each(11, i => Ellipse(-114 + i * 23.6, -414, 15, 10, i % 2 == 0 ? "#F0C077" : "#DE9A4A")) + "</g>";
        layer.Outline += "</g>";
    }

    static void Tiara(Look look, Layer layer)
    {
        // Carries its own ink stroke of 5 in the art in place of an outline, so its edge also
        // shows where it lies over the hair.
        layer.Art +=
            Shape(
                "M-40 -440L-30 -474L-8 -452L8 -484L24 -452L46 -472L54 -438C20 -450 -10 -450 -40 -440z",
                Down(Honey.Light, Honey.Base),
                $"stroke='{Ink}' stroke-width='5' stroke-linejoin='round'"
            ) + Circle(8, -458, 6, Berry.Base);
    }

    /// <summary>The Regatta's dress.</summary>
    static void Boater(Look look, Layer layer)
    {
        layer.Add("M-72 -408L-68 -466H76L80 -408z", "#F4D58A");
        layer.Add("M-124 -398C-124 -416 132 -416 132 -398C132 -384 -124 -384 -124 -398z", "#F4D58A");
        // The ribbon ends at -412, just above the top of the brim at -411.5.
        layer.Art += Shape("M-72 -434H79L80 -412H-72z", "#2F5FC4") + Shape("M-72 -427H79V-420H-72z", "#FF8A3C");
    }

    /// <summary>Ida: starched, with a pleat for every decade.</summary>
    static void IroningCap(Look look, Layer layer)
    {
        layer.Add("M-92 -384C-118 -470 -56 -524 4 -522C66 -524 126 -470 100 -384C60 -404 -52 -404 -92 -384z", Cream0,
            Line("M-50 -402C-56 -440 -44 -480 -26 -504M4 -404V-508M58 -402C64 -440 52 -480 34 -504", Cream3, 4.5));
        // Covers the cap's lower edge and the feet of the pleats.
        layer.Add("M-104 -376C-108 -404 110 -404 112 -376C112 -364 100 -362 90 -366C40 -382 -36 -382 -84 -366C-94 -362 -104 -364 -104 -376z", Lagoon.Base,
            Line("M-92 -378C-50 -392 60 -392 98 -378", Cream1, 5));
    }

    /// <summary>Fern at the Regatta: bunting round the leaves, which no hat would fit over.</summary>
    static void Sash(Look look, Layer layer)
    {
        layer.Art += Line("M-78 -404C-30 -428 40 -428 86 -402", "#2F5FC4", 12);
        // The sine lifts the flags along the ribbon's bow: they hang from -416, -420, -422, -420
        // and -416. Even ones are orange, so both ends match.
        for (int i = 0; i < 5; i++)
            layer.Art += Shape($"M{-66 + i * 30} {-414 - 8 * Math.Sin((i + .5) / 5 * Math.PI):0}h22l-11 20z", i % 2 == 0 ? "#FF8A3C" : Cream1);
    }
}
