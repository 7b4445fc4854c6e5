using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The lines of the Keeper's list: the job that is done now, below the last ones that were ticked.</summary>
public class KeepersList : Component
{
    /// <summary>The lines ticked before, from the oldest to the newest.</summary>
    [Data] Label[] earlierLines = [];
    [Data] Label line;
    [Data] LocalisedText lineLocalize;

    /// <summary>Begins the key of each stage's ticks.</summary>
    public const string KeptBelow = "KeepersList_";
    const string Break = "\n";

    readonly List<string> ticked = [];
    IGoal? goal;
    string keptAt = KeptBelow;

    /// <summary>Each stage has a list of its own, which outlasts a restart and an outing.</summary>
    public void Open(IStage stage)
    {
        keptAt = KeptBelow + stage.staticDataId;
        ticked.Clear();
        // An outing that is begun anew has no ticks yet, nor has a game that begins again.
        ticked.AddRange(QvPlayerPrefs.GetStringArray(keptAt, Break).Where(text => text.Length > 0).TakeLast(stage.stageSavedData.GetNumberOfCompletedGoals()));
    }

    public void Show(IGoal done)
    {
        goal = done;
        GoalDescription.Write(done, line, lineLocalize);
        for (var i = 0; i < earlierLines.Length; i++)
        {
            earlierLines[i].Object.Parent!.SetActive(i < ticked.Count);
            if (i < ticked.Count) earlierLines[i].Text = ticked[i];
        }
    }

    public void Tick()
    {
        ticked.Add(line.Text);
        if (ticked.Count > earlierLines.Length) ticked.RemoveAt(0);
        QvPlayerPrefs.SetStringArray(keptAt, [.. ticked], Break);
        goal = null;
        lineLocalize.Term = "";
    }

    public void OnModifyLocalize() => QvTranslation.GoalTranslation(goal, lineLocalize.Term);
}
