/*
 * Checks that stories are named, worded and triggered so that they play once, in order, and at a
 * moment that can come. Scripts and databases are loaded from "stories", while stages, jobs and
 * rooms come from the RecordBook. In a database, activators tie a condition to a story by their
 * ids; Scenes joins the three in the order of the activators, and the rules about overtaking rely
 * on that order. These rules also ask StageRules which jobs can be claimed without a given room.
 * The helpers return a reason, or null or nothing when all is well, and the rules turn it into a
 * ContentProblem.
 */
using Engine.Core;
using StorySequence;
using Vantor.Implementation;

namespace Tests.Content.Rules;

/// <summary>Rules for stories. Unknown sets, figures, props, clips and hand targets are refused when their file is read.</summary>
static class StoryRules
{
    /// <summary>
    /// Counted on the translated text, not on what the script holds: 90 characters pass, 91 are
    /// reported.
    /// </summary>
    const int LongestLine = 90;
    /// <summary>
    /// Only while a stage with the id in Ending has a record may the catalogue list the
    /// placeholder, and then it must.
    /// </summary>
    const string Ending = "mg_stage006", Placeholder = "mg_stageXX";

    /// <summary>The stories that the hand and the welcome gift start.</summary>
    static readonly string[] startedByCode = ["EP001_FTU_Galley", "EP001_LI_Welcome"];

    /// <summary>
    /// Each read calls LoadAll again, so compare scripts from two reads by id and not by reference.
    /// </summary>
    static StorySequenceScript[] Scripts => Assets.LoadAll<StorySequenceScript>("stories");
    /// <summary>
    /// A database belongs to the stage in its associatedStageId. Several rules skip it while that
    /// stage has no record.
    /// </summary>
    static SequenceDatabase[] Databases => Assets.LoadAll<SequenceDatabase>("stories");

    /// <summary>
    /// The story's name is put in front here, so callers pass only the rest of the sentence. The
    /// word tells ContentCheck what to point at in the script.
    /// </summary>
    static ContentProblem Problem(StorySequenceScript script, string word, string text) => ContentCheck.At(script, word, $"{script.Name}: {text}");
    /// <summary>
    /// Only the first collection is read. Without one the result is empty, and stories that need a
    /// trigger are then reported as having 0.
    /// </summary>
    static IPlotPointActivatorData[] Activators(SequenceDatabase database) => database.sequenceCollections.FirstOrDefault()?.data.activators ?? [];

    /// <summary>Music, keys and reports go by the name.</summary>
    public static IEnumerable<ContentProblem> A_name_tells_the_kind(RecordBook book) =>
        from script in Scripts
        let named = TypeNamedBy(script.Name)
        where named != script.StorySequenceType || named == StorySequenceType.Cutscene && new[] { "_FTU", "_LI", "EXP" }.Any(script.Name.Contains)
        select Problem(script, "set", $"it is a {script.StorySequenceType}; only tutorials have _FTU in their name, lean-ins _LI and explainers EXP");

    /// <summary>
    /// The first match wins, so a name with both _FTU_ and _LI_ counts as a tutorial.
    /// </summary>
    static StorySequenceType TypeNamedBy(string story)
    {
        if (story.Contains("_FTU_")) return StorySequenceType.FTU;
        if (story.Contains("_LI_")) return StorySequenceType.LeanIn;
        // A mark without its second underscore ends up here: "EP001_FTUGalley" counts as a scene.
        // The rule above therefore searches the names of scenes for the shorter marks too.
        return story.Contains("_EXP_") ? StorySequenceType.ExplainerPopup : StorySequenceType.Cutscene;
    }

    /// <summary>
    /// The first of a group is left alone and each later one is reported with the path of the
    /// first, so three stories of one name give two problems.
    /// </summary>
    public static IEnumerable<ContentProblem> No_two_share_a_name(RecordBook book) =>
        from script in Scripts
        group script by script.id into same
        from later in same.Skip(1)
        select Problem(later, "set", $"{same.First().Path} has this name too");

