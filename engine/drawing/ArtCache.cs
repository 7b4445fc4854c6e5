using System.IO.Compression;
using System.Runtime.InteropServices;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Remembers the pixels of sprites from one run to the next: to read them takes a fraction of drawing them, and no SVG code at the start.</summary>
static class ArtCache
{
    /// <summary>Raised when art is drawn in another way.</summary>
    const int Version = 2;
    /// <summary>Every window size adds a file for each picture that is seen in it. The game has 3100; beyond these limits, those go that no run has asked for in the longest time.</summary>
    const int MostFiles = 5000;
    const long MostBytes = 500_000_000;
    /// <summary>So many new ones are worth a look at them all.</summary>
    const int ManyNew = 500;
    /// <summary>A picture's age is that of its last use, to the day.</summary>
    static readonly TimeSpan notedUse = TimeSpan.FromDays(1);
    static readonly TimeSpan longestWrite = TimeSpan.FromMinutes(10);
    const int HashLength = 32;
    /// <summary>Bytes that stay free on the disk: saves need them more.</summary>
    const long Margin = 300_000_000;

    /// <summary>Deletes files while other threads draw and save. An earlier version left hundreds of thousands.</summary>
    static readonly DrawingThreads caretaker = new();

    static string? folder;
    static int written;

    internal static bool IsOpen => folder is not null;

    /// <summary>Chooses the cache's folder. Without one, as in tests, nothing is remembered.</summary>
    internal static void Open(string where)
    {
        try
        {
            Directory.CreateDirectory(where);
            folder = where;
            // The first look is due at once: other runs may have added many.
            written = ManyNew;
            Disk.CanDoWithout = Clear;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Drawn art is not kept: {failure.Message}");
        }
    }

    /// <summary>Whether a file is one of the cache's, by its name, which begins with a hash. Earlier versions let a player keep saves there.</summary>
    static bool IsPicture(string file) => Path.GetFileName(file) is { Length: > HashLength } name && name.Take(HashLength).All(char.IsAsciiHexDigitLower);

    [BeforeFirstScene(0)]
    static void Close() => folder = null;

    /// <summary>The file for a picture's pixels in that scale; null without a cache.</summary>
    /// <param name="hash">Of what the picture's file holds.</param>
    internal static string? PathOf(string hash, float scale, string? without) => folder is { } where ? Path.Combine(where, $"{hash}-{scale}{without}-{Version}") : null;

    internal static SKImage? Read(string path, SKImageInfo info)
    {
        var file = new FileInfo(path);
        if (!file.Exists) return null;
        try
        {
            // Not through an array: those of all art would swell the heap by a hundred megabytes at each start.
            using var pixels = new SKBitmap(info);
            using var packed = new ZLibStream(file.OpenRead(), CompressionMode.Decompress);
            packed.ReadExactly(pixels.GetPixelSpan());
            if (DistanceFromNow(file) > notedUse) file.LastWriteTimeUtc = Clock.UtcNow;
            pixels.SetImmutable();
            return SKImage.FromBitmap(pixels);
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // The picture is drawn anew, and replaces the broken file.
            return null;
        }
    }

    internal static void Write(string path, SKImage image)
    {
        // Another program, or another worker, may write the same picture now.
        var own = $"{path}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.new";
        try
        {
            if (Disk.FreeSpace(Path.GetDirectoryName(path)!) < Margin) return;
            using (var packed = new ZLibStream(File.Create(own), CompressionLevel.Fastest))
            using (var pixels = image.PeekPixels())
                packed.Write(MemoryMarshal.AsBytes(pixels.GetPixelSpan()));
            File.Move(own, path, overwrite: true);
            Interlocked.Increment(ref written);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Only this picture is lost, and drawn again in the next run: another program may hold its file just now.
            Log.Info($"A drawn picture is not kept: {failure.Message}");
            Delete(own);
        }
    }

    static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The next look finds it again.
        }
    }

    /// <summary>Has a worker hold the cache to its limits, after many new files.</summary>
    internal static void TidyIfDue()
    {
        if (written < ManyNew || folder is not { } where) return;
        written = 0;
        caretaker.Add(() => Tidy(where), urgent: false);
    }

    static void Tidy(string where)
    {
        try
        {
            var current = new List<FileInfo>();
            foreach (var file in new DirectoryInfo(where).EnumerateFiles().Where(file => IsPicture(file.Name)))
                if (file.Name.EndsWith($"-{Version}", StringComparison.Ordinal)) current.Add(file);
                // Left by an earlier version, or by a program that ended while it wrote.
                else if (!file.Name.EndsWith(".new", StringComparison.Ordinal) || DistanceFromNow(file) > longestWrite) Delete(file.FullName);
            var (files, bytes) = (0, 0L);
            foreach (var file in current.OrderBy(DistanceFromNow))
                if (++files > MostFiles || (bytes += file.Length) > MostBytes) Delete(file.FullName);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Info($"Drawn art is not tidied: {failure.Message}");
        }
    }

    /// <summary>How long ago the file was used. One from a time to come, when the computer's clock was wrong, is no newer than others.</summary>
    static TimeSpan DistanceFromNow(FileInfo file) => (Clock.UtcNow - file.LastWriteTimeUtc).Duration();

    /// <summary>Makes room on a full disk. Whatever is drawn next is kept again as soon as there is enough of it.</summary>
    static void Clear()
    {
        if (folder is not { } where) return;
        foreach (var file in Directory.GetFiles(where).Where(IsPicture)) Delete(file);
    }
}
