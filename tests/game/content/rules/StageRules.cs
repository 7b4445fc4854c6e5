using System.Text.RegularExpressions;
using Engine.Core;
using Playing;
using Vantor.Implementation;

namespace Tests.Content.Rules;

/// <summary>Chapters and their jobs.</summary>
static partial class StageRules
{
    const int Slots = 3;
    const string ShippedIds = "records/shipped.md";

    [GeneratedRegex(@"[\w-]+_(stage|goal)\w*")] private static partial Regex StageOrJob { get; }

    /// <summary>A job in its place.</summary>
    /// <param name="Index">The number of the chapter, from 0. An outing has the highest, as chapters beyond the locks.</param>
    sealed record Job(Entry Entry, IGoalData Data, IStageData Stage, int Index, IGoalData[] Before);

    static IEnumerable<Job> Jobs(RecordBook book) =>
        from stage in book.Of<IStageData>()
        from slot in stage.Data.goalDataSequences
        let jobs = slot.goalIds.Select(id => book.All.FirstOrDefault(entry => entry.Id == id && entry.Data is IGoalData)).OfType<Entry>().ToList()
        from job in jobs.Select((entry, place) => (entry, place))
        select new Job(job.entry, (IGoalData)job.entry.Data, stage.Data, IndexOf(book, stage.Data), [.. jobs.Take(job.place).Select(e => (IGoalData)e.Data)]);

    static int IndexOf(RecordBook book, IStageData stage) =>
        Array.IndexOf(book.Of<IStandardContentData>().Select(c => c.Data).First(c => c is not IEventContentData).stageIds, stage.id) is >= 0 and var index ? index : int.MaxValue;

    internal static IGeneratorBalanceData? BalanceOf(RecordBook book, string room) =>
        book.Find<IGeneratorBalanceData>(book.Find<IGeneratorEntityData>(room)?.balanceDataId);

    /// <summary>Players are in the middle of these jobs: a save that names one which is gone can't go on.</summary>
    public static IEnumerable<ContentProblem> What_has_shipped_stays(RecordBook book) =>
        from line in File.ReadLines(Path.Combine(GameTest.ContentOfGame, ShippedIds)).Select((text, place) => (Text: text, Number: place + 1))
        from Match id in StageOrJob.Matches(line.Text)
        where !book.Of<IContentData>().Any(content => content.Data.stageIds.Contains(id.Value))
            && !book.Of<IStageData>().Any(stage => stage.Data.goalDataSequences.Any(slot => slot.goalIds.Contains(id.Value)))
        select new ContentProblem(ShippedIds, line.Number, 0, $"{id}: it has shipped, and players' saves name it; it must stay in its list");

    public static IEnumerable<ContentProblem> The_placeholder_comes_last(RecordBook book) =>
        from content in book.Of<IStandardContentData>()
        where content.Data is not IEventContentData && content.Data.stageIds.LastOrDefault() != StandardContent.StageXXId
        select content.Entry.Problem(StandardContent.StageXXId, $"\"{StandardContent.StageXXId}\" must be the last of \"_stageIds\"");

    /// <summary>The placeholder shows no jobs, so none of them is ever claimed.</summary>
    public static IEnumerable<ContentProblem> Nothing_waits_for_the_jobs_of_the_placeholder(RecordBook book) =>
        from job in Jobs(book)
        where job.Stage.id == StandardContent.StageXXId
        let prize = book.Find<IRewardData>(job.Data.rewardId) is ICurrencyRewardData reward ? book.Find<IUpgradeableCurrencyData>(reward.currencyId) : null
        let waiting = prize ?? book.All.FirstOrDefault(entry => entry.Data != job.Stage && RecordBook.Names(entry.Data).Any(name => name.Id == job.Data.id))?.Data
        where waiting != null
        select job.Entry.Problem($"nobody can claim it, so \"{waiting.id}\" would wait for ever");

    /// <summary>All jobs that a player can claim without opening the room.</summary>
    internal static IGoalData[] JobsWithout(RecordBook book, IStageData stage, string room) =>
        [.. stage.goalDataSequences.SelectMany(slot => slot.goalIds.Select(id => book.Find<IGoalData>(id)!).TakeWhile(job => job switch
        {
            GetGeneratorUnitsForAllGeneratorsGoalData => false,
            AutomateGeneratorsGoalData any => any.amount < stage.generatorEntityIds.Length,
            _ => RecordBook.Names(job).All(name => name.Id != room),
        }))];

