namespace Engine.Core;

/// <summary>Requests whose answer the program waits for, if only for a moment, before it rests or ends: no frame would bring it any more.</summary>
public static class LastWords
{
    static readonly List<Task> pending = [];

    internal static bool AreAnswered => pending.TrueForAll(request => request.IsCompleted);

    /// <summary>To be called on the main thread.</summary>
    public static T Await<T>(T request) where T : Task
    {
        pending.RemoveAll(earlier => earlier.IsCompleted);
        pending.Add(request);
        return request;
    }

    [BeforeFirstScene(0)]
    static void Reset() => pending.Clear();
}
