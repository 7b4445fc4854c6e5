namespace Engine.Core;

/// <summary>Requests and routines that the program waits for, if only for a moment, before it rests or ends: no frame would go on with them any more.</summary>
/// <remarks>All calls come on the main thread.</remarks>
public static class LastWords
{
    static readonly List<Task> requests = [];
    static readonly List<Routine> routines = [];

    internal static bool AreSaid => requests.TrueForAll(request => request.IsCompleted) && routines.TrueForAll(routine => routine.Done);

    public static T Await<T>(T request) where T : Task
    {
        requests.RemoveAll(earlier => earlier.IsCompleted);
        requests.Add(request);
        return request;
    }

    public static Routine Await(Routine routine)
    {
        routines.RemoveAll(earlier => earlier.Done);
        routines.Add(routine);
        return routine;
    }

    /// <summary>Takes the place of a frame.</summary>
    internal static void Step()
    {
        // One may begin another.
        foreach (var routine in routines.ToArray()) routine.StepAlone();
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        requests.Clear();
        routines.Clear();
    }
}
