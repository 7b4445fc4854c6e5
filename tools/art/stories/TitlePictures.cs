/*
 * Composes whole pictures from ships, figures and props that other classes draw. Each picture in
 * All has 0, 0 at the middle of a card 1080 by 900, usually with its subject wrapped in Lit and
 * often a small ship added by Far. Swap and MoreToCome fill 900 by 600 from the corner instead,
 * and StoryArt.Write frames them.
 */
namespace Art;

/// <summary>The pictures on the chapters' cards. They stand on the clouds at y 360.</summary>
static class TitlePictures
{
    /// <summary>
    /// The nearer bank of clouds comes after the farther one and starts 80 lower. The fade covers
    /// the last 500, down to the edge at 1920.
    /// </summary>
    public static string Sky =>
        Night.Sky(1080, 1920, 9, "#1B1240", "#7A3F7E") + At(900, 760, .8, Night.Moon)
        + Night.Bank(1290, "#8A5A92", 13) + Night.Bank(1370, "#5A3B70", 6, 700) + Rect(0, 1420, 1080, 500, 0, Fade(Palette.Night, 0, .8));

    /// <summary>
    /// StoryArt.Write puts title- before each name, which keeps key, clock, ships and drizzle apart
    /// from the props' files. The card ends at y 450, so feet at 360 leave 90 for the clouds.
    /// </summary>
    public static IEnumerable<(string name, string art)> All =>
    [
        ("key", Lit(At(-110, 360, .72, TappingGames.SleepingKettle, -3) + At(-330, 270, 2.7, Icons.Draw("key", .5), -20)) + Far(Ship.Draw(lit: false))),
        ("star", Lit(At(-50, 370, 3.7, Gladys.InBucket, -4)) + Far(Ship.Draw())),
        ("parcel", Far(Ship.Draw()) + Lit(At(-60, 350, 2.4, Parcels.Draw("late"), -7))),
        ("clock", Lit(At(130, -130, 3.4, Icons.Draw("clock", .5), 10) + At(-170, 380, 1.6, Person.Draw(Cast.Tock, Pose.Point))) + Far(Ship.Draw())),
        ("drizzle", Lit(At(0, 360, .42, Ship.Draw()) + Rain + At(0, -200, 1.9, Shower))),
        ("sister", Lit(At(-60, 380, .62, SisterShip.Draw())) + Far(Ship.Draw())),
        ("ship", Lit(At(-30, 360, .72, Ship.Draw(), -3))),
        ("ships", At(0, 360, .96, StoryProps.Ships)),
        ("regatta", Lit(At(0, 130, 3, StoryProps.Boat, -5))),
        ("jam", Lit(At(0, 60, 2.8, StoryProps.Jar(pins: false), 5))),
    ];

    /// <summary>Hob and the goose at the handcart, for his explainer.</summary>
    public static string Swap =>
        Rect(0, 0, 900, 30, 0, "#3C2C63") + At(-5, 20, 2.06, Rooms.Front.Wall + Rooms.Sconce(326, 76)) + Rect(0, 470, 900, 130, 0, Down("#B98066", "#7C5050")) + Rect(0, 464, 900, 10, 0, "#E0AE8C")
        + Rect(0, 0, 900, 600, 0, "#1E2A66", "opacity='.3'") + Circle(440, 330, 420, Glow(Honey.Light, .5))
        + At(18, 3, .96, Each([(190.0, 130.0), (500, 120), (724, 110)], shadow => Ellipse(shadow.Item1, 580, shadow.Item2, 14, Ink, "opacity='.4'"))
            + Handcart + At(190, 580, .98, Person.Draw(Cast.Hob, Pose.Point)) + At(724, 580, 1.16, Goose.Draw(), mirrored: true));

    /// <summary>Both ships sail on, towards nothing that has been written yet.</summary>
    public static string MoreToCome =>
        Night.Sky(900, 600, 6, "#1B1240", "#7A3F7E") + At(760, 130, .6, Night.Moon) + Night.Bank(440, "#8A5A92", 13, 300, .6)
        + At(360, 530, .6, StoryProps.Ships, -3) + Line("M640 440Q740 450 780 390T880 330", Cream0, 9, "stroke-dasharray='1 26' opacity='.8'")
        + Night.Bank(500, "#5A3B70", 6, 300, .7);

    /// <summary>
    /// Drawn in the coordinates of Swap. The parcel and the tin come before the box, whose front
    /// hides their lower parts. Each of the four lines crosses the whole wheel, so they make eight
    /// spokes.
    /// </summary>
    static string Handcart =>
        StoryArt.Rod("M350 470L270 420M570 500V572", "#A8704E", 12, 10) + At(420, 420, .56, Parcels.Draw("brown")) + At(540, 366, .5, StoryProps.Tin, 8)
        + StoryArt.Solid("M330 414H610L596 506H344z", Coral.Base, 12) + Line("M338 446H604M342 476H600", Coral.Deep, 4)
        + Circle(430, 524, 58, Ink) + Circle(430, 524, 50, Cream3) + Circle(430, 524, 38, Plum8)
        + Each(4, i => Turned(i * 45, 430, 524, Line("M430 484V564", Cream3, 7))) + Circle(430, 524, 12, Brass);

    /// <summary>
    /// The glow goes under the art and, with a radius of 450 about -40, 0, stays within the card's
    /// sides.
    /// </summary>
    static string Lit(string art) => Circle(-40, 0, 450, Glow(Honey.Light, .5)) + art;
    static string Far(string ship) => At(380, 330, .2, ship);

    /// <summary>
    /// At 1.9 and y -200 its base comes to about -143, just above the highest drops of Rain at
    /// -130.
    /// </summary>
    static string Shower =>
        StoryArt.Solid("M-130 30C-190 30 -196 -30 -144 -38C-140 -88 -68 -102 -42 -66C-12 -110 70 -100 76 -48C134 -62 170 12 114 30z", "#8A93B4", 8);

    /// <summary>
    /// i * 53 % 7 runs through 0, 4, 1, 5, 2, 6, 3, which scatters the drops over seven heights
    /// from -130 to 146 without chance. Drop 1 starts at -269, 54.
    /// </summary>
    static string Rain => Line(Each(26, i => $"M{-290 + i * 21} {-130 + i * 53 % 7 * 46}l-9 44"), "#D5DCEC", 6, "opacity='.6'");
}
