/*
 * Walks a delegate's invocation list and calls each entry in its own try block, because invoking
 * the delegate whole would stop at the first exception. The overloads differ only in the arguments
 * they pass on.
 */
namespace Engine.Core;

/// <summary>Raises events so that a listener that fails is logged and keeps no other from hearing.</summary>
public static class Events
{
    public static void Raise(this Action? listeners)
    {
        // Null gives an empty list, so an event without listeners needs no check. Delegates are
        // immutable: a listener added or removed meanwhile counts from the next raise.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                listener();
            }
            catch (Exception failure)
            {
                Log.Exception(failure, Name(listener));
            }
    }

    public static void Raise<T>(this Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                listener(value);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, Name(listener));
            }
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                listener(first, second);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, Name(listener));
            }
    }

    /// <summary>
    /// Built from the method's declaring type, so two instances of one class log alike.
    /// </summary>
    static string Name(Delegate listener) => $"{listener.Method.DeclaringType?.Name}.{listener.Method.Name}";
}
