using Engine.Core;
using Playing;
using Vantor.Implementation;

namespace Tests.Content.Rules;

/// <summary>Chapters and their jobs.</summary>
static class StageRules
{
    const int Slots = 3;

    /// <summary>A job in its place.</summary>
    /// <param name="Index">Of the chapter; events count like the chapters without locks.</param>
    sealed record Job(Entry Entry, IGoalData Data, IStageData Stage, int Index, IGoalData[] Before);

    static IEnumerable<Job> Jobs(RecordBook book) =>
        from stage in book.Of<IStageData>()
        from slot in stage.Data.goalDataSequences
        let jobs = slot.goalIds.Select(id => book.All.FirstOrDefault(entry => entry.Id == id && entry.Data is IGoalData)).OfType<Entry>().ToList()
        from job in jobs.Select((entry, place) => (entry, place))
        select new Job(job.entry, (IGoalData)job.entry.Data, stage.Data, IndexOf(book, stage.Data), [.. jobs.Take(job.place).Select(e => (IGoalData)e.Data)]);

    static int IndexOf(RecordBook book, IStageData stage) =>
        Array.IndexOf(book.Of<IStandardContentData>().Select(c => c.Data).First(c => c is not IEventContentData).stageIds, stage.id) is >= 0 and var index ? index : int.MaxValue;

    static IGeneratorBalanceData? BalanceOf(RecordBook book, string room) =>
        book.Find<IGeneratorBalanceData>(book.Find<IGeneratorEntityData>(room)?.balanceDataId);

    /// <summary>What is open once all jobs but the last are claimed.</summary>
    static Locks LocksOf(int index, IStageData stage) => new(Math.Min(index, 100), stage.numberOfGoalsRequired - 1, true);

    public static IEnumerable<ContentProblem> The_placeholder_comes_last(RecordBook book) =>
        from content in book.Of<IStandardContentData>()
        where content.Data is not IEventContentData && content.Data.stageIds.LastOrDefault() != StandardContent.StageXXId
        select content.Entry.Problem(StandardContent.StageXXId, $"\"{StandardContent.StageXXId}\" must be the last of \"_stageIds\"");

    /// <summary>What isn't set is carried over from the chapter before.</summary>
    public static IEnumerable<ContentProblem> A_chapter_begins_with_enough_for_its_first_room(RecordBook book) =>
        from stage in book.Of<IStageData>()
        let balance = BalanceOf(book, stage.Data.generatorEntityIds.FirstOrDefault() ?? "")
        let start = stage.Data.startingCurrencyAmounts.Where(a => a.currencyId == balance?.buyCurrencyId).Sum(a => a.currencyAmount)
        where balance != null && start < balance.costToBuy
        select stage.Entry.Problem("_startingCurrencyAmounts", $"it starts with {start} \"{balance.buyCurrencyId}\", but its first room costs {balance.costToBuy}");

    public static IEnumerable<ContentProblem> There_is_room_for_its_jobs(RecordBook book) =>
        from stage in book.Of<IStageData>()
        where stage.Data.goalDataSequences.Length is 0 or > Slots
        select stage.Entry.Problem("_goalDataSequences", $"{stage.Data.goalDataSequences.Length} slots of jobs, but the screen has {Slots}");

    /// <summary>Only the placeholder asks for more than it has: it has no end.</summary>
    public static IEnumerable<ContentProblem> A_chapter_can_be_ended(RecordBook book) =>
        from stage in book.Of<IStageData>()
        let jobs = stage.Data.goalDataSequences.Sum(slot => slot.goalIds.Length)
        where stage.Data.numberOfGoalsRequired <= jobs == (stage.Data.id == StandardContent.StageXXId) || stage.Data.numberOfGoalsRequired < 1
        select stage.Entry.Problem("_numberOfGoalsRequired", $"{stage.Data.numberOfGoalsRequired} jobs are needed, and there are {jobs}");

    public static IEnumerable<ContentProblem> Each_job_is_given_once(RecordBook book) =>
        from goal in book.Of<IGoalData>()
        let count = Jobs(book).Count(job => job.Data == goal.Data)
        where count != 1
        select goal.Entry.Problem(count == 0 ? "no chapter gives this job" : $"it is given {count} times");

    public static IEnumerable<ContentProblem> A_job_asks_for_something(RecordBook book) =>
        from goal in book.Of<IGoalData>()
        where !(goal.Data.amount > 0)
        select goal.Entry.Problem("_amount", "\"_amount\" must be above 0");

