namespace Art;

/// <summary>Everything that is pressed: ink seat, deep lip, a face from light to base, a light band on its upper third.</summary>
static class Keys
{
    public static readonly Dictionary<string, Family> Families = new()
    {
        ["cream"] = Cream, ["honey"] = Honey, ["mint"] = Mint, ["berry"] = Berry, ["leaf"] = Leaf, ["coral"] = Coral,
        ["lagoon"] = Lagoon, ["iris"] = Iris, ["sky"] = Sky, ["steel"] = Steel, ["dusk"] = Dusk,
    };

    public static readonly string[] States = ["up", "down", "off"];

    /// <summary>A key that fills its box to the edge, contour included.</summary>
    public static string Draw(double width, double height, Family colours, string state, double radius, double lip)
    {
        const double seat = 4;
        var (light, face, deep) = state == "off" ? Off : colours;
        double pressed = state == "down" ? lip - 3 : 0, w = width - 2 * seat, faceHeight = height - 2 * seat - lip, band = faceHeight * .36;
        return Rect(0, pressed, width, height - pressed, radius + seat, Ink)
            + Rect(seat, seat + pressed, w, height - 2 * seat - pressed, radius, deep)
            + Rect(seat, seat + pressed, w, faceHeight, radius, Down(light, face))
            + Rect(seat + 6, seat + pressed + 5, w - 12, band, Math.Min(radius - 5, band / 2), White, $"opacity='{(state == "off" ? .07 : .26)}'");
    }
}
