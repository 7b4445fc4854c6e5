using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class ContentCodeController
    {
        public static Task<QvNetResponse<List<ContentCode>>> GetAsync() => Call.Get<List<ContentCode>>("/ContentCode/Get");
        public static void Get(RequestCompleteDelegate<List<ContentCode>> completion) => GetAsync().Then(completion);

        /// <param name="claim">A text that makes the call repeatable: with the same one it succeeds again. The answer 410 means that it never will.</param>
        public static Task<QvNetResponse<ContentCode>> RedeemAsync(string? contentCodeId, string? claim = null) =>
            Call.Put<ContentCode>("/ContentCode/Redeem".With(("claim", claim)), contentCodeId);
        public static void Redeem(string? contentCodeId, RequestCompleteDelegate<ContentCode> completion, string? claim = null) =>
            RedeemAsync(contentCodeId, claim).Then(completion);
    }
}
