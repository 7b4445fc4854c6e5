/*
 * Keeps what is remembered about a costume, and saves at once when it is viewed, put on or taken
 * off.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public class CostumeUpgradeableCurrencySaveData : UpgradeableCurrencySavedData, ICostumeUpgradeableCurrencySaveData
{
    [Data] bool _hasViewed, _isActiveCostume;

    public CostumeUpgradeableCurrencySaveData() { }
    public CostumeUpgradeableCurrencySaveData(string savedId) : base(savedId) { }

    public bool HasViewed => _hasViewed;
    public bool IsActiveCostume => _isActiveCostume;

    public void View()
    {
        _hasViewed = true;
        Save();
    }

    public void SetCostumeActiveState(bool active)
    {
        // Other costumes aren't touched: the caller must first take off the one worn before.
        _isActiveCostume = active;
        Save();
    }

    public override void Reset()
    {
        _hasViewed = false;
        base.Reset();
    }
}
