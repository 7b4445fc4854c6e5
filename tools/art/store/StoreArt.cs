/*
 * Writes all the store's pictures, the packs among them, through Write. The panels are drawn in a
 * space of Width by Height and framed on writing. Three of them share Shop, which paints the room
 * and takes whatever stands behind the counter as an argument; what stands on the counter is added
 * after it.
 */
namespace Art;

/// <summary>The store's wall, its banner and the pictures of its panels.</summary>
static class StoreArt
{
    /// <summary>
    /// The shapes in Shop rely on this height: the counter starts at 380 and is 60 deep, which ends
    /// at 440.
    /// </summary>
    const double Width = Pictures.Width, Height = 440;

    public static void Write(string folder)
    {
        // One size and one pivot for all packs puts them on the same ground line, so they can be
        // swapped for each other in the store.
        foreach (var (name, art) in Packs.All)
            SvgFile.Write($"{folder}/{name}", Packs.Size, Packs.Pivot, art);
        SvgFile.Write($"{folder}/wall", (1080, 1920), (0, 0), Wall);
        // The ink reaches 5 beyond the banner on each side: 1034 + 10 = 1044 and 228 + 10 = 238,
        // hence the origin at (5, 5).
        SvgFile.Write($"{folder}/deal", (1044, 238), (5, 5), Deal);
        // The frame adds its border on both sides, so the file is larger than the drawing by twice
        // that border.
        foreach (var (name, art) in new[] { ("counter", Counter), ("empty-jar", EmptyJar), ("till", Till), ("nap", Nap) })
            SvgFile.Write($"{folder}/{name}", (Width + 2 * Pictures.Border, Height + 2 * Pictures.Border), (0, 0), Pictures.Framed(Height, art));
        SvgFile.WriteTight($"{folder}/sleeping-cat", Cat.Asleep.OutlineInInk + Cat.Asleep.Art);
    }

    /// <summary>
    /// The slanting stripes start at -60 and go on every 160 to 1060. The first and last pass the
    /// edges of the wall, which is why they are clipped.
    /// </summary>
    static string Wall => Rect(0, 0, 1080, 1920, 0, Down("#4A2F6E", "#1E3552"))
        + Clipped("M0 0H1080V1920H0z", Each(8, i => Shape("M0 0H90L50 1920H-40z", White, $"opacity='.025' transform='translate({i * 160 - 60} 0)'")));

    /// <summary>Pim holds it out; the pack and the words are laid over it.</summary>
    static string Deal => Rect(-5, -5, 1044, 238, 39, Ink) + Rect(0, 0, 1034, 228, 34, Berry.Deep)
        + Clipped(RoundBox(0, 0, 1034, 218, 34), Rect(0, 0, 1034, 218, 0, Diagonal("#FF9A6B", "#E0489A"))
            + At(720, 140, 1, Each(18, i => Shape("M0 0L-66 -760H66z", Fade(Honey.Light, 0, .5), $"transform='rotate({i * 20})'")))
            + Circle(690, 120, 200, Glow(Cream0, .7)) + At(900, 124, .86, Person.Bust(Cast.Pim, Pose.Wave)));

    /// <summary>The game shows the item on offer in the middle of the counter.</summary>
    static string Counter => Shop(Circle(Width / 2, 260, 300, Glow(Honey.Light, .75)))
        + At(128, 386, .5, Cat.Asleep.OutlineInInk + Cat.Asleep.Art);

    /// <summary>Pim has looked into the jar twice.</summary>
    static string EmptyJar => Shop(Circle(520, 260, 240, Glow(Berry.Light, .5)) + At(300, 470, .92, Person.Draw(Cast.Pim, Pose.Hold with { Mood = Mood.Worried })))
        + At(556, 392, 1.7, Packs.Jar("drop", Coral, "#FBE3F2", 0)) + Icons.Icon("drop", 626, 362, 44);

    /// <summary>The goose is minding the till, and the bill has gone.</summary>
    static string Till => Shop(Circle(440, 260, 260, Glow(Honey.Light, .45)) + At(590, 420, 1.05, Goose.Draw(), 0, mirrored: true))
        + At(290, 388, 1, Shape("M-124 0V-56L-96 -160H96L124 -56V0z", Ink, $"stroke='{Ink}' stroke-width='12' stroke-linejoin='round'")
            + Shape("M-124 -56L-96 -160H96L124 -56z", Down(Brass, DarkBrass)) + Rect(-124, -52, 248, 52, 4, "#8A5A48") + Rect(-26, -32, 52, 12, 6, Brass)
            + Each(10, i => Circle(-68 + i % 5 * 34, -126 + i / 5 * 40, 12, Cream0, $"stroke='{Ink}' stroke-width='4'"))
            + Rect(-56, -222, 112, 62, 12, Ink) + Rect(-49, -215, 98, 48, 7, Cream0) + Line("M-22 -191H22", Coral.Deep, 9));

    /// <summary>A cushion under the window; whoever sleeps on it is laid over it.</summary>
    static string Nap => Night.Sky(Width, Height, 9, "#150F33", "#4C3A7E") + At(740, 104, .6, Night.Moon) + Night.Bank(380, "#6C57A0", 5, 200, .6)
        + Circle(Width / 2, 280, 280, Glow(Lagoon.Light, .45));

    /// <summary>
    /// The counter is painted after behindCounter and covers everything from 370 down, so figures
    /// passed in need no cut at the waist. The awning comes last: 12 strips of 74, alternating in
    /// colour, each 34 straight and 26 of curve.
    /// </summary>
    static string Shop(string behindCounter) =>
        Rect(0, 0, Width, Height, 0, Down("#4A2F6E", "#6B4478")) + Each(9, i => Line($"M{50 + i * 98} 0V380", "#7A5688", 5, "opacity='.4'"))
        + Shelf(20, 190, "nut", "glint") + Shelf(678, 190, "drop", "nut") + behindCounter
        + Rect(0, 380, Width, 60, 0, Down("#8A5A5E", "#5A3A52")) + Rect(0, 370, Width, 22, 0, "#C99266")
        + Each(12, i => Shape($"M{i * 74} 0h74v34a37 26 0 0 1 -74 0z", i % 2 == 0 ? Coral.Base : Cream1));

    /// <summary>
    /// Jars stand on y, 90 apart. Two fill the board of 190 evenly, from 18 to 172; a third would
    /// stand beyond its end.
    /// </summary>
    static string Shelf(double x, double y, params string[] jars) => Styled("opacity='.7'", Rect(x, y, 190, 12, 4, "#B9744A")
        + Each(jars, (icon, i) => At(x + 50 + i * 90, y, 1, Rect(-32, -72, 64, 72, 14, Plum3, "opacity='.5'") + Rect(-26, -84, 52, 14, 5, Brass) + Icons.Icon(icon, 0, -32, 42))));
}
