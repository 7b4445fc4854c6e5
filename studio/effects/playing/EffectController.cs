/*
 * Plays copies of effects for one scene object and keeps track of those that run. Each StartEffect
 * overload leads to Request, which swaps in a custom effect, checks pause, cooldown and limit,
 * copies the effect and starts its elements at once or after their delay. An element's end goes
 * through DisconnectElement to CheckEffectActivity, which drops an instance once nothing in it
 * plays. activeEffects and activeEffectTimes must change together: the second holds one time per
 * running name, and both the cooldown and isActive depend on it.
 */
using System.Collections;
using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Starts and stops the effects of one object. Switched off, it ends all that it plays.</summary>
/// <remarks>Cooldowns, delays and lengths count game time.</remarks>
public partial class EffectController : Component
{
    /// <summary>Lets the manager reach a whole kind of controllers.</summary>
    public string category = "";
    /// <summary>These take the place of the banks' effects that have their names.</summary>
    public CustomEffectItem[] customEffectItems = [];

    /// <summary>Whether any effect plays.</summary>
    [NotData] public bool isActive;
    /// <summary>Refuses every start.</summary>
    [NotData] public bool isPaused;
    [NotData] public ParticleEffectObject[] localParticles = [];
    /// <summary>The running instances, oldest first; never the effect of a bank itself.</summary>
    public readonly List<Effect> activeEffects = [];

    /// <summary>The time at which the present run of each name began.</summary>
    readonly Dictionary<string, double> activeEffectTimes = [];

    /// <summary>
    /// The number is the id of the scene object, not of this component. Without a manager, or while
    /// the controller is not registered, the result is null.
    /// </summary>
    public static implicit operator EffectController?(int instanceId) => EffectManager.Instance?.effectControllers.GetValueOrDefault(instanceId);

    protected override void HandleWake() => localParticles = InChildren<ParticleEffectObject>();

    protected override void HandleEnable()
    {
        if (EffectManager.Instance is not { } manager) return;
        manager.effectControllers.TryAdd(Object.Id, this);
        // The start goes by name: FindEffect supplies the bank's effect, and Request then swaps in
        // the last custom one of that name. A name that no bank knows starts nothing.
        foreach (var item in customEffectItems)
            if (item.customEffect is { startOnEnable: true } custom)
                StartEffect(EffectManager.FindEffect(custom.effectName));
        EffectManager.onLODChangeDelegate += LODChanged;
    }

    protected override void HandleFirstFrame() => EffectManager.Instance?.effectControllers.TryAdd(Object.Id, this);

    protected override void HandleDisable()
    {
        // Routines go first so that no delayed start carried by this controller fires after the
        // stop. That also ends its fade timers, which is why StopEffect disconnects elements that
        // are still stopping.
        StopRoutines();
        StopEffects();
        EffectManager.Instance?.effectControllers.Remove(Object.Id);
        // The event is static and would otherwise keep calling, and holding, a controller that is
        // switched off.
        EffectManager.onLODChangeDelegate -= LODChanged;
    }

    /// <summary>Every element plays its first option. See <see cref="StartOptions"/> for the rest.</summary>
    public void StartEffect(
        Effect? effect, Vector3? effectPosition = null, float? overrideVolume = null, bool pitchShift = false, float minPitch = 1,
        float maxPitch = 1, bool ignoreMaxDoubleup = false, bool stopOldestInstance = false, bool dontPlayIfPlaying = false,
        bool checkBankGroup = false, Transform? effectParent = null, bool setLocalPos = false, float? overrideFadeTime = null) =>
        StartEffect(effect, new StartOptions(effectPosition, overrideVolume, pitchShift, minPitch, maxPitch, ignoreMaxDoubleup,
            stopOldestInstance, dontPlayIfPlaying, checkBankGroup, effectParent, setLocalPos, overrideFadeTime));

    public void StartEffect(Effect? effect, StartOptions options) => Request(effect, static element => element.SetDefaultCondition(), options);

