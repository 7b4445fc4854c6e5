/*
 * Describes leaderboards, the scores sent to them and read from them, and solo events. A score
 * travels as a long and also as a double with an int exponent; nothing here converts one form into
 * the other. A SoloEvent lists its boards, while a SoloLeaderboard names its event by id only.
 */
namespace QvNet.Models;

/// <summary>
/// A null threshold says that none was given, which a 0 could not.
/// </summary>
public class LeaderboardBase
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public int BucketSize { get; set; }
    public long? ScoreMaxThreshold { get; set; }
    public double? ScoreBaseMaxThreshold { get; set; }
    public int? ScoreExponentMaxThreshold { get; set; }
}

public class Leaderboard : LeaderboardBase;

public class SoloLeaderboard : Leaderboard
{
    public int? SoloEventId { get; set; }
}

/// <summary>
/// ScoreBase and ScoreExponent may be null here but not in LeaderboardEntry, so copying them over
/// needs a value for null.
/// </summary>
public class LeaderboardEntryRequest
{
    public long Score { get; set; }
    public double? ScoreBase { get; set; }
    public int? ScoreExponent { get; set; }
    public string? Data { get; set; }
}

[Unused]
public class LeaderboardEntryServerRequest : LeaderboardEntryRequest
{
    public string? UserId { get; set; }
}

public class LeaderboardEntry
{
    public long Score { get; set; }
    public double ScoreBase { get; set; }
    public int ScoreExponent { get; set; }
    public string? Data { get; set; }
}

public class LeaderboardEntryIndividual : LeaderboardEntry
{
    public User? User { get; set; }
}

/// <summary>
/// Adds nothing to its base; the type alone tells it from LeaderboardEntryIndividualTop.
/// </summary>
public class LeaderboardEntryIndividualGrouped : LeaderboardEntryIndividual;

public class LeaderboardEntryIndividualTop : LeaderboardEntryIndividual;

public class LeaderboardBucket
{
    public string? BucketName { get; set; }
    public int BucketNumber { get; set; }
}

public class SoloEventBase
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? Schedule { get; set; }
    public DateTime? StartDate { get; set; }
    public int Duration { get; set; }
    public bool UseLocalTime { get; set; }
    public string? Json { get; set; }
}

public class SoloEvent : SoloEventBase
{
    public DateTime? PausedUntil { get; set; }
    public List<SoloLeaderboard>? Leaderboards { get; set; }
}

[Unused]
public class Replay
{
    public string? Name { get; set; }
    public string? Version { get; set; }
    public string? Json { get; set; }
    public string? UserId { get; set; }
    public DateTime Updated { get; set; }
}
