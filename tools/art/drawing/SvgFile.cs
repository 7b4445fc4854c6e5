using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Art;

/// <summary>
/// Writes one sprite to one file, in the form the engine reads: box and pivot on the root element, definitions first,
/// then one group with the file's name whose origin is the pivot.
/// </summary>
static partial class SvgFile
{
    static readonly XNamespace Namespace = "http://www.w3.org/2000/svg";

    // All definitions of any piece of art so far; a file takes those that it uses.
    static readonly Dictionary<string, string> Definitions = [], Shapes = [], Clips = [];

    /// <summary>While set, every colour of a written file goes through it.</summary>
    public static Func<string, string>? Tint { get; set; }

    public static string Define(string id, string xml)
    {
        Definitions[id] = xml;
        return id;
    }

    public static string DefineShape(string outline) => Numbered(Shapes, "shape", outline, id => $"<path id='{id}' d='{outline}'/>");

    public static string DefineClip(string content) => Numbered(Clips, "clip", content, id => $"<clipPath id='{id}'>{content}</clipPath>");

    static string Numbered(Dictionary<string, string> known, string kind, string content, Func<string, string> xml)
    {
        if (!known.TryGetValue(content, out var id))
            known[content] = id = Define($"{kind}-{known.Count + 1}", xml($"{kind}-{known.Count + 1}"));
        return id;
    }

    /// <param name="path">The path of the file, without ending; its last part names the sprite.</param>
    /// <param name="size">The sprite's box.</param>
    /// <param name="pivot">The place of the art's origin in the box.</param>
    /// <param name="data">Further attributes of the root element, such as the slices.</param>
    public static void Write(string path, (double width, double height) size, (double x, double y) pivot, string art, string data = "")
    {
        var document = Compose(Path.GetFileName(path), size, pivot, art, data);
        if (Tint != null)
            foreach (var attribute in document.Descendants().Attributes())
                attribute.Value = Colour().Replace(attribute.Value, match => Tint(match.Value));
        WriteRepeatsOnce(document.Root!);
        NumberAnew(document.Root!);
        if (!document.Root!.Element(Namespace + "defs")!.HasElements)
            document.Root.Element(Namespace + "defs")!.Remove();

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var format = new XmlWriterSettings { Indent = true, IndentChars = "", OmitXmlDeclaration = true, Encoding = new UTF8Encoding(false), NewLineChars = "\n" };
        using var writer = XmlWriter.Create(path + ".svg", format);
        document.Save(writer);
    }

    /// <summary>Writes art in the smallest box that holds it, for empty borders are drawn too.</summary>
    /// <returns>The box, seen from the origin.</returns>
    public static (int left, int top, int right, int bottom) WriteTight(string path, string art, string data = "")
    {
        var (left, top, right, bottom) = Measure(art, 700);
        Write(path, (right - left, bottom - top), (-left, -top), art, data);
        return (left, top, right, bottom);
    }

