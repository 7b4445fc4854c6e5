/*
 * Narrows the general resolver to one family of contracts: the compiler holds the generic methods
 * to types that are a T, and each call is passed on. The three classes at the end fix T for
 * actions, entities and static data. Inject has to run before any query.
 */
namespace Vantor.Implementation;

public class TypedResolver<T> : ITypedResolver<T>, IInjectable where T : class
{
    IResolver _resolver;

    public void Inject(IResolver resolver) => _resolver = resolver;

    /// <summary>
    /// Takes a runtime type, so the compiler can't hold it to T. DataLoaderService asks this way
    /// with a record's own class.
    /// </summary>
    public bool CanResolve(Type type, string? id = null) => _resolver.CanResolve(type, id);
    public bool CanResolve<TContract>(string? id = null) where TContract : class, T => _resolver.CanResolve(typeof(TContract), id);
    public TContract Resolve<TContract>() where TContract : class, T => _resolver.Resolve<TContract>();
    public TContract? Resolve<TContract>(string? id) where TContract : class, T => _resolver.Resolve<TContract>(id);
    public TContract[] ResolveAll<TContract>() where TContract : class, T => _resolver.ResolveAll<TContract>();
    /// <summary>
    /// Elements may be null; EntityKeeper drops those with OfType.
    /// </summary>
    public TContract?[] ResolveAll<TContract>(string[] ids) where TContract : class, T => _resolver.ResolveAll<TContract>(ids);
    public TContract[] ResolveAll<TContract>(Func<TContract, bool> predicate) where TContract : class, T => _resolver.ResolveAll(predicate);
}

public class ActionResolver : TypedResolver<IAction>, IActionResolver;

public class EntityResolver : TypedResolver<IEntity>, IEntityResolver;

public class DataResolver : TypedResolver<IStaticData>, IDataResolver;
