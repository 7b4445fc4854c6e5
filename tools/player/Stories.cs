using Engine.Core;
using Nerith;
using Nerith.CharacterIntroduction;
using StorySequence;

namespace Playing;

/// <summary>Which stories have come up, by the triggers of the real records. Nothing is staged: the player only takes the time to read.</summary>
public sealed class Stories
{
    const double SecondsAFrame = 2.5;

    sealed record Story(string Id, string Stage, bool IsScene, int Frames, IPlotPointActivationConditionData Trigger);
    sealed record Library(Story[] Stories, Dictionary<string, int> Introductions);

    /// <summary>The stories by content folder. Reading the scripts takes longer than playing them.</summary>
    static readonly Dictionary<string, Library> libraries = [];

    readonly Ship ship;
    readonly Library library;
    readonly HashSet<string> told = [];

    public Stories(Ship ship)
    {
        this.ship = ship;
        library = libraries.GetValueOrDefault(ship.ContentFolder) ?? (libraries[ship.ContentFolder] = Read());
        ship.Get<IActionService>().Subscribe<CurrencyObtainedAction>(action => Unread += library.Introductions.GetValueOrDefault(action.currency.staticDataId) * SecondsAFrame);
    }

    /// <summary>The scenes in the order in which they came; tutorials and introductions tell nothing of the story.</summary>
    public List<string> Seen { get; } = [];
    /// <summary>All scenes of the main game. Each chapter's triggers stand in the order of the story.</summary>
    public IEnumerable<string> Scenes => library.Stories.Where(story => story.IsScene && story.Stage.StartsWith("mg_", StringComparison.Ordinal))
        .OrderBy(story => story.Stage, StringComparer.Ordinal).Select(story => story.Id).Distinct();
    public bool HasTold(string id) => told.Contains(id);
    /// <summary>Seconds.</summary>
    public double Unread { get; set; }

    /// <summary>None of the game's own start hooks runs here.</summary>
    [BeforeFirstScene(-1)]
    static void KnowStoryFiles() => StoryFileReader.Register();

    static Library Read() => new(
        [.. from database in Assets.LoadAll<SequenceDatabase>("stories")
            from activator in database.sequenceCollections.SelectMany(collection => collection.data.activators)
            let script = database.sequences.Single(script => script.id == activator.storySequenceId)
            let trigger = database.activationConditions.Single(condition => condition.id == activator.plotPointActivationConditionId)
            select new Story(script.id, database.associatedStageId, script.StorySequenceType == StorySequenceType.Cutscene, script.Frames.Length, trigger.data)],
        Assets.LoadAll<CharacterIntroductionSequenceData>("stories").SelectMany(list => list.characterIntroductionContainers)
            .ToDictionary(entry => entry._currencyId, entry => entry.storySequenceToPlay?.Frames.Length ?? 0));

    /// <summary>Looks for stories that begin now. Call it after anything that may have set one off.</summary>
    /// <param name="claimed">The job that was claimed just now.</param>
    public void Look(string? claimed = null)
    {
        var stage = ship.Stage;
        foreach (var story in library.Stories)
        {
            if (story.Stage != stage.staticDataId || told.Contains(story.Id) || !IsMet(story, stage, claimed)) continue;
            told.Add(story.Id);
            Unread += story.Frames * SecondsAFrame;
            if (story.IsScene) Seen.Add(story.Id);
        }
    }

    bool IsMet(Story story, IStage stage, string? claimed) => story.Trigger switch
    {
        Nerith.StageInitializedActivationConditionData or EpisodeTitlePanelClosedActivationConditionData => true,
        BuyGeneratorActivationConditionData bought => ship.Get<IGeneratorEntity>(bought.generatorId).IsBought(),
        AutomateGeneratorActivationConditionData entrusted => ship.Get<IGeneratorEntity>(entrusted.generatorId).IsAutomated(),
        GoalClaimedActivationConditionData job => job.goalId == claimed,
        GoalReadyToClaimActivationConditionData job => job.goalId == claimed,
        NumGoalsClaimedActivationConditionData jobs => jobs.count == stage.stageSavedData.GetNumberOfCompletedGoals(),
        AscensionAvailableActivationConditionData => stage.CanAscend,
        StorySequenceCompletedActivationConditionData after => told.Contains(after.targetStorySequenceId),
        // The others wait for something on the screen.
        _ => false,
    };
}
