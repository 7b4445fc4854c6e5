/*
 * Builds twelve short films of cut-outs and writes them under the numbers 01 to 12. The methods at
 * the top draw stock parts as SVG text, and the properties below join them into a Film, a backdrop
 * and its pieces. Pieces added later lie in front, so the order of the With calls is the depth. A
 * piece is placed with y downwards, but its pos track moves it with y upwards. Where an actor
 * changes its drawing, two pieces are switched by Until and From; unless both get the same times,
 * the actor shows twice or not at all.
 */
using static Art.Film;

namespace Art;

/// <summary>The twelve notices of the newsreel. They are drawn in the game's colours, and printed in sepia.</summary>
static class Films
{
    const string Pale = "#F4EEE0", Haze = "#D6CFC0", Stone = "#A39C90", Soil = "#6E6660", Dark = "#443C48";

    public static void Write(string content)
    {
        // The place in the list gives the number in the file names, so a film put in the middle
        // renames those after it.
        Film[] all = [CatWins, MoonFound, Lighthouse, Queue, Comet, Marrow, Gloves, Band, LibraryBook, Fog, GooseDenies, NothingHappens];
        // The films are built by now, in their own colours, and are written while the tint is set.
        // It has to be cleared afterwards, because AdArt goes on to write its own pictures through
        // the same SvgFile.
        SvgFile.Tint = InSepia;
        for (int i = 0; i < all.Length; i++)
            all[i].Write(content, $"{i + 1:00}");
        SvgFile.Tint = null;
    }

    /// <summary>
    /// The floor begins at y = ground. Day(Height) leaves it no height, so the sky fills the
    /// picture.
    /// </summary>
    static string Day(double ground, string colour = Stone) =>
        Rect(0, 0, Width, Height, 0, Down(Pale, Haze)) + Rect(0, ground, Width, Height - ground, 0, Down(Lighter(colour), colour));

    static string Evening(int seed) => Night.Sky(Width, Height, seed, "#2A2440", "#8A82A0");
    static string Hill(double y) => Shape($"M0 {y + 40}Q220 {y - 40} 440 {y + 10}T800 {y - 10}V840H0z", Down(Stone, Soil));
    static string Shadow(double x, double y, double radius) => Ellipse(x, y, radius, radius / 8, Ink, "opacity='.25'");
    static string Thing(string outline, string colour) => Shape(outline, Ink, $"stroke='{Ink}' stroke-width='11' stroke-linejoin='round'") + Shaded(outline, colour);
    static string Rod(string course, string colour, double width) => Line(course, Ink, width + 10) + Line(course, colour, width);
    static string Cloud(double scale) => At(0, 0, scale, Night.Cloud(White));
    static string Heart => Thing("M0 26C-50 -8 -26 -44 0 -16C26 -44 50 -8 0 26z", Coral.Base);
    /// <summary>
    /// At 660 the rays outreach the upper corners, which are 640 away from 400, 500, where CatWins
    /// puts their centre.
    /// </summary>
    static string Sunburst => Each(12, i => Turned(i * 30, 0, 0, Shape("M0 0L-44 -660H44z", Stone, "opacity='.3'")));

    /// <summary>
    /// Tool and Rise are overridden, so a look's own tool can't clash with the things that the
    /// films add to people, and height is left to the place and the pos track.
    /// </summary>
    static string Somebody(Look look, Pose pose, double scale, bool facingLeft = false) =>
        At(0, 0, scale, Person.Draw(look with { Tool = "" }, pose with { Rise = 0 }), 0, facingLeft);

    /// <summary>A face for things that should not have one.</summary>
    static string Smile(bool awake = true) =>
        (awake ? Circle(-24, -8, 8, Ink) + Circle(24, -8, 8, Ink) : Line("M-34 -6q10 -14 20 0M14 -6q10 -14 20 0", Ink, 6))
        + Line("M-14 14q14 14 28 0", Ink, 6) + Ellipse(-42, 12, 11, 7, Coral.Base, "opacity='.6'") + Ellipse(42, 12, 11, 7, Coral.Base, "opacity='.6'");

    /// <summary>
    /// x, y is the lower left corner. Each full 90 of height gives a row of two windows: a height
    /// of 280 has three rows, 84 apart, the lowest ending 240 below the eaves.
    /// </summary>
    static string House(double x, double y, double width, double height, string colour) =>
        Rect(x, y - height, width, height, 3, colour) + Shape($"M{x - 10} {y - height}L{x + width / 2} {y - height - 70}L{x + width + 10} {y - height}z", Darker(colour, .3))
        + Each((int)(height / 90) * 2, i => Rect(x + width * (i % 2 == 0 ? .18 : .58), y - height + 26 + i / 2 * 84, width * .24, 46, 6, Pale));

