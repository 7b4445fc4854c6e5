namespace Engine.Core;

/// <summary>All texts of the game, by term and language.</summary>
public static class Terms
{
    public static string Language { get; set; } = "English";
    public static event Action? LanguageChanged { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    /// <summary>The text that is being shown; an authored hook may edit it.</summary>
    public static string Current { get; set; } = "";

    /// <summary>Null where there is no text.</summary>
    public static string? Translate(string term) => throw new NotImplementedException();
    public static string? Description(string term) => throw new NotImplementedException();
    public static IReadOnlyList<string> InCategory(string category) => throw new NotImplementedException();
    /// <summary>Reads the tables anew; false when there are none.</summary>
    public static bool Refresh() => throw new NotImplementedException();
}
