/*
 * Looks up trades by id or by currency tags and picks one at random from a pool. The draw has each
 * trade in the pool compute its amounts first, and chooses among those that succeed. Inject must
 * run before the lookups, as they go through the resolver and tag service it stores.
 */
namespace Vantor.Implementation;

/// <summary>Finds trades, and draws the one to offer next.</summary>
public class TradeService : ITradeService
{
    IEntityResolver _entityResolver;
    IRandomService _randomService;
    ITagService _tagService;

    public virtual void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _randomService = resolver.Resolve<IRandomService>();
        _tagService = resolver.Resolve<ITagService>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);

    public virtual void Cleanup()
    {
        _entityResolver = null!;
        _randomService = null!;
        _tagService = null!;
    }

    public virtual ITrade? GetRandomValidTradeFromTrades(string[] tradePool) => GetRandomValidTradeFromTrades(GetTrades(tradePool));

    public virtual ITrade? GetRandomValidTradeFromTrades(ITrade[] tradePool)
    {
        _randomService.InitializeRandom(_randomService.GetRandomSeed());
        // Computing is also the validity test, so the trades that pass get new amounts, including
        // those not chosen.
        var valid = Array.FindAll(tradePool, trade => trade.CalculateCurrencyAmounts(_randomService.GetRandomInt()));
        return valid.Length == 0 ? null : valid[_randomService.GetRandomInt(0, valid.Length)];
    }

    public virtual ITrade[] GetTradesWithInputTag(string targetTagId) => GetTradesWithInputTags([targetTagId]);

    public virtual ITrade[] GetTradesWithInputTags(string[] targetTagIds) =>
        _entityResolver.ResolveAll<ITrade>(trade => _tagService.ContainsAllTags(trade.inputCurrencyTagDatas, targetTagIds));

    public virtual ITrade[] GetTradesWithOutputTag(string targetTagId) => GetTradesWithOutputTags([targetTagId]);

    public virtual ITrade[] GetTradesWithOutputTags(string[] targetTagIds) =>
        _entityResolver.ResolveAll<ITrade>(trade => _tagService.ContainsAllTags(trade.outputCurrencyTagDatas, targetTagIds));

    /// <summary>
    /// Both tag sets must match; Intersect also removes duplicates.
    /// </summary>
    public virtual ITrade[] GetTradesWithTags(string[] inputTargetTagIds, string[] outputTargetTagIds) =>
        [.. GetTradesWithInputTags(inputTargetTagIds).Intersect(GetTradesWithOutputTags(outputTargetTagIds))];

    public virtual ITrade? GetTrade(string instanceId) => _entityResolver.Resolve<ITrade>(instanceId);

    /// <summary>
    /// Ids without a trade are dropped, so three ids of which one is unknown give two trades.
    /// </summary>
    public virtual ITrade[] GetTrades(string[] instanceIds) => [.. instanceIds.Select(GetTrade).OfType<ITrade>()];

    /// <summary>
    /// Asks without drawing, so the amounts held by the trades stay as they are.
    /// </summary>
    public virtual bool HasRandomValidTradeFromTrades(ITrade[] tradePool) => Array.Exists(tradePool, trade => trade.HasEligibleTradeCombos());
}
