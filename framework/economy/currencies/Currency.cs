/*
 * A live currency: it joins the static definition with the saved amount and flags, and announces
 * changes. Add, Remove and Set write the saved data first, then mark the currency as obtained, and
 * last dispatch a CurrencyChangedAction, so listeners read the new state. Availability and the
 * obtained flag have actions of their own, sent only when the value differs. Inject must run
 * first, because nearly every member reads what it resolves.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Anything the player has an amount of. It pays one of itself, so a producer can name it as what it pays.</summary>
public class Currency(string instanceId, string staticDataId) : ICurrency, IInjectable
{
    const int DEFAULT_PAYOUT_AMOUNT = 1;

    protected ICurrencyData _currencyData;
    protected ICurrencySavedData _currencySavedData;
    /// <summary>
    /// Entries can be null, so readers test each one.
    /// </summary>
    protected ITagData?[] _tagDatas;
    protected IRarityData? _rarityData;
    protected IActionService _actionService;
    protected IAnalyticsService _analyticsService;

    /// <summary>
    /// A subclass overrides this to change what CalculatePayouts gives.
    /// </summary>
    protected virtual int payoutAmount => DEFAULT_PAYOUT_AMOUNT;
    public virtual string instanceId { get; } = instanceId;
    public virtual string staticDataId { get; } = staticDataId;
    public virtual ICurrencyData currencyData => _currencyData;
    public virtual IPayoutEntityData payoutEntityData => _currencyData;
    public virtual ICurrencySavedData currencySavedData => _currencySavedData;
    public virtual IUnlockableSavedData unlockableSavedData => _currencySavedData;
    /// <summary>The rarity comes last.</summary>
    public virtual ITagData?[] tagDatas => _tagDatas;
    public virtual IRarityData? rarityData => _rarityData;
    public virtual bool obtained => _currencySavedData.obtained;
    public virtual bool available => _currencySavedData.available;

    public virtual void Inject(IResolver resolver)
    {
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        _currencyData = resolver.Resolve<ICurrencyData>(staticDataId)!;
        _currencySavedData = resolver.Resolve<ICurrencySavedData>(instanceId)!;
        _tagDatas = resolver.ResolveAll<ITagData>(_currencyData.tagIds);
        if (!string.IsNullOrEmpty(_currencyData.rarityId))
        {
            _rarityData = resolver.Resolve<IRarityData>(_currencyData.rarityId);
            // Builds a new array with the rarity as one more tag, so a search by tag finds it too:
            // two tags and a rarity give three entries.
            _tagDatas = [.. _tagDatas, _rarityData];
        }
        _actionService = resolver.Resolve<IActionService>();
    }

    public virtual void Initialize() { }

    public virtual void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _currencyData = null!;
        _currencySavedData = null!;
        _tagDatas = null!;
        _rarityData = null;
        _actionService = null!;
    }

    public virtual double Get() => _currencySavedData.amount;

    public virtual void Add(double amount, AnalyticsContext? context)
    {
        Log.Info($"EARNED ITEM {amount} {_currencyData.id}");
        var oldValue = Get();
        // SetAmount limits what is kept: a sum that overflows to infinity is stored as
        // double.MaxValue. The action still reports the requested amount as the difference, so
        // newValue minus oldValue can be smaller.
        _currencySavedData.SetAmount(oldValue + amount);
        SetObtained(true);
        SendCurrencyChangedAction(oldValue, Get(), amount, context);
    }

    /// <summary>
    /// Adds the negative amount, so the action carries a negative difference and the currency
    /// counts as obtained. There is no stop at 0: 5 minus 8 leaves -3, so callers test the balance
    /// first.
    /// </summary>
    public virtual void Remove(double amount, AnalyticsContext? context) => Add(-amount, context);

    public virtual void Set(double amount, AnalyticsContext? context)
    {
        var oldValue = Get();
        _currencySavedData.SetAmount(amount);
        SetObtained(true);
        // The difference is worked out from the old balance: setting 100 to 30 reports -70.
        SendCurrencyChangedAction(oldValue, Get(), amount - oldValue, context);
    }

    public virtual double GetExchangeValue()
    {
        var value = _currencyData.customExchangeValue;
        // A custom value above 0 wins, and otherwise the rarity's default is used: 0 with a rarity
        // worth 25 gives 25.
        if (value <= 0 && _rarityData != null) value = _rarityData.defaultExchangeValue;
        // Written as a negation so that NaN is reported too. The value is returned all the same,
        // so callers still have to cope with 0 or less.
        if (!(value > 0)) VantorLog.LogException(new CurrencyException(this, $"Exchange value must greater than 0, currently {value}"));
        return value;
    }

    protected virtual void SendCurrencyChangedAction(double oldValue, double newValue, double difference, AnalyticsContext? context)
    {
        var action = _actionService.Get<CurrencyChangedAction>();
        action.currency = this;
        action.context = context;
        action.oldValue = oldValue;
        action.newValue = newValue;
        // Limited separately, because the difference comes from the request and not from the saved
        // amounts.
        action.difference = Amounts.Storable(difference);
        _actionService.Dispatch(action, this);
    }

    public virtual void SetAvailability(bool isAvailable)
    {
        // An unchanged value causes neither a save nor an action.
        if (isAvailable == available) return;
        _currencySavedData.SetAvailability(isAvailable);
        var action = _actionService.Get<CurrencyAvailableAction>();
        action.available = isAvailable;
        action.currency = this;
        _actionService.Dispatch(action, this);
    }

    public virtual void SetObtained(bool isObtained)
    {
        // Also protects the date: the saved data stamps the current time at each call, so without
        // this test every Add would move it.
        if (isObtained == obtained) return;
        _currencySavedData.SetObtained(isObtained);
        var action = _actionService.Get<CurrencyObtainedAction>();
        action.obtained = isObtained;
        action.currency = this;
        _actionService.Dispatch(action, this);
    }

    public virtual CurrencyAmount[] CalculatePayouts() => [new(staticDataId, payoutAmount)];
}
