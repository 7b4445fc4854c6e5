/*
 * Keeps the player's cloud save settings in QvPlayerPrefs, so that the state, the wish for a
 * forced load and the user id outlast a restart. Nothing is cached: each getter reads the store
 * again. The constants also fix how keys are spelled in a cloud copy, so changing a prefix cuts
 * the link to copies already made.
 */
using Platform;
using QvNet.Models;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>Whether and as whom the player keeps saves at the backend.</summary>
    public static class CloudSaves
    {
        /// <summary>
        /// The numbers are those of HTTP statuses, but 403 stands for work in progress here, where
        /// HTTP calls it Forbidden.
        /// </summary>
        public const int SuccessCode = 200, UnauthorizedCode = 401, InProgressCode = 403, NotFoundCode = 404, ConflictCode = 409;

        /// <summary>Marks a backend preference that carries a save file.</summary>
        public const string CloudSaveVantorPrefix = "VNSD-";
        /// <summary>Marks a copied list of texts.</summary>
        public const string CloudSaveStringArrayPrefix = "StrArray-";
        public const string CloudSaveSelectionButtonFullKey = CloudSaveStringArrayPrefix + Prefs.SaveSelectionButtonKey;
        public const string UserPrefLastSaveIdentifierKey = Prefs.UserPrefLastSaveIdentifier;
        public const string DebugPlatformID = "debug";
        public const string ProviderKey = "provider";

        /// <summary>The places of the four values that are shown for a save.</summary>
        public static class SaveSelection
        {
            public const int SelectionValueCount = 4;
            /// <summary>
            /// The places run from 0 to 3, so a further value needs both a new place and a higher
            /// count.
            /// </summary>
            public const int IndexEpisode = 0, IndexLastSave = 1, IndexVessium = 2, IndexZerrium = 3;
        }

        public static event Action<CloudState>? OnCloudStateChanged;

        public static bool Enabled => GetState() == CloudState.Enabled;

        /// <summary>
        /// The stored number is cast without a check, so renumbering CloudState would change what
        /// existing installations mean by it.
        /// </summary>
        public static CloudState GetState() => (CloudState)QvPlayerPrefs.GetInt(Prefs.CloudSaveState);

        /// <summary>
        /// The state is stored before the event, so a listener that reads GetState sees the new
        /// one. The event also fires when the state stays the same.
        /// </summary>
        public static void SetState(CloudState state)
        {
            QvPlayerPrefs.SetInt(Prefs.CloudSaveState, (int)state);
            OnCloudStateChanged?.Invoke(state);
        }

        public static bool ShouldForceCloudLoad => QvPlayerPrefs.GetBool(Prefs.ShouldForceCloudLoadKey);
        public static void SetUserRequiresForceCloudLoad() => QvPlayerPrefs.SetBool(Prefs.ShouldForceCloudLoadKey, true);
        public static void UserCompletedForceCloudLoad() => QvPlayerPrefs.SetBool(Prefs.ShouldForceCloudLoadKey, false);

        public static bool HasCloudSaveUserID => QvPlayerPrefs.HasKey(Prefs.CloudSaveUserID);
        public static string GetCloudSaveUserID() => QvPlayerPrefs.GetString(Prefs.CloudSaveUserID);

        /// <summary>The first id stays.</summary>
        public static void SetCloudSaveUserId(string userID)
        {
            if (!HasCloudSaveUserID) QvPlayerPrefs.SetString(Prefs.CloudSaveUserID, userID);
        }

        public static string GetPlatformProvider() => DeviceFacts.SignInName;

        /// <summary>
        /// A null preference or a null key gives false, and the prefix may stand anywhere in the
        /// key.
        /// </summary>
        public static bool IsUserPrefVantorData(UserPref? userPref) => userPref?.Key?.Contains(CloudSaveVantorPrefix) == true;
    }
}
