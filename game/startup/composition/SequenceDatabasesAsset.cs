using Engine.Core;

namespace Nerith;

/// <summary>Lists the stories: those of the main game by stage, those of live events by theme.</summary>
public class SequenceDatabasesAsset : DataAsset
{
    [Data] StringToDataAssetSerializedDictionary sequenceDatabaseAssetReferenceDictionary = [], eventSequenceDatabaseReferenceDictionary = [];

    public StringToDataAssetSerializedDictionary SequenceDatabaseAssetReferenceDictionary => sequenceDatabaseAssetReferenceDictionary;
    public StringToDataAssetSerializedDictionary EventSequenceDatabaseReferenceDictionary => eventSequenceDatabaseReferenceDictionary;
}
