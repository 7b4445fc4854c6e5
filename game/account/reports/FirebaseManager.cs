namespace Nerith;

/// <summary>Keeps the components of the platform's services, which stand beside it, for the whole run.</summary>
public class FirebaseManager : PersistentSingleton<FirebaseManager>
{
    public CrashlyticsInit? crashlyticsInit { get; private set; }
    public FirebaseNotifications? firebaseNotifications { get; private set; }

    public static bool IsCrashlyticsReady => CrashlyticsInit.IsReady;

    protected override void Initialise()
    {
        base.Initialise();
        crashlyticsInit = Get<CrashlyticsInit>();
        firebaseNotifications = Get<FirebaseNotifications>();
    }
}
