/*
 * Plays the badge's presentation from the start on each call of NewSimulationEffect: it puts the
 * parts back to their first state, then builds one sequence that drives the material's wipe, glow
 * and shine. Once the glow has faded, RevealTheRest brings the icon, the text and the lights. The
 * sequence is kept so that a new call or a disable can stop it, and a stopped run is not resumed
 * on enabling.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The badge of a new room: wiped in as pure light, it takes its colours, and then bounces and shines.</summary>
public class NewSimulationAnimation : Component
{
    const double initialPause = 0.09, maskWipeDuration = 0.22, glowPause = 0.2, glowFadeDuration = 0.28;
    const double sceneObjectRevealPause = 0.1, punchDuration = 0.8, shineDuration = 0.48;
    const string Wipe = "_AlphaMaskWipe", Glow = "_GlowLerp", Shine = "_ShineProgress";

    /// <summary>These two come when the badge has its colours.</summary>
    [Data] SceneObject orangeIcon, text;
    [Data] SceneObject badgeIcon;
    [Data] KestrixEffect kestrixEffect;
    [Data] Vector3 punscaleAmount = new(0.075f, 0.075f, 0.05f);

    Material? material;
    Tween? sequence;

    public void NewSimulationEffect(GeneratorUIDataAsset generatorUIDataAsset)
    {
        sequence?.Kill();
        orangeIcon.SetActive(false);
        text.SetActive(false);
        kestrixEffect.HideKestrix();
        // A punch that was killed on its way would otherwise leave its scale for the next one to
        // start from.
        badgeIcon.Transform.LocalScale = Vector3.One;
        var badgeImage = badgeIcon.Get<Image>()!;
        badgeImage.Sprite = generatorUIDataAsset.LargeIcon;
        badgeImage.Material = material ??= new();
        material.SetTexture("_GlowTexture", generatorUIDataAsset.LargeIconMask);
        material.SetFloat(Wipe, 0);
        material.SetFloat(Glow, 1);
        material.SetFloat(Shine, 1.5f);

        // With lights of 0.4 seconds, the rest comes at 0.09 + 0.22 + 0.2 + 0.28 + 0.1 = 0.89
        // seconds, and punch and shine begin together at 1.29.
        sequence = new Sequence()
            .Wait(initialPause).Append(material.TweenFloat(Wipe, -1, maskWipeDuration).Ease(Ease.Linear))
            .Wait(glowPause).Append(material.TweenFloat(Glow, 0, glowFadeDuration))
            .Wait(sceneObjectRevealPause).Call(RevealTheRest)
            .Wait(kestrixEffect.kestrixDuration).Append(badgeIcon.Transform.PunchScale(punscaleAmount, punchDuration, vibrato: 1))
            .Join(material.TweenFloat(Shine, 0.5f, shineDuration)).RealTime();
    }

    void RevealTheRest()
    {
        orangeIcon.SetActive(true);
        text.SetActive(true);
        kestrixEffect.StartRevealKestrix();
    }

    protected override void HandleDisable() => sequence?.Kill();
    protected override void HandleDestroy() => Destroy(material);
}
