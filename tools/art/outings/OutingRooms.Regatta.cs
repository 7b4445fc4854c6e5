/*
 * Draws the four sheds of the regatta as strings of SVG markup and packs each into a Room.
 * Lanterns, Dockyard, Choir and Jetty each hand Shed a level, a seed, their colours, a cover,
 * props, a joke and a function that draws the machine. Shed gets its backdrop from Quay, then
 * returns the covered room of Closed at level 0 or a furnished one above it. Levels 1 to 3 put the
 * machine together from small pieces, while the last arm of each switch draws a great machine,
 * golden at level 5. Within a string, later shapes paint over earlier ones, so the order of the
 * additions matters.
 */
using static Art.Rooms;

namespace Art;

// The Lantern Regatta: four sheds on a quay, with the river behind them.
static partial class OutingRooms
{
    /// <summary>
    /// These have to stay constants: PaperOrange is a default parameter value below, and C# accepts
    /// only compile-time constants there.
    /// </summary>
    public const string PaperOrange = "#FF9A4A", PaperYellow = "#FFD56A", RiverBlue = "#4E8BFF", RiverNight = "#0B1636";
    /// <summary>
    /// Sheet is the plain paper of boats and sails and the default of PaperBoat; the swan wears it
    /// as feathers until it turns golden.
    /// </summary>
    const string Sheet = "#FFF6E4", Timber = "#D98F58", DarkTimber = "#8A4A34";

    /// <summary>A paper lantern, lit, on a string of that length.</summary>
    public static string Lampion(double x, double y, double scale, string colour = PaperOrange, double hung = 0) =>
        When(hung > 0, Line($"M{x} {y - hung}V{y - 24 * scale}", RiverNight, 3))
        + At(x, y, scale, Circle(0, 0, 74, Glow(colour, .7)) + LampionAlone(colour));

    /// <summary>
    /// The lantern without glow or string, centred on its own origin, with 33 units above it and a
    /// tassel reaching 46 below. The cap is painted after the body and hides its top edge; it also
    /// hides the end of the string, which Lampion stops at 24 units above the centre.
    /// </summary>
    public static string LampionAlone(string colour) =>
        Shape("M-15 -27H15C34 -20 34 20 15 27H-15C-34 20 -34 -20 -15 -27z", Down("#FFE9B8", colour))
        + Line("M-26 -12Q0 -5 26 -12M-29 2Q0 9 29 2M-24 15Q0 21 24 15", Darker(colour), 2.6, "opacity='.7'")
        + Rect(-15, -33, 30, 8, 3, "#8A3F1E") + Rect(-13, 25, 26, 7, 3, "#8A3F1E") + Line("M0 32v14", Coral.Base, 4);

    /// <summary>
    /// The origin is the middle of the keel, so y is the line the boat rests on. It measures 140
    /// across and 86 high before scaling: at scale 1.5 on y 312, as on the dockyard trestles, it
    /// spans 210 and its tip reaches y 183. One colour gives four facets, the sail lighter on the
    /// left and darker on the right, which makes the folds visible.
    /// </summary>
    public static string PaperBoat(double x, double y, double scale, string colour = Sheet, double turn = 0) =>
        At(x, y, scale, Shape("M0 -86L-36 -24L0 -18z", Lighter(colour, .4)) + Shape("M0 -86L36 -24L0 -18z", Darker(colour, .16))
            + Shape("M0 -20L70 -34L44 0H0z", Darker(colour, .26)) + Shape("M-70 -34L0 -20V0H-44z", colour), turn);

    /// <summary>Great machines are content with their work; at the last level they are wide awake.</summary>
    static string Face(double x, double y, double scale, bool awake) => At(x, y, scale,
        Each([-1, 1], side => Ellipse(side * 34, 13, 10, 6.5, Berry.Base, "opacity='.55'")
            + (awake ? Ellipse(side * 20, -2, 5.5, 7.5, Ink) + Circle(side * 20 - 1.6, -5, 2, White) : Line($"M{side * 20 - 8} -2q8 9 16 0", Ink, 4)))
        + (awake ? Shape("M-10 11h20q-2 14 -10 14t-10 -14z", Ink) + Ellipse(0, 21, 5, 3.4, Coral.Base) : Line("M-8 14q8 8 16 0", Ink, 4)));

