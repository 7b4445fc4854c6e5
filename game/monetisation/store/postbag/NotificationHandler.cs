/*
 * Switches one popup object on and off as rewards, panels and the network change. The available
 * and start actions only remember the bag in timerEntity; the popup itself changes when a reward
 * is claimed, the content has loaded, a tab screen opens or closes, or the connection changes.
 * These paths end in RefreshTimedCrateNotification, and those that may show the popup ask
 * CanClaimTimedCrate first.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Tells in the footer that the Post Bag is full, except while one of the footer's screens is open.</summary>
public class NotificationHandler : Component, IInjectable
{
    [Data] SceneObject timedCratePopup;

    ActionListeners? listeners;
    /// <summary>The bag that was last heard of; null after a claim.</summary>
    ITimerTrunk? timerEntity;

    /// <summary>
    /// False without a bag or its saved data, and CanClaim is then not asked at all.
    /// </summary>
    public bool CanClaimTimedCrate =>
        timerEntity is { timerTrunkSavedData: not null } && timerEntity.CanClaim(ignoreFallback: false) && Utils.NetworkConnection.HasQvNetConnection;

    public void Inject(IResolver resolver)
    {
        // A second injection would otherwise leave the old listeners running beside the new ones.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<TimedRewardAvailableAction>(OnTimedRewardAvailable)
            .On<TimedRewardStartAction>(OnTimedRewardStartAction)
            .On<ClaimTimedRewardStateAction>(OnTimedRewardClaimed)
            .On<ContentPostInitializedAction>(OnContentPostInitialised);
    }

    protected override void HandleWake()
    {
        PanelManager.onPanelShown += OnPanelShow;
        PanelManager.onPanelHidden += OnPanelHidden;
        Utils.NetworkConnection.ConnectionStatusChanged += UpdateVisibilityConnection;
    }

    protected override void HandleDestroy()
    {
        listeners?.Stop();
        PanelManager.onPanelShown -= OnPanelShow;
        PanelManager.onPanelHidden -= OnPanelHidden;
        Utils.NetworkConnection.ConnectionStatusChanged -= UpdateVisibilityConnection;
    }

    /// <summary>
    /// A reward that is no ITimerTrunk leaves null here, so nothing counts as claimable.
    /// </summary>
    protected virtual void OnTimedRewardAvailable(TimedRewardAvailableAction action) => timerEntity = action.timedReward as ITimerTrunk;
    protected virtual void OnTimedRewardStartAction(TimedRewardStartAction action) => timerEntity = action.timedReward as ITimerTrunk;

    protected virtual void OnTimedRewardClaimed(ClaimTimedRewardStateAction action)
    {
        timerEntity = null;
        RefreshTimedCrateNotification(false);
    }

    void OnContentPostInitialised(ContentPostInitializedAction action) => RefreshTimedCrateNotification(CanClaimTimedCrate);

    /// <summary>At the start the backend may answer only after the content has loaded.</summary>
    void UpdateVisibilityConnection(bool connected)
    {
        // This can only show the popup: with nothing to claim, or a tab screen open, it stays as
        // it is.
        if (CanClaimTimedCrate && !PanelManager.Instance!.GetActivePanels().Exists(FooterPanel.IsTabScreen)) RefreshTimedCrateNotification(true);
    }

    void OnPanelShow(IPanel panel)
    {
        if (FooterPanel.IsTabScreen(panel)) RefreshTimedCrateNotification(false);
    }

    void OnPanelHidden(IPanel panel)
    {
        // Asked anew, since the bag may have been claimed while the screen was open.
        if (FooterPanel.IsTabScreen(panel)) RefreshTimedCrateNotification(CanClaimTimedCrate);
    }

    void RefreshTimedCrateNotification(bool show) => timedCratePopup.SetActive(show);
}
