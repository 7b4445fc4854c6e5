/*
 * Fades the hoarding in and out by tweening two shader values and the alpha of its icons.
 * SoftCurrencyAdProvider clones it, calls Configure once to wire the click, and then SetAdActive
 * whenever the offer comes or goes.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The hoarding. It appears out of light, and is authored as taken down.</summary>
public class SoftCurrencyAdView : Component
{
    const string Wipe = "_AlphaMaskWipe", Glow = "_GlowLerp";

    [Data] PushButton softCurrencyAdButton;
    [Data] SpriteRenderer adImageRenderer;
    [Data] Image[] softCurrencyIcons = [];
    [Data] float fadeInDuration = 0.8f, fadeOutDuration = 0.5f;

    public void Configure(SoftCurrencyAdProvider adProvider)
    {
        softCurrencyAdButton.onClickActions.Add(adProvider.OnSoftCurrencyAdButtonClicked);
        SoftCurrencyAdLook.ShowIcon(NerithIdManager.SoftCurrencyId, softCurrencyIcons);
    }

    public void SetAdActive(bool value)
    {
        var (material, seconds) = (adImageRenderer.Material, value ? fadeInDuration : fadeOutDuration);
        // Switched at once, not after the fade, so a vanishing hoarding can't be clicked.
        softCurrencyAdButton.Object.SetActive(value);
        // Tweens from an earlier call would pull the same values the other way.
        Tween.Kill(material);
        if (value)
        {
            adImageRenderer.On = true;
            if (adImageRenderer.Sprite?.TextureRect is { } area) material.SetVector("_AtlasPosition", new(area.X, area.Y, area.Width, area.Height));
            material.SetFloat(Wipe, 0);
            material.SetFloat(Glow, 1);
        }
        // Showing runs the wipe from 0 to -1 and the glow from 1 to 0. Hiding sets no start
        // values, so a half-finished reveal turns back from where it stands.
        material.TweenFloat(Wipe, value ? -1 : 0, seconds);
        material.TweenFloat(Glow, value ? 0 : 1, seconds).OnComplete(() => adImageRenderer.On = value);
        foreach (var icon in softCurrencyIcons)
        {
            Tween.Kill(icon);
            icon.TweenAlpha(value ? 1 : 0, seconds).GameTime();
        }
    }

    /// <summary>The material would outlive the hoarding, and its tweens with it.</summary>
    protected override void HandleDestroy()
    {
        if (adImageRenderer.SharedMaterial is { } material) Tween.Kill(material);
    }
}
