/*
 * Tests the order of events within a frame: routines, fixed steps, focus and pause, alarms, input
 * and work from other threads. Worker reports each handler through Tell, and Say makes a routine
 * that notes a word once its waits are over; most tests compare the list "told" with the order
 * they expect. The host runs only when a test calls Frames or Host.Frame, so the times in these
 * lists are exact.
 */
using System.Collections;
using Engine.Core;

namespace Tests;

public class TimeTests : HostTest
{
    readonly List<string> told = [];

    class Worker : Component
    {
        /// <summary>
        /// Stays null until a test sets it, so the frame in the constructor and tests of routines
        /// alone leave no entries.
        /// </summary>
        public Action<string>? Tell;
        protected override void HandleFrame() => Tell?.Invoke($"frame {Clock.Delta:0.###}");
        protected override void HandleFixedStep() => Tell?.Invoke("step");
        protected override void HandleFocus(bool focused) => Tell?.Invoke($"focus {focused} {Clock.RealNow:0.##}");
        protected override void HandlePause(bool paused) => Tell?.Invoke($"pause {paused}");
        protected override void HandleQuit() => Tell?.Invoke("quit");
    }

    Worker worker;

    public TimeTests()
    {
        worker = new SceneObject("worker").Add<Worker>();
        // One tick has passed before each test, which is why the times below carry about 0.017
        // more than the test itself adds.
        Frames(1);
    }

    /// <summary>
    /// Yields the given waits one after the other. Without any it ends at its first step.
    /// </summary>
    IEnumerator Say(string word, params object?[] waits)
    {
        foreach (var wait in waits) yield return wait;
        told.Add(word);
    }

    [Fact]
    public void Nested_routines_that_never_wait_end_inside_the_start()
    {
        IEnumerator Outer()
        {
            // An enumerator that is yielded runs as part of the outer routine, while the next line
            // waits for a routine that is already done. Neither may cost a frame.
            yield return Say("inner");
            yield return worker.StartRoutine(Say("other"));
            told.Add("outer");
        }
        Assert.True(worker.StartRoutine(Outer())!.Done);
        Assert.Equal(["inner", "other", "outer"], told);
    }

    [Fact]
    public void Scaled_waits_stand_still_at_scale_0_but_for_those_of_no_time()
    {
        Clock.Scale = 0;
        // A wait of no time still lasts until the next frame, but it does not need the scaled
        // clock to move.
        worker.StartRoutine(Say("none", Wait.Seconds(0)));
        worker.StartRoutine(Say("scaled", Wait.Seconds(1)));
        worker.StartRoutine(Say("real", Wait.RealSeconds(1)));
        Assert.Empty(told);
        Frames(1);
        Assert.Equal(["none"], told);
        // 59 ticks have passed, just short of the real second.
        Frames(58);
        Assert.Equal(["none"], told);
        Frames(60);
        Assert.Equal(["none", "real"], told);
        Clock.Scale = 1;
        // The scaled wait begins to count only now, as no scaled time has passed so far.
        Frames(60);
        Assert.Equal(["none", "real", "scaled"], told);
    }

    [Fact]
    public void Deactivating_ends_routines_and_switching_off_does_not()
    {
        // Something that is no known wait, like this string, lasts one frame, just as null does.
        worker.StartRoutine(Say("first", "any", null));
        worker.On = false;
        Frames(2);
        Assert.Equal(["first"], told);
        var second = worker.StartRoutine(Say("second", "any"))!;
        var waiting = worker.StartRoutine(Say("waiting", second))!;
        worker.Object.SetActive(false);
        Frames(2);
        // Both count as done though neither reached its word: they were ended, not finished.
        Assert.True(second.Done && waiting.Done);
        Assert.Equal(["first"], told);
        // An inactive object starts no routine; it gives null and logs an error.
        Assert.Null(worker.StartRoutine(Say("third")));
        Assert.Single(Errors);
    }

    [Fact]
    public void A_failing_routine_ends_and_its_waiters_go_on_at_once()
    {
        IEnumerator Fail()
        {
            // Lets the failure happen in a later frame, when the other routine is already waiting
            // for it.
            yield return null;
            throw new InvalidOperationException("broken");
        }
        worker.StartRoutine(Say("after", worker.StartRoutine(Fail())));
        Frames(1);
        Assert.Equal(["after"], told);
        Assert.Contains("broken", Assert.Single(Errors));
    }

    [Fact]
    public void Fixed_steps_and_ends_of_frames_resume_those_that_wait_for_them()
    {
        worker.Tell = told.Add;
        worker.StartRoutine(Say("fixed", Wait.FixedStep, Wait.FixedStep));
        worker.StartRoutine(Say("end", Wait.EndOfFrame));
        // A bare null would be taken for the whole array of waits; the cast makes it one wait that
        // is null.
        worker.StartRoutine(Say("next", (object?)null));
        // Long enough for two fixed steps, which the first routine needs. Those who wait for a
        // step go on after its handlers, those who wait for a frame after HandleFrame, and the end
        // of the frame comes last.
        Host.Frame(0.04);
        Assert.Equal(["step", "step", "fixed", "frame 0.04", "next", "end"], told);
    }

    [Fact]
    public void At_scale_0_frames_go_on_without_fixed_steps()
    {
        worker.Tell = told.Add;
        Clock.Scale = 0;
        Frames(3);
        Assert.Equal(["frame 0", "frame 0", "frame 0"], told);
    }

