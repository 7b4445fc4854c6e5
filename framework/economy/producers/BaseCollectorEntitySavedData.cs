/*
 * Keeps the progress of a producer: whether it is bought and when its cycle began, and for
 * generators also units, automation and the unit target reached. The buy and collect actions
 * change it through methods that save at once, while entities and states read it.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class BaseCollectorEntitySavedData : BaseSavedData, IBaseCollectorEntitySavedData
{
    [Data] bool _isPurchased;
    [Data] long _timeStarted;

    public BaseCollectorEntitySavedData() { }
    public BaseCollectorEntitySavedData(string savedId) : base(savedId) { }

    public virtual bool isPurchased => _isPurchased;
    public virtual long timeStarted => _timeStarted;
    /// <summary>
    /// Subclasses add their own checks to this one, so a record is sound only if each level agrees.
    /// </summary>
    public override bool isSound => base.isSound && TimerUtil.IsTimestamp(_timeStarted);

    public virtual void Buy()
    {
        _isPurchased = true;
        Save();
    }

    /// <summary>
    /// Called at the purchase and again at each collection. The timestamp may lie in the past,
    /// which counts the time since then as already produced.
    /// </summary>
    public virtual void BeginProduction(long timestamp)
    {
        _timeStarted = timestamp;
        Save();
    }

    public override void Reset()
    {
        _isPurchased = false;
        _timeStarted = 0;
        base.Reset();
    }
}

public class GeneratorEntitySavedData : BaseCollectorEntitySavedData, IGeneratorEntitySavedData
{
    [Data] int _generatorUnit;
    [Data] bool _isAutomated;
    [Data] int _generatorUnitTargetHit;

    public GeneratorEntitySavedData() { }
    public GeneratorEntitySavedData(string savedId) : base(savedId) { }

    public virtual int generatorUnit => _generatorUnit;
    public virtual int generatorUnitTargetHit => _generatorUnitTargetHit;
    public override bool isSound => base.isSound && _generatorUnit >= 0 && _generatorUnitTargetHit >= 0;

    public virtual void IncrementGeneratorUnit(int value)
    {
        // Adds to the count instead of replacing it; a result below zero would make the record
        // unsound.
        _generatorUnit += value;
        Save();
    }

    public virtual void SetGeneratorUnitTargetHit(int index)
    {
        _generatorUnitTargetHit = index;
        Save();
    }

    public virtual bool isAutomated => _isAutomated;

    public virtual void Automate()
    {
        _isAutomated = true;
        Save();
    }

    public virtual void Ascend()
    {
        // The object is cleared as well as deleted, because an entity may still hold it.
        Reset();
        Delete();
    }

    public override void Reset()
    {
        _generatorUnit = 0;
        _isAutomated = false;
        _generatorUnitTargetHit = 0;
        base.Reset();
    }
}
