/*
 * Runs enumerators as tasks that can be paused, stopped and grouped. CreateTask picks a host,
 * making it anew if it has gone, and returns a TaskState; nothing runs until its Start puts Run on
 * the host as a routine. Run then advances the enumerator step by step and heeds the flags that
 * Stop and Pause set. Named groups are components on a host's object, so they end with it.
 */
using System.Collections;
using Engine.Core;

namespace Corvelle.Core;

/// <summary>Keeps the two hosts of tasks. Both outlive scenes; only the persistent one outlives <see cref="Reset"/>.</summary>
public class TaskManager : TaskGroup
{
    static readonly Dictionary<string, TaskGroup> _createdGroups = [], _persistentGroups = [];
    static TaskManager? _defaultGroup, _persistentGroup;

    /// <summary>A routine on its host.</summary>
    public class TaskState(IEnumerator? routine, TaskGroup owner)
    {
        readonly IEnumerator? _routine = routine;
        readonly TaskGroup _owner = owner;
        Routine? _runningRoutine;
        /// <summary>
        /// _running keeps the loop in Run going; _stopped tells an end by Stop from one by running
        /// out.
        /// </summary>
        bool _running, _stopped;

        /// <summary>Told only when the routine ran to its end.</summary>
        public event Action<bool>? Finished;

        /// <summary>False also when the host has gone: that ends its routines without a word.</summary>
        public bool Running => _running && _runningRoutine is not { Done: true };
        public bool Paused { get; private set; }

        public Routine? Start()
        {
            // Must be set before Run begins, as its loop would otherwise end at once.
            _running = true;
            _runningRoutine = null;
            return _runningRoutine = _owner.StartRoutine(Run());
        }

        public void Stop()
        {
            _runningRoutine?.Stop();
            _stopped = true;
            _running = false;
        }

        public void Pause() => Paused = true;
        public void Unpause() => Paused = false;

        /// <summary>
        /// A pause yields null without touching the enumerator, which later resumes where it was. A
        /// routine of two steps passes both on, then MoveNext gives false, the loop ends and
        /// Finished is told; a null routine ends on its first unpaused turn.
        /// </summary>
        IEnumerator Run()
        {
            // Disposing the enumerator lets its pending finally blocks run.
            using (_routine as IDisposable)
                while (_running)
                    if (Paused) yield return null;
                    else if (_routine?.MoveNext() == true) yield return _routine.Current;
                    else _running = false;
            // Since a stop skips this call, handlers get false.
            if (!_stopped) Finished?.Invoke(_stopped);
        }
    }

    public static TaskState CreateTask(IEnumerator? routine, bool persistent) => new(routine, CreateDefault(persistent));

    public static TaskState CreateTask(IEnumerator? routine, string groupId, bool persistent)
    {
        var (host, groups) = (CreateDefault(persistent), persistent ? _persistentGroups : _createdGroups);
        // An entry can outlast its component, so a dead group is replaced under the same id.
        if (!groups.TryGetValue(groupId, out var group) || !group.IsAlive())
        {
            groups[groupId] = group = host.Object.Add<TaskGroup>();
            group.ID = groupId;
        }
        return new(routine, group);
    }

    /// <summary>
    /// Looks among the groups that are not persistent; an unknown id does nothing.
    /// </summary>
    public static void StopAllTasksInGroup(string groupId) => _createdGroups.GetValueOrDefault(groupId)?.StopRoutines();

    /// <summary>Ends all tasks but the persistent ones.</summary>
    public static void Reset()
    {
        // The named groups sit on this object and go with it, so their entries are dropped below.
        if (_defaultGroup != null) DestroyNow(_defaultGroup.Object);
        _defaultGroup = null;
        _createdGroups.Clear();
    }

    static TaskManager CreateDefault(bool persistent)
    {
        // Both hosts are made whichever is asked for, and again once destroyed.
        if (!_defaultGroup.IsAlive()) _defaultGroup = MakeHost("TaskManager", "DEFAULT_GROUP");
        if (!_persistentGroup.IsAlive()) _persistentGroup = MakeHost("PersistentTaskManager", "PERSISTENT_GROUP");
        return persistent ? _persistentGroup : _defaultGroup;
    }

    static TaskManager MakeHost(string name, string id)
    {
        var host = new SceneObject(name).Add<TaskManager>();
        host.ID = id;
        Scenes.Keep(host.Object);
        return host;
    }
}
