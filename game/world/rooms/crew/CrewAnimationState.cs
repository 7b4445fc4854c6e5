namespace Nerith;

public enum CrewAnimationState { Idle, Collecting }

/// <summary>The clip of a figure that shows one state.</summary>
public struct CrewStateAnimation(CrewAnimationState state, string animationName)
{
    public CrewAnimationState state = state;
    public string animationName = animationName;

    public readonly string name => state.ToString();
}
