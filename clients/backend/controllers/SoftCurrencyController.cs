/*
 * Fetches the soft currency balances with one parameterless GET, offered as an awaitable task and
 * as a callback form wrapping it.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class SoftCurrencyController
    {
        public static Task<QvNetResponse<List<SoftCurrencyBalance>>> ListBalancesAsync() => Call.Get<List<SoftCurrencyBalance>>("/SoftCurrency/Balance");
        public static void ListBalances(RequestCompleteDelegate<List<SoftCurrencyBalance>> completion) => ListBalancesAsync().Then(completion);
    }
}
