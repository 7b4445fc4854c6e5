/*
 * Draws a pair of currencies, prices it and carries out or declines the exchange. Inject resolves
 * the services, tags and rate multiplier; CalculateCurrencyAmounts then has to succeed, or the two
 * amounts be set by hand, before MakeTrade has anything valid to exchange. Eligible pairs come
 * from the currencies that carry the tags and pass the input or output test, and are worked out
 * afresh on each call. The drawn amounts stay in the entity until they are replaced or Cleanup
 * clears them.
 */
namespace Vantor.Implementation;

/// <summary>Gives an amount of one currency for another. Which two is drawn anew for each offer, among those possible then.</summary>
public class Trade(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), ITrade
{
    ITradeData _tradeData;
    ITagData[] _inputCurrencyTagDatas = [];
    ITagData[] _outputCurrencyTagDatas = [];
    CurrencyAmount _inputCurrencyAmount;
    CurrencyAmount _outputCurrencyAmount;
    /// <summary>
    /// Null before Inject and after Cleanup; MakeTrade and DeclineTrade test for it.
    /// </summary>
    IActionService? _actionService;
    ICurrencyService _currencyService;
    IRandomService _randomService;
    ITagService _tagService;
    IExchangeRateMultiplier? _exchangeRateMultiplier;

    public virtual ITradeData tradeData => _tradeData;
    public virtual ITagData[] inputCurrencyTagDatas => _inputCurrencyTagDatas;
    public virtual ITagData[] outputCurrencyTagDatas => _outputCurrencyTagDatas;
    public virtual CurrencyAmount inputCurrencyAmount => _inputCurrencyAmount;
    public virtual CurrencyAmount outputCurrencyAmount => _outputCurrencyAmount;

    public override void Inject(IResolver resolver)
    {
        _tradeData = resolver.Resolve<ITradeData>(_staticDataId)!;
        _actionService = resolver.Resolve<IActionService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _randomService = resolver.Resolve<IRandomService>();
        _tagService = resolver.Resolve<ITagService>();
        _exchangeRateMultiplier = resolver.Resolve<IEntityLoaderService>()
            .LoadEntity<IExchangeRateMultiplier, IExchangeRateMultiplierData>(_tradeData.exchangeRateMultiplierId);
        _inputCurrencyTagDatas = resolver.ResolveAll<ITagData>(_tradeData.inputCurrencyTagIds)!;
        _outputCurrencyTagDatas = resolver.ResolveAll<ITagData>(_tradeData.outputCurrencyTagIds)!;
    }

    public override void Initialize()
    {
        if (_inputCurrencyTagDatas.Length == 0)
            VantorLog.LogException(new TradeException($"Invalid set of input currency tags specified for Trade Id<b>{instanceId}</b>"));
        if (_outputCurrencyTagDatas.Length == 0)
            VantorLog.LogException(new TradeException($"Invalid set of output currency tags specified for Trade Id<b>{instanceId}</b>"));
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _inputCurrencyTagDatas = _outputCurrencyTagDatas = [];
        _inputCurrencyAmount = _outputCurrencyAmount = default;
        if (_exchangeRateMultiplier != null)
            entityLoaderService.UnloadEntity(_exchangeRateMultiplier);
        _exchangeRateMultiplier = null;
        _actionService = null;
        _currencyService = null!;
        _randomService = null!;
        _tagService = null!;
        _tradeData = null!;
    }

    /// <summary>
    /// Returns false, leaving the earlier amounts as they were, when no pair is eligible or no
    /// multiplier was loaded. The seed picks the pair, while the input amount is fixed by the data.
    /// </summary>
    public virtual bool CalculateCurrencyAmounts(int randomSeed)
    {
        var combos = GetEligibleTradeCombos();
        if (combos.Count == 0 || _exchangeRateMultiplier == null)
            return false;
        var (input, output) = combos[_randomService.GetRandomInt(0, combos.Count, randomSeed)];
        // Rounded up to a whole number: an input of 10 at a rate of 0.25 gives 2.5, so 3 is
        // received.
        var price = Math.Ceiling(_tradeData.inputAmount * _exchangeRateMultiplier.GetRate(input, output));
        SetInputCurrencyAmount(new CurrencyAmount(input.staticDataId, _tradeData.inputAmount));
        SetOutputCurrencyAmount(new CurrencyAmount(output.staticDataId, price));
        return true;
    }

    public virtual void SetInputCurrencyAmount(CurrencyAmount currencyAmount) => Copy(currencyAmount, ref _inputCurrencyAmount);
    public virtual void SetOutputCurrencyAmount(CurrencyAmount currencyAmount) => Copy(currencyAmount, ref _outputCurrencyAmount);

