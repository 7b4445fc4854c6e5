using Engine.Controls;
using Engine.Core;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Says what stays and what goes, and asks once more. Its keys wait a moment, so that a double click decides nothing.</summary>
public class CloudSaveSelectionVerifyPanel : Panel
{
    [Data] LocalisedText _saveTypeLocalize;
    [Data] PushButton _noButton, _yesButton;
    /// <summary>Seconds of real time.</summary>
    [Data] float _interactableOffsetDuration = 0.5f;

    Action? _yesAction;
    Routine? _offsetInteractable;

    protected override void Initialise()
    {
        _noButton.onClickActions.Add(OnNoClicked);
        _yesButton.onClickActions.Add(OnYesClicked);
        base.Initialise();
    }

    protected override void Deinitialise()
    {
        _noButton.onClickActions.Remove(OnNoClicked);
        _yesButton.onClickActions.Remove(OnYesClicked);
        _offsetInteractable?.Stop();
        base.Deinitialise();
    }

    public void Show(Action? yesAction, string bodyTerm)
    {
        FinishClosing();
        _yesAction = yesAction;
        _saveTypeLocalize.Term = bodyTerm;
        SetInteractable(false);
        Show(PanelBackButtonAction.Close);
        _offsetInteractable?.Stop();
        // The wait is no routine of this panel: that would end when another panel covers it.
        _offsetInteractable = CoroutineHelper.WaitForRealSeconds(_interactableOffsetDuration, () => SetInteractable(true));
    }

    void SetInteractable(bool interactable) => _noButton.Interactable = _yesButton.Interactable = interactable;

    void OnNoClicked()
    {
        _yesAction = null;
        Close();
    }

    void OnYesClicked()
    {
        var chosen = _yesAction;
        _yesAction = null;
        Close();
        chosen?.Invoke();
    }
}
