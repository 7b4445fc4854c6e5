/*
 * Builds the SVG art for the Glasshouse at one growth level. Level 0 leaves at once with a sheeted
 * view; above that, one Room is filled by appending markup to its Wall, Light, Props and Machine,
 * with level tests at 2, 3, 4 and 5 adding or swapping pieces. Later markup in a field paints over
 * earlier markup in that field, so statement order there is depth order. The machine comes from
 * GlassMachine below level 4 and is assembled in place from level 4 up, where the Joke is set too.
 * Coordinates are room units, with y growing downwards.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>
    /// Only the ball follows r; the green top keeps its width of 8 and is pinned to the upper edge
    /// of the fruit. With y 244 and r 7 the fruit begins at 237 and the green runs from 234 to 240.
    /// </summary>
    static string Tomato(double x, double y, double r = 7) =>
        Circle(x, y, r, Ball(Coral.Base)) + Shape($"M{x - 4} {y - r + 1}l4 -4l4 4l-4 2z", Leaf.Deep);

    /// <summary>
    /// The soil strip is painted after the box, rises 4 above y and is inset 5 at both ends, so the
    /// box shows round it. Bed(18, 272, 158) spans x 18 to 176, with soil from y 268 to 277 and
    /// rivets between x 28 and 166.
    /// </summary>
    static string Bed(double x, double y, double w, string colour) =>
        Rect(x, y, w, 30, 6, Down(Lighter(colour, .2), Darker(colour, .2)))
        + Rect(x + 5, y - 4, w - 10, 9, 4, "#5B3D3A")
        + Rivets(x + 10, x + w - 10, y + 20, Darker(colour, .35), 5);

    /// <summary>
    /// The outline is drawn round a foot at 0,0 and grows upwards, so x, y is where the bush stands
    /// and art scales it from there. Three tones are stacked: a darker silhouette, a smaller body
    /// in the given colour, then pale strokes. Swapping the first two would bury the body.
    /// </summary>
    static string Bush(double x, double y, double art, string colour) =>
        At(x, y, art,
            Shape("M-40 0C-60 -18 -46 -44 -28 -42C-26 -64 8 -66 14 -48C34 -56 52 -34 42 -20C54 -10 44 4 32 0z", Darker(colour, .2))
                + Shape("M-36 -4C-50 -18 -38 -38 -24 -36C-20 -56 4 -58 8 -42C22 -48 34 -32 28 -20C34 -8 24 -2 16 -4z", colour)
                + Line("M-26 -24q6 -10 16 -8M-4 -40q8 -6 12 2M10 -20q8 -8 16 -2", Lighter(colour, .45), 3.4));

    /// <summary>The Glasshouse grows from one pot under a bell to the bell with the pumpkin.</summary>
    static Room Glasshouse(int level)
    {
        var room = new Room();
        // Returning here keeps level 0 out of the tests below, which therefore deal with a room
        // that is already open. The sprout is drawn from 0,0 and set down at 330, 332 by the first
        // two numbers of its tuple.
        if (level == 0)
            return Sheeted("#1B3040", "#3A5A66",
                "M146 352C150 300 158 262 166 236C170 178 204 150 244 150C286 150 320 178 324 236C332 262 342 300 346 352",
                "M166 236C170 178 204 150 244 150C286 150 320 178 324 236C300 200 196 200 166 236z",
                "", (330, 332, Line("M0 0C20 -2 36 -14 44 -32", Leaf.Deep, 6)
                    + Shape("M42 -28C26 -44 30 -64 46 -74C60 -62 60 -40 42 -28zM36 -18C54 -10 72 -16 78 -32C64 -42 46 -34 36 -18z", Leaf.Base)));
        // The shell has to be the first Wall text, since the window is painted on top of it. Its
        // last colour turns to mint from level 3.
        room.Wall += Shell("#17434A", "#3F8A6C", "#A98057", level >= 3 ? Mint.Base : "#6AA58A");
        // glazed wall
        var random = new Random(9);
        // Nested arches make the frame: 14 to 466, then 18 to 462, then the opening from 24 to 456
        // that clips the sky. A star takes four numbers from random, in the order x, y, radius,
        // opacity, which gives x from 24 to 456, y from 30 to 240 and a radius from .6 to 2.2.
        // Seed 9 repeats the same sky on each call; one more NextDouble in the lambda would shift
        // the stars that follow.
        room.Wall +=
            Shape("M14 246V94C14 8 466 8 466 94V246z", Darker("#6AA58A", .3))
            + Shape("M18 244V95C18 14 462 14 462 95V244z", "#8CC4A4")
            + Clipped("M24 240V96C24 20 456 20 456 96V240z",
                Rect(0, 0, Width, 260, 0, Down("#1C1748", "#4A3A92"))
                + Ellipse(130, 110, 230, 60, Glow("#6EE7C8", .5), "transform='rotate(-14 130 110)'")
                + Ellipse(330, 170, 200, 50, Glow("#B07BFF", .55), "transform='rotate(-14 330 170)'")
                + Each(46, _ => Circle(24 + random.NextDouble() * 432, 30 + random.NextDouble() * 210, random.NextDouble() * 1.6 + .6, Cream0, $"opacity='{.5 + random.NextDouble() * .5:0.##}'"))
                + Circle(372, 96, 34, Ball("#F4C77A"))
                + Circle(362, 88, 5, "#D9A257")
                + Circle(382, 106, 7, "#D9A257")
                + Circle(384, 84, 3, "#D9A257"));
        // The bars go on after the sky so that they cross it. The uprights stand 72 apart and
        // start at y 40, 28, 24, 28 and 40 to follow the arch, so a moved bar needs a new top. The
        // thin second pass repeats the uprights alone, 1.5 to the left, as a lit edge.
        room.Wall +=
            Line("M96 40V244M168 28V244M240 24V244M312 28V244M384 40V244M20 132H460M20 196H460", "#8CC4A4", 5)
            + Line("M96 40V244M168 28V244M240 24V244M312 28V244M384 40V244", "#C9EBD2", 1.5, "transform='translate(-1.5 0)'");
        // grow lamps
        foreach (var x in level >= 3 ? new[] { 110.0, 240, 370 } : new[] { 240.0 })
            room.Light +=
                Line($"M{x - 28} 22v26M{x + 28} 22v26", Ink, 3)
                + Shape($"M{x - 46} 60h92l54 190h-200z", Fade("#FFB8E6", .36, 0))
                + Rect(x - 48, 46, 96, 15, 7, Steel.Light)
                + Rect(x - 44, 56, 88, 7, 3, "#FFE3F6")
                + Ellipse(x, 62, 80, 34, Glow("#FFC4EC", .7));
        // hanging vines
        if (level >= 2)
            room.Props +=
                Line("M40 24q-8 40 4 70q8 20 -2 44M62 24q8 30 0 56", Leaf.Deep, 4)
                + Each([(34.0, 60.0), (48, 84), (36, 112), (46, 134), (66, 50), (58, 76)], t =>
                    Shape($"M{t.Item1} {t.Item2}q-12 -6 -14 8q12 6 14 -8zM{t.Item1} {t.Item2}q12 -6 14 8q-12 6 -14 -8z", Leaf.Base));
        // beds at the back
        room.Props += Bush(70, 270, .95, "#5DB35A") + Bush(136, 272, .8, "#7CCB47");
        // The fruit coordinates are absolute and picked to land on the bushes: the red ones belong
        // to the left-hand pair, the others to the pair added here. Moving a bush leaves its fruit
        // hanging in the air.
        if (level >= 2)
            room.Props +=
                Bush(350, 270, .85, "#43A37A")
                + Bush(414, 272, 1, "#5DB35A")
                + Tomato(52, 244)
                + Tomato(82, 256)
                + Tomato(104, 240, 6)
                + Tomato(148, 252)
                + Circle(340, 242, 6, Berry.Base)
                + Circle(366, 250, 6, Berry.Base)
                + Circle(400, 240, 7, Honey.Base)
                + Circle(428, 252, 7, Honey.Base)
                + Circle(414, 228, 6, Honey.Base);
        // Beds follow the bushes so that they cover the feet: the bushes stand at y 270 or 272,
        // while the soil starts at 268. The second bed runs from x 306 to 464, under the bushes at
        // 350 and 414, and shares their level test.
        room.Props += Bed(18, 272, 158, "#C98A5A") + When(level >= 2, Bed(306, 272, 158, "#C98A5A"));
        // the machine: the glass still that grows the moon marrow
        double mx = 240;
        if (level < 4)
            room.Machine += GlassMachine(level, mx);
        else
        {
            // Both pipes start inside the outline of the base, 60 from the middle, and the base is
            // painted next to hide those ends. On the left the pipe runs from x 180 to 144 and
            // then climbs to y 300; the base's edge there is near x 159.
            room.Machine += Shadow(mx, 366, 92, 13) + Pipe($"M{mx - 60} 340h-36v-40", Lagoon.Base, 11) + Pipe($"M{mx + 60} 340h40v-40", Lagoon.Base, 11);
            room.Machine +=
                Shape($"M{mx - 78} 330h156l10 34h-176z", Down(Hull3, Hull7))
                + Rect(mx - 86, 322, 172, 14, 6, Lighter(Hull3, .3))
                + Gauge(mx, 348, 10, 20, Leaf.Base)
                + Circle(mx - 40, 348, 5, Honey.Light)
                + Circle(mx + 40, 348, 5, Mint.Light);
            // The back of the bell comes first: glow, tinted glass, soil, then two small bushes
            // rooted at y 322. The bright glass edge waits until later so that it crosses the
            // bushes.
            room.Machine +=
                Circle(mx, 250, 118, Glow(Leaf.Light, .5))
                + Shape($"M{mx - 70} 324V222C{mx - 70} 130 {mx + 70} 130 {mx + 70} 222V324z", Mint.Light, "opacity='.26'")
                + Ellipse(mx, 320, 58, 9, "#5B3D3A")
                + Bush(mx - 30, 322, .6, "#5DB35A")
                + Bush(mx + 34, 322, .6, "#5DB35A");
            // The pumpkin is drawn in room coordinates, while a Joke's art is measured from its
            // own x, y. At(-mx, -316) takes that position off again: the stalk's foot at 240, 230
            // becomes 0, -86, and placing it at 240, 316 brings it back to 240, 230. Change 316 in
            // both places or the pumpkin slides. The crown joins it at level 5.
            room.Joke = (mx, 316, At(-mx, -316, 1,
                Shape(
                    $"M{mx - 50} 282C{mx - 54} 232 {mx - 22} 226 {mx} 228C{mx + 22} 226 {mx + 54} 232 {mx + 50} 282C{mx + 46} 320 {mx - 46} 320 {mx - 50} 282z",
                    Ball(Honey.Base))
                + Line($"M{mx} 230q-6 44 0 84M{mx - 20} 232q-18 40 -4 80M{mx + 20} 232q18 40 4 80", Darker(Honey.Base, .28), 4, "opacity='.7'")
                + Line($"M{mx} 230q-2 -16 12 -22", Leaf.Deep, 8)
                + Shape($"M{mx + 10} 212c16 -14 30 -6 34 4c-12 8 -28 8 -34 -4z", Leaf.Base)
                + Line($"M{mx - 10} 268q4 5 8 0M{mx + 6} 268q4 5 8 0", DarkBrass, 3)
                + Line($"M{mx - 4} 280q5 5 10 0", DarkBrass, 3)
                + When(level >= 5, CrownAt(mx - 4, 234, .5))));
            // The edge repeats the curve of the tinted glass, so the two strings must change
            // together. The curve peaks at 222 / 4 + 130 * 3 / 4 = 153, which is why the brass
            // cap, from y 138 to 156, just overlaps the top.
            room.Machine +=
                Line($"M{mx - 70} 324V222C{mx - 70} 130 {mx + 70} 130 {mx + 70} 222V324", "#D9FFF0", 5, "opacity='.85'")
                + Line($"M{mx - 54} 300V224C{mx - 54} 186 {mx - 36} 168 {mx - 18} 162", White, 8, "opacity='.5'")
                + Rect(mx - 14, 138, 28, 18, 6, Brass)
                + Circle(mx, 134, 9, Brass);
        }
        // The golden edge retraces the bell and is 6 wide against the pale edge's 5, so it covers
        // that edge only if it is appended after it.
        if (level >= 5)
            room.Machine +=
                Line($"M{mx - 70} 324V222C{mx - 70} 130 {mx + 70} 130 {mx + 70} 222V324M{mx - 88} 328H{mx + 88}", Honey.Base, 6)
                + Lights(8, 472, 27, 5, 13);
        // One crate stands at the left at any level that gets here; from level 3 it is lower, and
        // tomatoes and a potted plant come with it.
        if (level >= 3)
            room.Props += Plant(444, 378, .62, Berry.Base) + Crate(14, 396, 52, 34, "#C98A5A") + Tomato(28, 360, 8) + Tomato(42, 358, 8) + Tomato(54, 361, 7);
        else
            room.Props += Crate(16, 392, 50, 40, "#A98057");
        return room;
    }

    /// <summary>
    /// Called with 1 to 3, as level 0 has returned and 4 and up are built by the caller; the last
    /// arm takes any value other than 1 or 2. Only x is measured from mx, heights are fixed. Each
    /// arm is listed back to front: shadow first, contents next, glass edges, shine or rims late.
    /// In the last arm the shelves' top edges are y 196 and 262, the same numbers the potted plants
    /// stand on, so shelf and plants move together.
    /// </summary>
    static string GlassMachine(int level, double mx) =>
        level switch
        {
            // one seedling, one stool, one glass bell
            1 => Shadow(mx, 366, 62, 10)
                + Line($"M{mx - 34} 316L{mx - 46} 362M{mx + 34} 316L{mx + 46} 362M{mx} 318V364", "#8A5A48", 8)
                + Ellipse(mx, 314, 58, 11, "#A8744E")
                + Ellipse(mx, 310, 58, 11, "#C99266")
                + Circle(mx, 256, 76, Glow(Leaf.Light, .55))
                + Shape($"M{mx - 22} 276h44l-6 34h-32z", Cylinder(Copper))
                + Rect(mx - 26, 270, 52, 11, 4, Lighter(Copper, .25))
                + Line($"M{mx} 270Q{mx - 4} 250 {mx + 2} 234", Leaf.Deep, 6)
                + Shape(
                    $"M{mx + 2} 238C{mx - 24} 240 {mx - 34} 224 {mx - 32} 212C{mx - 14} 212 {mx} 222 {mx + 2} 238zM{mx + 2} 238C{mx + 20} 232 {mx + 30} 216 {mx + 26} 204C{mx + 10} 208 {mx} 222 {mx + 2} 238z",
                    Leaf.Base)
                + Shape($"M{mx - 46} 310V238C{mx - 46} 178 {mx + 46} 178 {mx + 46} 238V310z", Mint.Light, "opacity='.24'")
                + Line($"M{mx - 46} 310V238C{mx - 46} 178 {mx + 46} 178 {mx + 46} 238V310", "#D9FFF0", 4, "opacity='.85'")
                + Line($"M{mx - 34} 290V240C{mx - 34} 220 {mx - 26} 208 {mx - 14} 204", White, 6, "opacity='.5'")
                + Circle(mx, 186, 8, Brass),
            // a barrow with a window for a lid
            2 => Shadow(mx + 6, 366, 116, 13)
                + Line($"M{mx + 96} 290L{mx + 148} 268M{mx - 60} 322V360M{mx + 62} 322V360", "#8A5A48", 10)
                + Circle(mx - 94, 336, 28, "#5B3A46")
                + Circle(mx - 94, 336, 20, "#8A5A48")
                + Line($"M{mx - 114} 336h40M{mx - 94} 316v40", "#5B3A46", 5)
                + Circle(mx - 94, 336, 6, Brass)
                + Bush(mx - 50, 268, .82, "#5DB35A")
                + Bush(mx + 12, 266, 1, "#7CCB47")
                + Bush(mx + 66, 268, .74, "#43A37A")
                + Line($"M{mx - 48} 266V176M{mx + 14} 266V162M{mx + 68} 266V186", "#C99266", 5)
                + Each([(-58.0, 214.0, 10.0), (-38, 236, 9), (2, 196, 11), (26, 216, 10), (10, 240, 9), (60, 214, 9), (76, 236, 10)], t =>
                    Tomato(mx + t.Item1, t.Item2, t.Item3))
                + Shape($"M{mx - 104} 262H{mx + 104}L{mx + 82} 330H{mx - 82}z", Down(Coral.Base, "#B9563F"))
                + Shape($"M{mx + 60} 262H{mx + 104}L{mx + 82} 330H{mx + 50}z", Ink, "opacity='.18'")
                + Line($"M{mx - 98} 284H{mx + 98}M{mx - 90} 306H{mx + 90}", Cream1, 4)
                + Rect(mx - 110, 256, 220, 12, 5, Lighter(Coral.Base, .45)),
            // a tall glass house within the Glasshouse, with rain of its own
            _ => Shadow(mx, 366, 106, 13)
                + Circle(mx, 230, 140, Glow(Leaf.Light, .45))
                + Shape($"M{mx - 84} 332V150L{mx} 96L{mx + 84} 150V332z", "#123B3E", "opacity='.55'")
                + Each([196.0, 262], y => Rect(mx - 78, y, 156, 7, 2, "#A8744E"))
                + At(mx - 46, 196, .52, Plant(0, 0, 1, Coral.Base))
                + At(mx + 4, 196, .44, Plant(0, 0, 1, Honey.Base, "#7CCB47"))
                + At(mx + 48, 196, .56, Plant(0, 0, 1, Lagoon.Base, "#43A37A"))
                + Circle(mx - 40, 240, 11, Berry.Base)
                + Circle(mx - 52, 248, 8, Berry.Light)
                + Line($"M{mx - 44} 262V244", Leaf.Deep, 5)
                + At(mx + 34, 262, .62, Plant(0, 0, 1, Iris.Base))
                + Bush(mx - 34, 330, .74, "#5DB35A")
                + Bush(mx + 32, 330, .8, "#7CCB47")
                + Tomato(mx - 44, 306, 9)
                + Tomato(mx + 26, 300, 10)
                + Tomato(mx + 50, 312, 8)
                + Ellipse(mx, 140, 32, 13, "#EAF6FF")
                + Circle(mx - 18, 134, 12, "#EAF6FF")
                + Circle(mx + 10, 130, 15, "#EAF6FF")
                + Line($"M{mx - 22} 158v8M{mx - 4} 160v10M{mx + 14} 158v8", Sky.Base, 4)
                + Line($"M{mx - 86} 332V150L{mx} 94L{mx + 86} 150V332M{mx - 86} 150H{mx + 86}M{mx - 30} 332V114M{mx + 30} 332V114", "#BFE8CE", 7)
                + Line($"M{mx - 66} 316V166", White, 8, "opacity='.4'")
                + Shape($"M{mx - 98} 330h196l8 32h-212z", Down(Hull3, Hull7))
                + Rect(mx - 102, 324, 204, 12, 5, Lighter(Hull3, .3))
                + Gauge(mx, 348, 9, 20, Leaf.Base)
                + Circle(mx, 88, 10, Brass),
        };
}
