// Early form.
using Engine.Core;

namespace Bellhaven;

public class QvAdManager : Component
{
    public static Action? OnAdStart, OnAdClose, OnAdComplete;

    public static bool RewardedAdAvailable => false;
    public static string DefaultRewardedVideo => "DefaultRewardedVideo";

    public static void ShowRewardedAd(string placement, string source, Action? onSuccess, Action<string>? onFailure, Action? onAborted, Action? onClosed) =>
        onAborted?.Invoke();
}
