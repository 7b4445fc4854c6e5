/*
 * Rebuilds the glyph outlines of a TrueType file and carries the rest of its tables over, without
 * the hints. Merge reads the tables into byte arrays, has Contours draw the glyphs through Skia
 * and join their overlapping pieces, encodes them into a new glyf table with its loca index, and
 * has the second Write assemble the file. The arrays are changed in place, so order matters: the
 * old loca and its format in head must last until the final glyph is read.
 */
using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Art;

/// <summary>Writes a TrueType font anew with each letter as one outline.</summary>
/// <remarks>Some fonts build letters of overlapping pieces, and small text shows notches at the seams.</remarks>
static class FontOutlines
{
    readonly record struct Point(short X, short Y, bool OnCurve);

    public static void Merge(string from, string to)
    {
        var tables = Read(File.ReadAllBytes(from));
        var (head, maxp, hhea, hmtx) = (tables["head"], tables["maxp"], tables["hhea"], tables["hmtx"]);
        var count = U16(maxp, 4);
        using var typeface = SKTypeface.FromFile(from);
        // At a text size of unitsPerEm one pixel is one font unit, so the paths come out in the
        // units that glyf stores.
        using var font = new SKFont(typeface, U16(head, 18)) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };

        using var glyf = new MemoryStream();
        // One offset more than there are glyphs, since a glyph ends where the next one starts. A
        // glyph skipped below gets two equal offsets, which marks it as empty.
        var loca = new byte[(count + 1) * 4];
        for (var i = 0; i < count; i++)
        {
            BinaryPrimitives.WriteInt32BigEndian(loca.AsSpan(i * 4), (int)glyf.Length);
            var old = Glyph(tables, i);
            if (old.Length == 0) continue;
            var contours = Contours(font, (ushort)i);
            if (contours.Count == 0) continue;
            var xMin = contours.Min(c => c.Min(p => p.X));
            // The bearing must move with the outline's edge, or the letter would.
            var bearing = i < U16(hhea, 34) ? i * 4 + 2 : U16(hhea, 34) * 4 + (i - U16(hhea, 34)) * 2;
            // The first glyphs have four bytes in hmtx, a width and a bearing; the rest have a
            // bearing of two bytes. With 3 full entries, glyph 1 has its bearing at byte 6 and
            // glyph 4 at 12 + 2 = 14. If the left edge moves from 50 to 47, the bearing drops by
            // 3.
            BinaryPrimitives.WriteInt16BigEndian(hmtx.AsSpan(bearing), (short)(S16(hmtx, bearing) + xMin - S16(old, 2)));
            Write(glyf, contours);
            Grow(maxp, 6, contours.Sum(c => c.Count));
            Grow(maxp, 8, contours.Count);
        }
        BinaryPrimitives.WriteInt32BigEndian(loca.AsSpan(count * 4), (int)glyf.Length);
        // Marks loca as holding offsets of four bytes. Glyph reads this field to decode the old
        // table, so it must not change before the loop is done.
        BinaryPrimitives.WriteInt16BigEndian(head.AsSpan(50), 1);
        tables["glyf"] = glyf.ToArray();
        tables["loca"] = loca;
        // Hints speak of points that are gone.
        foreach (var hint in (string[])["fpgm", "prep", "cvt ", "hdmx", "LTSH", "VDMX"]) tables.Remove(hint);
        File.WriteAllBytes(to, Write(tables));
    }

    static int U16(ReadOnlySpan<byte> b, int at) => BinaryPrimitives.ReadUInt16BigEndian(b[at..]);
    static short S16(ReadOnlySpan<byte> b, int at) => BinaryPrimitives.ReadInt16BigEndian(b[at..]);
    static int I32(ReadOnlySpan<byte> b, int at) => BinaryPrimitives.ReadInt32BigEndian(b[at..]);

    static void Grow(byte[] table, int at, int value)
    {
        if (value > U16(table, at)) BinaryPrimitives.WriteUInt16BigEndian(table.AsSpan(at), (ushort)value);
    }

    static SortedDictionary<string, byte[]> Read(byte[] file)
    {
        var tables = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        for (var i = 0; i < U16(file, 4); i++)
        {
            var entry = file.AsSpan(12 + i * 16, 16);
            tables[Encoding.ASCII.GetString(entry[..4])] = file.AsSpan(I32(entry, 8), I32(entry, 12)).ToArray();
        }
        return tables;
    }

    static ReadOnlySpan<byte> Glyph(SortedDictionary<string, byte[]> tables, int glyph)
    {
        // The short form of loca stores half of each offset: 100 and 130 mean bytes 200 to 260.
        // Equal offsets give an empty span.
        var loca = tables["loca"];
        var (from, to) = U16(tables["head"], 50) == 0
            ? (U16(loca, glyph * 2) * 2, U16(loca, glyph * 2 + 2) * 2) : (I32(loca, glyph * 4), I32(loca, glyph * 4 + 4));
        return tables["glyf"].AsSpan(from, to - from);
    }

    static List<List<Point>> Contours(SKFont font, ushort glyph)
    {
        List<List<Point>> contours = [];
        using var pieces = font.GetGlyphPath(glyph);
        // Simplify removes the overlaps, and ToWinding fits the result to TrueType's non-zero
        // fill, where the direction of a contour tells a hole from a body. If a step yields null,
        // the list comes back empty.
        using var merged = pieces?.Simplify();
        using var outline = merged?.ToWinding();
        if (outline is null) return contours;
        using var steps = outline.CreateRawIterator();
        var p = new SKPoint[4];
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
            switch (verb)
            {
                case SKPathVerb.Move: contours.Add([At(p[0], true)]); break;
                case SKPathVerb.Line: contours[^1].Add(At(p[1], true)); break;
                case SKPathVerb.Quad: contours[^1].AddRange([At(p[1], false), At(p[2], true)]); break;
                case SKPathVerb.Close: break;
                default: throw new InvalidDataException($"Glyph {glyph} has a curve that TrueType doesn't know.");
            }
        foreach (var contour in contours)
        {
            // Rounding can put neighbours on one spot. Going backwards keeps the indexes still to
            // come valid. Points that differ in OnCurve are not equal, so both stay.
            for (var i = contour.Count - 1; i > 0; i--)
                if (contour[i] == contour[i - 1]) contour.RemoveAt(i);
            if (contour.Count > 1 && contour[^1] == contour[0]) contour.RemoveAt(contour.Count - 1);
        }
        contours.RemoveAll(c => c.Count < 3);
        return contours;

        static Point At(SKPoint p, bool onCurve) => new((short)MathF.Round(p.X), (short)MathF.Round(-p.Y), onCurve);
    }

    static void Write(MemoryStream glyf, List<List<Point>> contours)
    {
        var points = contours.SelectMany(c => c).ToArray();
        foreach (var value in (int[])[contours.Count, points.Min(p => p.X), points.Min(p => p.Y), points.Max(p => p.X), points.Max(p => p.Y)]) Short(value);
        var last = -1;
        foreach (var contour in contours) Short(last += contour.Count);
        Short(0);
        // The format wants the flags first, then the x steps, then the y steps, so the steps are
        // gathered aside while the flags are written.
        using var xs = new MemoryStream();
        using var ys = new MemoryStream();
        var before = new Point(0, 0, true);
        foreach (var point in points)
        {
            glyf.WriteByte((byte)((point.OnCurve ? 1 : 0) | Step(xs, point.X - before.X, 2, 16) | Step(ys, point.Y - before.Y, 4, 32)));
            before = point;
        }
        xs.WriteTo(glyf);
        ys.WriteTo(glyf);
        while (glyf.Length % 4 != 0) glyf.WriteByte(0);

        void Short(int value)
        {
            glyf.WriteByte((byte)(value >> 8));
            glyf.WriteByte((byte)value);
        }

        // A step of one byte carries its sign in the flags; no step at all is only a flag.
        static int Step(MemoryStream to, int by, int isByte, int sameOrPositive)
        {
            // For x, a step of 5 writes one byte and gives 2 | 16; -5 writes the same byte and
            // gives 2; 300 writes 1 and 44 and gives 0.
            if (by == 0) return sameOrPositive;
            if (Math.Abs(by) < 256)
            {
                to.WriteByte((byte)Math.Abs(by));
                return isByte | (by > 0 ? sameOrPositive : 0);
            }
            to.WriteByte((byte)(by >> 8));
            to.WriteByte((byte)by);
            return 0;
        }
    }

    static byte[] Write(SortedDictionary<string, byte[]> tables)
    {
        BinaryPrimitives.WriteInt32BigEndian(tables["head"].AsSpan(8), 0);
        // These header values serve a binary search of the directory. 10 tables give a power of 3,
        // then 16 << 3 = 128 and 160 - 128 = 32.
        var power = (int)Math.Log2(tables.Count);
        // + binds tighter than &, so this rounds up to a multiple of 4: 13 gives 16. Sum relies on
        // it, as it reads four bytes at a time.
        var file = new byte[12 + tables.Count * 16 + tables.Values.Sum(t => t.Length + 3 & ~3)];
        BinaryPrimitives.WriteInt32BigEndian(file, 0x00010000);
        foreach (var (at, value) in ((int, int)[])[(4, tables.Count), (6, 16 << power), (8, power), (10, tables.Count * 16 - (16 << power))])
            BinaryPrimitives.WriteUInt16BigEndian(file.AsSpan(at), (ushort)value);
        var (entry, place, head) = (12, 12 + tables.Count * 16, 0);
        foreach (var (name, table) in tables)
        {
            if (name == "head") head = place;
            table.CopyTo(file, place);
            Encoding.ASCII.GetBytes(name, file.AsSpan(entry));
            BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(entry + 4), Sum(file.AsSpan(place, table.Length + 3 & ~3)));
            BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(entry + 8), place);
            BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(entry + 12), table.Length);
            entry += 16;
            place += table.Length + 3 & ~3;
        }
        // Has to come last, since it covers the directory and the tables as written, with this
        // field still at zero. Once it is in place, the whole file sums to 0xB1B0AFBA, modulo
        // 2^32.
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(head + 8), 0xB1B0AFBA - Sum(file));
        return file;

        static uint Sum(ReadOnlySpan<byte> bytes)
        {
            var sum = 0u;
            for (var i = 0; i < bytes.Length; i += 4) sum += BinaryPrimitives.ReadUInt32BigEndian(bytes[i..]);
            return sum;
        }
    }
}
