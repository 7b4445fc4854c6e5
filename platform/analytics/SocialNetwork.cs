using Engine.Core;

namespace Platform;

/// <summary>Stands in for a social network's library. It only records.</summary>
public sealed partial class SocialNetwork
{
    public static SocialNetwork Current { get; private set; } = new();

    public bool IsInitialised { get; private set; }
    public NewestReports<string> AppEvents { get; } = new();

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    public void Initialise() => IsInitialised = true;

    /// <summary>Dropped before it is initialised.</summary>
    public void LogAppEvent(string name)
    {
        if (IsInitialised) AppEvents.Add(name);
    }
}
