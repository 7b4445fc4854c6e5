/*
 * Builds the galley's picture for a given level as SVG text, gathered in the layers of one Room
 * that is made anew on each call. Galley draws level 0 as a scene of its own and returns early;
 * the other levels share one path through wall, shelves, machine, lamps, counter and floor, with
 * pieces added or swapped by level. For levels 1 to 3 it takes the machine from GalleyMachine,
 * which sets it together with the help of Pot and Fire, and from level 4 on it draws the machine
 * itself. SVG paints later marks over earlier ones, so the order of the += steps within a layer
 * decides what hides what.
 */
namespace Art;

static partial class Rooms
{
    // ---- the galley: from a camp stove to the Everpot
    /// <summary>The Galley grows from a spirit burner on a tea chest to the great copper pot.</summary>
    static Room Galley(int level)
    {
        // Levels count from 0. Apart from the exact tests for 0 and 4 the choices below are
        // thresholds, so a level above 5 gives the same room as 5. Wall, Props, Machine and Light
        // grow by +=, while Steam and Joke are set whole, so a second assignment to either would
        // replace the first.
        var room = new Room();
        if (level == 0)
        { // dust sheet, moonlight, a leak, and somebody small who never left
            room.Wall += Shell("#2A2447", "#51457A", "#7C6A8E", "#6A5C90", true);
            room.Wall +=
                Shape("M150 24h90l-14 26l-30 -10l-22 18z", "#231C3E")
                + Line("M174 40l-10 30M206 38l8 22", "#231C3E", 3)
                + Shape("M300 236q30 -20 62 -6l-6 40q-30 8 -56 -8z", "#453A6C", "opacity='.8'")
                + Line("M300 236q30 -20 62 -6", "#6A5C90", 3);
            // The beam starts inside the window, from 352,140 to 420,88, widens to the floor at
            // 330 and fades out on the way. It follows the porthole so that it also tints the
            // pane; move both together.
            room.Wall += Porthole(392, 118, 42, "#8A7FB0", 4) + Shape("M352 140L420 88L372 330L176 330z", Fade("#C3CCFF", .34, 0));
            room.Props +=
                Lamp(240, 84, Honey.Light, 120, false) + Web + Line("M476 26L420 26M476 26L430 74M456 25Q450 50 452 50", Cream0, 1.4, "opacity='.3'");
            // Replace edits the finished markup of Shelf alone, to make the board paler. It relies
            // on the exact text rx='3': if Shelf wrote its corners otherwise, nothing would fail,
            // but the board would stay solid. The fallen picture is turned in two ways, the frame
            // by its own transform and the contents by Turned. Both must keep -4 about 76,224, or
            // the contents slip out of the frame.
            room.Props +=
                Shelf(30, 166, 126).Replace("rx='3'", "rx='3' opacity='.85'")
                + Jar(46, 166, 17, 26, "#7A6EA0")
                + Rect(78, 150, 40, 16, 4, "#6A5E90", "transform='rotate(9 98 158)'")
                + Circle(138, 157, 9, "#8E84AE")
                + Rect(34, 196, 86, 58, 4, "#5B4F80", "transform='rotate(-4 76 224)'")
                + Turned(-4, 76, 224,
                    Rect(40, 202, 74, 46, 2, "#75699C") + Line("M50 238l18 -20l12 12l10 -8l16 16", "#5B4F80", 4) + Circle(96, 214, 5, "#9A90BC"));
            // These are the bits that peep out from under the dust sheet, so they must come before
            // it. The feet reach down to 364, below the hem at about 350, and the handle stands
            // out past the sheet's right edge.
            room.Machine +=
                Shadow(246, 366, 122, 15)
                + Rect(166, 346, 22, 18, 5, "#7A5A58")
                + Rect(304, 346, 22, 18, 5, "#7A5A58")
                + Line("M356 262q24 2 20 26q-4 16 -24 14", "#A87862", 11)
                + Line("M356 260q24 2 20 26", "#D9A184", 4);
            // The sheet's outline runs up the left side, over the top and down the right, then
            // back along a scalloped hem. The shaded side repeats the curve from 294,214 to
            // 352,352, and the pale top repeats the one from 198,214 to 294,214. A change to the
            // outline has to be made in those copies too, or the shading will stick out.
            room.Machine +=
                Shape(
                    "M142 352C138 296 154 232 198 214C218 196 274 194 294 214C338 232 352 296 352 352C340 344 328 358 314 350C298 342 286 358 270 350C254 344 242 358 226 350C208 342 198 358 182 350C168 344 154 358 142 352z",
                    Down("#DED6F0", "#9A90BC"))
                + Shape("M294 214C338 232 352 296 352 352C340 344 328 358 314 350C326 300 316 240 294 214z", "#7F74A6", "opacity='.55'")
                + Line(
                    "M198 218C188 262 182 304 182 342M230 204C228 262 226 306 228 342M272 206C280 262 276 304 270 342M306 232C318 272 318 312 314 342",
                    "#75699C",
                    4,
                    "opacity='.5'")
                + Shape("M198 214C218 196 274 194 294 214C272 226 220 226 198 214z", "#F3EEFC");
            // A crate's second number is the line it stands on. The small one rests on the big one
            // because 374 - 54 = 320; change the height of the lower crate and the upper one must
            // follow.
            room.Props += Crate(34, 374, 70, 54, "#85718C") + Crate(52, 320, 52, 40, "#96829C") + Crate(398, 346, 60, 46, "#85718C");
            // Three drops fall in one line at x 372, each 17 tall, so the last ends at 335, clear
            // of the bucket's rim at 360. The bucket's mouth is centred at 373 to catch them, and
            // the smaller water ellipse leaves a dark edge inside it.
            room.Props +=
                Each([178.0, 246, 318], y => Shape($"M372 {y}q7 12 0 17q-7 -5 0 -17z", "#BBDDF6"))
                + Shape("M350 366h46l-6 34h-34z", Down("#9DB3C6", "#5F7590"))
                + Ellipse(373, 366, 23, 6, "#3D4E72")
                + Ellipse(373, 367, 16, 3.5, "#9CC4E8")
                + Line("M350 366q23 -34 46 0", "#7C93AC", 3);
            // The broom is drawn about its own origin, from -120 at the tip of the handle to 88 at
            // the bristles, then scaled by .72. Coming after the sheet in the same layer, it
            // stands in front of it.
            room.Machine += At(132, 318, .72,
                Rect(-5, -120, 10, 172, 4, "#A98577")
                    + Shape("M-24 48h48l10 40h-68z", "#C9A65C")
                    + Line("M-12 54l-5 30M0 54v32M12 54l5 30", "#8A6A3C", 4),
                10);
            // a mouse with a candle end keeps the place company
            room.Joke = (272, 398,
                Line("M-14 -4q-16 2 -20 -10", "#C9A9B4", 3)
                    + Shape("M-16 0C-18 -20 2 -24 12 -14C18 -12 22 -6 20 0z", "#B9A6CF")
                    + Circle(4, -18, 7, "#B9A6CF")
                    + Circle(4, -18, 4, "#E8B8C8")
                    + Circle(14, -9, 1.8, Ink)
                    + Circle(21, -4, 2, Coral.Base));
            // The glow goes first so that the candle is painted over it. The flame ends at 372 +
            // 14 = 386, just where the candle begins. The mouse is placed at 272 with its nose 21
            // further on, at 293, so the candle at 300 is right before it.
            room.Machine +=
                Circle(292, 384, 70, Glow(Honey.Base, .75))
                + Rect(300, 386, 10, 13, 2, Cream1)
                + Shape("M305 372q7 8 0 14q-7 -6 0 -14z", Honey.Light)
                + Circle(305, 381, 2, White);
            // Leaving here keeps the shelves, lamps and counter below out of the deserted room,
            // and lets the code from here on take the level as 1 or more.
            return room;
        }
        room.Wall += Shell("#43305F", "#7F5585", "#D9A890", level >= 3 ? Brass : "#C98A7E", true);
        // Seven rows of sixteen stars, 30 apart both ways, with odd rows shifted by 15 so that
        // they don't line up in columns. Row 0 starts at 16,40 and row 1 at 31,70. They come after
        // the shell, which would cover them, and before the porthole, which covers those behind
        // it.
        if (level >= 5)
            room.Wall += Scattered(Star(5, 2, 4), "#B98AB0", .4, from row in Enumerable.Range(0, 7) from i in Enumerable.Range(0, 16) select (16.0 + i * 30 + row % 2 * 15, 40.0 + row * 30));
        // wall: shelves and window
        room.Wall += Porthole(408, 122, level >= 3 ? 38 : 34, level >= 4 ? Brass : "#B98A86", 4);
        // Rod and curtains are mirrored about x 408, the centre of the porthole: 350 and 466 both
        // lie 58 away. Move the window and these must move too.
        if (level >= 3)
            room.Props +=
                Shape("M350 64h116v11h-116z", DarkBrass)
                + Shape("M354 75H374C374 118 366 150 354 184C350 150 350 110 354 75z", Coral.Base)
                + Shape("M462 75H442C442 118 450 150 462 184C466 150 466 110 462 75z", Coral.Base)
                + Line("M360 78q2 44 -3 88M456 78q-2 44 3 88", Coral.Light, 3);
        // The jars share the shelf's height of 150, which is the line they stand on, so shelf and
        // jars can only be raised together.
        room.Props +=
            Shelf(26, 150, 134)
            + Jar(36, 150, 17, 28, Honey.Base)
            + Jar(58, 150, 17, 22, Leaf.Base)
            + Jar(80, 150, 20, 32, Berry.Base)
            + Jar(106, 150, 16, 24, Sky.Base)
            + Jar(128, 150, 18, 29, Coral.Base);
        if (level >= 2)
            room.Props +=
                Shelf(26, 212, 134)
                + Ellipse(52, 200, 20, 20, Cream1)
                + Ellipse(52, 200, 13, 13, Cream2)
                + Ellipse(84, 200, 20, 20, Mint.Light)
                + Ellipse(84, 200, 13, 13, Mint.Base)
                + Shape("M108 212c-8 -26 40 -26 32 0z", Cream1)
                + Rect(108, 200, 32, 4, 0, Coral.Base);
        // the machine
        double mx = 248;
        // Nearly everything in this branch is measured from mx, so the pot, hood and steam shift
        // as one when mx changes.
        if (level >= 4)
        {
            room.Machine += Shadow(mx, 364, 128, 16); // the Everpot: copper boiler under a brass hood
            // The pipes are drawn first so that the shoulders of the hood cover their lower ends
            // at 96. The chimney runs to 68 and the hood starts at 66; that overlap of 2 keeps a
            // gap from showing between them.
            room.Machine +=
                Pipe($"M{mx - 40} 40V96M{mx + 40} 40V96", Copper, 16)
                + Shape($"M{mx - 34} 24h68v44h-68z", Cylinder(Brass))
                + Shape($"M{mx - 34} 66h68C{mx + 44} 96 {mx + 96} 104 {mx + 104} 136h-208C{mx - 96} 104 {mx - 44} 96 {mx - 34} 66z", Cylinder(Brass))
                + Rect(mx - 110, 132, 220, 14, 7, Lighter(Brass, .25))
                + Rect(mx - 110, 140, 220, 7, 3, Darker(Brass, .3))
                + Rivets(mx - 96, mx + 96, 139, DarkBrass, 11);
            // Both plumes rise from the soup, whose surface is drawn around 206 below, so they
            // have to follow if the boiler moves.
            room.Steam = [(mx - 30, 206, .78), (mx + 34, 200, .6)];
            // The opening is built from the back forwards: a dark ellipse, the smaller soup inside
            // it, the bits afloat, and last the bright lip. The lip's arc uses the opening's
            // radii, 98 and 17, and its last flag 0 sends it through the lower half, so it marks
            // the near edge only.
            room.Machine +=
                Shape(
                    $"M{mx - 108} 292C{mx - 128} 232 {mx - 96} 204 {mx - 92} 204h184C{mx + 96} 204 {mx + 128} 232 {mx + 108} 292C{mx + 92} 326 {mx - 92} 326 {mx - 108} 292z",
                    Cylinder(Copper))
                + Ellipse(mx, 204, 98, 17, Darker(Copper, .32))
                + Ellipse(mx, 206, 88, 13, Down("#FFB54A", "#F0803C"))
                + Circle(mx - 30, 205, 7, Leaf.Base)
                + Circle(mx + 22, 208, 8, Coral.Deep)
                + Circle(mx + 50, 203, 6, Cream1)
                + Circle(mx - 4, 202, 5, Cream1)
                + Line($"M{mx - 98} 205A98 17 0 0 0 {mx + 98} 205", Lighter(Copper, .5), 5)
                + Line($"M{mx - 112} 262Q{mx} 296 {mx + 112} 262", Darker(Copper, .3), 5)
                + Rivets(mx - 84, mx + 84, 252, Darker(Copper, .35), 2)
                + Pipe($"M{mx + 110} 246h26v104", Copper, 12)
                + Line($"M{mx - 126} 240q-22 0 -20 22q2 18 24 14", DarkBrass, 9)
                + Line($"M{mx - 92} 228q-14 22 -6 50", Cream0, 8, "opacity='.6'");
            // The firebox comes after the boiler to cover its rounded bottom, which sinks below
            // the box's top at 310. Inside the door the order is glowing hole, flame, halo, then
            // the bars, so that the fire burns behind the grate.
            room.Machine +=
                Shape($"M{mx - 84} 310h168l14 52h-196z", Down(Hull5, Hull9))
                + Rect(mx - 98, 354, 196, 14, 6, Hull9)
                + Rect(mx - 40, 318, 80, 34, 15, Ink)
                + Rect(mx - 34, 322, 68, 26, 12, Down(Honey.Light, Coral.Base))
                + Shape($"M{mx - 24} 348c-2 -14 8 -12 8 -22c8 8 8 10 10 4c6 4 8 12 8 4c4 4 10 8 8 14z", Honey.Light)
                + Circle(mx, 336, 60, Glow(Honey.Base, .6))
                + Line($"M{mx - 18} 320v30M{mx} 320v30M{mx + 18} 320v30", Hull9, 4)
                + Gauge(mx - 66, 334, 11, -30, Leaf.Base)
                + Gauge(mx + 66, 334, 11, 40, Coral.Base);
            // The stars follow the sag of the sash through 263 - |d| * .1: at d = 24 that gives
            // 260.6 and at d = 70 it gives 256, about the middle of the band at both places. The
            // teapot is the exception to mx: it is set at 378,274 because it stands on the
            // counter, whose top is at 274.
            if (level >= 5)
                room.Machine +=
                    Shape($"M{mx - 116} 236Q{mx} 270 {mx + 116} 236L{mx + 118} 252Q{mx} 287 {mx - 118} 252z", Down(Honey.Light, Honey.Base))
                    + Each([-70.0, -24, 24, 70], (d, i) =>
                        Shape(Star(9, 4), i % 2 == 0 ? Berry.Base : Lagoon.Base, $"transform='translate({mx + d} {263 - Math.Abs(d) * .1})'"))
                    + Shape($"M{mx - 46} 66L{mx - 54} 34L{mx - 28} 50L{mx} 26L{mx + 28} 50L{mx + 54} 34L{mx + 46} 66z", Down(Honey.Light, Honey.Base))
                    + Circle(mx, 50, 6, Berry.Base)
                    + Circle(mx - 26, 56, 4, Lagoon.Base)
                    + Circle(mx + 26, 56, 4, Lagoon.Base)
                    + At(378, 274, 1,
                        Shape("M-14 0h44l-4 -10h-36zM-12 -10C-24 -40 -6 -58 8 -58C22 -58 40 -40 28 -10z", Cylinder(Honey.Base))
                            + Circle(8, -64, 6, Berry.Base)
                            + Line("M-16 -34l-14 6v8", DarkBrass, 6)
                            + Line("M-2 -46q-8 10 -6 24", White, 4, "opacity='.7'"));
        }
        else
        {
            room.Machine += GalleyMachine(level, mx);
            // The plume starts just above the rim of an open pot in GalleyMachine and 4 left of
            // its centre. At level 2 that pot stands at 202 and is 42 tall, so its rim is at 160
            // and the steam begins at 158. Move a pot there and this must change with it.
            room.Steam = [level switch { 1 => (mx - 4, 196, .55), 2 => (mx - 30, 158, .62), _ => (mx - 70, 190, .5) }];
        }
        if (level >= 3)
        {
            room.Props += Rect(20, 40, 104, 5, 2, DarkBrass);
            // Centring each pan at 64 + r puts its top at 64 whatever its size, right under its 18
            // long handle; the one with r = 17 ends at 98, clear of the tallest jar at 118. The
            // lighter disc is 2 smaller and shifted up and left by 1.5, which leaves a thicker
            // dark edge at the lower right.
            foreach (var (x, r, colour) in new[] { (38.0, 14.0, Copper), (72, 17, Steel.Base), (106, 12, Brass) })
                room.Props +=
                    Line($"M{x} 45v18", Darker(colour, .3), 5)
                    + Circle(x, 64 + r, r, Darker(colour, .2))
                    + Circle(x - 1.5, 62.5 + r, r - 2, Down(Lighter(colour, .3), colour))
                    + Circle(x, 64 + r, r * .62, Darker(colour, .12));
        }
        else
            room.Props += Line("M60 26v28", Ink, 3) + Shape("M46 54c0 -10 30 -10 28 0c4 26 -32 26 -28 0z", Leaf.Base);
        // lamps and trim
        if (level >= 5)
            room.Light += Lamp(150, 58, Honey.Light, 120) + Lamp(346, 58, Honey.Light, 100) + Lights(8, 472, 27, 5, 13);
        else
            room.Light += FirstLamp(level, 74, 152, 56) + When(level >= 4, Lamp(344, 56, Honey.Light, 90));
        // An exact test, since level 5 has string lights in place of the bunting.
        if (level == 4)
            room.Light += Bunting(150, 470, 28, 9, Mint.Base, Cream1, Coral.Base, Honey.Base);
        // side counters
        room.Props +=
            Shadow(426, 366, 56, 9)
            + Rect(378, 282, 96, 82, 6, Down(Lighter(Wood, .2), Darker(Wood, .15)))
            + Rect(372, 274, 108, 13, 5, Cream1)
            + Rect(372, 283, 108, 5, 2, Cream3)
            + Rect(388, 298, 34, 52, 4, Darker(Wood, .25))
            + Rect(430, 298, 34, 52, 4, Darker(Wood, .25))
            + Circle(416, 322, 3.4, Brass)
            + Circle(436, 322, 3.4, Brass);
        // Whatever stands on the counter has its foot at 274, the top of the board drawn just
        // before.
        if (level >= 3)
            room.Props +=
                Shape("M392 274c-8 -26 46 -28 38 0z", Cream3)
                + Line("M400 260l8 8M410 256l8 10", Cream1, 4)
                + Rect(438, 250, 20, 24, 4, Mint.Base)
                + Line("M444 250l-5 -20M448 250v-24M453 250l6 -18", Cream4, 4);
        else
            room.Props += Shape("M398 274c0 -18 30 -18 30 0z", Leaf.Base);
        if (level >= 5)
        {
            // The loaf and mug of level 3 are still drawn at this level; the cake and plant come
            // later in the same layer and paint over them where they overlap.
            room.Props +=
                Plant(452, 274, .34, Berry.Base)
                + Shape("M388 268h40v-16q-20 -8 -40 0z", Berry.Light)
                + Shape("M386 254q22 -12 44 0l-2 7q-5 5 -8 0q-5 6 -9 0q-5 6 -9 0q-5 6 -9 0q-5 4 -7 -1z", Cream0)
                + Circle(408, 245, 5, Coral.Base);
            // Four stacked ellipses make the rug's rings: the cream one shows only between the
            // radii 98 and 112, as the last ellipse covers its middle.
            room.Props +=
                Ellipse(250, 392, 150, 17, Coral.Deep, "opacity='.85'")
                + Ellipse(250, 391, 136, 14, Coral.Base)
                + Ellipse(250, 391, 112, 11, Cream1)
                + Ellipse(250, 391, 98, 9, Coral.Base);
        }
        // Levels 1 to 3 set no joke, so theirs stays as a new Room has it. The cat lies a little
        // below the rug's centre at 392, and larger than at level 4.
        if (level >= 5)
            room.Joke = (262, 402, SleepingCat(0, 0, .62));
        else if (level == 4)
            room.Joke = (306, 396, SleepingCat(0, 0, .5));
        return room;
    }

