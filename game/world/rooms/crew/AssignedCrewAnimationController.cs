namespace Nerith;

/// <summary>Animates characters in a room, who also work.</summary>
public class AssignedCrewAnimationController : CrewAnimationController
{
    protected override void CollectCrewAnimationStrings() =>
        crewStateAnimations = [.. Entry(CrewAnimationState.Idle, staticPose), .. Entry(CrewAnimationState.Collecting, actionName)];
}
