using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

/// <summary>The one message box of the game: a text, perhaps a title, and one key. A second message takes the place of the first.</summary>
public class GenericPopupPanel : Panel
{
    /// <summary>The upper edge of the description, below a title and without one.</summary>
    const int accommodatingBodyTop = -100, regularBodyTop = -20;

    [Data] SceneObject titleText;
    [Data] RectTransform descriptionTransform;
    [Data] LocalisedText titleLocalize, descriptionLocalize, buttonLocalize;
    [Data] TermParameters descriptionParamsManager;
    /// <summary>Hides what the game is doing behind the message.</summary>
    [Data] SceneObject? loadingScreenBackground;

    [Data] Image? picture;
    /// <summary>Pictures for messages that the usual one would belie, by the term of the description.</summary>
    [Data] Dictionary<string, Sprite> pictures = [];

    Sprite? usualPicture;
    Action? onClose;
    bool buttonNeedsQvNetConnection;

    protected override void Initialise()
    {
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
        base.Initialise();
    }

    protected override void Deinitialise()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        base.Deinitialise();
    }

    /// <summary>False where the scene has no message box.</summary>
    public static bool ShowPanel(string term, Action? onClose, PanelBackButtonAction backButtonAction, params object?[] parameters)
    {
        if (PanelManager.Instance?.GetPanel<GenericPopupPanel>() is not { } popup) return false;
        popup.ShowPopup(term, onClose, backButtonAction, parameters);
        return true;
    }

    public void ShowPopup(string descriptionTerm, Action? onClose, PanelBackButtonAction backButtonAction) =>
        ShowPopup(descriptionTerm, onClose, backButtonAction, []);

    public void ShowPopup(string term, Action? onClose, PanelBackButtonAction backButtonAction, params object?[] parameters)
    {
        FinishClosing();
        SetTitle(null);
        QvTranslation.SetTermOnLocalizeComponent(descriptionLocalize, term, parameters);
        QvTranslation.SetTermOnLocalizeComponent(buttonLocalize, QvTranslation.Key.UI.Okay);
        ShowFor(onClose, backButtonAction);
    }

    public void ShowPopup(GenericPopupTermContainer termContainer, Action? onClose, PanelBackButtonAction backButtonAction)
    {
        SetTerms(termContainer);
        ShowFor(onClose, backButtonAction);
    }

    /// <param name="buttonNeedsQvNetConnection">The key can be pressed only while the backend answers.</param>
    public void ShowPopup(GenericPopupTermContainer termContainer, Action? onClose, bool showLoadingScreenBackground, bool buttonNeedsQvNetConnection,
        PanelBackButtonAction backButtonAction)
    {
        SetTerms(termContainer);
        loadingScreenBackground?.SetActive(showLoadingScreenBackground);
        ShowFor(onClose, backButtonAction, buttonNeedsQvNetConnection);
    }

    void ShowFor(Action? onClose, PanelBackButtonAction backButtonAction, bool buttonNeedsQvNetConnection = false)
    {
        this.onClose = onClose;
        this.buttonNeedsQvNetConnection = buttonNeedsQvNetConnection;
        usualPicture ??= picture?.Sprite;
        picture?.Sprite = pictures.GetValueOrDefault(descriptionLocalize.Term) ?? usualPicture;
        // The last message may have left the key greyed out.
        if (closeButton != null) closeButton.Interactable = !buttonNeedsQvNetConnection || Utils.NetworkConnection.HasQvNetConnection;
        Show(backButtonAction);
    }

    void SetTerms(GenericPopupTermContainer terms)
    {
        FinishClosing();
        SetTitle(terms.TitleTerm);
        QvTranslation.SetTermOnLocalizeComponent(descriptionLocalize, terms.DescriptionTerm);
        QvTranslation.SetTermOnLocalizeComponent(buttonLocalize, terms.ButtonTerm);
        foreach (var (name, value) in terms.LocalizationParameters)
            Utils.Translation.SetLocalizeParameter(descriptionLocalize, descriptionParamsManager, name, value);
    }

    void SetTitle(string? term)
    {
        titleText.SetActive(term is not null);
        descriptionTransform.OffsetMax = descriptionTransform.OffsetMax with { Y = term is null ? regularBodyTop : accommodatingBodyTop };
        if (term is not null) QvTranslation.SetTermOnLocalizeComponent(titleLocalize, term);
    }

    void OnConnectionStatusChanged(bool connected)
    {
        if (buttonNeedsQvNetConnection && closeButton != null) closeButton.Interactable = connected;
    }

    /// <summary>A message that waited in the queue may have missed a change of the connection.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected override void OnHide()
    {
        loadingScreenBackground?.SetActive(false);
        base.OnHide();
        // The action may show the next message, whose own action must stay.
        var closed = onClose;
        onClose = null;
        closed?.Invoke();
    }
}
