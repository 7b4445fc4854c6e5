namespace Vantor.Framework;

/// <summary>A card: a currency with levels that changes production once it is obtained.</summary>
public interface IUpgradeableCurrency : ICurrency, IUpgradeable, IModifier
{
    IUpgradeableCurrencyData upgradeableCurrencyData { get; }
    IUpgradeableCurrencySavedData upgradeableCurrencySavedData { get; }
    /// <summary>One of the crew, the prizes of outings among them.</summary>
    bool IsCharacter();
    bool IsGenerator();
    bool IsCollector();
    bool IsPrizeCharacter();
}

public interface IUpgradeableCurrencyData : ICurrencyData, IUpgradeableData, IModifierDataCollection
{
}

public interface IUpgradeableCurrencySavedData : ICurrencySavedData, IUpgradeableSavedData
{
}

public interface IUpgradeableCurrencyDataAsset<out T> : ICurrencyDataAsset<T> where T : IUpgradeableCurrencyData
{
}
