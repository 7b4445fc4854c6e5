using QvNet.Models;

namespace Nerith;

/// <summary>The leaderboards as the backend has them.</summary>
public interface ILeaderboardQvNetService : ILeaderboardService
{
    void InitializeEventData(SoloEvent? soloEvent, IEventSettings? eventSettings, DateTime eventEndTime, bool isDebugEvent);

    /// <param name="onComplete">Gets null when the read failed.</param>
    /// <param name="force">Also shortly after another read.</param>
    void GetEventLeaderboards(Action<List<LeaderboardEntryIndividualGrouped>?>? onComplete, bool force);

    /// <summary>Called after every read, with the newest list that there is.</summary>
    Action<List<LeaderboardEntryIndividualGrouped>?>? OnEventLeaderboardRefreshed { get; set; }

    LeaderboardEntryIndividualGrouped? GetPlayerEntry(List<LeaderboardEntryIndividualGrouped>? entries);
    int? GetQvNetLeaderboardID(int qvNetEventID);
    /// <summary>The number of the group of players that the board shows.</summary>
    void GetEventBucketNumber(Action<int> onComplete);
}