    /// <summary>The world's camera tells the two apart by the set's name.</summary>
    public static IEnumerable<ContentProblem> Only_scenes_have_a_stage_and_music(RecordBook book) =>
        from script in Scripts
        let isScene = script.StorySequenceType == StorySequenceType.Cutscene
        where script.Frames is not [var first, ..] || (isScene
            ? first.SequenceMusic == null || script.AllSetNames.Any(set => set.Contains("FTU")) || script.Frames.Any(frame => frame.FTUHand)
            : script.Frames.Any(frame => frame.SequenceMusic != null) || script.AllSetNames.Any(set => !set.Contains("FTU")))
        select Problem(script, "set", isScene ? "a scene begins with music, on a set of its own, and has no hand" : "it plays on FTU_world, without music");

    /// <summary>
    /// Frames are numbered before those without text are left out, because a line's term is made
    /// from its place among all frames. Filtering first would shift the numbers and look up the
    /// wrong texts.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_line_is_short_and_has_its_terms(RecordBook book) =>
        from script in Scripts
        from at in script.Frames.Index()
        where at.Item.TextStyle is not null
        let problem = ProblemOfLine(script, at.Index, at.Item.Speaker)
        where problem is not null
        select Problem(script, at.Item.Text, problem);

    /// <summary>
    /// Stops at the first reason, so a line that is too long and lacks a name plate shows the
    /// second problem only once the first is gone.
    /// </summary>
    static string? ProblemOfLine(StorySequenceScript script, int index, string speaker)
    {
        var term = StorySequenceScript.DialogueTerm(script.Name, index);
        if (Terms.Translate(term) is not { } line) return $"there is no text \"{term}\"";
        // The index runs from 0, and the message counts lines from 1.
        if (line.Length > LongestLine) return $"line {index + 1} has {line.Length} characters; a bubble holds {LongestLine}";
        // A line without a speaker needs no plate. The plate's term is made from the line's term;
        // the speaker's name appears only in the message.
        var hasPlate = speaker.Length == 0 || Terms.Translate(StorySequenceScript.ActorTerm(term)) is not null;
        return hasPlate ? null : $"{speaker} has no name plate in \"Actors/\"";
    }

    /// <summary>A scene may have more: those by which later scenes bring it along.</summary>
    public static IEnumerable<ContentProblem> Each_has_its_trigger(RecordBook book) =>
        from database in Databases
        from script in database.sequences
        let count = Activators(database).Count(activator => activator.storySequenceId == script.id)
        let wanted = startedByCode.Contains(script.id) ? 0 : 1
        where count < wanted || count > wanted && script.StorySequenceType != StorySequenceType.Cutscene
        select Problem(script, "set", $"it has {count} triggers in {database.Path}, and needs {wanted}");

    /// <summary>
    /// The rule above counts triggers from the side of the story; this one starts from the
    /// activator and so finds those that lead nowhere. The first collection must exist when it is
    /// indexed, because the activator was read from it.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_trigger_starts_one_story(RecordBook book) =>
        from database in Databases
        from activator in Activators(database)
        let problem = ProblemOfActivator(database, activator)
        where problem is not null
        select ContentCheck.At(database.sequenceCollections[0], activator.plotPointActivationConditionId, problem);

    /// <summary>
    /// Gives the first reason only, in this order: the story is missing, the condition is missing,
    /// the condition is used twice.
    /// </summary>
    static string? ProblemOfActivator(SequenceDatabase database, IPlotPointActivatorData activator)
    {
        var id = activator.plotPointActivationConditionId;
        // On an empty list All is true, so in a database without stories every activator is
        // refused here.
        if (database.sequences.All(script => script.id != activator.storySequenceId)) return $"no story \"{activator.storySequenceId}\"";
        if (database.activationConditions.All(condition => condition.id != id)) return $"no trigger \"{id}\"";
        // The count includes the activator itself, so 1 is normal. When two share a condition,
        // both are reported.
        return Activators(database).Count(other => other.plotPointActivationConditionId == id) > 1 ? $"\"{id}\" can start only one story" : null;
    }

