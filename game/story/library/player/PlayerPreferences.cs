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
    public override string Key => key;
    public override bool Value { get => Preferences.GetInt(key) == 1; set => Preferences.SetInt(key, value ? 1 : 0); }
    public override bool Default => byDefault;
}

public static class PlayerPreferencesManager
{
    /// <summary>The library's panel then shows the script's name and the frame's number.</summary>
    public static PlayerPreferenceBool IsSequenceLabelEnabled { get; } = new(StorySequencePanel.DEBUG_LABEL_PREFS);
}
