using System.Numerics;
using Engine.Core;

namespace Engine.Motion;

/// <summary>A jointed character: bones, the parts that hang on them, skins that dress the parts, and clips. 0, 0 lies between its feet.</summary>
public sealed class Figure : Asset
{
    internal sealed record Bone(string Name, int Parent, Vector2 Pos, float Rot, Vector2 Scale);
    /// <param name="Picture">Number of the picture that the part shows at rest; see <see cref="PictureAt"/>.</param>
    internal sealed record Part(string Name, int Bone, int Picture);
    sealed record Skin(string Name, string Folder);

    /// <summary>A track of a clip, the slot of the value that it leads, and the numbers of the pictures that it names.</summary>
    internal readonly record struct Line(ClipTrack Track, int Slot, int[]? Pictures);

    internal const int BoneSlots = 3, PartSlots = 5;

    readonly List<Bone> bones = [];
    readonly List<Part> parts = [];
    readonly List<Skin> skins = [];
    readonly List<string> pictures = [];
    readonly Dictionary<Clip, Line[]> lines = [];
    readonly Dictionary<(int Skin, int Picture), Asset?> shown = [];
    AssetFile file = null!;

    internal IReadOnlyList<Bone> Bones => bones;
    internal IReadOnlyList<Part> Parts => parts;

    /// <summary>In file order; those of the file that this one began from come first. May be replaced by those of another figure with the same bones.</summary>
    public IReadOnlyList<Clip> Clips { get; set; } = [];

    /// <summary>Names, in file order.</summary>
    public IReadOnlyList<string> Skins { get; private set; } = [];

    public Clip? Find(string clip) => Clips.FirstOrDefault(c => c.Name == clip);

    [BeforeFirstScene(-1)]
    static void Register() => Assets.Register(".figure.xml", Read);

    // ---- Values: place, turn and size of each bone, then what each part shows ----

    internal Vector4[] Rest()
    {
        var rest = new Vector4[bones.Count * BoneSlots + parts.Count * PartSlots];
        for (var i = 0; i < bones.Count; i++)
        {
            rest[i * BoneSlots] = new(bones[i].Pos, 0, 0);
            rest[i * BoneSlots + 1].X = bones[i].Rot;
            rest[i * BoneSlots + 2] = new(bones[i].Scale, 0, 0);
        }
        for (var i = 0; i < parts.Count; i++)
        {
            rest[SlotOf(i, Channel.Colour)] = Vector4.One;
            rest[SlotOf(i, Channel.Alpha)].X = rest[SlotOf(i, Channel.Fill)].X = rest[SlotOf(i, Channel.Active)].X = 1;
            rest[SlotOf(i, Channel.Sprite)].X = parts[i].Picture;
        }
        return rest;
    }

    internal int SlotOf(int part, Channel channel) => bones.Count * BoneSlots + part * PartSlots + (channel - Channel.Colour);

    /// <summary>The lines of a clip for which this figure has a value.</summary>
    internal Line[] LinesOf(Clip clip)
    {
        if (lines.TryGetValue(clip, out var found)) return found;
        List<Line> made = [];
        foreach (var track in clip.Tracks)
            if (SlotOf(track) is >= 0 and var slot)
                made.Add(new(track, slot, track.Channel == Channel.Sprite ? Array.ConvertAll(track.Names, NumberOf) : null));
        return lines[clip] = [.. made];
    }

    int SlotOf(ClipTrack track)
    {
        if (track.Channel < Channel.Size)
            return bones.FindIndex(b => b.Name == track.Node) is >= 0 and var bone ? bone * BoneSlots + (int)track.Channel : -1;
        return track.Channel is > Channel.Size and <= Channel.Active && parts.FindIndex(p => p.Name == track.Node) is >= 0 and var part ? SlotOf(part, track.Channel) : -1;
    }

    int NumberOf(string picture)
    {
        if (pictures.IndexOf(picture) is >= 0 and var known) return known;
        pictures.Add(picture);
        return pictures.Count - 1;
    }

    /// <summary>Null where neither that skin nor the first one has such a picture.</summary>
    internal Asset? PictureAt(int skin, int picture)
    {
        if (skins.Count == 0) return null;
        if (!shown.TryGetValue((skin, picture), out var found))
            shown[(skin, picture)] = found = file.Load<Asset>($"{skins[skin].Folder}/{pictures[picture]}") ?? (skin > 0 ? PictureAt(0, picture) : null);
        return found;
    }

