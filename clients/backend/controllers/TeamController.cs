/*
 * Wraps the team endpoints: creating, editing and finding teams, and reading, writing and removing
 * the data prefs stored for them. Reads and the removal pass their filters as named values through
 * With, while create, edit and set send their model as the request body. The callback forms add no
 * logic of their own; they start the matching Async method and pass its task to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class TeamController
    {
        public static Task<QvNetResponse<Team>> CreateAsync(Team team) => Call.Post<Team>("/Team/Create", team);
        public static void Create(Team team, RequestCompleteDelegate<Team> completion) => CreateAsync(team).Then(completion);

        /// <summary>
        /// Shares the Team model with CreateAsync but uses PUT, and the path carries no id, so the
        /// team to edit has to be identified by the model itself.
        /// </summary>
        public static Task<QvNetResponse<Team>> EditAsync(Team team) => Call.Put<Team>("/Team/Edit", team);
        public static void Edit(Team team, RequestCompleteDelegate<Team> completion) => EditAsync(team).Then(completion);

        public static Task<QvNetResponse<List<Team>>> SearchAsync(string? name) => Call.Get<List<Team>>("/Team/Search".With(("name", name)));
        public static void Search(string? name, RequestCompleteDelegate<List<Team>> completion) => SearchAsync(name).Then(completion);

        /// <summary>
        /// The id is nullable and passed by name, not as a path segment, so the route stays
        /// /Team/Info whether or not a team is given.
        /// </summary>
        public static Task<QvNetResponse<Team>> InfoAsync(int? teamId) => Call.Get<Team>("/Team/Info".With(("teamId", teamId)));
        public static void Info(int? teamId, RequestCompleteDelegate<Team> completion) => InfoAsync(teamId).Then(completion);

        /// <summary>
        /// Looks up several teams in one request; the whole list is handed to With under the single
        /// key teamIds.
        /// </summary>
        public static Task<QvNetResponse<List<Team>>> InfoMultiAsync(IReadOnlyList<int>? teamIds) =>
            Call.Get<List<Team>>("/Team/InfoMulti".With(("teamIds", teamIds)));
        public static void InfoMulti(IReadOnlyList<int>? teamIds, RequestCompleteDelegate<List<Team>> completion) => InfoMultiAsync(teamIds).Then(completion);

        public static Task<QvNetResponse<List<Team>>> RandomMultiAsync(int? count) => Call.Get<List<Team>>("/Team/RandomMulti".With(("count", count)));
        public static void RandomMulti(int? count, RequestCompleteDelegate<List<Team>> completion) => RandomMultiAsync(count).Then(completion);

        /// <summary>
        /// Four optional filters travel as named values. The tuple names are the wire names, so
        /// renaming a C# parameter is harmless but changing a quoted key alters the request.
        /// </summary>
        public static Task<QvNetResponse<List<TeamDataPref>>> DataPrefAsync(int? teamId, IReadOnlyList<MembershipStatus>? membershipStatus, IReadOnlyList<string>? keys, string? category) =>
            Call.Get<List<TeamDataPref>>("/Team/GetDataPref".With(("teamId", teamId), ("membershipStatus", membershipStatus), ("keys", keys), ("category", category)));
        public static void DataPref(int? teamId, IReadOnlyList<MembershipStatus>? membershipStatus, IReadOnlyList<string>? keys, string? category, RequestCompleteDelegate<List<TeamDataPref>> completion) =>
            DataPrefAsync(teamId, membershipStatus, keys, category).Then(completion);

        /// <summary>
        /// Takes the same filters as DataPrefAsync apart from membership status, but the result is
        /// a plain string rather than a list of prefs.
        /// </summary>
        public static Task<QvNetResponse<string>> DataPrefActivesAsync(int? teamId, IReadOnlyList<string>? keys, string? category) =>
            Call.Get<string>("/Team/GetDataPrefActives".With(("teamId", teamId), ("keys", keys), ("category", category)));
        public static void DataPrefActives(int? teamId, IReadOnlyList<string>? keys, string? category, RequestCompleteDelegate<string> completion) =>
            DataPrefActivesAsync(teamId, keys, category).Then(completion);

        /// <summary>
        /// Has no team id argument, so anything that ties an entry to a team must be in the entries
        /// themselves or known to the backend.
        /// </summary>
        public static Task<QvNetResponse<string>> SetDataPrefAsync(IReadOnlyList<TeamDataPref>? teamData) => Call.Post<string>("/Team/SetDataPref", teamData);
        public static void SetDataPref(IReadOnlyList<TeamDataPref>? teamData, RequestCompleteDelegate<string> completion) =>
            SetDataPrefAsync(teamData).Then(completion);

        /// <summary>
        /// The keys go with the path through With and no body is passed, unlike the user pref
        /// delete, which sends its keys as the body.
        /// </summary>
        public static Task<QvNetResponse<string>> RemoveDataPrefAsync(IReadOnlyList<string>? keys, string? category) =>
            Call.Delete<string>("/Team/RemoveDataPref".With(("keys", keys), ("category", category)));
        public static void RemoveDataPref(IReadOnlyList<string>? keys, string? category, RequestCompleteDelegate<string> completion) =>
            RemoveDataPrefAsync(keys, category).Then(completion);
    }
}
