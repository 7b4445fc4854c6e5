/*
 * Looks up leaderboards, submits solo scores and reads the results. Scores go to one of two
 * families of paths, Bucket or Top, each with a plain, an exponent and a data form; Top also needs
 * a locale. Results are read by bucket, globally, by locale or for a list of users. The Async
 * methods build the requests, and the callback forms hand their tasks to Then. The parameter order
 * isn't the same throughout, so check it at each call.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class LeaderboardController
    {
        public static Task<QvNetResponse<Leaderboard>> GetAsync(int id) => Call.Get<Leaderboard>($"/Leaderboard/{id}");
        public static void Get(int id, RequestCompleteDelegate<Leaderboard> completion) => GetAsync(id).Then(completion);

        /// <summary>
        /// The id here is that of a solo event, not of a leaderboard, and the answer is a list of
        /// SoloLeaderboard rather than one Leaderboard.
        /// </summary>
        public static Task<QvNetResponse<List<SoloLeaderboard>>> ForSoloEventAsync(int soloEventId) =>
            Call.Get<List<SoloLeaderboard>>($"/Leaderboard/ForSoloEvent/{soloEventId}");
        public static void ForSoloEvent(int soloEventId, RequestCompleteDelegate<List<SoloLeaderboard>> completion) =>
            ForSoloEventAsync(soloEventId).Then(completion);

        /// <summary>
        /// The leaderboard is named in the path and the bare number is the body. The answer is a
        /// single int, whereas the Top forms answer with a list.
        /// </summary>
        public static Task<QvNetResponse<int>> SubmitScoreSoloBucketAsync(int leaderboardId, long score) =>
            Call.Post<int>($"/Leaderboard/SubmitScore/Solo/Bucket/{leaderboardId}", score);
        public static void SubmitScoreSoloBucket(int leaderboardId, long score, RequestCompleteDelegate<int> completion) =>
            SubmitScoreSoloBucketAsync(leaderboardId, score).Then(completion);

        /// <summary>
        /// The score is split: the exponent goes in the query, the base in the body. Arguments 6,
        /// 12 and 1.5 post 1.5 to leaderboard 12 with scoreExponent 6. The exponent comes before
        /// the id, and two plain ints in the wrong order would still compile.
        /// </summary>
        public static Task<QvNetResponse<int>> SubmitScoreSoloBucketWithExponentAsync(int? scoreExponent, int leaderboardId, double scoreBase) =>
            Call.Post<int>($"/Leaderboard/SubmitScore/Solo/BucketWithExponent/{leaderboardId}".With(("scoreExponent", scoreExponent)), scoreBase);
        public static void SubmitScoreSoloBucketWithExponent(int? scoreExponent, int leaderboardId, double scoreBase, RequestCompleteDelegate<int> completion) =>
            SubmitScoreSoloBucketWithExponentAsync(scoreExponent, leaderboardId, scoreBase).Then(completion);

        /// <summary>
        /// Wraps the score in a request object, so this path gets an object as its body where the
        /// plain form sends a number.
        /// </summary>
        public static Task<QvNetResponse<int>> SubmitScoreSoloBucketWithDataAsync(int leaderboardId, LeaderboardEntryRequest request) =>
            Call.Post<int>($"/Leaderboard/SubmitScore/Solo/BucketWithData/{leaderboardId}", request);
        public static void SubmitScoreSoloBucketWithData(int leaderboardId, LeaderboardEntryRequest request, RequestCompleteDelegate<int> completion) =>
            SubmitScoreSoloBucketWithDataAsync(leaderboardId, request).Then(completion);

        /// <summary>
        /// The locale is the last path segment, after the id: 12 and "en" end in /Top/12/en. A null
        /// locale would leave that segment empty.
        /// </summary>
        public static Task<QvNetResponse<List<int>>> SubmitScoreSoloTopAsync(int leaderboardId, string? locale, long score) =>
            Call.Post<List<int>>($"/Leaderboard/SubmitScore/Solo/Top/{leaderboardId}/{locale}", score);
        public static void SubmitScoreSoloTop(int leaderboardId, string? locale, long score, RequestCompleteDelegate<List<int>> completion) =>
            SubmitScoreSoloTopAsync(leaderboardId, locale, score).Then(completion);

        /// <summary>
        /// Joins both rules: the exponent comes first and goes in the query, while id and locale
        /// form the end of the path and the base is the body.
        /// </summary>
        public static Task<QvNetResponse<List<int>>> SubmitScoreSoloTopWithExponentAsync(int? scoreExponent, int leaderboardId, string? locale, double scoreBase) =>
            Call.Post<List<int>>($"/Leaderboard/SubmitScore/Solo/TopWithExponent/{leaderboardId}/{locale}".With(("scoreExponent", scoreExponent)), scoreBase);
        public static void SubmitScoreSoloTopWithExponent(int? scoreExponent, int leaderboardId, string? locale, double scoreBase, RequestCompleteDelegate<List<int>> completion) =>
            SubmitScoreSoloTopWithExponentAsync(scoreExponent, leaderboardId, locale, scoreBase).Then(completion);

        public static Task<QvNetResponse<List<int>>> SubmitScoreSoloTopWithDataAsync(int leaderboardId, string? locale, LeaderboardEntryRequest request) =>
            Call.Post<List<int>>($"/Leaderboard/SubmitScore/Solo/TopWithData/{leaderboardId}/{locale}", request);
        public static void SubmitScoreSoloTopWithData(int leaderboardId, string? locale, LeaderboardEntryRequest request, RequestCompleteDelegate<List<int>> completion) =>
            SubmitScoreSoloTopWithDataAsync(leaderboardId, locale, request).Then(completion);

        /// <summary>
        /// The time limit goes in the query and may be null. It is handed on as it comes, with no
        /// change of time zone in this method.
        /// </summary>
        public static Task<QvNetResponse<List<LeaderboardEntryIndividualGrouped>>> ResultsSoloBucketAsync(int leaderboardId, DateTime? notBefore) =>
            Call.Get<List<LeaderboardEntryIndividualGrouped>>($"/Leaderboard/Results/Solo/Bucket/{leaderboardId}".With(("notBefore", notBefore)));
        public static void ResultsSoloBucket(int leaderboardId, DateTime? notBefore, RequestCompleteDelegate<List<LeaderboardEntryIndividualGrouped>> completion) =>
            ResultsSoloBucketAsync(leaderboardId, notBefore).Then(completion);

        /// <summary>
        /// Answers with a LeaderboardBucket instead of the entries, which ResultsSoloBucketAsync
        /// fetches.
        /// </summary>
        public static Task<QvNetResponse<LeaderboardBucket>> ResultsSoloBucketNumberAsync(int leaderboardId) =>
            Call.Get<LeaderboardBucket>($"/Leaderboard/Results/Solo/BucketNumber/{leaderboardId}");
        public static void ResultsSoloBucketNumber(int leaderboardId, RequestCompleteDelegate<LeaderboardBucket> completion) =>
            ResultsSoloBucketNumberAsync(leaderboardId).Then(completion);

        public static Task<QvNetResponse<List<LeaderboardEntryIndividualTop>>> ResultsSoloTopGlobalAsync(int leaderboardId) =>
            Call.Get<List<LeaderboardEntryIndividualTop>>($"/Leaderboard/Results/Solo/Top/Global/{leaderboardId}");
        public static void ResultsSoloTopGlobal(int leaderboardId, RequestCompleteDelegate<List<LeaderboardEntryIndividualTop>> completion) =>
            ResultsSoloTopGlobalAsync(leaderboardId).Then(completion);

        /// <summary>
        /// Here the locale comes before the id, the reverse of the submitting paths, and the path
        /// has no "Top". The locale stands where other calls have a fixed word: "Bucket" and 5
        /// would build the very path of ResultsSoloBucketAsync.
        /// </summary>
        public static Task<QvNetResponse<List<LeaderboardEntryIndividualTop>>> ResultsSoloTopAsync(string? locale, int leaderboardId) =>
            Call.Get<List<LeaderboardEntryIndividualTop>>($"/Leaderboard/Results/Solo/{locale}/{leaderboardId}");
        public static void ResultsSoloTop(string? locale, int leaderboardId, RequestCompleteDelegate<List<LeaderboardEntryIndividualTop>> completion) =>
            ResultsSoloTopAsync(locale, leaderboardId).Then(completion);

        /// <summary>
        /// Reads by POST, because the list of user ids goes in the body. The entries have the same
        /// type as those of ResultsSoloBucketAsync, not that of the Top results.
        /// </summary>
        public static Task<QvNetResponse<List<LeaderboardEntryIndividualGrouped>>> ResultsSoloFriendsAsync(int leaderboardId, IReadOnlyList<string>? userIds) =>
            Call.Post<List<LeaderboardEntryIndividualGrouped>>($"/Leaderboard/Results/Solo/Friends/{leaderboardId}", userIds);
        public static void ResultsSoloFriends(int leaderboardId, IReadOnlyList<string>? userIds, RequestCompleteDelegate<List<LeaderboardEntryIndividualGrouped>> completion) =>
            ResultsSoloFriendsAsync(leaderboardId, userIds).Then(completion);
    }
}
