/*
 * Checks the outings. The settings record of an outing is the centre: it names its content, theme
 * and claiming content, and holds the rewards for milestones and leaderboard. Most rules start
 * from it and follow eventContentId to the content, whose stages and milestones must agree with
 * it. Each rule yields a problem per breach and works without the others.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Content.Rules;

/// <summary>Outings.</summary>
static class EventRules
{
    const int Tiers = 7, RewardsATier = 6;

    static IEnumerable<(Entry Entry, EventSettingsData Data)> Settings(RecordBook book) => book.Of<EventSettingsData>();
    /// <summary>
    /// Empty if the id has no outing prefix, which the rule below reports.
    /// </summary>
    static string PrefixOf(string id) => ValidationHelper.MatchEventRegex(id).Value;

    /// <summary>
    /// Covers the three ids in the settings and all records of the outing's content. The underscore
    /// is part of the test, so that a longer prefix which merely begins the same isn't accepted. If
    /// the settings' own id has no prefix, nothing can be compared, and all these ids are reported
    /// with "ev-XX" as the pattern.
    /// </summary>
    public static IEnumerable<ContentProblem> All_ids_of_an_outing_begin_alike(RecordBook book) =>
        from settings in Settings(book)
        let prefix = PrefixOf(settings.Data.id)
        let named = new[] { settings.Data.id, settings.Data.uniqueEventContentId, settings.Data.eventThemeId }.Select(id => (settings.Entry, Id: id))
        from own in named.Concat(book.All.Where(entry => entry.Content == settings.Data.eventContentId).Select(entry => (Entry: entry, Id: entry.Id)))
        where prefix == "" || !own.Id.StartsWith(prefix + "_", StringComparison.Ordinal)
        select own.Entry.Problem(own.Id, $"\"{own.Id}\" must begin with the outing's own \"{(prefix == "" ? "ev-XX" : prefix)}_\"");

    /// <summary>
    /// Gives one problem at a time: the claiming content is looked at only when the three ids
    /// differ.
    /// </summary>
    public static IEnumerable<ContentProblem> Its_three_ids_differ_and_it_is_claimed_in_the_main_game(RecordBook book) =>
        from settings in Settings(book)
        let error = !settings.Data.MustHaveUniqueFields(out var same) ? same
            : settings.Data.MustReferenceMainGameContent(settings.Data.claimInContentId) ? null : "\"_claimInContentId\" must be \"mg_content\""
        where error != null
        select settings.Entry.Problem(error);

    public static IEnumerable<ContentProblem> It_has_one_stage(RecordBook book) =>
        from content in book.Of<IEventContentData>()
        where content.Data.stageIds.Length != 1
        select content.Entry.Problem("_stageIds", $"it has {content.Data.stageIds.Length} stages, and needs one");

    /// <summary>
    /// Number and order must both agree. If the content isn't found, its list counts as empty, and
    /// any milestone reward in the settings is then a fault.
    /// </summary>
    public static IEnumerable<ContentProblem> Its_pennants_are_paid_in_their_order(RecordBook book) =>
        from settings in Settings(book)
        let milestones = book.Find<IEventContentData>(settings.Data.eventContentId)?.milestoneDataIds ?? []
        where !settings.Data.milestoneRewards.Select(pair => pair.milestoneId).SequenceEqual(milestones)
        select settings.Entry.Problem("_milestoneRewards", $"its milestones must be those of the content, in their order: {string.Join(", ", milestones)}");

    public static IEnumerable<ContentProblem> A_pennant_asks_for_something(RecordBook book) =>
        from milestone in book.Of<IMilestoneData>()
        where !(milestone.Data.targetAmount > 0)
        select milestone.Entry.Problem("_targetAmount", "\"_targetAmount\" must be above 0");

    /// <summary>
    /// The number of groups must be exact, while their size may vary. Seven groups with 6, 5, 4, 3,
    /// 2, 1 and 0 rewards fail because of the last.
    /// </summary>
    public static IEnumerable<ContentProblem> The_noticeboard_has_seven_places(RecordBook book) =>
        from settings in Settings(book)
        let tiers = settings.Data.leaderboardRewards.Select(tier => tier.rewardIds.Count).ToList()
        where tiers.Count != Tiers || tiers.Exists(rewards => rewards is 0 or > RewardsATier)
        select settings.Entry.Problem("_leaderboardRewards", $"it needs {Tiers} groups of 1 to {RewardsATier} rewards, not {string.Join(", ", tiers)}");

    /// <summary>Prizes are claimed when the outing's own records are gone.</summary>
    public static IEnumerable<ContentProblem> Its_prizes_are_shared_rewards(RecordBook book) =>
        from settings in Settings(book)
        from reward in settings.Data.milestoneRewards.Select(pair => pair.rewardId).Concat(settings.Data.leaderboardRewards.SelectMany(tier => tier.rewardIds)).Distinct()
        where book.All.Any(entry => entry.Id == reward && entry.Content != "")
        select settings.Entry.Problem(reward, $"\"{reward}\" belongs to one content; prizes are claimed in another");
}
