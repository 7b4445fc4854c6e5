/*
 * Fetches the list of targeted offers with one parameterless GET, as a task or through a
 * completion callback.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class TargetedOfferController
    {
        public static Task<QvNetResponse<List<TargetedOffer>>> GetAsync() => Call.Get<List<TargetedOffer>>("/TargetedOffer");
        public static void Get(RequestCompleteDelegate<List<TargetedOffer>> completion) => GetAsync().Then(completion);
    }
}