    /// <summary>
    /// The feet stand at y 362 whatever the top is, so a caller picks only the height at which the
    /// load rests.
    /// </summary>
    static string Trestle(double x, double top) => Line($"M{x} {top}L{x - 22} 362M{x} {top}L{x + 22} 362M{x - 28} {top - 2}h56", DarkTimber, 9);

    /// <summary>
    /// Centred on x 244, the axis the machines share. Width 130 runs from 179 to 309, with legs 18
    /// in from either end, at 197 and 291. The legs come first so that the board covers their upper
    /// ends. Things set on the table take the same top as their y.
    /// </summary>
    static string Table(double width, double top, string wood = Timber) =>
        Line($"M{244 - width / 2 + 18} {top + 10}V360M{244 + width / 2 - 18} {top + 10}V360", Darker(wood, .4), 11)
        + Rect(244 - width / 2, top, width, 16, 6, wood) + Rect(244 - width / 2, top + 11, width, 7, 3, Darker(wood, .25));

    /// <summary>
    /// Here y is the foot of the pot, so it takes the top of the table it stands on. The brush is
    /// drawn first and the pot hides its lower end.
    /// </summary>
    static string PastePot(double x, double y) =>
        Line($"M{x + 2} {y - 16}l-9 -28", Cream3, 5) + Rect(x - 12, y - 24, 24, 24, 5, Cylinder(Sky.Base)) + Ellipse(x, y - 24, 12, 4, Cream0);

    /// <param name="seed">Gives each shed stars and boats of its own.</param>
    static string Quay(int level, int seed, string top, string bottom)
    {
        // One seeded generator serves the whole backdrop, so a shed looks the same each time it is
        // drawn. Draws are taken in the order stars, boats, floor streaks; adding or removing one
        // shifts everything after it.
        var (random, trim) = (new Random(seed), level >= 3 ? PaperOrange : "#4E78C9");
        // The water starts at y 136, over the last 8 units of sky, so no gap shows between them.
        // Stars fall between y 74 and 119 and so stay clear of the water. Their number does not
        // depend on the level, which leaves the boats' draws where they are as the level rises.
        var view = Rect(38, 70, 404, 74, 0, Down("#0E1540", "#2C3C8E")) + Rect(38, 136, 404, 70, 0, Down("#2F5FC4", "#16307A"))
            + Each(16, _ => Circle(44 + random.Next(390), 74 + random.Next(46), 1.6, Cream0))
            + Each(level + 1, i =>
            {
                // Seven slots lie 56 apart, and stepping by two through seven visits each once
                // before repeating, so the six boats of level 5 never share one. Seed 4 gives
                // slots 4, 6, 1, 3, 5, 0, that is x 280, 392, 112, 224, 336 and 56, plus up to 23.
                // Seeds with the same remainder by 7, such as 4 and 11, use the same slots and
                // differ only in the random part.
                double x = 56 + (i * 2 + seed) % 7 * 56 + random.Next(24), y = 150 + random.Next(34);
                // Sizes go round .16, .20, .24. The two short lines below the keel are the boat's
                // light on the water.
                return Circle(x, y - 8, 20, Glow(PaperOrange, .9)) + PaperBoat(x, y, .16 + .04 * (i % 3))
                    + Line($"M{x - 9} {y + 7}h18M{x - 5} {y + 14}h10", PaperOrange, 3, "opacity='.7'");
            });
        // The view is clipped to the rounded pane, then the two bars and the sill go over it. The
        // floor streaks use the generator last, after a number of draws that depends on the level,
        // so they move from level to level while the boats already there stay.
        return Shell(top, bottom, "#B9764A", trim) + Rect(30, 62, 420, 148, 30, RiverNight) + Clipped(RoundBox(38, 70, 404, 134, 23), view)
            + Line("M172 64V208M308 64V208", RiverNight, 9) + Rect(24, 204, 432, 12, 5, trim)
            + Each(12, i => Line($"M{random.Next(440)} {338 + i * 6}h{14 + random.Next(40)}", i % 3 == 0 ? Sky.Light : PaperOrange, 4, "opacity='.3'"));
    }

