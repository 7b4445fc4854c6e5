/*
 * Tells listeners why saves went off and selects the popup's text.
 */
namespace Nerith;

public enum DisableCloudSaveReason
{
    None,
    Unknown,
    MoreThanOneDevice,
    Disabled,
    NoInternetConnection,
    AuthenticationFailed,
    NotFound,
    UserIdMismatch,
}
