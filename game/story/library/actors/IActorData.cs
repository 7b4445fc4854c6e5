namespace StorySequence;

public static class ActorConstants
{
    public const string NO_ANIMATION = "NONE", IDLE_ANIMATION = "default";
}

/// <summary>An actor as it is authored.</summary>
public interface IActorData
{
    string ID { get; set; }
    string DefaultAnimation { get; }
    string DefaultSkinName { get; set; }
    bool HasAnimation(string animationName);
    /// <summary>Begins with <see cref="ActorConstants.NO_ANIMATION"/>.</summary>
    string[] GetAllAnimationNames();
    List<string> GetAllSkinNames();
    /// <summary>Null without a template.</summary>
    IActor? Instantiate();
}
