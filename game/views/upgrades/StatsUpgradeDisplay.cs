using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>An effect of a card: its value now, and after the next level where that differs.</summary>
public class StatsUpgradeDisplay : Component
{
    [Data] Image? modifiableIcon;
    [Data] Label currentLabel;
    [Data] SceneObject? arrow;
    [Data] Label? nextLabel;
    /// <summary>The modifier group that the row stands for.</summary>
    public string modGroupId = "";
    /// <summary>Says in words what the row is about: the first term with the room's name, the second for all rooms.</summary>
    [Data] Label? descriptionLabel;
    [Data] string roomTerm = "", everyRoomTerm = "";
    /// <summary>How far the present value moves to the right when no next one follows it.</summary>
    [Data] float aloneShift;

    Vector2? placeOfCurrent;

    public void Describe(IUpgradeableCurrency card)
    {
        if (Array.Find(card.upgradeableCurrencyData.modifierDatas, data => data.modifierGroupId == modGroupId) is { } data)
            descriptionLabel?.Text = CardTexts.Influence(data, roomTerm, everyRoomTerm);
    }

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
        currentLabel.RectTransform.AnchoredPosition = (placeOfCurrent ??= currentLabel.RectTransform.AnchoredPosition)
            + new Vector2(next == current ? aloneShift : 0, 0);
        arrow?.SetActive(next != current);
        if (icon != null) modifiableIcon?.Sprite = icon;
    }

    static string Factor(double value) => "x" + NumberFormatter.FormatDouble(value, roundDown: true);
}
