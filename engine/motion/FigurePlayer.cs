using System.Numerics;
using Engine.Core;

namespace Engine.Motion;

/// <summary>A clip on a track of a figure.</summary>
public sealed class FigureEntry(Clip clip, bool loop)
{
    public Clip Clip => clip;
    public bool Loop => loop;
    /// <summary>Seconds into the clip.</summary>
    public double Time { get; set; }
    public float Speed { get; set; } = 1;
    /// <summary>Seconds in which it takes over from the clip before it on the track.</summary>
    public double Mix { get; set; }
    /// <summary>Runs at each end of the clip.</summary>
    public Action? Completed { get; set; }

    internal double Delay, Waited;
}

/// <summary>Something that shows a figure.</summary>
public interface IFigure
{
    FigurePlayer Player { get; }
}

/// <summary>Moves the bones of one figure. Of its tracks, a higher one overrides only what its clip moves.</summary>
public sealed class FigurePlayer
{
    sealed class Track(int number)
    {
        internal int Number => number;
        internal FigureEntry? Playing;
        internal readonly Queue<FigureEntry> Next = new();
        /// <summary>Values as they were when the present clip began to take over.</summary>
        internal readonly List<(int Slot, Vector4 From)> Left = [];
        internal double Mix, Mixed;
    }

    readonly Transform? place;
    readonly float size;
    readonly List<Track> tracks = [];
    Vector4[] rest = [], values = [];
    // The update in which a track last led the value.
    int[] led = [];
    Matrix3x2[] bones = [];
    int update, skin;
    // The skin that was chosen before there was a figure.
    string? wanted;

    /// <param name="place">The place of the figure, for <see cref="BonePoint"/>.</param>
    /// <param name="size">Units of that place for one of the figure's.</param>
    internal FigurePlayer(Transform? place, float size)
    {
        this.place = place;
        this.size = size;
    }

