namespace Nerith;

/// <summary>A step of a change of clothes in the fitting room.</summary>
public interface ICostumeTeleportTransitionState
{
    void EnterState();
    void ExitState();
}
