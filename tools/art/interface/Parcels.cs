/*
 * Draws parcels, shut or opened, as strings of SVG. Draw puts down a shadow and hands over to the
 * method for the kind, with Paper taking every kind that has no method of its own. Each method
 * joins its picture back to front, so what is meant to be hidden, such as flaps, letters or food,
 * is written before the body that covers it. Heights are negative, since y grows downwards from
 * the ground at 0. Nothing is kept between calls: the open flag alone decides what is added, left
 * out or raised.
 */
namespace Art;

/// <summary>Each parcel has a shape of its own. All stand on y = 0, centred on x = 0, in a box of 300 x 260.</summary>
static class Parcels
{
    /// <summary>
    /// With an empty fill just the ink is drawn, as a seat for a shaded face that the caller adds
    /// later. This lets a caller ink several pieces first and colour them afterwards, so no contour
    /// runs over a neighbour's face. Half the width shows outside the outline: 8 for the default of
    /// 16.
    /// </summary>
    static string Inked(string outline, string fill, double width = 16) =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{width}' stroke-linejoin='round'") + When(fill != "", Shape(outline, fill));

    /// <summary>A bow of ribbon or, thinner, of string.</summary>
    public static string Bow(double x, double y, double scale, string colour, bool ribbon)
    {
        // Drawn around the knot at 0,0. The first three are closed shapes for ribbon; loops is an
        // open course for string and already includes its two loose ends. Left and right are not
        // mirror images.
        string left = "M0 0C-24 -40 -86 -44 -84 -14C-82 14 -30 12 0 0z",
            right = "M0 0C24 -44 88 -46 86 -16C84 14 30 12 0 0z",
            ends = "M-6 4C-20 30 -34 46 -50 54L-34 62C-18 50 -4 30 2 8zM6 4C18 28 30 44 48 50L34 62C18 48 6 30 0 8z",
            loops = "M0 0C-30 -40 -74 -34 -66 -8C-58 12 -24 6 0 0C30 -42 78 -36 70 -8C62 12 24 6 0 0M0 0L-30 42M2 2L36 38";
        // The string is one course drawn twice, 17 of ink under 8 of colour, which leaves 4.5 on
        // each side before scaling.
        if (!ribbon)
            return At(x, y, scale, Line(loops, Ink, 17) + Line(loops, colour, 8) + Circle(0, 0, 10, Ink) + Circle(0, 0, 6.5, colour));
        // The three paths each start with M and end with z, so joined they make one path and get
        // their ink in one go. The ends are coloured before the loops, which lie over them, and
        // the knot comes last to cover the point where everything meets.
        return At(x, y, scale,
            Inked(ends + left + right, "", 13)
            + Shape(ends, Darker(colour, .2))
            + Shaded(left, colour, -6, -6, .24)
            + Shaded(right, colour, -6, -6, .24)
            + Ellipse(-52, -16, 16, 7, Darker(colour, .4))
            + Ellipse(54, -18, 16, 7, Darker(colour, .4))
            + Shape("M-16 -14h32v28h-32z", Ink, $"stroke='{Ink}' stroke-width='10' stroke-linejoin='round'")
            + Rect(-16, -14, 32, 28, 9, Lighter(colour, .2)));
    }

    /// <summary>
    /// Built around its own middle and then moved and turned. The coloured field is 30 by 38 and
    /// the picture is not cut to it, so a picture must be drawn around 0,0 and stay within 15 to
    /// each side and 19 up and down.
    /// </summary>
    static string Stamp(double x, double y, double turn, string colour, string picture) =>
        At(x, y, 1,
            Rect(-20, -24, 40, 48, 4, Cream0)
            + Line("M-20 -18v36M20 -18v36", Cream3, 3, "stroke-dasharray='1 7'")
            + Rect(-15, -19, 30, 38, 3, colour)
            + picture,
            turn);

