/*
 * Tells how a sign-in ended; a missing or empty name counts as Canceled.
 */
namespace Platform;

public enum SignInStatus { Success, InternalError, Canceled }
