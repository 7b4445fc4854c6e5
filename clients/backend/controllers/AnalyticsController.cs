/*
 * Posts analytics events to the backend, singly or as a list in one request. The callback forms
 * wrap the Async ones by way of Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class AnalyticsController
    {
        public static Task<QvNetResponse<Empty>> EventAsync(AnalyticsEvent analyticsEvent) => Call.Post<Empty>("/Analytics/Event", analyticsEvent);
        public static void Event(AnalyticsEvent analyticsEvent, RequestCompleteDelegate<Empty> completion) => EventAsync(analyticsEvent).Then(completion);

        /// <summary>
        /// Answers with a string where the single form answers with Empty, so a callback for one
        /// doesn't fit the other.
        /// </summary>
        public static Task<QvNetResponse<string>> EventsAsync(IReadOnlyList<AnalyticsEvent>? analyticsEvents) =>
            Call.Post<string>("/Analytics/Events", analyticsEvents);
        public static void Events(IReadOnlyList<AnalyticsEvent>? analyticsEvents, RequestCompleteDelegate<string> completion) =>
            EventsAsync(analyticsEvents).Then(completion);
    }
}
