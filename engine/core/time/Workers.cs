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

    /// <summary>For whoever runs frames faster than real time, in which a worker would seem to take minutes.</summary>
    /// <returns>False when some are still busy.</returns>
    public static bool WaitForAll(TimeSpan longest) => idle.Wait(longest);

    static T Count<T>(T task) where T : Task
    {
        lock (gate)
            if (busy++ == 0) idle.Reset();
        task.ContinueWith(static _ =>
        {
            lock (gate)
                if (--busy == 0) idle.Set();
        }, TaskScheduler.Default);
        return task;
    }
}
