namespace Platform;

/// <summary>The reports that a stand-in was given, oldest first. They stay in memory only, and the oldest are forgotten.</summary>
public sealed class NewestReports<T> : Queue<T>
{
    const int Kept = 1000;

    public event Action<T>? Added;

    public void Add(T report)
    {
        if (Count == Kept) Dequeue();
        Enqueue(report);
        Added?.Invoke(report);
    }
}
