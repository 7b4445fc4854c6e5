/*
 * Supplies the jam outing's look as overrides of Scenery, each a piece of SVG or a set of colours
 * that the base class can ask for. Jars, checked cloth, baskets and bunting come from OutingRooms,
 * shared with the outing's rooms, so a change there shows here too. Nothing is stored: each read
 * builds its string again, and within a string the later pieces cover the earlier.
 */
using static Art.OutingRooms;
using static Art.Rooms;

namespace Art;

/// <summary>Plum, cream, checked cloth. Jam is pumped up a glass pipe where the shaft was.</summary>
sealed class JamSeason() : Scenery("jam")
{
    /// <summary>A jar that has been emptied, with the end of a candle in it.</summary>
    protected override string Light =>
        Rect(-23, -22, 46, 56, 11, Down("#FFF3CF", Berry.Light), $"stroke='{Berry.Deep}' stroke-width='2.6'") + Rect(-6, 10, 12, 18, 3, Cream0) + Shape("M0 -12C-9 0 -7 10 0 10C7 10 9 0 0 -12z", Honey.Base)
        + Rect(-16, -14, 5, 30, 2.5, White, "opacity='.7'") + Clipped("M-24 -34h48l7 17l-10 -4l-7 6l-8 -6l-6 6l-6 -6l-8 6l-7 -6l-10 4z", Gingham(-32, -36, 64, 24, 8, JamRed));

    protected override Family Frame => new(Cream1, Cream3, Berry.Base);
    protected override (string, string) Walls => ("#3E1842", "#7E4068");

    /// <summary>
    /// The cloth begins 73 above the piece and ends 73 below it. That is two squares of 36.5, one
    /// full repeat, so the pattern at 0 is the same as at its start. Adding row to i makes
    /// neighbouring shelves begin with different jams.
    /// </summary>
    protected override string Hull =>
        Gingham(0, -73, 480, Shaft.HullHeight + 146, 36.5, "#6E2458", JamNight)
        + Each([(40.0, 560.0), (250, 420), (130, 990), (250, 1130)], (at, row) => Shelf(at.Item1, at.Item2, 190) + Each(4, i => JamJar(at.Item1 + 32 + i * 42, at.Item2, .88, Jams[(i + row) % 3])));

    /// <summary>
    /// The strips are nested, ink around cream around jam. Bubbles keep to x 26 to 117 and are at
    /// most 9 in radius, so they stay inside the jam strip of 12 to 132. The two collars are one
    /// Shaft.Floor apart.
    /// </summary>
    protected override string ShaftPiece =>
        Shaft.Strip(0, Shaft.Width, Ink) + Shaft.Strip(4, 136, Cream3) + Shaft.Strip(12, 120, Cylinder("#B02458"))
        + Each(16, i => Circle(26 + i * 47 % 92, 20 + i * 36, 3 + i % 4 * 2, Berry.Light, "opacity='.4'")) + Shaft.Strip(24, 6, White, "opacity='.3'")
        + Each([110.0, 110 + Shaft.Floor], y => Rect(2, y, 140, 20, 7, Cylinder(Copper)) + Rivets(18, 126, y + 10, Brass, 5));

    protected override string Cargo => Berries(0, 0, 1.9) + Shape("M0 -28q14 -18 28 -8q-10 18 -28 8z", Leaf.Base);

    /// <summary>The cat found the one clean jar.</summary>
    protected override string Ride =>
        Circle(0, -50, 110, Glow(Honey.Light, .5)) + Rect(-54, -104, 108, 108, 20, "#FBE6EE", $"stroke='{Ink}' stroke-width='5'") + SleepingCat(0, -14, .34)
        + Rect(-45, -86, 7, 44, 3.5, White) + Clipped("M-46 -128h92l16 36l-20 -7l-14 11l-14 -11l-14 11l-14 -11l-14 11l-14 -11l-20 7z", Gingham(-64, -130, 128, 44, 11, JamRed));

    /// <summary>
    /// Inside this class the bare name Sky means this property, not the palette's colour family.
    /// </summary>
    protected override string Sky => Night.Sky(1080, 1000, 5, "#2A1244", "#C9628A");

