/*
 * Draws and saves the pictures for two scenes, one round a boiler with Gladys in its window and
 * one round a kettle on a hearth. Write is the way in, and the members below it return SVG text
 * that it places and scales. Backdrops fill 1080 by 1920, while the things in front are pictures
 * of their own, each with its own 0, 0. The four moods are numbered 0 to 3 for both giants, and
 * the tracks, timers and meters are shared. SleepingKettle puts kettle, face and lid together and
 * shows how they fit.
 */
namespace Art;

/// <summary>The two tapping games at a chapter's end: the same controls, another giant to please.</summary>
static class TappingGames
{
    /// <summary>
    /// Kettle uses this outline for the ink, for the copper and as the clip for seams and rivets,
    /// so the three can't drift apart.
    /// </summary>
    const string KettleBody = "M-330 300C-420 120 -330 -190 0 -200C330 -190 420 120 330 300C300 400 -300 400 -330 300z";
    /// <summary>
    /// The root at x 330 to 350 lies just inside the body's edge, which is drawn later and hides
    /// it.
    /// </summary>
    const string Spout = "M330 60C430 60 420 -90 470 -160L540 -140C520 -60 520 190 350 200z";

    public static void Write(string folder)
    {
        SvgFile.Write($"{folder}/star-back", (1080, 1920), (0, 0), Wall("#3A1B4E", "#B8475C", "#FF9A4A"));
        // The room has pipes, gauges and a floor but no wall, so it needs star-back behind it;
        // kettle-room needs kettle-back in the same way.
        SvgFile.Write($"{folder}/star-room", (1080, 1920), (0, 0), BoilerRoom);
        // The art runs from -560 to 640, so with 0, 0 at 565 it keeps 5 free above and below.
        SvgFile.Write($"{folder}/boiler", (860, 1210), (430, 565), Boiler);
        SvgFile.Write($"{folder}/kettle-back", (1080, 1920), (0, 0), Wall("#2B1A4E", "#9C4A6A", "#FFB36A"));
        SvgFile.Write($"{folder}/kettle-room", (1080, 1920), (0, 0), Galley);
        SvgFile.Write($"{folder}/hearth", (700, 220), (350, 202), Hearth);
        SvgFile.Write($"{folder}/kettle", (1160, 860), (580, 460), Kettle);
        SvgFile.Write($"{folder}/lid", (440, 180), (220, 130), Lid);
        SvgFile.Write($"{folder}/bellows", (520, 260), (250, 260), Bellows);
        // Mood 3 is the last arm of both GladysAt and KettleFace, which also catches higher
        // numbers. A fifth mood needs a new arm in each, or it repeats the fourth picture.
        for (var mood = 0; mood < 4; mood++)
        {
            // The disc of 71 becomes 309 at this scale, which fits the picture's half of 310 and
            // the boiler's glowing window of 314.
            SvgFile.Write($"{folder}/gladys-{mood}", (620, 620), (310, 310), At(0, 0, 4.35, Clipped(Disc(71), GladysAt(mood))));
            // The face is drawn in the kettle's coordinates, so the two fit when their 0, 0 points
            // meet.
            SvgFile.Write($"{folder}/kettle-face-{mood}", (560, 340), (280, 140), KettleFace(mood));
        }
        SvgFile.Write($"{folder}/star-away", (1080, 1920), (0, 0), Away("#B8475C", At(800, 560, 2.4, GladysAt(3))));
        SvgFile.Write($"{folder}/kettle-away", (1080, 1920), (0, 0),
            Away("#7A3F72", At(820, 520, 1.1, Night.Moon) + At(660, 700, 1.2, Note, -12) + At(300, 620, 1, Note, 10) + At(160, 820, .8, Note, -6)));

        // Only the single flame gets ink; the flames in the hearth are drawn bare.
        SvgFile.Write($"{folder}/flame", (112, 112), (56, 96), At(0, 0, 1.15, Inked(FlameOutline, 9) + Flame));
        SvgFile.Write($"{folder}/note", (110, 130), (32, 106), Note);
        SvgFile.Write($"{folder}/ripple", (256, 256), (128, 128), Ring(118, 14, .6) + Ring(78, 18, 1));
        // The same 19 by 42, with the same corners, as a slot in Track, so that a segment covers
        // its slot exactly.
        SvgFile.Write($"{folder}/segment", (19, 42), (0, 0), Rect(0, 0, 19, 42, 7, Down(Honey.Base, Coral.Base)) + Rect(3, 4, 13, 8, 4, White, "opacity='.45'"));
        // Both tracks have the same measures and differ in colour alone, so one can replace the
        // other without moving the segments.
        SvgFile.Write($"{folder}/track", (1012, 74), (0, 0), Track(Plum8, Plum7));
        SvgFile.Write($"{folder}/track-alarm", (1012, 74), (0, 0), Track(Coral.Deep, Darker(Coral.Deep, .3)));
        // A radius of 76 and half the width of 16 make 84, which just fills the picture. The spent
        // ring is 18 wide and so reaches 1 further inward.
        SvgFile.Write($"{folder}/timer", (168, 168), (84, 84), Ring(76, 16, 1, Honey.Base));
        SvgFile.Write($"{folder}/timer-alarm", (168, 168), (84, 84), Ring(76, 16, 1, Coral.Base));
        SvgFile.Write($"{folder}/timer-spent", (168, 168), (84, 84), Ring(76, 18, 1, Plum9));
        // A corner radius of half the height gives round ends: 52 for 104 outside and 46 for 92
        // inside, which leaves an even rim of 6.
        foreach (var (name, family) in new[] { ("iris", Iris), ("honey", Honey) })
            SvgFile.Write($"{folder}/meter-{name}", (330, 104), (0, 0), Rect(0, 0, 330, 104, 52, Ink) + Rect(6, 6, 318, 92, 46, Down(family.Light, family.Base)));
    }

