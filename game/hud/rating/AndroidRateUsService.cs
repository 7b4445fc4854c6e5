using Engine.Core;

namespace Nerith;

/// <summary>Opens the game's page in a shop, where it has one, and says thank you.</summary>
public class AndroidRateUsService : RateUsService
{
    protected override void ShowPlatformRatingPanel()
    {
        SendToAppStoreReview();
        SendRatingFlowCompleteAction(true);
    }

    protected override void SendToAppStoreReview()
    {
        if (PanelManager.Instance?.GetPanel<RateUsPromptPanel>() is { storePageAddress: { Length: > 0 } address }) App.OpenAddress(address);
        PanelManager.Instance?.GetPanel<RateUsThanksPanel>()?.Show();
    }
}
