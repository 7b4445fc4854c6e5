// Early form.
using Vantor.Implementation;

namespace Nerith.Vantor.Implementation;

/// <summary>
/// Adds a type of its own to GrantRewardStateAction, without further members.
/// </summary>
public abstract class ClaimEventLeaderboardRewardsStateAction : GrantRewardStateAction;
