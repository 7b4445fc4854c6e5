namespace Vantor.Framework;

/// <summary>Something that happened, told to the listeners of each type it is dispatched as.</summary>
public interface IAction
{
    /// <summary>In the order in which listeners are told. Built once.</summary>
    Type[] typesToDispatchAs { get; }
    void ResetAction();
}

/// <summary>A change of saved progress. It is applied before any listener hears of it.</summary>
public interface IStateAction : IAction, IInjectable
{
    void Apply();
}

/// <summary>Tells of loading or clearing, which must come to its end: a listener's failure is logged, and the next one is called.</summary>
public interface ILoadAnnouncement : IAction;

/// <summary>The one channel for events: get the pooled action, fill it, dispatch it.</summary>
/// <remarks>Higher priorities are told first, equal ones in the order of subscription; global listeners before those of an instance.</remarks>
public interface IActionService : IService, IInjectable
{
    void Subscribe<T>(Action<T> listener, int priority = 500) where T : class, IAction;
    void Subscribe<T>(Action<T> listener, object instance, int priority = 500) where T : class, IAction;
    void Unsubscribe<T>(Action<T> listener) where T : class, IAction;
    void Unsubscribe<T>(Action<T> listener, object instance) where T : class, IAction;
    void Dispatch(IAction actionTrigger);
    void Dispatch(IAction actionTrigger, object instance);
    /// <summary>The pooled action, reset. Null, after the container has logged it, for a type that was never bound.</summary>
    T Get<T>() where T : class, IAction;
}

public static class ActionServiceExtensions
{
    extension(IActionService actionService)
    {
        /// <summary>For actions that carry nothing.</summary>
        public void Dispatch<T>() where T : class, IAction => actionService.Dispatch(actionService.Get<T>());
    }
}
