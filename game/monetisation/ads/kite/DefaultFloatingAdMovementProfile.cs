/*
 * Builds a path through some rooms and moves a target along it, with the visible orb following.
 * UpdatePath runs a cycle of three states: move to the next point, wait for the orb to catch up,
 * rest, then SetNextPosition starts over. GenerateObjectPath fills the queue that this cycle
 * empties.
 */
using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>Leads the kite in from the side, past some neighbouring rooms with a rest at each, and out again.</summary>
public class DefaultFloatingAdMovementProfile : FloatingAdMovementProfile
{
    const float Arrived = 0.01f, NearEnoughInRadii = 1.1f;

    protected enum MovementStates { Moving, WaitingForVFX, WaitingAtWaypoint }

    protected MovementStates movementState;
    float waitTimeLeft;

    protected override void GenerateObjectPath()
    {
        // Sorted by height, so that a slice of the array holds neighbours; the reversal lets the
        // kite go either way.
        var rooms = Scenes.FindAll<FloatingAdPathLocator>().OrderBy(locator => locator.Transform.Position.Y).ToArray();
        if (RandomSource.Range(0, 2) == 0) Array.Reverse(rooms);
        var count = Math.Min(rooms.Length, config.floatingAdData.MaxPathLength);
        // Without rooms the path stays empty, and visited[0] would fail.
        if (count <= 0) return;
        var first = RandomSource.Range(0, rooms.Length - count);
        var visited = rooms[first..(first + count)];
        // Three rooms give five points: an end point, the three rooms, and an end point again.
        path.Enqueue(visited[0].GetPathPosition(endPoint: true));
        foreach (var room in visited) path.Enqueue(room.GetPathPosition(endPoint: false));
        path.Enqueue(visited[^1].GetPathPosition(endPoint: true));
    }

    protected override void SetNextPosition()
    {
        base.SetNextPosition();
        movementState = MovementStates.Moving;
    }

    public override void UpdatePath()
    {
        if (movementState == MovementStates.WaitingForVFX) WaitForVfx();
        else if (movementState == MovementStates.WaitingAtWaypoint) WaitAtWaypoint();
        else
        {
            Move();
            if (DistanceFrom(moveTarget.Position) <= Arrived) movementState = MovementStates.WaitingForVFX;
        }
    }

    protected virtual void Move()
    {
        var (way, step) = (nextPosition - moveTarget.Position, config.floatingAdData.MoveSpeed * Clock.Delta);
        // Landing exactly on the point prevents overshooting, and spares Normalize a vector of
        // length zero.
        moveTarget.Position = way.Length() <= step ? nextPosition : moveTarget.Position + Vector3.Normalize(way) * step;
    }

    protected virtual void WaitForVfx()
    {
        // A radius of 2 lets the orb count as there within 2.2.
        if (DistanceFrom(floatingOrbVfx.VfxObjectPosition) > floatingOrbVfx.Radius * NearEnoughInRadii) return;
        waitTimeLeft = RandomSource.Range(config.floatingAdData.MinWaitAtWaypointTime, config.floatingAdData.MaxWaitAtWaypointTime);
        movementState = MovementStates.WaitingAtWaypoint;
    }

    protected virtual void WaitAtWaypoint()
    {
        waitTimeLeft -= Clock.Delta;
        // After the last point there is no rest.
        if (waitTimeLeft <= 0 || path.Count == 0) SetNextPosition();
    }

    /// <summary>The distance as it is seen: depth doesn't count.</summary>
    float DistanceFrom(Vector3 place) => (nextPosition - place).AsVector2().Length();
}
