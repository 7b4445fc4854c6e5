/*
 * Defines a trade: the tags that select the two currencies, the rate multiplier to load and the
 * fixed amount given. Trade reads these values and works out the output amount from them at each
 * draw; CreateEntity links an instance to this definition through its id.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class TradeData : ITradeData
{
    [Data, ReadOnly] string _id = "";
    /// <summary>A currency must carry all of them to be given, or to be received.</summary>
    [Data, GuidReference(typeof(ITagData))] string[] _inputCurrencyTagIds = [];
    [Data, GuidReference(typeof(ITagData))] string[] _outputCurrencyTagIds = [];
    [Data, GuidReference(typeof(IExchangeRateMultiplierData))] string _exchangeRateMultiplierId = "";
    /// <summary>
    /// Must be zero or more, as Trade rejects a negative amount and then finds no eligible pair.
    /// </summary>
    [Data] double _inputAmount;

    public TradeData()
    {
    }

    public TradeData(string id, string[] inputCurrencyTagIds, string[] outputCurrencyTagIds, string exchangeRateMultiplierId, double inputAmount)
    {
        _id = id;
        _inputCurrencyTagIds = inputCurrencyTagIds;
        _outputCurrencyTagIds = outputCurrencyTagIds;
        _exchangeRateMultiplierId = exchangeRateMultiplierId;
        _inputAmount = inputAmount;
    }

    public string id => _id;
    public string[] inputCurrencyTagIds => _inputCurrencyTagIds;
    public string[] outputCurrencyTagIds => _outputCurrencyTagIds;
    public string exchangeRateMultiplierId => _exchangeRateMultiplierId;
    public double inputAmount => _inputAmount;

    public IEntity CreateEntity(string instanceId) => new Trade(instanceId, _id);
}

[GuidReferenceable(typeof(ITradeData))]
public class TradeDataAsset : StaticDataAsset<TradeData>;
