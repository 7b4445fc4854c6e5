/*
 * Shows at most one of four controls: start, switch, claim, or the panel of a coming event. Each
 * ScheduledEventSetAction picks it from the content last initialised and the scheduler's state,
 * and in the main content also fills in icon, name and times. Between those actions EventManager's
 * countdown refreshes the times while the component is enabled. InjectResolver must have run, or
 * no action arrives. Clicks on start and claim open panels for the entity that the last schedule
 * left behind.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The event's key beside the world: it announces the next event, leads there, leads home again, and to the prizes.</summary>
public class NerithEventSettingsView : NerithBehaviour
{
    /// <summary>An event that is further off is not announced.</summary>
    const int MIN_NEXT_EVENT_MINUTES = 12000;

    [Data] PushButton eventStartButton, eventSwitchButton, eventClaimButton;
    [Data] SceneObject upcomingEventPanel;
    [Data] Label startButtonTimeText, nextEventTimeText, nextEventNameText;
    [Data] Image startButtonIcon, nextEventIcon;

    ActionListeners? listeners;
    /// <summary>
    /// Set only by a successful schedule in the main content and cleared by Cleanup; while it is
    /// null, the start and claim keys do nothing.
    /// </summary>
    IEventSettings? _entity;
    IContent? _content;
    /// <summary>The large picture of the panel that the start key opens.</summary>
    Sprite? invitation;

    /// <summary>
    /// False until a first content has been initialised, so a schedule that comes earlier shows no
    /// control.
    /// </summary>
    bool IsInMainContent => _content?.instanceId == NerithIdManager.MainGameContentId;

    public void InjectResolver(IResolver? resolver) => OnInject(resolver ?? throw new ArgumentException("Null resolver passed in."));

    void OnInject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => _content = action.content)
            .On<PreClearContentAction>(_ => Cleanup())
            .On<AdvanceStageStateAction>(_ => Cleanup())
            .On<ScheduledEventSetAction>(OnScheduledEventSet);
    }

    protected override void Deinitialise() => listeners?.Stop();

    protected override void HandleEnable()
    {
        eventStartButton.onClickActions.Add(OnStartButtonClicked);
        eventSwitchButton.onClickActions.Add(OnSwitchButtonClicked);
        eventClaimButton.onClickActions.Add(OnClaimButtonClicked);
        EventManager.CurrentEventTimeChanged += OnTimeChanged;
    }

    /// <summary>
    /// Mirrors HandleEnable, so that switching the object off and on does not leave a handler
    /// registered twice.
    /// </summary>
    protected override void HandleDisable()
    {
        eventStartButton.onClickActions.Remove(OnStartButtonClicked);
        eventSwitchButton.onClickActions.Remove(OnSwitchButtonClicked);
        eventClaimButton.onClickActions.Remove(OnClaimButtonClicked);
        // The event is static: a handler left on it would keep this view alive and go on running
        // while it is disabled.
        EventManager.CurrentEventTimeChanged -= OnTimeChanged;
    }

    protected override void HandleFrame()
    {
        // Art that was prepared and never drawn is the first to go when memory runs short.
        if (eventStartButton.Object.Active) invitation?.Expect();
    }

    public virtual void Cleanup()
    {
        _entity = null;
        ShowOnly(null);
    }

    /// <summary>
    /// Outside the main content the entity, icon and times are left alone, because neither the
    /// start nor the claim key can appear there.
    /// </summary>
    void OnScheduledEventSet(ScheduledEventSetAction action)
    {
        var schedule = action.EventSchedulerService;
        // The way home is open whatever the backend says.
        if (!IsInMainContent) ShowOnly(_content is IEventContent ? eventSwitchButton.Object : null);
        else if (!action.Success) Cleanup();
        else
        {
            _entity = schedule.ScheduledEventSettings;
            SetEventIcon(schedule.ScheduledEventId ?? "");
            SetButtonState(schedule.GetScheduledEventState());
            ShowTimes();
        }
    }

    void SetEventIcon(string eventId)
    {
        // Without an entry the icon, name and invitation stay as they were, and the caller still
        // goes on to set the control and the times.
        if (UIDatabaseContainer.Instance?.GetDatabaseEvent(eventId) is not { } looks)
        {
            NerithLog.LogError($"Missing event UI database for {eventId}! Event UI needs setting up for events to work correctly.");
            return;
        }
        invitation = looks.LoadingScreenSplash;
        nextEventNameText.Text = QvTranslation.Get(QvTranslation.Key.Events.EventName, fallback: "", looks.EventThemeID);
        if (looks.EventIcon == null) NerithLog.LogError("Missing event sprite icon from UI database. Display may be incorrect due to this!");
        else startButtonIcon.Sprite = nextEventIcon.Sprite = looks.EventIcon;
    }

    void SetButtonState(ScheduledEventState state)
    {
        // The limit of 12000 minutes is 200 hours, or 8 days and 8 hours: a start 8 days away is
        // announced, one 9 days away is not. With no start time the comparison with null is false,
        // so nothing counts as soon.
        var isSoon = EventManager.ScheduledEventStartTime - EventManager.TimeNow < TimeSpan.FromMinutes(MIN_NEXT_EVENT_MINUTES);
        ShowOnly(state switch
        {
            ScheduledEventState.Active => eventStartButton.Object,
            ScheduledEventState.Claimable => eventClaimButton.Object,
            ScheduledEventState.Future when isSoon => upcomingEventPanel,
            _ => null,
        });
        // The switch has already hidden everything for an error; Cleanup is needed to forget the
        // entity as well.
        if (state != ScheduledEventState.Error) return;
        Cleanup();
        NerithLog.LogError("Disabling NerithEventSettingsView popup due to an unexpected Scheduled Event state.", LogLevel.Warning);
    }

    /// <summary>
    /// Null matches none of the four and so hides them all.
    /// </summary>
    void ShowOnly(SceneObject? control)
    {
        foreach (var each in new[] { eventStartButton.Object, eventSwitchButton.Object, eventClaimButton.Object, upcomingEventPanel }) each.SetActive(each == control);
    }

    /// <summary>
    /// The text passed in is ignored: the call serves only as a tick, because the keys use the
    /// shorter format of TimeUntil.
    /// </summary>
    void OnTimeChanged(string time) => ShowTimes();

    /// <summary>
    /// Both texts are written whichever control is showing. TimeUntil turns a missing or past time
    /// into zero, so no check is needed here.
    /// </summary>
    void ShowTimes()
    {
        startButtonTimeText.Text = EventManager.TimeUntil(EventManager.ScheduledEventEndTime);
        nextEventTimeText.Text = EventManager.TimeUntil(EventManager.ScheduledEventStartTime);
    }

    void OnStartButtonClicked()
    {
        if (_entity is not null) PanelManager.Instance!.GetPanel<EventStartPanel>()?.Show(_entity.instanceId, PanelBackButtonAction.Close);
    }

    static void OnSwitchButtonClicked() => PanelManager.Instance!.ShowPanel<EventReturnPanel>(clearActive: false);

    void OnClaimButtonClicked()
    {
        if (_entity is null) return;
        // Prizes open only with a connection. Otherwise the player gets a message, and the entity
        // is kept so that the key works on a later press.
        if (Utils.NetworkConnection.HasQvNetConnection) PanelManager.Instance!.GetPanel<EventRewardsPanel>()?.Show(_entity.instanceId, PanelBackButtonAction.Ignore);
        else GenericPopupPanel.ShowPanel(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
    }
}
