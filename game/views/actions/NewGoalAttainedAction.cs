namespace Nerith;

/// <summary>A goal has come up whose kind may need explaining.</summary>
public class NewGoalAttainedAction : BaseAction
{
    IGoal _goal;
    bool _displayImmediately;

    public IGoal Goal => _goal;
    public bool DisplayImmediately => _displayImmediately;

    public void Initialize(IGoal goal, bool displayImmediately)
    {
        _goal = goal;
        _displayImmediately = displayImmediately;
    }

    public override void ResetAction() => Initialize(null!, false);
}
