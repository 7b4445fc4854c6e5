/*
 * Builds the interface's icons as strings of SVG at the moment they are asked for. Draw finds a
 * name in Interface or, failing that, in Things, and runs the function stored there, which joins
 * shapes back to front: a later piece is painted over an earlier one. Inked and InkedLine read the
 * static contour while they run, so Draw sets it before the function is called and puts it back to
 * 1 afterwards. Since the tables hold functions and not finished strings, one entry can be drawn
 * with different contours. Icon goes through Draw, then places and scales the result.
 */
namespace Art;

/// <summary>Icons on a box of 96 around 0,0: ink contour, a face from light to base, a crescent, one highlight.</summary>
static partial class Icons
{
    // Icons shown large get a thinner contour.
    static double contour = 1;

    /// <summary>Currencies, menus, jobs and settings.</summary>
    public static readonly Dictionary<string, Func<string>> Interface = new()
    {
        // Three currencies, three silhouettes that nothing else may have: round, six-sided, drop.
        ["glint"] = () => Inked(Disc(40), Honey,
            Circle(0, 0, 30, "none", $"stroke='{Honey.Deep}' stroke-width='4' opacity='.55'")
            + Shape("M0 -25C3 -7 7 -3 25 0C7 3 3 7 0 25C-3 7 -7 3 -25 0C-7 -3 -3 -7 0 -25z", Honey.Deep)
            + Shape("M-2 -23C1 -7 5 -4 21 -2C5 1 1 5 -2 21C-5 5 -9 1 -23 -2C-9 -5 -5 -7 -2 -23z", "#FFF6D2") + Glint),
        ["nut"] = () => Inked(Hexagon(44), Mint,
            Circle(0, 0, 20, Ink) + Circle(0, 0, 16, Mint.Deep)
            + Shape("M-16 0A16 16 0 0 1 16 0A20 20 0 0 0 -16 0z", Ink, "opacity='.55'")
            + Line("M-28 -10L-28 -20L-10 -30", White, 6, "opacity='.85'")),
        ["drop"] = () => Inked("M4 -46C26 -22 38 -4 36 14C34 34 18 44 0 44C-20 44 -36 32 -36 12C-36 -8 -16 -26 4 -46z", Berry,
            Shape("M4 -44L-14 2L-34 12C-34 -6 -14 -26 4 -44z", White, "opacity='.35'")
            + Shape("M-14 2L16 0L36 14C34 34 18 44 0 44L-14 2z", Berry.Deep, "opacity='.35'")
            + Shape("M-14 2L16 0L4 -44z", Berry.Light, "opacity='.8'") + Line("M-24 10q0 16 12 22", White, 6, "opacity='.9'")),
        // The outings' own money is again told apart by shape.
        ["ripple"] = () => Inked(Disc(39), new("#A9D4FF", "#2F6FE0", "#1B3F9E"),
            Circle(0, 0, 28, Ink) + Circle(0, 0, 24, Down("#2F6FE0", "#1B3F9E"))
            + Circle(0, 0, 15, "none", "stroke='#A9D4FF' stroke-width='7'") + Glint),
        ["cork"] = () => Inked("M-30 -36H30L24 40H-24z", new("#F7E2BE", "#DDB781", "#8A5A34"),
            Ellipse(0, -36, 30, 9, "#FBEBCB", $"stroke='{Ink}' stroke-width='4.5'")
            + Each([(-10, -8, 3.4), (9, 4, 4), (-6, 20, 3.4), (12, 26, 2.6)], dot => Circle(dot.Item1, dot.Item2, dot.Item3, "#A8764A"))
            + Line("M-20 -18L-16 24", White, 5, "opacity='.7'")),
        ["berries"] = () => InkedLine("M-20 0C-16 -22 -4 -34 12 -40C16 -28 20 -18 22 -6", Leaf.Deep, 6)
            + Inked("M8 -40C22 -54 40 -50 44 -38C30 -28 16 -28 8 -40z", Leaf, "", 8)
            + Inked(Disc(21, 20, 12), PlumFruit, Berries(20, 12)) + Inked(Disc(23, -18, 18), PlumFruit, Berries(-18, 18)),
        ["lid"] = () => Inked("M-40 8C-44 -30 -20 -34 0 -34C20 -34 44 -30 40 8z", Coral, Clipped("M-40 8C-44 -30 -20 -34 0 -34C20 -34 44 -30 40 8z",
                Each(4, i => Rect(-36 + i * 20, -40, 9, 60, 0, Cream0, "opacity='.75'") + Rect(-50, -34 + i * 18, 100, 8, 0, Cream0, "opacity='.55'"))))
            + Inked("M-40 6C-20 14 20 14 40 6L48 32L36 26L26 38L14 29L0 40L-14 29L-26 38L-36 26L-48 32z", Paper,
                Line("M-38 12C-18 20 18 20 38 12", Coral.Base, 6)),

        ["rooms"] = () => Inked("M-42 42V-8L0 -44L42 -8V42z", Lagoon,
            Rect(-27, -2, 24, 18, 4, Honey.Light) + Rect(4, -2, 24, 18, 4, Ink) + Rect(-27, 21, 24, 21, 4, Ink) + Rect(4, 21, 24, 16, 4, Honey.Light)),
        ["crew"] = () => At(-17, 4, .72, BobbleHat(Coral, Cream2)) + At(15, 6, .8, BobbleHat(Lagoon, "#B9774A")),
        ["echo"] = () => BobbleHat(Lagoon, InLight(Cream0)),
        ["store"] = () => Inked("M-40 -6V42H40V-6z", Steel, Rect(-28, 10, 24, 32, 4, Ink) + Rect(4, 10, 28, 18, 4, Honey.Light))
            + Inked("M-36 -38H36L46 -6C46 8 26 8 24 -2C22 8 2 8 0 -2C-2 8 -22 8 -24 -2C-26 8 -46 8 -46 -6z", Paper,
                Shape("M-24 -38h15l-4 36q-4 6 -11 0zM9 -38h15l0 36q-10 8 -20 0z", Coral.Base), 8),
        ["parcel"] = () => Inked("M-42 -18L-30 -36H30L42 -18V40H-42z", Cardboard,
                Shape("M-42 -18L-30 -36H30L42 -18z", "#F7D3AC") + Line("M0 -36V40M-42 10H42", Cream0, 7) + Rect(14, 18, 20, 14, 3, Coral.Base))
            + InkedLine("M0 -36C-14 -54 -30 -48 -26 -40C-22 -34 -8 -36 0 -36C14 -54 30 -48 26 -40C22 -34 8 -36 0 -36", Cream0, 5.5, 6.5),
        ["trophy"] = () => Inked("M-26 -40H26V-8C26 12 12 18 6 20V30H20V42H-20V30H-6V20C-12 18 -26 12 -26 -8z", Honey,
            InkedLine("M-28 -30H-42C-42 -8 -34 -4 -24 -2M28 -30H42C42 -8 34 -4 24 -2", Honey.Base, 6, 7)
            + Shape(Star(13, 6), Cream0, "transform='translate(0 -16)'")),
        ["settings"] = () => At(0, 1, .9, Inked("M-8 -52h16l3 10l10 4l10 -5l11 11l-5 10l4 10l10 3v16l-10 3l-4 10l5 10l-11 11l-10 -5l-10 4l-3 10h-16l-3 -10l-10 -4l-10 5l-11 -11l5 -10l-4 -10l-10 -3v-16l10 -3l4 -10l-5 -10l11 -11l10 5l10 -4z",
            Steel, Circle(0, -1, 15, Ink))),

        ["entrust"] = () => At(0, 0, .84, Inked("M-8 -56h16l3 12l12 5l11 -6l11 11l-6 11l5 12l12 3v16l-12 3l-5 12l6 11l-11 11l-11 -6l-12 5l-3 12h-16l-3 -12l-12 -5l-11 6l-11 -11l6 -11l-5 -12l-12 -3v-16l12 -3l5 -12l-6 -11l11 -11l11 6l12 -5z",
            Iris, Circle(0, 0, 22, Ink) + Shape("M-8 -13L14 0L-8 13z", Cream0))),
        ["mark"] = () => InkedLine("M-26 44V-40", Brass, 8) + Inked("M-24 -42C0 -52 14 -30 40 -40L28 -18L40 6C14 16 0 -6 -24 4z", Sky,
            Shape(Star(9, 4), Cream0, "transform='translate(4 -18)'"), 8),
        ["improve"] = () => Inked("M0 -42L38 -2H18V40H-18V-2H-38z", Leaf, Line("M-22 -10L0 -32", White, 5, "opacity='.7'")),
        ["cards"] = () => At(-10, 2, 1, Inked(RoundBox(-24, -36, 48, 70, 9), Sky), -14)
            + At(10, 2, 1, Inked(RoundBox(-24, -36, 48, 70, 9), Paper, Shape(Star(15, 7), Coral.Base)), 10),
        ["crew-cards"] = () => At(-12, 2, 1, Inked(RoundBox(-24, -36, 48, 70, 9), Sky), -14)
            + At(9, 2, 1, Inked(RoundBox(-26, -36, 52, 72, 9), Paper, At(0, 2, .46, BobbleHat(Coral, Cream2))), 8),
        ["swap"] = () => Inked("M-44 -10L-16 -36V-20H30V0H-16V16z", Lagoon) + Inked("M44 14L16 40V24H-30V6H16V-10z", Coral),
        ["round"] = () => Inked("M-4 -42A40 40 0 1 1 -40 4L-23 4A23 23 0 1 0 -4 -24V-8L-34 -32L-4 -56z", Lagoon, Line("M22 -20Q34 -4 28 16", White, 5, "opacity='.7'")),
        ["pet"] = () => InkedLine("M-40 -16H-22M-46 -28V-4", Honey.Base, 8)
            + Inked("M-26 34C-34 -14 -14 -36 8 -36C32 -36 44 -14 42 34z", Steel,
                Ellipse(14, 2, 17, 14, Cream1) + Ellipse(20, -2, 6, 5, Coral.Base) + Circle(4, -14, 4.6, Ink) + Circle(26, -14, 4.6, Ink)
                + Rect(-28, 28, 72, 9, 4, Brass) + Circle(-12, 18, 4, Steel.Deep)),
        ["post-bag"] = () => Inked("M-20 -26L-24 -44L0 -50L8 -28z", Paper, Line("M-20 -42L-8 -36L0 -47", Cream4, 3), 8)
            + Inked("M-36 42C-50 14 -34 -12 -18 -20L-26 -32H26L18 -20C34 -12 50 14 36 42C14 46 -14 46 -36 42z", new("#F6DFB2", "#E0BC82", "#8A5A34"),
                Line("M-37 25H37", Coral.Base, 6) + Line("M-18 -19Q0 -14 18 -19", Coral.Base, 6) + Circle(0, 4, 9, Cream0) + Circle(0, 4, 4, Coral.Base)),
        ["clock"] = () => Inked(Disc(40), Paper, Circle(0, 0, 32, "none", $"stroke='{Lagoon.Base}' stroke-width='8'") + Line("M0 -20V2L14 10", Ink, 8)),
        ["hourglass"] = () => Inked("M-28 -34H28C28 -14 12 -8 8 0C12 8 28 14 28 34H-28C-28 14 -12 8 -8 0C-12 -8 -28 -14 -28 -34z", Lagoon,
                Shape("M-18 -22H18C14 -12 6 -8 0 -2C-6 -8 -14 -12 -18 -22zM-20 34C-16 20 -6 22 0 14C6 22 16 20 20 34z", Honey.Base) + Line("M0 -2V16", Honey.Base, 4))
            + Inked(RoundBox(-36, -46, 72, 13, 6), Honey) + Inked(RoundBox(-36, 33, 72, 13, 6), Honey),
        ["star"] = () => Inked("M0 -44L13 -15L44 -12L20 9L28 40L0 23L-28 40L-20 9L-44 -12L-13 -15z", Honey, Line("M-22 -8L-8 -11L-2 -24", White, 5, "opacity='.8'")),
        ["star-empty"] = () => Inked("M0 -44L13 -15L44 -12L20 9L28 40L0 23L-28 40L-20 9L-44 -12L-13 -15z", new(Plum5, Plum7, Plum9)),
        ["lock"] = () => InkedLine("M-18 -6V-20A18 18 0 0 1 18 -20V-6", Steel.Base, 9) + Inked("M-30 -8H30V38H-30z", Honey, Circle(0, 12, 7, Ink) + Line("M0 14v10", Ink, 6)),
        ["key"] = () => Inked("M-14 -6A24 24 0 1 1 4 -24A24 24 0 0 1 1 -11L42 30V42H28V32H16V20L3 8A24 24 0 0 1 -14 -6z", Honey, Circle(-20, -24, 9, Ink)),
        ["newsreel"] = () => Inked(Disc(42), Sky, Each(5, i => Circle(Math.Cos(i * 1.2566 - 1.57) * 23, Math.Sin(i * 1.2566 - 1.57) * 23, 9.5, Ink)) + Circle(0, 0, 6, Ink)),
        ["good-mood"] = () => Inked(Star(46, 36, 9), Honey, Line("M-18 -8q6 -9 12 0M8 -8q6 -9 12 0", Ink, 5) + Line("M-13 8Q1 24 16 7", Ink, 5) + Ellipse(-20, 6, 6, 4, Coral.Base) + Ellipse(23, 5, 6, 4, Coral.Base)),
        ["kite"] = () => InkedLine("M-8 22C-22 30 -10 40 -26 46", Coral.Base, 5) + Inked("M10 -46L40 -12L-8 26L-30 -20z", Coral,
            Shape("M10 -46L40 -12L4 -13zM-30 -20L4 -13L-8 26z", Honey.Base) + Line("M10 -46L-8 26M-30 -20L40 -12", Ink, 3.5)),
        ["sunday-best"] = () => Inked("M-6 -6C-22 -28 -44 -30 -44 -20V20C-44 30 -22 28 -6 6z", Berry, Line("M-34 -12q10 4 18 10M-34 12q10 -4 18 -10", Berry.Deep, 4))
            + Inked("M6 -6C22 -28 44 -30 44 -20V20C44 30 22 28 6 6z", Berry, Line("M34 -12q-10 4 -18 10M34 12q-10 -4 -18 -10", Berry.Deep, 4)) + Inked(RoundBox(-11, -13, 22, 26, 8), Berry),
        ["offer"] = () => Inked("M-6 -42H34Q42 -42 42 -34V6L2 44Q-4 49 -10 43L-42 11Q-48 5 -42 -1z", Coral, Circle(24, -24, 8, Ink) + Shape(Star(15, 7), Cream0, "transform='translate(-6 4) rotate(12)'")),

        ["music"] = () => InkedLine("M-14 26V-30L28 -40V16", Honey.Base, 11, 10) + Inked("M-41 26a17 13 0 1 1 34 0a17 13 0 1 1 -34 0z", Honey, "", 8)
            + Inked("M1 17a17 13 0 1 1 34 0a17 13 0 1 1 -34 0z", Honey, "", 8) + Line("M-14 22V-28L28 -38V13", Honey.Base, 10) + Ellipse(-29, 22, 5, 3, White, "opacity='.8'"),
        ["sound"] = () => Inked("M-42 -14H-22L6 -38V38L-22 14H-42z", Honey) + InkedLine("M20 -16q12 16 0 32M32 -28q22 28 0 56", Honey.Base, 7),
        ["page"] = () => Inked("M-30 -44H14L32 -26V44H-30z", Paper, Shape("M14 -44V-26H32z", Cream3) + Line("M-18 -12H18M-18 6H18M-18 24H4", Plum5, 6)),
        ["copy"] = () => At(-10, -8, .78, Inked("M-30 -44H14L32 -26V44H-30z", new(Cream2, Cream3, Cream4))) + At(9, 8, .8, Inked("M-30 -44H14L32 -26V44H-30z", Paper, Shape("M14 -44V-26H32z", Cream3) + Line("M-18 -10H18M-18 10H18", Plum5, 6))),
        ["letter"] = () => Inked(RoundBox(-44, -30, 88, 62, 8), Paper, Line("M-42 -26L0 8L42 -26M-42 30L-14 2M42 30L14 2", Cream4, 4.5) + Circle(0, 10, 10, Coral.Base)),
        ["mug"] = () => InkedLine("M24 -18C48 -20 48 14 20 14", Cream2, 8) + Inked("M-36 -26H28V8C28 26 18 36 4 36H-12C-26 36 -36 26 -36 8z", Paper,
            Rect(-36, 0, 64, 9, 0, Coral.Base) + Ellipse(-4, -26, 28, 6, "#9A5A3A") + Line("M-14 -38q-6 -8 2 -14M6 -38q-6 -8 2 -14", Cream3, 5)),
        ["hand"] = () => Inked("M-8 -44C2 -46 4 -38 4 -32V-8L26 -2C36 2 36 10 34 18L30 40H-10L-34 10C-38 2 -28 -4 -20 4L-14 10V-34C-14 -40 -12 -43 -8 -44z", Paper, Rect(-12, 34, 44, 12, 3, Coral.Base)),
        ["chat"] = () => Inked("M-44 -14C-44 -34 -24 -42 0 -42S44 -34 44 -10S24 22 2 22C-4 22 -8 22 -12 21L-32 40L-30 14C-38 8 -44 0 -44 -14z", Paper, Circle(-20, -10, 5.5, Plum7) + Circle(0, -10, 5.5, Plum7) + Circle(20, -10, 5.5, Plum7)),
        ["bell"] = () => Inked("M-14 34a14 12 0 0 0 28 0z", Honey) + Inked("M0 -46C8 -46 9 -38 9 -36C28 -28 28 -6 30 10C32 20 40 24 40 32H-40C-40 24 -32 20 -30 10C-28 -6 -28 -28 -9 -36C-9 -38 -8 -46 0 -46z", Honey, Line("M-18 -12q2 -12 12 -16", White, 5, "opacity='.8'")),
        ["cloud-save"] = () => Inked("M-28 26C-50 24 -50 -4 -28 -6C-28 -34 12 -40 20 -14C46 -18 52 24 26 26z", Sky, Line("M-14 4L-3 15L16 -7", Cream0, 9)),
        ["unplugged"] = () => InkedLine("M-44 34C-30 34 -34 14 -20 6M44 -34C34 -34 36 -18 24 -10", Steel.Base, 7)
            + At(0, 0, 1, Inked("M-20 -16H-2V16H-20A16 16 0 0 1 -20 -16z", Coral, InkedLine("M1 -8H10M1 8H10", Brass, 6, 6)), -32) + At(0, 0, 1, Inked("M18 -16H30A16 16 0 0 1 30 16H18z", Lagoon), -32),
        ["link"] = () => At(0, 0, 1, InkedLine("M-4 -13H-24A13 13 0 0 0 -24 13H-4M4 -13H24A13 13 0 0 1 24 13H4M-14 0H14", Sky.Base, 9), -40),
        ["bin"] = () => Inked("M-28 -22H28L22 42H-22z", Steel, Line("M-12 -8L-9 28M0 -8V28M12 -8L9 28", Steel.Deep, 6)) + Inked("M-36 -34H-12L-8 -44H8L12 -34H36V-22H-36z", Steel),
        ["warning"] = () => Inked("M-7 -38Q0 -48 7 -38L43 28Q48 40 36 40H-36Q-48 40 -43 28z", Honey, Line("M0 -14V10", Ink, 10) + Circle(0, 26, 6, Ink)),
        ["info"] = () => Inked(Disc(40), Sky, Line("M0 0V20", Ink, 11) + Circle(0, -19, 7, Ink)),
        ["heart"] = () => Inked("M0 42C-40 16 -46 -4 -42 -20C-36 -42 -8 -42 0 -20C8 -42 36 -42 42 -20C46 -4 40 16 0 42z", Berry, Line("M-28 -10q0 -12 10 -16", White, 6, "opacity='.8'")),
        ["play"] = () => Inked("M-24 -36L38 0L-24 36z", Paper),
        ["plus"] = () => InkedLine("M0 -26V26M-26 0H26", Cream0, 13),
        ["pennant"] = () => InkedLine("M-30 46V-44", Brass, 8) + Inked("M-28 -40L42 -14L-28 12z", new("#FFC28A", "#FF8A3C", "#B3511A"), Shape("M-28 -22L-8 -14.6L-28 -7z", Cream0), 8),
    };

