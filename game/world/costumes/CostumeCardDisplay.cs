/*
 * Shows a look as a small card and passes its clicks on. SetCardValues comes first and gives it
 * id, portrait, name and state; badges, buttons and actions are set separately. The state is the
 * base for the rest: it picks the offline or online group and decides whether SetCardInteractable
 * acts at all. The click methods hand the stored id to the action that was set.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The small card of one look among a character's details: the own one, or a costume.</summary>
public class CostumeCardDisplay : Component
{
    /// <summary>
    /// Active counts as online as well. Offline comes first, so a card that was never filled is
    /// Offline.
    /// </summary>
    public enum CostumeState { Offline, Available, Active }

    const string defaultTerm = "UI/CostumeItem/Default", costumeTerm = "UI/CostumeItem/Costume";

    [Data] SceneObject offlineGroup, onlineGroup, selectedOverlay, activeHighlight, newIcon, upgradeIcon;
    [Data] LocalisedText nameLabel;
    [Data] Image characterImage, characterImageOffline;
    [Data] Label upgradeText;
    [Data] PushButton cardButton;
    [Data] SceneObject upgradeButton, viewButton;
    [Data] Image[] grayscaleImages = [];

    /// <summary>Each action is given the id of the look.</summary>
    Action<string>? onSelectedAction, onViewAction, onUpgradePressedAction;
    string costumeId = "";

    public CostumeState CurrentState { get; private set; }

    public void SetCardValues(string lookId, bool isCostume, CostumeState state)
    {
        SetCostumeId(lookId);
        var portrait = UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(lookId)?.Sprite;
        characterImage.Show(portrait);
        characterImageOffline.Show(portrait);
        nameLabel.Term = isCostume ? costumeTerm : defaultTerm;
        SetDisplayState(state);
    }

    /// <summary>
    /// The state can change alone, without loading the portrait again: Active shows the online
    /// group with both highlights, Available only the online group.
    /// </summary>
    public void SetDisplayState(CostumeState state)
    {
        CurrentState = state;
        offlineGroup.SetActive(state == CostumeState.Offline);
        onlineGroup.SetActive(state != CostumeState.Offline);
        selectedOverlay.SetActive(state == CostumeState.Active);
        activeHighlight.SetActive(state == CostumeState.Active);
    }

    public void SetIsNew(bool show) => newIcon.SetActive(show);

    public void SetUpgradePipVisibility(bool show, int level)
    {
        upgradeIcon.SetActive(show);
        upgradeText.Text = $"{level}";
    }

    /// <summary>
    /// Upgrade and view exclude each other here; SetNoInteractableButton hides both.
    /// </summary>
    public void SetInteractableButton(bool canUpgrade)
    {
        SetUpgradeButtonVisibility(canUpgrade);
        SetViewButtonVisibility(!canUpgrade);
    }

    public void SetNoInteractableButton()
    {
        SetUpgradeButtonVisibility(false);
        SetViewButtonVisibility(false);
    }

    public void SetViewButtonVisibility(bool show) => viewButton.SetActive(show);
    public void SetUpgradeButtonVisibility(bool show) => upgradeButton.SetActive(show);

    /// <summary>
    /// Call it after the state is set, because an offline card ignores it and keeps its button as
    /// it was.
    /// </summary>
    public void SetCardInteractable(bool interactable)
    {
        if (CurrentState == CostumeState.Offline) return;
        cardButton.Interactable = interactable;
        if (Get<GreyscaleController>() is not { } greyscaleController) return;
        // Until a card is grey for the first time, it needs no material of its own.
        if (!greyscaleController.Configured && interactable) return;
        // The images must be handed over before SetGreyscale, and this is skipped once the
        // controller has them.
        if (!greyscaleController.Configured) greyscaleController.Configure(grayscaleImages);
        greyscaleController.SetGreyscale(!interactable);
    }

    /// <summary>
    /// Changes only the id that the actions receive; portrait and name stay until SetCardValues.
    /// </summary>
    public void SetCostumeId(string lookId) => costumeId = lookId;
    public void SetOnSelected(Action<string> action) => onSelectedAction = action;
    public void SetOnView(Action<string> action) => onViewAction = action;
    public void SetOnUpgrade(Action<string> action) => onUpgradePressedAction = action;

    /// <summary>
    /// Does nothing while no action is set.
    /// </summary>
    public void OnSelected() => onSelectedAction?.Invoke(costumeId);
    public void OnViewPressed() => onViewAction?.Invoke(costumeId);
    public void OnUpgradePressed() => onUpgradePressedAction?.Invoke(costumeId);
}
