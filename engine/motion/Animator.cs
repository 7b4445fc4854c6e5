using Engine.Core;

namespace Engine.Motion;

/// <summary>Auto is real time below a canvas and scaled time elsewhere.</summary>
public enum TimeKind { Auto, Scaled, Real }

/// <summary>Plays the clips of a controller's states. Past the end of a clip, and switched off, it writes nothing.</summary>
public sealed class Animator : Component, IMovesOn
{
    AnimatorController? controller;
    [Data] TimeKind time;

    readonly HashSet<string> triggers = [];
    readonly Dictionary<string, bool> bools = [];
    readonly Dictionary<Clip, ClipBinding> bindings = [];
    readonly Dictionary<AnimatorState, StateBehaviour[]> behaviours = [];
    AnimatorState? state;
    ClipBinding? playing;
    double at, mix, mixed;
    int activation;
    bool settled;

    /// <summary>A new controller starts anew; the bools that it knows stay.</summary>
    [Data]
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            if (ReferenceEquals(controller, value)) return;
            controller = value;
            state = null;
            if (IsLive) Restart();
        }
    }

    [Data] public float Speed { get; set; } = 1;

    /// <summary>Name of the present state.</summary>
    public string State => state?.Name ?? "";

    /// <summary>Seconds since the present state began.</summary>
    public double Time => at;

    /// <summary>Whether the last state is still fading into the present one.</summary>
    public bool InTransition => mixed < mix;

    protected override void HandleEnable()
    {
        if (activation != Object.Activations || state is null) Restart();
        activation = Object.Activations;
    }

    void Restart()
    {
        triggers.Clear();
        state = null;
        if (controller is { States: [var first, ..] }) Enter(first, 0);
    }

    /// <summary>Goes to a state at once, from its beginning also when it is the present one.</summary>
    public void Play(string state)
    {
        if (controller?.States.Find(s => s.Name == state) is { } wanted) Enter(wanted, 0);
        else Log.Warning($"{Describe()} has no state \"{state}\".");
    }

    /// <summary>Sets a trigger, which waits until a transition uses it.</summary>
    public void SetTrigger(string name)
    {
        if (controller?.Triggers.Contains(name) == true) triggers.Add(name);
        else MissParameter(name);
    }

    public void ResetTrigger(string name) => triggers.Remove(name);

    public void SetBool(string name, bool value)
    {
        if (controller?.Bools.ContainsKey(name) == true) bools[name] = value;
        else MissParameter(name);
    }

    /// <summary>Whether a trigger waits to be used, or a bool is true.</summary>
    public bool IsSet(string name) =>
        triggers.Contains(name) || (controller?.Bools.TryGetValue(name, out var initial) == true && bools.GetValueOrDefault(name, initial));

    void MissParameter(string name)
    {
        if (missed.Add((controller?.Path, name))) Log.Warning($"{Describe()}: {controller?.Path ?? "no controller"} has no \"{name}\" to set.");
    }

    static readonly HashSet<(string?, string)> missed = [];

    [BeforeFirstScene(0)]
    static void Forget() => missed.Clear();

    internal override void HandleMotion() => Update(
        time == TimeKind.Real || time == TimeKind.Auto && Object.InParents<ICanvas>() is not null ? Clock.RealDelta : Clock.Delta);

    void IMovesOn.MoveOn(double seconds)
    {
        if (playing is not { Clip.Length: > 0 and var length } binding || settled) return;
        var then = at + seconds * Speed;
        binding.Pose((float)(binding.Clip.Loops ? then % length : Math.Min(then, length)), Share);
    }

    /// <summary>Takes the first transition that is open, moves on and poses; with 0 only that.</summary>
    public void Update(double seconds)
    {
        if (controller is null || state is null) return;
        foreach (var way in controller.Transitions)
            if (IsOpen(way))
            {
                foreach (var (name, _) in way.When) triggers.Remove(name);
                Enter(way.To, way.Mix);
                break;
            }
        // Code that ran in between may have taken the controller away.
        if (state is not null) Advance(seconds * Speed);
        if (!IsActive || state is null) return;
        foreach (var behaviour in Behaviours(state)) Tell(behaviour, static (b, a) => b.OnUpdate(a));
    }

    bool IsOpen(Transition way)
    {
        if (way.To == state || way.From is not null && way.From != state || way.AfterEnd && at < (playing?.Clip.Length ?? 0)) return false;
        foreach (var (name, wanted) in way.When)
            if (IsSet(name) != wanted)
                return false;
        return true;
    }

    void Enter(AnimatorState next, double mix)
    {
        if (state is { } last)
            foreach (var behaviour in Behaviours(last)) Tell(behaviour, static (b, a) => b.OnExit(a));
        state = next;
        at = mixed = 0;
        this.mix = mix;
        settled = false;
        playing = null;
        Bind();
        playing?.Begin();
        // So that nothing shows for a frame as it was before.
        if (mix <= 0) playing?.Pose(0);
        playing?.Call(-1, 0, this, in playing);
        if (state == next)
            foreach (var behaviour in Behaviours(next)) Tell(behaviour, static (b, a) => b.OnEnter(a));
    }

    /// <summary>The clip of a state may be replaced while it plays.</summary>
    void Bind()
    {
        var clip = controller!.ClipOf(state!);
        if (playing?.Clip == clip) return;
        playing = null;
        if (clip is null) return;
        if (!bindings.TryGetValue(clip, out playing)) bindings[clip] = playing = new ClipBinding(clip, Object);
        playing.Begin();
        settled = false;
    }

    void Advance(double seconds)
    {
        Bind();
        mixed += seconds;
        if (playing is not { } binding)
        {
            at += seconds;
            return;
        }
        var length = binding.Clip.Length;
        var before = at;
        at += seconds;
        if (binding.Clip.Loops && length > 0)
        {
            binding.Pose((float)(at % length), Share);
            for (var loop = Math.Floor(before / length); loop * length < at && playing == binding; loop++)
                binding.Call(loop * length >= before && loop > 0 ? -1 : before - loop * length, Math.Min(length, at - loop * length), this, in playing);
            return;
        }
        if (settled) return;
        binding.Pose((float)Math.Min(at, length), Share);
        settled = at >= length && !InTransition;
        binding.Call(before, at, this, in playing);
    }

    float Share => mix <= 0 ? 1 : (float)Math.Clamp(mixed / mix, 0, 1);

    StateBehaviour[] Behaviours(AnimatorState of)
    {
        if (of.Behaviours.Length == 0) return of.Behaviours;
        if (!behaviours.TryGetValue(of, out var own))
            behaviours[of] = own = Array.ConvertAll(of.Behaviours, shared =>
            {
                var copy = (StateBehaviour)Activator.CreateInstance(shared.GetType(), nonPublic: true)!;
                DataFields.Copy(shared, copy);
                return copy;
            });
        return own;
    }

    void Tell(StateBehaviour behaviour, Action<StateBehaviour, Animator> callback)
    {
        try
        {
            callback(behaviour, this);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"{behaviour.GetType().Name} of {Describe()}");
        }
    }
}
