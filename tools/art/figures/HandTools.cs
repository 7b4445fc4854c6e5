/*
 * Holds the SVG drawings of things a figure can carry, and fits them to a hand. InHand gives the
 * finished Layer: it asks Hangs whether the tool needs turning, takes the art from Draw, and has
 * Layer.Around trace the ink from that art. Draw puts the grip at 0,0 with y growing downward, so
 * the spanner, for one, is drawn reaching down although it is held up. A new tool that hangs needs
 * its name in Hangs as well as a case in Draw, or it will be turned over.
 */
namespace Art;

/// <summary>Tools for the far hand. The grip is at 0,0; long things point up from it, hanging things down.</summary>
static class HandTools
{
    /// <summary>Whether the tool hangs from the hand; all others are held up in it.</summary>
    public static bool Hangs(string name) => name is "can" or "mug" or "bag" or "lantern" or "parcel" or "oilcan" or "stick" or "bell" or "opera";

    /// <summary>Turns the tool as an upright hand holds it: away from the body, which would hide it.</summary>
    public static Layer InHand(string name)
    {
        // A half turn of 180 points the tool up, and 22 more lean it to the side: the spanner's
        // end at 0,98 comes to about 37,-91. The turn is made before the ink is traced, so that
        // ink and art stand at the same angle. Layer.Around parses the art as XML, so a drawing
        // with an unclosed tag throws there.
        var art = Hangs(name) ? Draw(name) : Turned(202, 0, 0, Draw(name));
        return new(Layer.Around(art), art);
    }

    /// <summary>
    /// Parts are joined in painting order, later ones on top. Layer.Around inks them one by one and
    /// adds 14 to the stroke width, so the stick's 15 becomes 29. It passes over a part that has an
    /// opacity, such as the spanner's gleam, so a part that is to count in the contour must go
    /// without one. A name that is not listed, or null, gives an empty string and the hand stays
    /// empty.
    /// </summary>
    public static string Draw(string name) =>
        name switch
        {
            "spanner" => Shape("M-7 -10h14v78h-14z", Steel.Light)
                + Shape("M-22 64C-26 92 -8 98 -8 98L-6 84L6 84L8 98C8 98 26 92 22 64C14 54 -14 54 -22 64z", Steel.Base)
                + Line("M-3 -4v66", White, 3, "opacity='.6'"),
            "ladle" => Shape("M-5 -20h10v96h-10z", Brass)
                + Shape("M-24 72C-24 104 24 104 24 72z", Cylinder(Brass))
                + Ellipse(0, 72, 24, 7, Darker(DarkBrass, .2)),
            "pin" => Rect(-6, -34, 12, 130, 5, Coral.Base)
                + Rect(-14, -14, 28, 90, 12, Cylinder("#D9A66C"))
                + Line("M-6 -4v66", Cream0, 4, "opacity='.6'"),
            "can" => Line("M-14 18C-14 -10 34 -10 34 18", Lagoon.Deep, 8)
                + Shape("M-22 16h64l6 56h-76z", Cylinder(Lagoon.Base))
                + Line("M46 62L78 26", Lagoon.Deep, 11)
                + Shape("M68 16L92 36L84 44L62 22z", Lagoon.Base),
            "oilcan" => Line("M-16 22C-40 22 -40 54 -18 54", DarkBrass, 8)
                + Shape("M14 34L62 -2L68 4L26 52z", DarkBrass)
                + Shape("M-22 40C-22 14 28 14 28 40V66H-22z", Cylinder(Copper))
                + Rect(-28, 62, 62, 10, 4, Darker(Copper, .3))
                + Rect(-6, 8, 18, 14, 5, Brass)
                + Line("M-12 36v22", Cream0, 4, "opacity='.7'"),
            "mug" => Line("M26 -6C-6 -12 -6 34 28 28", Cream2, 9)
                + Shape("M18 -20h48v44q0 12 -12 12h-24q-12 0 -12 -12z", Down(Cream0, Cream2))
                + Ellipse(42, -20, 24, 7, Darker(DarkBrass, .3))
                + Rect(18, 0, 48, 7, 0, Coral.Base),
            "chart" => Turned(90, 0, 0,
                Rect(-52, -14, 104, 28, 8, Cream1)
                    + Rect(-52, 0, 104, 14, 6, Cream2)
                    + Ellipse(52, 0, 8, 14, Cream3)
                    + Rect(-8, -15, 14, 30, 3, Coral.Base)),
            "bag" => Line("M-27 46C-27 -12 39 -12 39 46", Copper, 7)
                + Rect(-36, 42, 84, 50, 12, Down(Cream0, Cream2))
                + Rect(-17, 54, 10, 26, 4, Coral.Base)
                + Rect(1, 54, 10, 26, 4, Sky.Base)
                + Rect(19, 54, 10, 26, 4, Honey.Base),
            // Its wide handle keeps it clear of the sleeve when the arm flies up.
            "lantern" => Line("M-4 40C-10 -10 42 -10 40 40", DarkBrass, 6)
                + Circle(18, 66, 60, Glow(Honey.Light, .8))
                + Rect(-2, 40, 40, 52, 12, Honey.Light)
                + Rect(-6, 36, 48, 10, 5, DarkBrass)
                + Rect(-6, 88, 48, 10, 5, DarkBrass)
                + Ellipse(18, 68, 8, 13, White),
            "stick" => Line("M0 -16V122", Darker("#9A6A4E", .4), 15)
                + Line("M0 -16V120", "#B07A54", 9)
                + Circle(0, -24, 17, DarkBrass)
                + Circle(-1, -26, 14, Brass)
                + Circle(-5, -31, 5, Honey.Light),
            "parcel" => Line("M0 0V24", Cream3, 5)
                + Rect(-38, 20, 78, 58, 7, Down("#DDA873", "#B97A48"))
                + Line("M0 20v58M-38 46h78", Cream1, 5)
                + Rect(12, 52, 22, 18, 3, Cream0)
                + Rect(17, 56, 8, 8, 2, Coral.Base)
                + Line("M0 20C-16 4 -24 16 0 20C24 4 18 18 0 20", Cream1, 5),
            "opera" => Line("M0 -6V40", DarkBrass, 7)
                + At(0, -26, 1,
                    Rect(-26, -16, 24, 34, 8, Honey.Base)
                        + Rect(2, -16, 24, 34, 8, Honey.Base)
                        + Rect(-6, -8, 12, 10, 3, DarkBrass)
                        + Ellipse(-14, -16, 12, 6, Sky.Light)
                        + Ellipse(14, -16, 12, 6, Sky.Light)),
            "bell" => Rect(-6, -20, 12, 34, 5, "#B07A54")
                + Shape("M-10 10C-14 34 -20 44 -26 54H26C20 44 14 34 10 10z", Cylinder(Brass))
                + Rect(-29, 50, 58, 9, 4, DarkBrass)
                + Circle(0, 64, 7, DarkBrass),
            "broom" => Rect(-5, -120, 10, 190, 4, Cream4)
                + Shape("M-24 66h48l10 44h-68z", Honey.Base)
                + Line("M-12 70l-5 36M0 70v38M12 70l5 36", Honey.Deep, 4),
            _ => "",
        };
}
