using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Base of the records that entities keep. A record is data fields and the methods that change them, each of which ends with <see cref="Save"/>.</summary>
public abstract class BaseSavedData : ISavedData, IInjectable
{
    [Data] long _timeCreated;
    [Data] long _timeModified;
    protected readonly string _savedId = "";
    protected ISerializer _serializer;
    protected ITimerService _timerService;

    /// <summary>For the blank object into which a file is read.</summary>
    protected BaseSavedData() { }

    protected BaseSavedData(string savedId) => _savedId = savedId;

    public virtual long timeCreated => _timeCreated;
    public virtual long timeModified => _timeModified;
    public virtual bool isSound => TimerUtil.IsTimestamp(_timeCreated) && TimerUtil.IsTimestamp(_timeModified);

    public virtual void Inject(IResolver resolver)
    {
        _serializer = resolver.Resolve<ISerializer>();
        _timerService = resolver.Resolve<ITimerService>();
        Load();
    }

    public virtual void Load()
    {
        if (!Deserialize(out var stored)) _timeCreated = _timerService.gameTimestamp;
        else if (stored is not null) (_timeCreated, _timeModified) = (stored.timeCreated, stored.timeModified);
    }

    /// <summary>Takes over every data field of the stored record; false when there is none.</summary>
    protected virtual bool Deserialize(out ISavedData? savedData)
    {
        if (!_serializer.Deserialize(_savedId, GetType(), out savedData)) return false;
        var isAhead = savedData.timeModified > present;
        if (isAhead) BringBack(savedData, present!.Value);
        foreach (var field in DataFields.Of(GetType())) field.Set(this, field.Get(savedData));
        if (isAhead) Save();
        return true;
    }

    /// <summary>No record can be later. Null before server time is known.</summary>
    protected long? present => (_timerService as TimerService)?.serverTimestamp;

    /// <summary>Brings a record from a clock that was ahead back to the present: a room would stand still until that time comes. What was to end later does so after as long.</summary>
    static void BringBack(ISavedData record, long now)
    {
        var saved = record.timeModified;
        foreach (var field in DataFields.Of(record.GetType()))
            if (field.Get(record) is long time && time > now && TimerUtil.IsTimestamp(time)) field.Set(record, now + Math.Max(0, time - saved));
    }

    public virtual void Save()
    {
        _timeModified = _timerService.gameTimestamp;
        _serializer.MarkDirty(_savedId, this);
    }

    public override string ToString() => _savedId;

    public virtual void Delete() => _serializer.Delete(_savedId);

    public virtual void Reset()
    {
        _timeCreated = _timeModified = 0;
        Save();
    }
}
