/*
 * Asks the backend for signs of life, its time and its version. Utils builds on two of these
 * calls: NetworkConnection watches the connection with Ping, and NetworkTime reads the clock with
 * Time. The callback forms hand the tasks of the Async ones to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class ServerStatusController
    {
        /// <summary>
        /// The connection watch ignores the text and goes by the status code alone: 200 to 299
        /// counts as connected.
        /// </summary>
        public static Task<QvNetResponse<string>> PingAsync() => Call.Get<string>("/ServerStatus/Ping");
        public static void Ping(RequestCompleteDelegate<string> completion) => PingAsync().Then(completion);

        /// <summary>
        /// The time comes as text. NetworkTime.GetServerTime parses it with the invariant culture
        /// and turns it into universal time, so a change of type here would break that caller.
        /// </summary>
        public static Task<QvNetResponse<string>> TimeAsync() => Call.Get<string>("/ServerStatus/Time");
        public static void Time(RequestCompleteDelegate<string> completion) => TimeAsync().Then(completion);

        /// <summary>
        /// A number instead of text, which must fit into 32 bits.
        /// </summary>
        public static Task<QvNetResponse<int>> TimeEpochAsync() => Call.Get<int>("/ServerStatus/TimeEpoch");
        public static void TimeEpoch(RequestCompleteDelegate<int> completion) => TimeEpochAsync().Then(completion);

        public static Task<QvNetResponse<ServerTimeResponse>> TimeVariousAsync() => Call.Get<ServerTimeResponse>("/ServerStatus/TimeVarious");
        public static void TimeVarious(RequestCompleteDelegate<ServerTimeResponse> completion) => TimeVariousAsync().Then(completion);

        public static Task<QvNetResponse<string>> DbContextTestAsync() => Call.Get<string>("/ServerStatus/DbContextTest");
        public static void DbContextTest(RequestCompleteDelegate<string> completion) => DbContextTestAsync().Then(completion);

        public static Task<QvNetResponse<string>> ApiVersionAsync() => Call.Get<string>("/ServerStatus/ApiVersion");
        public static void ApiVersion(RequestCompleteDelegate<string> completion) => ApiVersionAsync().Then(completion);

        public static Task<QvNetResponse<string>> CheckConnectionAsync() => Call.Get<string>("/ServerStatus/CheckConnection");
        public static void CheckConnection(RequestCompleteDelegate<string> completion) => CheckConnectionAsync().Then(completion);
    }
}