    /// <summary>
    /// Half of the width shows outside the outline, so the kettle's 32 gives a line of 16. The
    /// inside is filled with ink too, so the colour has to be drawn after this.
    /// </summary>
    static string Inked(string outline, double width) => Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{width}' stroke-linejoin='round'");

    /// <summary>
    /// The fill is none, so whatever lies behind shows through the middle. Cream0 serves as a
    /// default value and therefore has to stay a constant.
    /// </summary>
    static string Ring(double radius, double width, double opacity, string colour = Cream0) =>
        Circle(0, 0, radius, "none", $"stroke='{colour}' stroke-width='{width}' opacity='{opacity}'");

    /// <summary>
    /// Slot i begins at 24 + 23.5 * i, so slots of 19 stand 4.5 apart. Whatever places the segments
    /// has to keep to the same start and step.
    /// </summary>
    static string Track(string bed, string slot) =>
        Rect(0, 0, 1012, 74, 37, Ink) + Rect(8, 8, 996, 58, 29, bed) + Each(39, i => Rect(24 + i * 23.5, 16, 19, 42, 7, slot));

    /// <summary>
    /// The glow's radius of 900 is more than half the page's width, so its round edge never shows
    /// at the sides.
    /// </summary>
    static string Wall(string top, string bottom, string light) => Rect(0, 0, 1080, 1920, 0, Down(top, bottom)) + Circle(540, 820, 900, Glow(light, .75));

    /// <summary>
    /// The floor reaches from y to the bottom of the page whatever y is. The bright edge begins 4
    /// above it and covers the seam.
    /// </summary>
    static string Floor(double y, string colour) => Rect(0, y, 1080, 1920 - y, 0, Down(colour, "#2C1E42")) + Rect(0, y - 4, 1080, 12, 0, Honey.Light, "opacity='.7'");