    /// <summary>
    /// Four of these have a method of their own; aunt, brown, ribbon and late are variants inside
    /// Paper. A name added here without a branch there comes out as plain paper with string.
    /// </summary>
    public static readonly string[] All = ["aunt", "brown", "ribbon", "trunk", "post", "late", "tool", "hamper"];

    /// <summary>
    /// The shadow is centred at 2, just below the ground line, so the body drawn after it covers
    /// its upper part. An unknown kind does not fail but falls through to Paper.
    /// </summary>
    public static string Draw(string kind, bool open = false) =>
        Ellipse(0, 2, 160, 21, Ink, "opacity='.38'")
        + kind switch
        {
            "trunk" => Trunk(open),
            "post" => PostBag(open),
            "hamper" => Hamper(open),
            "tool" => Tins(open),
            _ => Paper(kind, open),
        };

    static string Paper(string kind, bool open)
    {
        // The last value picks more than a colour: it sets the width of the tie, 36 or 9, and
        // which bow is made. Brown and late share the default and differ in their stamps and
        // labels further down.
        var (colour, tie, ribbon) = kind switch
        {
            "ribbon" => (Lagoon.Base, Coral.Base, true),
            "aunt" => ("#E9A9B8", Cream0, false),
            _ => ("#C98D5C", Cream0, false),
        };
        // The lower edge of top is the upper edge of body run backwards, so the two meet without a
        // gap. That edge rises to nearly -150 in the middle, which is why the upright ties start
        // at -149.
        string body = "M-128 -146C-60 -151 60 -151 128 -146C133 -100 128 -40 122 -4C60 3 -60 3 -122 -4C-128 -40 -133 -100 -128 -146z",
            top = "M-128 -146L-100 -190C-50 -195 50 -195 100 -190L128 -146C60 -151 -60 -151 -128 -146z",
            art = "";
        // Light and flaps go in before the body, which then covers their lower edges. All three
        // flaps are inked before any is coloured, so the ink of the back one does not cross the
        // side ones.
        if (open)
            art +=
                Ellipse(0, -178, 200, 106, Glow(Honey.Light, .95))
                + Inked("M-128 -146L-170 -196L-104 -226L-86 -176z", "")
                + Inked("M128 -146L170 -196L104 -226L86 -176z", "")
                + Inked("M-104 -182L-112 -262C-50 -272 50 -272 112 -262L104 -182z", "")
                + Shape("M-104 -182L-112 -262C-50 -272 50 -272 112 -262L104 -182z", Down(Darker(colour, .35), Darker(colour, .15)))
                + Clipped("M-104 -182L-112 -262C-50 -272 50 -272 112 -262L104 -182z", Ellipse(0, -170, 170, 90, Glow(Honey.Light, .95)))
                + Shape("M-128 -146L-100 -190H100L128 -146z", Honey.Light)
                + Shape("M-128 -146L-170 -196L-104 -226L-86 -176z", Down(Lighter(colour, .4), colour))
                + Shape("M128 -146L170 -196L104 -226L86 -176z", Down(Lighter(colour, .25), Darker(colour, .1)));
        // Body and top are inked together, before either has a face. The faces then hide the ink
        // along their shared edge, where just a thin crease is drawn.
        art += Inked(body, "") + When(!open, Inked(top, ""));
        string paper = Shaded(body, colour, -15, -8, .24, Down(Lighter(colour, .2), colour));
        // The ninth stripe runs from 126 to 140, past the side of the body, so the checks have to
        // be clipped.
        if (kind == "aunt")
            paper += Clipped(body,
                Each(9, i => Rect(-130 + i * 32, -160, 14, 170, 0, Cream0, "opacity='.5'"))
                    + Each(5, i => Rect(-140, -142 + i * 32, 280, 14, 0, Berry.Base, "opacity='.4'")),
                "opacity='.55'");
        // The remainder of i by 3 makes the stars 1, 1.25 and 1.5 times their size in turn. Their
        // places keep clear of the ribbon, which takes up -18 to 18.
        if (kind == "ribbon")
            paper += Each([(-92, -112), (-46, -40), (-98, -44), (62, -112), (100, -58), (56, -36), (-52, -98)], (at, i) =>
                Shape(Star(9, 3.4, 4), Cream0, $"opacity='.75' transform='translate({at.Item1} {at.Item2}) scale({1 + i % 3 * .25})'"));
        else
            paper += Line("M-116 -120l26 10M112 -30l-24 -8M-108 -26l20 -4", Darker(colour, .22), 4, "opacity='.7'");
        art += paper;
        // The top fades to the tone lightened by .2, the same one the body starts with, so the
        // colour carries on across the crease.
        if (!open)
            art += Shape(top, Down(Lighter(colour, .5), Lighter(colour, .2))) + Line("M-126 -146C-60 -151 60 -151 126 -146", Darker(colour, .3), 4);
        // tied up
        double width = ribbon ? 36 : 9;
        // A width of 36 gives a band from -18 to 18 with its right 9 darkened. String goes both
        // ways and has a shadow, clipped so that it falls on the paper and not beside it. The
        // piece over the top is left out when open, as there is no top to cross.
        art += ribbon
            ? Shape($"M-{width / 2} -149h{width}V0h-{width}z", tie)
                + Shape($"M{width / 2 - 9} -149h9V0h-9z", Darker(tie, .25))
                + When(!open, Shape("M-15 -193H15L18 -149H-18z", Lighter(tie, .2)))
            : Clipped(body, Line("M0 -149V0M-126 -78C-60 -74 60 -74 126 -78", Darker(colour, .45), width + 6, "transform='translate(3 4)' opacity='.5'"))
                + Line("M0 -149V0M-126 -78C-60 -74 60 -74 126 -78", tie, width)
                + When(!open, Line("M0 -193V-149", tie, width));
        // The string divides the front at x = 0 and about y = -76; the stamp sits in the upper
        // right field and the label in the lower left.
        if (kind == "brown")
            art +=
                Stamp(86, -112, 6, Coral.Base, Shape(Star(10, 4, 5), Cream0))
                + Turned(-4, -66, -36, Rect(-108, -58, 82, 44, 5, Cream1) + Line("M-98 -44h50M-98 -30h34", Darker(colour, .3), 4.5));
        // The patch of lighter paper is written last because it overlaps the lower corner of the
        // left stamp.
        if (kind == "late")
            art +=
                Stamp(92, -112, 8, Lagoon.Base, Circle(0, 0, 11, Cream0) + Line("M0 -6V1L5 4", Ink, 3))
                + Stamp(48, -114, -7, Coral.Base, Shape(Star(10, 4, 5), Cream0))
                + Stamp(-92, -112, -5, Iris.Base, Circle(0, 0, 9, Honey.Light))
                + Turned(-5, -64, -36, Rect(-110, -60, 84, 46, 5, Cream1) + Line("M-100 -46h52M-100 -32h34", Darker(colour, .3), 4.5))
                + Styled("transform='translate(62 -38) rotate(-14)' opacity='.85'",
                    Circle(0, 0, 27, "none", $"stroke='{Coral.Deep}' stroke-width='5'") + Line("M0 -14V1L11 8", Coral.Deep, 5))
                + Rect(-128, -102, 34, 24, 3, Lighter(colour, .4), "transform='rotate(9 -110 -90)'");
        // The spoon is drawn upright and turned by 64 degrees, which swings its bowl out past the
        // left side. The level string is then drawn a second time, over the handle, so that the
        // spoon looks tucked under it.
        if (kind == "aunt")
            art +=
                Turned(5, 66, -38, Rect(28, -60, 78, 44, 5, Cream0) + Line("M38 -46h48M38 -32h56", Berry.Deep, 4.5))
                + Stamp(-86, -112, -7, Honey.Base, Shape("M-11 4C-10 -10 10 -10 11 4z", "#B9692F") + Rect(-13, 3, 26, 5, 2, Steel.Base))
                + At(-40, -100, 1,
                    Rect(-7, -8, 14, 104, 6, Ink)
                        + Ellipse(0, 102, 22, 28, Ink)
                        + Rect(-4, -6, 8, 100, 4, "#D9A66C")
                        + Ellipse(0, 102, 17, 23, "#D9A66C")
                        + Ellipse(-2, 100, 10, 15, "#B97F4C"),
                    64)
                + Line("M-126 -78C-60 -74 60 -74 126 -78", tie, 9);
        return art + When(!open, Bow(0, -190, ribbon ? 1.15 : .92, tie, ribbon));
    }

