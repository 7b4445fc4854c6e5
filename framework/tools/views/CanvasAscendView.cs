/*
 * Shows how many goals of the current stage are completed out of those required, and offers the
 * button to ascend. The content and the stage arrive separately through actions: the content
 * decides whether the view is seen and what a click does, while the stage feeds the slider, the
 * text and the button state. UpdateProgressSlider does the redrawing, and the handlers for a new
 * content, a new stage, a claimed goal and an available ascension end in it.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>How far the stage is from its end, and the key that ends it. Not seen in events.</summary>
[Unused]
public class CanvasAscendView : CanvasView
{
    [Data] CanvasGenericDialog _genericDialog;
    [Data] Button _ascendButton;
    [Data] Slider _progressSlider;
    [Data] Label _progressText;

    IContent? _content;
    IStage? _stage;
    IActionService _actionService;

    protected override void HandleWake() => _ascendButton.onClick.Add(HandleAscendButtonClick);

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        Listeners
            .On<AscensionAvailableAction>(OnAscensionAvailable)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<ClaimGoalStateAction>(OnClaimGoal)
            .On<ClearContentAction>(OnClearContent);
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        Object.SetActive(_content is not IEventContent);
        UpdateProgressSlider();
    }

    protected virtual void OnClearContent(ClearContentAction action) => _content = null;
    protected virtual void OnAscensionAvailable(AscensionAvailableAction action) => UpdateProgressSlider();
    protected virtual void OnClaimGoal(ClaimGoalStateAction action) => UpdateProgressSlider();

    protected virtual void OnStageInitialized(StageInitializedAction action)
    {
        _stage = action.stage;
        UpdateProgressSlider();
    }

    protected virtual void HandleAscendButtonClick()
    {
        if (_content is null) return;
        // A null next stage id marks the last stage: there is nothing to ascend to, so the dialog
        // is shown instead.
        if (_content.nextStageId is not null) _content.BeginAscension();
        else
            _genericDialog.Show(CanvasGenericDialog.DialogId.ContentComplete, "End of Content",
                "Congrats, you've completed the final Stage of the Content.", "Okay");
    }

    protected virtual void UpdateProgressSlider()
    {
        // The content may arrive before its stage, and then there is nothing to draw yet.
        if (_stage is null) return;
        float completed = _stage.stageSavedData.GetNumberOfCompletedGoals(), required = _stage.stageData.numberOfGoalsRequired;
        // Three of four goals give 0.75. Five of four give 1 and the text "4/4". A requirement of
        // zero also ends in 1, so nothing is divided by zero.
        _progressSlider.Value = completed < required ? completed / required : 1;
        _progressText.Text = $"{Math.Min(completed, required)}/{required}";
        _ascendButton.CanInteract = _stage.CanAscend;
    }
}
