namespace Nerith;

/// <summary>Announces the start of a step, and its end.</summary>
public class ResponseNotifier<T>(Action? start)
{
    public Action<T>? Complete;

    public void Start() => start?.Invoke();
}
