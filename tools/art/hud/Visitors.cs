/*
 * Builds the visitors' pictures as SVG text: small helpers return pieces of markup, the picture
 * members join them with +, and Write hands the results to SvgFile. What stands later in a sum is
 * painted over what stands earlier, so the order of terms is the order of depth. Framed pictures
 * go through WritePicture, which Voyage uses too, while the market, the cart and the goose with
 * her cart are written bare. The cart and the heaps are drawn around a foot point at 0,0 and then
 * moved and scaled with At.
 */
namespace Art;

/// <summary>Pictures for the visitors between two jobs: the morning's takings, Hob's cart, the visitors' book, news of an outing.</summary>
static class Visitors
{
    const string Wood = "#B07A54";

    public static void Write(string folder)
    {
        // Three kinds of takings times two states give six pictures, from morning and
        // morning-doubled to morning-ripples-doubled. The first kind has an empty suffix, so its
        // name stays plain.
        foreach (var (name, colour, piece) in new[] { ("", Honey, Coin), ("-berries", Iris, Icons.Icon("berries", 0, 0, 84)), ("-ripples", Sky, Icons.Icon("ripple", 0, 0, 76)) })
        {
            WritePicture($"{folder}/morning{name}", 700, Morning(colour, piece, doubled: false));
            WritePicture($"{folder}/morning{name}-doubled", 700, Morning(colour, piece, doubled: true));
        }
        WritePicture($"{folder}/visitors-book", 500, VisitorsBook);
        WritePicture($"{folder}/outing", 560, Outing);
        WritePicture($"{folder}/way-home", 500, WayHome);
        // Fills its 1080 by 1920 box from the upper left corner, hence the origin 0,0 and no
        // frame.
        SvgFile.Write($"{folder}/market", (1080, 1920), (0, 0), Market);
        // The second pair is where the drawing's 0,0 lands. The shadow reaches 270 to the left and
        // the handle about 312 to the right, so 290 in a width of 620 leaves room on both sides.
        // The roof's top at about -490 comes to lie 16 below the upper edge.
        SvgFile.Write($"{folder}/cart", (620, 540), (290, 506), Cart);
        // At .32 the handle ends near 14 + 100 = 114, one unit inside the right edge at 230 - 115.
        // A larger cart needs a wider box. The goose comes second and so stands in front.
        SvgFile.Write($"{folder}/goose-and-cart", (230, 190), (115, 180), At(14, -4, .32, Cart) + At(-52, 4, .44, Goose.Draw()));
    }

    /// <summary>
    /// The height is that of the picture inside the frame; the file grows by a border on both
    /// sides. It has to agree with the height that the art paints, as 700 does for Morning.
    /// </summary>
    public static void WritePicture(string path, double height, string art) =>
        SvgFile.Write(path, (Pictures.Width + 2 * Pictures.Border, height + 2 * Pictures.Border), (0, 0), Pictures.Framed(height, art));

    /// <summary>
    /// The darker ellipse lies 6 units below the face and shows as the coin's thickness. The star
    /// is squeezed to .62 because the face is too: 19 / 31 is about .61.
    /// </summary>
    static string Coin =>
        Ellipse(0, 6, 34, 22, Ink) + Ellipse(0, 6, 31, 19, Honey.Deep) + Ellipse(0, 0, 31, 19, Down(Honey.Light, Honey.Base))
        + Styled("transform='scale(1 .62)'", Shape(Star(13, 4, 4), Cream0));

