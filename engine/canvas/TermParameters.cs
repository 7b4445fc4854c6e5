using Engine.Core;

namespace Engine.Controls;

/// <summary>Values for the names in braces of the localised text on the same object.</summary>
public sealed class TermParameters : Component
{
    [Data] readonly Dictionary<string, string> values = [];

    public string? this[string name]
    {
        get => values.GetValueOrDefault(name);
        set
        {
            if (this[name] == value) return;
            if (value is null) values.Remove(name);
            else values[name] = value;
            if (Object is { ActiveInScene: true }) Get<LocalisedText>()?.Localise();
        }
    }
}
