/*
 * Draws the newsreel's kite, hoarding and panel pictures as SVG text and writes them below
 * art/ads, after calling PictureHouse and Films for theirs. The properties and methods return
 * fragments that are joined with +. What comes later in a string is painted over what came before,
 * so the order of the terms is the depth of the picture. Figures and props are drawn around an
 * origin of their own and put in place by At.
 */
namespace Art;

/// <summary>The ways to a newsreel: the runaway kite, the hoarding on deck, and the pictures of their panels and of the good mood.</summary>
static class AdArt
{
    const string Wood = "#B07A54";

    public static void Write(string content)
    {
        var folder = Path.Combine(content, "art", "ads");
        PictureHouse.Write(folder);
        Films.Write(content);
        SvgFile.Write($"{folder}/reel-running", (112, 112), (56, 56), Icons.Icon("newsreel", -6, -6, 84) + Icons.Icon("good-mood", 22, 22, 60));
        // Tint is shared and stays in force until it is cleared. Without the reset below, the kite
        // and the pictures after it would be written with it too.
        SvgFile.Tint = InSteel;
        SvgFile.Write($"{folder}/reel-off", (112, 112), (56, 56), Icons.Draw("newsreel"));
        SvgFile.Tint = null;
        // The second pair is where the origin lies in the picture. With its stroke the sail runs
        // from -90 to 102, so an origin at 94 of 200 leaves 4 free above and below.
        SvgFile.Write($"{folder}/kite", (160, 200), (80, 94), Kite);
        SvgFile.Write($"{folder}/kite-tail", (70, 150), (35, 4), Tail);
        SvgFile.WriteTight($"{folder}/hoarding", Hoarding);
        // Both moods come from one method, so the projector and the sheet stand in the same places
        // in the two pictures.
        Visitors.WritePicture($"{folder}/mood-off", 520, FilmEvening(running: false));
        Visitors.WritePicture($"{folder}/mood-on", 520, FilmEvening(running: true));
        Visitors.WritePicture($"{folder}/kite-caught", 520, KiteCaught);
        // The rays behind the goods spread from 600, 230, the middle of a poster that is 400 by
        // 308 at 400, 76. The heart below uses that point as well.
        Visitors.WritePicture($"{folder}/advertiser", 520, Advertiser(Pose.Point));
        Visitors.WritePicture($"{folder}/advertiser-glad", 520, Advertiser(Pose.Cheer) + Icons.Icon("heart", 600, 230, 230));
    }

    /// <summary>
    /// The stroke is centred on the outline and the shaded shape covers its inner half, so 10
    /// leaves a rim of 5.
    /// </summary>
    static string Thing(string outline, string colour, double contour = 10) =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{contour}' stroke-linejoin='round'") + Shaded(outline, colour);

    /// <summary>
    /// The ink is 9 wider than the colour, which leaves 4.5 on either side. The ink of a whole
    /// course lies below its colour, so parts of one course join where they cross, with no line
    /// between them.
    /// </summary>
    static string Rod(string course, string colour, double width) => Line(course, Ink, width + 9) + Line(course, colour, width);
    static string Shadow(double x, double y, double radius) => Ellipse(x, y, radius, radius / 8, Ink, "opacity='.4'");
    static string Floor(double y) => Rect(0, y, Pictures.Width, 520 - y, 0, Down("#8A5A5E", "#4A2F4E")) + Rect(0, y - 6, Pictures.Width, 12, 0, "#C99266");

