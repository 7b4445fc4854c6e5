using Engine.Core;

namespace Nerith;

/// <summary>Tells the tutorial's hand that this control is one of its targets, for as long as it is in sight.</summary>
public class FTUTargetMarker : Component
{
    public FTUHand.HandTarget target;

    /// <summary>Finds a target's marker: of several, the last in the scene, which lies in front.</summary>
    public static Transform? Find(FTUHand.HandTarget target) =>
        Array.FindLast(Scenes.FindAll<FTUTargetMarker>(), marker => marker.target == target)?.Transform;
}