    /// <summary>A stage's stories may be written before its records.</summary>
    public static IEnumerable<ContentProblem> Triggers_wait_for_what_can_happen(RecordBook book) =>
        from database in Databases
        let stage = book.Find<IStageData>(database.associatedStageId)
        where stage is not null
        from condition in database.activationConditions
        from problem in Impossible(condition.data, stage, book)
        select ContentCheck.At(condition, condition.id, $"{condition.id}: {problem}");

    /// <summary>
    /// Unlike the helpers above, this yields every reason it finds, so one condition can give
    /// several problems.
    /// </summary>
    static IEnumerable<string> Impossible(IPlotPointActivationConditionData condition, IStageData stage, RecordBook book)
    {
        // The ids that the stage's record names stand for what can happen in it.
        var ofStage = RecordBook.Names(stage).Select(name => name.Id).ToList();
        // A milestone only has to exist somewhere in the book. Anything else must be named by this
        // stage, so a room that exists but belongs to another stage is still reported.
        foreach (var (id, kind) in RecordBook.Names(condition))
            if (kind == typeof(IMilestoneData) ? book.Find<IMilestoneData>(id) is null : !ofStage.Contains(id))
                yield return $"{stage.id} has no {RecordBook.Word(kind)} \"{id}\"";
        // The search covers the stories of all databases, so a condition may wait for a story of
        // another stage.
        if (condition is StorySequenceCompletedActivationConditionData { targetStorySequenceId: var before } && Scripts.All(script => script.id != before))
            yield return $"no story \"{before}\"";
        // A count equal to the required number passes, since players have claimed that many when
        // they can leave: with 8 required, 8 is fine and 9 is reported.
        if (condition is NumGoalsClaimedActivationConditionData { count: var count } && count > stage.numberOfGoalsRequired)
            yield return $"players may leave {stage.id} before they have claimed {count} jobs";
        // The check above isn't enough for the placeholder: StageRules wants its required number
        // to be higher than its number of jobs, so a small count would pass there although no job
        // can be claimed.
        if (stage.id == Placeholder && (condition is NumGoalsClaimedActivationConditionData or AscensionAvailableActivationConditionData
            || RecordBook.Names(condition).Any(name => name.Kind == typeof(IGoalData))))
            yield return $"{Placeholder} shows no jobs and has no end";
        // Written with its namespace because Nerith has a type of the same name, which the rule on
        // scenes that bring others along accepts as a chapter's opening.
        if (condition is Vantor.Implementation.StageInitializedActivationConditionData)
            yield return "the game never meets this one; write Nerith.StageInitializedActivationConditionDataAsset";
    }

    /// <summary>A scene that comes with a room can't be left out, nor be overtaken by one that counts jobs.</summary>
    public static IEnumerable<ContentProblem> No_count_of_jobs_overtakes_the_scene_of_a_room(RecordBook book) =>
        from database in Databases
        let stage = book.Find<IStageData>(database.associatedStageId)
        where stage is not null
        let scenes = Scenes(database)
        from earlier in scenes
        let room = (earlier.Trigger as BuyGeneratorActivationConditionData)?.generatorId
        where room is not null
        let without = StageRules.JobsWithout(book, stage, room).Length
        from later in scenes.SkipWhile(scene => scene != earlier)
        let count = later.Trigger is NumGoalsClaimedActivationConditionData jobs ? jobs.count : stage.numberOfGoalsRequired
        where count <= without
        let why = $"must be above {without}: so many jobs can be claimed without opening \"{room}\", which {earlier.Script.Name} waits for"
        select later.Trigger is NumGoalsClaimedActivationConditionData ? Problem(later.Script, "set", $"its number of jobs {why}")
            : book.All.First(entry => entry.Data == stage).Problem("_numberOfGoalsRequired", $"\"_numberOfGoalsRequired\" {why}");

