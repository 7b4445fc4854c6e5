/*
 * Sends the player's present score and the one expected at the event's end to the event's two
 * boards. PostEventLeaderboards decides whether a post may go out, and GetSubmissions builds the
 * pair of scores. They travel straight to the backend, or through the cache service when its
 * feature is active. Both routes end in Complete, which starts the cooldown and answers the
 * caller.
 */
using Engine.Core;
using Vantor.Implementation;
using static Bellhaven.Utils.QvNet.Leaderboard;

namespace Nerith;

// Every post holds the whole score, so the next one makes up for one that failed.
partial class LeaderboardService
{
    /// <summary>
    /// 30 seconds.
    /// </summary>
    const long leaderboardPostCooldownTicks = 30 * TimeSpan.TicksPerSecond;

    readonly Cooldown postCooldown = new(leaderboardPostCooldownTicks);

    bool CanPostLeaderboards => postCooldown.IsOver(TimeNow, eventSettings?.instanceId);

    void PostAtOnce(IAction action) => PostEventLeaderboards(null, force: true);

    public void PostEventLeaderboards(Action<bool>? onComplete, bool force)
    {
        if (soloEvent is null || eventSettings is null || !inEvent) return;
        // The cooldown holds back only unforced posts that go straight to the backend. With the
        // cache active every post is handed over, and force then means waiting for the submission
        // to complete.
        var isCached = LeaderboardCacheServiceIsActive;
        // The places are settled at the end, also for a player who lingers.
        if (eventSettings.IsScheduledEventCompete() || !isCached && !force && !CanPostLeaderboards) onComplete?.Invoke(false);
        else if (GetSubmissions(soloEvent) is not { } scores) Complete(false);
        else if (!isCached) PostLeaderboards(scores, Complete);
        else if (_leaderboardCacheService is null) Complete(false);
        else _leaderboardCacheService.SubmitScores(scores, Complete, waitForSubmissionCompletion: force);

        // Runs after a failure too. The cooldown counts from the answer, not from the request.
        void Complete(bool success)
        {
            postCooldown.Begin(TimeNow, eventSettings?.instanceId);
            onComplete?.Invoke(success);
        }
    }

    /// <summary>
    /// The connection is tested first, so that offline the answer is false without a request.
    /// </summary>
    static async void PostLeaderboards(LeaderboardPostData[] scores, Action<bool> onSuccess) =>
        onSuccess(LeaderboardPostData.CanReachBackend && await LastWords.Await(LeaderboardPostData.SubmitAll(scores)));

    /// <summary>
    /// Needs exactly two boards; otherwise it logs and returns null, which the caller reports as a
    /// failure. A score of 1000 with 250 still to come gives 1000 and, through Storable, 1250.
    /// </summary>
    LeaderboardPostData[]? GetSubmissions(QvNet.Models.SoloEvent of)
    {
        if (of.Leaderboards is { Count: 2 } boards)
        {
            var score = GetEventScore();
            return [new(boards[PrimaryLeaderboardIndex].Id, score), new(boards[ProjectedLeaderboardIndex].Id, Amounts.Storable(score + GetEarningsToCome()))];
        }
        NerithLog.LogError(of.Leaderboards is null ? $"Leaderboards for SoloEvent: {of.Name} are null."
            : $"HasTwoLeaderboards has returned false for SoloEvent: {of.Name}. {of.Leaderboards.Count} Leaderboard/s were found.");
        return null;
    }

    /// <summary>
    /// With earlier milestones totalling 300 and 50 reached in the current one, the score is 350.
    /// Without a current milestone the saved earnings count instead; that branch relies on the
    /// caller having checked eventSettings.
    /// </summary>
    double GetEventScore() => _content is IEventContent content && content.GetCurrentMilestone() is { } current
        ? content.GetSumPreviousMilestoneTotals() + current.currentProgression
        : eventSettings!.eventSettingsSavedData.gameCurrencyEarned;

    /// <summary>The rates are worked out anew: the kept ones lack the purchase that caused this post, and on arrival they are the main game's.</summary>
    double GetEarningsToCome() => _entityResolver.Resolve<ICurrency>(NerithIdManager.GameCurrencyId) is { } gameCurrency
        ? _projectionService.GetProjectedEarnings(gameCurrency, TimerUtil.ToTimestamp(eventEndTime), refreshPayout: true).currencyAmount
        : 0;
}
