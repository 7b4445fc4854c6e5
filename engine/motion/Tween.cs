using System.Numerics;
using Engine.Core;

namespace Engine.Motion;

public enum Loop { Restart, Yoyo }

/// <summary>A change that runs by itself, from the next frame's tweens on.</summary>
/// <remarks>Tweens run on scaled time, unless they change something on a canvas: a panel that stops time must still move.</remarks>
public abstract class Tween : IWait
{
    /// <summary>The time of what has not begun, or was played back to before it began.</summary>
    private protected const double Before = -1;
    const double Rounding = 1e-9;

    static readonly List<Tween> all = [];

    internal static int Running => all.Count;

    readonly object? subject;
    object? target;
    Action? complete, killed, rewound;
    double delay;
    Ease ease;
    Curve? curve;
    int loops = 1;
    TimeKind timeKind;
    bool yoyo, keep, begun, inSequence, backwards;
    // Of its own time: without the delay, all loops in a row.
    double time = Before;

    private protected Tween(object? subject, Ease ease)
    {
        this.subject = target = subject;
        this.ease = ease;
        all.Add(this);
    }

    // ---- Options ----

    /// <summary>Seconds before it starts to move. Its start value is read only then.</summary>
    public Tween Delay(double seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    public Tween Ease(Ease ease)
    {
        this.ease = ease;
        curve = null;
        return this;
    }

    public Tween Ease(Curve? curve)
    {
        this.curve = curve;
        return this;
    }

    /// <summary>How often it runs in all; −1 has no end. A yoyo runs each second time backwards.</summary>
    public Tween Loops(int count, Loop kind = Loop.Restart)
    {
        loops = count < 0 ? -1 : Math.Max(1, count);
        yoyo = kind == Loop.Yoyo;
        return this;
    }

    /// <summary>The object by which <see cref="IsRunning"/>, <see cref="Kill(object, bool)"/> and <see cref="Complete(object, bool)"/> find the tween, in place of the one that it changes.</summary>
    public Tween Target(object target)
    {
        this.target = target;
        return this;
    }

    /// <summary>Goes on while the game's time stands still, whatever it changes.</summary>
    public Tween RealTime()
    {
        timeKind = TimeKind.Real;
        return this;
    }

    /// <summary>Stands still with the game's time, also on a canvas.</summary>
    public Tween GameTime()
    {
        timeKind = TimeKind.Scaled;
        return this;
    }

    public Tween OnComplete(Action? action)
    {
        complete = action;
        return this;
    }

    /// <summary>Runs when it is killed, not at its own end.</summary>
    public Tween OnKill(Action? action)
    {
        killed = action;
        return this;
    }

    /// <summary>Runs when it has played backwards to its start.</summary>
    public Tween OnRewind(Action? action)
    {
        rewound = action;
        return this;
    }

    /// <summary>Can be used again after its end, until it is killed or its target is destroyed.</summary>
    public Tween Keep()
    {
        keep = true;
        return this;
    }

    // ---- Control ----

    /// <summary>Whether the tween moves, or waits for its delay.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Whether the tween can still be used.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>A routine may wait for its end.</summary>
    public bool Done => !IsActive || IsOver;

    public void Pause() => IsPlaying = false;

    public void Play()
    {
        backwards = false;
        IsPlaying = IsActive && !IsOver;
    }

    public void PlayBackwards()
    {
        backwards = true;
        IsPlaying = IsActive;
    }

    /// <summary>Jumps to the end, unless it has none. Without callbacks nothing is called.</summary>
    public void Complete(bool callbacks = true)
    {
        if (!IsActive || IsOver || loops < 0 || !IsAlive) return;
        Seek(Length, callbacks);
        Finish(callbacks);
    }

    /// <summary>Ends it where it stands, or at its end.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsActive) return;
        if (complete) Complete();
        IsActive = IsPlaying = false;
        Run(killed);
    }

