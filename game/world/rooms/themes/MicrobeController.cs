/*
 * Hides props while particles play in their place, then shows them again. MicrobeCollect starts
 * Stagger, which launches groups of Swim routines a quarter of a lifetime apart, so groups
 * overlap. Prop and particle system belong together by index, and the first system's longest
 * lifetime, read at wake, times them all.
 */
using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Small things leave their places as particles, a few at a time, and are back when these have gone.</summary>
public class MicrobeController : RoomEffect
{
    /// <summary>A particle system for each prop.</summary>
    [Data] List<ParticleSystem> microbeParticles = [];
    [Data] List<SceneObject> microbeProps = [];
    [Data] int numRepeatsOnCollect, numRepeatsAutomated;

    float microbeLifetime;

    /// <summary>
    /// The shorter list sets the limit, so an index below it fits both even when their lengths
    /// differ.
    /// </summary>
    int Count => Math.Min(microbeParticles.Count, microbeProps.Count);

    protected override void HandleWake()
    {
        if (microbeParticles.Count != microbeProps.Count) NerithLog.LogError("Number of Particle Systems should match the number of Props.");
        if (microbeParticles is [var first, ..]) microbeLifetime = first.Lifetime.Most;
    }

    public void MicrobeCollect()
    {
        if (Count > 0) StartRoutine(Stagger());
    }

    IEnumerator Stagger()
    {
        for (var repeats = IsAutomated ? numRepeatsAutomated : numRepeatsOnCollect; repeats > 0; repeats--)
        {
            for (var group = RandomSource.Range(Math.Max(Count / 2, 1), Count); group > 0; group--) StartRoutine(Swim(RandomSource.Range(0, Count)));
            yield return Wait.Seconds(microbeLifetime * 0.25f);
        }
    }

    IEnumerator Swim(int index)
    {
        // The same index may be drawn again while its particles live; such a draw is dropped.
        if (microbeParticles[index].IsAlive()) yield break;
        microbeParticles[index].Play();
        microbeProps[index].SetActive(false);
        yield return Wait.Seconds(microbeLifetime);
        microbeProps[index].SetActive(true);
    }
}
