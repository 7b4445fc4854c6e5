/*
 * Wraps the user endpoints: looking up users and identifiers, setting name and locale, and
 * connecting or disconnecting outside accounts such as PlayFab, Facebook, Game Center, Steam and
 * Google Play Games. Connect calls yield a User and disconnect calls yield Empty, so a caller that
 * needs fresh user data after a disconnect must fetch it separately. The Async methods hold the
 * route, verb and payload; the callback forms only start them and pass the task to Then. No user
 * or token is stored here between calls.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class UserController
    {
        /// <summary>
        /// The installation id is the entire body, not a field of an object, so the backend has to
        /// read a bare string.
        /// </summary>
        public static Task<QvNetResponse<User>> ConnectInstallationAsync(string? installationId) =>
            Call.Post<User>("/User/ConnectInstallation", installationId);
        public static void ConnectInstallation(string? installationId, RequestCompleteDelegate<User> completion) =>
            ConnectInstallationAsync(installationId).Then(completion);

        /// <summary>
        /// The id is placed straight into the path: "42" gives /User/42. A null id interpolates as
        /// empty text and leaves /User/.
        /// </summary>
        public static Task<QvNetResponse<User>> GetAsync(string? userId) => Call.Get<User>($"/User/{userId}");
        public static void Get(string? userId, RequestCompleteDelegate<User> completion) => GetAsync(userId).Then(completion);

        /// <summary>
        /// A read that uses POST, because the id list is sent as the body; the path therefore stays
        /// the same length however many ids are asked for.
        /// </summary>
        public static Task<QvNetResponse<List<User>>> ManyAsync(IReadOnlyList<string>? userIds) => Call.Post<List<User>>("/User/GetMany", userIds);
        public static void Many(IReadOnlyList<string>? userIds, RequestCompleteDelegate<List<User>> completion) => ManyAsync(userIds).Then(completion);

        /// <summary>
        /// Takes and returns the same Identifier type, so input and result lists look alike to the
        /// compiler. The order and length of the result are not checked here, so don't pair the two
        /// lists by index.
        /// </summary>
        public static Task<QvNetResponse<List<Identifier>>> IdentifiersByExternalIdsAsync(IReadOnlyList<Identifier>? identifiers) =>
            Call.Post<List<Identifier>>("/User/GetIdentifiersByExternalIds", identifiers);
        public static void IdentifiersByExternalIds(IReadOnlyList<Identifier>? identifiers, RequestCompleteDelegate<List<Identifier>> completion) =>
            IdentifiersByExternalIdsAsync(identifiers).Then(completion);

        /// <summary>
        /// Takes bare Facebook id strings, where IdentifiersByExternalIdsAsync takes Identifier
        /// objects; the route tells the backend which kind of id the strings are.
        /// </summary>
        public static Task<QvNetResponse<List<Identifier>>> IdentifiersByFacebookIdsAsync(IReadOnlyList<string>? facebookIds) =>
            Call.Post<List<Identifier>>("/User/GetIdentifiersByFacebookIds", facebookIds);
        public static void IdentifiersByFacebookIds(IReadOnlyList<string>? facebookIds, RequestCompleteDelegate<List<Identifier>> completion) =>
            IdentifiersByFacebookIdsAsync(facebookIds).Then(completion);

        /// <summary>
        /// Has the same signature as the Facebook and Google Play Games lookups, so passing ids of
        /// the wrong service compiles and only the route tells them apart.
        /// </summary>
        public static Task<QvNetResponse<List<Identifier>>> IdentifiersByAppleGameCenterIdsAsync(IReadOnlyList<string>? appleGameCenterIds) =>
            Call.Post<List<Identifier>>("/User/GetIdentifiersByAppleGameCenterIds", appleGameCenterIds);
        public static void IdentifiersByAppleGameCenterIds(IReadOnlyList<string>? appleGameCenterIds, RequestCompleteDelegate<List<Identifier>> completion) =>
            IdentifiersByAppleGameCenterIdsAsync(appleGameCenterIds).Then(completion);

        /// <summary>
        /// Follows the Facebook lookup with its own route; the list is sent as the body without
        /// filtering out duplicates or empty entries.
        /// </summary>
        public static Task<QvNetResponse<List<Identifier>>> IdentifiersByGooglePlayGamesIdsAsync(IReadOnlyList<string>? googlePlayGamesIds) =>
            Call.Post<List<Identifier>>("/User/GetIdentifiersByGooglePlayGamesIds", googlePlayGamesIds);
        public static void IdentifiersByGooglePlayGamesIds(IReadOnlyList<string>? googlePlayGamesIds, RequestCompleteDelegate<List<Identifier>> completion) =>
            IdentifiersByGooglePlayGamesIdsAsync(googlePlayGamesIds).Then(completion);

        /// <summary>
        /// Sends only a country code yet yields a Locale, so use the returned value rather than
        /// assuming a locale from the code sent.
        /// </summary>
        public static Task<QvNetResponse<Locale>> SetLocaleAsync(string? countryCode) => Call.Post<Locale>("/User/SetLocale", countryCode);
        public static void SetLocale(string? countryCode, RequestCompleteDelegate<Locale> completion) => SetLocaleAsync(countryCode).Then(completion);

        /// <summary>
        /// Yields the User from the response; nothing cached is updated here, so callers showing
        /// the name must take it from that result.
        /// </summary>
        public static Task<QvNetResponse<User>> SetNameAsync(string? name) => Call.Put<User>("/User/SetName", name);
        public static void SetName(string? name, RequestCompleteDelegate<User> completion) => SetNameAsync(name).Then(completion);

        /// <summary>
        /// Returns plain strings, unlike the lookups above, which return Identifier objects; the
        /// two lists cannot be exchanged.
        /// </summary>
        public static Task<QvNetResponse<List<string>>> IdentifiersAsync() => Call.Get<List<string>>("/User/GetIdentifiers");
        public static void Identifiers(RequestCompleteDelegate<List<string>> completion) => IdentifiersAsync().Then(completion);

        /// <summary>
        /// PlayFab needs just the session token, sent as the body. The other services below also
        /// pass a user id.
        /// </summary>
        public static Task<QvNetResponse<User>> ConnectPlayFabAsync(string? playfabSessionToken) =>
            Call.Post<User>("/User/ConnectPlayFab", playfabSessionToken);
        public static void ConnectPlayFab(string? playfabSessionToken, RequestCompleteDelegate<User> completion) =>
            ConnectPlayFabAsync(playfabSessionToken).Then(completion);

        /// <summary>
        /// Needs the session token as well, so a caller must still have one at the time of
        /// disconnecting.
        /// </summary>
        public static Task<QvNetResponse<Empty>> DisconnectPlayFabAsync(string? playfabSessionToken) =>
            Call.Post<Empty>("/User/DisconnectPlayFab", playfabSessionToken);
        public static void DisconnectPlayFab(string? playfabSessionToken, RequestCompleteDelegate<Empty> completion) =>
            DisconnectPlayFabAsync(playfabSessionToken).Then(completion);

        /// <summary>
        /// The user id is a named value on the path and the token is the body. Both are strings, so
        /// keep the argument order: id first, token second.
        /// </summary>
        public static Task<QvNetResponse<User>> ConnectFacebookAsync(string? facebookUserId, string? facebookAccessToken) =>
            Call.Post<User>("/User/ConnectFacebook".With(("facebookUserId", facebookUserId)), facebookAccessToken);
        public static void ConnectFacebook(string? facebookUserId, string? facebookAccessToken, RequestCompleteDelegate<User> completion) =>
            ConnectFacebookAsync(facebookUserId, facebookAccessToken).Then(completion);

        /// <summary>
        /// Mirrors the connect call with the same id and token placement, but the response type is
        /// Empty, so success shows only in the response wrapper.
        /// </summary>
        public static Task<QvNetResponse<Empty>> DisconnectFacebookAsync(string? facebookUserId, string? facebookAccessToken) =>
            Call.Post<Empty>("/User/DisconnectFacebook".With(("facebookUserId", facebookUserId)), facebookAccessToken);
        public static void DisconnectFacebook(string? facebookUserId, string? facebookAccessToken, RequestCompleteDelegate<Empty> completion) =>
            DisconnectFacebookAsync(facebookUserId, facebookAccessToken).Then(completion);

        /// <summary>
        /// Uses the id-plus-token layout of the Facebook call; the quoted key is specific to this
        /// service and must change together with the backend.
        /// </summary>
        public static Task<QvNetResponse<User>> ConnectAppleGameCenterAsync(string? appleGameCenterUserId, string? appleGameCenterAccessToken) =>
            Call.Post<User>("/User/ConnectAppleGameCenter".With(("appleGameCenterUserId", appleGameCenterUserId)), appleGameCenterAccessToken);
        public static void ConnectAppleGameCenter(string? appleGameCenterUserId, string? appleGameCenterAccessToken, RequestCompleteDelegate<User> completion) =>
            ConnectAppleGameCenterAsync(appleGameCenterUserId, appleGameCenterAccessToken).Then(completion);

        public static Task<QvNetResponse<Empty>> DisconnectAppleGameCenterAsync(string? appleGameCenterUserId, string? appleGameCenterAccessToken) =>
            Call.Post<Empty>("/User/DisconnectAppleGameCenter".With(("appleGameCenterUserId", appleGameCenterUserId)), appleGameCenterAccessToken);
        public static void DisconnectAppleGameCenter(string? appleGameCenterUserId, string? appleGameCenterAccessToken, RequestCompleteDelegate<Empty> completion) =>
            DisconnectAppleGameCenterAsync(appleGameCenterUserId, appleGameCenterAccessToken).Then(completion);

        /// <summary>
        /// The id goes under steamUserId and the token is the body, so only the key and route
        /// differ from the other services.
        /// </summary>
        public static Task<QvNetResponse<User>> ConnectSteamAsync(string? steamUserId, string? steamAccessToken) =>
            Call.Post<User>("/User/ConnectSteam".With(("steamUserId", steamUserId)), steamAccessToken);
        public static void ConnectSteam(string? steamUserId, string? steamAccessToken, RequestCompleteDelegate<User> completion) =>
            ConnectSteamAsync(steamUserId, steamAccessToken).Then(completion);

        public static Task<QvNetResponse<Empty>> DisconnectSteamAsync(string? steamUserId, string? steamAccessToken) =>
            Call.Post<Empty>("/User/DisconnectSteam".With(("steamUserId", steamUserId)), steamAccessToken);
        public static void DisconnectSteam(string? steamUserId, string? steamAccessToken, RequestCompleteDelegate<Empty> completion) =>
            DisconnectSteamAsync(steamUserId, steamAccessToken).Then(completion);

        /// <summary>
        /// The id key says googlePlayGamesUserId while the token parameter is named
        /// googleAccessToken; the latter name never reaches the wire, as the token is sent as the
        /// bare body.
        /// </summary>
        public static Task<QvNetResponse<User>> ConnectGooglePlayGamesAsync(string? googlePlayGamesUserId, string? googleAccessToken) =>
            Call.Post<User>("/User/ConnectGooglePlayGames".With(("googlePlayGamesUserId", googlePlayGamesUserId)), googleAccessToken);
        public static void ConnectGooglePlayGames(string? googlePlayGamesUserId, string? googleAccessToken, RequestCompleteDelegate<User> completion) =>
            ConnectGooglePlayGamesAsync(googlePlayGamesUserId, googleAccessToken).Then(completion);

        /// <summary>
        /// Takes the same pair as the matching connect call and, like the other disconnects, yields
        /// Empty.
        /// </summary>
        public static Task<QvNetResponse<Empty>> DisconnectGooglePlayGamesAsync(string? googlePlayGamesUserId, string? googleAccessToken) =>
            Call.Post<Empty>("/User/DisconnectGooglePlayGames".With(("googlePlayGamesUserId", googlePlayGamesUserId)), googleAccessToken);
        public static void DisconnectGooglePlayGames(string? googlePlayGamesUserId, string? googleAccessToken, RequestCompleteDelegate<Empty> completion) =>
            DisconnectGooglePlayGamesAsync(googlePlayGamesUserId, googleAccessToken).Then(completion);
    }
}
