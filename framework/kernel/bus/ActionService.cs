using System.Runtime.CompilerServices;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The action bus: applies state actions and tells the listeners, global ones first.</summary>
public class ActionService : IActionService
{
    /// <summary>The target of everything global.</summary>
    public static readonly object GLOBAL_OBJECT = new NullObject();

    readonly Dictionary<Type, Subscriptions> _delegates = [];

    internal int ListenerCount => _delegates.Values.Sum(each => each.Global.Length + each.Targets.Values.Sum(listeners => listeners.Length));
    /// <summary>The way in which each class of actions is dispatched, worked out once.</summary>
    readonly Dictionary<Identity, Plan> _plans = [];
    IActionResolver? _actionResolver;
    IResolver? _resolver;
    /// <summary>Changes and steps of a load that are under way.</summary>
    int _applying;
    bool _isCleanedUp;

    public virtual void Inject(IResolver resolver)
    {
        _resolver = resolver;
        _isCleanedUp = false;
        _actionResolver = resolver.Resolve<IActionResolver>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);

    public virtual void Cleanup()
    {
        _isCleanedUp = true;
        // A dispatch that is under way still holds these lists.
        foreach (var subscriptions in _delegates.Values) subscriptions.End();
        _delegates.Clear();
        _plans.Clear();
        _actionResolver = null;
        _resolver = null;
    }

    public virtual T Get<T>() where T : class, IAction
    {
        if (_isCleanedUp) return null!;
        var action = _actionResolver!.Resolve<T>();
        if (action is null) return null!;
        // Listeners that are being told of the pooled action must find it as it is.
        if (_plans.TryGetValue(new(action.GetType()), out var plan) && plan.Depth > 0) action = (T)GetSpare(plan, action);
        action.ResetAction();
        return action;
    }

    /// <summary>A further action for each dispatch of its class that is under way. The plan keeps it for the next time.</summary>
    IAction GetSpare(Plan plan, IAction pooled)
    {
        while (plan.Spares.Count < plan.Depth)
        {
            var spare = (IAction)Activator.CreateInstance(pooled.GetType(), nonPublic: true)!;
            (spare as IInjectable)?.Inject(_resolver!);
            plan.Spares.Add(spare);
        }
        return plan.Spares[plan.Depth - 1];
    }

    public void Subscribe<T>(Action<T> listener, int priority = 500) where T : class, IAction =>
        RegisterHandler(listener, GLOBAL_OBJECT, priority);

    public void Subscribe<T>(Action<T> listener, object instance, int priority = 500) where T : class, IAction =>
        RegisterHandler(listener, instance, priority);

    protected virtual void RegisterHandler<T>(Action<T> listener, object? instance, int priority) where T : class, IAction
    {
        if (instance is null)
            VantorLog.LogError("Tried to Subscribe to a null instance. No subscription was registered. Either pass a non null instance or globally Subscribe.");
        else
            SubscriptionsOf(typeof(T)).Add(instance, new Listener(listener ?? (_ => VantorLog.LogError(NullListener)), priority));
    }

    public void Unsubscribe<T>(Action<T> listener) where T : class, IAction => UnregisterHandler(listener, GLOBAL_OBJECT);

    public void Unsubscribe<T>(Action<T> listener, object instance) where T : class, IAction => UnregisterHandler(listener, instance);

    protected virtual void UnregisterHandler<T>(Action<T> listener, object? instance) where T : class, IAction
    {
        if (instance is null)
            VantorLog.LogWarning("Tried to Unsubscribe to a null instance. Either pass a non null instance or Unsubscribe globally.");
        else if (_delegates.TryGetValue(typeof(T), out var subscriptions))
            subscriptions.Remove(instance, listener);
    }

    public void Dispatch<T>(object instance) where T : class, IAction => DispatchAction(Get<T>(), instance);

    public void Dispatch(IAction actionTrigger) => DispatchAction(actionTrigger, GLOBAL_OBJECT);

    public void Dispatch(IAction actionTrigger, object instance) => DispatchAction(actionTrigger, instance);

    protected virtual void DispatchAction(IAction? action, object? instance)
    {
        if (action is null && _isCleanedUp) return;
        if (instance is null || action is null)
        {
            VantorLog.LogError(instance is null
                ? "Tried to Dispatch to a null instance. Either pass a non null instance or Dispatch globally."
                : "Tried to Dispatch a null action.");
            return;
        }
        // Inside an Apply the change is half made: a listener's failure must not keep the rest from being done.
        var plan = PlanOf(action);
        var guarded = _applying > 0 || plan.IsAnnouncement;
        plan.Depth++;
        try
        {
            if (plan.IsStateAction) Apply((IStateAction)action);
            foreach (var subscriptions in plan.Subscriptions)
                DispatchListener(action, subscriptions.Global, subscriptions, GLOBAL_OBJECT, guarded);
            if (instance != GLOBAL_OBJECT)
                foreach (var subscriptions in plan.Subscriptions)
                    if (subscriptions.Targets.TryGetValue(new(instance), out var listeners))
                        DispatchListener(action, listeners, subscriptions, instance, guarded);
        }
        finally
        {
            plan.Depth--;
        }
    }

    /// <summary>Runs a step of a load. The failure of any listener meanwhile is logged, and the next one is called.</summary>
    internal void RunGuarded(Action step)
    {
        _applying++;
        try
        {
            step();
        }
        finally
        {
            _applying--;
        }
    }

