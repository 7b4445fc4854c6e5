/*
 * Turns changes of currencies into progress of a goal. Activate listens to the currencies that a
 * derived class finds eligible, and the sign of each change decides whether it counts. SpendGoal
 * keeps the listening and reverses only the sign.
 */
namespace Vantor.Implementation;

/// <summary>Counts what is gained of some currencies, whatever it came from.</summary>
public abstract class CollectGoal<T>(string instanceId, string staticDataId) : Goal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected abstract bool IsEligible(ICurrency currency);

    public override void Activate()
    {
        base.Activate();
        ListenToAll<ICurrency>(IsEligible, "No eligible currency detected in this content.");
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<CurrencyChangedAction>(OnCurrencyChanged, target);

    protected virtual void OnCurrencyChanged(CurrencyChangedAction currencyAction)
    {
        // A gain of 10 adds 10; a loss or a change of 0 adds nothing.
        if (currencyAction.difference > 0)
            ProgressGoal(currencyAction.difference);
    }
}

/// <summary>Counts what is spent of some currencies.</summary>
public abstract class SpendGoal<T>(string instanceId, string staticDataId) : CollectGoal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected override void OnCurrencyChanged(CurrencyChangedAction currencyAction)
    {
        // The sign is turned, as progress is counted upwards: a change of -30 adds 30.
        if (currencyAction.difference < 0)
            ProgressGoal(-currencyAction.difference);
    }
}
