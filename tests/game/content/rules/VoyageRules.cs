/*
 * Checks stages and jobs against limits of the screens that show them: the type of a stage, its
 * closing game, its number of markers and the advice for a kind of job. Two of the rules work on
 * Chapters, which leaves out the last stage id of each main content, so that ids a, b, c give the
 * chapters a and b. Markers and Games repeat what the named ui files contain and must change
 * together with them.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Content.Rules;

/// <summary>Rules for what the jobs' cards and a chapter's end show.</summary>
static class VoyageRules
{
    /// <summary>The number of markers in ui/episode/chapter, and in ui/episode/line.</summary>
    const int Markers = 36;
    /// <summary>The games in ui/tapping/game.</summary>
    static readonly string[] Games = ["shrd_tag_minigame_kettle", "shrd_tag_minigame_star"];

    /// <summary>The stages of the main game that can be ended.</summary>
    static IEnumerable<(Entry Entry, IStageData Data)> Chapters(RecordBook book) =>
        from stage in book.Of<IStageData>()
        where book.Of<IStandardContentData>().Any(content => content.Data is not IEventContentData && content.Data.stageIds.SkipLast(1).Contains(stage.Data.id))
        select (stage.Entry, stage.Data);

    public static IEnumerable<ContentProblem> Stages_pay_what_their_cards_show(RecordBook book) =>
        from stage in book.Of<IStageData>()
        where stage.Data is not LumaroomStageData
        select stage.Entry.Problem($"it must be a {nameof(LumaroomStageDataAsset)}");

    /// <summary>
    /// A tag that is null or not in Games is reported. A chapter whose data is not an
    /// ILumaroomStageData is passed over here.
    /// </summary>
    public static IEnumerable<ContentProblem> Chapters_end_with_a_tapping_game(RecordBook book) =>
        from chapter in Chapters(book)
        where chapter.Data is ILumaroomStageData stage && !Games.Contains(stage.MiniGameTypeTagId)
        select chapter.Entry.Problem($"its \"_miniGameTypeTagId\" must be one of {string.Join(", ", Games)}");

    /// <summary>
    /// 36 jobs still fit and 37 are reported; fewer jobs than markers are allowed.
    /// </summary>
    public static IEnumerable<ContentProblem> The_bar_of_a_chapter_has_a_marker_for_each_job(RecordBook book) =>
        from chapter in Chapters(book)
        where chapter.Data.numberOfGoalsRequired > Markers
        select chapter.Entry.Problem("_numberOfGoalsRequired", $"ui/episode/chapter and ui/episode/line have {Markers} markers");

    /// <summary>
    /// The term ends in the class name of the goal that the data creates, so an entity has to be
    /// made to learn it, and renaming such a class changes the text it needs. Goals taught by hand
    /// need no text. Jobs of the same kind are each reported.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_kind_of_job_has_its_advice(RecordBook book) =>
        from job in book.Of<GoalData>()
        let goal = (IGoal)job.Data.CreateEntity(job.Data.id)
        let term = "UI/GoalTypePanel/" + goal.GetType().Name
        where !NewGoalTypeQueueManager.IsTaughtByHand(goal) && Terms.Translate(term) is null
        select job.Entry.Problem($"there is no text \"{term}\"");
}
