/*
 * Builds the Bakery for a given level by filling the layers of a Room with markup. Level 0 is a
 * scene of its own and returns early, while higher levels share one path where thresholds add
 * furniture or swap it. BakeryMachine draws the oven that belongs to the level, and Bakery then
 * sets steam and the hen to fit that oven. Sack, Loaf and Hen are small drawings that stand on the
 * point they are given. Within a layer, later markup paints over earlier markup.
 */
namespace Art;

static partial class Rooms
{
    /// <summary>
    /// The foot of the sack is at y and its middle at x, with the drawing going upwards from there.
    /// The number called art is the scale, and mark is the colour of the round patch.
    /// </summary>
    static string Sack(double x, double y, double art, string mark) =>
        At(x, y, art,
            Shape(
                "M-30 0C-38 -26 -34 -48 -22 -58C-28 -68 -18 -76 -10 -70C-2 -78 10 -76 14 -70C24 -74 30 -64 22 -58C34 -46 38 -24 30 0z",
                Down("#F1DFC0", "#C9A884"))
                + Line("M-22 -58Q0 -50 22 -58", "#A8805C", 5)
                + Circle(0, -26, 11, mark, "opacity='.85'"));

    /// <summary>The Bakery grows from a biscuit tin with a fire under it to the whale.</summary>
    static Room Bakery(int level)
    {
        var room = new Room();
        // The machine's middle line. The oven, its steam and the hen are all measured from it, so
        // they move together, but the furniture has fixed places and would not follow.
        double mx = 250;
        // This branch must return before the shared path, since BakeryMachine has no case for 0
        // and would draw the whale.
        if (level == 0)
        { // a square thing under a sheet; floury footprints go in and do not come out
            // The pale shape spreads from the porthole's side down to y 336 and loses its opacity
            // on the way, so it reads as light falling in. It has to follow the shell, or the wall
            // would hide it.
            room.Wall +=
                Shell("#2B2440", "#54446E", "#7C6A84", "#6B5A88", true)
                + Porthole(404, 118, 36, "#8A7FB0", 14, false)
                + Shape("M370 140L420 96L360 336L180 336z", Fade("#C3CCFF", .3, 0))
                + Lamp(240, 84, Honey.Light, 120, false)
                + Web
                + Shelf(30, 166, 126)
                + Rect(50, 146, 40, 20, 4, "#6A5E90")
                + Rect(98, 150, 34, 16, 4, "#75699C");
            // The second shape repeats the sheet's upper edge point for point, which makes the
            // lighter top fit the cloth. A change to that edge belongs in both paths.
            room.Machine +=
                Shadow(mx, 366, 120, 15)
                + Shape(
                    $"M{mx - 112} 352L{mx - 100} 196C{mx - 96} 184 {mx + 96} 184 {mx + 100} 196L{mx + 112} 352C{mx + 98} 342 {mx + 86} 360 {mx + 66} 350C{mx + 46} 342 {mx + 30} 360 {mx + 8} 350C{mx - 12} 342 {mx - 28} 360 {mx - 50} 350C{mx - 70} 342 {mx - 90} 360 {mx - 112} 352z",
                    Down("#DED6F0", "#9A90BC"))
                + Shape($"M{mx - 100} 196C{mx - 96} 184 {mx + 96} 184 {mx + 100} 196C{mx + 60} 208 {mx - 60} 208 {mx - 100} 196z", "#F3EEFC")
                + Line(
                    $"M{mx - 92} 204L{mx - 100} 338M{mx - 40} 208L{mx - 44} 340M{mx + 40} 208L{mx + 46} 340M{mx + 92} 204L{mx + 100} 336",
                    "#75699C",
                    4,
                    "opacity='.5'");
            // The third number is a small turn added to 60 degrees. For the first print that makes
            // 72, which swings the heel from 12 below the sole to about 11 left of it. The prints
            // therefore point right, towards the machine.
            room.Props += Each([(66.0, 402.0, 12.0), (96, 388, 16), (124, 398, 14), (152, 382, 18)], t =>
                Styled(
                    $"transform='translate({t.Item1} {t.Item2}) rotate({t.Item3 + 60})' opacity='.85'",
                    Ellipse(0, 0, 5, 9, Cream0) + Circle(0, 12, 4, Cream0)));
            room.Props += Sack(424, 372, .9, "#8E84AE") + Crate(30, 362, 66, 46, "#85718C");
            return room;
        }
        room.Wall += Shell("#4C2E3E", "#8A5650", "#DDB68C", level >= 3 ? Brass : "#C98A6E", true);
        // Odd rows are shifted by 25, half the spacing of 50, so the marks stand in a staggered
        // pattern. They are added before the porthole, which can then cover those behind it.
        if (level >= 5)
            for (int r = 0; r < 6; r++)
            for (int i = 0; i < 10; i++)
                room.Wall += Line($"M{20 + i * 50 + r % 2 * 25} {60 + r * 34}q-8 -14 0 -22q8 8 0 22", "#C98A6E", 4, "opacity='.5'");
        room.Wall += PortholeOf(level, 416, 112, "#B98A76", 14);
        // The rail and curtains run from 362 to 470, which is centred on the porthole's x of 416.
        // Moving the porthole means moving these as well.
        if (level >= 3)
            room.Props +=
                Shape("M362 58h108v10h-108z", DarkBrass)
                + Shape("M364 68h22C386 104 378 134 366 162zM468 68h-22C446 104 454 134 466 162z", Honey.Base)
                + Line("M370 72q2 36 -2 70M462 72q-2 36 2 70", Honey.Light, 3);
        // bread on the wall
        room.Props +=
            Shelf(22, 152, 132)
            + Loaf(54, 152, .95)
            + Loaf(96, 152, .86, "#C77B3E")
            + When(level >= 2,
                Loaf(132, 152, .72)
                    + Shelf(22, 214, 132)
                    + Shape("M34 214c-6 -30 52 -30 46 0z", Cream1)
                    + Shape("M36 196q22 -26 42 0q-20 10 -42 0z", Cream0)
                    + Rect(94, 192, 16, 22, 3, Lagoon.Base)
                    + Rect(116, 186, 18, 28, 3, Coral.Base)
                    + Rect(116, 194, 18, 6, 0, Cream1));
        // The pans and the single hanging piece share the space at the upper left, so a level gets
        // one or the other: the pans from 3 on, the hanging piece at 1 and 2.
        if (level >= 3)
        {
            room.Props += Rect(18, 44, 112, 5, 2, DarkBrass);
            // Here x is the middle of a pan and w its width. The pan at 68 with width 30 spans 53
            // to 83, and its glint is at 58. The hooks begin at 49, the lower edge of the rail.
            foreach (var (x, w, colour) in new[] { (34.0, 24.0, Steel.Base), (68, 30, Copper), (104, 24, Steel.Light) })
                room.Props +=
                    Line($"M{x} 49v10", Darker(colour, .4), 4)
                    + Rect(x - w / 2, 58, w, 36, 6, Down(Lighter(colour, .3), Darker(colour, .1)))
                    + Line($"M{x - w / 2 + 5} 66v20", White, 3, "opacity='.5'");
        }
        else
            room.Props += Line("M64 26v22", Ink, 3) + Line("M64 48q-16 14 0 30q16 -14 0 -30M64 78v12", "#D98F4A", 7);
        // Level 5 replaces the earlier lighting instead of adding to it, so the second lamp and
        // the bunting appear at level 4 only.
        room.Light +=
            level >= 5
                ? Lamp(150, 58, Honey.Light, 120) + Lamp(350, 58, Honey.Light, 100) + Lights(8, 472, 27, 5, 13)
                : FirstLamp(level, 74, 152, 58)
                    + When(level >= 4, Lamp(346, 56, Honey.Light, 90) + Bunting(160, 470, 28, 9, Lagoon.Base, Cream1, Coral.Base, Honey.Base));
        room.Machine += BakeryMachine(level, mx);
        // The steam starts where the drawn oven would let it out. At level 1 the loaf on the tin
        // reaches up to 238 - 30 * 1.1 = 205, close to 206, and at level 2 the chimney's cap
        // begins at 142, just under 138. Other levels get an empty list.
        room.Steam = level switch { 1 => [(mx - 16, 206, .45)], 2 => [(mx, 138, .5)], _ => [] };
        // The hen needs the whale, which is drawn from level 4 on. The curve of its back passes mx
        // + 82, 184 halfway along, so a hen at mx + 70, 180 stands on it. She is drawn at 0,0
        // because her place is given separately.
        if (level >= 4)
            room.Joke = (mx + 70, 180, Hen(0, 0, .62, true));
        // flour, and a table for the dough
        if (level < 4)
            room.Props +=
                Shadow(426, 366, 54, 9)
                + Rect(384, 292, 90, 12, 5, "#C99266")
                + Line("M394 304V362M464 304V362", "#8A5A48", 9)
                + (
                    level >= 2
                        ? Shape("M400 292c-8 -22 60 -22 52 0z", "#F6E7CC")
                            + Shape("M398 290h56l-8 -14h-40z", Sky.Base)
                            + Shape("M404 276q22 -28 44 0z", Cream0)
                        : Loaf(430, 292, .8));
        else
            room.Props += Sack(446, 362, .9, Coral.Base) + Sack(408, 378, .76, Lagoon.Base);
        // Level 1 has a crate in this corner, and later levels put a sack there instead.
        room.Props += level >= 2 ? Sack(38, 374, .86, Coral.Base) : Crate(16, 384, 50, 38, "#B07F55");
        if (level >= 5) room.Props += Rug(Lagoon);
        return room;
    }

