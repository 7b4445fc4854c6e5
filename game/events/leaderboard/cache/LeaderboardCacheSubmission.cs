/*
 * Merges scores by LeaderboardId into one batch and carries the callbacks that wait for its
 * result.
 */
namespace Nerith.LeaderboardCacheService;

/// <summary>Scores that will be sent together: the newest for each board.</summary>
public class LeaderboardCacheSubmission
{
    public List<LeaderboardPostData> ScoresPostData { get; } = [];
    public Action<bool>? OnSuccess { get; set; }
    public bool HasData => ScoresPostData.Count > 0;

    /// <summary>
    /// A repeated board keeps its place in the list but takes the later score, without comparing
    /// the two.
    /// </summary>
    public void AddScores(LeaderboardPostData[] scores)
    {
        foreach (var score in scores)
            if (ScoresPostData.FindIndex(kept => kept.LeaderboardId == score.LeaderboardId) is >= 0 and var place) ScoresPostData[place] = score;
            else ScoresPostData.Add(score);
    }
}
