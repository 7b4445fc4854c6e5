/*
 * Draws the SVG art for four offers and two gift pictures and writes it into one folder. Write is
 * the way in: it pairs each offer's name with a stage and an icon, writes both, and then writes
 * the subject that stands on the stage. Stage and Hall paint the two kinds of background, Inked,
 * Bust and Tier make parts, and the properties join these into whole scenes. Each scene is a
 * string built anew when it is read, and later pieces cover earlier ones, so the order of the
 * joined strings matters.
 */
namespace Art;

/// <summary>Each offer has a stage that fills the screen, somebody or something to stand on it, and an icon. Gifts have a picture.</summary>
static class OfferArt
{
    /// <summary>The height at which the stage's boards begin.</summary>
    const int Floor = 1120;
    const string Manila = "#D9A268", Velvet = "#B8305E";

    public static void Write(string folder)
    {
        // The whole array is built before the loop starts, so a sunday look that is missing stops
        // Write before it has written a file.
        foreach (var (name, stage, icon) in new[]
        {
            ("wages", PayOffice, At(0, 84, .3, Envelope)),
            ("opera", Theatre, Bust(Sunday(Cast.Odile))),
            ("post", PostRoom, At(0, 78, .62, Parcels.Draw("ribbon"))),
            ("birthday", Party, Bust(Sunday(Cast.Gus))),
        })
        {
            // A stage has its origin in the top left corner and an icon in the middle of its 220 x
            // 220, which is why icon art is drawn around 0,0.
            SvgFile.Write($"{folder}/{name}-stage", (1080, 1920), (0, 0), stage);
            SvgFile.Write($"{folder}/{name}-icon", (220, 220), (110, 110), icon);
        }
        // The envelope takes the place of a figure, so wages too ends up with three files: the
        // stage, the icon and the bare name. The origin is 20 above the lower edge, as it is for
        // the figures.
        SvgFile.Write($"{folder}/wages", (760, 660), (380, 640), Envelope);
        Figure("opera", Sunday(Cast.Odile), Pose.Idle with { Mood = Mood.Happy, Head = -4, NearArm = (40, -92), FarArm = (-92, -70) }, 1.36);
        Figure("post", Cast.Wick, Pose.Wave, 1.55);
        Figure("birthday", Sunday(Cast.Gus), Pose.Hold with { Mood = Mood.Happy }, 1.14);
        Visitors.WritePicture($"{folder}/present", 440, Present);
        Visitors.WritePicture($"{folder}/amends", 440, Amends);

        // The name has to be one of those in the array above, as it completes that offer's set of
        // files. The feet are at 380, 760, and scaling happens around them, so a change of scale
        // leaves the figure standing on the same spot.
        void Figure(string name, Look who, Pose pose, double scale) =>
            SvgFile.Write($"{folder}/{name}", (760, 780), (380, 760), At(0, 0, scale, Person.Draw(who, pose)));
    }

    /// <summary>
    /// First throws when nothing matches, so everyone passed in here needs a costume named "sunday"
    /// in Cast.Costumes.
    /// </summary>
    static Look Sunday(Look who) => Cast.Costumes.First(costume => costume.who == who && costume.name == "sunday").look;

    /// <summary>
    /// The ink disc is 6 wider than the coloured one and shows as a ring. The person is clipped to
    /// the inner 98, so that shoulders and hair can't run over it.
    /// </summary>
    static string Bust(Look who) => Circle(0, 0, 104, Ink) + Circle(0, 0, 98, Down(Berry.Light, Berry.Base))
        + Clipped(Disc(98), At(-2, 34, .62, Person.Bust(who, Pose.Idle with { Mood = Mood.Happy })));

    /// <summary>
    /// The contour is centred on the outline and the coloured shape goes on top, so only its outer
    /// half is seen: 14 gives a line of 7. Small parts pass a thinner contour.
    /// </summary>
    static string Inked(string outline, string colour, double contour = 14) =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{contour}' stroke-linejoin='round'") + Shaded(outline, colour, -12, -10);

    /// <summary>
    /// What is passed as behind lies under the glow and the beams, and the floor cuts it off;
    /// callers add whatever stands in front to the result. The 22 beams are 16.4 degrees apart and
    /// each about 8 wide, so beam and gap are nearly equal. At 1500 long they reach past the upper
    /// corners, about 1007 away, and the floor is painted later to hide those that point down.
    /// </summary>
    static string Stage(string top, string bottom, string glow, string behind = "") =>
        Rect(0, 0, 1080, 1920, 0, Down(top, bottom)) + behind + Circle(540, 780, 760, Glow(glow, .6))
        + At(540, 850, 1, Each(22, i => Shape("M0 0L-105 -1500H105z", Fade(Honey.Light, 0, .24), $"transform='rotate({i * 360.0 / 22})'")))
        + Rect(0, Floor, 1080, 1920 - Floor, 0, Down("#6E3A44", "#2E1636")) + Rect(0, Floor - 8, 1080, 16, 0, Honey.Base)
        + Ellipse(540, Floor + 12, 240, 26, Ink, "opacity='.45'");

