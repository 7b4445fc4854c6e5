namespace StorySequence;

/// <summary>Texts by key, from a table of two columns. For the library's tools: the game takes its lines from terms.</summary>
public class StorySequenceTranslation : IStorySequenceTranslation
{
    public const string TRANSLATION_FILE_FORMAT = "{0}_{1}.csv", SPEAKER_KEY = "speaker", TEXT_KEY = "text";

    readonly CSVReader _reader = new();
    readonly Dictionary<string, string> _data = [];
    StorySequenceLocale? _locale;

    public StorySequenceLocale? Locale => _locale;

    public void LoadTranslationData(StorySequenceLocale locale, string csvText)
    {
        _data.Clear();
        _locale = locale;
        foreach (var row in _reader.ParseCSV(csvText))
            if (row is [var key, var text]) _data[key] = text;
            else Logs.Log(LogSeverity.Error, "Unexpected data found in localization CSV.", StorySequenceLogging.CSV);
    }

    public void UnloadAll() => _data.Clear();
    public bool HasKey(string key) => _data.ContainsKey(key);
    public string GetText(string key) => _data.GetValueOrDefault(key, key);
}
