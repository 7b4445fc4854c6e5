namespace Nerith;

public static class EventContentExtensions
{
    /// <summary>The sum that the pennants won so far have asked for: each is counted from the one before.</summary>
    public static double GetSumPreviousMilestoneTotals(this IEventContent content) =>
        content.milestones.TakeWhile(milestone => milestone.canClaim).Sum(milestone => milestone.milestoneData.targetAmount);
}
