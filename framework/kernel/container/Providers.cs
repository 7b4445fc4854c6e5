/*
 * Gives the container its objects, in whatever way they come about. Three classes are sources: one
 * constructs by reflection, one hands out an object it was given, one calls a delegate.
 * CachedProvider wraps another provider and asks it only until it holds an object. The sources
 * always report wasCached as false; the wrapper's answer depends on its latest GetInstance call.
 */
namespace Vantor.IoC;

/// <summary>A new object at every call.</summary>
public class TransientProvider(Type contractType, Type concreteType) : IProvider
{
    readonly Type _concreteType = concreteType;

    public Type contractType { get; } = contractType;
    public bool wasCached => false;
    /// <summary>
    /// Needs a parameterless constructor, which may be private; without one Activator throws.
    /// </summary>
    public object? GetInstance() => Activator.CreateInstance(_concreteType, nonPublic: true);

    public override string ToString() =>
        $"<b>{GetType()}</b> with {nameof(contractType)} <b>{contractType}</b> and {nameof(_concreteType)} <b>{_concreteType}</b>";
}

public class InstanceProvider(Type contractType, object? instance) : IProvider
{
    readonly object? _object = instance;

    public Type contractType { get; } = contractType;
    public bool wasCached => false;
    public object? GetInstance() => _object;

    public override string ToString() =>
        $"<b>{GetType()}</b> with {nameof(contractType)} <b>{contractType}</b> and {nameof(_object)} <b>{_object}</b>";
}

public class MethodProvider(Type contractType, Func<object?> factory) : IProvider
{
    readonly Func<object?> _funcProvider = factory;

    public Type contractType { get; } = contractType;
    public bool wasCached => false;
    public object? GetInstance() => _funcProvider();

    public override string ToString() =>
        $"<b>{GetType()}</b> with {nameof(contractType)} <b>{contractType}</b> and {nameof(_funcProvider)} <b>{_funcProvider}</b>";
}

/// <summary>Keeps the first object that another provider gives.</summary>
public sealed class CachedProvider : IProvider
{
    readonly IProvider _provider;
    object? _object;
    /// <summary>
    /// Tells of the latest GetInstance call, not of the present: false after the first call,
    /// although an object is held by then, and true after the second.
    /// </summary>
    bool _wasCached;

    public CachedProvider(IProvider? provider) => _provider = provider ??
        throw new BindingException($"Attempting to create <b>{typeof(CachedProvider)}</b> with a null <b>{typeof(IProvider)}</b>.");

    public Type contractType => _provider.contractType;
    public bool wasCached => _wasCached;

    // Kept before anybody injects it: a dependency that leads back here gets the same object.
    public object? GetInstance()
    {
        // Has to come before the assignment below, after which the first call would look like a
        // cached one. A null from the wrapped provider is not kept, so the next call asks again.
        _wasCached = _object is not null;
        return _object ??= _provider.GetInstance();
    }

    public override string ToString() => $"<b>{GetType()}</b> with {nameof(contractType)} <b>{contractType}</b>, " +
        $"{nameof(_object)} <b>{_object}</b> and {nameof(_provider)} <b>{_provider}</b>";
}
