/*
 * Finds currencies by id or tag, and reads or changes amounts by id, so callers need not hold an
 * ICurrency.
 */
namespace Vantor.Framework;

public interface ICurrencyService : IService
{
    /// <summary>
    /// Null may go in as the id and may come out, so test the result before use.
    /// </summary>
    ICurrency? GetCurrency(string? id);
    T? GetCurrency<T>(string? id) where T : class, ICurrency;
    ICurrency[] GetAllCurrencies();
    T[] GetAllCurrencies<T>() where T : class, ICurrency;
    ICurrency[] GetCurrenciesWithTag(string tagId);
    ICurrency[] GetCurrenciesWithAllTags(string[] tagIds);
    ICurrency[] GetCurrenciesWithAnyTag(string[] tagIds);
    /// <summary>0 when no currency has that id.</summary>
    double GetCurrencyAmount(string? id);
    /// <summary>
    /// Carries setAvailable along with id and amount; the overload below has no parameter for it.
    /// </summary>
    void AddCurrencyAmount(CurrencyAmount amount, AnalyticsContext? context);
    void AddCurrencyAmount(string? id, double amount, AnalyticsContext? context);
    void RemoveCurrencyAmount(CurrencyAmount amount, AnalyticsContext? context);
    void RemoveCurrencyAmount(string? id, double amount, AnalyticsContext? context);
    void SetCurrencyAmount(string? id, double amount, AnalyticsContext? context);
    bool HasCurrencyAmount(string? id, double amount);
}