    static string Street(double y) => House(-20, y, 170, 280, "#B9B2A6") + House(160, y, 150, 200, "#C6BFB2") + House(500, y, 150, 220, "#C6BFB2") + House(660, y, 170, 300, "#B9B2A6");

    /// <summary>
    /// Twelve waves of 80 make 960, centred on the origin. Put at 400 they reach 80 past both
    /// edges, so the swings of 30 that the films give them don't uncover the sides.
    /// </summary>
    static string Waves(string colour) => Shape($"M-480 0{Each(12, _ => "q40 30 80 0")}V260H-480z", Down(Lighter(colour), colour));

    /// <summary>
    /// Goose and honk share one list of times: the goose is hidden from 2 to 2.5, while the honking
    /// one shows, and so on. The cat changes in the same way at 4.4, just after the rosette, which
    /// starts 100 above the top edge, has landed at 4.2. The waking cat begins flat, at 1.1 by 0.7,
    /// and springs up.
    /// </summary>
    static Film CatWins => new Film(Day(Height))
        .With("rays", 400, 500, Sunburst, "rot=\"0:0|11:-45\"")
        .With("podium", 400, 740, Ellipse(0, 8, 370, 40, Soil, "opacity='.4'") + Rect(-230, -140, 460, 140, 4, Dark) + Rect(-150, -250, 300, 112, 4, Soil)
            + Line("M-8 -204l18 -12v56", Pale, 15) + Line("M-200 -84c6 -22 40 -14 28 8l-28 30h36M166 -94c34 -12 36 24 12 22c30 0 22 38 -14 24", Pale, 11))
        .With("goose", 106, 756, At(0, 0, .76, Goose.Draw()), Until(2, 2.5, 5, 5.5, 5.8, 6.4, 9, 9.5))
        .With("honk", 106, 756, At(0, 0, .76, Goose.Draw(honking: true)), From(2, 2.5, 5, 5.5, 5.8, 6.4, 9, 9.5))
        .With("odile", 704, 756, Somebody(Cast.Odile, Pose.Cheer, .58, facingLeft: true), Swing("pos", "0 0", "0 26", .32))
        .With("asleep", 384, 492, At(0, 0, 1.05, Cat.Asleep.OutlineInInk + Cat.Asleep.Art), Until(4.4), Swing("scale", "1 1", "1.02 1.05", .9))
        .With("awake", 392, 492, At(0, 0, .8, Person.Draw(Cast.Smudge, Pose.Idle with { Mood = Mood.Happy })), From(4.4), Eased("scale", "4.4:1.1 0.7|4.6:0.96 1.06|4.8:1 1"))
        .With("rosette", 510, 520, Thing("M-22 10L-34 84L-12 72L0 88V10zM22 10L36 80L14 70L2 84V10z", Coral.Deep) + Thing(Star(44, 36, 12), Cream0) + Circle(0, 0, 20, Coral.Base),
            Eased("pos", "2.8:40 620|4.2:0 0|4.4:0 14|4.6:0 0"), Eased("rot", "2.8:40|3.6:-24|4.4:8|5:0"));

    static string Moon(double radius) => Thing(Disc(radius), Cream1) + Circle(-radius * .5, -radius * .5, radius * .14, Cream3) + Circle(radius * .55, radius * .5, radius * .18, Cream3);

    /// <summary>
    /// Both moons have their origin at 330, 340, and the large one is added later, so it hides the
    /// small one: radius 150 over 82. At 128, 30 the small moon is 131 off centre and looks out by
    /// about 63; at 270, 40 it is 273 away and stands free. It gets there at 6, when Wick changes
    /// from looking to cheering.
    /// </summary>
    static Film MoonFound => new Film(Evening(3) + Circle(330, 340, 330, Glow(Cream1, .5)) + Hill(720))
        .With("small", 330, 340, Moon(82) + Smile(), Eased("pos", "1.5:0 0|2.6:128 30|3.3:128 30|3.8:20 0|4.8:20 0|6:270 40|8:270 56|10:270 40"), Eased("rot", "1.5:0|2.6:-24|4.8:-24|6:6|8:-6|10:6"))
        .With("large", 330, 340, Moon(150) + At(0, 0, 1.5, Smile(awake: false)), Swing("rot", "-3", "3", 1.8))
        .With("telescope", 250, 790, Rod("M0 -110L-44 0M0 -110L44 0", Cream4, 9) + Turned(-150, 0, -120, Thing("M-70 -136H20V-104H-70z", Brass) + Thing("M20 -144H110V-96H20z", Cream2)))
        .With("zuri", 390, 796, Somebody(Cast.Zuri, Pose.Work with { Mood = Mood.Worried }, .5, facingLeft: true), Swing("rot", "0", "4", 1.1))
        .With("looking", 650, 800, Somebody(Cast.Wick, Pose.HandOnHip with { Mood = Mood.Worried }, .56), Until(6))
        .With("found", 650, 800, Somebody(Cast.Wick, Pose.Cheer, .56, facingLeft: true), From(6), Swing("pos", "0 0", "0 40", .25, 6));

