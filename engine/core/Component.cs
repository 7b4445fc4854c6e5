using System.Collections;

namespace Engine.Core;

/// <summary>One ability of a scene object. Only overridden callbacks cost anything.</summary>
public abstract class Component : EngineObject
{
    /// <summary>Null only on a component made by hand that was never added to an object.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;
    public RectTransform RectTransform => Object.RectTransform;
    public override string Name { get => Object is null ? "" : Object.Name; set => Object.Name = value; }

    /// <summary>Its own switch.</summary>
    public bool On { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Switched on, and its object active in the scene.</summary>
    public bool IsActive => throw new NotImplementedException();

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

    /// <summary>Runs the first step at once. Null, with an error in the log, when the object is inactive.</summary>
    public Routine? StartRoutine(IEnumerator steps) => throw new NotImplementedException();
    public void StopRoutines() => throw new NotImplementedException();

    public T? Get<T>() where T : class => Object.Get<T>();
    public T[] GetAll<T>() where T : class => Object.GetAll<T>();
    public T[] InChildren<T>(bool inactive = false) where T : class => Object.InChildren<T>(inactive);
    public T? InParents<T>() where T : class => Object.InParents<T>();
}

/// <summary>Frame callbacks run by rising number; without the mark it is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>A static method that runs once before the first scene, lowest number first.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BeforeFirstSceneAttribute(int order = 100) : Attribute
{
    public int Order { get; } = order;
}
