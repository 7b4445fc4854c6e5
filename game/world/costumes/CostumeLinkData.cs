using Engine.Core;

namespace Nerith;

/// <summary>Tells which skin of a character's figure shows which costume.</summary>
public class CostumeLinkData : DataAsset
{
    [Data] string defaultSkin = "";
    [Data] Dictionary<string, string> costumeLinks = [];

    /// <summary>The character's own look, and that of a costume without a link.</summary>
    public string DefaultSkin => defaultSkin;

    public IReadOnlyDictionary<string, string> GetCostumeLinks() => costumeLinks;
}
