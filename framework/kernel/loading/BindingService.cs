namespace Vantor.Implementation;

/// <summary>Binds one object under everything it is, so that it can be found by any of its contracts.</summary>
public abstract class BindingService : IService, IInjectable
{
    readonly Dictionary<Type, Type[]> _typeLookup = [];
    protected IBinder _binder;
    IResolver _bound;

    public virtual void Inject(IResolver resolver)
    {
        _binder = resolver.Resolve<IBinder>();
        _bound = resolver;
    }

    public abstract void Initialize(Action<IService>? onInitialized = null);

    public virtual void Cleanup()
    {
        _typeLookup.Clear();
        _binder = null!;
        _bound = null!;
    }

    protected virtual void BindObject(object item, string id)
    {
        var provider = _binder.Bind(item.GetType()).ToInstance(item).ToId(id).AsCached().Conclude().provider;
        foreach (var type in GetDerivedFrom(item))
            // A room's two records share their id on purpose; what both of them are, the first one stays.
            if (type != typeof(IInjectable) && !_bound.CanResolve(type, id))
                _binder.Bind(type).FromProvider(provider).ToId(id).Conclude();
    }

    protected virtual void UnbindObject(object item, string id)
    {
        _binder.Unbind(item.GetType(), id);
        foreach (var type in GetDerivedFrom(item)) _binder.Unbind(type, id);
    }

    protected virtual Type[] GetDerivedFrom(object item)
    {
        var type = item.GetType();
        if (!_typeLookup.TryGetValue(type, out var types)) _typeLookup[type] = types = CoreExtensions.GetDerivedFrom(type);
        return types;
    }
}
