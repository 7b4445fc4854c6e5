/*
 * Runs the timed effects of an actor on its own material and transform. A subclass first calls
 * Renew, which stops the old tweens and makes a fresh material if one is needed; TintAndFlicker
 * and Pulse then start what the blocking asks for. The flickers repeat by starting themselves
 * again on completion, and without an own material they don't start. Disabling the component ends
 * everything and drops the material.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>The tint, the two flickers and the pulse that every kind of actor can show. Each lasts until the next frame.</summary>
public abstract class SSEEffectManagerBase : Component
{
    protected const string HoloControl = "_HoloGlitchControl", GlitchControl = "_GlitchColourControl";

    /// <summary>
    /// Each effect has its own slot, so one can run or be stopped without the others; null means
    /// that none was started.
    /// </summary>
    Tween? effectSequence, glitchEffectSequence, scaleEffect;

    /// <summary>The actor's own copy, which the flickers change; null while it has none.</summary>
    protected Material? OwnMaterial { get; private set; }

    public abstract void SetColourTint(Colour colour);

    public void HoloEffect(float HoloEffectStrength, float HoloGlitchAttackMin, float HoloGlitchAttackMax, float HoloGlitchSustain,
        float HoloGlitchDelayMin, float HoloGlitchDelayMax)
    {
        // A second call during a flicker changes nothing, not even its strength. The repetition
        // below needs IsPlaying to be false by the time the completion callback runs.
        if (effectSequence is { IsPlaying: true }) return;
        // Each round calls the method anew and doesn't loop one sequence, so that pause and attack
        // are drawn at random again. Without a material Flicker returns null and nothing is
        // repeated.
        effectSequence = Flicker(HoloControl, HoloEffectStrength, (HoloGlitchAttackMin, HoloGlitchAttackMax), HoloGlitchSustain,
            (HoloGlitchDelayMin, HoloGlitchDelayMax))?.OnComplete(() =>
            HoloEffect(HoloEffectStrength, HoloGlitchAttackMin, HoloGlitchAttackMax, HoloGlitchSustain, HoloGlitchDelayMin, HoloGlitchDelayMax));
    }

    public void ErrorGlitch(float glitchStrength, float errorGlitchAttackMin, float errorGlitchAttackMax, float errorGlitchSustain,
        float errorGlitchDelayMin, float errorGlitchDelayMax)
    {
        if (glitchEffectSequence is { IsPlaying: true }) return;
        glitchEffectSequence = Flicker(GlitchControl, glitchStrength, (errorGlitchAttackMin, errorGlitchAttackMax), errorGlitchSustain,
            (errorGlitchDelayMin, errorGlitchDelayMax))?.OnComplete(() =>
            ErrorGlitch(glitchStrength, errorGlitchAttackMin, errorGlitchAttackMax, errorGlitchSustain, errorGlitchDelayMin, errorGlitchDelayMax));
    }

    public void DoScale(float fromScale, float toScale, float scaleTime, float scalingDelay, bool scaleLoop)
    {
        // The start size is set at once, so the actor already has it during the delay.
        Transform.LocalScale = new Vector3(fromScale);
        if (scaleEffect is { IsPlaying: true }) return;
        // With scaleLoop it swings back and forth without end, until Renew stops it; otherwise it
        // runs once to toScale and stays there.
        scaleEffect = Transform.TweenScale(toScale, scaleTime).Delay(scalingDelay).Loops(scaleLoop ? -1 : 1, Loop.Yoyo);
    }

    internal void TintAndFlicker(IStorySequenceBlockingData b, bool isHologram)
    {
        // White is set when no tint is asked for, as the tint of the frame before would otherwise
        // remain.
        SetColourTint(b.CharacterTint ? b.ColourTint : Colour.White);
        if (isHologram)
            HoloEffect(b.HoloGlitchEffectStrength, b.HoloGlitchAttackMin, b.HoloGlitchAttackMax, b.HoloGlitchSustain,
                b.HoloGlitchDelayMin, b.HoloGlitchDelayMax);
        if (b.ErrorGlitch)
            ErrorGlitch(b.ErrorGlitchStrength, b.ErrorGlitchAttackMin, b.ErrorGlitchAttackMax, b.ErrorGlitchSustain,
                b.ErrorGlitchDelayMin, b.ErrorGlitchDelayMax);
    }

    internal void Pulse(IStorySequenceBlockingData b)
    {
        if (b.ScalingEffect) DoScale(b.FromScaling, b.ToScaling, b.ScalingTime, b.ScalingDelay, b.ScaleLooping);
    }

    /// <summary>Ends what the last frame began. A plain material is none at all, which is the cheapest to draw.</summary>
    /// <param name="template">What the own copy starts from.</param>
    protected void Renew(bool needsMaterial, Material? template)
    {
        // The tweens go first, because the flickers write to the material that is destroyed below.
        SequenceCheck(ref effectSequence);
        SequenceCheck(ref glitchEffectSequence);
        SequenceCheck(ref scaleEffect);
        ManuallyCleanUpMaterial();
        if (!needsMaterial) return;
        // A clone keeps the flickers of one actor from changing the template that others may use.
        OwnMaterial = template != null ? Clone(template) : new();
        // Both controls start at rest, whatever values the template brings, and each flicker
        // returns its own to 0.
        OwnMaterial.SetFloat(HoloControl, 0);
        OwnMaterial.SetFloat(GlitchControl, 0);
    }

    /// <summary>Stops a tween where it stands: its end would undo the size that the new frame has just set.</summary>
    protected static void SequenceCheck(ref Tween? tween)
    {
        tween?.Kill();
        tween = null;
    }

    protected void ManuallyCleanUpMaterial()
    {
        Destroy(OwnMaterial);
        OwnMaterial = null;
    }

    protected override void HandleDisable() => Renew(needsMaterial: false, null);

    Sequence? Flicker(string property, float strength, (float Min, float Max) attack, float sustain, (float Min, float Max) pause)
    {
        // The local keeps this round on the material it began with.
        if (OwnMaterial is not { } material) return null;
        // Rise and fall share one random duration. A pause of 1.5, an attack of 0.2 and a sustain
        // of 0.5 seconds make a round of 1.5 + 0.2 + 0.5 + 0.2 = 2.4 seconds.
        var (delay, duration) = (RandomSource.Range(pause.Min, pause.Max), RandomSource.Range(attack.Min, attack.Max));
        return new Sequence().Wait(delay).Append(material.TweenFloat(property, strength, duration))
            .Wait(sustain).Append(material.TweenFloat(property, 0, duration));
    }
}