    /// <summary>
    /// Runs from light to dark, and is shared by the berries here and the full nets in Things, so a
    /// change shows in both. Inked takes just Light and Base from a family; a Deep tone appears
    /// where an icon names it in its details. The star on the fruit has a colour of its own, set in
    /// Berries, and does not follow this one.
    /// </summary>
    static Family PlumFruit => new("#DDC2FF", "#9B6BE6", "#5A32A0");
    /// <summary>
    /// The body of the parcel icon. Its flap is painted over it in #F7D3AC, lighter than the light
    /// tone here, so that the two planes stay apart; keep that distance when changing these.
    /// </summary>
    static Family Cardboard => new("#F0BC8C", "#CB8F5E", "#7A4420");

    /// <summary>
    /// A highlight for round icons centred on 0,0. The arc keeps about 33 from the centre and is 6
    /// wide, so it covers roughly 30 to 36: inside the edge of the discs of 39 and 40 that use it,
    /// and outside the ink ring of 28 in the ripple. On a smaller disc, or one with another centre,
    /// it would hang over the edge.
    /// </summary>
    static string Glint => Line("M-30 -14A34 34 0 0 1 -12 -31", White, 6, "opacity='.9'");

    /// <summary>
    /// Details for one fruit, given the same centre as its disc. For 20, 12 the star sits at 25, 16
    /// and the highlight runs from 7, 10 to 16, -1. The offsets are fixed and do not grow with the
    /// fruit: the highlight reaches about 16 from the centre, which fits the discs of 17 to 21
    /// drawn with it, while a smaller one would let it spill over the contour.
    /// </summary>
    static string Berries(double x, double y) =>
        Shape(Star(9, 4), "#3E1F70", $"transform='translate({x + 5} {y + 4})'") + Line($"M{x - 13} {y - 2}q1 -9 9 -11", White, 5, "opacity='.8'");

