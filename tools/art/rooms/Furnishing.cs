namespace Art;

/// <summary>The furniture that rooms of any trade gain from level to level.</summary>
static partial class Rooms
{
    /// <summary>A single lamp hangs over the machine. It moves aside at level 3, gets a fellow and bunting at 4, and string lights at 5.</summary>
    static string LampsOf(int level, params string[] bunting) => level switch
    {
        < 3 => Lamp(240, 70, Honey.Light, 160),
        3 => Lamp(150, 58, Honey.Light, 130),
        4 => Lamp(146, 58, Honey.Light, 130) + Lamp(350, 56, Honey.Light, 90) + Bunting(160, 470, 28, 9, bunting),
        _ => Lamp(146, 58, Honey.Light, 120) + Lamp(350, 58, Honey.Light, 100) + Lights(8, 472, 27, 5, 13),
    };

    /// <summary>The lamp over the machine. From level 3 on it hangs aside, at the given place, and shines less far.</summary>
    static string FirstLamp(int level, double height, double asideX, double asideY) =>
        level >= 3 ? Lamp(asideX, asideY, Honey.Light, 130) : Lamp(240, height, Honey.Light, 160);

    /// <summary>A porthole that grows at level 3 and gets a rim of brass at level 4.</summary>
    static string PortholeOf(int level, double x, double y, string firstRim, int seed, bool planet = false) =>
        Porthole(x, y, level >= 3 ? 36 : 32, level >= 4 ? Brass : firstRim, seed, planet);

    /// <summary>Tools on hooks. Each is drawn hanging from 0,0, about 24 wide and 40 long.</summary>
    static string Rail(params string[] tools) => Rect(18, 44, 112, 5, 2, DarkBrass)
        + Each(tools, (tool, i) => At(18 + 112.0 * (i + .5) / tools.Length, 56, 1, Line("M0 -7V2", Darker(DarkBrass, .4), 3) + tool));

    static string Wallpaper(string outline, string colour) =>
        Scattered(outline, colour, .3, Enumerable.Range(0, 50).Select(i => (20.0 + i % 10 * 50 + i / 10 % 2 * 25, 52.0 + i / 10 * 42)));

    static string Rug(Family colours) =>
        Ellipse(246, 394, 150, 15, colours.Deep, "opacity='.85'") + Ellipse(246, 393, 136, 12, colours.Base) + Ellipse(246, 393, 110, 9, Cream1) + Ellipse(246, 393, 94, 7, colours.Base);

    enum Mood { Asleep, Glad, Awake }

    /// <summary>The face of a machine, 60 wide.</summary>
    static string Face(double x, double y, double scale, Mood mood) => At(x, y, scale,
        Each([-24.0, 24], side => Ellipse(side, 10, 7, 4.5, Coral.Light, "opacity='.9'")) + mood switch
        {
            Mood.Asleep => Line("M-21 -2q7 8 14 0M7 -2q7 8 14 0", Ink, 3.2) + Ellipse(0, 14, 3.6, 4.4, Ink),
            Mood.Glad => Line("M-21 2q7 -9 14 0M7 2q7 -9 14 0M-7 11q7 8 14 0", Ink, 3.2),
            _ => Each([-14.0, 14], side => Ellipse(side, -2, 5.6, 7.4, Ink) + Circle(side - 1.6, -5, 2.3, White))
                + Shape("M-9 9h18c0 14 -18 14 -18 0z", Ink) + Ellipse(0, 16, 4.6, 2.6, Coral.Base),
        });
}
