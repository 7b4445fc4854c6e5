/*
 * Draws the scenes set at the Harbour Office and on its quay. Write sends the finished scenes to
 * Visitors.WritePicture with their heights, and saves the hut once more by itself. Scenes are put
 * together from shared parts: Sky and Quay make the setting, while Hut and Log are drawn standing
 * on 0,0 so that At can place, scale and tilt them. The parts of a scene are joined from back to
 * front.
 */
namespace Art;

/// <summary>The Harbour Office, which keeps a copy of every ship's log.</summary>
static class Harbour
{
    /// <summary>
    /// Quay, Shadow and the figures have fixed heights near 396 to 424 that suit this value, so
    /// changing it alone would not move the ground.
    /// </summary>
    const double Height = 460;
    const string Wood = "#B07A54";

    public static void Write(string folder)
    {
        Visitors.WritePicture($"{folder}/office", Height, Office(open: true));
        Visitors.WritePicture($"{folder}/office-shut", Height, Office(open: false));
        Visitors.WritePicture($"{folder}/two-logs", Height, TwoLogs);
        // The washing line's curve is lowest at x 444, y 210, halfway between its ends. The pegs
        // span 196 to 236 there, so they grip the line and the log below it.
        Visitors.WritePicture($"{folder}/two-ships", Height, TwoShips);
        // The quay stops at 540, which leaves open water for the ship at 680. The bank is painted
        // after the ship and can hide its foot.
        Visitors.WritePicture($"{folder}/farewell", Height, Farewell);
        // This scene is 620 high, 160 more than Height, so SignedIn shifts Quay and Shadow by 160
        // and puts Tock at 582 instead of 422. It also calls Night.Sky itself, because Sky is tied
        // to Height.
        Visitors.WritePicture($"{folder}/signed-in", 620, SignedIn);
        SvgFile.WriteTight($"{folder}/hut", Hut(open: true));
    }

    /// <summary>
    /// The outline is painted twice, first in ink with a stroke, then in colour on top. Half of the
    /// stroke lies outside the path, so a contour of 11 shows as 5.5, times the scale of the group
    /// around it.
    /// </summary>
    static string Thing(string outline, string colour, double contour = 11) =>
        Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{contour}' stroke-linejoin='round'") + Shaded(outline, colour, -8, -6, .24);

    static string Sky(int seed) => Night.Sky(Pictures.Width, Height, seed, "#1B1440", "#5A4A92") + Night.Bank(340, "#6C57A0", seed, 300, .6);

    /// <summary>
    /// One joint is drawn for every whole 74 of length: the full width of 888 gives 12, and the
    /// quay from -10 to 540 gives 7. The top edge juts out 8 at both ends.
    /// </summary>
    static string Quay(double from, double to) =>
        Rect(from, 404, to - from, 60, 0, Down("#8A5A5E", "#4A2F4E")) + Rect(from - 8, 396, to - from + 16, 14, 6, "#C99266")
        + Each((int)((to - from) / 74), i => Line($"M{from + 44 + i * 74} 416v50", "#3A2340", 5, "opacity='.5'"));

    /// <summary>
    /// The height is fixed to the quay's surface, so a scene with its ground elsewhere has to move
    /// the shadow with At.
    /// </summary>
    static string Shadow(double x, double radius) => Ellipse(x, 424, radius, radius / 8, Ink, "opacity='.4'");

    /// <summary>A ship's log, standing on 0,0.</summary>
    static string Log(string colour) =>
        Thing("M-56 -150H62V0H-56z", Cream1) + Thing("M-66 -160H52V-10H-66z", colour) + Rect(-66, -160, 18, 150, 0, Darker(colour))
        + Rect(-32, -132, 68, 44, 7, Cream0) + Line("M-20 -118h44M-20 -103h28", Plum5, 5) + Rect(-48, -58, 100, 9, 0, Cream0) + Rect(-48, -49, 100, 9, 0, Coral.Base);

    /// <summary>Stands on 0,0. The goose has got the job behind the hatch.</summary>
    static string Hut(bool open)
    {
        // One path serves as both ink frame and clip, which keeps the opening and its contents in
        // step.
        const string hatch = "M-104 -104V-186C-104 -250 104 -250 104 -186V-104z";
        // The books differ in height but end together at -146, since what is added to the top is
        // taken from the height. The goose stands at -36, below the hatch's edge at -104, so the
        // clip shows only its upper part.
        var inside = open
            ? Rect(-110, -250, 220, 150, 0, Down("#FFF3C4", Honey.Base))
                + Each(7, i => Rect(-100 + i * 30, -196 + i % 3 * 7, 22, 50 - i % 3 * 7, 3, new[] { Coral.Base, Lagoon.Base, Iris.Base, Mint.Base }[i % 4]))
                + Rect(-110, -148, 220, 9, 0, Wood) + At(26, -36, .7, Goose.Draw(), 0, mirrored: true)
            : Rect(-110, -250, 220, 150, 0, Down(Lighter(Wood), Wood)) + Each(7, i => Line($"M-110 {-232 + i * 20}h220", Darker(Wood), 5))
                + At(0, -160, 1, Line("M-30 -22L0 -48L30 -22", Cream3, 4) + Thing("M-44 -24H44V30H-44z", Cream0, 8) + Icons.Icon("mug", 0, 3, 50), -7);
        // The sill is last, because it has to cover the lower edge of the hatch, where the
        // contents are cut off.
        return Thing("M-34 -290V-352H34V-290z", open ? Honey.Light : Steel.Base) + Line("M0 -350V-296", DarkBrass, 6) + Thing("M-50 -352L0 -384L50 -352z", Brass)
            + Thing("M-166 0V-250H166V0z", "#3A7B86", 14) + Each(7, i => Line($"M{-126 + i * 42} -244V-6", "#245060", 5, "opacity='.6'"))
            + Rect(-166, -58, 332, 16, 0, Cream0) + Rect(-166, -42, 332, 16, 0, Coral.Base)
            + Thing("M-202 -244L-130 -312H130L202 -244z", Coral.Base, 14) + Line("M-164 -276H164", Coral.Deep, 5, "opacity='.5'")
            + Shape(hatch, Ink, $"stroke='{Ink}' stroke-width='14'") + Clipped(hatch, inside) + Thing("M-136 -108H136V-88H-136z", Wood);
    }

