/*
 * Keeps an authored list of facing names in an asset and offers the names as an array.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>The ways that characters can face.</summary>
[Unused]
public class ActorFacingConfig
{
    [Data] ActorFacingConfigEntry[] _entries = [];

    string[]? _names;

    /// <summary>
    /// The cached array serves as long as its length equals the number of entries; going from two
    /// entries to three rebuilds it at the next read.
    /// </summary>
    public string[] Names => _names?.Length == _entries.Length ? _names : _names = Array.ConvertAll(_entries, entry => entry.Name);
}

[Unused]
public class ActorFacingConfigEntry
{
    [Data] string _name = "";

    public string Name => _name;
}

[Unused]
public class ActorFacingConfigAsset : DataAsset
{
    [Data] ActorFacingConfig _config = new();

    public ActorFacingConfig Config => _config;
}
