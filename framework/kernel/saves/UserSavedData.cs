/*
 * Holds the user's current content id, a flag for a new user and the last activity time of each
 * content. A change goes through Save, which stamps the time and marks this object, while the
 * serializer writes it later. The activity methods work on the current content, so
 * contentInstanceId has to be set before them, and Inject before everything else.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class UserSavedData : IUserSavedData, ISavedData, IInjectable
{
    [Data] long _timeCreated;
    [Data] long _timeModified;
    [Data] bool _isNew = true;
    [Data] string _contentId = "";
    [Data] LastActivityTime[] _lastActivityTimes = [];
    readonly string _savedId;
    ISerializer _serializer;
    ITimerService _timerService;

    public UserSavedData() : this("") { }

    public UserSavedData(string savedId) => _savedId = savedId;

    public long timeCreated => _timeCreated;
    public long timeModified => _timeModified;
    /// <summary>
    /// The null test comes first because the lambda, like Find, reads members of each entry. A
    /// record that fails here is refused, and Load starts blank.
    /// </summary>
    public bool isSound => Array.TrueForAll(_lastActivityTimes, entry => entry is not null && TimerUtil.IsTimestamp(entry.timestamp));

    public bool isNew
    {
        get => _isNew;
        set
        {
            _isNew = value;
            Save();
        }
    }

    /// <summary>
    /// Selects the entry that Find sees; the others are kept, so going from "a" to "b" and back
    /// finds the time of "a" again. Startup falls back to the main game when this is empty.
    /// </summary>
    public string contentInstanceId
    {
        get => _contentId;
        set
        {
            _contentId = value;
            Save();
        }
    }

    /// <summary>
    /// 0 means that no content is set or that it has no entry yet.
    /// </summary>
    public long GetLastActivityTime() => Find()?.timestamp ?? 0;

    public void SetLastActivityTime(long timestamp)
    {
        // The entry is an object shared with the array, so changing it in place is enough. Only a
        // content without an entry makes the array grow.
        if (Find() is { } entry) entry.SetTimestamp(timestamp);
        else _lastActivityTimes = [.. _lastActivityTimes, new LastActivityTime(_contentId, timestamp)];
        Save();
    }

    LastActivityTime? Find() =>
        string.IsNullOrEmpty(_contentId) ? null : Array.Find(_lastActivityTimes, entry => entry.contentId == _contentId);

    public void Inject(IResolver resolver)
    {
        _serializer = resolver.Resolve<ISerializer>();
        _timerService = resolver.Resolve<ITimerService>();
        Load();
    }

    /// <summary>Also after the files were exchanged: what no file holds is blank again.</summary>
    public void Load()
    {
        // A blank record takes its other values from the field initializers, so isNew is true. It
        // isn't marked here; that takes a Save.
        if (!_serializer.Deserialize(_savedId, out UserSavedData? stored))
            stored = new UserSavedData { _timeCreated = _timerService.gameTimestamp };
        _isNew = stored._isNew;
        _contentId = stored._contentId;
        _timeCreated = stored._timeCreated;
        _timeModified = stored._timeModified;
        _lastActivityTimes = stored._lastActivityTimes;
    }

    public void Save()
    {
        _timeModified = _timerService.gameTimestamp;
        _serializer.MarkDirty(_savedId, this);
    }

    public void Delete() => _serializer.Delete(_savedId);

    public void Reset()
    {
        _isNew = true;
        _contentId = "";
        _lastActivityTimes = [];
        Save();
    }

    public class LastActivityTime
    {
        [Data] string _contentId = "";
        [Data] long _timestamp;

        LastActivityTime() { }

        public LastActivityTime(string contentId, long timestamp)
        {
            _contentId = contentId;
            _timestamp = timestamp;
        }

        public string contentId => _contentId;
        public long timestamp => _timestamp;
        public void SetTimestamp(long timestamp) => _timestamp = timestamp;
    }
}
