/*
 * Selects running instances from activeEffects by name or type and stops, pauses, resumes, mutes
 * or unmutes them. The overloads narrow their argument down to an array of instances, then call
 * the method for one instance, which goes through its elements. The selections are copies, because
 * a stop can end in CheckEffectActivity, which takes the instance out of activeEffects while the
 * caller is still looping. Muting and unmuting by type also change EffectManager's
 * mutedEffectTypes, which every controller reads when it starts an effect.
 */
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

// Finding the instances that run, and stopping, pausing and muting them.
partial class EffectController
{
    public Effect[] ReturnActiveInstances(Effect? effect) => effect is null ? [] : ReturnActiveInstances(effect.effectName);
    public Effect[] ReturnActiveInstances(string effectName) => [.. ActiveEffects(0, effectName)];

    /// <param name="count">The most instances for each name, the oldest first; 0 is all.</param>
    /// <param name="stopFromOldest">Goes through the names from first to last instead of backwards.</param>
    public Effect[] ReturnActiveInstances(string[] effectNames, int count = 0, bool stopFromOldest = true) =>
        [.. InOrder(effectNames, stopFromOldest).SelectMany(name => ActiveEffects(count, name))];

    public Effect[] ReturnActiveInstances(EffectItem[] items, int count = 0, bool stopFromOldest = true) =>
        ReturnActiveInstances(Array.ConvertAll(items, static item => item.effectName), count, stopFromOldest);

    public Effect[] ReturnActiveInstances(Effect[] effects, int count = 0, bool stopFromOldest = true) =>
        ReturnActiveInstances(Array.ConvertAll(effects, static effect => effect.effectName), count, stopFromOldest);

    public Effect[] ReturnActiveEffectsOfTypes(Effect.EffectType type, int count = 0) => [.. ActiveEffects(count, type)];

    /// <summary>
    /// The count holds for each type, not for the sum: 2 with two types gives up to four instances.
    /// A type listed twice yields its instances twice.
    /// </summary>
    public Effect[] ReturnActiveEffectsOfTypes(Effect.EffectType[] types, int count = 0, bool stopFromOldest = true) =>
        [.. InOrder(types, stopFromOldest).SelectMany(type => ActiveEffects(count, type))];

    public List<Effect> ActiveEffects(int count, string effectName) => Oldest(count, instance => instance.effectName == effectName);
    public List<Effect> ActiveEffects(int count, Effect.EffectType type) => Oldest(count, instance => instance.effectType == type);

    /// <summary>
    /// Starts are appended to activeEffects and Where keeps their order, so Take keeps the oldest:
    /// of A1, A2 and A3, a count of 2 gives A1 and A2. Zero or a negative count takes all.
    /// </summary>
    List<Effect> Oldest(int count, Func<Effect, bool> matches) => [.. activeEffects.Where(matches).Take(count > 0 ? count : int.MaxValue)];
    /// <summary>
    /// Turns round only the order of the names or types; within each, the oldest instance still
    /// comes first. Enumerable.Reverse leaves the caller's array as it was.
    /// </summary>
    static IEnumerable<T> InOrder<T>(T[] given, bool forwards) => forwards ? given : Enumerable.Reverse(given);

    /// <summary>Stops all instances that run.</summary>
    public void StopEffects(StopOptions options = default) => StopEffects(activeEffects.ToArray(), options);

    /// <summary>See <see cref="StopOptions"/>.</summary>
    public void StopEffects(
        EffectItem? item, int? stopInstances = null, bool stopFromOldest = false, bool smoothStop = false, float fadeDuration = 0,
        ParticleStopBehavior stopBehavior = ParticleStopBehavior.StopEmittingAndClear)
    {
        if (item is not null) StopEffects(new[] { item }, new(stopInstances, stopFromOldest, smoothStop, fadeDuration, stopBehavior));
    }

    /// <summary>
    /// Without StopInstances the limit becomes 0, which the selection reads as all; an explicit 0
    /// therefore stops all as well. With 1 and two different names, up to two instances stop.
    /// </summary>
    public void StopEffects(EffectItem[] items, StopOptions options = default) =>
        StopEffects(ReturnActiveInstances(items, options.StopInstances ?? 0, options.StopFromOldest), options);

    public void StopEffects(string[] effectNames, StopOptions options = default) =>
        StopEffects(ReturnActiveInstances(effectNames, options.StopInstances ?? 0, options.StopFromOldest), options);

    public void StopEffects(Effect.EffectType type, StopOptions options = default) => StopEffects([type], options);

    public void StopEffects(Effect.EffectType[] types, StopOptions options = default) =>
        StopEffects(ReturnActiveEffectsOfTypes(types, options.StopInstances ?? 0, options.StopFromOldest), options);

    public void StopEffects(Effect[] instances, StopOptions options = default) =>
        Array.ForEach(instances, instance => StopEffect(instance, options.SmoothStop, options.FadeDuration, options.StopBehavior));

