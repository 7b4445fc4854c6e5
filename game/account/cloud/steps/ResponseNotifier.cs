namespace Nerith;

/// <summary>The two ends of a step.</summary>
public class ResponseNotifier<T>(Action? start)
{
    public Action<T>? Complete;

    public void Start() => start?.Invoke();
}
