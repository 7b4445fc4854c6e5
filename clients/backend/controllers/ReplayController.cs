/*
 * Posts a replay and fetches a random one by name and version. The callback forms start the Async
 * ones and pass the completion to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class ReplayController
    {
        public static Task<QvNetResponse<Replay>> PostAsync(Replay replay) => Call.Post<Replay>("/Replay", replay);
        public static void Post(Replay replay, RequestCompleteDelegate<Replay> completion) => PostAsync(replay).Then(completion);

        /// <summary>
        /// Both texts are path segments, name first; null would leave one empty.
        /// </summary>
        public static Task<QvNetResponse<Replay>> RandomAsync(string? name, string? version) => Call.Get<Replay>($"/Replay/Random/{name}/{version}");
        public static void Random(string? name, string? version, RequestCompleteDelegate<Replay> completion) => RandomAsync(name, version).Then(completion);
    }
}
