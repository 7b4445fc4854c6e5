/*
 * Defines steps, kept as data, that place an actor or move it along x. Run passes null to DoSpawn
 * or DoMove, which then ask GetActor; a transform passed to them directly takes precedence. The
 * moving types share Move and differ in the delay they give it. Completion is reported even when
 * no actor is found, so a caller that waits for it can go on.
 */
using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>An authored step of an actor: it appears at a place, or moves to one.</summary>
public abstract class ActorActionDataAsset<T> : DataAsset where T : ActorUIDataAsset
{
    public string _id = "";
    public T? actor;

    /// <summary>Finds the actor for a step that is given none.</summary>
    protected abstract Transform? GetActor();

    /// <summary>Lets the actor take this step.</summary>
    public abstract void Run(Action? onComplete);
}

/// <summary>
/// Places the actor at once, so the callback has been called before Run returns.
/// </summary>
public abstract class SpawnActorActionDataAsset<T> : ActorActionDataAsset<T> where T : ActorUIDataAsset
{
    public Vector3 position;

    protected virtual void DoSpawn(Transform? actorTransform, Action? onSpawnComplete)
    {
        (actorTransform ?? GetActor())?.LocalPosition = position;
        onSpawnComplete?.Invoke();
    }

    public override void Run(Action? onComplete) => DoSpawn(null, onComplete);
}

public abstract class ActorMoveActionDataAsset<T> : ActorActionDataAsset<T> where T : ActorUIDataAsset
{
    /// <summary>
    /// Move reads only X; the actor keeps its own height and depth.
    /// </summary>
    public Vector3 moveToPosition;
    public float timeToMoveToDestination;

    /// <summary>Walks along the floor, at one pace: only x changes.</summary>
    protected virtual void DoMove(Transform? actorTransform, Action? onMoveComplete) => Move(actorTransform, 0, onMoveComplete);

    protected void Move(Transform? actorTransform, float delay, Action? onMoveComplete)
    {
        // The wait is in the sequence even without an actor, so completion still comes after the
        // delay.
        var steps = new Sequence().Wait(delay);
        if ((actorTransform ?? GetActor()) is { } walker) steps.Append(walker.TweenLocalX(moveToPosition.X, timeToMoveToDestination).Ease(Ease.Linear)).Target(walker);
        steps.OnComplete(() => onMoveComplete?.Invoke());
    }

    public override void Run(Action? onComplete) => DoMove(null, onComplete);
}

/// <summary>
/// Stands still before it walks: a wait of 2 and a move of 3 complete after 5.
/// </summary>
public abstract class ActorWaitThenMoveActionDataAsset<T> : ActorMoveActionDataAsset<T> where T : ActorUIDataAsset
{
    public float timeToWaitOnScreen;

    protected override void DoMove(Transform? actorTransform, Action? onMoveComplete) => Move(actorTransform, timeToWaitOnScreen, onMoveComplete);
}

public class SimulatedCrewSpawnActorActionDataAsset : SpawnActorActionDataAsset<SimulatedCrewActorUIDataAsset>
{
    /// <summary>
    /// There is no actor to fall back on, so Run only reports completion; a transform must be
    /// passed to DoSpawn for anything to be placed.
    /// </summary>
    protected override Transform? GetActor() => null;
}

public class SimulatedCrewActorWaitThenMoveActionDataAsset : ActorWaitThenMoveActionDataAsset<SimulatedCrewActorUIDataAsset>
{
    /// <summary>
    /// With no transform passed in, the step waits out its time and completes without moving
    /// anything.
    /// </summary>
    protected override Transform? GetActor() => null;
}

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