    /// <summary>
    /// The pipes begin and end on the page's edges, so they seem to come out of the walls, and each
    /// gauge sits in the bend of its pipe.
    /// </summary>
    static string BoilerRoom =>
        Rooms.Pipe("M0 560H150V1130H0", Lagoon.Base, 46) + Rooms.Pipe("M1080 620H930V1180H1080", Steel.Base, 46)
        + Rooms.Gauge(76, 860, 52, 70, Coral.Base) + Rooms.Gauge(1006, 900, 52, 84, Coral.Base) + Floor(1420, "#5A3A5E");

    /// <summary>
    /// The boards fan out from the middle one, i = 4, which is upright. They stand 120 apart at the
    /// back and 250 at the front, so the first runs from x 60 to -460, off the page.
    /// </summary>
    static string Galley =>
        Line("M70 420V1430M1010 420V1430", "#53335C", 30, "opacity='.7'") + Rect(0, 1010, 1080, 14, 0, Brass, "opacity='.45'") + Floor(1440, "#6E4A56")
        + Each(9, i => Line($"M{540 + (i - 4) * 120} 1448L{540 + (i - 4) * 250} 1920", Ink, 5, "opacity='.22'")) + Ellipse(540, 1452, 420, 44, Ink, "opacity='.5'");

    /// <summary>The boiler without Gladys; the middle of her window is at 0,0.</summary>
    static string Boiler =>
        Shape("M-120 -560h240v220h-240z", Cylinder(Steel.Base)) + Rect(-144, -420, 288, 36, 14, Steel.Light)
        + Shape("M-330 380H330L380 640H-380z", Down(Hull5, Hull9)) + Rect(-360, 410, 720, 46, 18, Hull3)
        + Circle(0, 0, 416, Ink) + Circle(0, -4, 402, Down(Hull3, Hull7)) + Circle(0, 0, 334, Hull9) + Circle(0, 0, 314, Down("#D9884E", "#A8305A"))
        + Each(14, i => Turned(i * 360 / 14 + 11, 0, 0, Circle(368, 0, 19, Darker(DarkBrass, .25)) + Circle(368, 0, 15, Ball(Brass))))
        + Shape("M-262 -96A280 280 0 0 1 -82 -268L-52 -226A236 236 0 0 0 -214 -62z", Cream0, "opacity='.4'");

    /// <summary>Gladys goes from a sulk to a star that can't hold it in.</summary>
    static string GladysAt(int mood) => mood switch
    {
        0 => Gladys.Draw("sulk"),
        1 => Gladys.Draw(),
        2 => Gladys.Draw("awake"),
        _ => Gladys.Draw("awake") + Each([-15, 17], x => Ellipse(x, -4, 8, 11, "#FFEDA4") + At(x, -4, 1, Shape(Star(12, 5), Coral.Deep))),
    };

    /// <summary>
    /// The foot is at 0, 0 and the tip near -74, so a larger scale makes the flame grow upward from
    /// where it stands.
    /// </summary>
    const string FlameOutline = "M0 0C-26 0 -32 -20 -26 -36C-22 -46 -16 -46 -14 -60C-4 -54 0 -46 2 -40C10 -46 10 -62 4 -74C28 -62 38 -34 32 -16C28 -4 18 0 0 0z";

    static string Flame =>
        Shape(FlameOutline, Down(Honey.Base, Coral.Base))
        + Shape("M0 -2C-14 -2 -18 -14 -14 -24C-10 -32 -4 -34 -2 -42C10 -32 20 -20 16 -10C13 -4 8 -2 0 -2z", Honey.Light);