    /// <summary>Whether any tween of this target moves or waits for its delay. Those inside sequences do not count.</summary>
    public static bool IsRunning(object target)
    {
        foreach (var tween in all)
            if (tween.IsPlaying && tween.Has(target))
                return true;
        return false;
    }

    public static void Kill(object target, bool complete = false)
    {
        // A callback may start new ones: they are not meant.
        for (int i = 0, count = all.Count; i < count && i < all.Count; i++)
            if (all[i].Has(target))
                all[i].Kill(complete);
    }

    public static void Complete(object target, bool callbacks = true)
    {
        for (int i = 0, count = all.Count; i < count && i < all.Count; i++)
            if (all[i].Has(target))
                all[i].Complete(callbacks);
    }

    /// <summary>Completes all tweens, for a picture in which nothing is on its way.</summary>
    public static void CompleteAll()
    {
        foreach (var tween in all.FindAll(tween => !tween.inSequence)) tween.Complete();
    }

    bool Has(object wanted) => ReferenceEquals(target, wanted) && IsActive && !inSequence;

    // ---- Making ----

    /// <param name="target">The object that is changed: with its destruction the tween ends silently.</param>
    public static Tween To(object? target, Func<float> get, Action<float> set, float end, double seconds) =>
        new ValueTween<float>(target, get, set, end, seconds, static (a, b, t) => a + (b - a) * t);

    public static Tween To(object? target, Func<Vector2> get, Action<Vector2> set, Vector2 end, double seconds) =>
        new ValueTween<Vector2>(target, get, set, end, seconds, Vector2.Lerp);

    public static Tween To(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 end, double seconds) =>
        new ValueTween<Vector3>(target, get, set, end, seconds, Vector3.Lerp);

    public static Tween To(object? target, Func<Quaternion> get, Action<Quaternion> set, Quaternion end, double seconds) =>
        new ValueTween<Quaternion>(target, get, set, end, seconds, Quaternion.Slerp);

    public static Tween To(object? target, Func<Colour> get, Action<Colour> set, Colour end, double seconds) =>
        new ValueTween<Colour>(target, get, set, end, seconds, Colour.Lerp);

    /// <summary>Swings about the present value and comes to rest at it.</summary>
    /// <param name="vibrato">Half swings a second.</param>
    /// <param name="elasticity">How far it swings back, as a share.</param>
    public static Tween Punch(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 by, double seconds, int vibrato, float elasticity)
    {
        var swings = 1 + (float)Math.Round(vibrato * seconds);
        return new ValueTween<Vector3>(target, get, set, by, seconds, (start, way, t) =>
        {
            var offset = (1 - t) * MathF.Sin(MathF.PI * swings * t);
            return start + way * (offset < 0 ? offset * elasticity : offset);
        });
    }

    /// <summary>Adds only its own share of each step, so that several of one property add up.</summary>
    public static Tween Blend(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 by, double seconds)
    {
        var done = Vector3.Zero;
        return new ValueTween<Vector3>(target, static () => default, to =>
        {
            set(get() + to - done);
            done = to;
        }, by, seconds, Vector3.Lerp);
    }

    // ---- Running ----

    /// <summary>Seconds of one loop.</summary>
    private protected abstract double LoopSeconds { get; }

    /// <summary>Seconds of all loops, without the delay.</summary>
    internal double Length => loops < 0 && LoopSeconds > 0 ? double.PositiveInfinity : LoopSeconds * Math.Abs(loops);

    internal double DelaySeconds => delay;

    bool IsOver => begun && time >= Length;

    private protected virtual bool IsAlive => (subject is null || subject.IsAlive()) && (target is null || target.IsAlive());

    internal bool IsOnRealTime => timeKind == TimeKind.Real || timeKind == TimeKind.Auto && ChangesInterface;

    private protected virtual bool ChangesInterface => IsOnCanvas(subject) || IsOnCanvas(target);

