using System.Text.Json;
using Engine.Core;
using Cycles = System.Collections.Generic.Dictionary<string, Nerith.UpgradeableStorePurchasePanel.UpgradeableStoreCycleData?>;

namespace Nerith;

// The cards of each stage and outing are kept in a preference; the start of their cycle is in the content's own record.
partial class UpgradeableStorePurchasePanel
{
    public class UpgradeableStoreCycleData
    {
        public string UniqueStageId = "";
        public ItemData[]? ActiveCurrencies;

        public class ItemData
        {
            public string currencyId = "";
            public int purchaseCount;
        }
    }

    /// <summary>By unique stage id. Null while the section is not filled; it is read anew each time, as a save from the cloud may replace it.</summary>
    Cycles? contentCycleData;
    UpgradeableStoreCycleData? activeCycle;
    bool forceStoreRefresh;

    /// <summary>Older versions kept a binary object here. Where it can't be read, a new cycle begins.</summary>
    public void TryPatch() => PatchingManager.Patch(new(1, 12, 2), () =>
    {
        if (ReadCycleData() is not null) return;
        var old = Utils.Serialization.ByteArrayStringToObject<Cycles>(QvPlayerPrefs.GetString(Utils.Prefs.StoreCyclingDataKey));
        forceStoreRefresh = old is null;
        SaveCycleData(old ?? []);
    });

    static Cycles LoadCycleData()
    {
        if (ReadCycleData() is { } cycles) return cycles;
        NerithLog.LogError("Failed to deserialize the saved store chips Active Cycle.");
        return [];
    }

    /// <returns>Null when the text can't be read.</returns>
    static Cycles? ReadCycleData()
    {
        try
        {
            return WebJson.Read<Cycles>(QvPlayerPrefs.GetString(Utils.Prefs.StoreCyclingDataKey, "{}"));
        }
        catch (JsonException)
        {
            return null;
        }
    }

    void SaveActiveCycleData()
    {
        foreach (var id in contentCycleData!.Keys.Where(IsOver).ToArray()) contentCycleData.Remove(id);
        contentCycleData[activeCycle!.UniqueStageId] = activeCycle;
        SaveCycleData(contentCycleData);
    }

    /// <summary>Whether these are the cards of an outing that is over. After some months only the main game can tell, as it knows its own stages.</summary>
    bool IsOver(string uniqueStageId)
    {
        var outings = _entityResolver.ResolveAll<IEventSettings>();
        return Array.Find(outings, run => run.eventSettingsData.uniqueEventContentId == uniqueStageId) is { } outing
            ? outing.eventSettingsSavedData.isComplete
            : outings.Length > 0 && _content is not IEventContent && !_content!.contentData.stageIds.Contains(uniqueStageId);
    }

    static void SaveCycleData(Cycles cycles) => QvPlayerPrefs.SetString(Utils.Prefs.StoreCyclingDataKey, WebJson.Write(cycles));
}
