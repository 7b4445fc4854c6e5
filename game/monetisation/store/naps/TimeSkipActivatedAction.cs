using Nerith.Implementation;

namespace Nerith;

/// <summary>A nap has been taken and paid. Each is a new one: this action has no pool.</summary>
public class TimeSkipActivatedAction(ITimeSkipCurrencyData timeSkipCurrencyData, CurrencyAmount payout) : IAction
{
    public Type[] typesToDispatchAs { get; } = [typeof(TimeSkipActivatedAction)];
    public ITimeSkipCurrencyData TimeSkipCurrencyData => timeSkipCurrencyData;
    public CurrencyAmount Payout => payout;

    public void ResetAction() { }
}
