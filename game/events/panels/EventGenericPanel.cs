/*
 * Holds what the panels about the scheduled event share: the event on offer, its look, its texts
 * and its reward tiles. OnScheduledEventSet takes over new settings and dresses the panel. Show
 * then makes the tiles if they are missing, lets the derived class mark them and opens the panel,
 * and OnShow fills in progress, place and time. Cleanup drops settings and tiles together, so that
 * tiles of one event are not shown for another. Derived classes choose the reward ids, the marking
 * and the content whose clearing ends the offer.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Base of the panels that present the scheduled event: its name, colours and time, its pennants' prizes and those of a place.</summary>
public abstract class EventGenericPanel : Panel, IInjectable
{
    [Data] protected PushButton mainButton;
    [Data] LocalisedText nameLoc;
    [Data] LocalisedText? hintLoc;
    [Data] Image eventPicture;
    [Data] Label? eventTimerText, milestoneRewardsProgressText, leaderboardRewardsProgressText;
    [Data] EventRewardItem eventRewardItemPrefab, leaderboardRewardItemPrefab;
    [Data] SceneObject eventRewardItemParent, leaderboardRewardItemParent;
    [Data] UIRecolourGroup[] uiRecolourGroups = [];
    [Data] EventRewardsAnimation? eventRewardsAnimation;
    [Data] EventLights lights;

    /// <summary>
    /// Filled in the order of the id arrays. MarkEarned relies on that order, so entries must not
    /// be sorted or left out.
    /// </summary>
    protected readonly List<EventRewardItem> availableMilestoneRewards = [], availableLeaderboardRewards = [];
    protected IEventSchedulerQvNetService _eventSchedulerService;
    protected IRewardService _rewardService;
    protected ILeaderboardQvNetService _leaderboardService;
    /// <summary>
    /// Null means that there is no event to present, and Show then does nothing.
    /// OnScheduledEventSet fills it; Cleanup and Deinitialise empty it.
    /// </summary>
    protected IEventSettings? _scheduledEventSettings;
    IResolver _resolver;
    ActionListeners? listeners;
    /// <summary>Whether the prizes have their tiles. These are made at the first showing: most starts of the game see none of these panels.</summary>
    bool hasRewardItems;

    /// <summary>The player's place, from 1. It is asked for by the event's id: the service drops its current event with the connection.</summary>
    int Place => _leaderboardService.GetLeaderboardRank(_scheduledEventSettings!.instanceId) + 1;
    /// <summary>The group of places that the player is in.</summary>
    protected int Tier => Utils.QvNet.Leaderboard.GetRangeIndex(Place);

    /// <summary>
    /// Asked just before content is cleared; true makes the panel forget its event and destroy its
    /// tiles.
    /// </summary>
    protected abstract bool ShouldCleanup(IContent content);
    protected abstract void UpdateRewardViews();

    public virtual void Inject(IResolver resolver)
    {
        _resolver = resolver;
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        _leaderboardService = resolver.Resolve<ILeaderboardQvNetService>();
        _rewardService = resolver.Resolve<IRewardService>();
        // Settings and tiles from an earlier injection are dropped before the new services are
        // used.
        Cleanup();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ScheduledEventSetAction>(OnScheduledEventSet)
            .On<AdvanceStageStateAction>(_ => Cleanup())
            .On<PreClearContentAction>(OnPreClearContent);
    }

    protected override void Initialise()
    {
        base.Initialise();
        mainButton.onClickActions.Add(OnMainButtonClicked);
    }

    protected override void Deinitialise()
    {
        mainButton.onClickActions.Remove(OnMainButtonClicked);
        listeners?.Stop();
        _scheduledEventSettings = null;
        base.Deinitialise();
    }

    /// <summary>
    /// The event belongs to the class EventManager and outlives the panel, so each subscription
    /// needs its counterpart in Disabled. An override has to call the base method, or the timer
    /// text stands still.
    /// </summary>
    protected override void Enabled() => EventManager.CurrentEventTimeChanged += OnCurrentEventTimeChanged;
    protected override void Disabled() => EventManager.CurrentEventTimeChanged -= OnCurrentEventTimeChanged;

    protected virtual void OnMainButtonClicked() { }

    /// <param name="eventId">Not read: the panel shows the event that it was set up for.</param>
    public virtual void Show(string? eventId, PanelBackButtonAction backButtonAction)
    {
        if (_scheduledEventSettings is null) return;
        // The tiles must exist before UpdateRewardViews, which marks them and may count them.
        if (!hasRewardItems) CreateRewardItems();
        UpdateRewardViews();
        Show(backButtonAction);
    }

    protected override void OnShow()
    {
        if (_scheduledEventSettings is { } settings)
        {
            // Counts up to the first milestone that is not won: won, won, open, won gives 2, not
            // 3.
            var won = settings.eventSettingsSavedData.milestoneCompletionInfo.TakeWhile(IsWon).Count();
            milestoneRewardsProgressText?.Text = $"{won}/{settings.eventSettingsData.milestoneRewards.Length}";
            ShowPlace();
        }
        ShowTime();
        base.OnShow();
        eventRewardsAnimation?.EventRewardsEffect();
    }

    /// <summary>Before the board was read, and for somebody who is not on it, there is no place to show.</summary>
    protected void ShowPlace()
    {
        var (place, places) = (Place, Utils.QvNet.Leaderboard.MaxRange);
        // A place equal to MaxRange is still shown; one beyond it hides the whole label, whose
        // text is set all the same.
        leaderboardRewardsProgressText?.Object.SetActive(place <= places);
        leaderboardRewardsProgressText?.Text = $"{place}/{places}";
    }

    /// <summary>
    /// Decides what the progress text counts. A derived panel may accept more than completed
    /// milestones.
    /// </summary>
    protected virtual bool IsWon(MilestoneCompletionInfo info) => info.completed;

    /// <summary>
    /// Serves only as a tick: the passed text is ignored, and ShowTime works out the time left
    /// until the scheduled event's end.
    /// </summary>
    void OnCurrentEventTimeChanged(string time) => ShowTime();

    void ShowTime() => eventTimerText?.Text = string.Format(
        QvTranslation.Get(QvTranslation.Key.UI.EventMilestonePanelEventTimerTextFormat), EventManager.TimeUntil(EventManager.ScheduledEventEndTime));

    void OnPreClearContent(PreClearContentAction action)
    {
        if (ShouldCleanup(action.content)) Cleanup();
    }

    void OnScheduledEventSet(ScheduledEventSetAction action)
    {
        // A failed selection, or one made while the player is inside an event, leaves the panel as
        // it was.
        if (!action.Success || EventManager.IsInEvent) return;
        // Settings are compared by reference, so the same object announced again neither closes an
        // open panel nor destroys its tiles.
        if (_eventSchedulerService.ScheduledEventSettings is not { } settings || settings == _scheduledEventSettings) return;
        // The event that the panel offered is over. The panel may lie under others, and would come back empty.
        PanelManager.Instance?.Dismiss(this);
        FinishClosing();
        // Must precede the assignment below, because it sets the settings to null. It also clears
        // the flag that makes the next Show build new tiles.
        Cleanup();
        _scheduledEventSettings = settings;
        var looks = UIDatabaseContainer.Instance!.GetDatabaseEvent(settings.instanceId);
        // Without an entry in the database looks is null, and null is passed on for colours,
        // picture and lights, in place of the previous event's look.
        foreach (var group in uiRecolourGroups) group.SetColourFromUIData(looks?.RecolourData);
        eventPicture.Sprite = looks?.LoadingScreenSplash;
        lights.Hang(looks?.PanelLight);
        UpdateEventText(settings.instanceId);
    }

    protected virtual void UpdateEventText(string eventId)
    {
        // Without a theme the texts keep what they showed before, and nothing is logged.
        if (EventManager.Instance?.GetEventThemeId(eventId) is not { Length: > 0 } theme) return;
        SetTerm(nameLoc, QvTranslation.Key.Events.EventName);
        SetTerm(hintLoc, QvTranslation.Key.Events.EventHint);

        void SetTerm(LocalisedText? text, string term)
        {
            // The optional hint may be null and is skipped. The message names only the part of the
            // term after its last slash.
            if (text != null && !QvTranslation.SetTermOnLocalizeComponent(text, term, theme))
                NerithLog.LogError($"Unable to localize {term.Split('/')[^1]} for EventThemeID :{theme}");
        }
    }

    void Cleanup()
    {
        _scheduledEventSettings = null;
        DestroyRewardItems();
    }

    protected void DestroyRewardItems()
    {
        // Destroys the objects while the lists still refer to them, then empties both lists, so
        // that no later marking touches a destroyed tile.
        foreach (var item in availableMilestoneRewards.Concat(availableLeaderboardRewards)) Destroy(item.Object);
        availableMilestoneRewards.Clear();
        availableLeaderboardRewards.Clear();
        hasRewardItems = false;
    }

    void CreateRewardItems()
    {
        // The flag is kept apart from the lists because an event may yield no rewards at all;
        // empty lists then still count as made.
        hasRewardItems = true;
        // The ids come from an overridable method, so a derived panel can show just the earned
        // rewards instead of those on offer.
        availableMilestoneRewards.AddRange(GetEventRewardIds().Select(id => Create(eventRewardItemPrefab, eventRewardItemParent, id, "milestone")));
        availableLeaderboardRewards.AddRange(GetLeaderboardRewardIds().Select(id => Create(leaderboardRewardItemPrefab, leaderboardRewardItemParent, id, "leaderboard")));

        EventRewardItem Create(EventRewardItem prefab, SceneObject parent, string rewardId, string kind)
        {
            var (item, reward) = (Clone(prefab, parent), _rewardService.GetReward<IReward>(rewardId));
            // A reward that cannot be resolved still gets a tile, though a hidden one. With ids a,
            // b, c and b unknown, c stays at index 2, where MarkEarned looks for it.
            item.Object.SetActive(reward is not null);
            if (reward is null) NerithLog.LogError($"Unable to Resolve reward for {kind} Reward id {rewardId}");
            else item.Present(reward, _resolver);
            return item;
        }
    }

    protected virtual string[] GetEventRewardIds() => [.. _scheduledEventSettings!.eventSettingsData.milestoneRewards.Select(pair => pair.rewardId)];

    /// <summary>The prizes of the first place.</summary>
    protected virtual string[] GetLeaderboardRewardIds() => LeaderboardService.GetRewardIds(_scheduledEventSettings!, 0);

    protected string[] GetEarnedEventRewardIds(bool includeProjected) => _scheduledEventSettings?.GetMilestoneRewardIds(includeProjected) ?? [];

    /// <summary>
    /// Uses the player's present Tier, so the result can change once the leaderboard has been read
    /// again. Without settings it is empty.
    /// </summary>
    protected string[] GetEarnedLeaderboardRewardIds() =>
        _scheduledEventSettings is { } settings ? LeaderboardService.GetRewardIds(settings, Tier) : [];

    /// <summary>Compares by place in the two lists, as one reward may stand in several.</summary>
    protected static void MarkEarned(List<EventRewardItem> items, string[] earnedIds)
    {
        // With tiles a, b, a and earned ids a, b, the first two are marked. The third is compared
        // with null, as the earned ids have run out, and stays unmarked.
        for (var i = 0; i < items.Count; i++) items[i].DisplayAsEarned(earnedIds.ElementAtOrDefault(i) == items[i].RewardId);
    }

    /// <summary>While the event runs no place is anybody's yet.</summary>
    protected void MarkEarnedSoFar()
    {
        MarkEarned(availableMilestoneRewards, GetEarnedEventRewardIds(includeProjected: false));
        // An empty array has no id to match, so these tiles are shown as not earned.
        MarkEarned(availableLeaderboardRewards, []);
    }
}
