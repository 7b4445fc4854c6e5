using System.Xml.Linq;

namespace Art;

/// <summary>
/// A piece of a figure in two passes: the outlines of all pieces are drawn first, in ink and seven units wider, then their art.
/// So one clean contour surrounds the figure in any pose.
/// </summary>
class Layer(string outline = "", string art = "")
{
    public const double Contour = 7;

    public string Outline = outline, Art = art;

    public void Add(string shape, string colour, string details = "", double dx = -9, double dy = -6)
    {
        Outline += Outlined(shape);
        Art += Shaded(shape, colour, dx, dy, .2) + details;
    }

    public string OutlineInInk =>
        Outline == "" ? "" : Styled($"fill='{Ink}' stroke='{Ink}' stroke-width='{2 * Contour}' stroke-linejoin='round' stroke-linecap='round'", Outline);

    /// <summary>The outline of finished art. What is clipped lies inside it, and light has none.</summary>
    public static string Around(string art, double width = Contour) => string.Concat(XElement.Parse($"<g>{art}</g>").Elements().Select(piece => Around(piece, width)));

    static string Around(XElement piece, double width)
    {
        string Value(string name) => piece.Attribute(name)?.Value ?? "";
        string Kept(params string[] names) => string.Concat(names.Where(name => Value(name) != "").Select(name => $" {name}='{Value(name)}'"));
        if (Value("clip-path") != "" || Value("opacity") != "" || Value("fill").StartsWith("url(#glow"))
            return "";
        if (piece.Name == "g")
            return $"<g{Kept("transform")}>{string.Concat(piece.Elements().Select(inner => Around(inner, width)))}</g>";
        var line = Value("stroke-width") == "" ? 0 : double.Parse(Value("stroke-width"));
        return $"<{piece.Name}{Kept("d", "x", "y", "width", "height", "cx", "cy", "r", "rx", "ry", "transform")}{(Value("fill") == "none" ? " fill='none'" : "")} stroke-width='{line + 2 * width}'/>";
    }

    public static string InInk(string outline) => Styled($"fill='{Ink}' stroke='{Ink}' stroke-linejoin='round' stroke-linecap='round'", outline);
}