    /// <summary>
    /// At 3.4 the lighthouse starts to walk: twelve steps of 0.3 seconds, 42 to the right each,
    /// with the odd ones 30 up. Its rot swing has the same start and beat, so it leans in mid-hop.
    /// It ends at 430 + 504 = 934, out of the picture. The beam is switched off at 3, before the
    /// walk; until then it turns by a scale that passes through 0 on its way to -1 and back.
    /// </summary>
    static Film Lighthouse
    {
        get
        {
            const string tower = "M-78 0L-52 -300H52L78 0z";
            var house = Rod("M-34 0V24h-18M34 0V24h18", Dark, 12) + Thing(tower, Cream0) + Clipped(tower, Rect(-90, -110, 180, 54, 0, Coral.Deep) + Rect(-90, -300, 180, 44, 0, Coral.Deep))
                + Thing("M-40 -306V-370H40V-306z", Honey.Light) + Thing(RoundBox(-72, -316, 144, 20, 8), Dark) + Thing("M-58 -372Q0 -440 58 -372z", Dark) + At(0, -186, .85, Smile(awake: false));
            return new Film(Night.Sky(Width, 660, 8, "#4A4460", Pale) + Rect(0, 640, Width, 200, 0, Stone))
                .With("beam", 430, 290, Shape("M0 0L-520 -90V90z", FadeAcross(Cream0, 0, .8)), Until(3), Eased("scale", "0:1 1|1.5:-1 1|3:1 1"))
                .With("ship", -170, 700, At(0, 0, .26, Ship.Draw()), Eased("pos", "5:0 0|8.6:300 0|9:286 0"), Swing("rot", "-3", "3", .8))
                .With("rock", 560, 740, Thing("M-270 30L-220 -60L-180 -92H300V30z", Dark))
                .With("sign", 400, 650, Rod("M0 0V-110", Cream4, 10) + Thing(RoundBox(-66, -196, 132, 100, 10), Cream0) + Circle(0, -146, 34, "none", $"stroke='{Ink}' stroke-width='6'")
                    + Line("M0 -168V-146L16 -136", Ink, 6), Eased("scale", "3.9:0 0|4.3:1.1 1.1|4.5:1 1"))
                .With("house", 430, 622, house, Eased("pos", "3.4:0 0|" + string.Join('|', Enumerable.Range(1, 12).Select(i => $"{3.4 + i * .3:0.#}:{i * 42} {i % 2 * 30}"))),
                    Swing("rot", "0", "-7", .3, 3.4))
                .With("waves", 400, 730, Waves(Soil), Swing("pos", "-30 0", "30 8", 1.3));
        }
    }

    static Film Queue
    {
        get
        {
            var film = new Film(Day(560) + Street(560) + Rooms.Bunting(-20, 820, 150, 40, Dark, Pale, Soil)
                + Each(16, i => At(20 + i * 52, 596 - i % 3 * 3, 1, Circle(0, -74, 17, Soil) + Rect(-17, -58, 34, 58, 14, Soil))));
            Look[] waiting = [Cast.Hollis, Cast.Verbena, Cast.Gus, Cast.Isko, Cast.Nan];
            // The queue closes up from the front: each place starts 0.3 earlier than the one
            // behind it, so the fifth, at 562, hops at 3.0 and the first, at 50, at 4.2. They hop
            // back in the same order from 7 on. The third is mirrored and so faces the second, and
            // the heart rises between them.
            for (int i = 0; i < waiting.Length; i++)
                film.With(waiting[i].Id, 50 + i * 128, 790, Somebody(waiting[i], i is 1 or 2 ? Pose.Hold with { Mood = Mood.Happy } : Pose.Idle, .58, facingLeft: i == 2),
                    Eased("pos", $"{4.2 - i * .3:0.#}:0 0|{4.4 - i * .3:0.#}:14 16|{4.6 - i * .3:0.#}:28 0|{8.2 - i * .3:0.#}:28 0|{8.4 - i * .3:0.#}:14 16|{8.6 - i * .3:0.#}:0 0"),
                    Swing("rot", "-1.5", "1.5", .9 + i * .13));
            var cake = Rod("M0 0V-90M-40 0H40", Dark, 10) + Thing(RoundBox(-62, -150, 124, 56, 10), Cream0) + Thing(RoundBox(-42, -196, 84, 44, 10), Cream0)
                + Line("M-56 -130q14 18 28 0t28 0t28 0t28 0", Coral.Deep, 7) + Each(4, i => Line($"M{-27 + i * 18} -202v-22", Ink, 6));
            // The flames are a piece of their own, so they can flicker without stretching the
            // cake. Their spacing, -27 + i * 18, and their place have to match the candles, whose
            // tops are at 796 - 224 = 572.
            return film.With("cake", 724, 796, cake)
                .With("flames", 724, 566, Each(4, i => Ellipse(-27 + i * 18, -8, 6, 11, Cream0, $"stroke='{Ink}' stroke-width='3'")), Swing("scale", "1 1", "1 1.3", .2))
                .With("heart", 256, 500, Heart, Eased("pos", "5:0 0|9:0 130"), Eased("scale", "5:0 0|5.5:1.2 1.2|8.5:1.2 1.2|9:0 0"));
        }
    }

