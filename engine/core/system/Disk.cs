namespace Engine.Core;

/// <summary>The free space on the disk, and a way to get more.</summary>
public static class Disk
{
    /// <summary>Deletes what the program can make anew.</summary>
    internal static Action? CanDoWithout { get; set; }

    /// <summary>Free bytes on the folder's disk; the greatest number there is when nobody knows.</summary>
    public static long FreeSpace(string folder)
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace;
        }
        catch (Exception failure) when (failure is ArgumentException or IOException or UnauthorizedAccessException)
        {
            return long.MaxValue;
        }
    }

    /// <summary>Makes room, for a save that finds the disk full.</summary>
    public static void MakeRoom() => Workers.Run(CanDoWithout ?? (static () => { }));

    [BeforeFirstScene]
    static void Forget() => CanDoWithout = null;
}