    /// <summary>The box that holds the art, seen from its origin. It is found by drawing at half size, which is exact enough with a margin of two.</summary>
    static (int left, int top, int right, int bottom) Measure(string art, int reach)
    {
        using var picture = new SKSvg();
        picture.FromSvg(Compose("measured", (2 * reach, 2 * reach), (reach, reach), art, "").ToString());
        using var bitmap = new SKBitmap(new SKImageInfo(reach, reach, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(.5f);
            canvas.DrawPicture(picture.Picture);
        }
        var pixels = bitmap.GetPixelSpan();
        int left = reach, top = -1, right = 0, bottom = 0;
        for (int y = 0; y < reach; y++)
        {
            var row = pixels.Slice(y * bitmap.RowBytes, reach);
            int first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            (left, right, bottom) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept((byte)0)), y);
            top = top < 0 ? y : top;
        }
        if (top < 0)
            return (-2, -2, 2, 2); // nothing to see, as the mouth under a moustache
        return left == 0 || top == 0 || right == reach - 1 || bottom == reach - 1
            ? Measure(art, 2 * reach)
            : (2 * left - reach - 2, 2 * top - reach - 2, 2 * right - reach + 4, 2 * bottom - reach + 4);
    }

    public static XDocument Compose(string name, (double width, double height) size, (double x, double y) pivot, string art, string data)
    {
        var body = $"<g id='{name}' transform='translate({pivot.x} {pivot.y})'>{art}</g>";
        var box = $"width='{size.width}' height='{size.height}' viewBox='0 0 {size.width} {size.height}' data-pivot='{pivot.x} {pivot.y}' {data}";
        var text = $"<svg xmlns='{Namespace}' {box}><title>{name}</title><defs>{string.Concat(Used(body))}</defs>{body}</svg>";
        return XDocument.Parse(LongNumber().Replace(text, number => Math.Round(double.Parse(number.Value, CultureInfo.InvariantCulture), 2).ToString("0.##", CultureInfo.InvariantCulture)));
    }

    /// <summary>The definitions that a text names, and those that these name in turn.</summary>
    static IEnumerable<string> Used(string body)
    {
        var found = new Dictionary<string, string>();
        var open = new Queue<string>([body]);
        while (open.TryDequeue(out var text))
            foreach (Match match in Reference().Matches(text))
                if (Definitions.TryGetValue(match.Groups[1].Value, out var xml) && found.TryAdd(match.Groups[1].Value, xml))
                    open.Enqueue(xml);
        return found.OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => pair.Value);
    }

    /// <summary>Keeps a piece that is drawn twice once among the definitions, so that each group can still be drawn alone.</summary>
    static void WriteRepeatsOnce(XElement root)
    {
        var definitions = root.Element(Namespace + "defs")!;
        var pieces = root.Elements(Namespace + "g").Descendants()
            .GroupBy(piece => piece.ToString(SaveOptions.DisableFormatting))
            .Where(same => same.Count() > 1 && same.Key.Length > 260)
            .OrderByDescending(same => same.Key.Length)
            .ToList();
        int number = 0;
        foreach (var same in pieces)
        {
            var still = same.Where(piece => piece.Ancestors().Contains(root)).ToList();
            if (still.Count < 2)
                continue;
            var id = $"again-{++number}";
            foreach (var piece in still)
                piece.ReplaceWith(new XElement(Namespace + "use", new XAttribute("href", "#" + id)));
            definitions.Add(new XElement(Namespace + "g", new XAttribute("id", id), same.First()));
        }
    }

    /// <summary>Counts shapes and clips from 1 in each file, so that a file depends on nothing but its own art.</summary>
    static void NumberAnew(XElement root)
    {
        var definitions = root.Element(Namespace + "defs")!;
        var defined = definitions.Elements().ToDictionary(element => element.Attribute("id")!.Value);
        var names = new Dictionary<string, string>();
        var counts = new Dictionary<string, int>();
        var open = new Queue<XElement>(root.Elements(Namespace + "g"));
        while (open.TryDequeue(out var element))
            foreach (var attribute in element.DescendantsAndSelf().Attributes().Where(attribute => attribute.Name.LocalName != "id"))
                attribute.Value = Reference().Replace(attribute.Value, match =>
                {
                    var id = match.Groups[1].Value;
                    if (!defined.TryGetValue(id, out var definition))
                        return match.Value; // a colour
                    if (!names.TryGetValue(id, out var name))
                    {
                        var kind = NumberedName().Match(id).Groups[1].Value;
                        names[id] = name = kind == "" ? id : $"{kind}-{counts[kind] = counts.GetValueOrDefault(kind) + 1}";
                        open.Enqueue(definition);
                    }
                    return match.Value.Replace(id, name);
                });
        foreach (var (id, element) in defined)
            element.SetAttributeValue("id", names[id]);
        definitions.ReplaceNodes(definitions.Elements().OrderBy(element => element.Attribute("id")!.Value, StringComparer.Ordinal).ToList());
    }

    [GeneratedRegex(@"(?:url\(|href='|^)#([A-Za-z0-9_\-]+)")]
    private static partial Regex Reference();

    [GeneratedRegex("^#[0-9A-Fa-f]{6}$")]
    private static partial Regex Colour();

    [GeneratedRegex(@"^(shape|clip|again)-\d+$")]
    private static partial Regex NumberedName();

    [GeneratedRegex(@"-?\d+\.\d{2,}(E-?\d+)?")]
    private static partial Regex LongNumber();
}
