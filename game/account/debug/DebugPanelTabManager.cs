using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows one page of the debug panel at a time, and makes a key for each.</summary>
public class DebugPanelTabManager : Component
{
    [Data] Label titleText;
    [Data] SceneObject[] tabs = [];
    [Data] SceneObject keyPrototype, keyRow;

    SceneObject? currentlySelectedTab;

    protected override void HandleFirstFrame()
    {
        foreach (var tab in tabs) Clone(keyPrototype, keyRow).Get<DebugPanelButton>()!.SetupButton(tab.Name, () => SelectTab(tab));
        // The panel may have been opened at a certain page.
        if (currentlySelectedTab == null && tabs is [var first, ..]) SelectTab(first);
    }

    public void SelectTab(SceneObject tab)
    {
        if (tab == currentlySelectedTab) return;
        foreach (var page in tabs) page.SetActive(false);
        tab.SetActive(true);
        currentlySelectedTab = tab;
        titleText.Text = tab.Name + " Debug";
    }
}