    /// <summary>Each level hangs something up: a lantern, a string of them, streamers, pennants, the moon.</summary>
    static Room Shed(int level, int seed, string top, string bottom, string cover, string props, Func<string> machine, (double, double, string) joke)
    {
        // Leaving here means that machine is not called at level 0, where the last arm of a
        // caller's switch would otherwise draw the great machine. The props and the joke are
        // dropped as well.
        if (level == 0) return Closed(Quay(0, seed, top, bottom), seed, cover);
        // Each t mirrors the bend before it, so the ribbon sways from side to side on its way from
        // y 24 to y 152.
        string Streamer(double x, string colour) => Line($"M{x} 24q-14 18 0 34t0 34t0 34t-2 26", colour, 6);
        // Level 1 has one larger lantern on the left. From level 2 on there are five, 96 apart
        // from x 46 to 430, in alternating heights and colours.
        var lanterns = level == 1 ? Lampion(150, 62, .6, PaperOrange, 42) : Each(5, i => Lampion(46 + i * 96, 46 + i % 2 * 9, .42, i % 2 == 0 ? PaperOrange : PaperYellow, 28));
        // The additions pile up: streamers from level 3, pennants from 4, the moon and the ring of
        // water on the floor at 5. The pool of light widens by 14 a level, while the shadow stops
        // at 140, which level 4 would pass with 148. Below level 4 the joke is an empty one at 0,
        // 0.
        return new()
        {
            Wall = Quay(level, seed, top, bottom),
            Props = props
                + When(level >= 3, Streamer(14, PaperOrange) + Streamer(30, Cream1) + Streamer(450, Cream1) + Streamer(466, RiverBlue))
                + When(level >= 4, Bunting(0, 240, 218, 7, PaperOrange, Cream1, RiverBlue) + Bunting(240, 480, 218, 7, PaperYellow, RiverBlue, Cream1))
                + When(level == 5, Ellipse(244, 380, 170, 17, Honey.Deep) + Ellipse(244, 380, 156, 12, RiverBlue)),
            Light = lanterns + Ellipse(244, 290, 130 + level * 14, 100, Glow(PaperOrange, .3)) + When(level == 5, MoonLantern),
            Machine = Shadow(244, 366, Math.Min(60 + level * 22, 140), 13) + machine(),
            Joke = level >= 4 ? joke : (0, 0, ""),
        };
    }

    /// <summary>
    /// The moon keeps its eyes shut even at level 5, the one level that hangs it, when the great
    /// machine below is awake.
    /// </summary>
    static string MoonLantern =>
        Line("M84 24V84", RiverNight, 3) + Circle(84, 120, 92, Glow(Cream0, .55)) + Circle(84, 120, 38, Ball("#FFE9A8"))
        + Circle(68, 100, 6, Cream3, "opacity='.6'") + Face(86, 120, .56, awake: false);

    /// <summary>The shed is not open yet. One boat has turned up early.</summary>
    static Room Closed(string quay, int seed, string cover) => new()
    {
        Wall = quay + Rect(0, 0, Width, Height, 0, RiverNight, "opacity='.45'"),
        Props = At(seed % 2 == 0 ? 62 : 424, 348, 1, Circle(0, 0, 40, Glow(PaperOrange, .6)) + PaperBoat(0, 28, .42)),
        Machine = Shadow(246, 368, 150, 14) + cover,
    };

    /// <summary>Sailcloth over something: whoever knows the room knows by the shape what it is.</summary>
    static string Sailcloth(string outline, string stripe, params double[] stripes) =>
        Shape(outline, Down("#EFE7F0", "#A093BE")) + Clipped(outline, Each(stripes, x => Shape($"M{244 + (x - 244) * .55 - 9} 110h18L{x + 15} 380h-30z", stripe, "opacity='.5'"))
            + Rect(90, 330, 310, 50, 0, Fade(Ink, 0, .3)));

    /// <summary>
    /// Five panels, 56 wide, cover x 106 to 386; the disc and the wave are painted across all the
    /// folds at the end.
    /// </summary>
    static string FoldedScreen =>
        Each(5, i =>
        {
            // up alternates between 0 and 14 and swaps which side of a panel is the higher.
            double x = 106 + i * 56, up = i % 2 * 14;
            // Neighbours meet exactly: an even panel ends at 184 above and 366 below, where the
            // odd one begins. Changing one of the four heights alone would tear the zigzag open.
            return Shape($"M{x} {170 + up}L{x + 56} {184 - up}V{366 - up}L{x} {352 + up}z", i % 2 == 0 ? Down("#F3EBDC", "#B7A8C4") : Down("#D8CDD2", "#968AB0"));
        }) + Circle(246, 262, 44, PaperOrange, "opacity='.5'") + Line("M130 312q29 -14 58 0t58 0t58 0t58 0", RiverBlue, 5, "opacity='.4'");

