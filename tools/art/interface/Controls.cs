/*
 * Describes the interface's sprites as records of name, size, SVG markup and stretch border, and
 * collects them in one sequence. The groups hold the entries; the methods at the end build the
 * shapes that several entries share, such as raised faces, plates and soft edges. Coordinates
 * start at the upper left corner of the sprite's box. An entry's size, its art and its border
 * depend on one another: corners, screws and other details have to lie within the border, or
 * stretching distorts them.
 */
namespace Art;

/// <summary>A sprite of the interface. The border tells what stays unstretched: left, bottom, right, top.</summary>
record Sprite(string Name, double Width, double Height, string Art, string Border = "");

/// <summary>
/// Bars, rings, panels, plates and small controls. Each fills its box to the edge, contour included, so that a
/// node's size is what one sees. Things that an event or a state tints are white.
/// </summary>
static class Controls
{
    /// <summary>
    /// The groups are private, so a new one gets out only when it is spread here. The bubble's
    /// tails are missing from the line because Surfaces already contains them. Nothing is kept:
    /// every read builds all the markup again, so a caller that needs the sprites more than once
    /// should hold on to the result.
    /// </summary>
    public static IEnumerable<Sprite> All => [.. Surfaces, .. Plates, .. Bars, .. Rings, .. Small, .. Chapters, .. Outings, .. Light];

    // ---- panels, cards, frames. What always has the same size is drawn in that size: plain pictures are the quickest.

