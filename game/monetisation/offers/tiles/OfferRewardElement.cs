using Engine.Controls;
using Engine.Core;

namespace Nerith.Offers;

/// <summary>A tile in the list of an offer or a gift: a thing and how many of it.</summary>
public class OfferRewardElement : Component
{
    [Data] OfferRewardItem icon;
    [Data] Label amountText;
    [Data] LevelProgressBar? _levelProgressBar;
    [Data] string multiplierText = " x ";

    IEntityResolver _entityResolver;

    public void SetResolver(IEntityResolver? entityResolver)
    {
        if (entityResolver is null) NerithLog.LogError("Entity resolver is null");
        else _entityResolver = entityResolver;
    }

    /// <summary>Null hides the tile.</summary>
    public void Show(OfferReward? reward, IEntityResolver entityResolver)
    {
        SetResolver(entityResolver);
        if (reward is null) Object.SetActive(false);
        else if (reward.ParcelId is null) Configure(reward.Payout, isFullScreen: false);
        else Present(icon.ConfigureParcel(reward.ParcelId), reward.Payout.currencyAmount);
    }

    public void Configure(CurrencyAmount reward, bool isFullScreen)
    {
        icon.SetResolver(_entityResolver);
        Present(icon.Configure(reward, isFullScreen), reward.currencyAmount);
    }

    void Present(OfferRewardItem.ItemState? chip, double amount)
    {
        amountText.Text = multiplierText + NumberFormatter.FormatDouble(amount);
        // No other chip fills the bar, and a costume has no levels.
        _levelProgressBar?.Object.SetActive(chip == OfferRewardItem.ItemState.Character);
        Object.SetActive(chip is not null);
    }
}
