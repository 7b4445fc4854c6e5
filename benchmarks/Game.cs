/*
 * Times frames of the driven game against the peer's picture, alternating five batches of each in
 * one process, so that a drift in the machine's speed meets both. The watch has to be attached
 * before Resume starts the game, because it supplies the display. The peer's median is multiplied
 * by the allowed factor before printing, so a ratio up to 1.00 is within the limit.
 */
using System.Diagnostics;

namespace Benchmarks;

/// <summary>A frame of the world in chapter 6, still and while it is dragged, beside the peer's picture of <see cref="Frame"/>.</summary>
public static class Game
{
    const int Rounds = 5, Frames = 120;

    public static void Run()
    {
        // False means that a child process with a virtual screen has already run the whole
        // benchmark.
        if (!OnScreen.Ready("game")) return;
        var home = LastChapter.Home();
        using var game = LastChapter.NewGame();
        var watch = new FrameWatch(game);
        LastChapter.Resume(game, home);
        using var peer = new Frame.Peer();

        Compare("still", 1.2, () => game.Frames(Frames));
        game.Picture("game-still");
        Compare("panning", 1.2, () =>
        {
            game.Drag(new(540, 1300), new(540, 500), 1);
            game.Drag(new(540, 500), new(540, 1300), 1);
        });

        void Compare(string name, double times, Action play)
        {
            // The first rounds compile the code and make what is kept.
            for (var i = 0; i < 3; i++) play();
            var (ours, theirs) = (new List<(double Seconds, double Processor)>(), new List<double>());
            for (var round = 0; round < Rounds; round++)
            {
                ours.AddRange(watch.During(play));
                // Thirty pictures a round make 150 for the peer's median.
                for (var i = 0; i < Frames / 4; i++)
                {
                    var began = Stopwatch.GetTimestamp();
                    peer.Draw();
                    theirs.Add(Stopwatch.GetElapsedTime(began).TotalSeconds);
                }
            }
            Measure.Print($"game {name} (computing {Measure.Text(Measure.Median([.. ours.Select(frame => frame.Processor)]))})",
                Measure.Median([.. ours.Select(frame => frame.Seconds)]), $"{times} times Raylib-cs", times * Measure.Median([.. theirs]));
        }
    }
}
