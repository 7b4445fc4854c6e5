namespace Vantor.Framework;

/// <summary>The container's look-ups, limited to one family of objects.</summary>
public interface ITypedResolver<T> where T : class
{
    bool CanResolve(Type type, string id);
    bool CanResolve<TContract>(string id) where TContract : class, T;
    TContract Resolve<TContract>() where TContract : class, T;
    TContract? Resolve<TContract>(string? id) where TContract : class, T;
    TContract[] ResolveAll<TContract>() where TContract : class, T;
    /// <summary>Gives an entry for each id; null where nothing is bound.</summary>
    TContract?[] ResolveAll<TContract>(string[] ids) where TContract : class, T;
    TContract[] ResolveAll<TContract>(Func<TContract, bool> predicate) where TContract : class, T;
}

public interface IActionResolver : ITypedResolver<IAction>;

public interface IEntityResolver : ITypedResolver<IEntity>;

public interface IDataResolver : ITypedResolver<IStaticData>;
