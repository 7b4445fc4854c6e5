using Engine.Core;

namespace Nerith;

/// <summary>Tells what was earned while the player was away. It is paid already.</summary>
public class WelcomeBackPanel : NerithEntityPanel<ICurrency, WelcomeBackView>
{
    /// <summary>As much as gives the most icons.</summary>
    const int Plenty = 1000;

    [Data] WelcomeBackView view;
    [Data] PushButton collectButton;
    [Data] Transform dooberSpawnPoint;

    /// <summary>For the look of it only.</summary>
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
        // One that has not been answered yet counts the next absence in, or its doubling would be lost.
        var panels = PanelManager.Instance!;
        if (panels.GetActivePanels().Contains(this) || panels.GetQueuedPanels().Contains(this))
            (adOffered, timeAway, profits) = (adOffered || view.OffersAd, timeAway + view.TimeAway, profits + view.Earned);
        view.Initialize(adOffered, timeAway, profits);
        Show(PanelBackButtonAction.Close);
    }

    protected override void HandleCloseButton()
    {
        base.HandleCloseButton();
        LetCoinsFly(dooberSpawnPoint);
    }
}
