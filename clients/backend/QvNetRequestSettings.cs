using System.Diagnostics.CodeAnalysis;
using Engine.Core;
using Platform;

namespace QvNet;

public static class QvNetRequestSettings
{
    /// <summary>Sent along with every request when there is one.</summary>
    public static string? ApiKey { get; set; }

    /// <summary>Carries the requests; the local backend unless somebody sets another.</summary>
    [AllowNull]
    public static HttpMessageHandler Handler { get => field ?? LocalBackend.Current; set; }

    [BeforeFirstScene(-10)]
    static void Reset()
    {
        ApiKey = null;
        Handler = null;
    }
}
