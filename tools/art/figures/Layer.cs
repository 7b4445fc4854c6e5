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
}