    static string Trunk(bool open)
    {
        string colour = Iris.Base,
            trim = Honey.Base,
            body = "M-140 -130L-128 0H128L140 -130z",
            art = "";
        // The raised lid shows its dark inside. The glow on it is clipped from -242 down, the
        // lower edge of the trim, so the trim itself stays unlit.
        if (open)
            art +=
                Ellipse(0, -170, 200, 106, Glow(Honey.Light, .95))
                + Inked("M-142 -130L-128 -258H128L142 -130z", Down(Darker(colour, .5), Darker(colour, .25)), 14)
                + Shape("M-128 -258H128L130 -242H-130z", trim)
                + Clipped("M-142 -130L-130 -242H130L142 -130z", Ellipse(0, -130, 170, 90, Glow(Honey.Light, .95)))
                + Shape("M-138 -134H138L128 -118H-128z", Honey.Light);
        // The rivets move inwards by 8 from top to bottom to follow the slant of the straps.
        art +=
            Inked(body, "")
            + Shaded(body, colour, -16, -8, .24, Down(Lighter(colour, .22), colour))
            + Shape("M-140 -130L-128 0H-94L-102 -130zM140 -130L128 0H94L102 -130z", trim)
            + Shape("M118 -130L110 0H128L140 -130z", Darker(trim, .22))
            + Each([(-116, -108), (-108, -22), (118, -108), (110, -22)], at => Circle(at.Item1, at.Item2, 6, Darker(trim, .45)));
        // where it has been
        art +=
            Turned(-9, -58, -52, Rect(-86, -76, 52, 40, 7, Coral.Base) + Shape("M-80 -46l14 -18l10 12l6 -6l10 12z", Cream0))
            + Circle(58, -58, 25, Cream0)
            + Circle(58, -58, 20, Lagoon.Base)
            + Shape("M44 -52h28l-5 10h-18zM56 -56v-16l12 14z", Cream0)
            + Turned(12, 42, -20, Rect(18, -32, 42, 20, 5, Mint.Base) + Line("M26 -22h24", Cream0, 5));
        if (!open)
        {
            // The lid reaches 152 to each side, 12 more than the body. Its straps repeat the same
            // rounded corners, and the strip from -144 to -128 hides the joint at about -130.
            string lid = "M-152 -132L-134 -196Q-130 -206 -118 -206H118Q130 -206 134 -196L152 -132z";
            art +=
                Inked(lid, "")
                + Shaded(lid, Lighter(colour, .15), -14, -8, .22, Down(Lighter(colour, .45), Lighter(colour, .08)))
                + Shape("M-152 -132L-134 -196Q-130 -206 -118 -206H-96L-108 -132zM152 -132L134 -196Q130 -206 118 -206H96L108 -132z", trim)
                + Rect(-152, -144, 304, 16, 6, Darker(trim, .12));
        }
        // Written after the lid because the plate, from -158 down to -80, lies across the joint.
        // It stays in the same place when the trunk is open.
        return art
            + Shape("M-30 -158h60v44q0 26 -30 34q-30 -8 -30 -34z", Down(Honey.Light, Honey.Base),
                $"stroke='{Ink}' stroke-width='9' stroke-linejoin='round'")
            + Circle(0, -126, 8, Ink)
            + Line("M0 -122v14", Ink, 8);
    }

