/*
 * Feeds events, the install report and session changes to the publisher's client. Init sets the
 * client up and then starts listening for goals; events with and without currencies meet in
 * SendEventWithCurrency, which applies the provider filter and wraps the table in a
 * GenericOstrelEvent. Session events skip the filter.
 */
using Corvelle.Services.Ostrel;
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>The publisher gets everything, and the sessions.</summary>
public class OstrelAnalyticsModule(AnalyticsService analyticsService, IResolver resolver) : GoalAnalyticsModule(analyticsService, resolver)
{
    public const string ProviderName = "Ostrel";
    const string installedPrefKey = "ostrel_installed";

    sealed class OstrelUserData : IOstrelUserData
    {
        public Dictionary<string, object?> GetUserStats() => AnalyticsService.GetUserData();
    }

    public override string GetProviderName() => ProviderName;

    /// <summary>A logger that ran before hands what it has on through its file.</summary>
    public static void SetUpClient()
    {
        var client = Ostrel.Instance;
        // Cleaning up comes first, so that the method can run again on the shared client, as when
        // it was called before Init.
        client.Cleanup();
        client.Setup(new() { appSecret = PublisherReceiver.Current.Secret, appId = App.Identifier, platform = "android", clientVersion = App.Version },
            new OstrelUserData());
        client.AddLogger<OstrelLogger>();
    }

    public override void Init()
    {
        SetUpClient();
        // Listening starts last, as a goal event needs the client.
        base.Init();
    }

    public override void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter) =>
        SendEventWithCurrency(eventName, eventData, [], [], providerFilter);

    public override void SendEventWithCurrency(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>> earned, List<Dictionary<string, object?>> spent, List<string>? providerFilter)
    {
        if (IsValidProvider(providerFilter)) Ostrel.Instance.SendEvent(new GenericOstrelEvent(eventName, eventData, earned, spent));
    }

    public override void SendInstallEvent()
    {
        if (QvPlayerPrefs.GetBool(installedPrefKey)) return;
        SendEvent("install", new() { ["type"] = InstallEvent.InstallType.New, ["source"] = null, ["subsource"] = null }, null);
        // Saved only after the event was handed over, so an exception there leaves the install to
        // be reported on the next call.
        QvPlayerPrefs.SetBool(installedPrefKey, true);
    }

    public override void HandlePause(bool paused)
    {
        // While the client can't send, the session event is dropped, not kept for later.
        if (Ostrel.Instance.canSendEvents) Ostrel.Instance.SendEvent(paused ? new SessionEndEvent("", "", "Lost Focus") : new SessionBeginEvent());
    }
}
