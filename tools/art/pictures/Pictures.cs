/*
 * Holds the pictures that stand at the head of panels, and the frame that goes round such
 * pictures. All lists them by name, height and finished markup, and Framed wraps markup in an ink
 * border with round corners. The scenes are drawn from 0,0 without allowing for the border, and
 * share Deck, Shadow and Chalk. Within a scene, what is added later lies on top.
 */
namespace Art;

/// <summary>Pictures at the head of panels: somebody deals with what the panel is about.</summary>
static class Pictures
{
    /// <summary>
    /// Harbour measures its scenes by this width too. Framed adds the border on both sides, so a
    /// picture of 888 by 620 comes out as 898 by 630.
    /// </summary>
    public const double Width = 888, Border = 5;

    /// <summary>
    /// The scenes are drawn once, when this field is initialised. The height beside a name must
    /// agree with the number used inside its scene, for example 620 in StringTelephone, or the sky
    /// and floor would not fill the frame. OnTheQuay serves two entries that differ only in Pim's
    /// pose.
    /// </summary>
    public static readonly (string name, double height, string art)[] All =
        [("string-telephone", 620, StringTelephone), ("good-night", 500, OnTheQuay(Pose.Wave)), ("bad-news", 500, OnTheQuay(Pose.Idle with { Mood = Mood.Worried, FarArm = (-64, -38) })), ("blackboard", 460, Blackboard), ("empty-frame", 460, EmptyFrame)];

    /// <summary>Round corners with the ink line that all panels' pictures have.</summary>
    public static string Framed(double height, string art) =>
        Rect(0, 0, Width + 2 * Border, height + 2 * Border, 35, Ink) + At(Border, Border, 1, Clipped(RoundBox(0, 0, Width, height, 30), art));

    /// <summary>Wick listens; somebody has eaten the string.</summary>
    static string StringTelephone
    {
        get
        {
            // The first course ends at 606 318, exactly where the second begins, so the two must
            // be moved together.
            const string course = "M398 252C452 262 470 330 500 352C540 380 560 300 606 318", rest = "M606 318C598 342 614 362 600 392";
            // The cream line of 6 lies on an ink line of 14, which leaves an outline of 4 on both
            // sides.
            string Cord(string way) => Line(way, Ink, 14) + Line(way, Cream1, 6);
            // The order makes the joke: the first piece of cord goes under the goose and the rest
            // over it, so the string seems to run into the goose and hang out again. The tin is
            // painted after the cord and covers its start.
            return Night.Sky(Width, 620, 12, "#1B1440", "#5A4A92") + At(150, 130, .6, Night.Moon) + Deck(620, 400, 520)
                + Shadow(270, 560, 130) + At(262, 556, 1.06, Person.Draw(Cast.Wick with { Tool = "" },
                    Pose.Idle with { Mood = Mood.Worried, NearArm = (20, -30), FarArm = (-128, -58) }))
                + Cord(course)
                + At(374, 240, 1, Rect(-32, -38, 64, 72, 9, Ink) + Rect(-25, -31, 50, 58, 6, Cylinder(Steel.Light)) + Rect(-25, -12, 50, 16, 0, Coral.Base), 14)
                + Shadow(690, 566, 120) + At(706, 562, 1.1, Goose.Draw(), 0, mirrored: true) + Cord(rest);
        }
    }

    /// <summary>The ship is asleep, and so is Smudge. Pim has stayed up, to wave or because something is wrong.</summary>
    static string OnTheQuay(Pose pim) =>
        Night.Sky(Width, 500, 6, "#150F33", "#4C3A7E") + At(742, 104, .62, Night.Moon) + Night.Bank(430, "#6C57A0", 9, 300, .6)
        + At(560, 442, .42, Ship.Draw(lit: false)) + Night.Bank(452, "#8A6FB4", 4, 300, .5)
        + Rect(0, 430, 262, 100, 0, "#4A2F4E") + Rect(0, 422, 274, 16, 6, "#8A5A48") + Each(5, i => Line($"M{32 + i * 50} 444v60", "#3A2340", 5))
        + Circle(160, 250, 130, Glow(Honey.Light, .6)) + At(98, 424, .68, Person.Draw(Cast.Pim with { Tool = "lantern" }, pim));

