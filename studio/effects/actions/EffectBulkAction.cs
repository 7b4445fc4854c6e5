/*
 * Carries requests from controller categories to the effect manager. Each method has Of turn the
 * categories into an array of controllers, then passes that array on, with a filter of items or
 * effect types where one is given. The class keeps no state: the manager and the controllers are
 * looked up anew on each call.
 */
namespace Bellhaven.EffectControlSystem;

/// <summary>Requests to all controllers of some categories.</summary>
/// <remarks>When no controller has one of these categories, a start or a stop does nothing; every other request then reaches all controllers.</remarks>
[Unused]
public static class EffectBulkAction
{
    /// <summary>
    /// Short names for the filtered overloads below, which all go through Manager.Do and differ
    /// only in this value.
    /// </summary>
    const EffectManager.EffectActionToDo Pause = EffectManager.EffectActionToDo.Pause, Resume = EffectManager.EffectActionToDo.Resume;
    const EffectManager.EffectActionToDo Mute = EffectManager.EffectActionToDo.Mute, Unmute = EffectManager.EffectActionToDo.Unmute;

    /// <summary>
    /// The exclamation mark only quiets the compiler and checks nothing, so the manager must exist
    /// before any method here is called.
    /// </summary>
    static EffectManager Manager => EffectManager.Instance!;
    /// <summary>
    /// May give an empty array. Start and stop take that as nobody, the other requests as
    /// everybody, so a caller unsure of a category should look at the result of
    /// ReturnEffectControllers first.
    /// </summary>
    static EffectController[] Of(string[] categories) => Manager.ReturnEffectControllers(categories);

    public static void StartEffectsOnControllerCategories(string[] categories, Effect?[] effects, StartOptions? options = null) =>
        Manager.StartEffects(effects, Of(categories), options);

    public static void StopEffectsByControllerCategories(string[] categories, StopOptions options = default) =>
        Manager.StopEffects(Of(categories), options);

    /// <summary>
    /// The type of the second array alone decides between items and effect types. A bare null fits
    /// both overloads and does not compile.
    /// </summary>
    public static void StopEffectsByControllerCategories(string[] categories, EffectItem[] items, StopOptions options = default) =>
        Manager.StopEffects(items, Of(categories), options);

    public static void StopEffectsByControllerCategories(string[] categories, Effect.EffectType[] types, StopOptions options = default) =>
        Manager.StopEffects(types, Of(categories), options);

    /// <summary>
    /// If no controller has the category "rain", pausing ["rain"] passes an empty array and so
    /// pauses the effects of all controllers.
    /// </summary>
    public static void PauseEffectsByControllerCategories(string[] categories) => Manager.PauseEffects(Of(categories));
    /// <summary>
    /// Manager.Do takes the filter before the controllers, whereas DoActionToEffects further down
    /// takes the controllers first.
    /// </summary>
    public static void PauseEffectsByControllerCategories(string[] categories, EffectItem[] items) => Manager.Do(Pause, items, Of(categories));
    public static void PauseEffectsByControllerCategories(string[] categories, Effect.EffectType[] types) =>
        Manager.Do(Pause, types, Of(categories));

    public static void ResumeEffectsByControllerCategories(string[] categories) => Manager.ResumeEffects(Of(categories));
    public static void ResumeEffectsByControllerCategories(string[] categories, EffectItem[] items) => Manager.Do(Resume, items, Of(categories));
    public static void ResumeEffectsByControllerCategories(string[] categories, Effect.EffectType[] types) =>
        Manager.Do(Resume, types, Of(categories));

    public static void MuteEffectsByControllerCategories(string[] categories) => Manager.MuteEffects(Of(categories));
    public static void MuteEffectsByControllerCategories(string[] categories, EffectItem[] items) => Manager.Do(Mute, items, Of(categories));
    public static void MuteEffectsByControllerCategories(string[] categories, Effect.EffectType[] types) =>
        Manager.Do(Mute, types, Of(categories));

    public static void UnmuteEffectsByControllerCategories(string[] categories) => Manager.UnmuteEffects(Of(categories));
    public static void UnmuteEffectsByControllerCategories(string[] categories, EffectItem[] items) => Manager.Do(Unmute, items, Of(categories));
    public static void UnmuteEffectsByControllerCategories(string[] categories, Effect.EffectType[] types) =>
        Manager.Do(Unmute, types, Of(categories));

    /// <summary>
    /// For callers that learn only at run time which action is wanted; the methods above fix it by
    /// name.
    /// </summary>
    public static void DoActionToEffectsOnControllerCategories(EffectManager.EffectActionToDo action, string[] categories) =>
        Manager.DoActionToEffects(action, Of(categories));

    public static void DoActionToEffectsOnControllerCategories(EffectManager.EffectActionToDo action, string[] categories, EffectItem[] items) =>
        Manager.DoActionToEffects(action, Of(categories), items);

    public static void DoActionToEffectsOnControllerCategories(
        EffectManager.EffectActionToDo action, string[] categories, Effect.EffectType[] types) =>
        Manager.DoActionToEffects(action, Of(categories), types);
}
