using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>Threads that make pixels for coming frames. They give way to the main thread: the runtime's own would take its core in the middle of a frame.</summary>
sealed partial class DrawingThreads
{
    const int LowerPriority = 5;

    /// <summary>More would hold up saves and downloads.</summary>
    static readonly int most = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    readonly object gate = new();
    readonly Queue<Action> urgent = [], prepared = [];
    int started, idle;

    /// <summary>Whether nothing is left to do.</summary>
    internal bool AreIdle
    {
        get
        {
            lock (gate) return idle == started && urgent.Count == 0 && prepared.Count == 0;
        }
    }

    /// <param name="urgent">Puts the work before all that is not.</param>
    internal void Add(Action work, bool urgent)
    {
        lock (gate)
        {
            (urgent ? this.urgent : prepared).Enqueue(work);
            if (idle == 0 && started < most)
            {
                started++;
                new Thread(Work) { IsBackground = true, Name = "Drawing", Priority = ThreadPriority.BelowNormal }.Start();
            }
            Monitor.Pulse(gate);
        }
    }

    void Work()
    {
        // The runtime sets no priorities on Linux, where this is the calling thread's own.
        if (OperatingSystem.IsLinux()) _ = SetPriority(0, 0, LowerPriority);
        while (true) Next()();
    }

    Action Next()
    {
        lock (gate)
        {
            Action? next;
            idle++;
            while (!urgent.TryDequeue(out next) && !prepared.TryDequeue(out next)) Monitor.Wait(gate);
            idle--;
            return next;
        }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int which, int who, int priority);
}