    /// <summary>
    /// Players open rooms and claim jobs in any order. Whatever brings a scene must therefore first bring those before it, if they
    /// haven't come yet. The scene that opens a chapter has.
    /// </summary>
    public static IEnumerable<ContentProblem> A_scene_brings_along_those_before_it(RecordBook book) =>
        from database in Databases
        let stage = book.Find<IStageData>(database.associatedStageId)
        let scenes = Scenes(database)
        from later in scenes
        let cause = RecordBook.Names(later.Trigger).ToList()
        where cause.Count > 0
        from earlier in scenes.TakeWhile(scene => scene.Script != later.Script).GroupBy(scene => scene.Script, scene => scene.Trigger)
        where !earlier.Any(trigger => trigger is Nerith.StageInitializedActivationConditionData or EpisodeTitlePanelClosedActivationConditionData
            || RecordBook.Names(trigger).SequenceEqual(cause) && FiresFirst(database, trigger, later.Trigger)
            || IsNeededFor(later.Trigger, trigger, stage, book))
        select Problem(earlier.Key, "set", $"{later.Script.Name} may overtake it; above the trigger of that one, it needs its own for \"{cause[0].Id}\"");

    /// <summary>Whether nobody can claim the job of the one trigger without opening the room of the other.</summary>
    static bool IsNeededFor(IPlotPointActivationConditionData job, IPlotPointActivationConditionData room, IStageData? stage, RecordBook book) =>
        stage is not null && job is GoalClaimedActivationConditionData { goalId: var goal } && room is BuyGeneratorActivationConditionData { generatorId: var id }
        && StageRules.JobsWithout(book, stage, id).All(other => other.id != goal);

    /// <summary>Of two triggers for the same thing. A room is opened before it is entrusted; else their order in the file decides.</summary>
    static bool FiresFirst(SequenceDatabase database, IPlotPointActivationConditionData one, IPlotPointActivationConditionData other) =>
        one.GetType() == other.GetType()
            ? Activators(database).First(activator => activator.plotPointActivationConditionId == one.id || activator.plotPointActivationConditionId == other.id)
                .plotPointActivationConditionId == one.id
            : one is BuyGeneratorActivationConditionData;

    /// <summary>With their triggers, one by one, as the story goes.</summary>
    static List<(StorySequenceScript Script, IPlotPointActivationConditionData Trigger)> Scenes(SequenceDatabase database) =>
    [
        .. from activator in Activators(database)
           join script in database.sequences on activator.storySequenceId equals script.id
           join condition in database.activationConditions on activator.plotPointActivationConditionId equals condition.id
           where script.StorySequenceType == StorySequenceType.Cutscene
           select (script, condition.data)
    ];

    /// <summary>The story of the last stage tells the ending, and must not come before it.</summary>
    public static IEnumerable<ContentProblem> The_catalogue_lists_each_stage_with_stories(RecordBook book) =>
        from catalogue in Assets.LoadAll<SequenceDatabasesAsset>("stories")
        from database in Databases
        let stage = database.associatedStageId
        where book.Find<IStageData>(stage) is not null
        let isListed = catalogue.SequenceDatabaseAssetReferenceDictionary.GetValueOrDefault(stage)?.AssetName == database.Path
            || catalogue.EventSequenceDatabaseReferenceDictionary.Values.Any(reference => reference.AssetName == database.Path)
        where isListed != (stage != Placeholder || book.Find<IStageData>(Ending) is not null)
        select ContentCheck.At(catalogue, stage, isListed ? $"{stage} tells the ending, but there is no {Ending}" : $"{stage} needs a line for \"{database.Path}\"");
}
