namespace Vantor.Framework;

/// <summary>An amount of one currency: every cost, payout and starting amount.</summary>
public struct CurrencyAmount(string? currencyId, double currencyAmount, bool setAvailable = false)
{
    [GuidReference(typeof(ICurrencyData))] public string? currencyId = currencyId;
    public double currencyAmount = currencyAmount;
    /// <summary>Granting the amount also makes the currency available.</summary>
    public bool setAvailable = setAvailable;

    public void Cleanup() => this = default;
}
