using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a trigger that is about a currency.</summary>
[Unused]
public abstract class CurrencyActivationConditionData(string id, string currencyId) : BasePlotPointActivationConditionData(id)
{
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = currencyId;

    public virtual string currencyId => _currencyId;
}
