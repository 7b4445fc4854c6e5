namespace Engine.Core;

/// <summary>Brings work from other threads, and the rest of an awaiting method, to the main thread early in a frame.</summary>
sealed class MainThread : SynchronizationContext
{
    Thread? thread;
    readonly Lock gate = new();
    List<(SendOrPostCallback Work, object? State)> posted = [], running = [];

    /// <summary>Makes the calling thread, which is about to run the frames, the main thread: another one may have built the host.</summary>
    /// <remarks>The same thread may have lost the context too: an async method that built the host takes it back when it ends.</remarks>
    internal void Enter()
    {
        thread = Thread.CurrentThread;
        SetSynchronizationContext(this);
    }

    public override void Post(SendOrPostCallback d, object? state)
    {
        lock (gate) posted.Add((d, state));
    }

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread != thread) throw new NotSupportedException("No thread may stand still for the main one: use Post.");
        d(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>From now on, posted work waits for the next frame.</summary>
    internal void Close()
    {
        lock (gate) (posted, running) = (running, posted);
    }

    /// <summary>Runs the work that was posted before <see cref="Close"/>.</summary>
    internal void Run()
    {
        foreach (var (work, state) in running)
            try
            {
                Interlude.Allow();
                work(state);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, "posted work");
            }
        running.Clear();
    }
}
