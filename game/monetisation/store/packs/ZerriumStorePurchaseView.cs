/*
 * Fills a store button from its purchase: the reward goes to the currency display first, then the
 * record's name, if it has one, and the blurb.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class ZerriumStorePurchaseView : IapStoreItemButton
{
    [Data] SimpleCurrencyDisplay rewardDisplay;
    [Data] Label? blurbText;

    protected override void OnInitializeView() => ConfigureReward(Entity.iapStorePurchaseData.Reward);

    protected virtual void ConfigureReward(CurrencyAmount reward)
    {
        rewardDisplay.Configure(reward);
        if (Entity.storePurchaseData.NameTerm() is { } name) rewardDisplay.SetNameLoc(name);
        blurbText?.Text = Entity.Blurb();
    }
}
