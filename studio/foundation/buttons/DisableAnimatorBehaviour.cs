using Engine.Motion;

namespace Bellhaven;

/// <summary>Stands in states in which nothing moves. The next change switches the animator on again.</summary>
public class DisableAnimatorBehaviour : StateBehaviour
{
    public override void OnUpdate(Animator animator)
    {
        if (animator.IsSet("ShouldDisableAnimator") && !animator.InTransition) animator.On = false;
    }
}
