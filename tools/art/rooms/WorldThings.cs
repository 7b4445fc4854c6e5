/*
 * Draws small pictures as strings of SVG, most of them about a middle or a foot at 0,0, and writes
 * them to one folder, each under its own name. Write is the way in: it reads the properties below,
 * borrows four things from Rooms and builds a few plain shapes on the spot. A property makes its
 * string anew at each read, so nothing is kept between calls. Within a string order is depth: a
 * later term covers an earlier one, so moving a term changes what is seen.
 */
namespace Art;

/// <summary>The small things that move in the world: Pim's trolley, what flies out of machines, and the lights of a presentation.</summary>
static class WorldThings
{
    public static void Write(string folder)
    {
        (string Name, string Art)[] all =
        [
            ("trolley", Trolley), ("carrot", Carrot), ("bubble", Bubble), ("button", Button), ("warmth", Circle(0, 0, 130, Glow("#FFB04A", .75))),
            ("dial-day", Dial(Sky.Base, Sun)), ("dial-night", Dial("#3D2F7E", Moon)), ("dial-tea", Dial(Coral.Base, Teacup)), ("medal", Medal),
            ("letter", Rooms.Letter(0, 0, 1)), ("paper-bird", Rooms.PaperBird), ("suds", Rooms.Suds(0, 0, 1)), ("cog", Rooms.Cog(18, 8, White)), ("constellation", Constellation),
        ];
        foreach (var (name, art) in all) SvgFile.WriteTight($"{folder}/{name}", art);
        // The name goes into the path and the family gives the colours, so one more pair here
        // yields both a bud and a flower.
        foreach (var (name, family) in new[] { ("berry", Berry), ("honey", Honey), ("sky", Sky) })
        {
            // The stem from Potted ends at y -40. The bud reaches from -53 to -35 and so hides
            // that end.
            SvgFile.WriteTight($"{folder}/bud-{name}", Potted(Ellipse(0, -44, 6, 9, family.Base) + Shape("M-7 -43q7 6 14 0q-1 10 -7 10t-7 -10z", Leaf.Base)));
            // Six petals stand 60 degrees apart about a middle at y -48. The lowest reaches from
            // -46 to -30, which hides the stem's end at -40. The disc comes last, to cover the
            // place where the petals meet.
            SvgFile.WriteTight($"{folder}/flower-{name}",
                Potted(At(0, -48, 1, Each(6, i => Turned(i * 60, 0, 0, Ellipse(0, -10, 6, 8, Down(family.Light, family.Base)))) + Circle(0, 0, 5.5, Cream0))));
        }
        // The first pair is the picture's size, the second the place of 0,0 in it. With 60,52 a
        // box that starts at -60,-52 and measures 120 by 104 fills the picture exactly. The next
        // two keep the same rule.
        SvgFile.Write($"{folder}/flash", (120, 104), (60, 52), Rect(-60, -52, 120, 104, 6, "#FFF8E0"));
        SvgFile.Write($"{folder}/wipe", (118, 60), (0, 0), Rect(0, 0, 118, 60, 24, Cream0));
        SvgFile.Write($"{folder}/veil", (16, 16), (8, 8), Rect(-8, -8, 16, 16, 0, White), "data-border='4 4 4 4'");
    }

    /// <summary>The trolley stands on 0,0, in the units of a figure. Its handle is on the left, at the height of Pim's hands.</summary>
    static string Trolley
    {
        get
        {
            const string frame = "M-104 -40V-150q0 -16 -16 -16h-22M104 -40V-132";
            const string tureen = "M-66 -186h104c0 30 -14 48 -30 52h-44c-16 -4 -30 -22 -30 -52z", lid = "M-70 -186c4 -34 108 -34 112 0z";
            const string cup = "M58 -166h40c0 20 -6 32 -20 32s-20 -12 -20 -32z", loaf = "M-72 -66c-6 -44 86 -44 80 0z";
            string shelves = RoundBox(-114, -136, 228, 18, 8) + RoundBox(-114, -66, 228, 16, 8);
            string Wheel(double x) => Circle(x, -24, 28, Ink) + Circle(x, -24, 20, Down(Hull3, Hull5)) + Circle(x, -24, 6, Brass);
            // All parts are first drawn in ink with a stroke of 16, then again in colour without
            // one, so 8 units of ink show around the whole group and no outline cuts across a
            // neighbour. The shelves come after what stands on them: tureen and cup end at y -134,
            // just below the upper shelf's top at -136.
            return Ellipse(0, 0, 140, 14, Ink, "opacity='.35'") + Line(frame, Ink, 26)
                + Each([tureen, lid, cup, loaf, shelves, Disc(10, -14, -218)], part => Shape(part, Ink, $"stroke='{Ink}' stroke-width='16' stroke-linejoin='round'"))
                + Line(frame, Brass, 11) + Shaded(loaf, "#E8A55C") + Line("M-50 -88l8 10M-30 -92l8 10", Cream1, 4) + Rect(30, -92, 50, 26, 6, Mint.Base)
                + Shaded(tureen, Copper) + Shaded(lid, Lighter(Copper)) + Circle(-14, -218, 10, Brass) + Line("M-52 -194q10 -10 26 -11", White, 5, "opacity='.7'")
                + Shaded(cup, Cream1) + Rect(60, -158, 36, 7, 0, Coral.Base) + Shape(shelves, Down(Cream1, Cream3))
                + Shape("M-40 -136h60v38l-30 10l-30 -10z", Cream0) + Rect(-40, -116, 60, 9, 0, Coral.Base) + Wheel(-88) + Wheel(88);
        }
    }