    /// <summary>A hill of them, standing on 0,0.</summary>
    static string Heap(Family colour, string piece, double width, double height)
    {
        // The fixed seed gives the same heap on every run. It starts afresh in each call, so the
        // two equal heaps of a doubled morning are scattered alike.
        var random = new Random(3);
        // Half the hill mirrors the other about x = 0. With width 740 and height 320 it runs from
        // -370 over a top at -320 to 370, and the z closes it along the ground.
        var outline = $"M{-width / 2} 0C{-width * .44:0} {-height / 2} {-width * .26:0} {-height} 0 {-height}C{width * .26:0} {-height} {width * .44:0} {-height / 2} {width / 2} 0z";
        // The piece is stored once and the use elements below point at it, which keeps 63 coins
        // from repeating its markup. They take the id that Define returns, not the literal.
        var coin = SvgFile.Define("coin", $"<g id='coin'>{piece}</g>");
        // Rows run from the top down, so that a lower row overlaps the one above it.
        return Shape(outline, Down(colour.Base, colour.Deep), $"stroke='{Ink}' stroke-width='7'") + Each(7, row =>
        {
            // The first row spans .12 of the width to either side and the last .5, which is the
            // foot of the hill. The exponent below one widens the upper rows faster: at width 740
            // half is 89, 260 and 370 for rows 0, 3 and 6.
            double down = row / 6.0, half = width * (.12 + .38 * Math.Pow(down, .72));
            var count = 3 + row * 2;
            // The half step puts a coin in the middle of its share of the row: three coins over
            // 178 units stand at -59, 0 and 59. Next leaves out its upper bound, so x strays by -6
            // to 5 and y by -5 to 4. Swapping the two draws would rearrange the heap.
            return Each(count, i => $"<use href='#{coin}' x='{-half + 2 * half * (i + .5) / count + random.Next(-6, 6):0}' "
                + $"y='{-height + 14 + down * (height - 16) + random.Next(-5, 5):0}'/>");
        });
    }

    /// <summary>Smudge has been guarding the takings.</summary>
    static string Morning(Family colour, string piece, bool doubled)
    {
        // Hides the class's method of the same name, which is why the call has to name Visitors.
        string Heap(double width, double height) => Visitors.Heap(colour, piece, width, height);
        // The glass is clipped to radius 192 within an ink disc of 200, which leaves a dark inner
        // rim of 8. The bars run from 58 to 442 and from 252 to 636, exactly the diameter of the
        // glass, so a change of radius must reach them too.
        var window = Circle(444, 250, 236, Ink) + Circle(444, 250, 228, Down(Lighter(Brass), Brass)) + Circle(444, 250, 200, Ink)
            + Clipped(Disc(192, 444, 250), Rect(240, 50, 410, 410, 0, Down("#7C86D8", "#FFC79A")) + Circle(444, 410, 230, Glow("#FFF0B8", .95))
                + At(560, 190, .5, Night.Cloud(Cream0)) + At(330, 250, .6, Night.Cloud(Cream0)))
            + Line("M444 58V442M252 250H636", Brass, 13);
        // Every letter is stroked twice, 21 wide in ink and 10 in cream, which leaves a contour of
        // 5.5. They shrink as they rise.
        var snore = Each([(0, 0, 1.0), (44, -50, .72), (76, -90, .5)], z =>
            At(250 + z.Item1, 196 + z.Item2, z.Item3, Line("M-16 -18H16L-16 18H16", Ink, 21) + Line("M-16 -18H16L-16 18H16", Cream0, 10)));
        // The two extra heaps come before the shadow and the main heap, so they stay behind. The
        // cat lies at 368, the height of the top row of coins: 674 - 306. In Pim's pose the with
        // belongs to Pose.Hold alone; Pose.Cheer keeps its own mood.
        return Rect(0, 0, Pictures.Width, 700, 0, Down("#5B4688", "#A7708C")) + Each(7, i => Rect(50 + i * 131, 0, 5, 560, 0, "#3F2F68", "opacity='.35'")) + window
            + Rect(0, 546, Pictures.Width, 160, 0, Down("#B98066", "#6E4A56")) + Rect(0, 542, Pictures.Width, 10, 0, "#E0AE8C")
            + When(doubled, At(150, 610, .7, Heap(740, 400)) + At(760, 610, .7, Heap(740, 400)))
            + Ellipse(444, 682, 410, 24, Ink, "opacity='.35'") + At(430, 674, 1, Heap(740, 320))
            + At(430, 368, 1.12, Cat.Asleep.OutlineInInk + Cat.Asleep.Art) + snore
            + At(790, 676, .58, Person.Draw(Cast.Pim with { Tool = "mug" }, doubled ? Pose.Cheer : Pose.Hold with { Mood = Mood.Happy }), 0, mirrored: true);
    }

