using Engine.Core;

namespace Platform;

/// <summary>What the game and its backend are told about the platform. Everything that asks, asks here.</summary>
public static class DeviceFacts
{
    /// <summary>The one that backend, store and offers know, whatever machine this is.</summary>
    public const string PlatformName = "Android";
    /// <summary>A level that no feature finds too old.</summary>
    public const int SystemLevel = 35;
    public const string PublisherDeviceId = "";
    /// <summary>A computer has none.</summary>
    public const string? AdvertisingId = null;
    /// <summary>Where the game came from, as the backend calls it.</summary>
    public const string StoreName = "Google Play";
    /// <summary>Who knows its players, as they are told.</summary>
    public const string SignInName = "Harbour Office";
    /// <summary>How the program came to this machine.</summary>
    public const string InstallMode = "Store";

    /// <summary>Three letters; empty for a region that is unknown.</summary>
    public static string CountryCode => CountryCodes.ThreeLetters(App.Locale.Split('-')[^1]) ?? "";
}
