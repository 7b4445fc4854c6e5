/*
 * Binds a card to its view and turns game actions into refreshes of that view. FindEntities starts
 * listening, looks up the stage and the exchange data, and names the object. The action handlers
 * and FillView only set updateUINextFrame; HandleLateFrame reads it and calls UpdateUIOnce, which
 * runs UpdateStatus and UpdateUpgradeStatus. Subclasses draw by overriding the Apply and Update
 * hooks, many of which are empty here. CompareTo gives panels their default order.
 */
using Engine.Controls;
using Vantor.Implementation;
using Vantor.Logging;

namespace Nerith;

/// <summary>Base of the views that show a card. However much happens in a frame, the view is refreshed once.</summary>
public abstract partial class NerithUpgradeableCurrencyViewBase<T> : NerithModifierEntityView<T>
    where T : class, IEntity, IModifier, IUpgradeableCurrency
{
    protected IUserSavedData _userSavedData;
    /// <summary>The first stage of this content that brings the card, and its number from 1; null and 0 when none does.</summary>
    protected string? _availableStageId;
    protected int _availableStageNumber;
    protected string _viewNameTranslated = "";
    string? cachedObjectName;
    bool updateUINextFrame;

    /// <summary>
    /// Stored levels count from 0 and shown ones from 1, so a stored 4 reads as 5; DisplayMaxLevel
    /// does the same.
    /// </summary>
    public virtual int DisplayCurrentLevel => Entity.level + 1;
    public virtual int DisplayMaxLevel => Entity.maxLevel + 1;
    public virtual double AmountOwned => Entity.currencySavedData.amount;
    public virtual string DisplayAmountOwned => NumberFormatter.FormatDouble(AmountOwned, roundDown: true);
    public virtual bool IsUpgradeable => Entity.obtained && !Entity.isMaxLevel;
    /// <summary>
    /// Read afresh for the present level at each access. A level without upgrade data gives an
    /// empty array, so callers can loop without a null test.
    /// </summary>
    protected virtual IUpgradeRequirement[] GetUpgradeRequirements => Entity.GetLevelUpgradeData(Entity.level)?.upgradeRequirements ?? [];

    protected override void OnInject(IResolver resolver)
    {
        // A clone has the name that its original was given for its own card.
        cachedObjectName ??= Name.Split('_')[0];
        base.OnInject(resolver);
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override void FindEntities()
    {
        // The base class fills the modifier arrays from the entity, so an override further down
        // must keep this call.
        base.FindEntities();
        if (_actionService is not null)
        {
            // The last three registrations pass Entity along, and their handlers test nothing. The
            // first two do not, so OnCurrencyChanged and OnCostumeChanged decide for themselves
            // which actions matter.
            EntityListeners
                .On<CurrencyChangedAction>(OnCurrencyChanged)
                .On<SetCostumeChangedAction>(OnCostumeChanged)
                .On<UpgradeCurrencyStateAction>(OnUpgradeCurrency, Entity)
                .On<CurrencyAvailableAction>(OnCurrencyAvailable, Entity)
                .On<CurrencyObtainedAction>(OnCurrencyObtained, Entity);
        }
        var content = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)!;
        _availableStageId = CalculateAvailableStageId(content);
        if (content is IStandardContent standard) FindExchangeData(standard);
        NameAfterCard();
    }

    /// <summary>
    /// Builds the name from the part kept at injection and the translated card name: an object
    /// called Card_Old becomes Card_New, not Card_Old_New, when the view is bound to another card.
    /// </summary>
    protected void NameAfterCard()
    {
        _viewNameTranslated = DisplayRelatedCurrencyName();
        Name = $"{cachedObjectName}_{_viewNameTranslated}";
    }

    protected override void CleanupEntities()
    {
        // A refresh still waiting would run after Cleanup has set _entity to null, and
        // UpdateStatus would throw on Entity.
        updateUINextFrame = false;
        ForgetExchangeData();
        _availableStageId = null;
        base.CleanupEntities();
    }

    /// <summary>
    /// The first drawing takes the same path as later ones: _entity is already set here, so the
    /// flag is raised and the next HandleLateFrame fills the controls.
    /// </summary>
    protected override void FillView() => EnableUIUpdateNextFrame();

    /// <summary>
    /// Returns the stage's id and also sets _availableStageNumber, so an override has to set both.
    /// </summary>
    protected virtual string? CalculateAvailableStageId(IContent content)
    {
        var stageIds = content.contentData.stageIds;
        // FindIndex gives -1 for no match, which the added 1 turns into 0; a match at index 2
        // gives number 3 and the id stageIds[2]. When several stages list the card, the first
        // wins, and a stage whose data resolves to null counts as not listing it.
        _availableStageNumber = 1 + Array.FindIndex(stageIds,
            id => _dataResolver.Resolve<IStageData>(id)?.availableCurrencyIds.Contains(Entity.staticDataId) == true);
        if (_availableStageNumber > 0) return stageIds[_availableStageNumber - 1];
        VantorLog.Log($"<b>IUpgradeableCurrency</b> with id <b>{Entity.staticDataId}</b> will never be made Available by any IStage or IContent");
        return null;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // The game currency changes all the time, and no card costs it.
        if (action.currency.instanceId != NerithIdManager.GameCurrencyId) EnableUIUpdateNextFrame();
    }

    protected virtual void OnCostumeChanged(SetCostumeChangedAction action)
    {
        if (action.AssociatedCharacterId == Entity.instanceId) EnableUIUpdateNextFrame();
    }

    protected virtual void OnUpgradeCurrency(UpgradeCurrencyStateAction action) => EnableUIUpdateNextFrame();
    protected virtual void OnCurrencyAvailable(CurrencyAvailableAction action) => EnableUIUpdateNextFrame();
    protected virtual void OnCurrencyObtained(CurrencyObtainedAction action) => EnableUIUpdateNextFrame();

    /// <summary>
    /// On an unbound view this clears the flag, so calls before binding or after cleanup are
    /// harmless.
    /// </summary>
    public void EnableUIUpdateNextFrame() => updateUINextFrame = _entity is not null;

    /// <summary>Late, so that a panel which opens in this frame is never drawn with what its cards showed before.</summary>
    protected override void HandleLateFrame()
    {
        if (!updateUINextFrame) return;
        // Lowered before the refresh, so a request made during UpdateUIOnce is kept for the next
        // late frame.
        updateUINextFrame = false;
        UpdateUIOnce();
    }

    protected virtual void UpdateUIOnce()
    {
        UpdateStatus();
        UpdateUpgradeStatus();
    }

    /// <summary>
    /// Maximum level is tested first and hides the other two states. The default hooks reduce the
    /// five cases to two: at maximum level or obtained leads to ApplyAvailableAndObtainedStatus,
    /// the rest to ApplyNotAvailableAndNotObtainedStatus. A subclass that overrides just these two
    /// therefore covers every case.
    /// </summary>
    protected virtual void UpdateStatus()
    {
        if (Entity.isMaxLevel) ApplyMaxLevelStatus();
        else if (Entity.available && Entity.obtained) ApplyAvailableAndObtainedStatus();
        else if (Entity.available) ApplyAvailableAndNotObtainedStatus();
        else if (Entity.obtained) ApplyNotAvailableAndObtainedStatus();
        else ApplyNotAvailableAndNotObtainedStatus();
    }

    protected virtual void ApplyAvailableAndObtainedStatus() { }
    protected virtual void ApplyNotAvailableAndNotObtainedStatus() { }
    protected virtual void ApplyMaxLevelStatus() => ApplyAvailableAndObtainedStatus();
    protected virtual void ApplyNotAvailableAndObtainedStatus() => ApplyAvailableAndObtainedStatus();
    protected virtual void ApplyAvailableAndNotObtainedStatus() => ApplyNotAvailableAndNotObtainedStatus();
    protected virtual void UpdateUpgradeStatus() { }
    protected virtual void DisplayAvailablity() { }
    protected virtual void DisplayUpgradeableStatus() { }

    protected virtual void ApplyCurrencyCostText(Label text, bool roundDown) => text.Text = NumberFormatter.FormatDouble(AmountOwned, roundDown);
    protected virtual void ApplyLevelText(Label text) => text.Text = $"{Entity.level}";
    protected virtual void ApplyMaxLevelText(Label text) => text.Text = $"{Entity.maxLevel}";
    protected virtual void ApplyNameText(Label text, string entityId) => text.Text = QvTranslation.EntityIdToName(entityId);
    protected virtual void ApplyCurrencyNameText(Label text) => ApplyNameText(text, Entity.currencyData.id);
    protected virtual void ApplyRarityNameText(Label text) => ApplyNameText(text, Entity.currencyData.rarityId);
    public virtual string DisplayName() => QvTranslation.EntityIdToName(Entity.upgradeableId);
    public virtual string DisplayRelatedCurrencyName() => QvTranslation.EntityIdToName(Entity.currencyData.id);

    protected virtual void ApplyLevelProgressBar(LevelProgressBar bar, IUpgradeableCurrency currency)
    {
        // A card not yet obtained has no level progress, so the bar gets zeros and the cost in the
        // card's own currency, with fractions cut off by the cast, and its text is switched off.
        if (currency.obtained) bar.ShowProgressOf(currency);
        else bar.ConfigureProgressBar(0, 0, (int)currency.GetCostForUpgrade(currency.currencyData.id));
        bar.ShowLevelProgressText(currency.obtained);
    }

    /// <summary>
    /// This and HandleUpgradeButtonClick accept an unbound view, giving false or doing nothing; the
    /// handlers below read Entity, which then throws.
    /// </summary>
    public virtual bool CanUpgrade() => _entity?.CanUpgrade() == true;
    public virtual void HandleUpgradeButtonClick() => _entity?.Upgrade();
    public virtual void HandleCheckCanUpgradeButtonClicked() => ShowRequirementsPanel(Entity);
    public virtual void HandleShowEquipablesCollectionButtonClick() => ShowEquipablesCollectionPanel(Entity);
    public virtual void HandleShowEquipableDetailsButtonClick() => ShowEquipableDetailsPanel(Entity);
    protected virtual void ShowEntityDetailsPanel() { }
    protected virtual void ShowEquipablesCollectionPanel(IUpgradeableCurrency currency) { }
    protected virtual void ShowEquipableDetailsPanel(IUpgradeableCurrency currency) { }

    protected virtual void ShowRequirementsPanel(IUpgradeableCurrency currency)
    {
        // At maximum level there is no next upgrade whose requirements could be listed, so no
        // panel opens.
        if (!currency.isMaxLevel) PanelManager.Instance!.GetPanel<UpgradeRequirementsPanel>()?.Show(currency);
    }

    /// <summary>Cards that can be improved come first, then those that the player has, then those within reach; empty views last.</summary>
    public int CompareTo(NerithUpgradeableCurrencyViewBase<T>? other)
    {
        var (mine, theirs) = (_entity, other?._entity);
        // True sorts after false, so a view without an entity goes behind a bound one, and two
        // empty views are equal.
        if (mine is null || theirs is null) return (mine is null).CompareTo(theirs is null);
        // The sides are swapped because false sorts before true. If only mine can be upgraded,
        // false is compared with true, the result is negative and mine comes first. Later members
        // count only when the earlier ones are equal.
        var order = (theirs.CanUpgrade(), theirs.obtained, theirs.available).CompareTo((mine.CanUpgrade(), mine.obtained, mine.available));
        // Array.Sort does not keep the order of equal items, so the id settles ties and cards in
        // the same state don't change places between sorts.
        return order != 0 ? order : string.CompareOrdinal(mine.currencyData.id, theirs.currencyData.id);
    }
}
