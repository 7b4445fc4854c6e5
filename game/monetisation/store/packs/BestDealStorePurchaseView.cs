using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class BestDealStorePurchaseView : IapStoreItemButton
{
    [Data] LocalisedText nameText;
    [Data] Label descriptionText;
    [Data] Image softCurrencyImage;

    protected override void OnInitializeView()
    {
        var reward = Entity.iapStorePurchaseData.Reward;
        if (Entity.storePurchaseData.NameTerm() is { } name) nameText.Term = name;
        descriptionText.Text = $"{(long)reward.currencyAmount} {QvTranslation.Get(QvTranslation.Key.BalanceData.DynamicName, fallback: "Currency", reward.currencyId)}!";
        softCurrencyImage.Show(UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(reward.currencyId)?.GetQuantitySprite((int)reward.currencyAmount));
    }
}