    /// <summary>A new figure begins at rest, in its first skin and without clips.</summary>
    public Figure? Figure
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            tracks.Clear();
            skin = 0;
            if (wanted is { } dress)
            {
                wanted = null;
                Skin = dress;
            }
            rest = value?.Rest() ?? [];
            values = [.. rest];
            led = new int[rest.Length];
            bones = new Matrix3x2[value?.Bones.Count ?? 0];
            Place();
            Dressed?.Invoke();
        }
    }

    /// <summary>Called when the figure or its skin has changed, and so its pictures.</summary>
    internal Action? Dressed { get; set; }

    /// <summary>A name that the figure does not have changes nothing.</summary>
    public string Skin
    {
        get => Figure is { Skins.Count: > 0 } f ? f.Skins[skin] : "";
        set
        {
            if (Figure is null) wanted = value;
            for (var i = 0; i < (Figure?.Skins.Count ?? 0); i++)
                if (Figure!.Skins[i] == value && skin != i)
                {
                    skin = i;
                    Version++;
                    Dressed?.Invoke();
                }
        }
    }

    public bool FlipX { get; set { if (field == value) return; field = value; Version++; } }

    /// <summary>Nothing moves while it is set.</summary>
    public bool Frozen { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Seconds in which a clip takes over from the one before it, unless its entry says otherwise.</summary>
    public double DefaultMix { get; set; } = 0.2;

    /// <summary>Grows whenever the figure looks different.</summary>
    internal int Version { get; private set; }

    /// <summary>Plays the authored clip from the start, unless code has set another.</summary>
    internal void Begin(string clip, float at = 0)
    {
        if (Playing(0) is null && Set(0, clip, loop: true) is { } first) first.Time = at;
        Update(0);
    }

    // ---- Tracks ----

    /// <summary>Replaces what plays and waits on a track. Null when the figure has no such clip.</summary>
    public FigureEntry? Set(int track, string clip, bool loop = false) => Figure?.Find(clip) is { } found ? Set(track, found, loop) : null;

    public FigureEntry Set(int track, Clip clip, bool loop = false)
    {
        var on = TrackOf(track);
        on.Next.Clear();
        var entry = new FigureEntry(clip, loop) { Mix = DefaultMix };
        Begin(on, entry);
        return entry;
    }

    /// <summary>Follows what plays on the track: a single clip at its end, a loop at the end of its round.</summary>
    /// <param name="delay">Seconds that must have passed as well; a loop ends as soon as they have.</param>
    public FigureEntry? Queue(int track, string clip, bool loop = false, double delay = 0) =>
        Figure?.Find(clip) is { } found ? Queue(track, found, loop, delay) : null;

    public FigureEntry Queue(int track, Clip clip, bool loop = false, double delay = 0)
    {
        var entry = new FigureEntry(clip, loop) { Mix = DefaultMix, Delay = delay };
        TrackOf(track).Next.Enqueue(entry);
        return entry;
    }

    /// <summary>The clip that plays on a track; null when there is none.</summary>
    public FigureEntry? Playing(int track) => tracks.Find(t => t.Number == track)?.Playing;

    /// <summary>Ends a track; the last pose stays.</summary>
    public void Clear(int track) => tracks.RemoveAll(t => t.Number == track);
    public void Clear() => tracks.Clear();

    /// <summary>Ends a track and leads what it moved back to the tracks below it, or to rest.</summary>
    public void Empty(int track, double mix)
    {
        var on = TrackOf(track);
        on.Next.Clear();
        Begin(on, null);
        on.Mix = mix;
    }

    /// <summary>Puts the figure back to rest; what plays goes on from there.</summary>
    public void ResetPose()
    {
        rest.CopyTo(values, 0);
        foreach (var track in tracks) track.Left.Clear();
        Place();
    }

    Track TrackOf(int number)
    {
        var at = tracks.FindIndex(t => t.Number >= number);
        if (at >= 0 && tracks[at].Number == number) return tracks[at];
        var track = new Track(number);
        tracks.Insert(at < 0 ? tracks.Count : at, track);
        return track;
    }

    void Begin(Track track, FigureEntry? entry)
    {
        // On an empty track there is nothing to take over from.
        var takesOver = track.Playing is not null || track.Left.Count > 0;
        if (track.Playing is { } last)
            foreach (var line in Figure!.LinesOf(last.Clip)) Keep(line.Slot);
        if (entry is not null && takesOver)
            foreach (var line in Figure!.LinesOf(entry.Clip)) Keep(line.Slot);
        for (var i = 0; i < track.Left.Count; i++) track.Left[i] = (track.Left[i].Slot, values[track.Left[i].Slot]);
        track.Playing = entry;
        track.Mixed = 0;

        void Keep(int slot)
        {
            foreach (var left in track.Left)
                if (left.Slot == slot)
                    return;
            track.Left.Add((slot, default));
        }
    }

    // ---- Moving ----

    /// <summary>Moves on; with 0 it only takes on the pose.</summary>
    public void Update(double seconds)
    {
        if (Figure is null || Frozen || tracks.Count == 0) return;
        update++;
        for (var i = 0; i < tracks.Count; i++) Update(tracks[i], seconds * Speed);
        Place();
    }

    void Update(Track track, double seconds)
    {
        if (track.Next.TryPeek(out var next)) next.Waited += seconds;
        if (track.Playing is null) Follow(track, ended: true);
        var end = track.Playing is { } playing ? Advance(playing, seconds) : End.None;

        // Values that the last clip moved, and no clip moves now, go back to rest.
        foreach (var (slot, _) in track.Left)
            if (led[slot] != update)
                values[slot] = rest[slot];
        if (track.Playing is { } entry)
            foreach (var (line, slot, pictures) in Figure!.LinesOf(entry.Clip))
            {
                led[slot] = update;
                values[slot] = pictures is null ? line.At((float)entry.Time) : new(pictures[line.KeyAt((float)entry.Time)], 0, 0, 0);
            }

        track.Mixed += seconds;
        var mix = track.Playing?.Mix ?? track.Mix;
        if (track.Mixed >= mix) track.Left.Clear();
        foreach (var (slot, from) in track.Left) Lead(slot, from, (float)(track.Mixed / mix));

        if (track.Playing is not { } last) return;
        if (end == End.Now) Tell(last);
        if (track.Playing == last) Follow(track, end != End.None);
    }

    /// <summary>Begins with the next clip if its turn has come.</summary>
    void Follow(Track track, bool ended)
    {
        if (track.Next.TryPeek(out var next) && next.Waited >= next.Delay - 1e-9 && (ended || next.Delay > 0 && track.Playing!.Loop))
            Begin(track, track.Next.Dequeue());
    }

    enum End { None, Now, Before }

    /// <summary>Whether the clip, or one round of it, ends now, or has ended before.</summary>
    static End Advance(FigureEntry entry, double seconds)
    {
        var length = entry.Clip.Length;
        var before = entry.Time;
        entry.Time += seconds * entry.Speed;
        if (entry.Time < length) return End.None;
        entry.Time = entry.Loop && length > 0 ? entry.Time % length : length;
        return entry.Loop || before < length ? End.Now : End.Before;
    }

    static void Tell(FigureEntry entry)
    {
        try
        {
            entry.Completed?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"end of clip \"{entry.Clip.Name}\"");
        }
    }

    void Lead(int slot, Vector4 from, float share)
    {
        var bonesEnd = bones.Length * Figure.BoneSlots;
        var channel = slot < bonesEnd ? (Channel)(slot % Figure.BoneSlots) : Channel.Colour + (slot - bonesEnd) % Figure.PartSlots;
        if (channel is Channel.Sprite or Channel.Active) return;
        if (channel == Channel.Rot) from.X = ClipBinding.Near(from.X, values[slot].X);
        values[slot] = Vector4.Lerp(from, values[slot], share);
    }

    void Place()
    {
        for (var i = 0; i < bones.Length; i++)
        {
            var (pos, scale) = (values[i * Figure.BoneSlots], values[i * Figure.BoneSlots + 2]);
            var own = Matrix3x2.CreateScale(scale.X, scale.Y) * Matrix3x2.CreateRotation(values[i * Figure.BoneSlots + 1].X * MathF.PI / 180);
            own.Translation = new(pos.X, pos.Y);
            bones[i] = Figure!.Bones[i].Parent is >= 0 and var parent ? own * bones[parent] : own;
        }
        Version++;
    }

    // ---- What it looks like ----

    /// <summary>The place of a bone's joint in the world; null when there is no such bone.</summary>
    public Vector3? BonePoint(string name)
    {
        for (var i = 0; i < bones.Length; i++)
            if (Figure!.Bones[i].Name == name)
            {
                var point = Vector2.Transform(Vector2.Zero, bones[i] * Frame);
                return place?.ToWorld(new(point, 0)) ?? new(point, 0);
            }
        return null;
    }

    /// <summary>From the figure's units to those of its place.</summary>
    internal Matrix3x2 Frame => Matrix3x2.CreateScale(FlipX ? -size : size, size);

    /// <summary>All that the present skin may show.</summary>
    internal IEnumerable<Asset> Pictures => Figure?.PicturesOf(skin) ?? [];

    internal int PartCount => Figure?.Parts.Count ?? 0;

    /// <summary>False when a part shows nothing now.</summary>
    internal bool Shows(int part, out Asset picture, out Matrix3x2 at, out Colour colour, out float fill)
    {
        Vector4 Value(Channel channel) => values[Figure!.SlotOf(part, channel)];
        var tint = Value(Channel.Colour);
        colour = new(tint.X, tint.Y, tint.Z, tint.W * Value(Channel.Alpha).X);
        fill = Value(Channel.Fill).X;
        at = Figure!.Parts[part].Bone is >= 0 and var bone ? bones[bone] : Matrix3x2.Identity;
        picture = Figure.PictureAt(skin, (int)Value(Channel.Sprite).X)!;
        return picture is not null && colour.A > 0 && fill > 0 && Value(Channel.Active).X > 0.5f;
    }
}
