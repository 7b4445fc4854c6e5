/*
 * What is remembered of a currency: the amount, two flags and the time it was obtained, with an
 * upgrade level in the derived class. Each setter saves at once and tells nobody; the entities and
 * actions that call it do the announcing.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class CurrencySavedData : BaseSavedData, ICurrencySavedData
{
    /// <summary>
    /// Lies later than any real date, so a currency not yet obtained sorts after the obtained ones.
    /// </summary>
    static readonly long NeverObtained = DateTime.MaxValue.ToFileTimeUtc();

    [Data] double _amount;
    [Data] bool _available;
    [Data] bool _obtained;
    [Data] long _dateObtained = NeverObtained;

    public CurrencySavedData() { }
    public CurrencySavedData(string savedId) : base(savedId) { }

    public virtual double amount => _amount;
    public virtual bool available => _available;
    public virtual bool obtained => _obtained;
    public virtual long dateObtained => _dateObtained;

    public virtual void SetAmount(double amount)
    {
        // Keeps infinity and NaN out of the record: NaN becomes 0.
        _amount = Amounts.Storable(amount);
        Save();
    }

    public virtual void SetAvailability(bool isAvailable)
    {
        _available = isAvailable;
        Save();
    }

    public virtual void SetObtained(bool isObtained)
    {
        _obtained = isObtained;
        _dateObtained = Clock.UtcNow.ToFileTimeUtc();
        Save();
    }

    public override void Reset()
    {
        _amount = 0;
        _available = _obtained = false;
        _dateObtained = NeverObtained;
        base.Reset();
    }
}

public class UpgradeableCurrencySavedData : CurrencySavedData, IUpgradeableCurrencySavedData
{
    [Data] int _upgradeLevel;

    public UpgradeableCurrencySavedData() { }
    public UpgradeableCurrencySavedData(string savedId) : base(savedId) { }

    public virtual int upgradeLevel => _upgradeLevel;
    /// <summary>
    /// A negative level makes the record unsound, since levels count from 0.
    /// </summary>
    public override bool isSound => base.isSound && _upgradeLevel >= 0;

    /// <summary>
    /// Tests neither price nor last level; UpgradeableCurrency.CanUpgrade does that beforehand.
    /// </summary>
    public virtual void Upgrade()
    {
        _upgradeLevel++;
        Save();
    }

    public override void Reset()
    {
        _upgradeLevel = 0;
        base.Reset();
    }
}