    static IEnumerable<Sprite> Surfaces =>
    [
        // Ten units of shadow lie below the contour.
        new("panel", 160, 180, Raised(160, 170, 48, 6, 12, Down(Cream0, Cream1), Cream3, shadow: 10), "60 76 60 60"),
        new("panel-dark", 160, 180, Raised(160, 170, 48, 6, 10, Down(Plum7, Plum9), "#1B1230", shadow: 10) + Rect(50, 9, 60, 4, 2, Plum5), "60 76 60 60"),
        new("panel-row", 64, 64, Rect(0, 0, 64, 64, 24, "#F6E2BF"), "28 28 28 28"),
        new("panel-row-light", 64, 64, Rect(0, 0, 64, 64, 24, "#FAEBCF"), "28 28 28 28"),
        new("panel-row-dark", 64, 64, Rect(0, 0, 64, 64, 24, Ink, "opacity='.55'"), "28 28 28 28"),
        new("card", 100, 112, Raised(100, 112, 30, 5, 9, Down(Cream0, Cream1), Cream3), "40 50 40 40"),
        new("sign", 64, 72, Raised(64, 72, 17, 5, 7, Down(Cream0, Cream1), Cream3), "24 32 24 24"),
        new("prize", 84, 92, Raised(84, 92, 24, 5, 7, Down("#F1ECF7", "#BFB4D2"), Steel.Deep), "32 38 32 32"),
        new("card-honey", 100, 112, Raised(100, 112, 30, 5, 9, Down(Honey.Light, Honey.Base), Honey.Deep), "40 50 40 40"),
        new("card-coral", 100, 112, Raised(100, 112, 30, 5, 9, Down("#FF9F78", "#E8598F"), Berry.Deep), "40 50 40 40"),
        new("card-peach", 100, 112, Raised(100, 112, 30, 5, 3, Down("#FFD3BC", Coral.Light), Coral.Base), "40 50 40 40"),
        new("card-butter", 100, 112, Raised(100, 112, 30, 5, 3, Down("#FFEBAE", Honey.Light), Honey.Base), "40 50 40 40"),
        new("medallion", 264, 264, Circle(132, 132, 132, Ink) + Circle(132, 132, 126, Down(Honey.Light, Brass)) + Circle(132, 132, 110, Down(Cream0, Cream2))),
        new("card-plain", 100, 112, Raised(100, 112, 30, 5, 9, Down("#E6DFF0", "#CFC5E2"), Steel.Base), "40 50 40 40"),
        new("card-locked", 100, 112, Raised(100, 112, 30, 5, 9, Down("#8D80AE", "#6A5C90"), "#43356A"), "40 50 40 40"),
        new("card-asleep", 100, 112, Raised(100, 112, 30, 5, 0, Down(Plum8, Plum9), Plum9), "40 50 40 40"),
        new("job", 356, 160, Raised(356, 160, 26, 4, 8, Down(Cream0, Cream1), Cream3), "36 46 36 36"),
        new("job-ready", 356, 160, Raised(356, 160, 26, 4, 8, Down(Honey.Light, Honey.Base), Honey.Deep), "36 46 36 36"),
        // Frames as large as they are shown: stretching their empty middle would cost more than all the rest of a room.
        new("room-frame", 468, 580, RoomFrame(580)), new("room-frame-area", 468, 412, RoomFrame(412)),
        new("console", 450, 172, $"<path d='M0 0H450V148A24 24 0 0 1 426 172H24A24 24 0 0 1 0 148z' fill='{Down("#4A3A70", Plum9)}'/>" + Rect(0, 0, 450, 4, 0, Plum5)
            + Circle(14, 158, 4, Plum5) + Circle(436, 158, 4, Plum5), "30 30 30 30"),
        new("picture-frame", 96, 96, Hollow(0, 0, 96, 96, 30, 6, Ink), "36 36 36 36"),
        new("mask-card", 80, 80, Rect(0, 0, 80, 80, 26, White), "30 30 30 30"),
        new("mask-panel", 100, 100, Rect(0, 0, 100, 100, 40, White), "44 44 44 44"),
        new("mask-disc", 96, 96, Circle(48, 48, 48, White)),
        new("footer", 1080, 154, $"<path d='M0 154V24Q0 0 24 0H1056Q1080 0 1080 24V154z' fill='{Ink}'/><path d='M0 154V30Q0 6 24 6H1056Q1080 6 1080 30V154z' fill='{Down(Plum7, Plum9)}'/>"
            + Rect(24, 10, 1032, 4, 2, Plum5), "30 20 30 34"),
        new("bubble", 120, 120, Rect(0, 0, 120, 120, 58, Ink) + Rect(8, 8, 104, 104, 50, Cream0), "58 58 58 58"),
        .. Tails,
        new("board", 160, 160, Rect(0, 0, 160, 160, 48, Ink) + Rect(8, 8, 144, 144, 40, Down("#C98A5A", "#8F5A3C")) + Rect(34, 34, 92, 92, 24, Ink) + Rect(40, 40, 80, 80, 19, Down("#D9A873", "#B98252")), "64 64 64 64"),
        new("slip", 64, 64, Rect(6, 8, 58, 56, 12, Ink, "opacity='.28'") + Rect(0, 0, 58, 56, 12, Down(Cream0, Cream1)), "16 24 22 16"),
        new("slip-honey", 64, 64, Rect(6, 8, 58, 56, 12, Ink, "opacity='.28'") + Rect(0, 0, 58, 56, 12, Down("#FFF6DC", "#FFE3A8")), "16 24 22 16"),
    ];

    /// <summary>The bubble's contour runs on round its tail. Their upper 14 units lie over its edge, and the longer ones reach down to short people.</summary>
    static IEnumerable<Sprite> Tails =>
        new[] { ("", 116), ("-long", 166), ("-longest", 216), ("-far", 316), ("-farthest", 416), ("-deep", 616) }.Select(tail =>
        {
            // The first part is appended to bubble-tail, so the empty one gives the plain name and
            // -deep gives bubble-tail-deep. Only the height differs, from 116 to 616; the width
            // stays 96, and with it the opening that has to fit the bubble.
            var (name, height) = tail;
            // An open V: down from the left, round the tip and up to the right. The tip stays 10
            // above the lower edge because half of the 16 wide stroke lies outside the course. In
            // the shortest tail it is at 48,106 in a box that ends at 116.
            string course = $"M11 6L48 {height - 10}L85 6";
            // The bubble's contour is 8 thick and the tail overlaps it by 14, so that contour
            // begins at y 6 of the tail. The clip therefore lets no ink above 6, while the cream
            // starts at 0 and opens the bubble's edge between x 11 and 85. The cream also covers
            // the inner half of the stroke, which leaves 8 outside, as thick as the bubble's own
            // contour. A change to the bubble's contour has to be followed here.
            return new Sprite("bubble-tail" + name, 96, height, Clipped($"M0 6H96V{height}H0z", Line(course, Ink, 16)) + Shape($"M11 0H85V6L48 {height - 10}L11 6z", Cream0));
        });

