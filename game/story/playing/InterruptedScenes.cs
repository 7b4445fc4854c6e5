namespace Nerith;

/// <summary>The scenes and lessons that show or wait, kept over the end of the program: most triggers never fire a second time.</summary>
class InterruptedScenes
{
    public const string Key = "InterruptedScenes";
    const char Between = '/';

    static IEnumerable<string> Entries => QvPlayerPrefs.GetStringArray(Key).Where(entry => entry.Contains(Between));

    /// <summary>In the order in which they were asked for.</summary>
    public string[] Of(string stageId) => [.. Entries.Where(entry => StageOf(entry) == stageId).Select(ScriptOf)];

    public void Add(string stageId, string scriptId) => Store(Entries.Append($"{stageId}{Between}{scriptId}").Distinct());
    public void Remove(string scriptId) => Store(Entries.Where(entry => ScriptOf(entry) != scriptId));
    public void RemoveStage(string stageId) => Store(Entries.Where(entry => StageOf(entry) != stageId));

    static string StageOf(string entry) => entry[..entry.LastIndexOf(Between)];
    static string ScriptOf(string entry) => entry[(entry.LastIndexOf(Between) + 1)..];
    static void Store(IEnumerable<string> entries) => QvPlayerPrefs.SetStringArray(Key, [.. entries]);
}