    /// <summary>The Teapot, as the Chart Room's window shows it.</summary>
    static string Constellation => Line("M-30 -14L-22 22H24L32 -14L0 -30zM-28 -4L-56 -22M30 -8L52 -6L46 14L26 14", Honey.Light, 2.2, "opacity='.8'")
        + Each([(-30, -14), (-22, 22), (24, 22), (32, -14), (0, -30), (-56, -22), (52, -6), (46, 14)], at => At(at.Item1, at.Item2, 1, Circle(0, 0, 12, Glow(Honey.Light)) + Shape(Star(6, 2.4, 4), Cream0)));

    /// <summary>
    /// The greens start at y -12, and the body is drawn over them with its top at -14, so their
    /// lower ends don't show.
    /// </summary>
    static string Carrot => Line("M0 -12l-6 -10M0 -12v-12M0 -12l6 -10", Leaf.Base, 4) + Shaded("M-8 -10q8 -8 16 0q-2 18 -8 30q-6 -12 -8 -30z", "#FF9A4A", -3, -1);

    static string Bubble => Circle(0, 0, 12, Honey.Light, "opacity='.35'") + Circle(0, 0, 12, "none", $"stroke='{Cream0}' stroke-width='2.4'") + Circle(-4, -5, 2.6, White);

    /// <summary>The button is white, to be tinted.</summary>
    static string Button => Circle(0, 0, 19, "#C8C8C8") + Circle(-1, -1, 17, White) + Circle(0, 0, 12, "#E2E2E2")
        + Each(4, i => Circle(i % 2 * 9 - 4.5, i / 2 * 9 - 4.5, 2.6, "#666666"));

    /// <summary>The dial is large, as it is shown at 0.15 of its size.</summary>
    static string Dial(string sky, string sign) => Circle(6, 8, 176, DarkBrass) + Circle(0, 0, 170, Down(Honey.Light, Brass)) + Circle(0, 0, 136, sky) + sign;

    static string Sun => Each(8, i => Turned(i * 45, 0, 0, Line("M0 -92V-108", Honey.Light, 18))) + Circle(0, 0, 70, Down(Honey.Light, Honey.Base))
        + Each([-24.0, 24], x => Circle(x, -10, 9, Ink)) + Line("M-22 22q22 22 44 0", Ink, 10);

    /// <summary>
    /// The outer arc has its middle near 0,0, the hollow one near 64,-28. The star at 62,-40
    /// therefore hangs in the hollow.
    /// </summary>
    static string Moon => Shape("M20 -92a94 94 0 1 0 62 140a78 78 0 0 1 -62 -140z", Cream1) + Line("M-58 0q14 14 28 0", Ink, 10) + At(62, -40, 1, Shape(Star(26, 11), Honey.Light));

    static string Teacup => Line("M56 -10c54 -6 44 56 -8 50", Cream0, 16) + Shape("M-72 -24h136c0 60 -26 92 -68 92s-68 -32 -68 -92z", Cream0)
        + Line("M-28 -50q-16 -20 0 -44M18 -50q-16 -20 0 -44", Cream1, 12);

    /// <summary>
    /// The pot comes last because the stem starts at y -16, behind the rim that reaches from -19 to
    /// -13. A head must cover the stem's upper end at -40 itself.
    /// </summary>
    static string Potted(string head) => Line("M0 -16V-40", Leaf.Deep, 4) + Shape("M0 -24q-14 -2 -14 -12q12 0 14 12z", Leaf.Base) + head
        + Shape("M-10 -16h20l-3 16h-14z", Cylinder(Copper)) + Rect(-12, -19, 24, 6, 3, Lighter(Copper, .2));

    /// <summary>
    /// The inmost disc lies 1 lower than the ring around it, so the ring shows 4 wide at the top
    /// and 2 at the bottom, like a shadow inside the rim.
    /// </summary>
    static string Medal => Circle(0, 0, 70, Ink) + Circle(0, 0, 65, Down(Honey.Light, Honey.Base)) + Circle(0, 0, 55, Honey.Deep) + Circle(0, 1, 52, Down(Cream0, Cream2));
}
