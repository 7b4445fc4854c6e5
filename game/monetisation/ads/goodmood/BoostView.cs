using Engine.Core;

namespace Nerith;

/// <summary>For the boosts of a content that have no end.</summary>
[Unused]
public class BoostPanel : NerithEntityPanel<IBoost, BoostView>;

/// <summary>A boost, and the key that switches it on.</summary>
public class BoostView : NerithModifierEntityView<IBoost>
{
    [Data] protected PushButton _activateButton;

    protected override void Initialise()
    {
        base.Initialise();
        _activateButton.onClickActions.Add(HandleActivateButtonClick);
    }

    protected override void FillView() => UpdateButtonStates();

    public virtual void HandleActivateButtonClick()
    {
        if (_entity is null) return;
        _entity.Activate();
        UpdateButtonStates();
    }

    public virtual void HandleDeactivateButtonClick()
    {
        if (_entity is null) return;
        _entity.Deactivate();
        UpdateButtonStates();
    }

    public virtual void UpdateButtonStates() => _activateButton.Interactable = !Entity.isActive;
}
