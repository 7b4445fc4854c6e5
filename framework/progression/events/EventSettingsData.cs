/*
 * Describes a live event: its content, where its rewards are claimed, and which reward belongs to
 * each milestone and leaderboard rank. From one record come the EventSettings entity and the saved
 * data for a run, and ForRun derives a record for a further run. The Must methods check fields,
 * partly against others of the same record, and leave the format rules to ValidationHelper. A
 * small record for the event's theme follows, and asset classes wrap both kinds.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class EventSettingsData : IEventSettingsData
{
    [Data, ReadOnly] string _id = "";
    [Data, GuidReference(typeof(IEventContentData))] string _eventContentId = "";
    /// <summary>The instance id of the content in this run of the event.</summary>
    [Data] string _uniqueEventContentId = "";
    /// <summary>The content in which the rewards can be claimed.</summary>
    [Data, GuidReference(typeof(IContentData))] string _claimInContentId = "";
    [Data, GuidReference(typeof(IEventThemeData))] string _eventThemeId = "";
    [Data] MilestoneRewardPair[] _milestoneRewards = [];
    /// <summary>By the player's reward rank.</summary>
    [Data] LeaderboardReward[] _leaderboardRewards = [];
    [Data] string[] _offersAvailable = [];

    public EventSettingsData()
    {
    }

    public EventSettingsData(string id, string eventContentId, string uniqueEventContentId, string claimInContentId,
        MilestoneRewardPair[] milestoneRewards, LeaderboardReward[] leaderboardRewards, string[] offersAvailable)
    {
        _id = id;
        _eventContentId = eventContentId;
        _uniqueEventContentId = uniqueEventContentId;
        _claimInContentId = claimInContentId;
        _milestoneRewards = milestoneRewards;
        _leaderboardRewards = leaderboardRewards;
        _offersAvailable = offersAvailable;
    }

    public string id => _id;
    public string eventContentId => _eventContentId;
    public string uniqueEventContentId => _uniqueEventContentId;
    public string claimInContentId => _claimInContentId;
    public string eventThemeId => _eventThemeId;
    public MilestoneRewardPair[] milestoneRewards => _milestoneRewards;
    public LeaderboardReward[] leaderboardRewards => _leaderboardRewards;
    public string[] OffersAvailable => _offersAvailable;
    public bool isContentSpecific => false;

    /// <summary>
    /// The entity finds its settings again through _id, so a record made by ForRun must be
    /// resolvable under its suffixed id.
    /// </summary>
    public IEntity CreateEntity(string instanceId) => new EventSettings(instanceId, _id);
    /// <summary>
    /// The saved data starts with the ids of the rewarded milestones; EventSettings later refuses a
    /// completion time for a milestone that has no record there.
    /// </summary>
    public ISavedData CreateSavedData(string instanceId) =>
        new EventSettingsSavedData(instanceId, [.. _milestoneRewards.Select(pair => pair.milestoneId)]);

    /// <summary>
    /// Throws for an unknown milestone, whereas EventSettings.GetMilestoneRewardIds logs a warning
    /// and goes on with the others.
    /// </summary>
    public string GetMappedRewardId(string milestoneId) =>
        Array.Find(_milestoneRewards, pair => pair.milestoneId == milestoneId)?.rewardId
        ?? throw new DataNotFoundException("Could not find mapped rewardId for milestone: " + milestoneId);

    /// <summary>The record of another run of the same event, which has progress and rewards of its own.</summary>
    public EventSettingsData ForRun(string suffix)
    {
        // The clone is shallow: the strings are replaced on the copy alone, but the reward arrays
        // are shared with this record, so a change to one shows in both. With the suffix _2, an id
        // of race becomes race_2, while eventContentId stays, so both runs use the same content
        // data.
        var run = (EventSettingsData)MemberwiseClone();
        run._id += suffix;
        run._uniqueEventContentId += suffix;
        return run;
    }

    // Rules of the content check for single fields; the error is null where there is nothing to add.

    public bool MustBeValidEventFormat(string value, out string? error) => ValidationHelper.MustBeValidEventFormat(value, out error);

    public bool MustMatchEventIdPrefix(string value, out string? error) => ValidationHelper.MustMatchEventIdPrefix(value, _id, out error);

    public bool MustReferenceMainGameContent(string value) => value == ContentIds.MainContent;

    public bool MustHaveUniqueFields(out string? error)
    {
        error = FindSharedId();
        return error == null;
    }

    /// <summary>
    /// Compares all three pairs and reports the first clash, so a second one shows up after the
    /// first is solved. ForRun adds the same suffix to id and uniqueEventContentId, which keeps
    /// those two distinct from each other.
    /// </summary>
    string? FindSharedId()
    {
        if (_id == _uniqueEventContentId) return "id has the same value as uniqueEventContentId. Values must be unique.";
        if (_id == _eventContentId) return "id has the same value as eventContentId. Values must be unique.";
        if (_uniqueEventContentId == _eventContentId) return "uniqueEventContentId has the same value as eventContentId. Values must be unique.";
        return null;
    }

    public bool MustContainValidLeaderboardArrayItems(LeaderboardReward[]? items) => ValidationHelper.ArrayContainsValidItems(items, false);
    public bool MustContainValidMilestoneArrayItems(MilestoneRewardPair[]? items) => ValidationHelper.ArrayContainsValidItems(items, false);
    public bool MustContainValidStringArrayItems(string[]? items) => ValidationHelper.ArrayContainsValidItems(items, false);
}

[GuidReferenceable(typeof(IEventSettingsData))]
public class EventSettingsDataAsset : StaticDataAsset<EventSettingsData>;

/// <summary>
/// Pairs a theme's id with its name; an event refers to it through eventThemeId.
/// </summary>
public class EventThemeData : IEventThemeData
{
    [Data, ReadOnly] string _id = "";
    [Data, ReadOnly] string _themeName = "";

    public EventThemeData()
    {
    }

    public EventThemeData(string id, string themeName)
    {
        _id = id;
        _themeName = themeName;
    }

    public string id => _id;
    public string themeName => _themeName;
}

[GuidReferenceable(typeof(IEventThemeData))]
public class EventThemeDataAsset : StaticDataAsset<EventThemeData>;
