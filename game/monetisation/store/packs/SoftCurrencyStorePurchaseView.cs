/*
 * Tile of a soft currency pack, showing the reward and opening its purchase panel.
 */
using Engine.Core;

namespace Nerith;

public class SoftCurrencyStorePurchaseView : StoreItemButton<ICurrencyStorePurchase, SoftCurrencyPurchasePanel>
{
    [Data] SimpleCurrencyDisplay rewardDisplay;

    protected override void OnInitializeView() => ConfigureReward(Entity.currencyStorePurchaseData.Reward);

    protected virtual void ConfigureReward(CurrencyAmount reward)
    {
        rewardDisplay.Configure(reward);
        // Comes after Configure so that the pack's own name, if it has one, is set last.
        if (Entity.storePurchaseData.NameTerm() is { } name) rewardDisplay.SetNameLoc(name);
    }
}
