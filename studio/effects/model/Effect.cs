using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Sounds and particles that play together, and the rules for when they may.</summary>
/// <remarks>The effect in a bank is only a template: each start makes an instance of it.</remarks>
public class Effect
{
    /// <summary>Sounds of <c>Gameplay</c> and <c>WorldCinematic</c> have a place; <c>Music</c> and <c>Ambient</c> play on their channels.</summary>
    public enum EffectType { Gameplay, UI, Music, UICinematic, WorldCinematic, Ambient }

    public string effectName = "";
    [NotData] public string bankName = "";
    public EffectType effectType;
    /// <summary>Counts only for the custom effects of a controller.</summary>
    public bool startOnEnable;
    /// <summary>The limit on one controller.</summary>
    public int maximumSimultaneousInstances = 1;
    /// <summary>Seconds of game time, from the start that began the present run of this name.</summary>
    public float effectCooldown = 0.1f;
    /// <summary>Takes over the particle objects below the controller that offer themselves to this name.</summary>
    public bool searchForLocalParticles;
    public PoolableParticleElement[] poolableParticles = [];
    public AudioElement[] audioEffects = [];
    [NotData] public List<LocalParticleElement> particleEffects = [];
    public CameraShakeElement[] cameraShakes = [];
    [NotData] public Vector3 effectPosition;

    List<EffectElement>? effectElements;

    public List<EffectElement> EffectElements => effectElements ??= [.. particleEffects, .. poolableParticles, .. audioEffects, .. cameraShakes];

    public bool IsEffectActive() => EffectElements.Exists(static element => element.IsActive);

    public void SearchForLocalParticles(EffectController controller)
    {
        if (particleEffects.Count > 0) return;
        foreach (var offered in controller.localParticles)
            foreach (var item in offered.compatibleEffects)
            {
                if (item.effectName != effectName) continue;
                particleEffects.Add(offered.particleElement);
                if (effectElements?.Contains(offered.particleElement) == false) effectElements.Add(offered.particleElement);
            }
    }

    /// <summary>Takes fresh copies of another's elements. Its own local particles stay: they are objects of the scene.</summary>
    public void CloneElementsList(Effect source)
    {
        poolableParticles = Array.ConvertAll(source.poolableParticles, static element => element.Copy());
        audioEffects = Array.ConvertAll(source.audioEffects, static element => element.Copy());
        cameraShakes = Array.ConvertAll(source.cameraShakes, static element => element.Copy());
        effectElements = [.. particleEffects.Distinct(), .. poolableParticles, .. audioEffects, .. cameraShakes];
    }

    /// <param name="controller">The controller whose local particles the copy may take over.</param>
    internal Effect Copy(EffectController? controller = null)
    {
        var copy = new Effect
        {
            effectName = effectName,
            effectType = effectType,
            startOnEnable = startOnEnable,
            effectPosition = effectPosition,
            maximumSimultaneousInstances = maximumSimultaneousInstances,
            effectCooldown = effectCooldown,
            searchForLocalParticles = searchForLocalParticles,
        };
        if (searchForLocalParticles && controller != null) copy.SearchForLocalParticles(controller);
        copy.CloneElementsList(this);
        return copy;
    }

    /// <summary>The first of that name in any bank.</summary>
    public static implicit operator Effect?(string? effectName) => EffectManager.FindEffect(effectName);
}
