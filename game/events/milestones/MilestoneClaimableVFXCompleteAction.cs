namespace Nerith;

/// <summary>A pennant that was won has been celebrated. Those who wait for the winning itself don't hear it.</summary>
public class MilestoneClaimableVFXCompleteAction : MilestoneClaimableAction
{
    public MilestoneClaimableVFXCompleteAction() => _typesToDispatchAs = [typeof(MilestoneClaimableVFXCompleteAction)];
}