    /// <summary>
    /// The comet crosses from 0.4 to 2.6 and ends outside, at 1310. While alpha hides it, the jump
    /// from 5.6 to 5.61 takes it back to the left, and at 5.63 it shows again for a slower pass. At
    /// 5.4 Bram and Odile, who have carried chairs in, are swapped for a piece with both chairs and
    /// two people waving. Those stand at y = 726, since a seat is 66 above the chairs' foot at 796.
    /// </summary>
    static Film Comet
    {
        get
        {
            var chair = Rod("M-34 0V-150M34 0V-66H-34M-34 -110h-2", Cream3, 11);
            var comet = Shape("M0 -56L-420 -70L-250 -20L-460 10L-250 30L-380 76L0 56z", FadeAcross(Cream0, 0, .95)) + Thing(Disc(62), Cream0) + At(6, 0, .8, Smile());
            return new Film(Evening(5) + House(30, 720, 130, 120, Dark) + House(640, 700, 130, 140, Dark) + Hill(700))
                .With("comet", -90, 300, comet, "pos=\"0.4:0 60|2.6:1400 -60|5.6:1400 -60|5.61:0 -40|7:380 -10|11:640 20\"", "alpha=\"2.6:1|2.61:0|5.62:0|5.63:1\"")
                .With("bram", 250, 790, At(96, -110, .9, chair, 20) + Somebody(Cast.Bram, Pose.Hold with { Mood = Mood.Worried, NearLeg = -26, FarLeg = 24 }, .54),
                    Until(5.4), Eased("pos", "1.6:-460 0|4.6:0 0"), Swing("rot", "-4", "4", .16, 1.6, 4.8))
                .With("odile", 560, 796, At(-90, -100, .9, chair, -20, mirrored: true) + Somebody(Cast.Odile, Pose.Hold with { Mood = Mood.Worried, NearLeg = -26, FarLeg = 24 }, .54, facingLeft: true),
                    Until(5.4), Eased("pos", "1.2:440 0|4.2:0 0"), Swing("rot", "4", "-4", .18, 1.2, 4.4))
                .With("chairs", 400, 796, At(-130, 0, 1, chair) + At(130, 0, 1, chair, 0, mirrored: true), From(5.4))
                .With("bram-waves", 280, 726, Somebody(Cast.Bram, Pose.Wave, .54), From(5.4), Swing("rot", "-3", "3", .5))
                .With("odile-waves", 524, 726, Somebody(Cast.Odile, Pose.Wave, .54, facingLeft: true), From(5.4), Swing("rot", "3", "-3", .6));
        }
    }

