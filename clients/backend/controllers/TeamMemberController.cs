/*
 * Wraps the team membership endpoints: listing members, inviting users, answering invitations,
 * joining, leaving and changing a member's status. Ids that name the target of an action are path
 * segments, while the optional list filters go through With as named values. The callback forms
 * run the Async method and forward its task to Then, so a change to a route or verb is made in one
 * place.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class TeamMemberController
    {
        /// <summary>
        /// Both list filters and both scalar filters are nullable, and all four are passed on under
        /// their quoted keys without any check here.
        /// </summary>
        public static Task<QvNetResponse<List<TeamMember>>> GetAsync(int? teamId, IReadOnlyList<MembershipStatus>? membershipStatus, bool? includeSharedPrefs, IReadOnlyList<string>? teamDataPrefCategories) =>
            Call.Get<List<TeamMember>>("/TeamMember".With(("teamId", teamId), ("membershipStatus", membershipStatus), ("includeSharedPrefs", includeSharedPrefs), ("teamDataPrefCategories", teamDataPrefCategories)));
        public static void Get(int? teamId, IReadOnlyList<MembershipStatus>? membershipStatus, bool? includeSharedPrefs, IReadOnlyList<string>? teamDataPrefCategories, RequestCompleteDelegate<List<TeamMember>> completion) =>
            GetAsync(teamId, membershipStatus, includeSharedPrefs, teamDataPrefCategories).Then(completion);

        /// <summary>
        /// Has no membership status filter, unlike GetAsync; which members count as active is
        /// decided by the backend.
        /// </summary>
        public static Task<QvNetResponse<List<TeamMember>>> ActiveAsync(int? teamId, bool? includeSharedPrefs, IReadOnlyList<string>? teamDataPrefCategories) =>
            Call.Get<List<TeamMember>>("/TeamMember/Active".With(("teamId", teamId), ("includeSharedPrefs", includeSharedPrefs), ("teamDataPrefCategories", teamDataPrefCategories)));
        public static void Active(int? teamId, bool? includeSharedPrefs, IReadOnlyList<string>? teamDataPrefCategories, RequestCompleteDelegate<List<TeamMember>> completion) =>
            ActiveAsync(teamId, includeSharedPrefs, teamDataPrefCategories).Then(completion);

        /// <summary>
        /// The user id is the last path segment and no body is passed. A null id interpolates as
        /// empty text, leaving /TeamMember/Invite/.
        /// </summary>
        public static Task<QvNetResponse<TeamMember>> InviteAsync(string? userId) => Call.Post<TeamMember>($"/TeamMember/Invite/{userId}");
        public static void Invite(string? userId, RequestCompleteDelegate<TeamMember> completion) => InviteAsync(userId).Then(completion);

        /// <summary>
        /// Identifies the invitation by team id, not by an id of its own, and returns a string
        /// where JoinTeamAsync returns the member.
        /// </summary>
        public static Task<QvNetResponse<string>> RejectInvitationAsync(int teamId) => Call.Put<string>($"/TeamMember/RejectInvitation/{teamId}");
        public static void RejectInvitation(int teamId, RequestCompleteDelegate<string> completion) => RejectInvitationAsync(teamId).Then(completion);

        public static Task<QvNetResponse<List<TeamMember>>> InvitationsAsync() => Call.Get<List<TeamMember>>("/TeamMember/GetInvitations");
        public static void Invitations(RequestCompleteDelegate<List<TeamMember>> completion) => InvitationsAsync().Then(completion);

        public static Task<QvNetResponse<TeamMember>> JoinTeamAsync(int teamId) => Call.Post<TeamMember>($"/TeamMember/JoinTeam/{teamId}");
        public static void JoinTeam(int teamId, RequestCompleteDelegate<TeamMember> completion) => JoinTeamAsync(teamId).Then(completion);

        /// <summary>
        /// Sends no team id, so unlike JoinTeamAsync the caller cannot choose which team is meant.
        /// </summary>
        public static Task<QvNetResponse<TeamMember>> LeaveTeamAsync() => Call.Post<TeamMember>("/TeamMember/LeaveTeam");
        public static void LeaveTeam(RequestCompleteDelegate<TeamMember> completion) => LeaveTeamAsync().Then(completion);

        /// <summary>
        /// The user is named in the path and the new status is the whole body; no team id is sent,
        /// so the team is left to the backend.
        /// </summary>
        public static Task<QvNetResponse<TeamMember>> ChangeStatusAsync(string? userId, MembershipStatus status) =>
            Call.Put<TeamMember>($"/TeamMember/ChangeStatus/{userId}", status);
        public static void ChangeStatus(string? userId, MembershipStatus status, RequestCompleteDelegate<TeamMember> completion) =>
            ChangeStatusAsync(userId, status).Then(completion);
    }
}
