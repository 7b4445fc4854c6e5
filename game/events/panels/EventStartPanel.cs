namespace Nerith;

/// <summary>Invites the player to the event that is running.</summary>
public class EventStartPanel : EventGenericPanel
{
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
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected override void HandleFrame()
    {
        // An invitation that was left open ends with the event.
        if (IsActiveAndPresented && EventManager.ScheduledEventEndTime <= EventManager.TimeNow) Close();
    }

    void OnConnectionStatusChanged(bool isConnected) => mainButton.Interactable = isConnected;

    protected override void OnMainButtonClicked()
    {
        // The event may have ended while the panel was open.
        if (_eventSchedulerService.GetScheduledEventState() == ScheduledEventState.Active) _eventSchedulerService.EnterScheduledEventContent();
        Hide();
    }
}
