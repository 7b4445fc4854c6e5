using Engine.Core;

namespace Nerith;

/// <summary>Tells what was earned while the player was away. The sum is paid already.</summary>
public class WelcomeBackPanel : NerithEntityPanel<ICurrency, WelcomeBackView>
{
    /// <summary>An amount that sends off the most icons.</summary>
    const int Plenty = 1000;

    [Data] WelcomeBackView view;
    [Data] PushButton collectButton;
    [Data] Transform dooberSpawnPoint;

    public bool OffersDoubling => view.OffersAd;

    /// <summary>Coins fly for the look of it only: nothing is paid.</summary>
    public static void LetCoinsFly(Transform from) =>
        DooberManager.Instance?.CreateDoober(NerithIdManager.GameCurrencyId!, from, useTextToDisplayAmount: false, Plenty, Plenty, storeDoober: true);

    protected override void Initialise()
    {
        base.Initialise();
        collectButton.onClickActions.Add(HandleCloseButton);
    }

    /// <param name="timeAway">Milliseconds.</param>
    public void Show(bool adOffered, long timeAway, double profits)
    {
        if (!view.canDisplayPanel) return;
        // While the last absence is still unanswered, the new one is added to it, or the doubling of the first would be lost.
        var panels = PanelManager.Instance!;
        if (panels.GetActivePanels().Contains(this) || panels.GetQueuedPanels().Contains(this))
        {
            adOffered |= view.OffersAd;
            timeAway += view.TimeAway;
            profits += view.Earned;
        }
        view.Initialize(adOffered, timeAway, profits);
        Show(PanelBackButtonAction.Close);
    }

    protected override void HandleCloseButton()
    {
        base.HandleCloseButton();
        LetCoinsFly(dooberSpawnPoint);
    }
}
