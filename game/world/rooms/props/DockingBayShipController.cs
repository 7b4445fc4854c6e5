using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Gives a level another collect clip once its generator is automated.</summary>
public class DockingBayShipController : RoomEffect
{
    [Data] Clip automatedAnimation;
    [Data] LevelPropController levelPropController;

    public void SwapToAutomatedAnimation()
    {
        if (IsAutomated && levelPropController.LevelAnimatorOverrideController is { } controller)
            controller[LevelPropController.BaseCollectClip] = automatedAnimation;
    }
}
