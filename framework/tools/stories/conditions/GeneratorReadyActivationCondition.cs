/*
 * Waits for a generator to become ready, with the meaning of ready left to subclasses. Subscribe
 * finds the generator by id and starts listening if it is not ready yet. From then on a change of
 * the price currency or an upgrade of a needed card leads to a new IsReady test, and a positive
 * answer fires the condition.
 */
namespace Vantor.Implementation;

/// <summary>
/// A generator comes within reach: its price is there, and the cards it needs. One that was within reach from the start
/// tells nothing.
/// </summary>
[Unused]
public abstract class GeneratorReadyActivationCondition<T>(string staticDataId) : BasePlotPointActivationCondition<T>(staticDataId)
    where T : BasePlotPointActivationConditionData
{
    protected IGeneratorEntity? _generatorEntity;
    protected IEntityResolver _entityResolver;
    /// <summary>The cards that the generator needs.</summary>
    string[] _requirementIds = [];

    protected abstract string? generatorId { get; }
    protected abstract string currencyId { get; }
    protected abstract UpgradeableCurrencyRequirement[] requirements { get; }
    protected abstract bool IsReady();

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public override void Subscribe()
    {
        // If several entities share the id, the last one is taken.
        _generatorEntity = _entityResolver.ResolveAll<IGeneratorEntity>().LastOrDefault(generator => generator.generatorData.id == generatorId);
        if (_generatorEntity == null)
            VantorLog.LogError("No IGeneratorEntity with IGeneratorData that has id: " + generatorId);
        else if (IsReady())
            VantorLog.Log($"<b>[PLOT POINT]: </b> {GetType().Name} with id {_plotPointActivationConditionData?.id} has been satisfied before Subscribe is called.");
        else
        {
            // Taken once here, so OnUpgradeCurrency filters by the requirements as they stood at
            // Subscribe.
            _requirementIds = Array.ConvertAll(requirements, requirement => requirement.upgradeableCurrencyId);
            Listen<CurrencyChangedAction>(OnCurrencyChanged);
            Listen<UpgradeCurrencyStateAction>(OnUpgradeCurrency);
        }
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // The cheap id test comes before IsReady. The listener stays until Unsubscribe, so further
        // changes can fire again while the generator is ready.
        if (_generatorEntity != null && action.currency.currencyData.id == currencyId && IsReady()) FireConditionMet();
    }

    protected virtual void OnUpgradeCurrency(UpgradeCurrencyStateAction action)
    {
        if (_generatorEntity != null && _requirementIds.Contains(action.upgradeableCurrency.currencyData.id) && IsReady()) FireConditionMet();
    }

    public override void Cleanup()
    {
        _generatorEntity = null;
        _requirementIds = [];
        _entityResolver = null!;
        base.Cleanup();
    }
}
