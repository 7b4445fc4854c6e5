namespace Nerith;

/// <summary>The token here is never replaced: the real one is kept by <see cref="NotificationService"/>.</summary>
public class FirebaseNotifications : PersistentSingleton<FirebaseNotifications>
{
    public string Token { get; } = "This should be replaced with a copy-able token";
}
