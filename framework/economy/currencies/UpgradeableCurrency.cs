/*
 * A currency with levels that also acts as a modifier, where the level picks the modifier data in
 * use. Upgrade tests the price with CanUpgrade and then dispatches an UpgradeCurrencyStateAction,
 * which pays and raises the saved level. Being obtained is what lets the modifier apply, so a
 * change of that flag is announced as a modifier toggle as well. Tags decide whether it counts as
 * a generator, character or collector.
 */
namespace Vantor.Implementation;

public class UpgradeableCurrency(string instanceId, string staticDataId) : Currency(instanceId, staticDataId), IUpgradeableCurrency
{
    protected IUpgradeableCurrencySavedData _upgradeableCurrencySavedData;
    protected IUpgradeableCurrencyData _upgradeableCurrencyData;
    protected ICurrencyService _currencyService;

    public virtual IUpgradeableCurrencySavedData upgradeableCurrencySavedData => _upgradeableCurrencySavedData;
    public virtual IUpgradeableSavedData upgradeableSavedData => _upgradeableCurrencySavedData;
    public virtual int level => _upgradeableCurrencySavedData.upgradeLevel;
    public virtual IUpgradeableCurrencyData upgradeableCurrencyData => _upgradeableCurrencyData;
    public virtual string upgradeableId => _upgradeableCurrencyData.id;
    /// <summary>
    /// Levels count from 0, so 4 entries give levels 0 to 3, and the price in the last entry is
    /// never asked by GetNextUpgradeRequirement. With no entries this is -1, and level 0 is already
    /// the last.
    /// </summary>
    public virtual int maxLevel => _upgradeableCurrencyData.upgradeLevelDatas.Length - 1;
    public virtual bool isMaxLevel => level >= maxLevel;

    public virtual bool canBeApplied => obtained;
    public virtual string modifierId => _upgradeableCurrencyData.id;
    public virtual int modifierDataIndex => level;
    public virtual IModifierDataCollection modifierDataCollection => _upgradeableCurrencyData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _upgradeableCurrencyData = resolver.Resolve<IUpgradeableCurrencyData>(staticDataId)!;
        // Resolved with the same instanceId as the base's saved data, here under the interface
        // that has the level.
        _upgradeableCurrencySavedData = resolver.Resolve<IUpgradeableCurrencySavedData>(instanceId)!;
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _currencyService = null!;
        _upgradeableCurrencyData = null!;
        _upgradeableCurrencySavedData = null!;
        base.Cleanup(entityLoaderService);
    }

    public virtual IUpgradeLevelData? GetLevelUpgradeData(int upgradeLevel) => _upgradeableCurrencyData.GetUpgradeDataForLevel(upgradeLevel);

    /// <summary>Null at the last level.</summary>
    public virtual IUpgradeRequirement[]? GetNextUpgradeRequirement() => isMaxLevel ? null : GetLevelUpgradeData(level)?.upgradeRequirements;

    /// <summary>The amount of one currency that the next level costs; -1 when it costs none of it.</summary>
    public virtual double GetUpgradeRequirement(string requirementId) =>
        GetNextUpgradeRequirement()?.FirstOrDefault(r => r.requirementId == requirementId)?.requiredAmount ?? -1;

    public virtual bool CanUpgrade()
    {
        try
        {
            // False at the last level, where the requirements are null. An empty list passes, so
            // such a level is free.
            return GetNextUpgradeRequirement() is { } requirements
                && requirements.All(r => r.CanUpgrade(_currencyService.GetCurrencyAmount(r.requirementId)));
        }
        catch (InvalidUpgradeRequirementException e)
        {
            VantorLog.LogException(e);
            // Bad price data blocks the upgrade instead of stopping the caller.
            return false;
        }
    }

    public virtual void Upgrade()
    {
        if (!CanUpgrade()) return;
        var action = _actionService.Get<UpgradeCurrencyStateAction>();
        // Takes down the current and the next level, so it must come before the dispatch.
        action.Initialize(this);
        _actionService.Dispatch(action, this);
    }

    public override void SetObtained(bool isObtained)
    {
        // Repeats the base's test, because the base returns without a sign and the toggle below
        // would be sent even with no change.
        if (isObtained == obtained) return;
        base.SetObtained(isObtained);

        var action = _actionService.Get<ModifierToggledAction>();
        action.modifier = this;
        // Read back after the base has saved it, so it matches canBeApplied.
        action.active = obtained;
        _actionService.Dispatch(action, this);

        // Reported on gaining a character only, not on losing one or for other currencies.
        if (isObtained && IsCharacter())
            _analyticsService.SendEvent(AnalyticsContext.EventNameUnlock, new()
            {
                ["source"] = "",
                ["subsource"] = "",
                ["itemType"] = AnalyticsContext.ItemTypeCharacter,
                ["itemName"] = staticDataId,
            });
    }

    /// <summary>
    /// Needs the exact tag id, unlike the tests below, for which an id that merely contains the
    /// word is enough.
    /// </summary>
    public bool IsGenerator() => tagDatas.Any(tag => tag?.id == ContentIds.GeneratorTag);
    public bool IsCharacter() => HasTagLike(ContentIds.CharacterTag);
    public bool IsCollector() => HasTagLike(ContentIds.CollectorTag);
    public bool IsPrizeCharacter() => HasTagLike(ContentIds.PrizeCharacterTag);

    /// <summary>
    /// Case matters, and null tags do not match. The rarity is among the tags, so its id is
    /// searched too.
    /// </summary>
    bool HasTagLike(string word) => tagDatas.Any(tag => tag?.id.Contains(word, StringComparison.Ordinal) == true);
}
