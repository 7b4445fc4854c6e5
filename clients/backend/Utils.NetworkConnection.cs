using Engine.Core;
using QvNet;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>Asks again and again whether the game's backend answers. A lost connection counts after a second try.</summary>
    public static class NetworkConnection
    {
        public const string NO_NETWORK_TITLE_LOCALISATION_KEY = "UI/NoNetworkPanel/Title";
        public const string NO_NETWORK_BODY_LOCALISATION_KEY = "UI/NoNetworkPanel/Body";
        public const string NO_NETWORK_CONNECTION_REQUIRED_BODY_LOCALISATION_KEY = "UI/NoNetworkPanel/ConnectionRequiredBody";

        const float SECONDS_PER_PING = 10;
        const int FAIL_THRESHOLD = 2;

        static Routine? serverPingingCoroutine;
        static bool hasConnection;
        /// <summary>Failed pings. Only a change of the answer resets the count: when a second try succeeds, the next failure counts at once.</summary>
        static int failAttempts;

        public static event Action<bool>? ConnectionStatusChanged;
        public static bool HasQvNetConnection => hasConnection;

        [BeforeFirstScene]
        static void Initialise()
        {
            ConnectionStatusChanged = null;
            hasConnection = false;
            failAttempts = 0;
            GetQvNetConnectionStatus(answers =>
            {
                hasConnection = answers;
                ConnectionStatusChanged.Raise(answers);
                PingLater();
            });
        }

        static void PingLater() => serverPingingCoroutine = CoroutineHelper.WaitForRealSeconds(SECONDS_PER_PING, BeginPingingServer);

        public static void BeginPingingServer() => GetQvNetConnectionStatus(answers =>
        {
            if (!answers && hasConnection && ++failAttempts < FAIL_THRESHOLD)
            {
                BeginPingingServer();
                return;
            }
            UpdateHasConnection(answers);
            PingLater();
        });

        /// <summary>Stops the pings. If one is on its way, its answer starts them again.</summary>
        public static void StopPingingServer()
        {
            serverPingingCoroutine?.Stop();
            serverPingingCoroutine = null;
        }

        public static void GetQvNetConnectionStatus(Action<bool> onComplete)
        {
            // Asked as the wrong user, the backend would refuse every ping.
            if (QvNetAPI.IsUserInDoubt) QvNetAPI.Reconnect((_, _, _) => Ping());
            else Ping();

            void Ping() => QvNetAPI.ServerStatusController.Ping((statusCode, _, error) =>
                onComplete(QvNet.NetworkStatusCode.IsSuccessStatusCode(statusCode, error.message)));
        }

        public static void UpdateHasConnection(bool isConnected)
        {
            if (hasConnection == isConnected) return;
            hasConnection = isConnected;
            failAttempts = 0;
            ConnectionStatusChanged.Raise(isConnected);
        }
    }
}
