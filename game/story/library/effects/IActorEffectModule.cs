using Engine.Core;

namespace StorySequence;

/// <summary>Does something more to an actor for the length of one frame. The game's player runs none.</summary>
public interface IActorEffectModule
{
    void Activate(IActor actor, IStorySequenceBlockingData blockingData);
    void Deactivate();
    void InternalUpdate(float deltaSeconds);
}

public interface IActorEffectModuleData
{
    IActorEffectModule? Instantiate();
}

public abstract class BaseActorEffectModuleDataAsset : DataAsset
{
    public abstract string InspectorHelpText { get; }
    public abstract IActorEffectModuleData Data { get; }
}