    static Film Marrow
    {
        get
        {
            const string marrow = "M-300 40C-330 -90 -160 -130 20 -126C220 -122 330 -70 300 40z";
            var island = Rod("M-296 -34q-40 -6 -46 -44", Leaf.Deep, 20) + Thing(marrow, Leaf.Deep)
                + Clipped(marrow, Line("M-300 -40Q0 -150 300 -44M-310 -10Q0 -80 310 -10M-310 20Q0 -16 310 20", Leaf.Light, 14, "stroke-dasharray='60 22 24 20'")) + Rod("M130 -116V-440", Cream3, 8);
            var gull = Line("M-34 0q18 -24 34 0q16 -24 34 0", Ink, 7);
            // One swing serves the island and Fern, so she rises and falls with it; another beat
            // would lift her off.
            string[] afloat = [Swing("pos", "0 0", "0 12", 1.1)];
            // The sock goes up the mast, since pos counts upwards: from y = 500 to 272, slipping
            // back by 10 at 4 and at 5.5. The mast is at 410 + 130 = 540 and ends at 230. The far
            // waves come after the island and cover its foot; the near ones come last and cover
            // the bottom of the boat.
            return new Film(Day(560, Haze) + Circle(120, 240, 60, White))
                .With("cloud", 300, 260, Cloud(.8), "pos=\"0:0 0|11:-120 0\"")
                .With("gull", 640, 330, gull + At(70, -50, .7, gull), "pos=\"0:60 0|11:-20 70\"", Swing("scale", "1 1", "1 0.4", .3))
                .With("island", 410, 670, island, afloat)
                .With("fern", 370, 552, Somebody(Cast.Fern, Pose.HandOnHip with { Mood = Mood.Happy }, .62), afloat)
                .With("sock", 548, 500, Thing("M0 -28H96C136 -30 150 40 112 52C88 56 84 30 74 26H0z", Cream0) + Rect(14, -27, 16, 52, 0, Coral.Deep) + Rect(44, -27, 16, 52, 0, Coral.Deep),
                    Eased("pos", "2.5:0 0|3.5:0 80|4:0 70|5:0 160|5.5:0 150|6.5:0 228"), Swing("scale", "1 1", "0.86 1.04", .35))
                .With("far-waves", 400, 680, Waves(Stone), Swing("pos", "30 0", "-30 6", 1.5))
                .With("boat", 900, 760, Rod("M0 -20V-130", Dark, 5) + Thing("M8 -126L70 -40H8z", White) + Thing("M-76 -26H76L50 20H-50z", Dark), Eased("pos", "3:0 0|9:-730 0"), Swing("rot", "-5", "5", .6))
                .With("waves", 400, 756, Waves(Soil), Swing("pos", "-30 0", "30 8", 1.2));
        }
    }

    static Film Gloves
    {
        get
        {
            const string mitt = "M-40 -40C-66 -110 -56 -200 0 -200C44 -200 54 -160 52 -122C76 -156 112 -134 90 -96C76 -70 56 -56 40 -40z";
            var glove = Thing(mitt, Cream0) + Line("M-44 -76l14 -12l14 12l14 -12l14 12l14 -12l14 12", Coral.Deep, 7) + Thing(RoundBox(-46, -46, 92, 50, 10), Coral.Deep)
                + Each(5, i => Line($"M{-30 + i * 15} -36V-6", Coral.Light, 5)) + At(4, -140, .62, Smile());
            // The two lengths, set at 20 and 456, leave a gap from 354 to 436. The top rail's
            // upper edge is at 580 - 9 = 571, and the gloves stand on it at 570.
            var railing = Each(7, i => Line($"M{i * 54} 0V230", Dark, 13) + Circle(i * 54, 70, 13, Dark)) + Line("M-20 0H334M-20 190H334", Dark, 18);
            // One timetable for both gloves: way is 1 or -1 and turns x round, but not y. They
            // start 580 apart, come on by 120 each, draw back to 84, and end at 172, with their
            // origins 236 apart. That is done at 7, and the heart starts to grow at 7.8.
            string Inching(int way) => Eased("pos", string.Join('|', new (double at, int x, int y)[]
                { (1.2, 0, 0), (1.5, 30, 30), (1.8, 60, 0), (3, 60, 0), (3.3, 90, 30), (3.6, 120, 0), (4.4, 120, 0), (4.7, 100, 16), (5, 84, 0), (6.2, 84, 0), (6.6, 130, 40), (7, 172, 0) }
                .Select(step => $"{step.at}:{step.x * way} {step.y}")));
            return new Film(Day(700) + Each([(90, 330, 150), (250, 400, 110), (700, 350, 160)], tree => Rect(tree.Item1 - 14, tree.Item2, 28, 700 - tree.Item2, 0, "#BDB6A8") + Circle(tree.Item1, tree.Item2, tree.Item3, "#C6BFB2"))
                    + At(20, 580, 1, railing) + At(456, 580, 1, railing))
                .With("left", 110, 570, At(0, 0, 1.15, glove), Inching(1), Eased("rot", "7:0|8:-9"))
                .With("right", 690, 570, At(0, 0, 1.15, glove, 0, mirrored: true), Inching(-1), Eased("rot", "7:0|8:9"))
                .With("heart", 400, 290, At(0, 0, 1.7, Heart), Eased("scale", "7.8:0 0|8.3:1.15 1.15|8.7:1 1|9.2:1.12 1.12|9.7:1 1|10.2:1.12 1.12"));
        }
    }

