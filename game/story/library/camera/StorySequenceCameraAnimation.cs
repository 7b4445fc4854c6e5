/*
 * Holds the stored settings of a camera move and serves them through the interface. Curves and
 * module are kept as assets and unwrapped on reading, so an unset asset gives null and not an
 * error.
 */
using Engine.Core;

namespace StorySequence;

public class StorySequenceCameraAnimation : IStorySequenceCameraAnimationData
{
    [Data] CameraAngleData? _targetCameraAngleData;
    [Data] StorySequenceCurveAsset? _panCurve, _zoomCurve, _rotCurve;
    [Data] float _durationInSeconds;
    [Data] CameraAnimationModuleDataAssetBase? _cameraAnimationModule;
    [Data] float[] _moduleFloatArgs = [];
    [Data] string[] _moduleStringArgs = [];

    /// <summary>
    /// A target whose name is null or empty counts as none here, though TargetCameraAngleData still
    /// returns it.
    /// </summary>
    public bool HasTarget => !string.IsNullOrEmpty(_targetCameraAngleData?.CameraAngleName);
    /// <summary>
    /// Takes only a CameraAngleData; another implementation of the interface is stored as null,
    /// which also makes HasTarget false.
    /// </summary>
    public ICameraAngleData? TargetCameraAngleData { get => _targetCameraAngleData; set => _targetCameraAngleData = value as CameraAngleData; }
    public Curve? PanCurve => _panCurve?.Curve;
    public Curve? ZoomCurve => _zoomCurve?.Curve;
    public Curve? RotCurve => _rotCurve?.Curve;
    public StorySequenceCurveAsset? PanCurveAsset { get => _panCurve; set => _panCurve = value; }
    public StorySequenceCurveAsset? ZoomCurveAsset { get => _zoomCurve; set => _zoomCurve = value; }
    public StorySequenceCurveAsset? RotCurveAsset { get => _rotCurve; set => _rotCurve = value; }
    public float DurationInSeconds { get => _durationInSeconds; set => _durationInSeconds = value; }
    public CameraAnimationModuleDataAssetBase? CameraAnimationModule { get => _cameraAnimationModule; set => _cameraAnimationModule = value; }
    public ICameraAnimationModuleData? CameraAnimationModuleData => _cameraAnimationModule?.Data;

    public ICameraAnimationArgsData CameraAnimationArgsData
    {
        // Each read makes a new wrapper, so replacing an array on it doesn't reach these fields;
        // assign the whole object back instead.
        get => new CameraAnimationArgsData(_moduleStringArgs, _moduleFloatArgs);
        set
        {
            _moduleStringArgs = value.AnimationStringArgs;
            _moduleFloatArgs = value.AnimationFloatArgs;
        }
    }
}
