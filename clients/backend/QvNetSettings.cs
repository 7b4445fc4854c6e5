using Engine.Core;
using Platform;

namespace QvNet;

/// <summary>The addresses of the backend, and the rules for calling it.</summary>
public class QvNetSettings : DataAsset
{
    public const string RESOURCE_LOCATION = "QvNet_Settings";

    static QvNetSettings? instance;

    public ServerDefinition server, staticFilesServer;
    public int sendAttempts = 1;
    public int requestTimeoutSeconds = 10;
    public LoggingMode qvNetLoggingMode = LoggingMode.ErrorsOnly;
    public CompressionMode compression = CompressionMode.CompressOnRelease;
    /// <summary>Seconds. A shorter pause goes on with the session before it.</summary>
    public int minTimeBetweenSessions = 5;
    public bool useLegacyDataStructure;
    public bool disableAutoAuthentication;

    /// <summary>Null, with a line in the log each time, where the content has none.</summary>
    public static QvNetSettings? Instance
    {
        get
        {
            if (instance != null) return instance;
            instance = Assets.Load<QvNetSettings>(RESOURCE_LOCATION);
            if (instance == null) QvNetLog.Error("[QvNetSettings] Failed to load settings asset from resources.", LoggingMode.ErrorsOnly);
            return instance;
        }
    }

    /// <summary>The settings, for work that can't be done without them.</summary>
    internal static QvNetSettings Required => Instance ?? throw new InvalidOperationException($"The backend can't be asked without {RESOURCE_LOCATION}.");

    public string? Server => server.Address;
    public string? StaticFilesServer => staticFilesServer.Address;
    public int SendAttempts => sendAttempts;
    public int RequestTimeoutSeconds => requestTimeoutSeconds;
    public LoggingMode QvNetLoggingMode => qvNetLoggingMode;
    public CompressionMode Compression => compression;
    public int MinTimeBetweenSessions => minTimeBetweenSessions;
    public bool UseLegacyDataStructure => useLegacyDataStructure;
    public bool DisableAutoAuthentication => disableAutoAuthentication;
    public string Platform => DeviceFacts.PlatformName;
    public static bool ShouldTargetStaging => App.IsDebug;

    /// <summary>The addresses of one server.</summary>
    public struct ServerDefinition
    {
        public string? production, staging;

        public readonly string? Address => ShouldTargetStaging ? staging : production;
    }

    public enum CompressionMode { None, CompressAll, CompressOnRelease }
}

public enum LoggingMode { ErrorsOnly, Silent, Verbose }
