/*
 * Builds the popup texts for a download that is needed or has failed, choosing by network
 * connection and by whether the local backend serves its own files.
 */
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>The messages for a load that can't go on.</summary>
public static class LoadingPrompts
{
    const string AssetDownload = "UI/GenericPopupPanel/AssetDownload/";

    public static GenericPopupTermContainer DownloadRequired() => Utils.NetworkConnection.HasQvNetConnection
        ? Of(AssetDownload + "Title", AssetDownload + "Body", QvTranslation.Key.UI.Okay) : DownloadFailed();

    public static GenericPopupTermContainer DownloadFailed() => Download(AssetDownload + "NoNetworkBody");

    /// <summary>
    /// With a backend that serves its own files the given term is ignored, so DownloadFailed then
    /// speaks of damaged files, not of the network.
    /// </summary>
    public static GenericPopupTermContainer Download(string descriptionTerm) =>
        LocalBackend.Current.ServesOwnFiles ? Damaged() : Of(AssetDownload + "Title", descriptionTerm);

    static GenericPopupTermContainer Damaged()
    {
        var terms = Of(AssetDownload + "DamagedTitle", AssetDownload + "DamagedBody");
        // Fills the "folder" parameter of the message.
        terms.LocalizationParameters["folder"] = App.ShippedFolder;
        return terms;
    }

    static GenericPopupTermContainer Of(string title, string description, string button = QvTranslation.Key.UI.TryAgain) =>
        new() { TitleTerm = title, DescriptionTerm = description, ButtonTerm = button };
}
