using QvNet;
using QvNet.Models;

namespace Nerith;

public class SingleRetrieverRequest(CloudContext context, string prefKey) : RetrieverRequest(context)
{
    /// <summary>Null where the copy has no such entry, and after a failure.</summary>
    public UserPref? UserPref { get; private set; }

    protected override void Retrieve() => QvNetAPI.UserPrefController.ForKeys([prefKey], RetrievalComplete);
    protected override void Keep(List<UserPref>? entries) => UserPref = entries?.FirstOrDefault();
}
