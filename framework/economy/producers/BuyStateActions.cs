/*
 * Carries out a purchase: takes the price, marks the producer as bought, sets the start of its
 * first cycle and unlocks its currencies. Initialize must name the producer before Apply runs, and
 * ResetAction forgets it afterwards. The collector version can make the first cycle ready at once,
 * and the generator version adds the first unit and records a unit target it reaches.
 */
namespace Vantor.Implementation;

/// <summary>Pays for a producer and starts it.</summary>
public abstract class BuyBaseCollectorStateAction : BaseAction, IStateAction
{
    IBaseCollectorEntity _baseCollectorEntity;
    ICurrencyService _currencyService;
    protected ITimerService _timerService;
    IEntityResolver _entityResolver;

    public virtual IBaseCollectorEntity baseCollectorEntity => _baseCollectorEntity;

    public virtual void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _timerService = resolver.Resolve<ITimerService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public virtual void Initialize(IBaseCollectorEntity baseCollectorEntity) => _baseCollectorEntity = baseCollectorEntity;

    /// <summary>
    /// Funds and requirements aren't tested here; BaseCollectorEntity.CanBuy answers that
    /// beforehand.
    /// </summary>
    public virtual void Apply()
    {
        PayForGenerator();
        _baseCollectorEntity.baseCollectorEntitySavedData.Buy();
        BeginProduction();
        SetAvailableAndObtainedAssociatedCurrencies();
    }

    protected virtual void PayForGenerator()
    {
        // The context labels the spending with its source and the static id, so instances of one
        // producer are reported together.
        var context = new AnalyticsContext();
        context.currencyOutContext.Source = AnalyticsContext.SourcePurchaseBusiness;
        context.currencyOutContext.SubSource = _baseCollectorEntity.staticDataId;
        _currencyService.RemoveCurrencyAmount(_baseCollectorEntity.baseCollectorBalanceData.buyCurrencyId, _baseCollectorEntity.costToBuy, context);
    }

    protected virtual void BeginProduction() => _baseCollectorEntity.baseCollectorEntitySavedData.BeginProduction(_timerService.gameTimestamp);

    protected virtual void SetAvailableAndObtainedAssociatedCurrencies()
    {
        // Ids that lead to no currency come back as null and are skipped. Obtained matters for
        // later purchases, since MeetsRequirements refuses a currency without it.
        foreach (var currency in _entityResolver.ResolveAll<IUpgradeableCurrency>(_baseCollectorEntity.baseCollectorData.associatedUpgradeableCurrencyIds))
        {
            currency?.SetAvailability(true);
            currency?.SetObtained(true);
        }
    }

    public override void ResetAction() => _baseCollectorEntity = null!;
}

public class BuyCollectorStateAction : BuyBaseCollectorStateAction
{
    /// <summary>
    /// Listed under both types, so that listeners to purchases in general are reached as well as
    /// those for collectors.
    /// </summary>
    public BuyCollectorStateAction() => _typesToDispatchAs = [typeof(BuyCollectorStateAction), typeof(BuyBaseCollectorStateAction)];

    public virtual ICollectorEntity collectorEntity => (ICollectorEntity)baseCollectorEntity;

    protected override void BeginProduction()
    {
        var now = _timerService.gameTimestamp;
        // Moving the start back by one duration makes the first cycle complete already: bought at
        // 100000 with a duration of 30000, it starts at 70000.
        collectorEntity.baseCollectorEntitySavedData.BeginProduction(
            collectorEntity.collectorBalanceData.canCollectOnBuy ? now - collectorEntity.duration : now);
    }
}

/// <summary>The purchase brings the first unit, which may already reach a unit target.</summary>
public class BuyGeneratorStateAction : BuyBaseCollectorStateAction
{
    public BuyGeneratorStateAction() => _typesToDispatchAs = [typeof(BuyGeneratorStateAction), typeof(BuyBaseCollectorStateAction)];

    public virtual IGeneratorEntity generatorEntity => (IGeneratorEntity)baseCollectorEntity;
    public virtual int startingUnitTargetIndex { get; private set; }
    public virtual int finalUnitTargetIndex { get; private set; }

    public override void Apply()
    {
        var savedData = generatorEntity.generatorEntitySavedData;
        // Read before anything changes, so that listeners can compare the index before and after
        // the purchase.
        startingUnitTargetIndex = savedData.generatorUnitTargetHit;
        base.Apply();
        savedData.IncrementGeneratorUnit(1);
        // Needs the new unit count, so it must follow the increment.
        finalUnitTargetIndex = generatorEntity.generatorUnitTargetSequence.GetGeneratorUnitTargetIndex(savedData.generatorUnit);
        // The saved index only rises here; an equal or lower result is not written.
        if (startingUnitTargetIndex < finalUnitTargetIndex) savedData.SetGeneratorUnitTargetHit(finalUnitTargetIndex);
    }

    public override void ResetAction()
    {
        base.ResetAction();
        startingUnitTargetIndex = finalUnitTargetIndex = 0;
    }
}
