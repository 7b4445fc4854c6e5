namespace Art;

/// <summary>The pictures that take the ship's place during an outing, and the one on the way there. Sizes are those of the ship's own pieces.</summary>
abstract class Scenery(string name)
{
    protected abstract Family Frame { get; }
    protected abstract (string Top, string Bottom) Walls { get; }
    protected abstract string Hull { get; }
    protected abstract string ShaftPiece { get; }
    /// <summary>A thing that rises through the shaft, as parcels do aboard.</summary>
    protected abstract string Cargo { get; }
    /// <summary>The cat's vehicle, standing on 0,0.</summary>
    protected abstract string Ride { get; }
    protected abstract string Sky { get; }
    protected abstract string Roof { get; }
    protected abstract string Garland(double y);
    /// <summary>One of the lights that hang over this outing's panels, about its middle, 34 below the rope.</summary>
    protected abstract string Light { get; }
    /// <summary>The things that are kept in the Box Room.</summary>
    protected abstract string Stores { get; }
    /// <summary>Panels show the band from y 640 to 1240.</summary>
    protected abstract string Splash { get; }

    public virtual void Write(string art)
    {
        const string units = "data-units='204.8'";
        var folder = Path.Combine(art, name);
        SvgFile.Write($"{folder}/hull", (480, Shaft.HullHeight), (0, 0), Hull);
        SvgFile.Write($"{folder}/shaft", (Shaft.Width, Shaft.Height), (0, 0), Clipped($"M0 -8H{Shaft.Width}V{Shaft.Height + 8}H0z", ShaftPiece));
        SvgFile.WriteTight($"{folder}/cargo", Cargo);
        SvgFile.WriteTight($"{folder}/ride", Ride);
        SvgFile.Write($"{folder}/light", (80, 92), (40, 42), Light);
        SvgFile.Write($"{folder}/frame", (468, 580), (234, 9), At(-234, -9, 1, Rim(580)));
        SvgFile.Write($"{folder}/frame-area", (468, 412), (0, 0), Rim(412));
        SvgFile.Write($"{folder}/sky", (1080, 1000), (0, 0), Sky);
        SvgFile.Write($"{folder}/roof", (1080, 340), (540, 310), Roof);
        SvgFile.Write($"{folder}/front-shell", (480, 420), (0, 0), Wall(356) + Rooms.Porthole(238, 72, 42, Frame.Base, 12), units);
        SvgFile.Write($"{folder}/front-light", (480, 420), (0, 0), Garland(28) + Garland(204) + Rooms.ShadeWithRim(Frame.Light), units);
        SvgFile.Write($"{folder}/box-shell", (480, 420), (0, 0), Wall(346), units);
        SvgFile.Write($"{folder}/box-props", (480, 420), (0, 0), Stores, units);
        SvgFile.Write($"{folder}/box-light", (480, 420), (0, 0), Garland(28) + Rooms.ShadeWithRim(Frame.Light), units);
        SvgFile.Write($"{folder}/splash", (1080, 1920), (0, 0), Splash);
    }

    string Rim(double height) =>
        Rect(2, 2, 464, height - 4, 32, "none", $"stroke='{Ink}' stroke-width='4'")
        + Rect(6.5, 6.5, 455, height - 13, 28, "none", $"stroke='{Down(Frame.Light, Frame.Deep)}' stroke-width='6'");

    string Wall(double floor) =>
        Rect(0, 0, 480, floor, 0, Down(Walls.Top, Walls.Bottom)) + Each(5, i => Rect(78.5 + i * 80, 0, 3, floor, 0, Ink, "opacity='.2'"))
        + Rect(0, floor - 50, 480, 50, 0, Ink, "opacity='.2'") + Rect(0, floor - 54, 480, 7, 0, Frame.Base)
        + Rect(0, floor, 480, 420 - floor, 0, Down("#B98066", "#7C5050")) + Rect(0, floor, 480, 4, 0, "#E0AE8C", "opacity='.7'");

    protected static Look Dressed(Look who) => Cast.Costumes.First(costume => costume.who == who && costume.name != "sunday").look;

    protected static string SleepingCat(double x, double y, double scale) => At(x, y, scale, Cat.Asleep.OutlineInInk + Cat.Asleep.Art);
}