    // ---- plates that carry a number or a word

    static IEnumerable<Sprite> Plates =>
    [
        new("capsule", 328, 68, Rect(0, 0, 328, 68, 34, Ink) + Rect(4, 4, 320, 60, 30, Down(Plum7, Plum8)) + Rect(24, 8, 264, 10, 5, White, "opacity='.1'"), "40 33 40 33"),
        new("pill-ink", 64, 44, Rect(0, 0, 64, 44, 22, Ink, "opacity='.86'"), "24 21 24 21"),
        new("pill-plum", 64, 38, Rect(0, 0, 64, 38, 19, Ink) + Rect(3, 3, 58, 32, 16, Plum8), "22 18 22 18"),
        new("pill-honey", 64, 38, Rect(0, 0, 64, 38, 19, Ink) + Rect(3, 3, 58, 32, 16, Honey.Light), "22 18 22 18"),
        new("pill-cream", 64, 44, Rect(0, 0, 64, 44, 22, Ink) + Rect(4, 4, 56, 36, 18, Cream0), "24 21 24 21"),
        new("pill-leaf", 80, 70, Rect(0, 0, 80, 70, 35, Leaf.Base) + Rect(5, 5, 70, 60, 30, Leaf.Light), "37 34 37 34"),
        new("plate-ink", 64, 58, Rect(0, 0, 64, 58, 16, Ink), "20 20 20 20"),
        new("plate-honey", 80, 92, Plate(Honey), "32 32 32 32"),
        new("plate-coral", 80, 92, Plate(new("#FFD9C8", "#F9B59B", Coral.Deep)), "32 32 32 32"),
        new("plate-lagoon", 80, 92, Plate(new(Lagoon.Light, "#6CCBDC", Lagoon.Deep)), "32 32 32 32"),
        new("plate-steel", 80, 92, Plate(Steel), "32 32 32 32"),
        new("plate-mint", 80, 92, Plate(Mint), "32 32 32 32"),
        new("plate-berry", 80, 92, Plate(Berry), "32 32 32 32"),
        new("plate-leaf", 80, 92, Plate(Leaf), "32 32 32 32"),
        new("plate-sky", 80, 92, Plate(Sky), "32 32 32 32"),
        new("plate-iris", 80, 92, Plate(Iris), "32 32 32 32"),
        new("plate-brass", 220, 180, BrassPlate(220, 180), "84 76 84 76"),
        // An empty rim keeps its edges smooth when it hangs askew.
        new("sticker", 84, 68, Rect(2, 2, 80, 64, 28, Ink) + Rect(8, 8, 68, 52, 22, Down(Honey.Light, Honey.Base)), "36 32 36 32"),
        new("sticker-white", 84, 68, Rect(2, 2, 80, 64, 28, Ink) + Rect(8, 8, 68, 52, 22, Down(White, "#E4E4E4")), "36 32 36 32"),
        new("burst", 128, 128, At(64, 64, 1, Shape(Star(57, 46, 18), Cream0, $"stroke='{Ink}' stroke-width='6' stroke-linejoin='round'"))),
        new("badge-coral", 50, 50, Badge(Coral)),
        new("badge-leaf", 50, 50, Badge(Leaf)),
        new("disc-honey", 54, 54, Circle(27, 27, 27, Ink) + Circle(27, 27, 23, Honey.Base)),
        new("disc-cream", 66, 66, Circle(33, 33, 33, Ink) + Circle(33, 33, 28, Cream0)),
        new("disc-face", 96, 96, Circle(48, 48, 48, Ink) + Circle(48, 48, 43, Down(Sky.Light, Sky.Base))),
        new("disc-shade", 62, 62, Circle(31, 31, 31, Ink, "opacity='.14'")),
    ];

    // ---- bars, and what is moved along a line

