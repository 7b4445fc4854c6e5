using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class ContentCodeController
    {
        public static Task<QvNetResponse<List<ContentCode>>> GetAsync() => Call.Get<List<ContentCode>>("/ContentCode/Get");
        public static void Get(RequestCompleteDelegate<List<ContentCode>> completion) => GetAsync().Then(completion);

        public static Task<QvNetResponse<ContentCode>> RedeemAsync(string? contentCodeId) => Call.Put<ContentCode>("/ContentCode/Redeem", contentCodeId);
        public static void Redeem(string? contentCodeId, RequestCompleteDelegate<ContentCode> completion) => RedeemAsync(contentCodeId).Then(completion);
    }
}
