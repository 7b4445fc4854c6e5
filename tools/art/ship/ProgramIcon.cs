/*
 * Draws the ship before a moon on a rounded ground and writes it as an icon file with one PNG for
 * each size. Write renders the art once as a vector picture, has Picture turn it into pixels for
 * each size, and then fills in a head that tells where each PNG lies.
 */
using System.Buffers.Binary;
using SkiaSharp;
using Svg.Skia;

namespace Art;

/// <summary>The ship before the moon, as windows, task bars and folders show the program.</summary>
static class ProgramIcon
{
    const int Box = 256;
    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, Box];

    static string Art
    {
        get
        {
            // The ground runs from 6 to 250, and half of its stroke of 12 lies outside, so the ink
            // ends exactly at 0 and 256.
            var ground = RoundBox(6, 6, Box - 12, Box - 12, 58);
            return Shape(ground, Ink, $"stroke='{Ink}' stroke-width='12'")
                + Clipped(ground, Rect(0, 0, Box, Box, 0, Down("#3B2A78", "#8A5FB4")) + Circle(134, 104, 92, Honey.Light) + Circle(134, 104, 92, Glow(White, .5))
                    + At(116, 232, .196, Ship.Draw()));
        }
    }

    /// <summary>An ICO file: its head, 16 bytes for each size, then the pictures as PNG.</summary>
    public static void Write(string file)
    {
        using var art = new SKSvg();
        art.FromSvg(SvgFile.Compose("icon", (Box, Box), (0, 0), Art, "").ToString());
        byte[][] pictures = [.. sizes.Select(size => Picture(art.Picture!, size))];
        var head = new byte[6 + 16 * sizes.Length];
        head[2] = 1;
        head[4] = (byte)sizes.Length;
        // With seven sizes the head takes 6 + 16 * 7 = 118 bytes, so the first picture starts at
        // byte 118.
        var start = head.Length;
        for (int i = 0; i < sizes.Length; i++)
        {
            var entry = head.AsSpan(6 + 16 * i);
            // 256 is written as 0.
            entry[0] = entry[1] = (byte)sizes[i];
            entry[4] = 1;
            entry[6] = 32;
            BinaryPrimitives.WriteInt32LittleEndian(entry[8..], pictures[i].Length);
            BinaryPrimitives.WriteInt32LittleEndian(entry[12..], start);
            // The pictures must be written in the order of their entries, without gaps, or these
            // offsets would point to the wrong bytes.
            start += pictures[i].Length;
        }
        File.WriteAllBytes(file, [.. head, .. pictures.SelectMany(picture => picture)]);
    }

    static byte[] Picture(SKPicture art, int size)
    {
        // Drawn whole and then made smaller, as thin lines would flicker away.
        using var whole = SKSurface.Create(new SKImageInfo(4 * Box, 4 * Box));
        whole.Canvas.Scale(4);
        whole.Canvas.DrawPicture(art);
        using var image = whole.Snapshot();
        using var bitmap = new SKBitmap(new SKImageInfo(size, size));
        // PeekPixels gives a view of the bitmap's own memory, so the scaled pixels land in the
        // bitmap that is encoded next.
        image.ScalePixels(bitmap.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
