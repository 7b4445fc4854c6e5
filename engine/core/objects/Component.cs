using System.Collections;
using System.Numerics;

namespace Engine.Core;

/// <summary>An ability of a scene object. Only overridden callbacks cost anything.</summary>
public abstract class Component : EngineObject
{
    enum Stage : byte { Asleep, Waking, Awake, Ending }

    Stage stage;
    bool on = true;
    List<Routine>? routines;

    /// <summary>Null only on a component made by hand that was never added to an object.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;
    public RectTransform RectTransform => Object.RectTransform;
    public override string Name { get => Object is null ? "" : Object.Name; set => Object.Name = value; }

    internal ComponentClass Class { get; private set; } = null!;

    /// <summary>Whether the component was told of its enabling, and not yet of its disabling.</summary>
    internal bool IsLive { get; private set; }
    /// <summary>Tells one enabling from the next.</summary>
    internal int Enabling { get; private set; }
    /// <summary>Whether the component's first frame has begun.</summary>
    internal bool IsStarted { get; set; }
    internal Vector2 LastSize { get; set; } = new(float.NaN);

    /// <summary>The component's own switch; see <see cref="IsActive"/>.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            if (Object is not null && Object.ActiveInScene) Settle();
        }
    }

    /// <summary>Whether the component is switched on, and its object active in the scene.</summary>
    public bool IsActive => on && Object is not null && Object.ActiveInScene && !IsDestroyed;

    protected virtual void HandleWake() { }
    protected virtual void HandleEnable() { }
    protected virtual void HandleDisable() { }
    protected virtual void HandleFirstFrame() { }
    protected virtual void HandleFrame() { }
    protected virtual void HandleLateFrame() { }
    protected virtual void HandleFixedStep() { }
    protected virtual void HandleFocus(bool focused) { }
    protected virtual void HandlePause(bool paused) { }
    protected virtual void HandleQuit() { }
    protected virtual void HandleRectChange() { }
    protected virtual void HandleParentChange() { }
    protected virtual void HandleDestroy() { }
    /// <summary>Called when a child came, went, moved among its siblings, or changed its own active flag or the size that a layout gave it.</summary>
    internal virtual void HandleChildrenChange() { }

    /// <summary>Moves poses, particles and the like on; called between tweens and late frames, while active.</summary>
    internal virtual void HandleMotion() { }

    /// <summary>Called on a copy that has the data of its source, but has not woken yet.</summary>
    internal virtual void HandleCloned(Component source) { }

    /// <summary>Runs the first step at once. Null, with an error in the log, when the object is inactive.</summary>
    public Routine? StartRoutine(IEnumerator steps)
    {
        if (Object is null || !Object.ActiveInScene || IsDestroyed)
        {
            Log.Error($"{Describe()} cannot start a routine: its object is not active.");
            return null;
        }
        var routine = new Routine(this, steps);
        (routines ??= []).Add(routine);
        routine.Start();
        return routine;
    }

    public void StopRoutines()
    {
        if (routines is not { Count: > 0 }) return;
        var ending = routines;
        routines = null;
        // All end before any waiter goes on, as it may be one of them.
        foreach (var routine in ending) routine.End();
        foreach (var routine in ending) routine.WakeWaiters();
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);

    public T? Get<T>() where T : class => Object.Get<T>();
    public T[] GetAll<T>() where T : class => Object.GetAll<T>();
    public T[] InChildren<T>(bool inactive = false) where T : class => Object.InChildren<T>(inactive);
    public T? InParents<T>() where T : class => Object.InParents<T>();

    internal void Attach(SceneObject owner, ComponentClass type)
    {
        Object = owner;
        Class = type;
    }

    /// <summary>Brings the component to the state that its switch and its object ask for.</summary>
    internal void Settle()
    {
        if (stage is Stage.Waking or Stage.Ending || IsDestroyed) return;
        if (stage == Stage.Asleep)
        {
            if (!Object.ActiveInScene) return;
            stage = Stage.Waking;
            if (Class.Has(Callback.Wake)) Call(static c => c.HandleWake());
            if (stage != Stage.Waking) return;
            stage = Stage.Awake;
        }
        if (IsActive != IsLive)
        {
            IsLive = !IsLive;
            if (IsLive)
            {
                Enabling++;
                Callbacks.Enter(this);
                if (Class.Has(Callback.Enable)) Call(static c => c.HandleEnable());
            }
            else if (Class.Has(Callback.Disable)) Call(static c => c.HandleDisable());
        }
        if (!Object.ActiveInScene) StopRoutines();
    }

    internal void Retire()
    {
        if (stage == Stage.Ending || IsDestroyed) return;
        var woke = stage != Stage.Asleep;
        stage = Stage.Ending;
        if (IsLive)
        {
            IsLive = false;
            if (Class.Has(Callback.Disable)) Call(static c => c.HandleDisable());
        }
        StopRoutines();
        if (woke && Class.Has(Callback.Destroy)) Call(static c => c.HandleDestroy());
        IsDestroyed = true;
    }

    private protected override void End()
    {
        if (this is Transform)
        {
            Log.Error($"{Describe()} goes only with its object.");
            return;
        }
        Retire();
        Object?.Remove(this);
    }

    internal bool IsAwake => stage is Stage.Waking or Stage.Awake;

    /// <summary>Runs one callback; a failure is logged and harms nothing else.</summary>
    internal void Call(Action<Component> callback)
    {
        Interlude.Allow();
        try
        {
            callback(this);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, Describe());
        }
    }

    internal void FirstFrame() => HandleFirstFrame();
    internal void Frame() => HandleFrame();
    internal void LateFrame() => HandleLateFrame();
    internal void FixedFrame() => HandleFixedStep();
    internal void Focus(bool focused) => HandleFocus(focused);
    internal void Pause(bool paused) => HandlePause(paused);
    internal void Quit() => HandleQuit();
    internal void RectChange() => HandleRectChange();
    internal void ParentChange() => HandleParentChange();

    /// <summary>Class and place, for the log.</summary>
    internal string Describe() => Object is null ? GetType().Name : $"{GetType().Name} on {Object.PathInScene}";
}

/// <summary>Frame callbacks run by rising number; without the mark it is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>A static method that runs once before the first scene, lowest number first.</summary>
/// <remarks>Below 0, the engine's parts teach the content reader their files; built-in records load after that.</remarks>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BeforeFirstSceneAttribute(int order = 100) : Attribute
{
    public int Order { get; } = order;
}
