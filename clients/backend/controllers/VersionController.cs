/*
 * Asks the backend whether an app version needs updating, either with the version in the path or
 * without any argument.
 */
namespace QvNet;

static partial class QvNetAPI
{
    public static class VersionController
    {
        public static Task<QvNetResponse<Models.Version>> UpdateRequiredAsync(string? appVersion) =>
            Call.Post<Models.Version>($"/Version/UpdateRequired/{appVersion}");
        public static void UpdateRequired(string? appVersion, RequestCompleteDelegate<Models.Version> completion) =>
            UpdateRequiredAsync(appVersion).Then(completion);

        /// <summary>
        /// Passes no version, so the backend must learn it from elsewhere in the request; the
        /// response type is the same.
        /// </summary>
        public static Task<QvNetResponse<Models.Version>> UpdateRequiredHeaderAsync() => Call.Post<Models.Version>("/Version/UpdateRequired");
        public static void UpdateRequiredHeader(RequestCompleteDelegate<Models.Version> completion) => UpdateRequiredHeaderAsync().Then(completion);
    }
}