    /// <summary>Patched, and very pleased to be out. Its tail hangs at 0, 96.</summary>
    static string Kite
    {
        get
        {
            // Serves as the inked shape and as the clip for the patches, which are plain
            // rectangles reaching past the sail. The honey ones cover the upper right and lower
            // left quarters, with the seams at x = 0 and y = -16.
            const string sail = "M0 -84Q30 -44 68 -16Q28 36 0 96Q-28 36 -68 -16Q-30 -44 0 -84z";
            return Shape(sail, Ink, $"stroke='{Ink}' stroke-width='12' stroke-linejoin='round'")
                + Clipped(sail, Rect(-70, -90, 140, 190, 0, Down(Coral.Light, Coral.Base)) + Rect(0, -90, 70, 74, 0, Down(Honey.Light, Honey.Base)) + Rect(-70, -16, 70, 116, 0, Down(Honey.Light, Honey.Base))
                    + Turned(14, 10, 50, Rect(0, 36, 26, 24, 3, Lagoon.Base) + Rect(3, 39, 20, 18, 2, "none", $"stroke='{Cream0}' stroke-width='2' stroke-dasharray='4 3'")))
                + Each([-20.0, 20], x => Circle(x, -20, 12, Cream0, $"stroke='{Ink}' stroke-width='3'") + Circle(x + 2, -21, 6.5, Ink) + Circle(x, -24, 2.4, White))
                + Shape("M-15 2Q0 6 15 2Q12 22 0 22T-15 2z", Ink) + Ellipse(0, 17, 7, 4, Coral.Base);
        }
    }

    /// <summary>Hangs from 0, 0. It has picked something up on its way.</summary>
    static string Tail
    {
        get
        {
            static string Bow(double x, double y, double turn, string colour) => At(x, y, 1, Thing("M0 0L-19 -11V11zM0 0L19 -11V11z", colour, 7), turn);
            // The bows sit on the two bends of the string, so another course for the string needs
            // other places for them.
            return Line("M0 0C20 30 -20 56 0 92", Ink, 9) + Line("M0 0C20 30 -20 56 0 92", Cream1, 3.5) + Bow(5, 26, -14, Mint.Base) + Bow(-4, 60, 14, Berry.Base) + Icons.Icon("parcel", 0, 112, 58);
        }
    }

    /// <summary>The hoarding stands on 0, 0. The game puts the icon of the reward on it, at -76, -172.</summary>
    static string Hoarding
    {
        get
        {
            // The poster is 312 by 164 and the frame 344 by 196, so the wood shows 16 wide all
            // round. The clip cuts off the rays, which are 260 long and reach beyond the poster.
            var poster = RoundBox(-156, -254, 312, 164, 8);
            // The posts go in before the board, which hides their upper ends. The two triangles
            // turn up the poster's corner at 156, -90: first wood where the paper is gone, then
            // the folded paper.
            return Rod("M-120 0V-90M120 0V-90", Wood, 14) + Rod("M-120 -16L120 -70M120 -16L-120 -70", Darker(Wood), 7) + Thing(RoundBox(-172, -270, 344, 196, 16), Wood)
                + Clipped(poster, Rect(-156, -254, 312, 164, 0, Down(Cream0, Cream2)) + At(-76, -172, 1, Each(12, i => Turned(i * 30, 0, 0, Shape("M0 0L-34 -260H34z", Coral.Light, "opacity='.7'"))))
                    + At(88, -164, .52, Person.Bust(Cast.Hob, Pose.Point), 0, mirrored: true))
                + Shape("M156 -120L126 -90H156z", Wood) + Shape("M156 -120L126 -90L128 -118z", Cream0)
                + Each(7, i => Circle(-144 + i * 48, -270, 26, Glow(Honey.Light, .8)) + Circle(-144 + i * 48, -270, 9, Honey.Light, $"stroke='{Ink}' stroke-width='4'"));
        }
    }

