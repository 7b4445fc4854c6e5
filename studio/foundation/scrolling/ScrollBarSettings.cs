/*
 * Keeps the flags of one scroll bar and pushes them onto its bar, background and sliding area:
 * each property setter stores its flag and applies them all at once, and ScrollRectScrollTo can
 * apply those of its two bars again.
 */
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Whether a scroll bar is seen and can be used.</summary>
public class ScrollBarSettings
{
    [Data] bool visible = true, enabled = true, enableOverridesVisability;
    [Data] ScrollBar? scrollBar;
    [Data] Image? backgroundImage;
    [Data] SceneObject? slidingArea;

    public bool Visible { get => visible; set => Set(ref visible, value); }
    public bool Enabled { get => enabled; set => Set(ref enabled, value); }
    /// <summary>Hides a scroll bar that can't be used.</summary>
    public bool EnableOverridesVisability { get => enableOverridesVisability; set => Set(ref enableOverridesVisability, value); }

    void Set(ref bool setting, bool value)
    {
        setting = value;
        ApplyScrollbarSettings();
    }

    public void ApplyScrollbarSettings()
    {
        // With the override on, visible counts for nothing: visible false and enabled true still
        // shows the background and sliding area.
        var seen = enableOverridesVisability ? enabled : visible;
        if (backgroundImage != null) backgroundImage.On = seen;
        slidingArea?.SetActive(seen);
        if (scrollBar != null) scrollBar.On = enabled;
    }
}