    /// <summary>The envelope stands on 0,0, and is too full to be closed.</summary>
    static string Envelope => Turned(-4, 0, -200,
        Inked("M-270 -330L0 -560L270 -330V-30H-270z", Darker(Manila, .25))
        + Each([("nut", -170, -370, 170), ("nut", 176, -366, 170), ("drop", -84, -440, 200), ("drop", 92, -436, 190), ("nut", -80, -296, 160), ("nut", 96, -290, 160), ("drop", 4, -372, 230)],
            thing => Icons.Icon(thing.Item1, thing.Item2, thing.Item3, thing.Item4))
        + Inked("M-276 -334L0 -190L276 -334V-44Q276 -20 252 -20H-252Q-276 -20 -276 -44z", Manila)
        + Line("M-262 -34L-70 -206M262 -34L70 -206", Darker(Manila, .3), 7) + Line("M-252 -292V-200", Lighter(Manila, .6), 9)
        + Circle(0, -150, 56, Ink) + Circle(0, -150, 49, Down(Coral.Base, Coral.Deep)) + Icons.Icon("key", 0, -150, 62))
        + Each([(-300, -480, 26), (290, -520, 32), (330, -240, 18)], spark => At(spark.Item1, spark.Item2, 1, Shape(Star(spark.Item3, spark.Item3 * .3, 4), Cream0)));

    /// <summary>Smudge has been paid already.</summary>
    static string PayOffice => Stage("#12384A", "#1B1F44", Mint.Base, Each(11, i => Rect(i * 104 + 6, 0, 44, Floor, 0, Hull5, "opacity='.16'")))
        + Rooms.Lights(-20, 1100, 120, 60, 11) + At(110, Floor + 10, 1.1, Packs.Jar("nut", Honey, "#E6F8F0", 3))
        + At(950, Floor + 8, .72, Cat.Asleep.OutlineInInk + Cat.Asleep.Art);

    static string Theatre
    {
        get
        {
            // The left half of the curtain, used a second time as its mirror image. The sash and
            // tassel come after the pleats because they lie across the narrow waist at about 830.
            var curtain = Each(5, i =>
            {
                // Pleats are 46 apart but 60 wide at the top, so each laps 14 over the one before
                // and no gap opens.
                double x = i * 46;
                // The factors on x draw the pleats together: the last, at x 184, has its left edge
                // at 184 on top, 43 at the waist and about 156 at the foot.
                return Shaded($"M{x} 0H{x + 60}C{x + 66} 380 {x * .72 + 54} 660 {x * .3 + 40} 830C{x * .6 + 40} 950 {x * .86 + 46} 1040 {x * .9 + 50} {Floor - 4}H{x * .9 - 10}"
                    + $"C{x * .8 - 8} 1040 {x * .5 - 10} 950 {x * .3 - 12} 830C{x * .7} 660 {x - 2} 380 {x} 0z", i % 2 == 0 ? Velvet : "#D2426E", -12, 0, .28);
            }) + Line("M92 846V880", Honey.Base, 8) + Inked("M80 880Q92 866 104 880L116 960H68z", Honey.Base, 10) + Inked(RoundBox(-20, 814, 148, 30, 14), Honey.Base, 10);
            // Seven scallops of 154.3 run back from the right edge and make 1080, the full width.
            // If their number changes, the width of each must change with it.
            var pelmet = "M0 0H1080V116" + Each(7, _ => "q-60 90 -154.3 0") + "z";
            // The pelmet is drawn after both curtains to hide their upper ends, with a faint copy
            // 14 lower as its shadow. The footlights leave the middle free for the figure.
            return Stage("#4A1438", "#2A0F36", "#FF9A6B") + Shape($"M330 0H750L1000 {Floor}H80z", Fade(Cream0, .3, 0))
                + curtain + At(1080, 0, 1, curtain, mirrored: true) + At(0, 14, 1, Shape(pelmet, Ink, "opacity='.35'")) + Shaded(pelmet, Velvet, 0, -16, .3)
                + Each([54, 162, 270, 810, 918, 1026], x => Circle(x, Floor + 16, 60, Glow(Honey.Light, .6))
                    + Shape($"M{x - 30} {Floor + 26}c0 -36 60 -36 60 0z", Brass, $"stroke='{Ink}' stroke-width='6'") + Ellipse(x, Floor + 2, 18, 7, Honey.Light))
                + At(880, Floor + 4, .5, Person.Draw(Cast.Smudge, Pose.Idle), 0, mirrored: true);
        }
    }

    /// <summary>The tube has let go of everything at once.</summary>
    static string PostRoom => Stage("#23306E", "#1C1744", Sky.Base, Each(40, i => Rect(24 + i % 8 * 131, 330 + i / 8 * 156, 114, 136, 10, Palette.Night, "opacity='.3'")))
        + Line("M-30 470H70Q130 470 130 530V660", Ink, 96) + Line("M-30 470H70Q130 470 130 530V660", Copper, 82) + Line("M-30 450H70Q108 450 108 530V640", Lighter(Copper), 10)
        + Inked(RoundBox(66, 664, 128, 48, 14), Brass) + Rooms.Bunting(-20, 1100, 110, 50, Sky.Base, Cream1, Coral.Base, Cream1)
        + Each([(134, 780, 14), (214, 890, -24), (96, 960, 30), (930, 560, -14), (850, 690, 22)], letter => Turned(letter.Item3, letter.Item1, letter.Item2, Icons.Icon("letter", letter.Item1, letter.Item2, 110)))
        + At(890, Floor + 16, .95, Parcels.Draw("ribbon")) + Each([(110, 1090), (250, 1094), (180, 1074)], nut => Icons.Icon("nut", nut.Item1, nut.Item2, 96));