    static Film Band
    {
        get
        {
            // The moment when the music stops. The happy players and their notes are switched off
            // by it and the worried players on, so they must share this one value.
            const double finish = 5.6;
            (Look who, string instrument, double beat)[] players =
            [
                (Cast.Gus, At(34, -86, 1, Thing(Disc(62), Cream0) + Circle(0, 0, 44, "none", $"stroke='{Coral.Deep}' stroke-width='8'")), .4),
                (Cast.Isko, Rod("M24 -196L84 -176", Brass, 9) + Thing("M80 -184L126 -204L112 -138z", Brass), .28),
                (Cast.Bram, Rod("M40 -120L74 -250", Dark, 8) + Thing("M34 -140c-34 -4 -34 30 -22 40c-34 30 -6 66 20 66s54 -30 26 -62c16 -14 10 -42 -24 -44z", Copper), .35),
                (Cast.Wick, Line("M60 -130V-112", Ink, 4) + Rod("M60 -112L84 -68H36z", Cream0, 4), .2),
            ];
            var note = Ellipse(0, 0, 17, 13, Ink) + Line("M14 -2V-60q6 18 24 22", Ink, 7);
            var film = new Film(Day(740) + Each(4, i => Rect(40 + i * 232, 220, 22, 480, 0, Stone)) + Shape($"M-20 130H820V220{Each(10, _ => "q-42 50 -84 0")}z", Soil)
                + Rect(0, 690, Width, 70, 0, Dark) + Rect(0, 682, Width, 14, 0, Soil));
            for (int i = 0; i < players.Length; i++)
            {
                var (who, instrument, beat) = players[i];
                // The instrument is added outside Somebody, so the figure's scale of 0.58 doesn't
                // touch it. After the stop the odd players turn round, at 6.6 and 7, while the
                // even ones keep a scale of 1, so Isko faces Gus and Wick faces Bram. At 8.2 the
                // two turn back to the right, where Hollis has just come in.
                film.With(who.Id, 100 + i * 168, 686, Somebody(who, Pose.Hold with { Mood = Mood.Happy }, .58) + instrument, Until(finish), Swing("pos", "0 0", "0 22", beat, 0, finish))
                    .With(who.Id + "-done", 100 + i * 168, 686, Somebody(who, Pose.Hold with { Mood = Mood.Worried }, .58) + instrument, From(finish),
                        $"scale=\"{6.4 + i * .2:0.#}:1 1|{6.41 + i * .2:0.##}:{(i % 2 == 0 ? 1 : -1)} 1|8.2:{(i % 2 == 0 ? 1 : -1)} 1|8.21:1 1\"")
                    .With($"note-{i}", 160 + i * 168, 370, note, Until(finish), Swing("pos", "0 0", "14 44", beat * 1.7, 0, finish + 1), Swing("rot", "-14", "14", beat, 0, finish + 1));
            }
            return film.With("inquiry", 960, 900, Somebody(Cast.Hollis, Pose.Point with { Mood = Mood.Calm }, .8, facingLeft: true) + Rod("M-124 -196L-150 -250", Dark, 10)
                + Circle(-170, -292, 46, White, $"fill-opacity='.5' stroke='{Ink}' stroke-width='12'"), Eased("pos", "6.8:90 0|8.2:-210 0"), Eased("rot", "8.2:0|9:7|10:2"));
        }
    }

