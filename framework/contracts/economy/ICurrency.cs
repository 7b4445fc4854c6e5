/*
 * Joins the fixed data of a currency, its saved amount and the live object that changes that
 * amount.
 */
namespace Vantor.Framework;

public interface ICurrency : IExchangeable, IUnlockable, ITaggedEntity, IPayoutEntity
{
    ICurrencyData currencyData { get; }
    ICurrencySavedData currencySavedData { get; }
    IRarityData? rarityData { get; }
    double Get();
    void Add(double amount, AnalyticsContext? context);
    /// <summary>Does not test the balance: ask <see cref="ICurrencyService.HasCurrencyAmount"/> first.</summary>
    void Remove(double amount, AnalyticsContext? context);
    void Set(double amount, AnalyticsContext? context);
}

public interface ICurrencyData : IPayoutEntityData, ITaggedEntityData, ISavedDataProvider
{
    string rarityId { get; }
    double customExchangeValue { get; }
}

public interface ICurrencySavedData : IUnlockableSavedData
{
    double amount { get; }
    /// <summary>
    /// Takes no analytics context, unlike the changes made through ICurrency.
    /// </summary>
    void SetAmount(double amount);
}

/// <summary>
/// Covariant: an asset of a more special data class also serves where ICurrencyData is asked for.
/// </summary>
public interface ICurrencyDataAsset<out T> : IGuidReferenceableAsset<T> where T : ICurrencyData
{
}