    static string PostBag(bool open)
    {
        string colour = "#E6C993",
            body = "M-112 -6C-150 -60 -132 -124 -74 -156H74C132 -124 150 -60 112 -6C60 4 -60 4 -112 -6z",
            neck = "M-74 -156C-96 -178 -106 -196 -98 -206C-60 -196 60 -196 98 -206C106 -196 96 -178 74 -156z";
        // Opened, the string is off and the post climbs out by itself.
        double up = open ? -30 : 0;
        // Opened, up is -30, so up / -3 is 10: the two letters rise by 30 and move apart from -34
        // and 34 to -44 and 44. That makes room for the third, which is written first and so
        // stands behind them. Shut, up is 0 and nothing moves.
        string letters =
            When(open, At(2, -238, 1, Inked(RoundBox(-34, -30, 68, 50, 5), Honey.Light, 13) + Line("M-32 -26L0 0L32 -26", Honey.Base, 5), 3))
            + At(-34 - up / -3, -206 + up, 1, Inked(RoundBox(-34, -30, 68, 50, 5), Cream0, 13) + Line("M-32 -26L0 0L32 -26", Cream3, 5), -16)
            + At(34 + up / -3, -214 + up, 1,
                Inked(RoundBox(-34, -30, 68, 50, 5), Lagoon.Light, 13) + Line("M-32 -26L0 0L32 -26", Lagoon.Base, 5) + Circle(0, 2, 9, Coral.Base),
                12);
        // Shut, the letters' lower parts are hidden by the neck painted over them. The string
        // comes after neck and body to cover their joint at -156; opened, it is two loose ends
        // instead.
        return When(open, Ellipse(0, -200, 170, 90, Glow(Honey.Light, .95)))
            + letters
            + Inked(neck, "")
            + Inked(body, "")
            + Shaded(neck, Lighter(colour, .2), -8, -6, .24)
            + Shaded(body, colour, -16, -8, .22, Down(Lighter(colour, .35), colour))
            + Clipped(body, Rect(-150, -66, 300, 14, 0, Coral.Base) + Rect(-150, -48, 300, 14, 0, Coral.Base))
            // mended, as everything here
            + Turned(-7, 0, -106, Rect(-30, -130, 60, 48, 9, Sky.Base) + $"<rect x='-25' y='-125' width='50' height='38' rx='6' fill='none' stroke='{Cream0}' stroke-width='3.4' stroke-dasharray='7 6'/>")
            + (open
                ? Line("M-80 -156C-96 -130 -118 -140 -126 -116M80 -156C100 -134 108 -110 126 -112", Ink, 15) + Line("M-80 -156C-96 -130 -118 -140 -126 -116M80 -156C100 -134 108 -110 126 -112", Coral.Base, 6.5)
                : Line("M-80 -156C-40 -148 40 -148 80 -156", Ink, 17) + Line("M-80 -156C-40 -148 40 -148 80 -156", Coral.Base, 8) + Line("M84 -152l22 30M94 -150l30 20", Coral.Base, 6))
            + Line("M-60 -144q-26 20 -30 50M66 -144q20 18 24 40", Darker(colour, .22), 5);
    }

