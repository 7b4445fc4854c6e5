using System.Runtime;
using Engine.Core;

namespace MakeDo;

/// <summary>Has .NET note which code a start runs, and at the next start get it ready on another core.</summary>
sealed class StartRecord
{
    /// <summary>.NET reads and writes the draft. So it never gets a record that is half written, nor twice one that a start did not survive.</summary>
    const string Whole = "start.code", Draft = "start.code.new";

    readonly string folder;
    bool loads, ended;

    internal StartRecord(string folder)
    {
        this.folder = folder;
        Move(Whole, Draft);
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(Draft);
    }

    /// <summary>Called before each frame. The record ends with the first load: all that play may need would only cost memory.</summary>
    internal void Follow()
    {
        if (ended) return;
        ended = loads && !App.Hurries;
        loads = App.Hurries;
        if (ended) Workers.Run(End);
    }

    void End()
    {
        ProfileOptimization.StartProfile(null);
        Move(Draft, Whole);
    }

    void Move(string from, string to)
    {
        try
        {
            File.Delete(Path.Combine(folder, to));
            if (File.Exists(Path.Combine(folder, from))) File.Move(Path.Combine(folder, from), Path.Combine(folder, to));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The next start only takes a little longer.
        }
    }
}
