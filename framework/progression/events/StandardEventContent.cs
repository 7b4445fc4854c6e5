/*
 * Adds the standard content features to an event content and passes its life cycle on to them.
 * Inject resolves the features, Initialize starts them and Cleanup releases them, so they can be
 * used only between Inject and Cleanup.
 */
namespace Vantor.Implementation;

/// <summary>An event content with the features of a full campaign.</summary>
public class StandardEventContent(string instanceId, string staticDataId) : EventContent(instanceId, staticDataId), IStandardEventContent
{
    protected IStandardContentFeatures _standardContentFeatures;

    public virtual IStandardContentData standardContentData => standardEventContentData;
    /// <summary>
    /// The cast needs content data that is an IStandardEventContentData, as
    /// StandardEventContentData is; other data throws here.
    /// </summary>
    public virtual IStandardEventContentData standardEventContentData => (IStandardEventContentData)_contentData!;
    public virtual IStandardContentSavedData standardContentSavedData => (IStandardContentSavedData)_contentSavedData;
    public virtual IStandardContentFeatures standardContentFeatures => _standardContentFeatures;
    public virtual IStandardEventContentSavedData standardEventContentSavedData => throw new NotImplementedException();

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _standardContentFeatures = resolver.Resolve<IStandardContentFeatures>();
    }

    public override void Initialize()
    {
        base.Initialize();
        _standardContentFeatures.Initialize();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // The features go first and the base last, the reverse of Initialize, so the base is still
        // set up while they clean up.
        _standardContentFeatures.Cleanup(entityLoaderService);
        _standardContentFeatures = null!;
        base.Cleanup(entityLoaderService);
    }
}
