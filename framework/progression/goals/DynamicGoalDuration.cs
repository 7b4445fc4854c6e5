/*
 * Reads a dynamic goal's amount as seconds and gives it in milliseconds, so an amount of 90
 * becomes a duration of 90000.
 */
namespace Vantor.Implementation;

/// <summary>The dynamic goals' authored amount is a time in seconds.</summary>
static class DynamicGoalDuration
{
    public static long Of(IDynamicGoalData goalData) => TimerUtil.SecondsToMilliseconds((float)goalData.amount);

    /// <summary>
    /// Reports an amount above the range of a long when a record is built with values. The
    /// parameterless constructors don't come through here.
    /// </summary>
    public static void Check(IDynamicGoalData goalData)
    {
        if (goalData.amount > long.MaxValue)
        {
            VantorLog.LogException(new InvalidGoalDataException(goalData, $"Input amount for {goalData.GetType().Name} exceeds {nameof(long.MaxValue)}. " +
                $"We cannot convert {goalData.amount} to {nameof(goalData.duration)} in {nameof(Int64)}"));
        }
    }
}
