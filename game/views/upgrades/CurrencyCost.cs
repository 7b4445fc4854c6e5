namespace Nerith;

/// <summary>The amount of a currency that the player has, and the amount that a card's next level needs.</summary>
public readonly record struct CurrencyCost(double Value, double UpgradeCost)
{
    public bool CanUpgrade => Value >= UpgradeCost;

    public static CurrencyCost Of(IUpgradeableCurrency card, ICurrency? currency) =>
        new(currency?.Get() ?? 0, card.GetCostForUpgrade(currency?.staticDataId));

    public override string ToString() => $"{CardTexts.Number(Value)}/{CardTexts.Number(UpgradeCost)}";
}
