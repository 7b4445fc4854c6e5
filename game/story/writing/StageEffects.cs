using Engine.Core;
using StorySequence;

namespace Nerith;

/// <summary>What a row can do to somebody or something on the stage besides placing it. All of it is gentle, as a line is read meanwhile.</summary>
static class StageEffects
{
    const float FaintFlicker = 0.07f, Flicker = 0.25f, Swelling = 1.07f, SwellingTime = 0.6f;

    /// <summary>An Echo is never quite there.</summary>
    public static void FlickerFaintly(this StorySequenceBlocking placed)
    {
        (placed.HoloGlitch, placed.HoloGlitchEffectStrength) = (true, FaintFlicker);
        (placed.HoloGlitchDelayMin, placed.HoloGlitchAttackMin) = (1.5f, 0.5f);
    }

    /// <returns>False if there is no such effect.</returns>
    public static bool TryApply(this StorySequenceBlocking placed, string effect)
    {
        switch (effect.Split(' '))
        {
            case ["flickers"]:
                (placed.HoloGlitch, placed.HoloGlitchEffectStrength) = (true, Flicker);
                // Who reads quickly sees it too.
                (placed.HoloGlitchDelayMin, placed.HoloGlitchDelayMax) = (0.3f, 1.5f);
                return true;
            case ["glitches"]:
                placed.ErrorGlitch = true;
                (placed.ErrorGlitchDelayMin, placed.ErrorGlitchDelayMax, placed.ErrorGlitchAttackMax) = (0.2f, 0.8f, 0.4f);
                return true;
            case ["pulses"]:
                (placed.ScalingEffect, placed.ScaleLooping, placed.ScalingTime) = (true, true, SwellingTime);
                (placed.FromScaling, placed.ToScaling) = (placed.Scale, placed.Scale * Swelling);
                return true;
            case ["spins", var way and ("in" or "away")]:
                (placed.EnableTinkertEffect, placed.TinkertExiting) = (true, way == "away");
                return true;
            case ["tinted", var name] when Colour.TryParse(name, out var colour):
                (placed.CharacterTint, placed.ColourTint) = (true, colour);
                return true;
            default:
                return false;
        }
    }
}