    static void Copy(CurrencyAmount from, ref CurrencyAmount to)
    {
        // Copies field by field, so the trade keeps its own values and not the object the caller
        // passed.
        to.currencyId = from.currencyId;
        to.currencyAmount = from.currencyAmount;
    }

    /// <summary>
    /// MakeTrade checks this again at the moment of trading, since the input currency may have been
    /// spent after the draw. The output amount plays no part.
    /// </summary>
    public virtual bool IsValid() =>
        IsInputValid(_inputCurrencyAmount.currencyId, _inputCurrencyAmount.currencyAmount) && IsOutputValid(_outputCurrencyAmount.currencyId);

    public virtual bool HasEligibleTradeCombos() => GetEligibleTradeCombos().Count > 0;

    public virtual bool MakeTrade()
    {
        if (_actionService == null || !IsValid())
        {
            VantorLog.LogWarning("Invalid attempt to call MakeTrade() on Trade id " + instanceId);
            return false;
        }
        var exchange = _actionService.Get<MakeExchangeStateAction>();
        exchange.Initialize(_inputCurrencyAmount, _outputCurrencyAmount);
        // The exchange goes out before the acceptance, so listeners to the latter run after the
        // exchange was dispatched.
        _actionService.Dispatch(exchange);
        var accepted = _actionService.Get<TradeAcceptedAction>();
        accepted.trade = this;
        _actionService.Dispatch(accepted, this);
        return true;
    }

    public virtual void DeclineTrade()
    {
        if (_actionService == null)
        {
            VantorLog.LogError("action service is null, yet DeclineTrade function in Trade requires it.");
            return;
        }
        var declined = _actionService.Get<TradeDeclinedAction>();
        declined.trade = this;
        _actionService.Dispatch(declined);
    }

    /// <summary>
    /// Pairs each valid input with each valid output, leaving out a currency paired with itself:
    /// inputs A and B with outputs B and C give AB, AC and BC.
    /// </summary>
    List<(ICurrency Input, ICurrency Output)> GetEligibleTradeCombos()
    {
        List<(ICurrency, ICurrency)> combos = [];
        var inputs = GetValidInputCurrencies();
        var outputs = GetValidOutputCurrencies();
        foreach (var input in inputs)
        {
            foreach (var output in outputs)
            {
                if (input.instanceId != output.instanceId)
                    combos.Add((input, output));
            }
        }
        if (combos.Count == 0)
            VantorLog.Log($"No valid combination of input and output Currencies found for Trade Id <b>{instanceId}</b>.");
        return combos;
    }

    /// <summary>
    /// Tested against the configured amount, so a currency the player holds too little of is left
    /// out.
    /// </summary>
    public virtual ICurrency[] GetValidInputCurrencies() =>
        GetValidCurrencies(_inputCurrencyTagDatas, currency => IsInputValid(currency.instanceId, _tradeData.inputAmount), "input");

    public virtual ICurrency[] GetValidOutputCurrencies() =>
        GetValidCurrencies(_outputCurrencyTagDatas, currency => IsOutputValid(currency.instanceId), "output");

    /// <summary>
    /// The side argument serves the log text alone; finding nothing is logged and gives an empty
    /// array.
    /// </summary>
    ICurrency[] GetValidCurrencies(ITagData[] tags, Func<ICurrency, bool> isValid, string side)
    {
        var currencies = Array.FindAll(_tagService.GetTaggedEntitiesWithTags<ICurrency>(tags, true), currency => isValid(currency));
        if (currencies.Length == 0)
            VantorLog.Log($"No currently valid {side} Currencies found for Trade Id <b>{instanceId}</b>.");
        return currencies;
    }

    /// <summary>
    /// Zero passes the first test and a negative amount fails it. The order matters: the balance is
    /// asked for only after the currency is known to exist.
    /// </summary>
    protected virtual bool IsInputValid(string? currencyId, double amount) =>
        amount >= 0 && IsCurrencyAvailableAndObtained(currencyId) && _currencyService.HasCurrencyAmount(currencyId, amount);

    /// <summary>
    /// Receiving needs no balance, so only the currency's own state counts.
    /// </summary>
    protected virtual bool IsOutputValid(string? currencyId) => IsCurrencyAvailableAndObtained(currencyId);

    /// <summary>
    /// An unknown currency gives false too, as null does not match the pattern.
    /// </summary>
    protected virtual bool IsCurrencyAvailableAndObtained(string? currencyId) =>
        !string.IsNullOrEmpty(currencyId) && _currencyService.GetCurrency(currencyId) is { obtained: true, available: true };
}
