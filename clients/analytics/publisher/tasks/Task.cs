using System.Collections;
using Engine.Core;

namespace Corvelle.Core;

/// <summary>A routine that can be paused and stopped. No relation of .NET's class of this name.</summary>
public class Task
{
    readonly TaskManager.TaskState _task;

    public Task(IEnumerator? routine, bool autoStart = true, bool persistent = false)
    {
        _task = TaskManager.CreateTask(routine, persistent);
        _task.Finished += manual => Finished?.Invoke(manual);
        if (autoStart) Start();
    }

    public event Action<bool>? Finished;

    /// <summary>Lets other routines wait for this one.</summary>
    public Routine? routineHandle { get; private set; }
    public bool Running => _task.Running;
    public bool Paused => _task.Paused;

    public void Start() => routineHandle = _task.Start();
    public void Stop() => _task.Stop();
    public void Pause() => _task.Pause();
    public void Unpause() => _task.Unpause();
}
