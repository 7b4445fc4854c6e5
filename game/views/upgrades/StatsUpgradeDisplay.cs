using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>One thing that a card does: its value now, and after the next level where that differs.</summary>
public class StatsUpgradeDisplay : Component
{
    [Data] Image? modifiableIcon;
    [Data] Label currentLabel;
    [Data] SceneObject? arrow;
    [Data] Label? nextLabel;
    /// <summary>The modifier group that the row stands for.</summary>
    public string modGroupId = "";

    public void UpdateDisplay(bool visible, double current, double next, Sprite? icon = null) =>
        UpdateDisplay(visible, Factor(current), Factor(Math.Max(current, next)), icon);

    /// <param name="icon">Without one the row keeps its own.</param>
    public void UpdateDisplay(bool visible, string current, string next, Sprite? icon = null)
    {
        Object.SetActive(visible);
        if (!visible) return;
        currentLabel.Text = current;
        nextLabel?.Text = next;
        nextLabel?.Object.SetActive(next != current);
        arrow?.SetActive(next != current);
        if (icon != null) modifiableIcon?.Sprite = icon;
    }

    static string Factor(double value) => "x" + NumberFormatter.FormatDouble(value, roundDown: true);
}
