/*
 * Composes the SVG pictures of one outing, from hull and shaft to the full-page splash. The
 * overrides return markup strings, and Scenery.Write asks for them, frames them and saves them in
 * the folder named by the constructor argument. Write here runs that pass first and then adds the
 * note and the choir's pieces. Afloat and Ripples are the shared building blocks for boats and
 * water, and markup that comes later in a string paints over what stands before it.
 */
using static Art.OutingRooms;
using static Art.Rooms;

namespace Art;

/// <summary>Deep blue, paper orange, reflections. The river runs where the shaft was.</summary>
sealed class Regatta() : Scenery("regatta")
{
    /// <summary>
    /// The extra paths spell out the folder name that the constructor also hands to the base, so a
    /// change to one needs the same change to the other or the set is split over two folders.
    /// </summary>
    public override void Write(string art)
    {
        base.Write(art);
        SvgFile.WriteTight($"{art}/regatta/note", Note(0, 0, 1, White));
        SvgFile.WriteTight($"{art}/regatta/choir/singer", Singer(sings: false));
        SvgFile.WriteTight($"{art}/regatta/choir/singer-sings", Singer(sings: true));
        SvgFile.WriteTight($"{art}/regatta/choir/bench", Bench);
        SvgFile.WriteTight($"{art}/regatta/choir/oar", Oar);
    }

    protected override string Light => LampionAlone(PaperOrange);

    protected override Family Frame => new("#FFB070", PaperOrange, "#C9622E");
    protected override (string, string) Walls => ("#14246A", "#2F4FA8");

    /// <summary>
    /// The backing starts at -8 and is 16 taller than the hull, so it bleeds over both ends. Planks
    /// are 69 high at a pitch of 73, which leaves 4 of the dark backing as a seam.
    /// </summary>
    protected override string Hull =>
        Rect(0, -8, 480, Shaft.HullHeight + 16, 0, "#0E1A4C") + Each(16, i => Rect(0, 2 + i * 73, 478, 69, 6, i % 2 == 0 ? "#1C3A86" : "#183174")
            + Rect(10, 6 + i * 73, 458, 3, 1.5, "#3A5CB0", "opacity='.6'") + Each([24.0, 454], x => Circle(x, 38 + i * 73, 4, "#0E1A4C")))
        + Each([(120.0, 512.0), (350, 380), (230, 950), (110, 1090), (370, 1060)], (at, i) => Lampion(at.Item1, at.Item2, .8, i % 2 == 0 ? PaperOrange : PaperYellow, 50));

    /// <summary>
    /// The furthest ripple starts at 12 + 89 and is 31 long, so it ends at 132. Scenery clips what
    /// passes the shaft's sides.
    /// </summary>
    protected override string ShaftPiece =>
        Shaft.Strip(0, Shaft.Width, Ink) + Shaft.Strip(4, 136, "#4E78C9") + Shaft.Strip(12, 120, Across("#1E48AC", "#2F66D4"))
        + Ripples(12, 10, 90, Shaft.Height - 20, 30, 1) + Lampion(22, 130, .42) + Lampion(122, 420, .42, PaperYellow);

    protected override string Cargo => Afloat(0, 0, .5);

    /// <summary>
    /// The two paper halves come after the cat and cover its lower edge, so it lies in the boat.
    /// </summary>
    protected override string Ride => At(0, 0, .84,
        Circle(0, -30, 110, Glow(PaperOrange, .7)) + SleepingCat(2, -26, .42) + Shape("M-68 -38L0 -22V6H-42z", "#FFF6E4") + Shape("M0 -22L68 -38L42 6H0z", "#D9CBC0")
        + Line("M-34 18h68M-18 30h36", "#FFB870", 4, "opacity='.7'"));

    /// <summary>
    /// The remainders scatter the lanterns without a random source: lantern 3 has 1191 % 960 = 231,
    /// so it hangs at x 301, y 541.
    /// </summary>
    protected override string Sky =>
        Night.Sky(1080, 1000, 9, "#0B1440", "#2C3C8E") + Each(9, i => Lampion(70 + i * 397 % 960, 700 - i * 53 % 420, .36 + i % 3 * .14, i % 2 == 0 ? PaperOrange : PaperYellow));

