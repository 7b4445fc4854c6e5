/*
 * Computes when a currency amount will be reached, or how much is earned in a period, from a
 * payout rate that changes at known times. Each PayoutProjection holds the rates that apply until
 * its timeExpired, and begins where the one before it ends. The calculator sorts the spans by that
 * end and then walks them with a running time.
 */
namespace Vantor.Implementation;

public class PayoutProjection(long timeExpired, CurrencyAmount[] payoutRates) : IPayoutProjection
{
    public virtual long timeExpired { get; } = timeExpired;
    public virtual CurrencyAmount[] payoutRates { get; } = payoutRates;

    public virtual bool HasPayoutRate(string currencyId) => Array.Exists(payoutRates, rate => rate.currencyId == currencyId);
    /// <summary>
    /// Call HasPayoutRate first, as both walks below do: this lookup has no answer of its own for
    /// an absent currency.
    /// </summary>
    public virtual double GetPayoutRate(string currencyId) => Array.Find(payoutRates, rate => rate.currencyId == currencyId).currencyAmount;
}

/// <summary>Walks the spans of a projection. It puts the array it is given in order.</summary>
public class ProjectionCalculator : IProjectionCalculator
{
    /// <summary>
    /// From time 0 with a target of 100, a rate of 2 until 30 earns 60, and a rate of 1 after that
    /// needs 40 more, which gives 70.
    /// </summary>
    public long CalculateTimeToTarget(IPayoutProjection[] payoutProjections, CurrencyAmount targetAmount, long startTime)
    {
        Sort(payoutProjections);
        var remaining = targetAmount.currencyAmount;
        var time = startTime;
        foreach (var span in payoutProjections)
        {
            if (remaining <= 0) break;
            if (time >= span.timeExpired || !span.HasPayoutRate(targetAmount.currencyId!)) continue;
            var rate = span.GetPayoutRate(targetAmount.currencyId!);
            var length = span.timeExpired - time;
            var earned = rate * length;
            if (remaining - earned <= 0)
            {
                // A zero rate can't reach this division: it earns 0, and remaining is still above
                // 0 here.
                var needed = Math.Round(remaining / rate);
                length = needed < long.MaxValue ? (long)needed : long.MaxValue;
                earned = remaining;
            }
            // Stops at long.MaxValue where the sum would overflow.
            time = length > long.MaxValue - time ? long.MaxValue : time + length;
            remaining -= earned;
        }
        // A target of zero or less gives startTime back, and long.MaxValue means that the spans
        // don't reach the target.
        return remaining <= 0 ? time : long.MaxValue;
    }

    public CurrencyAmount CalculateEarningsByTime(IPayoutProjection[] payoutProjections, ICurrency targetCurrency, long startTime, long endTime)
    {
        Sort(payoutProjections);
        var id = targetCurrency.instanceId;
        var total = 0.0;
        var time = startTime;
        foreach (var span in payoutProjections)
        {
            if (time >= endTime) break;
            if (time >= span.timeExpired || !span.HasPayoutRate(id)) continue;
            var end = Math.Min(endTime, span.timeExpired);
            // From 10 to 50, with rate 2 until 30 and rate 1 after, this adds 40 and then 20.
            total += span.GetPayoutRate(id) * (end - time);
            time = end;
        }
        return new(id, total);
    }

    /// <summary>Spans that end together keep their order.</summary>
    static void Sort(IPayoutProjection[] payoutProjections) => payoutProjections.OrderBy(span => span.timeExpired).ToArray().CopyTo(payoutProjections, 0);
}
