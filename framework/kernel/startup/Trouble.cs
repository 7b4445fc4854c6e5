using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Something about the save or the load that only the player can mend, and so must be told.</summary>
/// <param name="Path">The file or folder to name; see <see cref="TroubleKind"/>.</param>
/// <param name="TryAgain">Null where trying again can't help, or happens by itself.</param>
public sealed record Trouble(TroubleKind Kind, string Path, Action? TryAgain = null)
{
    /// <summary>On the main thread. It may come before any service exists.</summary>
    public static event Action<Trouble>? Reported;

    /// <summary>Whether the game has not started or can't go on: the player can only quit, or try again.</summary>
    public bool StopsTheGame => Kind is TroubleKind.SaveUnreadable or TroubleKind.LoadFailed;

    public static void Report(Trouble trouble) => Reported.Raise(trouble);

    internal static TroubleKind KindOf(Exception failedWrite, string folder) => failedWrite switch
    {
        // The numbers of "no space" and "over quota" on Linux and macOS, and of a full disk on Windows.
        IOException { HResult: 28 or 69 or 122 or unchecked((int)0x80070070) or unchecked((int)0x80070027) } => TroubleKind.DiskFull,
        // .NET's refusal has no number of its own where room for a whole file is asked for at once.
        IOException when Disk.FreeSpace(folder) < LeastSpace => TroubleKind.DiskFull,
        _ => TroubleKind.SavingFails,
    };

    /// <summary>Bytes. More than any file of a save has.</summary>
    const long LeastSpace = 2_000_000;
}

public enum TroubleKind
{
    /// <summary>Names a file of the save. Nothing is loaded or written until it can be read.</summary>
    SaveUnreadable,
    /// <summary>Names the log. The save stays as it is.</summary>
    LoadFailed,
    /// <summary>Names the save folder. Play goes on, and saving too as soon as it can.</summary>
    SavingFails,
    /// <summary>Names the save folder. A record of it was damaged, has no copy and begins anew.</summary>
    RecordLost,
    /// <summary>As <see cref="SavingFails"/>, where the reason is known.</summary>
    DiskFull,
    /// <summary>Names the file of the backend's data. The save is not concerned; what only the backend keeps rests until the next start.</summary>
    BackendUnusable,
    /// <summary>As <see cref="BackendUnusable"/>, but names a folder on a full disk.</summary>
    BackendDiskFull,
}
