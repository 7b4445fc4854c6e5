using Engine.Core;

namespace Nerith.Vantor.Tools;

/// <summary>The prizes of the noticeboard: one for each band of ranks, the best first.</summary>
public class CanvasDebugEventLeaderboardPrizeTool : CanvasEventPrizeTool
{
    protected override string Kind => "Leaderboard";

    protected override Func<List<string>?>[]? GetPartitions(IEventSettings settings)
    {
        if (settings.GetLeaderboardRewards() is { Length: > 0 } bands) return Array.ConvertAll(bands, Func<List<string>?> (band) => () => band.rewardIds);
        Log.Warning($"Leaderboard rewards are invalid for event settings with id {settings.instanceId}");
        return null;
    }
}
