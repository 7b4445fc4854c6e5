using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Stands in front of the game while it loads.</summary>
public class LoadingScreenManager : PersistentSingleton<LoadingScreenManager>
{
    [Data] Camera? loadingScreenCamera;
    [Data] float normalLoadingCameraDepth, genericMessageDepthOverride;

    /// <summary>The message that waits for the player's answer.</summary>
    GenericPopupTermContainer? message;
    GenericPopupPanel? popup;
    Action? popupClosed;

    /// <summary>Several may ask for it at once: the first message stays, and all are told when it closes.</summary>
    public void ShowPopupDuringLoading(GenericPopupTermContainer termContainer, Action? onClose)
    {
        popupClosed += onClose;
        if (message is not null) return;
        message = termContainer;
        ShowMessage();
    }

    /// <summary>Panels go with their scene, but the question remains: the next scene's panel asks it.</summary>
    protected override void HandleFrame()
    {
        if (message is not null && popup == null) ShowMessage();
    }

    void ShowMessage()
    {
        popup = PanelManager.Instance?.GetPanel<GenericPopupPanel>();
        if (popup == null) return;
        if (loadingScreenCamera != null) loadingScreenCamera.Depth = genericMessageDepthOverride;
        popup.ShowPopup(message!, OnPopupClosed, showLoadingScreenBackground: true, buttonNeedsQvNetConnection: false, PanelBackButtonAction.QuitGame);
    }

    void OnPopupClosed()
    {
        message = null;
        if (loadingScreenCamera != null) loadingScreenCamera.Depth = normalLoadingCameraDepth;
        // Whoever is told may ask again at once.
        var closed = popupClosed;
        popupClosed = null;
        closed.Raise();
    }
}
