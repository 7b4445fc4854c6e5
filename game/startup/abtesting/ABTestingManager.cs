/*
 * Loads the list of tests from the backend and keeps the player's groups in QvPlayerPrefs as JSON.
 * Initialise first brings old storage up to date, then reads the groups, and asks for the tests as
 * soon as the backend is ready. Failed requests are repeated through retryCounter, and after that
 * a popup starts a new round when it closes. ConfirmParticipant leads to AddGroupParticipant,
 * which stores the group before it raises the event.
 */
using System.Text.Json;
using Engine.Core;
using QvNet;
using QvNet.Models;

namespace Nerith.ABTesting;

/// <summary>Knows the backend's tests, and in which group of each this player is. A player who is in a group stays there.</summary>
public class ABTestingManager : PersistentSingleton<ABTestingManager>
{
    /// <summary>
    /// Players' groups are stored under this name, so a changed value would no longer find them.
    /// </summary>
    public const string ABTestingParticipantDictionaryKey = "ABTestingParticipantDictionary";

    const int Retries = 3;
    const float RetryDelay = 0.5f;

    /// <summary>
    /// Counts the repeats, not the first request: the fourth failure in a row is the one that
    /// reaches OnABTestLoadFailed.
    /// </summary>
    readonly DelayedRetryCounter retryCounter = new(Retries, RetryDelay);

    public event Action? OnABTestingManagerInitialised;
    /// <summary>Name of the test, and the group that the player was put in.</summary>
    public event Action<string, string>? OnABTestParticipantConfirmed;

    /// <summary>The group by the name of its test.</summary>
    public Dictionary<string, string> ABTestingParticipantDictionary { get; private set; } = [];
    /// <summary>Null until they are loaded.</summary>
    public List<ABTest>? AbTests { get; private set; }
    public bool Initialised { get; private set; }

    protected override void Initialise()
    {
        // Must come before the groups are read, since the old binary text is no JSON and would end
        // in the catch there.
        TryPatch();
        Initialised = false;
        base.Initialise();
        InitialiseParticipantDictionary();
        QvPlayerPrefs.AddKeyChangeListener(OnKeysChanged);
        if (NerithQvNetManager.QvNetInitialised) RetrieveABTestsFromQvNet();
        else NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
    }

    protected override void Deinitialise()
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        QvPlayerPrefs.RemoveKeyChangeListener(OnKeysChanged);
        retryCounter.CancelRetry();
        base.Deinitialise();
    }

    /// <summary>Versions before 1.12.1 kept the groups as a binary object. Where it can't be read, the player is drawn anew.</summary>
    protected virtual void TryPatch() => PatchingManager.Patch(new(1, 12, 1), () =>
    {
        var stored = QvPlayerPrefs.GetString(ABTestingParticipantDictionaryKey);
        // A JSON object begins with a brace, so groups in the new form are left alone.
        if (stored.StartsWith('{')) return;
        ABTestingParticipantDictionary = Utils.Serialization.ByteArrayStringToObject<Dictionary<string, string>>(stored) ?? [];
        SaveParticipantDictionary();
    });

    /// <summary>A save from the cloud brings the player's groups with it.</summary>
    void OnKeysChanged(List<string> keys)
    {
        // Replaces the whole dictionary. An ABTestable built earlier keeps the group it copied at
        // its construction.
        if (keys.Contains(ABTestingParticipantDictionaryKey)) InitialiseParticipantDictionary();
    }

    void InitialiseParticipantDictionary()
    {
        if (!QvPlayerPrefs.HasKey(ABTestingParticipantDictionaryKey))
        {
            // Writes what is in memory: nothing at a first start, or the groups that TryPatch has
            // just converted.
            SaveParticipantDictionary();
            return;
        }
        try
        {
            ABTestingParticipantDictionary = WebJson.Read<Dictionary<string, string>>(QvPlayerPrefs.GetString(ABTestingParticipantDictionaryKey)) ?? [];
        }
        catch (JsonException failure)
        {
            NerithLog.LogError("Failed to retrieve the ABTestingParticipantDictionary, creating a new one. This may lose users participation in current tests." +
                $"Error from conversion failure: {failure.Message}");
            // The failed read assigned nothing, so the dictionary from before, empty at a start,
            // overwrites the unreadable text.
            SaveParticipantDictionary();
        }
    }

    void SaveParticipantDictionary() => QvPlayerPrefs.SetString(ABTestingParticipantDictionaryKey, WebJson.Write(ABTestingParticipantDictionary));

    void OnQvNetInitialised(bool success)
    {
        // Stays subscribed after a failure, because a success may still follow.
        if (!success) return;
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        RetrieveABTestsFromQvNet();
    }

    void RetrieveABTestsFromQvNet() => QvNetAPI.ABTestController.Get((status, tests, _) =>
    {
        if (tests is null || !NerithQvNetManager.IsErrorCodeWithinSuccessRange(status))
        {
            // Covers a missing list as well as a status outside 200 to 299.
            retryCounter.AttemptRetryAfterDelay(RetrieveABTestsFromQvNet, () => OnABTestLoadFailed(status));
            return;
        }
        AbTests = tests;
        Initialised = true;
        OnABTestingManagerInitialised.Raise();
    });

    void OnABTestLoadFailed(int status)
    {
        // Gives the request that follows the popup its full number of repeats. With the count
        // still at 3, its first failure would bring the popup back at once.
        retryCounter.ResetRetryCount();
        NerithLog.LogError($"ABTestingManager failed to load from QvNet. Code: {status}", LogLevel.Warning, logToExternalCrashAnalytics: true);
        LoadingScreenManager.Instance!.ShowPopupDuringLoading(GenericPopupTermContainer.GetServerUnavailableTerms(), RetrieveABTestsFromQvNet);
    }

    public ABTest? GetABTest(string name) => AbTests?.Find(test => test.Name == name);
    public ABTest? GetABTest(int id) => AbTests?.Find(test => test.Id == id);

    public void ConfirmParticipant(string testName, string groupIdentifier)
    {
        // A name that is not in the loaded list is passed over: nothing is stored and no event is
        // raised.
        if (GetABTest(testName) is { } test) ConfirmParticipant(test, groupIdentifier);
    }

    /// <summary>The backend is told, but the group holds whether it hears of it or not.</summary>
    public void ConfirmParticipant(ABTest test, string groupIdentifier)
    {
        QvNetAPI.ABTestController.ConfirmParticipant(test.Id, (_, _, _) => { });
        AddGroupParticipant(test.Name!, groupIdentifier);
    }

    public virtual void AddGroupParticipant(string testName, string groupIdentifier)
    {
        // Replaces a group that the player already has in this test.
        ABTestingParticipantDictionary[testName] = groupIdentifier;
        SaveParticipantDictionary();
        OnABTestParticipantConfirmed?.Invoke(testName, groupIdentifier);
    }

    public void RemoveGroupParticipant(string testName)
    {
        // Writes only if there was a group to remove. Neither the backend nor the event's
        // listeners are told.
        if (ABTestingParticipantDictionary.Remove(testName)) SaveParticipantDictionary();
    }
}