    [Fact]
    public void Work_from_another_thread_runs_on_the_main_one_early_in_the_next_frame()
    {
        var main = Environment.CurrentManagedThreadId;
        var source = new TaskCompletionSource();
        async Task Wait()
        {
            // The await remembers the main thread's context, so the rest is posted there although
            // another thread sets the result.
            await source.Task;
            told.Add(Environment.CurrentManagedThreadId == main ? "main" : "other");
            // Posted while posted work is running, so it waits for the next frame; otherwise work
            // that posts itself could hold up a frame for good.
            SynchronizationContext.Current!.Post(_ => told.Add("next"), null);
        }
        var waiting = Wait();
        var thread = new Thread(source.SetResult);
        thread.Start();
        thread.Join();
        // The other thread has ended, and still nothing has run: that takes a frame.
        Assert.Empty(told);
        worker.Tell = told.Add;
        Host.Frame(0.001);
        Assert.Equal(["main", "frame 0.001"], told);
        Host.Frame(0.001);
        Assert.Equal("next", told[2]);
        Assert.True(waiting.IsCompletedSuccessfully);
    }

    [Fact]
    public void After_a_sleep_all_hear_of_focus_and_pause_before_a_short_frame()
    {
        worker.Tell = told.Add;
        Host.Frame(11);
        // Eleven seconds in one frame count as a sleep. The clock shows them as 11.02, but the
        // frame itself is told only a single tick.
        Assert.Equal(["focus False 11.02", "pause True", "pause False", "focus True 11.02", "frame 0.017"],
            told.Where(t => t != "step"));
    }

    [Fact]
    public void While_minimised_no_frame_runs()
    {
        worker.Tell = told.Add;
        // The button is held when the window goes away, so its touch has to be cancelled: no
        // MouseUp may follow that could pass for a click.
        Host.Devices.Button(true);
        Frames(1);
        told.Clear();
        Host.Devices.Minimise(true);
        Host.Devices.Focus(false);
        Frames(10, 0.1);
        Host.Devices.Focus(true);
        Host.Devices.Minimise(false);
        Host.Frame(0.1);
        // Focus is lost in the first frame of 0.1, at 0.033 + 0.1, and returns after eleven of
        // them, at 1.13. No frame is told in between.
        Assert.Equal(["focus False 0.13", "pause True", "pause False", "focus True 1.13", "frame 0.017"],
            told.Where(t => t != "step"));
        Assert.Equal(TouchPhase.Cancelled, Assert.Single(Input.Touches).Phase);
        Assert.False(Input.MouseUp);
    }

    [Fact]
    public void Closing_pauses_before_it_quits()
    {
        worker.Tell = what =>
        {
            told.Add(what);
            // Each event overwrites the one before, so "quit" in the file below proves that
            // preferences are saved after the quit handlers.
            Preferences.SetText("last", what);
        };
        Host.Devices.Close();
        Frames(2);
        Assert.Equal(["focus False 0.03", "pause True", "quit"], told);
        Assert.True(Host.HasQuit);
        Assert.Equal("""{"last":"quit"}""", File.ReadAllText(Path.Combine(DataFolder, "preferences.json")));
    }

    [Fact]
    public void Alarms_ring_once_and_in_order_in_a_minimised_window()
    {
        List<string> rung = [];
        var now = Clock.UtcNow;
        Host.Devices.Minimise(true);
        Frames(1);
        // The alarms are set out of order, yet they ring by their time: 3 seconds ago before 1
        // second ago. The first stops the one between them, which is due in the same frame and
        // must still stay silent.
        Alarm.Set(now.AddHours(1), () => rung.Add("later"));
        Alarm.Set(now.AddSeconds(-1), () => rung.Add("second"));
        var stopped = Alarm.Set(now.AddSeconds(-2), () => rung.Add("stopped"));
        Alarm.Set(now.AddSeconds(-3), () =>
        {
            rung.Add("first");
            stopped.Stop();
        });
        // A second frame shows that none rings twice.
        Frames(2);
        Assert.Equal(["first", "second"], rung);
        Assert.Equal(now.AddHours(1), Alarm.Next);
    }

    /// <summary>
    /// Press and release come before any frame has run. Each gets a frame of its own, so that no
    /// reader misses the press, and a move is held back until the event before it has been seen:
    /// 10, then 11, then 50.
    /// </summary>
    [Fact]
    public void A_quick_tap_takes_two_frames_and_moves_after_it_wait()
    {
        var devices = Host.Devices;
        devices.MoveTo(10, 20);
        devices.Button(true);
        devices.MoveTo(11, 20);
        devices.Button(false);
        devices.MoveTo(50, 50);
        string Now() => $"{Input.MousePosition.X} {Input.MouseDown} {Input.MouseHeld} {Input.MouseUp} {string.Join(",", Input.Touches.Select(t => t.Phase))}";
        List<string> seen = [];
        for (var i = 0; i < 3; i++)
        {
            Frames(1);
            seen.Add(Now());
        }
        Assert.Equal(["10 True True False Began", "11 False False True Ended", "50 False False False "], seen);
    }

    [Fact]
    public void A_frame_takes_the_thread_back_from_another_context()
    {
        var ours = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        Host.Frame(Tick);
        Assert.Equal("MainThread", SynchronizationContext.Current?.GetType().Name);
        // Gives the thread its former context back, as later tests may run on it.
        SynchronizationContext.SetSynchronizationContext(ours);
    }
}