    /// <summary>A footbridge, with the finishing line that nobody is in a hurry to cross.</summary>
    protected override string Roof =>
        Each([-500.0, -110, 110, 500], x => Rect(x - 7, -230, 14, 230, 6, "#8A4A34") + Lampion(x, -250, .8))
        + Bunting(-500, -110, -206, 30, PaperOrange, Cream1, RiverBlue) + Bunting(110, 500, -206, 30, PaperYellow, RiverBlue, Cream1) + Gingham(-104, -208, 208, 48, 16, Ink, Cream0)
        + Each(19, i => Rect(-543 + i * 60, -58, 8, 54, 3, "#8A4A34")) + Rect(-540, -64, 1080, 10, 0, "#D98F58")
        + Rect(-540, 0, 1080, 30, 0, Ink) + Rect(-540, -8, 1080, 30, 0, Down("#D98F58", "#8A4A34")) + At(330, -64, 1.2, Duck);

    protected override string Garland(double y) => Each(5, i => Lampion(46 + i * 96, y + 14 + i % 2 * 8, .4, i % 2 == 0 ? PaperOrange : PaperYellow, 22));

    protected override string Stores =>
        Each([136.0, 216], (y, row) => Shelf(10, y, 460) + Each(6, i => PaperBoat(52 + i * 75, y, .46, (i + row) % 3 == 0 ? PaperOrange : (i + row) % 3 == 1 ? "#FFF6E4" : Palette.Sky.Light)))
        + Crate(300, 384, 96, 70, "#C98A5A") + Crate(392, 380, 78, 56, "#5A78C0") + Lampion(346, 282, .9) + Lampion(430, 298, .7, PaperYellow);

    /// <summary>
    /// Painted from far to near: sky, bank, water from 930 down to 1920, boats, jetty, people. The
    /// boats carry their own reflections, so they must follow the water.
    /// </summary>
    protected override string Splash =>
        Night.Sky(1080, 1000, 9, "#0B1440", "#3A4FA8") + At(800, 770, .62, Night.Moon)
        + Each(11, i => Lampion(60 + i * 397 % 980, 590 - i * 131 % 320, .5 + i % 3 * .22, i % 2 == 0 ? PaperOrange : PaperYellow))
        + Shape("M0 940V880Q160 830 340 890T720 880T1080 870V940z", "#14246A") + Each(9, i => Circle(60 + i * 121, 908 + i % 3 * 6, 5, PaperYellow))
        + Rect(0, 930, 1080, 990, 0, Down("#3A74E0", "#0F1E55")) + Ripples(0, 950, 1000, 900, 70, 2.2)
        + Afloat(640, 975, .55) + Afloat(960, 1000, .75) + Afloat(690, 1100, 1) + At(884, 1158, 2.3, Ride) + Afloat(260, 1520, 2.3) + At(640, 1440, 2.2, Duck) + Afloat(900, 1580, 1.6)
        + Each([40.0, 290, 530], x => Rect(x - 18, 1200, 36, 130, 10, "#5B3A46")) + Rect(0, 1186, 580, 40, 10, Down("#D98F58", "#8A4A34"))
        + At(185, 1194, .92, Person.Draw(Cast.Hob, Pose.Point)) + At(470, 1194, .8, Person.Draw(Dressed(Cast.Wick), Pose.Wave));

    static string Afloat(double x, double y, double scale) =>
        At(x, y, scale, Circle(0, -30, 116, Glow(PaperOrange, .8)) + PaperBoat(0, 0, 1) + Circle(0, -38, 9, Honey.Light) + Line("M-40 22h80M-24 44h48", "#FFB870", 7, "opacity='.7'"));

    static string Ripples(double x, double y, double width, double height, int count, double scale)
    {
        // The fixed seed restarts the same sequence on each call, so repeated runs keep the
        // ripples in place.
        var random = new Random(8);
        // Colour repeats after 3 lines and opacity after 4, so a pairing returns only after 12.
        return Each(count, i => Line($"M{x + random.Next((int)width)} {y + i * height / count}q{12 * scale} {-5 * scale} {(14 + random.Next(18)) * scale} 0",
            i % 3 == 0 ? "#FFB870" : "#8FC0FF", 3.4 * scale, $"opacity='{.25 + i % 4 * .12}'"));
    }
}
