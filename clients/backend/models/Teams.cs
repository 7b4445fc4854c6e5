/*
 * Describes teams, their members, requests for donations and chat messages. A TeamMember names its
 * team by id only, so the team has to be looked up.
 */
namespace QvNet.Models;

[Unused]
public class Team
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public bool Open { get; set; }
    public int MinLevel { get; set; }
    public int MaxMembers { get; set; }
    public int? MemberCount { get; set; }
    public string? Badge { get; set; }
    public string? LocaleCode { get; set; }
    public bool Dead { get; set; }
    public DateTime Created { get; set; }
}

/// <summary>
/// The values run from Pending, 0, to Rejected, 7. One inserted in the middle would change the
/// meaning of numbers already stored or sent.
/// </summary>
[Unused]
public enum MembershipStatus { Pending, Inviting, Leader, CoLeader, Member, Kicked, Banned, Rejected }

/// <summary>
/// StatusEnum and StatusString are set apart, so a change of status must go into both.
/// </summary>
[Unused]
public class TeamMember
{
    public MembershipStatus StatusEnum { get; set; }
    public string? StatusString { get; set; }
    public DateTime? Joined { get; set; }
    public User? User { get; set; }
    public int TeamId { get; set; }
    public string? UserId { get; set; }
    public DateTime LastModified { get; set; }
    public int KickCount { get; set; }
}

[Unused]
public class DonationRequest
{
    public DateTime? Expires { get; set; }
    public int RequestCount { get; set; }
    public string? RequestData { get; set; }
    public int Id { get; set; }
    public string? UserId { get; set; }
    public int DonatedCount { get; set; }
}

[Unused]
public class SignalRTeamChatMessage
{
    public int TeamId { get; set; }
    public string? Username { get; set; }
    public string? Content { get; set; }
    public long Timestamp { get; set; }
}
