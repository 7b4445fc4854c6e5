/*
 * Shares the handling of replies among the requests that read the cloud copy: a subclass sends its
 * query in Retrieve with RetrievalComplete as callback, and stores the entries in Keep.
 */
using QvNet;
using QvNet.Models;
using static Bellhaven.Utils.CloudSaves;

namespace Nerith;

/// <summary>Fetches entries of the cloud copy, and keeps the last reply.</summary>
public abstract class RetrieverRequest(CloudContext context) : CloudStep<CloudRetrieverResult>(context, CloudRetrieverResult.DisabledError)
{
    protected override void Run() => Retrieve();

    protected abstract void Retrieve();
    protected abstract void Keep(List<UserPref>? entries);

    public override void Cleanup()
    {
        Keep(null);
        base.Cleanup();
    }

    protected void RetrievalComplete(int status, List<UserPref>? entries, ServerError error)
    {
        // Finish ignores a late reply by itself, but Keep would store its entries again after the
        // clean-up.
        if (IsCleanedUp) return;
        // Entries are stored before Finish, because listeners read them as soon as it reports.
        // Those without a key are dropped, so later code can rely on Key.
        Keep(entries?.FindAll(entry => entry?.Key is not null));
        Finish(HandleRetrievalResponseStatusCode(status));
    }

    static CloudRetrieverResult HandleRetrievalResponseStatusCode(int status) => status switch
    {
        SuccessCode => CloudRetrieverResult.RetrievalComplete,
        UnauthorizedCode => CloudRetrieverResult.UnauthorizedError,
        NotFoundCode => CloudRetrieverResult.NotFoundError,
        _ => CloudRetrieverResult.UnknownError,
    };
}
