namespace Nerith.LeaderboardCacheService;

public interface ILeaderboardCacheService : IService, IInjectable
{
    /// <param name="waitForSubmissionCompletion">When the scores have to wait: whether to answer after their sending, or with false at once.</param>
    Task SubmitScores(LeaderboardPostData[]? scores, Action<bool>? onSuccess, bool waitForSubmissionCompletion);
}
