namespace Vantor.Implementation;

/// <summary>The player has done for the first time what the tutorial's hand pointed at.</summary>
public class FtuGoalCompleteAction : BaseAction
{
    FTUHand.HandTarget _handTarget;

    /// <summary>Every dispatcher sets it; a reset leaves it.</summary>
    public virtual FTUHand.HandTarget handTarget => _handTarget;

    public virtual void Initialise(FTUHand.HandTarget handTarget) => _handTarget = handTarget;
}
