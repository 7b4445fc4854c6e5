using Engine.Motion;

namespace Nerith;

/// <summary>Changes to an animator that may have been switched off because nothing moved.</summary>
public static class AnimatorExtensions
{
    public static void SetTriggerAndEnable(this Animator animator, string name)
    {
        if (animator.IsSet(name)) return;
        animator.On = true;
        animator.SetTrigger(name);
    }

    public static void ResetTriggerAndEnable(this Animator animator, string name)
    {
        if (!animator.IsSet(name)) return;
        animator.On = true;
        animator.ResetTrigger(name);
    }

    public static void SetBoolAndEnable(this Animator animator, string name, bool value)
    {
        if (animator.IsSet(name) == value) return;
        animator.On = true;
        animator.SetBool(name, value);
    }
}
