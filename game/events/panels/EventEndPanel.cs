/*
 * Takes the player out of an event once it has ended. Inject subscribes to three actions: two keep
 * content in step with what is loaded, and the third, the end of an event, fills in the texts and
 * picture and shows the panel. The button and the back key both end in OnSwitchButtonClicked,
 * which asks the scheduler to return to the main content and then closes the panel.
 */
using System.Globalization;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;
using static Bellhaven.QvTranslation.Key;

namespace Nerith;

/// <summary>Tells a player who is inside an event that it is over, and takes them home.</summary>
public class EventEndPanel : Panel, IInjectable
{
    [Data] PushButton switchButton;
    [Data] LocalisedText titleLoc, returnLoc;
    [Data] TermParameters titleParams, returnParams;
    [Data] Image eventPicture;
    [Data] EffectItem fanfare = new();

    IEventSchedulerQvNetService eventSchedulerService;
    ActionListeners? listeners;
    IContent? content;

    public void Inject(IResolver resolver)
    {
        eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        // Stops the earlier listeners first, so that a second injection does not leave each action
        // handled twice.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<PreClearContentAction>(_ => content = null)
            .On<EventEndedStateAction>(OnEventEnded);
    }

    protected override void Initialise()
    {
        base.Initialise();
        switchButton.onClickActions.Add(OnSwitchButtonClicked);
    }

    protected override void Deinitialise()
    {
        switchButton.onClickActions.Remove(OnSwitchButtonClicked);
        listeners?.Stop();
        base.Deinitialise();
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action) => content = action.content;

    protected virtual void OnEventEnded(EventEndedStateAction action)
    {
        var settings = action.eventSettings;
        // Only the end of the event being played counts. Between the clearing of one content and
        // the start of the next, content is null, and the end is passed over as well.
        if (content is not IEventContent || content.instanceId != settings.eventSettingsData.uniqueEventContentId) return;
        // Has to come before Show, or this panel would be closed along with the others.
        PanelManager.Instance!.CloseAllPanels();

        var theme = EventManager.EventThemeID;
        titleLoc.Term = UI.EventEndTitle;
        titleParams["event_name"] = QvTranslation.Get(QvTranslation.Key.Events.EventName, fallback: theme, theme);
        returnLoc.Term = settings.GetMilestoneRewardIds(includeProjectedTime: true).Length > 0 ? UI.EventEndReturnRewarded : UI.EventEndReturnUnrewarded;
        // An event comes every week, so its day tells when the next one begins.
        returnParams["day"] = DateTime.SpecifyKind(eventSchedulerService.ScheduledEventStartTime, DateTimeKind.Utc).ToLocalTime().ToString("dddd", CultureInfo.InvariantCulture);
        eventPicture.Sprite = UIDatabaseContainer.CurrentEvent_uiDatabase?.LoadingScreenSplash;
        Show(PanelBackButtonAction.Close);
    }

    protected override void OnShow()
    {
        PanelManager.Instance!.StartEffect(fanfare);
        LoadingScreenManager.Instance?.StandBy(this);
    }

    /// <summary>Nothing is left to do in an event that is over, so every way out leads home.</summary>
    public override void OnBackPressed()
    {
        // During guidance the back key does nothing, so the player stays on the panel.
        if (!PanelManager.Instance!.IsGuiding) OnSwitchButtonClicked();
    }

    void OnSwitchButtonClicked()
    {
        // If the content has been cleared by now there is nothing to return from, and the panel
        // just closes.
        if (content is IEventContent) eventSchedulerService.ReturnToMainContent();
        Close();
    }
}