    /// <summary>
    /// The cloth goes on last and starts at -8, hiding the feet of trees, fence and jar at about 0.
    /// The ink below it shows as an edge of 8.
    /// </summary>
    protected override string Roof =>
        Tree(-400, 0, 1) + Tree(410, 0, .9) + Tree(-190, 0, .62) + CheckedBunting(-340, 350, -190, 30) + Ellipse(0, 0, 110, 26, Copper) + JamJar(0, -6, 2.1, JamRed)
        + Each(27, i => Shape($"M{-534 + i * 40} 0v-52l12 -14l12 14V0z", Cream2)) + Rect(-540, -40, 1080, 8, 0, Cream3)
        + Rect(-540, 0, 1080, 30, 0, Ink) + Gingham(-540, -8, 1080, 30, 15, JamRed);

    protected override string Garland(double y) => CheckedBunting(0, 240, y - 6, 8) + CheckedBunting(240, 480, y - 6, 8) + Each([110.0, 370], x => Circle(x, y + 50, 110, Glow(Honey.Light, .3)));

    /// <summary>
    /// The basket's 314 is the top of the first crate, 384 - 70; move them together.
    /// </summary>
    protected override string Stores =>
        Each([136.0, 216], (y, row) => Shelf(10, y, 460) + Each(10, i => JamJar(38 + i * 45, y, .92, Jams[(i + row) % 3])))
        + Crate(300, 384, 96, 70, "#C98A5A") + Crate(392, 380, 78, 56, "#A8688E") + Basket(346, 314, 1.1);

    /// <summary>
    /// Painted from far to near. The table starts at 1180 and so hides the two people's feet at
    /// 1230. Each row of the pyramid has one jar fewer, moved by 46, half the spacing of 92, and
    /// raised by 108. A jar is 114 high at this scale, so it sinks 6 into the row below.
    /// </summary>
    protected override string Splash =>
        Night.Sky(1080, 1100, 5, "#2A1244", "#F08A8A") + At(560, 740, .56, Night.Moon) + Ellipse(240, 1080, 620, 170, "#3E6654") + Ellipse(920, 1090, 560, 160, "#35584C")
        + Tree(90, 1020, 1.7) + Tree(1000, 1010, 1.5) + Tree(330, 950, .6) + Tree(760, 960, .7) + Rect(0, 1040, 1080, 880, 0, Down("#4E7A54", "#22303C"))
        + At(0, 560, 1.6, CheckedBunting(-10, 340, 40, 26) + CheckedBunting(340, 690, 40, 26))
        + At(190, 1230, 1, Person.Draw(Cast.Verbena, Pose.Point)) + At(900, 1230, .92, Person.Draw(Dressed(Cast.Gus), Pose.Hold), mirrored: true)
        + Each(4, row => Each(4 - row, i => JamJar(410 + row * 46 + i * 92, 1190 - row * 108, 1.9, Jams[(i + row) % 3])))
        + Shape("M-10 1180H1090V1420H-10z", Ink) + Gingham(0, 1186, 1080, 228, 38, JamRed) + Rect(0, 1250, 1080, 164, 0, Fade(Ink, 0, .35))
        + Basket(180, 1580, 2.4) + SleepingCat(540, 1590, 1) + Bush(950, 1600, 2, JamRed);

    /// <summary>
    /// Stands on x, y. The crown is drawn after the trunk and hides its upper end.
    /// </summary>
    static string Tree(double x, double y, double scale) => At(x, y, scale,
        Shape("M-16 0L-10 -120H10L18 0z", "#5B3A46") + Shaded("M-70 -100C-130 -110 -124 -190 -72 -194C-70 -270 30 -284 52 -218C120 -230 138 -140 84 -116C60 -84 -30 -80 -70 -100z", "#3F8A58", -12, -10)
        + Each([(-70.0, -140.0), (-30, -206), (20, -150), (70, -180), (-16, -120), (22, -226)], at => Circle(at.Item1, at.Item2, 10, Ball(Apricot))));
}