    /// <summary>Every element plays the option that suits the text best.</summary>
    public void StartEffect(Effect? effect, string? conditionOption, StartOptions? options = null) =>
        Request(effect, element => element.CheckCondition(conditionOption), options);

    /// <summary>Every element plays the option that suits the set of layers best.</summary>
    public void StartEffect(Effect? effect, int layerMask, StartOptions? options = null) =>
        Request(effect, element => element.CheckCondition(layerMask), options);

    public void StartEffect(Effect? effect, ConditionItem condition, StartOptions? options = null)
    {
        if (condition.conditionType == BECSConditionType.String) StartEffect(effect, condition.stringOption, options);
        else if (condition.conditionType == BECSConditionType.Layer) StartEffect(effect, condition.layerOption ?? 0, options);
    }

    public void StartEffects(Effect?[] effects, StartOptions? options = null) =>
        Array.ForEach(effects, effect => StartEffect(effect, options ?? StartOptions.Default));

    public void StartEffects(Effect?[] effects, string? conditionOption, StartOptions? options = null) =>
        Array.ForEach(effects, effect => StartEffect(effect, conditionOption, options));

    public void StartEffects(Effect?[] effects, int layerMask, StartOptions? options = null) =>
        Array.ForEach(effects, effect => StartEffect(effect, layerMask, options));

    public void StartEffects(Effect?[] effects, ConditionItem condition, StartOptions? options = null) =>
        Array.ForEach(effects, effect => StartEffect(effect, condition, options));

    void Request(Effect? effect, Action<EffectElement> chooseOption, StartOptions? options)
    {
        options ??= StartOptions.Default;
        // Comes before the checks, so that the cooldown and the limit are those of the custom
        // effect.
        effect = ReturnCustomEffect(effect);
        if (effect is null || isPaused || EffectOnCooldown(effect, Clock.Now)) return;
        // Runs on the source effect and not on the copy, so it has to come before
        // NewEffectInstance.
        effect.EffectElements.ForEach(chooseOption);
        // The last of the checks, because it may already stop the oldest instance, and a request
        // refused for another reason must not cost a running one.
        if (!Admit(effect, options)) return;

        var instance = NewEffectInstance(effect);
        instance.effectPosition = options.EffectPosition ?? default;
        StartElements(instance, options);
        // An effect whose elements all wait for their delay is never entered, so no name can stop it.
        if (!instance.IsEffectActive()) return;
        activeEffects.Add(instance);
        // TryAdd keeps the time of the first instance while the name runs. With a cooldown of 3
        // and a first start at 10, a second at 14 leaves the time at 10, so the cooldown lets a
        // third through at 15.
        activeEffectTimes.TryAdd(instance.effectName, Clock.Now);
        isActive = true;
    }

    /// <summary>The last custom effect with the name of this one; without any, the effect itself.</summary>
    public Effect? ReturnCustomEffect(Effect? effect)
    {
        foreach (var item in customEffectItems)
            if (item.effectName == effect?.effectName)
                effect = item.Effect();
        return effect;
    }

    public bool EffectOnCooldown(Effect effect, double time)
    {
        // The end is exclusive: begun at 10 with a cooldown of 5, the effect is refused at 14.9
        // and allowed at 15. A name that does not run has no entry and so no cooldown.
        if (!activeEffectTimes.TryGetValue(effect.effectName, out var runStart) || time >= runStart + effect.effectCooldown) return false;
        BECSLog.Debug($"Effect: {effect.effectName} is on cooldown and cannot start.");
        return true;
    }

