using Engine.Core;

namespace StorySequence;

public interface IPreference<T>
{
    string Key { get; }
    T Value { get; set; }
    T Default { get; }
}

public abstract class PreferenceBase<T> : IPreference<T>
{
    public abstract string Key { get; }
    public abstract T Value { get; set; }
    public abstract T Default { get; }
}

/// <summary>False until it is set, whatever its default.</summary>
public class PlayerPreferenceBool(string key, bool byDefault = false) : PreferenceBase<bool>
{
    readonly string _key = key;
    readonly bool _default = byDefault;

    public override string Key => _key;
    public override bool Value { get => Preferences.GetInt(_key) == 1; set => Preferences.SetInt(_key, value ? 1 : 0); }
    public override bool Default => _default;
}

public static class PlayerPreferencesManager
{
    /// <summary>The library's panel then shows the script's name and the frame's number.</summary>
    public static PlayerPreferenceBool IsSequenceLabelEnabled { get; } = new(StorySequencePanel.DEBUG_LABEL_PREFS);
}
