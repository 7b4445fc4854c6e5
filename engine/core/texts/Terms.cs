namespace Engine.Core;

/// <summary>All texts of the game, by term and language.</summary>
public static class Terms
{
    // Tables from elsewhere, such as bundles: those that came with the program are found among its assets.
    static readonly List<TermTable> added = [];
    static readonly List<string> terms = [];
    static readonly Dictionary<string, string> texts = [], descriptions = [];
    static bool known;
    static string language = "English";

    /// <summary>The player's language, by the name of its column.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value)
                return;
            language = value;
            known = false;
            LanguageChanged.Raise();
        }
    }

    public static event Action? LanguageChanged;

    /// <summary>The text that is being shown; an authored hook may edit it.</summary>
    public static string Current { get; set; } = "";

    /// <summary>Null where there is no text.</summary>
    public static string? Translate(string term)
    {
        Know();
        return texts.GetValueOrDefault(term) ?? (Substitute?.Invoke(term) is { } other ? texts.GetValueOrDefault(other) : null);
    }

    /// <summary>Finds a term whose text can stand in for a missing one, or null.</summary>
    public static Func<string, string?>? Substitute { get; set; }

    public static string? Description(string term)
    {
        Know();
        return descriptions.GetValueOrDefault(term);
    }

    /// <summary>Terms that begin with the category and a slash, in the order of their tables.</summary>
    public static IReadOnlyList<string> InCategory(string category)
    {
        Know();
        return terms.FindAll(t => t.Length > category.Length && t[category.Length] == '/' && t.StartsWith(category, StringComparison.Ordinal));
    }

    /// <summary>Reads the tables anew; false when there are none.</summary>
    public static bool Refresh()
    {
        texts.Clear();
        descriptions.Clear();
        terms.Clear();
        added.RemoveAll(t => !t.IsAlive());
        var tables = Assets.LoadAll<TermTable>("").Concat(added).ToList();
        var all = new HashSet<string>();
        foreach (var table in tables)
        {
            var column = Array.IndexOf(table.Columns, language);
            foreach (var row in table.Rows)
            {
                if (all.Add(row[0]))
                    terms.Add(row[0]);
                if (row.Length > 1 && row[1].Length > 0)
                    descriptions[row[0]] = row[1];
                if (column > 0 && column < row.Length && row[column].Length > 0)
                    texts[row[0]] = row[column];
            }
        }
        known = true;
        return tables.Count > 0;
    }

    /// <summary>Lets these tables win over all others from now on, and has the texts in sight written anew.</summary>
    public static void Prefer(IReadOnlyList<TermTable> tables)
    {
        added.RemoveAll(tables.Contains);
        added.AddRange(tables);
        known = false;
        LanguageChanged.Raise();
    }

    internal static void Add(TermSource source)
    {
        foreach (var table in source.tables) Add(table);
    }

    /// <summary>Adds a table that no file of its own holds. The one added last wins.</summary>
    public static void Add(TermTable table)
    {
        added.Remove(table);
        added.Add(table);
        known = false;
    }

    internal static void Forget()
    {
        added.Clear();
        known = false;
    }

    internal static void Reset()
    {
        Forget();
        language = "English";
        LanguageChanged = null;
        Substitute = null;
        Current = "";
    }

    static void Know()
    {
        if (!known)
            Refresh();
    }
}
