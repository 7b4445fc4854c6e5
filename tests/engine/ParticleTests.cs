/*
 * Checks how a particle system emits, ages and counts its particles by stepping the engine and
 * reading the system's state. Each test sets up a system through `Add`, changes its settings, runs
 * `Frames` and looks at `Living`, `IsPlaying` or `IsAlive`. The frame counts suit steps of about a
 * 60th of a second.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Tests;

public class ParticleTests : HostTest
{
    /// <summary>
    /// The new system emits without a call to `Play`; 60 a second, living half a second each,
    /// settle at about 30.
    /// </summary>
    static ParticleSystem Add(SceneObject? parent = null)
    {
        var system = new SceneObject("Sparks", parent).Add<ParticleSystem>();
        (system.Rate, system.Lifetime) = (60, 0.5f);
        return system;
    }

    [Fact]
    public void Stopped_particles_die_out_and_children_count_as_alive()
    {
        var system = Add();
        var child = Add(system.Object);
        Frames(30);
        Assert.InRange(system.Living.Length, 20, 30);

        system.Stop(children: false);
        Frames(10);
        Assert.True(system.Living.Length > 0 && !system.IsEmitting && !system.IsPlaying);
        // With the 10 frames before, these outlast the half second that the youngest particle had.
        // The child was not stopped, so only the answer that counts children stays true.
        Frames(25);
        Assert.Equal(0, system.Living.Length);
        Assert.True(system.IsAlive());
        Assert.False(system.IsAlive(children: false));

        system.Stop(clear: true);
        Assert.False(system.IsAlive());
        Assert.Equal(0, child.Living.Length);
    }

    [Fact]
    public void A_single_round_begins_after_its_delay_and_ends_by_itself()
    {
        var system = Add();
        system.Stop(clear: true);
        system.Loop = false;
        system.Duration = 0.2f;
        system.Rate = 0;
        system.Burst = 7;
        // The delay is 1 × 0.5 = 0.5 seconds: 20 frames fall short of it, 35 lie just past it.
        // With `Rate` 0, the 7 can only come from the burst.
        system.StartDelay = 1;
        system.DelayMultiplier = 0.5f;
        system.Play();
        Frames(20);
        Assert.Equal((0, true, true), (system.Living.Length, system.IsPlaying, system.IsAlive()));
        Frames(15);
        Assert.Equal(7, system.Living.Length);
        Frames(40);
        Assert.Equal((0, false, false), (system.Living.Length, system.IsPlaying, system.IsAlive()));
    }

    [Fact]
    public void Living_particles_can_be_changed_and_a_pause_holds_them()
    {
        var system = Add();
        system.Lifetime = 10;
        Frames(30);
        system.Pause();
        var before = system.Living.ToArray();
        Frames(10);
        Assert.Equal(before, system.Living.ToArray());
        Assert.True(system.IsPaused && !system.IsEmitting);

        // `ref` makes the loop write to the system's own particles. Each keeps 0.1 seconds or less
        // of its 10, so all are gone within 10 frames once `Play` has ended the pause.
        foreach (ref var particle in system.Living) particle.Left -= 9.9f;
        system.Play();
        system.Stop();
        Frames(10);
        Assert.Equal(0, system.Living.Length);
    }

    [Fact]
    public void No_more_than_the_limit_live_at_once()
    {
        var system = Add();
        (system.Rate, system.Limit) = (10_000, 25);
        Frames(60);
        Assert.Equal(25, system.Living.Length);
    }

    [Fact]
    public void Play_and_stop_pass_a_node_without_a_system()
    {
        var system = Add();
        var far = Add(new SceneObject("Between", system.Object));
        system.Stop();
        Assert.False(far.IsEmitting);
        system.Play();
        system.Stop(children: false, clear: true);
        Assert.True(far.IsEmitting && system.IsAlive());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void While_time_stands_still_particles_and_tweens_move_on_a_canvas_only(bool onCanvas)
    {
        var panel = new SceneObject("Panel");
        if (onCanvas) panel.Add<Canvas>();
        var system = Add(panel);
        var (inSequence, held) = (0f, 0f);
        Clock.Scale = 0;
        system.TweenAlpha(0, 0.1);
        new Sequence().Wait(0.1).Append(Tween.To(system, () => inSequence, v => inSequence = v, 1, 0.1));
        // `GameTime` ties this tween to the stopped clock even under a canvas, so `held` stays 0
        // in both cases.
        Tween.To(system, () => held, v => held = v, 1, 0.1).GameTime();
        Frames(20);
        Assert.Equal((onCanvas, onCanvas, onCanvas, 0), (system.Living.Length > 0, system.Alpha == 0, inSequence == 1, held));
    }
}
