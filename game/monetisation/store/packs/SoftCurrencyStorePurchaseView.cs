using Engine.Core;

namespace Nerith;

public class SoftCurrencyStorePurchaseView : StoreItemButton<ICurrencyStorePurchase, SoftCurrencyPurchasePanel>
{
    [Data] SimpleCurrencyDisplay rewardDisplay;

    protected override void OnInitializeView() => ConfigureReward(_entity.currencyStorePurchaseData.Reward);

    protected virtual void ConfigureReward(CurrencyAmount reward)
    {
        rewardDisplay.Configure(reward);
        if (_entity.storePurchaseData.NameTerm() is { } name) rewardDisplay.SetNameLoc(name);
    }
}
