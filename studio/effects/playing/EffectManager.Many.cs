/*
 * Passes one request on to several controllers, or to all registered ones when none are given.
 * Starts and stops go to the controllers directly, and there a null array means all while an empty
 * one means none. Pausing, resuming, muting and unmuting go through DoActionToEffects to Apply,
 * which calls the controller's own method; there an empty array of controllers means all as well.
 * Controllers enter effectControllers when they are switched on and leave it when switched off, so
 * one that is off is reached only if the caller names it.
 */
namespace Bellhaven.EffectControlSystem;

// The same request to many controllers. Where none are given, it goes to all that are switched on.
partial class EffectManager
{
    /// <summary>Starting and stopping have operations of their own, and do nothing in <c>DoActionToEffects</c>.</summary>
    public enum EffectActionToDo { Start, Stop, Pause, Resume, Mute, Unmute }

    /// <summary>
    /// A copy in the order of registration, so that a controller switched on or off by the request
    /// can change effectControllers without breaking the loop.
    /// </summary>
    EffectController[] All => [.. effectControllers.Values];

    public void StartEffects(Effect? effect, EffectController controller, StartOptions? options = null) =>
        StartEffects([effect], new[] { controller }, options);

    public void StartEffects(Effect?[] effects, EffectController controller, StartOptions? options = null) =>
        StartEffects(effects, new[] { controller }, options);

    public void StartEffects(Effect? effect, EffectController[]? controllers = null, StartOptions? options = null) =>
        StartEffects([effect], controllers, options);

    public void StartEffects(Effect?[] effects, EffectController[]? controllers = null, StartOptions? options = null)
    {
        // A refusal on one controller does not keep the effect from the others; each applies its
        // own custom effects, cooldowns and limits.
        foreach (var controller in controllers ?? All) controller.StartEffects(effects, options);
    }

    public void StopEffects(EffectController controller, StopOptions options = default) => controller.StopEffects(options);

    public void StopEffects(EffectController[]? controllers = null, StopOptions options = default) =>
        StopEffectsOnControllers(controllers ?? All, options: options);

    public void StopEffects(EffectItem item, EffectController controller, StopOptions options = default) =>
        controller.StopEffects(new[] { item }, options);

    public void StopEffects(EffectItem[] items, EffectController controller, StopOptions options = default) =>
        controller.StopEffects(items, options);

    public void StopEffects(EffectItem item, EffectController[]? controllers = null, StopOptions options = default) =>
        StopEffectsOnControllers(controllers ?? All, [item], options: options);

    public void StopEffects(EffectItem[] items, EffectController[]? controllers = null, StopOptions options = default) =>
        StopEffectsOnControllers(controllers ?? All, items, options: options);

    public void StopEffects(Effect.EffectType type, EffectController controller, StopOptions options = default) =>
        controller.StopEffects(type, options);

    public void StopEffects(Effect.EffectType[] types, EffectController controller, StopOptions options = default) =>
        controller.StopEffects(types, options);

    public void StopEffects(Effect.EffectType type, EffectController[]? controllers = null, StopOptions options = default) =>
        StopEffectsOnControllers(controllers ?? All, types: [type], options: options);

    /// <summary>
    /// The limit counts for each type on each controller: StopInstances 1 with two types and three
    /// controllers stops up to six instances.
    /// </summary>
    public void StopEffects(Effect.EffectType[] types, EffectController[]? controllers = null, StopOptions options = default) =>
        StopEffectsOnControllers(controllers ?? All, types: types, options: options);

    /// <summary>Given both items and types, or neither, this stops all that runs there.</summary>
    public void StopEffectsOnControllers(
        EffectController[] controllers, EffectItem[]? items = null, Effect.EffectType[]? types = null, StopOptions options = default)
    {
        // Null and empty differ: an empty items array with null types takes the first branch and
        // stops nothing, while null for both stops all.
        foreach (var controller in controllers)
            if (items is not null && types is null) controller.StopEffects(items, options);
            else if (types is not null && items is null) controller.StopEffects(types, options);
            else controller.StopEffects(options);
    }

    public void PauseEffects(EffectController[]? controllers = null) => DoActionToEffects(EffectActionToDo.Pause, controllers);
    public void PauseEffects(EffectItem[] items, EffectController[]? controllers = null) => Do(EffectActionToDo.Pause, items, controllers);
    public void PauseEffects(Effect.EffectType[] types, EffectController[]? controllers = null) =>
        Do(EffectActionToDo.Pause, types, controllers);

    public void ResumeEffects(EffectController[]? controllers = null) => DoActionToEffects(EffectActionToDo.Resume, controllers);
    public void ResumeEffects(EffectItem[] items, EffectController[]? controllers = null) => Do(EffectActionToDo.Resume, items, controllers);
    public void ResumeEffects(Effect.EffectType[] types, EffectController[]? controllers = null) =>
        Do(EffectActionToDo.Resume, types, controllers);

