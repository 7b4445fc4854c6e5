using QvNet;

namespace Nerith;

/// <summary>Facts that both reporters are told, each under its own headings.</summary>
static class ReportFacts
{
    const string Unknown = "not initialised";

    internal static (string Key, string Value)[] Build => [("show_debug", $"{Utils.ShowDebug}"), ("development_build", $"{Utils.IsDebug}")];

    /// <summary>The number that the settings show for support. It opens nothing: the backend goes by the installation's id, which must never stand here.</summary>
    internal static (string Key, string Value)[] Player => [("qvnet_user_id", QvNetAPI.User?.UserId ?? Unknown)];

    internal static (string Key, string Value)[] Progress =>
        NerithIdManager.Exists ? [("content_id", NerithIdManager.CurrentContentID ?? ""), ("stage_id", NerithIdManager.CurrentStageId ?? "")] : [];

    internal static (string Key, string Value)[] LastAd =>
    [
        ("ad_network", QvPlayerPrefs.GetString(Utils.Constants.IRONSOURCE_AD_NETWORK, Unknown)),
        ("instance_id", QvPlayerPrefs.GetString(Utils.Constants.IRONSOURCE_INSTANCE_ID, Unknown)),
        ("auction_id", QvPlayerPrefs.GetString(Utils.Constants.IRONSOURCE_AUCTION_ID, Unknown)),
        ("country", QvPlayerPrefs.GetString(Utils.Constants.IRONSOURCE_COUNTRY, Unknown)),
    ];
}
