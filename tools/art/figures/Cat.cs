/*
 * Draws a cat as pieces around their own origins, each a Layer with an outline and the art that
 * goes over it. Pieces hands them out one by one with a name, while Draw sets the same pieces at
 * the places given by the constants and Legs, and paints all outlines before any art. Asleep is a
 * separate drawing that borrows the head and the way tails are made. The drawings are built anew
 * at every request, because building changes the Layer, and nothing is kept between calls.
 */
namespace Art;

/// <summary>Smudge. She has bones of her own: body, head, tail, four legs. Her paws stand at y 0.</summary>
static class Cat
{
    const string Fur = "#F0A253";
    static string Stripe => Darker(Fur, .3);
    /// <summary>
    /// Sets the far legs and the shaded side of the tail apart from the near fur.
    /// </summary>
    static string FarFur => Darker(Fur, .16);

    /// <summary>The place of each piece when the cat stands.</summary>
    public const double BodyY = -104, HeadX = 100, HeadY = -196, TailX = -92, TailY = -116, LegY = -92;
    /// <summary>
    /// Four legs share three drawings; the art names must match those that Pieces yields. Draw
    /// takes its places from here by index, 0 and 1 behind the body, 2 and 3 before it, and chooses
    /// the drawings itself, so a new order or art name must be followed there.
    /// </summary>
    public static readonly (string name, double x, string art)[] Legs =
        [("leg-front-far", 66, "leg-far"), ("leg-back-far", -54, "leg-far"), ("leg-back-near", -78, "leg-near"), ("leg-front-near", 84, "leg-white")];

    public static IEnumerable<(string name, Layer layer)> Pieces()
    {
        yield return ("tail", Tail);
        yield return ("body", Body);
        yield return ("leg-far", Leg(FarFur, false));
        yield return ("leg-near", Leg(Fur, false));
        yield return ("leg-white", Leg(Fur, true));
        yield return ("head", Skull(earsBack: false));
        yield return ("head-worried", Skull(earsBack: true));
        // A mood may lack eyes or mouth of its own; a null then yields no piece. The outline is
        // empty because the face lies inside the head's contour.
        foreach (var (suffix, eyes, mouth) in Person.Moods)
        {
            if (eyes is { } forEyes)
                yield return ("eyes" + suffix, new("", Eyes(forEyes)));
            if (mouth is { } forMouth)
                yield return ("mouth" + suffix, new("", Mouth(forMouth)));
        }
    }

    /// <summary>Draws the cat standing, in the pose's mood.</summary>
    public static string Draw(Pose pose, bool silhouette)
    {
        // Worry also lays the ears back, so it changes the skull and not just the face.
        bool worried = pose.Mood == Mood.Worried;
        (double x, double y, Layer layer)[] pieces =
        [
            (Legs[0].x, LegY, Leg(FarFur, false)), (Legs[1].x, LegY, Leg(FarFur, false)),
            (TailX, TailY, Tail), (0, BodyY, Body),
            (Legs[2].x, LegY, Leg(Fur, false)), (Legs[3].x, LegY, Leg(Fur, true)),
            (HeadX, HeadY, Skull(worried)), (HeadX, HeadY, new("", Mouth(pose.Mood) + Eyes(pose.Mood))),
        ];
        // All outlines go down first and all art after them, so no piece's ink crosses its
        // neighbour's fur and the cat gets one contour around the whole. A silhouette stops after
        // the outlines.
        return Each(pieces, piece => At(piece.x, piece.y, 1, piece.layer.OutlineInInk)) + When(!silhouette, Each(pieces, piece => At(piece.x, piece.y, 1, piece.layer.Art)));
    }

    /// <summary>The cat asleep, as she is most of the day. About 260 wide.</summary>
    public static Layer Asleep
    {
        get
        {
            var layer = new Layer();
            // Added before the body, which then covers the root of the tail at 118, -12.
            AddTail(layer, "M118 -12C176 -16 176 -70 138 -64C118 -60 122 -38 138 -40");
            layer.Add("M-78 0C-98 -70 -40 -112 34 -108C108 -104 136 -50 126 0z", Fur, Line("M30 -106q12 20 6 44M64 -100q14 20 10 44M94 -82q12 16 10 36", Stripe, 9), -9, -9);
            var head = Skull(earsBack: false);
            // The head's outline and art need the same place and the same -4, or the contour would
            // slip off the head. One outline from -96 to -4 serves both paws, whose shapes run
            // from -96 to -50 and from -46 to -4.
            layer.Outline += At(-58, -62, 1, head.Outline, -4) + Outlined("M-96 0C-100 -22 -6 -24 -4 0z");
            // The lids start 13 left of the eye centres that Eyes uses, -16 and 44, hence -29 and
            // 31. The paws come last, so that the chin rests behind them.
            layer.Art += At(-58, -62, 1, head.Art + Line("M-29 -6q13 14 26 0M31 -6q13 14 26 0", Ink, 7) + Mouth(Mood.Blink), -4)
                + Shape("M-96 0C-100 -22 -52 -24 -50 0z", Cream0) + Shape("M-46 0C-50 -20 -6 -22 -4 0z", Fur);
            return layer;
        }
    }

    static Layer Tail
    {
        get
        {
            var layer = new Layer();
            AddTail(layer, "M0 0C-54 -18 -58 -98 -36 -128C-20 -146 4 -128 -8 -110");
            return layer;
        }
    }

    static void AddTail(Layer layer, string course)
    {
        // A tail is an open line, so its contour is a wider stroke, not a filled shape: the 22 of
        // the tail plus one Contour on either side.
        layer.Outline += $"<path fill='none' stroke-width='{22 + 2 * Layer.Contour}' d='{course}'/>";
        // The narrower light line is moved 3 left and 2 up, which leaves the dark one showing
        // mostly at the right and below.
        layer.Art += Line(course, FarFur, 22) + Line(course, Fur, 15, "transform='translate(-3 -2)'");
    }

