/*
 * Wraps the team donation endpoints: listing active requests, opening a request and donating to
 * one. The id needed by Make belongs to an existing donation request, so one has to be listed or
 * created first.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class TeamDonationController
    {
        public static Task<QvNetResponse<List<DonationRequest>>> ActiveRequestsAsync() => Call.Get<List<DonationRequest>>("/TeamDonation/GetActiveRequests");
        public static void ActiveRequests(RequestCompleteDelegate<List<DonationRequest>> completion) => ActiveRequestsAsync().Then(completion);

        /// <summary>
        /// The count and expiry are named values on the path, while requestData alone is the body.
        /// </summary>
        public static Task<QvNetResponse<DonationRequest>> CreateRequestAsync(int requestCount, DateTime? expires, string? requestData) =>
            Call.Post<DonationRequest>("/TeamDonation/CreateRequest".With(("requestCount", requestCount), ("expires", expires)), requestData);
        public static void CreateRequest(int requestCount, DateTime? expires, string? requestData, RequestCompleteDelegate<DonationRequest> completion) =>
            CreateRequestAsync(requestCount, expires, requestData).Then(completion);

        /// <summary>
        /// Mixes both styles: request 12 with count 3 posts to /TeamDonation/Make/12 with
        /// donationCount 3 attached, and no body argument.
        /// </summary>
        public static Task<QvNetResponse<DonationRequest>> MakeAsync(int donationRequestId, int donationCount) =>
            Call.Post<DonationRequest>($"/TeamDonation/Make/{donationRequestId}".With(("donationCount", donationCount)));
        public static void Make(int donationRequestId, int donationCount, RequestCompleteDelegate<DonationRequest> completion) =>
            MakeAsync(donationRequestId, donationCount).Then(completion);
    }
}
