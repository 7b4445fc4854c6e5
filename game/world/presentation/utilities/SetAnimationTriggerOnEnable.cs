using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets a figure play one clip whenever this object is switched on.</summary>
[Unused]
public class SetAnimationTriggerOnEnable : Component
{
    [Data] IFigure skeletonAnimation;
    [Data] string animationName = "";

    protected override void HandleEnable() => PlayAnimation();

    public void PlayAnimation() => skeletonAnimation.Player.Set(0, animationName);
}