    public void MuteEffects(EffectController[]? controllers = null) => DoActionToEffects(EffectActionToDo.Mute, controllers);
    public void MuteEffects(EffectItem[] items, EffectController[]? controllers = null) => Do(EffectActionToDo.Mute, items, controllers);
    /// <summary>
    /// By type, muting also covers later starts; by item or without a filter it reaches only what
    /// runs now.
    /// </summary>
    public void MuteEffects(Effect.EffectType[] types, EffectController[]? controllers = null) => Do(EffectActionToDo.Mute, types, controllers);

    public void UnmuteEffects(EffectController[]? controllers = null) => DoActionToEffects(EffectActionToDo.Unmute, controllers);
    public void UnmuteEffects(EffectItem[] items, EffectController[]? controllers = null) => Do(EffectActionToDo.Unmute, items, controllers);
    public void UnmuteEffects(Effect.EffectType[] types, EffectController[]? controllers = null) =>
        Do(EffectActionToDo.Unmute, types, controllers);

    /// <summary>
    /// Chooses between the forms because an empty filter means different things in them. With
    /// controllers given, no items means everything that runs on those; without controllers, no
    /// items means that nothing is done. So Pause with an empty items array and null controllers
    /// pauses nothing.
    /// </summary>
    internal void Do(EffectActionToDo action, EffectItem[] items, EffectController[]? controllers)
    {
        if (controllers is { Length: > 0 }) DoActionToEffects(action, controllers, items);
        else DoActionToEffects(action, items);
    }

    /// <summary>
    /// An empty types array reaches everything on the given controllers, and nothing when none are
    /// given.
    /// </summary>
    internal void Do(EffectActionToDo action, Effect.EffectType[] types, EffectController[]? controllers)
    {
        if (controllers is { Length: > 0 }) DoActionToEffects(action, controllers, types);
        else DoActionToEffects(action, types);
    }

    /// <summary>Reaches all that runs there. Unlike for a start or a stop, an empty array stands for every controller too.</summary>
    public void DoActionToEffects(EffectActionToDo action, EffectController[]? controllers = null)
    {
        // The spread copies activeEffects, so a change to the list during the action does not
        // disturb the loop.
        foreach (var controller in GivenOrAll(controllers)) Apply(action, controller, [.. controller.activeEffects]);
    }

    /// <summary>Reaches all that runs there when no items are given.</summary>
    public void DoActionToEffects(EffectActionToDo action, EffectController[] controllers, EffectItem[] items)
    {
        // With both arrays empty, this ends in every running instance on every registered
        // controller.
        if (items.Length == 0) DoActionToEffects(action, controllers);
        else foreach (var controller in GivenOrAll(controllers)) Apply(action, controller, controller.ReturnActiveInstances(items));
    }

    /// <summary>Reaches all that runs there when no types are given.</summary>
    public void DoActionToEffects(EffectActionToDo action, EffectController[] controllers, Effect.EffectType[] types)
    {
        // Falls back to the form by instance, so muting with an empty types array leaves
        // mutedEffectTypes as it is.
        if (types.Length == 0) DoActionToEffects(action, controllers);
        else foreach (var controller in GivenOrAll(controllers)) Apply(action, controller, types);
    }

    public void DoActionToEffects(EffectActionToDo action, EffectItem[] items)
    {
        // The guard matters, as the form with three arguments would read an empty array as
        // everything.
        if (items.Length > 0) DoActionToEffects(action, All, items);
    }

    public void DoActionToEffects(EffectActionToDo action, Effect.EffectType[] types)
    {
        if (types.Length > 0) DoActionToEffects(action, All, types);
    }

    EffectController[] GivenOrAll(EffectController[]? controllers) => controllers is { Length: > 0 } ? controllers : All;

    static void Apply(EffectActionToDo action, EffectController controller, Effect.EffectType[] types)
    {
        // These two need the types themselves, because the controller's overload by type also
        // edits the manager's mutedEffectTypes. That list is shared, so muting types on a single
        // controller makes later starts on the others muted too. The remaining actions need just
        // the instances that run.
        if (action == EffectActionToDo.Mute) controller.MuteEffects(types);
        else if (action == EffectActionToDo.Unmute) controller.UnmuteEffects(types);
        else Apply(action, controller, controller.ReturnActiveEffectsOfTypes(types));
    }

    static void Apply(EffectActionToDo action, EffectController controller, Effect[] instances)
    {
        switch (action)
        {
            case EffectActionToDo.Pause: controller.PauseEffects(instances); break;
            case EffectActionToDo.Resume: controller.ResumeEffects(instances); break;
            case EffectActionToDo.Mute: controller.MuteEffects(instances); break;
            case EffectActionToDo.Unmute: controller.UnmuteEffects(instances); break;
        }
    }
}
