namespace Art;

/// <summary>The few primitives that all art is made of. Each gives a piece of SVG; pieces are joined with +.</summary>
static class Draw
{
    public static string Rect(double x, double y, double width, double height, double radius, string fill, string more = "") =>
        $"<rect x='{x}' y='{y}' width='{width}' height='{height}'{(radius > 0 ? $" rx='{radius}'" : "")} fill='{fill}' {more}/>";

    public static string Circle(double x, double y, double radius, string fill, string more = "") =>
        $"<circle cx='{x}' cy='{y}' r='{radius}' fill='{fill}' {more}/>";

    public static string Ellipse(double x, double y, double radiusX, double radiusY, string fill, string more = "") =>
        $"<ellipse cx='{x}' cy='{y}' rx='{radiusX}' ry='{radiusY}' fill='{fill}' {more}/>";

    public static string Shape(string outline, string fill, string more = "") => $"<path d='{outline}' fill='{fill}' {more}/>";

    /// <summary>A shape without colour, which the group around it gives.</summary>
    public static string Outlined(string outline) => $"<path d='{outline}'/>";

    public static string Line(string course, string colour, double width, string more = "") =>
        $"<path d='{course}' fill='none' stroke='{colour}' stroke-width='{width}' stroke-linecap='round' stroke-linejoin='round' {more}/>";

    public static string At(double x, double y, double scale, string art, double turn = 0, bool mirrored = false) =>
        $"<g transform='translate({x} {y}){(turn == 0 ? "" : $" rotate({turn})")}{(scale == 1 && !mirrored ? "" : $" scale({(mirrored ? -scale : scale)} {scale})")}'>{art}</g>";

    /// <summary>Art turned about a point, in degrees, clockwise.</summary>
    public static string Turned(double degrees, double x, double y, string art) =>
        $"<g transform='rotate({degrees}{(x == 0 && y == 0 ? "" : $" {x} {y}")})'>{art}</g>";

    public static string Styled(string attributes, string art) => $"<g {attributes}>{art}</g>";

    public static string Group(string id, string art, string more = "") => $"<g id='{id}' {more}>{art}</g>";

    /// <summary>A shape with its shadow crescent: in the shade's tone, then itself moved up and left in its own colour, both clipped to it.</summary>
    public static string Shaded(string outline, string colour, double dx = -7, double dy = -5, double shade = .2, string? fill = null)
    {
        var shape = $"<use href='#{SvgFile.DefineShape(outline)}'";
        return Clipped(outline, $"{shape} fill='{Darker(colour, shade)}'/>{shape} transform='translate({dx} {dy})' fill='{fill ?? colour}'/>");
    }

    public static string Clipped(string outline, string art, string more = "") =>
        $"<g clip-path='url(#{SvgFile.DefineClip($"<use href='#{SvgFile.DefineShape(outline)}'/>")})' {more}>{art}</g>";

    public static string RoundBox(double x, double y, double width, double height, double r) =>
        $"M{x + r} {y}h{width - 2 * r}a{r} {r} 0 0 1 {r} {r}v{height - 2 * r}a{r} {r} 0 0 1 -{r} {r}h-{width - 2 * r}a{r} {r} 0 0 1 -{r} -{r}v-{height - 2 * r}a{r} {r} 0 0 1 {r} -{r}z";

    public static string Disc(double radius, double x = 0, double y = 0) =>
        $"M{x - radius} {y}a{radius} {radius} 0 1 1 {2 * radius} 0a{radius} {radius} 0 1 1 {-2 * radius} 0z";

    public static string Star(double outer, double inner, int points = 5, double turn = -90) =>
        "M" + string.Join("L", Enumerable.Range(0, points * 2).Select(i =>
        {
            var angle = (turn + i * 180.0 / points) * Math.PI / 180;
            var radius = i % 2 == 0 ? outer : inner;
            return $"{Math.Cos(angle) * radius:0.#} {Math.Sin(angle) * radius:0.#}";
        })) + "z";

    /// <summary>Art that is there only under a condition.</summary>
    public static string When(bool isThere, string art) => isThere ? art : "";

    /// <summary>Repeats a small shape in many places, as on wallpaper.</summary>
    public static string Scattered(string outline, string fill, double opacity, IEnumerable<(double x, double y)> places) =>
        Styled($"fill='{fill}' opacity='{opacity}'", Each(places, at => $"<use href='#{SvgFile.DefineShape(outline)}' x='{at.x}' y='{at.y}'/>"));

    /// <summary>Draws a piece for each number from 0 to n - 1.</summary>
    public static string Each(int n, Func<int, string> piece) => string.Concat(Enumerable.Range(0, n).Select(piece));

    public static string Each<T>(IEnumerable<T> places, Func<T, string> piece) => string.Concat(places.Select(piece));

    public static string Each<T>(IEnumerable<T> places, Func<T, int, string> piece) => string.Concat(places.Select(piece));
}
