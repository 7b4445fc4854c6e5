/*
 * Runs a list of particle systems through its root and times when the element may be disconnected.
 * A subclass fills the list, starts the root and calls Begin, which sets the timer unless the
 * element loops. A soft stop replaces that timer with one for the particles still in the air, and
 * a resume sets it anew.
 */
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Particle systems that play as one. The first is the root: it is played and stopped with those below it.</summary>
public abstract class ParticleElement : EffectElement
{
    /// <summary>Null until it has any.</summary>
    [NotData] public List<ParticleSystem>? particleSystems;

    /// <summary>
    /// Null also when the first system was destroyed, even if others remain; playing, pausing and
    /// stopping then do nothing.
    /// </summary>
    protected ParticleSystem? Root => particleSystems is [var first, ..] && first != null ? first : null;
    protected IEnumerable<ParticleSystem> Systems => (particleSystems ?? []).Where(static system => system != null);

    public override void SetDefaultCondition() { }
    public override void CheckCondition<T>(T value) { }
    public override bool StartElement(StartEffectParameters parameters) => false;

    public bool IsEmitting() => Systems.Any(static system => system.IsEmitting);
    public bool IsAlive() => Systems.Any(static system => system.IsAlive());

    /// <summary>Seconds until the last particle of this round is gone.</summary>
    public float CalculateDuration() => Longest(static system => system.Duration - system.Time);

    public float CalculateRemainingDuration(bool wasPaused) => Longest(system => wasPaused ? -system.Time : 0);

    /// <summary>
    /// The root's lifetime is used for every system. With a lifetime of 2, a system of duration 5
    /// at time 1 gives 2 + 4 = 6. The appended 0 covers an empty list and negative results.
    /// </summary>
    float Longest(Func<ParticleSystem, float> beyondLifetime)
    {
        var lifetime = Root is { } root ? Math.Max(root.Lifetime.Least, root.Lifetime.Most) : 0;
        return Systems.Select(system => lifetime + beyondLifetime(system)).Append(0).Max();
    }

    /// <summary>
    /// Also acts at once: true plays the root if it is not playing, false stops it.
    /// </summary>
    public void SetPlayOnAwake(bool play)
    {
        if (particleSystems is null) return;
        if (!play) Root?.Stop();
        else if (Root is { IsPlaying: false } root) root.Play();
        foreach (var system in particleSystems)
            if (system == null) BECSLog.Warning("Particle system that is being set to play on awake is null");
            else system.PlayOnWake = play;
    }

    /// <summary>Makes it active, for as long as its particles last unless it loops.</summary>
    protected bool Begin(StartEffectParameters parameters)
    {
        Duration = CalculateDuration();
        if (!loop && disconnectDelayed is null or { Done: true }) DisconnectAfter(Duration, parameters.effectController, parameters.effect);
        return IsActive = true;
    }

    public override bool StopElement(StopEffectParameters parameters)
    {
        // A repeated stop must not restart the timer that the first one set.
        if (particleSystems is null || IsStopping) return true;
        var clear = parameters.stopBehavior == ParticleStopBehavior.StopEmittingAndClear;
        if (clear) IsActive = false;
        else
        {
            IsStopping = true;
            DisconnectAfter(CalculateRemainingDuration(wasPaused: false), parameters.effectController, parameters.effect);
        }
        foreach (var system in particleSystems)
            if (system == null) BECSLog.Warning("Particle system that is trying to be stopped is null");
            else system.Loop = false;
        // A paused root has to run again, or its remaining particles would stand still until the
        // disconnect.
        if (Root is { IsPaused: true } paused) paused.Play();
        Root?.Stop(clear: clear);
        // False after a clear, so the caller disconnects at once; otherwise the timer does it.
        return IsActive;
    }

    public override void PauseElement(EffectController controller)
    {
        base.PauseElement(controller);
        if (IsAlive()) Root?.Pause();
    }

    public override void ResumeElement(EffectController controller, Effect? effect)
    {
        // Must come before the base call, which starts the new timer from Duration.
        if (!loop) Duration = CalculateRemainingDuration(wasPaused: true);
        base.ResumeElement(controller, effect);
        if (Root is { IsPaused: true } root) root.Play();
    }
}
