/*
 * Shows upgradeable cards and sorts them in their panel. Each view resolves its currencies and
 * exchange rates in FindEntities, and UpdateUI then draws colour, amount, requirements and button
 * from the card's current state. One button serves two purposes: it upgrades when the price can be
 * paid, or else opens a dialog that exchanges hard currency for what is missing. Currency actions
 * run UpdateUI again, but the panel is sorted only when its views are created or
 * ReorderUpgradeableCurrencies is called.
 */
using System.Collections;
using System.Text;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>Keeps what can be done at the top.</summary>
[Unused]
public class CanvasUpgradeableCurrencyPanel : CanvasEntityPanel<IUpgradeableCurrency, CanvasUpgradeableCurrencyView>
{
    public override IEnumerator CreateEntityViews(IUpgradeableCurrency[] entities, Action<float>? onProgress = null)
    {
        yield return base.CreateEntityViews(entities, onProgress);
        // Sorting needs finished views, so it waits for the base routine.
        ReorderUpgradeableCurrencies();
    }

    public virtual void ReorderUpgradeableCurrencies()
    {
        // Array.Sort works in place, so a copy of the old order is needed to see whether anything
        // moved.
        var before = _entityViews.ToArray();
        Array.Sort(_entityViews, (one, other) => one.CompareTo(other));
        // The list is laid out anew for every move.
        if (_entityViews.SequenceEqual(before)) return;
        // Each view in turn goes to the last place, which leaves them in sorted order: for B, A, C
        // first B goes last, then A behind it, then C.
        foreach (var view in _entityViews) view.Object.SiblingIndex = view.Object.Parent!.Children.Count - 1;
    }
}

/// <summary>A card: its level, the price of the next one, and the key that pays it or buys what is missing.</summary>
[Unused]
public class CanvasUpgradeableCurrencyView : CanvasModifierEntityView<IUpgradeableCurrency>
{
    [Data] Label _currencyText, _requirementsText;
    [Data] Button _upgradeButton;
    [Data] Label _upgradeText;
    [Data] Image _background;
    [Data] CanvasMissingResourcesDialog _missingResourcesDialog;
    /// <summary>Pays for missing resources; without it they can't be bought.</summary>
    [Data] string _hardCurrencyId = "";
    [Data] Colour _availableObtainedColor = Colour.White, _unavailableObtainedColor = Colour.White;
    [Data] Colour _availableUnObtainedColor = Colour.White, _unavailableUnobtainedColor = Colour.White, _maxLevelColor = Colour.White;
    [Data] Colour _upgradeColor = Colour.White, _upgradePressedColor = Colour.White, _upgradeHighlightedColor = Colour.White;
    [Data] Colour _exchangeColor = Colour.White, _exchangePressedColor = Colour.White, _exchangeHighlightedColor = Colour.White;

    /// <summary>
    /// Both stay null unless the content is an IStandardContent, and HasExchangeData then rules the
    /// exchange out.
    /// </summary>
    IExchangeRateMultiplier? _softCurrencyRateMutiplier, _upgradeableCurrencyRateMutiplier;
    ICurrency? _hardCurrency;
    IUserSavedData _userSavedData;
    string? _availableStageId;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override void HandleWake()
    {
        base.HandleWake();
        _upgradeButton.onClick.Add(HandleUpgradeButtonClick);
    }

