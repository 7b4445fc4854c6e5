/*
 * Runs authored effect actions when an animator state begins or ends. OnEnter and OnExit both lead
 * to Trigger, which walks the items, lets CopyFromBank fill in a missing custom effect, and passes
 * each setting for that moment to Run. Run turns the setting into one call on the controller. Both
 * moments share the controller that OnEnter finds, so an exit depends on an earlier entry.
 */
using Engine.Motion;

namespace Bellhaven.EffectControlSystem;

/// <summary>Acts on effects as an animator enters or leaves the state in which it stands, through the nearest controller above.</summary>
[Unused]
public class EffectAnimationTrigger : StateBehaviour
{
    public enum AnimationState { Enter, Exit }

    public class BECSEffectTriggerItem
    {
        /// <summary>Without a custom effect of its own it gets a copy of the one in the bank.</summary>
        public CustomEffectItem effect = new();
        public AnimationStateEffectTriggerSetting[] triggers = [];
    }

    public class AnimationStateEffectTriggerSetting
    {
        public AnimationState onState;
        public EffectAction actionTrigger = new();
    }

    public BECSEffectTriggerItem[] effectTriggerItems = [];

    EffectController? effectController;

    public override void OnEnter(Animator animator)
    {
        // Searches only while no controller is held: one that was found serves later entries, and
        // a failed search is tried again at the next entry.
        if (effectController == null) effectController = animator.InParents<EffectController>();
        Trigger(AnimationState.Enter);
    }

    /// <summary>
    /// Does no search of its own, so without a controller from an earlier entry it does nothing.
    /// </summary>
    public override void OnExit(Animator animator) => Trigger(AnimationState.Exit);

    void Trigger(AnimationState moment)
    {
        if (effectController == null) return;
        foreach (var item in effectTriggerItems)
        {
            CopyFromBank(item.effect);
            foreach (var setting in item.triggers)
                if (setting.onState == moment) Run(setting.actionTrigger, item.effect, effectController);
        }
    }

    static void CopyFromBank(CustomEffectItem item)
    {
        // A lookup needs both names. If the bank yields no such effect, the item gets an empty
        // Effect instead of null.
        if (item is { customEffect: null, effectName.Length: > 0, bankName.Length: > 0 })
            item.SetCustomEffect(EffectManager.GetEffect(item.bankName, item.effectName)?.Copy() ?? new Effect());
    }

    static void Run(EffectAction action, EffectItem item, EffectController controller)
    {
        // StopMusic and StopAmbience match no case here and end without a call.
        switch (action.doAction)
        {
            case EffectAction.ActionToDo.Start: controller.StartEffect(item, action.StartOptions); break;
            case EffectAction.ActionToDo.Stop: controller.StopEffects(new[] { item }, action.StopOptions); break;
            case EffectAction.ActionToDo.Pause: controller.PauseEffects(item); break;
            case EffectAction.ActionToDo.Resume: controller.ResumeEffects(item); break;
            case EffectAction.ActionToDo.Mute: controller.MuteEffects(item); break;
            case EffectAction.ActionToDo.UnMute: controller.UnmuteEffects(item); break;
        }
    }
}
