namespace Vantor.IoC;

/// <summary>Gives out what was bound. A missing binding is logged and gives null.</summary>
public interface IResolver
{
    bool CanResolve(Type type);
    bool CanResolve(Type type, object? id);
    bool CanResolve<T>() where T : class;
    bool CanResolve<T>(object? id) where T : class;

    object? Resolve(Type type);
    object? Resolve(Type type, object? id);
    /// <summary>For services and actions, which are there whenever the installer has run.</summary>
    T Resolve<T>() where T : class;
    T? Resolve<T>(object? id) where T : class;

    object[] ResolveAll(Type type);
    /// <summary>One entry for each id; null where nothing is bound.</summary>
    object?[] ResolveAll(Type type, object[] ids);
    T[] ResolveAll<T>() where T : class;
    /// <summary>One entry for each id; null where nothing is bound.</summary>
    T?[] ResolveAll<T>(object[] ids) where T : class;
    T[] ResolveAll<T>(Func<T, bool> predicate) where T : class;
}

/// <summary>Takes its dependencies from the container, at its first resolve or at every one, as it was bound.</summary>
public interface IInjectable
{
    void Inject(IResolver resolver);
}