    static IEnumerable<Sprite> Bars =>
    [
        new("bar", 64, 34, Rect(0, 0, 64, 34, 17, Ink) + Rect(3, 3, 58, 28, 14, Plum8), "20 16 20 16"),
        .. new (string, Family)[] { ("coral", Coral), ("sky", Sky), ("leaf", Leaf), ("honey", Honey), ("mint", Mint), ("iris", Iris) }.Select(f => new Sprite("bar-" + f.Item1, 56, 28, BarFill(Down(f.Item2.Light, f.Item2.Base)), "18 13 18 13")),
        new("bar-white", 56, 28, BarFill(Down(White, "#E4E4E4")), "18 13 18 13"),
        new("slider", 64, 26, Rect(0, 0, 64, 26, 13, Ink) + Rect(4, 4, 56, 18, 9, Plum7), "16 12 16 12"),
        new("slider-fill", 40, 18, Rect(0, 0, 40, 18, 9, Down(Leaf.Light, Leaf.Base)), "12 8 12 8"),
        new("slider-knob", 60, 64, Circle(30, 33, 30, Ink) + Circle(30, 33, 25, Cream4) + Circle(30, 29, 25, Down(Cream0, Cream2)) + Ellipse(30, 17, 14, 6, White, "opacity='.7'")),
        new("scroll", 16, 48, Rect(0, 0, 16, 48, 8, Ink, "opacity='.3'"), "7 12 7 12"),
        new("scroll-thumb", 16, 48, Rect(0, 0, 16, 48, 8, Plum5), "7 12 7 12"),
        new("field", 72, 72, Rect(0, 0, 72, 72, 22, Ink) + Rect(5, 5, 62, 62, 17, Cream3) + Rect(5, 11, 62, 56, 17, Cream0), "26 26 26 26"),
        new("field-active", 72, 72, Rect(0, 0, 72, 72, 22, Ink) + Rect(4, 4, 64, 64, 18, Sky.Base) + Rect(9, 9, 54, 54, 14, Cream0), "26 26 26 26"),
    ];

    // ---- the production ring, piece by piece: track, arc, core

    static IEnumerable<Sprite> Rings =>
    [
        new("ring", 134, 134, At(67, 67, 1, Circle(0, 0, 67, Ink) + Circle(0, 0, 63, Plum8) + Circle(0, 0, 54, "none", $"stroke='{Plum7}' stroke-width='15'"))),
        // The arc and the shine are shown as radial fills; the arc is tinted.
        new("ring-arc", 123, 123, At(61.5, 61.5, 1, Circle(0, 0, 54, "none", $"stroke='{White}' stroke-width='15'"))),
        new("ring-shine", 113, 113, At(56.5, 56.5, 1, Circle(0, 0, 54, "none", $"stroke='{White}' stroke-width='5' opacity='.5'"))),
        new("ring-core", 84, 84, Circle(42, 42, 41, Down(Plum7, Plum8))),
        new("ring-core-ready", 84, 84, Circle(42, 42, 41, Down(Honey.Light, Honey.Base)) + Ellipse(42, 18, 26, 9, White, "opacity='.5'")),
    ];

    // ---- small controls and signs