    static string Hearth
    {
        get
        {
            // The flames stand 62 apart from -186 to 186 and take turns at .9 and 1.2 in size,
            // since i % 2 is 0 or 1. The six bars come last, because they stand in front of the
            // fire.
            const string outline = "M-330 0L-290 -182H290L330 0z";
            return Inked(outline, 18) + Shape(outline, Down(Hull5, Hull9)) + Rect(-240, -136, 480, 116, 48, Ink)
                + Rect(-226, -122, 452, 88, 36, Down("#FFC65E", "#E0406A")) + Each(7, i => At(-186 + i * 62, -34, .9 + i % 2 * .3, Flame))
                + Each(6, i => Line($"M{-200 + i * 80} -126V-28", Ink, 12));
        }
    }

    static string Kettle
    {
        get
        {
            // One course is stroked three times, 78, 52 and 34 wide, which leaves 13 of ink on
            // either side. In the body the rivets follow the lower seam: .314 is about a tenth of
            // pi, so nine steps make one arch, from 276 at the ends to 306 in the middle. If the
            // seam's curve changes, their sine has to change with it.
            const string handle = "M-250 -150C-300 -470 300 -470 250 -150";
            return Line(handle, Ink, 78) + Line(handle, DarkBrass, 52) + At(-6, -8, 1, Line(handle, Brass, 34))
                + Line("M-120 -372Q0 -404 120 -372", Coral.Base, 56) + Line("M-120 -380Q0 -412 120 -380", Coral.Light, 16)
                + Inked(Spout, 30) + Shaded(Spout, Copper, -18, -6, .28, Cylinder(Copper))
                + At(506, -158, 1, Rect(-58, -26, 116, 44, 16, Ink) + Rect(-48, -17, 96, 26, 10, Brass), 16)
                + Inked(KettleBody, 32) + Shaded(KettleBody, Copper, -34, -20, .28, Down(Lighter(Copper, .35), Copper))
                + Clipped(KettleBody, Line("M-420 250Q0 360 420 250", Darker(Copper, .25), 12) + Line("M-420 -76Q0 -10 420 -76", Darker(Copper, .2), 10)
                    + Each(9, i => Circle(-300 + i * 75, Math.Round(262 + 44 * Math.Sin((i + 1) * .314)), 9, Darker(Copper, .4)))
                    + Shape("M-262 176h96l8 70h-88z", Lighter(Copper, .4)) + Line("M-252 186h78l6 50h-68z", Cream0, 5, "stroke-dasharray='12 11'"))
                + Line("M-290 60C-300 -40 -250 -110 -180 -146", Cream0, 24, "opacity='.55'")
                + Ellipse(-6, -192, 190, 22, Darker(Copper, .5)) + Ellipse(-6, -190, 170, 14, "#FFF3D8", "opacity='.85'");
        }
    }

    /// <summary>Cold and asleep, with its foot at 0,0.</summary>
    public static string SleepingKettle => At(0, -380, 1, Kettle) + At(0, -380, 1, KettleFace(0)) + At(0, -600, 1, Lid);

    /// <summary>The kettle is asleep, awake, holding it in, or whistling.</summary>
    static string KettleFace(int mood)
    {
        var (line, mouth) = (Darker(Copper, .5), Darker(Coral.Deep, .45));
        // The cheeks grow and deepen with the mood, from 44 by 30 at .4 opacity to 80 by 60 at
        // full. The shine on them starts at mood 2.
        var cheeks = Each([-176, 186], x => Ellipse(x, 92, 44 + mood * 12, 30 + mood * 10, Coral.Base, $"opacity='{.4 + mood * .2:0.#}'")
            + When(mood >= 2, Ellipse(x - 14, 76, 26, 16, Cream0, "opacity='.4'")));
        // Moods 1 and 2 use the open eyes. Asleep and whistling have lines instead, which sag for
        // sleep and arch for joy.
        var open = Each([-90, 100], x => Ellipse(x, -10, 32, 44, Ink) + Circle(x + 12, -28, 13, White) + Circle(x - 12, 10, 6, White));
        // The switch binds tighter than the plus, so the cheeks lie under every mood's features.
        return cheeks + mood switch
        {
            0 => Line("M-128 -4q38 36 76 0M62 -4q38 36 76 0", Ink, 18) + Line("M-24 124q30 -16 60 0", mouth, 16),
            1 => open + Line("M-136 -84Q-92 -104 -54 -88M146 -84Q102 -104 64 -88", line, 17) + Line("M-36 106q42 36 84 0", mouth, 16),
            2 => open + Line("M-136 -84Q-92 -112 -54 -78M146 -84Q102 -112 64 -78", line, 17) + Ellipse(6, 116, 30, 24, mouth)
                + Line("M-36 92q10 12 0 36M48 92q-10 12 0 36", Darker(Copper, .38), 9),
            _ => Line("M-132 4q42 -62 84 0M58 4q42 -62 84 0", Ink, 20) + Line("M-136 -92Q-92 -124 -54 -98M146 -92Q102 -124 64 -98", line, 17)
                + Shape("M-72 70Q6 92 84 70C84 200 -72 200 -72 70z", mouth) + Ellipse(6, 142, 40, 22, "#FF9A8A"),
        };
    }

