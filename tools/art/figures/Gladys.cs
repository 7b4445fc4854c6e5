/*
 * Builds the SVG markup of a star with a face, alone or sitting in a pail, as strings joined in
 * painting order. Draw picks colours, eyes and mouth from the mood word; Bucket sets Draw's result
 * behind the pail, and InBucket is Bucket with the sulking mood. The test for sulk or away stands
 * in both Draw and Bucket and must agree, or the ink edge no longer fits the star.
 */
namespace Art;

/// <summary>The star that Nan bought second-hand. About 130 across, her middle at 0,0.</summary>
static class Gladys
{
    public static string Draw(string mood = "glad")
    {
        bool sulk = mood is "sulk" or "away";
        var (ray, face, ink, cheek) = sulk
            ? ("#E0A774", Down("#F6D9A6", "#DDA06A"), "#7A3B4A", "#C9745E")
            : ("#FFE27A", Down("#FFF8D0", "#FFD458"), Coral.Deep, "#FF9A6A");
        // The sulking lids are painted after the eyes and cut off their tops: ink from -8.5 to 4.5
        // is covered down to about -7 in the middle. A mood not named here, glad among them, gets
        // two smiling arcs.
        string eyes = mood switch
        {
            "sulk" => Ellipse(-14, -2, 5.5, 6.5, ink)
                + Ellipse(16, -2, 5.5, 6.5, ink)
                + Shape("M-24 -12H-4V-4C-8 -8 -20 -8 -24 -4zM6 -12H26V-4C22 -8 10 -8 6 -4z", "#E9C08C")
                + Line("M-24 -5C-18 -8 -10 -8 -5 -4M7 -4C12 -8 20 -8 26 -5", ink, 4),
            "awake" => Ellipse(-15, -4, 6.5, 9.5, ink)
                + Ellipse(17, -4, 6.5, 9.5, ink)
                + Circle(-12.5, -8, 2.6, White)
                + Circle(19.5, -8, 2.6, White),
            _ => Line("M-22 -2q7 -10 14 0M10 -2q7 -10 14 0", ink, 4.6),
        };
        string mouth = mood switch
        {
            "sulk" => Line("M-6 16q7 -8 15 0", ink, 4.4) + Line("M-10 22q3 3 6 2M14 22q-3 3 -6 2", "#C9745E", 3),
            "awake" => Shape("M-13 11C-6 14 9 14 16 11C15 28 -12 28 -13 11z", ink) + Ellipse(2, 21, 7, 4, "#FF9A8A"),
            _ => Line("M-8 11q9 10 18 0", ink, 4.6),
        };
        // Turned away, she shows one eye, brow and cheek near the right edge, within the face's
        // radius of 45.
        string features = mood == "away" ? Ellipse(39, 8, 5, 6, cheek, "opacity='.75'") + Ellipse(38, -7, 3.4, 6, ink) + Line("M30 -12l12 -1", ink, 4) + Line("M-26 -22q8 -10 20 -12", "#FFF3CF", 4, "opacity='.7'")
            : Ellipse(-29, 10, 8, 5.5, cheek, "opacity='.75'") + Ellipse(30, 10, 8, 5.5, cheek, "opacity='.75'") + eyes + mouth;
        return When(!sulk, Circle(0, 0, 130, Glow("#FFE58A", .8)))
                + Shape(Star(sulk ? 56 : 62, 47, 12), ray, $"stroke='{ray}' stroke-width='9' stroke-linejoin='round'")
                + Circle(0, 0, 45, face)
                + features;
    }

    /// <summary>Half price. The bucket was full price.</summary>
    public static string InBucket => Bucket("sulk");

    public static string Bucket(string mood)
    {
        const string pail = "M-62 -78H62L50 0H-50z";
        // Her shape goes down first in ink, with a stroke of 20 against the 9 in Draw, which
        // leaves a rim of 5.5 round her. Both are moved by -104, and the pail follows to hide her
        // lower part.
        return Ellipse(0, 2, 70, 11, Ink, "opacity='.4'")
            + Line("M-60 -74C-70 -170 70 -170 60 -74", Ink, 13)
            + Line("M-60 -74C-70 -170 70 -170 60 -74", Steel.Base, 6)
            + Circle(0, -100, 92, Glow("#E0A774", .5))
            + Shape(Star(mood is "sulk" or "away" ? 56 : 62, 47, 12), Ink, $"stroke='{Ink}' stroke-width='20' stroke-linejoin='round' transform='translate(0 -104)'")
            + At(0, -104, 1, Draw(mood))
            + Shape(pail, Ink, $"stroke='{Ink}' stroke-width='11' stroke-linejoin='round'")
            + Shaded(pail, "#8FA3BC", -9, -4, .28, Down("#C3D0E0", "#8197B2"))
            + Line("M-58 -56H58M-52 -14H52", "#5F7590", 4)
            + Rect(-67, -84, 134, 12, 6, "#DCE6F2", $"stroke='{Ink}' stroke-width='5'")
            + Turned(-7, 20, -34, Rect(6, -48, 32, 26, 4, Coral.Base) + Line("M11 -43h22v16h-22z", Cream0, 2.4, "stroke-dasharray='4 4'"))
            + Line("M-46 -64l5 44", White, 5, "opacity='.6'");
    }
}
