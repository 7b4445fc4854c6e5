namespace Bellhaven;

/// <summary>What one owner listens to on the action bus, so that it can stop all at once.</summary>
public sealed class ActionListeners(IActionService actionService)
{
    Action? stop;

    public ActionListeners On<T>(Action<T> listener, int priority = 500) where T : class, IAction
    {
        actionService.Subscribe(listener, priority);
        stop += () => actionService.Unsubscribe(listener);
        return this;
    }

    public ActionListeners On<T>(Action<T> listener, object instance, int priority = 500) where T : class, IAction
    {
        actionService.Subscribe(listener, instance, priority);
        stop += () => actionService.Unsubscribe(listener, instance);
        return this;
    }

    public void Stop()
    {
        var all = stop;
        stop = null;
        all?.Invoke();
    }
}
