using Engine.Core;

namespace Platform;

/// <summary>The facts about the platform that the game and its backend are told. Everything that asks, asks here.</summary>
public static class DeviceFacts
{
    /// <summary>The platform that backend, store and offers know, whatever machine this is.</summary>
    public const string PlatformName = "Android";
    /// <summary>A level that no feature finds too old.</summary>
    public const int SystemLevel = 35;
    public const string PublisherDeviceId = "";
    /// <summary>Null, as a computer has none.</summary>
    public const string? AdvertisingId = null;
    /// <summary>The backend's name for the store that the game came from.</summary>
    public const string StoreName = "Google Play";
    /// <summary>The name of the sign-in service, as players are told it.</summary>
    public const string SignInName = "Harbour Office";
    /// <summary>How the program came to this machine.</summary>
    public const string InstallMode = "Store";

    /// <summary>Three letters; empty for a region that is unknown.</summary>
    public static string CountryCode => CountryCodes.ThreeLetters(App.Locale.Split('-')[^1]) ?? "";
}
