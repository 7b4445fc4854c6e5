using Engine.Controls;

namespace Nerith;

static class GoalDescription
{
    /// <summary>The text's hook has to fill in the goal's amounts and names.</summary>
    public static void Write(IGoal goal, Label label, LocalisedText localize)
    {
        var hasText = QvTranslation.CheckMakeTerm(QvTranslation.Key.BalanceData.DynamicGoalDescription, out var term, goal.staticDataId);
        localize.Term = hasText ? term : "";
        if (hasText) localize.Localise();
        else label.Text = $"Goal ID: {goal.staticDataId}";
    }
}
