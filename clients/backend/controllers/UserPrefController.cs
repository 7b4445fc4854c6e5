/*
 * Reads, saves and deletes the user's prefs, and reads server prefs, through single requests.
 * Saves and deletes can carry the version last seen and yield metadata, which lets a caller learn
 * the state after its own write before making the next one. Nothing is remembered here, so
 * tracking that version is the caller's job.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class UserPrefController
    {
        public static Task<QvNetResponse<List<UserPref>>> GetAsync() => Call.Get<List<UserPref>>("/UserPref");
        public static void Get(RequestCompleteDelegate<List<UserPref>> completion) => GetAsync().Then(completion);

        /// <summary>
        /// Narrows the read to the given keys, passed by name as one list; GetAsync is the form
        /// without a key filter.
        /// </summary>
        public static Task<QvNetResponse<List<UserPref>>> ForKeysAsync(IReadOnlyList<string>? keys) =>
            Call.Get<List<UserPref>>("/UserPref/ForKeys".With(("keys", keys)));
        public static void ForKeys(IReadOnlyList<string>? keys, RequestCompleteDelegate<List<UserPref>> completion) => ForKeysAsync(keys).Then(completion);

        public static Task<QvNetResponse<List<UserPref>>> ForSharedPrefAsync() => Call.Get<List<UserPref>>("/UserPref/ForSharedPref");
        public static void ForSharedPref(RequestCompleteDelegate<List<UserPref>> completion) => ForSharedPrefAsync().Then(completion);

        /// <summary>
        /// Returns ServerPref, a separate type from UserPref, although the route sits under
        /// /UserPref; there is no matching save here.
        /// </summary>
        public static Task<QvNetResponse<List<ServerPref>>> ServerPrefsAsync(IReadOnlyList<string>? keys) =>
            Call.Get<List<ServerPref>>("/UserPref/ServerPrefs".With(("keys", keys)));
        public static void ServerPrefs(IReadOnlyList<string>? keys, RequestCompleteDelegate<List<ServerPref>> completion) =>
            ServerPrefsAsync(keys).Then(completion);

        /// <summary>
        /// The singular route takes one key and yields one pref, not a list of one.
        /// </summary>
        public static Task<QvNetResponse<ServerPref>> ServerPrefAsync(string? key) => Call.Get<ServerPref>("/UserPref/ServerPref".With(("key", key)));
        public static void ServerPref(string? key, RequestCompleteDelegate<ServerPref> completion) => ServerPrefAsync(key).Then(completion);

        public static Task<QvNetResponse<UserPrefMetadata>> MetadataAsync() => Call.Get<UserPrefMetadata>("/UserPref/Metadata");
        public static void Metadata(RequestCompleteDelegate<UserPrefMetadata> completion) => MetadataAsync().Then(completion);

        /// <param name="seenVersion">The version last seen, 0 for no save. If another installation has saved since, the backend refuses with 409.</param>
        public static Task<QvNetResponse<UserPrefMetadata>> SaveAsync(IReadOnlyList<UserPref>? prefsToSave, int? seenVersion = null) =>
            Call.Post<UserPrefMetadata>("/UserPref/Save".With(("seenVersion", seenVersion)), prefsToSave);
        /// <summary>
        /// The completion comes before seenVersion because C# wants optional parameters last.
        /// Omitting the version passes null, which is not the same as 0.
        /// </summary>
        public static void Save(IReadOnlyList<UserPref>? prefsToSave, RequestCompleteDelegate<UserPrefMetadata> completion, int? seenVersion = null) =>
            SaveAsync(prefsToSave, seenVersion).Then(completion);

        /// <param name="seenVersion">The version last seen, as for a save.</param>
        public static Task<QvNetResponse<UserPrefMetadata>> DeleteAsync(IReadOnlyList<string>? keysToDelete, int? seenVersion = null) =>
            Call.Delete<UserPrefMetadata>("/UserPref/Delete".With(("seenVersion", seenVersion)), keysToDelete);
        /// <summary>
        /// Keys are sent as the body of the DELETE and the version as a named value, so both
        /// survive together in one request.
        /// </summary>
        public static void Delete(IReadOnlyList<string>? keysToDelete, RequestCompleteDelegate<UserPrefMetadata> completion, int? seenVersion = null) =>
            DeleteAsync(keysToDelete, seenVersion).Then(completion);
    }
}
