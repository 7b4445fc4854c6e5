using Engine.Core;

namespace Nerith;

/// <summary>Where the interface database of each event theme is found.</summary>
public class EventUIDatabasesAsset : DataAsset
{
    public StringToDataAssetSerializedDictionary eventDatabaseAssetReferenceDictionary = [];
}
