using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>An authored step of an actor. Nothing in the game runs these: they only hold their values.</summary>
[Unused]
public abstract class ActorActionDataAsset<T> : DataAsset where T : ActorUIDataAsset
{
    public string _id = "";
    public T? actor;
}

[Unused]
public abstract class SpawnActorActionDataAsset<T> : ActorActionDataAsset<T> where T : ActorUIDataAsset
{
    public Vector3 position;
}

[Unused]
public abstract class ActorMoveActionDataAsset<T> : ActorActionDataAsset<T> where T : ActorUIDataAsset
{
    public Vector3 moveToPosition;
    public float timeToMoveToDestination;
}

[Unused]
public abstract class ActorWaitThenMoveActionDataAsset<T> : ActorMoveActionDataAsset<T> where T : ActorUIDataAsset
{
    public float timeToWaitOnScreen;
}

[Unused]
public class SimulatedCrewSpawnActorActionDataAsset : SpawnActorActionDataAsset<SimulatedCrewActorUIDataAsset>;

[Unused]
public class SimulatedCrewActorWaitThenMoveActionDataAsset : ActorWaitThenMoveActionDataAsset<SimulatedCrewActorUIDataAsset>;

[Unused]
public class SpawnActorDataAsset<T> where T : ActorUIDataAsset
{
    public T? actor;
    public Vector3 spawnPosition;
}

[Unused]
public class SpawnCrewDataAsset : SpawnActorDataAsset<SimulatedCrewActorUIDataAsset>;

[Unused]
public class SimulatedCrewSpawn : SpawnActorDataAsset<SimulatedCrewActorUIDataAsset>;
