/*
 * Holds the server's time in three forms, set apart from each other, and a program version.
 */
namespace QvNet.Models;

public class ServerTimeResponse
{
    public DateTime UtcDateTime { get; set; }
    public int EpochTime { get; set; }
    public long Ticks { get; set; }
}

/// <summary>
/// Shares its name with System.Version, so a file that imports both namespaces must qualify it.
/// </summary>
public class Version
{
    public string? Name { get; set; }
    public bool ForceUpdate { get; set; }
    public DateTime CreatedAt { get; set; }
}
