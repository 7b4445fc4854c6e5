namespace Vantor.Framework;

/// <summary>Tells the views of producers whether a changed balance concerns their keys.</summary>
public static class ProducerPurchases
{
    /// <summary>Whether the producer costs this currency or requires this card.</summary>
    public static bool IsNeededToBuy(this IBaseCollectorEntity producer, string currencyId) =>
        currencyId == producer.baseCollectorBalanceData.buyCurrencyId || Names(producer.baseCollectorBalanceData.upgradeableCurrencyBuyRequirements, currencyId);

    /// <summary>Whether what can be bought of the generator now costs this currency or requires this card.</summary>
    public static bool IsNeededNext(this IGeneratorEntity generator, string currencyId)
    {
        var balance = generator.generatorBalanceData;
        return generator.generatorStateType switch
        {
            "WaitToBuy" => generator.IsNeededToBuy(currencyId),
            "Produce" or "WaitToCollect" => currencyId == balance.generatorUnitCurrencyId || currencyId == balance.automateCurrencyId
                || Names(balance.upgradeableCurrencyAutomationRequirements, currencyId),
            "AutoCollect" => currencyId == balance.generatorUnitCurrencyId,
            _ => false,
        };
    }

    static bool Names(UpgradeableCurrencyRequirement[] requirements, string currencyId) =>
        Array.Exists(requirements, requirement => requirement.upgradeableCurrencyId == currencyId);
}
