using Engine.Core;

namespace QvNet;

public static class QvNetRequestSettings
{
    /// <summary>Sent along with every request when there is one.</summary>
    public static string? ApiKey { get; set; }

    /// <summary>Carries the requests. Without one there is no network.</summary>
    public static HttpMessageHandler? Handler { get; set; }

    [BeforeFirstScene(-10)]
    static void Reset() => (ApiKey, Handler) = (null, null);
}