    /// <summary>Stops the elements one by one. Once none is active, the rest is left alone: one that waits for its delay still starts.</summary>
    public void StopEffect(
        Effect instance, bool smoothStop = false, float fadeDuration = 0,
        ParticleStopBehavior stopBehavior = ParticleStopBehavior.StopEmittingAndClear)
    {
        foreach (var element in instance.EffectElements)
            if (instance.IsEffectActive())
                StopEffectElement(new(this, instance, element, smoothStop, fadeDuration, stopBehavior));
        // Particles that were fading out lose their timer when the controller is switched off.
        if (IsActive) return;
        foreach (var element in instance.EffectElements)
            if (element.IsStopping) DisconnectElement(instance, element);
    }

    public void StopEffectElement(StopEffectParameters parameters)
    {
        var element = parameters.effectElement;
        // True from StopElement ends the work here, and an element that is already stopping is not
        // asked again. On false it is disconnected at once, with both timers cancelled first, so
        // that neither a late start nor a late disconnect reaches it afterwards.
        if (element.IsStopping || element.StopElement(parameters)) return;
        element.startDelayed?.Stop();
        element.disconnectDelayed?.Stop();
        DisconnectElement(parameters.effect, element);
    }

    public void PauseEffects() => PauseEffects(activeEffects.ToArray());
    /// <summary>
    /// A single item is resolved through its bank first, so one without a bank selects nothing
    /// here, while the array overload matches by name alone. The same holds for resuming, muting
    /// and unmuting.
    /// </summary>
    public void PauseEffects(EffectItem item) => PauseEffects(ReturnActiveInstances(item.Effect()));
    public void PauseEffects(EffectItem[] items) => PauseEffects(ReturnActiveInstances(items));
    public void PauseEffects(Effect.EffectType[] types) => PauseEffects(ReturnActiveEffectsOfTypes(types));
    public void PauseEffects(Effect[] instances) => Array.ForEach(instances, PauseEffect);

    public void PauseEffect(Effect? instance)
    {
        foreach (var element in ElementsOf(instance))
            if (!element.IsPaused) element.PauseElement(this);
    }

    public void ResumeEffects() => ResumeEffects(activeEffects.ToArray());
    public void ResumeEffects(EffectItem item) => ResumeEffects(ReturnActiveInstances(item.Effect()));
    public void ResumeEffects(EffectItem[] items) => ResumeEffects(ReturnActiveInstances(items));
    public void ResumeEffects(Effect.EffectType[] types) => ResumeEffects(ReturnActiveEffectsOfTypes(types));
    public void ResumeEffects(Effect[] instances) => Array.ForEach(instances, ResumeEffect);

    /// <summary>Lets the effect's cooldown begin anew.</summary>
    public void ResumeEffect(Effect? instance)
    {
        // Only a name that already has a time gets a new one, since isActive is derived from the
        // number of these entries. The time is shared by all instances of the name and moves even
        // if no element was paused: with a cooldown of 5, a run begun at 10 and resumed at 12
        // blocks new starts until 17.
        if (instance is not null && activeEffectTimes.ContainsKey(instance.effectName)) activeEffectTimes[instance.effectName] = Clock.Now;
        foreach (var element in ElementsOf(instance))
            if (element.IsPaused) element.ResumeElement(this, instance);
    }

    public void MuteEffects() => MuteEffects(activeEffects.ToArray());
    public void MuteEffects(EffectItem item) => MuteEffects(ReturnActiveInstances(item.Effect()));
    public void MuteEffects(EffectItem[] items) => MuteEffects(ReturnActiveInstances(items));
    public void MuteEffects(Effect[] instances) => Array.ForEach(instances, MuteEffect);

    /// <summary>Also lets effects of these types start muted from now on, on every controller.</summary>
    public void MuteEffects(Effect.EffectType[] types)
    {
        // Each type is added once: with A muted, a call for A, B and B adds one B. The list
        // affects later starts only, so the running instances are muted separately below.
        if (EffectManager.Instance?.mutedEffectTypes is { } muted) muted.AddRange([.. types.Except(muted)]);
        MuteEffects(ReturnActiveEffectsOfTypes(types));
    }

    public void MuteEffect(Effect? instance)
    {
        foreach (var element in ElementsOf(instance).OfType<AudioElement>()) element.sceneAudioObject?.Mute();
    }

    public void UnmuteEffects() => UnmuteEffects(activeEffects.ToArray());
    public void UnmuteEffects(EffectItem item) => UnmuteEffects(ReturnActiveInstances(item.Effect()));
    public void UnmuteEffects(EffectItem[] items) => UnmuteEffects(ReturnActiveInstances(items));
    public void UnmuteEffects(Effect[] instances) => Array.ForEach(instances, UnmuteEffect);

    public void UnmuteEffects(Effect.EffectType[] types)
    {
        // Unmuting by item or by instance leaves this list alone, so later starts of a muted type
        // stay muted until the type itself is taken out.
        EffectManager.Instance?.mutedEffectTypes.RemoveAll(type => Array.IndexOf(types, type) >= 0);
        UnmuteEffects(ReturnActiveEffectsOfTypes(types));
    }

    public void UnmuteEffect(Effect? instance)
    {
        foreach (var element in ElementsOf(instance).OfType<AudioElement>()) element.sceneAudioObject?.Unmute();
    }

    static List<EffectElement> ElementsOf(Effect? instance)
    {
        if (instance is null) BECSLog.Warning("Effect is null");
        return instance?.EffectElements ?? [];
    }
}
