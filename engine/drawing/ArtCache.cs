using System.IO.Compression;
using System.Runtime.InteropServices;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Remembers the pixels of sprites from one run to the next: to read them takes a fraction of drawing them, and no SVG code at the start.</summary>
static class ArtCache
{
    /// <summary>Raised when art is drawn in another way.</summary>
    const int Version = 1;
    /// <summary>Every window size adds some. Beyond so many files the cache starts afresh.</summary>
    const int MostFiles = 5000;
    const int HashLength = 32;
    /// <summary>Bytes that stay free on the disk: saves need them more.</summary>
    const long Margin = 300_000_000;

    static string? folder;

    internal static bool IsOpen => folder is not null;

    /// <summary>Chooses the cache's folder. Without one, as in tests, nothing is remembered.</summary>
    internal static void Open(string where)
    {
        try
        {
            Directory.CreateDirectory(where);
            if (Directory.EnumerateFiles(where).Count() > MostFiles)
                foreach (var file in Directory.GetFiles(where).Where(IsPicture)) File.Delete(file);
            folder = where;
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
        if (!File.Exists(path)) return null;
        try
        {
            // Not through an array: those of all art would swell the heap by a hundred megabytes at each start.
            using var pixels = new SKBitmap(info);
            using var packed = new ZLibStream(File.OpenRead(path), CompressionMode.Decompress);
            packed.ReadExactly(pixels.GetPixelSpan());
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
            // The cache is emptied when it has grown too large.
        }
    }

    /// <summary>Makes room on a full disk. Whatever is drawn next is kept again as soon as there is enough of it.</summary>
    static void Clear()
    {
        if (folder is not { } where) return;
        foreach (var file in Directory.GetFiles(where).Where(IsPicture)) Delete(file);
    }
}