    /// <summary>A boat, keel up, roped down.</summary>
    static string UpturnedBoat =>
        Line("M162 350L86 304", Timber, 9) + Shape("M94 316L64 296q-8 -12 8 -12l32 20z", Timber)
        + Sailcloth("M96 350C112 268 168 216 240 208Q248 196 258 208C326 216 378 268 396 350Q246 374 96 350z", PaperOrange, 150, 244, 338)
        + Line("M106 318Q246 342 386 318", DarkTimber, 5) + Line("M246 203V352", "#75699C", 4, "opacity='.5'") + Circle(246, 332, 8, DarkTimber);

    /// <summary>Three who stand still until they are asked to sing.</summary>
    static string CoveredChoir =>
        Note(104, 214, .5, Honey.Light) + Note(384, 190, .6, Honey.Light)
        + Sailcloth("M112 352V268C112 214 178 212 184 252C186 186 302 186 304 252C310 212 376 214 376 268V352Q244 374 112 352z", RiverBlue, 146, 244, 342)
        + Line("M184 254Q182 300 186 350M304 254Q306 300 302 350", "#75699C", 5, "opacity='.55'");

    /// <summary>Tall, and tied up like a parasol.</summary>
    static string TiedBell =>
        Line("M244 132V104", DarkTimber, 8) + Circle(244, 100, 9, Brass)
        + Sailcloth("M156 352C196 300 214 226 222 150Q244 112 266 150C274 226 292 300 332 352Q244 374 156 352z", PaperYellow, 196, 292)
        + Line("M214 208Q244 220 274 208", DarkTimber, 7) + Line("M262 214l14 34M262 214l2 38", DarkTimber, 5) + LifeRing(344, 324);

    /// <summary>
    /// The props are a stack of paper that gains a sheet a level, each 9 higher than the last and
    /// shifted sideways by turns. Here and in the other sheds the last arm serves levels 4 and 5,
    /// and the comparison with 5 decides whether the machine is golden.
    /// </summary>
    static Room Lanterns(int level) => Shed(level, 4, "#0F1E55", "#23469C", FoldedScreen,
        Each(level, i => At(404 + i % 2 * 8, 346 - i * 9, 1, Shape("M-34 0l34 -10l34 10l-34 10z", i % 2 == 0 ? PaperOrange : Cream1))),
        () => level switch
        {
            1 => Table(130, 306) + Lampion(222, 274, .9) + PastePot(280, 306),
            2 => Table(236, 288) + Lampion(166, 254, 1) + Lampion(238, 248, 1.2, PaperYellow) + PastePot(290, 288)
                + Line("M312 286C302 240 366 240 356 286M314 262h40M312 275h44M334 252v34", Cream1, 3.4),
            3 => Rect(198, 346, 92, 18, 8, Cylinder(DarkTimber)) + Line("M244 350V128M244 196C214 160 176 164 160 184M244 196C274 160 312 164 328 184", Timber, 10)
                + Line("M244 282C222 256 196 256 184 270M244 282C266 256 292 256 304 270", Timber, 8) + Lampion(244, 122, .95, PaperYellow)
                + Lampion(160, 216, .9) + Lampion(328, 216, .9, Coral.Base) + Lampion(184, 298, .74, PaperYellow) + Lampion(304, 298, .74),
            _ => Carp(level == 5),
        },
        (352, 150, Shape("M0 0C-26 -26 -30 6 -4 6zM0 0C26 -26 30 6 4 6z", Cream1) + Ellipse(0, 2, 4.5, 11, Cream4) + Line("M-1 -8l-6 -9M1 -8l6 -9", Cream3, 2)));

