using Engine.Core;

namespace Platform;

/// <summary>Stands in for links that open the game. The computer knows of none: only tests and the debug panel follow one.</summary>
public sealed class DeepLinks
{
    public static DeepLinks Current { get; private set; } = new();

    /// <summary>The last one that was followed, or empty.</summary>
    public string Address { get; private set; } = "";

    public event Action<string>? Activated;

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    public void Follow(string address) => Activated.Raise(Address = address);
}
