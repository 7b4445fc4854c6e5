/*
 * Records consent as a flag in the preferences, which HasAgreedToPanel reads without needing an
 * instance. Initialise wires the three buttons to their handlers. Agreeing stores the flag first
 * and then closes the panel.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Says at the first start what the game keeps, and waits for the player's yes.</summary>
public class PrivacyPolicyPanel : Panel
{
    /// <summary>A key without an address is hidden.</summary>
    [Data] string privacyPolicyURL = "", termsOfServiceURL = "";
    [Data] PushButton agreeButton, privacyPolicyButton, termsOfServiceButton;

    public static bool HasAgreedToPanel => QvPlayerPrefs.GetBool(Utils.Prefs.PrivacyTosKey);

    protected override void Initialise()
    {
        base.Initialise();
        agreeButton.onClickActions.Add(OnAgreeButtonPressed);
        privacyPolicyButton.onClickActions.Add(OnPrivacyPolicyButtonPressed);
        termsOfServiceButton.onClickActions.Add(OnTermsOfServiceButtonPressed);
        privacyPolicyButton.Object.SetActive(privacyPolicyURL.Length > 0);
        termsOfServiceButton.Object.SetActive(termsOfServiceURL.Length > 0);
    }

    public void SubscribeOnClose(Action onClose) => onClosed += onClose;

    public void OnPrivacyPolicyButtonPressed() => App.OpenAddress(privacyPolicyURL);
    public void OnTermsOfServiceButtonPressed() => App.OpenAddress(termsOfServiceURL);

    public void OnAgreeButtonPressed()
    {
        // Set before closing, so whatever runs on closing already finds HasAgreedToPanel true.
        QvPlayerPrefs.SetBool(Utils.Prefs.PrivacyTosKey, true);
        QvPlayerPrefs.Save();
        ClosePanel();
    }

    /// <summary>
    /// Does nothing and skips the base handling, so going back cannot dismiss the panel without an
    /// answer.
    /// </summary>
    public override void OnBackPressed() { }
}
