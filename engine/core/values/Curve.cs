using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine.Core;

/// <summary>A point of a curve, and how steeply the curve meets and leaves it.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A number that changes over another, smoothly through its keys. Never changes, so it can be shared.</summary>
/// <remarks>As text: keys "time:value", "time:value:slope" or "time:value:in:out", separated by blanks. Without a slope it is flat there.</remarks>
public sealed class Curve : IParsable<Curve>
{
    readonly CurveKey[] keys;

    public Curve(params IEnumerable<CurveKey> keys) => this.keys = [.. keys.OrderBy(k => k.Time)];

    /// <summary>From 0, 0 straight to 1, 1.</summary>
    public static Curve Linear { get; } = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>Before the first key and after the last it keeps their values.</summary>
    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (!(time > keys[0].Time)) return keys[0].Value;
        var next = 1;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == keys.Length) return keys[^1].Value;

        var (a, b) = (keys[next - 1], keys[next]);
        var width = b.Time - a.Time;
        var u = (time - a.Time) / width;
        var v = 1 - u;
        return a.Value * (1 + 2 * u) * v * v + a.Out * width * u * v * v + b.Value * u * u * (3 - 2 * u) - b.In * width * u * u * v;
    }

    public static Curve Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var curve) ? curve : throw new FormatException($"\"{s}\" is no curve.");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Curve result)
    {
        result = null;
        List<CurveKey> keys = [];
        foreach (var word in (s ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            var n = new float[parts.Length];
            for (var i = 0; i < n.Length; i++)
                if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out n[i]))
                    return false;
            if (n.Length is < 2 or > 4) return false;
            keys.Add(new(n[0], n[1], n.Length > 2 ? n[2] : 0, n.Length > 2 ? n[^1] : 0));
        }
        if (keys.Count == 0) return false;
        result = new Curve(keys);
        return true;
    }

    public override string ToString() => string.Join(' ', keys.Select(k =>
        k.In != k.Out ? $"{k.Time}:{k.Value}:{k.In}:{k.Out}" : k.In != 0 ? $"{k.Time}:{k.Value}:{k.In}" : $"{k.Time}:{k.Value}"));
}
