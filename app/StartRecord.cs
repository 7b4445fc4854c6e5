using System.Runtime;
using Engine.Core;

namespace MakeDo;

/// <summary>Has .NET note which code a start runs, and at the next start get it ready on another core.</summary>
sealed class StartRecord
{
    /// <summary>.NET reads and writes the draft. So it never gets a record that is half written, nor twice one that a start did not survive.</summary>
    const string Name = "start.code", Draft = Name + ".new";

    /// <summary>Each build has a record of its own.</summary>
    static readonly string whole = $"{Name}.{typeof(StartRecord).Assembly.ManifestModule.ModuleVersionId:N}";

    readonly string folder;
    readonly bool isKnown;
    bool loads, ended;

    internal StartRecord(string folder)
    {
        this.folder = folder;
        isKnown = File.Exists(Path.Combine(folder, whole));
        Attempt(() =>
        {
            foreach (var file in Directory.GetFiles(folder, Name + "*"))
                if (Path.GetFileName(file) != whole)
                    File.Delete(file);
        });
        Move(whole, Draft);
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(Draft);
    }

    /// <summary>Called before each frame. The record ends with the first load: all that play may need would only cost memory.</summary>
    /// <remarks>To end one stops the game for a moment, so a good one is only put back. What .NET writes on the way out is not used.</remarks>
    internal void Follow()
    {
        if (ended) return;
        ended = loads && !App.Hurries;
        loads = App.Hurries;
        if (ended) Workers.Run(isKnown ? PutBack : End);
    }

    void PutBack() => Attempt(() => File.Copy(Path.Combine(folder, Draft), Path.Combine(folder, whole), overwrite: true));

    void End()
    {
        ProfileOptimization.StartProfile(null);
        Move(Draft, whole);
    }

    void Move(string from, string to) => Attempt(() =>
    {
        File.Delete(Path.Combine(folder, to));
        if (File.Exists(Path.Combine(folder, from))) File.Move(Path.Combine(folder, from), Path.Combine(folder, to));
    });

    static void Attempt(Action change)
    {
        try
        {
            change();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The next start only takes a little longer.
        }
    }
}
