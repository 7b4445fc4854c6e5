using System.Globalization;
using System.Text.RegularExpressions;

namespace Art;

/// <summary>Three tones of one accent colour: the top of a face, its bottom, and the lip below it.</summary>
record Family(string Light, string Base, string Deep);

/// <summary>Every colour of the game. One accent family belongs to one kind of thing.</summary>
static class Palette
{
    public const string Ink = "#24183A";
    public const string Plum9 = "#2E2149", Plum8 = "#3D2E60", Plum7 = "#53417D", Plum5 = "#7C69A8", Plum3 = "#B5A6D8";
    public const string Cream0 = "#FFFAEF", Cream1 = "#FFF0D6", Cream2 = "#F7DDB3", Cream3 = "#E3BE89", Cream4 = "#B98A5B";
    public const string Hull9 = "#173341", Hull7 = "#245060", Hull5 = "#3A7B86", Hull3 = "#78B8B3";
    public const string Brass = "#F0AE48", DarkBrass = "#B96F28", Copper = "#E0805A";
    /// <summary>Quiet is for the second line of a text on cream; Night covers the world behind a panel.</summary>
    public const string Quiet = "#5D4A7C", Night = "#1A1030";
    /// <summary>White is only for small glints.</summary>
    public const string White = "#FFFFFF";

    public static readonly Family
        Honey = new("#FFE391", "#FFC03A", "#B8660F"),
        Mint = new("#B4F6DC", "#43D3A5", "#0F7A60"),
        Berry = new("#FFB3DC", "#F25CA6", "#9C2468"),
        Leaf = new("#CDF58C", "#7CCB47", "#2F7428"),
        Coral = new("#FFC0A6", "#FF8160", "#B23D2A"),
        Lagoon = new("#A9ECF4", "#3FB9D1", "#136A84"),
        Iris = new("#CFC1FF", "#9275F5", "#4E32B0"),
        Sky = new("#C4E2FF", "#62ABFA", "#235FB5"),
        Steel = new("#D9D3E6", "#9E94B8", "#5D5378"),
        Dusk = new(Plum5, "#5A478A", Plum9),
        Cream = new(Cream0, Cream2, Cream4),
        // Plain paper: icons of pages, clocks and cups.
        Paper = new(Cream0, Cream1, Cream3),
        // Keys that can't be pressed now.
        Off = new("#A69BBF", "#8F84AC", "#4A3B6E");

    /// <summary>The names of these colours in scenes, a line each: "ink", "cream-0", "honey", "honey-light".</summary>
    public static IEnumerable<string> Names()
    {
        foreach (var field in typeof(Palette).GetFields())
        {
            var name = Regex.Replace(field.Name, "(?<=.)[A-Z0-9]", "-$0").ToLowerInvariant();
            if (field.GetValue(null) is Family(var light, var plain, var deep))
            {
                yield return $"{name} {plain}";
                yield return $"{name}-light {light}";
                yield return $"{name}-deep {deep}";
            }
            else
                yield return $"{name} {field.GetValue(null)}";
        }
    }

    public static string Mix(string from, string to, double share)
    {
        int Channel(int start)
        {
            int a = int.Parse(from.AsSpan(start, 2), NumberStyles.HexNumber);
            int b = int.Parse(to.AsSpan(start, 2), NumberStyles.HexNumber);
            return (int)Math.Round(a + (b - a) * share);
        }
        return $"#{Channel(1):X2}{Channel(3):X2}{Channel(5):X2}";
    }

    /// <summary>The same tone in lagoon light: what Echoes are made of.</summary>
    public static string InLight(string colour) => InTones(colour, "#2A6CA8", "#6FC6EE", "#C8F6FF");

    /// <summary>The same tone on an old film.</summary>
    public static string InSepia(string colour) => InTones(colour, "#1E1622", "#94795A", "#FAEDD1");

    /// <summary>The same tone on what is switched off.</summary>
    public static string InSteel(string colour) => InTones(colour, Ink, Steel.Deep, Steel.Light);

    static string InTones(string colour, string dark, string middle, string light)
    {
        int Part(int start) => int.Parse(colour.AsSpan(start, 2), NumberStyles.HexNumber);
        double tone = (.213 * Part(1) + .715 * Part(3) + .072 * Part(5)) / 255;
        return tone < .5 ? Mix(dark, middle, tone * 2) : Mix(middle, light, tone * 2 - 1);
    }

    /// <summary>Shadow goes towards ink, never towards black.</summary>
    public static string Darker(string colour, double share = .22) => Mix(colour, Ink, share);

    /// <summary>Light goes towards lamp cream, never towards white.</summary>
    public static string Lighter(string colour, double share = .3) => Mix(colour, "#FFF3CF", share);
}
