/*
 * Reads clips from their elements and samples their tracks at a given time. Read hands each track
 * element to ReadTrack, which makes one ClipTrack per channel attribute and lets TryRead turn the
 * text of a key into a vector. A ClipBinding later asks At for blended values, or KeyAt for
 * pictures. Clips keep no playing time, so several bindings can share one.
 */
using System.Numerics;
using Engine.Core;

namespace Engine.Motion;

/// <summary>The values that a clip can move, in the order in which they are written.</summary>
enum Channel { Pos, Rot, Scale, Size, Colour, Alpha, Sprite, Fill, Active, Saturation }

/// <summary>A value of a node over time.</summary>
sealed class ClipTrack
{
    /// <summary>Path from the animated object; empty for itself.</summary>
    internal required string Node { get; init; }
    internal required Channel Channel { get; init; }
    /// <summary>
    /// Holds at least one key, from zero upwards and strictly rising, as ReadTrack checks; At and
    /// KeyAt depend on that. Values runs parallel to it.
    /// </summary>
    internal required float[] Times { get; init; }
    internal required Vector4[] Values { get; init; }
    /// <summary>How many numbers each key has.</summary>
    internal int Width { get; init; }
    /// <summary>Names of pictures, one for each key.</summary>
    internal string[] Names { get; init; } = [];
    internal bool Smooth { get; init; }
    internal AssetFile? File { get; init; }

    /// <summary>
    /// These hold a key's value until the next key, and a binding does not fade them in either.
    /// </summary>
    internal bool IsStepped => Channel is Channel.Sprite or Channel.Active;

    /// <summary>
    /// With keys 10 at 0 s and 20 at 2 s, time 0.5 gives a share of 0.25: 12.5 when linear, 11.5625
    /// when smooth. Easing applies to each pair of keys, not to the whole track.
    /// </summary>
    internal Vector4 At(float time)
    {
        var i = KeyAt(time);
        // The first test guards the read of the next key; the second holds the first value before
        // its time.
        if (i == Times.Length - 1 || time <= Times[i] || IsStepped) return Values[i];
        var share = (time - Times[i]) / (Times[i + 1] - Times[i]);
        return Vector4.Lerp(Values[i], Values[i + 1], Smooth ? share * share * (3 - 2 * share) : share);
    }

    /// <summary>The last key not after that time; the first before all.</summary>
    internal int KeyAt(float time)
    {
        // Key 0 is never tested, so a time before it still gives a valid index.
        var i = Times.Length - 1;
        while (i > 0 && Times[i] > time) i--;
        return i;
    }
}

readonly record struct ClipEvent(float At, string Method);

/// <summary>A short authored movement: keys for values of an object and what lies below it, and calls at certain times.</summary>
public sealed class Clip : Asset
{
    /// <summary>
    /// Both the attribute names of a track and the way back to the enum: ReadTrack casts an index
    /// here to a Channel, so the enum's values must run from 0 without gaps.
    /// </summary>
    static readonly string[] channels = [.. Enum.GetNames<Channel>().Select(n => n.ToLowerInvariant())];

    internal ClipTrack[] Tracks { get; private init; } = [];
    /// <summary>
    /// Sorted by time. A binding keeps its delegates under the same indices, so the order must not
    /// change afterwards.
    /// </summary>
    internal ClipEvent[] Events { get; private init; } = [];

    /// <summary>Names of all that its tracks show.</summary>
    internal IEnumerable<string> Pictures => Tracks.SelectMany(t => t.Names).Distinct();

    /// <summary>Seconds.</summary>
    public float Length { get; private init; }
    public bool Loops { get; private init; }

    [BeforeFirstScene(-1)]
    static void Register()
    {
        Assets.Register(".animator.xml", AnimatorController.Read);
        // A file of a single clip serves as that clip; one of several is named as "file#clip".
        Assets.Register(".animator.xml", file => file.Load<AnimatorController>(file.Path)!.Clips is [var first, ..] ? first : null!);
    }

    internal static Clip Read(ContentElement element)
    {
        List<ClipTrack> tracks = [];
        List<ClipEvent> events = [];
        // The empty loop is there for the enumeration itself; the values are read by name further
        // down.
        foreach (var (_, _) in element.Attributes("name", "length", "loop")) { }
        foreach (var child in element.Children)
            if (child.Name == "track") ReadTrack(child, tracks);
            else if (child.Name == "event" && child.Text("call") is { } call) events.Add(new(child.Number("at") ?? 0, call));
            else child.Report("a clip holds <track> and <event call=…>");
        // Without a length, the latest key or event decides: tracks ending at 0.5 and 1.2 with an
        // event at 1.5 give 1.5. The appended 0 keeps Max from failing on an empty clip.
        return new Clip
        {
            Name = element.Text("name") ?? "",
            Path = element.File.Path,
            Tracks = [.. tracks.OrderBy(t => t.Channel)],
            Events = [.. events.OrderBy(e => e.At)],
            Length = element.Number("length") ?? tracks.Select(t => t.Times[^1]).Concat(events.Select(e => e.At)).Append(0).Max(),
            Loops = element.Flag("loop"),
        };
    }

    static void ReadTrack(ContentElement element, List<ClipTrack> tracks)
    {
        // Each channel attribute stands alone: a bad key drops its own track, while the others of
        // the element are kept.
        foreach (var (name, text) in element.Attributes([.. channels, "node", "smooth"]))
        {
            if (name is "node" or "smooth") continue;
            var channel = (Channel)Array.IndexOf(channels, name);
            var keys = text.Split('|', StringSplitOptions.TrimEntries);
            var times = new float[keys.Length];
            var values = new Vector4[keys.Length];
            var names = new string[channel == Channel.Sprite ? keys.Length : 0];
            var width = 4;
            var right = true;
            for (var i = 0; i < keys.Length && right; i++)
            {
                var colon = keys[i].IndexOf(':');
                var value = keys[i][(colon + 1)..];
                // Stores the time while checking it. "0:1|0:2" fails, as equal times would make At
                // divide by zero.
                right = colon > 0 && DataType.Numbers(keys[i][..colon], 1) is [var at] && ((times[i] = at) >= 0 && (i == 0 || at > times[i - 1]));
                if (channel == Channel.Sprite) names[i] = value;
                else right = right && TryRead(channel, value, out values[i], ref width);
            }
            if (right)
                tracks.Add(new ClipTrack
                {
                    Node = element.Text("node") ?? "", Channel = channel, Times = times, Values = values, Width = width, Names = names,
                    Smooth = element.Flag("smooth"), File = element.File,
                });
            else element.Report($"{name} takes keys \"time:value\" by rising time, separated by |");
        }
    }

    static bool TryRead(Channel channel, string text, out Vector4 value, ref int width)
    {
        value = default;
        if (channel == Channel.Colour)
        {
            var right = Colour.TryParse(text, out var colour);
            value = new(colour.R, colour.G, colour.B, colour.A);
            return right;
        }
        if (channel == Channel.Active)
        {
            value.X = text == "true" ? 1 : 0;
            return text is "true" or "false";
        }
        if (DataType.Numbers(text) is not { Length: > 0 and <= 3 } n) return false;
        width = n.Length;
        // A lone number fills X and Y, so a scale of "2" is even in the plane; a missing third is
        // 0.
        value = new(n[0], n.Length > 1 ? n[1] : n[0], n.Length > 2 ? n[2] : 0, 0);
        return n.Length == 1 || channel is Channel.Pos or Channel.Rot or Channel.Scale || channel == Channel.Size && n.Length == 2;
    }
}
