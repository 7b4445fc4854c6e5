using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The most cards of a parcel.</summary>
public class StoreGachaChipSummary : Component
{
    [Data] Label count;
    /// <summary>Off where the number shares one "up to" with others.</summary>
    [Data] bool saysUpTo = true;

    /// <summary>Shows nothing where the parcel can't hold any yet.</summary>
    public void Configure(int maxChips)
    {
        Object.SetActive(maxChips > 0);
        count.Text = saysUpTo ? CardTexts.Fill(QvTranslation.Key.Store.UpTo, maxChips) : $"{maxChips}";
    }

    public void Configure(IRewardService rewardService, IGachaSlot slot) =>
        Configure(slot.gachaItems.Sum(item => rewardService.GetReward<IReward>(item.rewardId) is ICurrencyReward reward ? (int)reward.currencyRewardData.max : 0));
}
