/*
 * Answers from the stage index and the completed goals whether a generator may be automated; event
 * contents and later stages are open at once.
 */
namespace Nerith;

/// <summary>In the first stages the tutorial decides which generator may be automated, and when.</summary>
public static class AutomationLocks
{
    public static bool IsOpen(IContent content, IGeneratorEntity generator)
    {
        if (content is IEventContent || content.currentStageIndex > 2) return true;
        if (content.currentStage is not { stageSavedData: { } saved } stage) return false;
        var (id, goals) = (generator.staticDataId, saved.GetNumberOfCompletedGoals());
        // At index 1, two completed goals open the Galley alone, and from three on everything but
        // the Bakery; below two, all stays closed.
        return content.currentStageIndex switch
        {
            1 => goals == 2 ? id == ContentIds.Galley : goals > 2 && id != ContentIds.Bakery,
            2 => id == ContentIds.Galley
                || goals >= 3 && stage.generatorEntities is [var first, ..] && first.IsAutomated()
                || goals == 3 && stage.activeGoals is [{ canClaim: true }, ..],
            _ => false,
        };
    }
}