    /// <summary>The largest lantern is a fish.</summary>
    static string Carp(bool golden)
    {
        // Gold changes the fins here; further down it also recolours the scales, opens the eyes
        // and adds the crown.
        var fin = golden ? Honey.Base : Coral.Deep;
        // Legs, glow and fins come before the body, which covers their inner ends. The scales
        // stand in columns of 4, 3 and 2, each 26 further right and starting 15 lower, so they
        // narrow towards the tail around the middle of the body.
        return Line("M190 280V356M290 280V356", DarkTimber, 9) + Each([190.0, 290], x => Rect(x - 24, 350, 48, 14, 6, Timber)) + Circle(232, 226, 160, Glow(PaperOrange, .6))
            + Shape("M312 226C340 180 366 166 380 170C370 206 370 246 380 282C366 286 340 272 312 226zM196 160C220 120 270 122 296 178zM222 290C232 322 262 324 276 280z", Down(Lighter(fin), fin))
            + Shaded("M118 226C118 170 170 150 218 150C276 150 316 190 330 226C316 262 276 302 218 302C170 302 118 282 118 226z", PaperOrange, fill: Down("#FFE9B8", PaperOrange))
            + Each(3, row => Each(4 - row, i => Line($"M{234 + row * 26} {176 + row * 15 + i * 26}q18 12 0 24", golden ? Honey.Deep : Coral.Base, 4, "opacity='.7'")))
            + Line("M216 156C234 200 234 252 216 296", Darker(PaperOrange, .15), 4) + Face(170, 222, .95, golden) + When(golden, CrownAt(176, 146, .6));
    }

    /// <summary>
    /// The paper rolls lean out from a common foot at 420, 346, by 6, 13 and 20 degrees. Their
    /// number is capped at three, so levels 4 and 5 add none.
    /// </summary>
    static Room Dockyard(int level) => Shed(level, 11, "#122060", "#2A3F94", UpturnedBoat,
        Each(Math.Min(level, 3), i => Turned(6 + i * 7, 420, 346, Rect(404 + i * 10, 246, 20, 102, 9, Cylinder(i == 1 ? PaperOrange : Cream1)))),
        () => level switch
        {
            1 => Trestle(244, 314) + Shape("M176 310L226 270L312 310z", Darker(Sheet, .18)) + Shape("M176 310L226 270L238 310z", Sheet)
                + Line("M226 276L276 306", Sky.Base, 3, "stroke-dasharray='6 6'"),
            2 => Trestle(196, 316) + Trestle(292, 316) + PaperBoat(244, 312, 1.5) + Line("M176 280l52 10", Sky.Base, 3, "stroke-dasharray='7 7'"),
            3 => Shape("M122 364V330L366 352V364z", DarkTimber) + Line("M122 330L366 352", Timber, 8) + Turned(5, 244, 336,
                Each([206.0, 262], x => Rect(x, 164, 34, 70, 4, Cylinder(PaperOrange)) + Rect(x, 178, 34, 12, 0, Cream1))
                + Rect(176, 226, 140, 52, 5, Darker(Sheet, .1)) + Each(4, i => Circle(198 + i * 32, 250, 9, PaperYellow))
                + Shape("M120 268L244 280V336H160z", Sheet) + Shape("M244 280L368 268L328 336H244z", Darker(Sheet, .24))
                + Circle(296, 312, 30, Coral.Deep) + Each(4, i => Turned(i * 45, 296, 312, Line("M272 312h48", Cream1, 4)))),
            _ => Galleon(level == 5),
        },
        (362, 242, Duck));

    /// <summary>
    /// Each mast is given as its x, the top of its upper sail and half its sail width. The hull is
    /// painted after the masts and hides their feet, which run down to y 270.
    /// </summary>
    static string Galleon(bool golden) =>
        Trestle(184, 332) + Trestle(304, 332) + Each([(172.0, 150.0, 36.0), (316, 150, 36), (244, 92, 48)], mast =>
        {
            // top is the edge of the upper sail; the mast itself rises 24 above it and carries the
            // pennant there.
            var (x, top, half) = mast;
            // Only the middle mast, with a half width of 48, passes 40, so its sails are orange
            // and the others plain. Gold overrides both.
            var colour = golden ? Honey.Light : half > 40 ? PaperOrange : Sheet;
            // Two sails share the height from top to 252. With top 150 each gets 51, so they start
            // at 150 and 201 and are 45 tall, leaving a gap of 6; with top 92 the share is 80. The
            // sideways moves add up to zero, so the outline closes without a slanted seam.
            return Line($"M{x} {top - 24}V270", DarkTimber, 6) + Shape($"M{x} {top - 26}l28 8l-28 9z", RiverBlue)
                + Each(2, i => Shaded($"M{x - half + 6} {top + i * (252 - top) / 2}h{2 * half - 12}q14 {(252 - top) / 4} 6 {(252 - top) / 2 - 6}h{-2 * half}q8 {-(252 - top) / 4} 6 {6 - (252 - top) / 2}z", colour));
        })
        + Shape("M108 240L244 262L380 240L332 330H156z", Sheet) + Shape("M300 253L380 240L332 330H286z", Darker(Sheet, .2))
        + Line("M110 242L244 264L378 242", golden ? Brass : RiverBlue, 7) + Face(226, 290, .9, golden) + When(golden, CrownAt(132, 230, .45));

