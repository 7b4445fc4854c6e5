/*
 * Keeps the count of refusals, the time of the last answer and the rated flag in the preferences,
 * and judges from them whether a rating prompt may open. Inject must come first, then Initialize,
 * which calls Start only if a configuration is assigned; Start picks the platform's settings and
 * subscribes to the game's actions. A finished story or claimed leaderboard rewards can open the
 * prompt panel, which answers through ShowRatingPanel or DeclineShowRatingPanel. Subclasses supply
 * the platform's own rating step and report its outcome.
 */
using Nerith.ConfigurationFeatureFlags;
using Nerith.Vantor.Implementation;
using Vantor.Implementation;
using static Bellhaven.Utils.Prefs;

namespace Nerith;

/// <summary>Decides when to ask. All that it remembers lies in the preferences.</summary>
public abstract class RateUsService : IRateUsService
{
    const string NoVersion = "0.0.0";
    static readonly Version CountedAsRatedBefore = new(1, 12, 1);

    ITimerService _timerService;
    IResolver _resolver;
    ActionListeners listeners;
    string[] triggerCutscenes = [];
    /// <summary>
    /// Until Start replaces them, these defaults forbid asking: enabled is false, and a count of 0
    /// already reaches a maximum of 0.
    /// </summary>
    RateUsData settings = new();

    public virtual bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<RateUsFeatureConfiguration>();
    public int PromptCount => QvPlayerPrefs.GetInt(RateUsPromptCountKey);
    /// <summary>
    /// Covers the waiting time only; zero doesn't mean that the refusal limit allows a prompt.
    /// </summary>
    public TimeSpan TimeUntilNextPrompt => NextPrompt > Now ? NextPrompt - Now : TimeSpan.Zero;

    /// <summary>
    /// SpecifyKind only labels the game time as UTC without shifting it; ToLocalTime then converts
    /// it. Dates stored from here are therefore local, and are compared with local ones.
    /// </summary>
    DateTime Now => DateTime.SpecifyKind(_timerService.gameTime, DateTimeKind.Utc).ToLocalTime();
    /// <summary>
    /// With no stored date the wait counts from DateTime.MinValue, so the first prompt needn't
    /// wait.
    /// </summary>
    DateTime NextPrompt => After(QvPlayerPrefs.GetDate(RateUsPromptLastTriggeredDateTimeKey, DateTime.MinValue), settings.triggerFrequency);
    bool IsMaximumExceeded => PromptCount >= settings.triggerRequirements.maxTriggerCount;
    bool MayAsk => settings.enabled && !QvPlayerPrefs.GetBool(RateUsPromptRatedKey);

    /// <summary>
    /// Months are added first, and AddMonths clamps to the month's last day: 31 January plus one
    /// month and one day is 1 March. A sign of -1 steps back by the same period.
    /// </summary>
    static DateTime After(DateTime time, RateUsData.Period period, int sign = 1) =>
        time.AddMonths(sign * period.month).AddDays(sign * period.day).AddHours(sign * period.hour).AddMinutes(sign * period.minute);

