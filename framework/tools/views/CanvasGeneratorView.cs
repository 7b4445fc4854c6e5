/*
 * Shows one generator and lets the player buy it, add units to it and automate it. The entity's
 * generatorStateType, a string, decides nearly everything: UpdateButtons, UpdateRequirements,
 * UpdateSliderText and HandleFrame each switch on it, so a new or renamed state has to be handled
 * in all four. Clicks go to the entity, and the listeners from FindEntities refresh the texts and
 * buttons afterwards. The sliders' positions are read from the generator's state in HandleFrame
 * instead.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

[Unused]
public class CanvasGeneratorPanel : CanvasEntityPanel<IGeneratorEntity, CanvasGeneratorView>;

/// <summary>A generator: its purchase, its units, its cycle, and its automation.</summary>
[Unused]
public class CanvasGeneratorView : CanvasBaseCollectorView<IGeneratorEntity>
{
    /// <summary>Milliseconds; the progress of shorter cycles can't be followed.</summary>
    const long ShortCycle = 500;

    [Data] Label _generatorUnits;
    [Data] Button _buyUnitButton, _buyMaxUnitsButton, _automateButton;
    /// <summary>In place of the other slider while automated.</summary>
    [Data] Slider _autoProgressSlider;
    /// <summary>Stripes that run over it while its cycles are short.</summary>
    [Data] RawImage _autoProgressSliderLines;
    [Data] Label _requirementTitle;

    protected override void HandleWake()
    {
        base.HandleWake();
        _buyUnitButton.onClick.Add(HandleBuyUnitClick);
        _buyMaxUnitsButton.onClick.Add(HandleBuyMaxUnitsClick);
        _automateButton.onClick.Add(HandleAutomateClick);
    }

    protected override void FindEntities()
    {
        base.FindEntities();
        // The unit action is tied to this entity, while the modifier action is heard without one,
        // because a modifier toggled elsewhere can change the costs on these buttons.
        EntityListeners
            .On<IncrementGeneratorUnitStateAction>(OnIncrementGeneratorUnit, Entity)
            .On<ModifierToggledAction>(OnModifierToggled);
    }

    protected override void FillView()
    {
        base.FillView();
        UpdateUnitText();
    }

    protected virtual void OnModifierToggled(ModifierToggledAction action) => UpdateButtons();
    protected virtual void OnIncrementGeneratorUnit(IncrementGeneratorUnitStateAction action) => UpdateView();

    protected override void UpdateCurrencyChanged(string currencyId)
    {
        // The entity is asked first, so that a change in an unrelated currency doesn't rebuild the
        // buttons.
        if (Entity.IsNeededNext(currencyId)) UpdateButtons();
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        // Buying units can also reach a target, and both numbers stand in this text.
        UpdateUnitText();
    }

    protected virtual void UpdateUnitText()
    {
        var saved = Entity.generatorEntitySavedData;
        _generatorUnits.Text = $"Units: {saved.generatorUnit} (Target {saved.generatorUnitTargetHit})";
    }

    protected override void UpdateButtons()
    {
        var balance = Entity.generatorBalanceData;
        // Each case sets the same controls, whether shown or hidden, because the view may have
        // been in another state or bound to another generator before. A control added to one case
        // needs a setting in the others too, or it keeps its last look.
        switch (Entity.generatorStateType)
        {
            case "WaitToBuy":
                SetupButton(_buyButton, Entity.CanBuy(), $"Buy Generator ({NumberFormatter.FormatDouble(Entity.costToBuy)} {balance.buyCurrencyId})");
                HideInfoButton();
                HideButton(_collectButton);
                HideButton(_buyUnitButton);
                HideButton(_buyMaxUnitsButton);
                HideButton(_automateButton);
                _autoProgressSlider.Object.SetActive(false);
                break;
            case "Produce" or "WaitToCollect":
                // Both states share one layout and differ in the collect button, which stays
                // visible but can be pressed just when the payout waits.
                var waits = Entity.generatorStateType == "WaitToCollect";
                HideButton(_buyButton);
                SetupInfoButton();
                SetupButton(_collectButton, waits, waits ? "Collect" : "Producing");
                SetupUnitButtons();
                SetupButton(_automateButton, Entity.CanAutomate(), $"Automate ({NumberFormatter.FormatDouble(Entity.costToAutomate)} {balance.automateCurrencyId})");
                _autoProgressSlider.Object.SetActive(false);
                break;
            case "AutoCollect":
                HideButton(_buyButton);
                SetupInfoButton();
                HideButton(_collectButton);
                SetupUnitButtons();
                HideButton(_automateButton);
                _autoProgressSlider.Object.SetActive(true);
                break;
        }
    }

    protected virtual void SetupUnitButtons()
    {
        var currency = Entity.generatorBalanceData.generatorUnitCurrencyId;
        // Modifiers are applied to the cost shown, as they are in GetMaxUnits, so that label and
        // unit count rest on the same prices.
        string Cost(int units) => NumberFormatter.FormatDouble(Entity.GetIncrementGeneratorUnitCost(units, applyModifiers: true));

        if (Entity.CanIncrementGeneratorUnit(1)) SetupButton(_buyUnitButton, true, $"Buy Unit ({Cost(1)} {currency})");
        else SetupButton(_buyUnitButton, false, $"Buy Unit ({Cost(1)} required)");

        // With three targets and two of them hit, the count goes as far as the third target; with
        // all three hit, it depends on what can be paid. A count below 1 skips the entity's check
        // and disables the button.
        var units = GetMaxUnits();
        if (units >= 1 && Entity.CanIncrementGeneratorUnit(units)) SetupButton(_buyMaxUnitsButton, true, $"Buy {units} Units ({Cost(units)} {currency})");
        else SetupButton(_buyMaxUnitsButton, false, "Buy Max Units");
    }

    /// <summary>Up to the next unit target, and as many as can be paid behind the last one.</summary>
    int GetMaxUnits() =>
        Entity.generatorEntitySavedData.generatorUnitTargetHit == Entity.generatorUnitTargetSequence.generatorUnitTargets.Length
            ? Entity.GetMaxAffordableUnits(applyModifiers: true, -1)
            : Entity.GetAffordableUnitsToNextTarget(applyModifiers: true);

    protected virtual void HandleBuyUnitClick() => _entity?.IncrementGeneratorUnit(1);
    /// <summary>
    /// The count is worked out again at the click, so it follows the balance of that moment and not
    /// the number in the label.
    /// </summary>
    protected virtual void HandleBuyMaxUnitsClick() => _entity?.IncrementGeneratorUnit(GetMaxUnits());
    protected virtual void HandleAutomateClick() => _entity?.Automate();

    protected override void UpdateRequirements()
    {
        switch (Entity.generatorStateType)
        {
            case "WaitToBuy":
                _requirementTitle.Text = "Buy Requirements:";
                CreateRequirementViews(Entity.generatorBalanceData.upgradeableCurrencyBuyRequirements);
                break;
            case "Produce" or "WaitToCollect":
                _requirementTitle.Text = "Automation Requirements:";
                CreateRequirementViews(Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements);
                break;
            default:
                // An automated generator has no next stage to require anything, so null is passed
                // in place of a list.
                CreateRequirementViews(null);
                break;
        }
    }

    protected override void UpdateSliderText(string payoutText)
    {
        switch (Entity.generatorStateType)
        {
            // The view may have shown a room of the last stage.
            case "WaitToBuy":
                // Frames don't move this slider in the WaitToBuy state, so it has to be emptied
                // here.
                _progressSlider.Value = 0;
                _progressSlider.SetText("");
                break;
            case "Produce" or "WaitToCollect":
                _progressSlider.SetText(payoutText);
                break;
            case "AutoCollect":
                // The rate is kept per millisecond, so 0.0125 is shown as 12.5 per second; it is
                // rounded down so as not to promise more than is paid.
                _autoProgressSlider.SetText($"{payoutText} ( {NumberFormatter.FormatDouble(Entity.payoutAmountPerMillisecond * 1000, 2, roundDown: true)} / sec ) ");
                break;
        }
    }

    protected override void HandleFrame()
    {
        // Frames can come while nothing is bound or the generator has no state yet, so this reads
        // _entity and not Entity, which would throw.
        if (_entity?.generatorState is not { } state) return;
        switch (_entity.generatorStateType)
        {
            case "Produce" or "WaitToCollect":
                _progressSlider.Value = state.progress;
                break;
            case "AutoCollect":
                // A cycle of 400 ms shows a full bar with moving stripes; one of exactly 500 ms
                // still shows its real progress.
                var isShort = _entity.duration < ShortCycle;
                _autoProgressSliderLines.On = isShort;
                _autoProgressSlider.Value = isShort ? 1 : state.progress;
                // X falls by 0.01 with each call, which moves the stripes along; the rect is
                // assigned whole, with its other values kept.
                if (isShort) _autoProgressSliderLines.TextureRect = _autoProgressSliderLines.TextureRect with { X = _autoProgressSliderLines.TextureRect.X - 0.01f, Y = 0 };
                break;
        }
    }
}