    /// <summary>The duck has come to see what the fuss is about.</summary>
    public static string Duck =>
        Shape("M-20 -16C-8 -24 14 -22 26 -30C30 -6 16 2 0 2C-14 2 -24 -6 -20 -16z", Honey.Base) + Circle(-14, -30, 12, Honey.Light)
        + Shape("M-24 -33l-13 4l13 5z", Coral.Base) + Circle(-17, -33, 2, Ink) + Line("M-2 -13q10 8 18 -4", Honey.Deep, 2.6);

    /// <summary>A singer of the choir, from the waist up, between two notes or on a long one.</summary>
    public static string Singer(bool sings) =>
        Circle(0, -46, 50, Glow(Lagoon.Light, .45)) + Shape("M-21 0C-24 -40 24 -40 21 0z", "#58AEE0") + Circle(0, -48, 20, Down("#C8F6FF", "#7FD0F2"))
        + Shape("M-20 -55C-18 -80 18 -80 20 -55z", "#4A9BD4") + Rect(-22, -59, 44, 8, 4, "#A9ECF4") + Circle(0, -77, 6, "#C8F6FF")
        + Line("M-12 -45q4 -5 8 0M4 -45q4 -5 8 0", "#1F5A94", 2.4) + Ellipse(0, -36, sings ? 5 : 3.4, sings ? 6.5 : 2.4, "#1F5A94");

    /// <summary>The singer's oar, about the hands that hold it.</summary>
    public static string Oar => Line("M0 0L-34 62", DarkTimber, 8) + Line("M0 0L-34 62", "#E3B27A", 4) + Ellipse(-37, 64, 10, 6, "#E3B27A");

    /// <summary>A third of the bench that the upper row stands behind.</summary>
    public static string Bench => Rect(-30, -8, 60, 40, 4, DarkTimber);

    /// <summary>Where the choir's singers stand. Those of the upper row have no oar.</summary>
    static (double X, double Y, double Scale, bool IsAbove)[] Singers(int level) => level switch
    {
        1 => [(214, 326, .9, false), (274, 326, .9, false)],
        2 => [(192, 312, .95, false), (244, 312, .95, false), (296, 312, .95, false)],
        3 => [(168, 316, .95, false), (216, 316, .95, false), (264, 316, .95, false), (312, 316, .95, false)],
        _ => [(226, 262, .85, true), (273, 262, .85, true), (320, 262, .85, true), (214, 318, .9, false), (264, 318, .9, false), (314, 318, .9, false)],
    };

    /// <summary>
    /// Two joined notes: the right head sits 6 higher than the left, and the beam rises by the same
    /// 6, so both stems are equally long.
    /// </summary>
    public static string Note(double x, double y, double scale, string colour) =>
        At(x, y, scale, Line("M6 0V-34L28 -40V-6", colour, 6) + Ellipse(0, 2, 9, 7, colour) + Ellipse(22, -4, 9, 7, colour));

