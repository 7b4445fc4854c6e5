/*
 * Fits a rectangle to the preferred size of one Label while enabled. Label.Changed is static and
 * brings the label that changed, so OnTextChanged passes over the others. Enabling also measures
 * at once, which catches up on changes made while nobody listened.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Makes a rectangle as large as its text needs.</summary>
[Unused]
public class TextTransformResizer : Component
{
    [Data] RectTransform? rectTransform;
    [Data] Label? text;
    [Data] bool useHeight, useWidth;
    LayoutElement? layoutElement;

    protected override void HandleWake()
    {
        layoutElement = Get<LayoutElement>();
        rectTransform ??= RectTransform;
        text ??= Get<Label>();
    }

    protected override void HandleEnable()
    {
        if (text is null) return;
        Label.Changed += OnTextChanged;
        OnTextChanged(text);
    }

    protected override void HandleDisable() => Label.Changed -= OnTextChanged;

    void OnTextChanged(Label changed)
    {
        if (changed != text) return;
        // Starts from the present size, so an axis that isn't switched on keeps its length.
        var size = rectTransform!.Size;
        if (useWidth) size.X = Wanted(0, text.PreferredWidth);
        if (useHeight) size.Y = Wanted(1, text.PreferredHeight);
        rectTransform.SetSize(size.X, size.Y);
    }

    float Wanted(int axis, float preferred)
    {
        if (layoutElement is null) return preferred;
        // The largest of the three is a floor per axis: with 40, 0 and 100, a text wanting 80 gets
        // 100 and one wanting 130 gets 130.
        var least = Vector2.Max(Vector2.Max(layoutElement.Least, layoutElement.Flexible), layoutElement.Preferred);
        return Math.Max(least[axis], preferred);
    }
}
