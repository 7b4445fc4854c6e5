using System.Reflection;

namespace Engine.Core;

/// <summary>Authored calls and listeners added by code; only the latter are taken away.</summary>
public sealed class SceneEvent
{
    // Replaced, never changed: a listener may add or remove others while the event runs.
    Call[] authored = [];
    Action[] listeners = [];

    public bool IsEmpty => authored.Length + listeners.Length == 0;

    public void Add(Action listener) => listeners = [.. listeners, listener];

    public void Remove(Action listener)
    {
        var at = Array.IndexOf(listeners, listener);
        if (at >= 0)
            listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void RemoveAll() => listeners = [];

    /// <summary>Authored calls come first. A call that fails is logged, and the others still run.</summary>
    public void Invoke()
    {
        foreach (var call in authored)
            if (call.Target.IsAlive())
                try
                {
                    call.Run();
                }
                catch (Exception e)
                {
                    Log.Exception(e, call.ToString());
                }
        foreach (var listener in listeners)
            listener.Raise();
    }

    internal void AddCall(EngineObject target, MethodInfo method, object?[] arguments) =>
        authored = [.. authored, new Call(target, method, arguments)];

    internal SceneEvent CopyAuthored(IReadOnlyDictionary<EngineObject, EngineObject>? map)
    {
        EngineObject Moved(EngineObject o) => map?.GetValueOrDefault(o) ?? o;
        return new()
        {
            authored = Array.ConvertAll(authored, c => new Call(Moved(c.Target), c.Method, Array.ConvertAll(c.Arguments, a => a is EngineObject o ? Moved(o) : a))),
        };
    }

    /// <summary>A method of an object in the scene, with its arguments.</summary>
    sealed class Call(EngineObject target, MethodInfo method, object?[] arguments)
    {
        public EngineObject Target => target;
        public MethodInfo Method => method;
        public object?[] Arguments => arguments;

        public Action Run { get; } = arguments.Length == 0 && method.ReturnType == typeof(void)
            ? method.CreateDelegate<Action>(target)
            : () => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);

        public override string ToString() => $"{target.Name}: {target.GetType().Name}.{method.Name}";
    }
}