    /// <summary>
    /// The one shed that adds to its room after Shed has returned it, because the singers need
    /// layers on both sides of the boat.
    /// </summary>
    static Room Choir(int level)
    {
        // The machine here is only the vessel, or at level 1 a table; the singers are not part of
        // it. Their positions in Singers are fitted to these shapes by hand, so moving a hull
        // means moving its crew.
        var room = Shed(level, 22, "#171C5E", "#35409E", CoveredChoir,
            When(level >= 4, OrganPipes(level == 5)) + Note(372, 250, .5, Honey.Light) + When(level >= 2, Note(104, 236, .44, Honey.Light)) + When(level >= 3, Note(414, 276, .4, Cream1)),
            () => level switch
            {
                1 => Table(150, 322),
                2 => Shape("M154 300H334L318 362H170z", Cylinder(Timber)) + Line("M160 318H328M168 348H320", Steel.Deep, 5),
                3 => Line("M352 310V196q0 -16 -18 -14", DarkTimber, 6) + Lampion(332, 208, .66)
                    + Shape("M108 282Q130 312 170 310H330Q366 310 380 286L352 362H140z", Down("#D9683F", "#8F3F2E")) + Line("M126 328H362", Cream1, 6),
                _ => SwanBoat(level == 5),
            },
            (382, 262, Ellipse(0, -9, 17, 11, Leaf.Base) + Each([-9.0, 7], x => Circle(x, -21, 6, Leaf.Base) + Circle(x, -22, 2.4, Ink)) + Ellipse(-1, -9, 6, 5, Leaf.Deep)
                + Ellipse(0, 2, 24, 4, Leaf.Deep)));
        // Singers has no arm for 0 and would answer with the six of the great boat, who would then
        // appear in a shed that is still closed.
        if (level > 0)
        {
            // Benches are 60 wide at scale .85, so 51, and the upper singers stand about 47 apart;
            // the three pieces overlap into one unbroken bench.
            room.Behind = Each(Singers(level), at => At(at.X, at.Y, at.Scale, Singer(sings: true) + When(at.IsAbove, Bench)));
            // The offset of 13 and -14 goes from a singer's origin to the hands, and is scaled
            // with the singer. For the first one at level 1, at 214, 326 and scale .9, the oar
            // starts at 225.7, 313.4. These are the same positions as in Behind, so oar and singer
            // stay together.
            room.Before = Each(Singers(level), at => When(!at.IsAbove, At(at.X + 13 * at.Scale, at.Y - 14 * at.Scale, at.Scale, Oar)));
        }
        return room;
    }

    /// <summary>
    /// The distance from the middle pipe lowers the tops: 156, 134, 112, 134, 156. The row is
    /// centred on x 273, where the middle singer of the upper row stands.
    /// </summary>
    static string OrganPipes(bool golden) =>
        Each(5, i => Rect(206 + i * 28, 112 + Math.Abs(i - 2) * 22, 22, 150, 9, Cylinder(golden ? Honey.Base : Copper)) + Ellipse(217 + i * 28, 140 + Math.Abs(i - 2) * 22, 5, 7, Ink, "opacity='.5'"));

    /// <summary>It carries six voices in two rows. The swan has heard it all before.</summary>
    static string SwanBoat(bool golden)
    {
        // Both shades of the swan derive from this colour, so gold needs no other change to the
        // plumage.
        var feathers = golden ? Honey.Light : Sheet;
        // The neck is drawn twice, first 32 wide and darker, then 25 wide on nearly the same
        // curve, which leaves a shaded rim. The body follows and covers the foot of the neck.
        return Line("M156 320C108 290 176 230 160 184", Darker(feathers, .16), 32) + Line("M153 318C106 288 172 230 157 184", feathers, 25)
            + Shape("M134 166l-30 14l32 9z", PaperOrange) + Circle(152, 172, 23, feathers) + Line("M140 170q6 6 12 0", Ink, 3)
            + Shaded("M126 306H320C350 306 366 284 384 262C392 320 366 362 320 362H176C144 362 128 336 126 306z", feathers)
            + Line("M214 324q44 26 110 0M236 344q36 10 72 -2", Darker(feathers, .25), 4) + When(golden, CrownAt(154, 146, .55));
    }

    /// <summary>
    /// The origin is the crown of the bell, so x and y are the point it hangs from. The clapper
    /// comes first and the rim hides its upper half.
    /// </summary>
    static string Bell(double x, double y, double scale, string metal = Brass) => At(x, y, scale,
        Circle(0, 46, 6, DarkBrass) + Shape("M-26 42C-16 30 -22 0 0 0S16 30 26 42z", Cylinder(metal)) + Rect(-28, 39, 56, 7, 3.5, Darker(metal, .15)));

    /// <summary>
    /// Like Table, centred on x 244. The four posts keep 6 from either end: for width 200 they
    /// stand at 150, 208, 266 and 324, the last one ending at 338 of 344. Six seams divide the deck
    /// into seven equal boards.
    /// </summary>
    static string Planks(double width) =>
        Ellipse(244, 362, width / 2 + 20, 13, RiverBlue, "opacity='.55'") + Each(4, i => Rect(244 - width / 2 + 6 + i * (width - 26) / 3, 318, 14, 46, 5, DarkTimber))
        + Rect(244 - width / 2, 324, width, 15, 5, Timber) + Each(6, i => Line($"M{244 - width / 2 + (i + 1) * width / 7} 326v11", DarkTimber, 2.4));

