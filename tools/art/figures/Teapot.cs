/*
 * Builds a teapot head in the same coordinates as the other figures, from about -264 under the
 * belly to beyond -460 at the knob. Pot and Lid return layers, while Eyes and Mouth return bare
 * art without ink that shows up only on the pot's dark panel. Both the lid, which overlaps the
 * pot's rim, and the face must therefore be drawn after Pot.
 */
namespace Art;

/// <summary>Tock's head: a teapot with a lamplit face.</summary>
static class Teapot
{
    static string Light => Mint.Light;

    public static Layer Pot(Look look)
    {
        var layer = new Layer();
        layer.Add("M-88 -384C-146 -392 -146 -300 -86 -304L-88 -320C-122 -318 -122 -372 -90 -366z", DarkBrass, "", -3, -3);
        layer.Add("M92 -322C118 -326 112 -372 140 -380L148 -362C132 -352 134 -300 92 -290z", look.Skin, "", -5, -5);
        // The belly comes last to cover the inner ends of handle and spout. The glow's middle, x
        // 17, lies halfway between the eyes at -10 and 44.
        layer.Add("M-92 -340C-96 -400 -62 -430 4 -430C70 -430 104 -400 100 -340C98 -290 70 -264 4 -264C-62 -264 -90 -290 -92 -340z", look.Skin,
            Line("M-70 -376q10 -30 40 -38", Lighter(look.Skin, .65), 9, "opacity='.8'")
            + Rect(-48, -376, 122, 82, 34, Darker(look.Skin, .72)) + Rect(-48, -376, 122, 40, 20, Darker(look.Skin, .6), "opacity='.6'")
            + Ellipse(17, -338, 66, 40, Glow(Mint.Base, .45)) + Circle(-74, -322, 5, DarkBrass) + Circle(84, -392, 5, Darker(look.Skin, .4)),
            -12, -7);
        return layer;
    }

    public static Layer Lid(Look look)
    {
        var layer = new Layer();
        layer.Add("M-10 -446C-16 -472 24 -472 18 -446z", Brass, "", -5, -3);
        layer.Add("M-54 -422C-44 -448 52 -448 62 -422C40 -427 -32 -427 -54 -422z", Lighter(look.Skin, .15), "", -6, -3);
        return layer;
    }

    /// <summary>
    /// Calm, Talk, Grave and Fret share the open eyes of the last arm.
    /// </summary>
    public static string Eyes(Mood mood) => mood switch
    {
        Mood.Happy => Line("M-24 -334q14 -18 28 0M30 -334q14 -18 28 0", Light, 9),
        Mood.Worried => Ellipse(-10, -336, 8, 11, Light) + Ellipse(44, -336, 8, 11, Light) + Line("M-24 -352l22 -9M58 -352l-22 -9", Light, 6)
            + Shape("M136 -354q12 14 8 24q-8 8 -14 -2q-2 -10 6 -22z", Sky.Light),
        Mood.Blink => Line("M-20 -338h20M34 -338h20", Light, 7),
        _ => Ellipse(-10, -340, 9, 15, Light) + Ellipse(44, -340, 9, 15, Light),
    };

    /// <summary>
    /// Blink shares Calm's smile. A curve goes halfway to its control point, so the smile sags by 4
    /// and the grave mouth rises by 2.
    /// </summary>
    public static string Mouth(Mood mood) => mood switch
    {
        Mood.Happy => Shape("M4 -318h26q-3 16 -13 16q-10 0 -13 -16z", Light),
        Mood.Grave => Line("M8 -309q9 -4 18 0", Light, 6),
        Mood.Talk or Mood.Fret => Ellipse(17, -311, 8, 6, Light),
        Mood.Worried => Line("M6 -308q6 -9 12 -3t12 -3", Light, 6),
        _ => Line("M8 -314q9 8 18 0", Light, 6),
    };
}
