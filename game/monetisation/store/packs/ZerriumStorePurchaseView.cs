using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class ZerriumStorePurchaseView : IapStoreItemButton
{
    [Data] SimpleCurrencyDisplay rewardDisplay;
    [Data] Label? blurbText;

    protected override void OnInitializeView() => ConfigureReward(_entity.iapStorePurchaseData.Reward);

    protected virtual void ConfigureReward(CurrencyAmount reward)
    {
        rewardDisplay.Configure(reward);
        if (_entity.storePurchaseData.NameTerm() is { } name) rewardDisplay.SetNameLoc(name);
        blurbText?.Text = _entity.Blurb();
    }
}
