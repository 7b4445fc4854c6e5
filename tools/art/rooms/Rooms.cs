namespace Art;

/// <summary>A room at one level, in the order in which its layers are drawn. The machine stands in front of the light, the crew in front of both.</summary>
class Room
{
    public string Wall = "", Props = "", Light = "", Machine = "";

    /// <summary>Who stands behind the machine, and what reaches over it: figures in the game.</summary>
    public string Behind = "", Before = "";

    /// <summary>The creature or thing in the room that has a life of its own, about the point at which it moves.</summary>
    public (double X, double Y, string Art) Joke = (0, 0, "");

    /// <summary>Whether that one is out of sight at times. The room's picture shows such a moment.</summary>
    public bool JokeHides;

    /// <summary>The places where steam rises, and how much: particles in the game.</summary>
    public (double X, double Y, double Scale)[] Steam = [];

    public string Whole => Wall + Props + Light + Behind + Machine + Before + Each(Steam, at => Rooms.Steam(at.X, at.Y, at.Scale)) + When(!JokeHides, At(Joke.X, Joke.Y, 1, Joke.Art)) + Rooms.Shade;
}

/// <summary>
/// Rooms are 480 x 420. The floor begins at y 322; crew stand between 372 and 404. The machine stands around 244, its base at 364.
/// Seen as shapes, the machines of levels 1 to 4 are four things, not one that grows.
/// </summary>
static partial class Rooms
{
    public const double Width = 480, Height = 420, FloorY = 322;

    /// <summary>All rooms in the order of their numbers. The rim is a thin line of light around the room.</summary>
    public static readonly (string name, Func<int, Room> draw, int levels, string rim)[] All =
    [
        ("galley", Galley, 6, Honey.Light), ("loft", Loft, 6, Berry.Light), ("bakery", Bakery, 6, Honey.Base), ("boiler", Boiler, 6, Coral.Light), ("clocks", Clocks, 6, Cream2),
        ("glasshouse", Glasshouse, 6, Leaf.Light), ("post", Post, 6, Mint.Light), ("laundry", Laundry, 6, Sky.Light), ("charts", Charts, 6, Iris.Light), ("mainspring", Mainspring, 6, Brass),
    ];

    /// <summary>The dark corners of any room, over everything in it.</summary>
    public static string Shade =>
        Rect(0, 0, Width, 60, 0, Fade(Ink, .5, 0)) + Rect(0, Height - 46, Width, 46, 0, Fade(Ink, 0, .35))
        + Rect(0, 0, 46, Height, 0, FadeAcross(Ink, .34, 0)) + Rect(Width - 46, 0, 46, Height, 0, FadeAcross(Ink, 0, .34));

    /// <summary>Where the lamps don't reach: the ends of walls and floor, in white, as each content gives them its own dark.</summary>
    public static string Dusk =>
        Rect(0, 0, Width, 110, 0, Fade(White, .5, 0)) + Rect(0, Height - 80, Width, 80, 0, Fade(White, 0, .75))
        + Rect(0, 0, 84, Height, 0, FadeAcross(White, .45, 0)) + Rect(Width - 84, 0, 84, Height, 0, FadeAcross(White, 0, .45));

    /// <summary>What the lamps shed around the machine, in white, as each content gives them its own light.</summary>
    public static string Lamplight => Ellipse(244, 250, 200, 130, Glow(White, .36)) + Ellipse(244, 362, 250, 64, Glow(White, .95));

    /// <summary>The dark corners of a room in its place in the ship; the console covers the lower end.</summary>
    public static string ShadeWithRim(string colour) => Shade + $"<rect x='2' y='2' width='476' height='416' rx='25' fill='none' stroke='{colour}' stroke-width='3.2' opacity='.55'/>";