    static Film LibraryBook
    {
        get
        {
            string[] bindings = [Soil, Stone, Haze, "#8A8278", Cream2];
            // Row 0 has no books in places 8 and 9, from x = 340 to 420; the film's book ends up
            // there. The term (i * 7 + row * 3) % 5 * 7 lowers the top of a book and shortens it
            // by as much, so its foot stays on the shelf: i = 1 in row 0 gives 14, a top of 194
            // and a height of 116, together 310.
            var shelves = Each(3, row => Rect(0, 310 + row * 190, Width, 16, 0, Stone) + Each(19, i => row == 0 && i is 8 or 9 ? "" :
                Rect(4 + i * 42, 180 + row * 190 + (i * 7 + row * 3) % 5 * 7, 38, 130 - (i * 7 + row * 3) % 5 * 7, 4, bindings[(i * 3 + row) % 5]) + Rect(10 + i * 42, 270 + row * 190, 26, 8, 2, Dark)));
            var book = Thing(RoundBox(-36, -134, 72, 134, 8), Cream0) + Line("M-24 -108H24M-24 -26H24", Coral.Deep, 9) + Shape(Star(17, 7), Coral.Deep, "transform='translate(0 -68)'");
            var cobweb = Line("M0 0H80M0 0V70M0 0L62 52M30 0q-2 14 -7 19q-10 2 -23 8M58 0q-4 26 -13 38q-22 2 -45 14", Pale, 3);
            var moth = Thing("M0 0C-50 -46 -56 20 0 8C56 20 50 -46 0 0z", Cream0) + Ellipse(0, 4, 6, 16, Ink);
            // The boy and the book have the same pos keys up to 3, so he seems to carry it. At 4.3
            // it lands on the desk at 494, 676, where the dust rises and the moth comes out. At
            // 6.6 it stands at 380, 310, in the gap on the shelf; the cobweb goes at that moment,
            // and the librarian is pleased from 6.8.
            return new Film(Rect(0, 0, Width, Height, 0, Dark) + shelves + Rect(0, 706, Width, 134, 0, Down(Haze, Stone)))
                .With("cobweb", 340, 176, cobweb, Until(6.6))
                .With("librarian", 650, 790, Somebody(Cast.Odile, Pose.HandOnHip, .78, facingLeft: true), Until(6.8))
                .With("pleased", 650, 790, Somebody(Cast.Odile, Pose.Cheer, .78, facingLeft: true), From(6.8), Swing("pos", "0 0", "0 20", .3, 6.8))
                .With("desk", 610, 820, Thing(RoundBox(-150, -120, 360, 130, 8), Cream4) + Thing(RoundBox(-170, -140, 400, 26, 10), Cream2))
                .With("boy", 220, 800, Somebody(Cast.Wick, Pose.Hold with { Mood = Mood.Happy }, .8), Eased("pos", "0:-360 0|3:0 0"), Swing("rot", "0", "-5", .25, 0, 3))
                .With("book", 318, 690, book, Eased("pos", "0:-360 0|3:0 0|3.6:0 0|4:90 70|4.3:176 14|5.4:176 14|6.6:62 380"))
                .With("dust", 494, 650, Night.Smoke, Eased("scale", "4.25:0 0|4.6:2 1.6|5.6:2.8 2.2"), Eased("alpha", "4.6:0.9|5.6:0"))
                .With("moth", 494, 560, moth, From(4.4), Eased("pos", "4.4:0 0|5.6:-150 90|6.8:-300 40|8:-380 190|9.2:-250 260|11:-420 330"), Swing("scale", "1 1", "0.4 1", .14, 4.4));
        }
    }

    static Film Fog
    {
        get
        {
            const string fog = "M-170 60C-250 50 -240 -50 -170 -56C-180 -150 -70 -190 -20 -140C30 -210 160 -170 150 -70C240 -70 250 50 170 60z";
            var wisp = Line("M-300 0H-40M40 0H280M-200 46H180", White, 30, "opacity='.6'");
            // The chair is two pieces, its back before the fog and its arms after it, so the fog
            // sits in it. The cup rests on the right arm, whose top is at 770 - 190 = 580. Its sip
            // is one pattern used twice, 5 seconds apart in both tracks: it tilts by 34 while held
            // 124 further left, and is upright again before it is back on the arm.
            return new Film(Day(620) + Street(620) + Shadow(400, 776, 280))
                .With("far-wisp", 300, 330, wisp, Swing("pos", "-60 0", "120 0", 5))
                .With("armchair", 400, 770, Rod("M-150 -30V0M150 -30V0", Dark, 20) + Thing(RoundBox(-170, -420, 340, 380, 80), Soil))
                .With("fog", 400, 570, Thing(fog, White) + At(0, -56, 1.5, Smile(awake: false)), Swing("scale", "1 1", "1.04 0.96", 1.3))
                .With("arms", 400, 770, Thing(RoundBox(-170, -130, 340, 96, 20), Stone) + Thing(RoundBox(-230, -190, 84, 160, 40), Soil) + Thing(RoundBox(146, -190, 84, 160, 40), Soil))
                .With("slippers", 400, 796, Each([-60.0, 60], x => Thing($"M{x - 46} 0C{x - 50} -56 {x + 50} -56 {x + 46} 0z", Coral.Deep) + Circle(x, -38, 13, Cream0)), Swing("rot", "0", "4", .45))
                .With("cup", 588, 574, Rod("M26 -44c36 -6 36 34 -4 30", Cream0, 7) + Thing("M-36 -56H36L26 0H-26z", Cream0) + Rect(-30, -40, 60, 12, 0, Coral.Deep),
                    Eased("pos", "2:0 0|3:-124 2|4.2:-124 2|5.2:0 0|7:0 0|8:-124 2|9.2:-124 2|10.2:0 0"), Eased("rot", "2.6:0|3.2:34|4:34|4.6:0|7.6:0|8.2:34|9:34|9.6:0"))
                .With("wisp", 440, 770, wisp, Swing("pos", "140 0", "-140 0", 5));
        }
    }

