/*
 * Keeps a finished flag for each HandTarget as JSON in one preference, and closes or replays steps
 * that the player has passed by. The static members cache the parsed flags together with the text
 * they came from, and FtuProgressDictionary parses again when the preference no longer matches.
 * Inject must run first for the rest: it supplies the services and listens for content, the title
 * panel and the end of loading. Those events mark the steps of earlier chapters and start two
 * routines, which queue a tutorial or, as a last resort, mark the crew purchase step through
 * CompleteFtuGoal.
 */
using System.Collections;
using System.Text.Json;
using Engine.Core;
using StorySequence;
using Vantor.Implementation;

namespace Nerith;

// Remembers which steps are finished, and helps on a player who left in the middle of them.
partial class FTUHand
{
    /// <summary>Real seconds without any story, after which a lost step is made up for.</summary>
    const float Quiet = 1;

    /// <summary>The steps that a chapter teaches, by its index.</summary>
    static readonly HandTarget[][] stepsOfChapters =
    [
        [
            HandTarget.Generator_Zero_PurchaseCrew, HandTarget.Generator_Zero_Unlock, HandTarget.Goal0, HandTarget.Generator_Zero_CollectCredit,
            HandTarget.EpisodeEnd, HandTarget.EpisodeEnd_Confirm,
        ],
        [
            HandTarget.ChangeHoloCrew, HandTarget.Store, HandTarget.Store_Crate_Common, HandTarget.Store_Crate_Confirm,
            HandTarget.Generator_Zero_Automate, HandTarget.Generator_Automation_Confirm,
        ],
        [
            HandTarget.Generator_One_Automate, HandTarget.Character_Requirement_Upgrade, HandTarget.Character_Collection_Purchase,
            HandTarget.Character_Collection_Confirm, HandTarget.Generators, HandTarget.Generator_Collection_One_Upgrade,
            HandTarget.Generator_Collection_Upgrade_Confirm, HandTarget.Store, HandTarget.Store_Currency_Soft_Zero,
            HandTarget.Store_Currency_Soft_Confirm, HandTarget.Store_Currency_Time_One, HandTarget.Store_Currency_Time_Confirm,
        ],
        [HandTarget.Store, HandTarget.Store_Crate_Timed, HandTarget.Ad_Watch_Bonus],
    ];

    /// <summary>
    /// Null until the first read and again after TryPatch; a load fills in an entry for each
    /// HandTarget.
    /// </summary>
    static Dictionary<HandTarget, bool>? progress;
    /// <summary>The text that the progress was read from. A reset or a cloud save may replace the preference.</summary>
    static string? storedProgress;

    /// <summary>The first tutorial. It has no trigger: the hand starts it when the title card closes.</summary>
    [Data] StorySequenceScript? firstFTUStep;

    IActionService? _actionService;
    IStorySequenceService? _storySequenceService;
    IContent? loadedContent;
    ActionListeners? listeners;
    Routine? firstStepPoll, crewPurchaseWatch;

    /// <summary>The main game, also while an outing is played.</summary>
    public IStandardContent? standardContent { get; private set; }
    public IStandardContent? RetrieveContent => standardContent;

    public static Dictionary<HandTarget, bool> FtuProgressDictionary
    {
        get
        {
            // A changed preference wins over the flags in memory, so a flag that is set but not
            // saved is lost at the next such reload.
            if (progress is null || storedProgress != QvPlayerPrefs.GetString(Utils.Prefs.FtuProgressKey)) LoadFtuProgressDictionary();
            return progress!;
        }
    }

    public static bool IsFtuGoalComplete(HandTarget handTarget) => FtuProgressDictionary.GetValueOrDefault(handTarget);

    public static void InitialisePlayerPrefsDictionary() => LoadFtuProgressDictionary();

    public static void LoadFtuProgressDictionary()
    {
        storedProgress = QvPlayerPrefs.GetString(Utils.Prefs.FtuProgressKey);
        var stored = Read(storedProgress);
        // Flags are stored by name, so a renamed target starts again as unfinished. Two names with
        // one value would make ToDictionary throw.
        progress = Enum.GetValues<HandTarget>().ToDictionary(target => target, target => stored.GetValueOrDefault(target.ToString()));
        // Writes back when a name is missing, as after a new target or an empty preference. Stored
        // names that are no HandTarget drop out in that save.
        if (progress.Keys.Any(target => !stored.ContainsKey(target.ToString()))) SaveFtuProgressDictionary();
    }

    static Dictionary<string, bool> Read(string json)
    {
        try
        {
            // Empty text is not valid JSON and skips the parser. It gives an empty dictionary, as
            // does the JSON text null, and the caller reads that as nothing finished.
            return (json.Length > 0 ? WebJson.Read<Dictionary<string, bool>>(json) : null) ?? [];
        }
        catch (JsonException)
        {
            NerithLog.LogError("Unable to migrate FTUProgress, FTU Progress will be lost");
            return [];
        }
    }

    public static void SaveFtuProgressDictionary()
    {
        // The cached text is set to what is written, so the next read finds a match and does not
        // parse again.
        storedProgress = WebJson.Write((progress ?? []).ToDictionary(step => step.Key.ToString(), step => step.Value));
        QvPlayerPrefs.SetString(Utils.Prefs.FtuProgressKey, storedProgress);
    }

