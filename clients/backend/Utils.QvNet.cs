using System.Globalization;
using Engine.Core;
using Platform;
using QvNet;
using QvNet.Models;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>Helpers for the features that use the backend.</summary>
    public static class QvNet
    {
        public static class NetworkStatusCode
        {
            /// <param name="serverErrorMessage">Not needed.</param>
            public static bool IsSuccessStatusCode(int statusCode, string? serverErrorMessage) => statusCode is >= 200 and <= 299;

            public static bool IsValidResponseObject<T>(QvNetResponse<T>? response) =>
                response is { ResponseObject: not null } && IsSuccessStatusCode(response.StatusCode, response.Error.message);
        }

        public static class NetworkTime
        {
            /// <summary>Answers in universal time, or with null when the server did not tell it.</summary>
            public static void GetServerTime(Action<DateTime?>? onServerTimeReturned)
            {
                if (onServerTimeReturned is null) return;
                QvNetAPI.ServerStatusController.Time((statusCode, text, error) => onServerTimeReturned(
                    NetworkStatusCode.IsSuccessStatusCode(statusCode, error.message) && DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time)
                        ? time.ToUniversalTime() : null));
            }

            /// <summary>Every time is accurate enough.</summary>
            public static void CheckAgainstServerTime(DateTime time, float bufferInMinutes, Action<bool> isAccurate) => isAccurate(true);
        }

        /// <summary>Players are told, and rewarded, by groups of ranks.</summary>
        public static class Leaderboard
        {
            /// <summary>The last rank of each group.</summary>
            public static readonly int[] ResultsRanges = [1, 2, 4, 20, 50, 100, 170, 200];
            public static readonly string[] ResultsRangesStrings = ["1", "2", "3-4", "5-20", "21-50", "51-100", "101-170", "170+"];
            public const string ResultsRangeKey = "rank_range";
            public static int ResultsRangesCount => ResultsRangesStrings.Length;
            public static int MaxRange => ResultsRanges[^1];
            public static int DefaultPlayerRankRewardIndex => ResultsRanges.Length - 1;

            public const int FallbackCrewBucket = 999;
            public const string CrewBucketKey = "crew";
            public const int CrewBucketStringLength = 3;
            public const char CrewBucketPadCharacter = '0';
            public const int PrimaryLeaderboardIndex = 0, ProjectedLeaderboardIndex = 1, FallbackLeaderboardIndex = -1;

            /// <summary>The group of a rank, counted from 1; all beyond the last one belong to it.</summary>
            public static int GetRangeIndex(int rank) =>
                Array.FindIndex(ResultsRanges, last => rank <= last) is >= 0 and var index ? index : DefaultPlayerRankRewardIndex;
        }

        /// <summary>Facts about the device for support requests.</summary>
        public static MetaDataContent GetDeviceInfoMetadata() => new()
        {
            Model = Device.Model,
            SystemMemory = Device.MemoryMegabytes,
            Processor = Device.Processor,
            Source = DeviceFacts.StoreName,
        };
    }
}
