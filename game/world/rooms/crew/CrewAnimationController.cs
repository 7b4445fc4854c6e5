using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Tells a character's figure which way to face, what to do and what to wear.</summary>
public class CrewAnimationController : Component
{
    protected const string actionName = "action", staticPose = "staticPose", eastPose = "East", westPose = "West", cheer = "cheer";
    const int FacingTrack = 0, StateTrack = 1, CheerTrack = 2;

    [Data] FigureRenderer? skeletonAnimation;
    /// <summary>Left empty, it is filled from the names of the figure's clips.</summary>
    [Data] protected CrewStateAnimation[] crewStateAnimations = [];
    [Data] DataAssetAssetReference costumeLinkData = new();

    string currentAnimation = "";

    protected override void HandleWake()
    {
        if (crewStateAnimations.Length == 0) PopulateCrewStateAnimationsArray();
    }

    public void PopulateCrewStateAnimationsArray() => CollectCrewAnimationStrings();

    protected virtual void CollectCrewAnimationStrings() => crewStateAnimations = [.. Entry(CrewAnimationState.Idle, staticPose)];

    /// <summary>Empty when the figure has no such clip.</summary>
    protected CrewStateAnimation[] Entry(CrewAnimationState state, string namePart) => FindAnimation(namePart) is { } clip ? [new(state, clip.Name)] : [];

    Clip? FindAnimation(string namePart)
    {
        if (skeletonAnimation == null) NerithLog.LogError($"Unable to find animation {namePart} as the skeleton component is missing");
        else if (skeletonAnimation.Figure == null) NerithLog.LogError("Unable to find Skelton Data");
        else return skeletonAnimation.Figure.Clips.FirstOrDefault(clip => clip.Name.Contains(namePart));
        return null;
    }

    public void SetFacing(GeneratorAlignment alignment)
    {
        if (FindAnimation(alignment == GeneratorAlignment.Right ? eastPose : westPose) is { } pose)
            skeletonAnimation!.Player.Set(FacingTrack, pose, loop: true);
    }

    /// <param name="interrupt">At once; else after what plays now, and the delay in seconds.</param>
    public void PlayAnimation(CrewAnimationState crewAnimationState, bool loop, bool interrupt, float interruptDelay = 0)
    {
        if (skeletonAnimation == null)
        {
            NerithLog.LogError($"animation failed for animation {crewAnimationState}");
            return;
        }
        var name = AnimationOf(crewAnimationState);
        if (name.Length == 0 || name == currentAnimation) return;
        currentAnimation = name;
        if (interrupt) skeletonAnimation.Player.Set(StateTrack, name, loop);
        else skeletonAnimation.Player.Queue(StateTrack, name, loop, interruptDelay);
    }

    string AnimationOf(CrewAnimationState state)
    {
        foreach (var entry in crewStateAnimations)
            if (entry.state == state)
                return entry.animationName;
        if (crewStateAnimations.Length > 0) NerithLog.LogError($"Unable to load CrewStateAnimation {state}");
        return "";
    }

    /// <summary>Lets the figure leap for joy once, over whatever it is doing.</summary>
    public void Cheer()
    {
        if (skeletonAnimation?.Player is { } player && player.Set(CheerTrack, cheer) is { } leap)
            leap.Completed = () => player.Empty(CheerTrack, player.DefaultMix);
    }

    /// <param name="costumeId">An id without a skin of its own, such as the character's, gives the everyday clothes.</param>
    public void UpdateCostume(string costumeId)
    {
        if (string.IsNullOrEmpty(costumeLinkData.AssetName)) return;
        costumeLinkData.LoadAsset(asset =>
        {
            if (asset is CostumeLinkData links && skeletonAnimation != null)
                skeletonAnimation.Skin = links.GetCostumeLinks().GetValueOrDefault(costumeId, links.DefaultSkin);
        });
    }
}
