using QvNet;
using QvNet.Models;

namespace Nerith;

public class SingleRetrieverRequest(CloudContext context, string prefKey) : RetrieverRequest(context)
{
    readonly string _prefKey = prefKey;

    /// <summary>Null where the copy has no such entry, and after a failure.</summary>
    public UserPref? UserPref { get; private set; }

    protected override void Retrieve() => QvNetAPI.UserPrefController.ForKeys([_prefKey], RetrievalComplete);
    protected override void Keep(List<UserPref>? entries) => UserPref = entries?.FirstOrDefault();
}
