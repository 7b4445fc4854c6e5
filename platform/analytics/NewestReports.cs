namespace Platform;

/// <summary>What a stand-in was told, oldest first. It lives in memory only, and forgets the oldest.</summary>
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