    /// <summary>Tock explains. He has drawn everything to scale.</summary>
    static string Blackboard =>
        Rect(0, 0, Width, 460, 0, Down("#5B4A72", "#7A5F86")) + Each(9, i => Line($"M{50 + i * 98} 0V380", "#6B5880", 5, "opacity='.6'"))
        + Rect(0, 380, Width, 80, 0, Down("#8A5A5E", "#5A3A52")) + Rect(0, 374, Width, 10, 0, "#C99266")
        + At(264, 36, 1, Rect(0, 0, 530, 312, 16, Ink) + Rect(7, 7, 516, 298, 12, "#B9744A") + Rect(24, 24, 482, 264, 6, Down("#2E5A58", "#234846"))
            + Chalk("M66 118h92l-12 74h-68zM156 132c34 -4 32 38 -4 36M92 98c-8 -12 8 -16 0 -30M126 98c-8 -12 8 -16 0 -30") + Chalk("M210 150h76l-22 -18M286 150l-22 18")
            + At(380, 142, 1, $"<path d='{Star(64, 28)}' fill='none' stroke='{Honey.Light}' stroke-width='8' stroke-linejoin='round'/>") + Chalk("M366 128v6M394 128v6M370 148q10 8 20 0")
            + Chalk("M60 250h150M240 250h70M340 250h110") + Rect(40, 288, 90, 12, 4, Cream1) + Rect(150, 290, 46, 10, 4, Coral.Light))
        + Shadow(150, 404, 110) + At(146, 400, .84, Person.Draw(Cast.Tock, Pose.Point));

    /// <summary>A picture should hang here. The goose knows nothing about it.</summary>
    static string EmptyFrame =>
        Rect(0, 0, Width, 460, 0, Down("#4A3A66", "#66507E")) + Rect(0, 380, Width, 80, 0, Down("#8A5A5E", "#5A3A52")) + Rect(0, 374, Width, 10, 0, "#C99266")
        + Line("M300 20L210 62M300 20L390 62", Cream3, 5) + Circle(300, 20, 9, Brass)
        + At(130, 60, 1, Rect(0, 0, 340, 250, 14, Ink) + Rect(7, 7, 326, 236, 10, Down(Brass, DarkBrass)) + Rect(38, 38, 264, 174, 6, "#3D2E60")
            + $"<path d='M50 196L112 50M86 200L150 50' stroke='{Plum5}' stroke-width='8' opacity='.5'/>")
        + Shadow(636, 410, 120) + At(620, 406, 1.14, Goose.Draw(), 0, mirrored: true);

    /// <summary>
    /// Both rail and floor are heights measured from the top, so rail must be the smaller. The
    /// posts run from one to the other, and the boards fill what is left down to height.
    /// </summary>
    static string Deck(double height, double rail, double floor) =>
        Rect(0, floor, Width, height - floor, 0, Down("#8A5A5E", "#4A2F4E")) + Rect(0, floor - 6, Width, 12, 0, "#C99266")
        + Line($"M0 {rail}H{Width}", "#6E4A56", 16) + Each(9, i => Line($"M{30 + i * 104} {rail}V{floor}", "#6E4A56", 12));

    /// <summary>
    /// Takes its own y because the floors differ from scene to scene. It is an eighth as high as it
    /// is wide, so a radius of 120 gives 15.
    /// </summary>
    static string Shadow(double x, double y, double radius) => Ellipse(x, y, radius, radius / 8, Ink, "opacity='.4'");
    /// <summary>
    /// Blackboard calls this inside the group at 264 36, so these courses count from the board's
    /// corner and not from the picture's.
    /// </summary>
    static string Chalk(string course) => Line(course, Cream0, 7, "opacity='.85'");
}