    /// <summary>An Echo's head; with two of them, the crew.</summary>
    static string BobbleHat(Family hat, string face) =>
        Inked("M-36 12C-38 -8 -32 -24 -12 -32C-16 -48 16 -48 12 -32C32 -24 38 -8 36 12C34 16 32 18 28 20C40 24 44 34 44 44L-44 44C-44 34 -40 24 -28 20C-32 18 -34 16 -36 12z", hat,
            Ellipse(0, 6, 27, 20, face) + Shape("M-36 2C-36 -18 -24 -30 0 -30C24 -30 36 -18 36 2C20 -6 -20 -6 -36 2z", Down(hat.Light, hat.Base))
            + Circle(0, -36, 9, Cream0) + Line("M-32 -2Q0 -12 32 -2", Cream0, 9)
            + Ellipse(-9, 8, 4, 6, Ink) + Ellipse(11, 8, 4, 6, Ink) + Line("M-4 18q6 5 10 0", Ink, 4) + Rect(-44, 32, 88, 7, 0, Cream1));

    /// <summary>
    /// Puts six corners 60 degrees apart, starting at -30, which gives a point at top and bottom
    /// and upright sides. With a radius of 44 the path begins M38.1 -22L38.1 22L0 44, rounded to
    /// one decimal. Joining with L leaves the first corner to the M, and z draws the sixth side.
    /// The highlight of the nut is written out by hand to follow the upper left corner at -38.1
    /// -22, so another starting angle or radius means moving that line too.
    /// </summary>
    static string Hexagon(double radius) =>
        "M" + string.Join("L", Enumerable.Range(0, 6).Select(i => $"{Math.Cos((i * 60 - 30) * Math.PI / 180) * radius:0.#} {Math.Sin((i * 60 - 30) * Math.PI / 180) * radius:0.#}")) + "z";

