using Engine.Core;

namespace Nerith;

/// <summary>Names the interface database of each event theme.</summary>
public class EventUIDatabasesAsset : DataAsset
{
    public StringToDataAssetSerializedDictionary eventDatabaseAssetReferenceDictionary = [];
}
