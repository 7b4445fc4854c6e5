/*
 * Shows one of two failure messages in a shared panel: a sign-in that failed, or a backend link
 * that did. Both public methods pass their terms to the private Show, which fills in the texts
 * before it presents the panel.
 */
using Engine.Controls;
using Engine.Core;
using Terms = Bellhaven.QvTranslation.Key.UI.CloudSaves;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Tells that the sign-in has failed, or its link to the backend.</summary>
public class CloudConnectionFailedPanel : Panel
{
    [Data] LocalisedText titleTextLoc, mainTextLoc;
    [Data] TermParameters mainTextParams;

    public void ShowAuthenticationFailed() => Show(Terms.AuthenticationFailedTitle, Terms.AuthenticationFailedBody);
    public void ShowConnectionFailed() => Show(Terms.AccountConnectionFailedTitle, Terms.AccountConnectionFailedBody);

    void Show(string title, string body)
    {
        titleTextLoc.Term = title;
        mainTextLoc.Term = body;
        // Supplies the provider's name as a parameter of the body text.
        mainTextParams[Utils.CloudSaves.ProviderKey] = Utils.CloudSaves.GetPlatformProvider();
        Show(PanelBackButtonAction.Close);
    }
}
