using System.Collections;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The sprites below it give way to the particles below it: for the length of a clip, or for good when automated.</summary>
public class MicrobeMovementController : RoomEffect
{
    [Data] Clip parentAnimation;

    ParticleSystem[] microbesParticleSystems = [];
    SpriteRenderer[] microbeSpriteRenderers = [];

    protected override void HandleWake()
    {
        microbesParticleSystems = InChildren<ParticleSystem>();
        microbeSpriteRenderers = InChildren<SpriteRenderer>();
    }

    public void Wriggle()
    {
        ShowSprites(false);
        PlayResting(microbesParticleSystems);
        if (!IsAutomated) StartRoutine(Return());
    }

    IEnumerator Return()
    {
        yield return Wait.Seconds(parentAnimation.Length - 0.02f);
        ShowSprites(true);
        foreach (var system in microbesParticleSystems) system.Stop();
    }

    void ShowSprites(bool show)
    {
        foreach (var sprite in microbeSpriteRenderers.Take(microbesParticleSystems.Length)) sprite.On = show;
    }
}
