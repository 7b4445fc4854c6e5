namespace Engine.Core;

/// <summary>The active components that override a frame callback, in the order in which they are called.</summary>
sealed class CallbackList(Callback callback, Action<Component> call, bool onlyStarted = false)
{
    readonly List<(Component Component, int Enabling)> entries = [];
    readonly List<(Component Component, int Enabling)> added = [];

    internal void Enter(Component component)
    {
        if (!component.Class.Has(callback)) return;
        // A list that seldom runs must not hold all that has gone meanwhile.
        if (added.Count == added.Capacity) added.RemoveAll(static e => !IsPresent(e));
        added.Add((component, component.Enabling));
    }

    /// <summary>Whether the component is still active since it was entered.</summary>
    static bool IsPresent((Component Component, int Enabling) entry) => entry.Component.IsLive && entry.Component.Enabling == entry.Enabling;

    /// <summary>Calls all components that were there when the run began.</summary>
    internal void Run()
    {
        Merge();
        var count = entries.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var entry = entries[i];
            if (!IsPresent(entry)) continue;
            entries[kept++] = entry;
            if (!onlyStarted || entry.Component.IsStarted) entry.Component.Call(call);
        }
        if (kept < count) entries.RemoveRange(kept, count - kept);
    }

    /// <summary>Calls each component once, also those that come meanwhile.</summary>
    internal void Drain()
    {
        while (added.Count > 0)
        {
            Merge();
            foreach (var entry in entries)
            {
                if (!IsPresent(entry) || entry.Component.IsStarted) continue;
                entry.Component.IsStarted = true;
                entry.Component.Call(call);
            }
            entries.Clear();
        }
    }

    void Merge()
    {
        foreach (var entry in added)
        {
            var order = entry.Component.Class.Order;
            var at = entries.Count;
            while (at > 0 && entries[at - 1].Component.Class.Order > order) at--;
            entries.Insert(at, entry);
        }
        added.Clear();
    }

    internal void Clear()
    {
        entries.Clear();
        added.Clear();
    }
}

static class Callbacks
{
    static bool flag;

    // Takes also components without a first frame of their own: none gets a frame before the step of first frames.
    static readonly CallbackList first = new(Callback.AnyFrame, static c => c.FirstFrame());
    static readonly CallbackList frames = new(Callback.Frame, static c => c.Frame(), onlyStarted: true);
    static readonly CallbackList motion = new(Callback.Motion, static c => c.HandleMotion());
    static readonly CallbackList late = new(Callback.LateFrame, static c => c.LateFrame(), onlyStarted: true);
    static readonly CallbackList steps = new(Callback.FixedStep, static c => c.FixedFrame(), onlyStarted: true);
    static readonly CallbackList focus = new(Callback.Focus, static c => c.Focus(flag));
    static readonly CallbackList pause = new(Callback.Pause, static c => c.Pause(flag));
    static readonly CallbackList quit = new(Callback.Quit, static c => c.Quit());
    static readonly CallbackList[] all = [first, frames, motion, late, steps, focus, pause, quit];

    internal static void Enter(Component component)
    {
        if (!component.IsStarted) first.Enter(component);
        for (var i = 1; i < all.Length; i++) all[i].Enter(component);
        if (component.Class.Has(Callback.RectChange)) component.RectTransform.Watch();
    }

    internal static void FirstFrames() => first.Drain();
    internal static void Frames() => frames.Run();
    internal static void Motion() => motion.Run();
    internal static void LateFrames() => late.Run();
    internal static void FixedSteps() => steps.Run();

    internal static void Focus(bool focused)
    {
        flag = focused;
        focus.Run();
    }

    internal static void Pause(bool paused)
    {
        flag = paused;
        pause.Run();
    }

    internal static void Quit() => quit.Run();

    internal static void Clear()
    {
        foreach (var list in all) list.Clear();
    }
}
