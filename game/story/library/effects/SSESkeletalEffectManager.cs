using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>The render effects of a figure on the stage, and its way of spinning in and shrinking away.</summary>
public class SSESkeletalEffectManager : SSEEffectManagerBase
{
    const float TinkertPause = 0.5f, TinkertGrowth = 0.3f, TinkertDegrees = -720;

    /// <summary>By default the renderer of this object.</summary>
    public FigureRenderer? skeletalMeshRenderer;
    /// <summary>The pattern of the flickers.</summary>
    public Texture? glitchEffect;
    /// <summary>A child about which the figure spins. The two change places meanwhile.</summary>
    public Transform? tinkertsEffectParent;

    Tween? tinkertEffectSequence;
    Colour? untinted;

    FigureRenderer Renderer => skeletalMeshRenderer ??= Get<FigureRenderer>()!;

    public void ConfigureSSERenderEffects(bool setGlitchShader, Vector3 position, float scale, bool enableTinkertEffect)
    {
        Renew(setGlitchShader, null);
        OwnMaterial?.SetTexture("_GlitchEffectTex", glitchEffect);
        Renderer.SharedMaterial = OwnMaterial;
        if (tinkertsEffectParent == null) return;
        EndTinkertEffect();
        (Transform.Position, Transform.LocalScale) = (position, new(scale));
    }

    /// <summary>Whoever reads quickly goes on while the figure still spins. It must be free of its pivot before it takes its next place.</summary>
    public void EndTinkertEffect()
    {
        SequenceCheck(ref tinkertEffectSequence);
        if (tinkertsEffectParent is { } pivot) ResetTinkertTransform(pivot);
    }

    /// <summary>The tint lies on top of the template's own colour, by which an Echo lets things show through.</summary>
    public override void SetColourTint(Colour colour) => Renderer.Colour = (untinted ??= Renderer.Colour) * colour;

    public void DoTinkertEffect(bool exiting, float scale, Vector3 position) => TinkertEntryExitEffect(scale, position, exiting);

    public void TinkertEntryExitEffect(float scale, Vector3 position, bool exiting)
    {
        if (tinkertsEffectParent is not { } pivot) return;
        pivot.Object.SetParent(null);
        (pivot.Position, pivot.Rotation, pivot.LocalScale) = (position with { Y = Renderer.Bounds.Centre.Y }, Quaternion.Identity, new(scale));
        Object.SetParent(pivot.Object);

        var effect = new Sequence().Wait(TinkertPause);
        if (exiting)
            effect.Append(pivot.TweenScale(0, TinkertGrowth).Ease(Ease.InQuad)).Wait(TinkertPause);
        else
        {
            pivot.LocalScale = Vector3.Zero;
            effect.Append(pivot.TweenScale(scale, TinkertGrowth)).Join(pivot.TweenLocalAngles(new(0, 0, TinkertDegrees), TinkertGrowth));
        }
        tinkertEffectSequence = effect.Call(() => ResetTinkertTransform(pivot));
    }

    void ResetTinkertTransform(Transform pivot)
    {
        if (pivot.Object.Parent == Object) return;
        Object.SetParent(null);
        pivot.Object.SetParent(Object, keepWorld: false);
    }

    protected override void HandleDestroy()
    {
        // In the middle of the effect the pivot's object is no child of this one, and would stay behind.
        if (tinkertsEffectParent != null) Destroy(tinkertsEffectParent.Object);
    }
}
