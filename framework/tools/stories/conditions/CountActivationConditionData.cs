using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a trigger that counts.</summary>
public abstract class CountActivationConditionData(string id, int count) : BasePlotPointActivationConditionData(id)
{
    [Data] int _count = count;

    public virtual int count => _count;
}