    protected override void FindEntities()
    {
        base.FindEntities();
        EntityListeners
            .On<CurrencyChangedAction>(OnCurrencyChanged)
            .On<UpgradeCurrencyStateAction>(OnUpgradeCurrency, Entity)
            .On<CurrencyAvailableAction>(OnCurrencyAvailable, Entity)
            .On<CurrencyObtainedAction>(OnCurrencyObtained, Entity);

        var content = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)!;
        // Found once and kept, as it means a search through the content's stages and
        // UpdateRequirements needs it at each redraw.
        _availableStageId = CalculateAvailableStageId(content);
        if (content is IStandardContent standard)
        {
            _softCurrencyRateMutiplier = standard.softCurrencyMissingResourcesMultiplier;
            _upgradeableCurrencyRateMutiplier = standard.upgradeableCurrencyMissingResourcesMultiplier;
            // Without an id _hardCurrency stays null, so upgrading still works but missing
            // resources are not offered for sale.
            if (_hardCurrencyId == "") VantorLog.LogWarning("Missing Resources Exchange will not be available as no Hard Currency id has been specified");
            else _hardCurrency = _entityResolver.Resolve<ICurrency>(_hardCurrencyId);
            if (_softCurrencyRateMutiplier is null) VantorLog.LogError("SoftCurrencyMissingResourcesMultiplier is null in CanvasUpgradeableCurrencyView.InitializeEntities.");
            if (_upgradeableCurrencyRateMutiplier is null) VantorLog.LogError("UpgradeableCurrencyMissingResourcesMultiplier is null in CanvasUpgradeableCurrencyView.InitializeEntities.");
        }
    }

    protected override void FillView() => UpdateUI();

    protected override void CleanupView()
    {
        _currencyText.Text = _requirementsText.Text = _upgradeText.Text = "";
        _upgradeButton.CanInteract = false;
        _background.Colour = Colour.White;
    }

    protected override void CleanupEntities()
    {
        // These belong to the card and content just shown; left in place they would carry over to
        // the next card.
        _softCurrencyRateMutiplier = _upgradeableCurrencyRateMutiplier = null;
        _hardCurrency = null;
        _availableStageId = null;
        base.CleanupEntities();
    }

    /// <summary>Puts cards that can be upgraded first, then those that are owned, then those that are available.</summary>
    public virtual int CompareTo(CanvasUpgradeableCurrencyView? other)
    {
        if (other?._entity is not { } its) return 1;
        if (_entity is null) return -1;
        // True sorts before false because the operands are swapped: with mine true and its false,
        // false.CompareTo(true) is negative and puts this view first.
        static int First(bool mine, bool its) => its.CompareTo(mine);
        var order = First(_entity.CanUpgrade(), its.CanUpgrade());
        if (order == 0) order = First(_entity.obtained, its.obtained);
        if (order == 0) order = First(_entity.available, its.available);
        // Cards equal in all three respects are ordered by id. Array.Sort doesn't keep equal
        // elements in place, so without this they could change places at each sort.
        return order != 0 ? order : string.Compare(_entity.currencyData.id, its.currencyData.id, StringComparison.InvariantCulture);
    }

    protected virtual void UpdateUI()
    {
        UpdateBackground();
        UpdateCurrencyText();
        UpdateRequirements();
        UpdateUpgradeButton();
    }

    /// <summary>
    /// Three kinds of change matter: the card's own amount, the hard currency that decides whether
    /// an exchange can be paid, and a currency the next level requires. With no upgrade data the
    /// last test is false.
    /// </summary>
    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // Balances change many times a second as rooms earn, and few changes concern a card.
        if (action.currency == Entity || action.currency == _hardCurrency
            || Entity.GetLevelUpgradeData(Entity.level)?.upgradeRequirements.Any(requirement => requirement.requirementId == action.currency.instanceId) == true)
            UpdateUI();
    }

    protected virtual void OnUpgradeCurrency(UpgradeCurrencyStateAction action) => UpdateUI();
    protected virtual void OnCurrencyAvailable(CurrencyAvailableAction action) => UpdateUI();
    protected virtual void OnCurrencyObtained(CurrencyObtainedAction action) => UpdateUI();

    protected virtual void UpdateCurrencyText() => _currencyText.Text = Entity.obtained
        ? $"{Entity.currencyData.id}: (Level {Entity.level}/{Entity.maxLevel} - Amount {NumberFormatter.FormatDouble(Entity.currencySavedData.amount, roundDown: true)})"
        : Entity.currencyData.id;

    /// <summary>
    /// The first match wins, so the order counts: a card at its top level gets that colour even if
    /// it is unavailable, and the third arm is reached only by owned cards that are not available.
    /// </summary>
    protected virtual void UpdateBackground() => _background.Colour = _entity switch
    {
        { isMaxLevel: true } => _maxLevelColor,
        { available: true, obtained: true } => _availableObtainedColor,
        { obtained: true } => _unavailableObtainedColor,
        { available: false } => _unavailableUnobtainedColor,
        _ => _availableUnObtainedColor,
    };

    protected virtual void UpdateRequirements()
    {
        var availability = Entity.available ? "Available." : $"Available at {_availableStageId}";
        _requirementsText.Text = availability + "\n" + DescribeNextLevel();
    }

    string DescribeNextLevel()
    {
        if (!Entity.obtained) return "Not Obtained.";
        return Entity.isMaxLevel ? "Max Level" : GetUpdateRequirements();
    }

    protected virtual string GetUpdateRequirements()
    {
        var text = new StringBuilder("Requirements:");
        foreach (var (id, currency, required) in GetRequirements())
        {
            // A currency that can't be resolved counts as 0, so its requirement is shown as unmet.
            // The owned amount is rounded down in the text so that it doesn't look like more than
            // there is, while the mark compares the exact values.
            var amount = currency?.currencySavedData.amount ?? 0;
            text.Append($"\n{id}: {NumberFormatter.FormatDouble(amount, roundDown: true)} / {NumberFormatter.FormatDouble(required)} {(amount >= required ? "✔" : "✗")}");
        }
        return text.ToString();
    }

    /// <summary>The price of the next level. A currency may belong to another content than the card.</summary>
    IEnumerable<(string Id, ICurrency? Currency, double Required)> GetRequirements() =>
        from requirement in Entity.GetLevelUpgradeData(Entity.level)?.upgradeRequirements ?? []
        let id = requirement.requirementId
        select (id, _entityResolver.CanResolve<ICurrency>(id) ? _entityResolver.Resolve<ICurrency>(id) : null, requirement.requiredAmount);

    /// <summary>
    /// Returns the first stage, in the order of the content's stage ids, that makes this card
    /// available. Stages without data are skipped, and null means that none of them lists the card.
    /// </summary>
    protected virtual string? CalculateAvailableStageId(IContent content)
    {
        foreach (var stage in _dataResolver.ResolveAll<IStageData>(content.contentData.stageIds))
            if (stage?.availableCurrencyIds.Contains(Entity.staticDataId) == true)
                return stage.id;
        VantorLog.Log($"<b>IUpgradeableCurrency</b> with id <b>{Entity.staticDataId}</b> will never be made Available by any IStage or IContent");
        return null;
    }

    protected virtual void UpdateUpgradeButton()
    {
        // Upgrading comes first, so an exchange is offered only to a card that can't be upgraded
        // as things stand.
        if (Entity.CanUpgrade()) Offer("Upgrade", HandleUpgradeButtonClick, _upgradeColor, _upgradeHighlightedColor, _upgradePressedColor);
        else if (CanExchange()) Offer("Buy Missing Resources", HandleMissingResourcesExchange, _exchangeColor, _exchangeHighlightedColor, _exchangePressedColor);
        else
        {
            // The old click handler stays attached here, but the button can't be pressed until
            // Offer replaces it.
            _upgradeText.Text = Entity.isMaxLevel ? "Max Level" : "Upgrade";
            _upgradeButton.CanInteract = false;
        }

        void Offer(string text, Action click, Colour normal, Colour highlighted, Colour pressed)
        {
            // The button changes between two actions, and every redraw passes here again. Without
            // removing the old handlers one click could upgrade several times, or upgrade and open
            // the dialog.
            _upgradeButton.onClick.RemoveAll();
            _upgradeButton.onClick.Add(click);
            _upgradeButton.Colours = _upgradeButton.Colours with { normal = normal, highlighted = highlighted, pressed = pressed };
            _upgradeText.Text = text;
            _upgradeButton.CanInteract = true;
        }
    }

    protected virtual void HandleUpgradeButtonClick() => _entity?.Upgrade();

    protected virtual void HandleMissingResourcesExchange()
    {
        // Checked again at the click, since balances may have changed after the button was last
        // drawn.
        if (!HasExchangeData() || !CanExchange()) return;
        var body = new StringBuilder();
        var exchanges = new List<Exchange>();
        foreach (var (id, missing, cost) in GetMissingResources())
        {
            body.Append($"\n Exchange {NumberFormatter.FormatDouble(cost)} of {_hardCurrencyId} for {NumberFormatter.FormatDouble(missing)} of {id}");
            // Each exchange pairs the hard currency to pay with the resource to receive, in the
            // same amounts that the text names.
            exchanges.Add(new(new(_hardCurrencyId, cost), new(id, missing)));
        }
        _missingResourcesDialog.Show(body.ToString(), [.. exchanges]);
    }

    /// <summary>
    /// The costs go into an array because they are walked twice. One unpriced resource rules out
    /// the whole purchase, as NaN &gt;= 0 is false, and the sum must be covered at once: costs of
    /// 12 and 5 need 17. HasExchangeData comes first because the rest relies on _hardCurrency.
    /// </summary>
    protected virtual bool CanExchange() => HasExchangeData() && GetMissingResources().Select(missing => missing.Cost).ToArray() is var costs
        && costs.All(cost => cost >= 0) && costs.Sum() <= _hardCurrency!.Get();

    /// <summary>
    /// Everything the price calculation takes for granted is checked here: both rates, the hard
    /// currency, and an owned card with a next level. GetMissingResources and GetExchangeCost don't
    /// check it again.
    /// </summary>
    protected virtual bool HasExchangeData() =>
        _softCurrencyRateMutiplier is not null && _upgradeableCurrencyRateMutiplier is not null && _hardCurrency is not null
        && _entity is { obtained: true, isMaxLevel: false } && _entity.GetLevelUpgradeData(_entity.level) is not null;

    /// <summary>A resource that can't be bought has no cost.</summary>
    IEnumerable<(string Id, double Missing, double Cost)> GetMissingResources() =>
        from requirement in GetRequirements()
        let missing = requirement.Required - (requirement.Currency?.Get() ?? 0)
        where missing > 0
        select (requirement.Id, missing, requirement.Currency is { } currency ? GetExchangeCost(_hardCurrency!, currency, missing) : double.NaN);

    /// <summary>
    /// The rate turns the required currency into hard currency, and the result is rounded up so
    /// that a fraction is never given away: 25 missing at a rate of 0.3 makes 7.5 and costs 8. Each
    /// resource is rounded by itself, before CanExchange adds them up.
    /// </summary>
    protected virtual double GetExchangeCost(ICurrency hardCurrency, ICurrency requiredCurrency, double requiredAmount) =>
        Math.Ceiling(GetExchangeRateMultiplier(requiredCurrency)!.GetRate(requiredCurrency, hardCurrency) * requiredAmount);

    /// <summary>
    /// Cards have a rate of their own; any other currency is priced with the soft currency rate.
    /// </summary>
    protected virtual IExchangeRateMultiplier? GetExchangeRateMultiplier(ICurrency currency) =>
        currency is IUpgradeableCurrency ? _upgradeableCurrencyRateMutiplier : _softCurrencyRateMutiplier;
}
