/*
 * Swaps closed flowers for open ones and plays two sets of particles, the second after a delay.
 * PlayCollectAnimation keeps the running Bloom in a field, so that a new collection can stop it
 * and start the wait afresh.
 */
using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets flowers open for a while.</summary>
public class PalvenaCollectEffectsController : RoomEffect
{
    const float delayedParticlesWait = 1;

    [Data] float mainAnimationLength = 6.5f;
    [Data] ParticleSystem[] openingParticles = [], delayedParticles = [];
    [Data] SceneObject[] openFlowers = [], closedFlowers = [];

    Routine? blooming;

    public void PlayCollectAnimation()
    {
        // An earlier collection must not close the flowers of this one.
        blooming?.Stop();
        blooming = StartRoutine(Bloom());
    }

    IEnumerator Bloom()
    {
        SetOpen(true);
        foreach (var system in openingParticles) system.Play();
        yield return Wait.Seconds(delayedParticlesWait);
        foreach (var system in delayedParticles) system.Play();
        yield return Wait.Seconds(mainAnimationLength);
        // Asked only after the waits, so a room that became automated meanwhile keeps its flowers
        // open.
        if (!IsAutomated) SetOpen(false);
    }

    void SetOpen(bool open)
    {
        foreach (var flower in openFlowers) flower.SetActive(open);
        foreach (var flower in closedFlowers) flower.SetActive(!open);
    }
}
