using Engine.Core;

namespace Nerith;

/// <summary>An Echo appears in the room that is full.</summary>
public class GeneratorUnitArrivalDataAsset : SimulatedCrewSpawnActorActionDataAsset
{
    /// <summary>What it does there.</summary>
    public GeneratorUnitWalkDataAsset? then;

    protected override Transform? GetActor() => GeneratorUnitVisits.Instance?.Find(actor);
}

public class GeneratorUnitWalkDataAsset : SimulatedCrewActorWaitThenMoveActionDataAsset
{
    protected override Transform? GetActor() => GeneratorUnitVisits.Instance?.Find(actor);
}
