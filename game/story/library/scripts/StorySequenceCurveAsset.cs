using Engine.Core;

namespace StorySequence;

/// <summary>A curve that several moves share.</summary>
public class StorySequenceCurveAsset : DataAsset
{
    [Data] Curve? _curve;

    public Curve? Curve => _curve;
}
