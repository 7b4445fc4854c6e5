/*
 * Carries the gift from a finished story to the payment, one stage at a time. Initialize waits for
 * the content, Arm then waits for the story or, if the gift is owed, for the end of loading, and
 * Offer starts a routine that waits for a quiet moment before the lean-in and the choice. The
 * stages share one set of listeners, which is stopped before the next begins. Two preferences
 * carry the state over a restart.
 */
using System.Collections;
using Engine.Core;
using Nerith.CharacterIntroduction;
using Nerith.ConfigurationFeatureFlags;
using StorySequence;

namespace Nerith;

/// <summary>After an early story a short one leads up to the gift, which is then offered. An offer that was not taken comes back at the next start.</summary>
public class WelcomeGiftService : IWelcomeGiftService
{
    /// <summary>
    /// The first ends the offer for good. The second is set from the offer to the confirmation, and
    /// also keeps the feature active after the first stage.
    /// </summary>
    public const string CompletedKey = "HasCompletedWelcomeGift", PendingKey = "ShouldShowWelcomeGiftPanel";
    /// <summary>Seconds of game time.</summary>
    const float Delay = 0.25f;

    IEntityResolver _entityResolver;
    IDataResolver _dataResolver;
    IAnalyticsService _analyticsService;
    ICurrencyService _currencyService;
    IStorySequenceService _storySequenceService;
    IStartup _startup;
    ActionListeners listeners;
    /// <summary>
    /// Null until Initialize finds the feature active; the ids are then an empty array.
    /// </summary>
    WelcomeGiftFeatureConfigurationData? config;
    Routine? waiting;

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _dataResolver = resolver.Resolve<IDataResolver>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _storySequenceService = resolver.Resolve<IStorySequenceService>();
        _startup = resolver.Resolve<IStartup>();
        listeners = new(resolver.Resolve<IActionService>());
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        if (ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<WelcomeGiftFeatureConfiguration>() is not { FeatureIsActive: true } feature) return;
        config = feature.AssignedConfig;
        // A save from the cloud may still come, with other preferences.
        listeners.On<ContentInitializedAction>(_ => Arm());
    }

    void Arm()
    {
        // Drops the content listener too, so a later content action does not arm it again.
        listeners.Stop();
        // Asked before the pending key, so a gift already taken wins if both are set.
        if (QvPlayerPrefs.GetBool(CompletedKey)) return;
        if (QvPlayerPrefs.GetBool(PendingKey)) listeners.On<AsyncLoadCompleteAction>(Resume, _startup);
        else listeners.On<StorySequenceCompletedAction>(OnStoryCompleted);
    }

    public void Cleanup()
    {
        listeners.Stop();
        waiting?.Stop();
    }

    public string[] GetWelcomeGiftCharacterIds() => config is null ? [] : [config.Character1Id, config.Character2Id, config.Character3Id];

    /// <summary>
    /// With no awaited id in the configuration the first story to end gets through, but the check
    /// below then logs the id as missing and nothing is offered.
    /// </summary>
    void OnStoryCompleted(StorySequenceCompletedAction action)
    {
        // The lean-in is loaded only in its own chapter, so other stories can't tell whether the configuration is right.
        if (config is { StorySequenceIdToShowAfter: { Length: > 0 } awaited } && action.sequenceScript.id != awaited) return;
        listeners.Stop();
        if (IsConfigurationValid()) Offer();
    }

    void Resume(AsyncLoadCompleteAction action)
    {
        // An outing doesn't know the crew.
        if (EventManager.IsInEvent) return;
        // Only reached outside an event: until then the listener stays, and the next completed
        // load tries again.
        listeners.Stop();
        if (IsConfigurationValid(isOwed: true)) Offer();
    }

    void Offer()
    {
        // Saved before the waiting, so that quitting during the wait, the lean-in or the choice
        // still brings the offer back.
        QvPlayerPrefs.SetBool(PendingKey, true);
        waiting = CoroutineHelper.Instance!.StartRoutine(LeanInWhenPanelsAreClear());
    }

    /// <summary>
    /// The player must be free both before and after the delay. If a panel opens 0.1 seconds into
    /// the 0.25, the second look fails and the waiting starts over.
    /// </summary>
    IEnumerator LeanInWhenPanelsAreClear()
    {
        do
        {
            while (!FreeMoment.IsPlayerFree) yield return null;
            yield return Wait.Seconds(Delay);
        }
        while (!FreeMoment.IsPlayerFree);

        if (LeanIn is { } leanIn)
        {
            // Listening starts before the queueing, so the end of the lean-in can't be missed.
            listeners.On<StorySequenceCompletedAction>(OnLeanInCompleted);
            _storySequenceService.QueueSequence(leanIn);
        }
        // Later chapters don't hold the lean-in, and the gift is still owed.
        else ShowChoice();
    }

    /// <summary>
    /// Null for an empty id as well as for one that can't be resolved. It needs a configuration,
    /// which both callers have checked by then.
    /// </summary>
    IStorySequenceScript? LeanIn => config!.LeanInStorySequenceId is { Length: > 0 } id && _dataResolver.CanResolve<StorySequenceScript>(id)
        ? _dataResolver.Resolve<StorySequenceScript>(id) : null;

    void OnLeanInCompleted(StorySequenceCompletedAction action)
    {
        // Other stories may end while the lean-in is still queued.
        if (action.sequenceScript.id != config!.LeanInStorySequenceId) return;
        listeners.Stop();
        ShowChoice();
    }

    void ShowChoice()
    {
        _analyticsService.SendActionEvent("welcomeGiftPopup", "true");
        PanelManager.Instance!.ShowPanel<WelcomeGiftPanel>(clearActive: false);
    }

    public void OnWelcomeGiftConfirmed(string characterId)
    {
        // Makes the payment happen once, however often the confirmation is clicked.
        if (QvPlayerPrefs.GetBool(CompletedKey)) return;
        _analyticsService.SendActionEvent("welcomeGiftChoice", characterId);
        QvPlayerPrefs.SetBool(CompletedKey, true);
        // Must come before the amount is added, since it applies to the next unlock.
        CharacterIntroductionManager.Instance?.SetNextCurrencyUnlockType(IntroSequenceType.WelcomeGift);
        QvPlayerPrefs.SetBool(PendingKey, false);
        var context = new AnalyticsContext();
        context.currencyInContext.SubSource = "welcomeGift";
        _currencyService.AddCurrencyAmount(characterId, 1, context);
    }

    /// <summary>Logs what is wrong with the configuration.</summary>
    /// <param name="isOwed">The lean-in has gone with its chapter.</param>
    bool IsConfigurationValid(bool isOwed = false)
    {
        // Gathers the errors of one check into a single log entry; an empty text means valid.
        var errors = ConfigurationErrors(isOwed);
        if (errors.Length > 0) NerithLog.LogError($"Welcome Gift configuration error: {errors}");
        return errors.Length == 0;
    }

    string ConfigurationErrors(bool isOwed)
    {
        if (config is null) return "Configuration is null";
        var errors = "";
        if (config.StorySequenceIdToShowAfter.Length == 0) errors += "StorySequenceIdToShowAfter is missing\n";
        if (!isOwed && LeanIn is null) errors += $"Invalid Lean In {config.LeanInStorySequenceId}\n";
        // Index counts from 0 and the message from 1, so a wrong Character1Id is logged as
        // CharacterID 1.
        foreach (var (i, id) in GetWelcomeGiftCharacterIds().Index())
            if (!_entityResolver.CanResolve<IUpgradeableCurrency>(id)) errors += $"Invalid CharacterID {i + 1} {id}\n";
        return errors;
    }
}