    internal IEnumerable<Asset> PicturesOf(int skin)
    {
        foreach (var clip in Clips) LinesOf(clip);
        return Enumerable.Range(0, pictures.Count).Select(p => PictureAt(skin, p)).OfType<Asset>();
    }

    // ---- Reading ----

    static Figure Read(AssetFile file)
    {
        var figure = new Figure { file = file };
        if (ContentElement.Read(file, "figure") is not { } root) return figure;
        List<Clip> clips = [];
        foreach (var (_, path) in root.Attributes("from"))
            if (file.Load<Figure>(path) is { } basis)
            {
                figure.bones.AddRange(basis.bones);
                figure.pictures.AddRange(basis.pictures);
                figure.parts.AddRange(basis.parts);
                clips.AddRange(basis.Clips);
            }
            else root.Report($"no figure \"{path}\"{file.Suggest(typeof(Figure), path)}");
        foreach (var element in root.Children)
            switch (element.Name)
            {
                case "bone": figure.ReadBone(element); break;
                case "part": figure.ReadPart(element); break;
                case "skin":
                    foreach (var (_, _) in element.Attributes("name", "art")) { }
                    figure.skins.Add(new(element.Text("name") ?? "", element.Text("art") ?? ""));
                    break;
                case "clip":
                    Put(clips, c => c.Name, figure.ReadClip(element));
                    break;
                default:
                    element.Report($"a figure has no such element{ContentProblem.Suggest(element.Name, ["bone", "part", "skin", "clip"])}");
                    break;
            }
        // Parts may be missing: not everybody carries a tool. What a clip changes to must be there, in the first skin at least.
        if (figure.skins is [{ Folder: var folder }, ..])
            foreach (var picture in clips.SelectMany(c => c.Pictures).Distinct()) file.CheckPicture($"{folder}/{picture}");
        figure.Clips = clips;
        figure.Skins = figure.skins.ConvertAll(s => s.Name);
        return figure;
    }

    /// <summary>Puts an item in the place of one with the same name, or at the end.</summary>
    static void Put<T>(List<T> list, Func<T, string> name, T item)
    {
        var at = list.FindIndex(i => name(i) == name(item));
        if (at < 0) list.Add(item);
        else list[at] = item;
    }

    void ReadBone(ContentElement element)
    {
        var name = element.Text("name") ?? "";
        // Of a bone that is there already, only what is written changes.
        var bone = bones.Find(b => b.Name == name) ?? new Bone(name, -1, default, 0, Vector2.One);
        foreach (var (attribute, value) in element.Attributes("name", "parent", "pos", "rot", "scale"))
            bone = attribute switch
            {
                "parent" => bone with { Parent = BoneNamed(value, element) },
                "pos" => bone with { Pos = element.Point("pos") },
                "rot" => bone with { Rot = element.Number("rot") ?? 0 },
                "scale" => bone with { Scale = element.Point("scale") },
                _ => bone,
            };
        Put(bones, b => b.Name, bone);
    }

    void ReadPart(ContentElement element)
    {
        var name = element.Text("name") ?? "";
        var part = parts.Find(p => p.Name == name) ?? new Part(name, -1, NumberOf(name));
        foreach (var (attribute, value) in element.Attributes("name", "bone", "art"))
            part = attribute switch
            {
                "bone" => part with { Bone = BoneNamed(value, element) },
                "art" => part with { Picture = NumberOf(value) },
                _ => part,
            };
        Put(parts, p => p.Name, part);
    }

    /// <summary>Finds a bone further up in the file: a parent is placed before its children.</summary>
    int BoneNamed(string name, ContentElement element)
    {
        var found = bones.FindIndex(b => b.Name == name);
        if (found < 0) element.Report($"no bone \"{name}\" before this{ContentProblem.Suggest(name, bones.Select(b => b.Name))}");
        return found;
    }

    Clip ReadClip(ContentElement element)
    {
        var clip = Clip.Read(element);
        foreach (var track in clip.Tracks)
            if (SlotOf(track) < 0)
                element.Report($"nothing named \"{track.Node}\" takes {track.Channel.ToString().ToLowerInvariant()}"
                    + ContentProblem.Suggest(track.Node, bones.Select(b => b.Name).Concat(parts.Select(p => p.Name))));
        return clip;
    }
}
