/*
 * Carries a camera module's strings and numbers in two separate arrays.
 */
namespace StorySequence;

/// <summary>The arguments that a frame gives its camera module.</summary>
public interface ICameraAnimationArgsData
{
    float[] AnimationFloatArgs { get; }
    string[] AnimationStringArgs { get; }
}

/// <summary>
/// Keeps the very arrays it is given, so a later change to their elements shows here too.
/// </summary>
public class CameraAnimationArgsData(string[] strings, float[] floats) : ICameraAnimationArgsData
{
    string[] _animationStringArgs = strings;
    float[] _animationFloatArgs = floats;

    public float[] AnimationFloatArgs { get => _animationFloatArgs; set => _animationFloatArgs = value; }
    public string[] AnimationStringArgs { get => _animationStringArgs; set => _animationStringArgs = value; }
}
