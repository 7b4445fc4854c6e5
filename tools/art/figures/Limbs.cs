namespace Art;

/// <summary>
/// Arms and legs. An arm is one picture from shoulder to hand, drawn along a curve, so the elbow is round;
/// the shoulder turns freely, and each bend of the elbow is a picture of its own.
/// </summary>
static class Limbs
{
    /// <summary>Five bends serve all poses.</summary>
    public static readonly (string name, double elbow)[] Bends = [("arm-20", -20), ("arm-40", -40), ("arm-60", -60), ("arm-90", -90), ("arm-back", 40)];

    const double UpperArm = 52, LowerArm = 40, SleeveWidth = 35;
    /// <summary>The fingers closed round a thing, over the hand: the wrist at 0, 0, the knuckles at y 30.</summary>
    const string Fist = "M-18 7C-18 1 -10 0 -9 3C-7 -1 0 -1 1 2C3 -1 9 0 10 3C13 1 18 3 18 8L18 22C18 29 10 30 9 27C8 32 1 32 0 28C-1 32 -8 32 -9 27C-11 30 -18 28 -18 21z";
    const string Forefinger = "M4 14V43A6.5 6.5 0 0 0 17 43V14z";
    const string Hand = "M-16 -2C-20 16 -13 30 2 30C16 30 20 17 16 0C14 -6 -12 -6 -16 -2z", Thumb = "M10 2C20 2 25 10 21 17C18 21 11 18 9 12z";

    /// <summary>The arm's middle line, and where on it things sit. The wrist's place is from the shoulder, its turn in degrees.</summary>
    public record Bend(string Curve, string Forearm, double X, double Y, double Turn, string Elbow)
    {
        public string Wrist => $"translate({X:0.#} {Y:0.#}) rotate({Turn:0.#})";
    }

    public static Bend Bent(double shoulder, double elbow)
    {
        static (double x, double y) Hanging(double degrees, double length) => (-Math.Sin(degrees * Math.PI / 180) * length, Math.Cos(degrees * Math.PI / 180) * length);
        static double Degrees(double x, double y) => Math.Atan2(-x, y) * 180 / Math.PI;
        var upper = Hanging(shoulder, UpperArm);
        var lower = Hanging(shoulder + elbow, LowerArm);
        double x = upper.x + lower.x, y = upper.y + lower.y;
        // The control point lies beyond the elbow, so that the curve nearly touches it.
        double controlX = x / 2 + 1.72 * (upper.x - x / 2), controlY = y / 2 + 1.72 * (upper.y - y / 2);
        double middleX = (2 * controlX + x) / 4, middleY = (2 * controlY + y) / 4;
        return new($"M0 0Q{controlX:0.#} {controlY:0.#} {x:0.#} {y:0.#}",
            $"M{middleX:0.#} {middleY:0.#}Q{(controlX + x) / 2:0.#} {(controlY + y) / 2:0.#} {x:0.#} {y:0.#}",
            x, y, Degrees(x - controlX, y - controlY), $"translate({middleX:0.#} {middleY:0.#}) rotate({Degrees(x, y):0.#})");
    }

    /// <param name="points">Whether one finger is out.</param>
    public static Layer Arm(Look look, Bend bend, bool points = false)
    {
        bool rolledUp = look.Has("rolled");
        string sleeve = look.SleeveColour, art = Tube(bend.Curve, sleeve);
        if (rolledUp)
            art += Tube(bend.Forearm, look.Skin) + Styled($"transform='{bend.Elbow}'", Rect(-21, -8, 42, 15, 7, Lighter(sleeve, .25)));
        var hand = Shaded(Hand, look.Skin, -5, -4, .16) + Shape(Thumb, Darker(look.Skin, .06)) + When(!rolledUp, Rect(-17.5, -9, 35, 12, 5, Lighter(sleeve, .28)));
        if (look.Has("band"))
            hand += Rect(-17.5, -24, 35, 7, 2, Cream1) + Rect(-17.5, -17, 35, 7, 2, Coral.Base);
        if (points)
            hand += Shaded(Forefinger, look.Skin, -3, -2, .16) + Fingers(look);
        var outline = Silhouette(bend, 2 * Layer.Contour) + When(points, Styled($"transform='{bend.Wrist}'", Outlined(Forefinger) + Outlined(Fist)));
        return new(outline, art + Styled($"transform='{bend.Wrist}'", hand));
    }

    public static string Fingers(Look look)
    {
        var edge = Darker(look.Skin, .6);
        return Shape(Fist, edge, $"stroke='{edge}' stroke-width='6' stroke-linejoin='round'") + Shaded(Fist, look.Skin, -4, -3, .16)
            + Line("M-9 9V25M0 9V27M9 9V25", Darker(look.Skin, .34), 3);
    }

    /// <summary>A line round the near arm in its own dark tone, or it melts into the torso.</summary>
    public static Layer Edge(Look look, Bend bend) => new("",
        Styled($"fill='none' stroke='{Darker(look.SleeveColour, .45)}' stroke-width='7' stroke-linejoin='round' stroke-linecap='round'", Silhouette(bend, 7)));

    static string Silhouette(Bend bend, double line) =>
        $"<path d='{bend.Curve}' fill='none' stroke-width='{SleeveWidth + line}'/>" + Styled($"transform='{bend.Wrist}'", Outlined(Hand) + Outlined(Thumb));

    static string Tube(string course, string colour) =>
        Line(course, Darker(colour, .24), SleeveWidth) + Line(course, colour, SleeveWidth - 9, "transform='translate(-4 -2.4)'");

    static string Capsule(double top, double bottom, double length) =>
        $"M{-top} 0A{top} {top} 0 0 1 {top} 0L{bottom} {length}A{bottom} {bottom} 0 0 1 {-bottom} {length}z";

    public static Layer UpperLeg(Look look)
    {
        var layer = new Layer();
        var thigh = Capsule(24, 20, 44);
        layer.Outline += Outlined(thigh);
        layer.Art += Shaded(thigh, look.Trousers, -7, -2, .22);
        return layer;
    }

    public static Layer LowerLeg(Look look)
    {
        string shin = Capsule(20, 19, 34), boot = "M-23 24C-24 16 20 16 22 24L24 44C36 46 46 54 45 68L-24 68C-26 52 -25 38 -23 24z";
        return new(Outlined(shin) + Outlined(boot),
            Shaded(shin, look.Trousers, -7, -2, .22)
            + Shaded(boot, look.Boots, -6, -5, .24)
            + Shape("M-25 60L45 60C46 64 46 68 44 71L-23 71C-26 69 -26 64 -25 60z", Darker(look.Boots, .5))
            + Shape("M-20 24C-10 20 10 20 19 24L20 32C8 28 -8 28 -20 32z", Lighter(look.Boots)));
    }
}
