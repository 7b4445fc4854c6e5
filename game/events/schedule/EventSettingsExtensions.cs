/*
 * Tells from the saved data how far a run has got, keeping no state of its own. The scheduler asks
 * these questions to choose, time and drop events; null settings or saved data throw, so check
 * them first.
 */
using System.Runtime.CompilerServices;

namespace Nerith;

/// <summary>The life of one run: started, ended by the clock, complete, claimed.</summary>
public static class EventSettingsExtensions
{
    public static bool IsScheduledEventStarted(this IEventSettings? settings) => Saved(settings).timeStartedTimestamp != 0;

    /// <summary>
    /// Needs both: with no time left but a completion timestamp of 0, the run does not count as
    /// ended.
    /// </summary>
    public static bool IsScheduledEventEnded(this IEventSettings? settings) =>
        Saved(settings).timeCompletedTimestamp != 0 && settings!.timeRemaining == 0;

    public static bool IsScheduledEventCompete(this IEventSettings? settings) => Saved(settings).isComplete;

    public static bool ScheduledEventRewardsClaimed(this IEventSettings? settings) =>
        Saved(settings) is { areSoftCurrencyClaimed: true, areRewardsClaimed: true, areLeaderboardRewardsClaimed: true };

    /// <summary>Whether nothing is left to do in the run.</summary>
    public static bool IsScheduledEventExhausted(this IEventSettings? settings) =>
        Saved(settings).isComplete && settings.ScheduledEventRewardsClaimed();

    /// <summary>
    /// The compiler fills in the calling method's name, so the exception names the question asked.
    /// </summary>
    static IEventSettingsSavedData Saved(IEventSettings? settings, [CallerMemberName] string question = "") => settings?.eventSettingsSavedData
        ?? throw new ArgumentException($"Passing invalid null {nameof(IEventSettings)} parameter into {question}.");
}
