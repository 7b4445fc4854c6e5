using Vantor.Implementation;

namespace Nerith;

/// <summary>How far a job is, as players count: their levels begin with 1.</summary>
static class GoalProgress
{
    static bool CountsLevels(IGoal goal) => goal is GetUpgradesForCurrencyTypeGoal;

    public static float Fill(IGoal goal) => (float)(CountsLevels(goal) ? (goal.currentProgression + 1) / (goal.targetProgression + 1) : goal.normalizedProgress);

    public static string Text(IGoal goal)
    {
        // What the goal would ask for now may have moved since it was set.
        var target = CountsLevels(goal) ? goal.targetProgression + 1 : goal.goalSavedData.targetProgression;
        var current = CountsLevels(goal) ? goal.currentProgression + 1 : Math.Min(goal.currentProgression, target);
        return $"{NumberFormatter.FormatDouble(current, roundDown: true)}/{NumberFormatter.FormatDouble(target)}";
    }
}