    /// <summary>Nan holds the pen out. She is not looking, very hard.</summary>
    static string VisitorsBook
    {
        get
        {
            // Drawn three times: an ink stroke of 30 reaches 15 outwards, a coral one of 16
            // reaches 8, and the pages fill the middle. That leaves a cover 8 wide with a contour
            // of 7.
            const string pages = "M-210 -20Q-100 -56 0 -20Q100 -56 210 -20L236 96Q110 62 0 100Q-110 62 -236 96z";
            // The five stars stand 90 apart around the book's middle at 590. The sine lifts them
            // into an arch with y at 190, 159, 146, 159 and 190.
            return Rect(0, 0, Pictures.Width, 500, 0, Down("#5B3A62", "#8A5672")) + Rooms.Bunting(-20, 910, 30, 36, Coral.Base, Cream1, Mint.Base, Honey.Base)
                + Circle(590, 270, 300, Glow(Honey.Light, .6)) + Rect(0, 430, Pictures.Width, 70, 0, Down("#8A5A5E", "#5A3A52")) + Rect(0, 424, Pictures.Width, 10, 0, "#C99266")
                + Rect(560, 380, 60, 84, 8, Darker(Wood)) + Rect(480, 452, 220, 22, 10, Wood)
                + At(590, 296, 1, Shape(pages, Ink, $"stroke='{Ink}' stroke-width='30' stroke-linejoin='round'")
                    + Shape(pages, Coral.Deep, $"stroke='{Coral.Deep}' stroke-width='16' stroke-linejoin='round'") + Shape(pages, Down(Cream0, Cream2))
                    + Line("M0 -20V100", Cream3, 5) + Line("M-180 4q70 -22 146 0M-188 32q74 -22 154 0M-196 60q50 -16 96 -8M34 4q70 -22 130 -4", Plum5, 6))
                + Each(5, i => Icons.Icon("star", 410 + i * 90, 190 - Math.Round(Math.Sin(i * Math.PI / 4) * 44), 84))
                + Ellipse(180, 462, 110, 14, Ink, "opacity='.4'") + At(176, 460, .92, Person.Draw(Cast.Nan, Pose.Point));
        }
    }

    /// <summary>Paper boats on a river of light, and somebody who knows the rules.</summary>
    static string Outing
    {
        get
        {
            // Two closed paths, so that they can be joined for one common contour and still be
            // filled separately.
            const string hull = "M-90 -34H90L54 10H-54z", sail = "M-44 -34L0 -104L44 -34z";
            var boat = Circle(0, -60, 130, Glow("#FF9A4A", .7)) + Shape(hull + sail, Ink, $"stroke='{Ink}' stroke-width='10' stroke-linejoin='round'")
                + Shape(sail, Down(Honey.Light, "#FF9A4A")) + Shaded(hull, Cream0);
            // The remainder is taken before 250 is added, so the glints spread over x 250 to 849
            // without looking regular: the fifth starts at 250 + 692 % 600 = 342. The boats go
            // from far and small to near and large, and the landing covers them all.
            return Night.Sky(Pictures.Width, 560, 9, "#0F1E55", "#3A4FA8") + At(760, 130, .5, Night.Moon)
                + Rect(0, 350, Pictures.Width, 210, 0, Down("#4E8BFF", "#1C3A86"))
                + Each(9, i => Line($"M{250 + i * 173 % 600} {380 + i * 19}h{60 + i % 3 * 30}", Sky.Light, 6, "opacity='.45'"))
                + Rooms.Bunting(-20, 910, 26, 44, "#FF9A4A", Cream1, Sky.Base) + At(740, 396, .6, boat, 4) + At(450, 430, .85, boat, -5) + At(670, 512, 1.15, boat, 3)
                + Rect(0, 492, 280, 70, 0, "#5B3A46") + Rect(0, 484, 292, 16, 6, "#8A5A48") + At(140, 488, .78, Person.Draw(Cast.Hob, Pose.Point));
        }
    }

    /// <summary>The ship has left a light on for those who come home.</summary>
    static string WayHome =>
        Night.Sky(Pictures.Width, 500, 6) + At(790, 96, .42, Night.Moon) + At(520, 430, .41, Ship.Draw()) + At(770, 490, 1.5, Night.Cloud("#6B57A0"))
        + Rect(0, 436, 250, 70, 0, "#4A2F4E") + Rect(0, 428, 262, 16, 6, "#8A5A48") + Each(5, i => Line($"M{28 + i * 48} 450v60", "#3A2340", 5))
        + Ellipse(134, 432, 74, 9, Ink, "opacity='.4'") + At(130, 430, .66, Person.Draw(Cast.Nan, Pose.Wave));

