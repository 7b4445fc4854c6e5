/*
 * Defines a currency whose units each hold a stretch of game time, split into static data, saved
 * data and the live entity that joins the two. The static data creates the other objects, and the
 * entity finds its data again by id in Inject. Its data properties can be read only between Inject
 * and Cleanup.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Implementation;

/// <summary>A currency of which each one lets some game time pass at once.</summary>
public interface ITimeSkipCurrency : ICurrency
{
    ITimeSkipCurrencyData timeSkipCurrencyData { get; }
}

public interface ITimeSkipCurrencyData : ICurrencyData
{
    /// <summary>
    /// Length of one nap in seconds. NapDisplay divides it by 3600 and rounds to one decimal, so
    /// 5400 is shown as 1.5 hours.
    /// </summary>
    double secondsToSkip { get; }
}

public interface ITimeSkipCurrencySavedData : ICurrencySavedData;

public class TimeSkipCurrencyData : CurrencyData, ITimeSkipCurrencyData
{
    [Data] double _secondsToSkip;

    public TimeSkipCurrencyData() { }

    public TimeSkipCurrencyData(string id, string? rarityId, double secondsToSkip, bool isContentSpecific, double exchangeValue, params string[] tagIds)
        : base(id, rarityId, isContentSpecific, exchangeValue, tagIds) => _secondsToSkip = secondsToSkip;

    public virtual double secondsToSkip => _secondsToSkip;

    /// <summary>
    /// Passes on its own id as the static id, since Inject resolves the static data by that and the
    /// saved data by the instance id.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new TimeSkipCurrency(instanceId, id);
    public override ISavedData CreateSavedData(string savedId) => new TimeSkipCurrencySavedData(savedId);
}

[GuidReferenceable(typeof(ITimeSkipCurrencyData))]
public class TimeSkipCurrencyDataAsset : StaticDataAsset<TimeSkipCurrencyData>, ICurrencyDataAsset<TimeSkipCurrencyData>
{
    public double secondsToSkip => data.secondsToSkip;
}

public class TimeSkipCurrencySavedData : CurrencySavedData, ITimeSkipCurrencySavedData
{
    public TimeSkipCurrencySavedData() { }
    public TimeSkipCurrencySavedData(string savedId) : base(savedId) { }
}

public class TimeSkipCurrency(string instanceId, string staticDataId) : Currency(instanceId, staticDataId), ITimeSkipCurrency
{
    ITimeSkipCurrencyData _timeSkipCurrencyData;
    ITimeSkipCurrencySavedData _timeSkipCurrencySavedData;

    public virtual ITimeSkipCurrencyData timeSkipCurrencyData => _timeSkipCurrencyData;
    public virtual ITimeSkipCurrencySavedData timeSkipCurrencySavedData => _timeSkipCurrencySavedData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timeSkipCurrencyData = resolver.Resolve<ITimeSkipCurrencyData>(staticDataId)!;
        _timeSkipCurrencySavedData = resolver.Resolve<ITimeSkipCurrencySavedData>(instanceId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // After this both data properties return null in spite of their non-null types, so nothing
        // may read them until the next Inject.
        _timeSkipCurrencyData = null!;
        _timeSkipCurrencySavedData = null!;
        base.Cleanup(entityLoaderService);
    }
}
