/*
 * Fetches asset bundle manifests, in variants that differ by three choices: with or without URLs,
 * one answer or a list, and with or without an app version and platform named by the caller. The
 * Async methods put app version and platform in the path and the bundle version in the query. The
 * callback forms only start them and pass the completion to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class AssetBundleController
    {
        public static Task<QvNetResponse<BundleManifest>> ManifestAsync(string? bundleVersion) =>
            Call.Get<BundleManifest>("/AssetBundle/Manifest".With(("bundleVersion", bundleVersion)));
        public static void Manifest(string? bundleVersion, RequestCompleteDelegate<BundleManifest> completion) => ManifestAsync(bundleVersion).Then(completion);

        /// <summary>
        /// App version and platform are path segments, told apart by position: "1.2" and "ios" give
        /// /AssetBundle/ManifestCustom/1.2/ios. Null leaves its segment empty and a slash would add
        /// one, so both need plain, non-empty text. All three parameters are strings, so the
        /// compiler won't catch a wrong order.
        /// </summary>
        public static Task<QvNetResponse<BundleManifest>> ManifestCustomAsync(string? appVersion, string? platform, string? bundleVersion) =>
            Call.Get<BundleManifest>($"/AssetBundle/ManifestCustom/{appVersion}/{platform}".With(("bundleVersion", bundleVersion)));
        public static void ManifestCustom(string? appVersion, string? platform, string? bundleVersion, RequestCompleteDelegate<BundleManifest> completion) =>
            ManifestCustomAsync(appVersion, platform, bundleVersion).Then(completion);

        public static Task<QvNetResponse<AssetBundlesResponse>> ManifestWithUrlsAsync(string? bundleVersion) =>
            Call.Get<AssetBundlesResponse>("/AssetBundle/ManifestWithUrls".With(("bundleVersion", bundleVersion)));
        public static void ManifestWithUrls(string? bundleVersion, RequestCompleteDelegate<AssetBundlesResponse> completion) =>
            ManifestWithUrlsAsync(bundleVersion).Then(completion);

        /// <summary>
        /// Differs from ManifestWithUrlsAsync by one letter in name and path, but answers with a
        /// list of the same type.
        /// </summary>
        public static Task<QvNetResponse<List<AssetBundlesResponse>>> ManifestsWithUrlsAsync(string? bundleVersion) =>
            Call.Get<List<AssetBundlesResponse>>("/AssetBundle/ManifestsWithUrls".With(("bundleVersion", bundleVersion)));
        public static void ManifestsWithUrls(string? bundleVersion, RequestCompleteDelegate<List<AssetBundlesResponse>> completion) =>
            ManifestsWithUrlsAsync(bundleVersion).Then(completion);

        public static Task<QvNetResponse<AssetBundlesResponse>> ManifestCustomWithUrlsAsync(string? appVersion, string? platform, string? bundleVersion) =>
            Call.Get<AssetBundlesResponse>($"/AssetBundle/ManifestCustomWithUrls/{appVersion}/{platform}".With(("bundleVersion", bundleVersion)));
        public static void ManifestCustomWithUrls(string? appVersion, string? platform, string? bundleVersion, RequestCompleteDelegate<AssetBundlesResponse> completion) =>
            ManifestCustomWithUrlsAsync(appVersion, platform, bundleVersion).Then(completion);

        /// <summary>
        /// Keeps the segment order of ManifestCustomAsync, app version before platform, and answers
        /// with a list.
        /// </summary>
        public static Task<QvNetResponse<List<AssetBundlesResponse>>> ManifestsCustomWithUrlsAsync(string? appVersion, string? platform, string? bundleVersion) =>
            Call.Get<List<AssetBundlesResponse>>($"/AssetBundle/ManifestsCustomWithUrls/{appVersion}/{platform}".With(("bundleVersion", bundleVersion)));
        public static void ManifestsCustomWithUrls(string? appVersion, string? platform, string? bundleVersion, RequestCompleteDelegate<List<AssetBundlesResponse>> completion) =>
            ManifestsCustomWithUrlsAsync(appVersion, platform, bundleVersion).Then(completion);
    }
}
