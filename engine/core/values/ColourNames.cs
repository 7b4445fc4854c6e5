/*
 * Reads ".colours" assets into a dictionary and answers Colour's search for names from the one
 * called "palette".
 */
namespace Engine.Core;

/// <summary>The content's own names for colours: a name and its colour on each line of "palette.colours".</summary>
public sealed class ColourNames : Asset
{
    readonly Dictionary<string, Colour> byName = [];

    /// <summary>
    /// Without a palette no name is found, and the caller falls back on its own table.
    /// </summary>
    internal static bool TryFind(string name, out Colour colour)
    {
        colour = default;
        return Assets.Load<ColourNames>("palette") is { } palette && palette.byName.TryGetValue(name, out colour);
    }

    [BeforeFirstScene(-100)]
    static void Register() => Assets.Register(".colours", Read);

    /// <summary>
    /// Only the first blank divides a line, so the colour may itself hold blanks. Of two lines with
    /// the same name the later one counts; blank lines are passed over.
    /// </summary>
    static ColourNames Read(AssetFile file)
    {
        var palette = new ColourNames();
        foreach (var (index, line) in file.ReadText().Split('\n').Index())
            if (line.Split(' ', 2, StringSplitOptions.TrimEntries) is [var name, var text] && Colour.TryParse(text, out var colour))
                palette.byName[name] = colour;
            else if (!string.IsNullOrWhiteSpace(line))
                file.Report(index + 1, 1, "a line holds a name and its colour, such as \"ink #24183A\"");
        return palette;
    }
}
