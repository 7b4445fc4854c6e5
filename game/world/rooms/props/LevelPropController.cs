/*
 * Runs the animator and the fades of one room level. ConfigureAnimatorOverrideController must come
 * before ConfigureAnimatorClipOverrides, as it makes the controller copy and the override list
 * that the latter fills. After that, room states arrive as calls that set animator parameters,
 * while the upgrade and fade calls go on to the prop fade controller. The collect clip calls back
 * through OnCollectAnimationEvent, which sets off the effects and sounds.
 */
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>All that a room shows at one of its levels: drives that level's animator, and fades it out and in.</summary>
public class LevelPropController : NerithBehaviour, ISimulatorStates, IProp
{
    /// <summary>The clips of the shared controller that each room replaces with its own.</summary>
    public const string BaseIdleClip = "Sim_Generator_Base_Idle", BaseCollectClip = "Sim_Generator_Base_Collect";

    /// <summary>A prop that is there on one side of the ship only.</summary>
    public struct ActivePropAlignment
    {
        public SceneObject? sceneObject;
        public GeneratorAlignment allignment;
    }

    /// <summary>By default the animator of this object.</summary>
    [Data] Animator? anim;
    [Data] Transform?[] holoCrewAnchors = [];
    [Data] PropMaterialFadeController propMaterialFadeController;
    /// <summary>Raised by the event of the collect clip.</summary>
    [Data] SceneEvent onCollectEvent = new();
    [Data] ActivePropAlignment[] activePropAlignments = [];

    AnimationClipOverrides? animationClipOverrides;
    int generatorLevel;

    public AnimatorController? LevelAnimatorOverrideController { get; private set; }
    public Transform?[] HoloCrewAnchors => holoCrewAnchors;

    /// <summary>Levels are configured before they first wake.</summary>
    Animator Anim => anim ??= Get<Animator>()!;

    protected override void HandleEnable() => ConfigureOnEnable();
    protected override void HandleDisable() => ConfigureOnDisable();
    protected override void HandleFirstFrame() => ConfigureOnStart();

    protected virtual void ConfigureOnEnable() { }
    protected virtual void ConfigureOnDisable() { }
    protected virtual void ConfigureOnStart() { }

    public void ConfigureAnimatorOverrideController()
    {
        // The base controller is shared between rooms, so each level works on its own clone; clips
        // written to the shared one would show up in other rooms.
        Anim.Controller = LevelAnimatorOverrideController = Clone(Anim.Controller!);
        animationClipOverrides = new(LevelAnimatorOverrideController);
    }

    public void ConfigureAnimatorClipOverrides(SimulationAnimations clips)
    {
        // Only the entries with these two base names change, and a name that the controller lacks
        // is passed over. Nothing reaches the animator's controller until ApplyTo writes the list
        // back.
        animationClipOverrides![BaseIdleClip] = clips.idle;
        animationClipOverrides[BaseCollectClip] = clips.collect;
        animationClipOverrides.ApplyTo(LevelAnimatorOverrideController!);
    }

    public void ApplyGeneratorSettings(bool automated, int level, GeneratorAlignment generatorAlignment)
    {
        OnUpgrade(level, automated, generatorAlignment);
        // Resetting gives the props their faded-out look, so the level needs OnUpgradeIn or
        // ShowAtOnce before it is seen normally.
        ResetFade();
    }

    public virtual void OnUpgrade(int level, bool automated, GeneratorAlignment generatorAlignment)
    {
        Anim.SetBool("Automated", automated);
        SetGeneratorLevel(level);
        foreach (var prop in activePropAlignments)
            if (prop.sceneObject == null) NerithLog.LogError("Active Prop Alignment is miss a Prop. Skipping activation");
            else prop.sceneObject.SetActive(prop.allignment == generatorAlignment);
    }

    public void SetGeneratorLevel(int level)
    {
        generatorLevel = level;
        // Level 0 counts as not yet active; 1 and above are active.
        Anim.SetBool("Active", generatorLevel > 0);
    }

    public void SetUpgrading(bool upgrading) => Anim.SetBool("Upgrading", upgrading);
    public virtual void OnAutomate() => Anim.SetBool("Automated", true);
    /// <summary>
    /// Only starts the clip. The visible result of the collection waits for the clip's own event.
    /// </summary>
    public virtual void OnCollect() => Anim.SetTrigger("Collect");

    /// <summary>
    /// Called at a moment set in the collect clip, which keeps effects and sounds in step with the
    /// movement. Outside a Simulation the event is still raised and only the sounds are left out.
    /// </summary>
    public void OnCollectAnimationEvent()
    {
        onCollectEvent.Invoke();
        InParents<Simulation>()?.PlayWorkSounds();
    }

    /// <summary>
    /// Sets no trigger, so during automated collections the animator has just its Automated flag to
    /// go by.
    /// </summary>
    public virtual void OnCollectAutomated() { }
    public virtual void OnPurchase() { }
    public virtual void OnWaitToCollect() { }
    public virtual void OnWaitToPurchase() { }

    public virtual void OnUpgradeIn(int level) => propMaterialFadeController.TweenFadeIn();
    public virtual void OnUpgradeOut(int level) => propMaterialFadeController.TweenFadeOut();
    public virtual void ResetFade() => propMaterialFadeController.ResetFade();
    public void ShowAtOnce() => propMaterialFadeController.ShowAtOnce();
    public void SuppressNextAlphaFade() => propMaterialFadeController.SuppressNextAlphaFade();
}
