using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>Adds a motion of its own to a move of the camera.</summary>
public interface ICameraAnimationModule
{
    /// <summary>Null when it has nothing to add.</summary>
    Tween? InitializeTween(Camera camera, IStorySequenceCameraAnimationData animation);
}

public interface ICameraAnimationModuleData
{
    ICameraAnimationModule Instantiate();
}

public abstract class CameraAnimationModuleDataAssetBase : DataAsset
{
    public abstract string InspectorHelpText { get; }
    public abstract ICameraAnimationModuleData Data { get; }
}
