/*
 * Typed calls to the backend's routes under /server/, grouped into nested classes by subject. Each
 * Async method builds its path, with ids in the path and filters added by With, and hands it to
 * Call together with the body, if there is one. Its twin with a completion starts the same call
 * and passes the outcome on through Then. Nothing is checked or remembered here: a request that
 * fails shows in the status and error of the response. The type argument decides what the reply is
 * decoded into.
 */
using QvNet.Models;

namespace QvNet;

/// <summary>Calls for a trusted server that works for many players. No game makes them.</summary>
[Unused]
public static class QvNetServerAPI
{
    public static class ConfigurationController
    {
        /// <summary>
        /// With leaves out a null key, so the path then goes without a query. Other keys are
        /// encoded: "a b" is sent as configKey=a+b.
        /// </summary>
        public static Task<QvNetResponse<Configuration>> GetAsync(string? configKey) =>
            Call.Get<Configuration>("/server/ServerConfiguration".With(("configKey", configKey)));
        /// <summary>
        /// The completion is called for failures too, so it has to look at the status before it
        /// uses the object.
        /// </summary>
        public static void Get(string? configKey, RequestCompleteDelegate<Configuration> completion) => GetAsync(configKey).Then(completion);
    }

    public static class IdentityController
    {
        /// <summary>
        /// The token travels in the body as a quoted JSON string and not in the address; null is
        /// sent as an empty string.
        /// </summary>
        public static Task<QvNetResponse<AuthenticationResult>> AuthenticatePlayFabSessionTokenAsync(string? playfabSessionToken) =>
            Call.Post<AuthenticationResult>("/server/ServerIdentity/AuthenticatePlayFabSessionToken", playfabSessionToken);
        public static void AuthenticatePlayFabSessionToken(string? playfabSessionToken, RequestCompleteDelegate<AuthenticationResult> completion) =>
            AuthenticatePlayFabSessionTokenAsync(playfabSessionToken).Then(completion);
    }

    public static class InventoryItemController
    {
        /// <summary>
        /// The ids a and b give ?userIds=a&amp;userIds=b. A null or empty list adds nothing, and
        /// the request then names no users.
        /// </summary>
        public static Task<QvNetResponse<List<EquippedInventoryItem>>> ListEquippedItemsForUsersAsync(IReadOnlyList<string>? userIds) =>
            Call.Get<List<EquippedInventoryItem>>("/server/ServerInventoryItem/EquippedItems".With(("userIds", userIds)));
        public static void ListEquippedItemsForUsers(IReadOnlyList<string>? userIds, RequestCompleteDelegate<List<EquippedInventoryItem>> completion) =>
            ListEquippedItemsForUsersAsync(userIds).Then(completion);
    }

    public static class LeaderboardController
    {
        public static Task<QvNetResponse<Leaderboard>> GetAsync(int id) => Call.Get<Leaderboard>($"/server/ServerLeaderboard/{id}");
        public static void Get(int id, RequestCompleteDelegate<Leaderboard> completion) => GetAsync(id).Then(completion);

        /// <summary>
        /// Takes the id of the solo event, not of a leaderboard, and so expects a list in reply.
        /// </summary>
        public static Task<QvNetResponse<List<SoloLeaderboard>>> ForSoloEventAsync(int soloEventId) =>
            Call.Get<List<SoloLeaderboard>>($"/server/ServerLeaderboard/ForSoloEvent/{soloEventId}");
        public static void ForSoloEvent(int soloEventId, RequestCompleteDelegate<List<SoloLeaderboard>> completion) =>
            ForSoloEventAsync(soloEventId).Then(completion);

        /// <summary>
        /// Only filters that are not null are sent: with nameStartsWith "ab" alone the query is
        /// ?nameStartsWith=ab. Times are written without their zone, so a local and a UTC time with
        /// the same clock reading look alike to the backend.
        /// </summary>
        public static Task<QvNetResponse<List<Leaderboard>>> SearchAsync(string? name, string? nameStartsWith, IReadOnlyList<string>? userIds, DateTime? endDateFrom, DateTime? endDateTo) =>
            Call.Get<List<Leaderboard>>("/server/ServerLeaderboard/Search".With(("name", name), ("nameStartsWith", nameStartsWith), ("userIds", userIds), ("endDateFrom", endDateFrom), ("endDateTo", endDateTo)));
        public static void Search(string? name, string? nameStartsWith, IReadOnlyList<string>? userIds, DateTime? endDateFrom, DateTime? endDateTo, RequestCompleteDelegate<List<Leaderboard>> completion) =>
            SearchAsync(name, nameStartsWith, userIds, endDateFrom, endDateTo).Then(completion);

