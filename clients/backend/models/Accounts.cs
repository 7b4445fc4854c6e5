/*
 * Holds the data of an authentication result and the account details inside it.
 * AuthenticationResult is the root: it points to one UserAccountInfo, which in turn holds one
 * optional block per linked device, platform or login service. The classes are plain property bags
 * without validation, so a consumer has to check for null at each level before reading deeper. The
 * enums at the end give typed values to the Steam and title blocks.
 */
namespace QvNet.Models;

/// <summary>
/// IsValid defaults to false, so an instance that was never filled in reads as not authenticated.
/// </summary>
[Unused]
public class AuthenticationResult
{
    public bool IsValid { get; set; }
    public string? PlayFabUserId { get; set; }
    /// <summary>
    /// Separate from PlayFabUserId; both are nullable strings, so take care not to pass one where
    /// the other is wanted.
    /// </summary>
    public string? QvNetUserId { get; set; }
    public string? Reason { get; set; }
    /// <summary>
    /// May be null whatever IsValid says, as nothing here ties the two together.
    /// </summary>
    public UserAccountInfo? UserInfo { get; set; }
}

/// <summary>
/// A null block means no details were supplied for that service, so test the block itself before
/// reading an id from it.
/// </summary>
[Unused]
public class UserAccountInfo
{
    public UserAndroidDeviceInfo? AndroidDeviceInfo { get; set; }
    public UserAppleIdInfo? AppleAccountInfo { get; set; }
    /// <summary>
    /// Not nullable: if no value is supplied it stays at the DateTime default, 0001-01-01, rather
    /// than null.
    /// </summary>
    public DateTime Created { get; set; }
    public UserCustomIdInfo? CustomIdInfo { get; set; }
    public UserFacebookInfo? FacebookInfo { get; set; }
    public UserFacebookInstantGamesIdInfo? FacebookInstantGamesIdInfo { get; set; }
    public UserGameCenterInfo? GameCenterInfo { get; set; }
    public UserGoogleInfo? GoogleInfo { get; set; }
    public UserIosDeviceInfo? IosDeviceInfo { get; set; }
    public UserWebPortalInfo? WebPortalInfo { get; set; }
    public UserNintendoSwitchAccountIdInfo? NintendoSwitchAccountInfo { get; set; }
    public UserNintendoSwitchDeviceIdInfo? NintendoSwitchDeviceIdInfo { get; set; }
    /// <summary>
    /// The one list among the linked accounts, so a user can have several OpenID entries; it can be
    /// null as well as empty.
    /// </summary>
    public List<UserOpenIdInfo>? OpenIdInfo { get; set; }
    public string? PlayFabId { get; set; }
    public UserPrivateAccountInfo? PrivateInfo { get; set; }
    public UserPsnInfo? PsnInfo { get; set; }
    public UserSteamInfo? SteamInfo { get; set; }
    public UserTitleInfo? TitleInfo { get; set; }
    public UserTwitchInfo? TwitchInfo { get; set; }
    public string? Username { get; set; }
    public UserXboxInfo? XboxInfo { get; set; }
}

[Unused]
public class UserAndroidDeviceInfo
{
    public string? AndroidDeviceId { get; set; }
}

[Unused]
public class UserAppleIdInfo
{
    public string? AppleSubjectId { get; set; }
}

[Unused]
public class UserCustomIdInfo
{
    public string? CustomId { get; set; }
}

[Unused]
public class UserFacebookInfo
{
    public string? FacebookId { get; set; }
    public string? FullName { get; set; }
}

[Unused]
public class UserFacebookInstantGamesIdInfo
{
    public string? FacebookInstantGamesId { get; set; }
}

[Unused]
public class UserGameCenterInfo
{
    public string? GameCenterId { get; set; }
}

[Unused]
public class UserGoogleInfo
{
    public string? GoogleEmail { get; set; }
    public string? GoogleGender { get; set; }
    public string? GoogleId { get; set; }
    public string? GoogleLocale { get; set; }
    public string? GoogleName { get; set; }
}

[Unused]
public class UserIosDeviceInfo
{
    public string? IosDeviceId { get; set; }
}

[Unused]
public class UserWebPortalInfo
{
    public string? WebPortalId { get; set; }
    public string? WebPortalName { get; set; }
}

[Unused]
public class UserNintendoSwitchAccountIdInfo
{
    public string? NintendoSwitchAccountSubjectId { get; set; }
}

[Unused]
public class UserNintendoSwitchDeviceIdInfo
{
    public string? NintendoSwitchDeviceId { get; set; }
}

/// <summary>
/// An entry is told apart by its parts: in OpenID Connect a subject is unique only within its
/// issuer, so compare Issuer and Subject together.
/// </summary>
[Unused]
public class UserOpenIdInfo
{
    public string? ConnectionId { get; set; }
    public string? Issuer { get; set; }
    public string? Subject { get; set; }
}