    static string Hamper(bool open)
    {
        string colour = "#C9924F", body = "M-134 -112L-120 0H120L134 -112z", handle = "M-70 -120C-70 -230 70 -230 70 -120";
        // Odd rows are shifted by 12, about half the step of 25. Their last piece ends at 136,
        // beyond the side of the basket, hence the clipping where the weave is used.
        var weave = Each(5, row => Each(10, i => Rect(-118 + i * 25 + row % 2 * 12, -98 + row * 20, 17, 11, 5, Darker(colour, .22), "opacity='.65'")));
        // Opened, everything in it has risen a little, and there is light below.
        double up = open ? -34 : 0;
        // The food ends at -90, behind the body. Raised by 34 it ends at -124, still behind the
        // rim, which spans -126 to -102 and also hides the feet of the handle; a greater lift
        // would show the cut edges.
        return When(open, Ellipse(0, -150, 170, 96, Glow(Honey.Light, .95)))
            + Line(handle, Ink, 30) + Line(handle, colour, 15)
            + At(0, up, 1,
                Inked("M-100 -118C-90 -158 -40 -160 -30 -124V-90H-100z", Coral.Base, 13)
                + Inked("M-42 -90V-142Q-42 -154 -28 -160V-178H-10V-160Q4 -154 4 -142V-90z", Mint.Base, 13) + Inked(RoundBox(-30, -190, 22, 13, 4), Cream3, 10)
                + Rect(-42, -136, 46, 24, 0, Cream0) + Rect(-42, -127, 46, 6, 0, Coral.Base) + Line("M-80 -134q8 -8 18 -8", Cream0, 5)
                + Inked("M6 -90V-118C10 -164 84 -164 90 -118V-90z", "#D98F4A", 13)
                + Line("M30 -146l7 14M52 -150l7 14", Cream1, 6))
            + Inked(body, "") + Shaded(body, colour, -14, -8, .24, Down(Lighter(colour, .25), colour)) + Clipped(body, weave)
            + Inked(RoundBox(-142, -126, 284, 24, 10), Lighter(colour, .25), 14) + Bow(92, -108, .62, Coral.Base, true);
    }

