/*
 * Draws a goose from layers of ink and art, either whole or as pieces with their joints. Draw
 * paints the ink of its four layers before their art, so that one contour runs round them all, and
 * puts the wing last to cover the root of the neck. Pieces hands out the same layers with a point
 * for each, and the head in two poses. The shapes keep the whole figure's coordinates, so those
 * points do not shift them.
 */
namespace Art;

/// <summary>Hob's goose. She minds the cart, and minds most other things as well. Her feet stand at y 0; she is about 250 high.</summary>
static class Goose
{
    /// <summary>
    /// Hides the shared White inside this class, so the glint in the eye has to ask for
    /// Palette.White by name.
    /// </summary>
    const string White = "#FBF6EC";
    /// <summary>The joint between neck and body.</summary>
    public const double NeckX = 34, NeckY = -96;

    public static IEnumerable<(string name, double x, double y, Layer layer)> Pieces()
    {
        yield return ("feet", 0, 0, Feet);
        yield return ("body", 0, -40, Body);
        yield return ("wing", 30, -96, Wing);
        yield return ("head", NeckX, NeckY, Head(honking: false));
        yield return ("head-honk", NeckX, NeckY, Head(honking: true));
    }

    public static string Draw(bool honking = false)
    {
        Layer[] layers = [Feet, Body, Head(honking), Wing];
        return Each(layers, layer => layer.OutlineInInk) + Each(layers, layer => layer.Art);
    }

    /// <summary>
    /// The legs are open strokes, so their ink has no fill and a width of its own: 9 + 2 * 7 = 23.
    /// </summary>
    static Layer Feet => new($"<path fill='none' stroke-width='{9 + 2 * Layer.Contour}' d='M-26 -38V-8M14 -38V-8'/>" + Outlined("M-36 0L-26 -12L2 0zM4 0L14 -12L42 0z"),
        Line("M-26 -38V-8M14 -38V-8", DarkBrass, 9) + Shape("M-36 0L-26 -12L2 0zM4 0L14 -12L42 0z", Brass));

    static Layer Body
    {
        get
        {
            var layer = new Layer();
            layer.Add("M-92 -96C-112 -120 -118 -140 -112 -150C-96 -138 -76 -134 -56 -134C-10 -142 40 -136 58 -104C74 -66 40 -34 -8 -34C-60 -34 -88 -64 -92 -96z", White, "", -6, -10);
            return layer;
        }
    }

    static Layer Wing => new("", Shaded("M-84 -106C-40 -130 20 -124 34 -96C20 -64 -40 -56 -72 -72C-64 -80 -82 -92 -84 -106z", White, -5, -6)
        + Line("M-58 -80C-30 -70 4 -76 22 -92M-62 -92C-36 -86 -4 -90 14 -104", Plum3, 5, "opacity='.7'"));

    static Layer Head(bool honking)
    {
        // The skull's centre. Bill, brow and eye are reckoned from it, but neck and scarf are
        // written out for each pose and must be moved by hand. The neck starts at NeckX, NeckY and
        // ends about 18 from this centre, inside the radius of 27.
        double x = honking ? 92 : 60, y = honking ? -226 : -230;
        string neck = honking ? "M34 -96C70 -130 58 -176 78 -214" : "M34 -96C66 -130 34 -176 48 -216";
        string bill = honking
            ? $"M{x + 18} {y - 14}L{x + 66} {y - 26}L{x + 58} {y - 8}L{x + 26} {y}L{x + 58} {y + 8}L{x + 52} {y + 20}L{x + 14} {y + 12}z"
            : $"M{x + 18} {y - 12}C{x + 40} {y - 12} {x + 64} {y - 4} {x + 62} {y + 4}C{x + 58} {y + 12} {x + 34} {y + 12} {x + 14} {y + 10}z";
        string scarf = honking
            ? "M48 -152C64 -142 84 -146 92 -158L94 -140C80 -126 58 -128 46 -136zM50 -134l-10 30l24 -10z"
            : "M26 -148C42 -138 62 -142 70 -154L72 -136C58 -122 36 -124 24 -132zM28 -130l-10 30l24 -10z";
        return new($"<path fill='none' stroke-width='{36 + 2 * Layer.Contour}' d='{neck}'/><circle cx='{x}' cy='{y}' r='27'/>" + Outlined(bill),
            Line(neck, Darker(White, .15), 36) + Line(neck, White, 27, "transform='translate(-4 -2)'") + Shape(bill, Brass)
            + (honking ? Shape($"M{x + 26} {y}L{x + 50} {y - 6}L{x + 50} {y + 6}z", Coral.Deep) : Line($"M{x + 18} {y + 1}H{x + 56}", DarkBrass, 4))
            + Circle(x, y, 27, Darker(White, .12)) + Circle(x - 3, y - 2, 24, White) + Circle(x + 6, y - 4, 5.5, Ink) + Circle(x + 8, y - 6, 2, Palette.White)
            + Line($"M{x - 8} {y - 20}L{x + 18} {y - 9}", Ink, 6) + Shape(scarf, Coral.Base));
    }
}
