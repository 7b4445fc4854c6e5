using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Plays one set of particles and sounds for a collection by hand, another for automated work.</summary>
public class TharnicTempleEffects : RoomEffect
{
    [Data] GeneratorLevelSFXController? generatorLevelSFXController;
    [Data] ParticleSystem[] collectionParticleSystems = [], automationParticleSystems = [];

    public void TharnicTempleOnCollect()
    {
        PlayResting(IsAutomated ? automationParticleSystems : collectionParticleSystems);
        generatorLevelSFXController?.PlayWork();
    }
}
