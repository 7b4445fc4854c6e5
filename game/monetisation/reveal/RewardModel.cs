using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>How far a parcel has been unpacked, and the press that is on its way.</summary>
public class RewardModel : DataAsset
{
    /// <summary>Pixels; a press that moves further is a swipe.</summary>
    public const float minSwipeDistance = 50;

    [NotData] public CurrencyAmount[] payoutResults = [];
    [NotData] public bool locked, initialCardRevealed;
    /// <summary>Cards that are still in the parcel.</summary>
    [NotData] public int rewardNumber;
    /// <summary>0, 0 is not set.</summary>
    [NotData] public Vector2 fingerDownPosition, fingerUpPosition;

    public float GetSwipeDistance() => Vector2.Distance(fingerDownPosition, fingerUpPosition);
    public bool GetFingerPositionsNotZero() => fingerDownPosition != default && fingerUpPosition != default;
    public bool SwipedEnoughDistance() => GetSwipeDistance() > minSwipeDistance;
}