    static IEnumerable<Sprite> Small =>
    [
        .. Keys.States.Select(state => new Sprite("close-" + state, 92, 92, Keys.Draw(92, 92, Coral, state, 26, 9) + At(4, state == "down" ? 10 : 4, 1, Line("M27 25L57 55M57 25L27 55", Ink, 13)))),
        .. Keys.States.Select(state => new Sprite("next-" + state, 148, 136, Keys.Draw(148, 136, Honey, state, 44, 12) + At(4, state == "down" ? 13 : 4, 1, Shape("M50 32L98 58L50 84z", Ink, $"stroke='{Ink}' stroke-width='8' stroke-linejoin='round'")))),
        new("check-off", 64, 64, Rect(0, 0, 64, 64, 20, Ink) + Rect(5, 5, 54, 54, 15, Cream3) + Rect(5, 10, 54, 49, 15, Cream0)),
        new("check-on", 64, 64, Rect(0, 0, 64, 64, 20, Ink) + Rect(5, 5, 54, 54, 15, Down(Leaf.Light, Leaf.Base)) + Line("M18 33L28 44L47 20", Ink, 9)),
        new("switch-off", 98, 56, Rect(0, 0, 98, 56, 28, Ink) + Rect(5, 5, 88, 46, 23, Plum5) + Circle(29, 28, 20, Cream0)),
        new("switch-on", 98, 56, Rect(0, 0, 98, 56, 28, Ink) + Rect(5, 5, 88, 46, 23, Leaf.Base) + Circle(69, 28, 20, Cream0)),
        new("tick", 60, 60, At(30, 30, 1, Circle(0, 0, 30, Ink) + Circle(0, 0, 25, Down(Leaf.Light, Leaf.Base)) + Line("M-10.5 1L-2.5 9L11.5 -8.5", Ink, 7.5))),
        new("cross", 60, 60, At(30, 30, 1, Circle(0, 0, 30, Ink) + Circle(0, 0, 25, Down(Coral.Light, Coral.Base)) + Line("M-8.5 -8.5L8.5 8.5M8.5 -8.5L-8.5 8.5", Ink, 7.5))),
        new("arrow-right", 24, 32, Shape("M4 4L20 16L4 28z", Plum5, $"stroke='{Plum5}' stroke-width='4' stroke-linejoin='round'")),
        new("arrow-up", 52, 34, Shape("M26 4L48 30H4z", Ink, $"stroke='{Ink}' stroke-width='4' stroke-linejoin='round'")),
        new("arrow-down", 52, 34, Shape("M26 30L48 4H4z", Ink, $"stroke='{Ink}' stroke-width='4' stroke-linejoin='round'")),
        new("plus", 44, 44, Line("M22 10V34M10 22H34", Ink, 9)),
        new("divider", 3, 54, Rect(0, 0, 3, 54, 1.5, Ink, "opacity='.35'")),
        new("pip-on", 34, 34, At(17, 18, 34 / 96.0, Icons.Draw("star"))),
        new("pip-off", 34, 34, At(17, 17, 1, Shape(Star(12.5, 6), Plum5))),
        new("crown", 150, 70, At(75, 58, 1, Crown)),
    ];

    // ---- the chapter's way, and its markers

    static IEnumerable<Sprite> Chapters =>
    [
        new("chapter-bar", 120, 150, Rect(0, 0, 120, 150, 34, Ink) + Rect(5, 5, 110, 138, 30, Down(Plum7, Plum9)) + Rect(32, 9, 56, 4, 2, Plum5), "44 48 44 44"),
        new("marker-todo", 24, 24, Circle(12, 12, 12, Ink) + Circle(12, 12, 8, Plum7)),
        new("marker-done", 24, 24, Circle(12, 12, 12, Ink) + Circle(12, 12, 9.6, Down(Leaf.Light, Leaf.Base))),
        new("marker-tick", 24, 24, Line("M8 12l3.2 3.5l5.2 -6.7", Ink, 2.9)),
        new("marker-story", 32, 32, Circle(16, 16, 16, Ink) + Circle(16, 16, 13, Honey.Base) + Circle(16, 16, 8.5, Ink)),
        new("chapter-line", 64, 34, Rect(0, 0, 64, 34, 17, Ink), "20 16 20 16"),
        new("dot-todo", 14, 14, Circle(7, 7, 6.5, Plum7)),
        new("dot-done", 18, 18, Circle(9, 9, 8.5, Down(Leaf.Light, Leaf.Base))),
        new("dot-story", 28, 28, Circle(14, 14, 12, "none", $"stroke='{Honey.Base}' stroke-width='4'")),
    ];

    // ---- outings: the way to the next pennant, and the noticeboard's pins and medals

