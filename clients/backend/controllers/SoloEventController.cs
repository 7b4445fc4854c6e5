/*
 * Fetches the list of solo events with one GET, as a task or, through Then, as a callback.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class SoloEventController
    {
        public static Task<QvNetResponse<List<SoloEvent>>> GetAsync() => Call.Get<List<SoloEvent>>("/SoloEvent");
        public static void Get(RequestCompleteDelegate<List<SoloEvent>> completion) => GetAsync().Then(completion);
    }
}
