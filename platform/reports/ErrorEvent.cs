namespace Platform;

/// <summary>An error of the log, and what is known of the moment when it came.</summary>
public sealed class ErrorEvent(string message)
{
    public string Message => message;
    /// <summary>By section and key, with a dot between them.</summary>
    public SortedDictionary<string, string> Metadata { get; } = [];
    public List<string> FeatureFlags { get; } = [];

    public void AddMetadata(string section, string key, string? value) => Metadata[$"{section}.{key}"] = value ?? "";
}
