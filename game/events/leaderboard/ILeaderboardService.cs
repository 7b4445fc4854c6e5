namespace Nerith;

/// <summary>The player's score and place in the live event. Ranks count from 0.</summary>
public interface ILeaderboardService : IService, IInjectable
{
    /// <summary>One for the score, one for what it is expected to be at the end.</summary>
    bool EventHasTwoLeaderboards { get; }

    /// <summary>Outside an event's content nothing is posted, and nothing answered.</summary>
    /// <param name="force">Also shortly after another post.</param>
    void PostEventLeaderboards(Action<bool>? onComplete, bool force);

    string[] GetEarnedLeaderboardRewardIds();
    /// <summary>By the last read; behind the last place when there was none.</summary>
    int GetLeaderboardRank(string eventSettingsID);
    int GetEventLeaderboardRank();
    bool HasEventLeaderboardRank();
    /// <summary>The group of places that share their prizes.</summary>
    int GetEventLeaderboardRankIndex();
}
