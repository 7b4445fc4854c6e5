/*
 * Packs and unpacks gzip data in memory for request bodies and replies; text is UTF-8 in both
 * directions.
 */
using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Text;

namespace QvNet;

public static class CompressionUtils
{
    public static byte[] Compress(string text) => Compress(Encoding.UTF8.GetBytes(text));

    public static byte[] Compress(byte[] bytes)
    {
        using var packed = new MemoryStream();
        // The gzip stream has to be closed before ToArray, because it writes its last block and
        // trailer only then.
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(bytes);
        return packed.ToArray();
    }

    [return: NotNullIfNotNull(nameof(packed))]
    public static byte[]? DecompressToBytes(byte[]? packed)
    {
        if (packed is null) return null;
        using var bytes = new MemoryStream();
        using (var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress)) gzip.CopyTo(bytes);
        return bytes.ToArray();
    }

    /// <summary>
    /// Null and an empty array both give null, not an empty text.
    /// </summary>
    public static string? DecompressToString(byte[]? packed) => packed is { Length: > 0 } ? Encoding.UTF8.GetString(DecompressToBytes(packed)) : null;
}
