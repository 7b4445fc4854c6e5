namespace Art;

/// <summary>Two places that are always there, lower than the others.</summary>
static partial class Rooms
{
    /// <summary>480 x 292. The crew sit here until their own room is open.</summary>
    public static Room Front => new()
    {
        Wall = Rect(0, 0, 480, 300, 0, Down("#3C2C63", "#6E4A7C")) + Rect(0, 196, 480, 54, 0, "#4E3565") + Rect(0, 192, 480, 7, 0, Brass)
            + Rect(0, 246, 480, 60, 0, Down("#B98066", "#7C5050")) + Rect(0, 246, 480, 4, 0, "#E0AE8C", "opacity='.7'") + Porthole(238, 84, 44, Brass, 12)
            + Rect(340, 66, 112, 132, 6, "#5B3A44") + Rect(346, 72, 100, 36, 3, "#3B2536") + Rect(346, 114, 100, 36, 3, "#3B2536") + Rect(346, 156, 100, 38, 3, "#3B2536")
            + Each(3, shelf => Each(6, i => Book(shelf, i))),
        Props = Ellipse(210, 272, 170, 14, Iris.Deep, "opacity='.55'")
            + Shape("M52 196c0 -26 20 -30 34 -28h132c16 -2 34 2 34 28v60h-200z", Down(Lagoon.Base, Lagoon.Deep))
            + Rect(38, 206, 30, 54, 14, Down(Lagoon.Light, Lagoon.Base)) + Rect(236, 206, 30, 54, 14, Down(Lagoon.Light, Lagoon.Base)) + Rect(66, 222, 172, 30, 10, Down(Lagoon.Light, Lagoon.Base))
            + Rect(84, 192, 38, 34, 8, Honey.Base, "transform='rotate(-10 100 208)'") + Plant(446, 284, .62, Coral.Base),
        Light = Lamp(110, 52, Honey.Light, 90) + Lights(150, 470, 26, 8, 9),
    };

    static string Book(int shelf, int i)
    {
        string[] colours = [Coral.Base, Mint.Base, Honey.Base, Sky.Base, Cream1, Iris.Base, Berry.Base];
        double height = 22 + (i * 7 + shelf * 5) % 10;
        return Rect(350 + i * 15 + (shelf == 1 && i > 3 ? 10 : 0), 108 + shelf * 42 - height, 11, height, 2, colours[(i + shelf * 2) % 7]);
    }

    /// <summary>480 x 330. For guests, clockwork pets and unopened parcels; these stand in the lamplight around 236, 272.</summary>
    public static Room Box => new()
    {
        Wall = Rect(0, 0, 480, 330, 0, Down("#1E3A4C", "#3B6E78")) + Rect(0, 212, 480, 120, 0, Down("#7E6A78", "#4A3D5C")) + Rect(0, 210, 480, 5, 0, "#B7A3A8", "opacity='.7'")
            + Each(5, i => Rect(80 + i * 80, 20, 3, 190, 0, "#16303F", "opacity='.6'")) + Pipe("M0 44H480", Hull3, 12),
        Props = Shelf(24, 120, 120) + Crate(34, 120, 40, 32, "#C98A5A") + Crate(84, 120, 50, 26, "#8E7AA8") + Crate(26, 262, 92, 72, "#C98A5A") + Crate(46, 190, 60, 46, "#A98057")
            + Crate(352, 258, 104, 64, "#7E9C8A") + Crate(370, 194, 64, 48, "#C98A5A"),
        Light = Lamp(238, 84, Honey.Light, 120) + Circle(236, 214, 120, Glow(Honey.Light, .75)),
    };
}
