/*
 * Configure fills the view from a goal and hooks up the confirm button; Reset lets go of both.
 * Confirming marks the goal as shown and asks the queue for the next introduction. GoalTypePanel
 * drives all this, and its back key can take the same way as the button.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A job with a word on how its kind is done.</summary>
public class GoalTypeView : NerithEntityView<IGoal>
{
    const string AdviceTerm = "UI/GoalTypePanel/{0}";

    [Data] Label goalDescriptionText, amountOfText, adviceText;
    [Data] LocalisedText goalDescriptionLocalize;
    [Data] Slider progressSlider;
    [Data] Image goalIcon;
    [Data] PushButton confirmButton;

    public void Configure(IGoal goal)
    {
        // The panel configures the same goal on Show and again in OnShow; without this the button
        // would hold the handler twice.
        Reset();
        _entity = goal;
        GoalDescription.Write(goal, goalDescriptionText, goalDescriptionLocalize);
        // The class name of the goal is part of the term, and picks the icon below, so renaming a
        // goal class needs its data changed too. A missing term leaves the advice empty.
        adviceText.Text = QvTranslation.Get(AdviceTerm, fallback: "", goal.GetType().Name);
        amountOfText.Text = GoalProgress.Text(goal);
        progressSlider.Value = GoalProgress.Fill(goal);
        var types = UIDatabaseContainer.Instance!.GetGoalTypesDataAsset(true)?.Data;
        goalIcon.Sprite = types?.GetGoalTypeSprite(goal.GetType().Name, Utils.GetGoalTypeSpriteId(goal)) ?? goalIcon.Sprite;
        confirmButton.onClickActions.Add(HandleConfirmAction);
    }

    public void Reset()
    {
        confirmButton.onClickActions.Remove(HandleConfirmAction);
        _entity = null;
    }

    protected override void CleanupEntities() => Reset();

    public void HandleConfirmAction()
    {
        // Checked before the handler is removed, so the button still works for another try when a
        // manager is missing.
        List<string> missing = [];
        if (!UserSettingsManager.Exists) missing.Add(nameof(UserSettingsManager));
        if (!NewGoalTypeQueueManager.Exists) missing.Add(nameof(NewGoalTypeQueueManager));
        if (missing.Count > 0)
        {
            NerithLog.LogError($"Goal has been claimed but singletons: {string.Join(" and ", missing)} does not exist.");
            return;
        }
        // Taken off first, so that a second click cannot skip an introduction.
        confirmButton.onClickActions.Remove(HandleConfirmAction);
        if (_entity is null)
        {
            NerithLog.LogError("Entity is null when the HandleConfirmAction got called within the GoalTypeView.");
            return;
        }
        UserSettingsManager.Instance!.MarkGoalShown(_entity);
        NewGoalTypeQueueManager.Instance!.ShowNextGoalInQueue();
    }

    public void OnModifyLocalizeGoalText() => QvTranslation.GoalTranslation(_entity, goalDescriptionLocalize.Term);
}
