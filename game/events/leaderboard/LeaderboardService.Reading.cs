/*
 * Reads the event's board from the backend and derives the player's rank and prize group from it.
 * GetEventLeaderboards hands out the kept list during the cooldown; otherwise
 * GetSoloEventLeaderboards fetches a new one and stores rank and list before the callbacks run.
 * The rank getters do not ask the backend: they answer from the last successful read of the event,
 * or with a fallback. Stored ranks count from 0, while GetRangeIndex is given places from 1.
 */
using QvNet;
using QvNet.Models;
using static Bellhaven.Utils.QvNet.Leaderboard;
using Entries = System.Collections.Generic.List<QvNet.Models.LeaderboardEntryIndividualGrouped>;

namespace Nerith;

// The player's place, which is kept for each event until the program ends.
partial class LeaderboardService
{
    /// <param name="rank">From 0.</param>
    /// <param name="rankIndex">The group of places that share their prizes.</param>
    readonly record struct LeaderboardRankData(int rank, int rankIndex);

    /// <summary>
    /// 15 seconds.
    /// </summary>
    const long leaderboardGetCooldownTicks = 15 * TimeSpan.TicksPerSecond;

    readonly Cooldown getCooldown = new(leaderboardGetCooldownTicks);
    /// <summary>
    /// Keyed by the id of the event's settings, so a rank outlives the switch to another event.
    /// </summary>
    readonly Dictionary<string, LeaderboardRankData> cachedLeaderboardRankData = [];
    /// <summary>
    /// Keyed by board id, not by event.
    /// </summary>
    readonly Dictionary<int, int> cachedBucketNumberData = [];
    /// <summary>
    /// Only one list is kept, that of the last successful read, whichever event it was for.
    /// </summary>
    Entries? cachedEventLeaderboards;

    public Action<Entries?>? OnEventLeaderboardRefreshed { get; set; }

    bool CanGetLeaderboards => getCooldown.IsOver(TimeNow, eventSettings?.instanceId);

    /// <summary>
    /// Null without a current event and also before its first successful read; each getter chooses
    /// its own fallback for that.
    /// </summary>
    LeaderboardRankData? Standing => eventSettings is not null && cachedLeaderboardRankData.TryGetValue(eventSettings.instanceId, out var found) ? found : null;

    /// <summary>Best first; equals keep their order.</summary>
    public static Entries Ranked(Entries entries) => [.. entries.OrderByDescending(entry => entry.ScoreBase)];

    /// <summary>
    /// Null while no user is known, without a list, or when the player is not on it.
    /// </summary>
    public LeaderboardEntryIndividualGrouped? GetPlayerEntry(Entries? entries) =>
        QvNetAPI.User?.UserId is { } player ? entries?.Find(entry => entry.User?.UserId == player) : null;

    public int GetLeaderboardRank(string eventSettingsID) => cachedLeaderboardRankData.TryGetValue(eventSettingsID, out var found) ? found.rank : MaxRange;
    public int GetEventLeaderboardRank() => Standing?.rank ?? MaxRange;
    /// <summary>
    /// Without a stored rank the comparison with null gives false.
    /// </summary>
    public bool HasEventLeaderboardRank() => Standing?.rank <= MaxRange;

    public int GetEventLeaderboardRankIndex()
    {
        if (eventSettings is null) NerithLog.LogError("Event Settings is null, cannot get Event Leaderboard Rank Index!", LogLevel.Warning);
        return Standing?.rankIndex ?? DefaultPlayerRankRewardIndex;
    }

    public string[] GetEarnedLeaderboardRewardIds()
    {
        if (eventSettings is null) NerithLog.LogError("eventSettings is null. Unable to display GetEarnedLeaderboardRewardIds", LogLevel.Warning);
        // A standing exists only when eventSettings does, which is what makes the null-forgiving
        // mark hold.
        return Standing is { } standing ? GetRewardIds(eventSettings!, standing.rankIndex) : [];
    }

