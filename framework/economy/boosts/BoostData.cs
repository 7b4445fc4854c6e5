/*
 * Static definitions of boosts, filled from serialized fields or a constructor, that also act as
 * factories for what a running boost needs. CreateSavedData makes the progress record, and
 * CreateEntity makes the live boost, which is handed only ids. The timed variant adds two lengths,
 * stored in seconds and read through SecondsToMilliseconds, and overrides both factories so that
 * its record and entity are timed too.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class BoostData : IBoostData
{
    [Data, ReadOnly] string _id = "";
    [Data] ModifierData[] _boostModifierDatas = [];
    /// <summary>The former name of the entries.</summary>
    [Data] ModifierData[] _modifierDatas = [];
    [Data] bool _isContentSpecific;

    public BoostData() { }

    public BoostData(string id, ModifierData[] boostModifierDatas, bool isContentSpecific)
    {
        _id = id;
        _boostModifierDatas = boostModifierDatas;
        _isContentSpecific = isContentSpecific;
    }

    public virtual string id => _id;
    /// <summary>
    /// The two arrays are never merged: one entry under the new name is enough to hide all the
    /// former ones. With 2 new and 3 former entries the result is the 2 new.
    /// </summary>
    public virtual IModifierData[] modifierDatas => _boostModifierDatas.Length > 0 ? _boostModifierDatas : _modifierDatas;
    public virtual bool isContentSpecific => _isContentSpecific;
    public virtual ISavedData CreateSavedData(string savedId) => new BoostSavedData(savedId);
    public virtual IEntity CreateEntity(string instanceId) => new Boost(instanceId, id);
}

public class TimedBoostData : BoostData, ITimedBoostData
{
    /// <summary>Seconds that an activation adds.</summary>
    [Data] float _durationInSeconds;
    /// <summary>Seconds that may remain at most after an extension.</summary>
    [Data] float _maxDurationInSeconds;
    /// <summary>The former names of the two.</summary>
    [Data] float _duration, _maxDuration;

    public TimedBoostData() { }

    public TimedBoostData(string id, ModifierData[] boostModifierDatas, bool isContentSpecific, float durationInSeconds, float maxDurationInSeconds)
        : base(id, boostModifierDatas, isContentSpecific)
    {
        _durationInSeconds = durationInSeconds;
        _maxDurationInSeconds = maxDurationInSeconds;
    }

    /// <summary>
    /// 0 counts as not set, so 0 here with a former value of 30 converts 30. maxDuration falls back
    /// separately, so one may come from each name.
    /// </summary>
    public virtual long duration => TimerUtil.SecondsToMilliseconds(_durationInSeconds != 0 ? _durationInSeconds : _duration);
    public virtual long maxDuration => TimerUtil.SecondsToMilliseconds(_maxDurationInSeconds != 0 ? _maxDurationInSeconds : _maxDuration);
    public override ISavedData CreateSavedData(string savedId) => new TimedBoostSavedData(savedId);
    /// <summary>
    /// Passes the id rather than this object; TimedBoost.Inject resolves the ITimedBoostData by it.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new TimedBoost(instanceId, id);
}

[GuidReferenceable(typeof(IBoostData))]
[Unused]
public class BoostDataAsset : StaticDataAsset<BoostData>;

[GuidReferenceable(typeof(ITimedBoostData))]
public class TimedBoostDataAsset : StaticDataAsset<TimedBoostData>;
