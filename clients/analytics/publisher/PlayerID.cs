using System.Security.Cryptography;
using System.Text;
using Platform;

namespace Corvelle.Services.PlayerID;

/// <summary>The publisher's name for this device. All computers share one, so it never tells players apart.</summary>
public static class PlayerID
{
    const string Salt = "#qwzmtp";

    static string? _playerIDCache, _advertisingIDCache;

    public static string GetPlayerID()
    {
        if (_playerIDCache is not null) return _playerIDCache;
#pragma warning disable CA5351 // The publisher's form of an id, which guards nothing.
        using var hasher = MD5.Create();
#pragma warning restore CA5351
        return _playerIDCache = GetMd5Hash(hasher, DeviceFacts.PublisherDeviceId);
    }

    public static string GetMd5Hash(MD5 hasher, string text) => Convert.ToHexStringLower(hasher.ComputeHash(Encoding.UTF8.GetBytes(text + Salt)));

    /// <param name="onAnswer">Told whether the platform has such an id.</param>
    public static void CacheAdvertisingID(Action<bool>? onAnswer = null)
    {
        _advertisingIDCache ??= DeviceFacts.AdvertisingId;
        onAnswer?.Invoke(_advertisingIDCache is not null);
    }

    public static string? GetAdvertisingID() => _advertisingIDCache;
}
