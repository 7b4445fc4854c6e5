using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Says under the bar what the ship is busy with: the first line at the first start, then others in turn.</summary>
public class LoadingLines : Component
{
    const string Category = "UI/Loading", Parameter = "line";

    /// <summary>Seconds of real time for which a line stands.</summary>
    [Data] float interval = 2.5f;

    int line = -1;
    double due;

    protected override void HandleEnable()
    {
        if (line < 0 && QvPlayerPrefs.HasKey(Utils.Prefs.ViewedContentIds)) line = (int)(Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond % 1000);
        ShowNext();
    }

    protected override void HandleFrame()
    {
        if (Clock.RealNow >= due) ShowNext();
    }

    void ShowNext()
    {
        due = Clock.RealNow + interval;
        var lines = Terms.InCategory(Category);
        if (lines.Count == 0) return;
        line = (line + 1) % lines.Count;
        Utils.Translation.SetLocalizeParameter(Get<LocalisedText>()!, Get<TermParameters>()!, Parameter, QvTranslation.Get(lines[line]));
    }
}
