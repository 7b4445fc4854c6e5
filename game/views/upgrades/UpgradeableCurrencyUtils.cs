namespace Nerith;

/// <summary>Levels count from 0, and players see them from 1.</summary>
public static class UpgradeableCurrencyUtils
{
    public static int GetDisplayLevel(this IUpgradeableCurrency currency) => currency.level + 1;
    public static int GetDisplayMaxLevel(this IUpgradeableCurrency currency) => currency.maxLevel + 1;
}
