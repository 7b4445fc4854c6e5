using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>When a room has no place left for one more Echo, one looks in, greets the others and goes on. There is one visit at a time in the whole ship.</summary>
public class GeneratorUnitVisits : Singleton<GeneratorUnitVisits>
{
    const float secondsBefore = 0.4f;

    [Data] GeneratorUnitVisitor visitorPrefab;
    /// <summary>They take turns.</summary>
    [Data] GeneratorUnitArrivalDataAsset[] arrivals = [];

    GeneratorUnitVisitor? visitor;
    double nextVisit;
    int next;

    public void Expect(HoloCrewController room, ExcessCrewSettings settings)
    {
        if (arrivals.Length == 0 || visitor.IsAlive() || Clock.Now < nextVisit) return;
        nextVisit = Clock.Now + 2 * secondsBefore;
        StartRoutine(Visit(room, settings));
    }

    IEnumerator Visit(HoloCrewController room, ExcessCrewSettings settings)
    {
        // The frame in which Echoes are called has enough to do.
        yield return Wait.Seconds(secondsBefore);
        if (room == null || arrivals[next++ % arrivals.Length] is not { actor: GeneratorUnitActorUIDataAsset actor, then: { } walk } arrival) yield break;
        var guest = visitor = room.Receive(visitorPrefab);
        guest.Play(actor);
        var leave = new GeneratorUnitWalkDataAsset
        {
            actor = actor,
            timeToWaitOnScreen = settings.timeToWaitOnScreen,
            moveToPosition = new(settings.offScreenPositionX, 0, 0),
            timeToMoveToDestination = settings.timeToMoveOffScreen,
        };
        arrival.Run(() => walk.Run(() =>
        {
            guest.Greet();
            leave.Run(() => Destroy(guest.Object));
        }));
    }

    /// <summary>Null unless just this one is in a room.</summary>
    public Transform? Find(ActorUIDataAsset? actor) => visitor.IsAlive() && visitor.Actor == actor ? visitor.Transform : null;
}
