/*
 * Wraps the team chat endpoints: fetching the SignalR configuration, joining and leaving a team's
 * chat, reading its history and posting a message. It opens no SignalR connection itself; these
 * are single requests made through Call, with callback forms layered on the tasks.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class TeamChatController
    {
        /// <summary>
        /// Typed as object, so callers get no compile-time shape for the configuration and must
        /// inspect it themselves.
        /// </summary>
        public static Task<QvNetResponse<object>> SignalRConfigurationAsync() => Call.Get<object>("/TeamChat/SignalRConfiguration");
        public static void SignalRConfiguration(RequestCompleteDelegate<object> completion) => SignalRConfigurationAsync().Then(completion);

        public static Task<QvNetResponse<string>> JoinAsync(int teamId) => Call.Put<string>("/TeamChat/JoinTeamChat", teamId);
        public static void Join(int teamId, RequestCompleteDelegate<string> completion) => JoinAsync(teamId).Then(completion);

        public static Task<QvNetResponse<string>> LeaveAsync(int teamId) => Call.Put<string>("/TeamChat/LeaveTeamChat", teamId);
        public static void Leave(int teamId, RequestCompleteDelegate<string> completion) => LeaveAsync(teamId).Then(completion);

        /// <summary>
        /// The three numbers are path segments in fixed order: team 5, page 2, size 20 gives
        /// /TeamChat/ChatHistory/5/2/20. Swapping arguments still compiles.
        /// </summary>
        public static Task<QvNetResponse<List<SignalRTeamChatMessage>>> ChatHistoryAsync(int teamId, int page, int pageSize) =>
            Call.Get<List<SignalRTeamChatMessage>>($"/TeamChat/ChatHistory/{teamId}/{page}/{pageSize}");
        public static void ChatHistory(int teamId, int page, int pageSize, RequestCompleteDelegate<List<SignalRTeamChatMessage>> completion) =>
            ChatHistoryAsync(teamId, page, pageSize).Then(completion);

        public static Task<QvNetResponse<string>> PostAsync(SignalRTeamChatMessage signalRTeamChat) =>
            Call.Post<string>("/TeamChat/PostTeamChat", signalRTeamChat);
        public static void Post(SignalRTeamChatMessage signalRTeamChat, RequestCompleteDelegate<string> completion) =>
            PostAsync(signalRTeamChat).Then(completion);
    }
}
