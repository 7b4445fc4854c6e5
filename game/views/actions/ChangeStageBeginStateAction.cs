/*
 * Ends a stage by deleting the saved data of its generators, its goals and itself, then stores the
 * id of the next stage in the content's saved data. SetNextStage has to come before Apply, which
 * reads what it set.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Leaves the stage for any other one. Nothing of the stage that is left is kept.</summary>
public class ChangeStageBeginStateAction : AdvanceStageStateAction
{
    string _nextStage = "";

    public ChangeStageBeginStateAction() => _typesToDispatchAs = [typeof(ChangeStageBeginStateAction), typeof(AdvanceStageStateAction)];

    public string nextStage => _nextStage;

    public void SetNextStage(IContent content, string stageId)
    {
        Initialize(content);
        _nextStage = stageId;
    }

    public override void Apply()
    {
        foreach (var generator in _previousStage.generatorEntities) generator.generatorEntitySavedData.Delete();
        foreach (var goal in _previousStage.activeGoals) goal?.goalSavedData.Delete();
        _previousStage.stageSavedData.Delete();
        // Without a next stage the deletions stand, and the content keeps the stage id it had.
        if (string.IsNullOrEmpty(_nextStage)) return;
        _content.contentSavedData.currentStageId = _nextStage;
        _content.contentSavedData.Save();
    }

    public override void ResetAction()
    {
        base.ResetAction();
        _nextStage = "";
    }
}