[Unused]
public class UserPrivateAccountInfo
{
    public string? Email { get; set; }
}

[Unused]
public class UserPsnInfo
{
    public string? PsnAccountId { get; set; }
    public string? PsnOnlineId { get; set; }
}

[Unused]
public class UserSteamInfo
{
    /// <summary>
    /// Nullable, so null (not supplied) and None (supplied as zero) are two different states.
    /// </summary>
    public TitleActivationStatus? SteamActivationStatus { get; set; }
    public string? SteamCountry { get; set; }
    public Currency2? SteamCurrency { get; set; }
    public string? SteamId { get; set; }
    public string? SteamName { get; set; }
}

[Unused]
public class UserTitleInfo
{
    public string? AvatarUrl { get; set; }
    /// <summary>
    /// Belongs to the title block and is separate from UserAccountInfo.Created; the two may hold
    /// different times.
    /// </summary>
    public DateTime Created { get; set; }
    public string? DisplayName { get; set; }
    public DateTime? FirstLogin { get; set; }
    /// <summary>
    /// Has three states: null means the ban state was not given, so test against true or false
    /// explicitly.
    /// </summary>
    public bool? IsBanned { get; set; }
    public DateTime? LastLogin { get; set; }
    public UserOrigination? Origination { get; set; }
    public EntityKey? TitlePlayerAccount { get; set; }
}

[Unused]
public class UserTwitchInfo
{
    public string? TwitchId { get; set; }
    public string? TwitchUserName { get; set; }
}

[Unused]
public class UserXboxInfo
{
    public string? XboxUserId { get; set; }
}

/// <summary>
/// Id and Type form the key together, so compare both; as a class without Equals, two instances
/// with equal values are still unequal under ==.
/// </summary>
[Unused]
public class EntityKey
{
    public string? Id { get; set; }
    public string? Type { get; set; }
}

/// <summary>
/// Values number themselves from 0 by position, None being 0 and RevokedSteam 4, so inserting one
/// in the middle shifts the later numbers.
/// </summary>
[Unused]
public enum TitleActivationStatus { None, ActivatedTitleKey, PendingSteam, ActivatedSteam, RevokedSteam }

/// <summary>
/// Numbered by position: Organic is 0 and Unknown is 7, so an unset non-nullable value reads as
/// Organic, not Unknown. Append new members at the end to keep existing numbers.
/// </summary>
[Unused]
public enum UserOrigination
{
    Organic, Steam, Google, Amazon, Facebook, WebPortal, GamersFirst, Unknown, IOS, LoadTest, Android, PSN, GameCenter, CustomId,
    XboxLive, Parse, Twitch, ServerCustomId, NintendoSwitchDeviceId, FacebookInstantGamesId, OpenIdConnect, Apple,
    NintendoSwitchAccount,
}

/// <summary>
/// AED is 0 and AFN is 1, so a default value is a real currency; UserSteamInfo keeps its field
/// nullable, which leaves null for no currency. Adding a code in alphabetical place renumbers those
/// after it, which matters wherever values are exchanged as numbers.
/// </summary>
[Unused]
public enum Currency2
{
    AED, AFN, ALL, AMD, ANG, AOA, ARS, AUD, AWG, AZN, BAM, BBD, BDT, BGN, BHD, BIF, BMD, BND, BOB, BRL, BSD, BTN, BWP, BYR, BZD, CAD,
    CDF, CHF, CLP, CNY, COP, CRC, CUC, CUP, CVE, CZK, DJF, DKK, DOP, DZD, EGP, ERN, ETB, EUR, FJD, FKP, GBP, GEL, GGP, GHS, GIP, GMD,
    GNF, GTQ, GYD, HKD, HNL, HRK, HTG, HUF, IDR, ILS, IMP, INR, IQD, IRR, ISK, JEP, JMD, JOD, JPY, KES, KGS, KHR, KMF, KPW, KRW, KWD,
    KYD, KZT, LAK, LBP, LKR, LRD, LSL, LYD, MAD, MDL, MGA, MKD, MMK, MNT, MOP, MRO, MUR, MVR, MWK, MXN, MYR, MZN, NAD, NGN, NIO, NOK,
    NPR, NZD, OMR, PAB, PEN, PGK, PHP, PKR, PLN, PYG, QAR, RON, RSD, RUB, RWF, SAR, SBD, SCR, SDG, SEK, SGD, SHP, SLL, SOS, SPL, SRD,
    STD, SVC, SYP, SZL, THB, TJS, TMT, TND, TOP, TRY, TTD, TVD, TWD, TZS, UAH, UGX, USD, UYU, UZS, VEF, VND, VUV, WST, XAF, XCD, XDR,
    XOF, XPF, YER, ZAR, ZMW, ZWD,
}
