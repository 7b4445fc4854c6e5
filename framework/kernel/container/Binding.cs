/*
 * Collects, call by call, how a contract type is to be supplied: by which provider, under which id
 * and with which lifestyle. Each call changes this same object and returns it, and the container
 * learns of it only when Conclude passes it to the delegate. Choose the source before AsSingleton
 * or AsCached, because these wrap the provider present at that moment and a later source would
 * replace the wrapper. Unsuitable values are reported through the log, not thrown.
 */
namespace Vantor.IoC;

/// <summary>Hands a concluded binding to its container.</summary>
public delegate void BindResolver(IBinding binding);

public class Binding : IBinding
{
    readonly BindResolver _bindResolver;
    readonly Type _contractType;
    object? _id;
    IProvider? _provider;
    Lifestyle _lifestyle;

    public Binding(Type contractType, BindResolver bindResolver)
    {
        _contractType = contractType;
        _bindResolver = bindResolver;
        // A concrete type supplies itself unless another source is chosen. Interfaces count as
        // abstract too and start without a provider, which the container reports if none is set by
        // Conclude.
        if (!contractType.IsAbstract) _provider = new TransientProvider(contractType, contractType);
    }

    public virtual Type contractType => _contractType;
    public virtual object? id => _id;
    public virtual IProvider? provider => _provider;
    public virtual Lifestyle lifestyle => _lifestyle;

    public virtual IBinding To<T>() where T : class
    {
        CheckAssignable(typeof(T));
        _provider = new TransientProvider(_contractType, typeof(T));
        return this;
    }

    public virtual IBinding FromMethod<T>(Func<T> factory) where T : class
    {
        CheckAssignable(factory);
        _provider = new MethodProvider(_contractType, factory);
        return this;
    }

    public virtual IBinding ToInstance(object? instance)
    {
        CheckAssignable(instance);
        _provider = new InstanceProvider(_contractType, instance);
        return this;
    }

    public virtual IBinding FromProvider(IProvider? provider)
    {
        CheckAssignable(provider);
        _provider = provider;
        return this;
    }

    protected virtual bool CheckAssignable(Type type) =>
        Check(_contractType.IsAssignableFrom(type) && !type.IsAbstract, typeof(Type), type.Name);

    /// <summary>
    /// Judged by the declared T alone; the factory isn't run here.
    /// </summary>
    protected virtual bool CheckAssignable<T>(Func<T> factory) where T : class =>
        Check(_contractType.IsAssignableFrom(typeof(T)), typeof(Func<T>), factory);

    /// <summary>
    /// Null is an instance of no type, so a null instance is reported as well.
    /// </summary>
    protected virtual bool CheckAssignable(object? instance) =>
        Check(_contractType.IsInstanceOfType(instance), typeof(object), instance);

    protected virtual bool CheckAssignable(IProvider? provider) =>
        Check(provider is not null && _contractType.IsAssignableFrom(provider.contractType), typeof(IProvider), provider);

    // Only reports: the binding is made all the same.
    bool Check(bool suitable, Type kind, object? source)
    {
        if (!suitable) Report($"Contract type <b>{_contractType.Name}</b> cannot be assigned from {kind} <b>{source}</b>");
        return true;
    }

    /// <summary>
    /// An id that is null or replaces another is reported, yet still set. The container compares
    /// ids by their text, so 5 and "5" name the same binding.
    /// </summary>
    public virtual IBinding ToId(object? id)
    {
        if (_id is not null)
            Report($"Calling {nameof(ToId)} to override the current non-null {nameof(_id)}: <b>{_id}]</b> with a new id: <b>{id}</b>");
        if (id is null) Report("Calling ToId with a null id");
        _id = id;
        return this;
    }

    public virtual IBinding AsTransient()
    {
        _lifestyle = Lifestyle.Transient;
        return this;
    }

    public virtual IBinding AsSingleton()
    {
        // The container looks for a type's singleton under the null id, so one with an id would
        // not be noticed when further bindings are added. Calling ToId after this would give it an
        // id again.
        if (_id is not null)
        {
            VantorLog.Log("WARNING: <b>id</b> was assigned, which is not applicable for AsSingleton binding. <b>id</b> has been set to null.");
            _id = null;
        }
        return Keep(Lifestyle.Singleton);
    }

    public virtual IBinding AsCached() => Keep(Lifestyle.Cached);

    Binding Keep(Lifestyle lifestyle)
    {
        _lifestyle = lifestyle;
        // Container.Resolve recognises this wrapper by its type and keeps the first instance in
        // its entry; with a bare provider it asks for an instance at each call.
        _provider = new CachedProvider(_provider);
        return this;
    }

    public virtual IBinding Conclude()
    {
        // The container files the binding under the id it has now, so a ToId after this doesn't
        // move it.
        _bindResolver(this);
        return this;
    }

    void Report(string message) => VantorLog.LogException(new BindingException(_contractType, _id, message));

    public override string ToString() =>
        $"<b>{GetType().Name}</b> with contract type <b>{_contractType.Name}</b>, provider {_provider}, and id <b>{_id}</b>";
}
