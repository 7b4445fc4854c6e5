using Xunit.Sdk;
using Xunit.v3;

// Only one host can live at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]

namespace Tests;

/// <summary>The whole game, not yet started: <c>Game.Start()</c> as a new player, or <c>Game.StartAt(stage)</c> without stories.</summary>
public abstract class PlayTest : IDisposable
{
    protected Game Game { get; init; } = new();

    public void Dispose()
    {
        Game.Close();
        try
        {
            StayingPreferences.Check(Game.SharedFolder);
        }
        finally
        {
            Game.Dispose();
        }
        GC.SuppressFinalize(this);
        LoggedErrors.Check();
    }
}