    /// <summary>
    /// The flame stands on x,y and its tip is 74 above that before scaling, which tells whether it
    /// fits. In the stove, 74 * .62 is about 46, so from 314 it reaches 268, inside the door that
    /// opens at 251. Under the first pot, 74 * .36 is about 27, so from 282 it stops near 255,
    /// short of the pot's base at 247.
    /// </summary>
    static string Fire(double x, double y, double art, bool face = false) =>
        At(x, y, art,
            Circle(0, -22, 62, Glow(Honey.Base, .65))
                + Shape(
                    "M0 0C-26 0 -32 -20 -26 -36C-22 -46 -16 -46 -14 -60C-4 -54 0 -46 2 -40C10 -46 10 -62 4 -74C28 -62 38 -34 32 -16C28 -4 18 0 0 0z",
                    Down(Honey.Base, Coral.Base))
                + Shape("M0 -2C-14 -2 -18 -14 -14 -24C-10 -32 -4 -34 -2 -42C10 -32 20 -20 16 -10C13 -4 8 -2 0 -2z", Honey.Light)
                + When(face, Line("M-8 -14q3 -4 6 0M6 -14q3 -4 6 0M-1 -8q4 4 7 0", Coral.Deep, 2.6)));

    /// <summary>
    /// x is the middle of the pot and y the line it stands on: the side falls .55 of h straight and
    /// .45 in the rounded corner, together h. Each corner takes .42 of h from the width, so w must
    /// be at least .84 of h; below that the number after the minus turns negative and the path is
    /// no longer valid. For 78 by 46 the flat base is about 39 wide. A lid adds 20 to the height,
    /// counting its knob; without one the contents show, 6 narrower on each side.
    /// </summary>
    static string Pot(double x, double y, double w, double h, string colour, bool lid = false) =>
        Shape($"M{x - w / 2} {y - h}h{w}v{h * .55}q0 {h * .45} -{h * .42} {h * .45}h-{w - h * .84}q-{h * .42} 0 -{h * .42} -{h * .45}z", Cylinder(colour))
        + Line($"M{x - w / 2 - 3} {y - h * .72}h-9v10M{x + w / 2 + 3} {y - h * .72}h9v10", Darker(colour, .35), 5)
        + (
            lid
                ? Shape(
                    $"M{x - w / 2 - 3} {y - h + 2}C{x - w / 2 + 4} {y - h - 16} {x + w / 2 - 4} {y - h - 16} {x + w / 2 + 3} {y - h + 2}z",
                    Lighter(colour, .25)
                ) + Circle(x, y - h - 14, 6, Darker(colour, .3))
                : Ellipse(x, y - h, w / 2, w * .1, Darker(colour, .32)) + Ellipse(x, y - h + 1, w / 2 - 6, w * .065, Honey.Base));

