/*
 * Offers entry to the running event and withdraws the offer when that event ends. OnShow starts a
 * routine that watches the end time, and OnHide stops it. While the panel is enabled, the main
 * button follows the network connection. A press enters the event if it is still active and hides
 * the panel either way.
 */
using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Invites the player to the event that is running.</summary>
public class EventStartPanel : EventGenericPanel
{
    Routine? watch;

    protected override bool ShouldCleanup(IContent content) => content is not IEventContent;
    protected override void UpdateRewardViews() => MarkEarnedSoFar();

    protected override void Enabled()
    {
        base.Enabled();
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    protected override void Disabled()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        base.Disabled();
    }

    protected override void OnShow()
    {
        base.OnShow();
        LoadingScreenManager.Instance?.StandBy(this, _scheduledEventSettings?.eventSettingsData.eventThemeId);
        // The subscription reports only changes, so the present state is applied here by hand.
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
        // Stops a watch left from an earlier showing, so that two do not run side by side.
        watch?.Stop();
        watch = CoroutineHelper.Instance?.StartRoutine(EndWithEvent());
    }

    protected override void OnHide()
    {
        watch?.Stop();
        base.OnHide();
    }

    /// <summary>A routine of the panel's own would stop while it lies under others.</summary>
    IEnumerator EndWithEvent()
    {
        do yield return null;
        while (this != null && EventManager.ScheduledEventEndTime > EventManager.TimeNow);
        // The routine runs on CoroutineHelper and can outlive the panel, so it checks that the
        // panel still exists.
        if (this != null) PanelManager.Instance!.Dismiss(this);
    }

    void OnConnectionStatusChanged(bool isConnected) => mainButton.Interactable = isConnected;

    protected override void OnMainButtonClicked()
    {
        // The event may have ended while the panel was open.
        if (_eventSchedulerService.GetScheduledEventState() == ScheduledEventState.Active) _eventSchedulerService.EnterScheduledEventContent();
        Hide();
    }
}