    /// <summary>The rewards of a group of places. The last group wins nothing.</summary>
    public static string[] GetRewardIds(IEventSettings settings, int rankIndex) =>
        rankIndex < DefaultPlayerRankRewardIndex && settings.GetLeaderboardRewards().ElementAtOrDefault(rankIndex) is { } tier ? [.. tier.rewardIds] : [];

    /// <summary>
    /// During the cooldown both callbacks run before the method returns. After a failed read
    /// onComplete gets null, whereas OnEventLeaderboardRefreshed still gets the list kept from
    /// before.
    /// </summary>
    public async void GetEventLeaderboards(Action<Entries?>? onComplete, bool force)
    {
        var entries = force || CanGetLeaderboards ? await GetSoloEventLeaderboards() : cachedEventLeaderboards;
        onComplete?.Invoke(entries);
        OnEventLeaderboardRefreshed?.Invoke(cachedEventLeaderboards);
    }

    /// <summary>
    /// A read made outside the event's content records null as the cooldown's event. That differs
    /// from the id of any current event, so it does not hold back the next read.
    /// </summary>
    async Task<Entries?> GetSoloEventLeaderboards()
    {
        // Another event may be the current one when the answer comes.
        if (eventSettings?.instanceId is not { } settingsId || GetLeaderboardId() is not { } board)
        {
            NerithLog.LogError("Null argument passed into GetSoloEventLeaderboards", LogLevel.Warning);
            return null;
        }
        // A failed read leaves the stored rank and list untouched and does not start the cooldown.
        if (await GetLeaderboard(board) is not { } entries) return null;
        // With scores 50, 90 and 70 and the player at 70, the ranked order is 90, 70, 50: the rank
        // is 1, and GetRangeIndex gets 2. A player missing from the list gets MaxRange.
        var rank = GetPlayerEntry(entries) is { } player ? Ranked(entries).IndexOf(player) : MaxRange;
        cachedLeaderboardRankData[settingsId] = new(rank, GetRangeIndex(rank + 1));
        // The first look inside an event is always a fresh one.
        getCooldown.Begin(TimeNow, inEvent ? settingsId : null);
        return cachedEventLeaderboards = entries;
    }

    static async Task<Entries?> GetLeaderboard(int board)
    {
        if (!LeaderboardPostData.CanReachBackend) return null;
        var answer = await QvNetAPI.LeaderboardController.ResultsSoloBucketAsync(board, null);
        return Utils.QvNet.NetworkStatusCode.IsValidResponseObject(answer) ? answer.ResponseObject : null;
    }

    /// <summary>Once its time is over an event goes by the expected scores, which hold what was earned while the player was away.</summary>
    int? GetLeaderboardId()
    {
        // Null tells both callers that there is no board to ask.
        if (eventSettings is null || soloEvent?.Leaderboards is not { Count: > 0 } boards) return null;
        var isOver = eventSettings.IsScheduledEventCompete() || eventSettings.IsScheduledEventEnded();
        return boards[isOver && EventHasTwoLeaderboards ? ProjectedLeaderboardIndex : PrimaryLeaderboardIndex].Id;
    }

    public async void GetEventBucketNumber(Action<int> onComplete)
    {
        if (GetLeaderboardId() is not { } board)
        {
            onComplete(FallbackCrewBucket);
            return;
        }
        // The fallback is kept as well when an answer is invalid, so a board with an entry is not
        // asked again.
        if (!cachedBucketNumberData.ContainsKey(board))
        {
            var answer = await QvNetAPI.LeaderboardController.ResultsSoloBucketNumberAsync(board);
            var isValid = Utils.QvNet.NetworkStatusCode.IsValidResponseObject(answer);
            // Another call may have stored this board during the wait; TryAdd then keeps the first
            // number, where Add would throw.
            cachedBucketNumberData.TryAdd(board, isValid ? answer.ResponseObject!.BucketNumber : FallbackCrewBucket);
        }
        onComplete(cachedBucketNumberData[board]);
    }
}
