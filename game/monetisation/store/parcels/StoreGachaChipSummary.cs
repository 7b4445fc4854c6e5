using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The most cards of a parcel.</summary>
public class StoreGachaChipSummary : Component
{
    [Data] Label count;

    public void Configure(int maxChips) => count.Text = CardTexts.Fill(QvTranslation.Key.Store.UpTo, maxChips);

    public void Configure(IRewardService rewardService, IGachaSlot slot) =>
        Configure(slot.gachaItems.Sum(item => rewardService.GetReward<IReward>(item.rewardId) is ICurrencyReward reward ? (int)reward.currencyRewardData.max : 0));
}
