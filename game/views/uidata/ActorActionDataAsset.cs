using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>An authored step of an actor. Nothing in the game runs these: they only hold their values.</summary>
public abstract class ActorActionDataAsset<T> : DataAsset where T : ActorUIDataAsset
{
    public string _id = "";
    public T? actor;
}

public abstract class SpawnActorActionDataAsset<T> : ActorActionDataAsset<T> where T : ActorUIDataAsset
{
    public Vector3 position;
}

public abstract class ActorMoveActionDataAsset<T> : ActorActionDataAsset<T> where T : ActorUIDataAsset
{
    public Vector3 moveToPosition;
    public float timeToMoveToDestination;
}

public abstract class ActorWaitThenMoveActionDataAsset<T> : ActorMoveActionDataAsset<T> where T : ActorUIDataAsset
{
    public float timeToWaitOnScreen;
}

public class SimulatedCrewSpawnActorActionDataAsset : SpawnActorActionDataAsset<SimulatedCrewActorUIDataAsset>;

public class SimulatedCrewActorWaitThenMoveActionDataAsset : ActorWaitThenMoveActionDataAsset<SimulatedCrewActorUIDataAsset>;

public class SpawnActorDataAsset<T> where T : ActorUIDataAsset
{
    public T? actor;
    public Vector3 spawnPosition;
}

public class SpawnCrewDataAsset : SpawnActorDataAsset<SimulatedCrewActorUIDataAsset>;

public class SimulatedCrewSpawn : SpawnActorDataAsset<SimulatedCrewActorUIDataAsset>;
