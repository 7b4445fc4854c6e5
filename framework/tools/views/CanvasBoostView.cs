/*
 * Shows a boost with buttons to activate and deactivate it, and in the timed variant also a
 * countdown. Each click changes the entity and then calls UpdateButtonStates, which reads the
 * state back from it. The timed view overrides that method and polls the remaining time in
 * HandleFrame.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasBoostPanel : CanvasEntityPanel<IBoost, CanvasBoostView>;

/// <summary>A boost with its two switches.</summary>
[Unused]
public class CanvasBoostView : CanvasModifierEntityView<IBoost>
{
    [Data] Label _boostText;
    [Data] protected Button _activateButton, _deactivateButton;

    protected override void HandleWake()
    {
        base.HandleWake();
        _activateButton.onClick.Add(HandleActivateButtonClick);
        _deactivateButton.onClick.Add(HandleDeactivateButtonClick);
    }

    protected override void FillView()
    {
        _boostText.Text = Entity.staticDataId;
        UpdateButtonStates();
    }

    protected override void CleanupView() => _boostText.Text = "";

    protected virtual void HandleActivateButtonClick()
    {
        if (_entity is null) return;
        _entity.Activate();
        UpdateButtonStates();
    }

    protected virtual void HandleDeactivateButtonClick()
    {
        if (_entity is null) return;
        _entity.Deactivate();
        UpdateButtonStates();
    }

    protected virtual void UpdateButtonStates()
    {
        // The two buttons are opposites: an active boost can just be switched off, an inactive one
        // just switched on.
        _activateButton.CanInteract = !Entity.isActive;
        _deactivateButton.CanInteract = Entity.isActive;
    }
}

[Unused]
public class CanvasTimedBoostPanel : CanvasEntityPanel<IBoost, CanvasTimedBoostView>;

/// <summary>A boost with the time that is left. Switching it on again adds to that.</summary>
[Unused]
public class CanvasTimedBoostView : CanvasBoostView
{
    [Data] Slider _progressSlider;
    [Data] Label _timeRemainingText;

    /// <summary>
    /// Null without an entity and also for a boost that has no time limit. FillView then hides the
    /// slider and HandleFrame does nothing.
    /// </summary>
    public ITimedBoost? timedBoost => _entity as ITimedBoost;

    protected override void FillView()
    {
        base.FillView();
        _progressSlider.Object.SetActive(timedBoost is not null);
        // The slider is given a fraction of the longest duration, so its upper end is 1.
        _progressSlider.Greatest = 1;
    }

    protected override void CleanupView()
    {
        _timeRemainingText.Text = "";
        _progressSlider.Value = 0;
        base.CleanupView();
    }

    /// <summary>
    /// The activate button is left out on purpose of the base rule: disabling it while the boost
    /// runs would prevent adding time.
    /// </summary>
    protected override void UpdateButtonStates() => _deactivateButton.CanInteract = Entity.isActive;

    protected override void HandleFrame()
    {
        if (timedBoost is not { } boost) return;
        // The cast keeps the division in floats: 30 left of 120 gives 0.25.
        _progressSlider.Value = (float)boost.timeRemaining / boost.timedBoostData.maxDuration;
        _timeRemainingText.ShowTime(boost.timeRemaining);
    }
}
