/*
 * Asks for every entry of the cloud copy and keeps the list until the next reply or the clean-up.
 */
using QvNet;
using QvNet.Models;

namespace Nerith;

public class FullRetrieverRequest(CloudContext context) : RetrieverRequest(context)
{
    public List<UserPref>? UserPrefs { get; private set; }

    protected override void Retrieve() => QvNetAPI.UserPrefController.Get(RetrievalComplete);
    protected override void Keep(List<UserPref>? entries) => UserPrefs = entries;
}
