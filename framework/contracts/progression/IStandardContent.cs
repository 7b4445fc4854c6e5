/*
 * Describes a full campaign content through three parts: an authored record with ids and
 * durations, a saved record with the state of the trade and refresh times, and a features object
 * with the live collectors, boosts, multipliers and trades. The content interface itself mostly
 * passes reads on to these parts. Callers can therefore ask the content for its current trade or
 * ad boost without knowing which part holds it.
 */
namespace Vantor.Framework;

/// <summary>A content with the features of a full campaign: collectors, trades, timer trunk, ad boost.</summary>
public interface IStandardContent : IContent
{
    IStandardContentData standardContentData { get; }
    IStandardContentSavedData standardContentSavedData { get; }
    IStandardContentFeatures standardContentFeatures { get; }
    /// <summary>
    /// Default members like this one need no code in the implementing class, but are reachable only
    /// through the interface type. They read standardContentFeatures on each call, so that object
    /// has to exist first.
    /// </summary>
    ITimedBoost? videoAdBoost => standardContentFeatures.videoAdBoost;
    IExchangeRateMultiplier? softCurrencyMissingResourcesMultiplier => standardContentFeatures.softCurrencyMissingResourcesMultiplier;
    IExchangeRateMultiplier? upgradeableCurrencyMissingResourcesMultiplier => standardContentFeatures.upgradeableCurrencyMissingResourcesMultiplier;
    /// <summary>The trade on offer, if any.</summary>
    ITrade? activeTrade => standardContentFeatures.activeTrade;
    /// <summary>Milliseconds.</summary>
    long tradeCooldownDuration => standardContentData.tradeCooldownDuration;
    float tradeTimerProgression => standardContentFeatures.tradeTimerProgression;
}

public interface IStandardContentData : IContentData
{
    string[] collectorEntityIds { get; }
    string softCurrencyMissingResourcesMultiplierId { get; }
    string upgradeableCurrencyMissingResourcesMultiplierId { get; }
    string timerTrunkId { get; }
    string[] tradeDataIds { get; }
    /// <summary>Milliseconds.</summary>
    long tradeCooldownDuration { get; }
    string videoAdBoostId { get; }
}

public interface IStandardContentSavedData : IContentSavedData
{
    string activeTradeId { get; }
    /// <summary>
    /// The authored trade names only tags and an input amount, so the concrete currencies and
    /// amounts of the offer are kept here beside its id.
    /// </summary>
    CurrencyAmount tradeInputCurrencyAmount { get; }
    CurrencyAmount tradeOutputCurrencyAmount { get; }
    long lastActiveTradeDeactivationTime { get; }
    long lastCardRefreshTime { get; }
    void SetStoreRefreshTime(long lastRefreshTime);
    void Activate(ITrade trade);
    void Deactivate(long endTime);
}

public interface IStandardContentFeatures
{
    ICollectorEntity[] collectorEntities { get; }
    /// <summary>The timer trunk.</summary>
    ITimedReward? timedReward { get; }
    ITimedBoost? videoAdBoost { get; }
    IExchangeRateMultiplier? softCurrencyMissingResourcesMultiplier { get; }
    IExchangeRateMultiplier? upgradeableCurrencyMissingResourcesMultiplier { get; }
    ITrade[] trades { get; }
    ITrade? activeTrade { get; }
    float tradeTimerProgression { get; }
    void RefreshTrade();
    void Initialize();
    void Cleanup(IEntityLoaderService entityLoaderService);
}
