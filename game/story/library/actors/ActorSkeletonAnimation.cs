using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>The template of a figure on the stage. Its first sprite is the shadow; one below its second child is a glow.</summary>
public class ActorSkeletonAnimation : Component
{
    [Data] string _focalBone = "";
    public bool HoloGlitchDefault, ToggleShadowDefaultState;
    public SSESkeletalEffectManager? sSESkeletalEffectManager;

    public string FocalBone { get => _focalBone; set => _focalBone = value; }
    public FigureRenderer Renderer => field ??= Get<FigureRenderer>()!;

    public void ResetSkeleton() => Renderer.Player.ResetPose();

    /// <summary>The clip begins as if nothing had played before it.</summary>
    public void ClearPreviousState(FigureEntry? entry) => entry?.Mix = 0;
}
