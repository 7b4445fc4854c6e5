namespace Benchmarks;

/// <summary>From the start of the program to a returning player's first frame of play, beside the first picture of an empty window.</summary>
public static class Launch
{
    const double Splash = 2, Times = 5;

    public static void Run()
    {
        var (ours, empty) = Start.Race(LastChapter.Home(), "First frame of play");
        Measure.Print("launch", ours - Splash, $"{Times} times Raylib-cs", Times * empty);
    }
}
