namespace Nerith;

/// <summary>The player's score and place in the live event. Ranks count from 0.</summary>
public interface ILeaderboardService : IService, IInjectable
{
    /// <summary>Whether the event has a second board, for the score that is expected at its end.</summary>
    bool EventHasTwoLeaderboards { get; }

    /// <summary>Outside an event's content nothing is posted, and nothing answered.</summary>
    /// <param name="force">Also shortly after another post.</param>
    void PostEventLeaderboards(Action<bool>? onComplete, bool force);

    string[] GetEarnedLeaderboardRewardIds();
    /// <summary>The place by the last read; behind the last one when there was none.</summary>
    int GetLeaderboardRank(string eventSettingsID);
    int GetEventLeaderboardRank();
    bool HasEventLeaderboardRank();
    /// <summary>The group of places that share their prizes.</summary>
    int GetEventLeaderboardRankIndex();
}