        /// <summary>
        /// The body is written while the request is built, so changes made to the object after this
        /// call are not sent. The reply is decoded into an object of its own; the argument is not
        /// updated.
        /// </summary>
        public static Task<QvNetResponse<Leaderboard>> CreateAsync(Leaderboard newLeaderboard) =>
            Call.Post<Leaderboard>("/server/ServerLeaderboard/Create", newLeaderboard);
        public static void Create(Leaderboard newLeaderboard, RequestCompleteDelegate<Leaderboard> completion) => CreateAsync(newLeaderboard).Then(completion);

        public static Task<QvNetResponse<SoloLeaderboard>> CreateForSoloEventAsync(SoloLeaderboard newSoloLeaderboard) =>
            Call.Post<SoloLeaderboard>("/server/ServerLeaderboard/CreateForSoloEvent", newSoloLeaderboard);
        public static void CreateForSoloEvent(SoloLeaderboard newSoloLeaderboard, RequestCompleteDelegate<SoloLeaderboard> completion) =>
            CreateForSoloEventAsync(newSoloLeaderboard).Then(completion);

        /// <summary>
        /// The path holds no id, so only the body can tell the backend which leaderboard is meant.
        /// </summary>
        public static Task<QvNetResponse<Leaderboard>> UpdateAsync(Leaderboard leaderboard) =>
            Call.Put<Leaderboard>("/server/ServerLeaderboard/Update", leaderboard);
        public static void Update(Leaderboard leaderboard, RequestCompleteDelegate<Leaderboard> completion) => UpdateAsync(leaderboard).Then(completion);

        /// <summary>
        /// As in UpdateAsync, the object itself has to say which leaderboard it is.
        /// </summary>
        public static Task<QvNetResponse<SoloLeaderboard>> UpdateForSoloEventAsync(SoloLeaderboard soloLeaderboard) =>
            Call.Put<SoloLeaderboard>("/server/ServerLeaderboard/UpdateForSoloEvent", soloLeaderboard);
        public static void UpdateForSoloEvent(SoloLeaderboard soloLeaderboard, RequestCompleteDelegate<SoloLeaderboard> completion) =>
            UpdateForSoloEventAsync(soloLeaderboard).Then(completion);

        /// <summary>
        /// The reply is a bare number, and after a failure ResponseObject is 0. Only the status
        /// tells that from a real 0. Null scores are sent as an empty JSON string, not as an empty
        /// list.
        /// </summary>
        public static Task<QvNetResponse<int>> SubmitScoresSoloBucketAsync(int leaderboardId, IReadOnlyList<LeaderboardEntryServerRequest>? scores) =>
            Call.Post<int>($"/server/ServerLeaderboard/SubmitScores/Solo/Bucket/{leaderboardId}", scores);
        public static void SubmitScoresSoloBucket(int leaderboardId, IReadOnlyList<LeaderboardEntryServerRequest>? scores, RequestCompleteDelegate<int> completion) =>
            SubmitScoresSoloBucketAsync(leaderboardId, scores).Then(completion);

        /// <summary>
        /// The locale goes into the path as it is, without the encoding that With gives to queries,
        /// so it must fit a path segment. With leaderboard 7 and locale en the path ends in
        /// /Top/7/en.
        /// </summary>
        public static Task<QvNetResponse<List<int>>> SubmitScoresSoloTopAsync(int leaderboardId, string? locale, IReadOnlyList<LeaderboardEntryServerRequest>? scores) =>
            Call.Post<List<int>>($"/server/ServerLeaderboard/SubmitScores/Solo/Top/{leaderboardId}/{locale}", scores);
        public static void SubmitScoresSoloTop(int leaderboardId, string? locale, IReadOnlyList<LeaderboardEntryServerRequest>? scores, RequestCompleteDelegate<List<int>> completion) =>
            SubmitScoresSoloTopAsync(leaderboardId, locale, scores).Then(completion);

