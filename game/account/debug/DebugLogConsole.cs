/*
 * Shows the newest log lines in a column of reused labels. Writers on any thread only set a flag,
 * and the next frame rebuilds the text, so labels are touched in HandleFrame alone and many lines
 * in one frame cost one rebuild.
 */
using Engine.Controls;
using Engine.Core;
using Level = Engine.Core.LogLevel;

namespace Nerith;

/// <summary>The newest lines of the log, the last one on top.</summary>
public class DebugLogConsole : Component
{
    const int ShownLines = 60, LongestLine = 3000;

    [Data] SceneObject linePrototype, lines;
    [Data] Toggle onlyTrouble;

    readonly List<Label> labels = [];
    volatile bool isStale;

    protected override void HandleWake() => onlyTrouble.Changed += _ => isStale = true;

    protected override void HandleEnable()
    {
        Log.Written += OnWritten;
        // Lines written while the console was disabled raised no flag here.
        isStale = true;
    }

    protected override void HandleDisable() => Log.Written -= OnWritten;

    /// <summary>Called on any thread.</summary>
    void OnWritten(LogLine line) => isStale = true;

    IEnumerable<LogLine> Wanted => Log.Lines.Where(line => !onlyTrouble.Value || line.Level > Level.Info);

    protected override void HandleFrame()
    {
        if (!isStale) return;
        // Cleared before the lines are read, so that a line written during the rebuild causes
        // another one.
        isStale = false;
        var newest = Wanted.Reverse().Take(ShownLines).ToList();
        while (labels.Count < newest.Count) labels.Add(Clone(linePrototype, lines).Get<Label>()!);
        // Labels are kept for reuse: if 60 exist and the filter leaves 5 lines, the other 55 are
        // switched off.
        for (var i = 0; i < labels.Count; i++)
        {
            labels[i].Object.SetActive(i < newest.Count);
            if (i < newest.Count) Write(labels[i], newest[i]);
        }
    }

    static void Write(Label label, LogLine line)
    {
        // An error's trace follows its first line.
        var text = line.Level == Level.Error ? line.Text.Split('\n', 2)[0] : line.Text.Trim();
        label.Text = text.Length > LongestLine ? text[..LongestLine] : text;
        label.Colour = line.Level switch { Level.Error => new(1, 0.5f, 0.38f), Level.Warning => new(1, 0.75f, 0.23f), _ => new(1, 0.94f, 0.84f) };
    }

    /// <summary>Copies all lines that are kept, whole.</summary>
    public void CopyLines() => App.Clipboard = string.Join(Environment.NewLine, Wanted.Select(line => $"{line.Level} {line.Text}"));
}
