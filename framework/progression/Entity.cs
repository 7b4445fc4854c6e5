namespace Vantor.Implementation;

/// <summary>Base of everything in the progression that is made from an authored record, under an id of its own.</summary>
public abstract class Entity : IEntity, IInjectable
{
    protected readonly string _instanceId;
    protected readonly string _staticDataId;

    protected Entity(string instanceId, string staticDataId)
    {
        _instanceId = instanceId;
        _staticDataId = staticDataId;
    }

    public virtual string instanceId => _instanceId;
    public virtual string staticDataId => _staticDataId;

    public abstract void Inject(IResolver resolver);

    public virtual void Initialize()
    {
    }

    public abstract void Cleanup(IEntityLoaderService entityLoaderService);
}