    static IEnumerable<Sprite> Outings =>
    [
        new("pennant-track", 120, 144, Rect(0, 0, 120, 144, 37, Ink) + Rect(5, 5, 110, 132, 32, Down("#D0D0D0", "#787878")) + Rect(34, 9, 52, 4, 2, White), "44 46 44 44"),
        new("pennant", 72, 62, Pennant(Down(White, "#E6E6E6"))),
        new("rope", 1000, 48, Line("M4 5Q500 80 996 5", Ink, 8) + Line("M4 5Q500 80 996 5", Cream3, 4)),
        new("pennant-tick", 28, 28, Line("M4 15l8 8l12 -17", Ink, 6)),
        new("pennant-fill", 504, 30, Rect(0, 0, 504, 30, 15, Down(White, "#D8D8D8"))),
        new("pin-coral", 30, 32, Pin(Coral.Base)),
        new("pin-sky", 30, 32, Pin("#4E8BFF")),
        new("medal-1", 96, 116, Medal(Honey.Base)),
        new("medal-2", 96, 116, Medal(Steel.Light)),
        new("medal-3", 96, 116, Medal(Copper)),
    ];

    // ---- light and shadow: sprites of their own, so that they can breathe. White ones are tinted.

    static IEnumerable<Sprite> Light =>
    [
        new("glow", 256, 256, Circle(128, 128, 128, Glow(White, 1))),
        new("glow-honey", 256, 256, Circle(128, 128, 128, Glow(Honey.Light, .9))),
        new("glow-lagoon", 256, 256, Circle(128, 128, 128, Glow(Lagoon.Light, .9))),
        new("glow-key", 160, 144, SoftEdge(160, 144, 60, Honey.Light), "62 62 62 62"),
        new("shadow", 200, 50, Ellipse(100, 25, 100, 25, Glow(Ink, .85))),
        new("shadow-box", 120, 120, SoftEdge(120, 120, 46, Ink), "48 48 48 48"),
        new("rays", 600, 600, At(300, 300, 1, Each(12, i => Shape("M0 0L-39 -300L39 -300z", Fade(White, 0, 1), $"transform='rotate({i * 30 + 5})'")))),
        new("fade-top", 1080, 300, Rect(0, 0, 1080, 300, 0, Fade("#150D26", .96, 0))),
        new("fade-bottom", 1080, 220, Rect(0, 0, 1080, 220, 0, Fade("#150D26", 0, .9))),
        new("spark", 48, 48, At(24, 24, 1, Shape("M0 -23C3 -6 6 -3 23 0C6 3 3 6 0 23C-3 6 -6 3 -23 0C-6 -3 -3 -6 0 -23z", White))),
        new("dot", 24, 24, Circle(12, 12, 12, White)),
        new("scrap", 28, 14, Rect(0, 0, 28, 14, 4, White)),
        new("puff", 96, 96, Circle(48, 48, 48, Glow(White, .7))),
    ];

    // ---- how they are made

    /// <summary>A face that stands out of the screen: contour, lip, and if asked a shadow that lies below the box.</summary>
    static string Raised(double width, double height, double radius, double contour, double lip, string face, string side, double shadow = 0) =>
        When(shadow > 0, Rect(0, 12, width, height - 12 + shadow, radius + contour, Ink, "opacity='.45'"))
        + Rect(0, 0, width, height, radius + contour, Ink)
        + Rect(contour, contour, width - 2 * contour, height - 2 * contour, radius, side)
        + Rect(contour, contour, width - 2 * contour, height - 2 * contour - lip, radius, face);

    /// <summary>
    /// A stroke lies half on either side of its path, so the rectangle is drawn half a thickness
    /// further in and the outer edge meets the box exactly. For picture-frame, 96 wide and 6 thick,
    /// that gives a rectangle at 3,3 with a side of 90 and a radius of 27, which inks 0 to 6. The
    /// middle stays open. The radius must be at least half the thickness and the box larger than
    /// the thickness, or negative values result. What more adds must not repeat an attribute that
    /// is already set.
    /// </summary>
    static string Hollow(double x, double y, double width, double height, double radius, double thickness, string colour, string more = "") =>
        $"<rect x='{x + thickness / 2}' y='{y + thickness / 2}' width='{width - thickness}' height='{height - thickness}' rx='{radius - thickness / 2}' fill='none' stroke='{colour}' stroke-width='{thickness}' {more}/>";

