namespace Vantor.Implementation;

/// <summary>An event content with the features of a full campaign.</summary>
public class StandardEventContent(string instanceId, string staticDataId) : EventContent(instanceId, staticDataId), IStandardEventContent
{
    protected IStandardEventContentData _standardEventContentData;
    protected IStandardContentSavedData _standardContentSavedData;
    protected IStandardContentFeatures _standardContentFeatures;

    public virtual IStandardContentData standardContentData => _standardEventContentData;
    public virtual IStandardEventContentData standardEventContentData => _standardEventContentData;
    public virtual IStandardContentSavedData standardContentSavedData => _standardContentSavedData;
    public virtual IStandardContentFeatures standardContentFeatures => _standardContentFeatures;
    public virtual IStandardEventContentSavedData standardEventContentSavedData => throw new NotImplementedException();

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _standardContentSavedData = resolver.Resolve<IStandardContentSavedData>(_instanceId)!;
        _standardEventContentData = resolver.Resolve<IStandardEventContentData>(_staticDataId)!;
        _standardContentFeatures = resolver.Resolve<IStandardContentFeatures>();
    }

    public override void Initialize()
    {
        base.Initialize();
        _standardContentFeatures.Initialize();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _standardContentFeatures.Cleanup(entityLoaderService);
        _standardContentFeatures = null!;
        _standardEventContentData = null!;
        _standardContentSavedData = null!;
        base.Cleanup(entityLoaderService);
    }
}
