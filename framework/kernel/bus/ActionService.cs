namespace Vantor.Implementation;

/// <summary>The action bus: applies state actions and tells the listeners, global ones first.</summary>
public class ActionService : IActionService
{
    /// <summary>The target of everything global.</summary>
    public static readonly object GLOBAL_OBJECT = new NullObject();

    readonly Dictionary<Type, Subscriptions> _delegates = [];
    /// <summary>What each class of actions is dispatched as, looked up once.</summary>
    readonly Dictionary<Type, (Type[] Types, Subscriptions[] Subscriptions)> _plans = [];
    readonly Dictionary<Type, List<IAction>> _spares = [];
    readonly List<IAction> _inDispatch = [];
    IActionResolver? _actionResolver;
    IResolver? _resolver;
    int _applying;

    public virtual void Inject(IResolver resolver)
    {
        _resolver = resolver;
        _actionResolver = resolver.Resolve<IActionResolver>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);

    public virtual void Cleanup()
    {
        _delegates.Clear();
        _plans.Clear();
        _spares.Clear();
        _actionResolver = null;
        _resolver = null;
    }

    public virtual T Get<T>() where T : class, IAction
    {
        var action = _actionResolver!.Resolve<T>();
        if (action is null) return null!;
        if (_inDispatch.Count > 0 && _inDispatch.Contains(action)) action = GetSpare(action);
        action.ResetAction();
        return action;
    }

    /// <summary>The pooled action is still being told to listeners, who must find it as it is.</summary>
    T GetSpare<T>(T busy) where T : class, IAction
    {
        if (!_spares.TryGetValue(typeof(T), out var spares)) _spares[typeof(T)] = spares = [];
        if (spares.Find(spare => !_inDispatch.Contains(spare)) is T free) return free;
        var spare = (T)Activator.CreateInstance(busy.GetType(), nonPublic: true)!;
        (spare as IInjectable)?.Inject(_resolver!);
        spares.Add(spare);
        return spare;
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
            SubscriptionsOf(typeof(T)).Add(instance, priority, new Listener<T>(listener));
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

    public void Dispatch<T>() where T : class, IAction => DispatchAction(Get<T>(), GLOBAL_OBJECT);

    public void Dispatch<T>(object instance) where T : class, IAction => DispatchAction(Get<T>(), instance);

    public void Dispatch<T>(T actionTrigger) where T : class, IAction => DispatchAction(actionTrigger, GLOBAL_OBJECT);

    public void Dispatch<T>(T actionTrigger, object instance) where T : class, IAction => DispatchAction(actionTrigger, instance);

    protected virtual void DispatchAction(IAction? action, object? instance)
    {
        if (instance is null || action is null)
        {
            VantorLog.LogError(instance is null
                ? "Tried to Dispatch to a null instance. Either pass a non null instance or Dispatch globally."
                : "Tried to Dispatch a null action.");
            return;
        }
        // Inside an Apply the change is half made: a listener's failure must not keep the rest from being done.
        var guarded = _applying > 0;
        _inDispatch.Add(action);
        try
        {
            if (action is IStateAction stateAction) Apply(stateAction);
            var subscriptions = SubscriptionsOf(action);
            foreach (var ofType in subscriptions) DispatchListener(action, ofType, GLOBAL_OBJECT, guarded);
            if (instance != GLOBAL_OBJECT)
                foreach (var ofType in subscriptions) DispatchListener(action, ofType, instance, guarded);
        }
        finally
        {
            _inDispatch.RemoveAt(_inDispatch.Count - 1);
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

    static void DispatchListener(IAction action, Subscriptions subscriptions, object instance, bool guarded)
    {
        foreach (var level in subscriptions.LevelsOf(instance))
        {
            // An emptied level may have been filled anew since the walk began.
            var listeners = level.Listeners.Length > 0 ? level.Listeners : subscriptions.Find(instance, level.Priority)?.Listeners ?? [];
            foreach (var listener in listeners)
                if (guarded) InvokeGuarded(listener, action);
                else listener.Invoke(action);
        }
    }

    static void InvokeGuarded(Listener listener, IAction action)
    {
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

    Subscriptions[] SubscriptionsOf(IAction action)
    {
        var types = action.typesToDispatchAs;
        if (_plans.TryGetValue(action.GetType(), out var plan) && (plan.Types == types || plan.Types.AsSpan().SequenceEqual(types)))
            return plan.Subscriptions;
        var subscriptions = Array.ConvertAll(types, SubscriptionsOf);
        _plans[action.GetType()] = (types, subscriptions);
        return subscriptions;
    }

    sealed class NullObject;

    abstract class Listener
    {
        public abstract void Invoke(IAction action);
        public abstract bool Is(Delegate callback);
    }

    sealed class Listener<T>(Action<T>? callback) : Listener where T : class, IAction
    {
        public override void Invoke(IAction action)
        {
            if (callback is not null && action is T typed) callback(typed);
            else VantorLog.LogError("Null listener cannot be notified.");
        }

        public override bool Is(Delegate other) => other.Equals(callback);
    }

    /// <summary>The listeners of one priority, in the order of their subscription.</summary>
    sealed class Level(int priority)
    {
        public readonly int Priority = priority;
        public Listener[] Listeners = [];
    }

    /// <summary>The listeners of one type, by target and priority. Every array is replaced at a change, so that a walk over it stays whole.</summary>
    sealed class Subscriptions
    {
        readonly Dictionary<object, Level[]> _targets = new(ReferenceEqualityComparer.Instance);
        Level[] _global = [];

        public Level[] LevelsOf(object instance) =>
            instance == GLOBAL_OBJECT ? _global : _targets.Count > 0 && _targets.TryGetValue(instance, out var levels) ? levels : [];

        public Level? Find(object instance, int priority) => Array.Find(LevelsOf(instance), level => level.Priority == priority);

        public void Add(object instance, int priority, Listener listener)
        {
            var level = Find(instance, priority);
            if (level is null)
            {
                level = new Level(priority);
                Set(instance, [.. LevelsOf(instance).Append(level).OrderByDescending(each => each.Priority)]);
            }
            level.Listeners = [.. level.Listeners, listener];
        }

        /// <summary>Removes the listener once from every priority.</summary>
        public void Remove(object instance, Delegate callback)
        {
            var levels = LevelsOf(instance);
            foreach (var level in levels)
            {
                var last = Array.FindLastIndex(level.Listeners, listener => listener.Is(callback));
                if (last >= 0) level.Listeners = [.. level.Listeners[..last], .. level.Listeners[(last + 1)..]];
            }
            if (Array.Exists(levels, level => level.Listeners.Length == 0))
                Set(instance, Array.FindAll(levels, level => level.Listeners.Length > 0));
        }

        void Set(object instance, Level[] levels)
        {
            if (instance == GLOBAL_OBJECT) _global = levels;
            else if (levels.Length == 0) _targets.Remove(instance);
            else _targets[instance] = levels;
        }
    }
}
