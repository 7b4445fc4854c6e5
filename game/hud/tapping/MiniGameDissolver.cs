/*
 * Makes props flash, fade out and come back by tweening float values on their materials. Add gives
 * each graphic a material of its own and files it with its shadow, if one is found. DissolveNext
 * then sends one entry per call through a full turn, while DissolveAll sends out the whole list
 * with no return. Clear destroys the materials and empties the list for the next set of props.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using static Nerith.MiniGameProp;

namespace Nerith;

/// <summary>Lets props of a tapping game flash and dissolve: one for a while, or all for good.</summary>
sealed class MiniGameDissolver
{
    const string Fade = "_UpgradeFade", Flash = "_UpgradeColOverride", FadeBack = "_FadeOverride";
    /// <summary>
    /// One turn of DissolveNext, in seconds: flash from 0 to 0.75, fade from 0.75 to 1.73, return
    /// from 0.75 + 3.5 = 4.25 to 5.23.
    /// </summary>
    const float dissolveTime = 0.98f, dissolveTimebackInDelay = 3.5f, dissolveOutOffset = 0.75f, dissolveOutColourDuration = 0.75f;
    const float dissolveMinTime = 0.3f, dissolveMaxTime = 0.6f, enddissolveDelayOffset = 0.33f, shadowAlpha = 0.5f;

    readonly List<(Material Material, Image? Shadow)> dissolveMaterials = [];
    int previousIndex = 1;

    public void Add(MiniGameProp prop, SceneObject made)
    {
        var images = made.InChildren<Image>(inactive: true);
        switch (prop.TypeOfProp)
        {
            case PropType.SkeletalAsset when made.InChildren<FigureGraphic>() is [var figure, ..]:
                Add(figure, images.FirstOrDefault());
                // Like props must not move in step.
                if (figure.Player.Playing(0) is { } playing) playing.Time = RandomSource.Range(0, playing.Clip.Length);
                break;
            case PropType.UIImage when images is [var image, ..]:
                Add(image, ShadowBelow(image, prop));
                break;
            case PropType.UIParticle:
                foreach (var particles in made.InChildren<CanvasParticles>()) Add(particles, null);
                break;
        }
    }

    void Add(Graphic graphic, Image? shadow)
    {
        // Tweens write to the material itself, so graphics that shared one would all dissolve
        // together.
        graphic.Material = graphic.Material == null ? new Material() : EngineObject.Clone(graphic.Material);
        dissolveMaterials.Add((graphic.Material, shadow));
    }

    static Image? ShadowBelow(Image image, MiniGameProp prop)
    {
        // A prop image with no child passes silently; a first child without an image is logged.
        // Both give null, which the dissolving methods skip.
        if (image.Object.Children is not [var child, ..]) return null;
        if (child.InChildren<Image>(inactive: true) is [var shadow, ..]) return shadow;
        NerithLog.LogError($"Dissolve prop in Minigame for {NerithIdManager.CurrentStageId} with name [{prop.Name}] has a material "
            + "but the shadow is NULL - Please check setup", logToExternalCrashAnalytics: true);
        return null;
    }

    public void DissolveNext()
    {
        if (dissolveMaterials.Count == 0) return;
        // The index outlives Clear, and the remainder keeps it within a shorter list. With three
        // entries the first turns take 2, 0, 1.
        previousIndex = (previousIndex + 1) % dissolveMaterials.Count;
        var (material, shadow) = dissolveMaterials[previousIndex];
        const float backAt = dissolveOutOffset + dissolveTimebackInDelay;
        shadow?.TweenAlpha(0, dissolveTime).Delay(dissolveOutOffset);
        shadow?.TweenAlpha(shadowAlpha, dissolveTime).Delay(backAt);
        material.TweenFloat(Flash, 1, dissolveOutColourDuration);
        // The reset waits for the end of the fade, and comes well before the tween below raises
        // FadeBack from 0.
        material.TweenFloat(Fade, 0, dissolveTime).Delay(dissolveOutOffset).OnComplete(() => ConfigureForReappear(material));
        material.TweenFloat(FadeBack, 1, dissolveTime).Delay(backAt);
    }

    static void ConfigureForReappear(Material material)
    {
        material.SetFloat(Fade, 1);
        material.SetFloat(Flash, 0);
        material.SetFloat(FadeBack, 0);
    }

    public void DissolveAll()
    {
        foreach (var (material, shadow) in dissolveMaterials)
        {
            var seconds = RandomSource.Range(dissolveMinTime, dissolveMaxTime);
            // Ends a turn that is under way, or its delayed return would bring the prop back. If
            // 0.5 is drawn, the flash ends at 0.5 and the fade runs from 0.83 to 1.33.
            Tween.Kill(material);
            material.TweenFloat(Flash, 1, seconds);
            material.TweenFloat(Fade, 0, seconds).Delay(seconds + enddissolveDelayOffset);
            if (shadow == null) continue;
            Tween.Kill(shadow);
            shadow.TweenAlpha(0, dissolveTime);
        }
    }

    public void Clear()
    {
        foreach (var (material, _) in dissolveMaterials) EngineObject.Destroy(material);
        dissolveMaterials.Clear();
    }
}