    /// <summary>Bram has nearly got the projector going; once he has, nobody stays seated.</summary>
    static string FilmEvening(bool running)
    {
        var projector = Rod("M0 -120L-50 0M0 -120L50 0", Wood, 10) + Thing("M60 -176L104 -192V-128L60 -144z", Brass) + Thing(RoundBox(-64, -204, 128, 88, 16), Hull5)
            + Circle(0, -160, 18, running ? Honey.Light : Plum7, $"stroke='{Ink}' stroke-width='5'") + Icons.Icon("newsreel", -44, -240, 92) + Icons.Icon("newsreel", 42, -234, 76);
        var sheet = Line("M470 40H860", Cream3, 5) + Shape("M500 40H836L846 300Q670 284 492 302z", running ? Down(Cream0, Honey.Light) : Down("#A99CC4", "#8577A6"))
            + Rect(520, 30, 10, 28, 3, Coral.Base) + Rect(806, 30, 10, 28, 3, Coral.Base);
        var audience = running
            ? At(540, 500, .56, Person.Draw(Cast.Pim with { Tool = "" }, Pose.Cheer)) + At(800, 502, .56, Person.Draw(Cast.Odile with { Tool = "" }, Pose.Cheer), 0, mirrored: true)
                + At(670, 500, .5, Person.Draw(Cast.Smudge, Pose.Idle with { Mood = Mood.Happy }))
            : At(540, 500, .56, Person.Draw(Cast.Pim with { Tool = "mug" }, Pose.Hold), 0, mirrored: true) + At(800, 502, .56, Person.Draw(Cast.Odile with { Tool = "" }, Pose.HandOnHip), 0, mirrored: true)
                + At(670, 484, .56, Cat.Asleep.OutlineInInk + Cat.Asleep.Art);
        var wall = running ? Down("#6B3F72", "#B8708A") : Down("#33285A", "#5B4A82");
        var pose = running ? Pose.Wave with { FarArm = (-138, -22) } : Pose.Work;
        // The beam starts at 420, 310, by the mouth of the lens: the projector is put at 320, 472
        // and its lens ends around 104, -160. Whoever moves the projector has to move the beam
        // too. The audience comes last, in front of the light.
        return Rect(0, 0, Pictures.Width, 520, 0, wall) + Floor(420) + sheet
            + (running ? Shape("M420 310L500 40L846 300z", FadeAcross(Honey.Light, .7, .05)) + Circle(668, 160, 260, Glow(Honey.Light, .6)) + Icons.Icon("good-mood", 668, 160, 210)
                + Rooms.Bunting(-20, 470, 24, 36, Coral.Base, Cream1, Mint.Base, Honey.Base) : Rooms.Lamp(250, 70, Honey.Base))
            + Shadow(230, 480, 190) + At(320, 472, 1, projector) + At(130, 480, .74, Person.Draw(Cast.Bram, pose)) + Shadow(670, 502, 200) + audience;
    }

    /// <summary>Wick and the kite: it is not clear who has caught whom.</summary>
    static string KiteCaught =>
        Night.Sky(Pictures.Width, 520, 7, "#2A2260", "#8A62A8") + At(130, 110, .5, Night.Moon) + Night.Bank(430, "#7A63A0", 5, 200, .6) + Floor(474)
        + Circle(640, 170, 240, Glow(Honey.Light, .55)) + Line("M352 252Q500 270 630 190", Ink, 9) + Line("M352 252Q500 270 630 190", Cream1, 4)
        + At(650, 150, 1.45, At(0, 92, 1, Tail, -24) + Kite, 14) + Shadow(250, 496, 80)
        + At(226, 436, .8, Person.Draw(Cast.Wick with { Tool = "" }, Pose.Cheer with { Rise = 0, NearArm = (70, 20), FarArm = (-110, -20), NearLeg = 40, FarLeg = 14 }), 12);

    /// <summary>Hob has advertising space, and is his own best customer. The game puts the goods on the easel, at 600, 230.</summary>
    static string Advertiser(Pose pose) =>
        Night.Sky(Pictures.Width, 520, 11, "#1B1440", "#6B4A8C") + Floor(440) + Shadow(600, 486, 230) + Rod("M470 484L500 380M730 484L700 380", Wood, 16) + Thing(RoundBox(380, 56, 440, 348, 22), Wood)
        + Clipped(RoundBox(400, 76, 400, 308, 12), Rect(400, 76, 400, 308, 0, Down(Cream0, Cream2)) + At(600, 230, 1, Each(12, i => Turned(i * 30, 0, 0, Shape("M0 0L-40 -300H40z", Coral.Light, "opacity='.7'")))))
        + Each(8, i => Circle(411 + i * 54, 58, 34, Glow(Honey.Light, .8)) + Circle(411 + i * 54, 58, 11, Honey.Light, $"stroke='{Ink}' stroke-width='4'"))
        + Shadow(200, 490, 120) + At(200, 488, .74, Person.Draw(Cast.Hob, pose));
}
