/*
 * Compares the device's country and platform, as DeviceFacts gives them, with lists of names.
 * Locale and Platforms each supply one value and leave the matching to Includes.
 */
using Platform;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>Decides for whom an offer or a feature is meant.</summary>
    public static class UserSegmentation
    {
        public static class Locale
        {
            public static string GetCountryIso() => DeviceFacts.CountryCode;
            public static bool IsCurrentCountryIncludedInArray(IEnumerable<string> countries) => Includes(countries, GetCountryIso());
        }

        public static class Platforms
        {
            public const string iOS = "iOS", Android = "Android", Editor = "Editor";

            public static string GetPlatform() => DeviceFacts.PlatformName;
            public static bool IsCurrentPlatformIncludedInArray(IEnumerable<string> platforms) => Includes(platforms, GetPlatform());
            public static int GetAndroidAPILevel() => DeviceFacts.SystemLevel;
        }

        /// <summary>
        /// List entries are trimmed and case is ignored, so " gb" matches "GB". An empty wanted
        /// value matches nothing, not even an empty entry.
        /// </summary>
        static bool Includes(IEnumerable<string> names, string wanted) =>
            wanted.Length > 0 && names.Any(name => name.AsSpan().Trim().Equals(wanted, StringComparison.OrdinalIgnoreCase));
    }
}
