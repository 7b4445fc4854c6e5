using Engine.Core;

namespace Engine.Controls;

/// <summary>The fonts that write one kind of text: the first that has a letter draws it.</summary>
public sealed class FontSet : DataAsset
{
    static FontSet? standard;

    public Font? regular, bold;
    /// <summary>Asked in turn for what the main font lacks.</summary>
    public Font[] others = [];
    /// <summary>Height of a line, in shares of the size.</summary>
    public float lineHeight = 1.3f;
    /// <summary>From the middle of a line down to its base line, in shares of the size.</summary>
    public float baseline = 0.35f;

    // The font for each character; those of bold text stand under negative numbers.
    readonly Dictionary<int, Font?> chosen = [];

    /// <summary>Writes all labels that name no other.</summary>
    public static FontSet Default
    {
        get
        {
            if (standard is { } known) return known;
            standard = Assets.Load<FontSet>("fonts/text");
            if (standard is not null) return standard;
            Log.Error("There is no font set fonts/text: texts without a font of their own stay empty.");
            return standard = new();
        }
    }

    internal Font? For(int code, bool heavy)
    {
        var key = heavy ? ~code : code;
        return chosen.TryGetValue(key, out var known) ? known : chosen[key] = Choose(code, heavy ? bold ?? regular : regular);
    }

    Font? Choose(int code, Font? main) => main is null || main.Has(code) ? main : Array.Find(others, f => f.Has(code)) ?? main;

    [BeforeFirstScene(0)]
    static void Forget() => standard = null;
}
