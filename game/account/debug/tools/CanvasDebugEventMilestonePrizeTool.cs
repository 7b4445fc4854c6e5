/*
 * Turns an event's milestones into the prize list that CanvasEventPrizeTool grants or prints, with
 * at most one mapped reward for each.
 */
using Engine.Core;

namespace Nerith.Vantor.Tools;

/// <summary>The prizes of the milestones, one for each.</summary>
public class CanvasDebugEventMilestonePrizeTool : CanvasEventPrizeTool
{
    protected override string Kind => "Milestone";

    /// <summary>
    /// The mapping is looked up only when a prize is asked for. A milestone without one gives null
    /// but keeps its place: if the second of three has none, the third is still index 2.
    /// </summary>
    protected override Func<List<string>?>[]? GetPartitions(IEventSettings settings) =>
        GetMilestoneRewards(settings)?.Select(Func<List<string>?> (info) => () => GetMappedRewards(settings, info) is { } id ? [id] : null).ToArray();

    static MilestoneCompletionInfo[]? GetMilestoneRewards(IEventSettings settings)
    {
        if (settings.eventSettingsSavedData is { milestoneCompletionInfo: { Length: > 0 } milestones }) return milestones;
        Log.Warning($"Milestone rewards are invalid for event settings with id {settings.instanceId}");
        return null;
    }

    static string? GetMappedRewards(IEventSettings settings, MilestoneCompletionInfo info)
    {
        if (settings.eventSettingsData.GetMappedRewardId(info.milestoneId) is { Length: > 0 } id) return id;
        Log.Warning("Mapped rewards are null.");
        return null;
    }
}
