/*
 * Actions that change currencies: a trade, availability for several currencies or one unlockable,
 * and an upgrade. Each is filled by Initialize and does its work in Apply, through the currency
 * service, the unlockable or the saved data. None of them checks whether the player can pay; that
 * is up to the code that dispatches them.
 */
namespace Vantor.Implementation;

/// <summary>Pays one currency and receives another. The caller must have tested the balance.</summary>
public class MakeExchangeStateAction : ExchangeAction, IStateAction
{
    ICurrencyService _currencyService;

    public virtual void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();

    public virtual void Initialize(CurrencyAmount input, CurrencyAmount output)
    {
        inputAmount = input;
        outputAmount = output;
    }

    public virtual void Apply()
    {
        var context = new AnalyticsContext();
        // Seen from the player: what the trade puts out comes in, and what it takes as input goes
        // out.
        Describe(context.currencyInContext, outputAmount);
        Describe(context.currencyOutContext, inputAmount);
        // Payment first, so listeners see the balance fall before the gain. Both calls share one
        // context, so each change carries both sides of the trade.
        _currencyService.RemoveCurrencyAmount(inputAmount, context);
        _currencyService.AddCurrencyAmount(outputAmount, context);

        static void Describe(AnalyticsContext.Context side, CurrencyAmount amount)
        {
            side.Source = AnalyticsContext.SourceTrade;
            side.ItemType = amount.currencyId;
            side.ItemAmount = amount.currencyAmount;
        }
    }
}

public class SetAvailableCurrenciesStateAction : BaseAction, IStateAction
{
    ICurrencyService _currencyService;

    public virtual string[] currencyIds { get; private set; } = [];
    public virtual bool isAvailable { get; private set; }

    public virtual void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();

    public virtual void Initialize(string[] currencyIds, bool isAvailable)
    {
        this.currencyIds = currencyIds;
        this.isAvailable = isAvailable;
    }

    public virtual void Apply()
    {
        // Ids without a currency are skipped, and a currency that already has this availability
        // sends no action.
        foreach (var id in currencyIds) _currencyService.GetCurrency(id)?.SetAvailability(isAvailable);
    }

    public override void ResetAction()
    {
        // Drops the list, so that a reused action does not touch the currencies of its last use.
        currencyIds = [];
        isAvailable = false;
    }
}

public class ToggleAvailableStateAction : BaseAction, IStateAction
{
    public virtual IUnlockable unlockable { get; private set; }
    public virtual bool isAvailable { get; private set; }

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(IUnlockable unlockableItem, bool available)
    {
        unlockable = unlockableItem;
        isAvailable = available;
    }

    public virtual void Apply() => unlockable.SetAvailability(isAvailable);

    public override void ResetAction()
    {
        // Releases the unlockable; Apply needs a new Initialize after this.
        unlockable = null!;
        isAvailable = false;
    }
}

/// <summary>Pays everything that the current level asks for, and goes to the next.</summary>
public class UpgradeCurrencyStateAction : ModifierIndexChangedAction, IStateAction
{
    ICurrencyService _currencyService;

    public UpgradeCurrencyStateAction() => _typesToDispatchAs =
        [typeof(UpgradeCurrencyStateAction), typeof(ModifierIndexChangedAction), typeof(ModifierChangedAction), typeof(ModifierAction)];

    public virtual IUpgradeableCurrency upgradeableCurrency => (IUpgradeableCurrency)modifier;

    public virtual void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();

    public virtual void Initialize(IUpgradeableCurrency upgradeable)
    {
        modifier = upgradeable;
        // Read before Apply raises the level, so that the action still tells where it started:
        // from level 2 it holds 2 and 3.
        previousIndex = upgradeable.upgradeableCurrencySavedData.upgradeLevel;
        newIndex = previousIndex + 1;
    }

    public virtual void Apply()
    {
        // Must come first: the price is looked up by the saved level, and after Upgrade it would
        // be that of the following level.
        PayForUpgrade();
        Upgrade();
    }

    protected virtual void PayForUpgrade()
    {
        var context = GetUpgradeAnalyticsContext();
        var level = upgradeableCurrency.GetLevelUpgradeData(upgradeableCurrency.upgradeableCurrencySavedData.upgradeLevel);
        // A level without data costs nothing. Each requirement is taken as a separate removal, so
        // each sends its own change action, all with the same context.
        foreach (var requirement in level?.upgradeRequirements ?? [])
            _currencyService.RemoveCurrencyAmount(requirement.requirementId, requirement.requiredAmount, context);
    }

    protected virtual void Upgrade() => upgradeableCurrency.upgradeableCurrencySavedData.Upgrade();

    /// <summary>
    /// Called while the old level still stands, as the reported amount depends on it: going from
    /// saved level 0 to 1 is reported as 2. A currency tagged as both generator and character is
    /// described as a generator; one that is neither gets no source or item type here.
    /// </summary>
    protected AnalyticsContext GetUpgradeAnalyticsContext()
    {
        var context = new AnalyticsContext();
        var spent = context.currencyOutContext;
        if (upgradeableCurrency.IsGenerator())
        {
            spent.Source = AnalyticsContext.SourceRenovateBusiness;
            spent.ItemType = AnalyticsContext.ItemTypeBusiness;
        }
        else if (upgradeableCurrency.IsCharacter())
        {
            spent.Source = AnalyticsContext.SourceUpgradeCharacter;
            spent.ItemType = AnalyticsContext.ItemTypeCharacter;
        }
        spent.ItemName = upgradeableCurrency.staticDataId;
        // Levels are reported as screens show them: the one being reached, counted from 1.
        spent.ItemAmount = upgradeableCurrency.level + 2;
        return context;
    }
}
