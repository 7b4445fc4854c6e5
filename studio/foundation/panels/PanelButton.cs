using Engine.Core;

namespace Bellhaven;

/// <summary>Opens and closes an object from a button in a scene.</summary>
[Unused]
public class PanelButton : Component
{
    [Data] SceneObject? panel;

    public void OpenPanel() => panel?.SetActive(true);
    public void ClosePanel() => panel?.SetActive(false);
    public void TogglePanelActive() => panel?.SetActive(!panel.Active);
}
