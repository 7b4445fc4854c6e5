/*
 * Wraps an XML element together with the file it came from, so that a complaint about the element
 * or an attribute carries its line and column. Read opens the file and checks the root; Children
 * then wraps each child with the same file, and callers walk down from there. The typed getters
 * take one attribute each: a missing one gives null, false or zero without a word, a malformed one
 * gives the same after a report. Reading therefore goes on past a mistake.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using Engine.Core;

namespace Engine.Motion;

/// <summary>An element of an authored file. A mistake in it is reported with its line, and left out.</summary>
sealed class ContentElement(AssetFile file, XElement element)
{
    internal string Name => element.Name.LocalName;
    internal AssetFile File => file;

    /// <summary>Null, with a report, when the file is no XML or begins with another element.</summary>
    internal static ContentElement? Read(AssetFile file, string root)
    {
        // Only malformed XML is caught here; other failures, such as one from opening the file, go
        // on to the caller.
        try
        {
            using var stream = file.Open();
            var top = new ContentElement(file, XDocument.Load(stream, LoadOptions.SetLineInfo).Root!);
            if (top.Name == root) return top;
            top.Report($"such a file begins with <{root}>");
        }
        catch (XmlException e)
        {
            file.Report(e.LineNumber, e.LinePosition, e.Message);
        }
        return null;
    }

    internal void Report(string problem) => Report(element, problem);

    void Report(XObject at, string problem)
    {
        var line = (IXmlLineInfo)at;
        file.Report(line.LineNumber, line.LinePosition, $"<{Name}>: {problem}");
    }

    internal IEnumerable<ContentElement> Children => element.Elements().Select(e => new ContentElement(file, e));

    /// <summary>The attributes with known names; any others are reported.</summary>
    internal IEnumerable<(string Name, string Value)> Attributes(params string[] known)
    {
        // Runs only while the caller enumerates, so a caller that wants just the reports must
        // still loop over the result.
        foreach (var attribute in element.Attributes())
            if (known.Contains(attribute.Name.LocalName)) yield return (attribute.Name.LocalName, attribute.Value);
            else Report(attribute, $"no attribute \"{attribute.Name.LocalName}\" here{ContentProblem.Suggest(attribute.Name.LocalName, known)}");
    }

    internal string? Text(string name) => element.Attribute(name)?.Value;

    internal bool Flag(string name) => element.Attribute(name) is { } a && Is(a, bool.TryParse(a.Value, out var flag), "true or false") && flag;

    internal float? Number(string name) =>
        element.Attribute(name) is { } a && Is(a, float.TryParse(a.Value, CultureInfo.InvariantCulture, out var n), "a number") ? n : null;

    /// <summary>
    /// "is var n" matches null too, which lets a failed parse reach Is and be reported.
    /// </summary>
    internal System.Numerics.Vector2 Point(string name) =>
        element.Attribute(name) is { } a && DataType.Numbers(a.Value, 2) is var n && Is(a, n is not null, "two numbers") ? new(n![0], n[1]) : default;

    bool Is(XAttribute attribute, bool right, string wanted)
    {
        if (!right) Report(attribute, $"\"{attribute.Value}\" is not {wanted}");
        return right;
    }

    /// <summary>Makes what a capitalised element names and gives it its fields.</summary>
    internal T? Make<T>() where T : class
    {
        if (ClassNames.Find(Name, typeof(T), out var problem) is not { } type)
        {
            Report(problem);
            return null;
        }
        var made = (T)Activator.CreateInstance(type, nonPublic: true)!;
        using var reader = element.CreateReader();
        // A fresh reader stands before its first node; this moves it onto the element itself
        // before Fill.
        reader.MoveToContent();
        SceneReader.Fill(made, reader, file);
        return made;
    }
}
