namespace Art;

/// <summary>
/// Angles in degrees, clockwise. An arm has two: the shoulder's, and the elbow's, which picks the picture nearest to it.
/// The near side is the viewer's.
/// </summary>
record Pose(double Rise, double Torso, double Head, (double shoulder, double elbow) NearArm, (double shoulder, double elbow) FarArm,
    double NearLeg, double FarLeg, Mood Mood = Mood.Calm, double NearKnee = 0, double FarKnee = 0)
{
    public static readonly Pose
        Idle = new(0, 0, 0, (14, -14), (-16, -22), 2, -2),
        Work = new(0, 7, 5, (-38, -62), (-58, -38), 9, -12),
        Cheer = new(-34, -3, -4, (112, 42), (-114, -40), 26, -22, Mood.Happy, 18, -10),
        Hold = new(0, 0, 3, (-22, -88), (-26, -84), 2, -2),
        Wave = new(0, -2, 4, (18, -24), (-110, -22), 3, -3, Mood.Happy),
        HandOnHip = new(0, 1, -3, (46, -92), (-14, -20), 4, -4),
        Point = new(0, 3, 2, (26, -50), (-86, -6), 6, -6, Mood.Happy),
        Walk = new(0, 4, 0, (34, -20), (-34, -40), -26, 24, Mood.Calm, 8, 26);
}