    /// <summary>
    /// The nine floor lines are 130 apart at the back and 352 at the front, and so run towards the
    /// viewer. The shadow at 290,1020 has nothing on it in this picture.
    /// </summary>
    static string Market =>
        Night.Sky(1080, 1920, 44, "#1B1440", "#6B4A8C") + At(120, 400, .5, Night.Moon) + Rect(0, 900, 1080, 1020, 0, Down("#8A5A5E", "#4A2F4E"))
        + Rect(0, 894, 1080, 14, 0, "#C99266") + Each(9, i => Line($"M{540 + (i - 4) * 130} 908L{540 + (i - 4) * 352} 1920", Ink, 5, "opacity='.25'"))
        + Rooms.Bunting(-20, 1100, 300, 40, Coral.Base, Cream1, Mint.Base, Honey.Base) + Circle(700, 680, 420, Glow(Honey.Light, .45))
        + Ellipse(290, 1020, 160, 20, Ink, "opacity='.4'");

    /// <summary>A roof, two wheels and everything that anybody ever left behind. It stands on 0,0.</summary>
    static string Cart
    {
        get
        {
            static string Thing(string outline, string colour, double contour = 11) =>
                Shape(outline, Ink, $"stroke='{Ink}' stroke-width='{contour}' stroke-linejoin='round'") + Shaded(outline, colour, -8, -6, .24);
            static string Pole(string course) => Line(course, Ink, 24) + Line(course, Wood, 12);
            // Four bars through the hub make eight spokes. They reach 46 while the dark disc ends
            // at 42, so their ends merge into the rim of the same wood.
            var wheel = Circle(0, 0, 66, Ink) + Circle(0, 0, 57, Wood) + Circle(0, 0, 42, "#4A2F4E")
                + Each(4, i => Turned(i * 45, 0, 0, Rect(-46, -5, 92, 10, 4, Wood))) + Circle(0, 0, 14, Brass);
            // Unlike the wheel, it is already drawn at its height in the cart, so the calls below
            // shift it sideways only.
            var lantern = Circle(0, -340, 70, Glow(Honey.Light, .9)) + Line("M0 -392V-366", DarkBrass, 6) + Rect(-19, -368, 38, 52, 11, Ink)
                + Rect(-13, -362, 26, 40, 8, Down("#FFF3C4", Honey.Base));
            // Thirteen scallops of 36 lead back 468 units, from 236 to -232, and z closes the left
            // slope. Another roof width needs another count.
            var roof = "M-226 -430C-200 -500 200 -500 226 -430L236 -392" + Each(13, _ => "q-17 20 -36 0") + "z";
            // Goods come before the roof, and wheels after the box that they partly hide. Things
            // on the shelf end at -306 and those in the box at -194, so that their contours meet
            // the wood below. The stripes overshoot the roof and are cut to its outline.
            return Ellipse(0, 4, 270, 24, Ink, "opacity='.35'") + Pole("M-180 -150V-430M180 -150V-430")
                + Rect(-168, -300, 336, 12, 4, Wood, $"stroke='{Ink}' stroke-width='7'") + Thing("M-150 -306V-352H-108V-306z", Lagoon.Base)
                + Thing("M-92 -306C-100 -350 -44 -350 -52 -306z", Coral.Base) + Thing("M-30 -306L-22 -362H10L18 -306z", Mint.Base)
                + At(70, -304, .3, Parcels.Draw("brown")) + Thing("M126 -306V-368H154V-306z", Iris.Base)
                + Thing("M-210 -188H210L190 -92H-190z", "#A8563E", 14) + Line("M-204 -160H204M-198 -126H198", "#7A3A34", 5)
                + Thing("M-156 -194V-246H-96V-194z", Berry.Base) + Thing("M-160 -248V-262H-92V-248z", Cream0)
                + Thing("M-64 -194C-70 -252 10 -252 6 -194z", Copper) + Thing("M26 -194V-248H66V-194z", Honey.Base) + Thing("M84 -194C74 -238 160 -238 152 -194z", "#D98F4A")
                + At(-116, -58, 1, wheel) + At(116, -58, 1, wheel) + Pole("M196 -150L300 -196") + Thing(roof, Cream0, 15)
                + Clipped(roof, Each(7, i => Shape($"M{-236 + i * 68} -376L{-214 + i * 62} -500H{-184 + i * 60}L{-202 + i * 68} -376z", Coral.Base)))
                + At(-196, 0, 1, lantern) + At(196, 0, 1, lantern);
        }
    }
}
