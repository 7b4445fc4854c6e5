using Engine.Core;

namespace Engine.Controls;

/// <summary>Values for the names in braces of the localised text on the same object.</summary>
public sealed class TermParameters : Component
{
    [Data] Dictionary<string, string> values = [];

    public string? this[string name]
    {
        get => values.GetValueOrDefault(name);
        set
        {
            if (this[name] == value) return;
            if (value is null) values.Remove(name);
            else values[name] = value;
            Object?.Get<LocalisedText>()?.Renew();
        }
    }
}