    /// <summary>Walls, floor and ceiling in the room's two colours.</summary>
    public static string Shell(string top, string bot, string floor, string trim, bool tiles = false)
    {
        var art = Rect(0, 0, Width, FloorY + 6, 0, Down(top, bot));
        for (int j = 1; j < 6; j++)
            art +=
                Rect(j * 80 - 1.5, 24, 3, FloorY - 24, 0, Darker(bot, .28), "opacity='.45'")
                + Rect(j * 80 + 1.5, 24, 2, FloorY - 24, 0, Lighter(bot, .25), "opacity='.22'");
        art +=
            Rect(0, FloorY - 74, Width, 74, 0, Darker(bot, .2), "opacity='.75'")
            + Rect(0, FloorY - 78, Width, 8, 0, trim)
            + Rect(0, FloorY - 72, Width, 3, 0, Darker(trim, .4));
        art += Floor(floor, tiles) + Rect(0, FloorY - 7, Width, 8, 0, Darker(bot, .5));
        art += Rect(0, 0, Width, 22, 0, Darker(top, .35)) + Rect(0, 20, Width, 4, 0, Lighter(top, .2), "opacity='.5'");
        return art;
    }

    /// <summary>Boards or tiles that spread towards the viewer.</summary>
    public static string Floor(string floor, bool tiles = false)
    {
        var art = Rect(0, FloorY, Width, Height - FloorY, 0, Down(Lighter(floor, .12), Darker(floor, .3)));
        if (tiles)
        {
            for (int r = 0; r < 3; r++)
            for (int i = -1; i < 9; i++)
                if ((i + r) % 2 == 0)
                {
                    double y0 = FloorY + r * r * 8 + r * 14,
                        y1 = FloorY + (r + 1) * (r + 1) * 8 + (r + 1) * 14;
                    double Spread(double x, double y) => 240 + (x - 240) * (1 + (y - FloorY) / 210);
                    art += Shape(
                        $"M{Spread(i * 60, y0)} {y0}L{Spread(i * 60 + 60, y0)} {y0}L{Spread(i * 60 + 60, y1)} {y1}L{Spread(i * 60, y1)} {y1}z",
                        Darker(floor, .26),
                        "opacity='.55'");
                }
        }
        else
            for (int i = -2; i < 12; i++)
            {
                double Spread(double x, double y) => 240 + (x - 240) * (1 + (y - FloorY) / 210);
                art += Line($"M{Spread(i * 48, FloorY)} {FloorY}L{Spread(i * 48, Height)} {Height}", Darker(floor, .34), 2.4, "opacity='.6'");
            }
        return art + Rect(0, FloorY, Width, 5, 0, Lighter(floor, .4), "opacity='.6'");
    }

    /// <summary>A room nobody has opened yet: moonlight, a cloth over something, and one thing that will not stay under it.</summary>
    static Room Sheeted(string top, string bottom, string cloth, string fold, string peeps, (double, double, string) joke = default) => new()
    {
        Wall = Shell(top, bottom, "#7A6A86", "#6A5C88") + Porthole(408, 118, 36, "#8A7FB0", 14, false) + Shape("M372 140L424 96L362 336L178 336z", Fade("#C3CCFF", .3, 0)),
        Props = Lamp(238, 84, Honey.Light, 120, false) + Web + Shelf(30, 166, 126) + Rect(50, 146, 40, 20, 4, "#6A5E90") + Rect(98, 150, 34, 16, 4, "#75699C") + Crate(30, 362, 60, 44, "#85718C"),
        Machine = Shadow(246, 366, 124, 15)
            + Shape(cloth + "C340 342 330 360 310 350C292 342 276 360 256 350C236 342 218 360 198 350C178 342 158 360 140 352z", Down("#DED6F0", "#9A90BC"))
            + Shape(fold, "#F3EEFC") + Line("M182 250L170 338M226 210L222 340M276 210L284 340M318 256L330 338", "#75699C", 4, "opacity='.45'") + peeps,
        Joke = joke.Item3 is null ? (0, 0, "") : joke,
    };
}
