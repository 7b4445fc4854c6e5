using Nerith.ConfigurationFeatureFlags;
using Vantor.Implementation;

namespace Nerith.Collectors;

/// <summary>Sets a pet to work with its first card, and spares the player the jobs for pets while none are shown.</summary>
public class CollectorService : ICollectorService, IInjectable
{
    IEntityResolver _entityResolver;
    IActionService _actionService;
    ActionListeners? listeners;

    /// <summary>Whether pets are shown in the content that is being played.</summary>
    public static bool CollectorsActive =>
        ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<CollectorsFeatureConfiguration>()?.ShouldShowCollectors() == true;
    /// <summary>The same for one service: a game without configurations decides it for itself.</summary>
    protected virtual bool HasPets => CollectorsActive;

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        listeners = new ActionListeners(_actionService)
            .On<CurrencyObtainedAction>(OnCurrencyObtained)
            .On<CurrencyChangedAction>(OnCurrencyChanged)
            .On<GoalActivatedAction>(OnGoalActivated);
        onInitialized?.Invoke(this);
    }

    public void Cleanup()
    {
        listeners?.Stop();
    }

    public ICollectorEntity? GetCollectorEntityForCurrency(string currencyId) => Array.Find(_entityResolver.ResolveAll<ICollectorEntity>(),
        collector => collector.collectorData.associatedUpgradeableCurrencyIds.FirstOrDefault() == currencyId);

    void OnCurrencyObtained(CurrencyObtainedAction action)
    {
        if (action.obtained) Unlock(action.currency);
    }

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        if (action.newValue > action.oldValue) Unlock(action.currency);
    }

    /// <summary>Nobody can collect from a pet that isn't there, and the chapter would never end.</summary>
    void OnGoalActivated(GoalActivatedAction action)
    {
        if (HasPets || action.goal is not CollectFromCollectorTypeGoal { canClaim: false } goal) return;
        var pass = _actionService.Get<SetGoalProgressStateAction>();
        pass.Initialize(goal, goal.goalSavedData.targetProgression);
        _actionService.Dispatch(pass, goal);
    }

    void Unlock(ICurrency currency)
    {
        if (currency is IUpgradeableCurrency && GetCollectorEntityForCurrency(currency.instanceId) is { } collector && !collector.IsBought())
            collector.Buy();
    }
}
