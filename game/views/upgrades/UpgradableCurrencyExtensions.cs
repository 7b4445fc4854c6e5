namespace Nerith;

/// <summary>Numbers that screens read from a card.</summary>
public static class UpgradableCurrencyExtensions
{
    /// <summary>How much of one currency the next level costs; 0 when it costs none of it.</summary>
    public static double GetCostForUpgrade(this IUpgradeableCurrency currency, string? costId) =>
        currency.upgradeableCurrencyData.upgradeLevelDatas.ElementAtOrDefault(currency.level)?.upgradeRequirements
            .FirstOrDefault(requirement => requirement.requirementId == costId)?.requiredAmount ?? 0;

    /// <summary>Levels outside the modifier's amounts take the nearest.</summary>
    public static double GetModifierDataForLevel(this IUpgradeableCurrency currency, int level, string groupId, double defaultValue = 0) =>
        Array.Find(currency.upgradeableCurrencyData.modifierDatas, data => data.modifierGroupId == groupId) is { amounts: [_, ..] amounts }
            ? amounts[Math.Clamp(level, 0, amounts.Length - 1)]
            : defaultValue;

    public static double GetCurrentModifierData(this IUpgradeableCurrency currency, string groupId, double defaultValue = 0) =>
        currency.GetModifierDataForLevel(currency.level, groupId, defaultValue);

    public static double GetNextModifierData(this IUpgradeableCurrency currency, string groupId, double defaultValue = 0) =>
        currency.GetModifierDataForLevel(currency.level + 1, groupId, defaultValue);
}
