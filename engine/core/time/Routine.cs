/*
 * Runs iterators as routines that pause at each yield and go on in a later pass. Start puts a
 * routine in the shared list and runs it at once; Run then calls Next until there is something to
 * wait for or the routine is done. Step, FixedStep and EndOfFrame each go once through that list
 * by way of Pass, which resumes what is due and drops what has ended. A routine that waits for
 * another is not polled: the other one wakes it when it ends.
 */
using System.Collections;

namespace Engine.Core;

/// <summary>Work that runs in steps, one frame after another.</summary>
public sealed class Routine : IWait
{
    static readonly List<Routine> all = [];
    static int pass;

    /// <summary>
    /// A routine that has ended still counts until a pass takes it out.
    /// </summary>
    internal static int Running => all.Count;

    readonly Component owner;
    readonly Stack<IEnumerator> steps = new();
    List<Routine>? waiters;
    object? wait;
    double until;
    int since, sinceFrame;
    bool running;

    internal Routine(Component owner, IEnumerator first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    public bool Done { get; private set; }

    public void Stop()
    {
        if (Done) return;
        owner.Forget(this);
        End();
        WakeWaiters();
    }

    internal void Start()
    {
        all.Add(this);
        Run();
    }

    /// <summary>Ends the routine without a word to its waiters.</summary>
    internal void End()
    {
        // While a step is executing, its iterators can't be cleaned up from within, so Run does it
        // once the step has returned.
        if (Done) return;
        Done = true;
        if (!running) Release();
    }

    internal void WakeWaiters()
    {
        // The list is detached first, so a second call, as when a step stops its own routine and
        // Run ends after it, wakes nobody twice.
        if (waiters is not { } ready) return;
        waiters = null;
        foreach (var waiter in ready)
            if (!waiter.Done && waiter.owner.Object.ActiveInScene)
                waiter.Run();
    }

    /// <summary>Lets the steps in hand run their clean-up, innermost first.</summary>
    void Release()
    {
        while (steps.TryPop(out var step))
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception failure)
            {
                // Caught for each step, so that one failing clean-up doesn't keep the outer steps
                // from theirs.
                Log.Exception(failure, owner.Describe());
            }
    }

    /// <summary>Goes on until it has to wait.</summary>
    void Run()
    {
        running = true;
        while (!Done && Next()) { }
        running = false;
        if (!Done) return;
        Release();
        WakeWaiters();
    }

    bool Next()
    {
        var step = steps.Peek();
        bool more;
        Interlude.Allow();
        try
        {
            more = step.MoveNext();
        }
        catch (Exception failure)
        {
            // A failure ends the whole routine: the outer steps don't get the exception, only
            // their clean-up in Run.
            Log.Exception(failure, owner.Describe());
            Finish();
            return false;
        }
        // The step may have stopped its own routine. What it yielded no longer matters, and Run
        // cleans up.
        if (Done) return false;
        if (!more)
        {
            // When an inner iterator ends, the one that yielded it goes on at once, without losing
            // a frame.
            steps.Pop();
            (step as IDisposable)?.Dispose();
            if (steps.Count == 0) Finish();
            return steps.Count > 0;
        }

        wait = step.Current;
        since = pass;
        sinceFrame = Clock.Frame;
        switch (wait)
        {
            case IEnumerator inner:
                steps.Push(inner);
                return true;
            case Routine other:
                // Its waiters were already woken, so nobody would resume this one later.
                if (other.Done) return true;
                (other.waiters ??= []).Add(this);
                return false;
            case WaitTime time:
                until = (time.Real ? Clock.RealNow : Clock.Now) + time.Seconds;
                return false;
            default:
                return false;
        }
    }

    void Finish()
    {
        Done = true;
        owner.Forget(this);
    }

    // A sum of many frames may miss the wanted time by a rounding.
    const double Rounding = 1e-9;

    /// <summary>
    /// Routine comes before IWait, which it implements too: its waiters are run by WakeWaiters, not
    /// from here. Null and unknown values are over at once, so they last just until the next frame.
    /// </summary>
    bool IsOver() => wait switch
    {
        Routine => false,
        WaitTime time => (time.Real ? Clock.RealNow : Clock.Now) + Rounding >= until,
        IWait other => other.Done,
        _ => true,
    };

    /// <summary>Resumes those that wait for a frame, a time or a thing.</summary>
    internal static void Step() => Pass(null);

    internal static void FixedStep() => Pass(Wait.FixedStep);

    internal static void EndOfFrame() => Pass(Wait.EndOfFrame);

    /// <summary>Goes on where no frame comes, if what it waits for is over.</summary>
    internal void StepAlone()
    {
        if (!Done && IsOver()) Run();
    }

    static void Pass(object? kind)
    {
        pass++;
        // Routines started during the pass land behind count and are left alone. With A, B, C
        // where B has ended and D is new, C moves to B's place, one entry is removed at index 2,
        // and A, C, D remain in order.
        var count = all.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var routine = all[i];
            if (!routine.Done && routine.IsDue(kind)) routine.Run();
            if (!routine.Done) all[kept++] = routine;
        }
        if (kept < count) all.RemoveRange(kept, count - kept);
    }

    bool IsDue(object? kind)
    {
        // It was started or woken earlier in this very pass and must not run twice in it.
        if (since == pass) return false;
        if (kind is not null) return ReferenceEquals(wait, kind);
        if (ReferenceEquals(wait, Wait.FixedStep) || ReferenceEquals(wait, Wait.EndOfFrame)) return false;
        // What began to wait in frame 7, perhaps in a fixed step, goes on in frame 8 at the
        // earliest.
        if (sinceFrame == Clock.Frame) return false;
        try
        {
            return IsOver();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, owner.Describe());
            // A wait that fails counts as over, or it could fail and be logged again each frame.
            return true;
        }
    }

    internal static void Clear() => all.Clear();
}

/// <summary>Anything a routine can wait for.</summary>
public interface IWait
{
    bool Done { get; }
}

sealed record WaitTime(double Seconds, bool Real);

/// <summary>Values that a routine yields. They hold no state: one may serve many routines.</summary>
public static class Wait
{
    public static object Seconds(double scaled) => new WaitTime(scaled, false);
    public static object RealSeconds(double seconds) => new WaitTime(seconds, true);
    public static readonly object FixedStep = new();
    public static readonly object EndOfFrame = new();
}
