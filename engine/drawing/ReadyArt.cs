using System.Buffers;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Engine.Core;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;
using Svg.Skia;

namespace Engine.Drawing;

/// <summary>The facts and drawing commands of all art, worked out when the game is built: to read an SVG file takes thirty times as long, and leaves half a megabyte of garbage.</summary>
/// <remarks>A picture is found by what its file holds. One that was edited since is read as it always was.</remarks>
public static class ReadyArt
{
    const string FileName = "art";
    const int HashLength = 16;

    /// <summary>Written by other code, the commands could mean something else.</summary>
    static readonly string version = $"3, {typeof(SKPicture).Assembly.FullName}, {typeof(SKSvg).Assembly.FullName}";

    static Lazy<Pictures?> opened = new((Pictures?)null);

    static string FileIn(string contentFolder) => Path.Combine(BundlePlan.FolderIn(contentFolder), FileName);

    internal static bool IsThere(string contentFolder) => File.Exists(FileIn(contentFolder));

    /// <summary>Chooses the content. Its file is read when the first picture is looked for, by whichever thread does.</summary>
    internal static void Open(string contentFolder)
    {
        if (opened.IsValueCreated) opened.Value?.Dispose();
        opened = new(() => Pictures.Read(FileIn(contentFolder)));
    }

    /// <summary>Names what a file holds, in a few letters.</summary>
    internal static string HashOf(ReadOnlySpan<byte> content) => Convert.ToHexStringLower(SHA256.HashData(content).AsSpan(0, HashLength));

    /// <summary>Tells a damaged part of the packed file, which might still be drawn, and would look wrong.</summary>
    static long SumOf(ReadOnlySpan<byte> part) => BitConverter.ToInt64(SHA256.HashData(part));

    /// <summary>The picture of a file with that hash; null when it has to be read.</summary>
    internal static SKPicture? Find(string hash, string? without) => opened.Value?.Find(hash + without);

    /// <summary>The facts of a file with that hash; null when it has to be read.</summary>
    internal static SvgArt? FactsOf(string hash) => opened.Value?.FactsOf(hash);

    /// <summary>Whether such a file can be drawn without one of its groups; null when it has to be read.</summary>
    internal static bool? HasLayers(string hash) => opened.Value is { } pictures && pictures.FactsOf(hash) is not null ? pictures.FactsOf(hash + SvgArt.ContourLayer) is not null : null;

    /// <summary>Brings the pictures of a content folder up to date. Only those are worked out that are new.</summary>
    /// <returns>How many were.</returns>
    /// <exception cref="InvalidOperationException">None of them could be drawn: that is no mistake of theirs.</exception>
    public static int Pack(string contentFolder)
    {
        var target = FileIn(contentFolder);
        using var before = Pictures.Read(target);
        var pictures = new ConcurrentDictionary<string, (SvgArt Facts, byte[] Commands)>();
        var added = 0;
        Exception? mistake = null;
        Parallel.ForEach(Directory.EnumerateFiles(contentFolder, "*.svg", SearchOption.AllDirectories), file =>
        {
            var content = File.ReadAllBytes(file);
            var hash = HashOf(content);
            foreach (var without in SvgArt.HasLayers(new MemoryStream(content)) ? [null, SvgArt.ContourLayer, SvgArt.ArtLayer] : new string?[] { null })
            {
                if (before?.CommandsOf(hash + without) is { } known)
                {
                    pictures[hash + without] = (before.FactsOf(hash)!, known);
                    continue;
                }
                try
                {
                    using var svg = SvgArt.Parse(new MemoryStream(content), without);
                    if (svg.Picture is not { } picture) continue;
                    using var data = picture.Serialize();
                    if (pictures.TryAdd(hash + without, (SvgArt.Read(new MemoryStream(content)), data.ToArray()))) Interlocked.Increment(ref added);
                }
                catch (Exception failure)
                {
                    // Whoever draws it is told the mistake.
                    mistake = failure;
                }
            }
        });
        if (pictures.IsEmpty && mistake is not null) throw new InvalidOperationException($"No picture can be drawn: {mistake.GetBaseException().Message}");
        if (added > 0 || before?.Count != pictures.Count) Pictures.Write(target, pictures);
        return added;
    }

