namespace Nerith;

/// <summary>The scenes and lessons that show or wait, kept over the end of the program: most triggers never fire a second time.</summary>
class InterruptedScenes
{
    public const string Key = "InterruptedScenes";
    const char Between = '/';

    /// <param name="Frame">Where the story goes on.</param>
    readonly record struct Entry(string Stage, string Script, int Frame)
    {
        public override string ToString() => string.Join(Between, Frame > 0 ? [Stage, Script, Frame] : (object[])[Stage, Script]);
    }

    static IEnumerable<Entry> Entries
    {
        get
        {
            foreach (var entry in QvPlayerPrefs.GetStringArray(Key))
                if (entry.Split(Between) is [var stage, var script, .. var rest])
                    yield return new(stage, script, rest is [var frame] && int.TryParse(frame, out var index) ? index : 0);
        }
    }

    /// <summary>The scenes of a stage, in the order in which they were asked for.</summary>
    public string[] Of(string stageId) => [.. Entries.Where(entry => entry.Stage == stageId).Select(entry => entry.Script)];
    public int FrameOf(string scriptId) => Entries.FirstOrDefault(entry => entry.Script == scriptId).Frame;

    public void Add(string stageId, string scriptId)
    {
        if (!Of(stageId).Contains(scriptId)) Store(Entries.Append(new(stageId, scriptId, 0)));
    }

    public void GoOnFrom(int frame, string scriptId) => Store(Entries.Select(entry => entry.Script == scriptId ? entry with { Frame = frame } : entry));
    public void Remove(string scriptId) => Store(Entries.Where(entry => entry.Script != scriptId));
    public void RemoveStage(string stageId) => Store(Entries.Where(entry => entry.Stage != stageId));

    static void Store(IEnumerable<Entry> entries) => QvPlayerPrefs.SetStringArray(Key, [.. entries.Select(entry => entry.ToString())]);
}
