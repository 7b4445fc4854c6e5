/*
 * Keeps an actor's data in an asset, with one concrete asset type for jointed figures and one for
 * pictures.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>The file of an actor. Its name is the actor's id.</summary>
public abstract class ActorDataAsset : DataAsset
{
    public abstract IActorData ActorData { get; }
}

public abstract class ActorDataAsset<T> : ActorDataAsset where T : IActorData, new()
{
    [Data] T _data = new();

    public override IActorData ActorData
    {
        get
        {
            // Written at each read, so the data follows a renamed asset and an id stored earlier
            // is overwritten.
            _data.ID = Name;
            return _data;
        }
    }
}

public class SkeletalActorAsset : ActorDataAsset<SkeletalActorData>;

public class SpriteActorAsset : ActorDataAsset<SpriteActorData>;