    /// <summary>
    /// Lays the outline down in ink, filled and stroked, then the shaded face on the same outline,
    /// then the details. The face hides the inner half of the stroke, so a line of 9 shows as 4.5
    /// of ink outside the outline, and as 2.25 with a contour of .5. Details come last and are not
    /// cut to the outline: they must fit inside it or go through Clipped. Plain strokes among them
    /// keep their width whatever the contour; nested calls to Inked or InkedLine do scale.
    /// </summary>
    static string Inked(string outline, Family colours, string details = "", double line = 9) =>
        $"<path d='{outline}' fill='{Ink}' stroke='{Ink}' stroke-width='{line * contour}' stroke-linejoin='round'/>"
        + Shaded(outline, colours.Base, -6, -6, .2, Down(colours.Light, colours.Base)) + details;

    /// <summary>
    /// Draws the course twice, wider in ink and then in its colour. A width of 8 with a line of 9
    /// gives 17 under 8, which leaves 4.5 of ink on each side, the same as Inked shows. The contour
    /// scales just the ink, not the coloured width. Strokes that cross belong in one course, as in
    /// the plus: both arms are inked before either is coloured, so no ink cuts through the
    /// crossing.
    /// </summary>
    static string InkedLine(string course, string colour, double width, double line = 9) =>
        Line(course, Ink, width + line * contour) + Line(course, colour, width);