    /// <summary>An amount that isn't set is carried over from the chapter before.</summary>
    public static IEnumerable<ContentProblem> A_chapter_begins_with_enough_for_its_first_room(RecordBook book) =>
        from stage in book.Of<IStageData>()
        let balance = BalanceOf(book, stage.Data.generatorEntityIds.FirstOrDefault() ?? "")
        let start = stage.Data.startingCurrencyAmounts.Where(a => a.currencyId == balance?.buyCurrencyId).Sum(a => a.currencyAmount)
        where balance != null && start < balance.costToBuy
        select stage.Entry.Problem("_startingCurrencyAmounts", $"it starts with {start} \"{balance.buyCurrencyId}\", but its first room costs {balance.costToBuy}");

    /// <summary>Starting amounts take the place of what the player has.</summary>
    public static IEnumerable<ContentProblem> A_chapter_leaves_players_all_but_glints(RecordBook book) =>
        from stage in book.Of<IStageData>()
        from amount in stage.Data.startingCurrencyAmounts
        where book.Find<ICurrencyData>(amount.currencyId)?.tagIds.Contains("shrd_tag_currency_game") == false
        select stage.Entry.Problem(amount.currencyId!, $"players would lose all their \"{amount.currencyId}\" but {amount.currencyAmount}");

    public static IEnumerable<ContentProblem> There_is_room_for_its_jobs(RecordBook book) =>
        from stage in book.Of<IStageData>()
        where stage.Data.goalDataSequences.Length is 0 or > Slots
        select stage.Entry.Problem("_goalDataSequences", $"{stage.Data.goalDataSequences.Length} slots of jobs, but the screen has {Slots}");

    /// <summary>The placeholder has no end, so it alone asks for more jobs than it has.</summary>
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

    /// <summary>Such a job is measured by what the rooms earn when it begins.</summary>
    public static IEnumerable<ContentProblem> Earning_by_time_comes_after_a_room(RecordBook book) =>
        from job in Jobs(book)
        where job.Data is IDynamicGoalData && !job.Before.Any(before => NeedsRooms(before))
        select job.Entry.Problem("no job before it in its slot makes sure that a room earns something");

    /// <summary>Marks passed before it don't count, and once rooms earn by themselves, a player may have passed all that are within reach.</summary>
    public static IEnumerable<ContentProblem> Marks_are_asked_for_from_the_start(RecordBook book) =>
        from job in Jobs(book)
        where job is { Data: HitGeneratorUnitTargetsGoalData, Index: > 0 and < int.MaxValue, Before.Length: > 0 }
        select job.Entry.Problem("it must be the first of its slot");

    static bool NeedsRooms(IGoalData goal) => goal is BuyGeneratorTypeGoalData or GetGeneratorUnitsForGeneratorTypeGoalData or GetTotalGeneratorUnitsGoalData
        or GetGeneratorUnitsForAllGeneratorsGoalData or GetGeneratorUnitsForGeneratorsGoalData or AutomateGeneratorTypeGoalData or AutomateGeneratorsGoalData
        or CollectFromGeneratorTypeGoalData or HitGeneratorUnitTargetsGoalData;

    public static IEnumerable<ContentProblem> A_job_is_about_a_room_of_its_chapter(RecordBook book) =>
        from job in Jobs(book)
        from name in RecordBook.Names(job.Data)
        where name.Kind == typeof(IGeneratorData) && !job.Stage.generatorEntityIds.Contains(name.Id)
        select job.Entry.Problem(name.Id, $"\"{name.Id}\" is not in {job.Stage.id}{ContentProblem.Suggest(name.Id, job.Stage.generatorEntityIds)}");

    /// <summary>Some things stay locked through the first chapters, so a job that needs them could never be done.</summary>
    public static IEnumerable<ContentProblem> No_job_needs_what_stays_locked(RecordBook book) =>
        from job in Jobs(book)
        let why = WhyNot(book, job.Data, job.Stage, job.Index, job.Stage.numberOfGoalsRequired - 1)
        where why != null
        select job.Entry.Problem($"{why} in {job.Stage.id}");

    /// <summary>Locks open with the number of claimed jobs. Players choose the order, and another job must always be possible.</summary>
    public static IEnumerable<ContentProblem> No_order_of_jobs_is_a_dead_end(RecordBook book) =>
        from stage in book.Of<IStageData>()
        let end = DeadEnd(book, stage.Data, IndexOf(book, stage.Data))
        where end != null
        select stage.Entry.Problem(end[0].id, $"players who have only {string.Join(", ", end.Select(job => job.id))} left in their slots can do none of them yet");

