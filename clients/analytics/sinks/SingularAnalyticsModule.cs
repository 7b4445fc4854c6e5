/*
 * Reports purchases, level milestones and a count of watched ads to the attribution partner. Init
 * sets the user id and starts a routine that looks each frame for a saved device token and
 * initialises the partner once there is one; Deinit stops that wait. SendEvent picks two event
 * names out of the stream and ignores the others. The user id and the token are renewed on return
 * from a pause, the token also with each event that passes the filter.
 */
using System.Collections;
using Engine.Core;
using Platform;
using PlayerID = Corvelle.Services.PlayerID.PlayerID;

namespace Nerith;

/// <summary>The attribution service hears of purchases and of a few milestones.</summary>
public class SingularAnalyticsModule(AnalyticsService analyticsService) : AnalyticsModule(analyticsService)
{
    public const string ProviderName = "Singular";
    const int WatchedAdsThreshold = 10;

    Routine? starting;

    static InstallAttribution Partner => InstallAttribution.Current;
    static int _numberOfAdsWatched { get => QvPlayerPrefs.GetInt(Utils.Prefs.SingularAdsWatchedKey); set => QvPlayerPrefs.SetInt(Utils.Prefs.SingularAdsWatchedKey, value); }

    public override string GetProviderName() => ProviderName;

    public override void Init()
    {
        UpdateUserId();
        starting = CoroutineHelper.Instance?.StartRoutine(InitializeSingularSDK());
    }

    public override void Deinit() => starting?.Stop();

    static IEnumerator InitializeSingularSDK()
    {
        while (!SetDeviceToken()) yield return null;
        // The token is in place by now, as the loop ends only after SetDeviceToken has set it.
        Partner.Initialise();
    }

    static void UpdateUserId() => Partner.UserId = PlayerID.GetPlayerID();

    /// <summary>False while there is none.</summary>
    static bool SetDeviceToken()
    {
        if (!QvPlayerPrefs.HasKey(AnalyticsService.DeviceSpecificAppId)) return false;
        Partner.PushToken = QvPlayerPrefs.GetString(AnalyticsService.DeviceSpecificAppId);
        return true;
    }

    public override void HandlePause(bool paused)
    {
        if (paused) return;
        UpdateUserId();
        SetDeviceToken();
    }

    public override void SendLevelCompleteEvent(int level)
    {
        // Levels 1, 5, 10, 15 and so on are reported. The tutorial's stage has its own report, so
        // a level that meets both tests sends two.
        if (level == 1 || level % 5 == 0) Partner.Report($"level_{level}_complete");
        if (level == AnalyticsService.TutorialCompleteStage) Partner.Report("tutorial_complete");
    }

    public override void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter)
    {
        if (!IsValidProvider(providerFilter)) return;
        SetDeviceToken();
        if (eventName == "action" && eventData.GetValueOrDefault("name") is "Video Ad Complete") SendAdWatchedEvent();
        else if (eventName == "purchase" && !EventValueIsNull(eventData, "currency")) SendPurchaseCompleteEvent(eventData);
    }

    public override void SendEventWithCurrency(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>> earned, List<Dictionary<string, object?>> spent, List<string>? providerFilter) =>
        SendEvent(eventName, eventData, providerFilter);

    static void SendAdWatchedEvent()
    {
        if (CheckReachedAdThreshold()) Partner.Report("watched_10_ads");
    }

    /// <summary>
    /// The count is saved in the preferences. At 9 it becomes 10 and the result is true; at 10 it
    /// becomes 11 and gives false; from 11 on the first test fails and nothing is written, so the
    /// threshold is reported once.
    /// </summary>
    static bool CheckReachedAdThreshold() => _numberOfAdsWatched <= WatchedAdsThreshold && ++_numberOfAdsWatched == WatchedAdsThreshold;

    static void SendPurchaseCompleteEvent(Dictionary<string, object?> eventData)
    {
        // Needs the Product object itself; an id in its place ends in the error log and no report.
        if (eventData.GetValueOrDefault("product") is Product product) Partner.ReportPurchase(product);
        else QvLog.LogError("Purchase data does not contain a product.");
    }
}
