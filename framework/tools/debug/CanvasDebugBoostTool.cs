/*
 * Lets a developer pick a boost in a dropdown and act on it with the button. The boosts are
 * fetched on VantorInitializedAction, and their ids become the options in the same order, so an
 * option's index is also the index into _boosts. Until then the array is empty and a press does
 * nothing.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Switches a boost on and off; a timed one is made longer.</summary>
public class CanvasDebugBoostTool : CanvasDebugTool
{
    IBoost[] _boosts = [];
    IModifierService _modifierService;
    [Data] Dropdown _dropdown;

    protected override void HandleWake()
    {
        base.HandleWake();
        _dropdown.Changed += HandleDropdownValueChanged;
    }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _modifierService = resolver.Resolve<IModifierService>();
        _listeners.On<VantorInitializedAction>(OnVantorInitialized);
    }

    protected virtual void OnVantorInitialized(VantorInitializedAction action)
    {
        _boosts = _modifierService.GetAllModifiersOfType<IBoost>();
        _dropdown.SetOptions(_boosts.Select(boost => boost.staticDataId));
        if (_boosts.Length > 0) SetSelection(_boosts[0]);
    }

    protected virtual void HandleDropdownValueChanged(int index)
    {
        if (index < _boosts.Length) SetSelection(_boosts[index]);
    }

    void SetSelection(IBoost boost) => _button.SetText(boost is ITimedBoost ? "Increment" : "Toggle");

    protected override void HandleButtonClick()
    {
        if (_dropdown.Value >= _boosts.Length) return;
        var boost = _boosts[_dropdown.Value];
        // Worked out before the boost is touched, since the log line still needs the earlier
        // state. A timed boost gives false even while active, so a press activates it again.
        var isSwitchedOff = boost is not ITimedBoost && boost.isActive;
        if (isSwitchedOff) boost.Deactivate();
        else boost.Activate();
        VantorLog.Log($"Debug: {(boost is ITimedBoost ? "Incrementing Timed" : isSwitchedOff ? "Deactivating" : "Activating")} Boost {boost.instanceId}");
    }
}
