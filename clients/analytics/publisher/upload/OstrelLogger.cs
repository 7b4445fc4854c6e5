using System.Collections;
using System.Text.Json;
using Corvelle.Core;
using Engine.Core;
using Record = System.Collections.Generic.Dictionary<string, object?>;
using Task = Corvelle.Core.Task;

namespace Corvelle.Services.Ostrel;

/// <summary>Keeps events on the disk until the publisher has taken them, and uploads them a hundred at a time.</summary>
public class OstrelLogger : Logger
{
    const string Production = "https://events.publisher.invalid/api/events/", Staging = "https://staging.publisher.invalid/api/events/";
    /// <summary>Seconds before an upload; each failure doubles them.</summary>
    const int FirstWait = 5;
    /// <summary>Real seconds between two saves: busy rooms report several times a second.</summary>
    const double SaveInterval = 1;

    readonly OstrelConfig config = Ostrel.Instance.config!;
    readonly List<Record> _cachedEvents = [], _pendingEvents = [];
    readonly EventCacheFile? file;
    readonly Task? sending;
    int _retryExponent;
    bool _pendingSave;

    public OstrelLogger()
    {
        if (config.appId == "" || config.appSecret == "" || config.clientVersion == "" || config.platform == "") return;
        file = new(config.cachedEventsFilePath);
        sending = new(SendRoutine());
        _ = new Task(SaveRoutine());
        ConnectionTester.StartConnectionPolling();
    }

    /// <summary>A logger that stops leaves all it has in the file at once, also what is on its way: the next logger is about to read it.</summary>
    public override bool IsLogging
    {
        set
        {
            base.IsLogging = value;
            if (value) return;
            sending?.Stop();
            Save();
        }
    }

    string _ostrelUrl => config.isDevGame ? Staging : Production;

    public override void LogEvent(OstrelEvent ostrelEvent)
    {
        _cachedEvents.Add(Stamp(EventCacheFile.Plain(ostrelEvent.GetEventData())));
        _pendingSave = true;
        // A session may end in the program's last frame, so this event can't wait for the routine.
        if (ostrelEvent is SessionEndEvent) Save();
    }

    public void SaveCachedEventsToDisk() => _pendingSave = true;

    Record Stamp(Record record)
    {
        var (seconds, milliseconds) = Math.DivRem(TimeUtils.GetUnixTimeStampInMilliseconds(), 1000);
        record["appId"] = config.appId;
        record["platform"] = config.platform;
        record["appVersion"] = config.clientVersion;
        record["timestamp"] = $"{seconds}";
        record["milliseconds"] = $"{milliseconds:000}";
        return record;
    }

    IEnumerator SaveRoutine()
    {
        try
        {
            for (var next = 0d; IsLogging;)
            {
                yield return Wait.EndOfFrame;
                if (file!.TakeLoaded() is { } loaded) _cachedEvents.InsertRange(0, loaded);
                if (!IsLogging || !_pendingSave || Clock.RealNow < next || EventCacheFile.IsBusy) continue;
                next = Clock.RealNow + SaveInterval;
                Save();
            }
        }
        finally
        {
            // Only the program's end stops the routine of a logger that still logs.
            if (IsLogging)
            {
                Save();
                EventCacheFile.WaitForWrites();
            }
        }
    }

    void Save()
    {
        if (!_pendingSave) return;
        _pendingSave = false;
        file?.Save([.. _pendingEvents, .. _cachedEvents.TakeLast(config.maxSavedCachedEvents + OstrelConfig.MAX_EVENTS_PER_BATCH)]);
    }

    IEnumerator SendRoutine()
    {
        while (true)
        {
            while (_cachedEvents.Count == 0) yield return null;
            yield return Wait.Seconds(FirstWait << _retryExponent);
            if (!ConnectionTester.isConnected || deferSendingEvents) continue;
            TakeGroup();
            var batch = Stamp(new() { ["events"] = _pendingEvents.ConvertAll(QueryWriter.Flatten) });
            yield return new OstrelRequest(_ostrelUrl + "logBatchEvent/", batch) { onResponseCallback = OnResponse }.Send();
        }
    }

    void TakeGroup()
    {
        foreach (var cached in _cachedEvents.Take(OstrelConfig.MAX_EVENTS_PER_BATCH))
        {
            // A worker may be writing the cached record, so the signature goes on a copy.
            var record = new Record(cached);
            BeforeSendEventData(record);
            if (record.GetValueOrDefault(HMACAuthenticator.Signature) is null) HMACAuthenticator.SignData(record, config.appSecret);
            _pendingEvents.Add(record);
        }
        _cachedEvents.RemoveRange(0, Math.Max(_pendingEvents.Count, _cachedEvents.Count - config.maxSavedCachedEvents));
    }

    void OnResponse(string responseText, WebRequestStatus status, Record batch, string? error)
    {
        // A refused batch would be refused again.
        if (IsRefusal(responseText) || status == WebRequestStatus.Success && string.IsNullOrEmpty(error))
            _retryExponent = 0;
        else
        {
            _retryExponent = Math.Min(_retryExponent + 1, config.maxRetryTimeExponent);
            _cachedEvents.InsertRange(0, _pendingEvents);
        }
        _pendingEvents.Clear();
        _pendingSave = true;
    }

    static bool IsRefusal(string responseText)
    {
        try
        {
            var reply = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(responseText) ?? [];
            return reply.TryGetValue("authentication", out var authentication) && reply.TryGetValue("success", out var success)
                && (IsFalse(authentication) || IsFalse(success));
        }
        catch (JsonException)
        {
            return false;
        }

        static bool IsFalse(JsonElement value) => bool.TryParse(value.ToString(), out var flag) && !flag;
    }
}