    /// <summary>Gus's baking tins, one in the other, tied with string.</summary>
    static string Tins(bool open)
    {
        // Here y is the foot of the tin and width is measured at its top.
        string Tin(double y, double width, double height, string colour)
        {
            // The sides draw in by 12 each. Tin(-2, 268, 62) runs from 134 at a height of -64 to
            // 122 at -2.
            string body = $"M{-width / 2} {y - height}H{width / 2}L{width / 2 - 12} {y}H{12 - width / 2}z";
            // The number of grooves is cut down to a whole one: 268 / 26 gives 10. They stand 26
            // apart at the top and 25.2 at the foot, so that they lean with the sides.
            return Inked(body, "") + Shaded(body, colour, -14, -6, .24, Down(Lighter(colour, .35), colour))
                + Line(string.Concat(Enumerable.Range(0, (int)(width / 26)).Select(i => $"M{14 + i * 26 - width / 2} {y - height + 24}L{18 + i * 25.2 - width / 2} {y - 8}")), Darker(colour, .25), 5, "opacity='.7'")
                + Inked(RoundBox(-width / 2 - 8, y - height - 6, width + 16, 18, 8), Lighter(colour, .45), 13);
        }
        string loaf = "M-58 -176C-74 -214 -30 -226 0 -226S74 -214 58 -176z";
        // The tins go from the top one down, so the rim of each lower tin covers the foot of the
        // one standing in it. The loaf is written before them and lifted by 18, which puts its
        // base at -194, above the top rim at -182. String and bow belong to the shut parcel alone
        // and lie over all three tins.
        return When(open, Ellipse(0, -190, 160, 96, Glow(Honey.Light, .95)))
            + When(open, At(0, -18, 1, Inked(loaf, "") + Shaded(loaf, "#D98F4A", -8, -6, .2, Down("#F2BE7E", "#D98F4A")) + Line("M-30 -208l8 18M-4 -212l8 20M24 -208l7 18", "#FBE0B4", 9)))
            + Tin(-120, 156, 56, Coral.Base) + Tin(-62, 212, 58, Steel.Base) + Tin(-2, 268, 62, Lagoon.Base)
            + When(!open, Line("M0 -184V0", Ink, 17) + Line("M0 -184V0", Cream0, 8) + Bow(0, -186, .92, Cream0, false));
    }
}
