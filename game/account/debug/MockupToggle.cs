/*
 * Makes a button toggle either another panel or a slide show of mockups. If alternateShowPanel
 * holds a panel, the pictures are not used. Otherwise MockupPanel calls back NextMockUp for each
 * picture and OnClose at the end.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets the key on its object page through pictures, or open and hide another panel.</summary>
public class MockupToggle : NerithBehaviour
{
    public bool disableMockToggle;
    public Sprite[] mockups = [];
    public MockupPanel? mockPanel;
    public SceneObject? alternateShowPanel;

    PushButton? pushbutton;
    int mockupIndex;

    protected override void Initialise()
    {
        base.Initialise();
        pushbutton = Get<PushButton>();
        pushbutton?.onClickActions.Add(Toggle);
    }

    protected override void Deinitialise()
    {
        pushbutton?.onClickActions.Remove(Toggle);
        base.Deinitialise();
    }

    public void Toggle()
    {
        if (disableMockToggle) return;
        if (alternateShowPanel?.Get<Panel>() is { } other)
        {
            if (other.IsActive) other.Hide();
            else other.Show();
        }
        else if (mockPanel is { Object.Active: true }) CloseMockupPanel();
        else if (mockups.Length > 0) mockPanel?.ShowMockUp(NextMockUp, OnClose);
    }

    /// <summary>
    /// The index points at the picture to show next. With two pictures, opening shows 0, the first
    /// press of the close key shows 1, and the second finds the index at 2 and closes the panel.
    /// </summary>
    void NextMockUp(Image image)
    {
        if (mockupIndex >= mockups.Length) CloseMockupPanel();
        else image.Sprite = mockups[mockupIndex++];
    }

    void OnClose() => mockupIndex = 0;
    public void CloseMockupPanel() => mockPanel?.Close();
}