    static string Office(bool open)
    {
        var pose = open ? Pose.Point : Pose.Idle with { Mood = Mood.Worried };
        // With the office open the log is held up, tilted and without a shadow. When it is shut
        // the log stands on the quay, so its shadow goes in first.
        var log = open ? At(506, 302, .5, Log(Iris.Base), -8) : Shadow(370, 56) + At(370, 424, .6, Log(Iris.Base));
        return Sky(open ? 5 : 8) + At(110, 96, .46, Night.Moon) + Quay(0, Pictures.Width) + When(open, Circle(600, 240, 300, Glow(Honey.Light, .5)))
            + At(600, 410, 1, Hut(open)) + Shadow(250, 96) + At(246, 422, .74, Person.Draw(Cast.Tock with { Tool = "" }, pose)) + log;
    }

    /// <summary>The message box needs this picture higher than the others.</summary>
    static string SignedIn =>
        Night.Sky(Pictures.Width, 620, 5, "#1B1440", "#5A4A92") + At(120, 110, .52, Night.Moon) + Night.Bank(480, "#6C57A0", 5, 300, .6) + At(0, 160, 1, Quay(0, Pictures.Width))
        + Circle(590, 350, 380, Glow(Honey.Light, .5)) + At(590, 572, 1.25, Hut(open: true)) + At(478, 438, .62, Log(Iris.Base), -8)
        + At(0, 160, 1, Shadow(190, 110)) + At(186, 582, .9, Person.Draw(Cast.Tock with { Tool = "" }, Pose.Cheer));

    /// <summary>Tock would rather not be the one to say.</summary>
    static string TwoLogs =>
        Rect(0, 0, Pictures.Width, Height, 0, Down("#5B4A72", "#7A5F86")) + Each(9, i => Line($"M{50 + i * 98} 0V400", "#6B5880", 5, "opacity='.6'")) + Quay(0, Pictures.Width)
        + Each([(180, Iris.Base, -5), (708, Lagoon.Base, 5)], log => Circle(log.Item1, 200, 190, Glow(Honey.Light, .55)) + Shadow(log.Item1, 90)
            + Thing($"M{log.Item1 - 16} 310H{log.Item1 + 16}V400H{log.Item1 + 56}V420H{log.Item1 - 56}V400H{log.Item1 - 16}z", Darker(Wood))
            + At(log.Item1, 292, 1.15, Log(log.Item2), log.Item3) + Thing($"M{log.Item1 - 100} 290H{log.Item1 + 100}V312H{log.Item1 - 100}z", Wood))
        + Shadow(444, 100) + At(440, 422, .8, Person.Draw(Cast.Tock with { Tool = "" }, Pose.Idle with { Mood = Mood.Worried, NearArm = (70, 40), FarArm = (-76, -40) }));

    /// <summary>The log goes across on the washing line.</summary>
    static string TwoShips =>
        Sky(3) + At(444, 76, .4, Night.Moon) + Line("M210 150Q444 270 678 150", Ink, 12) + Line("M210 150Q444 270 678 150", Cream1, 5)
        + At(190, 390, .36, Ship.Draw()) + At(698, 390, .36, Ship.Draw(), 0, mirrored: true) + Circle(444, 270, 130, Glow(Honey.Light, .7))
        + At(452, 326, .66, Log(Iris.Base), 4) + Thing("M418 196H430V234H418z", Wood, 7) + Thing("M464 197H476V236H464z", Wood, 7) + Night.Bank(410, "#8A6FB4", 4, 300, .5);

    /// <summary>The trunk is packed. Smudge is asleep on it, so nobody can go just yet.</summary>
    static string Farewell =>
        Sky(11) + At(780, 90, .46, Night.Moon) + At(680, 380, .3, Ship.Draw(lit: false)) + Night.Bank(400, "#8A6FB4", 6, 300, .5) + Quay(-10, 540)
        + Circle(220, 230, 150, Glow(Honey.Light, .55)) + Shadow(140, 90) + At(136, 422, .72, Person.Draw(Cast.Pim with { Tool = "lantern" }, Pose.Wave with { Mood = Mood.Worried }))
        + Shadow(390, 120) + At(390, 422, .72, Parcels.Draw("trunk")) + At(390, 290, .7, Cat.Asleep.OutlineInInk + Cat.Asleep.Art);
}
