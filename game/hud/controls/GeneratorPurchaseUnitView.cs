using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Base of what shows how many Echoes one press brings.</summary>
public class GeneratorPurchaseUnitView : Component
{
    [Data] protected Label? purchaseAmountText;

    /// <summary>0 stands for as many as can be paid.</summary>
    protected int cachedPurchaseAmount = 1;

    protected override void HandleFirstFrame()
    {
        Initialize();
        RefreshCachedPurchaseAmount();
    }

    protected override void HandleDestroy() => Deinitialize();

    protected virtual void Initialize() => UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.AddObserver(UpdatePurchaseAmountText);
    protected virtual void Deinitialize() => UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.RemoveObserver(UpdatePurchaseAmountText);
    protected virtual void UpdatePurchaseAmountText() => RefreshCachedPurchaseAmount();

    protected void RefreshCachedPurchaseAmount() => cachedPurchaseAmount = UserSettingsManager.Instance?.GeneratorUnitPurchaseCount.Value ?? 1;
}