    /// <summary>
    /// Three rims lie one inside the other without a gap: ink from 0 to 4, a hull gradient from 4
    /// to 8, and a dark line from 8 to 11. Each starts where the last one ends and loses that inset
    /// on both sides, hence 460 and 452 in width, and 8 and 16 off the height. Only the height is
    /// free. Its two users, 580 and 412, name no border, as they are shown in the size drawn here.
    /// </summary>
    static string RoomFrame(double height) =>
        Hollow(0, 0, 468, height, 34, 4, Ink) + Hollow(4, 4, 460, height - 8, 31, 4, Down(Hull3, Hull7)) + Hollow(8, 8, 452, height - 16, 28, 3, Hull9);

    /// <summary>
    /// The face is inset by 4 all round and its radius is 4 smaller, 24 instead of 28, so that the
    /// contour is equally thick in the corners. Only Light and Base are used; families made on the
    /// spot for coral and lagoon give a Deep that does not show. The border of 32 in the entries
    /// takes in the whole corner.
    /// </summary>
    static string Plate(Family colours) => Rect(0, 0, 80, 92, 28, Ink) + Rect(4, 4, 72, 84, 24, Down(colours.Light, colours.Base));

    /// <summary>
    /// It has no contour, because the bar brings one: its hollow is 28 high, just like this fill.
    /// The gloss runs from 9 to 47, and the border of 18 leaves only 18 to 38 to be stretched. Both
    /// rounded ends of the gloss therefore keep their shape however long the bar becomes.
    /// </summary>
    static string BarFill(string face) => Rect(0, 0, 56, 28, 14, face) + Rect(9, 4.5, 38, 5.6, 2.8, White, "opacity='.55'");

    /// <summary>
    /// The upper disc is 2 smaller in radius and sits 2 higher than the one below. At the top both
    /// begin at y 4, while at the foot they end at 42 and 46, so the plain base colour shows as a
    /// lip 4 deep that thins out upwards.
    /// </summary>
    static string Badge(Family colours) => Circle(25, 25, 25, Ink) + Circle(25, 25, 21, colours.Base) + Circle(25, 23, 19, Down(colours.Light, colours.Base));

    /// <summary>
    /// The 10 wide stroke reaches 5 beyond the triangle, and the face painted over it hides the
    /// inner half. Together they cover about 1 to 71 across and 1 to 61 down, which just fits the
    /// box of 72 by 62. A thicker contour would be cut off.
    /// </summary>
    static string Pennant(string face) =>
        Shape("M6 6H66L36 56z", Ink, $"stroke='{Ink}' stroke-width='10' stroke-linejoin='round'") + Shape("M6 6H66L36 56z", face);

    /// <summary>
    /// The shadow lies 2 to the right of the head and 5 below it, which makes the pin stand off the
    /// board. It ends at 28 across and 31 down, and so sets the size of the 30 by 32 box. The white
    /// spot sits up and to the left, opposite the shadow.
    /// </summary>
    static string Pin(string colour) => Circle(16, 19, 12, Ink, "opacity='.35'") + Circle(14, 14, 13, Ink) + Circle(14, 14, 9, colour) + Circle(11, 11, 3, White);

    /// <summary>
    /// The ribbons come first and the star covers their upper ends: these start about 25 from the
    /// centre, well within the star's inner radius of 38. The centre lies at 48,50, not in the
    /// middle of the box, because the ribbons hang down to 50 + 64 = 114 of 116. Sideways the star
    /// takes 44 plus half its contour, 46.5 of the 48 there are.
    /// </summary>
    static string Medal(string colour) => At(48, 50, 1,
        Shape("M-18 18l-12 40l18 -8l8 14l10 -36zM18 18l12 40l-18 -8l-8 14l-10 -36z", Coral.Base) + Shape(Star(44, 38, 14), colour, $"stroke='{Ink}' stroke-width='5' stroke-linejoin='round'"));