    static string Lid
    {
        get
        {
            // The rim is at y 20. Set 220 above the kettle's 0, 0, as in SleepingKettle, it comes
            // to -200, and being wider than the kettle's opening it covers it.
            const string outline = "M-196 20C-170 -78 170 -78 196 20z";
            return Inked(outline, 30) + Shaded(outline, Lighter(Copper, .2), -16, -10, .26) + Circle(0, -78, 38, Ink) + Circle(0, -78, 27, Ball(Brass))
                + Line("M-130 -14Q-70 -50 0 -46", Cream0, 12, "opacity='.5'");
        }
    }

    static string Bellows
    {
        get
        {
            // The leather is a wedge, narrow at the handle and open on the left. Its upper edge
            // climbs 110 over 280, about 21 degrees, and the upper board is turned by the same 21
            // about the wedge's corner at 150, -76. The folds shorten from 130 to 50 high towards
            // that corner to stay inside, so another opening means changing edge, turn and folds
            // together.
            const string leather = "M-150 -30L150 -40L150 -76L-130 -186z";
            return Line("M150 -58L236 -96", Ink, 46) + Line("M150 -58L236 -96", DarkBrass, 26) + Inked(leather, 24) + Shape(leather, Down(Coral.Base, Coral.Deep))
                + Each(5, i => Line($"M{-104 + i * 46} {-34 - i * 2}L{-88 + i * 46} {-164 + i * 18}", Darker(Coral.Deep, .3), 9))
                + Turned(21, 150, -76, Rect(-238, -100, 392, 30, 14, Ink) + Rect(-230, -94, 376, 18, 9, "#C99266"))
                + Rect(-238, -44, 400, 32, 15, Ink) + Rect(-230, -38, 384, 20, 9, "#A8744E");
        }
    }

    /// <summary>
    /// The whole note is laid down in ink first and then again narrower in colour, so no ink shows
    /// where stem and heads meet. 0, 0 is near the middle of the left head.
    /// </summary>
    static string Note =>
        Line("M14 0V-78L58 -92V-14", Ink, 22) + Ellipse(0, 2, 26, 21, Ink) + Ellipse(44, -12, 26, 21, Ink)
        + Line("M14 0V-78L58 -92V-14", Honey.Light, 9) + Ellipse(0, 2, 20, 15, Honey.Light) + Ellipse(44, -12, 20, 15, Honey.Light);

    /// <summary>The end of the tapping: the ship leaps away.</summary>
    static string Away(string dawn, string inTheSky) =>
        Night.Sky(1080, 1920, 33, "#1B1440", dawn) + inTheSky + Voyage.Wake(0, 420) + At(590, 1390, .78, Ship.Draw(), -15)
        + Night.Bank(1560, "#8A5A92", 13, 400) + Night.Bank(1660, "#4E3B7A", 6, 400);
}
