namespace Vantor.Framework;

/// <summary>An offer to exchange an amount of one currency for another; tags tell which currencies may take part.</summary>
public interface ITrade : IEntity, IInjectable
{
    ITagData[] inputCurrencyTagDatas { get; }
    ITagData[] outputCurrencyTagDatas { get; }
    CurrencyAmount inputCurrencyAmount { get; }
    CurrencyAmount outputCurrencyAmount { get; }
    void SetInputCurrencyAmount(CurrencyAmount currencyAmount);
    void SetOutputCurrencyAmount(CurrencyAmount currencyAmount);
    /// <summary>Picks a pair of currencies and prices it; false when no pair is possible now.</summary>
    bool CalculateCurrencyAmounts(int randomSeed);
    bool MakeTrade();
    void DeclineTrade();
    bool IsValid();
    bool HasEligibleTradeCombos();
}

public interface ITradeData : IEntityData, IStaticData
{
    string[] inputCurrencyTagIds { get; }
    string[] outputCurrencyTagIds { get; }
    string exchangeRateMultiplierId { get; }
    double inputAmount { get; }
}

public interface ITradeService : IService, IInjectable
{
    ITrade? GetRandomValidTradeFromTrades(ITrade[] tradePool);
    ITrade? GetTrade(string instanceId);
    bool HasRandomValidTradeFromTrades(ITrade[] tradePool);
}