    public virtual void Inject(IResolver resolver)
    {
        _resolver = resolver;
        _timerService = resolver.Resolve<ITimerService>();
        listeners = new(resolver.Resolve<IActionService>());
    }

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        if (ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<RateUsFeatureConfiguration>()?.AssignedConfig is { } config) Start(config);
    }

    internal void Start(RateUsConfigurationData config)
    {
        triggerCutscenes = config.triggerCutscenes;
        // Must be set before the resets below, because SetPromptCount compares against the maximum
        // in these settings.
        settings = Utils.UserSegmentation.Platforms.GetPlatform() == Utils.UserSegmentation.Platforms.iOS ? config.iosSettings : config.androidSettings;
        if (TakeVersion(RateUsPromptResetAlreadyRatedVersionKey, settings.resetAlreadyRatedVersion)) QvPlayerPrefs.SetBool(RateUsPromptRatedKey, false);
        if (TakeVersion(RateUsPromptResetTriggerCountVersionKey, settings.resetTriggerCountVersion)) SetPromptCount(0);
        listeners.On<AsyncLoadCompleteAction>(_ => ForgiveOldRefusals(), _resolver.Resolve<IStartup>())
            .On<ApplicationVersionChangedOnContentInitializedAction>(_ => PatchingManager.Patch(CountedAsRatedBefore, CountRefusalsAsRated))
            .On<ClaimEventLeaderboardRewardsStateAction>(OnLeaderboardRewardsClaimed)
            .On<EventStartedStateAction>(OnEventStarted)
            .On<StorySequenceCompletedAction>(OnStoryCompleted);
    }

    public virtual void Cleanup() => listeners.Stop();

    /// <returns>Whether the version differs from the stored one.</returns>
    static bool TakeVersion(string key, string version)
    {
        // A version is taken once: with "2" stored, "3" is saved and returns true, and at the next
        // start "3" returns false. With nothing stored, NoVersion changes nothing.
        if (QvPlayerPrefs.GetString(key, NoVersion) == version) return false;
        QvPlayerPrefs.SetString(key, version);
        QvPlayerPrefs.Save();
        return true;
    }

    /// <summary>Runs after a load: until then the game's clock stands where the player left.</summary>
    void ForgiveOldRefusals()
    {
        // Forgiven once: an old date must not wipe out the refusals that came after it at every start.
        if (IsMaximumExceeded && Now >= After(QvPlayerPrefs.GetDate(RateUsMaxPromptDateTimeKey, Now), settings.maxPromptsResetFrequency)) SetPromptCount(0);
    }

    void CountRefusalsAsRated()
    {
        // The rated flag then blocks MayAsk until a new resetAlreadyRatedVersion clears it in
        // Start.
        if (IsMaximumExceeded) QvPlayerPrefs.SetBool(RateUsPromptRatedKey, true);
    }

    void SetPromptCount(int count)
    {
        // Written before the check, which reads the count back from the preferences. With a
        // maximum of 3, the third refusal stores the date, and a fourth after a leaderboard prompt
        // moves it on.
        QvPlayerPrefs.SetInt(RateUsPromptCountKey, count);
        if (IsMaximumExceeded) QvPlayerPrefs.SetDate(RateUsMaxPromptDateTimeKey, Now);
        QvPlayerPrefs.Save();
    }

    void SetLastPromptTime(DateTime time)
    {
        QvPlayerPrefs.SetDate(RateUsPromptLastTriggeredDateTimeKey, time);
        QvPlayerPrefs.Save();
    }

    /// <summary>
    /// Backdates the last prompt by one full waiting period, so that NextPrompt falls at about the
    /// present. The count of refusals stays.
    /// </summary>
    public void EndCooldown() => SetLastPromptTime(After(Now, settings.triggerFrequency, sign: -1));

    protected virtual bool CanShowPrompt() => !IsMaximumExceeded && Now >= NextPrompt;

    public virtual bool TryShowRatingPrompt()
    {
        // The rated flag is not checked here; OnStoryCompleted and RateUsPanelTrigger test it
        // before they call. Opening the prompt stores nothing, as time and count change only with
        // the answer.
        if (!CanShowPrompt() || !PanelManager.Exists) return false;
        PanelManager.Instance!.ShowPanel<RateUsPromptPanel>(clearActive: false);
        return true;
    }

    public virtual void ShowRatingPanel()
    {
        // A yes restarts the waiting time too, but adds no refusal.
        SetLastPromptTime(Now);
        ShowPlatformRatingPanel();
    }

    public virtual void DeclineShowRatingPanel()
    {
        SetLastPromptTime(Now);
        SetPromptCount(PromptCount + 1);
    }

    protected abstract void ShowPlatformRatingPanel();
    protected abstract void SendToAppStoreReview();

    protected virtual void SendRatingFlowCompleteAction(bool success)
    {
        if (success) HandleRatingFlowSuccess();
        else HandleRatingFlowFailure();
    }

    /// <summary>
    /// Sets the flag that MayAsk reads, so stories and leaderboard rewards stop prompting.
    /// </summary>
    protected virtual void HandleRatingFlowSuccess() => QvPlayerPrefs.SetBool(RateUsPromptRatedKey, true);
    protected virtual void HandleRatingFlowFailure() { }

    void OnStoryCompleted(StorySequenceCompletedAction action)
    {
        if (MayAsk && triggerCutscenes.Contains(action.sequenceScript.id)) TryShowRatingPrompt();
    }

    static void OnEventStarted(EventStartedStateAction action)
    {
        // Counted whether or not asking is enabled, for the eventsPlayedCount requirement below.
        QvPlayerPrefs.SetInt(EventsPlayedCount, QvPlayerPrefs.GetInt(EventsPlayedCount) + 1);
        QvPlayerPrefs.Save();
    }

    /// <summary>A good place on the noticeboard is reason enough, whatever was refused before.</summary>
    void OnLeaderboardRewardsClaimed(ClaimEventLeaderboardRewardsStateAction action)
    {
        var wanted = settings.triggerRequirements;
        // Skips CanShowPrompt, so neither waiting time nor refusal limit applies. A lower rank is
        // better: with a limit of 10, rank 10 passes and 11 doesn't. CanResolve comes before
        // Resolve, so a scene without the service just fails the test.
        if (MayAsk && QvPlayerPrefs.GetInt(LevelCompletedKey) >= wanted.minimumEpisode && QvPlayerPrefs.GetInt(EventsPlayedCount) >= wanted.eventsPlayedCount
            && _resolver.CanResolve<ILeaderboardService>()
            && _resolver.Resolve<ILeaderboardService>().GetEventLeaderboardRank() <= wanted.eventsMinimumLeaderBoardPosition)
            PanelManager.Instance?.ShowPanel<RateUsPromptPanel>(clearActive: false);
    }
}
