/*
 * Lists the debug page on which a tester makes the backend, adverts, sign-in, shop and social
 * network misbehave, moves the clock on, or sets off single events. SwitchBoard calls ListRows
 * once on waking and keeps the getters and setters given to it. The state lives in the objects
 * that the rows name, except for the hours skipped, which are kept here.
 */
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Lets things go wrong outside the game, with a line for each. All choices hold until the program ends.</summary>
public class StandInSwitches : SwitchBoard, IInjectable
{
    IFacebookService facebookService;
    INotificationService notificationService;
    /// <summary>Time never runs backwards, so a choice below it changes nothing.</summary>
    double hoursAhead;

    /// <summary>
    /// Looked up at each use, so the rows follow whichever backend is current.
    /// </summary>
    static LocalBackend Backend => LocalBackend.Current;

    /// <summary>
    /// The services are used only inside the actions of keys, so the rows can be listed before this
    /// has run.
    /// </summary>
    public void Inject(IResolver resolver)
    {
        facebookService = resolver.Resolve<IFacebookService>();
        notificationService = resolver.Resolve<INotificationService>();
    }

    /// <summary>
    /// Rows appear in the order of these calls, each below its heading.
    /// </summary>
    protected override void ListRows()
    {
        Heading("Backend");
        Switch("Offline", () => Backend.Offline, on => Backend.Offline = on);
        Switch("Garbled replies", () => Backend.Garbled, on => Backend.Garbled = on);
        Choice("Seconds late", [0, 1, 5, 20, 120], () => Backend.Delay, seconds => Backend.Delay = seconds);
        // Null is a choice of its own, shown as None.
        Choice("Fail with", [null, 401, 403, 404, 500], () => Backend.FailWith, status => Backend.FailWith = status);
        // The name refers to the four rows just above, so a row added between them would make it
        // wrong.
        Choice("These four concern", ["/", "/UserPref", "/User/", "/Support", "/ContentCode", "/Leaderboard", "/SoloEvent", "/TargetedOffer", "/bundles",
            PublisherReceiver.Address],
            () => Backend.TroubleAt, path => Backend.TroubleAt = path);
        // A lower choice is refused by SkipTo, and the refresh after it puts the old value back:
        // at 24, choosing 6 leaves the row at 24.
        Choice("Hours ahead", [0, 1, 6, 24, 72, 168], () => hoursAhead, SkipTo);

        Heading("Newsreels");
        // Without a list of values, the row offers the members of the enum.
        Choice("Network trouble", () => AdNetwork.Current.Trouble, trouble => AdNetwork.Current.Trouble = trouble);
        Switch("Simulated providers", () => QvAdManager.UsesSimulatedProviders, on => QvAdManager.UsesSimulatedProviders = on);

        Heading("Harbour Office");
        Choice("Sign-in trouble", () => HarbourOffice.Current.Trouble, trouble => HarbourOffice.Current.Trouble = trouble);
        // Keys have no getter, so what they change is not shown on their row.
        Key("Be somebody else until the next start", () => HarbourOffice.Current.Impersonate("Somebody Else"));

        Heading("Shop");
        Choice("Trouble", () => LocalShop.Current.Trouble, trouble => LocalShop.Current.Trouble = trouble);
        Key("Deliver what is paid for", () => LocalShop.Current.DeliverOpenTransactions());

        Heading("Social network");
        Switch("The player cancels the login", () => SocialNetwork.Current.CancelsLogin, on => SocialNetwork.Current.CancelsLogin = on);
        Key("Log in or out", () => Leave(() => FacebookLoginPanel.ShowLoginOrLogout(facebookService)));

        Heading("Computer");
        Key("Notify in ten seconds, if the window is away", () => notificationService.Schedule(LocalNotificationTypes.None, 10, "StalePlayer"));
        Key("Write the pending notifications to the log", ListNotifications);
        Switch("Permissions are denied", () => PermissionBridge.Current.Denies, on => PermissionBridge.Current.Denies = on);
        Key("Follow a link into the game", () => DeepLinks.Current.Follow("makedo://debug"));
        Key("Send a crash report", () => NerithLog.LogToExternalCrashAnalytics("Asked for on the debug panel"));
        Key("Say that this version is too old", () => Leave(() => PanelManager.Instance!.GetPanel<ForceUpdatePanel>()!.Show("")));
        Key("Say that it is too weak", () => Leave(() => PanelManager.Instance!.ShowPanel<DeviceUnderSpecsPanel>(clearActive: false)));
    }

    /// <summary>The game's clock, the backend's and the outings move on together, as if the computer had slept. The server's time keeps the difference for later starts.</summary>
    void SkipTo(double hours)
    {
        // Choosing the present value again must not move the clock a second time.
        if (hours <= hoursAhead) return;
        // The choice counts from the start, so only the difference is added: going from 6 to 24
        // rests for 18 hours, which is 64800 seconds.
        Clock.Rest((hours - hoursAhead) * 3600);
        hoursAhead = hours;
    }

    /// <summary>The debug panel would lie over what opens.</summary>
    static void Leave(Action open)
    {
        // Current is null when the program was not started for debugging. This relies on being
        // called from a key on the debug panel itself.
        DebugPanel.Current!.Close();
        open();
    }

    static void ListNotifications()
    {
        // The stored id is cast to the enum to print its name. An id without a member there is
        // printed as a number.
        foreach (var (id, notification) in NotificationCentre.Current.Pending) Log.Info($"Debug: {(LocalNotificationTypes)id} at {notification.FireTime:u}");
        // Opened after the lines are written, to bring the player to the console page that shows
        // them.
        DebugPanel.Current!.ShowLog();
    }
}
