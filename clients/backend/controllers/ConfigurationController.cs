/*
 * Reads configurations from the backend: one by key, several by a list of keys, or all. The
 * callback forms start the Async ones and leave the completion to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class ConfigurationController
    {
        public static Task<QvNetResponse<Configuration>> GetAsync(string? configKey) =>
            Call.Get<Configuration>("/Configuration".With(("configKey", configKey)));
        public static void Get(string? configKey, RequestCompleteDelegate<Configuration> completion) => GetAsync(configKey).Then(completion);

        /// <summary>
        /// Only reads, yet it is a POST, because the list of keys goes in the body. AllAsync needs
        /// no keys and stays a GET.
        /// </summary>
        public static Task<QvNetResponse<List<Configuration>>> MultipleAsync(IReadOnlyList<string>? configKeys) =>
            Call.Post<List<Configuration>>("/Configuration/Multiple", configKeys);
        public static void Multiple(IReadOnlyList<string>? configKeys, RequestCompleteDelegate<List<Configuration>> completion) =>
            MultipleAsync(configKeys).Then(completion);

        public static Task<QvNetResponse<List<Configuration>>> AllAsync() => Call.Get<List<Configuration>>("/Configuration/All");
        public static void All(RequestCompleteDelegate<List<Configuration>> completion) => AllAsync().Then(completion);
    }
}
