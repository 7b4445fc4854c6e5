/*
 * Fetches the list of user segments with one parameterless GET, as a task or through a completion
 * callback.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class UserSegmentController
    {
        public static Task<QvNetResponse<List<UserSegment>>> GetAsync() => Call.Get<List<UserSegment>>("/UserSegment");
        public static void Get(RequestCompleteDelegate<List<UserSegment>> completion) => GetAsync().Then(completion);
    }
}
