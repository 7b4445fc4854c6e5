using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Opens the game's page in a shop, or a stand-in for it, and says thank you.</summary>
public class AndroidRateUsService : RateUsService
{
    protected override void ShowPlatformRatingPanel()
    {
        SendToAppStoreReview();
        SendRatingFlowCompleteAction(true);
    }

    protected override void SendToAppStoreReview()
    {
        if (PanelManager.Instance?.GetPanel<RateUsPromptPanel>() is { storePageAddress: { Length: > 0 } address })
        {
            App.OpenAddress(address);
            SayThanks();
        }
        else LocalShop.Current.AskForStars(SayThanks);
    }

    static void SayThanks() => PanelManager.Instance?.GetPanel<RateUsThanksPanel>()?.Show();
}
