using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>A sound or a set of particles in an effect. The controller says when it starts and stops.</summary>
public abstract class EffectElement
{
    /// <summary>Seconds of game time after the start of the effect.</summary>
    public float startDelay;
    /// <summary>Plays until it is stopped.</summary>
    public bool loop;

    internal Routine? startDelayed, disconnectDelayed;
    internal StartEffectParameters startParameters;
    internal StopEffectParameters stopParameters;

    /// <summary>Seconds from its start, or from the end of a pause, until it is disconnected.</summary>
    public float Duration { get; protected set; }
    public bool IsActive { get; protected set; }
    public bool IsPaused { get; protected set; }
    public bool IsStopping { get; protected set; }

    public abstract void SetDefaultCondition();
    /// <param name="value">A text, or a set of layers.</param>
    public abstract void CheckCondition<T>(T value);
    /// <returns>Whether it is active now.</returns>
    public abstract bool StartElement(StartEffectParameters parameters);
    /// <returns>True when it finishes by itself, false when it is to be disconnected at once.</returns>
    public abstract bool StopElement(StopEffectParameters parameters);

    public virtual void PauseElement(EffectController controller)
    {
        if (!IsActive) return;
        disconnectDelayed?.Stop();
        IsPaused = true;
    }

    public virtual void ResumeElement(EffectController controller, Effect? effect)
    {
        if (effect is null || !IsActive) return;
        if (!loop) DisconnectAfter(Duration, controller, effect);
        IsPaused = false;
    }

    public virtual void DisconnectElement()
    {
        IsActive = IsPaused = IsStopping = false;
        startDelayed = disconnectDelayed = null;
    }

    /// <summary>Ends the element without its timer, which stands still with the game.</summary>
    internal void Finish()
    {
        disconnectDelayed?.Stop();
        startParameters.effectController.DisconnectElement(startParameters.effect, this);
    }

    protected void DisconnectAfter(float seconds, EffectController controller, Effect effect)
    {
        disconnectDelayed?.Stop();
        disconnectDelayed = controller.Run(controller.DisconnectAfterTime(effect, this, seconds));
    }
}
