using QvNet;

namespace Nerith;

/// <summary>A score for a board.</summary>
public readonly record struct LeaderboardPostData(int LeaderboardId, double ScoreBase)
{
    public static bool CanReachBackend => NerithQvNetManager.QvNetInitialised && Utils.NetworkConnection.HasQvNetConnection;

    /// <summary>Sends the scores side by side. True when the backend has taken them all.</summary>
    public static async Task<bool> SubmitAll(IEnumerable<LeaderboardPostData> scores)
    {
        var answers = await Task.WhenAll(scores.Select(score =>
            QvNetAPI.LeaderboardController.SubmitScoreSoloBucketWithExponentAsync(0, score.LeaderboardId, score.ScoreBase)));
        return answers.All(answer => answer.IsSuccessfulStatusCode);
    }
}
