using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Stands in front of the game while it loads.</summary>
public class LoadingScreenManager : PersistentSingleton<LoadingScreenManager>
{
    [Data] Camera? loadingScreenCamera;
    [Data] float normalLoadingCameraDepth, genericMessageDepthOverride;

    bool isPopupUp;
    Action? popupClosed;

    /// <summary>Several may ask for it at once: the first message stays, and all are told when it closes.</summary>
    public void ShowPopupDuringLoading(GenericPopupTermContainer termContainer, Action? onClose)
    {
        popupClosed += onClose;
        if (isPopupUp) return;
        isPopupUp = true;
        if (loadingScreenCamera != null) loadingScreenCamera.Depth = genericMessageDepthOverride;
        PanelManager.Instance!.GetPanel<GenericPopupPanel>()!.ShowPopup(termContainer, OnPopupClosed,
            showLoadingScreenBackground: true, buttonNeedsQvNetConnection: false, PanelBackButtonAction.QuitGame);
    }

    void OnPopupClosed()
    {
        isPopupUp = false;
        if (loadingScreenCamera != null) loadingScreenCamera.Depth = normalLoadingCameraDepth;
        var closed = popupClosed;
        popupClosed = null;
        closed?.Invoke();
    }
}
