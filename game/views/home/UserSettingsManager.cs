namespace Nerith;

/// <summary>Keeps how many units a press buys, and which kinds of goal the player has been told about.</summary>
public class UserSettingsManager : Singleton<UserSettingsManager>
{
    /// <summary>Begins the key of each kind of job that was introduced.</summary>
    public const string ShownGoalsPrefix = "GoalShownDictionary_";

    ObservablePrefInt generatorUnitPurchaseCount;
    ObservablePrefDictionary<ObservablePrefBool, bool> shownGoals;

    /// <summary>0 buys as many as reach the next target, 1 buys one.</summary>
    public ObservablePrefInt GeneratorUnitPurchaseCount => generatorUnitPurchaseCount;
    public ObservablePrefDictionary<ObservablePrefBool, bool> ShownGoals => shownGoals;

    protected override void Initialise()
    {
        generatorUnitPurchaseCount = new("GeneratorPurchaseCount");
        shownGoals = new(ShownGoalsPrefix);
    }

    public void ToggleGeneratorPurchaseCount() => generatorUnitPurchaseCount.Value = generatorUnitPurchaseCount.Value == 0 ? 1 : 0;
    public void MarkGoalShown(IGoal goal) => shownGoals[goal.GetType().FullName!].Value = true;
    public bool CheckGoalShown(IGoal goal) => shownGoals[goal.GetType().FullName!].Value;
}
