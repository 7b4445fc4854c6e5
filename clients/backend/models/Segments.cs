/*
 * Describes groups of users and what is aimed at them, next to versioned configurations. ABTest
 * and TargetedOffer each list segments, and a segment lists the filters that define it; no filter
 * is evaluated here.
 */
namespace QvNet.Models;

public class ABTest
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? Json { get; set; }
    public DateTime StartDate { get; set; }
    public DateTime EndDate { get; set; }
    public int Groups { get; set; }
    public int NextGroup { get; set; }
    public List<UserSegment>? UserSegments { get; set; }
}

public class UserSegment
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public List<UserSegmentFilter>? Filters { get; set; }
    public string? PrettyFilterString { get; set; }
}

/// <summary>
/// FilterValue is text whatever the operator. As text "10" sorts before "9", so GreaterThan and
/// LessThan need it parsed where numbers are meant.
/// </summary>
public class UserSegmentFilter
{
    public string? UserPrefKey { get; set; }
    public string? FilterValue { get; set; }
    public FilterOperator FilterOperator { get; set; }
    public bool AsOr { get; set; }
}

/// <summary>
/// Equals is 0 and so the operator of a filter that sets none.
/// </summary>
public enum FilterOperator { Equals, NotEquals, GreaterThan, LessThan, Exists, Contains, NotContains }

public class Configuration
{
    public int ConfigVersion { get; set; }
    public string? Config { get; set; }
    public int PackedAppVersion { get; set; }
    public string? AppVersion { get; set; }
    public string? ConfigKey { get; set; }
}

public class TargetedOffer
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? Data { get; set; }
    public List<UserSegment>? UserSegments { get; set; }
}
