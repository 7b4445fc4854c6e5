using Engine.Motion;

namespace Nerith;

/// <summary>An Echo who may look into a room.</summary>
public class GeneratorUnitActorUIDataAsset : SimulatedCrewActorUIDataAsset
{
    public Figure? figure;
}
