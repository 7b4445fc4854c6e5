/*
 * Pairs facing names with actor assets by their position in two lists and looks them up in both
 * directions. A name is found through a dictionary that is built at first use, an actor by
 * searching the array.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>Names the actors that show a character, one for each way it can face.</summary>
[Unused]
public class ActorFacingData
{
    [Data] ActorFacingConfigAsset? _facingConfig;
    /// <summary>In the order of the configuration's names.</summary>
    [Data] ActorDataAsset[] _facings = [];

    Dictionary<string, ActorDataAsset>? _facingToActorDataAsset;

    public ActorFacingConfig? Config => _facingConfig?.Config;
    public ActorDataAsset[] Facings => _facings;

    public Dictionary<string, ActorDataAsset> ActorDataMap
    {
        get
        {
            if (_facingToActorDataAsset is not null) return _facingToActorDataAsset;
            _facingToActorDataAsset = [];
            // Zip stops at the shorter list: with three names and two actors, the third name gets
            // no entry. If a name occurs twice, the later actor wins.
            foreach (var (name, actor) in (Config?.Names ?? []).Zip(_facings)) _facingToActorDataAsset[name] = actor;
            return _facingToActorDataAsset;
        }
    }

    /// <summary>
    /// An actor that is not listed has index -1, for which ElementAtOrDefault gives null.
    /// </summary>
    public string? FacingFor(ActorDataAsset actor) => Config?.Names.ElementAtOrDefault(Array.IndexOf(_facings, actor));
    public ActorDataAsset? GetActorDataAssetFor(string facing) => ActorDataMap.GetValueOrDefault(facing);
}

[Unused]
public class ActorFacingDataAsset : DataAsset
{
    [Data] ActorFacingData _data = new();

    public ActorFacingData Data => _data;
}
