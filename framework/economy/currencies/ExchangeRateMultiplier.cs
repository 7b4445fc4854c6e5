/*
 * Turns the exchange values of two items into a trading rate, scaled by a multiplier from static
 * data. The data class creates the entity with its id, and the entity resolves the data by that id
 * in Inject, which must run before GetRate.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class ExchangeRateMultiplierData : IExchangeRateMultiplierData
{
    [Data, ReadOnly] string _id = "";
    [Data] double _multiplier;

    public ExchangeRateMultiplierData() { }

    public ExchangeRateMultiplierData(string id, double multiplier)
    {
        _id = id;
        _multiplier = multiplier;
    }

    public virtual string id => _id;
    public virtual double multiplier => _multiplier;

    public virtual IEntity CreateEntity(string instanceId) => new ExchangeRateMultiplier(instanceId, id);
}

[GuidReferenceable(typeof(IExchangeRateMultiplierData))]
public class ExchangeRateMultiplierDataAsset : StaticDataAsset<ExchangeRateMultiplierData>;

public class ExchangeRateMultiplier(string instanceId, string staticDataId) : IExchangeRateMultiplier, IInjectable
{
    IExchangeRateMultiplierData _exchangeRateMultiplierData;

    public virtual string instanceId { get; } = instanceId;
    public virtual string staticDataId { get; } = staticDataId;
    public virtual IExchangeRateMultiplierData exchangeRateMultiplierData => _exchangeRateMultiplierData;

    public virtual void Inject(IResolver resolver) => _exchangeRateMultiplierData = resolver.Resolve<IExchangeRateMultiplierData>(staticDataId)!;
    public virtual void Initialize() { }
    public virtual void Cleanup(IEntityLoaderService entityLoaderService) => _exchangeRateMultiplierData = null!;

    /// <summary>
    /// Tells how much output one unit of input is worth. Inputs valued at 10 and outputs at 4 with
    /// a multiplier of 0.5 give 10 / 4 * 0.5 = 1.25.
    /// </summary>
    public virtual double GetRate(IExchangeable inputExchangeable, IExchangeable outputExchangeable) =>
        GetRate(inputExchangeable.GetExchangeValue(), outputExchangeable.GetExchangeValue());

    protected virtual double GetRate(double inputExchangeValue, double outputExchangeValue)
    {
        // Only exactly 0 is turned away, since dividing by it would give infinity or NaN.
        if (outputExchangeValue != 0) return inputExchangeValue / outputExchangeValue * _exchangeRateMultiplierData.multiplier;
        VantorLog.LogException(new ArgumentException("Invalid output currency exchange value of 0 passed to ExchangeRate.GetRate"));
        // The error is logged and not thrown, so a caller goes on with a rate of 0 and the trade
        // yields nothing.
        return 0;
    }
}
