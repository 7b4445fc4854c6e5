/*
 * Finds the costumes of characters and the picture data of the one worn. Inject supplies the
 * services, then Initialize reads the feature's configuration and listens for obtained currencies
 * until Cleanup. The lookups by character go through GetAllCostumes, so while CanShowCostumes is
 * false they find no costume and the character's own look is used.
 */
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class CostumeService : ICostumeService, IInjectable
{
    CostumesFeatureConfiguration? featureConfiguration;
    IActionService actionService;
    ActionListeners? listeners;
    IEntityResolver entityResolver;

    /// <summary>
    /// False before Initialize as well, since the configuration is still null then.
    /// </summary>
    public bool CanShowCostumes => !EventManager.IsInEvent && featureConfiguration?.FeatureIsActive == true;

    public void Inject(IResolver resolver)
    {
        actionService = resolver.Resolve<IActionService>();
        entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        featureConfiguration = ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<CostumesFeatureConfiguration>();
        listeners = new ActionListeners(actionService).On<CurrencyObtainedAction>(OnCostumeObtained);
    }

    public void Cleanup() => listeners?.Stop();

    public ICostumeUpgradeableCurrency[] GetAllCostumes() => CanShowCostumes ? entityResolver.ResolveAll<ICostumeUpgradeableCurrency>() : [];

    public List<ICostumeUpgradeableCurrency> GetCostumeCurrenciesForCharacter(string characterId) =>
        [.. GetAllCostumes().Where(costume => costume.associatedCharacterId == characterId)];

    /// <summary>
    /// The character's own id stands for its own look when no costume is active.
    /// </summary>
    public string GetCurrentCostumeIDForCharacter(string characterId) =>
        GetCostumeCurrenciesForCharacter(characterId).Find(costume => costume.IsActiveCostume)?.instanceId ?? characterId;

    /// <summary>
    /// A costume without UI data falls back to the character's own data; the result is null only if
    /// that is missing too.
    /// </summary>
    public UpgradeableCurrencyUIData? GetCostumeCurrencyUIData(string characterId, bool useEventContext = true) =>
        UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(GetCurrentCostumeIDForCharacter(characterId), useEventContext)
        ?? UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(characterId, useEventContext);

    /// <summary>
    /// Unlike the lookups by character, this one ignores CanShowCostumes.
    /// </summary>
    public ICostumeUpgradeableCurrency? GetCostumedWithId(string id) =>
        entityResolver.CanResolve<ICostumeUpgradeableCurrency>(id) ? entityResolver.Resolve<ICostumeUpgradeableCurrency>(id) : null;

    void OnCostumeObtained(CurrencyObtainedAction action)
    {
        if (action is { obtained: true, currency: ICostumeUpgradeableCurrency }) QvPlayerPrefs.SetBool(Utils.Constants.NEW_CHARACTER_OBTAINED, true);
    }
}
