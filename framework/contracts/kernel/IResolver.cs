namespace Vantor.IoC;

/// <summary>Gives out what was bound. A missing binding is logged and gives null.</summary>
/// <remarks>The typed forms are in <see cref="ResolverExtensions"/>.</remarks>
public interface IResolver
{
    bool CanResolve(Type type, object? id = null);
    object? Resolve(Type type, object? id = null);
    /// <summary>In the order in which they were bound.</summary>
    object[] ResolveAll(Type type);
    /// <summary>Only those whose key passes the test.</summary>
    object[] ResolveAll(Type type, Func<BindIndex, bool> predicate);
    /// <summary>Gives an entry for each id; null where nothing is bound.</summary>
    object?[] ResolveAll(Type type, object[] ids);
}

/// <summary>Takes its dependencies from the container, at its first resolve or at every one, as it was bound.</summary>
public interface IInjectable
{
    void Inject(IResolver resolver);
}