    /// <summary>
    /// The loaf's flat underside is at y, so passing a shelf's y sets it on that shelf. It is 30
    /// high before scaling, and both crust and cuts are lightened from the one colour.
    /// </summary>
    static string Loaf(double x, double y, double art, string colour = "#D98F4A") =>
        At(x, y, art,
            Shape("M-26 0C-34 -24 -14 -30 0 -30C14 -30 34 -24 26 0z", Down(Lighter(colour, .3), colour))
                + Line("M-12 -22l5 9M1 -25l5 10M13 -23l5 9", Lighter(colour, .7), 4));

    /// <summary>
    /// Returns the oven alone, standing near y 366 and centred on mx. Levels 1 to 3 have their own
    /// cases and every other number gets the whale, so a caller has to deal with level 0 itself, as
    /// Bakery does.
    /// </summary>
    public static string BakeryMachine(int level, double mx)
    {
        switch (level)
        {
            case 1: // a biscuit tin with a fire under it
                // The pipe starts at 244, a little below the tin's top at 238, and is drawn first
                // so that the tin hides its end. The loaf in the window comes after the glow it
                // sits in.
                return Shadow(mx, 366, 72, 11)
                    + Line($"M{mx - 46} 330L{mx - 54} 362M{mx + 46} 330L{mx + 54} 362", Hull9, 9)
                    + Pipe($"M{mx + 34} 244V170H{mx + 60}V24", Steel.Base, 13)
                    + Shaded(RoundBox(mx - 62, 238, 124, 94, 14), Coral.Base, -9, -6, .24, Down(Lighter(Coral.Base, .2), Coral.Base))
                    + Rect(mx - 62, 252, 124, 9, 0, Cream1)
                    + Rect(mx - 36, 272, 72, 48, 10, Ink)
                    + Rect(mx - 30, 278, 60, 36, 7, Down(Honey.Light, "#E8743C"))
                    + Loaf(mx, 312, .78)
                    + Loaf(mx - 14, 238, 1.1);
            case 2: // a brick dome, built by somebody who had read about one
            {
                // The outline of the dome is used as a clip, which lets the bricks be laid as a
                // plain grid with no care for the curve.
                var d = $"M{mx - 104} 340V292C{mx - 104} 190 {mx + 104} 190 {mx + 104} 292V340z";
                // Bricks of 27 by 15 at a pitch of 30 by 18 leave 3 of the darker ground as
                // mortar, and odd rows move half a brick sideways. The colour test with 4 comes
                // first: row 1, brick 1 gives 8 % 4 = 0 and the palest colour, while row 0, brick
                // 3 gives 15 % 4 = 3, then 3 % 3 = 0 and the darkest.
                string Brick(int row, int i) =>
                    Rect(mx - 124 + i * 30 + row % 2 * 15, 202 + row * 18, 27, 15, 4, (i * 5 + row * 3) % 4 == 0 ? "#CE8468" : (i + row) % 3 == 0 ? "#B9705C" : "#C27A62");
                // The chimney ends at 220 and the dome's crown is at about 215, so drawing the
                // dome second hides the joint.
                return Shadow(mx, 366, 122, 14)
                    + Rect(mx - 22, 150, 44, 70, 5, "#9C5C4E")
                    + Rect(mx - 28, 142, 56, 14, 5, "#B9705C")
                    + Clipped(d,
                        Rect(mx - 110, 180, 220, 170, 0, "#A9604E") + Each(8, row => Each(9, i => Brick(row, i)))
                        + Shape($"M{mx + 40} 190C{mx + 70} 220 {mx + 84} 280 {mx + 80} 350H{mx + 120}V180z", Ink, "opacity='.2'"))
                    + Shape($"M{mx - 52} 340V304C{mx - 52} 258 {mx + 52} 258 {mx + 52} 304V340z", "#6B3A3C")
                    + Shape($"M{mx - 42} 340V306C{mx - 42} 270 {mx + 42} 270 {mx + 42} 306V340z", Down("#3A1B2E", "#E8743C"))
                    + Fire(mx - 22, 338, .46)
                    + Fire(mx + 22, 338, .4)
                    + Loaf(mx, 336, .9)
                    + Rect(mx - 112, 336, 224, 28, 6, Down("#D7B89A", "#9A7A6A"));
            }
            case 3: // three storeys of cream enamel, bread on every floor
            {
                var art =
                    Shadow(mx, 366, 102, 13)
                    + Shape($"M{mx - 18} 24h36v66h-36z", Cylinder(Steel.Base))
                    + Shape($"M{mx - 60} 116C{mx - 40} 84 {mx + 40} 84 {mx + 60} 116z", Brass)
                    + Rect(mx - 88, 112, 176, 244, 16, Down(Cream0, "#E8C99E"))
                    + Rect(mx + 62, 112, 26, 244, 14, Ink, "opacity='.14'");
                // The floors are 72 apart and begin at 132, 204 and 276. The last ends at 330,
                // inside the body, which goes down to 356. A fourth would run out below it.
                for (int i = 0; i < 3; i++)
                {
                    double y = 132 + i * 72;
                    // The loaves stand at y + 46, just above the lower edge of the window at y +
                    // 48. Only the middle floor has the yellower glow.
                    art +=
                        Rect(mx - 68, y, 124, 54, 12, DarkBrass)
                        + Rect(mx - 62, y + 6, 112, 42, 8, Down(i == 1 ? "#FFD56A" : "#F9A94E", "#D9583C"))
                        + Loaf(mx - 34, y + 46, .82)
                        + Loaf(mx + 16, y + 46, .82, "#C77B3E")
                        + Rect(mx + 62, y + 14, 9, 28, 4, DarkBrass)
                        + Rect(mx - 30, y - 5, 48, 7, 3, Brass);
                }
                return art + Line($"M{mx - 72} 356v6M{mx + 72} 356v6", DarkBrass, 13) + Gauge(mx, 104, 11, 24, Coral.Base);
            }
            default:
            { // the whale: it came for a loaf in a cold year and stayed
                // The folds, brow and fin are darkened from this colour, so changing it recolours
                // them along with the body.
                string colour = "#4E8FA8";
                // The closed outline is used for the shading and again as a clip, so the belly and
                // the folds can be drawn wider than the whale without spilling over.
                var body =
                    $"M{mx - 122} 262C{mx - 124} 186 {mx - 50} 156 {mx + 16} 160C{mx + 76} 164 {mx + 100} 202 {mx + 112} 214C{mx + 126} 208 {mx + 122} 178 {mx + 106} 166C{mx + 126} 156 {mx + 142} 162 {mx + 146} 178C{mx + 156} 160 {mx + 174} 162 {mx + 182} 174C{mx + 164} 182 {mx + 160} 200 {mx + 152} 226C{mx + 138} 296 {mx + 88} 346 {mx - 6} 346C{mx - 78} 346 {mx - 122} 318 {mx - 122} 262z";
                // The funnel's foot is at 160, level with the back at mx + 16. It is painted
                // before the body, which covers the joint.
                var art =
                    Shadow(mx + 6, 366, 132, 15)
                    + Shape($"M{mx - 14} 24h28v66h-28z", Cylinder(Brass))
                    + Shape(
                        $"M{mx - 26} 160C{mx - 24} 120 {mx - 14} 112 {mx - 14} 86H{mx + 14}C{mx + 14} 112 {mx + 24} 120 {mx + 26} 160z",
                        Cylinder(Brass))
                    + Rect(mx - 22, 82, 44, 11, 5, Lighter(Brass, .3));
                // The mouth's path is written twice further down, as the dark opening and as the
                // clip for fire and loaves, and the two copies have to stay equal. The teeth
                // follow the upper lip along a sine: the first sits at about 256.5, the third
                // rises to 251.2 and the last comes back to 257.3.
                art +=
                    Shaded(body, colour, -12, -12, .3, Down(Lighter(colour, .35), colour))
                    + Clipped(body,
                        Shape($"M{mx - 130} 286C{mx - 60} 330 {mx + 60} 330 {mx + 128} 268V360H{mx - 130}z", "#F3E3C8")
                            + Line(
                                $"M{mx - 96} 306v40M{mx - 66} 316v34M{mx - 36} 322v30M{mx + 4} 322v30M{mx + 40} 316v34M{mx + 72} 302v40",
                                "#D9BC94",
                                5)
                            + Line(
                                $"M{mx - 60} 168C{mx - 44} 210 {mx - 44} 250 {mx - 54} 300M{mx + 60} 172C{mx + 76} 210 {mx + 78} 250 {mx + 66} 300",
                                Darker(colour, .3),
                                4))
                    + Rivets(mx - 66, mx - 66, 190, Brass, 2)
                    + Circle(mx + 74, 204, 4, Brass)
                    + Circle(mx + 82, 244, 4, Brass)
                    + Circle(mx - 54, 196, 4, Brass);
                // the mouth is the oven door
                art +=
                    Shape($"M{mx - 104} 262C{mx - 60} 244 {mx + 20} 244 {mx + 50} 258C{mx + 44} 316 {mx - 84} 318 {mx - 104} 262z", "#4A1F36")
                    + Clipped(
                        $"M{mx - 104} 262C{mx - 60} 244 {mx + 20} 244 {mx + 50} 258C{mx + 44} 316 {mx - 84} 318 {mx - 104} 262z",
                        Ellipse(mx - 26, 304, 70, 34, Down("#FFC65E", "#E8583C"))
                            + Circle(mx - 26, 286, 70, Glow(Honey.Base, .8))
                            + Loaf(mx - 58, 296, .82)
                            + Loaf(mx - 16, 300, .92)
                            + Loaf(mx + 22, 294, .74, "#C77B3E"))
                    + Each(6, i =>
                        Ellipse(mx - 82 + i * 23, 259 - Math.Sin((i + .6) / 6 * Math.PI) * 8, 8, 7.5, level >= 5 && i == 2 ? Honey.Base : Cream0))
                    + Ellipse(mx + 66, 228, 13, 16, Ink)
                    + Circle(mx + 70, 221, 5.4, White)
                    + Circle(mx + 62, 235, 2.6, White)
                    + Line($"M{mx + 50} 204q12 -11 26 -7", Darker(colour, .45), 5)
                    + Ellipse(mx + 78, 254, 13, 8, Coral.Light, "opacity='.8'")
                    + Line($"M{mx - 96} 220C{mx - 86} 196 {mx - 60} 182 {mx - 40} 178", White, 8, "opacity='.4'")
                    + Shape($"M{mx + 20} 316C{mx + 44} 330 {mx + 60} 352 {mx + 50} 362C{mx + 26} 362 {mx + 4} 342 {mx - 2} 326z", Darker(colour, .12));
                // The crown goes round the foot of the funnel and is added last so that it lies
                // over both funnel and back. The third tooth turns gold at this same level, but
                // that is decided where the teeth are drawn.
                if (level >= 5)
                    art +=
                        Shape(
                            $"M{mx - 34} 158L{mx - 40} 124L{mx - 18} 138L{mx} 114L{mx + 18} 138L{mx + 40} 124L{mx + 34} 158z",
                            Down(Honey.Light, Honey.Base))
                        + Circle(mx, 140, 6, Berry.Base)
                        + Line(
                            $"M{mx - 66} 178C{mx - 50} 216 {mx - 50} 240 {mx - 56} 252M{mx + 84} 192C{mx + 96} 224 {mx + 94} 262 {mx + 78} 296",
                            Honey.Base,
                            8);
                return art;
            }
        }
    }

    /// <summary>The hen on the whale. She has views on crust.</summary>
    public static string Hen(double x, double y, double art, bool flip = false) =>
        At(x, y, art,
            Shape("M-34 -14C-44 -34 -40 -50 -32 -52C-28 -40 -16 -34 -4 -36C2 -52 20 -56 26 -44C36 -34 30 -6 14 -2C-6 4 -28 2 -34 -14z", "#FBF3E4")
                + Shape("M-26 -20C-16 -30 0 -28 6 -20C0 -8 -18 -8 -26 -20z", Cream3)
                + Shape("M8 -50C4 -62 12 -64 15 -58C18 -66 26 -62 24 -54C30 -56 30 -48 26 -46z", Coral.Base)
                + Shape("M28 -42l11 5l-10 5z", Brass)
                + Circle(20, -42, 3, Ink)
                + Ellipse(26, -30, 4, 6, Coral.Base)
                + Line("M-4 0v7M8 -1v8", DarkBrass, 3.4),
            0,
            flip);
}