    /// <summary>
    /// Returns the icon around 0,0 in its box of 96, built anew on each call. The contour
    /// multiplies the ink widths: 1 is the normal weight, .5 half of it. Icon relies on the default
    /// and divides its size by 96, so a size of 48 is a scale of .5 and its ink shrinks along with
    /// the rest. A function in the tables must not call Draw or Icon itself, as the inner call
    /// would put contour back to 1 for the remainder of the outer icon.
    /// </summary>
    public static string Draw(string name, double contour = 1)
    {
        // The parameter hides the field of the same name, hence the class name in front. This has
        // to come before the icon's function runs, because the widths are worked out while the
        // string is being joined.
        Icons.contour = contour;
        // The last pair of brackets is what draws; up to there only a function has been found.
        // Interface is asked first, so it would win if both tables held the same name. A name
        // found in neither ends in the KeyNotFoundException of the Things indexer.
        var art = (Interface.TryGetValue(name, out var icon) ? icon : Things[name])();
        // Both tables are public, so their functions can also be called without Draw. Those calls
        // use whatever contour is left here, and 1 gives them the normal weight.
        Icons.contour = 1;
        // The widths are already written into the string as numbers, so putting the field back has
        // not changed it.
        return art;
    }

    /// <summary>An icon among other art, its middle at x, y.</summary>
    public static string Icon(string name, double x, double y, double size) => At(x, y, size / 96, Draw(name));
}