    /// <summary>The cake has a single candle, so as not to frighten it.</summary>
    static string Party => Stage("#5A2438", "#33143A", Honey.Base)
        + Rooms.Bunting(-20, 1100, 100, 60, Coral.Base, Cream1, Mint.Base, Honey.Base)
        + Each([(110, 640, Lagoon), (210, 560, Honey), (96, 480, Berry)], balloon => Line($"M{balloon.Item1} {balloon.Item2 + 80}Q{balloon.Item1 + 30} 900 140 {Floor - 60}", Cream2, 4)
            + At(balloon.Item1, balloon.Item2, 1, Inked("M0 -76C84 -76 76 50 8 76L14 92H-14L-8 76C-76 50 -84 -76 0 -76z", balloon.Item3.Base, 11) + Line("M-38 -22Q-34 -48 -14 -54", balloon.Item3.Light, 9)))
        + At(140, Floor + 14, .55, Parcels.Draw("brown"))
        + At(920, Floor + 6, 1, Circle(0, -270, 110, Glow(Honey.Light, .8)) + Inked(RoundBox(-8, -252, 16, 60, 6), Lagoon.Light, 9) + Inked("M0 -300Q24 -266 0 -260Q-24 -266 0 -300z", Honey.Base, 7)
            + Tier(72, -196, Berry.Light) + Tier(112, -110, Coral.Light) + Inked(RoundBox(-134, -20, 268, 20, 10), Cream0, 11));

    /// <summary>
    /// Icing drips are 38 apart with a radius of 20, so they just touch. Seven reach 262 from the
    /// left edge, enough for the wider tier of 224; clipping removes the rest. A tier is 90 high,
    /// and the one at -196 ends at -106, slightly inside the next, which begins at -110.
    /// </summary>
    static string Tier(double half, double top, string icing) => Inked(RoundBox(-half, top, 2 * half, 90, 18), Cream3, 11)
        + Clipped(RoundBox(-half, top, 2 * half, 90, 18), Rect(-half, top, 2 * half, 28, 0, icing) + Each(7, i => Circle(-half + 14 + i * 38, top + 28, 20, icing)));

    /// <summary>
    /// The painted height of 440 is the number Write hands to WritePicture for both pictures, so
    /// they have to change together. Feet belong between 390 and 440, where the floor is.
    /// </summary>
    static string Hall(string top, string bottom) => Rect(0, 0, Pictures.Width, 440, 0, Down(top, bottom)) + Circle(540, 260, 320, Glow(Honey.Light, .65))
        + Rect(0, 390, Pictures.Width, 50, 0, Down("#8A5A5E", "#5A3A52")) + Rect(0, 384, Pictures.Width, 10, 0, "#C99266");

    /// <summary>Aunt Verbena's present is small. The letter is not.</summary>
    static string Present
    {
        get
        {
            // One path serves as the paper's shape and as the guide for its writing; only the
            // stroke width differs between the layers.
            const string letter = "M300 236C420 150 470 330 580 240S740 120 800 230S760 400 900 396";
            // The edges of a wide stroke keep their distance also where the letter falls steeply.
            static string Row(double width) => Shape(letter, "none", $"stroke='{Plum5}' stroke-width='{width}' stroke-dasharray='26 10 12 10 38 12'");
            // Ink at 78 under cream at 68 leaves an edge of 5. The dashed stroke of 40 is then
            // covered by cream at 32, which leaves a line of writing 4 wide on either side, and
            // Row(4) adds the third in the middle. In another order the cream would wipe out the
            // writing.
            return Hall("#5B3A62", "#8A5672") + Rooms.Bunting(-20, 910, 24, 34, Coral.Base, Cream1, Mint.Base, Honey.Base)
                + Line(letter, Ink, 78) + Line(letter, Cream0, 68) + Row(40) + Line(letter, Cream0, 32) + Row(4)
                + At(560, 424, .62, Parcels.Draw("aunt")) + At(200, 424, .72, Person.Draw(Cast.Verbena, Pose.Point));
        }
    }

    /// <summary>Wick brings something from the Harbour Office.</summary>
    static string Amends => Hall("#2F3A78", "#5E5694") + Rooms.Lights(-20, 910, 30, 40)
        + Each([(720, 150, 14), (800, 260, -12), (400, 130, -18)], letter => Turned(letter.Item3, letter.Item1, letter.Item2, Icons.Icon("letter", letter.Item1, letter.Item2, 90)))
        + At(570, 420, .9, Parcels.Draw("ribbon")) + At(230, 422, .86, Person.Draw(Cast.Wick, Pose.Wave));
}
