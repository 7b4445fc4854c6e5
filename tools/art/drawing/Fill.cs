namespace Art;

/// <summary>Gradients. Each call gives what stands in a fill attribute; the file that uses it gets the definition.</summary>
static class Fill
{
    /// <summary>Goes from the first colour at the top to the second at the bottom.</summary>
    public static string Down(string top, string bottom) => Linear("down", "x2='0' y2='1'", (0, top, 1), (1, bottom, 1));

    public static string Across(string left, string right) => Linear("across", "x2='1' y2='0'", (0, left, 1), (1, right, 1));

    public static string Diagonal(string upperLeft, string lowerRight) =>
        Linear("diagonal", "x2='1' y2='1'", (0, upperLeft, 1), (1, lowerRight, 1));

    /// <summary>A round thing standing upright, lit from the left.</summary>
    public static string Cylinder(string colour) =>
        Linear("round", "x2='1' y2='0'", (0, Darker(colour, .12), 1), (.28, Lighter(colour, .35), 1), (.6, colour, 1), (1, Darker(colour, .34), 1));

    /// <summary>Keeps one colour, and goes from an opacity at the top to another at the bottom.</summary>
    public static string Fade(string colour, double top, double bottom) =>
        Linear("fade", "x2='0' y2='1'", (0, colour, top), (1, colour, bottom));

    public static string FadeAcross(string colour, double left, double right) =>
        Linear("fade-across", "x2='1' y2='0'", (0, colour, left), (1, colour, right));

    public static string Ball(string colour) =>
        Radial("ball", " cx='.38' cy='.32' r='.75'", (0, Lighter(colour, .55), 1), (.45, colour, 1), (1, Darker(colour, .34), 1));

    /// <summary>Soft light that ends in nothing. Never a blur: that would cost a layer each.</summary>
    public static string Glow(string colour, double strength = .8) =>
        Radial("glow", "", (0, colour, strength), (.45, colour, strength * .38), (1, colour, 0));

    /// <summary>The same light from a corner of the box it fills: 0 or 1 for left or right, top or bottom.</summary>
    public static string GlowFrom(string colour, int x, int y) =>
        Radial($"glow-{x}{y}", $" cx='{x}' cy='{y}' r='1'", SoftEnd(colour));

    /// <summary>The same light from one side of the box to the other.</summary>
    public static string GlowFrom(string colour, int x1, int y1, int x2, int y2) =>
        Define($"glow-{x1}{y1}{x2}{y2}", "linearGradient", $" x1='{x1}' y1='{y1}' x2='{x2}' y2='{y2}'", SoftEnd(colour));

    static (double, string, double)[] SoftEnd(string colour) => [(0, colour, .8), (.3, colour, .5), (.65, colour, .14), (1, colour, 0)];

    static string Linear(string kind, string direction, params (double at, string colour, double opacity)[] stops) =>
        Define(kind, $"linearGradient", $" x1='0' y1='0' {direction}", stops);

    static string Radial(string kind, string place, params (double at, string colour, double opacity)[] stops) =>
        Define(kind, "radialGradient", place, stops);

    static string Define(string kind, string element, string attributes, (double at, string colour, double opacity)[] stops)
    {
        var name = kind + string.Concat(stops.Where((_, i) => i == 0 || i == stops.Length - 1)
            .Select(stop => "-" + stop.colour[1..].ToLowerInvariant() + (stop.opacity < 1 ? $"-{stop.opacity * 100:0}" : "")));
        var content = string.Concat(stops.Select(stop =>
            $"<stop offset='{stop.at}' stop-color='{stop.colour}'{(stop.opacity < 1 ? $" stop-opacity='{stop.opacity:0.##}'" : "")}/>"));
        return $"url(#{SvgFile.Define(name, $"<{element} id='{name}'{attributes}>{content}</{element}>")})";
    }
}
