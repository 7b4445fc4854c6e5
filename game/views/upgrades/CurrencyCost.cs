namespace Nerith;

/// <summary>What the player has of one currency, and what a card's next level needs of it.</summary>
public readonly record struct CurrencyCost(double Value, double UpgradeCost)
{
    public bool CanUpgrade => Value >= UpgradeCost;

    public static CurrencyCost Of(IUpgradeableCurrency card, ICurrency? currency) =>
        new(currency?.Get() ?? 0, card.GetCostForUpgrade(currency?.staticDataId));

    public override string ToString() => $"{CardTexts.Number(Value)}/{CardTexts.Number(UpgradeCost)}";
}