        /// <summary>
        /// Leaderboard 7 and bucket 3 give /Results/Solo/Bucket/7?bucketNumber=3. Bucket 0 is sent
        /// as well, because With leaves out only null.
        /// </summary>
        public static Task<QvNetResponse<List<LeaderboardEntryIndividualGrouped>>> ResultsSoloBucketAsync(int leaderboardId, int bucketNumber) =>
            Call.Get<List<LeaderboardEntryIndividualGrouped>>($"/server/ServerLeaderboard/Results/Solo/Bucket/{leaderboardId}".With(("bucketNumber", bucketNumber)));
        public static void ResultsSoloBucket(int leaderboardId, int bucketNumber, RequestCompleteDelegate<List<LeaderboardEntryIndividualGrouped>> completion) =>
            ResultsSoloBucketAsync(leaderboardId, bucketNumber).Then(completion);

        public static Task<QvNetResponse<List<LeaderboardEntryIndividualTop>>> ResultsSoloTopGlobalAsync(int leaderboardId) =>
            Call.Get<List<LeaderboardEntryIndividualTop>>($"/server/ServerLeaderboard/Results/Solo/Top/Global/{leaderboardId}");
        public static void ResultsSoloTopGlobal(int leaderboardId, RequestCompleteDelegate<List<LeaderboardEntryIndividualTop>> completion) =>
            ResultsSoloTopGlobalAsync(leaderboardId).Then(completion);

        /// <summary>
        /// The locale stands before the id, in the parameters and in the path, the other way round
        /// from SubmitScoresSoloTopAsync.
        /// </summary>
        public static Task<QvNetResponse<List<LeaderboardEntryIndividualTop>>> ResultsSoloTopAsync(string? locale, int leaderboardId) =>
            Call.Get<List<LeaderboardEntryIndividualTop>>($"/server/ServerLeaderboard/Results/Solo/{locale}/{leaderboardId}");
        public static void ResultsSoloTop(string? locale, int leaderboardId, RequestCompleteDelegate<List<LeaderboardEntryIndividualTop>> completion) =>
            ResultsSoloTopAsync(locale, leaderboardId).Then(completion);
    }

    public static class PrefController
    {
        /// <summary>
        /// Each key is encoded for itself, so a key with an ampersand can't split the query:
        /// "a&amp;b" is sent as keys=a%26b.
        /// </summary>
        public static Task<QvNetResponse<List<ServerPref>>> ForKeysAsync(IReadOnlyList<string>? keys) =>
            Call.Get<List<ServerPref>>("/server/ServerPref/ForKeys".With(("keys", keys)));
        public static void ForKeys(IReadOnlyList<string>? keys, RequestCompleteDelegate<List<ServerPref>> completion) => ForKeysAsync(keys).Then(completion);

        /// <summary>
        /// Sent with POST, although method and route are named Put. A reply without a body leaves
        /// ResponseObject null, so success shows only in the status.
        /// </summary>
        public static Task<QvNetResponse<Empty>> PutAsync(IReadOnlyList<ServerPref>? prefsToSave) => Call.Post<Empty>("/server/ServerPref/Put", prefsToSave);
        public static void Put(IReadOnlyList<ServerPref>? prefsToSave, RequestCompleteDelegate<Empty> completion) => PutAsync(prefsToSave).Then(completion);

        /// <summary>
        /// The keys go in the body as a JSON array, so a long list does not lengthen the address.
        /// </summary>
        public static Task<QvNetResponse<Empty>> DeleteAsync(IReadOnlyList<string>? keysToDelete) =>
            Call.Delete<Empty>("/server/ServerPref/Delete", keysToDelete);
        public static void Delete(IReadOnlyList<string>? keysToDelete, RequestCompleteDelegate<Empty> completion) => DeleteAsync(keysToDelete).Then(completion);
    }

    public static class SoftCurrencyController
    {
        /// <summary>
        /// Status 0 does not tell whether the backend took the request. Calling again makes a new
        /// request, with nothing added here that marks it as a repeat.
        /// </summary>
        public static Task<QvNetResponse<Empty>> AwardAsync(SubmitAwardSoftCurrencyRequest request) =>
            Call.Post<Empty>("/server/ServerSoftCurrency/Award", request);
        public static void Award(SubmitAwardSoftCurrencyRequest request, RequestCompleteDelegate<Empty> completion) => AwardAsync(request).Then(completion);
    }
}
