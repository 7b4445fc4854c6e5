/*
 * Keeps the last reported connection state and tells subscribers when it changes.
 * UpdateHasConnection takes in each result, and HasQvNetConnection reads the stored flag.
 */
using Engine.Core;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>Whether the game's backend answers.</summary>
    public static partial class NetworkConnection
    {
        public const string NO_NETWORK_TITLE_LOCALISATION_KEY = "UI/NoNetworkPanel/Title";
        public const string NO_NETWORK_BODY_LOCALISATION_KEY = "UI/NoNetworkPanel/Body";
        public const string NO_NETWORK_CONNECTION_REQUIRED_BODY_LOCALISATION_KEY = "UI/NoNetworkPanel/ConnectionRequiredBody";

        static bool hasConnection;
        static int failAttempts;

        public static event Action<bool>? ConnectionStatusChanged;
        public static bool HasQvNetConnection => hasConnection;

        public static void UpdateHasConnection(bool isConnected)
        {
            // A repeated result stops here, so failAttempts keeps its count. The flag starts as
            // false, so a first report of false raises no event.
            if (hasConnection == isConnected) return;
            hasConnection = isConnected;
            failAttempts = 0;
            // Raised after the fields are set, so a handler that reads HasQvNetConnection sees the
            // new state.
            ConnectionStatusChanged?.Invoke(isConnected);
        }

        [BeforeFirstScene(0)]
        static void Reset()
        {
            // Handlers added before this runs are dropped.
            ConnectionStatusChanged = null;
            (hasConnection, failAttempts) = (false, 0);
        }
    }
}