    static Layer Body
    {
        get
        {
            var layer = new Layer();
            layer.Add("M-104 -6C-110 -52 -60 -62 -10 -58C40 -56 92 -52 92 -8C90 34 50 40 -10 40C-70 42 -100 36 -104 -6z", Fur,
                Line("M-60 -56q8 16 2 34M-26 -58q8 18 2 38M10 -57q8 16 3 32", Stripe, 8) + Ellipse(-6, 36, 60, 10, Lighter(Fur, .55), "opacity='.5'"), -8, -9);
            return layer;
        }
    }

    /// <summary>
    /// The origin lies near the top of the leg. With LegY at -92, y 92 of this drawing comes to
    /// stand on y 0, and the top reaches into the body, so the joint is covered.
    /// </summary>
    static Layer Leg(string fur, bool whitePaw)
    {
        var layer = new Layer();
        layer.Add("M-17 -10C-18 46 -17 80 -18 86C-20 100 26 100 26 86C24 74 16 72 15 46L17 -10z", fur,
            When(whitePaw, Shape("M-18 66C0 72 10 70 17 74C26 78 26 86 26 88C24 97 -18 97 -18 86z", Cream0)) + Line("M6 93v-7M15 93v-7", Darker(Fur, .4), 3), -6, -2);
        return layer;
    }

    static Layer Skull(bool earsBack)
    {
        string nearEar = earsBack ? "M-70 -18C-104 -30 -112 -58 -104 -66C-80 -68 -46 -56 -30 -52z" : "M-70 -24C-80 -72 -72 -100 -62 -104C-42 -92 -22 -70 -16 -54z",
            farEar = earsBack ? "M76 -18C108 -32 114 -58 106 -66C82 -68 52 -56 38 -52z" : "M76 -26C88 -72 82 -100 72 -104C54 -94 34 -72 28 -56z",
            collar = "M-44 40C-20 62 40 62 60 42L62 66C34 86 -20 86 -46 62z";
        // The round charm is outlined here already, since its art is appended at the end without
        // passing through Add. Its centre 14, 92 and radius 17 must agree in both places.
        var layer = new Layer(Outlined(collar) + "<circle cx='14' cy='92' r='17'/>", Shape(collar, Coral.Base) + Line("M-44 56C-18 76 34 76 61 56", Cream1, 6));
        layer.Add(nearEar, Fur, "", -4, -3);
        layer.Add(farEar, Fur, earsBack ? "" : Shape("M-60 -40C-66 -66 -62 -80 -58 -84C-46 -76 -34 -64 -30 -56zM66 -42C72 -66 70 -80 66 -84C56 -76 44 -66 40 -58z", Berry.Light), -4, -3);
        // The face follows the ears and covers their roots.
        layer.Add("M-76 4C-80 -44 -42 -62 4 -62C50 -62 86 -42 82 6C80 46 44 60 4 60C-38 60 -74 46 -76 4z", Fur,
            Line("M-8 -60v20M10 -61v24M28 -59v18M-74 6l16 -2M-72 22l14 -6", Stripe, 7) + Ellipse(16, 28, 36, 24, Cream0) + Shape("M8 12h18l-9 11z", Berry.Base)
            + Line("M-26 20l-34 -6M-26 30l-34 4M58 20l30 -6M58 30l30 4", Cream0, 3.4), -10, -7);
        // The Keeper's keyhole, worn on the collar.
        layer.Art += Circle(14, 92, 17, DarkBrass) + Circle(13, 90, 15, Brass) + Circle(13, 86, 5.5, Ink) + Shape("M10 88h7l3 13h-13z", Ink);
        return layer;
    }

    /// <summary>
    /// Both eyes come from one drawing, centred on x -16 and 44. Happy bends the line up and Blink
    /// lets it sag; any other mood gets an open eye. Worried widens the pupil from 5.5 to 11 and
    /// leaves out the lid.
    /// </summary>
    static string Eyes(Mood mood) => Each([-16, 44], x => mood switch
    {
        Mood.Happy => Line($"M{x - 13} -2q13 -18 26 0", Ink, 7.5),
        Mood.Blink => Line($"M{x - 13} -4q13 10 26 0", Ink, 7),
        _ => Ellipse(x, -4, 16, 18, "#FFE391", $"stroke='{Ink}' stroke-width='5'") + Ellipse(x + 2, -3, mood == Mood.Worried ? 11 : 5.5, 14, Ink) + Circle(x + 6, -10, 4, White)
            + When(mood != Mood.Worried, Shape($"M{x - 19} -8C{x - 12} -26 {x + 12} -26 {x + 19} -10C{x + 8} -14 {x - 8} -14 {x - 19} -8z", Darker(Fur, .1)) + Line($"M{x - 17} -9Q{x} -17 {x + 17} -10", Ink, 5)),
    });

    /// <summary>
    /// Talk shares the open mouth with Happy. Moods without a case get the closed mouth, whose line
    /// starts at 16, 24, just under the tip of the nose.
    /// </summary>
    static string Mouth(Mood mood) => mood switch
    {
        Mood.Happy or Mood.Talk => Shape("M2 28C8 32 22 32 30 27C28 44 6 46 2 28z", Darker(Coral.Deep, .4)),
        Mood.Worried => Line("M4 36q6 -9 12 -2t12 -1", Ink, 4.6),
        _ => Line("M16 24v6M16 30q-8 9 -17 2M16 30q8 9 18 0", Ink, 4.6),
    };
}