    /// <summary>
    /// A radius of 19 gives a circumference of about 119, close to four times the dash and gap of
    /// 30, so four coloured bands come out almost even. A new radius needs a new dash length.
    /// </summary>
    static string LifeRing(double x, double y) =>
        Circle(x, y, 19, "none", $"stroke='{Cream1}' stroke-width='12'") + Circle(x, y, 19, "none", $"stroke='{Coral.Base}' stroke-width='12' stroke-dasharray='15 15'");

    /// <summary>
    /// At level 2 the top of the arch's curve lies at y 195 and the bell hangs from 198, just under
    /// the beam; the two have to be moved together.
    /// </summary>
    static Room Jetty(int level) => Shed(level, 33, "#0D2452", "#1F5694", TiedBell, LifeRing(424, 282) + When(level >= 2, PaperBoat(46, 344, .36, PaperYellow)),
        () => level switch
        {
            1 => Rect(210, 348, 52, 16, 6, DarkTimber) + Line("M236 352V238h44", Timber, 10) + Bell(274, 244, .8),
            2 => Line("M180 326V224Q244 166 308 224V326", Timber, 11) + Bell(244, 198, 1.15) + Line("M244 254q-8 26 4 48", Cream2, 3.4) + Planks(200) + PaperBoat(284, 324, .34),
            3 => Line("M244 150V104", DarkTimber, 5) + Shape("M244 102l40 10l-40 12z", PaperOrange) + Rect(180, 204, 128, 122, 4, Cream1) + Each(3, i => Rect(192 + i * 42, 204, 20, 122, 0, RiverBlue))
                + Rect(206, 228, 76, 62, 24, RiverNight) + Bell(244, 232, 1) + Shaded("M158 210L244 140L330 210z", PaperOrange) + Rect(156, 204, 176, 11, 5, Cream1) + Planks(240),
            _ => Lighthouse(level == 5),
        },
        (346, 324, Snail));

    /// <summary>
    /// Unlike the other great machines, which put the crown on top of what is there, this one wears
    /// it in place of the roof.
    /// </summary>
    static string Lighthouse(bool golden)
    {
        // The outline is used twice, as the wall and as the clip for its bands, so the stripes
        // follow the slanting sides.
        const string tower = "M204 160H284L308 326H180z";
        // The bands and the bell turn golden together; the sill under the lamp stays blue.
        var band = golden ? Honey.Base : PaperOrange;
        // The beams come first, so that the tower and the lamp cover the point where they meet.
        // Each band is drawn wider than the tower and cut by the clip, and the face sits in the
        // plain stretch between them, from y 198 to 276.
        return Shape("M244 128L70 84V176zM244 128L418 96V168z", Honey.Light, "opacity='.25'") + Line("M290 196h56", DarkTimber, 8) + Bell(336, 200, .95, golden ? Honey.Base : Brass)
            + Shape(tower, Cylinder(Cream1)) + Clipped(tower, Rect(170, 168, 150, 30, 0, Cylinder(band)) + Rect(170, 276, 150, 30, 0, Cylinder(band))) + Face(243, 228, .85, golden)
            + Circle(244, 128, 74, Glow(Honey.Light)) + Rect(216, 106, 56, 48, 8, Down("#FFFBEA", PaperYellow)) + Line("M234 108v44M254 108v44", DarkBrass, 3) + Rect(194, 150, 100, 13, 6, RiverBlue)
            + (golden ? CrownAt(244, 92, .9) : Shaded("M204 110C212 72 276 72 284 110z", RiverBlue)) + Planks(264);
    }

    /// <summary>The favourite.</summary>
    static string Snail =>
        Shape("M-24 0C-28 -22 -16 -26 -13 -10H24L28 0z", Cream2) + Line("M-22 -18l-4 -10M-18 -19l2 -10", Cream2, 2.6) + Circle(-21, -13, 1.7, Ink)
        + Circle(6, -17, 15, Ball(Coral.Base)) + Line("M6 -17a3 3 0 0 1 5 3a8 8 0 0 1 -14 -5", Coral.Deep, 2.6);
}
