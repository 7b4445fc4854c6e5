namespace Engine.Core;

/// <summary>Work on other threads that the game's course depends on: files, downloads, uploads.</summary>
public static class Workers
{
    static readonly Lock gate = new();
    static readonly ManualResetEventSlim idle = new(true);
    static int busy;

    public static Task Run(Action work) => Count(Task.Run(work));
    public static Task Run(Func<Task> work) => Count(Task.Run(work));
    public static Task<T> Run<T>(Func<T> work) => Count(Task.Run(work));
    public static Task<T> Run<T>(Func<Task<T>> work) => Count(Task.Run(work));

    /// <summary>Waits for all work. For a program that runs frames faster than real time: a worker would seem to take minutes there.</summary>
    /// <returns>False when some are still busy.</returns>
    public static bool WaitForAll(TimeSpan longest) => idle.Wait(longest);

    static Task Count(Task work)
    {
        var result = new TaskCompletionSource();
        Count(work, () => result.SetFromTask(work));
        return result.Task;
    }

    static Task<T> Count<T>(Task<T> work)
    {
        var result = new TaskCompletionSource<T>();
        Count(work, () => result.SetFromTask(work));
        return result.Task;
    }

    /// <summary>Work is over only when those who await it have been told: or frames would run on before the main thread has its answer.</summary>
    static void Count(Task work, Action tell)
    {
        lock (gate)
            if (busy++ == 0) idle.Reset();
        work.ContinueWith(_ =>
        {
            tell();
            lock (gate)
                if (--busy == 0) idle.Set();
        }, CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }
}
