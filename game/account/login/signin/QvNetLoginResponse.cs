namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>How linking a sign-in to a backend user has ended.</summary>
public enum QvNetLoginResponse { FIRST_TIME_NEW_USER, SAME_ACCOUNT_NEW_AUTHENTICATION_PROVIDER, SIGNED_INTO_EXISTING_ACCOUNT, UNSUCCESSFUL }
