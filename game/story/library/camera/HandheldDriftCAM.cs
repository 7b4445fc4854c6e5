/*
 * Adds a vertical drift to a camera move. PanAndZoom creates the module from its data, calls
 * InitializeTween and joins the tween, if there is one, to the pan. The preset values take no part
 * in this.
 */
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>Lifts the camera by the frame's first number, and lets it sink back.</summary>
[Unused]
public class HandheldDriftCAM : ICameraAnimationModule
{
    /// <summary>
    /// An empty list or a first number of 0 gives null, and further numbers are ignored. With 0.5
    /// and a duration of 2, the tween moves by (0, 0.5, 0) in 2 seconds; being relative, it adds to
    /// the pan.
    /// </summary>
    public Tween? InitializeTween(Camera camera, IStorySequenceCameraAnimationData animation) =>
        animation.CameraAnimationArgsData.AnimationFloatArgs is [not 0 and var drift, ..]
            ? camera.Transform.TweenBy(new(0, drift, 0), animation.DurationInSeconds).Ease(TweenCurveInterpolatorDefault.Arc)
            : null;
}

[Unused]
public class HandheldDriftCAMData : ICameraAnimationModuleData
{
    [Data] PresetValue[] _presetValues = [];

    /// <summary>Suggestions for authors.</summary>
    public PresetValue[] PresetValues => _presetValues;

    /// <summary>
    /// The module holds no state, so a new one for each call costs nothing in behaviour.
    /// </summary>
    public ICameraAnimationModule Instantiate() => new HandheldDriftCAM();

    public class PresetValue
    {
        public string presetName = "";
        public float presetValue;
    }
}

[Unused]
public class HandheldDriftCamDataAsset : CameraAnimationModuleDataAssetBase
{
    [Data] HandheldDriftCAMData _data = new();

    public override string InspectorHelpText =>
        "Adds Vertical Drift during Camera Animation between Angles to simulate Handheld or Steadicam motion.";
    public override ICameraAnimationModuleData Data => _data;
}
