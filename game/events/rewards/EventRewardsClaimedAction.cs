namespace Nerith;

/// <summary>An event is done with, also one that the player never entered.</summary>
public class EventRewardsClaimedAction : BaseAction
{
    public bool HasRewards { get; private set; }

    public void Initialize(bool hasRewards) => HasRewards = hasRewards;
    public override void ResetAction() => HasRewards = false;
}