    static List<IGoalData>? DeadEnd(RecordBook book, IStageData stage, int index)
    {
        var slots = Array.ConvertAll(stage.goalDataSequences, slot => slot.goalIds.Select(book.Find<IGoalData>).OfType<IGoalData>().ToList());
        var seen = new HashSet<string>();
        var open = new Stack<int[]>([new int[slots.Length]]);
        while (open.TryPop(out var claimed))
        {
            var count = claimed.Sum();
            if (count >= stage.numberOfGoalsRequired || !seen.Add(string.Join(' ', claimed))) continue;
            var next = Enumerable.Range(0, slots.Length).Where(slot => claimed[slot] < slots[slot].Count).ToList();
            var possible = next.FindAll(slot => WhyNot(book, slots[slot][claimed[slot]], stage, index, count) is null);
            if (next.Count > 0 && possible.Count == 0) return next.ConvertAll(slot => slots[slot][claimed[slot]]);
            foreach (var slot in possible) open.Push([.. claimed.Select((jobs, i) => i == slot ? jobs + 1 : jobs)]);
        }
        return null;
    }

    /// <summary>The reason why players can't do a job once they have claimed so many; null when they can.</summary>
    static string? WhyNot(RecordBook book, IGoalData goal, IStageData stage, int index, int claimed)
    {
        var locks = new Locks(index, claimed, true);
        // Without the crew screen nobody gets beyond level 0.
        bool CanEntrust(string room) => locks.CanEntrust(room)
            && (locks.HasCrewScreen || BalanceOf(book, room)?.upgradeableCurrencyAutomationRequirements is not [{ upgradeableCurrencyLevel: > 0 }, ..]);

        return goal switch
        {
            AutomateGeneratorTypeGoalData entrust when !CanEntrust(entrust.generatorId) => $"\"{entrust.generatorId}\" can't be entrusted",
            AutomateGeneratorsGoalData any when stage.generatorEntityIds.Count(CanEntrust) < any.amount => "too few rooms can be entrusted",
            UpgradeAnyCurrencyGoalData or UpgradeCurrenciesWithTagsGoalData or GetUpgradesForCurrencyTypeGoalData when !locks.HasCrewScreen => "cards can't be improved",
            MakeAnyTradeGoalData or MakeTradeTypeGoalData or CollectRewardTypeGoalData or CollectFromCollectorTypeGoalData when index < 3 => "there are no swaps, pets or Post Bags",
            CollectUpgradeableCurrencyTypeGoalData or CollectCurrenciesWithTagsGoalData or SpendCurrencyTypeGoalData or SpendCurrenciesWithTagsGoalData when index == 0 =>
                "there is neither a store nor a card to collect",
            _ => null,
        };
    }

    /// <summary>Locks open with the number of claimed jobs: 4 in the first chapter, 3 in the second, 7 in the third, and one is left to do.</summary>
    public static IEnumerable<ContentProblem> There_are_enough_jobs_to_open_every_lock(RecordBook book) =>
        from stage in book.Of<IStageData>()
        let least = IndexOf(book, stage.Data) switch { 0 => 5, 1 => 4, 2 => 7, _ => 0 }
        where stage.Data.numberOfGoalsRequired < least
        select stage.Entry.Problem("_numberOfGoalsRequired", $"the tutorials of this chapter need {least} jobs");

    /// <summary>A chapter can be left before all its jobs are done, but not before those that bring somebody.</summary>
    public static IEnumerable<ContentProblem> Nobody_is_missed_by_leaving_early(RecordBook book) =>
        from job in Jobs(book)
        where job.Index < int.MaxValue && book.Find<IRewardData>(job.Data.rewardId) is ICurrencyUnlockRewardData
        let others = job.Stage.goalDataSequences.Sum(slot => slot.goalIds.Contains(job.Data.id) ? job.Before.Length : slot.goalIds.Length)
        where others >= job.Stage.numberOfGoalsRequired
        select job.Entry.Problem($"players may leave {job.Stage.id} without it, and never get its card");

    /// <summary>The tutorial entrusts the first room of the list.</summary>
    public static IEnumerable<ContentProblem> The_galley_is_listed_first(RecordBook book) =>
        from content in book.Of<IStandardContentData>()
        where content.Data is not IEventContentData
        from stage in book.Of<IStageData>()
        where content.Data.stageIds.Contains(stage.Data.id) && stage.Data.generatorEntityIds.FirstOrDefault() != "mg_generator01"
        select stage.Entry.Problem("_generatorEntityIds", "\"mg_generator01\" must be the first room");
}