    bool Admit(Effect effect, StartOptions options)
    {
        var running = ReturnActiveInstances(effect);
        var full = running.Length >= effect.maximumSimultaneousInstances;
        // The && binds tighter than the ||. DontPlayIfPlaying refuses as soon as one instance
        // runs, whatever the other options say. With a maximum of 2 and two running, a start needs
        // StopOldestInstance or IgnoreMaxDoubleup.
        if (running.Length > 0 && options.DontPlayIfPlaying || full && !options.StopOldestInstance && !options.IgnoreMaxDoubleup)
        {
            BECSLog.Debug($"Effect: {effect.effectName} was unable to play due to maximum double up, on object: {Name}");
            return false;
        }
        // Only one instance makes way: if three run with a maximum of 2, two are left and the new
        // one makes three again. A maximum of 0 counts as full with none running, and the pattern
        // then finds nothing to stop.
        if (full && options.StopOldestInstance && running is [var oldest, ..]) StopEffect(oldest);
        return true;
    }

    public Effect NewEffectInstance(Effect effect) => effect.Copy(this);

    void StartElements(Effect instance, StartOptions options)
    {
        var muted = EffectManager.Instance?.mutedEffectTypes.Contains(instance.effectType) == true;
        foreach (var element in instance.EffectElements)
        {
            var start = new StartEffectParameters(this, instance, element, options.EffectParent, options.PitchShift, options.MinPitch,
                options.MaxPitch, options.CheckBankGroup, muted, options.OverrideVolume, options.SetLocalPos, options.OverrideFadeTime);
            if (element.startDelay > 0) element.startDelayed = Run(StartAfterDelay(start));
            else StartEffectElement(start);
        }
    }

    IEnumerator StartAfterDelay(StartEffectParameters start)
    {
        yield return Wait.Seconds(start.effectElement.startDelay);
        StartEffectElement(start);
    }

    public void StartEffectElement(StartEffectParameters parameters) => parameters.effectElement.StartElement(parameters);

    /// <summary>An inactive controller can be asked to play as well, but can carry no routine.</summary>
    internal Routine? Run(IEnumerator steps) => Object.ActiveInScene ? StartRoutine(steps) : CoroutineHelper.Instance.StartRoutine(steps);

    /// <summary>
    /// Disconnect elements through here, as calling the element alone would leave a finished
    /// instance in activeEffects.
    /// </summary>
    public void DisconnectElement(Effect instance, EffectElement element)
    {
        element.DisconnectElement();
        CheckEffectActivity(instance);
    }

    public IEnumerator DisconnectAfterTime(Effect instance, EffectElement element, float delay)
    {
        yield return Wait.Seconds(delay);
        DisconnectElement(instance, element);
    }

    /// <summary>Drops the instance when none of its elements plays any more.</summary>
    public void CheckEffectActivity(Effect instance)
    {
        if (!instance.IsEffectActive())
        {
            activeEffects.Remove(instance);
            instance.effectPosition = default;
            // The time goes with the last instance of the name, so a finished effect can start
            // again at once, even within its cooldown.
            if (!activeEffects.Exists(other => other.effectName == instance.effectName)) activeEffectTimes.Remove(instance.effectName);
        }
        isActive = activeEffectTimes.Count > 0;
    }

    public void CheckActiveEffects() => Array.ForEach([.. activeEffects], CheckEffectActivity);

    /// <summary>Starts looping particles anew, in the form that suits the level.</summary>
    public void LODChanged(EffectManager.EffectLOD newLOD)
    {
        foreach (var instance in activeEffects.ToArray())
        {
            // Pooled particles are left alone when they already have the new level; local ones get
            // no such test and restart whenever they are active and loop.
            foreach (var pooled in instance.poolableParticles)
                if (pooled.loop && pooled.activePoolableParticle != null && pooled.activePoolableParticle.LOD != newLOD)
                    RestartParticleAtNewLOD(pooled);
            foreach (var local in instance.particleEffects)
                if (local is { IsActive: true, loop: true })
                    RestartParticleAtNewLOD(local);
        }
    }

    public void RestartParticleAtNewLOD(ParticleElement element)
    {
        // Calls the element directly, past StopEffectElement and DisconnectElement, so that this
        // method does not drop the instance between the stop and the start. The element's stored
        // parameters are used again, with only smoothStop forced on.
        element.StopElement(element.stopParameters with { smoothStop = true });
        element.StartElement(element.startParameters);
    }
}
