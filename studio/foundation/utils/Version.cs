using System.Text.RegularExpressions;
using Engine.Core;

namespace Bellhaven;

static partial class Utils
{
    public static partial class Version
    {
        [GeneratedRegex(@"(\d+.\d+.\d+).?(\d*)")]
        private static partial Regex versionRegex { get; }

        public static string ApplicationVersion => App.Version;
        /// <summary>The first three numbers of the version.</summary>
        public static string Version3 => First3(ApplicationVersion);
        /// <summary>The version with a fourth number, 0 if it has none.</summary>
        public static string Version4 => With4(ApplicationVersion);

        internal static string First3(string version) => versionRegex.Match(version).Groups[1].Value;
        internal static string With4(string version) => versionRegex.Match(version).Groups[2].Length == 0 ? version + ".0" : version;
    }
}
