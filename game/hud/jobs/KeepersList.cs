using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The lines of the Keeper's list: the job that is done now, below the last ones that were ticked.</summary>
public class KeepersList : Component
{
    /// <summary>From the oldest to the newest.</summary>
    [Data] Label[] earlierLines = [];
    [Data] Label line;
    [Data] LocalisedText lineLocalize;

    readonly List<string> ticked = [];
    IGoal? goal;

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
        (goal, lineLocalize.Term) = (null, "");
    }

    public void Clear() => ticked.Clear();

    public void OnModifyLocalize() => QvTranslation.GoalTranslation(goal, lineLocalize.Term);
}
