using System.Diagnostics;
using Engine.Audio;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using SkiaSharp;
using Assembly = System.Reflection.Assembly;

namespace Engine;

public sealed record HostOptions
{
    public required string ContentFolder { get; init; }
    public required string DataFolder { get; init; }
    /// <summary>Folder for all that profiles have in common; null takes the data folder.</summary>
    public string? SharedFolder { get; init; }
    /// <summary>The game's assemblies with components and records; the engine's own is always among them.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];
    /// <summary>Content may name their classes too, but their start hooks do not run: for tools that only read the records.</summary>
    public IReadOnlyList<Assembly> RecordAssemblies { get; init; } = [];
    /// <summary>Remembers the pixels of sprites for the next run.</summary>
    public bool KeepsArt { get; init; }
    /// <summary>Workers turn sprites into pixels before they are drawn. That is wasted where hardly anything ever is.</summary>
    public bool PreparesArt { get; init; } = true;
    /// <summary>Path of a scene file; null starts with an empty scene.</summary>
    public string? FirstScene { get; init; }
    /// <summary>Writes information lines too.</summary>
    public bool Debug { get; init; }
    /// <summary>Starts at this time in UTC, which then moves with the frames alone.</summary>
    public DateTime? Date { get; init; }
    /// <summary>With such a date, too, long work is spread over frames by how long they take. Two runs are never quite the same then.</summary>
    public bool InRealTime { get; init; }
    /// <summary>Makes all chance the same in each run.</summary>
    public int? Seed { get; init; }
}

/// <summary>The running program. Only one lives at a time.</summary>
public sealed class Host : IDisposable
{
    /// <summary>More seconds than this between two frames mean that the computer slept.</summary>
    const double Sleep = 10;
    static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(1);

    static Host? running;

    readonly MainThread mainThread = new();
    readonly SynchronizationContext? outer = SynchronizationContext.Current;
    readonly Assembly[] assemblies;
    readonly bool keepsArt;
    bool paused;

    public Host(HostOptions options)
    {
        if (running is not null) throw new InvalidOperationException("Only one host lives at a time: dispose the other one first.");
        var links = Directory.Exists(options.DataFolder) ? ForeignLinks.Remove(options.DataFolder) : [];
        running = this;
        keepsArt = options.KeepsArt;
        assemblies = [typeof(Host).Assembly, .. options.Assemblies];
        mainThread.Enter();
        Log.Open(options.DataFolder, options.Debug);
        foreach (var link in links) Log.Warning($"A link was deleted: {link}");
        App.Start(options.ContentFolder, options.DataFolder, options.SharedFolder ?? options.DataFolder, options.Debug);
        var art = Path.Combine(App.SharedFolder, "art");
        if (options.KeepsArt)
        {
            NativeHeap.Limit();
            ManagedHeap.KeepGaps();
        }
        Sprite.Prepares = options.PreparesArt;
        Sprite.KeepsPace = options.KeepsArt;
        ReadyArt.Open(options.ContentFolder);
        // With ready art, or that of earlier runs, hardly any sprite needs the SVG code.
        if (options.PreparesArt && !ReadyArt.IsThere(options.ContentFolder) && (!options.KeepsArt || !Directory.Exists(art))) SvgArt.WarmUp();
        Preferences.Open(options.DataFolder);
        Assets.Open(options.ContentFolder, [.. options.Assemblies, .. options.RecordAssemblies]);
        Clock.Reset(options.Date, options.InRealTime);
        if (options.Seed is { } seed) RandomSource.Seed(seed);
        Input.Reset();

        var hooks = StartHooks.In(assemblies);
        foreach (var (order, run) in hooks) if (order < 0) Guard(run);
        Guard(Assets.Preload);
        foreach (var (order, run) in hooks) if (order >= 0) Guard(run);
        if (options.KeepsArt) ArtCache.Open(art);
        if (options.FirstScene is { } first) Scenes.Load(first);
    }

    /// <summary>Takes what mouse, keys and window report.</summary>
    public Devices Devices { get; } = new();

    /// <summary>Gives a canvas for a picture in the middle of a frame, and shows the part of it that is new: see <see cref="Interlude"/>.</summary>
    public (Func<SKCanvas?> Begin, Action<SKRectI> Show)? Interludes { get; set; }

