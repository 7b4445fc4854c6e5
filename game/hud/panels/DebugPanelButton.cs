using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A key that a developer's tool makes for itself.</summary>
public class DebugPanelButton : Component
{
    [Data] Label text;
    [Data] Button button;

    public void SetupButton(string buttonText, Action onClick)
    {
        text.Text = buttonText;
        button.onClick.Add(onClick);
    }
}
