/*
 * Fetches a per-language table of help addresses from the backend and opens the chosen one, shows
 * and flips the advertising consent, and leads to the message form. Fetching begins at
 * initialisation and again at each language change, with one request under way at a time. A failed
 * request is repeated after a pause, and a reply passes through Parse and TakeSupportLink before
 * the button is set.
 */
using System.Text.Json;
using Engine.Controls;
using Engine.Core;
using QvNet;

namespace Nerith;

/// <summary>The ways to help, and the consent to chosen advertisements. The backend tells the address of the help pages, for each language.</summary>
public class SupportPanel : Panel
{
    const string SUPPORT_QVNET_CONFIG_KEY = "SupportPageUrl", FALLBACK_CONFIG_INDEX = "Fallback";
    const float REATTEMPT_REFRESH_COOLDOWN = 5;

    [Data] PushButton supportButton;
    [Data] SceneObject? adTrackingOnState, adTrackingOffState;

    string? supportLink;
    /// <summary>
    /// The refresh flag is true from a request until its reply. The pending flag remembers a
    /// language change that came in between.
    /// </summary>
    bool adTrackingOn, pendingLocalisationChange, isRefreshingSupportLink;
    Routine? reattempt;

    static bool IsAdTrackingEnabled => QvAdManager.HasGDPRConsent;
    bool IsSupportLinkValid => supportLink?.Contains("https://") == true;

    protected override void Initialise()
    {
        base.Initialise();
        // No address is known yet, so this hides the button until a reply brings one.
        SetSupportButtonActive(false);
        Terms.LanguageChanged += OnLocalize;
        FetchSupportLinkFromQvNet();
    }

    protected override void Deinitialise()
    {
        Terms.LanguageChanged -= OnLocalize;
        reattempt?.Stop();
        base.Deinitialise();
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Read anew at each showing, so that the next press flips the consent that is stored now
        // and not an older copy.
        SetAdTrackingView(adTrackingOn = IsAdTrackingEnabled);
    }

    public void OnAdTrackingPushed()
    {
        QvAdManager.HasGDPRConsent = adTrackingOn = !adTrackingOn;
        QvPlayerPrefs.Save();
        SetAdTrackingView(adTrackingOn);
    }

    void SetAdTrackingView(bool on)
    {
        if (adTrackingOnState == null || adTrackingOffState == null) return;
        adTrackingOnState.SetActive(on);
        adTrackingOffState.SetActive(!on);
    }

    /// <summary>Without any address the key is hidden, with an unusable one grey.</summary>
    void SetSupportButtonActive(bool valid)
    {
        // Visibility goes by supportLink and not by the argument, so the link must be stored
        // before this is called.
        supportButton.Object.SetActive(!string.IsNullOrEmpty(supportLink));
        supportButton.Interactable = valid;
        foreach (var image in supportButton.InChildren<Image>(inactive: true)) image.Colour = valid ? Colour.White : new(0.5f, 0.5f, 0.5f);
    }

    void OnLocalize() => FetchSupportLinkFromQvNet();

    void FetchSupportLinkFromQvNet()
    {
        if (isRefreshingSupportLink)
        {
            // The request under way is left to finish, and its reply then starts one more. If it
            // fails, the flag stays set and is dealt with after the first success.
            pendingLocalisationChange = true;
            return;
        }
        isRefreshingSupportLink = true;
        // A language change may come during the wait after a failure. Without this the waiting
        // routine would fire as well and fetch once more.
        reattempt?.Stop();
        QvNetAPI.ConfigurationController.Get(SUPPORT_QVNET_CONFIG_KEY, (status, configuration, error) =>
        {
            if (!this.IsAlive()) return;
            isRefreshingSupportLink = false;
            if (configuration is null || !Utils.QvNet.NetworkStatusCode.IsSuccessStatusCode(status, error.message))
            {
                reattempt = CoroutineHelper.WaitForRealSeconds(REATTEMPT_REFRESH_COOLDOWN, FetchSupportLinkFromQvNet);
                return;
            }
            // The order matters: TakeSupportLink stores the link that IsSupportLinkValid then
            // reads. If a later table can't be used, the former link stays, so the button remains
            // visible but turns grey.
            SetSupportButtonActive(TakeSupportLink(configuration.Config) && IsSupportLinkValid);
            if (!pendingLocalisationChange) return;
            pendingLocalisationChange = false;
            FetchSupportLinkFromQvNet();
        });
    }

    bool TakeSupportLink(string? config)
    {
        // The current language is tried first, then the Fallback entry. A table with only Fallback
        // therefore serves all languages.
        if (Parse(config) is not { } links) NerithLog.LogError("Failed to convert config for support link to json");
        else if (links.TryGetValue(Terms.Language, out var link) || links.TryGetValue(FALLBACK_CONFIG_INDEX, out link))
        {
            supportLink = link.ToString();
            return true;
        }
        else NerithLog.LogError("Failed to obtain support link from current language or fallback index.");
        return false;
    }

    static Dictionary<string, JsonElement>? Parse(string? config)
    {
        try
        {
            // Malformed text and a literal JSON null both end as null, so the caller has one
            // failure to handle.
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(config ?? "");
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public void OnSupportButtonPressed() => App.OpenAddress(supportLink!);

    public void OpenCustomerMessageToolPanel()
    {
        if (Utils.NetworkConnection.HasQvNetConnection) PanelManager.Instance!.ShowPanel<CustomerMessageToolPanel>(clearActive: false);
        else GenericPopupPanel.ShowPanel(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
    }
}
