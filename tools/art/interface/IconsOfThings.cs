/*
 * Holds the second table of icons, for rooms, clockwork pets and naps, which Draw turns to when
 * Interface lacks the name. Each entry is a function that joins its pieces back to front with
 * Inked and InkedLine, so in the sleeping cat the head, written after the body, lies on top of it.
 * Those two scale their ink by contour; the rim in room-galley is a plain Rect with a stroke of
 * its own and therefore multiplies by contour itself. Any new piece that brings its own ink stroke
 * has to do the same to keep in step when the contour is thinner.
 */
namespace Art;

static partial class Icons
{
    /// <summary>The icon of each room, clockwork pet and nap.</summary>
    public static readonly Dictionary<string, Func<string>> Things = new()
    {
        ["room-galley"] = () => Inked("M-40 -12H40C44 18 34 40 18 42H-18C-34 40 -44 18 -40 -12z", new("#F5AE8C", Copper, "#8A4228"),
            Rect(-46, -20, 92, 13, 6, Brass, $"stroke='{Ink}' stroke-width='{5 * contour}'") + Line("M-14 -34q-6 -8 2 -14M12 -34q-6 -8 2 -14", Cream0, 6)),
        ["room-loft"] = () => InkedLine("M16 -2C36 -10 46 8 30 14C14 20 22 38 42 32", Berry.Base, 4) + Inked("M-26 -26H18V26H-26z", Berry, Line("M-24 -14H16M-24 -2H16M-24 10H16M-24 20H16", Berry.Deep, 4, "opacity='.6'"))
            + Inked(RoundBox(-34, -40, 60, 15, 6), Wood) + Inked(RoundBox(-34, 25, 60, 15, 6), Wood),
        ["room-bakery"] = () => Inked("M-44 24C-54 -6 -36 -26 -8 -26H8C36 -26 54 -6 44 24C40 34 -40 34 -44 24z", new("#F2BE7E", "#D98F4A", "#8A5426"),
            Line("M-24 -16l9 18M-2 -20l9 20M20 -16l8 17", "#FBE0B4", 8) + Line("M-36 6q2 -14 12 -18", White, 5, "opacity='.6'")),
        ["room-boiler"] = () => Inked("M0 44C-28 44 -38 24 -34 4C-30 -10 -20 -16 -18 -34C-4 -28 0 -14 4 -8C12 -14 10 -34 4 -46C30 -34 40 -6 36 14C34 34 20 44 0 44z", Coral,
            Shape("M0 40C-14 38 -20 26 -16 14C-12 4 -4 0 -2 -8C10 4 20 12 18 24C16 34 10 40 0 40z", Honey.Light)),
        ["room-clocks"] = () => InkedLine("M-22 34L-30 44M22 34L30 44", DarkBrass, 8) + Inked(Disc(14, -24, -32), Honey) + Inked(Disc(14, 24, -32), Honey) + InkedLine("M0 -36V-44", DarkBrass, 8)
            + Inked(Disc(36, 0, 4), Paper, Circle(0, 4, 29, "none", $"stroke='{Honey.Base}' stroke-width='7'") + Line("M0 -12V6L11 11", Ink, 7)),
        ["room-glasshouse"] = () => InkedLine("M0 40C2 20 0 6 0 -8", Leaf.Deep, 7) + Inked("M-2 -2C-34 2 -46 -18 -44 -38C-20 -40 -2 -26 -2 -2z", Leaf, Line("M-36 -30L-10 -10", Leaf.Deep, 4))
            + Inked("M2 6C4 -18 22 -30 44 -26C44 -4 28 10 2 6z", Leaf, Line("M34 -18L12 -2", Leaf.Deep, 4)) + Inked("M-28 28C-20 18 20 18 28 28L24 42H-24z", new("#F5AE8C", Copper, "#8A4228")),
        ["room-post"] = () => At(0, 0, 1, Inked(RoundBox(-42, -28, 84, 58, 8), Paper, Line("M-40 -24L0 8L40 -24", Cream4, 4.5) + Circle(0, 10, 11, Coral.Base) + Shape(Star(6, 2.6), Cream0, "transform='translate(0 10)'")), -8),
        ["room-laundry"] = () => Inked("M-30 18C-50 16 -50 -10 -28 -12C-28 -38 10 -44 18 -20C44 -24 50 16 26 18z", new("#FFFFFF", "#CFE4F7", "#7B9CC4"), Line("M-20 -12q2 -12 14 -15", White, 6))
            + InkedLine("M-18 30v8M0 32v10M18 30v8", Sky.Base, 6),
        ["room-charts"] = () => InkedLine("M-4 18L-18 44M4 14L18 44", Wood.Base, 6) + Inked("M-44 6L26 -34L40 -10L-32 30z", Iris, Shape("M18 -29L28 -35L42 -11L32 -5z", Brass) + Line("M-32 8L12 -17", White, 5, "opacity='.55'")),
        ["room-mainspring"] = () => InkedLine("M0 2C6 0 6 -8 -1 -9C-12 -10 -16 4 -8 12C2 22 22 14 22 -4C22 -26 -4 -34 -22 -22C-42 -8 -38 26 -14 34C10 42 38 28 42 4", Honey.Base, 8, 8),

        ["room-lanterns"] = () => Inked("M-20 -32H20C44 -22 44 22 20 32H-20C-44 22 -44 -22 -20 -32z", new("#FFD9A8", "#FF9A4A", "#A84E1A"), Line("M-34 -12Q0 -2 34 -12M-36 8Q0 18 36 8", "#C9622E", 4, "opacity='.7'"))
            + Inked(RoundBox(-18, -44, 36, 12, 5), Wood) + Inked(RoundBox(-16, 31, 32, 11, 5), Wood),
        ["room-dockyard"] = () => Inked("M0 -44L30 2H-30z", Paper, Shape("M0 -44L30 2H0z", Cream3)) + Inked("M-46 0L0 12L46 0L28 38H-28z", Paper, Shape("M0 12L46 0L28 38H0z", Cream3)),
        ["room-choir"] = () => InkedLine("M-30 40L24 -24M30 40L-24 -24", Wood.Base, 7) + At(27, -30, 1, Inked("M-10 -16H10V8Q10 16 0 16Q-10 16 -10 8z", Lagoon), 40) + At(-27, -30, 1, Inked("M-10 -16H10V8Q10 16 0 16Q-10 16 -10 8z", Coral), -40),
        ["room-jetty"] = () => InkedLine("M0 -44V-30", DarkBrass, 7) + Inked(Disc(9, 0, 32), new(Brass, DarkBrass, DarkBrass)) + Inked("M0 -34C22 -34 24 -8 28 8C30 18 38 20 38 28H-38C-38 20 -30 18 -28 8C-24 -8 -22 -34 0 -34z", Honey, Line("M-16 -10q2 -10 10 -14", White, 5, "opacity='.8'")),
        ["room-nets"] = () => Inked(Disc(17, -17, -14), PlumFruit, Berries(-17, -14)) + Inked(Disc(17, 17, -14), PlumFruit, Berries(17, -14)) + Inked(Disc(17, 0, -26), PlumFruit, Berries(0, -26))
            + Inked("M-40 -4H40L30 40H-30z", Wood, Each(3, r => Each(4, i => Rect(-32 + i * 17 + r % 2 * 6, 4 + r * 11, 11, 6, 2, Darker(Wood.Base, .25))))),
        ["room-mill"] = () => Inked("M-22 34C-22 0 -12 -44 0 -44S22 0 22 34z", new("#FFFFFF", "#EFE6F7", "#B9A8D0"), Line("M-12 4Q0 10 13 4M-15 20Q0 26 16 20", "#CBBBE0", 4)) + Inked(RoundBox(-34, 28, 68, 14, 6), Coral),
        ["room-pan"] = () => InkedLine("M12 -10L34 -44", Wood.Base, 8) + Inked("M-40 -10H40C42 16 32 36 16 36H-16C-32 36 -42 16 -40 -10z", new("#F5AE8C", Copper, "#8A4228"), Ellipse(0, -10, 38, 8, "#8E2F58")) + InkedLine("M-46 2H-40M40 2H46", Brass, 7, 7),
        ["room-labels"] = () => Inked("M-44 0L-22 -30H40Q46 -30 46 -24V24Q46 30 40 30H-22z", Paper, Circle(-20, 0, 7, Ink) + Line("M4 -10H34M4 6H26", Coral.Base, 6)),

        ["pet-hen"] = () => InkedLine("M-44 4H-30M-46 -8V16", Honey.Base, 7) + Inked("M10 -38C8 -50 20 -52 22 -44C28 -52 38 -44 32 -34z", Coral, "", 8)
            + Inked("M-30 6C-36 -14 -20 -22 -6 -16C0 -40 36 -42 36 -14C40 20 24 36 2 36C-18 36 -28 24 -30 6z", Steel,
                Shape("M34 -18L46 -12L34 -6z", Honey.Base) + Circle(22, -18, 4.5, Ink) + Line("M-16 8C-8 24 10 22 14 8", Steel.Deep, 5) + Circle(-16, 22, 3, Steel.Deep) + Circle(22, 20, 3, Steel.Deep)) + InkedLine("M-6 38V45M10 38V45", Honey.Base, 5, 6),
        ["pet-moth"] = () => InkedLine("M-3 -24Q-8 -40 -18 -42M3 -24Q8 -40 18 -42", Brass, 4, 6) + Inked("M-4 -8C-20 -40 -48 -30 -46 -8C-46 8 -26 10 -4 2z", Lagoon, Circle(-29, -12, 8, White, "opacity='.7'"))
            + Inked("M4 -8C20 -40 48 -30 46 -8C46 8 26 10 4 2z", Lagoon, Circle(29, -12, 8, White, "opacity='.7'")) + Inked("M-4 2C-28 6 -38 24 -24 36C-12 42 -4 22 -4 8zM4 2C28 6 38 24 24 36C12 42 4 22 4 8z", Sky)
            + Inked("M0 -26C12 -26 12 -10 9 6C8 26 4 36 0 36S-8 26 -9 6C-12 -10 -12 -26 0 -26z", Honey, Circle(-4, -14, 3, Ink) + Circle(4, -14, 3, Ink) + Line("M-7 4H7M-6 14H6", Honey.Deep, 4)),
        ["pet-mole"] = () => InkedLine("M-40 -14H-26M-44 -26V-2", Honey.Base, 7) + Inked("M-30 36C-36 -10 -18 -34 6 -34C30 -34 40 -10 38 36z", new("#A79BC4", "#6E6290", "#40365C"),
                Ellipse(10, 14, 19, 15, Cream1) + Circle(-5, -8, 4.5, Ink) + Circle(22, -8, 4.5, Ink) + Ellipse(10, 4, 9, 7, Coral.Base) + Line("M2 20Q10 26 18 20", Ink, 4))
            + Inked("M-40 44C-42 26 -18 26 -16 44zM22 44C22 26 46 26 46 44z", Honey),

        // Naps: a cushion, a sleeping cat, a whole night.
        ["nap-short"] = () => Inked("M-40 -24C-20 -16 20 -16 40 -24C34 -8 34 10 40 28C20 20 -20 20 -40 28C-34 10 -34 -8 -40 -24z", Lagoon, Line("M-22 -8Q0 -2 20 -8", White, 5, "opacity='.7'") + Circle(0, 4, 5, Lagoon.Deep)),
        ["nap-cat"] = () => Inked("M-44 18C-46 -8 -22 -22 4 -22C32 -22 46 -4 44 18C42 36 -42 36 -44 18z", CatFur, Line("M-4 -20q6 8 4 16M12 -20q7 8 5 18", "#B86A2A", 5) + Line("M40 20C24 34 -4 34 -14 26", "#B86A2A", 6))
            + Inked("M-40 -8L-38 -28L-26 -18H-14L-2 -28L0 -8C0 14 -40 14 -40 -8z", CatFur, Line("M-30 -4q4 4 8 0M-16 -4q4 4 8 0", Ink, 3.5) + Shape("M-23 2h6l-3 4z", Berry.Base)),
        ["nap-long"] = () => Inked("M12 -44C-20 -48 -46 -22 -42 8C-38 40 6 52 32 24C6 28 -16 14 -16 -8C-16 -24 -4 -36 12 -44z", Honey, Line("M-28 4q4 18 18 24", White, 5, "opacity='.6'"))
            + At(24, -18, 1, Inked(Star(18, 8, 4), Paper, "", 7)) + At(36, 6, 1, Inked(Star(11, 5, 4), Paper, "", 6)),
    };

    /// <summary>
    /// One wood for several rooms: spools, lantern caps and the crate are faces drawn by Inked,
    /// which runs from Light to Base, while the chart stand, the crossed sticks and the pan's
    /// handle are lines in Base alone. The gaps in the crate are Base darkened by a quarter, so
    /// they follow a change of Base by themselves. Changing Light touches just the faces.
    /// </summary>
    static Family Wood => new("#E3B27A", "#B07F55", "#6B4630");
    /// <summary>
    /// Used for the body and again for the head of the sleeping cat, which are two separate Inked
    /// shapes and must match. The stripes and the tail are written as #B86A2A, the same value as
    /// the third colour here, and not read from it, so a change of that tone has to be made in both
    /// places. Inked itself reads Light and Base, so the third colour alone changes nothing in the
    /// fur.
    /// </summary>
    static Family CatFur => new("#F9C07E", "#F0A253", "#B86A2A");
}