    /// <summary>Whether the program was told to quit and has saved: no frame will run any more.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Moves everything on by one frame; without a canvas it is laid out but not drawn.</summary>
    /// <remarks>While the window is minimised only time, alarms and the window's own events go on.</remarks>
    public void Frame(double seconds, SKCanvas? canvas = null)
    {
        if (HasQuit) return;
        mainThread.Enter();
        Sprite.BeginFrame();
        Interlude.BeginFrame(Interludes is null ? null : Play, canvas is not null);
        var wasPaused = paused;
        var slept = seconds > Sleep && !paused;
        if (paused) Clock.Rest(seconds);
        else Clock.Advance(seconds, afterPause: slept);

        if (slept) Follow(inFront: false, away: true);
        do Follow(Devices.InFront, Devices.Minimised);
        while (Devices.NextWindowChange());
        if (App.QuitAsked) Quit();
        else Alarm.Step();
        if (HasQuit || paused && !wasPaused) TakeLeave();
        if (paused && !wasPaused && !HasQuit && keepsArt) ManagedHeap.Tidy();
        if (paused) return;
        if (wasPaused) Clock.Advance(0, afterPause: true);
        Devices.Read();

        mainThread.Close();
        Guard(Scenes.Step);
        mainThread.Run();
        while (Clock.TakeFixedStep())
        {
            Callbacks.FixedSteps();
            Routine.FixedStep();
        }
        Guard(Pointer.Step);
        Callbacks.FirstFrames();
        Callbacks.Frames();
        Routine.Step();
        Tween.Step();
        Callbacks.Motion();
        Callbacks.LateFrames();
        Guard(Doomed.Step);
        Guard(Layout.Step);
        Sound.Step(Camera.Main?.Transform.Position ?? default);
        Interlude.Allow();
        Interlude.End();
        if (canvas is not null) Draw(canvas);
        DrawList.Pictures++;
        Routine.EndOfFrame();
    }

    /// <summary>Tells of a changed focus or pause, in the order that saving and the replay of time away rely on.</summary>
    void Follow(bool inFront, bool away)
    {
        var focused = inFront && !away;
        if (!focused) Focus(false);
        if (paused != away)
        {
            paused = away;
            Callbacks.Pause(away);
            if (away)
            {
                Devices.Release();
                Guard(Preferences.FlushNow);
            }
        }
        if (focused) Focus(true);
    }

    static void Focus(bool focused)
    {
        if (App.Focused == focused) return;
        App.Focused = focused;
        Callbacks.Focus(focused);
    }

    void Quit()
    {
        Follow(inFront: false, away: true);
        Callbacks.Quit();
        Guard(Preferences.FlushNow);
        HasQuit = true;
        // Nobody need watch the rest.
        App.Window?.Hide();
    }

    /// <summary>Lets the last words be said and answered. All is saved by now, and what comes of them is saved, too.</summary>
    void TakeLeave()
    {
        // A load that stands still shows no more pictures.
        Interlude.End();
        var began = Stopwatch.GetTimestamp();
        while (!LastWords.AreSaid && Stopwatch.GetElapsedTime(began) < longestFarewell)
        {
            mainThread.Close();
            mainThread.Run();
            LastWords.Step();
            Guard(Preferences.SaveIfAsked);
            Thread.Yield();
        }
        Guard(Preferences.FlushNow);
    }

    void Play(double ahead)
    {
        if (!Camera.HasCover || Interludes is not var (begin, show) || begin() is not { } canvas) return;
        show(Camera.DrawCover(canvas, ahead));
    }

    static void Draw(SKCanvas canvas)
    {
        try
        {
            Camera.DrawAll(canvas);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, "picture");
        }
    }

    static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    /// <summary>Destroys every object. What is to be saved must be saved before: closing the window does it.</summary>
    public void Dispose()
    {
        if (running != this) return;
        Interlude.End();
        Scenes.Clear();
        Doomed.Clear();
        Callbacks.Clear();
        Routine.Clear();
        Tween.Clear();
        Alarm.Clear();
        RectTransform.Forget();
        foreach (var listeners in StaticEvents.In(assemblies)) Guard(() => listeners.SetValue(null, null));
        Assets.Close();
        Preferences.Open(null);
        SynchronizationContext.SetSynchronizationContext(outer);
        Log.Close();
        running = null;
    }
}
