namespace Bellhaven.EffectControlSystem;

/// <summary>Particles that lie in the scene already. All instances on one controller share them.</summary>
public class LocalParticleElement : ParticleElement
{
    public List<EffectManager.EffectLOD> compatibleLODs = [];
    /// <summary>Plays at every level of detail.</summary>
    public bool ignoreLOD;

    public override bool StartElement(StartEffectParameters parameters)
    {
        if (!ignoreLOD && !compatibleLODs.Contains(EffectManager.Instance?.currentSetLOD ?? default)) return IsActive = false;
        startParameters = parameters;
        if (IsEmitting()) Root?.Stop();
        foreach (var system in Systems)
        {
            system.Object.SetActive(true);
            system.Loop = loop;
        }
        Root?.Play();
        return Begin(parameters);
    }
}