    /// <summary>Old versions kept a binary object. Where it can't be read, the steps begin anew.</summary>
    [BeforeFirstScene]
    public static void TryPatch()
    {
        progress = null;
        if (!QvPlayerPrefs.HasKey(Utils.Prefs.FtuProgressKey)) return;
        PatchingManager.Patch(new(1, 12, 3), () =>
        {
            progress = Utils.Serialization.ByteArrayStringToObject<Dictionary<HandTarget, bool>>(QvPlayerPrefs.GetString(Utils.Prefs.FtuProgressKey));
            // The converted flags must be saved before the load, which replaces them with whatever
            // the preference holds. The load also adds targets that the old object lacked.
            if (progress is not null) SaveFtuProgressDictionary();
            LoadFtuProgressDictionary();
        });
    }

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _storySequenceService = resolver.Resolve<IStorySequenceService>();
        // A second injection would otherwise leave the earlier listeners running, and each action
        // would be handled twice.
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<EpisodeTitlePanelDisplayedAction>(InitialiseFTU)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    protected override void HandleDestroy()
    {
        listeners?.Stop();
        _actionService = null;
        _storySequenceService = null;
    }

    void CompleteFtuGoal(HandTarget target)
    {
        // A step is saved and announced only on its change to finished, so callers may repeat it
        // freely. HandTarget.Store, for one, stands in two chapters.
        if (IsFtuGoalComplete(target)) return;
        FtuProgressDictionary[target] = true;
        SaveFtuProgressDictionary();
        // The flag is already saved here, so a listener that asks sees the step as done. Without a
        // service the step still counts, but nobody is told.
        if (_actionService?.Get<FtuGoalCompleteAction>() is not { } action) return;
        action.Initialise(target);
        _actionService.Dispatch(action);
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        loadedContent = action.content;
        // Event content changes loadedContent only; standardContent keeps the last main game.
        if (action.content is IStandardContent main and not IEventContent) standardContent = main;
    }

    void InitialiseFTU(EpisodeTitlePanelDisplayedAction action)
    {
        if (standardContent is not { currentStageIndex: var chapter }) return;
        // Marks the chapters before the present one: index 2 finishes rows 0 and 1, index 0 none,
        // and 4 or more all four rows.
        foreach (var step in stepsOfChapters.Take(chapter).SelectMany(steps => steps)) CompleteFtuGoal(step);
        if (chapter == 0 && !IsFtuGoalComplete(HandTarget.Generator_Zero_Unlock)) Restart(ref firstStepPoll, LaunchFirstStep());
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => Restart(ref crewPurchaseWatch, WatchCrewPurchase());

    // The panel, and with it the hand, is switched off between stories.
    static void Restart(ref Routine? routine, IEnumerator steps)
    {
        // Stops the earlier run first, so that a repeated event does not leave two routines of one
        // kind side by side.
        routine?.Stop();
        routine = CoroutineHelper.Instance?.StartRoutine(steps);
    }

    /// <summary>
    /// The routines run on CoroutineHelper and HandleDestroy does not stop them, so this also asks
    /// whether the hand still exists.
    /// </summary>
    bool AreCrewPurchasesLocked => this != null && !IsFtuGoalComplete(HandTarget.Generator_Zero_PurchaseCrew);
    /// <summary>
    /// False as well when no content or stage is loaded or the stage has no rooms.
    /// </summary>
    bool IsFirstRoomOpen => loadedContent?.currentStage?.generatorEntities is [{ generatorState.canBuy: false }, ..];

    IEnumerator LaunchFirstStep()
    {
        // Waits at least one frame, then until UpdatedGeneratorTransforms has handed over the
        // first room's buy button, which the tutorial points at.
        do yield return null;
        while (AreCrewPurchasesLocked && generatorZero.unlock == null);
        // Asked again because the wait also ends when the step gets finished. If the room is
        // already bought, WatchCrewPurchase takes over.
        if (AreCrewPurchasesLocked && !IsFirstRoomOpen) _storySequenceService?.QueueSequence(firstFTUStep);
    }

    /// <summary>The tutorial that unlocks crew purchases begins when the first room is bought, which happens once. A player who missed it catches up here.</summary>
    IEnumerator WatchCrewPurchase()
    {
        for (var quiet = 0f; AreCrewPurchasesLocked;)
        {
            yield return null;
            if (_storySequenceService is not { } stories) yield break;
            // Only an unbroken quiet stretch with the first room bought counts: after 0.6 seconds,
            // one busy frame sets it back to 0 and the full second starts over.
            quiet = stories.IsBusy || !IsFirstRoomOpen ? 0 : quiet + Clock.RealDelta;
            if (quiet < Quiet) continue;
            // With no such tutorial left to play, the step is marked below without one.
            if (stories.UncompletedSequences.FirstOrDefault(UnlocksCrewPurchases) is not { } tutorial) break;
            stories.QueueSequence(tutorial);
            while (stories.IsBusy) yield return null;
            break;
        }
        // Still locked after the replay, or with nothing to replay: marking the step keeps crew
        // purchases from staying locked.
        if (AreCrewPurchasesLocked) CompleteFtuGoal(HandTarget.Generator_Zero_PurchaseCrew);
    }

    /// <summary>
    /// One frame must both show the hand and have this target; a target on a frame without the hand
    /// does not count.
    /// </summary>
    static bool UnlocksCrewPurchases(IStorySequenceScript script) =>
        script.Frames.Any(frame => frame is { FTUHand: true, FTUHandTarget: HandTarget.Generator_Zero_PurchaseCrew });
}
