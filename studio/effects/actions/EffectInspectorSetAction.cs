/*
 * Runs one authored action on the controllers and effects it names. DoAction first notes in two
 * flags whether any controllers and effects are given, then calls the method for the chosen
 * action. Reach reads the first flag and goes either to the manager or to each controller in turn.
 * Start and stop have separate calls for the two ways, while pause, resume, mute and unmute all
 * end in Do. Stopping music or ambience ignores the targets.
 */
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>An action that names its own targets. Without any controller it reaches them all.</summary>
[Unused]
public class EffectInspectorSetAction : EffectAction
{
    public enum ControllerFilterType { Controller, ControllerCategory }
    public enum EffectFilterType { Effect, EffectType }

    /// <summary>
    /// Handed to the manager for music and ambience alike, in place of the authored fadeDuration.
    /// </summary>
    const float ChannelFade = 1;

    /// <summary>Has no effect.</summary>
    public bool foldout;
    /// <summary>The key that runs the action in <see cref="TestAction"/>.</summary>
    public Key? effectActionTestKey;
    public string readableName = "", description = "";
    /// <summary>
    /// Decides which of the next two lists counts; the other keeps its content but is ignored.
    /// </summary>
    public ControllerFilterType controllerFilterType;
    /// <summary>
    /// Null entries are skipped but still count towards the length: [] reaches all controllers,
    /// while a list with a single null reaches none.
    /// </summary>
    public EffectController?[] targetControllers = [];
    public string[] targetControllerCategories = [];
    public EffectFilterType effectFilterType;
    /// <summary>An empty list stands for all effects that run.</summary>
    public EffectItem[] effectItems = [];
    public Effect.EffectType[] effectTypes = [];

    /// <summary>
    /// Set only by DoAction and read by the action methods. Before its first run both are true, so
    /// a direct StopAction goes to the manager for all controllers.
    /// </summary>
    bool noControllers = true, noEffects = true;

    static EffectManager Manager => EffectManager.Instance!;
    bool ByType => effectFilterType == EffectFilterType.EffectType;
    /// <summary>The stored count and fade hold here, also when they are switched off.</summary>
    StopOptions StoredStopOptions => new(stopInstances, stopFromOldest, smoothStop, fadeDuration, stopBehavior);

    /// <summary>
    /// Categories are looked up at each read, so DoAction and Reach each ask the manager again.
    /// </summary>
    public EffectController?[] Controllers =>
        controllerFilterType == ControllerFilterType.ControllerCategory ? Manager.ReturnEffectControllers(targetControllerCategories) : targetControllers;

    /// <summary>
    /// Empty when filtering by type, which makes noEffects true as well. Otherwise it is as long as
    /// effectItems, with null where an item yields no effect.
    /// </summary>
    public Effect?[] Effects => ByType ? [] : Array.ConvertAll(effectItems, static item => item.Effect());

    public void TestAction()
    {
        // Without a key set, this never runs the action.
        if (effectActionTestKey is { } key && Input.Strokes.Any(stroke => stroke.Key == key)) DoAction();
    }

    public override void DoAction()
    {
        // Both flags must be set before the switch, since the methods it calls choose their way by
        // them.
        noControllers = Controllers.Length == 0;
        noEffects = Effects.Length == 0;
        switch (doAction)
        {
            case ActionToDo.Start: StartAction(); break;
            case ActionToDo.Stop: StopAction(); break;
            case ActionToDo.Pause: PauseAction(); break;
            case ActionToDo.Resume: ResumeAction(); break;
            case ActionToDo.Mute: MuteAction(); break;
            case ActionToDo.UnMute: UnmuteAction(); break;
            case ActionToDo.StopMusic: StopMusicAction(); break;
            case ActionToDo.StopAmbience: StopAmbienceAction(); break;
        }
    }

    public void StartAction()
    {
        // A start needs actual effects, so filtering by type also ends in this warning.
        if (noEffects) BECSLog.Warning("No Effect Defined. Effect required for Start Action");
        else Reach(() => Manager.StartEffects(Effects, options: StartOptions), controller => controller.StartEffects(Effects, StartOptions));
    }

    public void StopAction() => Reach(ManagerStopAction, LocalStopAction);
    public void PauseAction() => Reach(ManagerPauseAction, LocalPauseAction);
    public void ResumeAction() => Reach(ManagerResumeAction, LocalResumeAction);
    public void MuteAction() => Reach(ManagerMuteAction, LocalMuteAction);
    public void UnmuteAction() => Reach(ManagerUnmuteAction, LocalUnmuteAction);
    public void StopMusicAction() => Manager.StopMusic(ChannelFade);
    public void StopAmbienceAction() => Manager.StopAmbience(ChannelFade);

    void Reach(Action all, Action<EffectController> one)
    {
        if (noControllers) all();
        else
            foreach (var controller in Controllers)
                if (controller != null) one(controller);
    }

    public void ManagerStopAction()
    {
        // The type filter has to be tested first: noEffects is also true then, and the second
        // branch would stop effects of every type.
        if (ByType) Manager.StopEffects(effectTypes, options: StoredStopOptions);
        else if (noEffects) Manager.StopEffects(options: StoredStopOptions);
        else Manager.StopEffects(effectItems, options: StoredStopOptions);
    }

    public void LocalStopAction(EffectController controller)
    {
        // With stopInstances 2, fadeDuration 3 and useStopInstances off, a stop by items or types
        // gets no count and a fade of 0, while a stop without a filter gets 2 and 3.
        if (ByType) controller.StopEffects(effectTypes, StopOptions);
        else if (noEffects) controller.StopEffects(StoredStopOptions);
        else controller.StopEffects(effectItems, StopOptions);
    }

    /// <summary>
    /// The empty array stands for all controllers.
    /// </summary>
    public void ManagerPauseAction() => Do(EffectManager.EffectActionToDo.Pause, []);
    public void ManagerResumeAction() => Do(EffectManager.EffectActionToDo.Resume, []);
    public void ManagerMuteAction() => Do(EffectManager.EffectActionToDo.Mute, []);
    public void ManagerUnmuteAction() => Do(EffectManager.EffectActionToDo.Unmute, []);
    /// <summary>
    /// Goes through the manager too, but an array of one keeps the action to this controller.
    /// </summary>
    public void LocalPauseAction(EffectController controller) => Do(EffectManager.EffectActionToDo.Pause, [controller]);
    public void LocalResumeAction(EffectController controller) => Do(EffectManager.EffectActionToDo.Resume, [controller]);
    public void LocalMuteAction(EffectController controller) => Do(EffectManager.EffectActionToDo.Mute, [controller]);
    public void LocalUnmuteAction(EffectController controller) => Do(EffectManager.EffectActionToDo.Unmute, [controller]);

    void Do(EffectManager.EffectActionToDo action, EffectController[] controllers)
    {
        // An empty item list is passed on and means all effects; an empty type list ends here and
        // does nothing.
        if (!ByType) Manager.DoActionToEffects(action, controllers, effectItems);
        else if (effectTypes.Length > 0) Manager.DoActionToEffects(action, controllers, effectTypes);
    }
}
