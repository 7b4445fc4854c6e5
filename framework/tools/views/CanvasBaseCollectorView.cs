/*
 * Draws what generators and collectors have in common and leaves the rest to three abstract
 * methods: UpdateButtons, UpdateRequirements and UpdateSliderText. FindEntities subscribes to the
 * actions that can change the picture, FillView draws it for the first time, and UpdateView
 * redraws payout, buttons and requirements together. Narrower actions refresh just the payout or
 * the buttons. The requirement rows are shared state: CreateRequirementViews replaces them and
 * CleanupView releases them.
 */
using System.Text;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>Base of the views of generators and collectors: payout, purchase, collection, and the requirements of the purchase.</summary>
[Unused]
public abstract class CanvasBaseCollectorView<TBaseCollectorEntity> : CanvasModifiableEntityView<TBaseCollectorEntity>
    where TBaseCollectorEntity : class, IBaseCollectorEntity
{
    [Data] protected Label _idText;
    [Data] protected Button _buyButton, _collectButton;
    [Data] protected Slider _progressSlider;
    /// <summary>Holds the first of the requirement rows.</summary>
    [Data] protected SceneObject _requirementContainer;

    /// <summary>
    /// Starts empty rather than null, so that CleanupView can run before any rows have been
    /// created.
    /// </summary>
    protected CanvasUpgradeableCurrencyRequirementView[] _requirementViews = [];

    protected override void HandleWake()
    {
        base.HandleWake();
        _buyButton.onClick.Add(HandleBuyButtonClick);
        _collectButton.onClick.Add(HandleCollectClick);
    }

    protected override void FindEntities()
    {
        base.FindEntities();
        // The two currency actions are taken from any currency, and UpdateCurrencyChanged sorts
        // out those that matter. The others are tied to this entity, so a change in another
        // collector does not redraw this view.
        EntityListeners
            .On<CurrencyAction>(action => UpdateCurrencyChanged(action.currency.currencyData.id))
            .On<UpgradeCurrencyStateAction>(action => UpdateCurrencyChanged(action.upgradeableCurrency.currencyData.id))
            .On<BaseCollectorInitializedAction>(_ => UpdateView(), Entity)
            .On<BaseCollectorStateChangedAction>(_ => UpdateView(), Entity)
            .On<BaseCollectorPayoutChangedAction>(_ => UpdatePayoutText(), Entity)
            .On<BaseCollectorSpeedChangedAction>(_ => UpdatePayoutText(), Entity);
    }

    protected override void FillView()
    {
        _idText.Text = $"{Entity.GetType().Name} ID: {Entity.baseCollectorEntityData.id}";
        UpdateView();
    }

    protected override void CleanupView()
    {
        foreach (var row in _requirementViews) row.Cleanup();
        _requirementContainer.SetActive(false);
    }

    protected virtual void UpdateCurrencyChanged(string currencyId)
    {
        // A currency that the purchase does not use cannot change whether the entity can be
        // bought, so the buttons are left alone.
        if (Entity.IsNeededToBuy(currencyId)) UpdateButtons();
    }

    protected virtual void UpdateView()
    {
        UpdatePayoutText();
        UpdateButtons();
        UpdateRequirements();
    }

    protected virtual void UpdatePayoutText() =>
        UpdateSliderText($"{NumberFormatter.FormatDouble(Entity.payoutAmount, roundDown: true)} {Entity.baseCollectorBalanceData.payoutEntityId}");

    /// <summary>Shows one row for each requirement, and nothing without any.</summary>
    protected virtual void CreateRequirementViews(UpgradeableCurrencyRequirement[]? requirements)
    {
        // Null and an empty array both hide the container, so a subclass can pass null for a state
        // in which requirements have no meaning.
        _requirementContainer.SetActive(requirements is { Length: > 0 });
        if (requirements is not { Length: > 0 }) return;
        // The rows are created in a routine and reach the callback later. The old rows stay in the
        // field until then, and are cleaned up before it is overwritten, since afterwards nothing
        // here would refer to them. Rows and requirements are paired by position.
        StartRoutine(CreateViews<CanvasUpgradeableCurrencyRequirementView>(requirements.Length, null, rows =>
        {
            // Rows that are no longer needed would go on listening.
            foreach (var row in _requirementViews) row.Cleanup();
            _requirementViews = rows;
            foreach (var (row, requirement) in rows.Zip(requirements)) row.Initialize(requirement);
        }));
    }

    protected virtual void HandleBuyButtonClick() => _entity?.Buy();
    protected virtual void HandleCollectClick() => _entity?.Collect(1);

    protected virtual void SetupButton(Button button, bool interactable, string text)
    {
        // The button may have been hidden in an earlier state, so it is shown again each time it
        // is set up.
        button.Object.SetActive(true);
        button.CanInteract = interactable;
        button.SetText(text);
    }

    protected virtual void HideButton(Button button) => button.Object.SetActive(false);

    protected void SetupInfoButton()
    {
        // The info button is optional in the scene. Without a dialog to open it is still shown,
        // but cannot be pressed.
        if (_infoButton is not null) SetupButton(_infoButton, _genericDialog is not null, "Info");
    }

    protected void HideInfoButton()
    {
        if (_infoButton is not null) HideButton(_infoButton);
    }

    /// <summary>
    /// Called from UpdateView and also on its own after a currency change, so an implementation
    /// must not count on the payout or the requirements being redrawn with it.
    /// </summary>
    protected abstract void UpdateButtons();
    protected abstract void UpdateRequirements();
    protected abstract void UpdateSliderText(string payoutText);

    protected override void BuildBody(StringBuilder body)
    {
        BuildBodyId(body);
        BuildBodyPayout(body);
        BuildBodyModifiableInfo(body);
    }

    protected virtual void BuildBodyPayout(StringBuilder body) => body.Append(
        $"Payout Entity \nId: {Entity.payoutEntity.staticDataId} \nType: {Entity.payoutEntity.GetType().Name} \n" +
        $"Amount: {NumberFormatter.FormatDouble(Entity.payoutAmount, roundDown: true)}  \n\n\n");
}