    static Film GooseDenies
    {
        get
        {
            // Six pairs of start and end. The count has to be even, so that the goose and not the
            // honk shows after the last one. The goose turns round between 6.8 and 8.31 by a track
            // that the honking piece lacks, so a honk in that time would face the wrong way.
            double[] honks = [1, 1.4, 1.6, 2.2, 4.6, 5, 5.2, 5.6, 5.8, 6.6, 9, 9.6];
            var microphone = Rod("M0 0V-230", Dark, 8) + Thing(RoundBox(-26, -310, 52, 84, 26), Steel.Light) + Line("M-16 -286H16M-18 -268H18M-16 -250H16", Ink, 4);
            var pie = Thing("M-84 -34H84L66 0H-66z", Steel.Base) + Thing("M-88 -36C-80 -96 0 -100 26 -90C6 -70 30 -56 44 -62C40 -44 60 -36 88 -36z", Cream2) + Line("M-46 -62l10 -12M-18 -62l8 -14", Ink, 5);
            // The pie is added before the box, which hides most of it at first. It slides out to
            // the left from 2.6 and creeps back from 6.8, when the goose turns round. The
            // microphone tips at 1, 4.6 and 9, where honks begin, and the reporter starts back at
            // 4.7, just after one.
            return new Film(Day(720) + Each(8, i => Rect(i * 104, 0, 52, 720, 0, Stone, "opacity='.3'")) + Shadow(330, 764, 220))
                .With("pie", 290, 750, pie, Eased("pos", "2.6:0 0|3.6:-170 0|6.8:-170 0|7.2:-110 0|7.6:-110 0|8:-20 0"))
                .With("box", 330, 780, Thing(RoundBox(-130, -120, 260, 120, 8), Cream4) + Line("M-116 -80H116M-116 -40H116", Dark, 5))
                .With("goose", 340, 656, At(0, 0, 1.7, Goose.Draw()), Until(honks), "scale=\"6.8:1 1|6.81:-1 1|8.3:-1 1|8.31:1 1\"")
                .With("honk", 340, 656, At(0, 0, 1.7, Goose.Draw(honking: true)), From(honks))
                .With("noise", 600, 260, Line("M0 -30L60 -66M14 6H84M0 42L60 78", Ink, 10), From(honks))
                .With("microphone", 640, 790, At(0, 0, 1.3, microphone, -10), Eased("rot", "1:0|1.2:-14|2.6:0|4.6:0|4.8:-16|6.6:-18|7.2:0|9:0|9.2:-14|10:0"))
                .With("reporter", 730, 830, Somebody(Cast.Zuri, Pose.Hold with { Mood = Mood.Worried }, .62, facingLeft: true), Eased("pos", "0:200 0|2.4:200 0|3.6:0 0|4.7:0 0|5:40 20|5.3:50 0"));
        }
    }

    static Film NothingHappens
    {
        get
        {
            // From here on the crowd cheers. Each person is two pieces that are switched by this
            // value.
            const double applause = 7;
            var rope = Rod("M-150 0V-110M150 0V-110", Brass, 10) + Rod("M-150 -100Q0 -20 150 -100", Coral.Deep, 11) + Thing(Disc(13, -150, -118), Brass) + Thing(Disc(13, 150, -118), Brass);
            var film = new Film(Day(560, Soil) + Street(560) + Rect(0, 0, Width, Height, 0, Ink, "opacity='.22'") + Ellipse(400, 700, 150, 34, Pale, "opacity='.8'"))
                .With("light", 400, 100, Shape("M-30 0H30L150 600H-150z", Fade(White, .75, .15)), Swing("alpha", "1", "0.8", .7))
                .With("plinth", 400, 700, Thing("M-50 0V-110H50V0z", Cream0) + Thing(RoundBox(-70, -132, 140, 24, 8), Cream0) + Thing(RoundBox(-56, -160, 112, 28, 14), Coral.Deep))
                .With("rope", 400, 760, rope);
            (Look who, double x, double y)[] crowd = [(Cast.Hob, 150, 700), (Cast.Verbena, 660, 700), (Cast.Tock, 60, 800), (Cast.Fern, 744, 800), (Cast.Nan, 190, 826), (Cast.Pim, 616, 826)];
            // x > 400 decides both which way a person faces and which way they lean, so the two
            // halves of the crowd mirror each other. x % 7 puts the cheering out of step: 660
            // gives 0.26 seconds a swing, 190 gives 0.24.
            foreach (var (who, x, y) in crowd)
                film.With(who.Id, x, y, Somebody(who, Pose.Hold, .56, x > 400), Until(applause), Eased("rot", $"1:0|6.6:{(x > 400 ? 10 : -10)}"))
                    .With(who.Id + "-cheers", x, y, Somebody(who, Pose.Cheer, .56, x > 400), From(applause), Swing("pos", "0 0", "0 34", .22 + x % 7 * .02, applause));
            return film;
        }
    }
}
