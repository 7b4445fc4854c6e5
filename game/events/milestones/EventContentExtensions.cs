namespace Nerith;

public static class EventContentExtensions
{
    /// <summary>What the pennants that are won have asked for together: each is counted from the one before.</summary>
    public static double GetSumPreviousMilestoneTotals(this IEventContent content) =>
        content.milestones.TakeWhile(milestone => milestone.canClaim).Sum(milestone => milestone.milestoneData.targetAmount);
}
