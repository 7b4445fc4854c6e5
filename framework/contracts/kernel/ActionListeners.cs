namespace Vantor.Framework;

/// <summary>The subscriptions of one owner on the action bus, so that it can end them all at once.</summary>
/// <remarks>The listeners are told in the order that <see cref="IActionService"/> names. A reset of the game builds a new bus: an owner that outlasts it stops these and makes others.</remarks>
public sealed class ActionListeners(IActionService actionService)
{
    readonly List<Action> _stops = [];

    public ActionListeners On<T>(Action<T> listener, int priority = 500) where T : class, IAction
    {
        actionService.Subscribe(listener, priority);
        _stops.Add(() => actionService.Unsubscribe(listener));
        return this;
    }

    /// <summary>Hears only of what happens to that instance.</summary>
    public ActionListeners On<T>(Action<T> listener, object instance, int priority = 500) where T : class, IAction
    {
        actionService.Subscribe(listener, instance, priority);
        _stops.Add(() => actionService.Unsubscribe(listener, instance));
        return this;
    }

    public void Stop()
    {
        foreach (var stop in _stops) stop();
        _stops.Clear();
    }
}
