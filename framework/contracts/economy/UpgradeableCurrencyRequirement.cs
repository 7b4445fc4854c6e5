using Engine.Core;

namespace Vantor.Framework;

/// <summary>Met when the currency is obtained and has at least this level.</summary>
public class UpgradeableCurrencyRequirement
{
    [Data, GuidReference(typeof(IUpgradeableCurrencyData))] string _upgradeableCurrencyId = "";
    [Data] int _upgradeableCurrencyLevel;

    public UpgradeableCurrencyRequirement() { }

    public UpgradeableCurrencyRequirement(string upgradeableCurrencyId, int upgradeableCurrencyLevel)
    {
        _upgradeableCurrencyId = upgradeableCurrencyId;
        _upgradeableCurrencyLevel = upgradeableCurrencyLevel;
    }

    public string upgradeableCurrencyId => _upgradeableCurrencyId;
    /// <summary>Counts from 0.</summary>
    public int upgradeableCurrencyLevel => _upgradeableCurrencyLevel;
}
