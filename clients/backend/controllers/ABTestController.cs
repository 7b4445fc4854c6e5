/*
 * Fetches the list of A/B tests and confirms a participant by test id. The callback forms start
 * the task forms and hand them to Then, so both send the same request.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class ABTestController
    {
        public static Task<QvNetResponse<List<ABTest>>> GetAsync() => Call.Get<List<ABTest>>("/ABTest");
        public static void Get(RequestCompleteDelegate<List<ABTest>> completion) => GetAsync().Then(completion);

        /// <summary>
        /// The id goes as the body of the PUT; the path stays the same for all tests.
        /// </summary>
        public static Task<QvNetResponse<int>> ConfirmParticipantAsync(int abTestId) => Call.Put<int>("/ABTest/ConfirmParticipant", abTestId);
        public static void ConfirmParticipant(int abTestId, RequestCompleteDelegate<int> completion) => ConfirmParticipantAsync(abTestId).Then(completion);
    }
}