    /// <summary>
    /// Galley calls this only below level 4 and after level 0 has returned, so the last arm stands
    /// for level 3. Each arm starts with the shadow and stacks its parts by matching heights. At
    /// level 1 the chest stands at 364 and is 58 tall, so its top is at 306, where the burner
    /// rests; the trivet's bar lies at 250 and is 6 thick, which puts the pot at 247. At levels 2
    /// and 3 the pots stand at 202 and 236, the top edges of the hot plates, and have to move with
    /// them.
    /// </summary>
    static string GalleyMachine(int level, double mx) =>
        level switch
        {
            // a spirit burner on a tea chest, and one dented pot
            1 => Shadow(mx, 364, 84, 11)
                + Crate(mx - 62, 364, 124, 58, "#B07F55")
                + Shape(Star(11, 5), Coral.Base, $"transform='translate({mx - 40} 342)'")
                + Rect(mx - 28, 290, 56, 17, 7, Cylinder(Brass))
                + Rect(mx - 11, 280, 22, 12, 4, DarkBrass)
                + Fire(mx, 282, .36)
                + Line($"M{mx - 50} 308L{mx - 34} 250M{mx + 50} 308L{mx + 34} 250M{mx - 44} 250H{mx + 44}", Hull9, 6)
                + Pot(mx, 247, 78, 46, Copper)
                + Shape($"M{mx + 14} 222q12 -3 14 8q-6 10 -14 4z", Darker(Copper, .28))
                + Rect(mx - 30, 218, 17, 14, 3, Lighter(Copper, .35), $"stroke='{Darker(Copper, .4)}' stroke-width='2' stroke-dasharray='3 3'"),
            // a pot-bellied stove with a heart in its door and a crooked chimney
            2 => Shadow(mx, 366, 96, 13)
                + Pipe($"M{mx + 30} 204V128H{mx + 74}V24", "#6E6890", 22)
                + Rect(mx + 16, 118, 28, 20, 7, "#857FA8")
                + Rect(mx + 60, 118, 28, 20, 7, "#857FA8")
                + Line($"M{mx - 46} 330Q{mx - 72} 340 {mx - 66} 362M{mx + 46} 330Q{mx + 72} 340 {mx + 66} 362", "#2E2A48", 12)
                + Shaded(
                    $"M{mx - 52} 212H{mx + 52}C{mx + 56} 226 {mx + 92} 240 {mx + 92} 278C{mx + 92} 312 {mx + 60} 322 {mx + 54} 344H{mx - 54}C{mx - 60} 322 {mx - 92} 312 {mx - 92} 278C{mx - 92} 240 {mx - 56} 226 {mx - 52} 212z",
                    "#57507E",
                    -12,
                    -6,
                    .3,
                    Cylinder("#57507E"))
                + Rect(mx - 66, 202, 132, 13, 6, "#37324F")
                + Line($"M{mx - 84} 250Q{mx} 264 {mx + 84} 250M{mx - 72} 318Q{mx} 332 {mx + 72} 318", Brass, 5)
                + Circle(mx, 286, 40, DarkBrass)
                + Circle(mx, 286, 35, Down("#FFC65E", Coral.Base))
                + Fire(mx, 314, .62)
                + Line($"M{mx - 18} 256V316M{mx} 251V321M{mx + 18} 256V316", "#37324F", 5)
                + Circle(mx + 50, 286, 6, Brass)
                + Pot(mx - 26, 202, 68, 42, Copper)
                + Pot(mx + 38, 202, 46, 30, Sky.Base, true),
            // the range: four feet, two ovens, a brass rail and a copper hood
            _ => Shadow(mx, 366, 126, 14)
                + Shape($"M{mx - 22} 24h44v54h-44z", Cylinder(Copper))
                + Shape($"M{mx - 30} 76h60L{mx + 92} 128V142H{mx - 92}V128z", Cylinder(Copper))
                + Rect(mx - 96, 138, 192, 12, 5, Lighter(Copper, .35))
                + Rivets(mx - 82, mx + 82, 133, Darker(Copper, .4), 9)
                + Rect(mx - 106, 196, 212, 50, 6, Cream2)
                + Each(7, i => Rect(mx - 102 + i * 30, 200, 25, 20, 3, i % 2 == 0 ? Lagoon.Light : Cream0))
                + Rect(mx - 116, 236, 232, 14, 6, "#37324F")
                + Rect(mx - 110, 248, 220, 104, 10, Down(Hull3, Hull5))
                + Rect(mx + 84, 248, 26, 104, 8, Hull7, "opacity='.45'")
                + Each([-96.0, 12], d =>
                    Rect(mx + d, 268, 84, 66, 12, Ink)
                    + Rect(mx + d + 6, 274, 72, 54, 8, Down(Honey.Light, Coral.Base))
                    + Shape($"M{mx + d + 18} 322c-4 -22 48 -22 48 0z", "#B9692F")
                    + Line($"M{mx + d + 30} 310l4 8M{mx + d + 44} 308l3 9", Honey.Light, 3))
                + Line($"M{mx - 104} 259H{mx + 104}", DarkBrass, 7)
                + Line($"M{mx - 104} 257H{mx + 104}", Brass, 4)
                + Shape($"M{mx - 12} 258h30v34l-7 -5l-8 5l-8 -5l-7 5z", Cream1)
                + Rect(mx - 12, 270, 30, 6, 0, Coral.Base)
                + Line($"M{mx - 92} 352v10M{mx + 92} 352v10", DarkBrass, 12)
                + Pot(mx - 66, 236, 66, 44, Copper)
                + Pot(mx + 4, 236, 50, 34, Sky.Base, true)
                + At(mx + 70, 236, 1,
                    Shape("M-26 0C-34 -26 -18 -40 0 -40C18 -40 34 -26 26 0z", Cylinder(Coral.Base))
                        + Line("M-20 -34Q0 -66 20 -34", Darker(Coral.Deep, .2), 5)
                        + Circle(0, -42, 5, Brass)
                        + Shape("M24 -14l16 -14l4 5l-14 16z", Coral.Base)),
        };
}
