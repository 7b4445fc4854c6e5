/*
 * Renders a row of frames from a figure's XML and SVG files into one PNG. Write is the way in: it
 * builds a strip, whose constructor reads the figure and those it derives from, then calls Draw
 * once per frame. Draw lays the clips' tracks over a copy of the rest pose, finds each part's
 * place through its chain of bones and paints the pictures. What Read gathers stays unchanged
 * while drawing; the picture cache alone fills up as frames are drawn.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Art;

/// <summary>Draws moments of a clip side by side, from the written files, to judge the motion.</summary>
class FigureStrip
{
    /// <summary>
    /// Position, rotation in degrees and scale are relative to the parent, with y pointing up. A
    /// null parent ends the chain.
    /// </summary>
    record Bone(string? Parent, Vector2 Position, float Rotation, Vector2 Scale);

    readonly string content;
    readonly Dictionary<string, Bone> bones = [];
    /// <summary>
    /// Painting follows the enumeration of this dictionary, so it decides which part covers which.
    /// </summary>
    readonly Dictionary<string, (string bone, string art)> parts = [];
    readonly Dictionary<string, XElement> clips = [];
    readonly Dictionary<string, string> skins = [];
    /// <summary>
    /// Keyed by file path, so skins that fall back to the same file share an entry. A null contour
    /// or art is stored too and means the file has no such group.
    /// </summary>
    readonly Dictionary<string, (SKPicture? contour, SKPicture? art, Vector2 pivot)> pictures = [];

    FigureStrip(string content, string figure)
    {
        this.content = content;
        Read(figure);
    }

    void Read(string figure)
    {
        var root = XDocument.Load(Path.Combine(content, figure + ".figure.xml")).Root!;
        // The base figure is read first so that this one's entries replace it by name. A chain of
        // "from" has to end, or the reading never does.
        if ((string?)root.Attribute("from") is { } from)
            Read(from);
        foreach (var bone in root.Elements("bone"))
        {
            var name = (string)bone.Attribute("name")!;
            // Bones are merged attribute by attribute: one that restates just "pos" keeps the
            // inherited parent, rotation and scale. Parts, skins and clips are replaced whole.
            var known = bones.GetValueOrDefault(name) ?? new Bone(null, Vector2.Zero, 0, Vector2.One);
            bones[name] = new((string?)bone.Attribute("parent") ?? known.Parent, bone.Attribute("pos") is { } pos ? Pair(pos.Value) : known.Position,
                bone.Attribute("rot") is { } rot ? Number(rot.Value) : known.Rotation, bone.Attribute("scale") is { } scale ? Pair(scale.Value) : known.Scale);
        }
        foreach (var part in root.Elements("part"))
            parts[(string)part.Attribute("name")!] = ((string)part.Attribute("bone")!, (string?)part.Attribute("art") ?? (string)part.Attribute("name")!);
        foreach (var skin in root.Elements("skin"))
            skins[(string)skin.Attribute("name")!] = (string)skin.Attribute("art")!;
        foreach (var clip in root.Elements("clip"))
            clips[(string)clip.Attribute("name")!] = clip;
    }

    /// <param name="names">Clips joined by +, the later ones over the earlier.</param>
    public static void Write(string png, string content, string figure, string names, int frames, string? skin)
    {
        var strip = new FigureStrip(content, figure);
        var layers = names.Split('+').Select(name => strip.clips[name]).ToList();
        // The longest clip sets the time span, and shorter ones repeat within it.
        float length = layers.Max(clip => Number((string)clip.Attribute("length")!));
        const int width = 230, height = 330;
        using var surface = SKSurface.Create(new SKImageInfo(width * frames, height));
        surface.Canvas.Clear(SKColor.Parse("#574A7E"));
        for (int i = 0; i < frames; i++)
        {
            surface.Canvas.Save();
            // Puts the figure's origin in the middle of its cell, 20 pixels above the bottom edge.
            // Save and Restore keep this shift from adding up over the frames.
            surface.Canvas.Translate(width * (i + .5f), height - 20);
            surface.Canvas.Scale(.54f);
            // Time stops short of the end: length 2 in 4 frames gives 0, 0.5, 1 and 1.5.
            strip.Draw(surface.Canvas, layers, length * i / frames, skin ?? strip.skins.Keys.First());
            surface.Canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(png, data.ToArray());
    }

    void Draw(SKCanvas canvas, List<XElement> layers, float time, string skin)
    {
        // Copied so that one frame's pose does not carry over into the next.
        var pose = new Dictionary<string, Bone>(bones);
        var sprites = parts.ToDictionary(part => part.Key, part => part.Value.art);
        foreach (var clip in layers)
            foreach (var track in clip.Elements("track"))
            {
                var node = (string)track.Attribute("node")!;
                bool smooth = (bool?)track.Attribute("smooth") ?? false;
                float moment = time % Number((string)clip.Attribute("length")!);
                // A track replaces just the attributes it has, so later clips leave the rest of
                // earlier ones standing. The root's keyed scale is multiplied by its rest scale,
                // which keeps the figure's own size. Nodes that are not bones are passed over
                // here.
                if (pose.TryGetValue(node, out var bone))
                    pose[node] = bone with
                    {
                        Position = track.Attribute("pos") is { } pos ? At(pos.Value, moment, smooth) : bone.Position,
                        Rotation = track.Attribute("rot") is { } rot ? At(rot.Value, moment, smooth).X : bone.Rotation,
                        Scale = track.Attribute("scale") is { } scale ? At(scale.Value, moment, smooth) * (node == "root" ? bones[node].Scale : Vector2.One) : bone.Scale,
                    };
                // Sprites switch in steps, without blending: "0:a|0.5:b" gives b from 0.5 on. Keys
                // must be in time order and the first at 0, because Last throws when none has been
                // reached.
                if (track.Attribute("sprite") is { } sprite)
                    sprites[node] = Keys(sprite.Value).Last(key => key.time <= moment).value;
            }
        Matrix3x2 Place(string name)
        {
            var bone = pose[name];
            // These matrices apply from left to right: scale, turn, move, then the parent's
            // transform.
            var own = Matrix3x2.CreateScale(bone.Scale) * Matrix3x2.CreateRotation(bone.Rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(bone.Position);
            return bone.Parent == null ? own : own * Place(bone.Parent);
        }
        // All contours go down before any art, so one part's outline cannot cover another part's
        // art.
        foreach (var pass in new[] { true, false })
            foreach (var (name, (bone, _)) in parts)
            {
                var (contour, art, pivot) = Picture(skin, sprites[name]);
                if ((pass ? contour : art) is not { } picture)
                    continue;
                var m = Place(bone);
                canvas.Save();
                // Bones count y upwards, canvas and pictures downwards. The first flip enters the
                // bones' space and the second, after the matrix, turns the picture upright again;
                // the pivot then lands on the bone's origin.
                canvas.Scale(1, -1);
                // SKMatrix takes its values row by row with the shift in the third column, whereas
                // Matrix3x2 keeps it in the third row, hence the swapped indices.
                canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
                canvas.Scale(1, -1);
                canvas.Translate(-pivot.X, -pivot.Y);
                canvas.DrawPicture(picture);
                canvas.Restore();
            }
    }

    (SKPicture? contour, SKPicture? art, Vector2 pivot) Picture(string skin, string name)
    {
        var file = Path.Combine(content, skins[skin], name + ".svg");
        // A skin needs to hold only the files that differ; others come from the first skin. If
        // that lacks the file too, the empty result makes Draw skip the part.
        if (!File.Exists(file))
            file = Path.Combine(content, skins.Values.First(), name + ".svg");
        if (!File.Exists(file))
            return default;
        if (!pictures.TryGetValue(file, out var picture))
        {
            SKPicture? Only(string group)
            {
                // Loaded afresh for each group, because removing the other group alters the
                // document. Elements outside both groups stay, so shared definitions remain
                // available.
                var document = XDocument.Load(file);
                var groups = document.Descendants().Where(element => (string?)element.Attribute("id") is "contour" or "art").ToList();
                if (groups.All(element => (string?)element.Attribute("id") != group))
                    return null;
                groups.Where(element => (string?)element.Attribute("id") != group).Remove();
                return new SKSvg().FromSvg(document.ToString(SaveOptions.DisableFormatting));
            }
            pictures[file] = picture = (Only("contour"), Only("art"), Pair((string)XDocument.Load(file).Root!.Attribute("data-pivot")!));
        }
        return picture;
    }

    static IEnumerable<(float time, string value)> Keys(string keys) => keys.Split('|').Select(key => key.Split(':')).Select(key => (Number(key[0]), key[1]));

    static Vector2 At(string keys, float time, bool smooth)
    {
        var list = Keys(keys).Select(key => (key.time, value: Pair(key.value))).ToList();
        // The first key later than the time. Index 0 means the time is before all keys and gives
        // the first value, -1 means it is past them and gives the last.
        int next = list.FindIndex(key => key.time > time);
        if (next <= 0)
            return next == 0 ? list[0].value : list[^1].value;
        var (from, to) = (list[next - 1], list[next]);
        // The divisor is above zero, as "from" is at or before the time and "to" after it.
        // Smoothing eases both ends: a share of 0.25 becomes about 0.16.
        float share = (time - from.time) / (to.time - from.time);
        return Vector2.Lerp(from.value, to.value, smooth ? share * share * (3 - 2 * share) : share);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>
    /// A single number fills both halves, so "2" gives (2, 2). That allows an even scale, and lets
    /// rotation keys pass through At and be read from X.
    /// </summary>
    static Vector2 Pair(string text)
    {
        var numbers = text.Split(' ');
        return new(Number(numbers[0]), Number(numbers[^1]));
    }
}
