/*
 * Carries an effect module's text and number arguments. The interface only reads them, while the
 * class keeps the very arrays it is given, so later changes to their elements show here too.
 */
namespace StorySequence;

/// <summary>The arguments that a blocking gives its effect module.</summary>
public interface IActorEffectsArgsData
{
    float[] AnimationFloatArgs { get; }
    string[] AnimationStringArgs { get; }
}

public class ActorEffectsArgsData(string[] strings, float[] floats) : IActorEffectsArgsData
{
    string[] _animationStringArgs = strings;
    float[] _animationFloatArgs = floats;

    public float[] AnimationFloatArgs { get => _animationFloatArgs; set => _animationFloatArgs = value; }
    public string[] AnimationStringArgs { get => _animationStringArgs; set => _animationStringArgs = value; }
}
