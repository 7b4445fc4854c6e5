/*
 * Ties an activation condition to one type of action: Subscribe listens for it, and OnAction fires
 * the condition if its data is present and IsMet, true unless overridden, agrees.
 */
namespace Vantor.Implementation;

/// <summary>A trigger that listens for one kind of action.</summary>
public abstract class ActionActivationCondition<TData, TAction>(string staticDataId) : BasePlotPointActivationCondition<TData>(staticDataId)
    where TData : BasePlotPointActivationConditionData where TAction : class, IAction
{
    public override void Subscribe() => Listen<TAction>(OnAction);

    protected virtual bool IsMet(TAction action, TData data) => true;

    void OnAction(TAction action)
    {
        if (_plotPointActivationConditionData is { } data && IsMet(action, data)) FireConditionMet();
    }
}
