/*
 * The entry point for finding currencies and changing their amounts by id. Currencies are loaded
 * and unloaded as static data comes and goes. Lookups go to the entity resolver, or to the tag
 * service when tags are asked for, and changes are passed on to the currency found, which saves
 * and announces them.
 */
namespace Vantor.Implementation;

public class CurrencyService : EntityKeeper, ICurrencyService
{
    ITagService _tagService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _tagService = resolver.Resolve<ITagService>();
    }

    public override void Cleanup()
    {
        _tagService = null!;
        base.Cleanup();
    }

    /// <summary>
    /// Only the ids of currency definitions are taken from the action, so other static data loads
    /// nothing here.
    /// </summary>
    protected override void OnStaticDataAdded(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<ICurrency, ICurrencyData>(action.GetIds<ICurrencyData>());

    protected override void OnStaticDataRemoved(StaticDataRemovedAction action) => Unload<ICurrency>(action.GetIds<ICurrencyData>());

    public virtual ICurrency? GetCurrency(string? id) => GetCurrency<ICurrency>(id);
    /// <summary>
    /// Null when no currency of type T is found, so callers must test the result.
    /// </summary>
    public virtual T? GetCurrency<T>(string? id) where T : class, ICurrency => _entityResolver.Resolve<T>(id);
    public virtual ICurrency[] GetAllCurrencies() => GetAllCurrencies<ICurrency>();
    public virtual T[] GetAllCurrencies<T>() where T : class, ICurrency => _entityResolver.ResolveAll<T>();

    /// <summary>
    /// Tests the flag at the time of the call; a later change needs a new query.
    /// </summary>
    public virtual ICurrency[] GetAllCurrenciesWithAvailability(bool availability) =>
        _entityResolver.ResolveAll<ICurrency>(currency => currency.available == availability);

    public virtual ICurrency[] GetCurrenciesWithTag(string tagId) => _tagService.GetTaggedEntitiesWithTag<ICurrency>(tagId);
    /// <summary>
    /// A currency must carry all the tags here, while one of them is enough for
    /// GetCurrenciesWithAnyTag.
    /// </summary>
    public virtual ICurrency[] GetCurrenciesWithAllTags(string[] tagIds) => _tagService.GetTaggedEntitiesWithAllTags<ICurrency>(tagIds);
    public virtual ICurrency[] GetCurrenciesWithAnyTag(string[] tagIds) => _tagService.GetTaggedEntitiesWithAnyTags<ICurrency>(tagIds);

    // An outing knows prize cards whose price is paid in the main game only: to ask is no fault.
    public virtual double GetCurrencyAmount(string? id) => id is not null && _entityResolver.CanResolve<ICurrency>(id) ? GetCurrency(id)!.Get() : 0;

    public virtual void AddCurrencyAmount(CurrencyAmount amount, AnalyticsContext? context) =>
        AddCurrencyAmount(amount.currencyId, amount.currencyAmount, context);

    /// <summary>
    /// With no currency found, nothing is added and no action is sent; the caller is not told.
    /// Removing and setting behave the same way.
    /// </summary>
    public virtual void AddCurrencyAmount(string? id, double amount, AnalyticsContext? context) => GetCurrency(id)?.Add(amount, context);

    public virtual void RemoveCurrencyAmount(CurrencyAmount amount, AnalyticsContext? context) =>
        RemoveCurrencyAmount(amount.currencyId, amount.currencyAmount, context);

    /// <summary>
    /// Does not look at the balance; use HasCurrencyAmount first.
    /// </summary>
    public virtual void RemoveCurrencyAmount(string? id, double amount, AnalyticsContext? context) => GetCurrency(id)?.Remove(amount, context);

    public virtual void SetCurrencyAmount(CurrencyAmount amount, AnalyticsContext? context) =>
        SetCurrencyAmount(amount.currencyId, amount.currencyAmount, context);

    public virtual void SetCurrencyAmount(string? id, double amount, AnalyticsContext? context) => GetCurrency(id)?.Set(amount, context);

    public virtual bool HasCurrencyAmount(string? id, double amount)
    {
        // An unknown currency counts as a balance of 0, so asking for 5 of it gives false and
        // asking for 0 gives true. NaN fails the first test and is reported like a negative
        // amount.
        if (amount >= 0) return amount <= GetCurrencyAmount(id);
        VantorLog.LogException(new ArgumentException(
            $"Negative value of {amount} passed to CurrencyService.HasCurrencyAmount. Amount must be a positive value."));
        return false;
    }
}
