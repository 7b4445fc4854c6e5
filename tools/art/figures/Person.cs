namespace Art;

/// <summary>
/// The skeleton that all people share, and a figure in one fixed pose. Feet stand at y 0, the skull ends at -440, and they look to the right.
/// For the game the same pieces are written one by one, and its own figures move them.
/// </summary>
static class Person
{
    public const double Hips = -118, Shoulders = -236, Neck = -258, Knee = 46, ShoulderWidth = 44, HipWidth = 25;

    /// <summary>Every piece in drawing order, with the joint it turns about, in the order that figures draw them.</summary>
    public static IEnumerable<(string name, double pivot, Layer layer)> Pieces(Look look)
    {
        if (look.Tool != "")
            yield return ("tool", 0, HandTools.InHand(look.Tool));
        if (Clothes.Back(look) is { } back)
            yield return ("back", Hips, back);
        foreach (var (name, elbow) in Limbs.Bends)
        {
            yield return (name, 0, Limbs.Arm(look, Limbs.Bent(0, elbow)));
            yield return (name + "-edge", 0, Limbs.Edge(look, Limbs.Bent(0, elbow)));
        }
        yield return ("arm-point", 0, Limbs.Arm(look, Limbs.Bent(0, -20), points: true));
        yield return ("leg-upper", 0, Limbs.UpperLeg(look));
        yield return ("leg-lower", 0, Limbs.LowerLeg(look));
        yield return ("torso", Hips, Clothes.Torso(look));
        yield return ("head", Neck, Head.Skull(look));
        yield return ("front", Neck, Head.Front(look));
        foreach (var (suffix, eyes, mouth) in Moods)
        {
            if (eyes is { } forEyes)
                yield return ("eyes" + suffix, Neck, Head.Eyes(look, forEyes));
            if (mouth is { } forMouth)
                yield return ("mouth" + suffix, Neck, Head.Mouth(look, forMouth));
        }
        yield return ("mouth-grave", Neck, Head.Mouth(look, Mood.Grave));
        yield return ("mouth-fret", Neck, Head.Mouth(look, Mood.Fret));
        if (Clothes.Over(look) is { } over)
            yield return ("over", Hips, over);
    }

    public static readonly (string suffix, Mood? eyes, Mood? mouth)[] Moods =
        [("", Mood.Calm, Mood.Calm), ("-happy", Mood.Happy, Mood.Happy), ("-worried", Mood.Worried, Mood.Worried), ("-blink", Mood.Blink, null), ("-talk", null, Mood.Talk)];

    public static string Draw(Look look, Pose pose, bool silhouette = false)
    {
        if (look.HairCut == "cat")
            return Cat.Draw(pose, silhouette);
        string body = $"translate(0 {Hips}) rotate({pose.Torso}) translate(0 {-Hips})", head = $"{body} translate(0 {Neck}) rotate({pose.Head}) translate(0 {-Neck})";
        string Arm(int side) => $"{body} translate({side * ShoulderWidth * look.Build} {Shoulders})";
        string Leg(int side, double turn) => $"translate({side * HipWidth * look.Build} {Hips}) rotate({turn})";
        Limbs.Bend near = Limbs.Bent(pose.NearArm.shoulder, pose.NearArm.elbow), far = Limbs.Bent(pose.FarArm.shoulder, pose.FarArm.elbow);
        Layer thigh = Limbs.UpperLeg(look), shin = Limbs.LowerLeg(look);
        (string place, Layer? layer)[] pieces =
        [
            // A tool keeps upright, whatever the arm does.
            ($"{Arm(1)} {far.Wrist} translate(2 14) rotate({-pose.Torso - far.Turn:0.#})", look.Tool == "" || silhouette ? null : HandTools.InHand(look.Tool)),
            (body, Clothes.Back(look)),
            (Arm(1), Limbs.Arm(look, far)),
            (Leg(1, pose.FarLeg), thigh), ($"{Leg(1, pose.FarLeg)} translate(0 {Knee}) rotate({pose.FarKnee})", shin),
            (Leg(-1, pose.NearLeg), thigh), ($"{Leg(-1, pose.NearLeg)} translate(0 {Knee}) rotate({pose.NearKnee})", shin),
            (body, Clothes.Torso(look)),
            (head, Head.Skull(look)), (head, Head.Mouth(look, pose.Mood)), (head, Head.Eyes(look, pose.Mood)), (head, Head.Front(look)),
            (Arm(-1), Limbs.Edge(look, near)), (Arm(-1), Limbs.Arm(look, near)),
            (body, Clothes.Over(look)),
        ];
        string Pass(Func<Layer, string> art) => Each(pieces.Where(piece => piece.layer != null && art(piece.layer) != ""), piece => Styled($"transform='{piece.place}'", art(piece.layer!)));
        return Styled($"transform='translate(0 {pose.Rise}) scale({look.Height})'", Pass(layer => layer.OutlineInInk) + When(!silhouette, Pass(layer => layer.Art)));
    }

    /// <summary>Head and shoulders: the middle of the face at 0,0, the head about 200 wide. A tool would be cut off below its hand.</summary>
    public static string Bust(Look look, Pose pose, bool silhouette = false) =>
        look.HairCut == "cat"
            ? At(-128, 262, 1.3, Draw(look, pose, silhouette))
            : At(-6, 348, 1 / look.Height, Draw(look with { Tool = "" }, pose, silhouette));
}
