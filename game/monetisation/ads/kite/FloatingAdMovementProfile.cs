/*
 * Feeds a flight its points from a queue. Configure stores what the flight needs and runs
 * Initialise, which has the subclass fill the queue, puts the target on the first point and takes
 * the second as nextPosition. From then on the kite calls UpdatePath on its frames, and
 * SetNextPosition reports the end when it finds the queue empty.
 */
using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>Leads the unseen point that the kite chases through one flight.</summary>
public abstract class FloatingAdMovementProfile
{
    protected FloatingAdObject.Configuration config;
    protected Transform moveTarget;
    protected FloatingVideoAdOrbDirectionalMotion floatingOrbVfx;
    protected readonly Queue<Vector3> path = new();
    protected Vector3 nextPosition;

    event Action? OnPathComplete;

    public void Configure(FloatingAdObject.Configuration config, Transform moveTarget, FloatingVideoAdOrbDirectionalMotion floatingOrbVfx, Action onPathComplete)
    {
        this.config = config;
        this.moveTarget = moveTarget;
        this.floatingOrbVfx = floatingOrbVfx;
        OnPathComplete += onPathComplete;
        Initialise();
    }

    protected abstract void GenerateObjectPath();
    public abstract void UpdatePath();

    protected virtual void Initialise()
    {
        GenerateObjectPath();
        if (path.TryDequeue(out var start)) moveTarget.Position = start;
        // With fewer than two points this reports the end at once, while Configure is still
        // running.
        SetNextPosition();
    }

    public virtual void DeInitialise()
    {
        config = default;
        // Without its listener, a profile that is done can't report to the kite again.
        OnPathComplete = null;
    }

    protected virtual void SetNextPosition()
    {
        if (path.TryDequeue(out var next)) nextPosition = next;
        else OnPathComplete?.Invoke();
    }

    protected virtual void PathComplete() { }
}
