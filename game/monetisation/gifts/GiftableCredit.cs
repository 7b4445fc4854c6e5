namespace Nerith;

/// <summary>A gift that waits to be taken.</summary>
public class GiftableCredit(GiftableCreditData data)
{
    public GiftableCreditData Data => data;

    /// <summary>False after the player has left the content that one of the gift's currencies belongs to.</summary>
    public bool CanBeGranted(IEntityResolver entityResolver) => data.GiftableCurrencies.TrueForAll(gift => entityResolver.CanResolve<ICurrency>(gift.currencyId!));

    public void ApplyGiftableCurrenciesToPlayer(IEntityResolver entityResolver, ICurrencyService currencyService)
    {
        foreach (var gift in data.GiftableCurrencies)
        {
            var currency = entityResolver.Resolve<ICurrency>(gift.currencyId)!;
            if (gift.setAvailable && !currency.available) currency.SetAvailability(true);
            if (!currency.obtained) currency.SetObtained(true);
            currencyService.AddCurrencyAmount(gift, null);
        }
    }

    public void CleanUp() => data.Cleanup();
}
