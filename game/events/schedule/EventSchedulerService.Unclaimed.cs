using System.Text.Json;
using Engine.Core;
using QvNet.Models;

namespace Nerith;

// Events that were entered and then dropped out of the backend's list: they are paid when they are listed again.
partial class EventSchedulerService
{
    public struct UnclaimedEventRewards
    {
        public int qvNetEventID;
        public string eventID;
        /// <summary>In ticks.</summary>
        public long claimExpiryDate;
    }

    const int UnclaimedRewardsExpiryDelayMonths = 6;

    static readonly System.Version firstWithJsonCache = new(1, 12, 1);
    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    Dictionary<int, UnclaimedEventRewards>? unclaimedEventRewardsCache;

    /// <summary>The cache is read at the first selection: by then the clock is set, and a save from the cloud has come.</summary>
    Dictionary<int, UnclaimedEventRewards> Unclaimed => unclaimedEventRewardsCache ??= LoadUnclaimedEventRewardsCache();

    /// <summary>Older versions kept the cache as a binary object.</summary>
    public void TryPatch() => PatchingManager.Patch(firstWithJsonCache, () =>
    {
        var stored = QvPlayerPrefs.GetString(Utils.Prefs.UnclaimedEventRewardCache);
        if (stored.StartsWith('{')) return;
        var old = Utils.Serialization.ByteArrayStringToObject<Dictionary<int, UnclaimedEventRewards>>(stored) ?? [];
        QvPlayerPrefs.SetString(Utils.Prefs.UnclaimedEventRewardCache, JsonSerializer.Serialize(old, withFields));
    });

    /// <summary>Does for nothing, on a worker, what takes longer than a frame may when it is done for the first time.</summary>
    public static void WarmUp()
    {
        FirstStartAfter(new() { Schedule = "0 9 1 1 *" }, DateTime.UnixEpoch);
        JsonSerializer.Deserialize<Dictionary<int, UnclaimedEventRewards>>("""{"0":{"qvNetEventID":0}}""", withFields);
        WebJson.Read<List<LeaderboardEntryIndividualGrouped>>("""[{"User":{}}]""");
    }

    Dictionary<int, UnclaimedEventRewards> LoadUnclaimedEventRewardsCache()
    {
        try
        {
            var text = QvPlayerPrefs.GetString(Utils.Prefs.UnclaimedEventRewardCache, "{}");
            var stored = JsonSerializer.Deserialize<Dictionary<int, UnclaimedEventRewards>>(text, withFields) ?? [];
            return stored.Where(entry => entry.Value.claimExpiryDate > TimeNow.Ticks).ToDictionary();
        }
        catch (JsonException)
        {
            NerithLog.LogError("Failed to deserialize the saved UnclaimedEventRewardCache.");
            return [];
        }
    }

    void SaveUnclaimedEventRewardsCache() =>
        QvPlayerPrefs.SetString(Utils.Prefs.UnclaimedEventRewardCache, JsonSerializer.Serialize(Unclaimed, withFields));

    void CacheUnclaimedEventRewards()
    {
        var id = QvPlayerPrefs.GetInt(Utils.Prefs.LastQvNetEventEnteredId);
        if (id == debugEventId) return;
        Unclaimed[id] = new()
        {
            qvNetEventID = id,
            eventID = QvPlayerPrefs.GetString(Utils.Prefs.LastEventEnteredId),
            claimExpiryDate = TimeNow.AddMonths(UnclaimedRewardsExpiryDelayMonths).Ticks,
        };
        SaveUnclaimedEventRewardsCache();
    }

    /// <summary>The listed event whose prizes expire first.</summary>
    SoloEvent? TryGetUnclaimedSoloEvent(List<SoloEvent> events) => Unclaimed.Values.OrderBy(entry => entry.claimExpiryDate)
        .Select(entry => events.Find(listed => listed.Id == entry.qvNetEventID && listed.Name == entry.eventID))
        .FirstOrDefault(listed => listed is not null);

    void RemoveUnclaimedRewardsCache(int id)
    {
        if (Unclaimed.Remove(id)) SaveUnclaimedEventRewardsCache();
    }
}
