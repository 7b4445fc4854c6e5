/*
 * Lists received and sent gifts, and sends, redeems and removes them one at a time or many in one
 * request. Single redeems and removals name the gift in the path, while the Many forms carry a
 * list in the body. The callback forms hand the task of the matching Async method to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class GiftController
    {
        public static Task<QvNetResponse<List<UserGift>>> ReceivedAsync() => Call.Get<List<UserGift>>("/Gift/GetReceived");
        public static void Received(RequestCompleteDelegate<List<UserGift>> completion) => ReceivedAsync().Then(completion);

        public static Task<QvNetResponse<List<UserGift>>> SentAsync() => Call.Get<List<UserGift>>("/Gift/GetSent");
        public static void Sent(RequestCompleteDelegate<List<UserGift>> completion) => SentAsync().Then(completion);

        /// <summary>
        /// Answers with an int, and SendManyAsync with a list of them.
        /// </summary>
        public static Task<QvNetResponse<int>> SendAsync(UserGift giftRequest) => Call.Post<int>("/Gift/Send", giftRequest);
        public static void Send(UserGift giftRequest, RequestCompleteDelegate<int> completion) => SendAsync(giftRequest).Then(completion);

        public static Task<QvNetResponse<List<int>>> SendManyAsync(IReadOnlyList<UserGift>? giftRequests) =>
            Call.Post<List<int>>("/Gift/SendMany", giftRequests);
        public static void SendMany(IReadOnlyList<UserGift>? giftRequests, RequestCompleteDelegate<List<int>> completion) =>
            SendManyAsync(giftRequests).Then(completion);

        /// <summary>
        /// The id is part of the path and there is no body: 7 gives /Gift/Redeem/7. The answer is
        /// Empty, so a caller learns the outcome from the status code and the error.
        /// </summary>
        public static Task<QvNetResponse<Empty>> RedeemAsync(int id) => Call.Put<Empty>($"/Gift/Redeem/{id}");
        public static void Redeem(int id, RequestCompleteDelegate<Empty> completion) => RedeemAsync(id).Then(completion);

        /// <summary>
        /// Unlike the single form, it answers with a list of ints, so the two need different
        /// callbacks.
        /// </summary>
        public static Task<QvNetResponse<List<int>>> RedeemManyAsync(IReadOnlyList<int>? ids) => Call.Put<List<int>>("/Gift/RedeemMany", ids);
        public static void RedeemMany(IReadOnlyList<int>? ids, RequestCompleteDelegate<List<int>> completion) => RedeemManyAsync(ids).Then(completion);

        public static Task<QvNetResponse<Empty>> RemoveAsync(int id) => Call.Delete<Empty>($"/Gift/Remove/{id}");
        public static void Remove(int id, RequestCompleteDelegate<Empty> completion) => RemoveAsync(id).Then(completion);

        /// <summary>
        /// A DELETE with a body: the ids have no place in the path, so the list must go along as
        /// content.
        /// </summary>
        public static Task<QvNetResponse<List<int>>> RemoveManyAsync(IReadOnlyList<int>? ids) => Call.Delete<List<int>>("/Gift/RemoveMany", ids);
        public static void RemoveMany(IReadOnlyList<int>? ids, RequestCompleteDelegate<List<int>> completion) => RemoveManyAsync(ids).Then(completion);
    }
}