    /// <summary>
    /// The middle of the base is at 0,0, so whoever places it gives the point on which it rests.
    /// With its contour it spans 69 to either side and 51 upwards, which the crown sprite holds by
    /// setting that point at 75,58 in a box of 150 by 70.
    /// </summary>
    public static string Crown =>
        Shape("M-54 0L-66 -36L-34 -20L0 -48L34 -20L66 -36L54 0z", Down(Honey.Light, Honey.Base), $"stroke='{Ink}' stroke-width='6' stroke-linejoin='round'") + Circle(0, -18, 7, Berry.Base);

    /// <summary>A box whose light (or shade) runs out over its edge: the middle, four sides, four quarter rounds.</summary>
    static string SoftEdge(double width, double height, double soft, string colour)
    {
        // The box is cut into nine parts: right and bottom are where the far edges begin, w and h
        // the size of the solid middle. For glow-key, 160 by 144 with 60 of softness, that gives
        // 100, 84, 40 and 24. Both sides must be longer than twice the softness, or the middle
        // gets a negative size. The entries set a border 2 wider than the softness, so that only
        // the even part is stretched.
        double right = width - soft, bottom = height - soft, w = width - 2 * soft, h = height - 2 * soft;
        // The two whole numbers pick a corner of this little square, 0 for left or top and 1 for
        // right or bottom. It has to be the corner that touches the middle, as the light starts
        // there: the upper left square takes 1,1, its lower right corner.
        string Corner(double x, double y, int cx, int cy) => Rect(x, y, soft, soft, 0, GlowFrom(colour, cx, cy));
        // Here the light runs straight, from the first point to the second, both counted as 0 or 1
        // within the strip. The first lies on the edge towards the middle. The upper strip goes
        // from 0,1 to 0,0, from its foot to its top; exchanging the points would put the light on
        // the outside.
        string Side(double x, double y, double sideWidth, double sideHeight, int x1, int y1, int x2, int y2) =>
            Rect(x, y, sideWidth, sideHeight, 0, GlowFrom(colour, x1, y1, x2, y2));
        // The nine parts touch but do not overlap, since translucent layers would show a seam
        // where they lie double. In glow-key the upper strip fills x 60 to 100, exactly between
        // its two corners. The middle gets its strength here, the other eight from GlowFrom, so
        // look at both before changing either.
        return Rect(soft, soft, w, h, 0, colour, "opacity='.8'")
            + Corner(0, 0, 1, 1) + Corner(right, 0, 0, 1) + Corner(0, bottom, 1, 0) + Corner(right, bottom, 0, 0)
            + Side(soft, 0, w, soft, 0, 1, 0, 0) + Side(soft, bottom, w, soft, 0, 0, 0, 1)
            + Side(0, soft, soft, h, 1, 0, 0, 0) + Side(right, soft, soft, h, 0, 0, 1, 0);
    }

    /// <summary>The ship's name stands on one of these; it is also the game's emblem.</summary>
    static string BrassPlate(double width, double height)
    {
        // Inset by 8 because the ink stroke is 16 wide and half of it reaches outwards, right to
        // the edge of the box. At 220 by 180 the face measures 204 by 164.
        var face = RoundBox(8, 8, width - 16, height - 16, 29);
        // The bright head is smaller than the dark disc and shifted up and to the left, so that
        // more of the dark shows at the lower right and the screw looks raised. The slot is
        // slanted and moves with x and y, so all the screws are turned alike.
        string Screw(double x, double y) => Circle(x, y, 15, Darker(DarkBrass, .35)) + Circle(x - 1, y - 2, 12, Honey.Light) + Line($"M{x - 7} {y - 4}L{x + 6} {y + 2}", DarkBrass, 4);
        // Ink, face, groove and screws are laid over one another in this order. The screws sit 52
        // from the edges and reach to 67, within the sprite's border of 84 at the sides and 76
        // above and below, so a long name stretches the plate but not the screws. Moving them
        // further in than the border would distort them.
        return Shape(face, Ink, $"stroke='{Ink}' stroke-width='16' stroke-linejoin='round'") + Shaded(face, Brass, -9, -11, .3, Down(Honey.Light, Brass))
            + Hollow(26, 26, width - 52, height - 52, 20, 5, DarkBrass)
            + Screw(52, 52) + Screw(width - 52, 52) + Screw(52, height - 52) + Screw(width - 52, height - 52);
    }
}
