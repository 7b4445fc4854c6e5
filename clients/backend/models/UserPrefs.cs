/*
 * Holds settings as pairs of key and text; ServerPref adds times, owner and a token, TeamDataPref
 * a category and a type.
 */
namespace QvNet.Models;

public class UserPref
{
    public string? Key { get; set; }
    public string? Value { get; set; }
}

public class UserPrefMetadata
{
    public int Version { get; set; }
    public DateTime LastSaveDate { get; set; }
    public string? LastSaveIdentifier { get; set; }
}

public class ServerPref
{
    public string? Key { get; set; }
    public string? Value { get; set; }
    public DateTime LastModifiedUTC { get; set; }
    public DateTime CreatedUTC { get; set; }
    public string? ConcurrencyToken { get; set; }
    public string? UserId { get; set; }
}

/// <summary>
/// ValueType tells how to read the text: "7" is a number under Int but plain text under String.
/// Unset, it is Int.
/// </summary>
public class TeamDataPref
{
    public string? UserId { get; set; }
    public string? Category { get; set; }
    public string? Key { get; set; }
    public string? Value { get; set; }
    public ValueTypes ValueType { get; set; }
}

public enum ValueTypes { Int, Float, String }