    /// <summary>The job's button shows one thing.</summary>
    public static IEnumerable<ContentProblem> A_job_pays_one_currency_or_a_parcel(RecordBook book) =>
        from goal in book.Of<IGoalData>()
        where book.Find<IRewardData>(goal.Data.rewardId) is not (ICurrencyRewardData or IGachaRewardData)
        select goal.Entry.Problem("_rewardId", $"\"{goal.Data.rewardId}\" is neither an amount of one currency nor a parcel");

    /// <summary>It is measured by what the rooms earn when it begins.</summary>
    public static IEnumerable<ContentProblem> Earning_by_time_comes_after_a_room(RecordBook book) =>
        from job in Jobs(book)
        where job.Data is IDynamicGoalData && !job.Before.Any(before => NeedsRooms(before))
        select job.Entry.Problem("no job before it in its slot makes sure that a room earns something");

    static bool NeedsRooms(IGoalData goal) => goal is BuyGeneratorTypeGoalData or GetGeneratorUnitsForGeneratorTypeGoalData or GetTotalGeneratorUnitsGoalData
        or GetGeneratorUnitsForAllGeneratorsGoalData or GetGeneratorUnitsForGeneratorsGoalData or AutomateGeneratorTypeGoalData or AutomateGeneratorsGoalData
        or CollectFromGeneratorTypeGoalData or HitGeneratorUnitTargetsGoalData;

    public static IEnumerable<ContentProblem> A_job_is_about_a_room_of_its_chapter(RecordBook book) =>
        from job in Jobs(book)
        from name in RecordBook.Names(job.Data)
        where name.Kind == typeof(IGeneratorData) && !job.Stage.generatorEntityIds.Contains(name.Id)
        select job.Entry.Problem(name.Id, $"\"{name.Id}\" is not in {job.Stage.id}{ContentProblem.Suggest(name.Id, job.Stage.generatorEntityIds)}");

    /// <summary>While the tutorials keep the first chapters simple, some jobs could not be done.</summary>
    public static IEnumerable<ContentProblem> No_job_needs_what_is_still_locked(RecordBook book) =>
        from job in Jobs(book)
        let locks = LocksOf(job.Index, job.Stage)
        let why = job.Data switch
        {
            AutomateGeneratorTypeGoalData entrust when !CanBeEntrusted(book, locks, entrust.generatorId) => $"\"{entrust.generatorId}\" can't be entrusted",
            AutomateGeneratorsGoalData any when job.Stage.generatorEntityIds.Count(room => CanBeEntrusted(book, locks, room)) < any.amount => "too few rooms can be entrusted",
            UpgradeAnyCurrencyGoalData or UpgradeCurrenciesWithTagsGoalData or GetUpgradesForCurrencyTypeGoalData when !locks.HasCrewScreen => "cards can't be improved",
            MakeAnyTradeGoalData or MakeTradeTypeGoalData or CollectRewardTypeGoalData or CollectFromCollectorTypeGoalData when job.Index < 3 => "there are no swaps, pets or Post Bags",
            _ => null,
        }
        where why != null
        select job.Entry.Problem($"{why} in {job.Stage.id}");

    /// <summary>Without the crew screen nobody gets beyond level 0.</summary>
    static bool CanBeEntrusted(RecordBook book, Locks locks, string room) =>
        locks.CanEntrust(room) && (locks.HasCrewScreen || BalanceOf(book, room)?.upgradeableCurrencyAutomationRequirements is not [{ upgradeableCurrencyLevel: > 0 }, ..]);

    /// <summary>Locks open with the number of claimed jobs: 4 in the first chapter, 3 in the second, 7 in the third, and one is left to do.</summary>
    public static IEnumerable<ContentProblem> There_are_enough_jobs_to_open_every_lock(RecordBook book) =>
        from stage in book.Of<IStageData>()
        let least = IndexOf(book, stage.Data) switch { 0 => 5, 1 => 4, 2 => 7, _ => 0 }
        where stage.Data.numberOfGoalsRequired < least
        select stage.Entry.Problem("_numberOfGoalsRequired", $"the tutorials of this chapter need {least} jobs");

    /// <summary>The tutorial entrusts the first room of the list.</summary>
    public static IEnumerable<ContentProblem> The_galley_is_listed_first(RecordBook book) =>
        from content in book.Of<IStandardContentData>()
        where content.Data is not IEventContentData
        from stage in book.Of<IStageData>()
        where content.Data.stageIds.Contains(stage.Data.id) && stage.Data.generatorEntityIds.FirstOrDefault() != "mg_generator01"
        select stage.Entry.Problem("_generatorEntityIds", "\"mg_generator01\" must be the first room");
}
