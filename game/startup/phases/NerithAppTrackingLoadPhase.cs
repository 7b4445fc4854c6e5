using Vantor.Implementation;

namespace Nerith;

/// <summary>The place where a platform would ask for leave to track the player. This one asks nothing.</summary>
public class NerithAppTrackingLoadPhase : LoadPhase
{
    protected override void Run() { }
}