    sealed class Pictures : IDisposable
    {
        readonly Dictionary<string, (SvgArt Facts, long Start, int Length, long Sum)> places = [];
        readonly SafeFileHandle file;

        Pictures(SafeFileHandle file) => this.file = file;

        internal int Count => places.Count;

        /// <summary>Null when there is no such file, or one of another version.</summary>
        internal static Pictures? Read(string path)
        {
            if (!File.Exists(path)) return null;
            Pictures? pictures = null;
            try
            {
                var file = File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, FileOptions.RandomAccess);
                pictures = new(file);
                using var reader = new BinaryReader(new BufferedStream(new FileStream(new SafeFileHandle(file.DangerousGetHandle(), false), FileAccess.Read, 0)));
                if (reader.ReadString() == version)
                {
                    var (sum, length, whole) = (reader.ReadInt64(), reader.ReadInt32(), RandomAccess.GetLength(file));
                    var list = reader.ReadBytes((int)Math.Clamp(length, 0, whole));
                    if (SumOf(list) == sum && pictures.ReadList(list, reader.BaseStream.Position) == whole) return pictures;
                    Log.Warning($"{path} is damaged, and is passed over.");
                }
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or FormatException)
            {
                Log.Warning($"{path} cannot be read: {failure.Message}");
            }
            pictures?.Dispose();
            return null;
        }

        /// <returns>Where the last picture ends.</returns>
        long ReadList(byte[] list, long start)
        {
            using var reader = new BinaryReader(new MemoryStream(list));
            while (reader.BaseStream.Position < list.Length)
            {
                var (name, facts, length, sum) = (reader.ReadString(), SvgArt.Read(reader), reader.ReadInt32(), reader.ReadInt64());
                places[name] = (facts, start, length, sum);
                start += length;
            }
            return start;
        }

        internal static void Write(string path, IReadOnlyDictionary<string, (SvgArt Facts, byte[] Commands)> pictures)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // Another program may read it, or pack it, at this moment.
            var draft = $"{path}-{Environment.ProcessId}";
            var inOrder = pictures.OrderBy(picture => picture.Key, StringComparer.Ordinal).ToArray();
            using (var writer = new BinaryWriter(File.Create(draft), Encoding.UTF8))
            {
                var list = new MemoryStream();
                using (var names = new BinaryWriter(list, Encoding.UTF8, leaveOpen: true))
                    foreach (var (name, (facts, commands)) in inOrder)
                    {
                        names.Write(name);
                        facts.Write(names);
                        names.Write(commands.Length);
                        names.Write(SumOf(commands));
                    }
                writer.Write(version);
                writer.Write(SumOf(list.ToArray()));
                writer.Write((int)list.Length);
                writer.Write(list.ToArray());
                foreach (var (_, (_, commands)) in inOrder) writer.Write(commands);
            }
            try
            {
                File.Move(draft, path, overwrite: true);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // On Windows a running game holds the file. The next build tries again.
                File.Delete(draft);
            }
        }

        internal SvgArt? FactsOf(string name) => places.TryGetValue(name, out var place) ? place.Facts : null;

        internal byte[]? CommandsOf(string name)
        {
            if (!places.TryGetValue(name, out var place)) return null;
            var bytes = new byte[place.Length];
            return RandomAccess.Read(file, bytes, place.Start) == place.Length && SumOf(bytes) == place.Sum ? bytes : null;
        }

        internal SKPicture? Find(string name)
        {
            if (!places.TryGetValue(name, out var place)) return null;
            var bytes = ArrayPool<byte>.Shared.Rent(place.Length);
            try
            {
                var content = bytes.AsSpan(0, place.Length);
                return RandomAccess.Read(file, content, place.Start) == place.Length && SumOf(content) == place.Sum ? SKPicture.Deserialize(content) : null;
            }
            catch (Exception failure) when (failure is IOException or ObjectDisposedException)
            {
                return null;
            }
            finally
            {
                ArrayPool<byte>.Shared.Return(bytes);
            }
        }

        public void Dispose() => file.Dispose();
    }
}