    static bool IsOnCanvas(object? what) => (what as SceneObject ?? (what as Component)?.Object)?.InParents<ICanvas>() is not null;

    internal bool HasSubject => IsAlive;
    private protected bool IsYoyo => yoyo;
    private protected bool IsBefore => time == Before;

    /// <summary>Reads what it starts from.</summary>
    private protected virtual void Begin() { }

    /// <summary>Takes on the state at a share of one loop.</summary>
    private protected abstract void Show(int loop, float share, bool callbacks);

    internal void JoinSequence()
    {
        if (inSequence) throw new InvalidOperationException("A tween belongs to one sequence only.");
        inSequence = true;
        // Without an end here, nothing could follow it and the sequence would have none either.
        loops = Math.Abs(loops);
    }

    /// <summary>Goes to a point of its own time; one before 0 is its state before it began.</summary>
    internal void Seek(double to, bool callbacks)
    {
        if (!IsActive || !IsAlive) return;
        var length = Length;
        to = to < 0 ? Before : to > length - Rounding ? length : to;
        if (to == time && begun) return;
        if (!begun)
        {
            if (to == Before) return;
            begun = true;
            Begin();
        }
        var wasOver = IsOver;
        time = to;
        var (loop, share) = Share();
        Show(loop, share, callbacks);
        if (inSequence && IsOver && !wasOver && callbacks) Run(complete);
    }

    (int Loop, float Share) Share()
    {
        int loop;
        double share;
        if (time == Before) (loop, share) = (0, 0);
        else if (time >= Length) (loop, share) = (Math.Abs(loops) - 1, 1);
        else
        {
            var turns = time / LoopSeconds;
            loop = (int)Math.Min(turns, int.MaxValue - 1);
            share = turns - loop;
        }
        if (yoyo && loop % 2 == 1) share = 1 - share;
        return (loop, curve is null ? ease.At((float)share) : curve.At((float)share));
    }

    void Advance(double seconds)
    {
        if (backwards)
        {
            Seek(time - seconds <= Rounding ? Before : time - seconds, callbacks: true);
            if (time != Before || !IsPlaying) return;
            IsPlaying = false;
            Run(rewound);
            return;
        }
        if (!begun && delay > 0)
        {
            delay -= seconds;
            if (delay > Rounding) return;
            seconds = -delay;
            delay = 0;
        }
        Seek(Math.Max(0, time) + Math.Max(0, seconds), callbacks: true);
        if (IsOver && IsPlaying) Finish(callbacks: true);
    }

    void Finish(bool callbacks)
    {
        IsPlaying = false;
        IsActive = keep;
        if (callbacks) Run(complete);
    }

    private protected void Run(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"tween of {target ?? "nothing"}");
        }
    }

    internal static void Step()
    {
        var count = all.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = all[i];
            if (!tween.IsActive || tween.inSequence) continue;
            if (!tween.IsAlive) tween.IsActive = tween.IsPlaying = false;
            else if (tween.IsPlaying)
                try
                {
                    tween.Advance(Clock.Delta != Clock.RealDelta && tween.IsOnRealTime ? Clock.RealDelta : Clock.Delta);
                }
                catch (Exception failure)
                {
                    tween.IsActive = tween.IsPlaying = false;
                    Log.Exception(failure, $"tween of {tween.target ?? "nothing"}");
                }
        }
        all.RemoveAll(static t => !t.IsActive || t.inSequence);
    }

    internal static void Clear() => all.Clear();
}

/// <summary>Leads one value from where it is to an end.</summary>
sealed class ValueTween<T>(object? subject, Func<T> get, Action<T> set, T end, double seconds, Func<T, T, float, T> between)
    : Tween(subject, Motion.Ease.OutQuad)
{
    readonly double seconds = Math.Max(0, seconds);
    T start = default!;

    private protected override double LoopSeconds => seconds;
    private protected override void Begin() => start = get();
    private protected override void Show(int loop, float share, bool callbacks) => set(between(start, end, share));
}