    void Apply(IStateAction action)
    {
        _applying++;
        try
        {
            action.Apply();
        }
        finally
        {
            _applying--;
        }
    }

    static void DispatchListener(IAction action, Listener[] listeners, Subscriptions subscriptions, object instance, bool guarded)
    {
        var version = subscriptions.Version;
        var atStart = listeners;
        for (var i = 0; i < listeners.Length; i++)
        {
            var listener = listeners[i];
            if (guarded) InvokeGuarded(listener, action);
            else listener.Invoke(action);
            if (subscriptions.Version == version) continue;
            if (subscriptions.HasEnded) return;
            // A change that a listener makes here counts from the next priority on.
            if (i + 1 < listeners.Length && listeners[i + 1].Priority == listener.Priority) continue;
            version = subscriptions.Version;
            listeners = subscriptions.StillToCome(instance, atStart, listener.Priority);
            i = -1;
        }
    }

    static void InvokeGuarded(Listener listener, IAction action)
    {
        Interlude.Allow();
        try
        {
            listener.Invoke(action);
        }
        catch (Exception failure)
        {
            VantorLog.LogException(failure);
        }
    }

    Subscriptions SubscriptionsOf(Type type)
    {
        if (!_delegates.TryGetValue(type, out var subscriptions)) _delegates[type] = subscriptions = new Subscriptions();
        return subscriptions;
    }

    Plan PlanOf(IAction action)
    {
        var types = action.typesToDispatchAs;
        if (!_plans.TryGetValue(new(action.GetType()), out var plan)) _plans[new(action.GetType())] = plan = new Plan(action);
        if (plan.Types != types && !plan.Types.AsSpan().SequenceEqual(types)) Fill(plan, action, types);
        return plan;
    }

    void Fill(Plan plan, IAction action, Type[] types)
    {
        // An action that names a type which it isn't has no listener there that could take it.
        var fitting = Array.FindAll(types, type => type.IsInstanceOfType(action));
        if (fitting.Length < types.Length) VantorLog.LogError(NullListener);
        plan.Types = types;
        plan.Subscriptions = Array.ConvertAll(fitting, SubscriptionsOf);
    }

    /// <summary>The listeners and spare actions of one class of actions.</summary>
    sealed class Plan(IAction action)
    {
        public readonly bool IsStateAction = action is IStateAction, IsAnnouncement = action is ILoadAnnouncement;
        public Type[] Types = [];
        public Subscriptions[] Subscriptions = [];
        /// <summary>Dispatches under way, one inside the other.</summary>
        public int Depth;
        public readonly List<IAction> Spares = [];
    }

    sealed class NullObject;

    const string NullListener = "Null listener cannot be notified.";

    sealed class Listener(Delegate callback, int priority)
    {
        /// <summary>The callback takes one class of actions, and the bus looks it up for these alone: no call has to test them again.</summary>
        public readonly Action<IAction> Invoke = Unsafe.As<Action<IAction>>(callback);
        public readonly int Priority = priority;
    }

    /// <summary>A key that tells objects apart by identity, whatever their own comparison says.</summary>
    readonly struct Identity(object instance) : IEquatable<Identity>
    {
        readonly object _instance = instance;
        public bool Equals(Identity other) => ReferenceEquals(_instance, other._instance);
        public override bool Equals(object? other) => other is Identity identity && Equals(identity);
        public override int GetHashCode() => RuntimeHelpers.GetHashCode(_instance);
    }

    /// <summary>The listeners of one type, in their order. An array is replaced at each change, so that a walk over it stays whole.</summary>
    sealed class Subscriptions
    {
        public readonly Dictionary<Identity, Listener[]> Targets = [];
        public Listener[] Global = [];
        public int Version;
        public bool HasEnded;

        public void End()
        {
            Version++;
            HasEnded = true;
            Global = [];
            Targets.Clear();
        }

        Listener[] Of(object instance) => instance == GLOBAL_OBJECT ? Global : Targets.GetValueOrDefault(new(instance), []);

        public void Add(object instance, Listener listener)
        {
            var listeners = Of(instance);
            var place = Array.FindIndex(listeners, other => other.Priority < listener.Priority);
            if (place < 0) place = listeners.Length;
            Set(instance, [.. listeners[..place], listener, .. listeners[place..]]);
        }

        /// <summary>Takes the callback once out of each priority: there, the last subscription goes first.</summary>
        public void Remove(object instance, Delegate callback)
        {
            var listeners = Of(instance).ToList();
            int? done = null;
            for (var i = listeners.Count - 1; i >= 0; i--)
                if (listeners[i].Priority != done && listeners[i].Invoke.Equals(callback))
                {
                    done = listeners[i].Priority;
                    listeners.RemoveAt(i);
                }
            if (done is not null) Set(instance, [.. listeners]);
        }

        /// <summary>The present listeners of those priorities that a walk has yet to reach.</summary>
        public Listener[] StillToCome(object instance, Listener[] atStart, int reached) => Array.FindAll(Of(instance),
            listener => listener.Priority < reached && Array.Exists(atStart, other => other.Priority == listener.Priority));

        void Set(object instance, Listener[] listeners)
        {
            Version++;
            if (instance == GLOBAL_OBJECT) Global = listeners;
            else if (listeners.Length == 0) Targets.Remove(new(instance));
            else Targets[new(instance)] = listeners;
        }
    }
}
