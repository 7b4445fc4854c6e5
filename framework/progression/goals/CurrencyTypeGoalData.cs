/*
 * Holds the id of the one currency that a goal is about; goals built on it compare this id with a
 * currency's staticDataId to decide what counts.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a goal about one currency.</summary>
public abstract class CurrencyTypeGoalData : GoalData
{
    [Data, GuidReference(typeof(ICurrencyData))] protected string _currencyId = "";

    protected CurrencyTypeGoalData() { }

    protected CurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount) : base(id, rewardId, targetAmount) =>
        _currencyId = currencyId;

    public virtual string currencyId => _currencyId;
}
